#include "game/ui/level_screens/exit_window.h"

#include "engine/data/database.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/level/earnings/level_money.h"
#include "game/level/level_feature.h"
#include "game/level/level_parameters.h"
#include "game/level/level_result.h"
#include "game/level/lives/user_health.h"
#include "game/level/win_conditions.h"
#include "game/meta/metagame_availability.h"
#include "game/ui/level_screens/goal_progress_views.h"
#include "game/ui/mascot/mascot_clouds.h"
#include "game/ui/widgets/info_bubble.h"
#include "game/ui/widgets/level_difficulty_views.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(LostRewardsView)
COMPONENT(ExitWindowView)
WINDOW_CONTROLLER(Exit, ExitWindowController)

// ---- What is seen

static int GemsOf(const KitchenLevelMetaData& level) {
    for (const LevelRewardDescriptor& reward : level.Reward)
        if (reward.RewardType == LevelRewardType::Gems && reward.Ammount >= 1) return reward.Ammount;
    for (const ShopProduct& reward : level.ShopProductReward)
        if (reward.Type == ShopProductType::Gem) return reward.Count;
    return 0;
}

void LostRewardsView::Init(const IMoneyCountProvider& money, const KitchenLevelModel& level, bool endlessLives) {
    int coins = money.TotalMoney(), gems = GemsOf(level.MetaData);
    _coinsGo->SetActive(coins > 0);
    _coinsText->SetText(std::to_string(coins));
    _gemsGo->SetActive(gems > 0);
    _gemsText->SetText(std::to_string(gems));
    _heartGo->SetActive(!endlessLives);
    _textGo->SetActive(coins > 0 || gems > 0 || !endlessLives);
}

void ExitWindowView::OnInitialized(const CustomObject&) {
    const ExitWindowInfrastructure& services = Services();
    const IKitchenWinConditionStrategy& goal = services.KitchenWinConditionStrategy;
    if (const KitchenLevelModel* level = services.KitchenCoreModelsInformer.CurrentLevelModel())
        _lostRewardsView->Init(services.MoneyCountProvider, *level,
                               services.LostLife.UserHealthFacade.HealthIsEndless());
    _difficultyViewSwitcher->Init(services.KitchenCoreModelsInformer.LevelParametersProvider().Difficulty());
    _infoBubbleView->Init(SoundProvider(), LocalizationProvider());
    _goalContainer->Init(goal.GoalType(), goal.TargetValue(), goal.CurrentValue(), _infoBubbleView.Get(),
                         &LocalizationProvider());
    _exitButton->Object().SetActive(services.MetagameAvailabilityProvider.IsMetagameAvailable());
    _closeButton->Clicked.Subscribe(this, [this] {
        PlaySound(SoundGroup::CloseBtn);
        OnContinue();
    });
    _continueButton->Clicked.Subscribe(this, &ExitWindowView::OnContinue);
    _exitButton->Clicked.Subscribe(this, &ExitWindowView::OnExit);
}

// ---- What is done

void ExitWindowController::OnInitialized(const CustomObject&) {
    IMascotStateController& mascot = Services().MascotFactory.GetMascotStateController();
    mascot.SetState(MascotState::Restriction);
    mascot.SetLevelDifficulty(Services().KitchenCoreModelsInformer.LevelParametersProvider().Difficulty());
    MyView().ContinueEvent.Subscribe(this, &ExitWindowController::OnContinue);
    MyView().ExitEvent.Subscribe(this, &ExitWindowController::OnExit);
}

void ExitWindowController::OnContinue() {
    Services().MascotFactory.GetMascotStateController().SetState(MascotState::None);
    ILevelFeature::TellDecision(Services().Features, WindowType::Exit, true);
    OnActionDone(CreateArgs(WindowActionType::CloseWindow));
}

void ExitWindowController::OnExit() {
    if (!_additionalBubbleShown && Services().MascotBubbleController.ShowBubble(false)) {
        _additionalBubbleShown = true;
        return;
    }
    ILevelFeature::TellDecision(Services().Features, WindowType::Exit, false);
    Services().MascotFactory.GetMascotStateController().SetState(MascotState::None);
    Services().Save.SaveTogether("a level that was given up", [this] {
        Services().LostLife.Take(FailReason::Quit);
        Services().LevelResultProvider.ExitLevel();
    });
    OnActionDone(CreateArgs(WindowActionType::Restart));
}
