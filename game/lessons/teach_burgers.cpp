// The second restaurant.
#include "game/lessons/kitchen_lesson.h"

using Name = TutorialNameType;

namespace {

/// On its second level: orders are longer now.
class TeachToCookBurgerAdd final : public KitchenLesson {
public:
    explicit TeachToCookBurgerAdd(const Services& services) : KitchenLesson(Name::TeachToCookBurgersAdd, services) {}

protected:
    Task<> Teach() override {
        co_await Until([this] { return !Kitchen().Visitors.Visitors().empty(); });
        Visitor guest = Kitchen().Visitors.Visitors().front();
        co_await Wait(guest);
        TutorialDataModel screen = Screen().Say(1).Point(OrderOf(guest), LikeAnOrder);
        co_await Show(screen);
        Progress().SaveTutorialToCache(Name());
    }
};

} // namespace

WINDOW_SCENARIO(TeachToCookBurgersAdd, TeachToCookBurgerAdd)
