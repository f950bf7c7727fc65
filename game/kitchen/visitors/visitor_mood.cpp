#include "game/kitchen/visitors/visitor_mood.h"

#include "game/level/boosters/booster_parameters.h"
#include "game/level/boosters/freeze_booster.h"

VisitorMoodController::VisitorMoodController(std::vector<Ref<IVisitorMoodView>> views, const VisitorMoodModel& model,
                                             IFreezeBoosterObserver& freezeBooster,
                                             IBoosterParametersProvider& boosterParameters)
    : _views(std::move(views)), _model(model), _freezeBooster(freezeBooster), _boosterParameters(boosterParameters) {
    _freezeBooster.OnFreezeBooster().Subscribe(this, &VisitorMoodController::OnFreezeBooster);
}

float VisitorMoodController::WaitTime() const {
    return _model.WaitTime * _boosterParameters.VisitorAwaitTimeMultiplier();
}

void VisitorMoodController::Run(std::function<void()> onTimer) {
    _onTimer = std::move(onTimer);
    _totalTime = _timeLeft = WaitTime();
    _isRunning = true;
    UpdateProgress();
    UpdateMoodValue();
    SetSuitedMood(true);
}

void VisitorMoodController::Tick(float deltaTime) {
    if (!_isRunning || _freezeBooster.IsFreezeBoosterUsed()) return;
    _timeLeft = std::max(_timeLeft - deltaTime, 0.0f);
    UpdateProgress();
    UpdateMoodValue();
    float remaining = std::max(_model.WaitTime * (_moodValue - LowerLimit(CurrentMood())), 0.0f);
    for (const auto& view : _views)
        if (view) view->SetMoodRemainingTime(remaining);
    SetSuitedMood();
    if (_timeLeft > 0) return;
    _isRunning = false;
    if (auto onTimer = _onTimer) onTimer(); // which may start it anew
}

void VisitorMoodController::ReceiveDish() {
    float full = WaitTime();
    _timeLeft = std::min(_timeLeft + full * _model.AdditionalWaitingTime, full); // seen from the next tick on
}

void VisitorMoodController::SetTimeLeft(float seconds) {
    _timeLeft = seconds;
    UpdateProgress();
    UpdateMoodValue();
    SetSuitedMood();
}

void VisitorMoodController::SetStateLiveSlot() {
    _freezeBooster.OnFreezeBooster().Unsubscribe(this, &VisitorMoodController::OnFreezeBooster);
}

/// Whoever waits while it is freezing has all his patience again.
void VisitorMoodController::OnFreezeBooster(bool isFreezing) {
    if (!_mood) return;
    if (isFreezing) {
        _totalTime = _timeLeft = WaitTime();
        _isRunning = true;
        UpdateProgress();
        UpdateMoodValue();
    }
    SetSuitedMood(true);
}

void VisitorMoodController::UpdateMoodValue() {
    _moodValue = _progress;
    for (const auto& view : _views)
        if (view) view->SetValue(_moodValue);
}

// ---- Moods

float VisitorMoodController::LowerLimit(VisitorMood mood) const {
    if (mood == VisitorMood::Likely) return 1 - _model.LikeToWorriedPercentage;
    if (mood == VisitorMood::Worried) return 1 - _model.LikeToWorriedPercentage - _model.WorriedToMadPercentage;
    return 0;
}

/// One without any patience left keeps the mood in which it has ended, unless he has to stay.
bool VisitorMoodController::IsSuited(VisitorMood mood) const {
    if (mood == VisitorMood::Mad && _model.VisitorNoGoAway && _moodValue == 0) return true;
    return _moodValue > LowerLimit(mood);
}

void VisitorMoodController::SetSuitedMood(bool isForced) {
    for (VisitorMood mood : {VisitorMood::Likely, VisitorMood::Worried, VisitorMood::Mad})
        if (IsSuited(mood)) return SetMood(mood, isForced);
}

void VisitorMoodController::SetMood(VisitorMood mood, bool isForced) {
    if (_mood == mood && !isForced) return;
    _mood = mood;
    for (const auto& view : _views)
        if (view) view->SetMood(mood, _freezeBooster.IsFreezeBoosterUsed());
}
