// What the town asks of the story: which quests there are, how they start, and whether people are speaking.
#pragma once
#include "engine/base/events.h"

#include <memory>
#include <string>
#include <vector>

struct ChapterMetaQuestChainDataModel;
struct DistrictMetaQuestChainDataModel;
struct MetaQuestDataModel;

/// Whoever keeps a quest for longer than a call keeps this.
using QuestRef = std::shared_ptr<const MetaQuestDataModel>;

// ---- Chapters and quests

class IMetaQuestModelProvider {
public:
    virtual ~IMetaQuestModelProvider() = default;
    /// In this order, without those that cannot be read. Dialogues that follow each other are one.
    virtual std::vector<QuestRef> GetQuestsForChapter(const std::string& chapterGuid,
                                                      const std::vector<std::string>& questGuids) = 0;
    /// Null when there is none.
    virtual QuestRef GetQuestModel(const std::string& guid) = 0;
};

class IChapterMetaQuestProvider {
public:
    virtual ~IChapterMetaQuestProvider() = default;
    /// Null when the story of the district has been told.
    virtual const ChapterMetaQuestChainDataModel* GetCurrentChapter() = 0;
    /// Those that the player can do now. None for null.
    virtual std::vector<QuestRef> GetChapterQuests(const ChapterMetaQuestChainDataModel* chapter) = 0;
};

class IFirstQuestStateProvider {
public:
    virtual ~IFirstQuestStateProvider() = default;
    /// The first quest of the whole story is completed.
    virtual bool IsCompleted() = 0;
};

class IChapterProgressFacade {
public:
    virtual ~IChapterProgressFacade() = default;
    /// When all quests of the current chapter are done: gives its reward and goes on to the next one, both together.
    virtual bool TryCompleteCurrentChapter() = 0;
};

// ---- A quest that runs

class IQuestStartupService {
public:
    virtual ~IQuestStartupService() = default;
    virtual bool IsQuestRunning() const = 0;
    virtual bool HasEnoughStars(const MetaQuestDataModel& quest) = 0;
    /// The quest begins soon after. Its stars are taken at its end.
    virtual void StartQuest(QuestRef quest) = 0;
};

class IMetaQuestExecutionStrategyComposite {
public:
    virtual ~IMetaQuestExecutionStrategyComposite() = default;
    /// The player skips the rest: the town becomes what it would be at the end. Close a dialogue first.
    virtual void CompleteQuestImmediately() = 0;
    virtual Event<>& OnCurrentQuestStarted() = 0;
    /// It was skipped; OnQuestComplete follows.
    virtual Event<>& OnQuestCompleteImmediately() = 0;
    /// It is over. Everything is saved, unless something was missing: its progress tells.
    virtual Event<const QuestRef&>& OnQuestComplete() = 0;
};

/// The dialogue with which the story begins, after the first won level.
class IMetaGameStartDialogAutoRun {
public:
    virtual ~IMetaGameStartDialogAutoRun() = default;
    /// False when it is not due: then the town has all its buttons.
    virtual bool TryAutoRunStartDialogs() = 0;
};

// ---- The quest book

class IQuestBookInfoProvider {
public:
    virtual ~IQuestBookInfoProvider() = default;
    /// There is something in the book that the player can do now.
    virtual bool IsActiveNotificationIcon() = 0;
    /// Every quest of the current chapter is completed.
    virtual bool ChapterFinished() = 0;
    virtual Event<>& QuestProgressChanged() = 0;
};

/// The lists that the book shows.
class IQuestBookInformer {
public:
    virtual ~IQuestBookInformer() = default;
    virtual void RefreshData() = 0;
};
