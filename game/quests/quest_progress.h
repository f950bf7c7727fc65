// What has been done of the story.
#pragma once
#include <string>

struct QuestProgressModel; // a row of the save (storage/tables/quest_tables.h)

class IQuestProgressProvider {
public:
    virtual ~IQuestProgressProvider() = default;
    /// Null when the quest has never been begun and `createNew` is not set.
    virtual const QuestProgressModel* GetProgress(const std::string& questGuid, bool createNew) = 0;
};
