// What the town asks of the story: whether there is a quest, and whether people are speaking.
#pragma once
#include "engine/base/events.h"

struct ChapterMetaQuestChainDataModel;

class IChapterMetaQuestProvider {
public:
    virtual ~IChapterMetaQuestProvider() = default;
    /// Null when the story of the district has been told.
    virtual const ChapterMetaQuestChainDataModel* GetCurrentChapter() = 0;
};

class IQuestStartupService {
public:
    virtual ~IQuestStartupService() = default;
    virtual bool IsQuestRunning() const = 0;
};

/// The dialogue with which the story begins, after the first won level.
class IMetaGameStartDialogAutoRun {
public:
    virtual ~IMetaGameStartDialogAutoRun() = default;
    /// False when it is not due: then the town has all its buttons.
    virtual bool TryAutoRunStartDialogs() = 0;
};

class IQuestBookInfoProvider {
public:
    virtual ~IQuestBookInfoProvider() = default;
    /// There is something in the book that the player can do now.
    virtual bool IsActiveNotificationIcon() = 0;
    virtual Event<>& QuestProgressChanged() = 0;
};
