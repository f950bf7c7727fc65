// What the town offers of the long road: nothing, its beginning, the way to it, or its end. That is worked out whenever
// the town is loaded, and stays so until the next time.
#pragma once
#include "engine/base/tasks.h"
#include "game/frame/signals/signals.h"
#include "game/frame/time/general_date_timer.h"
#include "game/scenes/start/first_scene.h"

class AutoFormatTimerView;
class AlternativeLevelCalendar;
class AlternativeLevelChainLevelChecker;
class IAlternativeLevelProgressApplicator;
class IAlternativeLevelProgressInformer;
class IAlternativeLevelProgressSaver;
class IFormattedTimeProvider;
class IModuleBundleLoader;

/// Unable: the player is not that far. Waiting: there is no road now, or he has walked it. NeedClose: he has, or its
/// time is over, and he has not heard of it yet.
ENUM(EventLocalStatus, Unable = 0, Waiting = 1, CanStart = 2, Running = 3, NeedClose = 4)

/// Of the road, whoever the player is.
EventLocalStatus StatusOfRoad(const IAlternativeLevelProgressInformer& progress,
                              const AlternativeLevelCalendar& calendar);

class IAlternativeLevelTimer : public virtual IDateTimer {
public:
    virtual bool IsFinished() const = 0;
    /// At once.
    virtual void StopTimer() = 0;
};

/// To the end of the period.
class AlternativeLevelTimer final : public BaseGeneralDateTimer, public IAlternativeLevelTimer {
public:
    using BaseGeneralDateTimer::BaseGeneralDateTimer;
    bool IsFinished() const override { return BaseGeneralDateTimer::IsFinished(); }
    void StopTimer() override { StartTimer(TimeProvider::Now(), {}); }
};

/// Counts down in this view until it is unbound.
void ShowTimeOfRoad(IAlternativeLevelTimer& timer, AutoFormatTimerView& view, IFormattedTimeProvider& format);

class IAlternativeLevelInitialStatusInformer {
public:
    virtual ~IAlternativeLevelInitialStatusInformer() = default;
    virtual EventLocalStatus LocalStatus() const = 0;
    /// While a check runs, the status is still the former one.
    virtual Moment Checked() const = 0;
    /// The player has heard of the road: it begins.
    virtual void LoadCurrentChainAfterShowStartScreen() = 0;
};

class AlternativeLevelsModuleInitialisation final : public IAlternativeLevelInitialStatusInformer,
                                                    public ISceneReadyListener,
                                                    public Living {
public:
    struct Services {
        AlternativeLevelChainLevelChecker& LevelChecker;
        AlternativeLevelCalendar& Calendar;
        IAlternativeLevelProgressSaver& Saver;
        IAlternativeLevelProgressApplicator& Progress;
        IAlternativeLevelTimer& Timer;
        IModuleBundleLoader& Bundles;
    };
    explicit AlternativeLevelsModuleInitialisation(const Services& services) : _services(services) {
        _checked.Happen();
    }
    EventLocalStatus LocalStatus() const override { return _status; }
    Moment Checked() const override { return _checked; }
    void LoadCurrentChainAfterShowStartScreen() override;
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const SceneReadySignal& signal) override;

private:
    static Task<> Check(AlternativeLevelsModuleInitialisation& self, Moment checked);
    void Update();

    Services _services;
    EventLocalStatus _status = EventLocalStatus::Unable;
    Moment _checked;
    bool _isLossChecked = false;
};

/// Whoever has won the last level and not got his reward begins there.
class AlternativeLevelsSceneDefiner final : public ISpecialGameEventSceneDefiner {
public:
    explicit AlternativeLevelsSceneDefiner(IAlternativeLevelProgressInformer& progress) : _progress(progress) {}
    ::SceneType SceneType() const override { return ::SceneType::AlternativeLevels; }
    bool NeedLoad() override;

private:
    IAlternativeLevelProgressInformer& _progress;
};
