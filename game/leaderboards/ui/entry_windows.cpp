#include "game/leaderboards/ui/entry_windows.h"

#include "engine/device/reachability.h"
#include "engine/scene/component_class.h"
#include "game/leaderboards/leagues.h"
#include "game/leaderboards/ui/league_windows.h"
#include "game/lessons/lesson.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/spinner_window.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(LeaderboardAuthorizationWindowView)
COMPONENT(LeaderboardNoConnectionWindowView)
COMPONENT(LeaderboardMainWindowView)
WINDOW_CONTROLLER(LeaderboardAuthorizationWindow, LeaderboardAuthorizationWindowController)
WINDOW_CONTROLLER(LeaderboardNoConnectionWindow, WindowController)
WINDOW_CONTROLLER(LeaderboardInfoWindow, WindowController)
WINDOW_CONTROLLER(LeaderboardMainWindow, WindowController)

// ---- Does the player want to join?

void LeaderboardAuthorizationWindowController::OnInitialized(const CustomObject&) {
    MyView().OnJoin().Subscribe(this, &LeaderboardAuthorizationWindowController::OnJoin);
}

void LeaderboardAuthorizationWindowController::OnJoin() {
    Services().AuthAnalytics.TriesCount++;
    _analyticsData.IsClickAuthorizationBtn = true;
    Services().Spinner.ShowSpinner();
    Ref<LeaderboardAuthorizationWindowController> self = this;
    Services().Entry.Enter(
        [self] {
            if (!self || self->Services().Spinner.SpinnerHideByTimeOut()) return;
            self->Services().AuthAnalytics.SendAuthAnalytics();
            self->GoOn(WindowType::LeaderboardMainWindow);
        },
        [self](LeaderboardConnectResult why) {
            if (!self || self->Services().Spinner.SpinnerHideByTimeOut()) return;
            self->_analyticsData.ConnectionProblem = NameOf(why);
            self->GoOn(WindowType::LeaderboardNoConnectionWindow);
        });
}

void LeaderboardAuthorizationWindowController::GoOn(WindowType next) {
    Services().Spinner.HideSpinner();
    OnActionDone(CreateArgs(WindowActionType::Show, CustomObject(next)));
}

void LeaderboardAuthorizationWindowController::OnActionDone(const WindowActionArgs& args) {
    if (args.ActionType == WindowActionType::CloseWindow) _analyticsData.IsClickAuthorizationBtn = false;
    WindowControllerOf::OnActionDone(args);
}

void LeaderboardAuthorizationWindowController::Close() {
    if (!IsClosed()) {
        _analyticsData.League = Services().Season->LeagueType;
        Services().Analytics.AuthorizationWindowAnalytic(_analyticsData);
    }
    WindowControllerOf::Close();
}

// ---- Nobody answers

void LeaderboardNoConnectionWindowView::OnInitialized(const CustomObject&) {
    bool isOffline = Services().Reachability.State() == ReachabilityState::None;
    _descriptionText->SetKey(isOffline ? _noConnectionKey : _workOnServerKey);
}

// ---- The seven leagues

void LeaderboardMainWindowView::OnInitialized(const CustomObject&) {
    _timerView->SetFormatProvider(ViewProviders().FormattedTimeProvider());
    for (const LeagueDefinition& league : Services().Leagues.Leagues)
        if (auto* icon =
                PrefabFactory().Create<MainWindowLeagueIconView>(PrefabType::MainWindowLeagueIconView, _content.Get()))
            icon->InitView(league, Services().Season->LeagueType);
    Services().Timer.BindView(this);
    SetTimeLeft(static_cast<float>(Services().Timer.SecondsToEnd()));
}

void LeaderboardMainWindowView::Show() {
    WindowViewOf::Show();
    Services().Tutorials.OnTutorialEvent(TutorialStartEventType::LeaderboardMainWindowShown, {});
}

void LeaderboardMainWindowView::SetTimeLeft(float seconds) {
    _timerView->SetSecondsLeft(std::max(seconds, 0.0f));
    if (seconds <= 0 && !std::exchange(_isOver, true)) CloseWindow();
}

namespace {

/// The player learns where he can read how the leagues work.
class LeaderboardMainWindowTutorial final : public Lesson {
public:
    struct Services {
        LessonServices Lesson;
    };
    explicit LeaderboardMainWindowTutorial(const Services& services)
        : Lesson(TutorialNameType::LeaderboardMainWindowTutorial, services.Lesson) {}

protected:
    Task<> Teach() override {
        co_await Delay(0.2f);
        IWindowController* window = WindowControllers().GetController(WindowType::LeaderboardMainWindow);
        auto* view =
            window && window->WindowObject() ? window->WindowObject()->FindBelow<LeaderboardMainWindowView>() : nullptr;
        if (!view) {
            Logger::LogError(
                "LeaderboardMainWindowTutorial: can't find button with mark LeaderboardMainWindowInfoButton");
            Progress().SaveTutorial(Name());
            co_return;
        }
        Ref<Button> info = &view->InfoButton();
        co_await Show(Screen().Say(1, DirectionType::DownCenter).TapOn(&info->Object(), {.Size = 100}));
        Progress().SaveTutorial(Name());
        Finish();
        if (info) info->Clicked();
    }
};
WINDOW_SCENARIO(LeaderboardMainWindowTutorial, LeaderboardMainWindowTutorial)

} // namespace
