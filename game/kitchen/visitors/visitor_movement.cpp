#include "game/kitchen/visitors/visitor_movement.h"

#include "engine/base/frame_clock.h"
#include "engine/device/assets.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "game/content/loading/restaurant_resources.h"
#include "game/frame/log/logger.h"
#include "game/kitchen/visitors/visitor_slots.h"

#include <algorithm>
#include <stdexcept>

COMPONENT(VisitorViewSpawnPosition)
COMPONENT(VisitorViewSpawnPositionProvider)
DESCRIBED(VisitorMovementConfigModel)

static const AssetKind<VisitorMovementConfigModel> movement("config/visitor-movement");

// ---- Where they come from

Vector2 VisitorViewSpawnPosition::Position() const { return Object().Position().XY(); }

void VisitorViewSpawnPosition::OnFrame() { _currentDelay = std::max(_currentDelay - FrameClock::Step(), 0.0f); }

SpawnPositions VisitorSpawnPositions::GetSpawnPositions() {
    if (!_positions) {
        const SceneObject* prefab = _resources.GetVisitorViewSpawnPositionProviderPrefab();
        if (prefab) _positions = prefab->CopyTo(*Stage::Running()).Find<VisitorViewSpawnPositionProvider>();
        if (!_positions) {
            Logger::LogError("VisitorViewSpawnPositionProvider component not found!");
            return {};
        }
    }
    SpawnPositions positions;
    for (const auto& position : _positions->Positions()) positions.push_back(position.Get());
    if (_level.VisitorSideSet.empty()) return positions;
    auto side = static_cast<size_t>(_level.VisitorSideSet.front());
    _level.VisitorSideSet.erase(_level.VisitorSideSet.begin());
    return {positions.at(side)};
}

// ---- How they walk

void VisitorMovementParametersProvider::Initialize() {
    _current = _config;
    if (_level.FirstVisitorArrivalCooldown >= 0) _current.FirstVisitorDelay = _level.FirstVisitorArrivalCooldown;
    if (_level.VisitorArrivalCooldown >= 0) _current.VisitorDelay = _level.VisitorArrivalCooldown;
    _current.MaxSpeed = _level.MaxSpeed;
    _current.MinSpeed = _level.MinSpeed;
    Logger::LogInfo(Format("FirstVisitorDelay: {0} VisitorDelay: {1}  MaxSpeed: {2}  MinSpeed: {3}",
                           _current.FirstVisitorDelay, _current.VisitorDelay, _current.MaxSpeed, _current.MinSpeed));
}

VisitorMovementParameters VisitorMovementParametersProvider::WayFrom(VisitorViewSpawnPosition& spawnPoint,
                                                                     VisitorSlotEntity& slot, bool isFirst,
                                                                     bool takesOver) const {
    VisitorMovementParameters way;
    way.SpawnPoint = &spawnPoint;
    way.Slot = &slot;
    way.Distance = Distance(spawnPoint.Position(), slot.Object().Position().XY());
    float arrival = isFirst ? _current.FirstVisitorDelay : _current.VisitorDelay;
    float walkTime = takesOver && !isFirst ? arrival + _current.ThankAnimationTime : arrival;
    way.Speed = std::max(std::min(way.Distance / walkTime, _current.MaxSpeed), _current.MinSpeed);
    way.Delay = spawnPoint.CurrentDelay() + std::max(arrival - way.WalkTime(), 0.0f);
    way.TotalTime = way.WalkTime() + way.Delay;
    way.ThankAnimationDelay = _current.ThankAnimationTime;
    return way;
}

VisitorMovementParameters VisitorMovementParametersProvider::GetMovementParameters(const SpawnPositions& spawnPoints,
                                                                                   VisitorSlotEntity& slot,
                                                                                   bool isFirst, bool takesOver) {
    if (spawnPoints.empty()) throw std::runtime_error("Spawn points is empty!");
    constexpr float AsQuick = 0.1f; // seconds
    std::vector<VisitorMovementParameters> ways;
    ways.reserve(spawnPoints.size());
    for (VisitorViewSpawnPosition* spawnPoint : spawnPoints)
        ways.push_back(WayFrom(*spawnPoint, slot, isFirst, takesOver));
    auto byTime = [](const auto& one, const auto& other) { return one.TotalTime < other.TotalTime; };
    float shortest = std::min_element(ways.begin(), ways.end(), byTime)->TotalTime;
    const VisitorMovementParameters& way = *std::find_if(
        ways.begin(), ways.end(), [&](const auto& one) { return !(one.TotalTime - shortest >= AsQuick); });

    Vector3 place = slot.Object().Position();
    Vector2 start = way.SpawnPoint->Position();
    Logger::LogInfo(
        Format("Visitor delay: {0} Visitor Distance: {1}  Slot.SlotType: {2} Slot.SlotPosition: "
               "({3}, {4}, {5}) Visitor Speed: {6}",
               way.Delay, way.Distance, slot.SlotType(), place.X, place.Y, place.Z, way.Speed) +
        Format(" Visitor SpawnPoint.Position: ({0}, {1}) Visitor TotalTime: {2}", start.X, start.Y, way.TotalTime));
    return way;
}
