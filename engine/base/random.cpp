#include "engine/base/random.h"

#include <cmath>
#include <limits>
#include <random>
#include <stdexcept>

namespace {
uint64_t Join(uint32_t high, uint32_t low) { return uint64_t{high} << 32 | low; }
} // namespace

Random::Random() {
    uint32_t first = Shared().Next();
    uint32_t second = Shared().Next();
    _state = Join(first, second);
}

Random& Random::Shared() {
    static Random shared = [] {
        std::random_device device;
        return Random(Join(device(), device()));
    }();
    return shared;
}

// SplitMix64: one step of a counter, well stirred.
uint32_t Random::Next() {
    _state += 0x9E3779B97F4A7C15;
    uint64_t stirred = _state;
    stirred = (stirred ^ (stirred >> 30)) * 0xBF58476D1CE4E5B9;
    stirred = (stirred ^ (stirred >> 27)) * 0x94D049BB133111EB;
    return static_cast<uint32_t>((stirred ^ (stirred >> 31)) >> 32);
}

int Random::Below(int limit) {
    if (limit <= 0) throw std::invalid_argument("a random choice needs at least one thing to choose from");
    auto count = static_cast<uint32_t>(limit);
    uint32_t firstFair = -count % count; // below it stand the few numbers that would favour the first choices
    uint32_t drawn = Next();
    while (drawn < firstFair) drawn = Next();
    return static_cast<int>(drawn % count);
}

// Each operation stands in a statement of its own: within one, some processors would round only once.
float Random::Between(float low, float high) {
    double share = static_cast<double>(Next()) / std::numeric_limits<uint32_t>::max();
    double width = static_cast<double>(high) - low;
    double way = width * share;
    return static_cast<float>(low + way);
}

Vector2 Random::Direction() {
    while (true) {
        float x = Between(-1, 1), y = Between(-1, 1);
        float xSquare = x * x, ySquare = y * y;
        float square = xSquare + ySquare;
        if (square > 1 || square < 0.01f) continue; // outside the circle, or too near to its centre to aim well
        float length = std::sqrt(square);
        return {x / length, y / length};
    }
}
