// The waiter greets the player when he first comes into the town. This dialogue is a quest that the program makes
// itself; it leads to the first one of the story, so the town does not offer the next level this time.
#pragma once
#include "game/quests/story_in_town.h"

class ILevelResultProvider;
class IMetagameButtonsMediator;
class IProgressProvider;
class IQuestProgressProvider;
struct SharedSceneParametersModel;

class MetaGameStartDialogAutoRun final : public IMetaGameStartDialogAutoRun {
public:
    MetaGameStartDialogAutoRun(IProgressProvider& levels, ILevelResultProvider& results,
                               IQuestProgressProvider& progress, IQuestStartupService& quests,
                               IMetagameButtonsMediator& buttons, SharedSceneParametersModel& sharedSceneParameters)
        : _levels(levels),
          _results(results),
          _progress(progress),
          _quests(quests),
          _buttons(buttons),
          _sharedSceneParameters(sharedSceneParameters) {}
    bool TryAutoRunStartDialogs() override;

private:
    bool IsFirstLevelWin() const;

    IProgressProvider& _levels;
    ILevelResultProvider& _results;
    IQuestProgressProvider& _progress;
    IQuestStartupService& _quests;
    IMetagameButtonsMediator& _buttons;
    SharedSceneParametersModel& _sharedSceneParameters;
};
