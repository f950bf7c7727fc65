// The cookie hunt: some dishes of a level bring a cookie, and those that were gathered count when the level is won.
// What a stage does not need goes into the next one.
#pragma once
#include "game/analytics/observers/base_analytics_event_observer.h"
#include "game/events/event_strategy.h"
#include "game/names/window_type.h"

struct CascadingEvenProgressModel : BaseGameEventProgressModel {
    CascadingEvenProgressModel() : BaseGameEventProgressModel(GameEventType::CascadingEvent) {}
    void DropProgress() override;

    int PreviousStageProgress = 0;        // before the last level that was won
    bool CompleteStageAtLastGame = false; // that level has led to another stage

    FIELDS_AFTER(BaseGameEventProgressModel, PreviousStageProgress, CompleteStageAtLastGame)
};

class CascadingEventAnalyticsEventObserver final : public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    /// The hunt may be over: then it is null.
    void SendMainWindowAction(const BaseGameEventExecutionStrategy* hunt, bool autoOpen, bool playClick);
    void SendFailWindowAction(const BaseGameEventExecutionStrategy& hunt, WindowType windowType, bool closeBtnClick);
    void SendGiftReceived(const BaseGameEventExecutionStrategy& hunt, const std::vector<ShopProduct>& rewards);

private:
    void Send(const BaseGameEventExecutionStrategy* hunt, const std::string& key, ValueMap data);
};

class CascadingEventExecutionStrategy final : public BaseGameEventExecutionStrategy {
public:
    CascadingEventExecutionStrategy(const Services& services, CascadingEventAnalyticsEventObserver& analytics)
        : BaseGameEventExecutionStrategy(services), _analytics(analytics) {}

    CascadingEvenProgressModel& Progress() const { return EventProgress().As<CascadingEvenProgressModel>(); }
    /// Of the running level. They count when it is won.
    int UnconfirmedCookies() const { return _unconfirmedCookies; }
    void SetUnconfirmedCookies(int count) { _unconfirmedCookies = count; }
    /// The level that was won last was a step of it, also if that was its end.
    bool HasCounted() const { return _hasCounted; }

    void ResetProgress() override;
    void OnWinLevel(const LevelResultModel& levelResult) override;
    void OnLoseAttempt(const LevelResultModel& levelResult) override;

protected:
    void OnAddProgress(GameEventTarget target, int count) override;

private:
    CascadingEventAnalyticsEventObserver& _analytics;
    int _unconfirmedCookies = 0;
    bool _hasCounted = false;
};

class CascadingEvent final : public IGameEventKind {
public:
    explicit CascadingEvent(CascadingEventAnalyticsEventObserver& analytics) : _analytics(analytics) {}
    GameEventType EventName() const override { return GameEventType::CascadingEvent; }
    std::unique_ptr<BaseGameEventExecutionStrategy>
    Create(const BaseGameEventExecutionStrategy::Services& services) override {
        return std::make_unique<CascadingEventExecutionStrategy>(services, _analytics);
    }
    PrefabType CardIcon() const override { return PrefabType::CascadingBriefingIcon; }
    void OnCardIconTapped(ILevelCard& card) override;

private:
    CascadingEventAnalyticsEventObserver& _analytics;
};
