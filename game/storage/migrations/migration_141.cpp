#include "game/storage/migrations/migration_141.h"

#include "engine/base/describe.h"
#include "game/frame/basics/versioned_config.h"
#include "game/frame/log/logger.h"
#include "game/quests/quest_chain.h"
#include "game/storage/json_converter.h"
#include "game/storage/tile_group_progress.h"

void Migration141::MigrationActions(Database& working, Database&) {
    UpdateFinalMessageState(working);
    if (!IsTableExists(working, "UserGameDataModel")) return;
    // A row that was never stored properly gets a number of its own.
    working.Execute("UPDATE UserGameDataModel SET Id = (SELECT max(Id) + 1 FROM UserGameDataModel) WHERE Id = 0");
    UpdateStateTiles(working);
}

void Migration141::UpdateStateTiles(Database& working) {
    std::vector<std::string> completed = GetCompletedQuests(working);
    Logger::Log(Format("Migration. Completed quests count = {0}", completed.size()));
    if (completed.empty()) return DeleteBuildings(working);

    std::unique_ptr<GlobalMetaQuestChainDataModel> chain = GetQuestChain(working);
    Quests quests = chain ? CreateQuestsCache(*chain) : Quests();
    if (quests.empty()) return Logger::LogError("Quest chain not found"); // the buildings stay as they are

    std::vector<TileGroupProgressModel> groups;
    for (const std::string& guid : completed) {
        if (auto quest = quests.find(guid); quest != quests.end())
            ApplyQuest(*quest->second, groups);
        else
            Logger::LogError(Format("Quest {0} not found in config!", guid));
    }
    WriteBuildings(working, _jsonConverter.SerializeObject(groups));
}

std::vector<std::string> Migration141::GetCompletedQuests(Database& working) {
    std::vector<std::string> guids;
    if (!IsTableExists(working, "QuestProgressModel")) return guids;
    for (const Row& row : Read(working, "SELECT Guid FROM QuestProgressModel "
                                        "WHERE Completed = 1 AND Guid <> '' AND ChapterGuid <> '' "
                                        "ORDER BY CompleteDate"))
        guids.push_back(row[0].AsText());
    return guids;
}

std::unique_ptr<GlobalMetaQuestChainDataModel> Migration141::GetQuestChain(Database& working) {
    if (!IsTableExists(working, "ConfigDatabaseModel")) return nullptr;
    std::vector<Row> rows = Read(working, "SELECT Json FROM ConfigDatabaseModel WHERE ConfigType = ? LIMIT 1",
                                 {ConfigType::GlobalMetaQuestChain});
    if (rows.empty()) return nullptr;
    try {
        return _jsonConverter.Deserialize<GlobalMetaQuestChainDataModel>(rows[0][0].AsText());
    } catch (const JsonError& error) {
        Logger::LogError(std::string("Convert quests from json exception! ") + error.what());
        return nullptr;
    }
}

Migration141::Quests Migration141::CreateQuestsCache(const GlobalMetaQuestChainDataModel& chain) {
    Quests quests;
    for (const auto& district : chain.Districts)
        for (const auto& chapter : district.Chapters)
            for (const MetaQuestDataModel& quest : chapter.MetaQuests)
                if (!quests.emplace(quest.Guid, &quest).second)
                    Logger::LogError(Format("Duplicate meta quest with guid {0}!", quest.Guid));
    return quests;
}

void Migration141::ApplyQuest(const MetaQuestDataModel& quest, std::vector<TileGroupProgressModel>& groups) {
    for (const auto& command : quest.Commands) {
        auto* change = dynamic_cast<const InteractChangeBuildingStateMetaQuestCommandModel*>(command.get());
        if (!change) continue;
        for (const StateChangeModel& state : change->ChangeModels) SetGroupState(groups, state.BuildId, state.Stage);
    }
}
