#include "engine/data/database.h"
#include "game/cheats/cheat_panel.h"
#include "game/frame/scenes/load_scene.h"
#include "game/tournament_boats/boat_calendar.h"
#include "game/tournament_boats/boat_player.h"
#include "game/tournament_boats/cheats.h"
#include "game/tournament_boats/league_service.h"
#include "game/ui/widgets/timer_views.h"

namespace {

struct BoatsTabServices {
    TournamentBoatCheatCalendar Calendar;
    TournamentBoatUserActivityCheatInformer& Activity;
    TournamentBoatQualificationCheckerCheat& Qualification;
    TournamentBoatInformer& Informer;
    TournamentBoatPlayerModelApplicator& Player;
    TournamentBoatBotService& Rivals;
    TournamentBoatLeagueService& League;
    TournamentBoatTimer& Timer;
    IFormattedTimeProvider& FormattedTime;
    ILoadScreenPresenter& Scenes;
    Database& Save;
};

/// Begins and ends boat races. What changes their course loads the town anew, as the races look around only there.
class BoatsTab final : public CheatTabOf<BoatsTabServices> {
    void Build(CheatForm& form) override {
        _state = &form.AddText();
        CheatForm& time = form.AddLine();
        time.AddText("Time left");
        _timeLeft = &time.AddText().Object().Add<AutoFormatTimerView>();
        _timeLeft->OnFieldsRead();
        _timeLeft->SetFormatProvider(Services().FormattedTime);

        CheatForm& period = form.AddLine();
        _start = &period.AddButton("Start tournament");
        _start->Clicked.Subscribe(this, &BoatsTab::CheatStartTournament);
        _finish = &period.AddButton("Finish tournament");
        _finish->Clicked.Subscribe(this, &BoatsTab::FinishTournament);
        CheatForm& race = form.AddLine();
        _finishTrack = &race.AddButton("Finish race");
        _finishTrack->Clicked.Subscribe(this, &BoatsTab::StopCurrentTrack);
        _qualify = &race.AddButton("Qualify");
        _qualify->Clicked.Subscribe(this, &BoatsTab::FinishQualification);
        _points = &form.AddInput("Points", CheatInputKind::Number);
        _points->Entered.Subscribe(this, [this] {
            SetPoints(_points->Number());
            OnShown();
        });
        BuildWhoHeIs(form);
        _rivals = &form.AddText();
    }
    void BuildWhoHeIs(CheatForm& form) {
        form.AddText("League");
        _league = &form.AddChoiceOf<TournamentBoatLeagueType>();
        _league->Changed.Subscribe(this, [this](int) {
            const TournamentBoatDataModel& player = Services().Player.Row();
            Services().Player.ChangeLeague(ChosenOf<TournamentBoatLeagueType>(*_league), player.GroupId,
                                           player.UserActivityType);
            OnShown();
        });
        _useCheat = &form.AddToggle("The next race takes him for");
        _useCheat->Changed.Subscribe(this, [this](bool isOn) {
            Services().Activity.UseCheat = isOn;
            OnShown();
        });
        CheatForm& kind = form.AddLine();
        _activity = &kind.AddChoiceOf<TournamentBoatUserActivityType>();
        _activity->Changed.Subscribe(this, [this](int) {
            Services().Activity.ActivityType = ChosenOf<TournamentBoatUserActivityType>(*_activity);
            OnShown();
        });
        _payable = &kind.AddChoiceOf<TournamentBoatPayableUserType>();
        _payable->Changed.Subscribe(this, [this](int) {
            Services().Activity.PaymentType = ChosenOf<TournamentBoatPayableUserType>(*_payable);
            OnShown();
        });
    }

    // ---- What is seen

    void OnShown() override {
        Services().Timer.BindView(_timeLeft.Get());
        ShowState();
        ShowRivals();
        const TournamentBoatDataModel& player = Services().Player.Row();
        TournamentBoatStatus status = Services().Informer.LocalStatus();
        bool isRacing = player.UserState == UserTournamentBoatState::RaceParticipant;
        _points->SetNumber(player.Points);
        _points->SetInteractable(isRacing);
        ShowChosen(*_league, player.LeagueType.Get());
        SetUsable(*_league, !isRacing && status == TournamentBoatStatus::Running);
        _useCheat->SetOnSilently(Services().Activity.UseCheat);
        _useCheat->SetInteractable(!isRacing);
        ShowChosen(*_activity, Services().Activity.ActivityType);
        ShowChosen(*_payable, Services().Activity.PaymentType);
        for (Dropdown* choice : {_activity.Get(), _payable.Get()})
            SetUsable(*choice, !isRacing && Services().Activity.UseCheat);
        SetUsable(*_finishTrack, isRacing);
        SetUsable(*_finish, status == TournamentBoatStatus::Running);
        SetUsable(*_start, status == TournamentBoatStatus::Waiting);
        SetUsable(*_qualify, player.UserState == UserTournamentBoatState::Qualification);
    }
    void OnHidden() override { Services().Timer.UnBindView(_timeLeft.Get()); }

    void ShowState() {
        const TournamentBoatDataModel& player = Services().Player.Row();
        _state->SetText(Escape(
            Format("{0}, {1}\nLeague: {2}, {3} points long", Services().Informer.LocalStatus(), player.UserState.Get(),
                   Services().League.CurrentLeague(), Services().League.TrackLenght()) +
            Format(", {0}\nActivity in this race: {1}\n",
                   Services().League.IsLeagueFinished() ? "finished" : "not finished", player.UserActivityType.Get()) +
            Format("Current Activity : {0}\nCurrent Payment : {1}", Services().Activity.CalculateUserActivity(),
                   Services().Activity.CalculateUserPayable())));
    }
    void ShowRivals() {
        std::string text;
        for (const auto& rival : Services().Rivals.GetBots())
            text += Format("{0} : {1}\npoints: {2} last check time: {3}\n", rival->MemberId.Get(),
                           rival->AvatarId.Get(), rival->Score.Get(), DateForDevelopers(rival->LastCheckTime));
        _rivals->SetText(Escape(text));
    }

    // ---- What it does

    void Reload() {
        Panel().HidePanel();
        Services().Scenes.LoadScene(SceneType::Meta, KitchenNameType::None);
    }
    void CheatStartTournament() {
        Services().Calendar.AddCheatDate();
        Reload();
    }
    void FinishTournament() {
        Services().Save.SaveTogether("the end of the boat races", [this] {
            Services().Calendar.RemoveCurrentDate();
            Services().Player.EndPeriod();
        });
        Reload();
    }
    void FinishQualification() {
        Services().Qualification.UseCheatQualification = true;
        Reload();
    }
    void SetPoints(int points) { Services().Player.SetPointsPlace(points, Services().League.GetCurrentUserPlace()); }
    /// The first three reach the finish.
    void StopCurrentTrack() {
        Services().Save.SaveTogether("the finish of a boat race", [this] {
            int finish = Services().League.TrackLenght();
            std::vector<TournamentBoatMember> members = Services().League.GetMembers();
            if (members.size() > TournamentBoatLeagueService::LastWinner)
                members.resize(TournamentBoatLeagueService::LastWinner);
            for (const TournamentBoatMember& member : members) {
                if (member.IsPlayer) SetPoints(finish);
                for (const auto& rival : Services().Rivals.GetBots()) {
                    if (rival->MemberId != member.BotId) continue;
                    rival->Score = finish;
                    rival->LastCheckTime = DeviceClock::Now();
                }
            }
            Services().Rivals.SaveBots();
        });
        Reload();
    }

    Ref<Label> _state, _rivals;
    Ref<AutoFormatTimerView> _timeLeft;
    Ref<Button> _start, _finish, _finishTrack, _qualify;
    Ref<CheatInput> _points;
    Ref<Toggle> _useCheat;
    Ref<Dropdown> _league, _activity, _payable;
};
CHEAT_TAB(TournamentBoat, BoatsTab, SceneType::Meta)

} // namespace
