// Rewards that fly from where they are shown to where they are counted. Nothing is granted by that: the player owns
// them already.
//
//     _rewardAnimations.AddGift({product, *_giftPicture});
//     _rewardAnimations.PlayAnimation([this] { Close(); });
//
// Targets come from the panels that are on the screen (reward_targets.h). What each kind looks like on its way stands
// in the asset "config/reward-types".
#pragma once
#include "engine/base/events.h"
#include "engine/base/geometry.h"
#include "engine/motion/tween.h"
#include "game/names/shop_product.h"

#include <functional>

class SceneObject;
class UiRect;

/// One thing that shall fly.
struct RewardAnimationModel {
    RewardAnimationModel() = default;
    /// From the middle of what shows it now, and as large as that.
    RewardAnimationModel(::ShopProduct product, const UiRect& from);
    RewardAnimationModel(const RewardAnimationModel&) = default;
    RewardAnimationModel& operator=(const RewardAnimationModel&) = default;
    virtual ~RewardAnimationModel() = default;

    ::ShopProduct ShopProduct;
    Vector2 Position; // on the canvas
    ::Rect Rect;      // only its size counts
    float Delay = 0;
    int Rotation = 0; // degrees on its way; more than 360 are several turns

    /// For a booster that lasts some time.
    bool NeedShowInfinityIcon() const { return ShopProduct.IsEndlessBooster(); }
};

class ITimeScalable {
public:
    virtual ~ITimeScalable() = default;
    /// 1 is the usual speed.
    virtual void SetTimeScale(float factor) = 0;
};

class IRewardAnimationItemView {
public:
    virtual ~IRewardAnimationItemView() = default;
    virtual void PlayAnimation(std::function<void()> onFinish) = 0;
    virtual SceneObject& Transform() const = 0;
};

/// Where rewards of one kind arrive.
class IRewardAnimationMediator {
public:
    virtual ~IRewardAnimationMediator() = default;
    virtual UiRect& TargetTransform() = 0;
    /// Below which they fly.
    virtual UiRect& ParentTransform() = 0;
    /// Runs when one has arrived.
    virtual Tween OnAnimationComplete() = 0;
};

class IRewardAnimationsMediatorProvider {
public:
    virtual ~IRewardAnimationsMediatorProvider() = default;
    /// Null when this product does not arrive here.
    virtual IRewardAnimationMediator* GetMediator(ShopProductType type) = 0;
};

class IRewardAnimationsViewComposite : public virtual ITimeScalable {
public:
    /// One has arrived.
    virtual Event<>& OnFinishSingleAnimationEvent() = 0;
    /// From now on rewards may fly there. Whoever came first is asked first.
    virtual void SetAnimationMediatorsProvider(IRewardAnimationsMediatorProvider& provider) = 0;
    virtual void RemoveAnimationMediatorsProvider(IRewardAnimationsMediatorProvider& provider) = 0;
    /// Waits for PlayAnimation. Null when there is no picture for this product; then it simply does not fly.
    virtual IRewardAnimationItemView* AddGift(const RewardAnimationModel& model) = 0;
    /// All that have been added. Calls back when the last one has arrived; at once when there is none.
    virtual void PlayAnimation(std::function<void()> onFinishAll) = 0;
};
