#include "game/ui/greetings/queue_builder.h"

#include "game/ui/greetings/greeted_events.h"
#include "game/ui/greetings/greeting_rules.h"

#include <algorithm>
#include <iterator>
#include <optional>
#include <stdexcept>

/// Null when the element does not mean this event, or the event has nothing to tell now.
static const QueueStages* StagesOf(const IGameEventScenarioFacade& gameEvent, const QueueElement& element) {
    bool isMeant = element.GameEventType == GameEventType::None || element.GameEventType == gameEvent.EventName();
    if (!isMeant || gameEvent.State() != element.EventState) return nullptr;
    const GameEventScenario& scenario = gameEvent.Scenario();
    if (gameEvent.State() == GameEventState::WaitInit) return &scenario.InitialStages;
    if (gameEvent.State() != GameEventState::WaitComplete) return nullptr;
    return gameEvent.EventResult() == GameEventResultType::SuccessFull ? &scenario.SuccessfulStages
                                                                       : &scenario.FailScenarioStages;
}

// ---- All groups

std::vector<QueueElementRef>
QueueElementAdapterBuilderFacade::BuildQueue(const std::vector<WindowQueueGroupModel>& groups, int maxActiveElements) {
    std::vector<QueueElementRef> built;
    for (const WindowQueueGroupModel& group : groups) {
        auto hasRoom = [&] {
            return group.IgnoreMaxActiveElementsInQueue || static_cast<int>(built.size()) < maxActiveElements;
        };
        for (const QueueElement& element : group.WindowQueue) {
            if (element.Type == SelectTypeEnum::GameEvent) {
                if (!_gameEvents) continue;
                for (IGameEventScenarioFacade* gameEvent : _gameEvents->AllEvents())
                    if (const QueueStages* stages = hasRoom() ? StagesOf(*gameEvent, element) : nullptr)
                        std::ranges::move(BuildGameEventWindowQueue(*stages, *gameEvent), std::back_inserter(built));
            } else if (hasRoom()) {
                if (QueueElementRef created = CreateElement(element)) built.push_back(std::move(created));
            }
        }
    }
    return built;
}

QueueElementRef QueueElementAdapterBuilderFacade::CreateElement(const QueueElement& element) const {
    if (!_checker.CanShow(element)) return nullptr;
    switch (element.Type) {
    case SelectTypeEnum::Window:
        return std::make_shared<WindowQueueElement>(element.WindowType, _checker.PayloadOf(element.WindowType));
    case SelectTypeEnum::Tutorial:
        return std::make_shared<TutorialQueueElement>(element.TutorialStartEventType, _tutorialFacade);
    case SelectTypeEnum::Dialogue:
        return std::make_shared<DialogueQueueElementAdapter>(_dialogueCommandExecution, element);
    case SelectTypeEnum::GameEvent: break;
    }
    throw std::out_of_range(Format("unknown kind of greeting: {0}", element.Type));
}

// ---- Timed events

std::vector<QueueElementRef>
QueueElementAdapterBuilderFacade::BuildGameEventWindowQueue(const QueueStages& stages,
                                                            IGameEventScenarioFacade& gameEvent) {
    std::vector<QueueElementRef> elements; // a place stays empty where something may not greet now
    std::optional<size_t> moment;          // before which the event begins or ends
    for (const QueueElement& stage : stages)
        if (stage.Type != SelectTypeEnum::GameEvent)
            elements.push_back(CreateElementOfEvent(stage));
        else if (!moment)
            moment = elements.size();
    auto callback = [&](QueueElementRef wrapped) {
        return std::make_shared<GameEventCallbackQueueDecoratorElement>(std::move(wrapped), _inputBlocker, gameEvent,
                                                                        _tutorialFacade);
    };
    if (moment && *moment < elements.size())
        elements[*moment] = callback(elements[*moment]);
    else
        elements.push_back(callback(nullptr));
    std::erase(elements, nullptr);
    return elements;
}

/// Its own windows need no rule, and hear that they open by themselves.
QueueElementRef QueueElementAdapterBuilderFacade::CreateElementOfEvent(const QueueElement& element) const {
    if (element.Type == SelectTypeEnum::Window && !_checker.HasRule(element.WindowType))
        return std::make_shared<WindowQueueElement>(element.WindowType, CustomObject(true));
    return CreateElement(element);
}
