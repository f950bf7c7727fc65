// Reports on the player and the device.
#pragma once
#include <string>

class IUserDeviceAnalytics {
public:
    virtual ~IUserDeviceAnalytics() = default;
    virtual void SendDeviceInfo() = 0;
};

class IUserAnalyticsEventObserver {
public:
    virtual ~IUserAnalyticsEventObserver() = default;
    /// To be called when a scene is ready. Reports a new player, and each update of the game, once.
    virtual void OnEvent() = 0;
    /// Remote configuration has put the player into a test group.
    virtual void OnABTestEvent(const std::string& groupName) = 0;
};
