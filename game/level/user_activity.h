// A diary of how much somebody plays: one row for each day. Tournaments choose rivals by it.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/fields.h"
#include "game/frame/signals/signals.h"
#include "game/frame/time/application_pause.h"
#include "game/storage/data_table.h"

struct UserActivityDatabaseModel : DatabaseModel {
    DateTime Day;
    Tracked<int> Attempt{this}; // levels in which the player has begun to cook
    Tracked<int> Win{this};
    Tracked<float> ActivityTime{this}; // seconds in the foreground

    FIELDS_AFTER(DatabaseModel, Day, Attempt, Win, ActivityTime)
};

class IUserActivityDatabaseModelRequester : public virtual IDatabaseTableProvider<UserActivityDatabaseModel> {
public:
    /// Makes the row when the day has none yet.
    virtual std::unique_ptr<UserActivityDatabaseModel> GetToday() = 0;
    /// Null when nobody has played on that day.
    virtual std::unique_ptr<UserActivityDatabaseModel> GetByDay(const DateTime& day) = 0;
    /// Both days count.
    virtual Rows<UserActivityDatabaseModel> GetPeriod(const DateTime& start, const DateTime& end) = 0;
    /// The latest ones, newest first; when there are no more than so many, all of them, oldest first.
    virtual Rows<UserActivityDatabaseModel> GetLastActiveDays(int period) = 0;
};

class UserActivityDatabaseModelRequester final : public BaseDataTableProvider<UserActivityDatabaseModel>,
                                                 public IUserActivityDatabaseModelRequester {
public:
    using BaseDataTableProvider::BaseDataTableProvider;
    std::unique_ptr<UserActivityDatabaseModel> GetToday() override;
    std::unique_ptr<UserActivityDatabaseModel> GetByDay(const DateTime& day) override {
        return Where(Column("Day") == day).First();
    }
    Rows<UserActivityDatabaseModel> GetPeriod(const DateTime& start, const DateTime& end) override {
        return Where(Column("Day") >= start && Column("Day") <= end).All();
    }
    Rows<UserActivityDatabaseModel> GetLastActiveDays(int period) override;
};

/// Writes the diary.
class UserActivityObserver final : public IChangeLevelResultListener, public IAppPauseListener, public Living {
public:
    UserActivityObserver(IUserActivityDatabaseModelRequester& requester, IApplicationFocusHandler& focusHandler);
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const ChangeLevelResultSignal& signal) override;
    void OnApplicationPause(bool isPaused, float pauseDuration) override;

private:
    /// The row of today; a new one when the day has changed since the last time.
    UserActivityDatabaseModel& Today();

    IUserActivityDatabaseModelRequester& _requester;
    std::unique_ptr<UserActivityDatabaseModel> _day;
    DateTime _startInForeground;
};
