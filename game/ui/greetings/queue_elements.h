// What waits to greet the player. When its turn comes, an element does its part and tells which window is to be opened.
#pragma once
#include "game/ui/greetings/queue_config.h"
#include "game/ui/windows/window_messages.h"

class IDialogueCommandExecutionStrategy;
class IGameEventScenarioFacade;
class IInputBlocker;

class IQueueElementAdapter {
public:
    virtual ~IQueueElementAdapter() = default;
    /// Two with the same one do not wait together.
    virtual const std::string& Id() const = 0;
    /// Undefined for what is more than a window.
    virtual ::WindowType WindowType() const { return ::WindowType::Undefined; }
    /// The window NextQueueWindow: there is none, and the next element has its turn. Undefined: there is none, and
    /// nobody else has his turn now.
    virtual WindowActionArgs ExecuteShowElement() = 0;
};
using QueueElementRef = std::shared_ptr<IQueueElementAdapter>;

class BaseQueueElementAdapter : public IQueueElementAdapter {
public:
    const std::string& Id() const final { return _id; }

    static WindowActionArgs NextQueueWindow() { return {::WindowType::NextQueueWindow, {}, {}}; }
    static WindowActionArgs UndefinedWindow() { return {}; }
    /// Some windows always get the same payload.
    static WindowActionArgs BuildWindowActionArgs(::WindowType windowType, const CustomObject& customObject);

protected:
    explicit BaseQueueElementAdapter(std::string id) : _id(std::move(id)) {}

private:
    std::string _id;
};

class WindowQueueElement : public BaseQueueElementAdapter {
public:
    explicit WindowQueueElement(::WindowType type, CustomObject customObject = {})
        : BaseQueueElementAdapter(NameOf(type)), _type(type), _customObject(std::move(customObject)) {}
    ::WindowType WindowType() const final { return _type; }
    WindowActionArgs ExecuteShowElement() override { return BuildWindowActionArgs(_type, _customObject); }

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
