// The player's season in the leaderboards, as other features see it.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/enumerations.h"
#include "game/leaderboards/leaderboard_config.h"

ENUM(LeaderboardStage, None = 0, Qualification = 1, Tournament = 2)

/// Of the stage: nothing to collect, something waits, or it has been collected.
ENUM(LeaderboardRewardStatus, None = 0, Ready = 1, Given = 2)

/// How the table opens.
ENUM(LeaderboardTableBehaviour, SimpleShow = 0, AfterCoreWin = 1, GiveRewards = 2, EndTournamentWithoutReward = 3,
     CheckPlaceAfterGetMembers = 4)

class ILeaderboardModel {
public:
    virtual ~ILeaderboardModel() = default;
    virtual bool IsActive() const = 0;
    virtual LeaderboardStage Stage() const = 0;
    virtual LeaderboardRewardStatus RewardStatus() const = 0;
    virtual bool QualificationWindowWasShow() const = 0;
    virtual void SetQualificationWindowWasShow(bool wasShown) = 0;
    virtual DateTime EndDate() const = 0;
    virtual DateTime LeaderboardTableWindowShownTime() const = 0;
    /// What the level has brought that is played, or was played last.
    virtual int LastLevelPoints() const = 0;
    virtual void Save() = 0;

    bool IsQualificationActive() const { return IsActive() && Stage() == LeaderboardStage::Qualification; }
    bool IsTournamentActive() const { return IsActive() && Stage() == LeaderboardStage::Tournament; }
    /// The player may enter it.
    bool IsTournamentReady() const {
        return IsQualificationActive() && RewardStatus() == LeaderboardRewardStatus::Given;
    }
    bool IsTournamentSummarizing() const { return !IsActive() && Stage() == LeaderboardStage::Tournament; }
};

class ILeaderboardConfigProvider {
public:
    virtual ~ILeaderboardConfigProvider() = default;
    virtual bool DeactivateLeaderboards() = 0;
    /// So long after its end the results of a tournament are still shown.
    virtual int DowntimeMinuteAfterTournament() = 0;
};

/// Of the last tournament.
struct LeaderboardTournamentResult {
    bool IsSuccessFull = false; // all of it is known
    std::string LeaderBoardId;
    int Place = 0;
    LeagueType LastPlayedLeague = LeagueType::None;
    LeagueType NextLeague = LeagueType::None; // None: the server has not told it
    LeaderboardRewardStatus RewardStatus = LeaderboardRewardStatus::None;
};
