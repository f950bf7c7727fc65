#include "tools/playing/left_saves.h"

#include "engine/base/frame_clock.h"
#include "engine/data/database.h"

#include <filesystem>
#include <sqlite3.h>

namespace {

std::function<void(const LeftSave& save)> look;
bool isLooking = false;

/// A change is about to be saved: on the disk is what the one before has left.
int OnChange(void* connection) {
    std::string path = sqlite3_db_filename(static_cast<sqlite3*>(connection), "main");
    bool isBeingOpened = !std::filesystem::exists(path + "-wal");
    if (isLooking || !look || isBeingOpened) return 0;
    isLooking = true; // by connections of our own
    look({path, FrameClock::Frame()});
    isLooking = false;
    return 0;
}

int OnOpen(sqlite3* connection, char**, const sqlite3_api_routines*) {
    if (!isLooking) sqlite3_commit_hook(connection, &OnChange, connection);
    return SQLITE_OK;
}

} // namespace

SavedRows ReadSavedRows(const std::string& path) {
    SavedRows rows;
    Database save(path);
    std::vector<std::string> tables = save.ExecuteAll(
        "SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite%' AND name NOT IN "
        "('ConfigDatabaseModel', 'KitchenCookingDatabaseModel', 'KitchenLevelDatabaseModel', "
        "'AlternativeKitchenLevelDatabaseModel', 'MetaQuestDataBaseModel')");
    for (const std::string& table : tables)
        for (DatabaseReader row = save.Select("SELECT rowid AS Row, * FROM " + Quoted(table)); row.Next();) {
            std::string& values = rows[table + " " + row.Value(0).AsText()];
            for (size_t i = 1; i < row.ColumnCount(); i++) values += row.Value(i).AsText() + " ";
        }
    return rows;
}

LeftSaves::LeftSaves(std::function<void(const LeftSave& save)> call) {
    look = std::move(call);
    sqlite3_auto_extension(reinterpret_cast<void (*)()>(&OnOpen));
}
LeftSaves::~LeftSaves() {
    sqlite3_cancel_auto_extension(reinterpret_cast<void (*)()>(&OnOpen));
    look = nullptr;
}
