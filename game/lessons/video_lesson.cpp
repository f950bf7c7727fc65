// After a won level: a video brings more coins.
#include "engine/ui/button.h"
#include "game/lessons/lesson.h"
#include "game/ui/level_screens/win_window_view.h"
#include "game/ui/mascot/mascot.h"

namespace {

class AdTutorialWindowScenario final : public Lesson {
public:
    struct Services {
        LessonServices Lesson;
        WinWindowTargets& Window;
        IMascotFactory& Mascot;
    };
    explicit AdTutorialWindowScenario(const Services& services)
        : Lesson(TutorialNameType::Ad, services.Lesson), _services(services) {}

protected:
    Task<> Teach() override {
        constexpr float UntilAllIsShown = 4;
        Button& video = *_services.Window.AdButton;
        if (!video.Object().IsActive()) co_return; // there is none now
        co_await WithoutTouches(UntilAllIsShown);
        IMascotStateController& mascot = _services.Mascot.GetMascotStateController();
        mascot.SetState(MascotState::None);
        TutorialDataModel praise = Screen().Say(1, DirectionType::UpperCenter).Bright();
        co_await Show(praise);

        TutorialDataModel offer = Screen().Say(2, DirectionType::UpperCenter, MascotFace::Sly).Bright().OrElsewhere();
        offer.TapOn(&video.Object(), {.HideRing = true, .MittenOffset = {100, 0}});
        bool wantsToWatch = co_await Show(offer);
        Progress().SaveTutorial(Name());
        mascot.SetState(MascotState::Sly);
        Finish();
        (wantsToWatch ? video : *_services.Window.TapButton).Clicked();
    }

private:
    Services _services;
};

} // namespace

WINDOW_SCENARIO(AdTutorial, AdTutorialWindowScenario)
