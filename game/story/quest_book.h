// What the quest book has to show, and when the town's button to it has a mark. The window itself is
// game/ui/story/quest_book_window.h.
#pragma once
#include "game/frame/signals/signals.h"
#include "game/names/shop_product.h"
#include "game/quests/story_in_town.h"

class IQuestProgressProvider;
class IQuestProgressSaver;
class ITradeShopContractProvider;
class IUserCurrencyProvider;
class IUserSettingsProvider;

/// All of it is about the current chapter. When there is none any more, it keeps what it had.
class QuestBookInformer final : public IQuestBookInformer {
public:
    QuestBookInformer(IChapterMetaQuestProvider& chapters, IQuestProgressProvider& progress,
                      IMetaQuestModelProvider& quests, ITradeShopContractProvider& contracts,
                      IQuestProgressSaver& progressSaver);
    void RefreshData() override;
    /// The player sees the book now: what is new in it, and the check marks of what he has done. The lists stay as they
    /// are until they are refreshed.
    void ApplyQuestProgress();

    /// Null when the story has been told.
    const ChapterMetaQuestChainDataModel* ChapterModel() const { return _chapter; }
    /// Those that the player can do now.
    const std::vector<QuestRef>& AvailableQuests() const { return _availableQuests; }
    /// Those of them that he has not seen in the book yet.
    const std::vector<QuestRef>& UnseenQuests() const { return _unseenQuests; }
    /// Done, but their check marks have not been seen.
    const std::vector<QuestRef>& UncheckedQuests() const { return _uncheckedQuests; }
    int CompletedQuestNumber() const { return _completedQuestNumber; }
    /// What is in the chapter's chest.
    const std::vector<ShopProduct>& Rewards() const { return _rewards; }

private:
    IChapterMetaQuestProvider& _chapters;
    IQuestProgressProvider& _progress;
    IMetaQuestModelProvider& _quests;
    ITradeShopContractProvider& _contracts;
    IQuestProgressSaver& _progressSaver;

    const ChapterMetaQuestChainDataModel* _chapter = nullptr;
    std::vector<QuestRef> _availableQuests, _unseenQuests, _uncheckedQuests;
    int _completedQuestNumber = 0;
    std::vector<ShopProduct> _rewards;
};

/// The mark is there while a quest is new or just done, when stars for the next one have come since the book was open,
/// while a chest waits that the player was kept from, and once a day.
class QuestBookInfoProvider final : public IQuestBookInfoProvider, public IQuestProgressChangedListener {
public:
    QuestBookInfoProvider(IChapterMetaQuestProvider& chapters, const QuestBookInformer& informer,
                          IQuestProgressProvider& progress, IUserSettingsProvider& settings,
                          IUserCurrencyProvider& wallet)
        : _chapters(chapters), _informer(informer), _progress(progress), _settings(settings), _wallet(wallet) {}

    bool IsActiveNotificationIcon() override;
    bool ChapterFinished() override;
    Event<>& QuestProgressChanged() override { return _questProgressChanged; }
    /// The player opens the book.
    void UpdateNotificationIconInfo();

    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const QuestProgressChangedSignal&) override { _questProgressChanged(); }

private:
    int Stars() const;
    bool HasNotLookedForADay() const;
    bool HasNewStarsForAQuest() const;

    IChapterMetaQuestProvider& _chapters;
    const QuestBookInformer& _informer;
    IQuestProgressProvider& _progress;
    IUserSettingsProvider& _settings;
    IUserCurrencyProvider& _wallet;

    int _previousStars = 0; // when the book was open last
    Event<> _questProgressChanged;
};
