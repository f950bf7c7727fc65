#include "game/alternative_levels/road_scenario.h"

#include "engine/data/database.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/analytics.h"
#include "game/alternative_levels/path.h"
#include "game/content/config/what_is_played.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/economy/animated_counter.h"
#include "game/economy/shop_rewards.h"
#include "game/frame/scenes/load_scene.h"
#include "game/ui/shared_windows/download_window.h"
#include "game/ui/shared_windows/settings_window.h"
#include "game/ui/shops/shop_window_models.h"
#include "game/ui/windows/ui_manager_proxy.h"

using Window = WindowType;
using Action = WindowActionType;

WINDOW_SCENARIO(AlternativeLevelsMain, AlternativeLevelsMainSceneUIScenario)

void AlternativeLevelsMainSceneUIScenario::Execute(const CustomObject&) {
    _services.UIManager.CreateTopPanel(Window::MetaTopPanel);
    OnAddWindow(Window::AlternativeLevelMainWindow);
    UpdateState(WindowScenarioState::InProgress);
    if (_services.Progress.CanGiveCurrentReward())
        OnAddWindow(Window::RewardScreen);
    else
        DefaultInitializeActions();
}

// ---- The chest

void AlternativeLevelsMainSceneUIScenario::InitializeActions() {
    AddAction(Window::RewardScreen, Action::CloseWindow,
              [this](const WindowActionArgs& args) { FinishShowReward(args.CustomObject); });
}

void AlternativeLevelsMainSceneUIScenario::FinishShowReward(const CustomObject& rewards) {
    if (!_services.Progress.CanGiveCurrentReward()) return; // each chest pays once
    std::vector<ShopProduct> products;
    rewards.TryGetValue(products);
    _services.Save.SaveTogether("a chest of the long road", [&] {
        _services.Rewards.HandleRewards(products);
        _services.Progress.GiveUserCurrentReward();
    });
    _services.Analytics.SendReward(products);
    _services.Counters.UpdateCounters();
    _services.Path.InitRewardView(_services.Progress.StageInfo().CurrentStage);
    _services.Path.StartWatchRewardTap();
    _services.Path.ChangeMotoMarkActive(true);
    if (_services.Progress.IsFinished())
        _services.LoadScreenPresenter.LoadScene(SceneType::Meta, KitchenNameType::None);
    else
        DefaultInitializeActions();
}

// ---- Everything else

void AlternativeLevelsMainSceneUIScenario::DefaultInitializeActions() {
    AddShopActions();
    AddSettingsActions(*this);
    AddMainWindowActions();
    AddCardActions();
    AddLivesActions();
    AddClosing(Window::DownloadBundleWindow);
    AddOpening(Window::DownloadBundleWindow, Action::DownloadBundleWindow_Error, Window::MessageWindow);
    AddClosing(Window::BasicCycleHelpWindow);
    for (IAdditionalWindowActionHandler* feature : _services.AdditionalActions) feature->InitActions(*this);
}

void AlternativeLevelsMainSceneUIScenario::AddMainWindowActions() {
    constexpr Window Main = Window::AlternativeLevelMainWindow;
    AddAction(Main, Action::Show, [this](const WindowActionArgs& args) { OnOpenOtherWindow(args.CustomObject); });
    AddOpening(Main, Action::ShowHealthPointsWindow, Window::HealthPointWindow);
    AddOpening(Main, Action::ShowInfo, Window::AlternativeLevelInfoWindow);
    AddOpening(Main, Action::CoinsButtonClick, Window::BasicCycleHelpWindow);
    AddOpening(Main, Action::ShowSettingsWindow, Window::Settings);
    AddOpening(Main, Action::ShowGemsShop, Window::GemsShop);
}

void AlternativeLevelsMainSceneUIScenario::OnOpenOtherWindow(const CustomObject& window) {
    Window next{};
    if (!window.TryGetValue(next)) return;
    if (next == Window::SelectLevelWindow)
        TryOpenSelectLevelWindow();
    else
        OnAddWindow(next);
}

void AlternativeLevelsMainSceneUIScenario::TryOpenSelectLevelWindow() {
    KitchenNameType kitchen = _services.Levels.CurrentKitchenType();
    if (_services.KitchenFiles.IsResourcesLoaded(kitchen)) return OnAddWindow(Window::SelectLevelWindow);
    OnAddWindow(Window::DownloadBundleWindow,
                CustomObject(DownloadBundlesWindowModel{kitchen, Window::AlternativeLevelMainWindow}));
}

void AlternativeLevelsMainSceneUIScenario::AddCardActions() {
    constexpr Window Card = Window::SelectLevelWindow;
    AddClosing(Card);
    AddOpening(Card, Action::ShowInfo, Window::BoostersInfoWindow);
    AddClosing(Window::BoostersInfoWindow);
    AddAction(Card, Action::SelectLevelWindowNotEnoughHealthPoints,
              [this] { OnAddWindow(Window::HealthPointWindow, CustomObject(true)); });
    AddAction(Card, Action::SelectLevelWindowBuyBooster, [this](const WindowActionArgs& args) {
        if (KitchenBoosterType booster{}; args.CustomObject.TryGetValue(booster))
            OnAddWindow(Window::BuyBoosterWindow, CustomObject(BuyBoosterWindowModel{Card, booster}));
    });
    AddClosing(Window::BuyBoosterWindow);
    AddClosing(Window::BuyBoosterWindow, Action::BoosterWasBought);
}

void AlternativeLevelsMainSceneUIScenario::AddLivesActions() {
    constexpr Window Lives = Window::HealthPointWindow;
    AddClosing(Lives);
    AddClosing(Lives, Action::HealthWindowLetsGoBtnClickFromSelectLevel);
    AddAction(Lives, Action::HealthWindowLetsGoBtnClick, [this] {
        CloseCurrentWindow();
        TryOpenSelectLevelWindow();
    });
    AddOpening(Lives, Action::VideoAdShowFailed, Window::MessageWindow);
    AddGemsShop(Lives, Action::BuyHealthPointsTrue, AnalyticsEventType::OpenGemsShopFromHealthWindow);
}
