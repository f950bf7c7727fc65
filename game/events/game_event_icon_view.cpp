#include "game/events/game_event_icon_view.h"

#include "engine/scene/scene_object.h"

bool BaseGameEventIconView::Init(BaseGameEventExecutionStrategy& strategy) {
    bool isMine = strategy.EventName() == _gameEventType;
    Object().SetActive(isMine);
    if (isMine) ShowProgress(strategy);
    return isMine;
}
