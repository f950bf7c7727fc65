/*
 * Collects calls from any thread under a lock and runs them in batches, in order.
 */
#include "engine/base/main_thread.h"

#include "engine/base/boundary.h"

#include <mutex>
#include <vector>

namespace {
std::mutex guard;
std::vector<std::function<void()>> handedOver;
} // namespace

void MainThread::Call(std::function<void()> call) {
    std::lock_guard lock(guard);
    handedOver.push_back(std::move(call));
}

void MainThread::RunCalls() {
    std::vector<std::function<void()>> calls;
    {
        std::lock_guard lock(guard);
        // Taking the batch out lets the calls run without the lock, so one may itself use Call.
        calls.swap(handedOver);
    }
    for (auto& call : calls) Guarded("a call handed over to the main thread", call);
}
