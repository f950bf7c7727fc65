#include "game/alternative_levels/town_windows.h"

#include "engine/data/database.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/analytics.h"
#include "game/alternative_levels/status.h"
#include "game/economy/reward_window_model.h"
#include "game/economy/shop_rewards.h"
#include "game/frame/scenes/load_scene.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(AlternativeLevelsStartMetaWindowView)
COMPONENT(AlternativeLevelsEndMetaWindowView)
WINDOW_CONTROLLER(AlternativeLevelStartWindow, AlternativeLevelsStartMetaWindowController)
WINDOW_CONTROLLER(AlternativeLevelEndWindow, AlternativeLevelsEndMetaWindowController)

// ---- It opens

void AlternativeLevelsStartMetaWindowView::OnInitialized(const CustomObject&) {
    _closeButton->Clicked.Subscribe(this, [this] { CloseWindow(CustomObject(false)); });
    _playButton->Clicked.Subscribe(this, [this] { CloseWindow(CustomObject(true)); });
}

void AlternativeLevelsStartMetaWindowView::SetTotalLevels(int levels) {
    _descriptionText->SetText(Localize(_descriptionKey, levels));
}

void AlternativeLevelsStartMetaWindowController::OnInitialized(const CustomObject&) {
    Services().Status.LoadCurrentChainAfterShowStartScreen();
    ShowTimeOfRoad(Services().Timer, MyView().Time(), Infrastructure().CommonViewProviders.FormattedTimeProvider());
    MyView().SetTotalLevels(static_cast<int>(Services().Progress.TotalLevels().size()));
}

void AlternativeLevelsStartMetaWindowController::OnActionDone(const WindowActionArgs& args) {
    if (args.ActionType != WindowActionType::CloseWindow) return WindowControllerOf::OnActionDone(args);
    bool wantsToPlay = false;
    args.CustomObject.TryGetValue(wantsToPlay);
    Services().Analytics.SendOpenMainWindow(wantsToPlay);
    if (!wantsToPlay) return WindowControllerOf::OnActionDone(args);
    UnsubscribeActions();
    Services().LoadScreenPresenter.LoadScene(SceneType::AlternativeLevels, KitchenNameType::None);
}

// ---- It closes

void AlternativeLevelsEndMetaWindowView::OnInitialized(const CustomObject&) {
    for (const auto& button : {_closeButton, _playButton}) button->Clicked.Subscribe(this, [this] { CloseWindow(); });
}

void AlternativeLevelsEndMetaWindowController::Show() {
    WindowControllerOf::Show();
    AlternativeLevelProgressApplicator& progress = Services().Progress;
    Services().Save.SaveTogether("the end of the long road", [&] {
        if (progress.CanGiveCurrentReward()) {
            _lateReward = progress.GetStageReward(progress.LastCompleteStage());
            Services().Rewards.HandleRewards(_lateReward);
            progress.GiveUserCurrentReward();
        }
        progress.FinishEvent();
    });
    Services().Timer.StopTimer();
}

void AlternativeLevelsEndMetaWindowController::OnActionDone(const WindowActionArgs& args) {
    if (args.ActionType != WindowActionType::CloseWindow || _lateReward.empty())
        return WindowControllerOf::OnActionDone(args);
    RewardWindowModel model;
    model.Reward = RewardType::SimpleReward;
    model.Rewards = std::exchange(_lateReward, {});
    model.IsFakeRewards = true;
    WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::GetReward, CustomObject(model)));
}
