#include "game/level/kitchen_models.h"

#include "engine/base/text.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/frame/log/logger.h"
#include "game/storage/json_converter.h"
#include "game/storage/tables/level_content_tables.h"

#include <algorithm>

std::unique_ptr<KitchenLevelModel> KitchenLevelModelProvider::Read(const std::string& json) const {
    try {
        return _jsonConverter.Deserialize<KitchenLevelModel>(json);
    } catch (const std::exception&) {
        return nullptr;
    }
}

std::unique_ptr<KitchenLevelModel> KitchenLevelModelProvider::GetKitchenLevelModelByNumber(DistrictType district,
                                                                                           int number) {
    auto row = _table.GetLevelByNumber(number);
    std::unique_ptr<KitchenLevelModel> level = row ? Read(row->LevelModelJson) : nullptr;
    if (!level)
        Logger::LogWarning(
            Format("Try to get KitchenLevelModel Number {0} \nLevel {1} \nDistrict {2}", number, number, district));
    return level;
}

std::vector<std::unique_ptr<KitchenLevelModel>> KitchenLevelModelProvider::GetLevelsByKitchen(KitchenNameType kitchen) {
    std::vector<std::unique_ptr<KitchenLevelModel>> levels;
    KitchenFirstLastLevelNumber info{kitchen};
    for (const auto& row : _table.GetLevelsByKitchen(kitchen)) {
        info.FirstLevel = levels.empty() ? row->LevelNumber : std::min(info.FirstLevel, row->LevelNumber);
        info.LastLevel = std::max(info.LastLevel, row->LevelNumber);
        levels.push_back(Read(row->LevelModelJson));
    }
    _infos[kitchen] = info;
    return levels;
}

std::vector<std::unique_ptr<KitchenLevelModel>> KitchenLevelModelProvider::GetAllLevels() {
    std::vector<std::unique_ptr<KitchenLevelModel>> levels;
    for (const auto& row : _table.GetAllLevels()) levels.push_back(Read(row->LevelModelJson));
    return levels;
}

int KitchenLevelModelProvider::LevelsCount() { return _table.GetLevelsCount(); }

KitchenFirstLastLevelNumber KitchenLevelModelProvider::GetLevelsInfo(KitchenNameType kitchen) {
    if (!_infos.contains(kitchen)) GetLevelsByKitchen(kitchen);
    const KitchenFirstLastLevelNumber& info = _infos.at(kitchen);
    if (info.LastLevel == 0) Logger::Log(Format("The restaurant {0} has no levels", kitchen));
    return info;
}

KitchenNameType KitchenLevelModelProvider::GetKitchenByLevelNumber(int number) {
    if (number == 0) return KitchenNameType::Pancakes;
    auto row = _table.GetLevelByNumber(number);
    return row ? row->KitchenNameType : KitchenNameType::None;
}

std::unique_ptr<KitchenCookingModel> KitchenCookingModelProvider::GetKitchenCookingModel(KitchenNameType kitchen) {
    auto row = _table.GetKitchenCookingDatabaseModel(kitchen);
    if (!row) return nullptr;
    try {
        return _jsonConverter.Deserialize<KitchenCookingModel>(row->JSON);
    } catch (const std::exception&) {
        Logger::LogException(std::current_exception(), "Can't convert json to KitchenCookingModel");
        return nullptr;
    }
}
