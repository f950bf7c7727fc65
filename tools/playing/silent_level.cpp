#include "tools/playing/silent_level.h"

#include "engine/base/frame_clock.h"
#include "engine/scene/scene.h"
#include "game/assembly/installers.h"
#include "game/frame/settings/shipped_config.h"
#include "game/frame/sound/sound_binding_config.h"
#include "game/frame/time/application_pause.h"
#include "game/kitchen/dishes/dishware_mediator.h"
#include "game/kitchen/dishes/views/dish_view_animation.h"
#include "game/kitchen/dishes/views/dish_view_builder.h"
#include "game/kitchen/dishes/views/dishware_view_provider.h"
#include "game/kitchen/dishes/views/garbage_view.h"
#include "game/kitchen/visitors/views/visitor_view_provider.h"
#include "game/kitchen/visitors/visitor_queue.h"
#include "game/level/boosters/booster_statistic.h"
#include "game/level/boosters/endless_boosters.h"
#include "game/level/boosters/freeze_booster.h"
#include "game/level/data_module.h"
#include "game/level/kitchen_models.h"
#include "game/level/lose_conditions.h"
#include "game/level/restrictions.h"
#include "game/level/win_conditions.h"
#include "game/running_level/level_end.h"
#include "game/running_level/level_result_logger.h"
#include "game/scenes/data_module_startup.h"
#include "game/ui/windows/ui_manager_proxy.h"
#include "tools/playing/kitchen_visit.h"
#include "tools/playing/silent_results.h"
#include "tools/playing/silent_visitors.h"

#include <algorithm>

// ---- What is played

DishwareCommandModel& PlayedKitchen::Command(KitchenDishware dishware, DishwareCommandType type) {
    for (DishwareCommandModel& command : Kitchen.Dishware[dishware].Commands)
        if (command.CommandType == type) return command;
    throw std::invalid_argument(NameOf(dishware) + " cannot do that");
}

static void SetGrade(DishwareCommandModel& command, int grade) {
    auto number = static_cast<size_t>(grade) - 1;
    if (!command.QuantitativeGrades.empty()) command.CurrentQuantityGrade = command.QuantitativeGrades.at(number);
    if (!command.QualitativeGrades.empty()) command.CurrentQualityGrade = command.QualitativeGrades.at(number);
}

void PlayedKitchen::Give(int grade) {
    for (const auto& [dishware, appliance] : Kitchen.Dishware) Give(dishware, grade);
}

void PlayedKitchen::Give(KitchenDishware dishware, int grade) {
    for (DishwareCommandModel& command : Kitchen.Dishware[dishware].Commands) SetGrade(command, grade);
}

void PlayedKitchen::GiveRecommended() {
    const std::vector<DishwareDescriptor>& recommended = *Level.MetaData.RecommendedDishwareInfo;
    for (KitchenDishware dishware : ValuesOf<KitchenDishware>())
        if (std::none_of(recommended.begin(), recommended.end(),
                         [&](const auto& one) { return one.Dishware == dishware; }))
            Kitchen.Dishware.Remove(dishware);
    for (const DishwareDescriptor& one : recommended) SetGrade(Command(one.Dishware, one.CommandType), one.Grade);
}

// ---- What stands for the rest of the game

namespace {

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
struct NoResultLog final : ILevelResultLogger {
    void LogWin() override {}
    void LogLose(LoseCondition) override {}
    void LogRestriction(RestrictionType) override {}
};
struct NoEndlessBoosters final : IEndlessBoosterProvider {
    std::vector<const IEndlessBooster*> ActiveBoosters() const override { return {}; }
    bool Contains(KitchenBoosterType) const override { return false; }
};
struct NoUsedBoosters final : IUsedBoostersProvider {
    int GetUsedBoostersCount(DistrictType, int, KitchenBoosterType) override { return 0; }
    void AddUsedBooster(DistrictType, int, KitchenBoosterType) override {}
};
/// Whoever reaches the limit without the goal does not go on.
struct LevelEnd final : IRestrictionItemVewProvider {
    bool IsReached = false;
    RestrictionItemViewWindowModel None;
    void AddModel(const RestrictionItemViewWindowModel&) override { IsReached = true; }
    const RestrictionItemViewWindowModel& GetLastModel() const override { return None; }
    bool TryOpenRestrictionWindow() override { return true; }
    void RemoveRestrictionModel() override {}
};

} // namespace

// ---- The level

void SilentLevel::Set(const KitchenLevelModel& level) {
    Played.Level = level;
    Played.Kitchen = *_application.Get<IKitchenCookingModelProvider>().GetKitchenCookingModel(level.Kitchen);
    Played.GiveRecommended();
}

void SilentLevel::Begin(const std::function<void(Container&)>& replace) {
    _services = std::make_unique<Container>(&_application);
    _outcome.reset();
    Container& level = *_services;
    level.Replace<DishwareViewProvider, NoDishwareViews>();
    level.Replace<DishViewBuilder, NoDishViews>();
    level.Replace<DishViewAnimationHolderFactory, NoDishMovements>();
    level.Replace<GarbageViewFactory, NoTrashCan>();
    level.Replace<VisitorViewProvider, SimulatedFigures>();
    level.Replace<TipsViewFactory, NoTipsLabels>();
    level.Replace<LevelResultLogger, NoResultLog>();
    level.Replace<RestrictionItemVewProvider, LevelEnd>();
    if (replace) replace(level);
    level.BindInstance(Played).To<IKitchenCoreModelsInformer>();
    level.Bind<SilentSounds>().ToAll();
    level.Bind<SilentResults>().ToAll();
    level.Bind<NoEndlessBoosters>().ToAll();
    level.Bind<NoUsedBoosters>().ToAll();
    level.Bind<PauseAvailableProvider>().ToAll();
    level.Bind<DataModule>().To<IDataModule>();
    level.Bind<DataModuleStartup>().ToItself();
    level.Bind<CounterAlone>().To<IRestaurantResourcesProvider>();
    BindShippedConfig<SoundBindingConfig>(level, "config/sounds");
    level.Bind<UIManagerProxy>().To<IUIManagerProxy>();
    LessonsInstaller::InstallBindings(level);
    FeaturesInstaller::InstallBindings(level);
    CoreSceneInstaller::InstallBindings(level, *Stage::Running());
    LearnAllLessons(level);
    level.Get<DataModuleStartup>().Initialize();
    level.Get<KitchenLoseConditionStrategyEventObserver>().Initialize();
    level.Get<IKitchenLoseConditionStrategy>().OnLoseCondition().Subscribe(
        this, [this](LoseCondition, Vector2) { _outcome = LevelOutcome::Lost; });
    level.Get<IDishwareControllersProvider>().CreateControllers();
    level.Get<IKitchenDishwareMediator>().SubscribeOnControllersEvent();
    level.Get<IKitchenDishwareMediator>().Initialize();
}

void SilentLevel::LetVisitorsCome() {
    _services->Get<IVisitorQueueController>().ActivateQueue(true);
    _services->Get<IKitchenRestrictionStrategyProvider>().Get()->RunTimers();
}

void SilentLevel::Pass(float seconds) {
    constexpr float Frame = 0.1f;
    for (auto frames = std::lround(seconds / Frame); frames > 0; frames--) {
        FrameClock::Advance(Frame);
        Stage::Frame();
        _services->Get<IMainUpdateManager>().Tick();
        _services->Get<ILevelTimeUpdateManager>().Tick();
        _services->Get<IComboUpdateManager>().Tick();
    }
    if (_outcome) return;
    if (_services->Get<IKitchenWinConditionStrategy>().IsWon())
        _outcome = LevelOutcome::Won;
    else if (dynamic_cast<const LevelEnd&>(_services->Get<IRestrictionItemVewProvider>()).IsReached)
        _outcome = LevelOutcome::OutOfLimit;
}

void SilentLevel::End() {
    _services.reset();
    for (SceneObject* object : std::vector(Stage::Running()->TopObjects())) object->Destroy();
    Stage::FreeDestroyed();
}

void SilentLevel::GoOn() {
    if (_outcome == LevelOutcome::Lost) {
        auto& losing = _services->Get<IKitchenLoseConditionStrategy>();
        losing.Restore();
        losing.RemoveRestriction();
    }
    _outcome.reset();
    dynamic_cast<LevelEnd&>(_services->Get<IRestrictionItemVewProvider>()).IsReached = false;
}

const std::vector<std::unique_ptr<IDishwareControllerComposite>>& SilentLevel::Appliances() {
    return _services->Get<IDishwareControllersProvider>().CompositeControllers();
}
