// Points and rectangles that may differ by the error of a few sums.
#pragma once
#include "engine/base/geometry.h"

#include <gtest/gtest.h>

inline void ExpectNear(Vector2 actual, Vector2 expected) {
    EXPECT_NEAR(actual.X, expected.X, 1e-3);
    EXPECT_NEAR(actual.Y, expected.Y, 1e-3);
}
inline void ExpectNear(const Rect& actual, const Rect& expected) {
    ExpectNear(actual.Min, expected.Min);
    ExpectNear(actual.Max, expected.Max);
}
