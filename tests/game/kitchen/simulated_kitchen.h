// The appliances of a restaurant with all their rules, and nobody who looks at them. Taps and time are the test's.
//
//     struct Pancakes : SimulatedKitchen {};
//     TEST_F(Pancakes, ...) {
//         Open(KitchenNameType::Pancakes);
//         Tap(KitchenDishware::BowlPancakes);
//         Pass(4);
//         EXPECT_EQ(On(KitchenDishware::PanPancakes), "PancakePancakes");
//     }
#pragma once
#include "engine/scene/scene.h"
#include "game/frame/time/update_manager.h"
#include "game/kitchen/visitors/order_queue.h"
#include "game/kitchen/visitors/visitor_queue.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/kitchen_models.h"
#include "tests/game/storage/saved_player.h"
#include "tests/game/ui/fake_providers.h"
#include "tools/playing/kitchen_cook.h"
#include "tools/playing/silent_level.h"
#include "tools/playing/silent_visitors.h"

struct ChosenBoosters final : IBoosterStateProvider {
    std::vector<KitchenBoosterType> Active;
    bool IsBoosterActive(KitchenBoosterType type) const override {
        return std::count(Active.begin(), Active.end(), type) > 0;
    }
};

struct SimulatedKitchen : SavedPlayer {
    SilentLevel Silent{Services()};
    PlayedKitchen& Played = Silent.Played;
    ChosenBoosters Boosters;
    CountedSounds Sounds;
    Container* Level = nullptr;
    std::vector<std::string> Heard; // all kitchen events, by name

    SimulatedKitchen() { Stage::Set(std::make_unique<Scene>("Core")); }
    ~SimulatedKitchen() override {
        Silent.End();
        Stage::Set(nullptr);
    }

    /// For tests that change the rules before the level begins.
    void Prepare(KitchenNameType kitchen, int grade = 1) {
        Played.Kitchen = *Get<IKitchenCookingModelProvider>().GetKitchenCookingModel(kitchen);
        Played.Level.Kitchen = kitchen;
        Played.Level.VisitorTime = {2, 4, 0, 60};
        Played.Give(grade);
    }
    void Begin() {
        Silent.Begin([this](Container& level) {
            level.Replace<BoosterStateProvider>(Boosters);
            level.Replace<SilentSounds>(Sounds);
            ReplaceMore(level);
        });
        Level = &Silent.Services();
        for (const auto& composite : Appliances())
            composite->OnDishwareCompositeEvent().Subscribe(
                &Listener, [this](KitchenEvent kitchenEvent, auto&) { Heard.push_back(NameOf(kitchenEvent)); });
    }
    void Open(KitchenNameType kitchen, int grade = 1) {
        Prepare(kitchen, grade);
        Begin();
    }
    /// As somebody finds it who has bought what he should have by then.
    void Open(const KitchenLevelModel& level) {
        Silent.Set(level);
        Begin();
    }
    virtual void ReplaceMore(Container&) {}

    const std::vector<std::unique_ptr<IDishwareControllerComposite>>& Appliances() { return Silent.Appliances(); }
    IDishwareController& Slot(KitchenDishware dishware, size_t slot = 0) {
        auto* found = Level->Get<IDishwareControllersProvider>().FindSlot(dishware, slot);
        if (found) return *found;
        throw std::invalid_argument("the kitchen has no " + NameOf(dishware));
    }
    void Tap(KitchenDishware dishware, size_t slot = 0) { Slot(dishware, slot).ClickHandler(); }
    void TapTwice(KitchenDishware dishware, size_t slot = 0) { KitchenCook::Tap{&Slot(dishware, slot), true}.Do(); }
    static Order OrderFor(const std::vector<IngredientList>& dishes) {
        auto order = std::make_shared<OrderController>();
        for (const IngredientList& ingredients : dishes) {
            DishOrderModel dish{.PriceAmount = 10, .DishModel = std::make_shared<DishModel>()};
            dish.DishModel->Ingredients = ingredients;
            order->AddDish(std::make_shared<const DishOrderModel>(dish));
        }
        return order;
    }
    /// Somebody who wants these dishes and stands at the counter already.
    Visitor Send(const std::vector<IngredientList>& dishes) {
        Level->Get<IOrderControllerStorage>().AddOrder(OrderFor(dishes));
        Visitor visitor = Level->Get<IVisitorQueueController>().ImmediateVisitorSpawn();
        visitor->VisitorView().MoveToSlotImminently();
        return visitor;
    }
    void Pass(float seconds) { Silent.Pass(seconds); }
    /// By taps, as a player would. Seconds until it could be served; none when that has not come.
    std::optional<float> TimeToCook(const IngredientList& dish) {
        constexpr float Reaction = 0.2f;
        constexpr int MostTaps = 450;
        for (int taps = 0; taps < MostTaps; taps++) {
            KitchenCook cook(Level->Get<IDishwareControllersProvider>(), {dish});
            if (cook.FindReady()) return static_cast<float>(taps) * Reaction;
            if (auto tap = cook.Next()) tap->Do();
            Pass(Reaction);
        }
        return {};
    }
    /// "Cooking DoughPancakes", or "Free".
    std::string On(KitchenDishware dishware, int slot = 0) {
        IDishwareController& one = Slot(dishware, slot);
        std::string what = NameOf(one.CurrentCommandType());
        return one.CurrentDish() ? what + " " + NamesOf(one.CurrentDish()->Ingredients(), " ") : what;
    }
    int Count(std::string_view kitchenEvent) const {
        return static_cast<int>(std::count(Heard.begin(), Heard.end(), kitchenEvent));
    }

private:
    struct : Living {
    } Listener;
};
