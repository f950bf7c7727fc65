/*
 * Bends a share of the time into a share of the way. Eased settles Flash, Linear and the ends
 * first, then splits the enumerator into a shape and a variant, and builds each variant from In.
 * Shape must therefore keep the order of Ease, with three enumerators to a shape.
 */
#include "engine/motion/easing.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace {

constexpr float Pi = std::numbers::pi_v<float>;

enum class Shape { Sine, Quad, Cubic, Quart, Circ, Back, Elastic, Bounce };

// Lands at 1 and bounces three times, each time lower and shorter.
float BounceOut(float share) {
    struct Arc {
        float End, Middle, Lowest;
    };
    constexpr std::array<Arc, 4> Arcs{
        {{1, 0, 0}, {2, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}, {2.75f, 2.625f, 0.984375f}}};
    constexpr float Width = 2.75f;
    // The search leaves out the last arc, which thus also takes share 1. Share 0.5 becomes 1.375,
    // in the second arc: 0.125 squared plus 0.75 is 0.765625.
    const Arc& arc =
        *std::find_if(Arcs.begin(), Arcs.end() - 1, [&](const Arc& one) { return share * Width < one.End; });
    float way = share * Width - arc.Middle;
    return way * way + arc.Lowest;
}

// The beginning of each shape; its end is the same one turned round.
float In(Shape shape, float share, float amplitude, float period) {
    switch (shape) {
    case Shape::Sine: return 1 - std::cos(share * Pi / 2);
    case Shape::Quad: return share * share;
    case Shape::Cubic: return share * share * share;
    case Shape::Quart: return share * share * share * share;
    case Shape::Circ: return 1 - std::sqrt(1 - share * share);
    case Shape::Back: return share * share * ((amplitude + 1) * share - amplitude);
    case Shape::Elastic: {
        // Below 1 the arcsine of 1 / strength would be undefined.
        float strength = std::max(amplitude, 1.0f);
        float turn = 2 * Pi / period;
        return strength * std::exp2(10 * (share - 1)) * std::sin(std::asin(1 / strength) - (share - 1) * turn);
    }
    case Shape::Bounce: return 1 - BounceOut(1 - share);
    }
    return share;
}

float Flash(float share, float ways) {
    float count = std::max(std::round(ways), 1.0f);
    float passed = std::clamp(share, 0.0f, 1.0f) * count;
    // At share 1 this stays in the last way: two ways end at 1 - (2 - 1) = 0 and no third begins.
    float way = std::min(std::floor(passed), count - 1);
    bool isGoingBack = std::fmod(way, 2.0f) == 1;
    return isGoingBack ? 1 - (passed - way) : passed - way;
}

} // namespace

float UsualAmplitude(Ease ease) {
    if (ease >= Ease::InBack && ease <= Ease::InOutBack) return 1.70158f; // a tenth of the way
    return ease == Ease::Flash ? 2 : 1;
}

float Eased(Ease ease, float share) { return Eased(ease, share, UsualAmplitude(ease)); }

float Eased(Ease ease, float share, float amplitude, float period) {
    if (ease == Ease::Flash) return Flash(share, amplitude);
    // Inside these bounds the root in Circ never meets a negative number.
    if (ease == Ease::Linear || share <= 0 || share >= 1) return share;
    // OutCubic is 7 behind InSine: 7 / 3 gives shape 2, Cubic, and the remainder 1 means "Out".
    int number = static_cast<int>(ease) - static_cast<int>(Ease::InSine);
    auto shape = static_cast<Shape>(number / 3);
    switch (number % 3) {
    case 0: return In(shape, share, amplitude, period);
    case 1: return 1 - In(shape, 1 - share, amplitude, period);
    default:
        // Each half is the beginning at double speed and half height: InOutQuad at 0.75 is 1 -
        // 0.25 / 2 = 0.875.
        return share < 0.5f ? In(shape, 2 * share, amplitude, period) / 2
                            : 1 - In(shape, 2 - 2 * share, amplitude, period) / 2;
    }
}
