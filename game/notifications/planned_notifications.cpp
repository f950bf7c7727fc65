#include "game/notifications/planned_notifications.h"

#include "engine/base/boundary.h"
#include "engine/base/describe.h"
#include "engine/data/json.h"
#include "engine/data/preferences.h"
#include "engine/device/notifications.h"
#include "game/frame/log/logger.h"

#include <algorithm>

PlannedNotificationsStorage::PlannedNotificationsStorage(Notifications& device, Preferences& preferences)
    : _device(device), _preferences(preferences) {
    try {
        if (auto ids = FromJson<std::vector<int>>(_preferences.Text(PREF_KEY), PREF_KEY)) _ids = std::move(*ids);
    } catch (const JsonError& error) {
        Logger::LogWarning(error.what());
    }
}

void PlannedNotificationsStorage::Add(const NotificationData& data) {
    _ids.push_back(data.Id);
    _notificationDatas.push_back(data);
}

void PlannedNotificationsStorage::Save() {
    _preferences.SetText(PREF_KEY, ToJson(_ids));
    Guarded("saving the ids of the reminders", [this] { _preferences.Save(); });
}

void PlannedNotificationsStorage::CancelAll() {
    for (int id : std::vector(_ids)) CancelOne(id);
}

int PlannedNotificationsStorage::DeleteAll() {
    int count = static_cast<int>(_ids.size());
    CancelAll();
    return count;
}

void PlannedNotificationsStorage::CancelOne(int id) {
    _device.Cancel(id);
    std::erase(_ids, id);
    std::erase_if(_notificationDatas, [id](const NotificationData& one) { return one.Id == id; });
}

void PlannedNotificationsStorage::Cancel(const std::vector<NotificationType>& types) {
    for (NotificationType type : types) {
        auto first = std::find_if(_notificationDatas.begin(), _notificationDatas.end(),
                                  [type](const NotificationData& one) { return one.Type == type; });
        if (first != _notificationDatas.end()) CancelOne(first->Id);
    }
}

void NotificationAutoCancelVisitor::Refresh() {
    std::vector<NotificationData> watched;
    for (const NotificationData& data : _storage.NotificationDatas()) {
        if (data.FireTime <= DeviceClock::Now()) continue;
        auto same =
            std::find_if(watched.begin(), watched.end(), [&](const auto& one) { return one.Type == data.Type; });
        if (same == watched.end())
            watched.push_back(data);
        else if (same->FireTime < data.FireTime)
            *same = data;
    }
    auto nearest = std::min_element(watched.begin(), watched.end(),
                                    [](const auto& one, const auto& other) { return one.FireTime < other.FireTime; });
    _nearest = nearest == watched.end() ? NotificationData() : *nearest;
    if (_nearest.FireTime.IsNone()) return;
    _cancelDate = _nearest.FireTime - TimeSpan::FromSeconds(30);
    Logger::Log("Nearest notification cancel date:" + GeneralDate(_cancelDate));
}

void NotificationAutoCancelVisitor::Tick() {
    if (_nearest.FireTime.IsNone() || DeviceClock::Now() < _cancelDate) return;
    Logger::Log("Cancelling notification: " + _nearest.ToString());
    _storage.CancelOne(_nearest.Id);
    Refresh();
}
