#include "game/leaderboards/season.h"

#include "engine/base/describe.h"
#include "game/level/level_result.h"

DESCRIBED(LeaderboardDataModel)

std::unique_ptr<LeaderboardDataModel> LeaderboardModelDataTableRequester::GetLeaderboardDataModel() {
    std::unique_ptr<LeaderboardDataModel> row = Table().First();
    return row ? std::move(row) : std::make_unique<LeaderboardDataModel>();
}

void LeaderboardModel::SetRewardStatus(LeaderboardRewardStatus status) {
    if (_row->RewardStatus == status) return;
    Logger::LogLeaderboard(Format("Change Reward Status {0} => {1}", _row->RewardStatus.Get(), status));
    _row->RewardStatus = status;
}

void LeaderboardModel::ResetByStage(LeaderboardStage stage) {
    _row->Stage = stage;
    SetRewardStatus(LeaderboardRewardStatus::None);
    _row->IsRewardConfirming = false;
    _row->IsResultToBeSeen = false;
    _row->Place = 0;
    _row->Points = 0;
    _row->PreviousPoints = 0;
}

void LeaderboardModel::TakeFromServer(int place, int score) {
    _row->Place = place;
    _row->Points = std::max(_row->Points.Get(), score);
    Save();
}

bool LeaderboardModel::CanShowMapIconAnimation() const {
    if (!_row->IsActive || _levelResult.Result() != LevelResultStatus::Won) return false;
    bool isInTable = _row->Stage == LeaderboardStage::Tournament;
    if (isInTable && _row->LeaderboardTableWindowShownTime->Date() < DeviceClock::Now().Date()) return false;
    return _lastLevelPoints > 0;
}

std::string LeaderboardModel::ToString() const {
    const LeaderboardDataModel& row = *_row;
    return Format("LeaderboardModel\nIsActive:{0}\nStage:{1}\nPoints:{2} PreviousPoints: {3}\nRewardStatus:{4}\n",
                  row.IsActive.Get(), row.Stage.Get(), row.Points.Get(), row.PreviousPoints.Get(),
                  row.RewardStatus.Get()) +
           Format("QualificationWindowWasShow:{0}\nLeagueType:{1}\nPlace:{2}\nLeaderboardTableId:{3}\n",
                  row.QualificationWindowWasShow.Get(), row.LeagueType.Get(), row.Place.Get(),
                  row.LeaderboardTableID.Get()) +
           Format("StartDate:{0}\nEndDate:{1}\nLeaderboardTableWindowShownTime:{2}\nLastDateGiveTournamentReward:{3}\n",
                  ShortDate(row.StartDate), ShortDate(row.EndDate), ShortDate(row.LeaderboardTableWindowShownTime),
                  ShortDate(row.LastDateGiveTournamentReward));
}
