#include "game/city/people/character_movement.h"

#include "engine/base/frame_clock.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene_object.h"

COMPONENT(CharacterMovementController)

namespace {

/// None when the way leads nowhere.
std::optional<float> HeadingOf(float x, float depth) {
    if (x * x + depth * depth < 1e-10f) return {};
    return std::atan2(x, depth) * 57.29578f;
}

} // namespace

// ---- Walking

Moment CharacterMovementController::MoveCharacterByPoints(PathPointProvider path) {
    StopMoving();
    // Who was stopped between two cells need not go back to the first one.
    if (const PathPointModel *first = path.CurrentDestinationPoint(), *second = path.PointAfterNext();
        second && Distance(Object().Position().XY(), second->WorldPosition.XY()) <
                      Distance(first->WorldPosition.XY(), second->WorldPosition.XY()))
        path.Dequeue();
    _path = std::move(path);
    return _arrived;
}

void CharacterMovementController::StopMoving() {
    _path.reset();
    _arrived = {};
}

void CharacterMovementController::TeleportTo(const PathPointModel& point) {
    StopMoving();
    Object().SetPosition(point.WorldPosition);
    _cell = point.CellCoorinate;
}

void CharacterMovementController::OnFrame() {
    if (_path) Walk(Speed() * FrameClock::Step());
    if (_turnLeft <= 0) return;
    _turnLeft -= FrameClock::Step();
    if (_turnLeft <= 0) _turned.Happen();
}

void CharacterMovementController::Walk(float way) {
    while (const PathPointModel* next = _path->CurrentDestinationPoint()) {
        Vector2 place = Object().Position().XY(), target = next->WorldPosition.XY();
        float distance = Distance(place, target);
        if (auto heading = HeadingOf(target.X - place.X, target.Y - place.Y)) TurnTowards(*heading);
        if (distance > way) return Place(Lerp(place, target, way / distance));
        way -= distance;
        _cell = next->CellCoorinate;
        Place(target);
        _path->Dequeue();
    }
    _path.reset();
    std::exchange(_arrived, {}).Happen();
}

/// Whoever stands lower on the screen is nearer, as everything in the city.
void CharacterMovementController::Place(Vector2 place) { Object().SetPosition({place, place.Y}); }

// ---- Turning

Moment CharacterMovementController::RotateTo(Vector3 point) {
    Vector3 way = point - Object().Position();
    return RotateTo(HeadingOf(way.X, way.Z).value_or(_heading));
}

Moment CharacterMovementController::RotateTo(float heading) {
    _turned = {};
    TurnTowards(heading);
    if (_turnLeft <= 0) _turned.Happen();
    return _turned;
}

void CharacterMovementController::TurnTowards(float heading) {
    constexpr float Same = 0.5f;
    if (std::abs(std::remainder(heading - _heading, 360.0f)) < Same) return;
    _heading = heading;
    _turnLeft = _rotationTime;
}
