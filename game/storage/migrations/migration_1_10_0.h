// Remote configuration keeps notes in the settings, and the gifts that the player has passed already count as received.
#pragma once
#include "game/storage/migrations/database_migration.h"

class IJsonConverter;
struct LevelsRewardVersionModel;

class Migration_1_10_0 final : public DatabaseMigration {
public:
    Migration_1_10_0(IJsonConverter& jsonConverter, const LevelsRewardVersionModel& levelRewards)
        : DatabaseMigration(1100, "settings and gifts of levels"),
          _jsonConverter(jsonConverter),
          _levelRewards(levelRewards) {}
    void MigrationActions(Database& working, Database& pristine) override;

private:
    static void UpdateUserSettingsTable(Database& working);
    static void UpdateUserDataTable(Database& working);
    void UpdateLevelChainReward(Database& working);

    IJsonConverter& _jsonConverter;
    const LevelsRewardVersionModel& _levelRewards;
};
