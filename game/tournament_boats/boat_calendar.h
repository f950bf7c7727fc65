// Whether the boats race now, and whether the player is among them.
#pragma once
#include "engine/base/events.h"
#include "game/frame/time/event_periods.h"
#include "game/frame/time/general_date_timer.h"
#include "game/level/level_gate.h"
#include "game/tournament_boats/tournament_boat_informers.h"

#include <optional>

class TournamentBoatPlayerModelApplicator;
struct TournamentBoatCalendarModel;

class TournamentBoatCalendar final : public GenericEventDatesCalendar<EventPeriodDate> {};

class TournamentBoatAvailableLevelChecker final : public BaseAvailableLevelChecker {
public:
    using BaseAvailableLevelChecker::BaseAvailableLevelChecker;
    void LoadConfigs(const TournamentBoatCalendarModel& config);
};

/// Until the end of the period.
class TournamentBoatTimer final : public BaseGeneralDateTimer {
public:
    using BaseGeneralDateTimer::BaseGeneralDateTimer;
};

class TournamentBoatInformer final : public ITournamentBoatInformer {
public:
    TournamentBoatInformer(TournamentBoatAvailableLevelChecker& levelChecker, TournamentBoatCalendar& calendar,
                           TournamentBoatPlayerModelApplicator& player, IProgressProvider& levels)
        : _levelChecker(levelChecker), _calendar(calendar), _player(player), _levels(levels) {}
    TournamentBoatStatus LocalStatus() override { return _localStatus; }
    /// The time has gone on, or the player has.
    void UpdateLocalStatus();
    /// The player goes to the start of the race that was made ready for him.
    void StartTournament();
    /// He has seen that the period is over.
    void StopTournament();
    /// Of the player, if he races. None when there is no period.
    std::optional<EventPeriodDate> GetCurrentDates() const;
    const EventPeriodDate* GetNextDates() const { return _calendar.GetNextDates(); }

    /// The last moment in which the running race can be decided.
    Event<> BeforeEnd;

private:
    TournamentBoatStatus CalculateStatus();
    bool HasEnteredTooEarly() const;

    TournamentBoatAvailableLevelChecker& _levelChecker;
    TournamentBoatCalendar& _calendar;
    TournamentBoatPlayerModelApplicator& _player;
    IProgressProvider& _levels;
    TournamentBoatStatus _localStatus = TournamentBoatStatus::Unable;
};
