// What has been done of the story. A quest without a row has never been shown; then it has been seen in the quest book,
// is completed, and at last its check mark has been seen (`Checked`).
#pragma once
#include "engine/base/dates.h"
#include "engine/base/fields.h"
#include "engine/data/stored_row.h"
#include "game/names/district_type.h"

#include <string>
#include <vector>

struct MetaQuestDataModel;

struct QuestProgressModel : DatabaseModel {
    std::string Guid;
    std::string ChapterGuid;
    Tracked<bool> Completed{this};
    Tracked<bool> Checked{this};
    Tracked<DateTime> CompleteDate{this};

    FIELDS_AFTER(DatabaseModel, Guid, ChapterGuid, Completed, Checked, CompleteDate)
};

/// All readers of a row hold the same object, which lives as long as the game runs.
class IQuestProgressProvider {
public:
    using Progress = std::vector<const QuestProgressModel*>;

    virtual ~IQuestProgressProvider() = default;
    /// Null when there is no row and `createNew` is not set. A new one is stored only when it is saved.
    virtual const QuestProgressModel* GetProgress(const std::string& questGuid, bool createNew) = 0;
    virtual Progress GetProgressByChapter(const std::string& chapterGuid, bool completed) = 0;
    /// The completed ones whose check mark has not been seen.
    virtual Progress GetUncheckedQuests(const std::string& chapterGuid) = 0;
    /// Of all chapters.
    virtual Progress GetUncompletedQuests() = 0;
};

class IQuestProgressSaver {
public:
    virtual ~IQuestProgressSaver() = default;
    /// Takes the stars of the quest, and saves them together with it and the buildings that it has changed. False, and
    /// nothing is saved, when there are too few stars.
    virtual bool TrySaveCompleteQuest(const MetaQuestDataModel& quest) = 0;
    /// Its check mark has been seen.
    virtual void SaveCheckedQuest(const MetaQuestDataModel& quest) = 0;
    /// It has been seen in the quest book. One that was completed is open again.
    virtual void SaveNewQuestProgress(const MetaQuestDataModel& quest) = 0;
};

class IDistrictQuestProgressProvider {
public:
    virtual ~IDistrictQuestProgressProvider() = default;
    /// Index of the chapter in the district's chain; behind the last one when its story has been told.
    virtual int GetCurrentChapter(DistrictType district) = 0;
    virtual void SaveCurrentChapter(DistrictType district, int chapter) = 0;
};
