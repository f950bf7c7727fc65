// A timer that goes on while the game is in the background, or closed: a life comes back every few minutes, bought
// lives last an hour. It follows the device's UTC clock, never the date that developers shift.
//
// It saves nothing itself. Its owner keeps StartTimeUtc and the full duration, and hands them back with LoadTimer when
// the game starts; periods that ended meanwhile are told at once.
#pragma once
#include "engine/base/dates.h"
#include "game/frame/time/application_pause.h"
#include "game/frame/time/tickable.h"

#include <functional>

struct PermanentTimerTask {
    /// Whether there is anything to count right now.
    std::function<bool()> IsNeeded;
    /// So many periods have ended; the timer stands still.
    std::function<void(int)> OnElapsed;
    float Period = 0; // in seconds, of one that is restarted
    /// One period after the other. Whoever comes back late finds himself in the middle of a further one.
    bool IsLoop = false;
};

class PermanentTimer final : public ICustomTickableObject, public IAppPauseListener, public Living {
public:
    explicit PermanentTimer(PermanentTimerTask task) : _task(std::move(task)) {}

    /// Not counting. That ends with Restart, LoadTimer, or more time.
    bool IsElapsed() const { return !_isRunning; }
    float FullDuration() const { return _duration; }
    float TimeLeft() const { return static_cast<float>(_timeLeft); }
    DateTime StartTimeUtc() const;

    void Restart() { Run(_task.Period, 0); }
    void Stop() { _isRunning = false, _duration = 0, _timeLeft = 0; }
    /// The running period becomes longer, or a new one begins.
    void AddToCurrentFullDuration(float seconds);
    /// It was started then.
    void LoadTimer(const DateTime& startTime, float duration);

    Event<ICustomTickableObject&>& OnRelease() override { return _onRelease; }
    void Tick(float deltaTime) override;
    void Release() override;
    void OnApplicationPause(bool isPaused, float pauseDuration) override;

private:
    /// From the middle of a period on, when so many seconds of it have passed.
    void Run(float duration, double passed);
    void RunOn(float duration, double passed);

    PermanentTimerTask _task;
    bool _isRunning = false;
    float _duration = 0;
    double _timeLeft = 0; // days are counted in frames
    Event<ICustomTickableObject&> _onRelease;
};
