// What wants to greet the player in the city, in its order: the asset "config/greetings".
//
//     { "MaxActiveElementsInQueue": 3, "WindowQueueGroupModels": [
//         { "Title": "Greetings", "WindowQueue": [ { "Type": "Window", "WindowType": "DailyGiftWindow" } ] } ] }
//
// Whether something may greet now is decided by rules (greeting_rules.h).
#pragma once
#include "engine/base/fields.h"
#include "game/names/game_event_state.h"
#include "game/names/game_event_type.h"
#include "game/names/window_type.h"
#include "game/quests/quest_commands.h"
#include "game/tutorials/tutorial_facade.h"

#include <memory>
#include <vector>

ENUM(SelectTypeEnum, Window = 0, Tutorial = 1, GameEvent = 2, Dialogue = 3)

struct QueueElement {
    SelectTypeEnum Type = SelectTypeEnum::Window;
    // Only what belongs to the type counts.
    ::WindowType WindowType = ::WindowType::Undefined;
    ::TutorialStartEventType TutorialStartEventType = ::TutorialStartEventType::None;
    ::GameEventType GameEventType = ::GameEventType::None; // None: all that are in this state
    GameEventState EventState = GameEventState::None;
    std::vector<DialogueMetaQuestCommandModel> Replicas{}; // people speak

    FIELDS(Type, WindowType, TutorialStartEventType, GameEventType, EventState, Replicas)
};
using QueueStages = std::vector<QueueElement>;

/// What greets the player when a timed event begins, when he has won it, and when it is over without that. A
/// "GameEvent" marks the moment at which the event itself begins or ends; without one it does behind all the rest.
struct GameEventScenario {
    ::GameEventType Name = ::GameEventType::None;
    QueueStages InitialStages, SuccessfulStages, FailScenarioStages;

    FIELDS(Name, InitialStages, SuccessfulStages, FailScenarioStages)
};

// ---- All

struct WindowQueueGroupModel {
    std::string Title; // for designers
    QueueStages WindowQueue;
    bool IgnoreMaxActiveElementsInQueue = false;

    FIELDS(Title, WindowQueue, IgnoreMaxActiveElementsInQueue)
};

struct WindowQueueGroupConfig {
    std::vector<WindowQueueGroupModel> WindowQueueGroupModels;
    int MaxActiveElementsInQueue = 0; // of all groups together

    FIELDS(WindowQueueGroupModels, MaxActiveElementsInQueue)
};
