// Make timers and let a clock tick them.
//
// A timer of ICustomTimerBuilder runs on the scene's own clock and stands while that is paused. One of
// INonPauseTimerBuilder runs on. Whoever asked for a timer keeps it, and releases it when it is not needed any more.
#pragma once
#include "game/frame/time/custom_timer.h"

#include <memory>

class IMainUpdateManager;
class INotPauseTickableManager;

class ICustomTimerBuilder {
public:
    virtual ~ICustomTimerBuilder() = default;
    virtual std::shared_ptr<ICustomTimer> Create() = 0;
    virtual std::shared_ptr<ICustomTimer> CreateWithView(ICustomTimerView& timerView) = 0;
};

class CustomTimerBuilder final : public ICustomTimerBuilder {
public:
    explicit CustomTimerBuilder(IMainUpdateManager& updateManager) : _updateManager(updateManager) {}
    std::shared_ptr<ICustomTimer> Create() override;
    std::shared_ptr<ICustomTimer> CreateWithView(ICustomTimerView& timerView) override;

private:
    IMainUpdateManager& _updateManager;
};

class INonPauseTimerBuilder {
public:
    virtual ~INonPauseTimerBuilder() = default;
    virtual std::shared_ptr<ICustomTimer> Create() = 0;
};

class NonPauseTimerBuilder : public virtual INonPauseTimerBuilder {
public:
    explicit NonPauseTimerBuilder(INotPauseTickableManager& updateManager) : _updateManager(updateManager) {}
    std::shared_ptr<ICustomTimer> Create() override;

private:
    INotPauseTickableManager& _updateManager;
};
