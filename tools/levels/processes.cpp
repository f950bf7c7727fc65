#include "tools/levels/processes.h"

#include <cstdio>
#include <sys/mman.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

SharedMemory::SharedMemory(size_t size)
    : _size(size), _begin(mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0)) {
    if (_begin == MAP_FAILED) throw std::runtime_error("no memory for the results");
}
SharedMemory::~SharedMemory() { munmap(_begin, _size); }

static int Run(const std::function<void(size_t, size_t)>& work, size_t number, size_t count) {
    try {
        work(number, count);
        return 0;
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
}

void RunProcesses(const std::function<void(size_t, size_t)>& work) {
    std::vector<pid_t> processes(std::max(1u, std::thread::hardware_concurrency()));
    std::fflush(nullptr);
    for (size_t number = 0; number < processes.size(); number++) {
        processes[number] = fork();
        if (processes[number] == 0) _exit(Run(work, number, processes.size()));
    }
    bool isDone = true;
    for (pid_t process : processes) {
        int status = 0;
        waitpid(process, &status, 0);
        isDone &= status == 0;
    }
    if (!isDone) throw std::runtime_error("not all levels could be played");
}
