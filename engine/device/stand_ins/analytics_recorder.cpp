#include "engine/device/stand_ins/analytics_recorder.h"

#include "engine/base/log.h"
#include "engine/device/application_info.h"

#include <fstream>

void AnalyticsRecorder::Record(std::string_view service, std::string_view operation, const ValueMap& arguments) {
    Calls.Add(fmt::format("{} {}", service, operation), arguments);
    if (!_standIns.WriteAnalytics) return;
    std::ofstream file(ApplicationInfo::PlayerFolder() + "/analytics.jsonl", std::ios::app);
    file << JsonOf({{"Service", service}, {"Operation", operation}, {"Arguments", arguments}}) << '\n';
    if (!file.flush()) Log::Warning("cannot write analytics.jsonl");
}
