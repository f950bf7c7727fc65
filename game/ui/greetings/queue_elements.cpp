#include "game/ui/greetings/queue_elements.h"

#include "game/frame/log/logger.h"
#include "game/quests/dialogue_command.h"
#include "game/ui/greetings/greeted_events.h"
#include "game/ui/shared_windows/message_window.h"
#include "game/ui/windows/input_blocker.h"

WindowActionArgs WindowQueueElement::ExecuteShowElement() {
    bool isMessage = _type == ::WindowType::MessageWindow;
    return {_type, {}, isMessage ? CustomObject(MessageWindowModel::FinalMessage()) : _customObject};
}

// ---- People speak

DialogueQueueElementAdapter::DialogueQueueElementAdapter(IDialogueCommandExecutionStrategy& dialogueCommandExecution,
                                                         const QueueElement& dialogue)
    : BaseQueueElementAdapter(std::to_string(reinterpret_cast<uintptr_t>(&dialogue))), // one for each dialogue
      _dialogueCommandExecution(dialogueCommandExecution),
      _dialogue(dialogue) {}

WindowActionArgs DialogueQueueElementAdapter::ExecuteShowElement() {
    auto command = std::make_shared<DialogueContainerMetaQuestCommandModel>();
    command->Dialogues = _dialogue.Replicas;
    _dialogueCommandExecution.HandleCommand(std::move(command), [] {});
    return UndefinedWindow();
}

// ---- A lesson

WindowActionArgs TutorialQueueElement::ExecuteShowElement() {
    if (_tutorialFacade.OnTutorialEvent(_startEventType, CustomObject::Empty) == TutorialNameType::None)
        Logger::LogError(Format("Tutor {0} not found. Call next step game eventScenario", _startEventType));
    return UndefinedWindow();
}

// ---- A timed event

GameEventCallbackQueueDecoratorElement::GameEventCallbackQueueDecoratorElement(QueueElementRef wrapped,
                                                                               IInputBlocker& inputBlocker,
                                                                               IGameEventScenarioFacade& gameEvent,
                                                                               ITutorialFacade& tutorialFacade)
    : BaseQueueElementAdapter(Format("{0}_{1}", gameEvent.EventName(), gameEvent.State())),
      _wrapped(std::move(wrapped)),
      _inputBlocker(inputBlocker),
      _gameEvent(gameEvent),
      _tutorialFacade(tutorialFacade) {}

void GameEventCallbackQueueDecoratorElement::SkipLessons() {
    for (const QueueElement& stage : _gameEvent.Scenario().InitialStages)
        if (stage.Type == SelectTypeEnum::Tutorial)
            _tutorialFacade.SaveAllTutorialByStartEvent(stage.TutorialStartEventType);
}

/// Tells nothing when the time of the event is over meanwhile, or when the player has met it on his way to the next
/// level.
WindowActionArgs GameEventCallbackQueueDecoratorElement::ExecuteShowElement() {
    GameEventState before = _gameEvent.State();
    bool isNews = before == GameEventState::WaitComplete;
    if (before == GameEventState::WaitInit) {
        SkipLessons();
        _gameEvent.StartEvent();
        isNews = _gameEvent.State() == GameEventState::Working;
    } else if (isNews) {
        _gameEvent.FinishEvent();
    }
    _inputBlocker.Unblock();
    return isNews && _wrapped ? _wrapped->ExecuteShowElement() : NextQueueWindow();
}
