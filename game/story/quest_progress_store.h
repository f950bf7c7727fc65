// Keeps and saves what has been done of the story.
#pragma once
#include "game/storage/tables/quest_tables.h"

#include <functional>
#include <map>

class IUserCurrencyProvider;
class IUserStateGroupProgressFacade;
template <class TSignal>
class ISignalBusFire;
struct QuestProgressChangedSignal;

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
    /// As if it had never been shown.
    void Delete(const MetaQuestDataModel& quest);

private:
    QuestProgressModel* Find(const std::string& questGuid) const;
    /// Also what waits for room on the disk, but not what was only asked for: that has no chapter yet.
    Progress Stored(const std::function<bool(const QuestProgressModel&)>& which) const;

    IQuestProgressDataTableProvider& _table;
    Rows<QuestProgressModel> _rows;
    Rows<QuestProgressModel> _deleted; // somebody may still look at them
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
