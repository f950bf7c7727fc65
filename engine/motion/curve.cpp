/*
 * Measures each cubic piece once, at construction, and later uses the running lengths to turn a
 * share of the whole way into a piece and a place within it.
 */
#include "engine/motion/curve.h"

#include "engine/base/describe.h"

#include <algorithm>

DESCRIBED(CurveKey)

CubicPath::CubicPath(std::vector<Vector3> points) : _points(std::move(points)) {
    constexpr int Samples = 16;
    float length = 0;
    // Neighbouring pieces share a point: 7 points make 2 pieces, the second from point 3 to point
    // 6.
    for (size_t piece = 0; piece * 3 + 3 < _points.size(); piece++) {
        Vector3 last = PointOf(piece, 0);
        for (int i = 1; i <= Samples; i++) {
            Vector3 point = PointOf(piece, static_cast<float>(i) / Samples);
            length += Distance(last, point);
            last = point;
        }
        _ends.push_back(length);
    }
}

Vector3 CubicPath::PointOf(size_t piece, float t) const {
    const Vector3* point = &_points[piece * 3];
    float left = 1 - t;
    return point[0] * (left * left * left) + point[1] * (3 * left * left * t) + point[2] * (3 * left * t * t) +
           point[3] * (t * t * t);
}

Vector3 CubicPath::PointAt(float t) const {
    if (_ends.empty()) return _points.empty() ? Vector3() : _points.front();
    // A single piece takes t unclamped, so an overshooting easing carries on past its ends.
    if (_ends.size() == 1) return PointOf(0, t);
    float way = std::clamp(t, 0.0f, 1.0f) * Length();
    size_t piece = 0;
    while (piece + 1 < _ends.size() && _ends[piece] < way) piece++;
    float begin = piece == 0 ? 0 : _ends[piece - 1];
    float length = _ends[piece] - begin;
    // A piece without length would divide by zero, so its end is taken.
    return PointOf(piece, length > 0 ? (way - begin) / length : 1);
}
