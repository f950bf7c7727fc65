// Keeps what is known of a crash until the next start, when the log takes it in.
#pragma once
#include <string>

class CrashReport {
public:
    /// Takes over the report that the last run may have left in this file. From now on a crash of this run is written
    /// there.
    static void Install(const std::string& file);
    /// Empty when the last run has ended well.
    static const std::string& OfLastRun();
};
