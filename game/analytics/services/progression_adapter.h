// Translates a few events into the words of the service that follows how players get on.
#pragma once
#include "game/analytics/services/analytics_adapters.h"

class IProgressProvider;
class IUserCurrencyProvider;
class IUserDataProvider;
class ProgressionAnalytics;
class PushObserver;
struct ProgressionSettings;

class DevToDevAnalyticsAdapter final : public IAnalyticsAdapter {
public:
    struct Services {
        ProgressionAnalytics& Service;
        const ProgressionSettings& Settings;
        IProgressProvider& ProgressProvider;
        IUserCurrencyProvider& Wallet;
        IKitchenCoreModelsInformer& CoreModelsInformer;
        IUserDataProvider& UserData;
        ::PushObserver& PushObserver;
    };
    /// Starts the service and its pushes, when it has its settings.
    explicit DevToDevAnalyticsAdapter(Services services);
    void SendEvent(AnalyticsEventType eventType, const ValueMap& parameters) override;
    void SendPurchaseEvent(const PurchaseInfo&, const ValueMap&) override {}

private:
    void StartLevel(const ValueMap& parameters);
    void WinLevel(const ValueMap& parameters);
    void LevelUp();
    void GemsSpend(const ValueMap& parameters);
    void UpgradeDishware(const ValueMap& parameters);
    void InfinityLives(const ValueMap& parameters);
    void SendMetaProgress(const ValueMap& parameters);

    Services _services;
    bool _isOn;
};
