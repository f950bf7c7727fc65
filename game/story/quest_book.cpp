#include "game/story/quest_book.h"

#include "game/economy/trade_contract.h"
#include "game/economy/user_currency.h"
#include "game/quests/quest_chain.h"
#include "game/quests/quest_progress.h"
#include "game/storage/user_settings.h"

#include <algorithm>

// ---- What it shows

QuestBookInformer::QuestBookInformer(IChapterMetaQuestProvider& chapters, IQuestProgressProvider& progress,
                                     IMetaQuestModelProvider& quests, ITradeShopContractProvider& contracts,
                                     IQuestProgressSaver& progressSaver)
    : _chapters(chapters), _progress(progress), _quests(quests), _contracts(contracts), _progressSaver(progressSaver) {
    RefreshData();
}

void QuestBookInformer::RefreshData() {
    _chapter = _chapters.GetCurrentChapter();
    if (!_chapter) return;
    _availableQuests = _chapters.GetChapterQuests(_chapter);

    _uncheckedQuests.clear();
    for (const QuestProgressModel* row : _progress.GetUncheckedQuests(_chapter->Guid))
        if (QuestRef quest = _quests.GetQuestModel(row->Guid)) _uncheckedQuests.push_back(std::move(quest));
    _completedQuestNumber = static_cast<int>(_progress.GetProgressByChapter(_chapter->Guid, true).size());

    _unseenQuests = _availableQuests;
    for (const QuestProgressModel* seen : _progress.GetUncompletedQuests())
        std::erase_if(_unseenQuests, [&](const QuestRef& quest) { return quest->Guid == seen->Guid; });

    if (const TradeContractModel* contract = _contracts.TryGetContact(_chapter->TradeContractType))
        _rewards = contract->RewardedProducts;
}

void QuestBookInformer::ApplyQuestProgress() {
    for (const QuestRef& quest : _uncheckedQuests) _progressSaver.SaveCheckedQuest(*quest);
    for (const QuestRef& quest : _unseenQuests) _progressSaver.SaveNewQuestProgress(*quest);
}

// ---- The mark on its button

static const TimeSpan aDay = TimeSpan::FromDays(1);

bool QuestBookInfoProvider::IsActiveNotificationIcon() {
    const ChapterMetaQuestChainDataModel* chapter = _chapters.GetCurrentChapter();
    if (!chapter) return false; // the story has been told
    return HasNotLookedForADay() || !_informer.UnseenQuests().empty() ||
           !_progress.GetUncheckedQuests(chapter->Guid).empty() || HasNewStarsForAQuest() || ChapterFinished();
}

bool QuestBookInfoProvider::HasNotLookedForADay() const {
    DateTime looked = _settings.QuestNotificationIconShownDateTime(), now = DeviceClock::Now();
    return looked + aDay < now || looked > now; // later than now: the clock was wrong then
}

bool QuestBookInfoProvider::HasNewStarsForAQuest() const {
    const std::vector<QuestRef>& quests = _informer.AvailableQuests();
    auto cheapest = std::ranges::min_element(quests, {}, [](const QuestRef& quest) { return quest->UnlockStarsCost; });
    int price = cheapest == quests.end() ? 0 : (*cheapest)->UnlockStarsCost;
    return Stars() > _previousStars && Stars() >= price;
}

int QuestBookInfoProvider::Stars() const { return _wallet.GetCurrencyWallet(CurrencyType::Stars).Amount; }

void QuestBookInfoProvider::UpdateNotificationIconInfo() {
    _previousStars = Stars();
    if (!HasNotLookedForADay()) return;
    _settings.SetQuestNotificationIconShownDateTime(DeviceClock::Now());
    _settings.Save();
}

bool QuestBookInfoProvider::ChapterFinished() {
    const ChapterMetaQuestChainDataModel* chapter = _chapters.GetCurrentChapter();
    return chapter && _progress.GetProgressByChapter(chapter->Guid, true).size() == chapter->QuestGuids.size();
}
