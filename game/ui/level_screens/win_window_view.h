// What is seen of the window of a won level. The title comes first, then stars and coins. A tap lets them fly to their
// counters; what other features have to say follows one after the other (win_window_feature.h), and then the player
// goes on.
//
// He has all of it already when the window opens (win_window_controller.h): it only shows again how it comes.
#pragma once
#include "engine/base/ordered_map.h"
#include "engine/motion/tween.h"
#include "game/economy/reward_emitters.h"
#include "game/names/currency_type.h"
#include "game/ui/windows/win_window_feature.h"
#include "game/ui/windows/window_controller.h"

#include <deque>

class BaseWinWindowAnimation;
class Button;
class IAnimatedCounterViewComposite;
class IFakeUserCurrencyProvider;
class IKitchenCoreModelsInformer;
class ILevelResultProvider;
class IMascotFactory;
class IRewardAnimationsViewComposite;
class IVideoAdAvailabilityProvider;
class TextEnumerableCountView;
struct Finger;

/// Where the lesson about videos points.
struct WinWindowTargets {
    Ref<Button> AdButton, TapButton;
};

struct WinWindowViewInfrastructure {
    IFakeUserCurrencyProvider& FakeUserCurrencyProvider;
    IVideoAdAvailabilityProvider& VideoAdAvailabilityProvider;
    IAnimatedCounterViewComposite& Counters;
    IMascotFactory& MascotFactory;
    IRewardAnimationsViewComposite& RewardAnimationsViewComposite;
    ILevelResultProvider& LevelResultProvider;
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
    std::vector<IWinWindowFeature*> Features;
    WinWindowTargets& Targets;
};

struct WinWindowModel {
    int StarsCount = 0;
    OrderedMap<CurrencyType, int> SecondaryReward; // everything else
    int ComboCoins = 0;                            // those that came by quick serving
};

class WinWindowView final : public WindowViewOf<WinWindowViewInfrastructure>, public IWinWindow {
public:
    Event<> ClickPlayVideoBtnEvent;
    /// All has been shown, and the player wants to go on.
    Event<> WinWindowContinueButtonClicked;
    /// The rewards set out for their counters.
    Event<> CollectCoinsEvent;

    void OnInitialized(const CustomObject& payload) override;
    void Init(const WinWindowModel& model);
    /// The video was watched.
    void RefreshLevelMoney(int moneyWithoutCombo);
    void OnVideoAdClosed();
    void OnShowVideoFailed() { OnVideoAdClosed(); }

    IWindowView& View() override { return *this; }
    SceneObject& RewardParent() const override { return *_rewardParent; }
    LevelDifficulty Difficulty() const override;
    void ShowRewardWindow(const RewardWindowModel& model, std::function<void()> next) override;
    void WaitWhenUserClick(std::function<void()> next) override;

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
        field("Particles", _winParticles, Required);
        field("RewardLabel", _rewardLabelAnimation, Required);
        field("TitleAnimation", _titleAnimation, Required);
        field("RewardsAnimation", _rewardsAnimation, Required);
        field("ButtonsAnimation", _bottomButtonsAnimation, Required);
        field("StarEmitters", _mainEmitters, Required);
        field("OtherEmitters", _secondaryEmitters, Required);
    }

protected:
    void UnsubscribeActions() override;
    void PlayOnOpenSound() override;
    void PlayOnActionSound(WindowActionType) override { PlaySound(SoundGroup::WinScreenTap); }

private:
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
    void NextStep();
    void OnScreenTap(Finger& finger);
    void CloseWindowAtLast();

    Ref<Button> _tapButton, _tapTimeScaleButton, _showVideoAdButton;
    Ref<TextEnumerableCountView> _rewardMoneyCount;
    Ref<SceneObject> _comboPanel, _rewardParent, _winParticles;
    Ref<Label> _comboCoinsText;
    Ref<CanvasGroup> _tapToContinueGroup;
    Ref<CurrencyViewHolder> _mainCurrencyViewHolder, _secondaryCurrencyViewHolder;
    Ref<UiRect> _tapToContinuePanel;
    RewardLabelAnimation _rewardLabelAnimation;
    Ref<BaseWinWindowAnimation> _titleAnimation, _rewardsAnimation, _bottomButtonsAnimation;
    std::vector<Ref<RewardAnimationEmitterView>> _mainEmitters, _secondaryEmitters;

    std::deque<IWinWindowFeature::Step> _animationsQueue;
    std::function<void()> _callbackNextAction; // while it waits for a tap
    std::function<void()> _afterRewardScreen;
    WindowType _blockedWindowType = WindowType::Undefined;
    bool _isHideAnimation = false;
    UiAnchor _anchorOnStart;
    Vector2 _anchoredPositionOnStart;
    Tween _firstAnimationSequence, _hideAnimationSequence;
};
