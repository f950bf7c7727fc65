// Lines that are drawn, not computed.
//
// A Curve is a number over time, authored in data with readable keys. As an easing it runs from time 0 to 1:
//
//     "Growth": [ { "At": 0, "To": 0 }, { "At": 0.7, "To": 1.2 }, { "At": 1, "To": 1, "Ease": "OutSine" } ]
//
// CurveOf<Color>, CurveOf<Vector2> and the like do the same for other values.
//
// A CubicPath is a way through space, for rewards that fly:
//
//     CubicPath path({start, bend, otherBend, end});
//     icon.SetPosition(path.PointAt(0.5f));
#pragma once
#include "engine/base/geometry.h"
#include "engine/base/records.h"
#include "engine/motion/easing.h"

#include <algorithm>
#include <vector>

template <class Value>
struct CurveKeyOf {
    float At = 0;
    Value To{};
    Ease Easing = Ease::InOutSine; // of the way to this key from the one before it
    void Describe(auto& field) {
        field("At", At, Required);
        field("To", To, Required);
        field("Ease", Easing);
    }
};
using CurveKey = CurveKeyOf<float>;

/// Its keys by their times, the earliest first.
template <class Value>
using CurveOf = std::vector<CurveKeyOf<Value>>;
using Curve = CurveOf<float>;

/// Before the first key its value, after the last key that one's. A curve without keys is 0 everywhere.
template <class Value = float>
Value ValueAt(const CurveOf<Value>& curve, float time) {
    if (curve.empty()) return {};
    auto next = std::find_if(curve.begin(), curve.end(), [time](const auto& key) { return key.At > time; });
    if (next == curve.begin()) return next->To;
    const CurveKeyOf<Value>& before = *std::prev(next);
    if (next == curve.end()) return before.To;
    return Lerp(before.To, next->To, Eased(next->Easing, (time - before.At) / (next->At - before.At)));
}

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
