// Reports on the player and the device.
#pragma once

class IUserDeviceAnalytics {
public:
    virtual ~IUserDeviceAnalytics() = default;
    virtual void SendDeviceInfo() = 0;
};

class IUserAnalyticsEventObserver {
public:
    virtual ~IUserAnalyticsEventObserver() = default;
    virtual void OnEvent() = 0;
};
