#include "game/frame/time/time_counter.h"

#include <cmath>

void TimeCounter::InitCounter(const TimingModel& model) {
    _fullDuration = model.Duration;
    _timeLeft = model.LeftTime();
    _isElapsed = model.Progress >= 1;
    if (!_isElapsed) UpdateProgress();
}

void TimeCounter::Tick(float deltaTime) {
    _timeLeft -= deltaTime;
    if (_timeLeft >= 0) {
        UpdateProgress();
        return;
    }
    auto beyond = static_cast<float>(-_timeLeft);
    _elapsedAmount = _fullDuration > 0 ? static_cast<int>(std::ceil(beyond / _fullDuration)) : 1;
    _isElapsed = true;
    _timeLeft = 0;
    _progress = 1;
}

void TimeCounter::UpdateProgress() { _progress = _fullDuration == 0 ? 0 : CurrentTime() / _fullDuration; }
