// An event that ends while the player is in the town is told to him there and then.
#pragma once
#include "engine/base/events.h"
#include "engine/inject/hooks.h"
#include "game/events/game_event_facade.h"
#include "game/frame/scenes/scene_feature.h"

class IGameEventStateObserver;
class IMetaGameCheckSpecialWindow;
class IUIManager;

class MetaSceneGameEventsScenarioObserver final : public IInitializable, public Living {
public:
    MetaSceneGameEventsScenarioObserver(IUIManager& windows, IRuntimeGameEventProvider& events,
                                        IMetaGameCheckSpecialWindow& greetings, IGameEventStateObserver& states)
        : _windows(windows), _events(events), _greetings(greetings), _states(states) {}
    void Initialize() override;

private:
    void OnStateChanged(GameEventType type, GameEventState state);
    void Greet(GameEventType type);

    IUIManager& _windows;
    IRuntimeGameEventProvider& _events;
    IMetaGameCheckSpecialWindow& _greetings;
    IGameEventStateObserver& _states;
};

class GameEventsInTown final : public ISceneFeature {
public:
    void Install(Container& scene, SceneType type) override;
};
