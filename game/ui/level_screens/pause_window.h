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
class IUseBoosterAnalyticsEventObserver;
class SizeModeController;
template <class T>
class ProxyTimerViewStorage;
enum class KitchenBoosterType : int;

struct PauseWindowInfrastructure {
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
    ProxyTimerViewStorage<KitchenBoosterType>& BoosterTimers;
    IEndlessBoosterProvider& EndlessBoosterProvider;
    IBoostersViewProxy& BoostersViewProxy;
};

class PauseWindowView final : public WindowViewOf<PauseWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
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
};

class PauseWindowController final : public WindowControllerOf<PauseWindowInfrastructure> {
public:
    void Unblock() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void Unpause();
    void UseBoosters();
    void BuyBooster(const WindowActionArgs& args);
    void LeaveLevel();
};
