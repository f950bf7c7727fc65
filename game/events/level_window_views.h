// What the running timed events show in the window of a won level. Each event brings its own views; without one the
// window goes on as usual.
#pragma once
#include "engine/scene/component.h"
#include "engine/scene/object_reference.h"
#include "game/names/game_event_type.h"
#include "game/names/prefab_type.h"
#include "game/names/shop_product.h"

#include <functional>
#include <vector>

class IPrefabFactory;
class IRunningEventsStrategyProvider;
class ISoundProvider;
class UiRect;

// Each step calls back when it is over.

class IceCreamWinView : public Component {
public:
    /// Counts the level, if the event still runs.
    virtual void Init(IRunningEventsStrategyProvider& strategies, ISoundProvider& soundProvider) = 0;
    virtual bool IsRunning() const = 0;
    /// Those that have just been reached.
    virtual std::vector<ShopProduct> Rewards() const = 0;
    virtual UiRect& GiftTransform() const = 0;
    virtual void ShowAnimated(std::function<void()> callback) = 0;
    virtual void ShowCheckMark(std::function<void()> callback) = 0;
};

struct GameEventWinWindowBinding {
    ::GameEventType GameEventType = ::GameEventType::None;
    ::PrefabType PrefabType = ::PrefabType::Undefined;

    void Describe(auto& field) {
        field("Event", GameEventType, Required);
        field("Piece", PrefabType, Required);
    }
};

/// Where the views of the events stand.
class GameEventWinWindowComposite final : public Component {
public:
    /// Null when the event does not run, or shows nothing.
    template <class T>
    T* CreateView(IRunningEventsStrategyProvider& strategies, GameEventType type, IPrefabFactory& prefabFactory) {
        SceneObject* made = Create(strategies, type, prefabFactory);
        return made ? made->FindBelow<T>(true) : nullptr;
    }
    void Describe(auto& field) { field("Views", _bindings); }

private:
    SceneObject* Create(IRunningEventsStrategyProvider& strategies, GameEventType type, IPrefabFactory& prefabFactory);

    std::vector<GameEventWinWindowBinding> _bindings;
};
