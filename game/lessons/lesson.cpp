#include "game/lessons/lesson.h"

#include "engine/base/at_end.h"
#include "engine/base/boundary.h"
#include "game/analytics/tutorial_analytics.h"
#include "game/frame/time/application_pause.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/window_controller_factory.h"

Lesson::Lesson(TutorialNameType name, const LessonServices& services, WindowScenarioType type)
    : WindowScenario(type, services.WindowControllers),
      _name(name),
      _services(services),
      _couldPause(services.PauseAvailable.PauseAvailable()) {
    _services.PauseAvailable.SetPauseAvailable(false);
}

void Lesson::Execute(const CustomObject&) {
    UpdateState(WindowScenarioState::InProgress);
    StartTask(this, Run());
}

Task<> Lesson::Run() {
    try {
        co_await Teach();
    } catch (...) {
        ReportError("a lesson");
    }
    Finish();
}

void Lesson::Finish() {
    if (State() == WindowScenarioState::Completed) return;
    CloseScreen();
    if (_couldPause) _services.PauseAvailable.SetPauseAvailable(true);
    OnCompleted();
    Progress().InvokeTutorialComplete(_name);
}

// ---- Its screens

Task<bool> Lesson::Show(TutorialDataModel screen) {
    struct Answer {
        Moment Given;
        bool IsRight = false;
    };
    auto answer = std::make_shared<Answer>();
    screen.NextAction = [answer] {
        answer->IsRight = true;
        answer->Given.Happen();
    };
    if (screen.EndsElsewhere) screen.MissClickAction = [answer] { answer->Given.Happen(); };
    Open(std::move(screen));
    co_await NextFrame(); // others may have had to open or close before it
    if (!WindowControllers().GetController(WindowType::TutorialWindow))
        throw std::runtime_error("The window of a lesson has not opened");
    co_await answer->Given;
    CloseScreen();
    co_return answer->IsRight;
}

void Lesson::Open(TutorialDataModel screen) {
    CloseScreen();
    OnAddWindow(WindowType::TutorialWindow, CustomObject(std::move(screen)));
    _isScreenOpen = true;
    _isNewStep = !std::exchange(_staysInStep, false);
    if (_isNewStep) _services.Analytics.OnTutorialStepStartEvent(_name, ++_step);
}

void Lesson::CloseScreen() {
    if (!std::exchange(_isScreenOpen, false)) return;
    if (IWindowController* window = WindowControllers().GetController(WindowType::TutorialWindow)) window->Close();
    if (_isNewStep) _services.Analytics.OnTutorialStepFinishEvent(_name, _step);
}

void Lesson::BlockBy(WindowScenarioType scenarioType) {
    WindowScenario::BlockBy(scenarioType);
    if (scenarioType != WindowScenarioType::Tutorial) return;
    StopTasks(this);
    Finish();
}

// ---- Waiting

Task<> Lesson::WithoutTouches(float seconds) {
    IInputBlocker& blocker = _services.InputBlocker; // also when the lesson itself has gone
    blocker.Block();
    AtEnd unblock([&blocker] { blocker.Unblock(); });
    co_await Delay(seconds);
}
