// The state of each building follows from the quests that the player has completed.
#pragma once
#include "game/storage/migrations/database_migration.h"

#include <map>

class IJsonConverter;
struct DistrictMetaQuestChainDataModel;
struct MetaQuestDataModel;
struct TileGroupProgressModel;

class Migration141 final : public DatabaseMigration {
public:
    explicit Migration141(const IJsonConverter& jsonConverter)
        : DatabaseMigration(141, "buildings from quests"), _jsonConverter(jsonConverter) {}
    void MigrationActions(Database& working, Database& pristine) override;

private:
    using Quests = std::map<std::string, const MetaQuestDataModel*>; // by their guids

    void UpdateStateTiles(Database& working);
    static std::vector<std::string> GetCompletedQuests(Database& working);
    std::string GetQuestChain(Database& working);
    static void AddQuests(Quests& quests, const DistrictMetaQuestChainDataModel& district);
    static void ApplyQuest(const MetaQuestDataModel& quest, std::vector<TileGroupProgressModel>& groups);

    const IJsonConverter& _jsonConverter;
};
