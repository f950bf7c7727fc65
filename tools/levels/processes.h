// Work for all processors. Each has a process of its own: much in the game is there only once. What they find out lies
// in memory that all of them see, so a result is plain data.
//
//     std::vector<LevelTrial> trials = ShareOut<LevelTrial>(1000, [](ShareOf<LevelTrial>& share) {
//         PassingPlayer player;
//         while (LevelTrial* next = share.Next()) *next = ...;
//     });
#pragma once
#include <functional>
#include <span>
#include <vector>

/// What falls to one process.
template <class Result>
class ShareOf {
public:
    ShareOf(std::span<Result> all, size_t first, size_t step) : _all(all), _place(first), _step(step) {}
    /// Null at the end.
    Result* Next() {
        if (_place >= _all.size()) return nullptr;
        _current = _place;
        _place += _step;
        return &_all[_current];
    }
    /// Of the one that came last.
    size_t Place() const { return _current; }

private:
    std::span<Result> _all;
    size_t _place, _step, _current = 0;
};

class SharedMemory {
public:
    explicit SharedMemory(size_t size);
    ~SharedMemory();
    SharedMemory(const SharedMemory&) = delete;
    SharedMemory& operator=(const SharedMemory&) = delete;
    void* Begin() const { return _begin; }

private:
    size_t _size;
    void* _begin;
};

/// Throws when one of them fails.
void RunProcesses(const std::function<void(size_t number, size_t count)>& work);

template <class Result, class Work>
std::vector<Result> ShareOut(size_t count, const Work& work) {
    static_assert(std::is_trivially_copyable_v<Result>);
    if (count == 0) return {};
    SharedMemory memory(sizeof(Result) * count);
    std::span<Result> results(new (memory.Begin()) Result[count], count);
    RunProcesses([&](size_t number, size_t processes) {
        ShareOf<Result> share(results, number, processes);
        work(share);
    });
    return {results.begin(), results.end()};
}
