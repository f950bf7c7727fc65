/*
 * Shapes cubic curves by placing their two inner control points relative to the start and finish.
 */
#include "game/frame/views/bezier_trajectory.h"

#include <algorithm>
#include <cmath>

BezierTrajectory BezierTrajectory::CreateDownTrajectory(Vector2 start, Vector2 finish, float amplitude) {
    constexpr float Width = 250;
    float way = std::clamp(start.X - finish.X, -Width, Width);
    if (std::abs(way) < Width) {
        // Closer than 250 sideways, both control points shift by a full 250 and amplitude plays no
        // part: a way of 100 gives (250, -250).
        Vector2 out{way < 0 ? -Width : Width, -Width};
        return {start, start + out, finish + out, finish};
    }
    // For a way of 400, clamped to 250, and amplitude 2, the start's control point shifts by (500,
    // -500) and the finish's by (0, -500).
    float down = Width * amplitude;
    return {start, start + Vector2{way * amplitude, -down}, finish + Vector2{0, -down}, finish};
}

BezierTrajectory BezierTrajectory::CreateCompletedQuestParticlesTrajectory(Vector2 start, Vector2 finish) {
    Vector2 up{0, Distance(start, finish) / 2};
    return {start, start + up, finish + up, finish};
}
