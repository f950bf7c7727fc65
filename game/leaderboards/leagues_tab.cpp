#include "engine/base/numbers.h"
#include "game/cheats/cheat_tab.h"
#include "game/leaderboards/cheats.h"
#include "game/leaderboards/server_page.h"
#include "game/leaderboards/startup.h"

namespace {

struct LeaguesTabServices {
    LeaderboardModel& Season;
    LeaderboardPointApplier& Points;
    LeaderboardUpdateCalendarDateDefCheat& Calendar;
    LeaderboardLauncher& Launcher;
    LeaderboardServerPage::Services Server;
};

/// The player's season here, and that of the server.
class LeaguesTab final : public CheatTabOf<LeaguesTabServices> {
    void Build(CheatForm& form) override {
        CheatForm& pages = form.AddLine();
        _seasonButton = &pages.AddButton("Season");
        _seasonButton->Clicked.Subscribe(this, [this] { ShowPage(false); });
        _serverButton = &pages.AddButton("Server");
        _serverButton->Clicked.Subscribe(this, [this] { ShowPage(true); });
        CheatForm& season = form.AddList();
        _seasonPage = &season.Object();
        BuildSeason(season);
        CheatForm& server = form.AddList();
        _serverPage = &server.Object();
        _server = std::make_unique<LeaderboardServerPage>(Services().Server, server);
    }
    void BuildSeason(CheatForm& form) {
        _state = &form.AddText();
        _reset = &form.AddButton("");
        _reset->Clicked.Subscribe(this, [this] {
            Services().Calendar.TryInsertDate();
            Services().Launcher.Launch();
            ShowSeason();
        });
        _points = &form.AddInput("Points", CheatInputKind::Number);
        _points->Entered.Subscribe(this, [this] {
            Services().Points.ApplyPoints(AddClamped(_points->Number(), -Services().Season->Points));
            ShowSeason();
        });
        _start = &form.AddInput("Start (UTC)", CheatInputKind::Date);
        _start->Entered.Subscribe(this, [this] { Change(Services().Season->StartDate, _start->Date()); });
        _end = &form.AddInput("End (UTC)", CheatInputKind::Date);
        _end->Entered.Subscribe(this, [this] { Change(Services().Season->EndDate, _end->Date()); });
        _wasShown = &form.AddToggle("Qualification window was shown");
        _wasShown->Changed.Subscribe(
            this, [this](bool wasShown) { Change(Services().Season->QualificationWindowWasShow, wasShown); });
    }
    void OnShown() override { ShowPage(_isServerChosen); }

    void ShowPage(bool isServer) {
        _isServerChosen = isServer;
        ShowIsChosen(*_seasonButton, !isServer);
        ShowIsChosen(*_serverButton, isServer);
        _seasonPage->SetActive(!isServer);
        _serverPage->SetActive(isServer);
        isServer ? _server->OnShown() : ShowSeason();
    }

    template <class T>
    void Change(Tracked<T>& field, const T& value) {
        field = value;
        Services().Season.Save();
    }
    void ShowSeason() {
        const LeaderboardModel& season = Services().Season;
        _state->SetText(Format("RewardStatus : {0}\nStage : {1}\nPlace : {2}", season->RewardStatus.Get(),
                               season->Stage.Get(), season->Place.Get()));
        SetCaption(*_reset, season.IsActive() ? "Активен" : "Неактивен. Клик чтобы перезагрузить модель");
        SetUsable(*_reset, !season.IsActive());
        _points->SetNumber(season->Points);
        _start->SetDate(season->StartDate);
        _end->SetDate(season->EndDate);
        _wasShown->SetOnSilently(season->QualificationWindowWasShow);
        for (CheatInput* input : {_points.Get(), _start.Get(), _end.Get()}) input->SetInteractable(season.IsActive());
        _wasShown->SetInteractable(season.IsActive());
    }

    Ref<Button> _seasonButton, _serverButton, _reset;
    Ref<SceneObject> _seasonPage, _serverPage;
    std::unique_ptr<LeaderboardServerPage> _server;
    bool _isServerChosen = false;
    Ref<Label> _state;
    Ref<CheatInput> _points, _start, _end;
    Ref<Toggle> _wasShown;
};
CHEAT_TAB(LeaderBoard, LeaguesTab, SceneType::Meta)

} // namespace
