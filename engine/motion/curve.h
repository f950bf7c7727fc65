// Lines that are drawn, not computed.
//
// A Curve is a value over time, authored in data with readable keys. As an easing it runs from time 0 to 1:
//
//     "Growth": [ { "At": 0, "To": 0 }, { "At": 0.7, "To": 1.2 }, { "At": 1, "To": 1, "Ease": "OutSine" } ]
//
// A CubicPath is a way through space, for rewards that fly:
//
//     CubicPath path({start, bend, otherBend, end});
//     icon.SetPosition(path.PointAt(0.5f));
#pragma once
#include "engine/base/geometry.h"
#include "engine/base/records.h"
#include "engine/motion/easing.h"

#include <vector>

struct CurveKey {
    float At = 0;
    float To = 0;
    Ease Easing = Ease::InOutSine; // of the way to this key from the one before it
    void Describe(auto& field) {
        field("At", At, Required);
        field("To", To, Required);
        field("Ease", Easing);
    }
};
/// Its keys by their times, the earliest first.
using Curve = std::vector<CurveKey>;

/// Before the first key its value, after the last key that one's. A curve without keys is 0 everywhere.
float ValueAt(const Curve& curve, float time);

class CubicPath {
public:
    CubicPath() = default;
    /// The first point, then for each piece of the path its two control points and its end. Points that make no whole
    /// piece are left out.
    explicit CubicPath(std::vector<Vector3> points);

    /// The point at `t` from 0 to 1. Each piece takes its part of t by its length, so that nobody flies suddenly slower
    /// where two pieces meet.
    Vector3 PointAt(float t) const;
    float Length() const { return _ends.empty() ? 0 : _ends.back(); }

private:
    Vector3 PointOf(size_t piece, float t) const;

    std::vector<Vector3> _points;
    std::vector<float> _ends; // the path's length up to the end of each piece
};
