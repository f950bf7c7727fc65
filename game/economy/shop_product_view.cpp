#include "game/economy/shop_product_view.h"

#include "engine/scene/component_class.h"
#include "game/frame/texts/localization_provider.h"

COMPONENT(ShopProductView)

std::string ShortTimeText(int minutes, ILocalizationProvider& localization) {
    bool isShort = minutes < 60;
    return std::to_string(isShort ? minutes : minutes / 60) +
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
    bool lasts = product.Type == ::ShopProductType::EndlessLives || product.ProductUnit == ShopProductUnit::Minutes;
    if (_endlessSign) _endlessSign->SetActive(lasts);
    if (!lasts)
        SetCountText(std::to_string(product.Count));
    else if (product.Count < 60)
        SetCountText(std::to_string(product.Count) + localization.GetTranslation("Common/common.minuteShort", true));
    else
        SetCountText(localization.GetTranslationAndReplaceX("wnd.IceCreamEvent.TextInfoReward",
                                                            std::to_string(product.Count / 60)));
}
