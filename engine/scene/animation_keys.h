// Values that change over time, as authored in files: a list of keys, the first one first.
//
//     "Turn": [ { "At": 0, "To": -1 }, { "At": 1.5, "To": 1, "Ease": "OutBack" } ]
#pragma once
#include "engine/base/geometry.h"
#include "engine/base/records.h"
#include "engine/motion/easing.h"

#include <vector>

/// The way to this value begins at the key before it.
template <class Value>
struct AnimationKey {
    float At = 0;
    Value To{};
    Ease Easing = Ease::InOutSine;
    void Describe(auto& field) {
        field("At", At, Required);
        field("To", To, Required);
        field("Ease", Easing);
    }
};

template <class Value>
Value ValueAt(const std::vector<AnimationKey<Value>>& keys, float time) {
    if (time <= keys.front().At) return keys.front().To;
    for (size_t i = 1; i < keys.size(); i++) {
        const AnimationKey<Value>& key = keys[i];
        if (time >= key.At) continue;
        const AnimationKey<Value>& before = keys[i - 1];
        return Lerp(before.To, key.To, Eased(key.Easing, (time - before.At) / (key.At - before.At)));
    }
    return keys.back().To;
}
