// The patience of one visitor. It runs down while he waits; how much of it is left decides about his mood, and views
// show both. A dish gives some of it back.
#pragma once
#include "game/content/config/visitor_level_model.h"
#include "game/frame/time/tickable.h"

#include <functional>
#include <optional>

class IBoosterParametersProvider;
class IFreezeBoosterObserver;

/// What shows a visitor's mood: the bar of his order, and he himself.
class IVisitorMoodView {
public:
    virtual ~IVisitorMoodView() = default;
    /// The share that is left, from 1 down to 0.
    virtual void SetValue(float moodValue) = 0;
    virtual void SetMood(VisitorMood mood, bool isFreezing) = 0;
    /// Seconds until the mood becomes worse.
    virtual void SetMoodRemainingTime(float seconds) = 0;
};

class VisitorMoodController final : public CustomTickableObject {
public:
    VisitorMoodController(std::vector<Ref<IVisitorMoodView>> views, const VisitorMoodModel& model,
                          IFreezeBoosterObserver& freezeBooster, IBoosterParametersProvider& boosterParameters);

    float MoodValue() const { return _moodValue; }
    VisitorMood CurrentMood() const { return _mood.value_or(VisitorMood::Likely); }
    /// From now on he waits. Calls back each time when the patience has run out.
    void Run(std::function<void()> onTimer);
    void Stop() { _isRunning = false; }
    void Tick(float deltaTime) override;
    void ReceiveDish();
    void SetMood(VisitorMood mood) { SetMood(mood, false); }
    /// For lessons: seconds.
    void SetTimeLeft(float seconds);
    /// He leaves: boosters do not reach him any more.
    void SetStateLiveSlot();

private:
    float WaitTime() const;
    float LowerLimit(VisitorMood mood) const;
    bool IsSuited(VisitorMood mood) const;
    /// Forced: views are told even if he has had this mood before.
    void SetSuitedMood(bool isForced = false);
    void SetMood(VisitorMood mood, bool isForced);
    void UpdateProgress() { _progress = _totalTime > 0 ? _timeLeft / _totalTime : 0; }
    void UpdateMoodValue();
    void OnFreezeBooster(bool isFreezing);

    std::vector<Ref<IVisitorMoodView>> _views;
    const VisitorMoodModel& _model;
    IFreezeBoosterObserver& _freezeBooster;
    IBoosterParametersProvider& _boosterParameters;
    std::function<void()> _onTimer;
    float _totalTime = 0, _timeLeft = 0;
    float _progress = 0;
    float _moodValue = 1;
    bool _isRunning = false;
    std::optional<VisitorMood> _mood; // none before he waits
};
