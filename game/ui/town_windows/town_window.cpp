#include "game/ui/town_windows/town_window.h"

#include "engine/base/boundary.h"
#include "engine/base/tasks.h"
#include "engine/device/reachability.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/ui_motion.h"
#include "game/analytics/town_analytics.h"
#include "game/city/camera/camera_movement.h"
#include "game/city/global_map/global_map_informer.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/content/download/download_button.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/economy/shop_availability.h"
#include "game/frame/log/logger.h"
#include "game/frame/scenes/load_scene.h"
#include "game/frame/sound/sound_provider.h"
#include "game/level/kitchen_models.h"
#include "game/level/level_chain_rewards.h"
#include "game/level/level_progress.h"
#include "game/level/lives/user_health.h"
#include "game/meta/level_gifts.h"
#include "game/meta/meta_progress_model.h"
#include "game/meta/restaurant_opening.h"
#include "game/quests/story_in_town.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/shared_windows/download_window.h"
#include "game/ui/shops/shop_window_models.h"
#include "game/ui/widgets/level_difficulty_views.h"
#include "game/ui/widgets/map_icons.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/start_animations.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/town_feature.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(MetagameMainWindowView)
WINDOW_CONTROLLER(MetagameMainWindow, MetagameMainWindowController)

using Action = WindowActionType;

// ---- What is seen

Event<>& MetagameMainWindowView::UpgradeShopClicked() const { return _upgradeShopButton->Clicked; }
Event<>& MetagameMainWindowView::MapClicked() const { return _globalMapButton->Clicked; }

void MetagameMainWindowView::OnInitialized(const CustomObject&) {
    const TownViewInfrastructure& services = Services();
    services.Targets = {_nextLevelButton, _questBookButton, _globalMapButton};
    _buttons->SetAnchoredPosition({0, -_hideDistance});
    _iconsContainer->Hide();
    _downloadBundlesButtonContainer->Initialize(services.Kitchens, services.NextDownload);

    _nextLevelButton->Clicked.Subscribe(this,
                                        [this] { ReportUnlessBlocked(Action::MetagameWindowOpenSelectLevelWindow); });
    _questBookButton->Clicked.Subscribe(this, [this] { ReportUnlessBlocked(Action::MetagameMainWindowShowQuestBook); });
    _progressBar->OnClick().Subscribe(this, [this] { OnActionDone(Action::ShowProgressInfoWindow); });
    _downloadBundlesButtonContainer->OnDownloadBundlesButtonClick.Subscribe(this, &MetagameMainWindowView::OnDownload);
    Infrastructure().TopPanelController.OnButtonClick().Subscribe(this, &MetagameMainWindowView::OnPanelButton);
    services.SceneIcons.OnClick().Subscribe(this, &MetagameMainWindowView::OnSceneIcon);
    services.QuestBook.QuestProgressChanged().Subscribe(this, &MetagameMainWindowView::UpdateView);

    UpdateView();
}

bool MetagameMainWindowView::CanHurry() const { return _progressBar->IsFilling(); }

void MetagameMainWindowView::UpdateView() {
    const TownViewInfrastructure& services = Services();
    _upgradeShopButton->Object().SetActive(services.UpgradeShop.UpgradeShopAvailable());
    _globalMapButton->Object().SetActive(services.GlobalMap.IsMapAvailable());
    _questNotificationIcon->SetActive(services.QuestBook.IsActiveNotificationIcon());
    ShowLevel();
    if (!_progressBar->IsFilling()) _progressBar->Init(services.ProgressModel.GetModel());
    for (BaseMapIcon* icon : services.SceneIcons.CreateIcons()) _iconsContainer->AddIcon(*icon);
}

void MetagameMainWindowView::ShowLevel() {
    const IProgressProvider& progress = Services().Progress;
    bool areAllWon = !progress.HasLevelToWin();
    LevelDifficulty difficulty{};
    if (const KitchenLevelModel* level = Services().CoreModels.CurrentLevelModel(); level && !areAllWon)
        difficulty = level->LevelType == LevelType::Proof ? LevelDifficulty::Challenge : level->Difficulty;
    _difficultyViewSwitcher->Init(difficulty);
    std::string number = std::to_string(progress.MaxAvailableLevel());
    _playButtonText->SetText(number);
    _playButtonGrayText->SetText(number);
    _grayPlayButton->SetActive(areAllWon);
}

// ---- Whether the buttons are there

void MetagameMainWindowView::SetVisibleState(bool isVisible) {
    _visible = isVisible;
    UpdateButtons();
}

void MetagameMainWindowView::Block(WindowType windowType) {
    if (windowType == WindowType::TutorialWindow) return; // it points at them
    _blocked = true;
    _downloadBundlesButtonContainer->Block();
    UpdateButtons();
}

void MetagameMainWindowView::Unblock() {
    _blocked = false;
    _downloadBundlesButtonContainer->Unblock();
    UpdateView();
    UpdateButtons();
}

void MetagameMainWindowView::UpdateButtons() {
    constexpr float SlideTime = 0.4f;
    bool isShown = _visible && !_blocked;
    _motion.Kill();
    _motion = Sequence(this).Append(MoveAnchoredYTo(_buttons, isShown ? 0 : -_hideDistance, SlideTime)
                                        .Easing(isShown ? Ease::OutBack : Ease::InBack));
    if (!isShown) return _iconsContainer->Hide();
    _iconsContainer->Show();
    _motion.Then([this] { Services().SceneIcons.RunAfterWindowShown(); });
}

/// For another scene: nothing can be tapped any more.
void MetagameMainWindowView::Leave() { SetInteractable(false); }

// ---- What the player does

void MetagameMainWindowView::ReportUnlessBlocked(WindowActionType action, const CustomObject& payload) {
    if (!_blocked) OnActionDone(action, payload);
}

void MetagameMainWindowView::OnSceneIcon(WindowActionType action, WindowType window) {
    if (window != WindowType::DailyGiftWindow || !_blocked) OnActionDone(action, CustomObject(window));
}

void MetagameMainWindowView::OnDownload(KitchenNameType kitchen) {
    OnActionDone(Action::DownloadBundleWindow_Show, CustomObject(DownloadBundlesWindowModel{kitchen}));
}

// ---- What is done

void MetagameMainWindowController::OnInitialized(const CustomObject&) {
    const TownWindowInfrastructure& services = Services();
    services.StartAnimations.AllAnimationsComplete().SubscribeKeyed(
        this, &MetagameMainWindowController::OnStartAnimationsComplete);
    MyView().UpgradeShopClicked().Subscribe(this, &MetagameMainWindowController::OpenUpgradeShop);
    MyView().MapClicked().Subscribe(this, [this] { OpenGlobalMap(false); });
    services.Proxy.SetController(*this);
    services.Proxy.SetVisibleState(true);
    Infrastructure().TopPanelController.SetVisibleState(true); // the first scene of all may be the town
    if (!IsSomethingNew()) return;
    services.StartAnimations.Increment();
    Infrastructure().CommonViewProviders.InputBlocker().Block();
    MyView().ProgressBar().ShowAnimation(
        [this] { Infrastructure().CommonViewProviders.SoundProvider().PlaySound(SoundGroup::StarFly); },
        [this] { OnProgressBarFilled(); });
}

void MetagameMainWindowController::SetVisibleState(bool isVisible) { MyView().SetVisibleState(isVisible); }

void MetagameMainWindowController::OnActionDone(const WindowActionArgs& args) {
    WindowController::OnActionDone(args);
    if (args.ActionType == Action::MetagameWindowOpenSelectLevelWindow) Play(args.CustomObject);
}

void MetagameMainWindowController::Report(Action action, const CustomObject& payload) {
    WindowController::OnActionDone(CreateArgs(action, payload));
}

// ---- Where the player goes

void MetagameMainWindowController::Play(const CustomObject& payload) {
    const TownWindowInfrastructure& services = Services();
    auto first = WindowType::Undefined;
    for (ITownFeature* feature : services.Features)
        if (first == WindowType::Undefined) Guarded("before playing", *feature, [&] { first = feature->BeforePlay(); });
    if (first != WindowType::Undefined) return Report(Action::Show, CustomObject(first));
    int number = services.Progress.MaxAvailableLevel();
    auto level = services.Levels.GetKitchenLevelModelByNumber(services.Progress.CurrentDistrict(), number);
    if (!level) return Logger::LogError(Format("Can't find level {0} in level chain!", number));
    if (level->HideStartScreenWindow) {
        if (!services.Health.HealthIsOk()) return Report(Action::MetagameWindowOpenSelectLevelWindowHealthIsOk);
        services.Progress.Save();
        return services.LoadScreenPresenter.LoadScene(SceneType::Core, level->Kitchen);
    }
    Logger::LogInfo(Format("№ следующего уровня {0}", number));
    Report(Action::OnAddMetagameWindowOpenSelectLevelWindow, payload);
}

void MetagameMainWindowController::OpenUpgradeShop() {
    const TownWindowInfrastructure& services = Services();
    if (!services.CoreModels.CurrentLevelModel()) return;
    KitchenNameType kitchen = services.CoreModels.CurrentKitchenType();
    if (services.Reachability.State() == ReachabilityState::None) return Report(Action::ShowNoInternetWindow);
    if (!services.KitchenFiles.IsResourcesLoaded(kitchen))
        return Report(Action::DownloadBundleWindow_Show, CustomObject(DownloadBundlesWindowModel{kitchen}));
    Report(Action::ShowUpgradeShop, CustomObject(UpgradeShopWindowModel{kitchen, Type()}));
}

void MetagameMainWindowController::OpenGlobalMap(bool isTutorialClick) {
    MyView().Leave();
    Services().MapAnalytics.MetaGlobalMapButtonClick(isTutorialClick);
    Services().LoadScreenPresenter.LoadScene(SceneType::GlobalMap, KitchenNameType::None);
}

// ---- What a won level brings. Whatever ends the game on the way, the next visit begins anew: each step is saved
// together with the note that it has been shown.

bool MetagameMainWindowController::IsSomethingNew() const {
    const TownWindowInfrastructure& services = Services();
    return services.LevelsChain.NeedShowProgressBarAnimation() || services.LevelGifts.AreWaiting() ||
           services.Restaurants.IsDue();
}

/// Icons may still move: only what he must not miss keeps his fingers waiting for them.
void MetagameMainWindowController::OnProgressBarFilled() {
    _bringsMore = Services().Restaurants.IsDue() || Services().LevelGifts.AreWaiting() ||
                  Services().Tutorials.CheckTutorial(TutorialStartEventType::MetagameWindow);
    if (!_bringsMore) EndProgress();
    Services().StartAnimations.Decrement();
}

void MetagameMainWindowController::OnStartAnimationsComplete() {
    if (std::exchange(_bringsMore, false)) {
        if (Services().Restaurants.IsDue()) return OpenRestaurant();
        if (Services().LevelGifts.AreWaiting()) {
            ReportProgress();
            return HandOverGift();
        }
        EndProgress();
    }
    if (!MyView().IsBlocked()) Report(Action::CheckWindowQueue); // else he has already tapped Play
}

void MetagameMainWindowController::EndProgress() {
    ReportProgress();
    Services().LevelsChain.SetNeedShowProgressBarAnimation(false);
    Infrastructure().CommonViewProviders.InputBlocker().Unblock();
}

void MetagameMainWindowController::ReportProgress() const {
    MetaProgressViewModel model = Services().ProgressModel.GetModel();
    Services().Analytics.OnFillProgressBar(model.LastLevelInRest - model.FirstLevelInRest + 1,
                                           model.WonLevelNumber - model.FirstLevelInRest + 1,
                                           Services().LevelsChain.GetRewardForLevel(model.WonLevelNumber));
}

void MetagameMainWindowController::EndGreeting(Action action, const CustomObject& payload) {
    Infrastructure().CommonViewProviders.InputBlocker().Unblock();
    Report(action, payload);
}

void MetagameMainWindowController::OpenRestaurant() {
    constexpr float FlightTime = 1, LookTime = 0.5f;
    Services().Camera.MoveToRestaurant(
        Services().Restaurants.Next(),
        [self = Ref<MetagameMainWindowController>(this)] {
            if (self) After(self.Get(), LookTime, [self] { self->ShowRestaurant(); });
        },
        FlightTime);
}

void MetagameMainWindowController::ShowRestaurant() {
    RewardWindowModel model = Services().Restaurants.Open();
    if (model.Gift == TradeContractType::None) return EndGreeting(Action::CheckWindowQueue);
    EndGreeting(Action::ShowRewardForNewRestaurant, CustomObject(model));
}

void MetagameMainWindowController::HandOverGift() {
    const GiftIconInfo& gift = MyView().ProgressBar().Gift();
    Services().LevelGifts.HandOver(*gift.Transform, gift.RewardType, View().Transform(),
                                   [this](const auto& model) { EndGreeting(Action::GetReward, CustomObject(model)); });
}
