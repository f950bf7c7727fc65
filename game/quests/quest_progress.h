// What has been done of the story. A quest without a row has never been shown; then it has been seen in the quest book,
// is completed, and at last its check mark has been seen (`Checked`).
#pragma once
#include "game/storage/tables/quest_tables.h"

#include <functional>
#include <map>
#include <string>
#include <vector>

class Database;
class IUserCurrencyProvider;
class IUserStateGroupProgressFacade;
template <class TSignal>
class ISignalBusFire;
struct MetaQuestDataModel;
struct QuestProgressChangedSignal;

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

class QuestProgressProvider final : public IQuestProgressProvider {
public:
    explicit QuestProgressProvider(IQuestProgressDataTableProvider& table) : _table(table), _rows(table.GetAll()) {}
    const QuestProgressModel* GetProgress(const std::string& questGuid, bool createNew) override;
    Progress GetProgressByChapter(const std::string& chapterGuid, bool completed) override;
    Progress GetUncheckedQuests(const std::string& chapterGuid) override;
    Progress GetUncompletedQuests() override;

    /// The row of a quest, to be changed.
    QuestProgressModel& RowOf(const MetaQuestDataModel& quest);
    void Save(QuestProgressModel& row) { SaveRow(_table, row); }

private:
    QuestProgressModel* Find(const std::string& questGuid) const;
    Progress Stored(const std::function<bool(const QuestProgressModel&)>& which) const;

    IQuestProgressDataTableProvider& _table;
    Rows<QuestProgressModel> _rows;
};

class QuestProgressSaver final : public IQuestProgressSaver {
public:
    QuestProgressSaver(QuestProgressProvider& progress, IUserStateGroupProgressFacade& buildings,
                       IUserCurrencyProvider& wallet, Database& save,
                       ISignalBusFire<QuestProgressChangedSignal>& signalBusFire)
        : _progress(progress), _buildings(buildings), _wallet(wallet), _save(save), _signalBusFire(signalBusFire) {}
    bool TrySaveCompleteQuest(const MetaQuestDataModel& quest) override;
    void SaveCheckedQuest(const MetaQuestDataModel& quest) override { SaveQuest(quest, true, true); }
    void SaveNewQuestProgress(const MetaQuestDataModel& quest) override { SaveQuest(quest, false, false); }

private:
    void SaveQuest(const MetaQuestDataModel& quest, bool isCompleted, bool isChecked);

    QuestProgressProvider& _progress;
    IUserStateGroupProgressFacade& _buildings;
    IUserCurrencyProvider& _wallet;
    Database& _save;
    ISignalBusFire<QuestProgressChangedSignal>& _signalBusFire;
};

class DistrictQuestProgressProvider final : public IDistrictQuestProgressProvider {
public:
    explicit DistrictQuestProgressProvider(IDistrictQuestProgressDataTableProvider& table) : _table(table) {}
    int GetCurrentChapter(DistrictType district) override { return RowOf(district).CurrentChapter; }
    void SaveCurrentChapter(DistrictType district, int chapter) override;

private:
    DistrictQuestProgressModel& RowOf(DistrictType district);

    IDistrictQuestProgressDataTableProvider& _table;
    std::map<DistrictType, std::unique_ptr<DistrictQuestProgressModel>> _rows;
};
