#include "game/storage/progress_wipe.h"

#include "engine/data/preferences.h"
#include "game/storage/data_table.h"

void UserProgressDatabaseCleaner::DropDatabase() {
    _connection.InTransaction([&] {
        for (IUserProgressDataTableCleaner* cleaner : _cleaners) cleaner->DeleteAll();
    });
    _connection.Seal();
    _preferences.DeleteAll();
    _preferences.Save();
    _preferences.Seal();
}
