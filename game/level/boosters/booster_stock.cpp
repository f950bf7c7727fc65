#include "game/level/boosters/booster_stock.h"

#include "game/level/boosters/booster_statistic.h"
#include "game/level/boosters/views/booster_button.h"
#include "game/level/boosters/views/boosters_view_proxy.h"

// ---- Free ones

void FreeBoosterProvider::ShowFree(KitchenBoosterType type, bool isFree) {
    for (IFreeBoosterView* view : _views.GetViews(type)) view->SetFree(isFree);
}

void FreeBoosterProvider::AddFreeBooster(KitchenBoosterType type) {
    _amounts[type]++;
    ShowFree(type, true);
}

void FreeBoosterProvider::Reset(KitchenBoosterType type) {
    _amounts.erase(type);
    ShowFree(type, false);
}

int FreeBoosterProvider::FreeBoosterAmount(KitchenBoosterType type) const {
    auto found = _amounts.find(type);
    return found == _amounts.end() ? 0 : found->second;
}

bool FreeBoosterProvider::TryConsumeFreeBooster(KitchenBoosterType type) {
    auto found = _amounts.find(type);
    if (found == _amounts.end()) return false;
    if (--found->second == 0) Reset(type);
    return true;
}

// ---- The stock behind them

bool StatisticUserBoosterProviderDecorator::TryConsumeBooster(KitchenBoosterType type) {
    if (!UserBoosterProviderDecorator::TryConsumeBooster(type)) return false;
    _statistic.AddBooster(type);
    return true;
}

bool FreeBoosterProviderDecorator::TryConsumeBooster(KitchenBoosterType type) {
    return _freeBoosters.TryConsumeFreeBooster(type) || UserBoosterProviderDecorator::TryConsumeBooster(type);
}

bool FreeBoosterProviderDecorator::IsBoosterAvailable(KitchenBoosterType type) {
    return _freeBoosters.FreeBoosterAmount(type) > 0 || UserBoosterProviderDecorator::IsBoosterAvailable(type);
}

int FreeBoosterProviderDecorator::GetBoosterAmount(KitchenBoosterType type) {
    int free = _freeBoosters.FreeBoosterAmount(type);
    return free > 0 ? free : UserBoosterProviderDecorator::GetBoosterAmount(type);
}
