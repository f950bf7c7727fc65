#include "game/names/shop_product.h"

#include "engine/base/text.h"
#include "game/names/booster_names.h"

#include <algorithm>

bool ShopProduct::IsStartBooster() const {
    const BoosterNames* booster = BoosterNames::Find(Type);
    return booster && booster->Use == BoosterUse::Start;
}

std::string ShopProduct::ToString() const { return Format("Type = {0}, Count = {1} {2}", Type, Count, ProductUnit); }

std::string ShopProduct::ToShortString() const {
    std::string count;
    if (ProductUnit == ShopProductUnit::Countable) count = Format("x{0}", Count);
    if (ProductUnit == ShopProductUnit::Minutes) count = Format("{0}min", Count);
    return Format("[{0} - {1}]", Type, count);
}

int CountOf(ShopProductType type, const std::vector<ShopProduct>& products) {
    auto found = std::ranges::find(products, type, &ShopProduct::Type);
    return found == products.end() ? 0 : found->Count;
}
