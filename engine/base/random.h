// Random numbers. The same seed gives the same numbers on every machine. A test that seeds the shared generator at the
// start repeats a whole game: all others take their seeds from it.
//
//     float pause = Random::Shared().Between(4, 8);
//     Random looks;                     // a generator of its own: what others draw does not disturb it
//     looks.Shuffle(visitors);
#pragma once
#include "engine/base/geometry.h"

#include <cstddef>
#include <cstdint>
#include <iterator>
#include <utility>

class Random {
public:
    Random();
    explicit Random(uint64_t seed) : _state(seed) {}
    void SetSeed(uint64_t seed) { _state = seed; }

    /// For everybody who needs none of his own. Different in each run, until it is given a seed.
    static Random& Shared();

    /// A whole number from 0 to `limit` - 1. There must be one.
    int Below(int limit);
    /// Any number of the range, both ends included.
    float Between(float low, float high);
    /// A direction of length 1.
    Vector2 Direction();

    /// An element of a list that is not empty.
    template <class List>
    auto& Pick(List& list) {
        return list[static_cast<size_t>(Below(static_cast<int>(std::size(list))))];
    }
    template <class List>
    void Shuffle(List& list) {
        for (size_t count = std::size(list); count > 1; count--) {
            using std::swap;
            swap(list[static_cast<size_t>(Below(static_cast<int>(count)))], list[count - 1]);
        }
    }

private:
    uint32_t Next();
    uint64_t _state;
};
