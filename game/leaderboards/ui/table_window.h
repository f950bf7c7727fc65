// The table of the player's league. He sees what he has won since the last time, how far he has climbed, and after the
// season how it has ended.
#pragma once
#include "game/leaderboards/rewards.h"
#include "game/leaderboards/ui/table_rows.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/window_controller.h"

class IOfferAdaptiveShowPoint;
class ISpinnerWindow;
class RewardBubbleView;
struct LeagueConfig;

/// The gift of the season, on its way to the window in which it opens.
struct LeaderboardLeagueRewardModel {
    ::LeagueType LeagueType = ::LeagueType::None;
    Vector2 Position{}, SizeDelta{}; // of the middle of the box, on the canvas
    std::vector<ShopProduct> Rewards;
};

struct LeaderboardTableInfrastructure {
    LeaderboardModel& Season;
    LeaderboardMemberService& Members;
    LeaderboardRewardsGiver& Rewards;
    LeaderboardTournamentResultSaver& Results;
    LeaderboardTournamentTimer& Timer;
    LeaderboardConfigProvider& Config;
    LeaderboardAnalyticsObserver& Analytics;
    const ::LeagueConfig& Leagues;
    ISpinnerWindow& Spinner;
    IOfferAdaptiveShowPoint* Offers; // none: there are no offers
};

class LeaderboardTableWindowView final : public WindowViewOf<LeaderboardTableInfrastructure>, public ICustomTimerView {
public:
    using Members = LeaderboardMemberService::Members;
    /// The player's row stands where he has last seen it: `seenPlace`, or 0.
    void CreateMembersPanels(Members members, int seenPlace);
    void ShowCurrentPlayerScoreAnimation(int previous, int current);
    /// He climbs from there to his place.
    void ShowScrollAnimation();
    void ShowRewardAnimation();
    void SetTimeLeft(float seconds) override;

    void Describe(auto& field) {
        WindowView::Describe(field);
        field("LeagueIcon", _leagueIcon, Required);
        field("League", _leagueText, Required);
        field("Timer", _timerView, Required);
        field("Time", _timerText, Required);
        field("ResultKey", _resultLabel, Required);
        field("PrizesBelow", _rewardsBelow, Required);
        field("PrizesAbove", _rewardsAbove, Required);
        field("Table", _table, Required);
    }

protected:
    void OnInitialized(const CustomObject& payload) override;

private:
    void ShowPrizes(const LeaderboardPlayerPanelView& row);

    Ref<Image> _leagueIcon;
    Ref<Label> _leagueText, _timerText;
    Ref<AutoFormatTimerView> _timerView;
    std::string _resultLabel;
    Ref<RewardBubbleView> _rewardsBelow, _rewardsAbove; // the box that they belong to
    Ref<LeaderboardTable> _table;
    std::optional<int> _realIndex; // where the player's row belongs, while it stands elsewhere
};

class LeaderboardTableWindowController final
    : public WindowControllerOf<LeaderboardTableInfrastructure, LeaderboardTableWindowView> {
public:
    void Show() override;
    void Close() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void OnMembers(const LeaderboardMemberService::Members& members);
    void OnFail();
    void RunBehaviour();
    void CheckPlace();
    void GiveRewards();
    void OnRewardsGiven();
    void ShowAnimation();

    int _sendRequestCount = 0; // the window waits for so many answers, and cannot be closed
    bool _needOpen = false, _hasFailed = false, _isClosing = false;
    LeaderboardTableBehaviour _behaviour = LeaderboardTableBehaviour::SimpleShow;
};
