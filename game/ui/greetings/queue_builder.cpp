#include "game/ui/greetings/queue_builder.h"

#include "engine/base/type_names.h"
#include "game/events/game_event_facade.h"
#include "game/frame/log/logger.h"
#include "game/ui/greetings/greeting_rules.h"

#include <algorithm>
#include <stdexcept>

// ---- All groups

std::vector<QueueElementRef>
QueueElementAdapterBuilderFacade::BuildQueue(const std::vector<WindowQueueGroupModel>& groups, int maxActiveElements) {
    std::vector<QueueElementRef> built;
    for (const WindowQueueGroupModel& group : groups) {
        auto hasRoom = [&] {
            return group.IgnoreMaxActiveElementsInQueue || static_cast<int>(built.size()) < maxActiveElements;
        };
        if (!group.UseConfigAsset) {
            for (const QueueElement& element : group.WindowQueue)
                if (hasRoom()) BuildElement(element, built);
            continue;
        }
        for (const auto& element : group.QueueGroupModelConfigAsset.WindowQueue) {
            if (!element || element->Kind == QueueElementKind::GameEvent) continue;
            QueueElementRef created = CreateElement(element); // also when there is no room any more
            if (created && hasRoom()) built.push_back(std::move(created));
        }
    }
    return built;
}

QueueElementRef QueueElementAdapterBuilderFacade::CreateWindow(WindowType windowType) const {
    return std::make_shared<WindowQueueElement>(windowType, _checker.PayloadOf(windowType));
}

void QueueElementAdapterBuilderFacade::BuildElement(const QueueElement& element, std::vector<QueueElementRef>& built) {
    if (!_checker.CanShow(element)) return;
    switch (element.Type) {
    case SelectTypeEnum::Window: return built.push_back(CreateWindow(element.WindowType));
    case SelectTypeEnum::Tutorial:
        built.push_back(std::make_shared<TutorialQueueElement>(element.TutorialStartEventType, _tutorialFacade));
        return;
    case SelectTypeEnum::GameEvent: return BuildGameEvent(element.GameEventType, built);
    }
    throw std::out_of_range(Format("unknown kind of greeting: {0}", element.Type));
}

// ---- Timed events

namespace {

/// Null when the event has nothing to tell now.
const QueueStages* FinalStages(const IGameEventScenarioFacade& gameEvent) {
    const IGameEventScenario& scenario = gameEvent.Scenario();
    if (gameEvent.State() == GameEventState::WaitInit) return &scenario.InitialStages();
    if (gameEvent.State() != GameEventState::WaitComplete) return nullptr;
    switch (gameEvent.EventResult()) {
    case GameEventResultType::SuccessFull: return &scenario.SuccessfulStages();
    case GameEventResultType::Failed: return &scenario.FailScenarioStages();
    case GameEventResultType::None:
    case GameEventResultType::InProcess: return nullptr;
    }
    throw std::out_of_range(Format("unknown result of a timed event: {0}", gameEvent.EventResult()));
}

} // namespace

void QueueElementAdapterBuilderFacade::BuildGameEvent(GameEventType gameEventType,
                                                      std::vector<QueueElementRef>& built) {
    IGameEventScenarioFacade* gameEvent = _gameEvents.GetGameEvent(gameEventType);
    const QueueStages* stages = gameEvent ? FinalStages(*gameEvent) : nullptr;
    if (!stages) return;
    for (QueueElementRef& element : BuildGameEventWindowQueue(*stages, *gameEvent)) built.push_back(std::move(element));
}

std::vector<QueueElementRef>
QueueElementAdapterBuilderFacade::BuildGameEventWindowQueue(const QueueStages& stages,
                                                            IGameEventScenarioFacade& gameEvent) {
    std::vector<QueueElementRef> elements; // a place stays empty where something may not greet now
    std::optional<size_t> moment;          // before which the event begins or ends
    for (const auto& stage : stages) {
        if (!stage) continue;
        if (stage->Kind == QueueElementKind::GameEvent && !moment)
            moment = elements.size();
        else
            elements.push_back(CreateElement(stage));
    }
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

QueueElementRef
QueueElementAdapterBuilderFacade::CreateElement(const std::shared_ptr<const WindowQueueElementConfigAsset>& element) {
    if (!_checker.CanShow(*element)) return nullptr;
    if (auto dialogue = std::dynamic_pointer_cast<const DialogueWindowQueueElementConfigAsset>(element))
        return std::make_shared<DialogueQueueElementAdapter>(_dialogueCommandExecution, dialogue);
    if (auto* lesson = dynamic_cast<const TutorialWindowQueueElementConfigAsset*>(element.get()))
        return std::make_shared<TutorialQueueElement>(lesson->TutorialStartEventType, _tutorialFacade);
    if (auto* window = dynamic_cast<const ShowWindowQueueElement*>(element.get()))
        return CreateWindow(window->WindowType);
    const WindowQueueElementConfigAsset& unknown = *element;
    Logger::LogError("Not Implemented " + TypeName(typeid(unknown)));
    return nullptr;
}
