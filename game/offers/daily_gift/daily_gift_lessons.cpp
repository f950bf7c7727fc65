// What the player learns about the gift of the day, and about the bar below it.
#include "engine/ui/button.h"
#include "game/lessons/lesson.h"
#include "game/offers/daily_gift/daily_gift_window.h"
#include "game/ui/windows/window_controller_factory.h"

namespace {

/// The first one. It counts as learned together with the gift: whoever closes the game before that begins again.
class DailyGiftTutorialWindowScenario final : public Lesson {
public:
    struct Services {
        LessonServices Lesson;
        DailyGiftTargets& Targets;
        DailyGifts& Gifts;
    };
    explicit DailyGiftTutorialWindowScenario(const Services& services)
        : Lesson(TutorialNameType::DailyGift, services.Lesson), _services(services) {}

protected:
    Task<> Teach() override {
        if (_services.Gifts.Boxes().empty()) co_return Progress().SaveTutorial(Name()); // it would come again and again
        OnAddWindow(WindowType::DailyGiftWindow, CustomObject(DailyGiftWindowModel{.IsTutorial = true}));
        co_await NextFrame(); // it opens when this scenario has been seen to begin
        OnlyWatch();
        co_await Until([this] { return _services.Targets.MixButton || !IsOpen(); });
        if (!IsOpen()) co_return;
        TutorialDataModel screen = Screen().Say({.Type = Name(), .Index = 1, .Position = Vector2{200, 455}}).Bright();
        screen.TapOn(&_services.Targets.MixButton->Object(), {.HideRing = true, .MittenOffset = {130, 0}});
        co_await Show(screen);
        if (_services.Targets.MixButton) _services.Targets.MixButton->Clicked();
        co_await Until([this] { return Progress().IsTutorialComplete(Name()) || !IsOpen(); });
    }

private:
    bool IsOpen() { return WindowControllers().GetController(WindowType::DailyGiftWindow) != nullptr; }

    Services _services;
};

/// One screen about the bar.
class CalendarLesson : public Lesson {
public:
    struct Services {
        LessonServices Lesson;
        DailyGiftTargets& Targets;
    };
    CalendarLesson(TutorialNameType name, const Services& services)
        : Lesson(name, services.Lesson), _services(services) {}

protected:
    Task<> Teach() override {
        TutorialDataModel screen = Screen().Say(1).OrElsewhere();
        screen.Point(_services.Targets.Calendar.Get(), {.HideRing = true});
        co_await Show(screen);
        Progress().SaveTutorial(Name());
    }

private:
    Services _services;
};

class GiftsCalendarTutorialWindowScenario final : public CalendarLesson {
public:
    explicit GiftsCalendarTutorialWindowScenario(const Services& services)
        : CalendarLesson(TutorialNameType::GiftsCalendar, services) {}
};

class GiftsCalendarDropProgressTutorialWindowScenario final : public CalendarLesson {
public:
    explicit GiftsCalendarDropProgressTutorialWindowScenario(const Services& services)
        : CalendarLesson(TutorialNameType::GiftsCalendarDropProgress, services) {}
};

} // namespace

WINDOW_SCENARIO(DailyGiftTutorial, DailyGiftTutorialWindowScenario)
WINDOW_SCENARIO(GiftsCalendarTutorial, GiftsCalendarTutorialWindowScenario)
WINDOW_SCENARIO(GiftsCalendarDropProgressTutorial, GiftsCalendarDropProgressTutorialWindowScenario)
