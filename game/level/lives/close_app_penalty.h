// Whoever closes the game in a level that goes badly does not keep his life: it is taken when the game starts again.
// The first levels are free of that.
#pragma once
#include "engine/inject/hooks.h"
#include "game/frame/basics/autoload_config.h"

class Database;
class DateTime;
class IFailLevelAnalyticsEventObserver;
class ILevelResultProvider;
class ILivesAnalyticsEventObserver;
class IProgressProvider;
class IUserHealthFacade;

/// The asset "config/free-levels".
struct HealthPointsLockedConfig {
    std::vector<BaseLevelInfoModel> LockedOnLevels;

    void Describe(auto& field) { field("LockedOnLevels", LockedOnLevels); }
};

class HealthPointsLockedStateProvider final {
public:
    HealthPointsLockedStateProvider(const HealthPointsLockedConfig& config, IProgressProvider& progress)
        : _config(config), _progress(progress) {}
    /// In the highest open level no life is taken for that.
    bool IsHealthPointLocked();

private:
    const HealthPointsLockedConfig& _config;
    IProgressProvider& _progress;
};

class UserHealthCloseAppHandler final {
public:
    UserHealthCloseAppHandler(IUserHealthFacade& userHealth, IFailLevelAnalyticsEventObserver& failAnalytics,
                              ILivesAnalyticsEventObserver& livesAnalytics)
        : _userHealth(userHealth), _failAnalytics(failAnalytics), _livesAnalytics(livesAnalytics) {}
    void HandleLeaveLevel(const DateTime& levelStartTime);

private:
    IUserHealthFacade& _userHealth;
    IFailLevelAnalyticsEventObserver& _failAnalytics;
    ILivesAnalyticsEventObserver& _livesAnalytics;
};

class UserHealthPreInitializer final : public IInitializable {
public:
    UserHealthPreInitializer(ILevelResultProvider& levelResult, IUserHealthFacade& userHealth,
                             HealthPointsLockedStateProvider& locked, UserHealthCloseAppHandler& closeApp,
                             Database& save)
        : _levelResult(levelResult), _userHealth(userHealth), _locked(locked), _closeApp(closeApp), _save(save) {}
    void Initialize() override;

private:
    ILevelResultProvider& _levelResult;
    IUserHealthFacade& _userHealth;
    HealthPointsLockedStateProvider& _locked;
    UserHealthCloseAppHandler& _closeApp;
    Database& _save;
};
