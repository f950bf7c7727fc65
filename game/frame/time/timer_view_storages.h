// The keys whose timers can be shown everywhere: timed events and endless boosters.
#pragma once
#include "game/frame/time/keyed_timer_views.h"
#include "game/names/game_event_type.h"
#include "game/names/kitchen_booster_type.h"

// Gives the storage for game events an interface of its own, which other code can name without
// spelling out the template.
class IGameEventProxyTimerViewStorage : public virtual IKeyableProxyTimerViewStorage<GameEventType> {};
class GameEventProxyTimerViewStorage final : public ProxyTimerViewStorage<GameEventType>,
                                             public IGameEventProxyTimerViewStorage {};

// Picks a storage by the type of a key at run time. It holds only references, so both storages
// must outlive it.
class ProxyTimerViewStorageComposite final : public IProxyTimerViewStorageComposite {
public:
    ProxyTimerViewStorageComposite(IKeyableProxyTimerViewStorage<KitchenBoosterType>& boosters,
                                   IGameEventProxyTimerViewStorage& gameEvents)
        : _boosters(boosters), _gameEvents(gameEvents) {}

protected:
    // Types are compared exactly. Any key type but these two gets null, so a further kind of key
    // needs a member and a line here.
    ITimerViewStorage* FindStorage(const std::type_info& key) const override {
        if (key == typeid(KitchenBoosterType)) return &_boosters;
        if (key == typeid(GameEventType)) return &_gameEvents;
        return nullptr;
    }

private:
    IKeyableProxyTimerViewStorage<KitchenBoosterType>& _boosters;
    IGameEventProxyTimerViewStorage& _gameEvents;
};
