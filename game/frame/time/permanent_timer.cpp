#include "game/frame/time/permanent_timer.h"

#include <algorithm>
#include <cmath>

DateTime PermanentTimer::StartTimeUtc() const {
    return DeviceClock::UtcNow() - TimeSpan::FromSeconds(_duration - _timeLeft);
}

void PermanentTimer::Run(float duration, double passed) {
    _isRunning = true;
    _duration = duration;
    _timeLeft = duration - passed;
}

/// Tells of the periods that have ended, and goes on with the one that has not.
void PermanentTimer::RunOn(float duration, double passed) {
    Stop();
    double periods = std::floor(passed / duration);
    if (periods >= 1) _task.OnElapsed(_task.IsLoop ? static_cast<int>(std::min(periods, 1e9)) : 1);
    if (periods < 1 || _task.IsLoop) Run(duration, passed - periods * duration);
}

void PermanentTimer::LoadTimer(const DateTime& startTime, float duration) {
    // Nobody can have started one before the first release, or in the future: somebody has changed the clock.
    static const DateTime FirstRelease(2019, 5, 15);
    DateTime now = DeviceClock::UtcNow();
    if (duration <= 0 || startTime <= FirstRelease || startTime > now) return Stop();
    RunOn(duration, (now - startTime).TotalSeconds());
}

void PermanentTimer::AddToCurrentFullDuration(float seconds) {
    float duration = _duration + seconds;
    if (duration > 0) return RunOn(duration, _duration - _timeLeft);
    bool wasRunning = _isRunning;
    Stop();
    if (wasRunning) _task.OnElapsed(1);
}

void PermanentTimer::Tick(float deltaTime) {
    if (!_isRunning || !_task.IsNeeded()) return;
    _timeLeft -= deltaTime;
    if (_timeLeft >= 0) return;
    int periods = _duration > 0 ? static_cast<int>(std::ceil(-_timeLeft / _duration)) : 1;
    Stop();
    _task.OnElapsed(periods);
}

void PermanentTimer::OnApplicationPause(bool isPaused, float pauseDuration) {
    if (!isPaused) Tick(pauseDuration);
}

void PermanentTimer::Release() {
    Stop();
    _onRelease.RaiseOnce(*this);
}
