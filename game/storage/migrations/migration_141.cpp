#include "game/storage/migrations/migration_141.h"

#include "engine/base/describe.h"
#include "game/city/tile_group_progress.h"
#include "game/frame/log/logger.h"
#include "game/quests/quest_chain.h"
#include "game/storage/json_converter.h"

namespace {
constexpr int StateCustomizeTiles = 300; // the document of the buildings
constexpr int GlobalMetaQuestChain = 10; // the configuration of the story
} // namespace

void Migration141::MigrationActions(Database& working, Database&) {
    UpdateFinalMessageState(working);
    if (!IsTableExists(working, "UserGameDataModel")) return;
    working.Execute("UPDATE UserGameDataModel SET Id = 1 WHERE Id = 0");
    UpdateStateTiles(working);
}

void Migration141::UpdateStateTiles(Database& working) {
    working.Execute("DELETE FROM UserGameDataModel WHERE UserDataType = ?", {StateCustomizeTiles});
    std::vector<std::string> completed = GetCompletedQuests(working);
    Logger::Log(Format("Migration. Completed quests count = {0}", completed.size()));
    if (completed.empty()) return;

    std::unique_ptr<GlobalMetaQuestChainDataModel> chain;
    try {
        chain = _jsonConverter.Deserialize<GlobalMetaQuestChainDataModel>(GetQuestChain(working));
    } catch (const JsonError& error) {
        Logger::LogError(std::string("Convert quests from json exception! ") + error.what());
    }
    Quests quests;
    if (!chain)
        Logger::LogError("Quest chain not found");
    else
        for (const auto& district : chain->Districts) AddQuests(quests, district);

    std::vector<TileGroupProgressModel> groups;
    for (const std::string& guid : completed) {
        if (auto quest = quests.find(guid); quest != quests.end())
            ApplyQuest(*quest->second, groups);
        else
            Logger::LogError(Format("Quest {0} not found in config!", guid));
    }
    working.Execute("INSERT INTO UserGameDataModel (UserDataType, Json) VALUES (?, ?)",
                    {StateCustomizeTiles, _jsonConverter.SerializeObject(groups)});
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

std::string Migration141::GetQuestChain(Database& working) {
    if (!IsTableExists(working, "ConfigDatabaseModel")) return {};
    std::vector<Row> rows =
        Read(working, "SELECT Json FROM ConfigDatabaseModel WHERE ConfigType = ? LIMIT 1", {GlobalMetaQuestChain});
    return rows.empty() ? std::string() : rows[0][0].AsText();
}

void Migration141::AddQuests(Quests& quests, const DistrictMetaQuestChainDataModel& district) {
    for (const auto& chapter : district.Chapters)
        for (const MetaQuestDataModel& quest : chapter.MetaQuests)
            if (!quests.emplace(quest.Guid, &quest).second)
                Logger::LogError(Format("Duplicate meta quest with guid {0}!", quest.Guid));
}

void Migration141::ApplyQuest(const MetaQuestDataModel& quest, std::vector<TileGroupProgressModel>& groups) {
    for (const auto& command : quest.Commands) {
        auto* change = dynamic_cast<const InteractChangeBuildingStateMetaQuestCommandModel*>(command.get());
        if (!change) continue;
        for (const StateChangeModel& state : change->ChangeModels) {
            auto group = std::find_if(groups.begin(), groups.end(),
                                      [&](const auto& one) { return one.GroupName == state.BuildId; });
            if (group == groups.end()) {
                group = groups.emplace(groups.end());
                group->GroupName = state.BuildId;
            }
            group->State = state.Stage;
        }
    }
}
