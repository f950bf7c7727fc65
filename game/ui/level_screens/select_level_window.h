// Before a level: its card, the boosters that the player takes along, and how far he is in this restaurant. Its button
// starts the level, if he has a life. Other features have their say beside it (level_card_feature.h).
#pragma once
#include "game/ui/level_screens/level_card_model.h"
#include "game/ui/level_screens/stage_progress_view.h"
#include "game/ui/windows/animated_window_elements.h"
#include "game/ui/windows/level_card_feature.h"
#include "game/ui/windows/window_controller.h"

class IBoosterConfigs;
class IButtonBoosterView;
class IKitchenBoosterController;
class ILoadScreenPresenter;
class IMetaGameCheckSpecialWindow;
class ITutorialFacade;
class IUpgradeShopConfigurationModelProvider;
class IUpgradeShopNewDishwareInformer;
class IUserHealthFacade;
class InfoBubbleView;
class LevelView;
template <class T>
class ProxyTimerViewStorage;

/// Where lessons point.
struct SelectLevelTargets {
    std::vector<Ref<IButtonBoosterView>> ButtonBoosterViews;
    Ref<SceneObject> UpgradeButtonTransform, Prize; // of a challenge
};

struct SelectLevelWindowInfrastructure {
    IUpgradeShopNewDishwareInformer& UpgradeShopNewDishwareInformer;
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
    IUpgradeShopConfigurationModelProvider& UpgradeShopConfigurationModelProvider;
    IUserHealthFacade& UserHealthFacade;
    LevelViewDataModelFactory& LevelViewDataModelFactory;
    IKitchenBoosterController& BoosterController;
    IBoosterViewDataModelFactory& BoosterViewDataModelFactory;
    ILoadScreenPresenter& LoadScreenPresenter;
    IProgressProvider& ProgressProvider;
    const ::NextRestaurantIconConfig& NextRestaurantIconConfig;
    ITutorialFacade& TutorialFacade;
    IMetaProgressViewModelInformer& MetaProgressViewModelInformer;
    SelectLevelProgressView::Services Progress;
    SelectLevelTargets& Targets;
    IMetaGameCheckSpecialWindow* Greetings; // null outside the town
    std::vector<ILevelCardFeature*> Features;
};

struct CommonSelectLevelWindowInfrastructure {
    IBoosterConfigs& BoosterConfigs;
    ProxyTimerViewStorage<KitchenBoosterType>& BoosterTimers;
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
};

/// The card is all that moves: the view cares for that itself. The story and the long road have one each.
class BaseSelectLevelWindowView : public WindowViewOf<CommonSelectLevelWindowInfrastructure>,
                                  public IAnimatedWindowElementsHandler {
public:
    Event<const std::vector<KitchenBoosterType>&> OnStartLevelEvent;
    Event<> OnClickUpgradeBtnEvent;

    ::LevelView& LevelView() const;

    void OnInitialized(const CustomObject& payload) override;
    void SetButtonsInteractableState(bool isInteractable);
    void ShowLevelWindowAfterUnblock();

    IAnimatedWindowElementsHandler* Anims() const override { return const_cast<BaseSelectLevelWindowView*>(this); }
    void OnOpen() override {}
    void OnClose() override;
    float HideDuration() const override { return 0.8f; }
    void SetInstantAnim() override { OnClose(); }
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Start", _startLevelButton, Required);
        field("Close", _closeButton, Required);
        field("Card", _levelView, Required);
        field("InfoBubble", _infoBubbleView, Required);
    }

private:
    void OnStartButton();
    void OnUpgradeShop() { OnClickUpgradeBtnEvent(); }
    void OnLevelViewActionDone(WindowActionType actionType, const CustomObject& data);

    Ref<Button> _startLevelButton, _closeButton;
    Ref<::LevelView> _levelView;
    Ref<InfoBubbleView> _infoBubbleView;
    bool _interactableState = false;
};

class SelectLevelWindowView final : public BaseSelectLevelWindowView {
public:
    SelectLevelProgressView& ProgressView() const { return *_progressView; }
    void Describe(auto& field) {
        BaseSelectLevelWindowView::Describe(field);
        field("Progress", _progressView, Required);
    }

private:
    Ref<SelectLevelProgressView> _progressView;
};

class SelectLevelWindowController final
    : public WindowControllerOf<SelectLevelWindowInfrastructure, SelectLevelWindowView>,
      public ILevelCard {
public:
    IWindowView& View() override { return MyView(); }
    LevelDifficulty Difficulty() const override;
    void Leave(WindowType next) override;

    void Show() override;
    void Block(WindowType windowType) override;
    void Unblock() override;
    void Close() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void UnsubscribeActions() override;

private:
    const KitchenLevelModel* Level() const;
    bool IsUpgradeShopOpen() const;

    void ShowFeatures();
    void FillTargets();
    void ShowLevel();
    void TryStartTutorial();
    void ShowCard();
    void OpenCard();
    void UpdateBoosters();

    void TryStartLevelWithBooster(const std::vector<KitchenBoosterType>& startBoosters);
    void OnUpgradeShop();
    void Report(WindowActionType action, const CustomObject& customObject = {});

    WindowType _blockedWindow = WindowType::Undefined;
    LevelViewDataModel _levelViewDataModel;
};
