// One of the first quests restores more of its building than it used to.
#pragma once
#include "game/storage/migrations/database_migration.h"

class IJsonConverter;

class Migration_1_14_0 final : public DatabaseMigration {
public:
    explicit Migration_1_14_0(const IJsonConverter& jsonConverter)
        : DatabaseMigration(1140, "buildings of a quest"), _jsonConverter(jsonConverter) {}
    void MigrationActions(Database& working, Database& pristine) override;

private:
    static bool IsQuestCompleted(Database& working);

    const IJsonConverter& _jsonConverter;
};
