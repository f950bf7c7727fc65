#include "engine/device/stand_ins/local_notifications.h"

#include "engine/base/boundary.h"
#include "engine/base/describe.h"
#include "engine/base/log.h"
#include "engine/base/main_thread.h"
#include "engine/data/files.h"
#include "engine/data/json.h"
#include "engine/device/desktop_notices.h"
#include "engine/device/device_events.h"
#include "engine/device/screen.h"

#include <algorithm>
#include <filesystem>
#include <stdexcept>

LocalNotifications::LocalNotifications(const StandIns& standIns, std::string path)
    : _standIns(standIns), _path(std::move(path)) {
    Read();
    TakeDue();
    DeviceEvents::Paused().Subscribe(this, [this](bool, float) { TakeDue(); });
    DeviceEvents::Waiting().Subscribe(this, &LocalNotifications::ShowDue);
}

LocalNotifications::~LocalNotifications() { Save(); }

void LocalNotifications::Read() {
    if (!std::filesystem::exists(_path)) return;
    try {
        if (auto schedule = FromJson<ScheduleFile>(ReadFile(_path), _path)) _schedule = std::move(*schedule);
    } catch (const std::exception& error) {
        Log::Warning(fmt::format("the planned notices are lost: {}", error.what()));
    }
}

const NotificationChannel* LocalNotifications::FindChannel(std::string_view id) const {
    auto found = std::find_if(_schedule.Channels.begin(), _schedule.Channels.end(),
                              [id](const NotificationChannel& one) { return one.Id == id; });
    return found == _schedule.Channels.end() ? nullptr : &*found;
}

void LocalNotifications::AddChannel(const NotificationChannel& channel) {
    std::erase_if(_schedule.Channels, [&](const NotificationChannel& one) { return one.Id == channel.Id; });
    _schedule.Channels.push_back(channel);
    SaveSoon();
}

int LocalNotifications::Schedule(const DeviceNotification& notification) {
    if (!HasChannel(notification.Channel))
        throw std::invalid_argument("there is no channel \"" + notification.Channel + "\" for notices");
    _schedule.Planned.push_back({notification, ++_schedule.LastId});
    SaveSoon();
    return _schedule.LastId;
}

void LocalNotifications::Cancel(int id) {
    if (std::erase_if(_schedule.Planned, [id](const Planned& one) { return one.Id == id; })) SaveSoon();
}

std::vector<LocalNotifications::Planned> LocalNotifications::TakeDue() {
    auto& planned = _schedule.Planned;
    auto due = std::stable_partition(planned.begin(), planned.end(),
                                     [now = DeviceClock::Now()](const Planned& one) { return one.FireTime > now; });
    std::vector<Planned> taken(std::make_move_iterator(due), std::make_move_iterator(planned.end()));
    planned.erase(due, planned.end());
    if (!taken.empty()) SaveSoon();
    return taken;
}

void LocalNotifications::ShowDue() {
    std::vector<Planned> due = TakeDue();
    Save(); // no frame comes in the background
    for (const Planned& one : due) Show(one);
}

void LocalNotifications::Show(const DeviceNotification& notification) {
    const NotificationChannel* channel = FindChannel(notification.Channel);
    std::optional<uint32_t> shown;
    if (channel && !Screen::IsOffscreen()) shown = DesktopNotices::Show(notification, *channel);
    if (shown)
        _shown.push_back(*shown);
    else
        Log::Line(fmt::format("Notice: {} {}", notification.Title, notification.Text));
}

void LocalNotifications::RemoveShown() {
    for (uint32_t number : std::exchange(_shown, {})) DesktopNotices::Remove(number);
}

std::optional<OpenedNotification> LocalNotifications::OpenedBy() {
    if (_standIns.OpenedBy == 0) return {};
    return OpenedNotification{.Notification = {.Data = std::to_string(_standIns.OpenedBy)}};
}

void LocalNotifications::SaveSoon() {
    if (std::exchange(_isChanged, true)) return;
    MainThread::Call([self = Ref<LocalNotifications>(this)] {
        if (self) self->Save();
    });
}

void LocalNotifications::Save() {
    if (!std::exchange(_isChanged, false)) return;
    Guarded("saving the planned notices", [this] { WriteFile(_path, ToJson(_schedule)); });
}
