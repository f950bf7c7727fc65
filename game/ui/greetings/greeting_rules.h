// Whether something may greet the player now. Each feature binds the rules of its own windows. Some things greet only
// once: a yes is remembered, so nobody asks without need.
#pragma once
#include "game/ui/greetings/queue_config.h"

#include <map>
#include <vector>

class ICanGiveEndlessLifeChecker;
class ILevelEventAvailabilityProvider;
class IQuestBookInfoProvider;
class ISessionWindowsProvider;
struct GameUrlsConfigModel;
struct SharedSceneParametersModel;

/// The rules of one feature for its own windows.
class ICanShowWindowElementChecker {
public:
    virtual ~ICanShowWindowElementChecker() = default;
    virtual std::vector<WindowType> AvailableElementToCheck() const = 0;
    virtual bool CanShow(WindowType windowType) = 0;
    /// What the window is told when it opens as a greeting.
    virtual CustomObject PayloadOf(WindowType) { return {}; }
};

/// A window without a rule belongs to a feature that is switched off. Only what stands in the own list of a timed event
/// needs none.
class CanShowQueueElementChecker final {
public:
    struct Services {
        ILevelEventAvailabilityProvider& LevelEvents;
        ISessionWindowsProvider& SessionWindows;
        ITutorialFacade& Tutorials;
        IQuestBookInfoProvider* QuestBook; // null outside the town
        ICanGiveEndlessLifeChecker& EndlessLife;
        SharedSceneParametersModel& SharedSceneParameters;
        const GameUrlsConfigModel& Urls;
    };
    /// Of two rules for one window the latter counts.
    CanShowQueueElementChecker(Services services, const std::vector<ICanShowWindowElementChecker*>& checkers);
    bool CanShow(const QueueElement& element);
    bool HasRule(WindowType windowType) const { return _checkers.contains(windowType); }
    CustomObject PayloadOf(WindowType windowType) const;

private:
    bool CanShowWindow(WindowType windowType);
    bool CanShowRateUs();
    bool CanStartTutorial(TutorialStartEventType startEventType);

    Services _services;
    std::map<WindowType, ICanShowWindowElementChecker*> _checkers;
};
