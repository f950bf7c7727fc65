// How far the player has come in the timed events. One document (UserDataType::GameEventDataModel) holds the progress
// of all of them; the number EventType chooses the class of each.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/fields.h"
#include "engine/base/records.h"
#include "game/names/game_event_state.h"
#include "game/names/game_event_type.h"
#include "game/names/shop_product.h"

#include <memory>
#include <vector>

/// What is counted in a stage.
ENUM(GameEventTarget, None = 0, Dishes = 1, Likes = 2, Money = 3, Levels = 4, Combo = 5)

struct GameEventStageTargetModel {
    GameEventTarget Target = GameEventTarget::None;
    int Count = 0;

    FIELDS(Target, Count)
};

struct StageProgressModel {
    int StageIndex = 0;
    std::vector<GameEventStageTargetModel> TargetProgress;
    bool IsCompleted = false;

    FIELDS(StageIndex, TargetProgress, IsCompleted)
};

struct BaseGameEventProgressModel {
    explicit BaseGameEventProgressModel(GameEventType type = GameEventType::None) : EventType(type) {}
    virtual ~BaseGameEventProgressModel() = default;
    /// As if it had never run.
    virtual void DropProgress();
    /// A scene of its own has something to show: the game begins there.
    virtual bool NeedsSceneFirst() const { return false; }

    GameEventType EventType;
    int EventNumber = 0; // how often it has started
    GameEventState State = GameEventState::None;
    std::vector<StageProgressModel> StagesProgress; // the last one runs
    std::vector<ShopProduct> Rewards;               // of the stage that was completed last
    DateTime FinishDate;
    DateTime StartDate;
    bool FinishEver = false;

    FIELDS(EventType, EventNumber, State, StagesProgress, Rewards, FinishDate, StartDate, FinishEver)
};

/// Makes a kind of event known by its record, which tells the number of the kind:
///
///     GAME_EVENT_PROGRESS(CookieJarGameEventProgressModel)             // in its source file, with describe.h
#define GAME_EVENT_PROGRESS(Model)                                                                                     \
    DESCRIBED(Model)                                                                                                   \
    static const GameEventProgressClass known##Model(                                                                  \
        []() -> GameEventProgressRef { return std::make_shared<Model>(); });
using GameEventProgressRef = std::shared_ptr<BaseGameEventProgressModel>;
struct GameEventProgressClass {
    explicit GameEventProgressClass(GameEventProgressRef (*make)());
};

/// Fails for a number without a class: with one event left out, its progress would be lost at the next save.
GameEventProgressRef MakeGameEventProgress(int64_t gameEventType);

struct GameEventsDataModel {
    std::vector<GameEventProgressRef> CurrentGameEvents;

    void Describe(auto& field) {
        field("CurrentGameEvents", CurrentGameEvents, "EventType", &MakeGameEventProgress, Required);
    }
};
