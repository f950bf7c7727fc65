#include "tools/levels/all_trials.h"

#include "engine/device/application_info.h"
#include "engine/scene/scene.h"
#include "tools/playing/player_services.h"

#include <cstdio>
#include <sys/mman.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

PassingPlayer::PassingPlayer() {
    ApplicationInfo::SetPlayerFolder(_folder / "");
    _services = StartPlayerServices();
}

namespace {

/// What all processes write into.
class SharedResults {
public:
    explicit SharedResults(size_t count) : _count(count) {
        void* memory = mmap(nullptr, Size(), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
        if (memory == MAP_FAILED) throw std::runtime_error("no memory for the results");
        _results = new (memory) LevelTrial[count];
    }
    ~SharedResults() { munmap(_results, Size()); }
    SharedResults(const SharedResults&) = delete;
    SharedResults& operator=(const SharedResults&) = delete;

    LevelTrial& operator[](size_t place) { return _results[place]; }
    std::vector<LevelTrial> All() const { return {_results, _results + _count}; }

private:
    size_t Size() const { return sizeof(LevelTrial) * _count; }

    LevelTrial* _results;
    size_t _count;
};

int PlayShare(const std::vector<KitchenLevelModel>& levels, const std::vector<PlannedTrial>& trials,
              SharedResults& results, size_t share, size_t shares) {
    try {
        PassingPlayer passing;
        Stage::Set(std::make_unique<Scene>("Core"));
        SilentLevel silent(passing.Services());
        for (size_t i = share; i < trials.size(); i += shares)
            results[i] = TryLevel(silent, levels[trials[i].Level], trials[i].Player);
        Stage::Set(nullptr);
        return 0;
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
}

} // namespace

/// Each processor has a process of its own: much in the game is there only once.
std::vector<LevelTrial> PlayAll(const std::vector<KitchenLevelModel>& levels, const std::vector<PlannedTrial>& trials) {
    if (trials.empty()) return {};
    SharedResults results(trials.size());
    std::vector<pid_t> processes(std::max(1u, std::thread::hardware_concurrency()));
    std::fflush(nullptr);
    for (size_t share = 0; share < processes.size(); share++) {
        processes[share] = fork();
        if (processes[share] == 0) _exit(PlayShare(levels, trials, results, share, processes.size()));
    }
    bool isPlayed = true;
    for (pid_t process : processes) {
        int status = 0;
        waitpid(process, &status, 0);
        isPlayed &= status == 0;
    }
    if (!isPlayed) throw std::runtime_error("not all levels could be played");
    return results.All();
}
