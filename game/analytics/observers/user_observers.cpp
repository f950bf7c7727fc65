#include "game/analytics/observers/user_observers.h"

#include "engine/device/application_info.h"
#include "game/analytics/analytics_adapter.h"
#include "game/frame/settings/main_config.h"
#include "game/storage/user_data.h"

void UserDeviceAnalytics::SendDeviceInfo() {
    DeviceInfo device = ApplicationInfo::Device();
    ValueMap description{{"deviceModel", device.Model},
                         {"operatingSystem", device.System},
                         {"processorCount", device.ProcessorCount},
                         {"processorFrequency", device.ProcessorFrequency},
                         {"processorType", device.ProcessorType},
                         {"memory", device.Memory},
                         {"graphicsName", device.GraphicsName},
                         {"graphicsMemory", device.GraphicsMemory}};
    _analytics.SendEvent(AnalyticsEventType::devices, {{"device", description}});
}

void UserAnalyticsEventObserver::OnEvent() {
    int lastVersion = _userDataProvider.LastAppVersion();
    if (lastVersion == _mainConfig.AppVersion) return;
    _analytics.SendEvent(AnalyticsEventType::User, {{lastVersion == 0 ? "NewUser" : "Update", 1}});
    _userDataProvider.SetLastAppVersion(_mainConfig.AppVersion);
}

void UserAnalyticsEventObserver::OnABTestEvent(const std::string& groupName) {
    _analytics.SendEvent(AnalyticsEventType::AB_Test, {{"group", groupName}});
}
