// After a lost level: the player tries again at once, with boosters that he chooses here, or goes back to where he came
// from.
#pragma once
#include "engine/motion/tween.h"
#include "game/names/scene_type.h"
#include "game/ui/level_screens/level_info.h"
#include "game/ui/windows/window_controller.h"

class BoostersContainerView;
class IBoosterConfigs;
class IEndlessBoosterProvider;
class IKitchenBoosterController;
class IKitchenCoreModelsInformer;
class IKitchenSoundPlayer;
class ILevelFeature;
class ILevelResultProvider;
class ILoadScreenPresenter;
class IMascotFactory;
class ITutorialFacade;
class IUpgradeShopAvailableStateProvider;
class IUpgradeShopConfigurationModelProvider;
class IUseBoosterAnalyticsEventObserver;
class IUserHealthFacade;
class Image;
class InfoBubbleView;
class LevelDifficultyViewSwitcher;
template <class T>
class ProxyTimerViewStorage;
enum class KitchenBoosterType : int;
enum class KitchenNameType : int;
enum class MascotState : int;
struct NextRestaurantIconConfig;

struct RepeatWindowInfrastructure {
    IKitchenBoosterController& BoosterController;
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
    IUpgradeShopConfigurationModelProvider& UpgradeShopConfigurationModelProvider;
    IBoosterConfigs& BoosterConfigs;
    IUpgradeShopAvailableStateProvider& UpgradeShopAvailableStateProvider;
    IUseBoosterAnalyticsEventObserver& UseBoosterAnalyticsEventObserver;
    ILoadScreenPresenter& LoadScreenPresenter;
    IKitchenSoundPlayer& KitchenSoundPlayer;
    ILevelResultProvider& LevelResultProvider;
    IUserHealthFacade& UserHealthFacade;
    ITutorialFacade& TutorialFacade;
    IMascotFactory& MascotFactory;
    const ::NextRestaurantIconConfig& NextRestaurantIconConfig;
    ProxyTimerViewStorage<KitchenBoosterType>& BoosterTimers;
    IEndlessBoosterProvider& EndlessBoosterProvider;
    std::vector<ILevelFeature*> Features;
};

class RepeatWindowView : public WindowViewOf<RepeatWindowInfrastructure> {
public:
    Event<> ClickLeaveBtnEvent, ClickRepeatBtnEvent;
    ::BoostersContainerView& BoostersContainerView() const;

    void OnInitialized(const CustomObject& payload) override;
    void Show() override;
    void Block(WindowType) override { SetInteractable(false); }
    void Unblock() override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        _windowTitleView.Describe(field);
        field("LevelInfo", _levelInfoView, Required);
        field("InfoBubble", _infoBubbleView, Required);
        field("Boosters", _boostersContainerView, Required);
        field("Close", _closeButton, Required);
        field("TryAgain", _tryAgainButton, Required);
        field("Shop", _shopButton);
        field("HasUpgrade", _hasRecommendedUpgradePanel);
        field("Kitchen", _imageIconKitchen);
        field("Difficulty", _difficultyViewSwitcher, Required);
    }

private:
    void ShowShopButton(bool isAvailable);
    void InitBoosters(const RepeatWindowInfrastructure& services);
    void SetInteractable(bool isInteractable);
    void OnClose();
    void OnTryAgain();
    void OnShop();
    void OnBoosterStateChanged();

    LevelHeaderTextView _windowTitleView;
    Ref<LevelInfoView> _levelInfoView;
    Ref<InfoBubbleView> _infoBubbleView;
    Ref<::BoostersContainerView> _boostersContainerView;
    Ref<Button> _closeButton, _tryAgainButton;
    // Only after a level of the story.
    Ref<Button> _shopButton;
    Ref<SceneObject> _hasRecommendedUpgradePanel;
    Ref<Image> _imageIconKitchen;
    Ref<LevelDifficultyViewSwitcher> _difficultyViewSwitcher;
    KitchenNameType _currentKitchen{};
};

class RepeatWindowController : public WindowControllerOf<RepeatWindowInfrastructure, RepeatWindowView> {
public:
    void Unblock() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void SubscribeActions() override;
    void OnActionDone(const WindowActionArgs& args) override;
    /// Whoever gives up goes there.
    virtual SceneType Home() const { return SceneType::Meta; }

private:
    Tween SetMascot(MascotState state) const;
    void TryStartFirstLossLesson(const CustomObject& customObject);
    void Restart();
    void LeaveLevel();
    void LoadHome();
    void CloseAndLoad(SceneType scene);
    void BuyBooster(KitchenBoosterType booster);
    void ShowUpgradeShop(const WindowActionArgs& args);

    MascotState _defaultState{};
};
