// Tries the lessons that begin by themselves when the player comes to the town.
#pragma once
#include "game/tutorials/tutorial_facade.h"

class IRemindTutorialChecker;
class IRuntimeGameEventProvider;
class ITutorialsProgressProvider;

class MetaGameTutorialAutoRun final : public IMetaGameTutorialAutoRun {
public:
    MetaGameTutorialAutoRun(ITutorialFacade& tutorials, IRuntimeGameEventProvider& events,
                            ITutorialsProgressProvider& progress, IRemindTutorialChecker& reminder)
        : _tutorials(tutorials), _events(events), _progress(progress), _reminder(reminder) {}
    bool TryAutoRunMetaTutorials() override;

private:
    bool TryStart(TutorialStartEventType eventType);

    ITutorialFacade& _tutorials;
    IRuntimeGameEventProvider& _events;
    ITutorialsProgressProvider& _progress;
    IRemindTutorialChecker& _reminder;
};
