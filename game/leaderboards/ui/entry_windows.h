// On the way into the league: does the player want to join, what are the seven leagues, and what when nobody answers.
#pragma once
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/leaderboards/analytics.h"
#include "game/leaderboards/table_members.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/window_controller.h"

class ISpinnerWindow;
class ITutorialFacade;
class Reachability;
struct LeagueConfig;

class LeaderboardAuthorizationWindowView final : public WindowView {
public:
    Event<>& OnJoin() { return _authButton->Clicked; }
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Join", _authButton, Required);
    }

private:
    Ref<Button> _authButton;
};

struct LeaderboardAuthorizationInfrastructure {
    LeaderboardEnterService& Entry;
    ISpinnerWindow& Spinner;
    LeaderboardAnalyticsObserver& Analytics;
    LeaderboardAuthAnalytics& AuthAnalytics;
    LeaderboardModel& Season;
};

class LeaderboardAuthorizationWindowController final
    : public WindowControllerOf<LeaderboardAuthorizationInfrastructure, LeaderboardAuthorizationWindowView> {
public:
    void Close() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void OnJoin();
    void GoOn(WindowType next);

    LeaderboardAuthorizationAnalyticsData _analyticsData{.ConnectionProblem = "ok"};
};

struct LeaderboardNoConnectionInfrastructure {
    ::Reachability& Reachability;
};

class LeaderboardNoConnectionWindowView final : public WindowViewOf<LeaderboardNoConnectionInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Description", _descriptionText, Required);
        field("NoConnectionKey", _noConnectionKey, Required);
        field("WorkOnServerKey", _workOnServerKey, Required);
    }

private:
    Ref<Label> _descriptionText;
    std::string _noConnectionKey, _workOnServerKey;
};

struct LeaderboardMainInfrastructure {
    LeaderboardModel& Season;
    LeaderboardTournamentTimer& Timer;
    const ::LeagueConfig& Leagues;
    ITutorialFacade& Tutorials;
};

class LeaderboardMainWindowView final : public WindowViewOf<LeaderboardMainInfrastructure>, public ICustomTimerView {
public:
    Button& InfoButton() const { return *_infoButton; }
    void SetTimeLeft(float seconds) override;
    void Show() override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Info", _infoButton, Required);
        field("Leagues", _content, Required);
        field("Timer", _timerView, Required);
    }

protected:
    void OnInitialized(const CustomObject& payload) override;

private:
    Ref<Button> _infoButton;
    Ref<SceneObject> _content;
    Ref<AutoFormatTimerView> _timerView;
    bool _isOver = false;
};
