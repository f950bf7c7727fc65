// How quickly a number runs to another one.
#pragma once
#include "engine/base/fields.h"

#include <algorithm>
#include <cmath>

struct CountingPace {
    float MaxSpeed = 1; // in a second
    float MinTime = 0, MaxTime = 0;

    float SecondsFor(int from, int to) const {
        constexpr float Slowest = 0.000001f;
        float way = static_cast<float>(to) - static_cast<float>(from);
        float seconds = std::abs(way / (MaxSpeed == 0 ? Slowest : MaxSpeed));
        return std::min(std::max(seconds, std::abs(MinTime)), std::abs(MaxTime));
    }
    FIELDS(MaxSpeed, MinTime, MaxTime)
};
