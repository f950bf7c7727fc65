// Counts one period of a timer that goes on while the game is closed (permanent_timer.h).
#pragma once

/// Where a counter starts from.
struct TimingModel {
    float Duration = 0;    // seconds of one period
    int ElapsedAmount = 0; // periods that ended before
    float Progress = 0;    // part of the running period that has passed; from 1 on nothing runs

    float LeftTime() const { return Duration - Duration * Progress; }
};

class ITimerProgress {
public:
    virtual ~ITimerProgress() = default;
    virtual float FullDuration() const = 0;
    virtual float TimeLeft() const = 0;
    /// The part that has passed, from 0 to 1.
    virtual float Progress() const = 0;
    virtual float CurrentTime() const = 0;
    /// Whether nothing is being counted.
    virtual bool IsElapsed() const = 0;
    /// How many periods the last tick has ended.
    virtual int ElapsedAmount() const = 0;
};

class ITimeCounter : public virtual ITimerProgress {
public:
    virtual void Stop() = 0;
    virtual void InitCounter(const TimingModel& model) = 0;
    virtual void Tick(float deltaTime) = 0;
    virtual void DropCurrentTime() = 0;
};

class TimeCounter final : public ITimeCounter {
public:
    float FullDuration() const override { return _fullDuration; }
    float TimeLeft() const override { return static_cast<float>(_timeLeft); }
    float Progress() const override { return _progress; }
    float CurrentTime() const override { return _fullDuration - TimeLeft(); }
    bool IsElapsed() const override { return _isElapsed; }
    int ElapsedAmount() const override { return _elapsedAmount; }

    void Stop() override { *this = TimeCounter(); }
    void InitCounter(const TimingModel& model) override;
    void Tick(float deltaTime) override;
    void DropCurrentTime() override { _fullDuration = 0; }

private:
    void UpdateProgress();

    float _fullDuration = 0;
    double _timeLeft = 0; // days are counted in frames
    float _progress = 0;
    int _elapsedAmount = 0;
    bool _isElapsed = true;
};
