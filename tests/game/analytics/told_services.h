// What the game has told the analytics services.
#pragma once
#include "engine/application/application.h"
#include "engine/device/stand_ins/analytics_recorder.h"
#include "engine/inject/container.h"

/// Since the last time, one call a line. With the name of a service only what that one heard.
inline std::string TakeTold(const std::string& service = "") {
    CallList& calls = Application::Services().Get<AnalyticsRecorder>().Calls;
    std::string beginning = service.empty() ? "" : service + " ", lines;
    for (const std::string& call : calls.All())
        if (call.starts_with(beginning)) lines += (lines.empty() ? "" : "\n") + call.substr(beginning.size());
    calls.Clear();
    return lines;
}
