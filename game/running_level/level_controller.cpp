#include "game/running_level/level_controller.h"

#include "engine/base/boundary.h"
#include "engine/data/database.h"
#include "game/analytics/level_analytics.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/time/application_pause.h"
#include "game/kitchen/dishes/dishware_mediator.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/booster_statistic.h"
#include "game/level/level_feature.h"
#include "game/level/level_parameters.h"
#include "game/level/level_result.h"
#include "game/level/restrictions.h"
#include "game/level/stage_progress.h"
#include "game/running_level/gameplay_window.h"
#include "game/tutorials/tutorial_facade.h"

void LevelController::Initialize() {
    _dishware.Initialize();
    // The level must be able to end, whoever fails to hear that it begins.
    Guarded("the start of a level", [this] { _levelResult.StartLevel(); });
    if (IKitchenRestrictionStrategy* restriction = _restrictions.Get()) restriction->RunTimers();
    _gameplayWindow.StartLevel();
}

void LevelControllerPauseAvailableDecorator::Initialize() {
    _inner.Initialize();
    _pauseAvailable.SetPauseAvailable(true);
}

void LevelControllerAttemptsDecorator::Initialize() {
    _inner.Initialize();
    const KitchenLevelModel* level = _informer.CurrentLevelModel();
    if (!level) return;
    LevelStatisticsProgressModel& progress =
        _stageProgress.GetProgress(level->District, _informer.LevelParametersProvider().LevelNumberId());
    progress.Attempts += 1;
    _stageProgress.Save(progress);
}

void LevelControllerBoosterDecorator::Initialize() {
    _save.SaveTogether("the start of a level", [this] {
        _inner.Initialize();
        _statistic.DropStatistic();
        _boosters.ConsumeStartBoosters();
    });
}

// ---- Lessons

static TutorialStartEventType LessonOf(GoalType goal) {
    switch (goal) {
    case GoalType::Likes: return TutorialStartEventType::StartLevelLikesGoal;
    case GoalType::Money: return TutorialStartEventType::StartLevelMoneyGoal;
    case GoalType::Dishes: return TutorialStartEventType::StartLevelDishesGoal;
    }
    return TutorialStartEventType::None;
}

static TutorialStartEventType LessonOf(RestrictionType restriction) {
    switch (restriction) {
    case RestrictionType::Time: return TutorialStartEventType::StartLevelTimeRestriction;
    case RestrictionType::Visitor: return TutorialStartEventType::StartLevelVisitorRestriction;
    case RestrictionType::None: break;
    }
    return TutorialStartEventType::None;
}

void LevelControllerTutorialDecorator::StartLesson() {
    bool hasStarted = false;
    for (ILevelFeature* feature : _features)
        if (!hasStarted) Guarded("lesson of a feature", *feature, [&] { hasStarted = feature->StartLesson(); });
    if (hasStarted) return;
    const ILevelParametersProvider& level = _informer.LevelParametersProvider();
    using Moment = TutorialStartEventType;
    for (Moment moment : {level.LevelType() == LevelType::Alternative ? Moment::None : Moment::StartLevel,
                          LessonOf(level.Goal()), LessonOf(level.Restriction().Type)})
        if (moment != Moment::None && _tutorials.OnTutorialEvent(moment, {}) != TutorialNameType::None) return;
}

void LevelControllerTutorialDecorator::Initialize() {
    StartLesson();
    _inner.Initialize();
}

void LevelControllerAnalyticsDecorator::Initialize() {
    _analytics.OnEvent(AnalyticsEventType::StartLevel);
    _inner.Initialize();
}
