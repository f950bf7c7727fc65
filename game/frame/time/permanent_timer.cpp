#include "game/frame/time/permanent_timer.h"

#include "engine/base/text.h"

DateTime BasePermanentTimer::StartTimeUtc() const {
    return DeviceClock::UtcNow() - TimeSpan::FromSeconds(Progress().CurrentTime());
}

DateTime BasePermanentTimer::EndTimeUtc() const {
    return DeviceClock::UtcNow() + TimeSpan::FromSeconds(Progress().TimeLeft());
}

void BasePermanentTimer::StartTimer(const TimingModel& model) {
    _parts.TimeCounter->Stop();
    if (model.ElapsedAmount > 0 && _parts.Handler) _parts.Handler->DoTimerAction(model.ElapsedAmount);
    _parts.TimeCounter->InitCounter(model);
}

void BasePermanentTimer::LoadTimer(const DateTime& startTime, float duration) {
    StartTimer(_parts.TimingModelProvider->LoadTimingModel(TimerConfigBuilder::Create(duration, startTime), duration));
}

void BasePermanentTimer::Restart() { StartTimer(_parts.TimingModelProvider->GetDefaultTimingModel()); }

void BasePermanentTimer::AddToCurrentFullDuration(float deltaCounterSeconds) {
    // One that ran out still remembers how long it was: the new run must not begin with that.
    if (Progress().Progress() == 0 && Progress().CurrentTime() != 0) _parts.TimeCounter->DropCurrentTime();
    StartTimer(_parts.TimingModelProvider->RecalculateTimerModel(Progress(), deltaCounterSeconds));
}

void BasePermanentTimer::Tick(float deltaTime) {
    if (!_parts.TickChecker->CheckCanTickTimer() || Progress().IsElapsed()) return;
    _parts.TimeCounter->Tick(deltaTime);
    if (!Progress().IsElapsed()) return;
    int amount = Progress().ElapsedAmount();
    Stop();
    if (_parts.Handler) _parts.Handler->DoTimerAction(amount);
}

void BasePermanentTimer::OnApplicationPause(bool isPaused, float pauseDuration) {
    if (!isPaused) Tick(pauseDuration);
}

void BasePermanentTimer::Release() {
    Stop();
    _onRelease.RaiseOnce(*this);
}

std::string BasePermanentTimer::ToString() const {
    return Format("{0} {1} | {2}", Format("{0}/{1}", Progress().TimeLeft(), Progress().FullDuration()),
                  GeneralDate(StartTimeUtc()), GeneralDate(EndTimeUtc()));
}
