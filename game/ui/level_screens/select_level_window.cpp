#include "game/ui/level_screens/select_level_window.h"

#include "engine/scene/component_class.h"
#include "game/content/config/restaurant_icons.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/new_dishware.h"
#include "game/economy/shop_availability.h"
#include "game/economy/shop_window_models.h"
#include "game/events/game_event_facade.h"
#include "game/events/level_window_views.h"
#include "game/frame/scenes/load_scene.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/views/booster_rows.h"
#include "game/level/level_parameters.h"
#include "game/level/level_progress.h"
#include "game/level/lives/user_health.h"
#include "game/tournament_boats/level_window_views.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/level_screens/level_card.h"
#include "game/ui/widgets/info_bubble.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(SelectLevelWindowView)
WINDOW_CONTROLLER(SelectLevelWindow, SelectLevelWindowController)

// ---- What is seen

void SelectLevelWindowView::OnInitialized(const CustomObject&) {
    const SelectLevelWindowInfrastructure& services = Services();
    _levelView->Initialize(ViewProviders(), services.BoosterConfigs, *_infoBubbleView,
                           services.ProxyTimerViewStorageComposite,
                           services.KitchenCoreModelsInformer.CurrentKitchenType());
    _levelView->OnActionDone.Subscribe(this, &SelectLevelWindowView::OnLevelViewActionDone);
    _levelView->PlayBoosterAppearanceAnimation();
    _levelView->UpgradeShopButton().Clicked.Subscribe(this, &SelectLevelWindowView::OnUpgradeShop);
    _startLevelButton->Clicked.Subscribe(this, &SelectLevelWindowView::OnStartButton);
    SetButtonsInteractableState(true);
}

LevelView& SelectLevelWindowView::LevelView() const { return *_levelView; }

void SelectLevelWindowView::OnStartButton() { OnStartLevelEvent(_levelView->Boosters().StartBoosters()); }

void SelectLevelWindowView::OnLevelViewActionDone(WindowActionType actionType, const CustomObject& data) {
    if (_interactableState) OnActionDone(actionType, data);
}

void SelectLevelWindowView::SetButtonsInteractableState(bool isInteractable) {
    _interactableState = isInteractable;
    _closeButton->SetInteractable(isInteractable);
}

void SelectLevelWindowView::ShowLevelWindowAfterUnblock() {
    _levelView->PlayBoosterAppearanceAnimation();
    SetButtonsInteractableState(true);
}

void SelectLevelWindowView::OnClose() {
    SetButtonsInteractableState(false);
    _levelView->Hide();
}

// ---- What is done

SelectLevelWindowController::~SelectLevelWindowController() = default;

const KitchenLevelModel* SelectLevelWindowController::Level() const {
    return Services().KitchenCoreModelsInformer.CurrentLevelModel();
}

bool SelectLevelWindowController::IsMaxLevel() const {
    IProgressProvider& progress = Services().ProgressProvider;
    int open = progress.MaxAvailableLevel();
    return open > progress.MaxLevelInDistrict() || progress.LevelIsComplete(open);
}

void SelectLevelWindowController::OnInitialized(const CustomObject&) {
    const SelectLevelWindowInfrastructure& services = Services();
    KitchenNameType kitchen = services.KitchenCoreModelsInformer.CurrentKitchenType();
    MyView().ProgressView().Init(services.Progress, Infrastructure().CommonViewProviders,
                                 services.MetaProgressViewModelInformer.GetModel(kitchen));
    InitEvents();
    FillTargets();
    MyView().OnStartLevelEvent.Subscribe(this, &SelectLevelWindowController::TryStartLevelWithBooster);
    MyView().OnClickUpgradeBtnEvent.Subscribe(this, &SelectLevelWindowController::OnUpgradeShop);
    InitBoats();
    ShowLevel();
    TryStartTutorial();
    MyView().LevelView().UpgradeShopButton().SetInteractable(IsUpgradeShopOpen());
}

/// It shows the restaurant's appliances, so their pictures must be there.
bool SelectLevelWindowController::IsUpgradeShopOpen() const {
    return _levelViewDataModel.RestaurantResourcesLoaded &&
           Services().ProgressProvider.MaxAvailableLevel() >=
               Services().TutorialFacade.GetTutorialLevelByName(TutorialNameType::UpgradeShopTutorial);
}

void SelectLevelWindowController::InitEvents() {
    GameEventSelectLevelView* events = MyView().GameEventSelectLevelView();
    if (!events) return;
    const WindowInfrastructure& infrastructure = Infrastructure();
    events->Init(Services().RunningEventsStrategyProvider, Services().ProxyTimerViewStorageComposite,
                 infrastructure.CommonViewProviders, infrastructure.PrefabFactory);
    events->OnClick().Subscribe(this, &SelectLevelWindowController::OnGameEvent);
}

void SelectLevelWindowController::FillTargets() {
    SelectLevelTargets& targets = Services().Targets;
    targets.UpgradeButtonTransform = &MyView().LevelView().UpgradeShopButton().Object();
    targets.Prize = &MyView().LevelView().Prize();
    targets.ButtonBoosterViews.clear();
    for (const auto& button : MyView().LevelView().Boosters().BoosterButtons()) {
        targets.ButtonBoosterViews.emplace_back(button.Get());
        button->StateChanged().Subscribe(this, &SelectLevelWindowController::UpdateBoosters);
    }
}

void SelectLevelWindowController::InitBoats() {
    if (TournamentBoatSelectLevelEventTag* tag = MyView().EventTag()) tag->Show(0);
    _boats =
        Services().TournamentBoatSelectLevelViewBuilder.Build(MyView().TournamentBoatContainer(), MyView().EventTag());
    if (!_boats) return;
    _boats->Show();
    _boats->OnClick().Subscribe(this, &SelectLevelWindowController::OnBoats);
}

/// One that asks for a single thing may have a lesson about it.
void SelectLevelWindowController::ShowLevel() {
    _levelViewDataModel = Services().LevelViewDataModelFactory.CreateCurrent();
    if (_boats) _boats->ShowLevel(_levelViewDataModel.LevelType, _levelViewDataModel.Difficulty);
    static const std::map<LoseCondition, TutorialStartEventType> Lessons{
        {LoseCondition::SpoiledDish, TutorialStartEventType::BurnLooseCondition},
        {LoseCondition::MovedToTrashDish, TutorialStartEventType::DishBurntLooseCondition},
        {LoseCondition::DisappointedVisitor, TutorialStartEventType::VisitorMoodLooseCondition}};
    auto lesson = Lessons.find(_levelViewDataModel.Conditions);
    if (lesson != Lessons.end()) Services().TutorialFacade.OnTutorialEvent(lesson->second, {});
}

void SelectLevelWindowController::TryStartTutorial() {
    ITutorialFacade& tutorials = Services().TutorialFacade;
    TutorialNameType started = tutorials.OnTutorialEvent(TutorialStartEventType::StartWindow, {});
    if (started == TutorialNameType::None && _levelViewDataModel.RestaurantResourcesLoaded &&
        _levelViewDataModel.LevelType == LevelType::Proof)
        tutorials.OnTutorialEvent(TutorialStartEventType::BriefingWindowProofLevel, {});
}

// ---- The card

void SelectLevelWindowController::Show() {
    WindowControllerOf::Show();
    ShowCard();
}

void SelectLevelWindowController::ShowCard() {
    LevelView& card = MyView().LevelView();
    card.PreShow();
    if (IsMaxLevel()) return card.ShowWindowView(WindowViewType::AllLevelCompleted);
    if (_levelViewDataModel.RestaurantResourcesLoaded) return OpenCard();
    KitchenNameType kitchen = Services().KitchenCoreModelsInformer.CurrentKitchenType();
    card.ShowDownloadBundles(Services().NextRestaurantIconConfig.GetPicture(kitchen));
}

void SelectLevelWindowController::OpenCard() {
    KitchenNameType kitchen = Services().KitchenCoreModelsInformer.CurrentKitchenType();
    IUpgradeShopConfigurationModelProvider& shop = Services().UpgradeShopConfigurationModelProvider;
    const IUpgradeShopNewDishwareInformer& dishware = Services().UpgradeShopNewDishwareInformer;
    bool isOpen = IsUpgradeShopOpen(); // else nothing points at it
    bool hasRecommended = isOpen && shop.HasRecommended(kitchen) && shop.IsUserHasEnoughCurrency(kitchen);
    const UpgradeShopDishwareInfo* latest =
        isOpen && dishware.IsNeedShowBubble() ? dishware.LastAddedDishware() : nullptr;
    LevelView& card = MyView().LevelView();
    card.Open(_levelViewDataModel, hasRecommended, latest ? std::optional(latest->Type) : std::nullopt);
    card.InitProofLevelView(_levelViewDataModel);
    MyView().ProgressView().Show();
}

void SelectLevelWindowController::UpdateBoosters() {
    MyView().LevelView().ShowBoosters(Services().BoosterViewDataModelFactory.GetBoosters(Level()));
}

// ---- Other windows over it

void SelectLevelWindowController::Block(WindowType windowType) {
    _blockedWindow = windowType;
    WindowControllerOf::Block(windowType);
}

void SelectLevelWindowController::Unblock() {
    WindowControllerOf::Unblock();
    UpdateBoosters();
    // These do not hide it.
    if (_blockedWindow == WindowType::TutorialWindow || _blockedWindow == WindowType::BoostersInfoWindow) {
        _blockedWindow = WindowType::Undefined;
        return;
    }
    MyView().ShowLevelWindowAfterUnblock();
    if (GameEventSelectLevelView* events = MyView().GameEventSelectLevelView()) events->Show();
    if (_boats) _boats->Show();
}

void SelectLevelWindowController::Close() {
    if (GameEventSelectLevelView* events = MyView().GameEventSelectLevelView()) events->Hide();
    WindowControllerOf::Close();
}

void SelectLevelWindowController::UnsubscribeActions() {
    WindowControllerOf::UnsubscribeActions();
    if (!WindowObject()) return;
    MyView().OnStartLevelEvent.Unsubscribe(this, &SelectLevelWindowController::TryStartLevelWithBooster);
    MyView().OnClickUpgradeBtnEvent.Unsubscribe(this, &SelectLevelWindowController::OnUpgradeShop);
    if (_boats) {
        _boats->OnClick().Unsubscribe(this, &SelectLevelWindowController::OnBoats);
        _boats->Close();
    }
    if (GameEventSelectLevelView* events = MyView().GameEventSelectLevelView())
        events->OnClick().Unsubscribe(this, &SelectLevelWindowController::OnGameEvent);
}

// ---- Ways out

void SelectLevelWindowController::Report(WindowActionType action, const CustomObject& customObject) {
    OnActionDone(CreateArgs(action, customObject));
}

void SelectLevelWindowController::TryStartLevelWithBooster(const std::vector<KitchenBoosterType>& startBoosters) {
    const SelectLevelWindowInfrastructure& services = Services();
    const KitchenLevelModel* level = Level();
    if (!level || services.KitchenCoreModelsInformer.LevelParametersProvider().LevelNumberId() >
                      services.ProgressProvider.MaxAvailableLevel())
        return;
    if (!services.UserHealthFacade.HealthIsOk())
        return Report(WindowActionType::SelectLevelWindowNotEnoughHealthPoints);
    services.ProgressProvider.Save();
    for (KitchenBoosterType booster : startBoosters) services.BoosterController.AddStartBooster(booster);
    services.UpgradeShopNewDishwareInformer.BubbleTurnOff();
    services.LoadScreenPresenter.LoadScene(SceneType::Core, level->Kitchen);
    UnsubscribeActions();
}

void SelectLevelWindowController::OnUpgradeShop() {
    KitchenNameType kitchen = Services().KitchenCoreModelsInformer.CurrentKitchenType();
    Report(WindowActionType::ShowUpgradeShop,
           CustomObject(UpgradeShopWindowModel{kitchen, WindowType::SelectLevelWindow}));
}

void SelectLevelWindowController::OnGameEvent(GameEventType type) {
    if (type == GameEventType::None) return;
    MyView().LevelView().BlockOnClickEventButton();
    static const std::map<GameEventType, WindowType> Windows{
        {GameEventType::IceCream, WindowType::IceCreamEventWindow},
        {GameEventType::CookieJar, WindowType::CookieJarEventWindow},
        {GameEventType::CascadingEvent, WindowType::CascadingEventWindow}};
    bool isRunning = Services().RunningEventsStrategyProvider.GetGameEventStrategy(type);
    auto window = Windows.find(type);
    if (isRunning && window != Windows.end())
        Report(WindowActionType::Show, CustomObject(window->second));
    else if (isRunning && type == GameEventType::PaintPictures)
        Services().LoadScreenPresenter.LoadScene(SceneType::EventPicture, KitchenNameType::None);
    Close();
}

void SelectLevelWindowController::OnBoats() {
    Report(WindowActionType::Show, CustomObject(WindowType::TournamentBoatLeadersWindow));
}
