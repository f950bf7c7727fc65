#include "game/level/boosters/user_booster.h"

#include "engine/base/describe.h"
#include "engine/base/numbers.h"
#include "game/level/boosters/booster_config.h"
#include "game/names/booster_names.h"

DESCRIBED(UserBoosterDataModel)

std::unique_ptr<UserBoosterDataModel> UserBoosterModelFactory::CreateDefault(KitchenBoosterType type) {
    auto booster = std::make_unique<UserBoosterDataModel>();
    booster->KitchenBoosterType = type;
    if (const BoosterConfig* config = _boosterConfigs.GetConfig(type)) {
        booster->Count = config->Count;
        booster->AvailableForPurchase = config->Available;
    }
    return booster;
}

UserBoosterProvider::UserBoosterProvider(IUserBoosterDataTableProvider& tableProvider,
                                         IUserBoosterModelFactory& factory, IBoosterConfigs& boosterConfigs)
    : _tableProvider(tableProvider), _factory(factory) {
    for (auto& booster : tableProvider.GetBoosters())
        if (!Find(booster->KitchenBoosterType)) _boosters.push_back(std::move(booster)); // of two the first one counts
    for (const BoosterConfig& config : boosterConfigs.All()) BoosterOf(config.Type);
}

UserBoosterDataModel* UserBoosterProvider::Find(KitchenBoosterType type) const {
    for (const auto& booster : _boosters)
        if (booster->KitchenBoosterType == type) return booster.get();
    return nullptr;
}

UserBoosterDataModel& UserBoosterProvider::BoosterOf(KitchenBoosterType type) {
    if (UserBoosterDataModel* found = Find(type)) return *found;
    return *_boosters.emplace_back(_factory.CreateDefault(type));
}

void UserBoosterProvider::AddBooster(KitchenBoosterType type, int amount) {
    if (amount <= 0) return;
    UserBoosterDataModel& booster = BoosterOf(type);
    booster.Count = AddClamped(booster.Count, amount);
    SaveRows(_tableProvider, _boosters);
}

bool UserBoosterProvider::TryConsumeBooster(KitchenBoosterType type) {
    UserBoosterDataModel& booster = BoosterOf(type);
    if (!booster.AvailableForPurchase || booster.Count <= 0) return false;
    booster.Count -= 1;
    SaveRows(_tableProvider, _boosters);
    return true;
}

std::vector<KitchenBoosterType> UserBoosterProvider::GetAllAvailableBoostersTypes() {
    std::vector<KitchenBoosterType> types;
    for (const auto& booster : _boosters) {
        KitchenBoosterType type = booster->KitchenBoosterType;
        if (BoosterNames::Find(type)) types.push_back(type);
    }
    return types;
}

void UserBoosterProvider::SetUnlockBoosterState(KitchenBoosterType type, bool state) {
    UserBoosterDataModel& booster = BoosterOf(type);
    if (booster.AvailableForPurchase || !state) return;
    booster.AvailableForPurchase = true;
    SaveRow(_tableProvider, booster);
}

void UserBoosterProvider::DropBoosters() {
    for (auto& booster : _boosters) booster->Count = 0;
    SaveRows(_tableProvider, _boosters);
}
