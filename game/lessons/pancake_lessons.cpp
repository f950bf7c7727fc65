// The first restaurant. A new player bakes his first pancake, puts something on it, serves quickly, and throws away
// what is left over.
#include "game/analytics/tutorial_analytics.h"
#include "game/frame/time/application_pause.h"
#include "game/kitchen/dishes/dish_model.h"
#include "game/kitchen/dishes/dishware_controller.h"
#include "game/kitchen/dishes/views/garbage_view.h"
#include "game/kitchen/visitors/available_dishes.h"
#include "game/kitchen/visitors/visitor_queue.h"
#include "game/lessons/kitchen_lesson.h"
#include "game/ui/level_screens/kitchen_gameplay_window.h"

#include <algorithm>

using Name = TutorialNameType;
using Dishware = KitchenDishware;
using Ingredient = KitchenIngredient;

namespace {

/// The guests or the seconds that are left. It is read from below.
constexpr Vector2 OnLimit{0, 10};
constexpr auto Aside = DirectionType::UpperRight; // the first guest and his order are seen

/// The first two lessons of a new player: analytics is told how he fares in each of their steps.
class FirstSessionLesson : public KitchenLesson {
public:
    struct Services {
        KitchenLessonServices Kitchen;
        IFirstSessionTutorialAnalyticsAdapter& Steps;
        IAppPauseEventProvider& Application;
    };

protected:
    FirstSessionLesson(TutorialNameType name, const Services& services)
        : KitchenLesson(name, services.Kitchen), _steps(services.Steps), _application(services.Application) {
        _steps.Init(name);
        _application.OnAppPaused().Subscribe(this, &FirstSessionLesson::OnMinimize);
    }
    void Finish() override {
        _application.OnAppPaused().Unsubscribe(this, &FirstSessionLesson::OnMinimize);
        KitchenLesson::Finish();
    }

    void EndStep() { _steps.OnNextStep(); }
    void BeginStep() {
        EndStep();
        _steps.OnShow();
    }
    Task<> ShowStep(TutorialDataModel screen) {
        BeginStep();
        co_await Show(Counting(std::move(screen)));
    }
    /// Taps elsewhere are counted.
    TutorialDataModel Counting(TutorialDataModel screen) {
        screen.MissClickAction = [this] { _steps.OnMissClick(); };
        return screen;
    }

private:
    void OnMinimize() { _steps.OnMinimize(); }

    IFirstSessionTutorialAnalyticsAdapter& _steps;
    IAppPauseEventProvider& _application;
};

class TeachToCookPancake final : public FirstSessionLesson {
public:
    explicit TeachToCookPancake(const Services& services) : FirstSessionLesson(Name::TeachToCookPancake, services) {}

protected:
    Task<> Teach() override {
        const HighlightedObjectDataModel pan{.Offset = {0, 0.1f}, .Size = 2.4f}, plate{.Size = 2.4f};

        PauseLevel();
        TutorialDataModel dough = Screen().Say(1, Aside).TapOn(Place(Dishware::BowlPancakes), {.Size = 2.9f});
        co_await ShowStep(dough);
        Tap(Dishware::BowlPancakes);
        BeginStep();
        HighlightedObjectDataModel cooking = pan;
        cooking.IsObjectsClickable = true; // and does nothing yet
        Open(Counting(Screen().Point(Place(Dishware::PanPancakes), cooking)));
        co_await Cook(Dishware::PanPancakes);
        TutorialDataModel ready = Screen().Say(2, Aside).TapOn(Place(Dishware::PanPancakes), pan);
        co_await ShowStep(ready);
        Tap(Dishware::PanPancakes);
        BeginStep();
        co_await WaitForOrder({Ingredient::PancakePancakes});
        TutorialDataModel serve = Screen().Say(3, Aside).TapOn(Place(Dishware::PlatePancakes), plate);
        co_await ShowStep(serve);
        Tap(Dishware::PlatePancakes);

        BeginStep();
        Visitor thirsty = co_await WaitForOrder({Ingredient::JuicePancakes});
        TutorialDataModel juice = Screen().Say(4, DirectionType::DownRight);
        juice.TapOn(Place(Dishware::JuicePancakes), {.Size = 2.5f}).Point(OrderOf(thirsty), LikeAnOrder);
        co_await ShowStep(juice);
        TutorialDataModel limit = Screen().Say(5, DirectionType::DownRight);
        limit.Point(Kitchen().Targets.RestrictionViewTransform.Get(), {.Offset = OnLimit});
        co_await ShowStep(limit);
        Progress().SaveTutorialToCache(Name());
        ResumeLevel();
        Tap(Dishware::JuicePancakes);
        EndStep();
    }
};

/// Chocolate and berries. The pancake is there already.
class TeachToCookWithSecondaryAdd final : public KitchenLesson {
public:
    explicit TeachToCookWithSecondaryAdd(const Services& services)
        : KitchenLesson(Name::TeachToCookWithSecondaryAdd, services) {}

protected:
    Task<> Teach() override {
        Visitor guest = CallVisitor();
        BeginQueue();
        if (!guest) co_return;
        for (const OrderedDish& ordered : guest->Order().GetDishes())
            Prepare(WithoutToppings(*ordered->DishModel), Recipe::AsItIs);
        co_await Wait(guest);
        TutorialDataModel order = Screen().Say(1).Point(OrderOf(guest), LikeAnOrder);
        co_await Show(order);
        TutorialDataModel chocolate = Screen().TapOn(Place(Dishware::BowlChocolatePancakes), {.Size = 2.71f});
        co_await Show(chocolate);
        Tap(Dishware::BowlChocolatePancakes);
        TutorialDataModel berries = Screen().TapOn(Place(Dishware::BowlBerriesPancakes), {.Size = 2.71f});
        co_await Show(berries);
        Tap(Dishware::BowlBerriesPancakes);
        TutorialDataModel plate = Screen().TapOn(Place(Dishware::PlatePancakes), {.Offset = {0, 0.1f}, .Size = 2.71f});
        plate.Point(OrderOf(guest), LikeAnOrder);
        co_await Show(plate);
        Tap(Dishware::PlatePancakes);
        TutorialDataModel limit = Screen().Say(5, DirectionType::DownCenter);
        limit.Point(Kitchen().Targets.RestrictionViewTransform.Get(), {.Offset = OnLimit});
        co_await Show(limit);
        Progress().SaveTutorialToCache(Name());
    }

private:
    static DishModel WithoutToppings(DishModel dish) {
        for (Ingredient topping : {Ingredient::BerriesPancakes, Ingredient::ChocolatePancakes})
            if (auto found = std::ranges::find(dish.Ingredients, topping); found != dish.Ingredients.end())
                dish.Ingredients.erase(found);
        return dish;
    }
};

/// Three guests stand there, and their dishes are ready.
class ComboTutorial final : public FirstSessionLesson {
public:
    explicit ComboTutorial(const Services& services) : FirstSessionLesson(Name::Combo, services) {}

protected:
    Task<> Teach() override {
        constexpr float Pause = 1; // between two dishes
        std::vector<Serving> servings = SetTables();
        BeginQueue();
        if (servings.empty()) co_return;
        co_await Wait(servings.back().Guest);
        TutorialDataModel dishes = Screen().Say(1);
        for (const Serving& serving : servings) dishes.Point(PlaceOf(*serving.Place), {.Size = 2.4f, .HideRing = true});
        co_await ShowStep(dishes);
        for (size_t i = 0; i < servings.size(); i++) {
            const Serving& serving = servings[i];
            HighlightedObjectDataModel order = LikeAnOrder;
            order.CounterText = std::to_string(i + 1);
            TutorialDataModel screen = Screen().TapOn(
                PlaceOf(*serving.Place),
                {.Size = 2.4f, .CounterText = order.CounterText, .CounterTextPos = CounterTextPos::LeftUp});
            screen.Point(OrderOf(serving.Guest), order);
            co_await ShowStep(screen);
            serving.Place->SetBusy(false);
            Tap(serving.Place);
            OnlyWatch();
            ResumeLevel();
            co_await Delay(Pause);
            PauseLevel();
        }
        BeginStep();
        Progress().SaveTutorialToCache(Name());
    }

private:
    struct Serving {
        Visitor Guest;
        DishwareController* Place;
    };
    std::vector<Serving> SetTables() {
        constexpr int Guests = 3;
        std::vector<Serving> servings;
        for (int i = 0; i < Guests; i++)
            if (Visitor guest = CallVisitor())
                for (const OrderedDish& ordered : guest->Order().GetDishes())
                    if (auto* place = Prepare(*ordered->DishModel, Recipe::FromTheBeginning)) {
                        place->SetBusy(true); // its dish waits for its turn
                        servings.push_back({guest, place});
                    }
        return servings;
    }
};

/// Two dishes for one guest: one of them is left over.
class GarbageTutorial final : public KitchenLesson {
public:
    struct Services {
        KitchenLessonServices Kitchen;
        IGarbageViewFactory& Trash;
        IAvailableForOrderDishesProvider& Menu;
    };
    explicit GarbageTutorial(const Services& services)
        : KitchenLesson(Name::ThrownDishToTrash, services.Kitchen), _services(services) {}

protected:
    Task<> Teach() override {
        Progress().SaveTutorialToCache(Name());
        if (Kitchen().Visitors.Visitors().empty()) co_return;
        Visitor guest = Kitchen().Visitors.Visitors().front();
        std::vector<DishwareController*> places = PrepareTwice();
        if (places.size() < 2) co_return;
        Kitchen().Queue.StopSpawnVisitors();
        HurryUp(*guest);
        BakeAnother();
        co_await Wait(guest);

        SceneObject *surplus = PlaceOf(*places[0]), *wanted = PlaceOf(*places[1]);
        Vector2 between = (wanted->Position().XY() - surplus->Position().XY()) / 2;
        TutorialDataModel both =
            Screen().Say({.Type = Name(), .Index = 0, .Position = Vector2{-500, 100}, .Face = MascotFace::Thinking});
        both.Point(OrderOf(guest), LikeAnOrder);
        both.Point(surplus, {.Offset = between, .Size = 4.4f, .Scale = Vector2{1, 0.5f}});
        co_await Show(both);
        GarbageView* trash = _services.Trash.GetOrCreate();
        TutorialDataModel thrown = Screen().Say(1, DirectionType::UpperCenter).DoubleTapOn(surplus, {.Size = 3});
        thrown.Point(trash ? &trash->Object() : nullptr, LikeTrash);
        co_await Show(thrown);
        places[0]->ThrownDishToTrashFromTutorial();
        for (DishwareController* place : places) place->SetBusy(false);

        // The player serves the other one himself.
        Finish();
        co_await Until([this, guest] { return std::ranges::count(Kitchen().Visitors.Visitors(), guest) == 0; });
        BeginQueue();
        Progress().SaveTutorial(Name());
    }

private:
    std::vector<DishwareController*> PrepareTwice() {
        std::vector<DishwareController*> places;
        auto has = [](const DishOrderModel& dish, Ingredient ingredient) {
            return std::ranges::count(dish.DishModel->Ingredients, ingredient) > 0;
        };
        std::vector<DishOrderModel> menu = _services.Menu.GetAvailableForOrderDishes();
        auto dish = std::ranges::find_if(menu, [&](const DishOrderModel& one) {
            return has(one, Ingredient::PancakePancakes) && has(one, Ingredient::SyropPancakes);
        });
        if (dish == menu.end()) return places;
        for (int i = 0; i < 2; i++)
            if (auto* place = Prepare(*dish->DishModel, Recipe::FromTheBeginning)) places.push_back(place);
        if (places.size() == 2)
            for (DishwareController* place : places) place->SetBusy(true);
        return places;
    }
    /// The next pancake is ready, too.
    void BakeAnother() {
        Tap(Dishware::BowlPancakes);
        if (DishwareController* pan = Slot(Dishware::PanPancakes)) pan->Timer().StopWithAction();
    }

    Services _services;
};

} // namespace

WINDOW_SCENARIO(TeachToCookPancake, TeachToCookPancake)
WINDOW_SCENARIO(TeachToCookWithSecondAdd, TeachToCookWithSecondaryAdd)
WINDOW_SCENARIO(ComboTutorial, ComboTutorial)
WINDOW_SCENARIO(ThrownDishToTrashTutorial, GarbageTutorial)
