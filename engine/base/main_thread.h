// All game code runs on the main thread. What the engine does on threads of its own (loading, requests) comes back to
// it through this queue.
#pragma once
#include <functional>

class MainThread {
public:
    /// From any thread, the main one too. The call runs at the beginning of the next frame, after those handed over
    /// before it.
    static void Call(std::function<void()> call);
    /// The application's part: runs what has been handed over up to now. What comes meanwhile waits for the next frame.
    static void RunCalls();
};
