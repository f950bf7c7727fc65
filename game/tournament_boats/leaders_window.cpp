#include "game/tournament_boats/leaders_window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_motion.h"
#include "game/economy/animated_counter.h"
#include "game/economy/reward_window_model.h"
#include "game/economy/shown_currency.h"
#include "game/economy/user_currency.h"
#include "game/frame/texts/localization_provider.h"
#include "game/frame/texts/replace_text.h"
#include "game/tournament_boats/boat_calendar.h"
#include "game/tournament_boats/boat_player.h"
#include "game/ui/widgets/skeleton_views.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/window_controller_factory.h"

DESCRIBED(TournamentBoatLeadersUserView)
DESCRIBED(TournamentBoatLeadersCarView)
DESCRIBED(TournamentBoatLeadersChestView)
DESCRIBED(TournamentBoatLane)
COMPONENT(TournamentBoatLeadersWindow)
WINDOW_CONTROLLER(TournamentBoatLeadersWindow, WindowController)

void TournamentBoatLeadersWindow::OnInitialized(const CustomObject&) {
    _infoButton->Clicked.Subscribe(this, [this] { CloseWindow(CustomObject(WindowType::TournamentBoatInfoWindow)); });
    _timer->SetFormatProvider(ViewProviders().FormattedTimeProvider());
    Services().Race.Timer.BindView(_timer.Get());
    Services().Race.League.UpdateLeagueStatus();
    _members = Services().Race.League.GetMembers();
    _trackLenght = Services().Race.League.TrackLenght();
    bool needsProgress = Services().Race.League.NeedShowProgress();
    ShowTexts();
    ShowMembers();
    ShowOwnChest();

    ViewProviders().InputBlocker().Block();
    _sequence = Sequence(this);
    if (Services().Race.Player.Row().IsNewTrack)
        _sequence.Append(ShowUsers()).Append([this] { Services().Race.Player.SetTrackSeen(); });
    if (needsProgress)
        _sequence.Append(AnimateCarsProgress()).Append([this] { Services().Race.League.UpdateMembersPrevPoints(); });
    _sequence.Then([this] { Rest(); });
}

void TournamentBoatLeadersWindow::ShowTexts() {
    _header->UpdateTitleLeague(Services().Race.League.CurrentLeague(), LocalizationProvider());
    std::string length = ReplaceTextUtility::Replace(_richText, std::to_string(_trackLenght));
    _description->SetText(ReplaceTextUtility::Replace(Localize("wnd.LeaderBoardWindow.description"), length));
    for (size_t i = 0; i < Count(); i++)
        _rows[i].Name->SetText(_members[i].IsPlayer ? Localize("wnd.LeaderBoardPlayer.description")
                                                    : Escape(_members[i].NickName));
}

float TournamentBoatLeadersWindow::PlaceOf(size_t lane, int points) const {
    float share =
        _trackLenght > 0 ? std::clamp(static_cast<float>(points) / static_cast<float>(_trackLenght), 0.0f, 1.0f) : 0;
    float x = share < 1 ? _lane.Start + (_lane.Finish - _lane.Start) * share : _lane.Gift;
    return x + _lane.Lean * static_cast<float>(lane);
}

void TournamentBoatLeadersWindow::ShowMembers() {
    auto league = static_cast<size_t>(Services().Race.League.CurrentLeague());
    for (size_t i = 0; i < _boats.size(); i++) {
        _rows[i].View->Object().SetActive(i < Count());
        _boats[i].View->Object().SetActive(i < Count());
    }
    for (size_t i = 0; i < Count(); i++) {
        const TournamentBoatMember& member = _members[i];
        const std::vector<PictureRef>& boats = member.IsPlayer ? _playerBoats : _rivalBoats;
        if (member.IsPlayer) _rows[i].View->Object().Find<Image>()->SetPicture(_ownRow);
        _rows[i].Face->SetPicture(BoatAvatar(member.AvatarId));
        _boats[i].Face->SetPicture(BoatAvatar(member.AvatarId));
        if (league < boats.size()) _boats[i].Body->SetPicture(boats[league]);
        _boats[i].Points->SetText(std::to_string(member.PrevScore));
        _boats[i].Wake->SetActive(false);
        _boats[i].View->SetAnchoredPosition({PlaceOf(i, member.PrevScore), _boats[i].View->AnchoredPosition().Y});
    }
    for (size_t i = 0; i < _chests.size(); i++) {
        const TournamentBoatLeadersChestView& chest = _chests[i];
        bool isWaiting = i < _members.size() && _members[i].IsPlayer && Services().Race.League.IsLeagueFinished();
        bool isOpened = i < _members.size() && _members[i].PrevScore >= _trackLenght && !isWaiting;
        chest.View->Object().SetActive(!isOpened);
        chest.Bubble->Init(Services().Race.League.GetReward(static_cast<int>(i) + 1), LocalizationProvider());
        chest.Tap->Clicked.Subscribe(this, [bubble = chest.Bubble.Get()] { bubble->Show(); });
    }
}

void TournamentBoatLeadersWindow::ShowOwnChest() {
    int place = Services().Race.League.GetCurrentUserPlace();
    auto league = static_cast<size_t>(Services().Race.League.CurrentLeague());
    if (league < _pedestals.size()) _pedestal->SetPicture(_pedestals[league]);
    _ownChest->Object().SetActive(place <= TournamentBoatLeagueService::LastWinner);
    if (place > TournamentBoatLeagueService::LastWinner) return;
    _ownChest->Play(Format("{0}_Static", place), false, true);
    _ownBubble->Init(Services().Race.League.GetReward(place), LocalizationProvider());
    _ownTap->Clicked.Subscribe(this, [this] { _ownBubble->Show(); });
}

// ---- What moves

/// All appear, and the chest of the winner comes last.
Tween TournamentBoatLeadersWindow::ShowUsers() {
    constexpr float Before = 0.3f, Between = 0.1f, ChestsAfter = 1;
    constexpr Vector2 Aside{-200, -10};
    Tween appearing = Sequence(this).Wait(Before);
    for (size_t i = 0; i < Count(); i++) {
        float time = Before + Between * static_cast<float>(i);
        SceneObject &row = _rows[i].View->Object(), &boat = _boats[i].View->Object();
        Vector2 place = _boats[i].View->AnchoredPosition();
        row.SetLocalScale(0);
        boat.SetLocalScale(0);
        _boats[i].View->SetAnchoredPosition(place + Aside);
        appearing.Insert(time, ScaleTo(&boat, 1, 0.15f))
            .Insert(time, MoveAnchoredTo(_boats[i].View, place, 0.5f).Easing(Ease::InQuad))
            .Insert(time + 0.5f, PunchRotation(_boats[i].Body, -2, 1, 3))
            .Insert(time + 0.4f, ScaleTo(&row, 1, 0.5f).Easing(Ease::OutBack));
    }
    for (size_t i = 0; i < _chests.size(); i++) {
        float time = ChestsAfter + Between * static_cast<float>(_chests.size() - i);
        SceneObject& chest = _chests[i].View->Object();
        chest.SetLocalScale(0);
        appearing.Insert(time, ScaleTo(&chest, 1, 0.1f))
            .Insert(time + 0.3f, PunchScale(&chest, {0.2f, -0.2f}, 0.75f, 6));
    }
    return appearing;
}

Tween TournamentBoatLeadersWindow::AnimateCarsProgress() {
    Tween race = Sequence(this);
    for (size_t i = 0; i < Count(); i++) race.Insert(1, Drive(i));
    return race;
}

Tween TournamentBoatLeadersWindow::Drive(size_t lane) {
    const TournamentBoatMember& member = _members[lane];
    const TournamentBoatLeadersCarView& boat = _boats[lane];
    if (member.PrevScore == member.Score || _trackLenght <= 0 || _moveSpeed <= 0) return {};
    float share = static_cast<float>(std::abs(member.Score - member.PrevScore)) / static_cast<float>(_trackLenght);
    float time = share * 100 / _moveSpeed;
    Tween drive =
        Sequence(this)
            .Append([wake = boat.Wake.Get()] { wake->SetActive(true); })
            .Append(MoveAnchoredXTo(boat.View, PlaceOf(lane, member.Score), time).Easing(Ease::InOutSine))
            .Join(TweenCounter(this, member.PrevScore, member.Score, time,
                               [text = boat.Points.Get()](int points) { text->SetText(std::to_string(points)); }))
            .Join(TurnTo(boat.View, 3, 0.1f))
            .Append([wake = boat.Wake.Get()] { wake->SetActive(false); })
            .Append(TurnTo(boat.View, 0, 0.5f));
    if (member.Score >= _trackLenght) drive.Insert(time * 0.85f, [this, lane] { GiftExplode(lane); });
    return drive;
}

void TournamentBoatLeadersWindow::GiftExplode(size_t lane) {
    if (lane >= _chests.size() || !_chests[lane].View->Object().IsActive()) return; // it has burst before
    const TournamentBoatLeadersChestView& chest = _chests[lane];
    chest.Burst->Object().SetActive(true);
    chest.Burst->Play();
    chest.View->Object().SetActive(false);
    if (_members[lane].IsPlayer) PlaySound(SoundGroup::TournamentBoat_Finish);
}

/// Everything has come to rest: the player can do something, or opens his chest.
void TournamentBoatLeadersWindow::Rest() {
    ViewProviders().InputBlocker().Unblock();
    int place = Services().Race.League.GetCurrentUserPlace();
    if (Services().Race.League.IsLeagueFinished() && place <= TournamentBoatLeagueService::LastWinner) OpenChest();
}

void TournamentBoatLeadersWindow::OpenChest() {
    constexpr RewardType Boxes[] = {RewardType::BoatFirst, RewardType::BoatSecond, RewardType::BoatThird};
    int place = Services().Race.League.GetCurrentUserPlace();
    RewardWindowModel model;
    model.Reward = Boxes[place - 1];
    model.Rewards = Services().Race.League.GetReward(place);
    model.IsFakeRewards = true;
    model.TitleText = Localize("wnd.TournamentBoat.rewardTitle");
    model.SubtitleText = Localize("wnd.TournamentBoat.rewardPlace", place);
    model.TopPanelWindowType = WindowType::RewardScreen;
    auto& chest = *_ownChest->Object().Find<UiRect>();
    model.AnchoredPosition = chest.AnchoredPosition();
    model.SizeDelta = chest.Size();
    if (model.Rewards.empty()) return;
    _isRewarding = true;
    GiftExplode(static_cast<size_t>(place) - 1);
    ShowCountersBefore(model.Rewards);
    _ownChest->Play(Format("{0}_Idle", place), false, true, [this, model](SkeletonEntry&) {
        _ownChest->Object().SetActive(false);
        OnActionDone(WindowActionType::GetReward, CustomObject(model));
    });
}

/// He owns it already, but has not seen it arrive.
void TournamentBoatLeadersWindow::ShowCountersBefore(const std::vector<ShopProduct>& rewards) const {
    for (const ShopProduct& reward : rewards) {
        CurrencyType currency = Services().CurrencyTypes.GetCurrencyType(reward.Type);
        if (currency == CurrencyType::None) continue;
        int before = Services().Wallet.GetCurrencyWallet(currency).Amount - reward.Count;
        Services().ShownCurrency.SetFakeCurrency(currency, std::max(0, before)); // he may have spent it already
        Services().Counters.UpdateCounterImminently(currency);
    }
    for (const auto& piece : _topPieces) piece->SetActive(false); // the counters need the room
}

void TournamentBoatLeadersWindow::Unblock() {
    constexpr float FlightTime = 1.05f; // what was in the chest is still on its way
    WindowViewOf::Unblock();
    if (std::exchange(_isRewarding, false)) After(this, FlightTime, [this] { CloseWindow({}); });
}

void TournamentBoatLeadersWindow::CloseWindow(const CustomObject& payload) {
    if (!_isRewarding) WindowViewOf::CloseWindow(payload);
}

void TournamentBoatLeadersWindow::UnsubscribeActions() {
    if (!HasServices()) return;
    if (_timer) Services().Race.Timer.UnBindView(_timer.Get());
    if (_sequence.IsAlive()) ViewProviders().InputBlocker().Unblock();
}
