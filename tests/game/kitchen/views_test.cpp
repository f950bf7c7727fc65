// What is seen of a kitchen, in the real game.
#include "engine/device/screen.h"
#include "engine/scene/sprite.h"
#include "engine/scene/templates.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/frame/scenes/load_scene.h"
#include "game/kitchen/dishes/dish_variants.h"
#include "game/kitchen/dishes/dishware_composite.h"
#include "game/kitchen/dishes/views/dish_view_builder.h"
#include "game/kitchen/dishes/views/dishware_composite_view.h"
#include "game/kitchen/dishes/views/dishware_view_provider.h"
#include "game/kitchen/dishes/views/ingredient_facades.h"
#include "game/kitchen/dishes/views/upgrade_animations.h"
#include "game/kitchen/environment_width.h"
#include "game/kitchen/visitors/available_dishes.h"
#include "game/kitchen/visitors/order_queue.h"
#include "game/kitchen/visitors/visitor_queue.h"
#include "game/kitchen/visitors/visitor_slots.h"
#include "game/level/restrictions.h"
#include "game/level/upgrades/user_dishware.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"
#include "tests/game/ui/fake_providers.h"
#include "tools/playing/kitchen_visit.h"

namespace {

struct NoLimit final : IKitchenRestrictionStrategyProvider {
    IKitchenRestrictionStrategy* Get() override { return nullptr; }
};

struct SeenKitchen : PlayedGame {
    /// For those who look at what goes on without visitors.
    void BeginToPlayWithoutAnEnd() {
        Services().Replace<KitchenRestrictionStrategyProvider, NoLimit>();
        BeginToPlay();
    }
    void Visit(KitchenNameType kitchen, int grade) {
        VisitKitchen(kitchen, grade);
        PassUntilThereIsAScene();
    }
    static Container& Level() { return *Scenes::Services(); }
    /// For those who look at the appliances alone.
    void SendEverybodyHome() {
        Level().Get<IOrderControllerStorage>().ClearUndistributedOrders();
        for (const Visitor& visitor : std::vector(Level().Get<IVisitorEntityStorage>().Visitors()))
            visitor->ReleaseSlotImmediate();
        Pass(7);
    }
    /// Without visitors the level seems to be over, and has no button for it.
    static void Pause() {
        Level().Get<IPauseAvailableProvider>().SetPauseAvailable(true);
        Level().Get<IUIManager>().ExecuteWindowControllerAction(WindowType::KitchenGameplay, WindowActionType::Pause,
                                                                {});
    }
    static std::string On(KitchenDishware dishware) {
        IDishwareController& slot = *Level().Get<IDishwareControllersProvider>().FindSlot(dishware);
        std::string what = NameOf(slot.CurrentCommandType());
        return slot.CurrentDish() ? what + " " + NamesOf(slot.CurrentDish()->Ingredients(), " ") : what;
    }
};

struct EveryRestaurant : SeenKitchen, testing::WithParamInterface<KitchenNameType> {};

} // namespace

TEST_F(SeenKitchen, IsSharpOnUsualScreensAndReachesTheEdgesOfTheWidest) {
    Screen::Resize(1280, 720);
    BeginToPlay();
    SceneObject& environment = Stage::Running()->FindAll<EnvironmentWidth>().at(0)->Object();
    EXPECT_EQ(environment.LocalScale().X, 1); // else each frame also costs a processor that draws it twice the time
    Screen::Resize(1720, 720);
    for (const char* name : {"Street", "Counter", "Awning"}) {
        const auto& picture = *environment.FindObject(name)->Find<Sprite>();
        EXPECT_GE(picture.Size().X * picture.Object().Scale().X * 72, 1720) << name;
    }
}

TEST_P(EveryRestaurant, ShowsAllThatStandsAndCooksInIt) {
    BeginToPlay();
    HeardLog lines;
    for (int grade : {1, 3}) {
        Visit(GetParam(), grade);
        for (const auto& composite : Level().Get<IDishwareControllersProvider>().CompositeControllers())
            for (const auto& slot : composite->DishwareControllers()) {
                IDishwareView* view = Level().Get<IDishwareViewProvider>().GetDishwareView(*slot);
                EXPECT_TRUE(view && dynamic_cast<Component&>(*view).IsActive()) << NameOf(composite->Dishware());
                if (view && slot->CurrentDishwareModel().FindCommand(DishwareCommandType::Cooking))
                    EXPECT_TRUE(view->BoostersEffectView()) << NameOf(composite->Dishware());
            }

        // A dish shows exactly its ingredients.
        SceneObject& order = Stage::Running()->Make("Order");
        for (const auto& [base, dishes] : Level().Get<IDishVariantsProvider>().GetAllAvailableDishesVariants())
            for (const DishModel& model : dishes) {
                Dish dish = Level().Get<IDishViewUIBuilder>().CreateDishOrderController(model, order);
                std::vector<BaseIngredientDishViewFacade*> shown;
                order.FindAllBelow(shown);
                IngredientList ingredients;
                for (auto* facade : shown)
                    if (facade->Object().Find<Sprite>()) ingredients.push_back(facade->Ingredient());
                EXPECT_TRUE(IsSameDish(ingredients, model.Ingredients))
                    << NamesOf(model.Ingredients) << " shows " << NamesOf(ingredients);
                dish->DestroyView();
            }
    }
    EXPECT_EQ(lines.Count("Error"), 0) << lines.Lines().back();
}

TEST_P(EveryRestaurant, HasRoomForEveryOrder) {
    constexpr float HalfWidth = 8.89f, CounterTop = -0.38f, PanelsBelow = 3.25f; // of the narrowest screen
    constexpr Vector2 Face{1.5f, 1.5f};
    BeginToPlayWithoutAnEnd();
    Visit(GetParam(), 1);
    SendEverybodyHome();
    std::vector<DishOrderModel> dishes = Level().Get<IAvailableForOrderDishesProvider>().GetAvailableForOrderDishes();
    auto places = Stage::Running()->FindAll<VisitorSlotEntity>(true);
    ASSERT_EQ(places.size(), 4);
    for (int count : {1, 2, 3}) {
        std::vector<Rect> faces, bubbles;
        std::vector<int> busy;
        for (VisitorSlotEntity* place : places) {
            auto order = std::make_shared<OrderController>();
            for (int i = 0; i < count; i++) order->AddDish(std::make_shared<const DishOrderModel>(dishes.front()));
            Vector2 foot = place->Object().Position().XY();
            IVisitorView& visitor = Level().Get<IVisitorViewProvider>().GetVisitor(order, busy, foot);
            busy.push_back(visitor.Index());
            visitor.ShowOrder();
            Pass(1);
            const auto& frame = *visitor.OrderView()->Transform().FindObject("Frame")->Find<Sprite>();
            bubbles.push_back(frame.Object().ToWorld().Around(frame.VisibleArea()));
            faces.push_back(Rect::Around(foot + Vector2(0, 1.8f), Face));
            visitor.OrderView()->DestroyView();
        }
        for (size_t i = 0; i < bubbles.size(); i++) {
            SCOPED_TRACE(fmt::format("{} dishes, guest {}", count, i));
            const Rect& bubble = bubbles[i];
            EXPECT_TRUE(bubble.Min.X > -HalfWidth && bubble.Max.X < HalfWidth);
            EXPECT_TRUE(bubble.Min.Y > CounterTop && bubble.Max.Y < PanelsBelow) << bubble.Min.Y << " " << bubble.Max.Y;
            for (size_t other = 0; other < bubbles.size(); other++) {
                EXPECT_FALSE(bubble.Overlaps(faces[other])) << other;
                EXPECT_FALSE(other != i && bubble.Overlaps(bubbles[other])) << other;
            }
        }
    }
}
INSTANTIATE_TEST_SUITE_P(All, EveryRestaurant,
                         testing::Values(KitchenNameType::Pancakes, KitchenNameType::Burgers, KitchenNameType::Chinese,
                                         KitchenNameType::IceCream, KitchenNameType::TropicBar,
                                         KitchenNameType::Seafood, KitchenNameType::Hawaii),
                         [](const auto& kitchen) { return NameOf(kitchen.param); });

TEST_F(SeenKitchen, IsWorkedWithFingers) {
    BeginToPlayWithoutAnEnd();
    SendEverybodyHome();
    Touch("BowlPancakes/Slot");
    EXPECT_EQ(On(KitchenDishware::PanPancakes), "Cooking DoughPancakes");
    Pass(4.1f);
    Touch("PanPancakes/Place1/Slot");
    EXPECT_EQ(On(KitchenDishware::PlatePancakes), "Storing PancakePancakes");

    // Quick taps on different things are no double tap, nor are slow ones on the same.
    Touch("PlatePancakes/Place1/Slot");
    Touch("BowlPancakes/Slot");
    Touch("PlatePancakes/Place1/Slot");
    Pass(0.4f);
    Touch("PlatePancakes/Place1/Slot");
    EXPECT_EQ(On(KitchenDishware::PlatePancakes), "Storing PancakePancakes");
    Touch("PlatePancakes/Place1/Slot");
    EXPECT_EQ(On(KitchenDishware::PlatePancakes), "Free");
    Pass(4);

    // What it touches answers in the same frame.
    TouchDevice::Mouse().PutDown(ScreenReader::Find("PanPancakes/Place1/Slot")->Area.Centre());
    constexpr float OneFrame = 0.05f;
    std::string before = On(KitchenDishware::PanPancakes);
    Pass(OneFrame);
    EXPECT_NE(On(KitchenDishware::PanPancakes), before);
    TouchDevice::Mouse().PutUp();
    Pass(OneFrame);
    EXPECT_EQ(On(KitchenDishware::PlatePancakes), "Storing PancakePancakes");

    // The pause lies over it.
    Pause();
    Pass(1);
    Touch("PlatePancakes/Place1/Slot");
    Touch("PlatePancakes/Place1/Slot");
    EXPECT_EQ(On(KitchenDishware::PlatePancakes), "Storing PancakePancakes");

    // ... and nothing burns meanwhile.
    Tap("Panel/Close");
    Pass(1);
    Touch("BowlPancakes/Slot");
    Pause();
    Pass(60);
    EXPECT_EQ(On(KitchenDishware::PanPancakes), "Cooking DoughPancakes");
    Tap("Panel/Close");
    Pass(5);
    EXPECT_EQ(On(KitchenDishware::PanPancakes), "Spoiling PancakePancakes");
}

TEST_F(SeenKitchen, SoundsLikeWhatHappens) {
    CountedSounds sounds;
    Services().Replace<SoundProvider>(sounds);
    BeginToPlayWithoutAnEnd();
    SendEverybodyHome();
    auto told = [&] { return std::exchange(sounds.Told, {}); };
    told();
    Touch("BowlPancakes/Slot");
    EXPECT_EQ(told(), "DishCookingLoop DishCookingStart DishPlate ");
    Touch("BowlPancakes/Slot");
    EXPECT_EQ(told(), "AddWrong "); // there is no free pan
    Pass(4);
    EXPECT_EQ(told(), "-DishCookingLoop DishBurningLoop DishReady ");
    Services().Get<ILoadScreenPresenter>().LoadScene(SceneType::Meta, KitchenNameType::None);
    ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta; }));
    EXPECT_NE(told().find("-DishBurningLoop "), std::string::npos);
    Application::End(); // before the sounds
    Open();
}

TEST_F(SeenKitchen, SoundsWhenACutletIsTurnedAndADessertIsPutOnTheTable) {
    CountedSounds sounds;
    Services().Replace<SoundProvider>(sounds);
    BeginToPlayWithoutAnEnd();
    Visit(KitchenNameType::Hawaii, 3);
    SendEverybodyHome();
    auto tell = [&](KitchenDishware tapped) {
        sounds.Told.clear();
        Level().Get<IDishwareControllersProvider>().FindSlot(tapped)->ClickHandler();
        return sounds.Told;
    };
    tell(KitchenDishware::MeatHolderHawaii);
    tell(KitchenDishware::FreezerHawaii);
    Pass(5);
    EXPECT_NE(tell(KitchenDishware::GrillHawaii).find("FlipCutletOnGrill"), std::string::npos);
    EXPECT_NE(tell(KitchenDishware::FreezerHawaii).find("PutDessertOnTable"), std::string::npos) << sounds.Told;
    Application::End(); // before the sounds
    Open();
}

TEST_F(SeenKitchen, ShowsABetterApplianceWhenItsUpgradeIsPlayed) {
    BeginToPlay();
    auto& owned = Services().Get<IMainUserDishwareProvider>();
    Visit(KitchenNameType::Pancakes, 2);
    auto setFormerGrade = [&](KitchenDishware dishware, DishwareCommandType type, int grade) {
        UserNewDishwareDataModel& row = owned.GetDishwareCommandData(dishware, type);
        row.PrevGrade = grade;
        owned.SaveDishwareCommand(row);
    };
    setFormerGrade(KitchenDishware::PanPancakes, DishwareCommandType::Cooking, 1);
    setFormerGrade(KitchenDishware::BowlButterPancakes, DishwareCommandType::Source, 0);
    Services().Get<ILoadScreenPresenter>().LoadScene(SceneType::Core, KitchenNameType::None);
    ASSERT_TRUE(PassUntil([] { return Seen("PanPancakes/Grade1"); }));
    EXPECT_FALSE(Seen("PanPancakes/Grade2"));
    EXPECT_FALSE(Seen("BowlButterPancakes/Slot/Look/Grade2"));
    PassUntilThePlayerCooks();
    Pass(Services().Get<const UpgradeAnimationConfig>().DurationModel.Total() + 0.2f);
    EXPECT_FALSE(Seen("PanPancakes/Grade1"));
    for (const char* look : {"PanPancakes/Grade2", "BowlButterPancakes/Slot/Look/Grade2"}) {
        ASSERT_TRUE(Seen(look)) << look;
        EXPECT_EQ(Seen(look)->LocalScale(), Vector2(1, 1)) << look;
    }
}

TEST(ArrangedSlots, MoveUpToTheFirstPlaces) {
    auto appliance = Templates::Read(R"({
        "ArrangeDishwareStrategy": { "Places": ["First", "Second", "Third"] },
        "Children": [ { "Name": "First" }, { "Name": "Second" }, { "Name": "Third" },
                      { "Name": "A", "DishwareView": {} }, { "Name": "B", "DishwareView": {} }, { "Name": "C", "DishwareView": {} } ]
    })",
                                     "appliance");
    Scene scene("Kitchen");
    SceneObject& object = appliance->CopyTo(scene);
    std::vector<Ref<DishwareView>> slots;
    object.FillWhenEmpty(slots);
    auto places = [&] {
        object.Find<ArrangeDishwareStrategy>()->ArrangeDishware(slots);
        std::string names;
        for (const auto& slot : slots) names += slot->Object().Parent()->Name() + " ";
        return names;
    };
    SceneObject& dish = scene.Make("Dish");
    EXPECT_EQ(places(), "First First First ");
    slots[2]->SetDishViewToOwnPosition(&dish);
    EXPECT_EQ(places(), "Second Second First ");
    slots[1]->SetDishViewToOwnPosition(&dish);
    EXPECT_EQ(places(), "Third Second First ");
}

TEST_F(SeenKitchen, IsLeftByVisitorsWithoutATrace) {
    BeginToPlayWithoutAnEnd();
    SendEverybodyHome();
    HeardLog lines;
    auto& visitors = Level().Get<IVisitorEntityStorage>();
    auto& orders = Level().Get<IOrderControllerStorage>();
    std::vector<DishOrderModel> dishes = Level().Get<IAvailableForOrderDishesProvider>().GetAvailableForOrderDishes();
    auto objectsAfter = [&](int guests) {
        for (int i = 0; i < guests; i++) {
            auto order = std::make_shared<OrderController>();
            for (int dish = 0; dish <= i % 3; dish++)
                order->AddDish(std::make_shared<const DishOrderModel>(dishes[static_cast<size_t>(i) % dishes.size()]));
            orders.AddOrder(order);
        }
        Level().Get<IVisitorQueueController>().ActivateQueue(false);
        EXPECT_TRUE(PassUntil([&] {
            for (const Visitor& visitor : std::vector(visitors.Visitors())) {
                Touch("JuicePancakes/Place1/Slot"); // a real dish flies
                if (visitor->MoodValue() < 0.9f) visitor->FulfillOrder();
            }
            return orders.TotalUndistributedOrders() == 0 && visitors.Visitors().empty();
        }));
        Pass(10);
        std::vector<SceneObject*> all;
        for (SceneObject* top : Stage::Running()->TopObjects()) {
            all.push_back(top);
            for (size_t i = all.size() - 1; i < all.size(); i++)
                all.insert(all.end(), all[i]->Children().begin(), all[i]->Children().end());
        }
        return all.size();
    };
    objectsAfter(6); // pools are filled as far as needed
    size_t before = objectsAfter(6);
    EXPECT_EQ(objectsAfter(6), before);
    EXPECT_EQ(lines.Count("Error"), 0) << lines.Lines().back();
}
