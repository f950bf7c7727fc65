// What wants to greet the player in the city, in its order: the asset "config/greetings".
//
//     { "MaxActiveElementsInQueue": 3, "WindowQueueGroupModels": [
//         { "Title": "Greetings", "WindowQueue": [ { "Type": "Window", "WindowType": "DailyGiftWindow" } ] } ] }
//
// Whether something may greet now is decided by rules (greeting_rules.h).
#pragma once
#include "engine/base/fields.h"
#include "game/events/game_event_progress.h"
#include "game/names/window_type.h"
#include "game/quests/quest_commands.h"
#include "game/tutorials/tutorial_facade.h"

#include <memory>
#include <vector>

ENUM(SelectTypeEnum, Window = 0, Tutorial = 1, GameEvent = 2)

struct QueueElement {
    SelectTypeEnum Type = SelectTypeEnum::Window;
    // Only what belongs to the type counts.
    ::WindowType WindowType = ::WindowType::Undefined;
    ::TutorialStartEventType TutorialStartEventType = ::TutorialStartEventType::None;
    ::GameEventType GameEventType = ::GameEventType::None;
    GameEventState EventState = GameEventState::None;

    FIELDS(Type, WindowType, TutorialStartEventType, GameEventType, EventState)
};

// ---- The same as parts that several lists share, and that timed events bring along. "Kind" chooses the class.

ENUM(QueueElementKind, None = 0, ShowWindow = 1, Dialogue = 2, Tutorial = 3, GameEvent = 4)

struct WindowQueueElementConfigAsset {
    explicit WindowQueueElementConfigAsset(QueueElementKind kind = QueueElementKind::None) : Kind(kind) {}
    virtual ~WindowQueueElementConfigAsset() = default;

    QueueElementKind Kind;
    void Describe(auto& field) { field("Kind", Kind); }
};
struct ShowWindowQueueElement : WindowQueueElementConfigAsset {
    ShowWindowQueueElement() : WindowQueueElementConfigAsset(QueueElementKind::ShowWindow) {}
    ::WindowType WindowType = ::WindowType::Undefined;
    FIELDS_AFTER(WindowQueueElementConfigAsset, WindowType)
};
struct DialogueWindowQueueElementConfigAsset : WindowQueueElementConfigAsset {
    DialogueWindowQueueElementConfigAsset() : WindowQueueElementConfigAsset(QueueElementKind::Dialogue) {}
    std::vector<DialogueMetaQuestCommandModel> Replicas;
    FIELDS_AFTER(WindowQueueElementConfigAsset, Replicas)
};
struct TutorialWindowQueueElementConfigAsset : WindowQueueElementConfigAsset {
    TutorialWindowQueueElementConfigAsset() : WindowQueueElementConfigAsset(QueueElementKind::Tutorial) {}
    ::TutorialStartEventType TutorialStartEventType = ::TutorialStartEventType::None;
    FIELDS_AFTER(WindowQueueElementConfigAsset, TutorialStartEventType)
};
/// Marks the place at which the event itself begins or ends.
struct GameEventQueueElementConfigAsset : WindowQueueElementConfigAsset {
    GameEventQueueElementConfigAsset() : WindowQueueElementConfigAsset(QueueElementKind::GameEvent) {}
    std::string Information; // for designers
    FIELDS_AFTER(WindowQueueElementConfigAsset, Information)
};
/// None for a number without a class.
std::shared_ptr<WindowQueueElementConfigAsset> MakeQueueElementConfig(int64_t kind);

using QueueStages = std::vector<std::shared_ptr<const WindowQueueElementConfigAsset>>;

struct WindowQueueGroupModelConfigAsset {
    std::vector<std::shared_ptr<WindowQueueElementConfigAsset>> WindowQueue;
    void Describe(auto& field) { field("WindowQueue", WindowQueue, "Kind", &MakeQueueElementConfig); }
};

// ---- All

struct WindowQueueGroupModel {
    std::string Title;           // for designers
    bool UseConfigAsset = false; // then its list is the shared one
    std::vector<QueueElement> WindowQueue;
    WindowQueueGroupModelConfigAsset QueueGroupModelConfigAsset;
    bool IgnoreMaxActiveElementsInQueue = false;

    FIELDS(Title, UseConfigAsset, WindowQueue, QueueGroupModelConfigAsset, IgnoreMaxActiveElementsInQueue)
};

struct WindowQueueGroupConfig {
    std::vector<WindowQueueGroupModel> WindowQueueGroupModels;
    int MaxActiveElementsInQueue = 0; // of all groups together

    FIELDS(WindowQueueGroupModels, MaxActiveElementsInQueue)
};
