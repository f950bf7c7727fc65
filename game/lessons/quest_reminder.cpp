#include "game/lessons/quest_reminder.h"

#include "game/economy/user_currency.h"
#include "game/level/level_progress.h"
#include "game/quests/quest_chain.h"
#include "game/quests/story_in_town.h"

#include <algorithm>
#include <numeric>

void RemindTutorialChecker::Initialize() { _userLvlOnStartSession = _progress.MaxAvailableLevel(); }

bool RemindTutorialChecker::NeedToShowRemindTutorialPt1() {
    constexpr int FirstLevel = 3;
    int level = _progress.MaxAvailableLevel();
    if (level < FirstLevel || _remindTutorPt1WasShown || level - _userLvlOnStartSession != 1) return false;
    const ChapterMetaQuestChainDataModel* chapter = _chapters.GetCurrentChapter();
    if (!chapter) return false;
    std::vector<QuestRef> open = _chapters.GetChapterQuests(chapter);
    std::vector<QuestRef> all = _quests.GetQuestsForChapter(chapter->Guid, chapter->QuestGuids);
    if (open.empty()) return false;
    auto next = std::ranges::find(all, open.front()->Guid, [](const QuestRef& quest) { return quest->Guid; });
    if (next == all.end()) return false;

    int cost = std::accumulate(next, all.end(), 0,
                               [](int sum, const QuestRef& quest) { return sum + quest->UnlockStarsCost; });
    _remindTutorPt1WasShown = _currency.HasCurrency(CurrencyType::Stars, cost);
    _needToWaitReward |= std::next(next) == all.end();
    return _remindTutorPt1WasShown;
}

bool RemindTutorialChecker::CheckToShowTutorialPt2() {
    if (!_remindTutorPt1WasShown || _needToWaitReward || _remindTutorPt2WasShown) return false;
    _remindTutorPt2WasShown = true;
    return true;
}
