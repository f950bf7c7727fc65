// The timed events of this player. They are made when the town is loaded, and live from then on, whatever scene runs.
#pragma once
#include "engine/base/tasks.h"
#include "game/events/event_facade.h"
#include "game/frame/signals/signal_bus.h"
#include "game/frame/signals/signals.h"

class IGameEventResourcesProvider;

class GameEventLauncher final : public IRuntimeGameEventProvider,
                                public ISceneResourceLoadListener,
                                public ISceneReadyListener,
                                public Living {
public:
    GameEventLauncher(const GameEventFacadeObject::Services& services, IGameEventConfigProvider& config,
                      IGameEventResourcesProvider& resources);
    std::vector<IGameEventScenarioFacade*> AllEvents() override;
    /// Null when it has not been made.
    GameEventFacadeObject* GetGameEvent(GameEventType type);
    /// Makes those whose files have arrived.
    Task<> UpdateGameEventsAfterDownload();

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
