// Which window follows which, in the town.
#include "game/leaderboards/ui/town_rows.h"

void LeaderboardTownRows::InitActions(WindowScenario& town) {
    using Action = WindowActionType;
    using Window = WindowType;
    constexpr Window Qualification = Window::LeaderboardQualificationWindow, Table = Window::LeaderboardTableWindow,
                     Main = Window::LeaderboardMainWindow, Reward = Window::LeaderboardLeagueRewardWindow,
                     Join = Window::LeaderboardAuthorizationWindow, League = Window::LeaderBoardUpdateLeague;
    town.AddGreeting(Qualification);
    town.AddReplacing(Qualification, Action::ShowHealthPointsWindow, Window::HealthPointWindow);
    town.AddReplacing(Qualification, Action::OnAddMetagameWindowOpenSelectLevelWindow, Window::SelectLevelWindow);
    town.AddReplacing(Qualification, Action::LeaderboardQualificationShowReward,
                      Window::LeaderboardQualificationRewardWindow);
    town.AddReplacing(Window::LeaderboardQualificationRewardWindow, Action::CloseWindow, Join);
    town.AddReplacing(Main, Action::CloseWindow, Table);
    town.AddReplacing(Main, Action::LeaderboardMainShowClick, Table);
    town.AddOpening(Main, Action::LeaderboardMainInfoClick, Window::LeaderboardInfoWindow);
    town.AddReplacing(Table, Action::ShowInfo, Window::LeaderboardInfoWindow);
    town.AddReplacing(Table, Action::LeaderboardTableShowReward, Reward);
    town.AddReplacing(Reward, Action::CloseWindow, League);
    // The last two may stand in the place of a window that has greeted him.
    for (Window window : {Join, Table, League, Window::LeaderboardNoConnectionWindow, Window::LeaderboardInfoWindow})
        town.AddGreeting(window);
    for (Window window : {Join, Table}) town.AddNamed(window);
}
