// The curved ways on which rewards fly over the screen. Points are anchored positions of the user interface.
#pragma once
#include "engine/motion/curve.h"

class BezierTrajectory {
public:
    BezierTrajectory(Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3) : _path({p0, p1, p2, p3}) {}
    /// First down and outwards, then to the target.
    static BezierTrajectory CreateDownTrajectory(Vector2 start, Vector2 finish, float amplitude);
    /// In an arch above both points.
    static BezierTrajectory CreateCompletedQuestParticlesTrajectory(Vector2 start, Vector2 finish);

    /// From 0 to 1.
    Vector2 GetPoint(float t) const { return _path.PointAt(t).XY(); }

private:
    CubicPath _path;
};
