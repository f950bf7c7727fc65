// Reminds the player of the quest book when his stars are enough for the rest of the chapter. First of what he can do
// with them; and after his next quest once more.
#pragma once
#include "engine/inject/hooks.h"

class IChapterMetaQuestProvider;
class IMetaQuestModelProvider;
class IProgressProvider;
class IUserCurrencyProvider;

class IRemindTutorialChecker {
public:
    virtual ~IRemindTutorialChecker() = default;
    virtual bool NeedToShowRemindTutorialPt1() = 0;
    /// True only once. Not after the last quest of a chapter: its reward comes then.
    virtual bool CheckToShowTutorialPt2() = 0;
};

class RemindTutorialChecker final : public IRemindTutorialChecker, public IInitializable {
public:
    RemindTutorialChecker(IChapterMetaQuestProvider& chapters, IUserCurrencyProvider& currency,
                          IMetaQuestModelProvider& quests, IProgressProvider& progress)
        : _chapters(chapters), _currency(currency), _quests(quests), _progress(progress) {}
    void Initialize() override;
    bool NeedToShowRemindTutorialPt1() override;
    bool CheckToShowTutorialPt2() override;

private:
    IChapterMetaQuestProvider& _chapters;
    IUserCurrencyProvider& _currency;
    IMetaQuestModelProvider& _quests;
    IProgressProvider& _progress;
    int _userLvlOnStartSession = 0;
    bool _needToWaitReward = false;
    bool _remindTutorPt1WasShown = false, _remindTutorPt2WasShown = false;
};
