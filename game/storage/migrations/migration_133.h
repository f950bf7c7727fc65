// The buildings' progress moved from a table into a document, and two lessons count as finished for those who have long
// done what they teach.
#pragma once
#include "game/names/tutorial_name_type.h"
#include "game/storage/migrations/database_migration.h"

#include <optional>

class IJsonConverter;

class Migration133 final : public DatabaseMigration {
public:
    explicit Migration133(const IJsonConverter& jsonConverter)
        : DatabaseMigration(133, "buildings, lives and lessons"), _jsonConverter(jsonConverter) {}
    void MigrationActions(Database& working, Database& pristine) override;

private:
    struct Tutorial {
        int64_t Id;
        bool State;
    };
    void ConvertStateTiles(Database& working);
    std::string ConvertTiles(const std::string& json);
    static void UpdateBoosters(Database& working);
    static void RestoreHealthPoints(Database& working);
    static void UpdateUpgradeDishwareTutorial(Database& working, std::optional<int64_t> userId);
    static void UpdateFindKeysTutorial(Database& working, std::optional<int64_t> userId);

    static std::optional<int64_t> GetUserData(Database& working);
    static std::optional<Tutorial> FindTutorial(Database& working, TutorialNameType tutorialType);
    static void SaveTutorial(Database& working, std::optional<int64_t> userId, TutorialNameType tutorialType,
                             const std::optional<Tutorial>& tutorial);
    /// What cannot be read counts as missing.
    static std::optional<Row> ReadFirst(Database& working, const char* errorText, const std::string& query,
                                        const std::vector<DatabaseValue>& values = {});

    const IJsonConverter& _jsonConverter;
};
