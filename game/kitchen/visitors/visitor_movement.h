// How visitors come to the counter: from which side, how fast, and how long they wait before they set out. Whoever has
// a short way starts later, so that all arrive in the rhythm of the level.
#pragma once
#include "engine/base/fields.h"
#include "engine/base/geometry.h"
#include "engine/scene/object_reference.h"
#include "game/content/config/visitor_level_model.h"

class IRestaurantResourcesProvider;
class VisitorSlotEntity;

/// The asset "config/visitor-movement". Levels may have times of their own.
struct VisitorMovementConfigModel {
    float FirstVisitorDelay = 0; // seconds until the first visitor is there ...
    float VisitorDelay = 0;      // ... and between two others
    float MinSpeed = 0, MaxSpeed = 0;
    float ThankAnimationTime = 0; // seconds for which a served visitor stays

    FIELDS(FirstVisitorDelay, VisitorDelay, MinSpeed, MaxSpeed, ThankAnimationTime)
};

/// A place outside of the picture.
class VisitorViewSpawnPosition final : public Component {
public:
    Vector2 Position() const;
    /// Seconds for which somebody still waits there. They pass also while the level is paused.
    float CurrentDelay() const { return _currentDelay; }
    void AddDelay(float seconds) { _currentDelay += seconds; }
    void OnFrame() override;
    void Describe(auto&) {}

private:
    float _currentDelay = 0;
};

/// The places of a restaurant from which visitors come, the left one first; a template of its own.
class VisitorViewSpawnPositionProvider final : public Component {
public:
    const std::vector<Ref<VisitorViewSpawnPosition>>& Positions() const { return _positions; }
    void Describe(auto& field) { field("Positions", _positions); }

private:
    std::vector<Ref<VisitorViewSpawnPosition>> _positions;
};

using SpawnPositions = std::vector<VisitorViewSpawnPosition*>;

class IVisitorSpawnPositions {
public:
    virtual ~IVisitorSpawnPositions() = default;
    /// From which the next visitor may come: the side that the level wants, or any.
    virtual SpawnPositions GetSpawnPositions() = 0;
};

class VisitorSpawnPositions final : public IVisitorSpawnPositions {
public:
    VisitorSpawnPositions(IRestaurantResourcesProvider& resources, VisitorLevelModel& level)
        : _resources(resources), _level(level) {}
    SpawnPositions GetSpawnPositions() override;

private:
    IRestaurantResourcesProvider& _resources;
    VisitorLevelModel& _level; // whose sides are used up
    Ref<VisitorViewSpawnPositionProvider> _positions;
};

/// The way of one visitor.
struct VisitorMovementParameters {
    VisitorViewSpawnPosition* SpawnPoint = nullptr;
    VisitorSlotEntity* Slot = nullptr;
    float Speed = 0;
    float Distance = 0;
    float Delay = 0;               // seconds before he sets out
    float TotalTime = 0;           // seconds until he is there
    float ThankAnimationDelay = 0; // seconds for which he stays once he is served

    float WalkTime() const { return Distance / Speed; }
};

class IVisitorMovementParametersProvider {
public:
    virtual ~IVisitorMovementParametersProvider() = default;
    virtual void Initialize() = 0;
    /// `takesOver`: the one who stood there is still leaving.
    virtual VisitorMovementParameters GetMovementParameters(const SpawnPositions& spawnPoints, VisitorSlotEntity& slot,
                                                            bool isFirst, bool takesOver) = 0;
    /// Seconds between two visitors in this level.
    virtual float VisitorArrivalDelay() const = 0;
};

class VisitorMovementParametersProvider final : public IVisitorMovementParametersProvider {
public:
    VisitorMovementParametersProvider(const VisitorMovementConfigModel& config, const VisitorLevelModel& level)
        : _config(config), _level(level), _current(config) {}
    void Initialize() override;
    VisitorMovementParameters GetMovementParameters(const SpawnPositions& spawnPoints, VisitorSlotEntity& slot,
                                                    bool isFirst, bool takesOver) override;
    float VisitorArrivalDelay() const override { return _current.VisitorDelay; }

private:
    VisitorMovementParameters WayFrom(VisitorViewSpawnPosition& spawnPoint, VisitorSlotEntity& slot, bool isFirst,
                                      bool takesOver) const;

    const VisitorMovementConfigModel& _config;
    const VisitorLevelModel& _level;
    VisitorMovementConfigModel _current; // with the times of the level
};
