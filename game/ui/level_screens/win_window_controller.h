// What the window of a won level does: it hands over what events and challenges give for the win, lets the player watch
// a video for more coins, and leads him on.
#pragma once
#include "game/ui/level_screens/win_window_view.h"

class IAppPauseEventProvider;
class ICurrentDistrictSettingsProvider;
class IFirstSessionAnalyticsEventObserver;
class IKitchenSoundPlayer;
class ILeaveLevelController;
class IMoneyCountProvider;
class IProgressProvider;
class ITutorialFacade;
class IUserCurrencyProvider;
class IVideoAdProvider;
class IVideoAdsAnalyticsEventObserver;
class IWinLevelAnalyticsEventObserver;

struct WinWindowInfrastructure {
    IUserCurrencyProvider& UserCurrencyProvider;
    IFakeUserCurrencyProvider& FakeUserCurrencyProvider;
    IMoneyCountProvider& MoneyCountProvider;
    IVideoAdProvider& VideoAdProvider;
    ITutorialFacade& TutorialFacade;
    IVideoAdsAnalyticsEventObserver& VideoAdsAnalyticsEventObserver;
    IKitchenSoundPlayer& KitchenSoundPlayer;
    IWinLevelAnalyticsEventObserver& WinLevelAnalyticsEventObserver;
    IAnimatedCounterViewComposite& AnimatedCounterViewComposite;
    ICurrentDistrictSettingsProvider& CurrentDistrictSettingsProvider;
    ILevelResultProvider& LevelResultProvider;
    ILeaveLevelController& LeaveLevelController;
    std::vector<IWinWindowFeature*> Features;
    // For analytics.
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
    IProgressProvider& ProgressProvider;
    IFirstSessionAnalyticsEventObserver& FirstSessionAnalyticsEventObserver;
    IAppPauseEventProvider& AppPauseEventProvider;
};

class WinWindowController : public WindowControllerOf<WinWindowInfrastructure, WinWindowView> {
public:
    void Close() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void SubscribeActions() override;
    void UnsubscribeActions() override;

private:
    WinWindowModel CreateViewModel() const;
    void CollectCoins();
    void WinWindowContinueButtonClicked();
    void OnClickShowVideoAds();
    void UseBonus();
    void OnFailed();
    void TellNoVideo();
};
