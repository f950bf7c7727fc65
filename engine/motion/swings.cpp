#include "engine/motion/swings.h"

#include "engine/base/random.h"

#include <cmath>
#include <numbers>

namespace {
constexpr float Pi = std::numbers::pi_v<float>;
}

float PunchAt(float share, int vibrations, float elasticity) {
    if (share <= 0 || share >= 1) return 0;
    auto count = static_cast<float>(std::max(vibrations, 1));
    float other = std::clamp(elasticity, 0.0f, 1.0f);
    float passed = share * count;
    float swing = std::floor(passed);
    // The way to the other side takes as much of the time as it is shorter.
    float turn = 1 / (1 + other);
    float part = passed - swing;
    if (part < turn) return std::sin(Pi * part / turn) * (count - swing) / count;
    return -other * std::sin(Pi * (part - turn) / (1 - turn)) * (count - swing - 0.5f) / count;
}

Vector2 ShakeAt(float share, int vibrations, float randomness, uint32_t seed) {
    if (share <= 0 || share >= 1) return {};
    int count = std::max(vibrations, 1);
    // Where each swing turns back; before the first and after the last one it is at rest.
    auto turningPoint = [&](int swing) -> Vector2 {
        if (swing == 0 || swing > count) return {};
        float aside = Random(uint64_t{seed} + static_cast<uint64_t>(swing)).Between(-randomness, randomness);
        float angle = (180 * static_cast<float>(swing) + aside) * Pi / 180;
        float strength = static_cast<float>(count + 1 - swing) / static_cast<float>(count);
        return Vector2{-std::cos(angle), -std::sin(angle)} * strength;
    };
    float passed = share * static_cast<float>(count + 1);
    int swing = static_cast<int>(passed);
    float part = passed - static_cast<float>(swing);
    return Lerp(turningPoint(swing), turningPoint(swing + 1), (1 - std::cos(Pi * part)) / 2);
}
