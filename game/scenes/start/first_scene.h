// Chooses the scene with which the game begins.
#pragma once
#include "game/names/scene_type.h"

#include <vector>

class IDatabasePathProvider;
class IDistrictLevelProgressProvider;

class IFirstSceneDefiner {
public:
    virtual ~IFirstSceneDefiner() = default;
    virtual SceneType GetSceneType() = 0;
};

/// New players begin in a kitchen, all others in the town.
class FirstSceneDefiner final : public IFirstSceneDefiner {
public:
    FirstSceneDefiner(IDatabasePathProvider& pathProvider, IDistrictLevelProgressProvider& progressProvider)
        : _pathProvider(pathProvider), _districtLevelProgressProvider(progressProvider) {}
    SceneType GetSceneType() override;

private:
    IDatabasePathProvider& _pathProvider;
    IDistrictLevelProgressProvider& _districtLevelProgressProvider;
};

/// An event that may want the game to begin in its own scene.
class ISpecialGameEventSceneDefiner {
public:
    virtual ~ISpecialGameEventSceneDefiner() = default;
    virtual ::SceneType SceneType() const = 0;
    virtual bool NeedLoad() = 0;
};

class IStartSceneDefiner {
public:
    virtual ~IStartSceneDefiner() = default;
    virtual SceneType GetSceneType() = 0;
};

/// Events go first.
class StartSceneDefiner final : public IStartSceneDefiner {
public:
    StartSceneDefiner(IFirstSceneDefiner& definer, std::vector<ISpecialGameEventSceneDefiner*> definers)
        : _definer(definer), _definers(std::move(definers)) {}
    SceneType GetSceneType() override;

private:
    IFirstSceneDefiner& _definer;
    std::vector<ISpecialGameEventSceneDefiner*> _definers;
};
