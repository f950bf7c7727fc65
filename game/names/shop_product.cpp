#include "game/names/shop_product.h"

#include "engine/base/text.h"

bool ShopProduct::IsStartBooster() const {
    switch (Type) {
    case ShopProductType::NonstickCoatingBooster:
    case ShopProductType::NiceMusicBooster:
    case ShopProductType::DoublePriceBooster:
    case ShopProductType::ImmediateCookBooster: return true;
    default: return false;
    }
}

std::string ShopProduct::ToString() const { return Format("Type = {0}, Count = {1} {2}", Type, Count, ProductUnit); }

std::string ShopProduct::ToShortString() const {
    std::string count;
    if (ProductUnit == ShopProductUnit::Countable) count = Format("x{0}", Count);
    if (ProductUnit == ShopProductUnit::Minutes) count = Format("{0}min", Count);
    return Format("[{0} - {1}]", Type, count);
}
