// Brings callbacks of outside services, which come from threads of their own, to the main thread.
#pragma once
#include "engine/inject/hooks.h"

#include <functional>
#include <mutex>
#include <vector>

class ISyncCallbackHandlerAdapter {
public:
    virtual ~ISyncCallbackHandlerAdapter() = default;
    /// From any thread. The callback runs in the next frame, before those that were added earlier.
    virtual void AddAction(std::function<void()> callback) = 0;
};

class SyncCallbackHandlerAdapter final : public ISyncCallbackHandlerAdapter, public ITickable {
public:
    void AddAction(std::function<void()> callback) override;
    void Tick() override;

private:
    std::mutex _guard;
    std::vector<std::function<void()>> _actions;
};
