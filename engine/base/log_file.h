// Keeps the log in a file. Every entry is written at once, so that the last lines before a crash are there. What goes
// wrong with the file is never logged itself.
//
//     LogFile file(folder + "/Log.txt");
//     file.WriteWholeLog();
#pragma once
#include "engine/base/log.h"

#include <cstddef>
#include <memory>
#include <string>

class LogFile : public Living {
public:
    static constexpr size_t UsualLimit = 5'000'000;

    /// Adds to the file if there is one. An entry that would make it larger than `limit` bytes starts it anew.
    explicit LogFile(std::string path, size_t limit = UsualLimit);

    /// From now on all lines of the log, from any thread, until this object's end.
    void WriteWholeLog();
    /// One entry, from any thread: "Error: no milk", and the trace below it.
    void Write(const LogEntry& entry);

private:
    class File;
    std::shared_ptr<File> _file;
};
