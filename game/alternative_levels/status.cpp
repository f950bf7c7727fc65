#include "game/alternative_levels/status.h"

#include "engine/base/at_end.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/bundles.h"
#include "game/alternative_levels/progress_saver.h"
#include "game/notifications/notification_event_observer.h"
#include "game/ui/widgets/timer_views.h"

EventLocalStatus StatusOfRoad(const AlternativeLevelProgressApplicator& progress,
                              const AlternativeLevelCalendar& calendar) {
    DateTime end = progress.EventPeriod().End;
    if (progress.State() == AlternativeLevelState::Active) {
        bool isOver = progress.IsFinished() || TimeProvider::UtcNow() >= end;
        return isOver ? EventLocalStatus::NeedClose : EventLocalStatus::Running;
    }
    const AlternativeLevelEventDate* current = calendar.GetCurrentDates();
    bool isWalked = current && current->Holds(end);
    return current && !isWalked ? EventLocalStatus::CanStart : EventLocalStatus::Waiting;
}

void ShowTimeOfRoad(AlternativeLevelTimer& timer, AutoFormatTimerView& view, IFormattedTimeProvider& format) {
    view.SetFormatProvider(format);
    timer.ShowIn(view);
}

void AlternativeLevelsModuleInitialisation::NotifySignal(const SceneReadySignal& signal) {
    if (signal.IsLoaded || signal.NextSceneType != SceneType::Meta) return;
    _checked = {};
    StartTask(this, Check(*this, _checked));
}

Task<> AlternativeLevelsModuleInitialisation::Check(AlternativeLevelsModuleInitialisation& self, Moment checked) {
    AtEnd tellThatItIsOver([&checked] { checked.Happen(); });
    Task<bool> isLoaded = self._services.Bundles.IsLoaded();
    if (co_await isLoaded)
        self.Update();
    else
        self._services.Bundles.Load();
}

void AlternativeLevelsModuleInitialisation::Update() {
    _status = _services.LevelChecker.IsCanStart() ? StatusOfRoad(_services.Progress, _services.Calendar)
                                                  : EventLocalStatus::Unable;
    // A clock that was put back may show another period than that of the road he walks.
    const EventPeriodDate* period = _status == EventLocalStatus::Running    ? &_services.Progress.EventPeriod()
                                    : _status == EventLocalStatus::CanStart ? _services.Calendar.GetCurrentDates()
                                                                            : nullptr;
    if (period)
        _services.Timer.StartTimer(DateTime(period->End).ToLocal(),
                                   [] { Logger::LogInfo("Событие АЦУ подошло к концу"); });
    if (_status != EventLocalStatus::Running || std::exchange(_isLossChecked, true)) return;
    _services.Saver.TryLoseProgress();
}

void AlternativeLevelsModuleInitialisation::LoadCurrentChainAfterShowStartScreen() {
    const AlternativeLevelEventDate* current = _services.Calendar.GetCurrentDates();
    if (!current) return;
    _services.Progress.StartEvent(*current);
    if (_services.Progress.State() != AlternativeLevelState::Active) return;
    _status = EventLocalStatus::Running;
    _services.Notifications.Rebuild("The long road has begun"); // nobody has to call him any more
}
