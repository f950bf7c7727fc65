// Processor time of this thread.
#pragma once
#include <algorithm>
#include <ctime>
#include <vector>

/// In seconds; that of all threads together with CLOCK_PROCESS_CPUTIME_ID.
inline double ProcessorTime(clockid_t clock = CLOCK_THREAD_CPUTIME_ID) {
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

/// Milliseconds for one frame, or whatever is done: the middle one of many.
template <class Frame>
double MillisecondsOf(Frame frame, int frames = 300) {
    std::vector<double> times;
    for (int i = 0; i < frames; i++) {
        double before = ProcessorTime();
        frame();
        times.push_back((ProcessorTime() - before) * 1000);
    }
    std::nth_element(times.begin(), times.begin() + frames / 2, times.end());
    return times[static_cast<size_t>(frames) / 2];
}
