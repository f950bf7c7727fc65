#include "game/leaderboards/ui/table_window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/layout.h"
#include "engine/ui/scroll_area.h"
#include "engine/ui/ui_motion.h"
#include "game/economy/reward_bubble.h"
#include "game/leaderboards/analytics.h"
#include "game/leaderboards/leaderboard_settings.h"
#include "game/leaderboards/leagues.h"
#include "game/offers/adaptive_show_point.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/spinner_window.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(LeaderboardTableWindowView)
WINDOW_CONTROLLER(LeaderboardTableWindow, LeaderboardTableWindowController)

// ---- The window

void LeaderboardTableWindowView::OnInitialized(const CustomObject&) {
    LeaderboardModel& season = Services().Season;
    if (const LeagueDefinition* league = Services().Leagues.GetConfig(season->LeagueType)) {
        _leagueText->SetKey(league->NameKey);
        _leagueIcon->SetPicture(Pictures::Get(league->Icon.Key()));
    }
    _timerView->SetFormatProvider(ViewProviders().FormattedTimeProvider());
    if (season.IsActive()) Services().Timer.BindView(this);
    SetTimeLeft(static_cast<float>(Services().Timer.SecondsToEnd()));
    for (const auto& bubble : {_rewardsBelow, _rewardsAbove}) bubble->Init({}, LocalizationProvider());
}

/// After the season the same timer counts how long its results are still shown.
void LeaderboardTableWindowView::SetTimeLeft(float seconds) {
    if (Services().Season.IsActive())
        _timerView->SetSecondsLeft(std::max(seconds, 0.0f));
    else
        _timerText->SetKey(_resultLabel);
}

void LeaderboardTableWindowView::CreateMembersPanels(Members members, int seenPlace) {
    const LeagueDefinition* league = Services().Leagues.GetConfig(Services().Season->LeagueType);
    if (!league) return;
    auto player = std::ranges::find_if(members, &LeaderboardMemberInfo::IsPlayer);
    if (player != members.end() && player->Place < seenPlace) { // he has climbed
        Logger::LogLeaderboard(Format("Need Show Fake Scroll {0} prev {1}", player->Place, seenPlace));
        _realIndex = static_cast<int>(player - members.begin());
        int seenIndex = std::max(std::min(seenPlace, static_cast<int>(members.size())) - 1, *_realIndex);
        std::rotate(player, player + 1, members.begin() + seenIndex + 1);
    }
    _table->Fill(std::move(members), [this, league](SceneObject& list, const LeaderboardMemberInfo& member) {
        auto* row = PrefabFactory().Create<LeaderboardPlayerPanelView>(PrefabType::LeaderboardMemberPanelView, &list);
        row->BindMember(member, *league);
        row->Box().Clicked.Subscribe(this, [this, row] { ShowPrizes(*row); });
        return row;
    });
    if (_realIndex) _table->PlayerRow()->UpdatePlace(seenPlace);
}

void LeaderboardTableWindowView::ShowPrizes(const LeaderboardPlayerPanelView& row) {
    const UiRect& box = UiRect::Of(row.Box().Object());
    bool isLow = box.WorldArea().Centre().Y < UiRect::Of(Object()).WorldArea().Centre().Y;
    RewardBubbleView& bubble = isLow ? *_rewardsAbove : *_rewardsBelow;
    bubble.Init(Services().Config.General().RewardsOf(Services().Season->LeagueType, row.Member().Place),
                LocalizationProvider());
    bubble.Object().SetPosition(box.WorldPoint({0.5f, isLow ? 0.9f : 0.1f}));
    bubble.Show();
}

void LeaderboardTableWindowView::ShowCurrentPlayerScoreAnimation(int previous, int current) {
    if (auto* row = _table->PlayerRow()) row->PlayUpdateCountersAnimation(previous, current);
}

void LeaderboardTableWindowView::ShowScrollAnimation() {
    auto place = std::exchange(_realIndex, {});
    if (!place) return;
    PlaySound(SoundGroup::StarFly);
    _table->MovePlayer(*place, [this] { PlaySound(SoundGroup::KitUpgrade); });
}

/// The box in his row shakes, and goes on in the next window.
void LeaderboardTableWindowView::ShowRewardAnimation() {
    LeaderboardModel& season = Services().Season;
    LeaderboardLeagueRewardModel reward;
    reward.LeagueType = season->LeagueType;
    reward.Rewards = Services().Config.General().RewardsOf(season->LeagueType, season->Place);
    LeaderboardPlayerPanelView* row = _table->PlayerRow();
    if (!row) return OnActionDone(WindowActionType::LeaderboardTableShowReward, CustomObject(reward));
    UiRect* box = &UiRect::Of(row->Box().Object());
    Sequence(this)
        .Wait(0.5f)
        .Append(ScaleTo(box, 1.2f, 0.3f))
        .Append(PunchRotation(box, 10, 0.5f, 30))
        .Append(ScaleTo(box, 1, 0.3f))
        .Wait(0.2f)
        .Then([this, reward, box]() mutable {
            reward.Position = box->WorldArea().Centre();
            reward.SizeDelta = box->WorldArea().Size();
            OnActionDone(WindowActionType::LeaderboardTableShowReward, CustomObject(reward));
        });
}

// ---- What it does

void LeaderboardTableWindowController::OnInitialized(const CustomObject& payload) {
    payload.TryGetValue(_behaviour);
    if (_behaviour == LeaderboardTableBehaviour::AfterCoreWin) { // once a day, also when nobody answers
        LeaderboardModel& season = Services().Season;
        season->LeaderboardTableWindowShownTime = DeviceClock::Now();
        season.Save();
    }
    _sendRequestCount++;
    Ref<LeaderboardTableWindowController> self = this;
    Services().Members.GetMembers(
        [self](const LeaderboardMemberService::Members& members) {
            if (self) self->OnMembers(members);
        },
        [self](const std::string&) {
            if (self) self->OnFail();
        });
}

void LeaderboardTableWindowController::Show() {
    if (_hasFailed) return;
    _needOpen = _sendRequestCount > 0;
    if (_needOpen) return Services().Spinner.ShowSpinner();
    Services().Spinner.HideSpinner();
    if (!IsVisible()) WindowControllerOf::Show();
    RunBehaviour();
}

void LeaderboardTableWindowController::OnMembers(const LeaderboardMemberService::Members& members) {
    _sendRequestCount = std::max(_sendRequestCount - 1, 0);
    if (_isClosing) return;
    int seenPlace = Services().Season->PreviousPlaceUserSeen;
    MyView().CreateMembersPanels(members, std::max(seenPlace, 0));
    if (_needOpen) Show();
}

void LeaderboardTableWindowController::OnFail() {
    _sendRequestCount = 0;
    if (_isClosing || std::exchange(_hasFailed, true)) return;
    Services().Spinner.HideSpinner();
    // The answer may come before the window is open: then nobody listens yet.
    After(this, 0, [this] {
        if (!_isClosing)
            OnActionDone(CreateArgs(WindowActionType::Show, CustomObject(WindowType::LeaderboardNoConnectionWindow)));
    });
}

void LeaderboardTableWindowController::RunBehaviour() {
    LeaderboardModel& season = Services().Season;
    if (_behaviour == LeaderboardTableBehaviour::CheckPlaceAfterGetMembers) CheckPlace();
    switch (_behaviour) {
    case LeaderboardTableBehaviour::AfterCoreWin:
        MyView().ShowCurrentPlayerScoreAnimation(season->PreviousPoints, season->Points);
        return ShowAnimation();
    case LeaderboardTableBehaviour::GiveRewards: return GiveRewards();
    default: return ShowAnimation();
    }
}

/// The season is over: is there a gift for his place?
void LeaderboardTableWindowController::CheckPlace() {
    LeaderboardModel& season = Services().Season;
    bool isRewarded = IsRewardedPlace(season->Place);
    _behaviour =
        isRewarded ? LeaderboardTableBehaviour::GiveRewards : LeaderboardTableBehaviour::EndTournamentWithoutReward;
    Logger::LogLeaderboard(Format("Try Show Result Window with ModelPlace {0} {1} RewardStatus {2}",
                                  season->Place.Get(), _behaviour, season->RewardStatus.Get()));
    if (isRewarded) return;
    season.SetRewardStatus(LeaderboardRewardStatus::Given);
    season.Save();
    // The next window tells the next league. After a new start of the game nobody has asked for it yet.
    if (!Services().Results.GetTournamentResult().IsSuccessFull)
        Services().Results.StartGatherResult("At window without reward");
}

void LeaderboardTableWindowController::ShowAnimation() {
    LeaderboardModel& season = Services().Season;
    if (season.IsActive()) {
        season->PreviousPlaceUserSeen = season->Place;
        season.Save();
    }
    MyView().ShowScrollAnimation();
}

void LeaderboardTableWindowController::GiveRewards() {
    if (!Services().Rewards.HasTournamentRewards()) {
        Services().Results.StartGatherResult("At window not possible give reward");
        if (Services().Season->IsResultToBeSeen) OnRewardsGiven(); // paid, but the game was closed before he saw it
        return;
    }
    _sendRequestCount++;
    Services().Spinner.ShowSpinner();
    Ref<LeaderboardTableWindowController> self = this;
    LeaderboardTournamentResultSaver* results = &Services().Results;
    Services().Rewards.GiveTournamentRewards(
        [self, results] {
            results->StartGatherResult("At window After give Rewards");
            if (self) self->OnRewardsGiven();
        },
        [self, results](const std::string&) {
            results->StartGatherResult("At window after SERVER FAIL give rewards");
            if (self) self->OnFail();
        });
}

void LeaderboardTableWindowController::OnRewardsGiven() {
    if (Services().Offers) Services().Offers->NeedShowAfter(OfferAdaptiveShowType::LeaderboardTop);
    _sendRequestCount = std::max(_sendRequestCount - 1, 0);
    if (_isClosing) return;
    Services().Spinner.HideSpinner();
    Infrastructure().CommonViewProviders.InputBlocker().Block();
    MyView().ShowRewardAnimation();
}

void LeaderboardTableWindowController::OnActionDone(const WindowActionArgs& args) {
    bool isClose = args.ActionType == WindowActionType::CloseWindow;
    if (isClose && _sendRequestCount > 0) return;
    if (isClose && _behaviour == LeaderboardTableBehaviour::EndTournamentWithoutReward)
        return WindowControllerOf::OnActionDone(
            CreateArgs(WindowActionType::Show, CustomObject(WindowType::LeaderBoardUpdateLeague)));
    WindowControllerOf::OnActionDone(args);
}

void LeaderboardTableWindowController::Close() {
    if (!std::exchange(_isClosing, true)) {
        Infrastructure().CommonViewProviders.InputBlocker().Unblock();
        Services().Analytics.LeaderboardWindowAnalytic(Services().Season->LeaderboardTableID);
    }
    _needOpen = false;
    WindowControllerOf::Close();
}
