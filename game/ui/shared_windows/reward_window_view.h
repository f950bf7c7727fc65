// What is seen of the window that shows rewards: a box comes from where the gift was, waits for a tap and opens, the
// rewards rise out of it, and the next tap sends them to their counters.
#pragma once
#include "engine/motion/tween.h"
#include "game/economy/reward_window_model.h"
#include "game/ui/windows/window_controller.h"

class Button;
class CanvasGroup;
class GiftView;
class IAnimatedCounterViewComposite;
class IRewardAnimationBuilder;
class IRewardAnimationsViewComposite;
class Label;
class Particles;
class RewardBox;
class ScreenTitleAnimation;

struct RewardWindowViewInfrastructure {
    IRewardAnimationBuilder& RewardAnimationBuilder;
    IRewardAnimationsViewComposite& RewardAnimationsViewComposite;
    IAnimatedCounterViewComposite& AnimatedCounterViewComposite;
};

class RewardWindowView final : public WindowViewOf<RewardWindowViewInfrastructure> {
public:
    /// Begins to show these rewards, in the manner of the model. False when there is nothing to show.
    bool InitReward(const RewardWindowModel& model, const std::vector<ShopProduct>& rewards);

    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Tap", _tapButton, Required);
        field("SpeedUp", _tapTimeScaleButton, Required);
        field("TapText", _tapButtonText, Required);
        field("TitleGroup", _titleGroup, Required);
        field("Title", _titleText, Required);
        field("Subtitle", _subTitleText, Required);
        field("TitleAnimation", _textAnimation);
        field("Gifts", _giftsCanvasGroup, Required);
        field("Rays", _rays, Required);
        field("OpenParticles", _openGiftParticles, Required);
        field("Boxes", _rewardBoxIcons);
    }

    void OnFieldsRead() override;

protected:
    bool CanHurry() const override;
    void OnLocalizationChange() override;
    void PlayOnActionSound(WindowActionType) override {} // it reports by itself

private:
    // In this order.

    void MakeGifts(const std::vector<ShopProduct>& rewards);
    void ArrangeGifts();
    RewardBox& FindBox();
    void ShowTexts();
    void ShowBox();
    void FallDown();
    void OnBoxArrived();
    void OnTapped();
    void OpenBox();
    void RaiseGifts();
    void PopUpGifts();
    void CollectRewards();
    void ReportDailyGift();

    Tween ShowTitle(float titleTime);
    Tween ShowRays(float time);
    void SetTapText(const char* key);
    void ReportGifts();

    Ref<Button> _tapButton, _tapTimeScaleButton;
    Ref<Label> _tapButtonText, _titleText, _subTitleText;
    Ref<CanvasGroup> _titleGroup, _giftsCanvasGroup, _rays;
    Ref<ScreenTitleAnimation> _textAnimation;
    Ref<Particles> _openGiftParticles;
    std::vector<Ref<RewardBox>> _rewardBoxIcons; // one for each type; all below it, unless some are named

    RewardWindowModel _model;
    std::vector<Ref<GiftView>> _giftViews;
    Ref<RewardBox> _box;
    const char* _tapButtonStringKey = "wnd.reward.Open";
    bool _giftsWereShown = false;
    float _giftScale = 1;
    Tween _giftBoxFlyAnimation;
};
