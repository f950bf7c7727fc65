// Reads the quests of a chapter, and joins dialogues that follow each other: the player sees them as one conversation.
#pragma once
#include "game/quests/story_in_town.h"

#include <map>

class IJsonConverter;
class IQuestConditionChecker;
class IQuestModelTableProvider;

/// Holds the quests of one chapter.
class MetaQuestDataModelProvider final : public IMetaQuestModelProvider {
public:
    MetaQuestDataModelProvider(IQuestModelTableProvider& table, IJsonConverter& jsonConverter,
                               IQuestConditionChecker& conditions)
        : _table(table), _jsonConverter(jsonConverter), _conditions(conditions) {}
    std::vector<QuestRef> GetQuestsForChapter(const std::string& chapterGuid,
                                              const std::vector<std::string>& questGuids) override;
    QuestRef GetQuestModel(const std::string& guid) override { return Load(guid); }

private:
    using Quest = std::shared_ptr<MetaQuestDataModel>;
    Quest Load(const std::string& guid);
    void JoinDialogues(MetaQuestDataModel& quest) const;

    IQuestModelTableProvider& _table;
    IJsonConverter& _jsonConverter;
    IQuestConditionChecker& _conditions;
    std::map<std::string, Quest> _cache;
    std::string _lastChapter;
};
