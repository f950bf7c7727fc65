// Frame time: the clock of tweens, delays and window animations. It runs while the game is paused, stands while the
// application is in the background, and never jumps by more than a long frame. The application moves it on at the
// beginning of each frame; a test moves it by hand.
#pragma once
#include <algorithm>
#include <cstdint>

class FrameClock {
public:
    /// Seconds of frame time since the start.
    static double Now() { return _now; }
    /// Length of the current frame in seconds.
    static float Step() { return _step; }
    /// Number of the current frame. What is begun in a frame takes its first step in the next one.
    static uint64_t Frame() { return _frame; }

    /// Seconds as fingers and eyes count them, which no hurry makes shorter.
    static double Unhurried() { return _unhurried; }

    /// The player cannot wait: for a moment everything moves faster, in the same order.
    static void Hurry() { _hurriesUntil = _unhurried + HurriesFor; }
    /// Something new has come, which he may want to see.
    static void EndHurry() { _hurriesUntil = _unhurried; }

    static void Advance(float seconds) {
        bool hurries = _unhurried < _hurriesUntil;
        _unhurried += seconds;
        _step = hurries ? std::max(seconds, std::min(seconds * HurriedPace, LongestHurriedStep)) : seconds;
        _now += _step;
        _frame++;
    }

private:
    static constexpr double HurriesFor = 0.5;
    static constexpr float HurriedPace = 3, LongestHurriedStep = 0.1f;

    static inline double _unhurried = 0, _hurriesUntil = 0;
    static inline double _now = 0;
    static inline float _step = 0;
    static inline uint64_t _frame = 0;
};
