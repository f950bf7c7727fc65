// The rewards that fly in a scene (reward_animations.h), and the short way for a plain list of them.
#pragma once
#include "game/economy/reward_animations.h"

#include <vector>

class GiftView;
class IRewardAnimationBuilder;

class RewardAnimationsViewComposite final : public IRewardAnimationsViewComposite {
public:
    explicit RewardAnimationsViewComposite(IRewardAnimationBuilder& rewardAnimationBuilder)
        : _rewardAnimationBuilder(rewardAnimationBuilder) {}
    Event<>& OnFinishSingleAnimationEvent() override { return _onFinishSingleAnimation; }
    void SetAnimationMediatorsProvider(IRewardAnimationsMediatorProvider& provider) override;
    void RemoveAnimationMediatorsProvider(IRewardAnimationsMediatorProvider& provider) override;
    IRewardAnimationItemView* AddGift(const RewardAnimationModel& model) override;
    void PlayAnimation(std::function<void()> onFinishAll) override;
    /// For those that were started last.
    void SetTimeScale(float factor) override;

private:
    /// Those that were started together.
    struct Batch {
        size_t Flying;
        std::function<void()> OnFinishAll;
    };
    void OnArrived(Batch& batch);

    IRewardAnimationBuilder& _rewardAnimationBuilder;
    Event<> _onFinishSingleAnimation;
    std::vector<Ref<IRewardAnimationsMediatorProvider>> _animationsMediators;
    std::vector<Ref<IRewardAnimationItemView>> _views; // that wait
    std::vector<Ref<ITimeScalable>> _timeScalableViews;
};

/// Shows a list of rewards as gifts, which then fly away. In this order:
///
///     _rewards.InitRewards(products, _place);
///     _rewards.ShowGifts();
///     _rewards.PlayAnimationReward([this] { Close(); });
class IRewardAnimationFacade {
public:
    virtual ~IRewardAnimationFacade() = default;
    virtual void InitRewards(const std::vector<ShopProduct>& products, SceneObject& parent) = 0;
    virtual void ShowGifts() = 0;
    virtual void PlayAnimationReward(std::function<void()> callback) = 0;
};

class RewardAnimationFacade final : public IRewardAnimationFacade {
public:
    RewardAnimationFacade(IRewardAnimationsViewComposite& rewardAnimations, IRewardAnimationBuilder& rewardBuilder)
        : _rewardAnimations(rewardAnimations), _rewardBuilder(rewardBuilder) {}
    void InitRewards(const std::vector<ShopProduct>& products, SceneObject& parent) override;
    void ShowGifts() override;
    void PlayAnimationReward(std::function<void()> callback) override;

private:
    IRewardAnimationsViewComposite& _rewardAnimations;
    IRewardAnimationBuilder& _rewardBuilder;
    std::vector<Ref<GiftView>> _giftViews;
};
