// The timed events of this player. They are made when the town is loaded, and live from then on, whatever scene runs.
#pragma once
#include "engine/base/tasks.h"
#include "game/events/event_facade.h"
#include "game/frame/signals/signal_bus.h"
#include "game/frame/signals/signals.h"

class IGameEventResourcesProvider;

class IGameEvents : public virtual IRuntimeGameEventProvider {
public:
    /// Null when it has not been made.
    virtual GameEventFacadeObject* GetGameEvent(GameEventType type) = 0;
    /// Makes those whose files have arrived.
    virtual Task<> UpdateGameEventsAfterDownload() = 0;
};

class GameEventLauncher final : public IGameEvents,
                                public ISceneResourceLoadListener,
                                public ISceneReadyListener,
                                public Living {
public:
    GameEventLauncher(const GameEventFacadeObject::Services& services, IGameEventConfigProvider& config,
                      IGameEventResourcesProvider& resources);
    std::vector<IGameEventScenarioFacade*> AllEvents() override;
    GameEventFacadeObject* GetGameEvent(GameEventType type) override;
    Task<> UpdateGameEventsAfterDownload() override;

    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const SceneResourceLoadSignal& signal) override;
    void NotifySignal(const SceneReadySignal& signal) override;

private:
    static Task<> Initialize(GameEventLauncher& events);
    void Make(GameEventType type);
    void TryLunchEvents();

    GameEventFacadeObject::Services _services;
    IGameEventConfigProvider& _config;
    IGameEventResourcesProvider& _resources;
    GameEventsDataModel& _progress;
    std::vector<std::unique_ptr<GameEventFacadeObject>> _events;
};
