// Stands in for the notices of a phone: a schedule in a small file. A computer wakes no game that is closed, so only a
// game in the background shows what falls due: on the desktop, or else in the log. What falls due while somebody plays,
// or while the game is closed, is dropped.
#pragma once
#include "engine/base/life.h"
#include "engine/device/notifications.h"
#include "engine/device/stand_ins/stand_ins.h"

#include <vector>

class LocalNotifications final : public Notifications, public Living {
public:
    /// `path` is that of the schedule.
    LocalNotifications(const StandIns& standIns, std::string path);
    ~LocalNotifications() override;

    bool HasChannel(std::string_view id) const override { return FindChannel(id); }
    void AddChannel(const NotificationChannel& channel) override;
    int Schedule(const DeviceNotification& notification) override;
    void Cancel(int id) override;
    void RemoveShown() override;
    std::optional<OpenedNotification> OpenedBy() override;

    struct Planned : DeviceNotification {
        int Id = 0;
        FIELDS_AFTER(DeviceNotification, Id)
    };
    const std::vector<Planned>& AllPlanned() const { return _schedule.Planned; }

private:
    struct ScheduleFile {
        int LastId = 0;
        std::vector<NotificationChannel> Channels;
        std::vector<LocalNotifications::Planned> Planned;

        FIELDS(LastId, Channels, Planned)
    };

    const NotificationChannel* FindChannel(std::string_view id) const;
    void Read();
    /// Takes what is due by now out of the schedule.
    std::vector<Planned> TakeDue();
    void ShowDue();
    void Show(const DeviceNotification& notification);
    /// Many changes come at once: the file is written in the next frame.
    void SaveSoon();
    void Save();

    const StandIns& _standIns;
    std::string _path;
    ScheduleFile _schedule;
    bool _isChanged = false;
    std::vector<uint32_t> _shown; // the desktop's numbers for them
};
