#include "game/leaderboards/points.h"

#include "engine/base/numbers.h"
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/leaderboards/leaderboard_settings.h"
#include "game/level/level_progress.h"
#include "game/level/level_result.h"

// ---- The score

void LeaderboardPointApplier::ApplyPoints(int incrementPoints) {
    if (!_season.IsActive()) return;
    int points = _season->Points;
    _season->PreviousPoints = points;
    _season->Points = AddClamped(points, incrementPoints);
    switch (_season.Stage()) {
    case LeaderboardStage::None:
        Logger::LogLeaderboard("Incorrect leaderboard status for apply points", LogKind::Error);
        return;
    case LeaderboardStage::Qualification: {
        int required = _config.General().RequiredPointsQualification;
        _season->Points = std::min(_season->Points.Get(), required);
        if (_season->Points == required && _season->RewardStatus != LeaderboardRewardStatus::Given) {
            _season.SetRewardStatus(LeaderboardRewardStatus::Ready);
            Logger::LogLeaderboard("Set flag hasReward");
        }
        break;
    }
    case LeaderboardStage::Tournament: TrySendPointsOnNetwork(); break;
    }
    _season.Save();
}

void LeaderboardPointApplier::TrySendPointsOnNetwork() {
    if (!_season.IsTournamentActive()) return;
    _connector.Connect([this](LeaderboardConnectResult result) {
        if (result == LeaderboardConnectResult::ConnectOk && _season.IsTournamentActive()) SendPoints();
    });
}

void LeaderboardPointApplier::SendPoints() {
    int points = _season->Points;
    Logger::LogLeaderboard(Format("Send points:{0} on server", points));
    _commands.SendUpdateTournamentPoints(
        points,
        [this, season = _season->StartDate.Get()](const LeaderboardUserDto* row) {
            if (row) OnSent(season, *row);
        },
        [](const CommandResponse& refusal) {
            Logger::LogLeaderboard(Format("Failed points sent to server, result:{0}, data:{1}", refusal.Result,
                                          refusal.Data.value_or("")));
        });
}

void LeaderboardPointApplier::OnSent(const DateTime& season, const LeaderboardUserDto& row) {
    Logger::LogLeaderboard(Format("Points successfully sent to server, score:{0}", row.Score));
    Logger::LogLeaderboard(Format("Player place:{0}", row.Place));
    if (_season->StartDate != season || !_season.IsTournamentActive()) return; // of a season that is over
    _season.TakeFromServer(row.Place, row.Score);
}

// ---- A level

LeaderboardPointTracker::LeaderboardPointTracker(IVisitorEntityStorage& visitors, LeaderboardPointApplier& applier,
                                                 LeaderboardModel& season)
    : _applier(applier), _season(season) {
    visitors.OnRemoveDishOrder().Subscribe(this, [this](const RemoveDishOrderEventArgs&) { OnDishServed(); });
    _season.SetLastLevelPoints(0);
}

void LeaderboardPointTracker::OnDishServed() {
    if (_season.IsActive()) _season.SetLastLevelPoints(++_pointsEarned);
}

void LeaderboardPointTracker::NotifySignal(const ChangeLevelResultSignal& signal) {
    if (!_season.IsActive()) return;
    if (signal.LevelResultModel.Status == LevelResultStatus::Started) {
        Logger::LogLeaderboard("Start tracked points for leaderboard");
        _pointsEarned = 0;
        _isApplied = false;
    } else if (signal.LevelResultModel.Status == LevelResultStatus::Won && !std::exchange(_isApplied, true)) {
        Logger::LogLeaderboard("Apply points on win");
        _applier.ApplyPoints(_pointsEarned);
    }
}

int LeaderboardAvailableLevelChecker::PlayerLevel() const { return _progress.MaxAvailableLevel(); }
int LeaderboardAvailableLevelChecker::RequiredLevel() const { return _config.General().StartLevel; }
