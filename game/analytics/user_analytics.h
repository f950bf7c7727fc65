// Reports on the player and the device.
#pragma once
#include <string>

class IAnalyticsAdapterComposite;
class IUserDataProvider;
struct MainConfig;

class IUserDeviceAnalytics {
public:
    virtual ~IUserDeviceAnalytics() = default;
    virtual void SendDeviceInfo() = 0;
};

class UserDeviceAnalytics final : public IUserDeviceAnalytics {
public:
    explicit UserDeviceAnalytics(IAnalyticsAdapterComposite& analytics) : _analytics(analytics) {}
    void SendDeviceInfo() override;

private:
    IAnalyticsAdapterComposite& _analytics;
};

class IUserAnalyticsEventObserver {
public:
    virtual ~IUserAnalyticsEventObserver() = default;
    /// To be called when a scene is ready. Reports a new player, and each update of the game, once.
    virtual void OnEvent() = 0;
    /// Remote configuration has put the player into a test group.
    virtual void OnABTestEvent(const std::string& groupName) = 0;
};

class UserAnalyticsEventObserver final : public IUserAnalyticsEventObserver {
public:
    UserAnalyticsEventObserver(IUserDataProvider& userDataProvider, MainConfig& mainConfig,
                               IAnalyticsAdapterComposite& analytics)
        : _userDataProvider(userDataProvider), _mainConfig(mainConfig), _analytics(analytics) {}
    void OnEvent() override;
    void OnABTestEvent(const std::string& groupName) override;

private:
    IUserDataProvider& _userDataProvider;
    MainConfig& _mainConfig;
    IAnalyticsAdapterComposite& _analytics;
};
