// Where the stand-ins of all analytics services keep what the game reports to them. Nothing leaves the machine.
#pragma once
#include "engine/device/stand_ins/call_list.h"
#include "engine/device/stand_ins/stand_ins.h"

#include <memory>
#include <string_view>

class AnalyticsRecorder {
public:
    explicit AnalyticsRecorder(const StandIns& standIns);
    /// The file is complete then.
    ~AnalyticsRecorder();

    /// One call of a service's operation: Record("progression", "LevelUp", {{"Level", 3}}).
    void Record(std::string_view service, std::string_view operation, const ValueMap& arguments = {});

    /// "progression LevelUp {"Level":3}"
    CallList Calls;

private:
    class File;
    const StandIns& _standIns;
    std::unique_ptr<File> _file; // once there is something to write
};
