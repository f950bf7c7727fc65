// The player's season: one row of the save, and the same object for town and level.
//
//     Season        active  Qualification  None     the player collects points
//                                          Ready    ... has enough, and a gift waits
//                                          Given    ... has taken it, and may enter the tournament
//                   active  Tournament     None     he climbs the table
//     after its end         Tournament     Ready    his result and maybe a gift wait
//                                          Given    he has got it; IsResultToBeSeen tells whether he knows
#pragma once
#include "game/leaderboards/leaderboard_model.h"
#include "game/storage/data_table.h"

class ILevelResultProvider;

struct LeaderboardDataModel : DatabaseModel {
    Tracked<bool> IsActive{this};
    Tracked<LeaderboardStage> Stage{this};
    Tracked<int> Points{this};
    Tracked<LeaderboardRewardStatus> RewardStatus{this};
    Tracked<bool> QualificationWindowWasShow{this};
    Tracked<::LeagueType> LeagueType{this};
    Tracked<int> Place{this};                                // 0: not known
    Tracked<DateTime> StartDate{this};                       // UTC
    Tracked<DateTime> EndDate{this};                         // UTC
    Tracked<int> PreviousPoints{this};                       // before the latest won level
    Tracked<int> PreviousPlaceUserSeen{this, -1};            // -1: none
    Tracked<DateTime> LeaderboardTableWindowShownTime{this}; // local
    Tracked<DateTime> LastDateGiveTournamentReward{this};    // UTC
    Tracked<std::string> LeaderboardTableID{this};
    /// The server has been asked to hand out the reward. It may have done so, though its answer was lost.
    Tracked<bool> IsRewardConfirming{this};
    /// The tournament is over, and nobody has told the player his next league yet.
    Tracked<bool> IsResultToBeSeen{this};

    FIELDS_AFTER(DatabaseModel, IsActive, Stage, Points, RewardStatus, QualificationWindowWasShow, LeagueType, Place,
                 StartDate, EndDate, PreviousPoints, PreviousPlaceUserSeen, LeaderboardTableWindowShownTime,
                 LastDateGiveTournamentReward, LeaderboardTableID, IsRewardConfirming, IsResultToBeSeen)
};

class LeaderboardModelDataTableRequester final : public ProgressDataTableProvider<LeaderboardDataModel> {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    /// A new one when nothing has been saved.
    std::unique_ptr<LeaderboardDataModel> GetLeaderboardDataModel();
};

class LeaderboardModel final : public ILeaderboardModel {
public:
    LeaderboardModel(LeaderboardModelDataTableRequester& table, ILevelResultProvider& levelResult)
        : _table(table), _levelResult(levelResult), _row(table.GetLeaderboardDataModel()) {}
    LeaderboardDataModel* operator->() { return _row.get(); }
    const LeaderboardDataModel* operator->() const { return _row.get(); }
    void Save() override { SaveRow(_table, *_row); }

    void SetRewardStatus(LeaderboardRewardStatus status);
    /// Points, place and reward begin anew.
    void ResetByStage(LeaderboardStage stage);
    /// Of the tournament that runs. Points that the server has not heard of yet stay.
    void TakeFromServer(int place, int score);
    bool IsRunning(const DateTime& now) const { return _row->StartDate <= now && now <= _row->EndDate; }
    std::string ToString() const;

    bool IsActive() const override { return _row->IsActive; }
    LeaderboardStage Stage() const override { return _row->Stage; }
    LeaderboardRewardStatus RewardStatus() const override { return _row->RewardStatus; }
    bool QualificationWindowWasShow() const override { return _row->QualificationWindowWasShow; }
    void SetQualificationWindowWasShow(bool wasShown) override { _row->QualificationWindowWasShow = wasShown; }
    DateTime EndDate() const override { return _row->EndDate; }
    DateTime LeaderboardTableWindowShownTime() const override { return _row->LeaderboardTableWindowShownTime; }
    int LastLevelPoints() const override { return _lastLevelPoints; }

    void SetLastLevelPoints(int points) { _lastLevelPoints = points; }
    /// Whether these points fly to the icon over the town.
    bool CanShowMapIconAnimation() const;

private:
    LeaderboardModelDataTableRequester& _table;
    ILevelResultProvider& _levelResult;
    std::unique_ptr<LeaderboardDataModel> _row;
    int _lastLevelPoints = 0;
};
