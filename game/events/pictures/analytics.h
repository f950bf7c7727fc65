// What analytics is told of the painter: his windows, his gifts, and players who give a level up while he paints.
#pragma once
#include "game/analytics/observers/base_analytics_event_observer.h"

class GameEventLauncher;
class GameEventProgress;

class PicturesAnalyticsEventObserver final : public BaseAnalyticsEventObserver {
public:
    PicturesAnalyticsEventObserver(AnalyticsEventObserverInfrastructure infrastructure, GameEventLauncher& events)
        : BaseAnalyticsEventObserver(infrastructure), _events(events) {}
    /// The window that greets in the town.
    void SendMainWindowAction(bool playClick);
    /// The buttons of his studio.
    void SendSceneEvent(const GameEventProgress& progress, bool playClick);
    void SendGiftReceived(const GameEventProgress& progress);
    /// Nothing while he does not paint.
    void SendLoseEvent(bool left);

private:
    void Send(const char* key, const ValueMap& data);

    GameEventLauncher& _events;
};
