#include "game/ui/greetings/greeting_rules.h"

#include "game/frame/settings/servers_config.h"
#include "game/level/level_events.h"
#include "game/level/lives/first_endless_life.h"
#include "game/level/shared_scene_parameters.h"
#include "game/quests/story_in_town.h"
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
    case SelectTypeEnum::Window: return CanShowWindow(element.WindowType);
    case SelectTypeEnum::Tutorial: return CanStartTutorial(element.TutorialStartEventType);
    case SelectTypeEnum::Dialogue:
        return !_services.QuestBook || !_services.QuestBook->ChapterFinished(); // nobody speaks before its reward
    case SelectTypeEnum::GameEvent: break;
    }
    throw std::out_of_range(Format("unknown kind of greeting: {0}", element.Type));
}

bool CanShowQueueElementChecker::CanShowWindow(WindowType windowType) {
    switch (windowType) {
    case WindowType::EndlessLifeWindow: return _services.EndlessLife.CanGiveEndlessLife();
    case WindowType::RateUs: return CanShowRateUs();
    case WindowType::SelectLevelWindow: // once for each won level
        return std::exchange(_services.SharedSceneParameters.NeedOpenStartLevelWindowAtStartMetaScene, false);
    default: break;
    }
    auto checker = _checkers.find(windowType);
    return checker != _checkers.end() && checker->second->CanShow(windowType);
}

CustomObject CanShowQueueElementChecker::PayloadOf(WindowType windowType) const {
    auto checker = _checkers.find(windowType);
    return checker == _checkers.end() ? CustomObject() : checker->second->PayloadOf(windowType);
}

bool CanShowQueueElementChecker::CanShowRateUs() {
    if (!_services.Urls.HasPages() || _services.SessionWindows.IsRateUsWindowWasShow()) return false;
    bool canShow = _services.LevelEvents.IsEventAvailable(LevelEventType::ShowRateUsWindow);
    if (canShow) _services.SessionWindows.SetRateUsWindowWasShow(true);
    return canShow;
}

bool CanShowQueueElementChecker::CanStartTutorial(TutorialStartEventType startEventType) {
    return startEventType != TutorialStartEventType::None && _services.Tutorials.CheckTutorial(startEventType);
}
