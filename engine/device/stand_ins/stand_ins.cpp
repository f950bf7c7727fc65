#include "engine/device/stand_ins/stand_ins.h"

#include "engine/base/describe.h"
#include "engine/base/log.h"
#include "engine/data/files.h"
#include "engine/data/json.h"

#include <filesystem>

DESCRIBED(StandIns)

namespace {
// Other readers care for the other members of the file.
struct SettingsFile {
    ::StandIns StandIns;
    void Describe(auto& field) { field("StandIns", StandIns); }
};
} // namespace

StandIns StandIns::OfFile(const std::string& path) {
    if (!std::filesystem::exists(path)) return {};
    try {
        auto file = FromJson<SettingsFile>(ReadFile(path), path);
        return file ? file->StandIns : StandIns{};
    } catch (const std::exception& error) {
        Log::Warning(error.what());
        return {};
    }
}
