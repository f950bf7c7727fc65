#include "game/frame/time/date_timer.h"

#include <utility>

void DateBasedTimer::Run(const DateTime& finishDate, std::function<void()> onComplete) {
    _finishDate = finishDate;
    _latestEnd = std::numeric_limits<double>::infinity();
    _onComplete = std::move(onComplete);
    _isRunning = true;
}

void DateBasedTimer::RunFor(double seconds, std::function<void()> onComplete) {
    Run(TimeProvider::Now() + TimeSpan::FromSeconds(seconds), std::move(onComplete));
    _latestEnd = DeviceClock::Seconds() + seconds;
}

void DateBasedTimer::Tick(float) {
    if (_isRunning) UpdateProgress();
}

void DateBasedTimer::Release() {
    _isRunning = false;
    CustomTickableObject::Release();
}

void DateBasedTimer::UpdateProgress() {
    if (TimeSpanToEnd().TotalSeconds() <= 0) Complete();
}

void DateBasedTimer::Complete() {
    _isRunning = false;
    auto onComplete = _onComplete; // it may run the timer again
    if (onComplete) onComplete();
}

// ---- With one view

void DateBasedTimerWithView::UpdateProgress() {
    Life life = SignOfLife(); // the callback may end this timer
    DateBasedTimer::UpdateProgress();
    if (life.IsAlive() && _customTimerView)
        _customTimerView->SetTimeLeft(static_cast<float>(TimeSpanToEnd().TotalSeconds()));
}

void DateBasedTimerWithView::Complete() {
    Ref<ICustomTimerView> view = _customTimerView; // the callback may end this timer
    DateBasedTimer::Complete();
    if (view) view->SetTimeLeft(0);
}
