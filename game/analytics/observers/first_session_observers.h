// The first minutes of a new player, step by step, and how anybody fares in lessons.
#pragma once
#include "game/analytics/first_session_analytics.h"
#include "game/analytics/observers/base_analytics_event_observer.h"
#include "game/analytics/tutorial_analytics.h"

class IPlaySessionProvider;

/// Each event is a FirstSession that names its step and what happened in it: {"GDPR": {"Show": "yes"}}
class FirstSessionAnalyticsEventObserver final : public IFirstSessionAnalyticsEventObserver,
                                                 public BaseAnalyticsEventObserver {
public:
    FirstSessionAnalyticsEventObserver(IPlaySessionProvider& playSession,
                                       AnalyticsEventObserverInfrastructure infrastructure)
        : BaseAnalyticsEventObserver(infrastructure), _playSession(playSession) {}
    void OnEvent(AnalyticsEventType eventType, const OrderedMap<AnalyticsEventType, bool>& parameters) override;
    void OnEvent(AnalyticsEventType eventType, const OrderedMap<AnalyticsEventType, std::string>& parameters) override;
    /// Only the last of the parameters is told.
    void OnEvent(AnalyticsEventType eventType, const OrderedMap<AnalyticsEventType, bool>& parameters,
                 const std::string& version) override;

private:
    IPlaySessionProvider& _playSession;
};

class FirstSessionTutorialAnalyticsAdapter final : public IFirstSessionTutorialAnalyticsAdapter {
public:
    explicit FirstSessionTutorialAnalyticsAdapter(IFirstSessionAnalyticsEventObserver& firstSession)
        : _firstSession(firstSession) {}
    void Init(TutorialNameType tutorial) override;
    void OnNextStep() override;
    void OnShow() override;
    void OnMissClick() override { _missClickCount++; }
    void OnMinimize() override;

private:
    /// None before the first step, and for lessons that are not measured.
    AnalyticsEventType CurrentStep() const;

    IFirstSessionAnalyticsEventObserver& _firstSession;
    TutorialNameType _tutorialNameType = TutorialNameType::None;
    int _firstSessionTutorialStep = 0;
    int _missClickCount = 0;
    bool _minimize = false;
};

class TutorialAnalyticsEventObserver final : public ITutorialAnalyticsEventObserver, public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void OnTutorialStepStartEvent(TutorialNameType tutorial, int step) override { Send(tutorial, step, "start"); }
    void OnTutorialStepFinishEvent(TutorialNameType tutorial, int step) override { Send(tutorial, step, "finish"); }

private:
    void Send(TutorialNameType tutorial, int step, const char* what) const;
};
