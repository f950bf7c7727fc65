// The steps at the start of a level (level_controller.h) that hold it until they are done.
#pragma once
#include "engine/base/events.h"
#include "game/level/level_feature.h"
#include "game/names/tutorial_name_type.h"
#include "game/running_level/level_controller.h"
#include "game/running_level/level_hold.h"

#include <deque>
#include <memory>
#include <vector>

class IBoostersViewProxy;
class ICustomTimer;
class IDataModule;
class IDishwareControllersProvider;
class IKitchenGoalsWindowListener;
class IMainUpdateManager;
class INonPauseTimerBuilder;
class IUIManager;
struct UpgradeAnimationConfig;
struct UserNewDishwareDataModel;

/// The goals of the level.
class LevelControllerShowGoalsDecorator final : public ILevelController, public Living {
public:
    LevelControllerShowGoalsDecorator(ILevelController& inner, IUIManager& uiManager,
                                      IPauseAvailableProvider& pauseAvailable, IMainUpdateManager& updateManager,
                                      IKitchenGoalsWindowListener& goalsWindow);
    void Initialize() override;

private:
    void OnShown();

    ILevelController& _inner;
    IUIManager& _uiManager;
    LevelHold _hold;
};

/// The boosters that the player has taken along fly to the top of the screen.
class LevelControllerBoosterAnimationDecorator final : public ILevelController, public Living {
public:
    LevelControllerBoosterAnimationDecorator(ILevelController& inner, IKitchenBoosterController& boosters,
                                             IBoostersViewProxy& views, IPauseAvailableProvider& pauseAvailable,
                                             IMainUpdateManager& updateManager)
        : _inner(inner), _boosters(boosters), _views(views), _hold(pauseAvailable, updateManager) {}
    void Initialize() override;

private:
    ILevelController& _inner;
    IKitchenBoosterController& _boosters;
    IBoostersViewProxy& _views;
    LevelHold _hold;
};

/// Appliances that have become better since the last level show it, once.
class LevelControllerUpgradeDecorator final : public ILevelController, public Living {
public:
    struct Services {
        IDataModule& DataModule;
        IMainUpdateManager& UpdateManager;
        INonPauseTimerBuilder& TimerBuilder;
        IDishwareControllersProvider& Appliances;
        IPauseAvailableProvider& PauseAvailable;
        const UpgradeAnimationConfig& Config;
        ITutorialFacade& Tutorials;
    };
    LevelControllerUpgradeDecorator(ILevelController& inner, Services services)
        : _inner(inner), _services(services), _hold(services.PauseAvailable, services.UpdateManager) {}
    void Initialize() override;

private:
    std::vector<UserNewDishwareDataModel*> PendingUpgrades() const;
    void Show(UserNewDishwareDataModel& upgrade);
    void OnTutorialComplete(TutorialNameType tutorial);
    void GoOnAfter(float seconds);
    void GoOn();

    ILevelController& _inner;
    Services _services;
    LevelHold _hold;
    std::shared_ptr<ICustomTimer> _timer;
};

/// What features do before the level (level_feature.h), one after the other.
class LevelControllerFeaturesDecorator final : public ILevelController, public Living {
public:
    LevelControllerFeaturesDecorator(ILevelController& inner, IPauseAvailableProvider& pauseAvailable,
                                     IMainUpdateManager& updateManager, std::vector<ILevelFeature*> features)
        : _inner(inner), _hold(pauseAvailable, updateManager), _features(std::move(features)) {}
    void Initialize() override;

private:
    void NextStep();

    ILevelController& _inner;
    LevelHold _hold;
    std::vector<ILevelFeature*> _features;
    std::deque<ILevelFeature::Step> _steps;
    int _current = 0;
};
