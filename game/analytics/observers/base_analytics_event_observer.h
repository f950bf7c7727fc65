// What all observers share. An observer makes one event of what a feature tells it: the data, mostly under the name of
// a level or a kitchen, so that the services can sort by it.
//
//     void RateUsWindowAnalyticsEventObserver::OnEvent(int userMark) {
//         Tell([&] { Analytics().SendEvent(AnalyticsEventType::RateUs, LevelNames().GetLevelName(), ...); });
//     }
#pragma once
#include "game/analytics/analytics_adapter.h"
#include "game/analytics/analytics_level_names.h"

#include <functional>

class IKitchenCoreModelsInformer;

struct AnalyticsEventObserverInfrastructure {
    IAnalyticsAdapterComposite& AdapterComposite;
    IAnalyticsLevelNames& LevelNames;
    IKitchenCoreModelsInformer& CoreModelsInformer;
};

class BaseAnalyticsEventObserver {
public:
    explicit BaseAnalyticsEventObserver(AnalyticsEventObserverInfrastructure infrastructure)
        : _infrastructure(infrastructure) {}
    virtual ~BaseAnalyticsEventObserver() = default;

protected:
    /// Players are never held up, and no purchase fails, because analytics does: an error in the call is only logged.
    /// Whatever an observer does stands in one.
    void Tell(const std::function<void()>& call) const;

    /// The events of an observer, each with the key under which its data travels.
    using HandledEvents = OrderedMap<AnalyticsEventType, std::string>;
    /// An event that is not among them leaves a line in the log.
    static bool CanHandleEvent(const HandledEvents& handled, AnalyticsEventType eventType);
    static const char* ToYesNo(bool value) { return value ? "yes" : "no"; }

    /// Under one key. The name of the level that was played last goes along.
    void SendWithLevel(AnalyticsEventType eventType, const std::string& key, const ValueMap& data) const;
    IAnalyticsAdapterComposite& Analytics() const { return _infrastructure.AdapterComposite; }
    IAnalyticsLevelNames& LevelNames() const { return _infrastructure.LevelNames; }
    IKitchenCoreModelsInformer& CoreModelsInformer() const { return _infrastructure.CoreModelsInformer; }
    std::string CurrentKitchenName() const;
    /// "story", "proof" and so on: that of the level that is played.
    std::string CurrentLevelType() const;

private:
    AnalyticsEventObserverInfrastructure _infrastructure;
};
