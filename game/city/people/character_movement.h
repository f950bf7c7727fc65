// Walks somebody through the city, and knows where he looks.
//
// Headings are degrees, with the clock, as seen from above: 0 leads away from the viewer, 90 to the right.
#pragma once
#include "engine/base/tasks.h"
#include "engine/scene/component.h"
#include "game/city/paths/path.h"

class CharacterMovementController final : public Component {
public:
    /// The last one that he has reached. Ways are searched from here.
    IsometricCellCoordinate CellCoordinate() const { return _cell; }
    bool IsMoving() const { return _path.has_value(); }
    float Speed() const { return (_speed > 0 ? _speed : 1) * _pace; }
    /// How many times his usual speed he walks from now on.
    void SetPace(float pace) { _pace = pace; }
    /// Where he looks, or is turning to.
    float Heading() const { return _heading; }

    /// In the place of whatever way he is on. The moment comes when he arrives, and never when he is stopped.
    Moment MoveCharacterByPoints(PathPointProvider path);
    void StopMoving();
    void TeleportTo(const PathPointModel& point);
    /// Towards a point of the world, its depth counted in. The moment comes when he looks there.
    Moment RotateTo(Vector3 point);
    Moment RotateTo(float heading);

    void OnFrame() override;
    void Describe(auto& field) {
        field("Speed", _speed);
        field("RotationTime", _rotationTime);
    }

private:
    void Walk(float way);
    void Place(Vector2 place);
    void TurnTowards(float heading);

    float _speed = 1;           // units in a second
    float _rotationTime = 0.3f; // seconds of each turn
    float _pace = 1;

    IsometricCellCoordinate _cell;
    std::optional<PathPointProvider> _path;
    Moment _arrived;
    float _heading = 180;
    float _turnLeft = 0; // seconds
    Moment _turned;
};
