#include "game/running_level/level_start_steps.h"

#include "engine/base/boundary.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/log/logger.h"
#include "game/frame/time/application_pause.h"
#include "game/frame/time/timer_builders.h"
#include "game/frame/time/update_manager.h"
#include "game/kitchen/dishes/dishware_composite.h"
#include "game/kitchen/dishes/views/upgrade_animations.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/views/boosters_view_proxy.h"
#include "game/level/data_module.h"
#include "game/level/level_parameters.h"
#include "game/level/upgrades/new_dishware.h"
#include "game/level/upgrades/user_dishware.h"
#include "game/running_level/gameplay_window.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/windows/ui_manager.h"

// ---- The goals

LevelControllerShowGoalsDecorator::LevelControllerShowGoalsDecorator(ILevelController& inner, IUIManager& uiManager,
                                                                     IPauseAvailableProvider& pauseAvailable,
                                                                     IMainUpdateManager& updateManager,
                                                                     IKitchenGoalsWindowListener& goalsWindow)
    : _inner(inner), _uiManager(uiManager), _hold(pauseAvailable, updateManager) {
    goalsWindow.AnimationComplete().SubscribeKeyed(this, &LevelControllerShowGoalsDecorator::OnShown);
}

void LevelControllerShowGoalsDecorator::Initialize() {
    _hold.Begin();
    _uiManager.AddWindow(WindowType::KitchenGoalsScreen, CustomObject::Empty);
}

void LevelControllerShowGoalsDecorator::OnShown() { _inner.Initialize(); }

// ---- Boosters

void LevelControllerBoosterAnimationDecorator::Initialize() {
    constexpr float Pause = 1;
    _hold.Begin();
    Tween flight;
    if (IKitchenBoostersView* view = _views.GetKitchenBoostersView())
        flight = view->SetActiveBoostersAnimation(_boosters.GetAllSelectedBoosters());
    Sequence(this).Append(flight).Wait(Pause).Then([this] { _inner.Initialize(); });
}

// ---- Better appliances

std::vector<UserNewDishwareDataModel*> LevelControllerUpgradeDecorator::PendingUpgrades() const {
    std::vector<UserNewDishwareDataModel*> pending;
    const KitchenCookingModel* kitchen = _services.DataModule.GetCurrentKitchenCookingModel();
    if (!kitchen) return pending;
    for (const auto& [dishware, appliance] : kitchen->Dishware)
        for (UserNewDishwareDataModel* row : _services.DataModule.UserDishwareProvider()->GetDishwareUpgrades(dishware))
            if (row->PrevGrade != row->NewGrade) pending.push_back(row);
    return pending;
}

void LevelControllerUpgradeDecorator::Show(UserNewDishwareDataModel& upgrade) {
    for (const auto& appliance : _services.Appliances.CompositeControllers())
        if (appliance->Dishware() == upgrade.KitchenDishwareType) {
            appliance->ShowUpgradeCommand(_services.Config, upgrade.DishwareCommandType);
            break;
        }
    upgrade.PrevGrade = upgrade.NewGrade;
    _services.DataModule.UserDishwareProvider()->SaveDishwareCommand(upgrade);
}

void LevelControllerUpgradeDecorator::Initialize() {
    std::vector<UserNewDishwareDataModel*> upgrades = PendingUpgrades();
    if (upgrades.empty()) return GoOn();
    _hold.Begin();
    std::optional<KitchenDishware> added;
    for (UserNewDishwareDataModel* upgrade : upgrades) {
        if (upgrade->PrevGrade == 0) added = upgrade->KitchenDishwareType;
        Show(*upgrade);
    }
    bool hasInfo = _services.DataModule.UserDishwareProvider()->NewDishwareTutorialInfo();
    if (!hasInfo && !added) return GoOnAfter(_services.Config.DurationModel.Total());
    if (!hasInfo) Logger::LogError(Format("Не настроен конфиг для показа инфо о новой посуде: {0}", *added));
    _services.Tutorials.OnTutorialComplete().SubscribeKeyed(this, &LevelControllerUpgradeDecorator::OnTutorialComplete);
    TutorialNameType lesson = _services.Tutorials.OnTutorialEvent(TutorialStartEventType::NewDishware, {});
    if (lesson == TutorialNameType::NewDishwareInfoTutorial || _timer) return;
    _services.Tutorials.OnTutorialComplete().Unsubscribe(this, &LevelControllerUpgradeDecorator::OnTutorialComplete);
    GoOnAfter(_services.Config.DurationModel.Total()); // nobody will tell that the lesson is over
}

/// Once: a lesson that comes to its end again must not start the level again.
void LevelControllerUpgradeDecorator::OnTutorialComplete(TutorialNameType tutorial) {
    if (tutorial != TutorialNameType::NewDishwareInfoTutorial) return;
    _services.Tutorials.OnTutorialComplete().Unsubscribe(this, &LevelControllerUpgradeDecorator::OnTutorialComplete);
    GoOnAfter(_services.Config.DurationModel.Duration);
}

void LevelControllerUpgradeDecorator::GoOnAfter(float seconds) {
    _timer = _services.TimerBuilder.Create();
    _timer->Run(seconds, [this] { GoOn(); });
}

void LevelControllerUpgradeDecorator::GoOn() {
    _hold.End();
    _inner.Initialize();
}

// ---- Features

void LevelControllerFeaturesDecorator::Initialize() {
    for (ILevelFeature* feature : _features)
        Guarded("before a level", *feature, [&] {
            if (auto step = feature->BeforeLevel()) _steps.push_back(std::move(step));
        });
    if (_steps.empty()) return _inner.Initialize();
    _hold.Begin();
    NextStep();
}

/// Each step leads on once, also when it fails.
void LevelControllerFeaturesDecorator::NextStep() {
    int current = ++_current;
    if (_steps.empty()) {
        _hold.End();
        return _inner.Initialize();
    }
    auto step = std::move(_steps.front());
    _steps.pop_front();
    auto goOn = [self = Ref<LevelControllerFeaturesDecorator>(this), current] {
        if (self && self->_current == current) self->NextStep();
    };
    bool hasBegun = false;
    Guarded("before a level", [&] {
        step(goOn);
        hasBegun = true;
    });
    if (!hasBegun) goOn();
}
