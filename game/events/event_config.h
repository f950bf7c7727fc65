// What designers have planned for the timed events: when they run and for whom (the document RunParamsGameEvent), their
// stages (GameEventsStagesRewards), and what greets the player (the asset "config/event-greetings").
#pragma once
#include "game/events/game_event_progress.h"
#include "game/frame/basics/versioned_config.h"
#include "game/frame/time/event_periods.h"
#include "game/ui/greetings/queue_config.h"

class IConfigProvider;

struct GameEventRunModel {
    GameEventType Name = GameEventType::None;
    int MinimumAvailableLevel = 0; // the highest open one must not be lower
    std::vector<EventPeriodDate> Calendar;

    FIELDS(Name, MinimumAvailableLevel, Calendar)
};
struct GameEventRunModelVersionable : VersionedConfig {
    std::vector<GameEventRunModel> GameEventRunModels;

    void Describe(auto& field) {
        field("_currentVersion", Version);
        field("_gameEventsRunningConfig", GameEventRunModels);
    }
};

struct GameEventStage {
    std::vector<GameEventStageTargetModel> Targets; // its goals
    std::vector<ShopProduct> Rewards;

    FIELDS(Targets, Rewards)
};
struct GameEventModel {
    GameEventType Name = GameEventType::None;
    std::vector<GameEventStage> Stages;

    FIELDS(Name, Stages)
};
struct GameEventsConfigModel : VersionedConfig {
    std::vector<GameEventModel> GameEvents;

    void Describe(auto& field) {
        field("_currentVersion", Version);
        field("GameEvents", GameEvents);
    }
};

struct GameEventScenarios {
    std::vector<GameEventScenario> Scenarios;

    FIELDS(Scenarios)
};

class IGameEventConfigProvider {
public:
    virtual ~IGameEventConfigProvider() = default;
    // Null when there is none.
    virtual const GameEventRunModel* GetRunEventModel(GameEventType type) = 0;
    virtual const GameEventModel* GetGameEventModel(GameEventType type) = 0;
    /// An empty one when there is none: then the event begins and ends in silence.
    virtual const GameEventScenario& GetGameEventScenario(GameEventType type) = 0;
    virtual std::vector<GameEventType> AllExistsGameEventTypes() = 0;
};

class GameEventConfigProvider final : public IGameEventConfigProvider {
public:
    explicit GameEventConfigProvider(IConfigProvider& config);
    const GameEventRunModel* GetRunEventModel(GameEventType type) override;
    const GameEventModel* GetGameEventModel(GameEventType type) override;
    const GameEventScenario& GetGameEventScenario(GameEventType type) override;
    std::vector<GameEventType> AllExistsGameEventTypes() override;

private:
    const GameEventRunModelVersionable* _runs; // may be null, like the next one
    const GameEventsConfigModel* _stages;
    std::shared_ptr<const GameEventScenarios> _scenarios; // null when they cannot be read
};
