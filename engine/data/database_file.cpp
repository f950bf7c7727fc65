#include "engine/data/database_file.h"

#include "engine/base/log.h"
#include "engine/data/files.h"

#include <SQLiteCpp/Database.h>
#include <SQLiteCpp/Statement.h>
#include <filesystem>
#include <sqlite3.h>

/// The log of a database that was not closed belongs to that database; beside another one it would do harm.
static const char* const sideFiles[] = {"-wal", "-shm", "-journal"};

std::string FindDamage(const std::string& path) {
    if (std::filesystem::file_size(path) == 0) return "it is empty";
    try {
        constexpr int patienceInMilliseconds = 200;
        // Opened for writing, to take over what an unfinished run has left in its log.
        SQLite::Database file(path, SQLite::OPEN_READWRITE, patienceInMilliseconds);
        // What makes no sense must not be written into the file when it is closed.
        sqlite3_db_config(file.getHandle(), SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
        std::string answer = file.execAndGet("PRAGMA quick_check(1)").getString();
        if (answer != "ok") return answer;
        sqlite3_db_config(file.getHandle(), SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 0, nullptr);
        return {};
    } catch (const SQLite::Exception& error) {
        int code = error.getErrorCode();
        // SQLITE_ERROR: nothing is wrong with the question, so it is the file's format that makes no sense.
        if (code == SQLITE_CORRUPT || code == SQLITE_NOTADB || code == SQLITE_ERROR) return error.what();
        // A locked file or a full disk says nothing about the save.
        throw std::runtime_error(fmt::format("{}: {}", path, error.what()));
    }
}

std::optional<std::string> SetAsideIfDamaged(const std::string& path) {
    if (!std::filesystem::exists(path)) return {};
    std::string damage = FindDamage(path);
    if (damage.empty()) return {};
    // The log may belong to another copy of the file, which is whole without it.
    if (std::filesystem::exists(path + "-wal")) {
        std::string log = SetFileAside(path + "-wal");
        std::filesystem::remove(path + "-shm");
        Log::Error(fmt::format("The log of {} does not fit ({}) and was kept as {}", path, damage, log));
        damage = FindDamage(path);
        if (damage.empty()) return {};
    }
    std::string newPath = SetFileAside(path);
    for (const char* side : sideFiles)
        if (std::filesystem::exists(path + side)) std::filesystem::rename(path + side, newPath + side);
    Log::Error(fmt::format("The database {} is damaged ({}) and was kept as {}", path, damage, newPath));
    return newPath;
}

void WriteDatabaseFile(const std::string& path, std::string_view content) {
    std::string copy = path + ".copy";
    WriteFile(copy, content);
    std::string damage = FindDamage(copy);
    if (!damage.empty()) {
        std::filesystem::remove(copy);
        throw std::runtime_error(fmt::format("the copy for {} is no intact database: {}", path, damage));
    }
    // The log of a killed run holds the latest rows of the old file. They go into it first: until the very last step,
    // the old file must be whole without its log.
    if (!SetAsideIfDamaged(path) && std::filesystem::exists(path))
        SQLite::Database(path, SQLite::OPEN_READWRITE).exec("PRAGMA journal_mode = DELETE");
    for (const char* side : sideFiles) std::filesystem::remove(path + side);
    RenameFile(copy, path);
}
