#include "game/frame/time/custom_timer.h"

#include <algorithm>
#include <utility>

void CustomTimer::SetTimeLeft(float seconds) {
    _timeLeft = seconds;
    OnTimeLeftChanged(seconds);
}

void CustomTimer::Run(float time, std::function<void()> onTimer) {
    SetTimeLeft(time);
    _onTimer = std::move(onTimer);
    _totalTime = time;
    _running = true;
    _progress = time == 0 ? 0 : 1;
}

void CustomTimer::Tick(float deltaTime) {
    if (!_running) return;
    OnTick(deltaTime);
    if (_timeLeft <= 0) OnTimer();
}

void CustomTimer::OnTick(float deltaTime) {
    float left = std::max(_timeLeft - deltaTime, 0.0f);
    _progress = _totalTime == 0 ? 0 : left / _totalTime;
    SetTimeLeft(left);
}

void CustomTimer::OnTimer() {
    SetTimeLeft(0);
    _running = false;
    if (auto onTimer = std::exchange(_onTimer, nullptr)) onTimer();
}

void CustomTimer::Stop() {
    _running = false;
    SetTimeLeft(0);
    _progress = 0;
}

void CustomTimer::StopWithAction() {
    Stop();
    OnTimer();
}

void CustomTimer::Release() {
    Stop();
    CustomTickableObject::Release();
}

void CustomTimerWithView::Run(float time, std::function<void()> onTimer) {
    CustomTimer::Run(time, std::move(onTimer));
    UpdateView();
}

void CustomTimerWithView::Stop() {
    CustomTimer::Stop();
    UpdateView();
}

void CustomTimerWithView::OnTimeLeftChanged(float) { UpdateView(); }

void CustomTimerWithView::UpdateView() {
    if (!_timerView) return;
    _timerView->SetTimeLeft(TimeLeft());
    _timerView->SetProgress(Progress());
}
