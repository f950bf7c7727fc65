#include "game/storage/progress_wipe.h"

#include "engine/data/preferences.h"
#include "game/storage/data_table.h"

void UserProgressDatabaseCleaner::DropDatabase() {
    _connection.InTransaction([&] {
        for (IUserProgressDataTableCleaner* cleaner : _cleaners) cleaner->DeleteAll();
    });
    _connection.Seal();
    try {
        _connection.Flush(); // else a power cut could bring back the one without the other
        _preferences.DeleteAll();
        _preferences.Save();
    } catch (const std::exception&) {
        // The progress is gone, and the game must still be closed.
        Logger::LogException(std::current_exception(), "The preferences could not be deleted");
    }
    _preferences.Seal();
}
