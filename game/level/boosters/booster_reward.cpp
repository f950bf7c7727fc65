#include "game/level/boosters/booster_reward.h"

#include "engine/base/numbers.h"
#include "game/level/boosters/endless_boosters.h"
#include "game/level/boosters/user_booster.h"
#include "game/names/booster_names.h"

bool ShopRewardBoosterAdapter::HandleIfPossible(const ShopProduct& product) {
    const BoosterNames* booster = BoosterNames::Find(product.Type);
    if (!booster) return false;
    if (product.ProductUnit == ShopProductUnit::Minutes) {
        _endlessBoosters.AddTiming(booster->Type, Truncate(product.Count * 60.0));
        _endlessBoosters.SaveEndlessBooster();
    } else if (product.ProductUnit == ShopProductUnit::Countable) {
        _boosters.AddBooster(booster->Type, product.Count);
    }
    return true;
}
