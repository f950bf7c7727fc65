// What a window needs to show what has been earned, and to let it fly:
//
//     "RewardAnimationEmitterView": { "Product": "Gem", "Count": 5, "Delay": 0.1, "Rotation": 360 }
//
//     AddEmittedGifts(_rewardAnimations, _emitters);
//     _rewardAnimations.PlayAnimation({});
#pragma once
#include "engine/base/events.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/ui_rect.h"
#include "game/names/currency_type.h"
#include "game/names/shop_product.h"

#include <vector>

class CircleText;
class CanvasGroup;
class IRewardAnimationsViewComposite;
class Label;

/// A place from which several of one kind fly, one after the other.
class RewardAnimationEmitterView final : public Component {
public:
    /// They are about to.
    Event<> StartEmitEvent;

    ShopProductType ShopProduct() const { return _shopProduct; }
    UiRect& RectTransform() const { return *_rectTransform; }
    int EmittingCount() const { return _emittingCount; }
    int Rotation() const { return _rotation; }
    float DelayBetweenObjects() const { return _delayBetweenObjects; }

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Product", _shopProduct, Required);
        field("Rect", _rectTransform);
        field("Count", _emittingCount);
        field("Rotation", _rotation);
        field("Delay", _delayBetweenObjects);
    }

private:
    ShopProductType _shopProduct = ShopProductType::None;
    Ref<UiRect> _rectTransform; // its own, unless another one is named
    int _emittingCount = 1;
    int _rotation = 0; // degrees on the way
    float _delayBetweenObjects = 0.1f;
};

/// Those of all emitters that can be seen. They wait for PlayAnimation.
void AddEmittedGifts(IRewardAnimationsViewComposite& rewardAnimations,
                     const std::vector<Ref<RewardAnimationEmitterView>>& emitters);

/// What shows one currency.
struct CurrencyView {
    CurrencyType Type = CurrencyType::None;
    std::vector<Ref<SceneObject>> ShownObjects;
    Ref<Label> CountText;

    void Describe(auto& field) {
        field("Type", Type, Required);
        field("ShownObjects", ShownObjects);
        field("CountText", CountText);
    }
};

/// Shows only those currencies that were earned: none at first.
class CurrencyViewHolder final : public Component {
public:
    /// Nothing is written for less than 1.
    void SetCurrencyViewActive(CurrencyType type, int count);

    void OnCreated() override;
    void Describe(auto& field) { field("Views", Views, Required); }

    std::vector<CurrencyView> Views;
};

/// A label on a circle that unrolls. It is a field of a window's view.
struct RewardLabelAnimation {
    void AnimatedShowText();
    void Hide();

    void Describe(auto& field) {
        field("StartAngle", _startAngel);
        field("Duration", _duration);
        field("Text", _circleText, Required);
        field("Group", _canvasGroup, Required);
    }

private:
    float _startAngel = 20;
    float _duration = 1;
    Ref<CircleText> _circleText;
    Ref<CanvasGroup> _canvasGroup;
};
