#include "game/ui/level_screens/select_level_window.h"

#include "engine/base/boundary.h"
#include "engine/scene/component_class.h"
#include "game/content/config/restaurant_icons.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/shop_availability.h"
#include "game/frame/scenes/load_scene.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/views/booster_rows.h"
#include "game/level/level_parameters.h"
#include "game/level/level_progress.h"
#include "game/level/lives/user_health.h"
#include "game/level/upgrades/new_dishware.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/greetings/special_windows.h"
#include "game/ui/level_screens/level_card.h"
#include "game/ui/shops/shop_window_models.h"
#include "game/ui/widgets/info_bubble.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(SelectLevelWindowView)
WINDOW_CONTROLLER(SelectLevelWindow, SelectLevelWindowController)

// ---- What is seen

void BaseSelectLevelWindowView::OnInitialized(const CustomObject&) {
    const CommonSelectLevelWindowInfrastructure& services = Services();
    _levelView->Initialize(ViewProviders(), services.BoosterConfigs, *_infoBubbleView, services.BoosterTimers,
                           services.KitchenCoreModelsInformer.CurrentKitchenType());
    _levelView->OnActionDone.Subscribe(this, &BaseSelectLevelWindowView::OnLevelViewActionDone);
    _levelView->PlayBoosterAppearanceAnimation();
    _levelView->UpgradeShopButton().Clicked.Subscribe(this, &BaseSelectLevelWindowView::OnUpgradeShop);
    _startLevelButton->Clicked.Subscribe(this, &BaseSelectLevelWindowView::OnStartButton);
    SetButtonsInteractableState(true);
}

LevelView& BaseSelectLevelWindowView::LevelView() const { return *_levelView; }

void BaseSelectLevelWindowView::OnStartButton() { OnStartLevelEvent(_levelView->Boosters().StartBoosters()); }

void BaseSelectLevelWindowView::OnLevelViewActionDone(WindowActionType actionType, const CustomObject& data) {
    if (_interactableState) OnActionDone(actionType, data);
}

void BaseSelectLevelWindowView::SetButtonsInteractableState(bool isInteractable) {
    _interactableState = isInteractable;
    _closeButton->SetInteractable(isInteractable);
}

void BaseSelectLevelWindowView::ShowLevelWindowAfterUnblock() {
    _levelView->PlayBoosterAppearanceAnimation();
    SetButtonsInteractableState(true);
}

void BaseSelectLevelWindowView::OnClose() {
    SetButtonsInteractableState(false);
    _levelView->Hide();
}

// ---- What is done

const KitchenLevelModel* SelectLevelWindowController::Level() const {
    return Services().KitchenCoreModelsInformer.CurrentLevelModel();
}

void SelectLevelWindowController::OnInitialized(const CustomObject&) {
    const SelectLevelWindowInfrastructure& services = Services();
    KitchenNameType kitchen = services.KitchenCoreModelsInformer.CurrentKitchenType();
    MyView().ProgressView().Init(services.Progress, Infrastructure().CommonViewProviders,
                                 services.MetaProgressViewModelInformer.GetModel(kitchen));
    FillTargets();
    MyView().OnStartLevelEvent.Subscribe(this, &SelectLevelWindowController::TryStartLevelWithBooster);
    MyView().OnClickUpgradeBtnEvent.Subscribe(this, &SelectLevelWindowController::OnUpgradeShop);
    if (services.Greetings) services.Greetings->Forget(WindowType::SelectLevelWindow);
    ShowLevel();
    ShowFeatures();
    TryStartTutorial();
    MyView().LevelView().UpgradeShopButton().SetInteractable(IsUpgradeShopOpen());
}

/// It shows the restaurant's appliances, so their pictures must be there.
bool SelectLevelWindowController::IsUpgradeShopOpen() const {
    return _levelViewDataModel.RestaurantResourcesLoaded &&
           Services().ProgressProvider.MaxAvailableLevel() >=
               Services().TutorialFacade.GetTutorialLevelByName(TutorialNameType::UpgradeShopTutorial);
}

void SelectLevelWindowController::ShowFeatures() {
    for (ILevelCardFeature* feature : Services().Features)
        Guarded("card of a level", *feature, [&] { feature->Show(*this); });
}

LevelDifficulty SelectLevelWindowController::Difficulty() const {
    return _levelViewDataModel.LevelType == LevelType::Proof ? LevelDifficulty::Challenge
                                                             : _levelViewDataModel.Difficulty;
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

/// One that asks for a single thing may have a lesson about it.
void SelectLevelWindowController::ShowLevel() {
    _levelViewDataModel = Services().LevelViewDataModelFactory.CreateCurrent();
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
    if (!Services().ProgressProvider.HasLevelToWin()) return card.ShowWindowView(WindowViewType::AllLevelCompleted);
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
    ShowFeatures();
}

void SelectLevelWindowController::Close() {
    if (!IsClosed())
        for (ILevelCardFeature* feature : Services().Features)
            Guarded("card of a level", *feature, [&] { feature->Hide(); });
    WindowControllerOf::Close();
}

void SelectLevelWindowController::UnsubscribeActions() {
    WindowControllerOf::UnsubscribeActions();
    if (!WindowObject()) return;
    MyView().OnStartLevelEvent.Unsubscribe(this, &SelectLevelWindowController::TryStartLevelWithBooster);
    MyView().OnClickUpgradeBtnEvent.Unsubscribe(this, &SelectLevelWindowController::OnUpgradeShop);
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

void SelectLevelWindowController::Leave(WindowType next) {
    MyView().LevelView().BlockOnClickEventButton();
    if (next != WindowType::Undefined) Report(WindowActionType::Show, CustomObject(next));
    Close();
}
