// Where flying rewards arrive: places on a panel, one for each kind of product.
//
//     "CurrencyRewardAnimationMediator": { "Product": "Gem", "Currency": "Gems", "ItemView": "Icon" }
//     "RewardAnimationsMediatorProvider": {}          // on the panel: all targets below it
//
// The panel is handed to IRewardAnimationsViewComposite while it is there.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/ui_rect.h"
#include "game/economy/reward_animations.h"
#include "game/names/currency_type.h"

class IAnimatedCounterViewComposite;

class RewardAnimationMediator : public Component, public IRewardAnimationMediator {
public:
    ::ShopProductType ShopProductType() const { return _shopProductType; }
    UiRect& TargetTransform() override { return *_targetTransform; }
    UiRect& ParentTransform() override { return _parentTransform ? *_parentTransform : *_targetTransform; }
    Tween OnAnimationComplete() override;

    /// Moves along with that from now on.
    RewardAnimationMediator& SetParent(UiRect& parent);
    RewardAnimationMediator& SetViewTransform(UiRect* itemView);

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Product", _shopProductType, Required);
        field("Target", _targetTransform);
        field("NormalSize", _viewNormalSize);
        field("ScaledSize", _viewScaledSize);
        field("ScaleTime", _viewScaleTime);
        field("Parent", _parentTransform);
        field("ItemView", _targetItemViewTransform);
    }

private:
    ::ShopProductType _shopProductType = ::ShopProductType::None;
    Ref<UiRect> _targetTransform; // its own, unless another one is named
    Vector2 _viewNormalSize{92, 92}, _viewScaledSize{116, 116};
    float _viewScaleTime = 0.1f;
    Ref<UiRect> _parentTransform;
    Ref<UiRect> _targetItemViewTransform; // what grows for a moment when something arrives
};

/// Its counter catches up with the wallet when something arrives.
class CurrencyRewardAnimationMediator final : public RewardAnimationMediator {
public:
    void SetAnimatedCounterViewComposite(IAnimatedCounterViewComposite& counters) { _counters = &counters; }
    Tween OnAnimationComplete() override;
    void Describe(auto& field) {
        RewardAnimationMediator::Describe(field);
        field("Currency", _currencyType, Required);
    }

private:
    CurrencyType _currencyType = CurrencyType::None;
    IAnimatedCounterViewComposite* _counters = nullptr;
};

class RewardAnimationsMediatorProvider final : public Component, public IRewardAnimationsMediatorProvider {
public:
    IRewardAnimationMediator* GetMediator(ShopProductType type) override;

    void OnFieldsRead() override { Object().FillWhenEmpty(_animationMediators); }
    void Describe(auto& field) { field("Mediators", _animationMediators); }

private:
    std::vector<Ref<RewardAnimationMediator>> _animationMediators;
};
