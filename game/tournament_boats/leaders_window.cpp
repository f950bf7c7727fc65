#include "game/tournament_boats/leaders_window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_motion.h"
#include "game/economy/reward_window_model.h"
#include "game/texts/localization_provider.h"
#include "game/texts/replace_text.h"
#include "game/tournament_boats/boat_calendar.h"
#include "game/tournament_boats/boat_player.h"
#include "game/ui/widgets/skeleton_views.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/window_controller_factory.h"

DESCRIBED(TournamentBoatLane)
COMPONENT(TournamentBoatLeadersWindow)

namespace {

class TournamentBoatLeadersWindowController final : public WindowController {
    /// The counters stay until everything from the chest has come there.
    void Unblock() override {
        if (static_cast<TournamentBoatLeadersWindow&>(View()).IsRewarding()) return View().Unblock();
        WindowController::Unblock();
    }
};

} // namespace

WINDOW_CONTROLLER(TournamentBoatLeadersWindow, TournamentBoatLeadersWindowController)

void TournamentBoatLeadersWindow::OnInitialized(const CustomObject&) {
    _infoButton->Clicked.Subscribe(this, [this] { CloseWindow(CustomObject(WindowType::TournamentBoatInfoWindow)); });
    _timer->SetFormatProvider(ViewProviders().FormattedTimeProvider());
    _timer->SetSecondsLeft(static_cast<float>(Services().Timer.SecondsToEnd()));
    Services().Timer.BindView(_timer.Get());
    Services().League.UpdateLeagueStatus();
    _members = Services().League.GetMembers();
    _trackLenght = Services().League.TrackLenght();
    bool needsProgress = Services().League.NeedShowProgress();
    ShowTexts();
    ShowMembers();

    ViewProviders().InputBlocker().Block();
    _sequence = Sequence(this);
    if (Services().Player.Row().IsNewTrack)
        _sequence.Append(ShowUsers()).Append([this] { Services().Player.SetTrackSeen(); });
    if (needsProgress)
        _sequence.Append(AnimateCarsProgress()).Append([this] { Services().League.UpdateMembersPrevPoints(); });
    _sequence.Then([this] { Rest(); });
}

void TournamentBoatLeadersWindow::ShowTexts() {
    _header->UpdateTitleLeague(Services().League.CurrentLeague(), LocalizationProvider());
    std::string length = ReplaceTextUtility::Replace(_richText, std::to_string(_trackLenght));
    _description->SetText(ReplaceTextUtility::Replace(Localize("wnd.LeaderBoardWindow.description"), length));
    for (size_t i = 0; i < Count(); i++)
        _rows[i]->Init(_members[i], _members[i].IsPlayer ? Localize("wnd.LeaderBoardPlayer.description")
                                                         : Escape(_members[i].NickName));
}

float TournamentBoatLeadersWindow::PlaceOf(size_t lane, int points) const {
    float share =
        _trackLenght > 0 ? std::clamp(static_cast<float>(points) / static_cast<float>(_trackLenght), 0.0f, 1.0f) : 0;
    float x = share < 1 ? _lane.Start + (_lane.Finish - _lane.Start) * share : _lane.Gift;
    return x + _lane.Lean * static_cast<float>(lane);
}

void TournamentBoatLeadersWindow::ShowMembers() {
    for (size_t i = 0; i < _boats.size(); i++) {
        _rows[i]->Object().SetActive(i < Count());
        _boats[i]->SetShown(i < Count());
    }
    _shownPoints.assign(Count(), 0);
    for (size_t i = 0; i < Count(); i++) {
        _boats[i]->Init(_members[i], Services().League.CurrentLeague());
        ShowBoat(i, PlaceOf(i, _members[i].PrevScore), static_cast<float>(_members[i].PrevScore));
    }
    for (size_t i = 0; i < _chests.size(); i++) {
        bool isWaiting = i < _members.size() && _members[i].IsPlayer && Services().League.IsLeagueFinished();
        bool isOpened = i < _members.size() && _members[i].PrevScore >= _trackLenght && !isWaiting;
        _chests[i]->Object().SetActive(!isOpened);
        _chests[i]->Init(Services().League.GetReward(static_cast<int>(i) + 1), LocalizationProvider());
    }
    _ownTap->Clicked.Subscribe(this, [this] { _ownBubble->Show(); });
    ShowStandings();
}

void TournamentBoatLeadersWindow::ShowBoat(size_t lane, float x, float points) {
    _shownPoints[lane] = points;
    _boats[lane]->ShowAt(x, static_cast<int>(std::lround(points)));
}

void TournamentBoatLeadersWindow::ShowStandings() {
    constexpr float Equal = 0.05f;
    for (size_t i = 0; i < Count(); i++) {
        int place = 1;
        for (size_t other = 0; other < Count(); other++)
            place += _shownPoints[other] > _shownPoints[i] + (other < i ? -Equal : Equal); // as it ends between equals
        int before = _rows[i]->Place();
        if (place == before) continue;
        _rows[i]->ShowPlace(place);
        if (place < before) _boats[i]->Leap();
        if (!_members[i].IsPlayer) continue;
        if (place < before) PlaySound(SoundGroup::KitUpgrade);
        ShowOwnChest(place);
    }
}

void TournamentBoatLeadersWindow::ShowOwnChest(int place) {
    ShowPictureOf(Services().League.CurrentLeague(), _pedestals, *_pedestal);
    bool wins = place <= TournamentBoatLeagueService::LastWinner;
    _ownChest->Object().SetActive(wins);
    _ownBubble->Hide();
    if (!wins) return;
    _ownChest->Play(Format("{0}_Static", place), false, true);
    _ownBubble->Init(Services().League.GetReward(place), LocalizationProvider());
}

// ---- What moves

/// All appear, and the chest of the winner comes last.
Tween TournamentBoatLeadersWindow::ShowUsers() {
    constexpr float Before = 0.3f, Between = 0.1f, RowsAfter = 0.4f, ChestsAfter = 1;
    Tween appearing = Sequence(this).Wait(Before);
    for (size_t i = 0; i < Count(); i++) {
        float time = Before + Between * static_cast<float>(i);
        appearing.Insert(time, _boats[i]->ShowTween()).Insert(time + RowsAfter, _rows[i]->ShowTween());
    }
    for (size_t i = 0; i < _chests.size(); i++)
        appearing.Insert(ChestsAfter + Between * static_cast<float>(_chests.size() - i), _chests[i]->ShowTween());
    return appearing;
}

Tween TournamentBoatLeadersWindow::AnimateCarsProgress() {
    constexpr float Before = 1;
    Tween race = Sequence(this);
    for (size_t i = 0; i < Count(); i++) race.Insert(Before, Drive(i));
    race.Insert(Before, [this, seconds = race.Length() - Before] {
        PlaySound(SoundGroup::TournamentBoat_StartWindowIcon);
        Cheer(seconds);
    });
    return race;
}

/// How far a boat has come that sails one length a second, `way` lengths in all. All gather way alike, sail equally
/// fast and come to rest alike: who passes another one has won more.
struct Voyage {
    static constexpr float Gathering = 0.6f; // seconds until it has its full speed, and to lose it again
    float Way, Ramp = std::min(Gathering, std::sqrt(Way* Gathering));
    float Seconds = Way < Gathering ? 2 * Ramp : Way + Gathering;

    float After(float time) const {
        float left = Seconds - time;
        if (time < Ramp) return time * time / (2 * Gathering);
        if (left < Ramp) return Way - left * left / (2 * Gathering);
        return time - Ramp / 2;
    }
};

Tween TournamentBoatLeadersWindow::Drive(size_t lane) {
    int from = _members[lane].PrevScore, to = _members[lane].Score;
    if (from == to || _trackLenght <= 0 || _moveSpeed <= 0) return {};
    constexpr float Hundred = 100;
    Voyage voyage{static_cast<float>(std::abs(to - from)) / static_cast<float>(_trackLenght) * Hundred / _moveSpeed};
    float start = PlaceOf(lane, from), way = PlaceOf(lane, to) - start;
    float finish = _lane.Finish + _lane.Lean * static_cast<float>(lane);
    auto sail = [=, this](float time) {
        float share = voyage.After(time) / voyage.Way, x = start + way * share;
        ShowBoat(lane, x, std::lerp(static_cast<float>(from), static_cast<float>(to), share));
        ShowStandings();
        if (to >= _trackLenght && x >= finish) GiftExplode(lane);
    };
    return Sequence(this)
        .Append([this, lane] { _boats[lane]->Depart(); })
        .Append(TweenNumber(this, 0, voyage.Seconds, voyage.Seconds, sail).Easing(Ease::Linear))
        .Append([this, lane] { _boats[lane]->Arrive(); })
        .Wait(0.5f);
}

void TournamentBoatLeadersWindow::Cheer(float seconds) {
    constexpr float Jump = 0.38f, Height = 16;
    int jumps = std::max(2, static_cast<int>(seconds / Jump));
    for (size_t i = 0; i < _crowd.size(); i++)
        JumpLocalTo(_crowd[i], _crowd[i]->LocalPosition().XY(), Height, jumps, Jump * static_cast<float>(jumps))
            .Delay(i % 2 ? Jump / 2 : 0);
}

void TournamentBoatLeadersWindow::GiftExplode(size_t lane) {
    if (lane >= _chests.size() || !_chests[lane]->Explosion() || !_members[lane].IsPlayer) return;
    PlaySound(SoundGroup::TournamentBoat_Finish);
    for (const auto& confetti : _confetti) confetti->Play();
}

/// Everything has come to rest: the player can do something, or opens his chest.
void TournamentBoatLeadersWindow::Rest() {
    ViewProviders().InputBlocker().Unblock();
    if (Services().League.HasUnopenedChest()) OpenChest();
}

void TournamentBoatLeadersWindow::OpenChest() {
    constexpr RewardType Boxes[] = {RewardType::BoatFirst, RewardType::BoatSecond, RewardType::BoatThird};
    int place = Services().League.GetCurrentUserPlace();
    RewardWindowModel model;
    model.Rewards = Services().League.GetReward(place);
    if (model.Rewards.empty()) return; // also for a place without a chest
    model.Reward = Boxes[place - 1];
    model.IsFakeRewards = true;
    model.TitleText = Localize("wnd.TournamentBoat.rewardTitle");
    model.SubtitleText = Localize("wnd.TournamentBoat.rewardPlace", place);
    model.TopPanelWindowType = WindowType::RewardScreen;
    auto& chest = *_ownChest->Object().Find<UiRect>();
    model.AnchoredPosition = chest.AnchoredPosition();
    model.SizeDelta = chest.Size();
    _isRewarding = true;
    GiftExplode(static_cast<size_t>(place) - 1);
    Services().League.OpenChest();
    for (const auto& piece : _topPieces) piece->SetActive(false); // the counters need the room
    std::string jump = Format("{0}_Idle", place);
    _ownChest->Play(jump, false, true);
    After(this, _ownChest->GetDuration(jump), [this, model] {
        _ownChest->Object().SetActive(false);
        OnActionDone(WindowActionType::GetReward, CustomObject(model));
    });
}

void TournamentBoatLeadersWindow::Hide() {
    if (!_isRewarding) WindowViewOf::Hide();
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
    if (_timer) Services().Timer.UnBindView(_timer.Get());
    if (_sequence.IsAlive()) ViewProviders().InputBlocker().Unblock();
}
