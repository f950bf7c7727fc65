// Tries the lessons that begin by themselves when the player comes to the town.
#pragma once
#include "game/tutorials/tutorial_facade.h"

class IRemindTutorialChecker;
class ITownFeature;

class MetaGameTutorialAutoRun final : public IMetaGameTutorialAutoRun {
public:
    MetaGameTutorialAutoRun(ITutorialFacade& tutorials, IRemindTutorialChecker& reminder,
                            std::vector<ITownFeature*> features)
        : _tutorials(tutorials), _reminder(reminder), _features(std::move(features)) {}
    bool TryAutoRunMetaTutorials() override;

private:
    bool TryStart(TutorialStartEventType eventType);

    ITutorialFacade& _tutorials;
    IRemindTutorialChecker& _reminder;
    std::vector<ITownFeature*> _features;
};
