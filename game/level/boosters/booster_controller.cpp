#include "game/level/boosters/booster_controller.h"

#include "engine/data/database.h"
#include "game/level/boosters/booster_statistic.h"
#include "game/level/boosters/endless_boosters.h"
#include "game/level/boosters/freeze_booster.h"
#include "game/level/boosters/user_booster.h"

#include <algorithm>

using Boosters = std::vector<KitchenBoosterType>;

static bool Holds(const Boosters& boosters, KitchenBoosterType type) {
    return std::count(boosters.begin(), boosters.end(), type) > 0;
}
static void AddOnce(Boosters& boosters, KitchenBoosterType type) {
    if (!Holds(boosters, type)) boosters.push_back(type);
}

bool KitchenBoosterController::IsBoosterActive(KitchenBoosterType type) const {
    return _endlessBoosters.Contains(type) || Holds(_usedBoosters, type);
}
bool KitchenBoosterController::IsBoosterAvailable(KitchenBoosterType type) { return _stock.IsBoosterAvailable(type); }
int KitchenBoosterController::GetBoosterCount(KitchenBoosterType type) { return _stock.GetBoosterAmount(type); }

// ---- Choosing

bool KitchenBoosterController::AddStartBooster(KitchenBoosterType type) {
    if (_endlessBoosters.Contains(type)) return false;
    Boosters& chosen = _stock.StartBoosters();
    if (Holds(chosen, type)) return true;
    if (!IsBoosterAvailable(type) || GetBoosterCount(type) < 1) return false;
    chosen.push_back(type);
    return true;
}

Boosters KitchenBoosterController::GetAllSelectedBoosters() {
    Boosters all = _stock.StartBoosters();
    for (const IEndlessBooster* booster : _endlessBoosters.ActiveBoosters()) AddOnce(all, booster->Type());
    return all;
}

bool KitchenBoosterController::ContainsSelected(KitchenBoosterType type) const {
    return Holds(_selectedBoosters, type);
}
void KitchenBoosterController::ToggleSelectedBooster(KitchenBoosterType type) {
    if (std::erase(_selectedBoosters, type) == 0) _selectedBoosters.push_back(type);
}

// ---- Using

void KitchenBoosterController::Enable(KitchenBoosterType type) {
    if (_strategies) _strategies->EnableBooster(type);
}

void KitchenBoosterController::ConsumeStartBoosters() {
    for (const IEndlessBooster* booster : _endlessBoosters.ActiveBoosters()) {
        AddOnce(_usedBoosters, booster->Type());
        _statistic.AddEndlessBooster(*booster);
    }
    for (KitchenBoosterType type : std::exchange(_stock.StartBoosters(), {}))
        if (!Holds(_usedBoosters, type) && _stock.TryConsumeBooster(type)) _usedBoosters.push_back(type);
    for (KitchenBoosterType type : Boosters(_usedBoosters)) Enable(type);
}

void KitchenBoosterController::ConsumeSelectedBoosters() {
    for (KitchenBoosterType type : std::exchange(_selectedBoosters, {})) TryUseRestoreBooster(type);
}

bool KitchenBoosterController::TryUseRestoreBooster(KitchenBoosterType type) {
    bool isUsed = false;
    _save.SaveTogether("a used booster", [&] {
        isUsed = _stock.TryConsumeBooster(type);
        if (!isUsed) return;
        AddOnce(_usedBoosters, type);
        Enable(type); // which also counts it
    });
    return isUsed;
}

bool BoosterStateProvider::IsBoosterActive(KitchenBoosterType type) const {
    if (type == KitchenBoosterType::None) return true;
    if (type == KitchenBoosterType::Freezing) return _freezeBooster.IsFreezeBoosterUsed();
    return _controller.IsBoosterActive(type);
}
