#include "game/leaderboards/server_page.h"

#include "game/frame/log/logger.h"
#include "game/frame/time/time_provider.h"
#include "game/leaderboards/leaderboard_settings.h"
#include "game/leaderboards/startup.h"

static DateTime MinimumAvailableDate() { return {2021, 1, 1}; }

LeaderboardServerPage::LeaderboardServerPage(const Services& services, CheatForm& form) : _services(services) {
    _status = &form.AddText("Unknown");
    _tournamentStatus = &form.AddText();
    _start = &form.AddInput("Start (UTC)", CheatInputKind::Date);
    _end = &form.AddInput("End (UTC)", CheatInputKind::Date);
    for (CheatInput* date : {_start.Get(), _end.Get()}) {
        date->SetDate(MinimumAvailableDate());
        date->SetButton().Object().SetActive(false); // the buttons below take both
    }
    CheatForm& begin = form.AddLine();
    _buttons = {&begin.AddButton("Start now"), &begin.AddButton("Start at these dates")};
    CheatForm& end = form.AddLine();
    _buttons.insert(_buttons.end(), {&end.AddButton("Finish tournament"), &end.AddButton("Leave tournament")});
    _buttons[0]->Clicked.Subscribe(this, &LeaderboardServerPage::StartNow);
    _buttons[1]->Clicked.Subscribe(this, &LeaderboardServerPage::Schedule);
    _buttons[2]->Clicked.Subscribe(this, &LeaderboardServerPage::EndTournament);
    _buttons[3]->Clicked.Subscribe(this, &LeaderboardServerPage::Exit);
    form.AddText("League");
    _league = &form.AddChoiceOf(ValuesOf<LeagueType>());
    _league->Changed.Subscribe(this, [this](int) { SetLeague(ChosenOf<LeagueType>(*_league)); });
    SetUsable(*_league, false);
    SetInputState(false);
}

void LeaderboardServerPage::SetInputState(bool isUsable) {
    for (const Ref<Button>& button : _buttons) SetUsable(*button, isUsable);
    _start->SetInteractable(isUsable);
    _end->SetInteractable(isUsable);
}

// ---- The connection

void LeaderboardServerPage::OnShown() {
    if (_services.Config.DeactivateLeaderboards()) return;
    _hasTriedAgain = false;
    _isConnected ? Refresh() : Connect();
}

void LeaderboardServerPage::Connect() {
    OnConnected(LeaderboardConnectResult::None);
    _services.Connector.Connect([page = Ref<LeaderboardServerPage>(this)](LeaderboardConnectResult result) {
        if (page) page->OnConnected(result);
    });
}

void LeaderboardServerPage::OnConnected(LeaderboardConnectResult result) {
    _isConnected = result == LeaderboardConnectResult::ConnectOk;
    _status->SetText(Format("Network Status\n<color={0}>{1}</color>", _isConnected ? "#5FDB6B" : "#FF8A75", result));
    SetInputState(_isConnected);
    if (_isConnected) Refresh();
}

/// Nobody is asked without end: after a second failure in a row it waits until the page is looked at anew.
LeaderboardCommandFacade::OnFail LeaderboardServerPage::OnFail() {
    return [page = Ref<LeaderboardServerPage>(this)](const CommandResponse& response) {
        Logger::LogError(Format("Fail {0} :\n{1}", response.CommandName, response.Data.value_or("")));
        if (!page) return;
        page->SetInputState(true);
        page->_isConnected = false;
        if (!std::exchange(page->_hasTriedAgain, true)) page->Connect();
    };
}

template <class Record>
std::function<void(const Record*)> LeaderboardServerPage::Then(std::function<void(const Record&)> step) {
    return [page = Ref<LeaderboardServerPage>(this), step = std::move(step)](const Record* answer) {
        if (!page) return;
        if (answer) step(*answer);
        page->SetInputState(true);
    };
}

// ---- What the server says

void LeaderboardServerPage::Refresh() {
    bool isTournament = _services.Season.Stage() == LeaderboardStage::Tournament;
    SetUsable(*_league, isTournament);
    if (isTournament) {
        _services.Commands.SendPlayerProgress(
            Then<PlayerProgressDto>([this](const auto& progress) { TakeLeague(progress); }), OnFail());
    } else {
        _start->SetDate(TimeProvider::UtcNow());
        _end->SetDate(TimeProvider::UtcNow() + TimeSpan::FromDays(1));
    }
    SetInputState(false);
    _services.Commands.SendTournamentStatusInfo(Then<TournamentStatusDto>([this](const auto& status) { Show(status); }),
                                                OnFail());
}

void LeaderboardServerPage::TakeLeague(const PlayerProgressDto& progress) {
    _services.Season->LeagueType = static_cast<LeagueType>(progress.CurrentLeague);
    _services.Season.Save();
    ShowChosen(*_league, _services.Season->LeagueType.Get());
}

void LeaderboardServerPage::Show(const TournamentStatusDto& status) {
    std::string text = Format("Tournament <color={0}> {1}</color>\n", status.TournamentStarted ? "#5FDB6B" : "#FF8A75",
                              status.TournamentStarted ? "STARTED" : "NOT_STARTED");
    if (status.TournamentStarted)
        text += Escape(Format("ID {0} - {1}\n", status.TournamentId.value_or(0), status.Id.value_or("")));
    auto show = [&](const char* name, const WireText& time, CheatInput& input) {
        std::optional<DateTime> date = ParseDate(time.value_or(""));
        if (!date) return;
        text += Format("{0} : {1}\n", name, DateForDevelopers(*date));
        if (status.TournamentStarted) input.SetDate(*date);
    };
    show("Start", status.StartTime, *_start);
    show("End", status.EndTime, *_end);
    _tournamentStatus->SetText(text);
}

// ---- What it is told

void LeaderboardServerPage::StartNow() {
    _start->SetDate(TimeProvider::UtcNow());
    Schedule();
}

void LeaderboardServerPage::Schedule() {
    DateTime start = _start->Date(), end = _end->Date();
    if (end <= start) return Logger::LogError("EndTime <= StartTime");
    if (std::min(start, end) < MinimumAvailableDate()) return Logger::LogError("time not correct");
    SetInputState(false);
    _services.Commands.SendCheatSetTournamentDateTime(start, end,
                                                      Then<TournamentStatusDto>([this, start, end](const auto& status) {
                                                          _services.Season->StartDate = start;
                                                          _services.Season->EndDate = end;
                                                          _services.Season.Save();
                                                          Show(status);
                                                      }),
                                                      OnFail());
}

void LeaderboardServerPage::EndTournament() {
    SetInputState(false);
    _services.Commands.SendCheatEndTournament(Then<TournamentStatusDto>([this](const auto& status) {
                                                  _services.Season->EndDate = DeviceClock::UtcNow();
                                                  _services.Season.Save();
                                                  Show(status);
                                              }),
                                              OnFail());
}

void LeaderboardServerPage::SetLeague(LeagueType league) {
    SetInputState(false);
    _services.Commands.SendCheatSetPlayerLeague(
        static_cast<int>(league), Then<PlayerProgressDto>([this](const auto& progress) { TakeLeague(progress); }),
        OnFail());
}

void LeaderboardServerPage::Exit() {
    _services.Commands.SendCheatExitTournament(Then<PlayerAccountDto>([this](const auto&) {
                                                   Logger::LogLeaderboard("SendCheatExitTournament success");
                                                   _services.Launcher.ResetTournamentCheat();
                                               }),
                                               [](const CommandResponse& response) {
                                                   Logger::LogLeaderboard("SendCheatExitTournament fail " +
                                                                          response.Data.value_or(""));
                                               });
}
