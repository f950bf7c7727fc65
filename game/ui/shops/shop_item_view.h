// The cards of the gems shop: what is sold for money (templates parts/gems-card and parts/pack-card).
//
//     "ShopItemView": { "Type": "Pack2", "Buy": "Buy", "Amount": "Amount/Label", "Price": "Buy/Label" }
#pragma once
#include "engine/base/events.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"
#include "game/economy/purchases/in_app_purchases.h"
#include "game/frame/views/scene_object_view.h"

class Button;
class GemsShopItemUIAnimationStrategy;
class ILocalizationProvider;

/// How many of one booster a pack has, or for how long its lives are endless.
class ShopPackBoosterView final : public SceneObjectView {
public:
    ShopProductType ProductType() const { return _productType; }
    void SetAmount(const ShopProduct& product, ILocalizationProvider& localization);
    void Describe(auto& field) {
        field("Type", _productType, Required);
        field("Count", _countText, Required);
    }

private:
    ShopProductType _productType = ShopProductType::None;
    Ref<Label> _countText;
};

/// All that a pack has besides its gems. A few things stand in one row, more in two smaller ones; what is too much for
/// them is left out.
class ShopPackBoostersView final : public Component {
public:
    void Init(const GemsShopItemModel& item, ILocalizationProvider& localization);

    void OnFieldsRead() override { Object().FillWhenEmpty(_boosterViews); }
    void Describe(auto& field) {
        field("Boosters", _boosterViews);
        field("Row", _row, Required);
        field("TopRow", _topRow, Required);
        field("BottomRow", _bottomRow, Required);
    }

private:
    ShopPackBoosterView* GetView(ShopProductType type) const;

    std::vector<Ref<ShopPackBoosterView>> _boosterViews; // one for each product
    Ref<SceneObject> _row, _topRow, _bottomRow;
};

class ShopItemView final : public SceneObjectView {
public:
    /// The player wants it.
    Event<const InAppPurchaseModel&> ItemClick;

    GemsShopItemType ShopItemType() const { return _shopItemType; }
    /// First of all. Without it there is nothing to sell.
    void Init(const InAppPurchaseModel& product, const GemsShopItemModel& item, ILocalizationProvider& localization);
    float Price() const { return _inAppModel.BasePrice; }
    GemsShopItemUIAnimationStrategy& Animation() const { return *_animationStrategy; }

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Type", _shopItemType, Required);
        field("Buy", _button, Required);
        field("Amount", _amountText, Required);
        field("Price", _priceText, Required);
        field("Boosters", _boosters);
        field("Animation", _animationStrategy);
    }

private:
    void OnClick() { ItemClick(_inAppModel); }

    GemsShopItemType _shopItemType = GemsShopItemType::None;
    Ref<Button> _button;
    Ref<Label> _amountText, _priceText;
    Ref<ShopPackBoostersView> _boosters;                     // of a pack
    Ref<GemsShopItemUIAnimationStrategy> _animationStrategy; // its own, unless another one is named
    InAppPurchaseModel _inAppModel;
};
