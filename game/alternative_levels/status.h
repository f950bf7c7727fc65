// What the town offers of the long road: nothing, its beginning, the way to it, or its end. That is worked out whenever
// the town is loaded, and stays so until the next time.
#pragma once
#include "engine/base/tasks.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/frame/signals/signals.h"
#include "game/frame/time/general_date_timer.h"
#include "game/scenes/start/first_scene.h"

class AlternativeLevelBundleDownloader;
class AlternativeLevelProgressSaver;
class AutoFormatTimerView;
class IFormattedTimeProvider;
class INotificationEventObserver;

/// Unable: the player is not that far. Waiting: there is no road now, or he has walked it. NeedClose: he has, or its
/// time is over, and he has not heard of it yet.
ENUM(EventLocalStatus, Unable = 0, Waiting = 1, CanStart = 2, Running = 3, NeedClose = 4)

/// Of the road, whoever the player is.
EventLocalStatus StatusOfRoad(const AlternativeLevelProgressApplicator& progress,
                              const AlternativeLevelCalendar& calendar);

/// To the end of the period.
class AlternativeLevelTimer final : public BaseGeneralDateTimer {
public:
    using BaseGeneralDateTimer::BaseGeneralDateTimer;
    /// Also when it is over.
    void ShowIn(ICustomTimerView& view) {
        view.SetTimeLeft(IsFinished() ? 0 : static_cast<float>(SecondsToEnd()));
        if (!IsFinished()) BindView(&view);
    }
    /// At once.
    void StopTimer() { StartTimer(TimeProvider::Now(), {}); }
};

/// Counts down in this view.
void ShowTimeOfRoad(AlternativeLevelTimer& timer, AutoFormatTimerView& view, IFormattedTimeProvider& format);

class AlternativeLevelsModuleInitialisation final : public ISceneReadyListener, public Living {
public:
    struct Services {
        AlternativeLevelChainLevelChecker& LevelChecker;
        AlternativeLevelCalendar& Calendar;
        AlternativeLevelProgressSaver& Saver;
        AlternativeLevelProgressApplicator& Progress;
        AlternativeLevelTimer& Timer;
        AlternativeLevelBundleDownloader& Bundles;
        INotificationEventObserver& Notifications;
    };
    explicit AlternativeLevelsModuleInitialisation(const Services& services) : _services(services) {
        _checked.Happen();
    }
    EventLocalStatus LocalStatus() const { return _status; }
    /// While a check runs, the status is still the former one.
    Moment Checked() const { return _checked; }
    /// The player has heard of the road: it begins.
    void LoadCurrentChainAfterShowStartScreen();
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
    explicit AlternativeLevelsSceneDefiner(const AlternativeLevelProgressApplicator& progress) : _progress(progress) {}
    ::SceneType SceneType() const override { return ::SceneType::AlternativeLevels; }
    bool NeedLoad() override { return _progress.HasLastReward(); }

private:
    const AlternativeLevelProgressApplicator& _progress;
};
