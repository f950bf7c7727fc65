#include "game/events/event_window.h"

#include "game/events/event_notifications.h"
#include "game/ui/windows/window_controller.h"

void CloseWithEvent(WindowController& window, GameEventType event, IGameEventStateObserver& states) {
    states.OnStateChanged().Subscribe(&window, [&window, event](GameEventType type, GameEventState state) {
        bool isOver = state == GameEventState::WaitComplete || state == GameEventState::Completed;
        if (type == event && isOver && !window.IsClosed())
            window.CallAction({window.Type(), WindowActionType::CloseWindow, {}});
    });
}
