#include "game/tournament_boats/league_service.h"

#include "engine/data/database.h"
#include "game/economy/shop_rewards.h"
#include "game/economy/shown_currency.h"
#include "game/frame/log/logger.h"
#include "game/storage/user_data.h"
#include "game/tournament_boats/boat_calendar.h"
#include "game/tournament_boats/boat_player.h"
#include "game/tournament_boats/rivals.h"
#include "game/ui/windows/ui_manager_proxy.h"

static constexpr const char* GroupId = "Fake_tournament_group_id"; // there is no server

TournamentBoatLeagueService::TournamentBoatLeagueService(const Services& services) : _services(services) {
    CreateMembersList();
    _services.Informer.BeforeEnd.Subscribe(this, &TournamentBoatLeagueService::Decide);
    _services.Windows.WindowStateChanged().Subscribe(this, &TournamentBoatLeagueService::OnWindowStateChanged);
}

// ---- The league

TournamentBoatLeagueType TournamentBoatLeagueService::CurrentLeague() const {
    return _services.Player.Row().LeagueType;
}

const TournamentBoatLeagueConfigModel* TournamentBoatLeagueService::League() {
    if (auto* league = _services.Configs.GetLeaguesConfig(CurrentLeague())) _league = league;
    return _league;
}

int TournamentBoatLeagueService::TrackLenght() {
    return TournamentBoatConfigsInformer::TrackLenght(League(), _services.Player.Row().UserActivityType);
}

std::vector<ShopProduct> TournamentBoatLeagueService::GetReward(int place) {
    const TournamentBoatLeagueConfigModel* league = League();
    if (!league || place < 1 || place > LastWinner) return {};
    std::vector<ShopProduct> reward = place == 1   ? league->FirstPlaceReward
                                      : place == 2 ? league->SecondPlaceReward
                                                   : league->ThirdPlaceReward;
    std::erase_if(reward, [](const ShopProduct& product) { return product.Count <= 0; });
    return reward;
}

TournamentBoatLeagueType TournamentBoatLeagueService::GetNextUserLeague() {
    if (_services.Informer.LocalStatus() == TournamentBoatStatus::CanStart || GetCurrentUserPlace() > LastWinner)
        return TournamentBoatLeagueType::First;
    return CurrentLeague() == TournamentBoatLeagueType::First ? TournamentBoatLeagueType::Second
                                                              : TournamentBoatLeagueType::Third;
}

// ---- Who leads

int TournamentBoatLeagueService::Score(const TournamentGroupMemberDataModel* member) const {
    return member ? member->Score : _services.Player.Row().Points;
}

int TournamentBoatLeagueService::PrevPlace(const TournamentGroupMemberDataModel* member) const {
    return member ? member->PrevPlace : _services.Player.Row().Place;
}

/// At the finish the one who was before the other stays there.
bool TournamentBoatLeagueService::IsBefore(const TournamentGroupMemberDataModel* a,
                                           const TournamentGroupMemberDataModel* b) {
    if (Score(a) != Score(b)) return Score(a) > Score(b);
    if (Score(a) < TrackLenght() && (!a || !b)) return !a;
    return PrevPlace(a) < PrevPlace(b);
}

/// In the order in which they were saved. No document is read: a newer one may still come.
void TournamentBoatLeagueService::CreateMembersList() {
    _members = {nullptr};
    for (const auto& bot : _services.Bots.GetBots()) _members.push_back(bot.get());
    std::ranges::stable_sort(_members, {}, [this](const auto* member) { return PrevPlace(member); });
}

void TournamentBoatLeagueService::UpdateMemberPlace() {
    std::ranges::stable_sort(_members, [this](const auto* a, const auto* b) { return a != b && IsBefore(a, b); });
    for (size_t i = 0; i < _members.size(); i++)
        if (_members[i]) _members[i]->PrevPlace = static_cast<int>(i) + 1;
    if (!_services.Bots.HasChanged() && GetCurrentUserPlace() == _services.Player.Row().Place) return;
    _services.Save.SaveTogether("places in a boat race", [this] {
        _services.Player.SetPlace(GetCurrentUserPlace());
        _services.Bots.SaveBots();
    });
}

int TournamentBoatLeagueService::GetCurrentUserPlace() {
    return static_cast<int>(std::ranges::find(_members, nullptr) - _members.begin()) + 1;
}

std::vector<TournamentBoatMember> TournamentBoatLeagueService::GetMembers() const {
    std::vector<TournamentBoatMember> members;
    const TournamentBoatDataModel& player = _services.Player.Row();
    for (const TournamentGroupMemberDataModel* bot : _members)
        members.push_back(
            bot ? TournamentBoatMember{bot->NickName, bot->AvatarId, bot->Score, bot->PrevScore, false, bot->MemberId}
                : TournamentBoatMember{_services.UserData.UserName(), PlayerBoatAvatar, player.Points,
                                       player.PrevPlayerPoints, true, ""});
    return members;
}

bool TournamentBoatLeagueService::NeedShowProgress() const {
    return std::ranges::any_of(GetMembers(),
                               [](const TournamentBoatMember& member) { return member.PrevScore != member.Score; });
}

void TournamentBoatLeagueService::UpdateMembersPrevPoints() {
    _services.Save.SaveTogether("a boat race that was shown", [this] {
        _services.Player.UpdatePrevPoints();
        _services.Bots.UpdatePrevPoints();
    });
}

// ---- The race

bool TournamentBoatLeagueService::IsLeagueFinished() {
    const TournamentBoatDataModel& player = _services.Player.Row();
    bool isLost =
        player.UserState == UserTournamentBoatState::FinishTrack && player.Chest == TournamentBoatChest::Unpaid;
    return isLost || HasUnopenedChest();
}

bool TournamentBoatLeagueService::HasUnopenedChest() const {
    return _services.Player.Row().Chest == TournamentBoatChest::Paid;
}

void TournamentBoatLeagueService::HideChest() {
    if (HasUnopenedChest()) _services.ShownCurrency.HideGifts(GetReward(GetCurrentUserPlace()));
}

void TournamentBoatLeagueService::OpenChest() { _services.ShownCurrency.OpenGifts(GetReward(GetCurrentUserPlace())); }

void TournamentBoatLeagueService::UpdateLeagueStatus() {
    if (_services.Player.UserState() != UserTournamentBoatState::RaceParticipant) return;
    _services.Bots.UpdateBots({TrackLenght(), _services.Player.Row().Points});
    Decide();
}

void TournamentBoatLeagueService::Decide() {
    const TournamentBoatDataModel& player = _services.Player.Row();
    if (player.GroupId->empty() || player.Chest != TournamentBoatChest::Unpaid) return;
    UpdateMemberPlace();
    int length = TrackLenght();
    if (length <= 0) return Logger::LogError(Format("Not found league {0}", CurrentLeague()));
    auto finished = std::ranges::count_if(_members, [&](const auto* member) { return Score(member) >= length; });
    if (player.Points < length && finished < LastWinner) return;
    bool isWinner = GetCurrentUserPlace() <= LastWinner;
    if (!isWinner && player.UserState != UserTournamentBoatState::RaceParticipant) return; // it is known
    _services.Save.SaveTogether("a decided boat race", [&] {
        _services.Player.FinishTrack(isWinner);
        if (isWinner) _services.Rewards.HandleRewards(GetReward(GetCurrentUserPlace()));
    });
    HideChest();
}

bool TournamentBoatLeagueService::ChangeGroup(TournamentBoatUserActivityType activity,
                                              const std::function<void()>& enter) {
    bool hasRivals = false;
    _services.Save.SaveTogether("a new boat race", [&] {
        hasRivals = _services.Bots.GenerateBots(activity, _services.Activity.CalculateUserPayable());
        if (!hasRivals) return Logger::LogError("No rivals were found for a boat race");
        enter();
        CreateMembersList();
    });
    return hasRivals;
}

bool TournamentBoatLeagueService::StartTournament(const EventPeriodDate& dates) {
    TournamentBoatUserActivityType activity = _services.Activity.CalculateUserActivity();
    auto* league = _services.Configs.GetLeaguesConfig(TournamentBoatLeagueType::First);
    bool isPossible = TournamentBoatConfigsInformer::TrackLenght(league, activity) > 0 &&
                      _services.Configs.GetPointsByDifficulty(LevelDifficulty::Normal) > 0;
    if (!isPossible) {
        Logger::LogError("A boat race has no track, or no points to win");
        return false;
    }
    return ChangeGroup(activity, [&] { _services.Player.PrepareTournamentForStart(dates, activity, GroupId); });
}

void TournamentBoatLeagueService::StartNextLeague() {
    TournamentBoatLeagueType league = GetNextUserLeague();
    TournamentBoatUserActivityType activity = _services.Activity.CalculateUserActivity();
    ChangeGroup(activity, [&] {
        Logger::LogTournamentBoats(Format("Start Next League {0}", league));
        _services.Player.ChangeLeague(league, GroupId, activity);
    });
}

void TournamentBoatLeagueService::BeginRace() {
    _services.Save.SaveTogether("the start of a boat race", [this] {
        _services.Informer.StartTournament();
        _services.Bots.Depart();
    });
}

/// Whatever is opened or closed, the others have sailed on meanwhile.
void TournamentBoatLeagueService::OnWindowStateChanged(const WindowStateChangedArgs& args) {
    if (_services.Informer.LocalStatus() != TournamentBoatStatus::Running) return;
    bool showsRace = args.State == WindowState::Opened && args.Controller == WindowType::SelectLevelWindow;
    if (showsRace || args.State == WindowState::Closed) UpdateLeagueStatus();
}
