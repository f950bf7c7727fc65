#include "engine/base/boundary.h"

#include "engine/base/log.h"
#include "engine/base/type_names.h"

#include <chrono>
#include <map>

void ReportError(std::string_view place, const std::type_info* object) noexcept {
    try {
        using Clock = std::chrono::steady_clock;
        static std::map<std::string, Clock::time_point, std::less<>> lastWritten;

        std::exception_ptr error = std::current_exception();
        std::string where(place);
        if (object) where += " of " + TypeName(*object);
        std::string key = where + ": " + DescribeException(error);
        auto now = Clock::now();
        auto last = lastWritten.find(key);
        if (last != lastWritten.end() && now - last->second < std::chrono::seconds(1)) return;
        if (last == lastWritten.end() && lastWritten.size() >= 1000) lastWritten.clear();
        lastWritten[std::move(key)] = now;
        Log::Exception(error, where);
    } catch (...) { // out of memory while logging: nothing sensible is left to do
    }
}
