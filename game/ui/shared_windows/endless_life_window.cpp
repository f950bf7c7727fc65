#include "game/ui/shared_windows/endless_life_window.h"

#include "engine/data/database.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/analytics/level_analytics.h"
#include "game/economy/reward_animations.h"
#include "game/level/lives/first_endless_life.h"
#include "game/level/lives/heart_reward.h"
#include "game/level/lives/user_health.h"
#include "game/storage/user_data.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(EndlessWindowView)
WINDOW_CONTROLLER(EndlessLifeWindow, EndlessLifeOneGiftWindowController)

/// It is his as soon as he sees it.
void EndlessLifeOneGiftWindowController::Show() {
    WindowControllerOf::Show();
    const EndlessLifeWindowInfrastructure& services = Services();
    if (services.UserData.UserReceivedFirstEndlessLife()) return;
    services.Save.SaveTogether("the first endless lives", [&] {
        services.UserData.SetUserReceivedFirstEndlessLife(true);
        services.UserHealth.AddEndlessHealthDuration(static_cast<float>(services.Config.DurationInMinutes) * 60);
    });
    services.Analytics.OnGetInfinityLives(services.Config.DurationInMinutes);
}

void EndlessWindowView::OnInitialized(const CustomObject&) {
    _heartRoot->SetActive(false);
    OnLocalizationChange();
    for (const auto& button : _closeButtons) button->Clicked.Subscribe(this, &EndlessWindowView::SendHeart);
}

void EndlessWindowView::OnLocalizationChange() {
    _counter->SetText(Format("{0} {1}", Services().Config.DurationInMinutes, Localize("Common/common.minuteShort")));
}

/// The heart flies to the lives, and then the window closes.
void EndlessWindowView::SendHeart() {
    if (_leaving.IsAlive()) return;
    IRewardAnimationsViewComposite& rewards = Services().RewardAnimations;
    rewards.AddGift(HealthPointRewardAnimationModel({ShopProductType::EndlessLives, std::numeric_limits<int>::max()},
                                                    *_heart, UserHealthState::Endless));
    _heartRoot->SetActive(true);
    _hidden->SetActive(false);
    _leaving = Sequence(this).Wait(_showTime).Then([this, &rewards] {
        _heartRoot->SetActive(false);
        rewards.PlayAnimation({});
        WindowView::CloseWindow();
    });
}
