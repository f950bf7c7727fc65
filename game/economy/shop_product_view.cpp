#include "game/economy/shop_product_view.h"

#include "engine/scene/component_class.h"
#include "game/frame/texts/localization_provider.h"

COMPONENT(ShopProductView)

std::string ShortCountText(const ShopProduct& product, ILocalizationProvider& localization) {
    if (!product.IsForSomeTime()) return std::to_string(product.Count);
    bool isShort = product.Count < 60;
    return std::to_string(isShort ? product.Count : product.Count / 60) +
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
    bool isInHours = product.IsForSomeTime() && product.Count >= 60;
    SetCountText(isInHours ? localization.GetTranslationAndReplaceX("wnd.IceCreamEvent.TextInfoReward",
                                                                    std::to_string(product.Count / 60))
                           : ShortCountText(product, localization));
}
