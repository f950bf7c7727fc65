#include "game/story/quest_models.h"

#include "game/frame/log/logger.h"
#include "game/quests/character_scenarios.h"
#include "game/quests/quest_chain.h"
#include "game/storage/json_converter.h"
#include "game/storage/tables/quest_tables.h"

#include <algorithm>
#include <set>

std::vector<QuestRef> MetaQuestDataModelProvider::GetQuestsForChapter(const std::string& chapterGuid,
                                                                      const std::vector<std::string>& questGuids) {
    if (chapterGuid != _lastChapter) _cache.clear();
    _lastChapter = chapterGuid;
    std::vector<QuestRef> quests;
    for (const std::string& guid : questGuids) {
        Quest quest = Load(guid);
        if (!quest) continue;
        JoinDialogues(*quest);
        quests.push_back(std::move(quest));
    }
    return quests;
}

MetaQuestDataModelProvider::Quest MetaQuestDataModelProvider::Load(const std::string& guid) {
    if (auto cached = _cache.find(guid); cached != _cache.end()) return cached->second;
    auto row = _table.GetQuestDataBaseModel(guid);
    if (!row) return nullptr;
    try {
        Quest quest = _jsonConverter.Deserialize<MetaQuestDataModel>(row->QuestModelJson);
        if (quest) _cache[guid] = quest;
        return quest;
    } catch (const std::exception&) {
        Logger::LogException(std::current_exception(), "Quest " + guid);
        return nullptr;
    }
}

// ---- Joining

namespace {

using Commands = std::vector<std::shared_ptr<BaseMetaQuestCommandModel>>;
using Dialogue = DialogueContainerMetaQuestCommandModel;

bool Names(const std::vector<std::string>& children, const std::string& guid) {
    return std::ranges::find(children, guid) != children.end();
}

/// The first phrase that no other one names.
const DialogueMetaQuestCommandModel* FirstPhraseOf(const Dialogue& dialogue) {
    for (const DialogueMetaQuestCommandModel& phrase : dialogue.Dialogues)
        if (std::ranges::none_of(dialogue.Dialogues,
                                 [&](const auto& other) { return Names(other.ChildNodes, phrase.Guid); }))
            return &phrase;
    return nullptr;
}

void LinkPhrases(const MetaQuestDataModel& quest, Dialogue& before, const Dialogue& after) {
    auto fail = [&](const char* which) {
        Logger::LogError(Format("{0} phrase not found! Incorrect dialogue config {1} {2}=>{3}", which,
                                quest.LocalizationNameKey, before.Guid, after.Guid));
    };
    const DialogueMetaQuestCommandModel* first = FirstPhraseOf(after);
    if (!first) return fail("First");
    auto last = std::ranges::find_if(before.Dialogues, [](const auto& phrase) { return phrase.ChildNodes.empty(); });
    if (last == before.Dialogues.end()) return fail("Last");
    last->ChildNodes.push_back(first->Guid);
}

/// `after` goes into `before`, and its followers follow that.
void Join(MetaQuestDataModel& quest, Dialogue& before, const std::shared_ptr<Dialogue>& after) {
    LinkPhrases(quest, before, *after);
    before.Dialogues.insert(before.Dialogues.end(), after->Dialogues.begin(), after->Dialogues.end());
    std::erase(before.ChildNodes, after->Guid);
    std::erase(quest.Commands, after);
    if (after->ChildNodes.empty()) return;
    const std::string& next = after->ChildNodes.front();
    if (std::ranges::any_of(quest.Commands, [&](const auto& command) { return command->Guid == next; }))
        before.ChildNodes.push_back(next);
}

} // namespace

/// From the last command back to the first.
void MetaQuestDataModelProvider::JoinDialogues(MetaQuestDataModel& quest) const {
    auto joinable = [this](const std::shared_ptr<BaseMetaQuestCommandModel>& command) {
        auto dialogue = std::dynamic_pointer_cast<Dialogue>(command);
        bool isOpen = !command->Conditions || !command->Conditions->QuestConditionModel ||
                      _conditions.CheckCondition(*command->Conditions->QuestConditionModel);
        return isOpen ? dialogue : nullptr;
    };
    auto last = std::ranges::find_if(quest.Commands, [](const auto& command) { return command->ChildNodes.empty(); });
    if (last == quest.Commands.end())
        return Logger::LogWarning("Quest " + quest.LocalizationNameKey + " not contain last command!");
    std::set<std::string> visited;
    for (auto command = *last; visited.insert(command->Guid).second;) {
        auto before = std::ranges::find_if(quest.Commands,
                                           [&](const auto& other) { return Names(other->ChildNodes, command->Guid); });
        if (before == quest.Commands.end()) return;
        auto previous = *before;
        auto one = joinable(previous), other = joinable(command);
        if (one && other && one != other) Join(quest, *one, other);
        command = previous;
        if (visited.contains(command->Guid))
            return Logger::LogError("Circular links in quest " + quest.LocalizationNameKey + ". Command guid " +
                                    command->Guid);
    }
}
