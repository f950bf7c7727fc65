// Shows one reward: its picture, and how much of it there is. The template "pieces/gift" has a picture for each
// product.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/frame/views/scene_object_view.h"
#include "game/names/shop_product.h"

class ILocalizationProvider;

/// The picture of one kind of product.
class GiftViewElement final : public Component {
public:
    ::ShopProductType ShopProductType() const { return _shopProductType; }
    void Describe(auto& field) { field("Product", _shopProductType, Required); }

private:
    ::ShopProductType _shopProductType = ::ShopProductType::None;
};

class GiftView final : public SceneObjectView {
public:
    /// First of all.
    void Init(const ::ShopProduct& product, ILocalizationProvider& localization);
    /// Pops up.
    void ShowGift();
    void ShowAsModel(bool withGlow);
    void SetText(const ::ShopProduct& product);
    void SetTextVisible(bool isVisible, bool isAnimated);

    const ::ShopProduct& ShopProduct() const { return _shopProduct; }
    /// Of its picture.
    UiRect& RectTransform() const;

    void OnFieldsRead() override { Object().FillWhenEmpty(_elements); }
    void Describe(auto& field) {
        field("Elements", _elements);
        field("Count", _text, Required);
        field("Glow", _glow);
        field("Endless", _infinityBoosterIndicator);
    }

private:
    std::vector<Ref<GiftViewElement>> _elements;
    Ref<Label> _text;
    Ref<Image> _glow;
    Ref<SceneObject> _infinityBoosterIndicator;

    ILocalizationProvider* _localizationProvider = nullptr;
    Ref<GiftViewElement> _element;
    ::ShopProduct _shopProduct;
    Tween _sequence;
};
