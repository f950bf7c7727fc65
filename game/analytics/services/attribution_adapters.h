// The services that find out which adverts bring players, and what those players pay.
#pragma once
#include "engine/base/life.h"
#include "game/analytics/purchase_analytics.h"
#include "game/analytics/services/analytics_adapters.h"
#include "game/frame/time/application_pause.h"

#include <set>

class PurchaseAttribution;
class TokenAttribution;
struct PurchaseAttributionSettings;
struct TokenAttributionSettings;

/// Hears only that a level was started, won or lost, and of purchases.
class AdjustAnalyticsAdapter final : public IAnalyticsAdapter, public IAppPauseListener, public Living {
public:
    /// Starts the service, when it has its settings.
    AdjustAnalyticsAdapter(TokenAttribution& service, const TokenAttributionSettings& settings,
                           ILocalSettingsProvider& localSettings, IApplicationFocusHandler& focusHandler);
    void SendEvent(AnalyticsEventType eventType, const ValueMap& parameters) override;
    void SendPurchaseEvent(const PurchaseInfo& purchase, const ValueMap& parameters) override;
    void OnApplicationPause(bool isPaused, float pauseDuration) override;

private:
    TokenAttribution& _service;
    bool _isOn;
};

/// Hears only of purchases. They come to it on two ways, one of which knows no switch; each counts once.
class AppsFlyerAnalyticsAdapter final : public IAnalyticsAdapter, public IAppsFlyerEventObserver, public Living {
public:
    /// Starts the service, when it has its settings.
    AppsFlyerAnalyticsAdapter(PurchaseAttribution& service, const PurchaseAttributionSettings& settings);
    void SendEvent(AnalyticsEventType, const ValueMap&) override {}
    void SendPurchaseEvent(const PurchaseInfo& purchase, const ValueMap&) override { OnEvent(purchase); }
    void OnEvent(const PurchaseInfo& purchase) override;

private:
    PurchaseAttribution& _service;
    bool _isOn;
    std::set<std::string> _counted; // by transaction
};
