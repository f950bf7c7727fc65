// The events that run, and those that the town has not said goodbye to yet. Here they hear how each level has ended.
#pragma once
#include "game/events/event_strategy.h"
#include "game/frame/signals/signal_bus.h"
#include "game/frame/signals/signals.h"
#include "game/level/leave_level.h"
#include "game/level/win_listener.h"

class Database;

class RunningEventsStrategyProvider final : public IRunningEventsStrategyProvider,
                                            public IKitchenWinEventListener,
                                            public IUserLoseAttemptHandler,
                                            public ISceneReadyListener {
public:
    RunningEventsStrategyProvider(IShopRewardsAdapterComposite& rewards, Database& save,
                                  std::vector<IGameEventKind*> kinds)
        : _rewards(rewards), _save(save), _kinds(std::move(kinds)) {}
    std::vector<BaseGameEventExecutionStrategy*> GetRunningStrategies() override;
    BaseGameEventExecutionStrategy* GetGameEventStrategy(GameEventType type) override;
    void OnWinLevel(const LevelResultModel& levelResult) override;
    void OnLoseAttempt(const LevelResultModel& levelResult) override;
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const SceneReadySignal& signal) override;

    bool Knows(GameEventType type) const { return KindOf(type, _kinds) != nullptr; }
    /// Makes it when there is none. An error for an event of an unknown kind.
    BaseGameEventExecutionStrategy& GetEventExecutionStrategy(GameEventProgress& progress,
                                                              IGameEventChangeProgressHandler& handler);
    void ReleaseGameEventStrategy(GameEventType type);

private:
    IShopRewardsAdapterComposite& _rewards;
    Database& _save;
    std::vector<IGameEventKind*> _kinds;
    std::vector<std::unique_ptr<BaseGameEventExecutionStrategy>> _running;
};
