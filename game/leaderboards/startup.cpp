#include "game/leaderboards/startup.h"

#include "game/leaderboards/leaderboard_settings.h"

// ---- The season

void LeaderboardLauncher::Launch() {
    if (_services.Config.DeactivateLeaderboards()) return;
    LeaderboardModel& season = _services.Season;
    Logger::LogLeaderboard("Load leaderboard local model:" + season.ToString());
    if (!_services.Level.IsAvailableByLevel()) {
        Logger::LogLeaderboard("Leaderboard cannot start from low level, " +
                               Format("playerLevel:{0}, requiredLevel:{1}", _services.Level.PlayerLevel(),
                                      _services.Level.RequiredLevel()));
        return;
    }
    // The device's own date: developers shift only what counts down.
    DateTime now = DeviceClock::UtcNow();
    if (season.IsRunning(now))
        ReopenTournament();
    else if (const LeaderboardCalendarDateDef* dates = _services.Config.Calendar().Running(now))
        StartTournament(*dates);
    else
        CloseTournament();
    _services.Timer.UpdateTimer([this] { CloseTournament(); });
    season.Save();
}

void LeaderboardLauncher::StartTournament(const LeaderboardCalendarDateDef& dates) {
    // Won in the season before, whose windows come no more.
    if (_services.Rewards.HasQualificationRewards()) _services.Rewards.GiveQualificationRewards();
    _services.Season->StartDate = dates.StartDate;
    _services.Season->EndDate = dates.EndDate;
    BeginQualification();
    Logger::LogLeaderboard(
        Format("Start leaderboard startDate:{0}, endDate:{1}", dates.StartDate.ToString(), dates.EndDate.ToString()));
}

void LeaderboardLauncher::BeginQualification() {
    LeaderboardModel& season = _services.Season;
    season.ResetByStage(LeaderboardStage::Qualification);
    season->IsActive = true;
    season->QualificationWindowWasShow = false;
    _services.Avatars.ForgetAll();
}

/// A clock that was wrong for a while has closed the season too early.
void LeaderboardLauncher::ReopenTournament() {
    LeaderboardModel& season = _services.Season;
    bool isRewarded =
        season->IsRewardConfirming || season->LastDateGiveTournamentReward.Get() >= season->StartDate.Get();
    if (season.IsActive() || isRewarded || !season.IsRunning(TimeProvider::UtcNow())) return;
    if (season.Stage() == LeaderboardStage::Tournament) season.SetRewardStatus(LeaderboardRewardStatus::None);
    season->IsActive = true;
}

void LeaderboardLauncher::CloseTournament() {
    _services.Rewards.TrySetCanGiveReward();
    _services.Season->IsActive = false;
    _services.Season->PreviousPlaceUserSeen = -1;
    _services.Season.Save();
}

void LeaderboardLauncher::ResetTournamentCheat() {
    BeginQualification();
    _services.Season.Save();
}

// ---- In the town

void LeaderboardStartup::NotifySignal(const SceneReadySignal& signal) {
    Event<>& end = _services.Timer.TournamentEndEvent;
    end.Unsubscribe(this, &LeaderboardStartup::OnTournamentEnd);
    if (signal.SceneType != SceneType::Meta || !signal.IsLoaded) return;
    end.Subscribe(this, &LeaderboardStartup::OnTournamentEnd);
    _services.Launcher.Launch();
    LeaderboardModel& season = _services.Season;
    Logger::LogLeaderboard(Format("IsActive {0} isReady {1} isSummarasing {2}", season.IsTournamentActive(),
                                  season.IsTournamentReady(), season.IsTournamentSummarizing()));
    if (_services.Timer.IsTournamentFinished() && (season.IsTournamentActive() || season.IsTournamentSummarizing()))
        EndTournament(true);
    else
        _services.Points.TrySendPointsOnNetwork();
}

void LeaderboardStartup::EndTournament(bool isAtStart) {
    _services.Season->PreviousPlaceUserSeen = -1;
    _services.Season.Save();
    _services.Result.EndTournament(isAtStart);
}
