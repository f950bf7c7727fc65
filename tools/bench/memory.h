// Memory of this process, in MB.
#pragma once
#include <fstream>
#include <string>

/// What the system tells of it: "VmRSS:" now, "VmHWM:" at most since it has begun.
inline double Memory(const char* which) {
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);)
        if (line.starts_with(which)) return std::stod(line.substr(std::string_view(which).size())) / 1024;
    return 0;
}
inline double MemoryNow() { return Memory("VmRSS:"); }
inline double HighestMemory() { return Memory("VmHWM:"); }
