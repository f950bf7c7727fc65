// Where the player goes when a level is over.
#pragma once
#include "game/names/scene_type.h"

#include <optional>
#include <vector>

class ILevelFeature;
class ILevelResultProvider;
class ILoadScreenPresenter;
class IProgressProvider;
class IUserHealthFacade;
struct AutoloadConfigAsset;
struct LevelResultModel;

/// The next level may begin at once.
class AutoLoadLevelVisitor final {
public:
    AutoLoadLevelVisitor(ILoadScreenPresenter& loadScreenPresenter, IProgressProvider& progress,
                         const AutoloadConfigAsset& config)
        : _loadScreenPresenter(loadScreenPresenter), _progress(progress), _config(config) {}
    bool TryLoadNextLevel();

private:
    ILoadScreenPresenter& _loadScreenPresenter;
    IProgressProvider& _progress;
    const AutoloadConfigAsset& _config;
};

class ILeaveLevelController {
public:
    virtual ~ILeaveLevelController() = default;
    virtual void OnWinLevel() = 0;
    /// True when the level can be played again. Else the way home has begun.
    virtual bool OnLoseLevel() = 0;
    virtual void LoseAndLoadScene(SceneType sceneType) = 0;
};

class LeaveLevelController final : public ILeaveLevelController {
public:
    LeaveLevelController(ILoadScreenPresenter& loadScreenPresenter, AutoLoadLevelVisitor& autoLoad,
                         IUserHealthFacade& userHealth, ILevelResultProvider& levelResult,
                         std::vector<ILevelFeature*> features)
        : _loadScreenPresenter(loadScreenPresenter),
          _autoLoad(autoLoad),
          _userHealth(userHealth),
          _levelResult(levelResult),
          _features(std::move(features)) {}
    void OnWinLevel() override;
    bool OnLoseLevel() override;
    void LoseAndLoadScene(SceneType sceneType) override { LoadScene(sceneType); }

private:
    void LoadScene(SceneType sceneType);
    /// Of the first one that leads the player somewhere.
    std::optional<SceneType> SceneOfFeature() const;
    SceneType Home() const;

    ILoadScreenPresenter& _loadScreenPresenter;
    AutoLoadLevelVisitor& _autoLoad;
    IUserHealthFacade& _userHealth;
    ILevelResultProvider& _levelResult;
    std::vector<ILevelFeature*> _features;
};

/// Timed events and the alternative levels, which care for levels that were not won.
class IUserLoseAttemptHandler {
public:
    virtual ~IUserLoseAttemptHandler() = default;
    virtual void OnLoseAttempt(const LevelResultModel& levelResult) = 0;
};

class ICheckUserLoseAttemptObserver {
public:
    virtual ~ICheckUserLoseAttemptObserver() = default;
    /// The scene of the level ends.
    virtual void Stop(const LevelResultModel& levelResult) = 0;
};

class CheckUserLoseAttempt final : public ICheckUserLoseAttemptObserver {
public:
    explicit CheckUserLoseAttempt(std::vector<IUserLoseAttemptHandler*> handlers) : _handlers(std::move(handlers)) {}
    void Stop(const LevelResultModel& levelResult) override;

private:
    std::vector<IUserLoseAttemptHandler*> _handlers;
};
