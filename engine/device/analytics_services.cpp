#include "engine/device/analytics_services.h"

#include "engine/base/describe.h"
#include "engine/base/log.h"
#include "engine/data/files.h"
#include "engine/data/json.h"

#include <filesystem>

DESCRIBED(AnalyticsServiceSettings)

AnalyticsServiceSettings AnalyticsServiceSettings::OfFile(const std::string& path) {
    if (!std::filesystem::exists(path)) return {};
    try {
        auto settings = FromJson<AnalyticsServiceSettings>(ReadFile(path), path);
        return settings ? *settings : AnalyticsServiceSettings{};
    } catch (const std::exception&) { // its text may quote a secret
        Log::Warning("cannot read " + path + ": no analytics service that needs settings is used");
        return {};
    }
}
