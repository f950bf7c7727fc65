#include "game/events/level_window_views.h"

#include "engine/scene/component_class.h"
#include "game/events/event_strategy.h"
#include "game/ui/windows/prefab_factory.h"

COMPONENT(GameEventWinWindowComposite)

SceneObject* GameEventWinWindowComposite::Create(IRunningEventsStrategyProvider& strategies, GameEventType type,
                                                 IPrefabFactory& prefabFactory) {
    BaseGameEventExecutionStrategy* strategy = strategies.GetGameEventStrategy(type);
    if (!strategy || strategy->State() == GameEventState::None || strategy->State() == GameEventState::Completed)
        return nullptr;
    for (const GameEventWinWindowBinding& binding : _bindings)
        if (binding.GameEventType == type) return prefabFactory.CreateSceneObject(binding.PrefabType, &Object());
    return nullptr;
}
