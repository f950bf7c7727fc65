// The reminders that the device knows of now, and how they are taken back.
#pragma once
#include "engine/inject/hooks.h"
#include "game/notifications/notification_plan.h"
#include "game/storage/data_table.h"

class Notifications;
class Preferences;

/// Their ids also stand in the preferences: after a restart the next plan still takes back the old one.
class PlannedNotificationsStorage final : public IUserProgressDataTableCleaner {
public:
    static constexpr const char* PREF_KEY = "PUSHES";

    PlannedNotificationsStorage(Notifications& device, Preferences& preferences);
    /// What was planned since the game has started.
    const std::vector<NotificationData>& NotificationDatas() const { return _notificationDatas; }

    /// The device has taken it on, under this id.
    void Add(const NotificationData& data);
    void Save();

    void CancelAll();
    void CancelOne(int id);
    /// The player begins anew: nothing reminds him of what he has done before.
    int DeleteAll() override;
    /// Of each kind the one that was planned first.
    void Cancel(const std::vector<NotificationType>& types);

private:
    Notifications& _device;
    Preferences& _preferences;
    std::vector<int> _ids;
    std::vector<NotificationData> _notificationDatas;
};

/// Nobody is called back while he plays: shortly before its time a reminder is taken back. Of each kind only the latest
/// one is watched.
class NotificationAutoCancelVisitor final : public ITickable {
public:
    explicit NotificationAutoCancelVisitor(PlannedNotificationsStorage& storage) : _storage(storage) {}
    /// The plan has changed.
    void Refresh();
    void Tick() override;

private:
    PlannedNotificationsStorage& _storage;
    NotificationData _nearest; // its date is none while there is none
    DateTime _cancelDate;
};
