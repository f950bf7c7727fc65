// The ice-cream tower: it grows with each won level, and gifts wait on the way up. Nothing makes it smaller.
#pragma once
#include "game/analytics/observers/base_analytics_event_observer.h"
#include "game/events/event_strategy.h"

class IKitchenLevelModelProvider;
class IProgressProvider;

struct IceCreamGameEventProgressModel : BaseGameEventProgressModel {
    IceCreamGameEventProgressModel() : BaseGameEventProgressModel(GameEventType::IceCream) {}

    int StartLevel = 0; // for analytics

    FIELDS_AFTER(BaseGameEventProgressModel, StartLevel)
};

class IceCreamAnalyticsEventObserver final : public BaseAnalyticsEventObserver {
public:
    IceCreamAnalyticsEventObserver(AnalyticsEventObserverInfrastructure infrastructure,
                                   IKitchenLevelModelProvider& levels)
        : BaseAnalyticsEventObserver(infrastructure), _levels(levels) {}
    void SendMainWindowAction(bool autoOpen, bool playClick);
    void SendEnd(const GameEventProgress& progress);

private:
    IKitchenLevelModelProvider& _levels;
};

class IceCreamExecutionStrategy final : public BaseGameEventExecutionStrategy {
public:
    IceCreamExecutionStrategy(const Services& services, IceCreamAnalyticsEventObserver& analytics,
                              IProgressProvider& levels)
        : BaseGameEventExecutionStrategy(services), _analytics(analytics), _levels(levels) {}
    /// The level that was won last has made it taller, also if that was its end.
    bool HasGrown() const { return _hasGrown; }

    void StartEvent() override;
    /// For developers; no level takes anything from it.
    void ResetProgress() override;
    void FinisEventByTimer() override { _analytics.SendEnd(EventProgress()); }
    void OnWinLevel(const LevelResultModel& levelResult) override;
    MapValue AnalyticsData() const override { return "icecream"; }

protected:
    void FinishByProgress() override;

private:
    IceCreamAnalyticsEventObserver& _analytics;
    IProgressProvider& _levels;
    bool _hasGrown = false;
};

class IceCreamEvent final : public IGameEventKind {
public:
    IceCreamEvent(IceCreamAnalyticsEventObserver& analytics, IProgressProvider& levels)
        : _analytics(analytics), _levels(levels) {}
    GameEventType EventName() const override { return GameEventType::IceCream; }
    std::unique_ptr<BaseGameEventExecutionStrategy>
    Create(const BaseGameEventExecutionStrategy::Services& services) override {
        return std::make_unique<IceCreamExecutionStrategy>(services, _analytics, _levels);
    }
    PrefabType CardIcon() const override { return PrefabType::IceCreamBriefingIcon; }
    void OnCardIconTapped(ILevelCard& card) override;

private:
    IceCreamAnalyticsEventObserver& _analytics;
    IProgressProvider& _levels;
};
