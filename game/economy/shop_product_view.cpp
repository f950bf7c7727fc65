#include "game/economy/shop_product_view.h"

#include "engine/scene/component_class.h"
#include "game/texts/localization_provider.h"

COMPONENT(ShopProductView)

std::string ShortCountText(const ShopProduct& product, ILocalizationProvider& localization) {
    if (!product.IsForSomeTime()) return std::to_string(product.Count);
    bool isShort = product.Count < 60;
    return fmt::format("{:.7g}", product.Count / (isShort ? 1.0 : 60.0)) +
           localization.GetTranslation(isShort ? "Common/common.minuteShort" : "Common/common.hourShort", true);
}

void ShopProductView::OnFieldsRead() {
    if (!_countText) _countText = Object().FindBelow<Label>(true);
}

void ShopProductView::SetShown(bool isShown) {
    Object().SetActive(isShown);
    _countText->Object().SetActive(isShown);
    if (_space) _space->SetActive(isShown);
}

void ShopProductView::SetValue(const ShopProduct& product, ILocalizationProvider& localization) {
    if (_shopProductType == ::ShopProductType::None) return;
    if (_endlessSign) _endlessSign->SetActive(product.IsForSomeTime());
    std::string count = ShortCountText(product, localization);
    _countText->SetText(_withX && !product.IsForSomeTime() ? " x" + count : count);
}
