// Does many independent pieces of work on all cores.
#pragma once
#include <atomic>
#include <exception>
#include <thread>
#include <vector>

/// Calls `work` with each number from 0 to `count` - 1, begun in this order. All of it is done, whatever fails; then
/// the first error in this order is thrown.
template <class Work>
void InParallel(size_t count, const Work& work) {
    std::vector<std::exception_ptr> errors(count);
    std::atomic<size_t> next = 0;
    {
        std::vector<std::jthread> threads;
        for (size_t number = std::min<size_t>(count, std::thread::hardware_concurrency()); number > 0; number--)
            threads.emplace_back([&] {
                for (size_t index = next++; index < count; index = next++) {
                    try {
                        work(index);
                    } catch (...) {
                        errors[index] = std::current_exception();
                    }
                }
            });
    }
    for (const std::exception_ptr& error : errors)
        if (error) std::rethrow_exception(error);
}
