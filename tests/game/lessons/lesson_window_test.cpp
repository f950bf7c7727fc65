#include "game/lessons/lesson_window.h"

#include "engine/device/screen.h"
#include "engine/ui/canvas.h"
#include "game/ui/windows/ui_manager.h"
#include "game/ui/windows/window_controller.h"
#include "game/ui/windows/window_controller_factory.h"
#include "tests/game/played_game.h"

namespace {

struct LessonWindow : PlayedGame {
    int Right = 0, Beside = 0; // taps that the lesson has heard of
    SceneObject* Thing = nullptr;

    void SetUp() override {
        BeginToPlay();
        Thing = &Stage::Running()->Make("Thing");
    }
    static TutorialDataModel Lesson() { return TutorialDataModel(TutorialNameType::TeachToCookPancake); }
    void Open(TutorialDataModel screen) {
        screen.NextAction = [this] { Right++; };
        screen.MissClickAction = [this] { Beside++; };
        Get<IUIManager>().AddWindow(WindowType::TutorialWindow, CustomObject(std::move(screen)));
    }
    static void Close() { Get<IWindowControllerProvider>().GetController(WindowType::TutorialWindow)->Close(); }
    Vector2 PlaceOfThing() const { return Stage::Running()->MainCamera()->ToScreen(Thing->Position().XY()); }
    std::string Taps() { return fmt::format("{} right, {} beside", std::exchange(Right, 0), std::exchange(Beside, 0)); }
};

Rect OnScreen(const SceneObject& object) { return Canvas::ToScreen(object).Around(UiRect::Find(object)->Area()); }

/// Of the window that is open, in the order in which the lesson named them.
std::vector<Rect> Marks() {
    std::vector<Rect> marks;
    for (LessonMark* mark : Stage::Running()->FindAll<LessonMark>()) marks.push_back(OnScreen(mark->Object()));
    return marks;
}

} // namespace

TEST_F(LessonWindow, PointsAtThingsOnEveryScreenWhileTheyMoveAndNeverHidesThem) {
    for (Vector2 size : {Vector2{1280, 720}, {1024, 768}, {1600, 720}}) {
        Screen::Resize(static_cast<int>(size.X), static_cast<int>(size.Y));
        Pass(0.1f);
        SceneObject* bar = Seen("KitchenGameplay/GoalBar");
        for (DirectionType direction : ValuesOf<DirectionType>()) {
            Open(Lesson().Say(1, direction).TapOn(Thing, {.Offset = {0.5f, 0}, .Size = 2}).Point(bar));
            for (Vector2 place : {Vector2{-6, -3}, {0, 0}, {5, 3}, {7, -4}}) {
                Thing->SetPosition(place);
                Pass(0.5f);
                SCOPED_TRACE(fmt::format("{} x {}, {}, at {}", size.X, size.Y, NameOf(direction), place.X));
                std::vector<Rect> marks = Marks();
                ASSERT_EQ(marks.size(), 2u);
                float unit = Stage::Running()->MainCamera()->ToScreen().A;
                EXPECT_LT(Distance(marks[0].Centre(), PlaceOfThing() + Vector2{0.5f * unit, 0}), 0.1f);
                EXPECT_NEAR(marks[0].Width(), 2 * unit, 0.1f);
                EXPECT_LT(Distance(marks[1].Centre(), OnScreen(*bar).Centre()), 0.1f);
                Rect phrase = OnScreen(*Seen("TutorialWindow/Phrase"));
                for (const Rect& mark : marks) EXPECT_FALSE(phrase.Overlaps(mark));
            }
            Close();
            Pass(0.5f);
        }
    }
}

TEST_F(LessonWindow, HearsTheRightTapsOnce) {
    const Vector2 elsewhere = {40, 300};

    Open(Lesson().Say(1)); // a tap anywhere, after a while
    Touch(elsewhere);
    EXPECT_EQ(Taps(), "0 right, 0 beside");
    Pass(1);
    Touch(elsewhere);
    Touch(elsewhere);
    EXPECT_EQ(Taps(), "1 right, 0 beside");
    Close();

    Open(Lesson().TapOn(Thing, {.Size = 2}));
    Pass(0.5f);
    Touch(elsewhere);
    EXPECT_EQ(Taps(), "0 right, 1 beside");
    Touch(PlaceOfThing());
    EXPECT_EQ(Taps(), "1 right, 0 beside");
    Close();

    Open(Lesson().DoubleTapOn(Thing, {.Size = 2}).OrElsewhere());
    Pass(0.5f);
    Touch(elsewhere);
    Touch(PlaceOfThing());
    Pass(0.5f);
    Touch(PlaceOfThing());
    EXPECT_EQ(Taps(), "0 right, 0 beside");
    Pass(0.5f);
    Touch(PlaceOfThing());
    Touch(PlaceOfThing());
    EXPECT_EQ(Taps(), "1 right, 0 beside");
    Pass(0.5f);
    Touch(elsewhere);
    EXPECT_EQ(Taps(), "0 right, 1 beside");
    Close();

    Open(Lesson().DoubleTapOn(Thing, {.Size = 2}));
    for (int slowly = 0; slowly < 4; slowly++) {
        Pass(0.5f);
        EXPECT_EQ(Taps(), "0 right, 0 beside");
        Touch(PlaceOfThing());
    }
    EXPECT_EQ(Taps(), "1 right, 0 beside");

    Close(); // it is still seen to go
    Touch(PlaceOfThing());
    EXPECT_EQ(Taps(), "0 right, 0 beside");
}

TEST_F(LessonWindow, LetsThePlayerGoOnWhenWhatHeShouldTapOnHasGone) {
    Open(Lesson().TapOn(Thing, {.Size = 2}));
    Pass(1.1f);
    Thing->Destroy();
    Touch(Vector2{40, 300});
    EXPECT_EQ(Taps(), "1 right, 0 beside");
}
