#include "game/frame/time/sync_callbacks.h"

#include "engine/base/boundary.h"

#include <utility>

void SyncCallbackHandlerAdapter::AddAction(std::function<void()> callback) {
    std::lock_guard lock(_guard);
    _actions.push_back(std::move(callback));
}

void SyncCallbackHandlerAdapter::Tick() {
    // Taken out before they run: one that fails must neither run again nor keep the others waiting.
    std::vector<std::function<void()>> actions;
    {
        std::lock_guard lock(_guard);
        actions.swap(_actions);
    }
    for (auto action = actions.rbegin(); action != actions.rend(); ++action)
        if (*action) Guarded("callback of an outside service", *action);
}
