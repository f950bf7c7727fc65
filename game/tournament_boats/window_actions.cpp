#include "game/tournament_boats/window_actions.h"

#include "game/level/level_progress.h"
#include "game/notifications/notification_builder.h"
#include "game/tournament_boats/boat_calendar.h"
#include "game/tournament_boats/boat_player.h"
#include "game/tournament_boats/league_service.h"
#include "game/ui/windows/ui_manager_proxy.h"

void TournamentBoatAdditionalWindowActionHandler::InitActions(WindowScenario& town) {
    auto add = [&](WindowType window,
                   bool (TournamentBoatAdditionalWindowActionHandler::*follow)(const CustomObject&)) {
        town.AddGreeting(window,
                         [this, follow](const WindowActionArgs& args) { return (this->*follow)(args.CustomObject); });
    };
    add(WindowType::TournamentBoatStartWindow, &TournamentBoatAdditionalWindowActionHandler::AfterStart);
    add(WindowType::TournamentBoatQualificationWindow,
        &TournamentBoatAdditionalWindowActionHandler::AfterQualification);
    add(WindowType::TournamentBoatInfoWindow, &TournamentBoatAdditionalWindowActionHandler::AfterInfo);
    add(WindowType::TournamentBoatLeadersWindow, &TournamentBoatAdditionalWindowActionHandler::AfterLeaders);
    town.AddOpening(WindowType::TournamentBoatLeadersWindow, WindowActionType::GetReward, WindowType::RewardScreen);
    town.AddGreeting(WindowType::TournamentBoatEndTournamentWindow, [this](const WindowActionArgs&) {
        _services.Informer.StopTournament();
        return false;
    });
}

WindowType TournamentBoatAdditionalWindowActionHandler::BeforePlay() {
    if (_services.Informer.LocalStatus() != TournamentBoatStatus::Running) return WindowType::Undefined;
    _services.League.UpdateLeagueStatus();
    bool hasLost = _services.League.IsLeagueFinished() && !_services.League.HasUnopenedChest();
    return hasLost ? WindowType::TournamentBoatLeadersWindow : WindowType::Undefined;
}

bool TournamentBoatAdditionalWindowActionHandler::Open(WindowType window, const CustomObject& payload) {
    _services.Windows.AddWindow(window, payload);
    return true;
}

/// Once the period is over, nothing but its end follows.
bool TournamentBoatAdditionalWindowActionHandler::OpenEnd() {
    return _services.Informer.LocalStatus() == TournamentBoatStatus::NeedClose &&
           Open(WindowType::TournamentBoatEndTournamentWindow);
}

bool TournamentBoatAdditionalWindowActionHandler::OpenQualification() {
    if (_services.Levels.HasLevelToWin()) return Open(WindowType::TournamentBoatQualificationWindow);
    _services.Player.SetChestSeen();
    return false;
}

bool TournamentBoatAdditionalWindowActionHandler::HasWonFirstLeague() const {
    return _services.Informer.LocalStatus() == TournamentBoatStatus::Running && _services.League.IsLeagueFinished() &&
           _services.League.CurrentLeague() == TournamentBoatLeagueType::First &&
           _services.League.GetCurrentUserPlace() == 1;
}

void TournamentBoatAdditionalWindowActionHandler::StartTournament() {
    _services.League.BeginRace();
    _services.Notifications.Build({NotificationType::TournamentBoatStart});
}

bool TournamentBoatAdditionalWindowActionHandler::AfterStart(const CustomObject& payload) {
    if (OpenEnd()) return true;
    if (_services.Informer.LocalStatus() == TournamentBoatStatus::CanStart)
        return Open(WindowType::TournamentBoatInfoWindow);
    StartTournament();
    return payload.GetValue<bool>() && Open(WindowType::TournamentBoatLeadersWindow);
}

bool TournamentBoatAdditionalWindowActionHandler::AfterQualification(const CustomObject& payload) {
    return OpenEnd() || (payload.GetValue<bool>() && Open(WindowType::SelectLevelWindow));
}

bool TournamentBoatAdditionalWindowActionHandler::AfterInfo(const CustomObject& payload) {
    if (WindowType from{}; payload.TryGetValue(from))
        return Open(from); // whoever has asked for the rules goes on there
    if (OpenEnd()) return true;
    if (HasWonFirstLeague()) return OpenQualification();
    if (_services.Informer.LocalStatus() != TournamentBoatStatus::CanStart) return false;
    StartTournament();
    return Open(WindowType::TournamentBoatLeadersWindow);
}

bool TournamentBoatAdditionalWindowActionHandler::AfterLeaders(const CustomObject& payload) {
    if (WindowType next{}; payload.TryGetValue(next))
        return Open(next, CustomObject(WindowType::TournamentBoatLeadersWindow));
    if (HasWonFirstLeague()) return Open(WindowType::TournamentBoatInfoWindow);
    bool isRaceOver = _services.Informer.LocalStatus() == TournamentBoatStatus::Running &&
                      _services.Player.UserState() == UserTournamentBoatState::FinishTrack;
    return isRaceOver ? OpenQualification() : OpenEnd();
}
