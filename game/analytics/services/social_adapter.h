// The social service counts purchases, and knows by which link somebody has found the game.
#pragma once
#include "engine/base/life.h"
#include "engine/inject/hooks.h"
#include "game/analytics/services/analytics_adapters.h"

class IUserSettingsProvider;
class SocialService;
struct AppLink;

class FacebookAnalyticsAdapter final : public IAnalyticsAdapter {
public:
    explicit FacebookAnalyticsAdapter(SocialService& service) : _service(service) {}
    void SendEvent(AnalyticsEventType, const ValueMap&) override {}
    void SendPurchaseEvent(const PurchaseInfo& purchase, const ValueMap& parameters) override;

private:
    SocialService& _service;
};

class FacebookInitialization final : public IInitializable, public Living {
public:
    FacebookInitialization(SocialService& service, IAnalyticsAdapterComposite& analytics,
                           IUserSettingsProvider& userSettings)
        : _service(service), _analytics(analytics), _userSettings(userSettings) {}
    void Initialize() override;

private:
    void InitCallback();
    void DeferredAppLinkCallback(const AppLink* link);

    SocialService& _service;
    IAnalyticsAdapterComposite& _analytics;
    IUserSettingsProvider& _userSettings;
};
