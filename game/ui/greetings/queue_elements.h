// What waits to greet the player. When its turn comes, an element does its part and tells which window is to be opened.
#pragma once
#include "game/ui/greetings/queue_config.h"
#include "game/ui/windows/window_messages.h"

class IDialogueCommandExecutionStrategy;
class IGameEventScenarioFacade;
class IInputBlocker;

class BaseQueueElementAdapter {
public:
    virtual ~BaseQueueElementAdapter() = default;
    /// Two with the same one do not wait together.
    const std::string& Id() const { return _id; }
    /// Undefined for what is more than a window.
    virtual ::WindowType WindowType() const { return ::WindowType::Undefined; }
    /// The window NextQueueWindow: there is none, and the next element has its turn. Undefined: there is none, and
    /// nobody else has his turn now.
    virtual WindowActionArgs ExecuteShowElement() = 0;

    static WindowActionArgs NextQueueWindow() { return {::WindowType::NextQueueWindow, {}, {}}; }
    static WindowActionArgs UndefinedWindow() { return {}; }

protected:
    explicit BaseQueueElementAdapter(std::string id) : _id(std::move(id)) {}

private:
    std::string _id;
};
using QueueElementRef = std::shared_ptr<BaseQueueElementAdapter>;

class WindowQueueElement final : public BaseQueueElementAdapter {
public:
    explicit WindowQueueElement(::WindowType type, CustomObject customObject = {})
        : BaseQueueElementAdapter(NameOf(type)), _type(type), _customObject(std::move(customObject)) {}
    ::WindowType WindowType() const override { return _type; }
    /// A message always is the final one.
    WindowActionArgs ExecuteShowElement() override;

private:
    ::WindowType _type;
    CustomObject _customObject;
};

class DialogueQueueElementAdapter final : public BaseQueueElementAdapter {
public:
    /// The dialogue belongs to the configuration.
    DialogueQueueElementAdapter(IDialogueCommandExecutionStrategy& dialogueCommandExecution,
                                const QueueElement& dialogue);
    WindowActionArgs ExecuteShowElement() override;

private:
    IDialogueCommandExecutionStrategy& _dialogueCommandExecution;
    const QueueElement& _dialogue;
};

class TutorialQueueElement final : public BaseQueueElementAdapter {
public:
    TutorialQueueElement(TutorialStartEventType startEventType, ITutorialFacade& tutorialFacade)
        : BaseQueueElementAdapter(NameOf(startEventType)),
          _startEventType(startEventType),
          _tutorialFacade(tutorialFacade) {}
    WindowActionArgs ExecuteShowElement() override;

private:
    TutorialStartEventType _startEventType;
    ITutorialFacade& _tutorialFacade;
};

/// Lets a timed event begin or end, right before the window that tells so.
class GameEventCallbackQueueDecoratorElement final : public BaseQueueElementAdapter {
public:
    GameEventCallbackQueueDecoratorElement(QueueElementRef wrapped, IInputBlocker& inputBlocker,
                                           IGameEventScenarioFacade& gameEvent, ITutorialFacade& tutorialFacade);
    WindowActionArgs ExecuteShowElement() override;

private:
    void SkipLessons();

    QueueElementRef _wrapped; // may be none
    IInputBlocker& _inputBlocker;
    IGameEventScenarioFacade& _gameEvent;
    ITutorialFacade& _tutorialFacade;
};
