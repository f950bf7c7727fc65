// How a dish is taught: one guest is there, the player cooks for him, and serves him.
#pragma once
#include "game/lessons/kitchen_lesson.h"

class RestaurantLesson : public KitchenLesson {
protected:
    using KitchenLesson::KitchenLesson;
    using Dishware = KitchenDishware;
    static constexpr auto Above = DirectionType::UpperRight; // the guest and the kitchen are seen

    /// How an appliance is shown, in the units of the kitchen.
    struct Look {
        int Phrase = 0; // that the mascot says to it
        float Size = 2.5f;
        int Number = 0;                 // of several that belong together
        std::optional<Dishware> Onto{}; // where it goes is shown, too
    };

    /// Somebody stands there at once, and the others follow.
    Task<> WelcomeGuests() {
        _guest = CallVisitor();
        BeginQueue();
        co_await Wait(_guest);
    }
    /// The level has called him.
    Task<> WaitForGuest() {
        co_await Until([this] { return !Kitchen().Visitors.Visitors().empty(); });
        _guest = Kitchen().Visitors.Visitors().front();
        co_await Wait(_guest);
    }

    /// Beside the guest.
    Task<> Say(int phrase) {
        HighlightedObjectDataModel guest = LikeAnOrder;
        guest.HideRing = true;
        TutorialDataModel screen = Screen().Say(phrase, Above).Point(OrderOf(_guest), guest).Bright();
        co_await Show(screen);
    }
    /// The player taps on it, and it does what it does.
    Task<> LetTap(Dishware dishware, Look look) {
        TutorialDataModel screen = ScreenWith(look);
        if (look.Onto) screen.Point(Place(*look.Onto), Highlight(look));
        screen.TapOn(Place(dishware), Highlight(look));
        co_await Show(screen);
        Tap(dishware);
    }
    /// He looks on until it is ready.
    Task<> LetCook(Dishware dishware, Look look) {
        Open(ScreenWith(look).Point(Place(dishware), Highlight(look)));
        co_await Cook(dishware);
    }
    /// The guest gets what lies there, and the player has learned it.
    Task<> LetServe(Dishware dishware, Look look) {
        TutorialDataModel screen =
            ScreenWith(look).TapOn(Place(dishware), Highlight(look)).Point(OrderOf(_guest), LikeAnOrder);
        co_await Show(screen);
        Learn();
        ResumeLevel();
        Tap(dishware);
    }

    /// Counts when the level is won.
    virtual void Learn() { Progress().SaveTutorialToCache(Name()); }

    Visitor _guest;

private:
    TutorialDataModel ScreenWith(const Look& look) const {
        return look.Phrase > 0 ? Screen().Say(look.Phrase, Above) : Screen();
    }
    static HighlightedObjectDataModel Highlight(const Look& look) {
        return {.Size = look.Size,
                .CounterText = look.Number > 0 ? std::to_string(look.Number) : "",
                .CounterTextPos = CounterTextPos::LeftUp};
    }
};
