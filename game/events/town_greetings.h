// What greets the player in the town besides the designers' list: an event that ends while he is there is told to him
// there and then, and whoever taps Play before all greetings meets an event that is due on his way. If there is another
// one, it greets him when he is back from his level.
#pragma once
#include "engine/base/events.h"
#include "engine/inject/hooks.h"
#include "game/events/game_event_facade.h"
#include "game/frame/scenes/scene_feature.h"
#include "game/ui/windows/town_feature.h"

class IMetaGameCheckSpecialWindow;
class IUIManager;

class MetaSceneGameEventsScenarioObserver final : public IInitializable, public Living {
public:
    MetaSceneGameEventsScenarioObserver(IUIManager& windows, IRuntimeGameEventProvider& events,
                                        IMetaGameCheckSpecialWindow& greetings, GameEventStateObserver& states)
        : _windows(windows), _events(events), _greetings(greetings), _states(states) {}
    void Initialize() override;

private:
    void OnStateChanged(GameEventType type, GameEventState state);
    void Greet(GameEventType type);

    IUIManager& _windows;
    IRuntimeGameEventProvider& _events;
    IMetaGameCheckSpecialWindow& _greetings;
    GameEventStateObserver& _states;
};

class GameEventsInTown final : public ISceneFeature, public ITownFeature {
public:
    explicit GameEventsInTown(IRuntimeGameEventProvider& events) : _events(events) {}
    void Install(Container& scene, SceneType type) override;
    WindowType BeforePlay() override;

private:
    IRuntimeGameEventProvider& _events;
    bool _hasMetOne = false; // in this visit of the town
};
