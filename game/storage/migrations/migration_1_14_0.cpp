#include "game/storage/migrations/migration_1_14_0.h"

#include "engine/base/describe.h"
#include "game/frame/log/logger.h"
#include "game/storage/json_converter.h"
#include "game/storage/tile_group_progress.h"

bool Migration_1_14_0::IsQuestCompleted(Database& working) {
    if (!IsTableExists(working, "QuestProgressModel")) return false;
    std::vector<Row> rows = Read(working, "SELECT Completed FROM QuestProgressModel WHERE Guid = ?",
                                 {"1c255f81-60eb-4fdc-9d70-fe582525cd18"});
    return !rows.empty() && rows.back()[0] == DatabaseValue(1);
}

void Migration_1_14_0::MigrationActions(Database& working, Database&) {
    if (!IsQuestCompleted(working) || !IsTableExists(working, "UserGameDataModel")) return;
    std::unique_ptr<std::vector<TileGroupProgressModel>> groups;
    try {
        groups = _jsonConverter.Deserialize<std::vector<TileGroupProgressModel>>(ReadBuildings(working));
    } catch (const JsonError& error) {
        // It would hold up the whole update at every start.
        Logger::LogError(std::string("The buildings stay as they are: ") + error.what());
        return;
    }
    if (!groups) groups = std::make_unique<std::vector<TileGroupProgressModel>>();

    for (const char* name : {"LIN_Middle_Change_0", "LIN_Middle_Change_1", "LIN_door_open_mein", "LIN_reflection"})
        SetGroupState(*groups, name, 1);
    WriteBuildings(working, _jsonConverter.SerializeObject(*groups));
}
