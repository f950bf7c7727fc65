// A lesson is told from top to bottom: what it shows and what it waits for stand in the order in which they happen.
//
//     class GlobalMapButtonTutorial final : public Lesson {
//     public:
//         struct Services { LessonServices Lesson; TownTargets& Town; };
//         explicit GlobalMapButtonTutorial(const Services& services)
//             : Lesson(TutorialNameType::GlobalMapButton, services.Lesson), _services(services) {}
//     protected:
//         Task<> Teach() override {
//             co_await Show(Screen().Say(1).TapOn(&_services.Town.MapButton->Object()));
//             Progress().SaveTutorial(Name());
//         }
//     };
//     WINDOW_SCENARIO(GlobalMapButtonTutorial, GlobalMapButtonTutorial)
//
// When the player leaves in the middle, nothing of it stays. Whatever fails in it, the game goes on without it.
#pragma once
#include "game/lessons/lesson_screen.h"
#include "game/tutorials/tutorials_progress.h"
#include "game/ui/windows/window_scenario.h"

class IInputBlocker;
class IPauseAvailableProvider;
class ITutorialAnalyticsEventObserver;

struct LessonServices {
    IWindowControllerProvider& WindowControllers;
    ITutorialsProgressProvider& Progress;
    IPauseAvailableProvider& PauseAvailable;
    IInputBlocker& InputBlocker;
    ITutorialAnalyticsEventObserver& Analytics;
};

class Lesson : public WindowScenario {
public:
    using Services = LessonServices;
    /// As long as it lasts, the player cannot pause. One of another type makes room for those that come later.
    Lesson(TutorialNameType name, const LessonServices& services,
           WindowScenarioType type = WindowScenarioType::Tutorial);
    void Execute(const CustomObject&) final;
    void BlockBy(WindowScenarioType scenarioType) override;

protected:
    virtual Task<> Teach() = 0;
    /// Rows for the windows that it leads through.
    void InitializeActions() override {}

    /// Shows a screen, in the place of the one before, until the player has done what it asks for. False when he has
    /// tapped elsewhere instead.
    Task<bool> Show(TutorialDataModel screen);
    /// For analytics, what is shown next belongs to the same step as the screen before.
    void StayInStep() { _staysInStep = true; }
    /// Only shows it: something else ends it.
    void Open(TutorialDataModel screen);
    void CloseScreen();
    /// The game is seen, and takes no taps.
    void OnlyWatch() { Open(Screen().Bright()); }
    /// No taps at all. For moments, as nothing says why.
    Task<> WithoutTouches(float seconds);
    /// The game goes on, and everybody hears that the lesson is over, learned or not. Else that comes when Teach ends;
    /// what stands after this is done in the game itself.
    virtual void Finish();

    TutorialNameType Name() const { return _name; }
    TutorialDataModel Screen() const { return TutorialDataModel(_name); }
    ITutorialsProgressProvider& Progress() const { return _services.Progress; }

private:
    Task<> Run();

    TutorialNameType _name;
    LessonServices _services;
    bool _couldPause; // not when the level is over, or has yet to begin: then whoever begins it allows that
    bool _isScreenOpen = false;

    // For analytics.
    int _step = 0;
    bool _staysInStep = false, _isNewStep = false;
};
