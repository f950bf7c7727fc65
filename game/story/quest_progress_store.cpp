#include "game/story/quest_progress_store.h"

#include "engine/data/database.h"
#include "game/city/buildings/user_state_group_progress.h"
#include "game/economy/user_currency.h"
#include "game/frame/signals/signals.h"
#include "game/frame/time/time_provider.h"
#include "game/quests/quest_chain.h"

#include <algorithm>

// ---- Quests

QuestProgressModel* QuestProgressProvider::Find(const std::string& questGuid) const {
    auto found = std::ranges::find(_rows, questGuid, [](const auto& row) -> const std::string& { return row->Guid; });
    return found == _rows.end() ? nullptr : found->get();
}

const QuestProgressModel* QuestProgressProvider::GetProgress(const std::string& questGuid, bool createNew) {
    QuestProgressModel* row = Find(questGuid);
    if (row || !createNew) return row;
    _rows.push_back(std::make_unique<QuestProgressModel>());
    _rows.back()->Guid = questGuid;
    return _rows.back().get();
}

QuestProgressModel& QuestProgressProvider::RowOf(const MetaQuestDataModel& quest) {
    GetProgress(quest.Guid, true);
    QuestProgressModel& row = *Find(quest.Guid);
    row.ChapterGuid = quest.ChapterGuid;
    return row;
}

void QuestProgressProvider::Delete(const MetaQuestDataModel& quest) {
    auto found = std::ranges::find(_rows, quest.Guid, [](const auto& row) -> const std::string& { return row->Guid; });
    if (found == _rows.end()) return;
    if (QuestProgressModel& row = **found; row.Id != 0) {
        row.Completed = false; // a full disk keeps the row: then at least this is saved later
        row.Checked = false;
        Save(row);
        try {
            _table.Delete(row);
        } catch (const DatabaseError&) {
            return;
        }
    }
    _deleted.push_back(std::move(*found));
    _rows.erase(found);
}

IQuestProgressProvider::Progress
QuestProgressProvider::Stored(const std::function<bool(const QuestProgressModel&)>& which) const {
    Progress found;
    for (const auto& row : _rows)
        if ((row->Id != 0 || !row->ChapterGuid.empty()) && which(*row)) found.push_back(row.get());
    return found;
}

IQuestProgressProvider::Progress QuestProgressProvider::GetProgressByChapter(const std::string& chapterGuid,
                                                                             bool completed) {
    return Stored([&](const auto& row) { return row.ChapterGuid == chapterGuid && row.Completed == completed; });
}
IQuestProgressProvider::Progress QuestProgressProvider::GetUncheckedQuests(const std::string& chapterGuid) {
    return Stored([&](const auto& row) { return row.ChapterGuid == chapterGuid && row.Completed && !row.Checked; });
}
IQuestProgressProvider::Progress QuestProgressProvider::GetUncompletedQuests() {
    return Stored([](const auto& row) { return !row.Completed; });
}

// ---- Saving

bool QuestProgressSaver::TrySaveCompleteQuest(const MetaQuestDataModel& quest) {
    bool isPaid = false;
    _save.SaveTogether("a quest", [&] {
        isPaid = _wallet.TryRemoveCurrency(CurrencyType::Stars, quest.UnlockStarsCost);
        if (!isPaid) return;
        _buildings.Save();
        _progress.RowOf(quest).CompleteDate = TimeProvider::Now();
        SaveQuest(quest, true, false);
    });
    if (isPaid) _signalBusFire.Fire({});
    return isPaid;
}

void QuestProgressSaver::SaveQuest(const MetaQuestDataModel& quest, bool isCompleted, bool isChecked) {
    QuestProgressModel& row = _progress.RowOf(quest);
    row.Completed = isCompleted;
    row.Checked = isChecked;
    _progress.Save(row);
}

// ---- Chapters

DistrictQuestProgressModel& DistrictQuestProgressProvider::RowOf(DistrictType district) {
    auto& row = _rows[district];
    if (!row) row = _table.GetProgress(district);
    if (!row) {
        row = std::make_unique<DistrictQuestProgressModel>();
        row->District = district;
    }
    return *row;
}

void DistrictQuestProgressProvider::SaveCurrentChapter(DistrictType district, int chapter) {
    DistrictQuestProgressModel& row = RowOf(district);
    row.CurrentChapter = chapter;
    SaveRow(_table, row);
}
