// The level stands still: the player can go on, take boosters along, turn sounds off, or leave.
#pragma once
#include "game/ui/windows/window_controller.h"

class BoostersContainerView;
class Button;
class ButtonIndicatedView;
class IBoosterConfigs;
class IBoostersViewProxy;
class IDataModule;
class IEndlessBoosterProvider;
class IKitchenBoosterController;
class ILevelResultProvider;
class ILoadScreenPresenter;
class IMainUpdateManager;
class IMascotFactory;
class IMetagameAvailabilityProvider;
class IPauseAvailableProvider;
class IProxyTimerViewStorageComposite;
class IUseBoosterAnalyticsEventObserver;
class SizeModeController;
enum class KitchenBoosterType : int;

struct PauseWindowServices {
    IKitchenBoosterController& BoosterController;
    IDataModule& DataModule;
    IBoosterConfigs& BoosterConfigs;
    ILevelResultProvider& LevelResultProvider;
    ILoadScreenPresenter& LoadScreenPresenter;
    IUseBoosterAnalyticsEventObserver& UseBoosterAnalyticsEventObserver;
    IMainUpdateManager& UpdateManager;
    IPauseAvailableProvider& PauseAvailableProvider;
    IMetagameAvailabilityProvider& MetagameAvailabilityProvider;
    IMascotFactory& MascotFactory;
    IProxyTimerViewStorageComposite& ProxyTimerViewStorageComposite;
    IEndlessBoosterProvider& EndlessBoosterProvider;
    IBoostersViewProxy& BoostersViewProxy;
};

class IPauseWindowInfrastructure : public virtual IWindowInfrastructure {
public:
    virtual const PauseWindowServices& PauseWindow() = 0;
};

class PauseWindowView final : public WindowView {
public:
    void Initialize(IWindowInfrastructure& infrastructure, SceneObject& parent,
                    const CustomObject& customObject) override;
    void Show() override;
    void Block(WindowType) override { SetInteractable(false); }
    void Unblock() override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Close", _closeButton, Required);
        field("Leave", _leaveLevelButton, Required);
        field("Continue", _continueGameButton, Required);
        field("Boosters", _boostersContainerView, Required);
        field("Sound", _soundButton, Required);
        field("Music", _musicButton, Required);
        field("ContinueSize", _continueButtonSizeModeController, Required);
    }

private:
    void SetInteractable(bool isInteractable);
    void OnContinue();
    void OnSound();
    void OnMusic();
    void OnLeave();
    void OnTryBuyBooster(KitchenBoosterType booster);
    void OnBoosterStateChanged();
    void OnTopPanelButton(WindowActionType action);

    Ref<Button> _closeButton, _leaveLevelButton, _continueGameButton;
    Ref<BoostersContainerView> _boostersContainerView;
    Ref<ButtonIndicatedView> _soundButton, _musicButton;
    Ref<SizeModeController> _continueButtonSizeModeController;
    ITopPanelController* _topPanelController = nullptr;
};

class PauseWindowController final : public WindowControllerOf<IPauseWindowInfrastructure> {
public:
    void Unblock() override;

protected:
    void Initialize(const CustomObject& customObject, IWindowInfrastructure& infrastructure,
                    SceneObject& parent) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    const PauseWindowServices& Services() const { return MyInfrastructure().PauseWindow(); }
    void Unpause();
    void UseBoosters();
    void BuyBooster(const WindowActionArgs& args);
    void LeaveLevel();
};
