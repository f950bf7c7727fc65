// What an event does with the levels that are played, from its beginning until the town has said goodbye to it. Each
// kind of event derives its own:
//
//     class StampsExecutionStrategy final : public BaseGameEventExecutionStrategy {
//     public:
//         using BaseGameEventExecutionStrategy::BaseGameEventExecutionStrategy;
//         void OnLoseAttempt(const LevelResultModel&) override { ... }
//     };
//     game.Bind<StampsKind>().ToAll();                  // an IGameEventKind, by its installer
//
// A won level is a step of the current stage, unless the kind counts something else. Whoever completes a stage is paid
// in the same moment, and that is saved together with the level: windows only show it.
#pragma once
#include "engine/base/value_map.h"
#include "game/events/event_progress.h"
#include "game/events/game_event_facade.h"
#include "game/names/prefab_type.h"

class ILevelCard;
class IShopRewardsAdapterComposite;
struct LevelResultModel;
struct SceneReadySignal;

/// The event itself.
class IGameEventChangeProgressHandler {
public:
    virtual ~IGameEventChangeProgressHandler() = default;
    /// Something has been counted or lost: it is saved, and the event may be over.
    virtual void HandleChangeProgress(GameEventResultType result) = 0;
};

class BaseGameEventExecutionStrategy : public IGameEventState, public Living {
public:
    struct Services {
        GameEventProgress& Progress;
        IGameEventChangeProgressHandler& Handler;
        IShopRewardsAdapterComposite& Rewards;
    };
    explicit BaseGameEventExecutionStrategy(const Services& services) : _services(services) {}

    GameEventState State() const final { return EventProgress().Model().State; }
    GameEventType EventName() const final { return EventProgress().Model().EventType; }
    GameEventProgress& EventProgress() const { return _services.Progress; }
    GameEventResultType EventResult() const;
    void AddProgress(GameEventTarget target, int count);

    virtual void StartEvent();
    virtual void ReleaseEvent();
    /// Its time has run out.
    virtual void FinisEventByTimer() {}
    /// What a lost level takes.
    virtual void ResetProgress() { EventProgress().Model().Rewards.clear(); }
    virtual void OnWinLevel(const LevelResultModel& levelResult);
    virtual void OnLoseAttempt(const LevelResultModel&) {}
    virtual void NotifySignal(const SceneReadySignal&) {}
    /// What the reports of a level tell of it; nothing, if there is nothing to tell.
    virtual MapValue AnalyticsData() const { return {}; }

protected:
    /// Whether it ended without a win: lost, left, or closed in its middle.
    bool LosesProgressBy(const LevelResultModel& levelResult) const;
    virtual void OnAddProgress(GameEventTarget target, int count);
    /// Whether nothing is left to be done, so that it ends before its time.
    virtual bool IsOver() const { return EventProgress().IsComplete(); }
    /// It ends so.
    virtual void FinishByProgress();
    virtual void PayStage(const std::vector<ShopProduct>& rewards);
    void TellHandler() { _services.Handler.HandleChangeProgress(EventResult()); }

private:
    Services _services;
};

/// The running event of this class; null when it does not run.
template <class Strategy>
Strategy* FindRunning(IRunningEventsStrategyProvider& events) {
    for (BaseGameEventExecutionStrategy* event : events.GetRunningStrategies())
        if (auto* found = dynamic_cast<Strategy*>(event)) return found;
    return nullptr;
}

/// One kind of event. Its installer binds it.
class IGameEventKind {
public:
    virtual ~IGameEventKind() = default;
    virtual GameEventType EventName() const = 0;
    virtual std::unique_ptr<BaseGameEventExecutionStrategy>
    Create(const BaseGameEventExecutionStrategy::Services& services) = 0;
    /// Its piece beside the card of a level. Undefined: it has none.
    virtual PrefabType CardIcon() const { return PrefabType::Undefined; }
    /// The player has tapped it.
    virtual void OnCardIconTapped(ILevelCard&) {}
};

/// Null for one that is not in the game; its documents may be there without it.
IGameEventKind* KindOf(GameEventType type, const std::vector<IGameEventKind*>& kinds);
