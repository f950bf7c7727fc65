#include "tools/playing/lesson_pupil.h"

#include "engine/application/scenes.h"
#include "engine/inject/container.h"
#include "game/lessons/lesson_window.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/windows/ui_manager.h"
#include "tools/playing/hands.h"
#include "tools/playing/lesson_screens.h"

bool LessonPupil::IsSpokenTo() { return OpenLessonScreen(); }

std::optional<TutorialNameType> LessonPupil::Speaker() {
    TutorialWindowView* screen = OpenLessonScreen();
    if (!screen || !screen->Screen().Phrase) return {};
    return screen->Screen().Phrase->Type;
}

bool LessonPupil::Listen() {
    constexpr double ReadingTime = 1.2;
    TutorialWindowView* screen = OpenLessonScreen();
    if (!screen) return false;
    if (_screen != screen) {
        _screen = screen;
        _since = _hands.Seconds();
    }
    if (_hands.Seconds() - _since > ReadingTime) {
        _since = _hands.Seconds();
        if (OnRead) OnRead();
        LessonTap tap = TapThatIsAskedFor(*screen);
        _hands.TapAt(tap.Place);
        if (tap.IsDouble) _hands.TapAt(tap.Place);
    }
    return true;
}

bool LessonPupil::IsLessonRunning() {
    Container* scene = Scenes::Services();
    return OpenLessonScreen() ||
           (scene && (scene->Get<ITutorialFacade>().IsTutorialActive() ||
                      scene->Get<IUIManager>().GetCurrentWindowScenario() == WindowScenarioType::Tutorial));
}

void LessonPupil::Learn(double seconds) {
    _hands.WaitFor(Hands::UsualPatience, [] {
        if (!IsLessonRunning()) throw std::runtime_error("no lesson begins");
        return true;
    });
    for (double end = _hands.Seconds() + seconds; IsLessonRunning(); _hands.Frame()) {
        if (_hands.Seconds() > end) throw std::runtime_error("the lesson does not end");
        Listen();
    }
}
