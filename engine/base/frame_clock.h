// Frame time: the clock of tweens, delays and window animations. It runs while the game is paused, stands while the
// application is in the background, and never jumps by more than a long frame. The application moves it on at the
// beginning of each frame; a test moves it by hand.
#pragma once
#include <cstdint>

class FrameClock {
public:
    /// Seconds of frame time since the start.
    static double Now() { return _now; }
    /// Length of the current frame in seconds.
    static float Step() { return _step; }
    /// Number of the current frame. What is begun in a frame takes its first step in the next one.
    static uint64_t Frame() { return _frame; }

    static void Advance(float seconds) {
        _step = seconds;
        _now += seconds;
        _frame++;
    }

private:
    static inline double _now = 0;
    static inline float _step = 0;
    static inline uint64_t _frame = 0;
};
