// The first cookie of the hunt: it lies on a dish of the first visitor, and who serves that has it.
#include "game/kitchen/visitors/cascading_event_orders.h"
#include "game/lessons/kitchen_lesson.h"
#include "game/ui/windows/window_controller_factory.h"

namespace {

class CascadingGameEventTutorial final : public KitchenLesson {
public:
    struct Services {
        KitchenLessonServices Kitchen;
        ICascadingEventOrdersModel& Cookies;
    };
    explicit CascadingGameEventTutorial(const Services& services)
        : KitchenLesson(TutorialNameType::CascadingGameEvent, services.Kitchen), _cookies(services.Cookies) {}

protected:
    Task<> Teach() override {
        constexpr float TooLong = 20; // then the next level teaches it
        Visitor guest;
        co_await Until([&] { return (guest = FindWithCookie()) != nullptr; }, TooLong);
        if (!guest) co_return;
        co_await Wait(guest);
        HighlightedObjectDataModel onlyOrder{.Offset = {0.95f, 0.1f}, .Size = 4, .Scale = Vector2{0.75f, 1}};
        co_await Show(Screen().Say(1, DirectionType::DownCenter).Point(OrderOf(guest), onlyOrder));
        Progress().SaveTutorial(Name());
    }

private:
    /// Who has just come, or is on his way.
    Visitor FindWithCookie() const {
        for (const Visitor& guest : Kitchen().Visitors.Visitors())
            for (int dish = 0; dish < guest->Order().DishCount(); dish++)
                if (_cookies.Contains(guest->Order().OrderModel(), dish)) return guest;
        return nullptr;
    }

    ICascadingEventOrdersModel& _cookies;
};
WINDOW_SCENARIO(CascadingGameEventTutorial, CascadingGameEventTutorial)

} // namespace
