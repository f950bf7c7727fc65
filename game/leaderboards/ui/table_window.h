// The table of the player's league. He sees what he has won since the last time, how far he has climbed, and after the
// season how it has ended.
#pragma once
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/ui_rect.h"
#include "game/leaderboards/rewards.h"
#include "game/leaderboards/table_members.h"
#include "game/leaderboards/ui/table_climb.h"
#include "game/ui/widgets/shine_effect.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/window_controller.h"

class ISpinnerWindow;
class RewardBubbleView;
struct LeagueConfig;
struct LeagueDefinition;

/// The gift of the season, on its way to the window in which it opens.
struct LeaderboardLeagueRewardModel {
    ::LeagueType LeagueType = ::LeagueType::None;
    Vector2 Position{}, SizeDelta{}; // of the middle of the box, on the canvas
    std::vector<ShopProduct> Rewards;
};

class LeaderboardPlayerPanelView final : public Component, public IChangeableTablePositionScrollItem {
public:
    void BindMember(LeaderboardMemberInfo member, const LeagueDefinition& league);
    const LeaderboardMemberInfo& Member() const { return _member; }
    /// The place that is shown may be an older one.
    void UpdatePlace(int place);
    void PlayUpdateCountersAnimation(int previous, int current);
    Button& Box() const { return *_boxReward; }

    UiRect& RectTransform() override { return UiRect::Of(Object()); }
    Tween ChangePlaceAnimation(int from, int to, float seconds) override;

    void Describe(auto& field) {
        field("Back", _back, Required);
        field("PlayerBack", _playerBack, Required);
        field("Medals", _medals, Required);
        field("Place", _placementText, Required);
        field("Avatar", _avatar, Required);
        field("Name", _nameText, Required);
        field("Points", _pointsText, Required);
        field("League", _leagueImage, Required);
        field("Up", _up, Required);
        field("Down", _down, Required);
        field("Box", _boxReward, Required);
        field("Boxes", _boxes, Required);
    }

private:
    void Shine();

    Ref<Image> _back, _avatar, _leagueImage;
    PictureRef _playerBack;
    std::vector<Ref<SceneObject>> _medals; // of the first places
    Ref<Label> _placementText, _nameText, _pointsText;
    Ref<SceneObject> _up, _down;
    Ref<Button> _boxReward;
    std::vector<PictureRef> _boxes; // of the first places; the last one is that of all others who get one

    LeaderboardMemberInfo _member;
    LeagueType _league = LeagueType::None;
    std::unique_ptr<IShineAnimation> _shine;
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
};

class LeaderboardTableWindowView final : public WindowViewOf<LeaderboardTableInfrastructure>, public ICustomTimerView {
public:
    using Members = LeaderboardMemberService::Members;
    /// The player's row stands where he has last seen it: `seenPlace`, or 0.
    void CreateMembersPanels(const Members& members, int seenPlace);
    void ShowCurrentPlayerScoreAnimation(int previous, int current);
    /// He climbs from there to his place.
    void ShowScrollAnimation();
    void ShowRewardAnimation();
    void SetTimeLeft(float seconds) override { _timerView->SetSecondsLeft(std::max(seconds, 0.0f)); }
    void SetProgress(float) override {}

    void Describe(auto& field) {
        WindowView::Describe(field);
        field("LeagueIcon", _leagueIcon, Required);
        field("League", _leagueText, Required);
        field("Timer", _timerView, Required);
        field("Time", _timerText, Required);
        field("ResultKey", _resultLabel, Required);
        field("Prizes", _showRewardView, Required);
        field("List", _scroll, Required);
        field("Climb", _climb, Required);
    }

protected:
    void OnInitialized(const CustomObject& payload) override;

private:
    void ShowPrizes(const LeaderboardPlayerPanelView& row);
    void Centre();

    Ref<Image> _leagueIcon;
    Ref<Label> _leagueText, _timerText;
    Ref<AutoFormatTimerView> _timerView;
    std::string _resultLabel;
    Ref<RewardBubbleView> _showRewardView;
    Ref<ScrollArea> _scroll;
    Ref<ChangeTablePositionAnimation> _climb;

    std::vector<Ref<LeaderboardPlayerPanelView>> _rows;
    int _player = -1, _realIndex = -1; // where the player's row stands, and where it belongs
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
