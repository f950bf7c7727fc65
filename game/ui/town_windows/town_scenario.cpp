#include "game/ui/town_windows/town_scenario.h"

#include "engine/base/dates.h"
#include "game/economy/purchases/in_app_purchases.h"
#include "game/frame/log/logger.h"
#include "game/frame/scenes/load_scene.h"
#include "game/quests/dialogue_command.h"
#include "game/quests/story_in_town.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/greetings/special_windows.h"
#include "game/ui/shared_windows/settings_window.h"
#include "game/ui/shops/shop_window_models.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/start_animations.h"
#include "game/ui/windows/town_buttons.h"

using Window = WindowType;
using Action = WindowActionType;

WINDOW_SCENARIO(MetagameMainWindow, MetagameMainWindowScenario)

MetagameMainWindowScenario::MetagameMainWindowScenario(const TownScenarioServices& services)
    : ShopScenario(WindowScenarioType::MetagameMainWindow, services.WindowControllers, services.Shop,
                   AnalyticsEventType::OpenGemsShopFromTopBarMeta),
      _services(services) {}

void MetagameMainWindowScenario::Execute(const CustomObject& payload) {
    OnAddWindow(Window::MetagameMainWindow, payload);
    UpdateState(WindowScenarioState::InProgress);
    _services.SpecialWindows.SetSpecialWindowForRun();
    _services.Pauses.AddSceneListener(*this);
    _services.Store.OnSuccessPurchase().Subscribe(this, [this](const auto&) {
        constexpr float UntilSeen = 0.8f;
        RunAction(UntilSeen, [this] {
            if (IsInFront(Window::MetagameMainWindow)) ThankForLatePurchase();
        });
    });
    // Else the main window asks for them when everything has come to rest.
    if (_services.StartAnimations.Counter() < 1) CheckWindowQueue();
}

void MetagameMainWindowScenario::Resume(const CustomObject& payload) {
    ShopScenario::Resume(payload);
    if (WindowActionArgs args; payload.TryGetValue(args)) OnWindowActionDone(args);
}

void MetagameMainWindowScenario::BlockBy(WindowScenarioType scenarioType) {
    ShopScenario::BlockBy(scenarioType);
    _isCovered = true;
}
void MetagameMainWindowScenario::UnblockBy(WindowScenarioType scenarioType) {
    ShopScenario::UnblockBy(scenarioType);
    _isCovered = false;
}

void MetagameMainWindowScenario::RunSpinnerAction() {
    CloseCurrentWindow();
    ShowNoInternet();
}

// ---- What greets the player

void MetagameMainWindowScenario::AddWindowToQueue(Window windowType, const CustomObject& payload) {
    _services.SpecialWindows.AddWindowToQueue(std::make_shared<WindowQueueElement>(windowType, payload));
}

void MetagameMainWindowScenario::CheckWindowQueue() {
    if (State() != WindowScenarioState::InProgress)
        Logger::LogError("Try to open window from queue when metagame scenario is locked with another scenario!");
    if (!CurrentWindowController()) return Logger::LogError("CurrentWindowController is null");
    if (!IsInFront(Window::MetagameMainWindow)) return; // nobody greets over what the player is busy with
    if (_services.Quests.IsQuestRunning() || _services.Dialogues.IsAboutToOpen()) return; // nor into what is told
    if (_isOfYesterday) {
        if (!std::exchange(_isLeaving, true)) _services.Scenes.LoadScene(SceneType::Meta, KitchenNameType::None);
        return;
    }
    if (_services.StartDialogs.TryAutoRunStartDialogs() || _services.Tutorials.TryAutoRunMetaTutorials()) return;
    if (!ThankForLatePurchase()) TryOpenSpecialWindow();
}

void MetagameMainWindowScenario::OnApplicationPause(bool isPaused, float pauseDuration) {
    DateTime now = DeviceClock::Now();
    if (isPaused || (now - TimeSpan::FromSeconds(pauseDuration)).Date() == now.Date()) return;
    _isOfYesterday = true;
    bool isAtRest = State() == WindowScenarioState::InProgress && _services.StartAnimations.Counter() < 1;
    if (isAtRest && IsInFront(Window::MetagameMainWindow)) CheckWindowQueue();
}

/// Whoever had paid when the game was closed has seen nothing of it.
bool MetagameMainWindowScenario::ThankForLatePurchase() {
    auto purchase = _services.Store.TakeLatePurchase();
    if (purchase) OnAddWindow(Window::PurchaseSuccess, CustomObject(*purchase));
    return purchase.has_value();
}

void MetagameMainWindowScenario::TryOpenSpecialWindow() {
    WindowActionArgs next = _services.SpecialWindows.TryGetSpecialWindowForRun();
    while (next.WindowType == Window::NextQueueWindow) next = _services.SpecialWindows.TryGetSpecialWindowForRun();
    if (next.WindowType == Window::Undefined) return;
    if (next.WindowType == Window::HealthPointWindow && std::exchange(_healthWindowWasShow, true)) return;
    OnAddWindow(next.WindowType, next.CustomObject);
}

// ---- Rows

bool MetagameMainWindowScenario::IsInFront(Window windowType) const {
    const IWindowController* window = CurrentWindowController();
    return !_isCovered && window && window->Type() == windowType;
}
void MetagameMainWindowScenario::OpenWhatIsNamed(const CustomObject& payload, bool instead) {
    Window next{};
    if (!payload.TryGetValue(next)) return;
    if (instead) CloseCurrentWindow();
    OnAddWindow(next);
}

void MetagameMainWindowScenario::InitializeActions() {
    AddShopActions();
    AddMainWindowActions();
    AddLevelActions();
    AddStarsActions();
    AddRewardActions();
    AddSideWindowActions();
    AddQuestActions();
    for (IAdditionalWindowActionHandler* feature : _services.AdditionalActions) feature->InitActions(*this);
}

// ---- The main window, and what it leads to

void MetagameMainWindowScenario::AddMainWindowActions() {
    constexpr Window Main = Window::MetagameMainWindow;
    AddAction(Main, Action::Show, [this](const WindowActionArgs& args) { OpenWhatIsNamed(args.CustomObject, false); });
    AddOpening(Main, Action::ShowUpgradeShop, Window::UpgradeShopWindow);
    AddAction(Main, Action::CoinsButtonClick, [this] { OnAddWindow(Window::BasicCycleHelpWindow); });
    AddAction(Main, Action::StarsButtonClick, [this] { OnAddWindow(Window::BasicCycleHelpStarsWindow); });
    AddOpening(Main, Action::ShowHealthPointsWindow, Window::HealthPointWindow);
    AddOpening(Main, Action::ShowSettingsWindow, Window::Settings);
    AddGemsShop(Main);
    AddAction(Main, Action::MetagameWindowOpenSelectLevelWindowHealthIsOk,
              [this] { OnAddWindow(Window::HealthPointWindow, CustomObject(false)); });
    AddOpening(Main, Action::OnAddMetagameWindowOpenSelectLevelWindow, Window::SelectLevelWindow);
    AddAction(Main, Action::MetagameMainWindowShowQuestBook, [this](const WindowActionArgs& args) {
        OnAddWindow(_services.Chapters.GetCurrentChapter() ? Window::MetagameQuestBook : Window::MetagameNoQuests,
                    args.CustomObject);
    });
    AddAction(Main, Action::ShowNoInternetWindow, [this] { ShowNoInternet(); });
    AddOpening(Main, Action::DownloadBundleWindow_Show, Window::DownloadBundleWindow);
    AddAction(Main, Action::CheckWindowQueue, [this] { CheckWindowQueue(); });
    for (Action reward : {Action::GetReward, Action::ShowRewardForNewRestaurant})
        AddOpening(Main, reward, Window::RewardScreen);
    AddOpening(Main, Action::ShowProgressInfoWindow, Window::MetaProgressInfoWindow);
    AddGreeting(Window::MetaProgressInfoWindow);

    AddOpening(Window::DownloadBundleWindow, Action::DownloadBundleWindow_Error, Window::MessageWindow);
    AddReplacing(Window::DownloadBundleWindow, Action::SelectLevelWindowShowWindow, Window::SelectLevelWindow);
    AddReplacing(Window::DownloadBundleWindow, Action::MetagameMainWindowShowQuestBook, Window::MetagameQuestBook);
}

void MetagameMainWindowScenario::AddRewardActions() {
    AddGreeting(Window::ShopRewardScreen); // an offer may have greeted the player
    AddAction(Window::RewardScreen, Action::CloseWindow, [this] { OnRewardClosed(); });
}

/// What was in the box is still flying to its counters.
void MetagameMainWindowScenario::OnRewardClosed() {
    constexpr float FlightTime = 1;
    CloseCurrentWindow();
    _services.InputBlocker.Block();
    RunAction(FlightTime, [this] {
        _services.InputBlocker.Unblock();
        CheckWindowQueue();
    });
}

// ---- Levels, lives, boosters, stars

void MetagameMainWindowScenario::AddLevelActions() {
    AddGreeting(Window::HealthPointWindow);
    AddGemsShop(Window::HealthPointWindow, Action::BuyHealthPointsTrue,
                AnalyticsEventType::OpenGemsShopFromHealthWindow);
    AddOpening(Window::HealthPointWindow, Action::VideoAdShowFailed, Window::MessageWindow);
    AddReplacing(Window::HealthPointWindow, Action::HealthWindowLetsGoBtnClick, Window::SelectLevelWindow);
    AddClosing(Window::HealthPointWindow, Action::HealthWindowLetsGoBtnClickFromSelectLevel);
    AddGreeting(Window::EndlessLifeWindow);

    constexpr Window Card = Window::SelectLevelWindow;
    AddGreeting(Card);
    AddAction(Card, Action::SelectLevelWindowNotEnoughHealthPoints,
              [this] { OnAddWindow(Window::HealthPointWindow, CustomObject(true)); });
    AddOpening(Card, Action::ShowUpgradeShop, Window::UpgradeShopWindow);
    AddAction(Card, Action::SelectLevelWindowBuyBooster, [this](const WindowActionArgs& args) {
        if (KitchenBoosterType booster{}; args.CustomObject.TryGetValue(booster))
            OnAddWindow(Window::BuyBoosterWindow, CustomObject(BuyBoosterWindowModel{Card, booster}));
    });
    AddReplacing(Card, Action::DownloadBundleWindow_Show, Window::DownloadBundleWindow);
    AddAction(Card, Action::Show, [this](const WindowActionArgs& args) { OpenWhatIsNamed(args.CustomObject, true); });
    AddOpening(Card, Action::ShowInfo, Window::BoostersInfoWindow);
    AddClosing(Window::BoostersInfoWindow);

    AddGreeting(Window::BuyBoosterWindow);
    AddGreeting(Window::BuyBoosterWindow, Action::BoosterWasBought);
    AddClosing(Window::UpgradeShopWindow);
    AddReplacing(Window::UpgradeShopWindow, Action::StartLevel, Window::SelectLevelWindow);
}

void MetagameMainWindowScenario::AddStarsActions() {
    AddGreeting(Window::GetStars);
    AddAction(Window::GetStars, Action::StartLevel, [this](const WindowActionArgs& args) {
        CloseCurrentWindow();
        CloseCurrentWindow(); // the one that lacked the stars; the main window stays
        OnAddWindow(Window::SelectLevelWindow, args.CustomObject);
    });
    AddAction(Window::GetStars, Action::MetagameWindowOpenSelectLevelWindowHealthIsOk,
              [this] { OnAddWindow(Window::HealthPointWindow); });
}

// ---- Settings, and what the player is shown or asked

void MetagameMainWindowScenario::AddSideWindowActions() {
    AddSettingsActions(*this);
    for (Window window : {Window::Settings, Window::PrivacyPolicy, Window::DropProgress, Window::RateUs,
                          Window::ChooseCustomizeWindow, Window::MetagameNoQuests})
        AddGreeting(window);
    AddGreeting(Window::ChooseCustomizeWindow, Action::ApplyCustomize);
    for (Window window : {Window::ClosedRestaurantNoticeWindow, Window::DarkScreenEffect, Window::BasicCycleHelpWindow,
                          Window::BasicCycleHelpStarsWindow})
        AddClosing(window);
}

// ---- Quests

void MetagameMainWindowScenario::AddQuestActions() {
    constexpr Window Book = Window::MetagameQuestBook;
    AddGreeting(Book);
    AddAction(Book, Action::QuestBookNotEnoughStars, [this] { OnAddWindow(Window::GetStars, CustomObject(true)); });
    AddReplacing(Book, Action::GetReward, Window::RewardScreen);
    AddReplacing(Book, Action::QuestBookResourcesNotLoaded, Window::DownloadBundleWindow);
    AddOpening(Book, Action::QuestBookSkipQuest, Window::MetagameSkipQuestWindow);
    AddAction(Window::MetagameSkipQuestWindow, Action::CloseWindow, [this] {
        CloseCurrentWindow();
        _services.Buttons.SetButtonsActiveState(true);
    });
    AddGreeting(Window::Dialogue);
}
