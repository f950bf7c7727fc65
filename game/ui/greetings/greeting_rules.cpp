#include "game/ui/greetings/greeting_rules.h"

#include "game/events/game_event_facade.h"
#include "game/level/level_events.h"
#include "game/level/lives/first_endless_life.h"
#include "game/level/shared_scene_parameters.h"
#include "game/ui/windows/session_windows.h"

#include <stdexcept>

// ---- What may greet

CanShowQueueElementChecker::CanShowQueueElementChecker(Services services,
                                                       const std::vector<ICanShowWindowElementChecker*>& checkers)
    : _services(services) {
    for (ICanShowWindowElementChecker* checker : checkers)
        for (WindowType windowType : checker->AvailableElementToCheck()) _checkers[windowType] = checker;
}

bool CanShowQueueElementChecker::CanShow(const QueueElement& element) {
    switch (element.Type) {
    case SelectTypeEnum::Window: return CanShowWindow(element.WindowType, false);
    case SelectTypeEnum::Tutorial: return CanStartTutorial(element.TutorialStartEventType);
    case SelectTypeEnum::GameEvent: return CanShowGameEvent(element);
    }
    throw std::out_of_range(Format("unknown kind of greeting: {0}", element.Type));
}

bool CanShowQueueElementChecker::CanShow(const WindowQueueElementConfigAsset& element) {
    if (auto* lesson = dynamic_cast<const TutorialWindowQueueElementConfigAsset*>(&element))
        return CanStartTutorial(lesson->TutorialStartEventType);
    if (auto* window = dynamic_cast<const ShowWindowQueueElement*>(&element))
        return CanShowWindow(window->WindowType, true);
    return true;
}

bool CanShowQueueElementChecker::CanShowWindow(WindowType windowType, bool withoutRule) {
    switch (windowType) {
    case WindowType::EndlessLifeWindow: return _services.EndlessLife.CanGiveEndlessLife();
    case WindowType::RateUs: return CanShowRateUs();
    case WindowType::SelectLevelWindow: // once for each won level
        return std::exchange(_services.SharedSceneParameters.NeedOpenStartLevelWindowAtStartMetaScene, false);
    default: break;
    }
    auto checker = _checkers.find(windowType);
    return checker == _checkers.end() ? withoutRule : checker->second->CanShow(windowType);
}

CustomObject CanShowQueueElementChecker::PayloadOf(WindowType windowType) const {
    auto checker = _checkers.find(windowType);
    return checker == _checkers.end() ? CustomObject() : checker->second->PayloadOf(windowType);
}

bool CanShowQueueElementChecker::CanShowRateUs() {
    if (_services.SessionWindows.IsRateUsWindowWasShow()) return false;
    bool canShow = _services.LevelEvents.IsEventAvailable(LevelEventType::ShowRateUsWindow);
    if (canShow) _services.SessionWindows.SetRateUsWindowWasShow(true);
    return canShow;
}

bool CanShowQueueElementChecker::CanStartTutorial(TutorialStartEventType startEventType) {
    return startEventType != TutorialStartEventType::None && _services.Tutorials.CheckTutorial(startEventType);
}

bool CanShowQueueElementChecker::CanShowGameEvent(const QueueElement& element) {
    switch (element.EventState) {
    case GameEventState::None:
    case GameEventState::Working:
    case GameEventState::Completed: return false;
    case GameEventState::WaitInit:
    case GameEventState::WaitComplete: {
        IGameEventScenarioFacade* gameEvent = _services.GameEvents.GetGameEvent(element.GameEventType);
        return gameEvent && gameEvent->State() == element.EventState;
    }
    }
    throw std::out_of_range(Format("unknown state of a timed event: {0}", element.EventState));
}
