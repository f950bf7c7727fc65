// Makes the database that ships with the game: all content, and no progress. The build calls it when the assets are
// packed.
#include "engine/data/files.h"
#include "engine/device/data_folder.h"
#include "game/content/common_resource_config.h"
#include "game/content/main_config.h"
#include "game/frame/installers/shipped_config.h"
#include "game/storage/config_provider.h"
#include "game/storage/migrations/migration_facade.h"
#include "game/storage/tables/level_content_tables.h"
#include "game/storage/tables/quest_tables.h"

#include <filesystem>
#include <unistd.h>

namespace {

/// No update is due on a save that begins as a copy of this.
void WriteVersion(Database& database) {
    Table<DatabaseVersionModel> versions(database);
    versions.Create();
    DatabaseVersionModel row;
    row.Id = 1;
    row.Version = ShippedConfig<MainConfig>("config/main")->AppVersion;
    if (row.Version == 0) throw std::runtime_error("config/main has no AppVersion");
    versions.InsertOrReplace(row);
}

void MakeDatabase(const std::string& path) {
    Database database(path);
    database.InTransaction([&] {
        Table<ConfigDatabaseModel>(database).Create();
        Table<KitchenCookingDatabaseModel>(database).Create();
        Table<KitchenLevelDatabaseModel>(database).Create();
        Table<MetaQuestDataBaseModel>(database).Create();
        WriteVersion(database);
    });
    database.ExecuteAll("PRAGMA journal_mode = DELETE"); // everything in the one file
}

} // namespace

int main() {
    try {
        std::string folder = DataFolder() + "/backup";
        std::string file =
            folder + "/" + ShippedConfig<CommonResourceConfig>("config/common-resources")->GameDatabaseName;
        std::string draft = std::filesystem::temp_directory_path() / fmt::format("plumvale-content-{}", getpid());
        std::filesystem::remove(draft);
        MakeDatabase(draft);
        std::string content = ReadFile(draft);
        std::filesystem::remove(draft);
        std::filesystem::create_directories(folder);
        if (!std::filesystem::exists(file) || ReadFile(file) != content) WriteFile(file, content);
    } catch (const std::exception& error) {
        fmt::print(stderr, "content: {}\n", error.what());
        return 1;
    }
    return 0;
}
