// Rewards that fly from where they are shown to where they are counted. Nothing is granted by that.
//
//     _rewardAnimations.AddGift({.Position = heart, .Product = {ShopProductType::EndlessLives, 30}});
//     _rewardAnimations.PlayAnimation([this] { Close(); });
#pragma once
#include "engine/base/geometry.h"
#include "engine/motion/tween.h"
#include "game/economy/shop_product.h"

#include <functional>

class UiRect;

struct RewardAnimationModel {
    Vector2 Position; // on the canvas
    Vector2 Size;
    ShopProduct Product;
    bool IsEndless = false; // it lasts some time: the sign of that is shown
};

class IRewardAnimationsViewComposite {
public:
    virtual ~IRewardAnimationsViewComposite() = default;
    virtual void AddGift(const RewardAnimationModel& model) = 0;
    /// All that have been added. Calls back when the last one has arrived.
    virtual void PlayAnimation(std::function<void()> onFinishAll) = 0;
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
