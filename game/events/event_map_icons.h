// The icons of the timed events over the town, one for each event that runs. The time that it has left is seen on it.
#pragma once
#include "game/events/game_event_facade.h"
#include "game/ui/widgets/map_icons.h"
#include "game/ui/widgets/timer_views.h"

class IFormattedTimeProvider;
class IGameEventProxyTimerViewStorage;
class IPrefabFactory;

class GameEventMapIcon final : public BaseMapIcon, public IKeyedTimerView<GameEventType> {
public:
    GameEventType Key() const override { return _gameEventType; }
    void Init(IFormattedTimeProvider& formattedTime) { _timer->SetFormatProvider(formattedTime); }
    void SetTimeLeft(float seconds) override { _timer->SetSecondsLeft(seconds); }
    void SetProgress(float) override {}

    void Describe(auto& field) {
        BaseMapIcon::Describe(field);
        field("Event", _gameEventType, Required);
        field("Timer", _timer, Required);
    }

private:
    GameEventType _gameEventType = GameEventType::None;
    Ref<AutoFormatTimerView> _timer;
};

class IMetaIconsContainer {
public:
    virtual ~IMetaIconsContainer() = default;
    /// The event is over: its icon goes.
    virtual void StateEventChangeFinishHandler(GameEventType type) = 0;
    /// Null when the event does not run, has no icon, or has it already.
    virtual GameEventMapIcon* CreateIcon(GameEventType type) = 0;
    /// Of all that run.
    virtual std::vector<GameEventMapIcon*> CreateAvailableIcons() = 0;
};

class MetaIconsContainer final : public IMetaIconsContainer {
public:
    MetaIconsContainer(IFormattedTimeProvider& formattedTime, IPrefabFactory& prefabFactory,
                       IGameEventProxyTimerViewStorage& timerViews, IRunningEventsStrategyProvider& runningEvents)
        : _formattedTime(formattedTime),
          _prefabFactory(prefabFactory),
          _timerViews(timerViews),
          _runningEvents(runningEvents) {}
    void StateEventChangeFinishHandler(GameEventType type) override;
    GameEventMapIcon* CreateIcon(GameEventType type) override;
    std::vector<GameEventMapIcon*> CreateAvailableIcons() override;

private:
    IFormattedTimeProvider& _formattedTime;
    IPrefabFactory& _prefabFactory;
    IGameEventProxyTimerViewStorage& _timerViews;
    IRunningEventsStrategyProvider& _runningEvents;
    std::map<GameEventType, Ref<GameEventMapIcon>> _gameEventsIcons;
};
