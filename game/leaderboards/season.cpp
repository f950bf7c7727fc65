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
    Logger::LogLeaderboard(Format("Change Reward Status {0} => {1}", _row->RewardStatus.Get(), status), LogKind::Line);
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
    std::string text = "LeaderboardModel\n";
    auto add = [&](const char* name, const FormatArgument& value) {
        text += FormatWith("{0}:{1}\n", std::array{FormatArgument(name), value});
    };
    add("IsActive", row.IsActive.Get());
    add("Stage", row.Stage.Get());
    text += Format("{0}:{1} {2}: {3}\n", "Points", row.Points.Get(), "PreviousPoints", row.PreviousPoints.Get());
    add("RewardStatus", row.RewardStatus.Get());
    add("QualificationWindowWasShow", row.QualificationWindowWasShow.Get());
    add("LeagueType", row.LeagueType.Get());
    add("Place", row.Place.Get());
    text += "LeaderboardTableId:" + row.LeaderboardTableID.Get() + "\n";
    add("StartDate", ShortDate(row.StartDate));
    add("EndDate", ShortDate(row.EndDate));
    add("LeaderboardTableWindowShownTime", ShortDate(row.LeaderboardTableWindowShownTime));
    add("LastDateGiveTournamentReward", ShortDate(row.LastDateGiveTournamentReward));
    return text;
}
