// The countdown of a slot: shown beside its dish while it cooks, and while it is about to burn. It stands only while
// the game is paused.
#pragma once
#include "engine/base/life.h"
#include "game/frame/time/custom_timer.h"
#include "game/names/dishware_command_type.h"

#include <memory>

class IMainUpdateManager;

class IDishwareCookingTimerView : public virtual ICustomTimerView {
public:
    virtual void Run(DishwareCommandType dishwareCommandType, float time) = 0;
    virtual void Hide() = 0;
};

class IDishwareCustomTimer : public virtual ICustomTimer {
public:
    using ICustomTimer::Run;
    /// Calls back at once when there is no time to wait.
    virtual void Run(DishwareCommandType dishwareCommandType, float time, std::function<void()> onTimer) = 0;
};

class DishwareCustomTimer final : public CustomTimer, public IDishwareCustomTimer {
public:
    explicit DishwareCustomTimer(Ref<IDishwareCookingTimerView> view) : _view(std::move(view)) {}
    using CustomTimer::Run;
    void Run(DishwareCommandType dishwareCommandType, float time, std::function<void()> onTimer) override;
    void Stop() override;

protected:
    void OnTimeLeftChanged(float value) override;
    void OnTimer() override;

private:
    Ref<IDishwareCookingTimerView> _view;
};

class DishwareTimerBuilder final {
public:
    explicit DishwareTimerBuilder(IMainUpdateManager& updateManager) : _updateManager(updateManager) {}
    std::shared_ptr<IDishwareCustomTimer> Create(Ref<IDishwareCookingTimerView> cookingTimerView);

private:
    IMainUpdateManager& _updateManager;
};
