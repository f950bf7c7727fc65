// Starts a level. Around the start itself lies a chain of steps, each of which does something before or after the next
// one: the goals are shown, the player's boosters fly to their places, better appliances are admired, a lesson begins.
// Some hold the level until they are done; then it stands still, and cannot be paused.
//
// The order of the chain is that of their bindings, the last one first (core_scene_installer.cpp). This file has the
// steps that do not hold; the others stand in level_start_steps.h.
#pragma once
#include <vector>

class Database;
class IKitchenBoosterController;
class IKitchenCoreModelsInformer;
class IKitchenDishwareMediator;
class IKitchenGameplayWindowController;
class IKitchenRestrictionStrategyProvider;
class ILevelBoostersStatistic;
class ILevelFeature;
class ILevelResultProvider;
class IPauseAvailableProvider;
class IStageProgressProvider;
class IStartLevelAnalyticsEventObserver;
class ITutorialFacade;

class ILevelController {
public:
    virtual ~ILevelController() = default;
    /// Once in each level, when its kitchen is built.
    virtual void Initialize() = 0;
};

class LevelController final : public ILevelController {
public:
    LevelController(IKitchenDishwareMediator& dishware, ILevelResultProvider& levelResult,
                    IKitchenRestrictionStrategyProvider& restrictions, IKitchenGameplayWindowController& gameplayWindow)
        : _dishware(dishware),
          _levelResult(levelResult),
          _restrictions(restrictions),
          _gameplayWindow(gameplayWindow) {}
    void Initialize() override;

private:
    IKitchenDishwareMediator& _dishware;
    ILevelResultProvider& _levelResult;
    IKitchenRestrictionStrategyProvider& _restrictions;
    IKitchenGameplayWindowController& _gameplayWindow;
};

/// From now on the player may pause.
class LevelControllerPauseAvailableDecorator final : public ILevelController {
public:
    LevelControllerPauseAvailableDecorator(ILevelController& inner, IPauseAvailableProvider& pauseAvailable)
        : _inner(inner), _pauseAvailable(pauseAvailable) {}
    void Initialize() override;

private:
    ILevelController& _inner;
    IPauseAvailableProvider& _pauseAvailable;
};

/// Counts how often the level is tried.
class LevelControllerAttemptsDecorator final : public ILevelController {
public:
    LevelControllerAttemptsDecorator(ILevelController& inner, IKitchenCoreModelsInformer& informer,
                                     IStageProgressProvider& stageProgress)
        : _inner(inner), _informer(informer), _stageProgress(stageProgress) {}
    void Initialize() override;

private:
    ILevelController& _inner;
    IKitchenCoreModelsInformer& _informer;
    IStageProgressProvider& _stageProgress;
};

/// The boosters that were chosen for the level begin to act. They are used up together with the attempt.
class LevelControllerBoosterDecorator final : public ILevelController {
public:
    LevelControllerBoosterDecorator(ILevelController& inner, IKitchenBoosterController& boosters,
                                    ILevelBoostersStatistic& statistic, Database& save)
        : _inner(inner), _boosters(boosters), _statistic(statistic), _save(save) {}
    void Initialize() override;

private:
    ILevelController& _inner;
    IKitchenBoosterController& _boosters;
    ILevelBoostersStatistic& _statistic;
    Database& _save;
};

/// Starts one lesson, if any is due. It lies over the level, which begins all the same.
class LevelControllerTutorialDecorator final : public ILevelController {
public:
    LevelControllerTutorialDecorator(ILevelController& inner, ITutorialFacade& tutorials,
                                     IKitchenCoreModelsInformer& informer, std::vector<ILevelFeature*> features)
        : _inner(inner), _tutorials(tutorials), _informer(informer), _features(std::move(features)) {}
    void Initialize() override;

private:
    void StartLesson();

    ILevelController& _inner;
    ITutorialFacade& _tutorials;
    IKitchenCoreModelsInformer& _informer;
    std::vector<ILevelFeature*> _features;
};

class LevelControllerAnalyticsDecorator final : public ILevelController {
public:
    LevelControllerAnalyticsDecorator(ILevelController& inner, IStartLevelAnalyticsEventObserver& analytics)
        : _inner(inner), _analytics(analytics) {}
    void Initialize() override;

private:
    ILevelController& _inner;
    IStartLevelAnalyticsEventObserver& _analytics;
};
