// One row for each booster: when it is used, and under which names shops, contracts and analytics know it.
//
//     if (const BoosterNames* booster = BoosterNames::Find(product.Type)) AddBooster(booster->Type);
//
// Boosters of old releases have no row.
#pragma once
#include "game/names/analytics_event_type.h"
#include "game/names/kitchen_booster_type.h"
#include "game/names/level_types.h"
#include "game/names/shop_product.h"
#include "game/names/trade_contract_type.h"

#include <span>
#include <string_view>

/// Chosen before a level begins, offered when it has stopped, or a button while it runs.
enum class BoosterUse { Start, Continue, InLevel };

struct BoosterNames {
    KitchenBoosterType Type;
    BoosterUse Use;
    ShopProductType Product;
    TradeContractType Contract;          // sells it for gems
    AnalyticsEventType Event;            // it was the reason to buy gems
    std::string_view Alias;              // in all other analytics
    std::string_view EventAlias = Alias; // in those of that event

    /// In the order in which players see them.
    static std::span<const BoosterNames> All();
    /// Null when it belongs to no booster.
    static const BoosterNames* Find(KitchenBoosterType type);
    static const BoosterNames* Find(ShopProductType product);
    static const BoosterNames* Find(TradeContractType contract);
    static const BoosterNames* Find(AnalyticsEventType event);
    /// The one that lets a stopped level go on. None: the level was lost.
    static const BoosterNames& ToContinue(RestrictionType cause);
};
