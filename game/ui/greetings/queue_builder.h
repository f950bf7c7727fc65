// Turns what designers have written into things that wait to greet the player, as far as they may.
#pragma once
#include "game/ui/greetings/queue_elements.h"

#include <vector>

class CanShowQueueElementChecker;
class IRuntimeGameEventProvider;

class QueueElementAdapterBuilderFacade final {
public:
    QueueElementAdapterBuilderFacade(ITutorialFacade& tutorialFacade, IInputBlocker& inputBlocker,
                                     IRuntimeGameEventProvider* gameEvents,
                                     IDialogueCommandExecutionStrategy& dialogueCommandExecution,
                                     CanShowQueueElementChecker& checker)
        : _tutorialFacade(tutorialFacade),
          _inputBlocker(inputBlocker),
          _gameEvents(gameEvents),
          _dialogueCommandExecution(dialogueCommandExecution),
          _checker(checker) {}
    /// What greets the player when a timed event begins or ends, with the moment at which it does.
    std::vector<QueueElementRef> BuildGameEventWindowQueue(const QueueStages& stages,
                                                           IGameEventScenarioFacade& gameEvent);
    std::vector<QueueElementRef> BuildQueue(const std::vector<WindowQueueGroupModel>& groups, int maxActiveElements);

private:
    /// None when it may not greet now.
    QueueElementRef CreateElement(const QueueElement& element) const;
    QueueElementRef CreateElementOfEvent(const QueueElement& element) const;

    ITutorialFacade& _tutorialFacade;
    IInputBlocker& _inputBlocker;
    IRuntimeGameEventProvider* _gameEvents; // null without timed events
    IDialogueCommandExecutionStrategy& _dialogueCommandExecution;
    CanShowQueueElementChecker& _checker;
};
