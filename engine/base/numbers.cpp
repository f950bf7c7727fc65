/*
 * Rounds, reads, narrows and hashes numbers with a defined result at the edges of their ranges.
 */
#include "engine/base/numbers.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

double RoundHalfToEven(double number, int decimals) {
    double scale = std::pow(10.0, decimals);
    double rounded = std::nearbyint(number * scale) / scale;
    // Scaling can overflow: 1e308 to two decimals becomes infinite, so the number returns
    // unrounded.
    return std::isfinite(rounded) ? rounded : number;
}

std::optional<int> ReadWhole(std::string_view text) {
    int number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc{} || end != text.data() + text.size()) return {};
    return number;
}

int Truncate(double number) {
    using Limits = std::numeric_limits<int>;
    // std::clamp would let NaN through, and casting that to int is undefined.
    if (std::isnan(number)) return 0;
    return static_cast<int>(std::clamp(number, static_cast<double>(Limits::min()), static_cast<double>(Limits::max())));
}

// A double holds the sum of two ints exactly: 2147483647 + 1 is clamped back to 2147483647.
int AddClamped(int a, int b) { return Truncate(static_cast<double>(a) + b); }

int32_t HashOf(std::string_view text) {
    uint32_t hash = 2166136261;
    for (unsigned char byte : text) hash = (hash ^ byte) * 16777619;
    return static_cast<int32_t>(hash);
}
