#include "engine/device/desktop_notices.h"

#include "engine/data/files.h"
#include "engine/device/application_info.h"
#include "engine/device/data_folder.h"
#include "engine/device/notifications.h"

#include <filesystem>
#include <memory>
#include <systemd/sd-bus.h>

namespace {

// All desktops answer to these names (the Desktop Notifications Specification of freedesktop.org).
constexpr const char *Service = "org.freedesktop.Notifications", *Place = "/org/freedesktop/Notifications";
constexpr uint64_t LongestWait = 2'000'000; // microseconds

using Bus = std::unique_ptr<sd_bus, decltype(&sd_bus_flush_close_unref)>;
using Message = std::unique_ptr<sd_bus_message, decltype(&sd_bus_message_unref)>;

/// Null where nobody is logged in to a desktop.
Bus OpenBus() {
    sd_bus* bus = nullptr;
    if (sd_bus_open_user(&bus) < 0) return {nullptr, sd_bus_flush_close_unref};
    sd_bus_set_method_call_timeout(bus, LongestWait);
    return {bus, sd_bus_flush_close_unref};
}

std::string AddressOfIcon(const std::string& name) {
    std::string path = DataFolder() + "/icons/" + name + ".svg";
    std::error_code error;
    return std::filesystem::exists(path, error) ? FileAddress(path) : "";
}

} // namespace

std::optional<uint32_t> DesktopNotices::Show(const DeviceNotification& notification,
                                             const NotificationChannel& channel) {
    Bus bus = OpenBus();
    if (!bus) return {};
    std::string small = AddressOfIcon(notification.SmallIcon), large = AddressOfIcon(notification.LargeIcon);
    // Low, normal or critical. The last one would stay until the player takes it away: no game is that important.
    int urgency = channel.Importance < NotificationImportance::Default ? 0 : 1;
    constexpr int ForAsLongAsUsual = -1;
    sd_bus_message* reply = nullptr;
    int result = sd_bus_call_method(bus.get(), Service, Place, Service, "Notify", nullptr, &reply, "susssasa{sv}i",
                                    ApplicationInfo::ProductName, 0, small.c_str(), notification.Title.c_str(),
                                    notification.Text.c_str(), 0, 2, "urgency", "y", urgency, "image-path", "s",
                                    large.c_str(), ForAsLongAsUsual);
    Message answer(reply, sd_bus_message_unref);
    uint32_t number = 0;
    if (result < 0 || sd_bus_message_read(reply, "u", &number) < 0) return {};
    return number;
}

void DesktopNotices::Remove(uint32_t number) {
    if (Bus bus = OpenBus())
        sd_bus_call_method(bus.get(), Service, Place, Service, "CloseNotification", nullptr, nullptr, "u", number);
}
