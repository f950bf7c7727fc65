// Everything that is written to the log while this object lives, in the place of standard output.
#pragma once
#include "engine/base/log.h"

#include <algorithm>
#include <string>
#include <vector>

class HeardLog : public Living {
public:
    HeardLog() {
        Log::SetEcho(false);
        Log::Listen(this, [this](const LogEntry& entry) { _lines.push_back(NameOf(entry.Kind) + " " + entry.Text); });
    }
    ~HeardLog() { Log::SetEcho(true); }
    HeardLog(const HeardLog&) = delete;
    HeardLog& operator=(const HeardLog&) = delete;

    /// "Error Can't find it"
    const std::vector<std::string>& Lines() const { return _lines; }
    /// How many lines have this text in them.
    auto Count(std::string_view text) const {
        return std::count_if(_lines.begin(), _lines.end(),
                             [&](const std::string& line) { return line.find(text) != line.npos; });
    }
    std::vector<std::string> Taken() { return std::exchange(_lines, {}); }

private:
    std::vector<std::string> _lines;
};
