#include "game/alternative_levels/levels.h"

#include "game/alternative_levels/alternative_level_progress.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/storage/json_converter.h"

#include <algorithm>

// ---- Their table

std::unique_ptr<KitchenLevelModel> AlternativeLevelDataTableRequester::GetLevel(int levelNumber,
                                                                                KitchenNameType kitchen) {
    return Read(Where(Column("LevelNumber") == levelNumber && Column("KitchenNameType") == kitchen).First());
}

std::unique_ptr<KitchenLevelModel>
AlternativeLevelDataTableRequester::Read(const std::unique_ptr<AlternativeKitchenLevelDatabaseModel>& row) const {
    if (!row) return nullptr;
    try {
        return _jsonConverter.Deserialize<KitchenLevelModel>(row->LevelModelJson);
    } catch (const std::exception&) {
        Logger::LogException(std::current_exception(), Format("Level {0} cannot be read", row->LevelNumber));
        return nullptr;
    }
}

// ---- Their appliances

void AlternativeLevelUserDishwareProvider::Update(const KitchenLevelModel* level) {
    _rows.clear();
    if (!level || !level->MetaData.SetUpDishwareInfo) return;
    for (const DishwareDescriptor& one : *level->MetaData.SetUpDishwareInfo)
        Add(one.Dishware, one.CommandType, one.Grade);
}

UserNewDishwareDataModel& AlternativeLevelUserDishwareProvider::Add(KitchenDishware dishware,
                                                                    DishwareCommandType commandType, int grade) {
    UserNewDishwareDataModel& row = *_rows.emplace_back(std::make_unique<UserNewDishwareDataModel>());
    row.KitchenDishwareType = dishware;
    row.DishwareCommandType = commandType;
    row.PrevGrade = row.NewGrade = grade;
    return row;
}

UserNewDishwareDataModel* AlternativeLevelUserDishwareProvider::Find(KitchenDishware dishware,
                                                                     DishwareCommandType commandType) const {
    auto found = std::ranges::find_if(_rows, [&](const auto& row) {
        return row->KitchenDishwareType == dishware && row->DishwareCommandType == commandType;
    });
    return found == _rows.end() ? nullptr : found->get();
}

int AlternativeLevelUserDishwareProvider::GetGrade(KitchenDishware dishware, DishwareCommandType commandType) const {
    const UserNewDishwareDataModel* row = Find(dishware, commandType);
    return row ? row->NewGrade.Get() : 0;
}

std::vector<UserNewDishwareDataModel*>
AlternativeLevelUserDishwareProvider::GetDishwareUpgrades(KitchenDishware dishware) {
    std::vector<UserNewDishwareDataModel*> rows;
    for (const auto& row : _rows)
        if (row->KitchenDishwareType == dishware) rows.push_back(row.get());
    return rows;
}

UserNewDishwareDataModel&
AlternativeLevelUserDishwareProvider::GetDishwareCommandData(KitchenDishware dishware,
                                                             DishwareCommandType commandType) {
    if (UserNewDishwareDataModel* row = Find(dishware, commandType)) return *row;
    Logger::LogError(Format("Not Found Descriptor with {0} {1}", dishware, commandType));
    return Add(dishware, commandType, 1);
}

// ---- The one that is played

AlternativeLevelsKitchenCoreModelsInformer::AlternativeLevelsKitchenCoreModelsInformer(
    IKitchenCookingModelProvider& cookingModels, ILevelGoalProviderComposite& goals,
    AlternativeLevelUserDishwareProvider& dishware, const AlternativeLevelProgressApplicator& progress,
    AlternativeLevelDataTableRequester& levels)
    : KitchenCoreModelsInformer(cookingModels, goals, dishware), _progress(progress), _levels(levels) {
    Refresh();
}

std::unique_ptr<KitchenLevelModel> AlternativeLevelsKitchenCoreModelsInformer::GetCurrentLevel() {
    if (auto level = Find(_progress.LastLevel())) return level;
    if (auto level = Find(_progress.SavePoint())) return level;
    if (auto level = _levels.First()) return level;
    return std::make_unique<KitchenLevelModel>();
}

std::unique_ptr<KitchenLevelModel>
AlternativeLevelsKitchenCoreModelsInformer::Find(const AltLevelRecord& record) const {
    if (record.LevelNumber.empty()) return nullptr;
    std::optional<int> number = record.Number();
    auto level = number ? _levels.GetLevel(*number, record.Kitchen) : nullptr;
    if (!level)
        Logger::LogError(Format("Уровень  {0} {1} не найден в БД АЦУ. Обновите конфиги дополнительных уровней",
                                record.LevelNumber, record.Kitchen));
    return level;
}

std::optional<int> AlternativeLevelsKitchenCoreModelsInformer::TitleOfCurrentLevel() const {
    return _progress.CurrentIndex() + 1;
}
