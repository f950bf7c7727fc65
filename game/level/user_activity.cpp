#include "game/level/user_activity.h"

#include "engine/base/describe.h"
#include "game/level/level_result.h"

DESCRIBED(UserActivityDatabaseModel)

std::unique_ptr<UserActivityDatabaseModel> UserActivityDatabaseModelRequester::GetToday() {
    DateTime today = DeviceClock::Now().Date();
    auto row = GetByDay(today);
    if (!row) {
        row = std::make_unique<UserActivityDatabaseModel>();
        row->Id = Table().Count() + 1;
        row->Day = today;
        SaveRow(*this, *row);
    }
    return row;
}

Rows<UserActivityDatabaseModel> UserActivityDatabaseModelRequester::GetLastActiveDays(int period) {
    if (Table().Count() <= period) return Table().All();
    return Table().OrderByDescending("Id").Take(period).All();
}

UserActivityObserver::UserActivityObserver(IUserActivityDatabaseModelRequester& requester,
                                           IApplicationFocusHandler& focusHandler)
    : _requester(requester), _day(requester.GetToday()), _startInForeground(DeviceClock::Now()) {
    focusHandler.AddListener(*this);
}

UserActivityDatabaseModel& UserActivityObserver::Today() {
    if (_day->Day != DeviceClock::Now().Date()) _day = _requester.GetToday();
    return *_day;
}

void UserActivityObserver::NotifySignal(const ChangeLevelResultSignal& signal) {
    LevelResultStatus status = signal.LevelResultModel.Status;
    if (status == LevelResultStatus::StartCooking)
        Today().Attempt += 1;
    else if (status == LevelResultStatus::Won)
        Today().Win += 1;
    else if (!IsNamed(status))
        Logger::LogError(Format("Can't handle status: {0}", status));
    SaveRow(_requester, *_day);
}

void UserActivityObserver::OnApplicationPause(bool isPaused, float secondsAway) {
    UserActivityDatabaseModel& today = Today();
    DateTime now = DeviceClock::Now();
    if (isPaused) {
        // The clock may have been set back meanwhile.
        double seconds = std::max(0.0, (now - _startInForeground).TotalSeconds() - secondsAway);
        today.ActivityTime += static_cast<float>(seconds);
    } else {
        _startInForeground = now;
    }
    SaveRow(_requester, today);
}
