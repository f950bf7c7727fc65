#include "game/leaderboards/ui/table_window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/layout.h"
#include "engine/ui/scroll_area.h"
#include "engine/ui/ui_motion.h"
#include "game/economy/reward_bubble.h"
#include "game/leaderboards/analytics.h"
#include "game/leaderboards/leaderboard_settings.h"
#include "game/leaderboards/leagues.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/spinner_window.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(LeaderboardPlayerPanelView)
COMPONENT(LeaderboardTableWindowView)
WINDOW_CONTROLLER(LeaderboardTableWindow, LeaderboardTableWindowController)

// ---- A row

namespace {

// As the server counts them.
constexpr int MostPlacesUp = 10, FirstPlaceDown = 36, MostRewardedPlaces = 10;

} // namespace

void LeaderboardPlayerPanelView::BindMember(LeaderboardMemberInfo member, const LeagueDefinition& league) {
    _member = std::move(member);
    _league = league.League;
    _leagueImage->SetPicture(Pictures::Get(league.Icon.Key()));
    _avatar->SetPicture(_member.AvatarSprite);
    _pointsText->SetText(std::to_string(_member.Points));
    if (_member.IsPlayer) {
        _back->SetPicture(_playerBack);
        _nameText->SetKey("wnd.LeaderBoardPlayer.description");
    } else {
        _nameText->SetText(_member.UserName.empty() ? "–" : _member.UserName);
    }
    UpdatePlace(_member.Place);
}

void LeaderboardPlayerPanelView::UpdatePlace(int place) {
    _placementText->SetText(std::to_string(place));
    for (size_t i = 0; i < _medals.size(); i++) _medals[i]->SetActive(place == static_cast<int>(i) + 1);
    _up->SetActive(place >= 1 && place <= MostPlacesUp && _league != LeagueType::Caviar);
    _down->SetActive(place >= FirstPlaceDown && _league != LeagueType::Milk);
    bool isRewarded = place >= 1 && place <= MostRewardedPlaces;
    _boxReward->Object().SetActive(isRewarded);
    if (isRewarded)
        _boxReward->Object().Find<Image>()->SetPicture(
            _boxes[std::min(static_cast<size_t>(place) - 1, _boxes.size() - 1)]);
}

void LeaderboardPlayerPanelView::Shine() {
    if (!_shine) _shine = ShineAnimationFactory().CreateAnimation(*_back);
    _shine->StartShine(Tween::Endless);
}

void LeaderboardPlayerPanelView::PlayUpdateCountersAnimation(int previous, int current) {
    constexpr float CountTime = 1;
    Shine();
    TweenCounter(this, previous, current, CountTime, [this](int now) { _pointsText->SetText(std::to_string(now)); });
}

Tween LeaderboardPlayerPanelView::ChangePlaceAnimation(int from, int to, float seconds) {
    Shine();
    return TweenCounter(this, from, to, seconds, [this](int now) { _placementText->SetText(std::to_string(now)); });
}

// ---- The window

void LeaderboardTableWindowView::OnInitialized(const CustomObject&) {
    LeaderboardModel& season = Services().Season;
    if (const LeagueDefinition* league = Services().Leagues.GetConfig(season->LeagueType)) {
        _leagueText->SetKey(league->NameKey);
        _leagueIcon->SetPicture(Pictures::Get(league->Icon.Key()));
    }
    _timerView->SetFormatProvider(ViewProviders().FormattedTimeProvider());
    if (season.IsActive()) {
        Services().Timer.BindView(this);
        SetTimeLeft(static_cast<float>(Services().Timer.SecondsToEnd()));
    } else {
        _timerText->SetKey(_resultLabel);
    }
    _showRewardView->Init({}, LocalizationProvider());
}

void LeaderboardTableWindowView::CreateMembersPanels(const Members& members, int seenPlace) {
    const LeagueDefinition* league = Services().Leagues.GetConfig(Services().Season->LeagueType);
    if (!league) return;
    auto player = std::ranges::find_if(members, &LeaderboardMemberInfo::IsPlayer);
    std::vector<const LeaderboardMemberInfo*> order;
    for (const LeaderboardMemberInfo& member : members) order.push_back(&member);
    if (player != members.end()) {
        _realIndex = _player = static_cast<int>(player - members.begin());
        if (seenPlace > player->Place) { // he has climbed
            Logger::LogLeaderboard(Format("Need Show Fake Scroll {0} prev {1}", player->Place, seenPlace),
                                   LogKind::Line);
            _player = std::min(seenPlace, static_cast<int>(order.size())) - 1;
            order.erase(order.begin() + _realIndex);
            order.insert(order.begin() + _player, &*player);
        }
    }
    for (const LeaderboardMemberInfo* member : order) {
        auto* row = PrefabFactory().Create<LeaderboardPlayerPanelView>(PrefabType::LeaderboardMemberPanelView,
                                                                       &_scroll->Content()->Object());
        if (!row) return;
        row->BindMember(*member, *league);
        if (member->IsPlayer && _player != _realIndex) row->UpdatePlace(seenPlace);
        row->Box().Clicked.Subscribe(this, [this, row] { ShowPrizes(*row); });
        _rows.emplace_back(row);
    }
    Centre();
}

void LeaderboardTableWindowView::Centre() {
    if (_player < 0) return;
    Layouts::Settle();
    _scroll->SetVerticalPosition(
        ChangeTablePositionAnimation::CentreOf(*_scroll, _rows[static_cast<size_t>(_player)]->RectTransform()));
}

void LeaderboardTableWindowView::ShowPrizes(const LeaderboardPlayerPanelView& row) {
    _showRewardView->Init(Services().Config.General().RewardsOf(Services().Season->LeagueType, row.Member().Place),
                          LocalizationProvider());
    _showRewardView->Object().SetPosition(UiRect::Of(row.Box().Object()).WorldPoint({0.5f, 0.1f}));
    _showRewardView->Show();
}

void LeaderboardTableWindowView::ShowCurrentPlayerScoreAnimation(int previous, int current) {
    if (_player >= 0) _rows[static_cast<size_t>(_player)]->PlayUpdateCountersAnimation(previous, current);
}

void LeaderboardTableWindowView::ShowScrollAnimation() {
    if (_player == _realIndex) return;
    std::vector<ChangeTablePositionAnimation::Row*> rows;
    rows.reserve(_rows.size());
    for (const auto& row : _rows) rows.push_back(row.Get());
    Ref<LeaderboardPlayerPanelView> player = _rows[static_cast<size_t>(_player)];
    _climb->Run(std::move(rows), *_scroll, _player, _realIndex, [player] {
        if (player) player->UpdatePlace(player->Member().Place);
    });
    auto moved = _rows.begin() + _player;
    _rows.erase(moved);
    _rows.insert(_rows.begin() + _realIndex, player);
    _player = _realIndex;
}

/// The box in his row shakes, and goes on in the next window.
void LeaderboardTableWindowView::ShowRewardAnimation() {
    LeaderboardModel& season = Services().Season;
    LeaderboardLeagueRewardModel reward{.LeagueType = season->LeagueType,
                                        .Rewards =
                                            Services().Config.General().RewardsOf(season->LeagueType, season->Place)};
    auto report = [this, reward](const UiRect* box) {
        LeaderboardLeagueRewardModel model = reward;
        if (box) {
            model.Position = box->WorldArea().Centre();
            model.SizeDelta = box->WorldArea().Size();
        }
        OnActionDone(WindowActionType::LeaderboardTableShowReward, CustomObject(model));
    };
    if (_player < 0) return report(nullptr);
    UiRect* box = &UiRect::Of(_rows[static_cast<size_t>(_player)]->Box().Object());
    Sequence(this)
        .Wait(0.5f)
        .Append(ScaleTo(box, 1.2f, 0.3f))
        .Append(PunchRotation(box, 10, 0.5f, 30))
        .Append(ScaleTo(box, 1, 0.3f))
        .Wait(0.2f)
        .Then([report, box] { report(box); });
}

// ---- What it does

void LeaderboardTableWindowController::OnInitialized(const CustomObject& payload) {
    payload.TryGetValue(_behaviour);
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
        season->LeaderboardTableWindowShownTime = DeviceClock::Now();
        season.Save();
        MyView().ShowCurrentPlayerScoreAnimation(season->PreviousPoints, season->Points);
        return ShowAnimation();
    case LeaderboardTableBehaviour::GiveRewards: return GiveRewards();
    default: return ShowAnimation();
    }
}

/// The season is over: is there a gift for his place?
void LeaderboardTableWindowController::CheckPlace() {
    LeaderboardModel& season = Services().Season;
    bool isRewarded = season->Place >= 1 && season->Place <= MostRewardedPlaces;
    _behaviour =
        isRewarded ? LeaderboardTableBehaviour::GiveRewards : LeaderboardTableBehaviour::EndTournamentWithoutReward;
    Logger::LogLeaderboard(Format("Try Show Result Window with ModelPlace {0} {1} RewardStatus {2}",
                                  season->Place.Get(), _behaviour, season->RewardStatus.Get()),
                           LogKind::Line);
    if (isRewarded) return;
    season.SetRewardStatus(LeaderboardRewardStatus::Given);
    season.Save();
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
    if (!Services().Rewards.HasTournamentRewards())
        return Services().Results.StartGatherResult("At window not possible give reward");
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
