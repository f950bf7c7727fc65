// The state of each building follows from the quests that the player has completed.
#pragma once
#include "game/storage/migrations/database_migration.h"

#include <map>
#include <memory>

class IJsonConverter;
struct GlobalMetaQuestChainDataModel;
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
    /// Null when there is none that can be read.
    std::unique_ptr<GlobalMetaQuestChainDataModel> GetQuestChain(Database& working);
    static Quests CreateQuestsCache(const GlobalMetaQuestChainDataModel& chain);
    static void ApplyQuest(const MetaQuestDataModel& quest, std::vector<TileGroupProgressModel>& groups);

    const IJsonConverter& _jsonConverter;
};
