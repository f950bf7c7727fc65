#include "tools/robot/lesson_pupil.h"

#include "engine/application/scenes.h"
#include "engine/inject/container.h"
#include "engine/ui/canvas.h"
#include "game/lessons/lesson_window.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/windows/ui_manager.h"
#include "game/ui/windows/window_controller.h"
#include "game/ui/windows/window_controller_factory.h"
#include "tools/robot/hands.h"

TutorialWindowView* LessonPupil::OpenScreen() {
    if (!Scenes::Services()) return nullptr;
    auto* windows = Scenes::Services()->Find<IWindowControllerProvider>();
    IWindowController* window = windows ? windows->GetController(WindowType::TutorialWindow) : nullptr;
    return window && window->WindowObject() ? window->WindowObject()->Find<TutorialWindowView>() : nullptr;
}

std::optional<TutorialNameType> LessonPupil::Speaker() {
    TutorialWindowView* screen = OpenScreen();
    if (!screen || !screen->Screen().Phrase) return {};
    return screen->Screen().Phrase->Type;
}

bool LessonPupil::Listen() {
    constexpr double ReadingTime = 1.2;
    TutorialWindowView* screen = OpenScreen();
    if (!screen) return false;
    if (_screen != screen) {
        _screen = screen;
        _since = _hands.Seconds();
    }
    if (_hands.Seconds() - _since > ReadingTime) {
        _since = _hands.Seconds();
        if (OnRead) OnRead();
        DoWhatItAsks(*screen);
    }
    return true;
}

void LessonPupil::DoWhatItAsks(const TutorialWindowView& screen) {
    const HighlightedObjectDataModel* wanted = screen.Wanted();
    Rect place = wanted ? screen.PlaceOf(*wanted) : Rect();
    Vector2 finger = Canvas::ToScreen(screen.Object()) * place.Centre();
    bool isDouble = wanted && wanted->DoubleClick;
    _hands.TapAt(finger);
    if (isDouble) _hands.TapAt(finger);
}

bool LessonPupil::IsLessonRunning() {
    Container* scene = Scenes::Services();
    return OpenScreen() ||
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
