// A won level has brought the last star for a quest: the town opens the quest book, and leaves the next level to its
// Play button. Whoever closes the book without a quest is asked again when he has stars for one more. To whoever has
// won all levels, the story is what is left: he is asked once each time he plays.
#pragma once
#include "game/ui/greetings/greeting_rules.h"

class IChapterMetaQuestProvider;
class ILevelResultProvider;
class IProgressProvider;
class IUserCurrencyProvider;
struct SharedSceneParametersModel;

class QuestBookGreeting final : public ICanShowWindowElementChecker {
public:
    QuestBookGreeting(IChapterMetaQuestProvider& chapters, IUserCurrencyProvider& currency,
                      ILevelResultProvider& levelResult, IProgressProvider& progress,
                      SharedSceneParametersModel& sharedSceneParameters)
        : _chapters(chapters),
          _currency(currency),
          _levelResult(levelResult),
          _progress(progress),
          _sharedSceneParameters(sharedSceneParameters) {}
    std::vector<WindowType> AvailableElementToCheck() const override { return {WindowType::MetagameQuestBook}; }
    /// A yes takes the place of the next level's card.
    bool CanShow(WindowType windowType) override;

private:
    IChapterMetaQuestProvider& _chapters;
    IUserCurrencyProvider& _currency;
    ILevelResultProvider& _levelResult;
    IProgressProvider& _progress;
    SharedSceneParametersModel& _sharedSceneParameters;
};
