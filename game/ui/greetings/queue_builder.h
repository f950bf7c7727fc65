// Turns what designers have written into things that wait to greet the player, as far as they may.
#pragma once
#include "game/ui/greetings/queue_elements.h"

#include <vector>

class ICanShowQueueElementChecker;
class IRuntimeGameEventProvider;

class IQueueElementAdapterBuilderFacade {
public:
    virtual ~IQueueElementAdapterBuilderFacade() = default;
    /// What greets the player when a timed event begins or ends, with the moment at which it does.
    virtual std::vector<QueueElementRef> BuildGameEventWindowQueue(const QueueStages& stages,
                                                                   IGameEventScenarioFacade& gameEvent) = 0;
    virtual std::vector<QueueElementRef> BuildQueue(const std::vector<WindowQueueGroupModel>& groups,
                                                    int maxActiveElements) = 0;
};

class QueueElementAdapterBuilderFacade final : public IQueueElementAdapterBuilderFacade {
public:
    QueueElementAdapterBuilderFacade(ITutorialFacade& tutorialFacade, IInputBlocker& inputBlocker,
                                     IRuntimeGameEventProvider* gameEvents,
                                     IDialogueCommandExecutionStrategy& dialogueCommandExecution,
                                     ICanShowQueueElementChecker& checker)
        : _tutorialFacade(tutorialFacade),
          _inputBlocker(inputBlocker),
          _gameEvents(gameEvents),
          _dialogueCommandExecution(dialogueCommandExecution),
          _checker(checker) {}
    std::vector<QueueElementRef> BuildGameEventWindowQueue(const QueueStages& stages,
                                                           IGameEventScenarioFacade& gameEvent) override;
    std::vector<QueueElementRef> BuildQueue(const std::vector<WindowQueueGroupModel>& groups,
                                            int maxActiveElements) override;

private:
    /// None when it may not greet now.
    QueueElementRef CreateElement(const QueueElement& element) const;
    QueueElementRef CreateElementOfEvent(const QueueElement& element) const;

    ITutorialFacade& _tutorialFacade;
    IInputBlocker& _inputBlocker;
    IRuntimeGameEventProvider* _gameEvents; // null without timed events
    IDialogueCommandExecutionStrategy& _dialogueCommandExecution;
    ICanShowQueueElementChecker& _checker;
};
