/*
 * Runs a countdown with an optional view that is started, moved on and hidden along with it. A
 * time of zero or less never reaches the view's Run.
 */
#include "game/kitchen/dishes/dishware_timer.h"

#include "game/frame/time/update_manager.h"

void DishwareCustomTimer::Run(DishwareCommandType dishwareCommandType, float time, std::function<void()> onTimer) {
    if (time <= 0) {
        Stop();
        onTimer();
        return;
    }
    if (_view) _view->Run(dishwareCommandType, time);
    CustomTimer::Run(time, std::move(onTimer));
    // Progress is read after the base has started, so that it belongs to this countdown.
    if (_view) _view->SetProgress(Progress());
}

void DishwareCustomTimer::Stop() {
    // This comes before the base stops, while IsRunning() can still tell whether there is
    // something to hide.
    if (IsRunning() && _view) _view->Hide();
    CustomTimer::Stop();
}

void DishwareCustomTimer::OnTimeLeftChanged(float value) {
    if (!IsRunning() || !_view) return;
    _view->SetTimeLeft(value);
    _view->SetProgress(Progress());
}

void DishwareCustomTimer::OnTimer() {
    Stop(); // so that the view hears of no more progress
    CustomTimer::OnTimer();
}

std::shared_ptr<IDishwareCustomTimer> DishwareTimerBuilder::Create(Ref<IDishwareCookingTimerView> cookingTimerView) {
    auto timer = std::make_shared<DishwareCustomTimer>(std::move(cookingTimerView));
    _updateManager.AddTickableClient(timer.get());
    return timer;
}
