// The timed events, as other features see them.
#pragma once
#include "game/events/game_event_progress.h"

#include <memory>
#include <vector>

struct WindowQueueElementConfigAsset;

class IGameEventState {
public:
    virtual ~IGameEventState() = default;
    virtual GameEventState State() const = 0;
    virtual GameEventType EventName() const = 0;
};

/// How far the player has come in a running event.
class IGameEventProgress {
public:
    virtual ~IGameEventProgress() = default;
    /// In the stage that runs.
    virtual int GetCurrentStageProgress(GameEventTarget target) const = 0;
    /// That wait for the next level.
    virtual std::vector<ShopProduct> GetCurrentSavedRewards() const = 0;
};
class IPictureGameEventProgressAdapter : public virtual IGameEventProgress {};
class ICascadingEventProgressAdapter : public virtual IGameEventProgress {
public:
    virtual int CurrentStageIndex() const = 0;
    virtual bool IsCurrentStageCompleted() const = 0;
    /// The level that was played last has completed the stage before the current one.
    virtual bool CompleteStageAtLastGame() const = 0;
    virtual std::vector<ShopProduct> GetStageRewards(int stageIndex) const = 0;
};

/// What a running event does with the levels that are played.
class IGameEventExecutionStrategy : public virtual IGameEventState {
public:
    virtual const IGameEventProgress& EventProgress() const = 0;
    /// Asked by whoever is about to hand over the rewards of a completed stage: true only once for each stage, also
    /// after a restart. A completed event goes on telling of its last stage until the city says goodbye to it.
    virtual bool TryPayStage() = 0;
};
class ICookieJarExecutionStrategy : public virtual IGameEventExecutionStrategy {
public:
    /// The rewards that wait help in this level.
    virtual void ApplyLevelBonus() = 0;
};

class IRunningEventsStrategyProvider {
public:
    virtual ~IRunningEventsStrategyProvider() = default;
    virtual std::vector<IGameEventExecutionStrategy*> GetRunningStrategies() = 0;
    /// Null when it does not run.
    virtual IGameEventExecutionStrategy* GetGameEventStrategy(GameEventType type) = 0;
};

ENUM(GameEventResultType, None = 0, InProcess = 1, SuccessFull = 2, Failed = 3)

/// What greets the player in the city when the event begins and when it is over.
class IGameEventScenario {
public:
    using Stages = std::vector<std::shared_ptr<const WindowQueueElementConfigAsset>>;

    virtual ~IGameEventScenario() = default;
    virtual const Stages& SuccessfulStages() const = 0;
    virtual const Stages& FailScenarioStages() const = 0;
    virtual const Stages& InitialStages() const = 0;
};

class IGameEventScenarioFacade : public virtual IGameEventState {
public:
    virtual const IGameEventScenario& Scenario() const = 0;
    virtual GameEventResultType EventResult() const = 0;
    virtual void StartEvent() = 0;
    virtual void FinishEvent() = 0;
};

class IRuntimeGameEventProvider {
public:
    virtual ~IRuntimeGameEventProvider() = default;
    /// Null when there is none.
    virtual IGameEventScenarioFacade* GetGameEvent(GameEventType type) = 0;
};
