// The boosters that the player uses in a level: whoever has one sees what it is for when his guests lose patience.
#include "game/analytics/tutorial_analytics.h"
#include "game/kitchen/visitors/visitor_mood.h"
#include "game/lessons/kitchen_lesson.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/boosters/views/booster_button.h"
#include "game/ui/level_screens/kitchen_gameplay_window.h"

using Name = TutorialNameType;

namespace {

class BoosterLesson : public KitchenLesson {
public:
    struct Services {
        KitchenLessonServices Kitchen;
        IUserBoosterProvider& Boosters;
        const VisitorLevelModel& Level;
    };

protected:
    using KitchenLesson::KitchenLesson;

    /// They have stood there for a while, and are about to leave.
    Task<> LosePatience(std::vector<Visitor> guests) {
        constexpr float Left = 3;
        co_await WithoutTouches(0.2f);
        for (const Visitor& guest : guests) guest->VisitorMoodController().SetTimeLeft(Left);
        co_await WithoutTouches(0.5f);
        PauseLevel();
    }
    /// The player taps on the booster, and it acts.
    Task<> LetUse(Ref<IButtonBoosterView> booster, TutorialDataModel screen) {
        screen.TapOn(booster ? &booster->Transform() : nullptr, {.FlipMitten = true});
        co_await Show(screen);
        Progress().SaveTutorial(Name());
        Finish();
        if (booster) booster->Click();
    }
};

/// It is a part of the level: what the level asks for while it runs is not refused.
class IngameBoosterTutorial final : public BoosterLesson {
public:
    explicit IngameBoosterTutorial(const Services& services)
        : BoosterLesson(Name::InGameBooster, services.Kitchen, WindowScenarioType::KitchenGameplay),
          _boosters(services.Boosters) {}

protected:
    Task<> Teach() override {
        Visitor guest = CallVisitor();
        BeginQueue();
        if (!guest || _boosters.GetBoosterAmount(KitchenBoosterType::SuperDoughnut) == 0) {
            Kitchen().Lesson.Analytics.OnTutorialStepStartEvent(Name(), 1); // and no more
            co_return;
        }
        OnlyWatch();
        co_await LosePatience({guest});
        TutorialDataModel worry =
            Screen().Say(1, DirectionType::DownCenter, MascotFace::Surprised).Point(OrderOf(guest), LikeAnOrder);
        co_await Show(worry);
        TutorialDataModel help = Screen().Say(2, DirectionType::DownCenter).Point(OrderOf(guest), LikeAnOrder);
        co_await LetUse(Kitchen().Targets.InGameBoosterButton, help);
    }

private:
    IUserBoosterProvider& _boosters;
};

class FreezingBoosterTutorial final : public BoosterLesson {
public:
    explicit FreezingBoosterTutorial(const Services& services)
        : BoosterLesson(Name::FreezingBooster, services.Kitchen), _services(services) {}

protected:
    Task<> Teach() override {
        if (_services.Boosters.GetBoosterAmount(KitchenBoosterType::Freezing) == 0) {
            if (_services.Level.ActivateQueueFromTutorial) BeginQueue();
            co_return;
        }
        std::vector<Visitor> guests = FillCounter();
        co_await LosePatience(guests);
        TutorialDataModel worry = Screen().Say(1, DirectionType::DownCenter, MascotFace::Surprised);
        if (!guests.empty()) PointAlongCounter(worry, guests.front()->VisitorView().Transform());
        co_await Show(worry);
        TutorialDataModel help = Screen().Say(2, DirectionType::DownCenter);
        co_await LetUse(Kitchen().Targets.FreezingBoosterButton, help);
        BeginQueue();
    }

private:
    std::vector<Visitor> FillCounter() {
        for (const Visitor& guest : std::vector(Kitchen().Visitors.Visitors())) HurryUp(*guest);
        while (CallVisitor()) {
        }
        return Kitchen().Visitors.Visitors();
    }

    static void PointAlongCounter(TutorialDataModel& screen, SceneObject& guest) {
        constexpr Vector2 Middle{0, 1.9f}, Shape{2.85f, 0.7f};
        screen.Point(&guest, {.Offset = Middle - guest.Position().XY(), .Size = 6, .Scale = Shape, .HideRing = true});
    }

    Services _services;
};

} // namespace

WINDOW_SCENARIO(InGameTutorialBooster, IngameBoosterTutorial)
WINDOW_SCENARIO(FreezingBoosterTutorial, FreezingBoosterTutorial)
