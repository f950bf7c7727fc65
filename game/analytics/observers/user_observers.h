// Which device it is, that somebody is new or has updated the game, and which test group he is in.
#pragma once
#include "game/analytics/user_analytics.h"

class IAnalyticsAdapterComposite;
class IUserDataProvider;
struct MainConfig;

class UserDeviceAnalytics final : public IUserDeviceAnalytics {
public:
    explicit UserDeviceAnalytics(IAnalyticsAdapterComposite& analytics) : _analytics(analytics) {}
    void SendDeviceInfo() override;

private:
    IAnalyticsAdapterComposite& _analytics;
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
