// Chooses the scene with which the game begins.
#pragma once
#include "game/names/scene_type.h"

#include <vector>

class IDatabasePathProvider;
class IDistrictLevelProgressProvider;

/// New players begin in a kitchen, all others in the town.
class FirstSceneDefiner final {
public:
    FirstSceneDefiner(IDatabasePathProvider& pathProvider, IDistrictLevelProgressProvider& progressProvider)
        : _pathProvider(pathProvider), _districtLevelProgressProvider(progressProvider) {}
    SceneType GetSceneType();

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

/// Events go first.
class StartSceneDefiner final {
public:
    StartSceneDefiner(FirstSceneDefiner& definer, std::vector<ISpecialGameEventSceneDefiner*> definers)
        : _definer(definer), _definers(std::move(definers)) {}
    SceneType GetSceneType();

private:
    FirstSceneDefiner& _definer;
    std::vector<ISpecialGameEventSceneDefiner*> _definers;
};
