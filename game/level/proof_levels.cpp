#include "game/level/proof_levels.h"

#include "game/content/config/kitchen_level_model.h"
#include "game/level/level_result.h"
#include "game/storage/json_converter.h"

using Row = ProofKitchenLevelDatabaseModel;
using Level = std::unique_ptr<KitchenLevelModel>;

static Condition IsLevel(int levelNumber) {
    return Column("LevelNumber") == levelNumber && Column("LevelType") == LevelType::Proof;
}

std::unique_ptr<Row> ProofLevelDataTableProvider::GetLevel(int levelNumber, LevelResultStatus status) {
    return Where(IsLevel(levelNumber) && Column("Status") == status).First();
}
std::unique_ptr<Row> ProofLevelDataTableProvider::GetLevel(int levelNumber) {
    return Where(IsLevel(levelNumber)).First();
}
Rows<Row> ProofLevelDataTableProvider::GetLevelsByKitchen(KitchenNameType kitchen) {
    return Where(Column("KitchenNameType") == kitchen).All();
}

// ---- The levels themselves

Level ProofKitchenLevelModelProvider::Read(const Row& row) const {
    try {
        return _jsonConverter.Deserialize<KitchenLevelModel>(row.LevelModelJson);
    } catch (const std::exception&) {
        return nullptr;
    }
}

Level ProofKitchenLevelModelProvider::GetKitchenLevelModel(int levelNumber, LevelResultStatus status) {
    std::unique_ptr<Row> row = _table.GetLevel(levelNumber, status);
    return row ? Read(*row) : nullptr;
}

void ProofKitchenLevelModelProvider::SetLevelStatus(int levelNumber, LevelResultStatus status) {
    std::unique_ptr<Row>& row = _changed[levelNumber];
    row = _table.GetLevel(levelNumber);
    if (!row) return;
    row->Status = status;
    row->IsModified = true;
    SaveRow(_table, *row);
}

LevelResultStatus ProofKitchenLevelModelProvider::GetLevelStatus(int levelNumber) {
    std::unique_ptr<Row> row = _table.GetLevel(levelNumber);
    return row ? row->Status : LevelResultStatus::None;
}

std::vector<Level> ProofKitchenLevelModelProvider::GetLevelsByKitchen(KitchenNameType kitchen) {
    std::vector<Level> levels;
    for (const auto& row : _table.GetLevelsByKitchen(kitchen))
        if (Level level = Read(*row)) levels.push_back(std::move(level));
    return levels;
}

// ---- One attempt

Level ProofLevelInspector::GetLevel(int levelNumber) {
    return _levels.GetKitchenLevelModel(levelNumber, LevelResultStatus::None);
}

void ProofLevelInspector::NotifySignal(const ChangeLevelResultSignal& signal) {
    const LevelResultModel& result = signal.LevelResultModel;
    if (result.Status == LevelResultStatus::Started)
        _levels.SetLevelStatus(result.LevelNumber, LevelResultStatus::Lost);
    if (result.Status == LevelResultStatus::Won) _levels.SetLevelStatus(result.LevelNumber, LevelResultStatus::Won);
}

int ProofLevelDataTableCleaner::DeleteAll() {
    for (const auto& row : _table.GetAllLevels()) {
        row->Status = LevelResultStatus::None;
        _table.Update(*row);
    }
    return 0;
}
