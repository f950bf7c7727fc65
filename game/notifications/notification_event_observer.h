// Knows when the reminders must be planned anew. Features tell it what has happened to them:
//
//     _notifications.Rebuild("Health is full");
#pragma once
#include "engine/base/dates.h"
#include "engine/base/events.h"

#include <string>

class ILocalizationProvider;

/// What was won since the game has started.
struct NotificationInfoModel {
    DateTime LevelWinTime; // of the last one, on the device's own clock
    int LevelCounter = 0;
};

class INotificationEventObserver {
public:
    virtual ~INotificationEventObserver() = default;
    virtual Event<>& OnRebuild() = 0;
    virtual void Rebuild(const std::string& reason) = 0;
    /// The next plan will know.
    virtual void OnLevelWin() = 0;
    virtual const NotificationInfoModel& InfoModel() const = 0;
    /// The player has switched reminders on or off.
    virtual void SettingChanged() = 0;
};

class NotificationEventObserver final : public INotificationEventObserver, public Living {
public:
    explicit NotificationEventObserver(ILocalizationProvider& localizationProvider);
    Event<>& OnRebuild() override { return _onRebuild; }
    void Rebuild(const std::string& reason) override;
    void OnLevelWin() override;
    const NotificationInfoModel& InfoModel() const override { return _infoModel; }
    void SettingChanged() override { Rebuild("User setting changed"); }

private:
    Event<> _onRebuild;
    NotificationInfoModel _infoModel;
};
