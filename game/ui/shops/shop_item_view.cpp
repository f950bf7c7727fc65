#include "game/ui/shops/shop_item_view.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/text_layout.h"
#include "game/economy/shop_product_view.h"
#include "game/ui/shops/gems_shop_animation.h"

COMPONENT(ShopPackBoosterView)
COMPONENT(ShopPackBoostersView)
COMPONENT(ShopItemView)

// ---- What a pack has besides its gems

void ShopPackBoosterView::SetAmount(const ShopProduct& product, ILocalizationProvider& localization) {
    _countText->SetText(ShortCountText(product, localization));
}

ShopPackBoosterView* ShopPackBoostersView::GetView(ShopProductType type) const {
    for (const auto& view : _boosterViews)
        if (view->ProductType() == type) return view.Get();
    return nullptr;
}

void ShopPackBoostersView::Init(const GemsShopItemModel& item, ILocalizationProvider& localization) {
    constexpr size_t MostInOneRow = 3, Most = 8;
    for (const auto& view : _boosterViews) view->Hide();
    std::vector<ShopProduct> boosters;
    for (const ShopProduct& product : item.Reward)
        if (product.Type != ShopProductType::Gem && product.Count > 0) boosters.push_back(product);

    bool isOneRow = boosters.size() <= MostInOneRow;
    _row->SetActive(isOneRow);
    _topRow->SetActive(!isOneRow);
    _bottomRow->SetActive(!isOneRow);
    size_t inTopRow = boosters.size() - boosters.size() / 2;
    for (size_t i = 0; i < std::min(boosters.size(), Most); i++) {
        ShopPackBoosterView* view = GetView(boosters[i].Type);
        if (!view) continue;
        SceneObject* row = isOneRow ? _row.Get() : i < inTopRow ? _topRow.Get() : _bottomRow.Get();
        view->Object().SetParent(row, KeepPlace::Local);
        view->Object().SetAsLastSibling();
        view->SetAmount(boosters[i], localization);
        view->Show();
    }
}

// ---- One card

void ShopItemView::OnFieldsRead() {
    if (!_animationStrategy) _animationStrategy = Object().Find<GemsShopItemUIAnimationStrategy>();
}

void ShopItemView::Init(const InAppPurchaseModel& product, const GemsShopItemModel& item,
                        ILocalizationProvider& localization) {
    _inAppModel = product;
    _amountText->SetText(std::to_string(item.GetReward(ShopProductType::Gem)));
    _priceText->SetText(Escape(product.GetPriceView()));
    if (_boosters) _boosters->Init(item, localization);
    _button->Clicked.SubscribeKeyed(this, &ShopItemView::OnClick);
}
