// Makes the tweens of a value that can be read and written. Modules that own objects wrap it, one line each:
//
//     constexpr Property Position(&SceneObject::Position, &SceneObject::SetPosition);
//     Tween MoveTo(SceneObject* object, Vector3 place, float seconds) { return Position.To(object, place, seconds); }
//     Tween JumpTo(SceneObject* object, Vector3 place, ...) { return Position.Jump(object, place, height, ...); }
//
// Getter and setter are members of the target, or lambdas that take it: for one axis, or for the alpha of a colour. The
// target derives from Living and is left alone once it has ended. The value may be a number (a whole one is rounded), a
// Vector2, a Vector3 or a Color.
#pragma once
#include "engine/base/geometry.h"
#include "engine/base/numbers.h"
#include "engine/base/random.h"
#include "engine/motion/curve.h"
#include "engine/motion/swings.h"
#include "engine/motion/tween.h"

#include <cmath>
#include <functional>
#include <limits>
#include <memory>
#include <type_traits>
#include <utility>

/// Meets both ends exactly.
template <class Value>
Value ValueBetween(const Value& from, const Value& to, float share) {
    if (share == 0) return from;
    if (share == 1) return to;
    if constexpr (std::is_integral_v<Value>) {
        double way = static_cast<double>(to) - static_cast<double>(from);
        double number = RoundHalfToEven(static_cast<double>(from) + way * static_cast<double>(share));
        using Limits = std::numeric_limits<Value>; // an easing may swing beyond them
        if (number <= static_cast<double>(Limits::min())) return Limits::min();
        if (number >= static_cast<double>(Limits::max())) return Limits::max();
        return static_cast<Value>(number);
    } else {
        return Lerp(from, to, share);
    }
}

template <class Get, class Set>
class Property {
    template <class Target>
    using ValueOf = std::remove_cvref_t<std::invoke_result_t<const Get&, Target&>>;

public:
    constexpr Property(Get get, Set set) : _get(get), _set(set) {}

    template <class Target>
    Tween To(Target* target, ValueOf<Target> end, float seconds) const {
        return Start(target, seconds,
                     [end](const auto& start, float share) { return ValueBetween(start, end, share); });
    }
    /// By so much from where it is when the tween starts. An angle may turn by more than 360 degrees.
    template <class Target>
    Tween By(Target* target, ValueOf<Target> way, float seconds) const {
        return Start(target, seconds, [way](const auto& start, float share) {
            return ValueBetween<ValueOf<Target>>(start, start + way, share);
        });
    }
    /// Turns an angle in degrees the shortest way.
    template <class Target>
    Tween TurnTo(Target* target, float end, float seconds) const {
        return Start(target, seconds, [end](float start, float share) {
            return share == 1 ? end : start + std::remainder(end - start, 360.0f) * share;
        });
    }
    /// Swings by so much and back to rest; see swings.h.
    template <class Target>
    Tween Punch(Target* target, ValueOf<Target> by, float seconds, int vibrations = 10, float elasticity = 1) const {
        return Start(target, seconds, [by, vibrations, elasticity](const auto& start, float share) {
            return start + by * PunchAt(share, vibrations, elasticity);
        });
    }
    /// Swings at random and fades out; see swings.h. A vector is shaken in the plane.
    template <class Target>
    Tween Shake(Target* target, ValueOf<Target> strength, float seconds, int vibrations = 10,
                float randomness = 90) const {
        auto seed = static_cast<uint32_t>(Random::Shared().Below(1'000'000'000));
        return Start(target, seconds, [strength, vibrations, randomness, seed](auto start, float share) {
            Vector2 swing = ShakeAt(share, vibrations, randomness, seed);
            if constexpr (std::is_same_v<ValueOf<Target>, float>)
                start += strength * swing.X;
            else
                start += Vector2{strength.X * swing.X, strength.Y * swing.Y};
            return start;
        });
    }
    /// Goes there in so many jumps of this height.
    template <class Target>
    Tween Jump(Target* target, ValueOf<Target> end, float height, int jumps, float seconds) const {
        return Start(target, seconds, [end, height, count = static_cast<float>(jumps)](const auto& start, float share) {
            float part = share * count - std::floor(share * count);
            return ValueBetween(start, end, share) + Vector2{0, height * 4 * part * (1 - part)};
        });
    }
    /// Follows a path from its beginning to its end.
    template <class Target>
    Tween Along(Target* target, CubicPath path, float seconds) const {
        return Start(target, seconds, [path = std::move(path)](const auto&, float share) {
            if constexpr (std::is_same_v<ValueOf<Target>, Vector2>)
                return path.PointAt(share).XY();
            else
                return path.PointAt(share);
        });
    }

private:
    // `way` gives the value for each share, from the one that the tween has started at.
    template <class Target, class Way>
    class OnItsWay final : public TweenedValue {
    public:
        OnItsWay(const Property& property, Target* target, Way way)
            : _property(property), _target(target), _way(std::move(way)) {}
        void Begin() override { _start = std::invoke(_property._get, *_target); }
        void Show(float share) override { std::invoke(_property._set, *_target, _way(_start, share)); }

    private:
        [[no_unique_address]] Property _property;
        Target* _target;
        ValueOf<Target> _start{};
        Way _way;
    };
    template <class Target, class Way>
    Tween Start(Target* target, float seconds, Way way) const {
        if (!target) return {};
        return StartTween(target, seconds, std::make_unique<OnItsWay<Target, Way>>(*this, target, std::move(way)));
    }

    [[no_unique_address]] Get _get;
    [[no_unique_address]] Set _set;
};
