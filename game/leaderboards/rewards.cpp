#include "game/leaderboards/rewards.h"

#include "engine/base/boundary.h"
#include "engine/data/database.h"
#include "game/content/download/network_state.h"
#include "game/economy/shop_rewards.h"
#include "game/leaderboards/analytics.h"
#include "game/leaderboards/leaderboard_settings.h"
#include "game/ui/windows/ui_manager_proxy.h"

// ---- Rewards

bool LeaderboardRewardsGiver::HasTournamentRewards() const {
    const LeaderboardModel& season = _services.Season;
    return season.Stage() == LeaderboardStage::Tournament && season->RewardStatus == LeaderboardRewardStatus::Ready;
}

bool LeaderboardRewardsGiver::HasQualificationRewards() const {
    const LeaderboardModel& season = _services.Season;
    return season.Stage() == LeaderboardStage::Qualification && season->RewardStatus == LeaderboardRewardStatus::Ready;
}

void LeaderboardRewardsGiver::TrySetCanGiveReward() {
    LeaderboardModel& season = _services.Season;
    if (season.Stage() != LeaderboardStage::Tournament || season->RewardStatus != LeaderboardRewardStatus::None) return;
    season.SetRewardStatus(LeaderboardRewardStatus::Ready);
    season->IsResultToBeSeen = true;
    season.Save();
}

std::vector<ShopProduct> LeaderboardRewardsGiver::GiveQualificationRewards() {
    if (!HasQualificationRewards()) {
        Logger::LogLeaderboard(
            Format("Try incorrect give qualification rewards, model:{0}", _services.Season.ToString()), LogKind::Error);
        return {};
    }
    const std::vector<ShopProduct>& rewards = _services.Config.General().LeaderboardRewardDef.QualificationRewards;
    _services.Save.SaveTogether("the gift of a qualification", [&] {
        _services.Rewards.HandleRewards(rewards);
        _services.Season.SetRewardStatus(LeaderboardRewardStatus::Given);
        _services.Season.Save();
    });
    return rewards;
}

void LeaderboardRewardsGiver::GiveTournamentRewards(std::function<void()> onSuccess, OnFail onFail) {
    if (_pending) return Logger::LogLeaderboard("Try retry given tournament rewards", LogKind::Error);
    _pending = {std::move(onSuccess), std::move(onFail)};
    LeaderboardModel& season = _services.Season;
    Logger::LogLeaderboard(Format("Check HasTournamentRewards Stage : {0} RewardStatus : {1}", season.Stage(),
                                  season->RewardStatus.Get()));
    if (!HasTournamentRewards())
        return Fail(Format("Try incorrect give tournament rewards, model:{0}", season.ToString()));
    _services.Commands.SendPlayerProgress([this](const PlayerProgressDto* progress) { OnProgress(progress); },
                                          Refused());
}

void LeaderboardRewardsGiver::OnProgress(const PlayerProgressDto* progress) {
    LeaderboardModel& season = _services.Season;
    if (!progress) return Fail("The server has told no progress");
    if (!progress->NeedRewardSend) {
        // Asked before, the server has confirmed, and that was lost on its way.
        return season->IsRewardConfirming ? Grant(*progress) : Fail("Can't give tournament rewards");
    }
    season->IsRewardConfirming = true;
    season.Save();
    bool isOnDisk = false; // also for a power cut before the answer comes
    Guarded("saving the season", [&] {
        _services.Save.Flush();
        isOnDisk = !season->IsModified;
    });
    if (!isOnDisk) return Fail("The season cannot be saved"); // the disk is full
    _services.Commands.SendConfirmReward([this](const PlayerProgressDto* confirmed) { OnConfirmed(confirmed); },
                                         Refused());
}

void LeaderboardRewardsGiver::OnConfirmed(const PlayerProgressDto* progress) {
    if (!progress) return Fail("The server has confirmed no progress");
    Logger::LogLeaderboard(Format(
        "Server Confirm reward for {0} current {1} modelLeague {2}", static_cast<LeagueType>(progress->LastLeague),
        static_cast<LeagueType>(progress->CurrentLeague), _services.Season->LeagueType.Get()));
    Grant(*progress);
}

void LeaderboardRewardsGiver::Grant(const PlayerProgressDto& progress) {
    if (!HasTournamentRewards()) return Fail("A new season has begun");
    _services.Save.SaveTogether("the gift of a season", [&] {
        LeaderboardModel& season = _services.Season;
        _services.Rewards.HandleRewards(_services.Config.General().RewardsOf(season->LeagueType, progress.LastPlace));
        season.SetRewardStatus(LeaderboardRewardStatus::Given);
        season->IsRewardConfirming = false;
        season->Place = progress.LastPlace;
        season->LastDateGiveTournamentReward = TimeProvider::UtcNow();
        season.Save();
    });
    if (auto callbacks = std::exchange(_pending, {}); callbacks && callbacks->OnSuccess) callbacks->OnSuccess();
}

LeaderboardCommandFacade::OnFail LeaderboardRewardsGiver::Refused() {
    return
        [this](const CommandResponse& refusal) { Fail(Format("{0}{1}", refusal.Data.value_or(""), refusal.Result)); };
}

void LeaderboardRewardsGiver::Fail(const std::string& why) {
    Logger::LogLeaderboard(why, LogKind::Error);
    if (auto callbacks = std::exchange(_pending, {}); callbacks && callbacks->OnFail) callbacks->OnFail(why);
}

// ---- The result

void LeaderboardTournamentResultSaver::StartGatherResult(std::string_view whenStart) {
    const LeaderboardModel& season = _services.Season;
    LeaderboardMissedTournamentState state = _services.Missed.State();
    Logger::LogLeaderboard(Format("StartGatherResult {0}", whenStart));
    Logger::LogLeaderboard(Format("Finish previous tournament:{0}. Start Gather result", state));
    _result = {.LeaderBoardId = season->LeaderboardTableID,
               .Place = season->Place,
               .LastPlayedLeague = season->LeagueType,
               .RewardStatus = season->RewardStatus};
    if (state == LeaderboardMissedTournamentState::MissedALot) {
        _result.IsSuccessFull = true;
        return SendAnalytics();
    }
    _services.Connector.Connect([this](LeaderboardConnectResult result) {
        if (result == LeaderboardConnectResult::ConnectOk)
            AskServer();
        else
            Logger::LogWarning(Format("Error connect {0}", result));
    });
}

void LeaderboardTournamentResultSaver::AskServer() {
    _services.Commands.SendPlayerProgress([this](const PlayerProgressDto* progress) { OnProgress(progress); },
                                          [this](const CommandResponse&) { OnFail(); });
}

void LeaderboardTournamentResultSaver::OnProgress(const PlayerProgressDto* progress) {
    if (!progress) {
        Logger::LogLeaderboard("SendPlayerLastProgress result is NULL");
        return OnFail();
    }
    LeaderboardModel& season = _services.Season;
    // By its own clock the season may still run: then it tells how the one before has ended.
    if (progress->LastLeaderBoardId != season->LeaderboardTableID.Get()) return OnFail();
    _result.IsSuccessFull = true;
    _result.Place = progress->LastPlace;
    _result.LeaderBoardId = season->LeaderboardTableID;
    _result.NextLeague =
        std::clamp(static_cast<LeagueType>(progress->LastLeague), LeagueType::None, LeagueType::Caviar);
    if (season.Stage() == LeaderboardStage::Tournament) {
        season->Place = progress->LastPlace;
        season.Save();
    }
    Logger::LogLeaderboard(Format("PlayerProgressDto  NextLeague {0}", _result.NextLeague));
    SendAnalytics();
}

void LeaderboardTournamentResultSaver::OnFail() {
    _result.IsSuccessFull = false;
    if (!std::exchange(_wasFailResponse, true)) AskServer();
}

void LeaderboardTournamentResultSaver::SendAnalytics() const {
    std::vector<ShopProduct> reward;
    if (_result.RewardStatus == LeaderboardRewardStatus::Given)
        reward = _services.Config.General().RewardsOf(_result.LastPlayedLeague, _result.Place);
    _services.Analytics.TournamentResultAnalytic(_result, reward, _services.Missed.State());
}

// ---- Showing it

void LeaderboardShowResultTournamentEndHandler::EndTournament(bool isAtStart) {
    if (_services.Season.Stage() != LeaderboardStage::Tournament) return;
    if (isAtStart && _services.Season.IsActive())
        return _services.Results.StartGatherResult("After start New Tournament At Start");
    if (!isAtStart) _services.Rewards.TrySetCanGiveReward();
    StartTask(this, TryShowResult());
}

bool LeaderboardShowResultTournamentEndHandler::IsResultToBeShown() const {
    const LeaderboardModel& season = _services.Season;
    if (season->RewardStatus != LeaderboardRewardStatus::Ready) {
        if (season->IsResultToBeSeen) return true; // the game was closed while he looked at it
        Logger::LogLeaderboard("Reward already given. Do not show Result window");
        return false;
    }
    if (season->LastDateGiveTournamentReward.Get() < season->StartDate.Get()) return true;
    Logger::LogLeaderboard(Format("Reward already given at {0}. Start Date {1}",
                                  ShortDate(season->LastDateGiveTournamentReward), ShortDate(season->StartDate)));
    return false;
}

Task<> LeaderboardShowResultTournamentEndHandler::TryShowResult() {
    bool isToBeShown = IsResultToBeShown();
    bool isMissed = _services.Missed.State() == LeaderboardMissedTournamentState::MissedALot;
    Logger::LogLeaderboard(Format("TryShowWindowIfPossible {0} {1} {2} {3}", isToBeShown && !isMissed,
                                  _services.Season->RewardStatus.Get(), _services.Windows.OpenedWindowsAmount(),
                                  _services.Missed.State()));
    if (!isToBeShown) co_return;
    NetworkState network = co_await _services.Network.GetNetworkState();
    if (network != NetworkState::OK && network != NetworkState::Mobile) co_return; // with the next visit
    _services.Results.StartGatherResult("TryShowWindowIfPossible");
    if (isMissed) co_return;
    _services.Windows.AddWindowToQueue(WindowType::LeaderboardTableWindow,
                                       CustomObject(LeaderboardTableBehaviour::CheckPlaceAfterGetMembers));
    // By now nobody may look into the queue any more.
    if (_services.Windows.GetTopWindow() == WindowType::MetagameMainWindow) _services.Windows.CheckWindowQueue();
}
