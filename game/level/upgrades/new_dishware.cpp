#include "game/level/upgrades/new_dishware.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"
#include "game/storage/user_game_data.h"

#include <algorithm>

DESCRIBED(NewDishwareTutorialInfoConfig)
DESCRIBED(UpgradeShopNewDishwareModel)

static const AssetKind<NewDishwareTutorialInfoConfig> newDishware("config/new-dishware");

UpgradeShopNewDishwareInformer::UpgradeShopNewDishwareInformer(IUserGameDataProvider& userGameData,
                                                               const NewDishwareTutorialInfoConfig& config)
    : _userGameData(userGameData),
      _config(config),
      _model(userGameData.GetUserData<UpgradeShopNewDishwareModel>(UserDataType::UpgradeShopNewDishware)) {}

void UpgradeShopNewDishwareInformer::Save() { _userGameData.SaveUserData(UserDataType::UpgradeShopNewDishware); }

void UpgradeShopNewDishwareInformer::AddDishware(KitchenDishware dishware) {
    if (Contains(dishware)) return;
    const NewDishwareTutorialInfo* info = GetNewDishwareTutorialInfo(dishware);
    std::vector<UpgradeShopDishwareInfo>& list = info ? _model.Dishwares : _model.AdditionalDishwares;
    list.push_back({dishware, info ? info->Type : DishwareType::Dish, true, false});
    Save();
}

bool UpgradeShopNewDishwareInformer::Contains(KitchenDishware dishware) const {
    auto isIn = [dishware](const std::vector<UpgradeShopDishwareInfo>& list) {
        return std::any_of(list.begin(), list.end(), [&](const auto& info) { return info.Dishware == dishware; });
    };
    return isIn(_model.Dishwares) || isIn(_model.AdditionalDishwares);
}

const UpgradeShopDishwareInfo* UpgradeShopNewDishwareInformer::LastAddedDishware() const {
    return _model.Dishwares.empty() ? nullptr : &_model.Dishwares.back();
}

const NewDishwareTutorialInfo*
UpgradeShopNewDishwareInformer::GetNewDishwareTutorialInfo(KitchenDishware dishware) const {
    for (const NewDishwareTutorialInfo& info : _config.DishwaresInfo)
        if (info.Dishware == dishware) return &info;
    return nullptr;
}

bool UpgradeShopNewDishwareInformer::IsNeedShowBubble() const {
    return std::any_of(_model.Dishwares.begin(), _model.Dishwares.end(),
                       [](const UpgradeShopDishwareInfo& info) { return info.NeedShowBubble; });
}

void UpgradeShopNewDishwareInformer::BubbleTurnOn() {
    if (_model.Dishwares.empty()) return;
    for (UpgradeShopDishwareInfo& info : _model.Dishwares)
        if (std::exchange(info.IsNew, false)) info.NeedShowBubble = true;
    Save();
}

void UpgradeShopNewDishwareInformer::BubbleTurnOff() {
    if (_model.Dishwares.empty()) return;
    for (UpgradeShopDishwareInfo& info : _model.Dishwares)
        if (std::exchange(info.NeedShowBubble, false)) info.IsNew = false;
    Save();
}

void UpgradeShopNewDishwareInformer::Clear() {
    _model = {};
    Save();
}
