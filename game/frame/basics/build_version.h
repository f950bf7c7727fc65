// What this build calls itself, for windows that show it.
#pragma once
#include "engine/device/application_info.h"

struct BuildVersionAndType {
    static constexpr const char* Version = ApplicationInfo::Version;
    static constexpr const char* BuildNumber = ApplicationInfo::BuildNumber;
    static constexpr const char* BuildType = ApplicationInfo::BuildType;
};
