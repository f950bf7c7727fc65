/*
 * Makes a timer and signs it up with the clock of its builder before handing it out. The clock
 * gets only the bare pointer and keeps no timer alive; the caller's shared pointer does that.
 */
#include "game/frame/time/timer_builders.h"

#include "game/frame/time/update_manager.h"

namespace {

std::shared_ptr<ICustomTimer> Ticked(IUpdateManager& updateManager, std::shared_ptr<CustomTimer> timer) {
    updateManager.AddTickableClient(timer.get());
    return timer;
}

} // namespace

std::shared_ptr<ICustomTimer> CustomTimerBuilder::Create() {
    return Ticked(_updateManager, std::make_shared<CustomTimer>());
}
std::shared_ptr<ICustomTimer> CustomTimerBuilder::CreateWithView(ICustomTimerView& timerView) {
    return Ticked(_updateManager, std::make_shared<CustomTimerWithView>(timerView));
}
std::shared_ptr<ICustomTimer> NonPauseTimerBuilder::Create() {
    return Ticked(_updateManager, std::make_shared<CustomTimer>());
}
