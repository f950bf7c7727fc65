// The window of a won level. The title comes first, then stars and coins. A tap lets them fly to their counters; what
// timed events and the piggy bank have to say follows one after the other, and then the player goes on.
//
// He has all of it already when the window opens: it only shows again how it comes.
#pragma once
#include "engine/base/ordered_map.h"
#include "engine/motion/tween.h"
#include "game/economy/reward_emitters.h"
#include "game/events/level_window_views.h"
#include "game/frame/time/timer_view.h"
#include "game/names/currency_type.h"
#include "game/names/level_types.h"
#include "game/ui/windows/window_controller.h"

#include <deque>

class BaseWinWindowAnimation;
class Button;
class Database;
class IAnimatedCounterViewComposite;
class IAppPauseEventProvider;
class ICascadingEventAnalyticsEventObserver;
class ICounterUIRewardUpdater;
class ICurrentDistrictSettingsProvider;
class IFakeUserCurrencyProvider;
class IFirstSessionAnalyticsEventObserver;
class IKitchenCoreModelsInformer;
class IKitchenSoundPlayer;
class ILeaveLevelController;
class ILevelResultProvider;
class IMascotFactory;
class IMoneyCountProvider;
class IPicturesAnalyticsEventObserver;
class IPiggyBankApplier;
class IPiggyBankInformer;
class IProgressProvider;
class IRewardAnimationsViewComposite;
class IShopRewardsAdapterComposite;
class ITournamentBoatConfigsInformer;
class ITournamentBoatPlayerInformer;
class ITutorialFacade;
class IUserCurrencyProvider;
class IVideoAdAvailabilityProvider;
class IVideoAdProvider;
class IVideoAdsAnalyticsEventObserver;
class IWinLevelAnalyticsEventObserver;
class TextEnumerableCountView;
class WinWindowProofLevelView;
class WinWindow_PiggyBankAnimation;
enum class AnalyticsEventType : int;
struct Finger;

/// Where the lesson about videos points.
struct WinWindowTargets {
    Ref<Button> AdButton, TapButton;
    std::function<void()> UpdateButtonPanelView;
};

struct WinWindowInfrastructure {
    IUserCurrencyProvider& UserCurrencyProvider;
    IFakeUserCurrencyProvider& FakeUserCurrencyProvider;
    IMoneyCountProvider& MoneyCountProvider;
    IVideoAdProvider& VideoAdProvider;
    IVideoAdAvailabilityProvider& VideoAdAvailabilityProvider;
    ITutorialFacade& TutorialFacade;
    IVideoAdsAnalyticsEventObserver& VideoAdsAnalyticsEventObserver;
    IKitchenSoundPlayer& KitchenSoundPlayer;
    IWinLevelAnalyticsEventObserver& WinLevelAnalyticsEventObserver;
    IAnimatedCounterViewComposite& AnimatedCounterViewComposite;
    ICounterUIRewardUpdater& CounterUIRewardUpdater;
    IMascotFactory& MascotFactory;
    IRewardAnimationsViewComposite& RewardAnimationsViewComposite;
    IRunningEventsStrategyProvider& RunningEventsStrategyProvider;
    IProgressProvider& ProgressProvider;
    ICurrentDistrictSettingsProvider& CurrentDistrictSettingsProvider;
    ILevelResultProvider& LevelResultProvider;
    IPiggyBankInformer& PiggyBankInformer;
    IPiggyBankApplier& PiggyBankApplier;
    IShopRewardsAdapterComposite& ShopRewardsAdapterComposite;
    IProxyTimerViewStorageComposite& ProxyTimerViewStorageComposite;
    ILeaveLevelController& LeaveLevelController;
    ICascadingEventAnalyticsEventObserver& CascadingEventAnalyticsEventObserver;
    ITournamentBoatPlayerInformer& TournamentBoatPlayerInformer;
    ITournamentBoatConfigsInformer& TournamentBoatConfigsInformer;
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
    Database& Save;
    // For analytics.
    IFirstSessionAnalyticsEventObserver& FirstSessionAnalyticsEventObserver;
    IAppPauseEventProvider& AppPauseEventProvider;
    IPicturesAnalyticsEventObserver& PicturesAnalyticsEventObserver;
    WinWindowTargets& Targets;
};

struct WinWindowModel {
    ::LevelDifficulty LevelDifficulty = ::LevelDifficulty::Normal;
    int StarsCount = 0;
    OrderedMap<CurrencyType, int> SecondaryReward; // everything else
    int ComboCoins = 0;                            // those that came by quick serving
    std::vector<ShopProduct> ProofLevelRewards;
};

class WinWindowView final : public WindowViewOf<WinWindowInfrastructure> {
public:
    Event<> ClickPlayVideoBtnEvent;
    /// All has been shown, and the player wants to go on.
    Event<> WinWindowContinueButtonClicked;
    /// The rewards set out for their counters.
    Event<> CollectCoinsEvent;

    void OnInitialized(const CustomObject& payload) override;
    void Init(const WinWindowModel& model);
    void InitCascadingEvent();
    ::CascadingEventWinView* CascadingEventWinView() const { return _cascadingEventWinView.Get(); }
    /// Where further rewards stand.
    SceneObject& RewardParent() const { return *_rewardParent; }
    /// The video was watched.
    void RefreshLevelMoney(int moneyWithoutCombo);
    void OnVideoAdClosed();
    void OnShowVideoFailed() { OnVideoAdClosed(); }

    /// Always seen, whatever lies over it.
    void Hide() override {}
    void Block(WindowType windowType) override { _blockedWindowType = windowType; }
    void Unblock() override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Tap", _tapButton, Required);
        field("SpeedUp", _tapTimeScaleButton, Required);
        field("Money", _rewardMoneyCount, Required);
        field("Combo", _comboPanel, Required);
        field("ComboCoins", _comboCoinsText, Required);
        field("TapHint", _tapToContinueGroup, Required);
        field("RewardParent", _rewardParent, Required);
        field("Video", _showVideoAdButton, Required);
        field("Stars", _mainCurrencyViewHolder, Required);
        field("Others", _secondaryCurrencyViewHolder, Required);
        field("BottomPanel", _tapToContinuePanel, Required);
        field("ProofLevel", _proofLevelView, Required);
        field("Events", _gameEventViewComposite, Required);
        field("Particles", _winParticles, Required);
        field("RewardLabel", _rewardLabelAnimation, Required);
        field("TitleAnimation", _titleAnimation, Required);
        field("RewardsAnimation", _rewardsAnimation, Required);
        field("ButtonsAnimation", _bottomButtonsAnimation, Required);
        field("PiggyBank", _piggyBankCollectGemAnimation, Required);
        field("StarEmitters", _mainEmitters, Required);
        field("OtherEmitters", _secondaryEmitters, Required);
    }

protected:
    void UnsubscribeActions() override;
    void PlayOnOpenSound() override;
    void PlayOnActionSound(WindowActionType) override { PlaySound(SoundGroup::WinScreenTap); }

private:
    using Step = std::function<void(std::function<void()> next)>;

    void InitPiggyBank(LevelDifficulty difficulty);
    void ShowRewards(const WinWindowModel& model);
    void ShowAnimation();
    void UpdateBottomButtons();
    void OnTimeScaleButtonClick();
    void ShowVideoAd();
    void OnContinueClicked();

    void HideAnimation();
    void CollectCoins();
    void UpdateCounters();
    void CompleteHideAnimation();
    void AddIceCreamSteps();
    void AddCascadingSteps();
    void AddPiggyBankStep();
    void NextStep();
    void ShowIceCreamRewardWindow(std::function<void()> next);
    void WaitWhenUserClick(std::function<void()> next);
    void OnScreenTap(Finger& finger);
    void CloseWindowAtLast();

    Ref<Button> _tapButton, _tapTimeScaleButton, _showVideoAdButton;
    Ref<TextEnumerableCountView> _rewardMoneyCount;
    Ref<SceneObject> _comboPanel, _rewardParent, _winParticles;
    Ref<Label> _comboCoinsText;
    Ref<CanvasGroup> _tapToContinueGroup;
    Ref<CurrencyViewHolder> _mainCurrencyViewHolder, _secondaryCurrencyViewHolder;
    Ref<UiRect> _tapToContinuePanel;
    Ref<WinWindowProofLevelView> _proofLevelView;
    Ref<GameEventWinWindowComposite> _gameEventViewComposite;
    RewardLabelAnimation _rewardLabelAnimation;
    Ref<BaseWinWindowAnimation> _titleAnimation, _rewardsAnimation, _bottomButtonsAnimation;
    Ref<WinWindow_PiggyBankAnimation> _piggyBankCollectGemAnimation;
    std::vector<Ref<RewardAnimationEmitterView>> _mainEmitters, _secondaryEmitters;

    Ref<IceCreamWinView> _iceCreamWinView;
    Ref<::CascadingEventWinView> _cascadingEventWinView;
    std::deque<Step> _animationsQueue;
    std::function<void()> _callbackNextAction; // while it waits for a tap
    std::function<void()> _afterRewardScreen;
    WindowType _blockedWindowType = WindowType::Undefined;
    bool _isHideAnimation = false;
    UiAnchor _anchorOnStart;
    Vector2 _anchoredPositionOnStart;
    Tween _firstAnimationSequence, _hideAnimationSequence;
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
    void InitCascadingEvent();
    void InitTournamentBoatReward();
    void HandleRewards();
    void HandleIceCreamRewards();
    void HandleCascadingRewards();
    void WinWindowContinueButtonClicked();
    void OnClickShowVideoAds();
    void UseBonus();
    void OnFailed();
    void TellNoVideo();

    std::unique_ptr<IKeyedTimerView<GameEventType>> _customTimerView;
};

/// Tells how a player's first wins go.
class WinWindowControllerAnalyticsDecorator final : public WinWindowController {
protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void OnPause();
    void OnContinueClick();
    void SendEvent(const OrderedMap<AnalyticsEventType, bool>& flags, int offset);

    bool _minimized = false;
};
