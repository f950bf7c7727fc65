// The icon of a timed event over the town, as long as the event runs. The time that it has left is seen on it.
#pragma once
#include "game/events/event_strategy.h"
#include "game/names/prefab_type.h"
#include "game/ui/widgets/map_icons.h"
#include "game/ui/widgets/timer_views.h"

class IFormattedTimeProvider;
class IPrefabFactory;
template <class T>
class ProxyTimerViewStorage;

class GameEventMapIcon final : public BaseMapIcon, public IKeyedTimerView<GameEventType> {
public:
    GameEventType Key() const override { return _gameEventType; }
    void Init(IFormattedTimeProvider& formattedTime) { _timer->SetFormatProvider(formattedTime); }
    void SetTimeLeft(float seconds) override { _timer->SetSecondsLeft(seconds); }

    void Describe(auto& field) {
        BaseMapIcon::Describe(field);
        field("Event", _gameEventType, Required);
        field("Timer", _timer, Required);
    }

private:
    GameEventType _gameEventType = GameEventType::None;
    Ref<AutoFormatTimerView> _timer;
};

/// Which piece is the icon of an event, and which window a tap on it opens.
struct GameEventIconNames {
    ::GameEventType GameEventType = ::GameEventType::None;
    ::PrefabType PrefabType = ::PrefabType::Undefined;
    ::WindowType WindowType = ::WindowType::Undefined;
};

class GameEventIconProvider : public ISceneIconProvider, public Living {
public:
    struct Services {
        IFormattedTimeProvider& FormattedTime;
        IPrefabFactory& PrefabFactory;
        ProxyTimerViewStorage<GameEventType>& TimerViews;
        IRunningEventsStrategyProvider& RunningEvents;
        GameEventStateObserver& States;
    };
    GameEventIconProvider(const GameEventIconNames& names, const Services& services);
    BaseMapIcon* GetIcon() override;

protected:
    /// It has just been made.
    virtual void ShowProgress(GameEventMapIcon& /*icon*/, const GameEventProgress& /*progress*/) {}
    virtual void OnTap() { OnClick(WindowActionType::Show, _names.WindowType); }

private:
    void OnStateChanged(GameEventType type, GameEventState state);

    GameEventIconNames _names;
    Services _services;
    Ref<GameEventMapIcon> _icon;
};
