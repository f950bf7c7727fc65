// Where the player stands in the boat races: one row of the save. There is one object of it for everybody.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/fields.h"
#include "game/storage/data_table.h"
#include "game/tournament_boats/tournament_boat_informers.h"

struct EventPeriodDate;

/// The chest of a race. It is paid as soon as the race is decided, and shown later.
ENUM(TournamentBoatChest, Unpaid = 0, Paid = 1, Seen = 2)

struct TournamentBoatDataModel : DatabaseModel {
    // The period of the calendar that he races in, in UTC; none when he does not.
    Tracked<DateTime> LastStartUtcDate{this};
    Tracked<DateTime> LastEndUtcDate{this};
    Tracked<UserTournamentBoatState> UserState{this};
    Tracked<TournamentBoatLeagueType> LeagueType{this};
    Tracked<TournamentBoatUserActivityType> UserActivityType{this}; // when the race began
    Tracked<int> Points{this};
    Tracked<std::string> GroupId{this}; // none without a race
    Tracked<int> QualificationLevel{this};
    Tracked<int> LastScoredPoints{this}; // fly to the icon
    Tracked<int> Place{this};
    Tracked<int> PrevPlayerPlace{this};  // when he last scored or left the town
    Tracked<int> PrevPlayerPoints{this}; // as the race was last shown
    Tracked<bool> IsNewTrack{this};      // nobody has seen it yet
    Tracked<TournamentBoatChest> Chest{this};

    FIELDS_AFTER(DatabaseModel, LastStartUtcDate, LastEndUtcDate, UserState, LeagueType, UserActivityType, Points,
                 GroupId, QualificationLevel, LastScoredPoints, Place, PrevPlayerPlace, PrevPlayerPoints, IsNewTrack,
                 Chest)
};

class TournamentBoatDataModelRequester final : public ProgressDataTableProvider<TournamentBoatDataModel> {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    /// Makes it when there is none.
    std::unique_ptr<TournamentBoatDataModel> GetSaveTournamentModel();
};

/// Each change is saved at once.
class TournamentBoatPlayerModelApplicator final : public ITournamentBoatPlayerInformer {
public:
    explicit TournamentBoatPlayerModelApplicator(TournamentBoatDataModelRequester& requester)
        : _requester(requester), _row(requester.GetSaveTournamentModel()) {}
    const TournamentBoatDataModel& Row() const { return *_row; }
    UserTournamentBoatState UserState() override { return _row->UserState; }
    /// Has entered a period that may be over by now.
    bool IsInTournament() const;

    /// He enters a period.
    void PrepareTournamentForStart(const EventPeriodDate& dates, TournamentBoatUserActivityType activity,
                                   const std::string& groupId);
    /// The period is over. What he has reached stays until that has been shown.
    void FinishTournament();
    /// It has been.
    void CloseTournament();

    void SetPointsPlace(int points, int place);
    void SetPlace(int place);
    /// The race is decided, and its chest paid or not.
    void FinishTrack(bool isChestPaid);
    void StartQualification(int level);
    /// The result has been shown, but there is no level by which he could qualify.
    void SetChestSeen();
    /// The next race waits for him.
    void ChangeLeague(TournamentBoatLeagueType league, const std::string& groupId,
                      TournamentBoatUserActivityType activity);
    void StartNewTack();
    /// For developers: its time is up.
    void EndPeriod();

    /// The race has been shown as it stands now.
    void UpdatePrevPoints();
    void SetTrackSeen();
    /// The icon has shown them.
    void ResetLastScore();

private:
    void BeginAtZero();
    void Save() {
        if (_row->IsModified) SaveRow(_requester, *_row);
    }

    TournamentBoatDataModelRequester& _requester;
    std::unique_ptr<TournamentBoatDataModel> _row;
};
