// How far the player has come in the timed events. One document holds the progress of all that run.
#pragma once
#include "game/events/game_event_type.h"

#include <memory>
#include <vector>

struct BaseGameEventProgressModel {
    virtual ~BaseGameEventProgressModel() = default;
    GameEventType EventType = GameEventType::None;
};

struct PictureGameEventProgressModel : BaseGameEventProgressModel {
    bool NeedLoadSceneFirst = false; // the game begins in the painter's studio
};

struct GameEventsDataModel {
    std::vector<std::unique_ptr<BaseGameEventProgressModel>> CurrentGameEvents;
};
