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
#include "engine/base/frame_clock.h"
#include "engine/scene/scene.h"
#include "game/content/config/data_module.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/content/loading/local_resources.h"
#include "game/frame/installers/shipped_config.h"
#include "game/frame/null_forms/level.h"
#include "game/frame/scenes/data_module_startup.h"
#include "game/frame/sound/sound_binding_config.h"
#include "game/frame/time/update_manager.h"
#include "game/kitchen/dishes/dishware_event_observer.h"
#include "game/kitchen/dishes/dishware_mediator.h"
#include "game/kitchen/dishes/views/dish_view_animation.h"
#include "game/kitchen/dishes/views/dish_view_builder.h"
#include "game/kitchen/dishes/views/dishware_view_provider.h"
#include "game/kitchen/dishes/views/garbage_view.h"
#include "game/kitchen/visitors/order_queue.h"
#include "game/kitchen/visitors/views/visitor_view_provider.h"
#include "game/kitchen/visitors/visitor_queue.h"
#include "game/level/kitchen_core_models.h"
#include "game/level/kitchen_models.h"
#include "game/level/level_goals.h"
#include "tests/game/kitchen/simulated_visitors.h"
#include "tests/game/storage/saved_player.h"
#include "tests/game/ui/fake_providers.h"
#include "tools/robot/kitchen_cook.h"

/// What a test plays, in the place of the player's progress.
struct PlayedKitchen final : IKitchenCoreModelsInformer {
    KitchenLevelModel Level;
    KitchenCookingModel Kitchen;
    LevelGoalProviderComposite Goals;
    ::LevelParametersProvider Parameters{Goals};

    PlayedKitchen() { Parameters.SetCurrentLevelModel(&Level); }
    const KitchenLevelModel* CurrentLevelModel() const override { return &Level; }
    const KitchenCookingModel* CurrentKitchenModel() const override { return &Kitchen; }
    KitchenNameType CurrentKitchenType() const override { return Kitchen.Kitchen; }
    IUserDishwareProvider* UserDishwareProvider() const override { return nullptr; }
    const IWindowTypeCoreProvider& WindowTypeCoreProvider() const override { throw std::logic_error("no windows"); }
    const ILevelParametersProvider& LevelParametersProvider() const override { return Parameters; }

    /// All appliances with all that they can do, at this grade.
    void Give(int grade) {
        for (auto& [dishware, appliance] : Kitchen.Dishware)
            for (DishwareCommandModel& command : appliance.Commands) {
                auto number = static_cast<size_t>(grade) - 1;
                if (!command.QuantitativeGrades.empty())
                    command.CurrentQuantityGrade = command.QuantitativeGrades.at(number);
                if (!command.QualitativeGrades.empty())
                    command.CurrentQualityGrade = command.QualitativeGrades.at(number);
            }
    }
    /// What the level was made for, and nothing else.
    void GiveRecommended() {
        const std::vector<DishwareDescriptor>& recommended = *Level.MetaData.RecommendedDishwareInfo;
        for (KitchenDishware dishware : ValuesOf<KitchenDishware>())
            if (std::none_of(recommended.begin(), recommended.end(),
                             [&](const auto& one) { return one.Dishware == dishware; }))
                Kitchen.Dishware.Remove(dishware);
        for (const DishwareDescriptor& one : recommended) {
            DishwareCommandModel& command = Command(one.Dishware, one.CommandType);
            auto number = static_cast<size_t>(one.Grade) - 1;
            if (!command.QuantitativeGrades.empty())
                command.CurrentQuantityGrade = command.QuantitativeGrades.at(number);
            if (!command.QualitativeGrades.empty()) command.CurrentQualityGrade = command.QualitativeGrades.at(number);
        }
    }
    DishwareCommandModel& Command(KitchenDishware dishware, DishwareCommandType type) {
        for (DishwareCommandModel& command : Kitchen.Dishware[dishware].Commands)
            if (command.CommandType == type) return command;
        throw std::invalid_argument(NameOf(dishware) + " cannot do that");
    }
};

struct NoDishwareViews final : IDishwareViewProvider {
    IDishwareCompositeView* CreateCompositeView(const KitchenDishwareModel&) override { return nullptr; }
    void AddController(const IDishwareController&, IDishwareView&) override {}
    IDishwareView* GetDishwareView(const IDishwareController&) const override { return nullptr; }
};
struct NoDishViews final : IDishViewBuilder {
    DishView* GetDishView(const DishModel&) override { return nullptr; }
};
struct NoDishMovements final : IDishViewAnimationHolderFactory {
    std::shared_ptr<IDishViewAnimationHolder> Create(DishView&, SceneObject*) override { return nullptr; }
};
struct NoTrashCan final : IGarbageViewFactory {
    GarbageView* GetOrCreate() override { return nullptr; }
};
struct ChosenBoosters final : IKitchenBoosterController, INullForm {
    std::vector<KitchenBoosterType> Active;
    int ActivatedBoosterAmount() const override { return static_cast<int>(Active.size()); }
    bool IsBoosterActive(KitchenBoosterType type) const override {
        return std::count(Active.begin(), Active.end(), type) > 0;
    }
};

struct SimulatedKitchen : SavedPlayer {
    PlayedKitchen Played;
    ChosenBoosters Boosters;
    CountedSounds Sounds;
    std::unique_ptr<Container> Level;
    std::vector<std::string> Heard; // all kitchen events, by name

    SimulatedKitchen() { Stage::Set(std::make_unique<Scene>("Core")); }
    ~SimulatedKitchen() override {
        Level.reset();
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
        Level = std::make_unique<Container>(&Services());
        Level->Replace<DishwareViewProvider, NoDishwareViews>();
        Level->Replace<DishViewBuilder, NoDishViews>();
        Level->Replace<DishViewAnimationHolderFactory, NoDishMovements>();
        Level->Replace<GarbageViewFactory, NoTrashCan>();
        Level->Replace<VisitorViewProvider, SimulatedFigures>();
        Level->Replace<TipsViewFactory, NoTipsLabels>();
        Level->Replace<NullBoosterStateProvider>(Boosters);
        ReplaceMore(*Level);
        Level->BindInstance(Played).To<IKitchenCoreModelsInformer>();
        Level->BindInstance(Sounds).To<ISoundProvider>();
        Level->Bind<DataModule>().To<IDataModule>();
        Level->Bind<DataModuleStartup>().ToItself();
        Level->Bind<CounterAlone>().To<IRestaurantResourcesProvider>();
        BindShippedConfig<SoundBindingConfig>(*Level, "config/sounds");
        FeaturesInstaller::InstallBindings(*Level);
        CoreSceneInstaller::InstallBindings(*Level, *Stage::Running());
        Level->Get<DataModuleStartup>().Initialize();
        Level->Get<IDishwareControllersProvider>().CreateControllers();
        Level->Get<IKitchenDishwareMediator>().SubscribeOnControllersEvent();
        for (const auto& composite : Appliances())
            composite->OnDishwareCompositeEvent().Subscribe(
                &Listener, [this](KitchenEvent kitchenEvent, auto&) { Heard.push_back(NameOf(kitchenEvent)); });
        Level->Get<IKitchenDishwareMediator>().Initialize();
    }
    void Open(KitchenNameType kitchen, int grade = 1) {
        Prepare(kitchen, grade);
        Begin();
    }
    /// As somebody finds it who has bought what he should have by then.
    void Open(const KitchenLevelModel& level) {
        Played.Level = level;
        Played.Kitchen = *Get<IKitchenCookingModelProvider>().GetKitchenCookingModel(level.Kitchen);
        Played.GiveRecommended();
        Begin();
    }
    virtual void ReplaceMore(Container&) {}

    const std::vector<std::unique_ptr<IDishwareControllerComposite>>& Appliances() {
        return Level->Get<IDishwareControllersProvider>().CompositeControllers();
    }
    IDishwareController& Slot(KitchenDishware dishware, int slot = 0) {
        for (const auto& composite : Appliances())
            if (composite->Dishware() == dishware) return composite->GetControllerFromSlot(slot);
        throw std::invalid_argument("the kitchen has no " + NameOf(dishware));
    }
    void Tap(KitchenDishware dishware, int slot = 0) { Slot(dishware, slot).ClickHandler(); }
    void TapTwice(KitchenDishware dishware, int slot = 0) {
        Slot(dishware, slot).ClickHandler();
        Slot(dishware, slot).ClickHandler();
        Slot(dishware, slot).DoubleClickHandler();
    }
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
    void Pass(float seconds) {
        constexpr float Frame = 0.1f;
        for (auto frames = std::lround(seconds / Frame); frames > 0; frames--) {
            FrameClock::Advance(Frame);
            Stage::Frame();
            Level->Get<IMainUpdateManager>().Tick();
        }
    }
    /// By taps, as a player would. Seconds until it could be served; none when that has not come.
    std::optional<float> TimeToCook(const IngredientList& dish) {
        constexpr float Reaction = 0.2f;
        constexpr int MostTaps = 450;
        KitchenCook cook(Level->Get<IDishwareControllersProvider>(), dish);
        for (int taps = 0; taps < MostTaps; taps++) {
            if (cook.IsReady()) return static_cast<float>(taps) * Reaction;
            if (auto tap = cook.Next()) {
                tap->Slot->ClickHandler();
                if (tap->IsDouble) tap->Slot->DoubleClickHandler();
            }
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
