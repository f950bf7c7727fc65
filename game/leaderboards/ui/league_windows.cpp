#include "game/leaderboards/ui/league_windows.h"

#include "engine/scene/component_class.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/frame/log/logger.h"
#include "game/leaderboards/leagues.h"
#include "game/leaderboards/rewards.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(LeaderBoardUpdateLeagueWindowView)
COMPONENT(MainWindowLeagueIconView)
WINDOW_CONTROLLER(LeaderBoardUpdateLeague, LeaderBoardLeagueWindowController)

// ---- What is seen

void LeaderBoardUpdateLeagueWindowView::SetActiveLeague(const LeagueDefinition* league) {
    _leagueLabel->SetKey(league ? league->NameKey : "");
    _icon->SetPicture(league ? Pictures::Get(league->Icon.Key()) : nullptr);
    _back->SetPicture(league ? Pictures::Get(league->Back.Key()) : nullptr);
}

void LeaderBoardUpdateLeagueWindowView::SetTexts(const std::string& change) {
    _titleLabel->SetKey("wnd.LeaderBoardUpdateLeague." + change + "Title");
    _messageText->SetKey("wnd.LeaderBoardUpdateLeague." + change + "Message");
}

void MainWindowLeagueIconView::InitView(const LeagueDefinition& league, LeagueType mainLeague) {
    _leagueImage->SetPicture(Pictures::Get(league.Icon.Key()));
    constexpr float Larger = 1.2f;
    bool isOwn = league.League == mainLeague;
    _shineImage->SetActive(isOwn);
    if (isOwn) Object().SetLocalScale(Larger);
}

// ---- What is done

void LeaderBoardLeagueWindowController::OnInitialized(const CustomObject&) {
    LeaderboardTournamentResult result = Services().TournamentResultSaver.GetTournamentResult();
    Logger::LogLeaderboard(Format("Last League {0} Next League {1}", result.LastPlayedLeague, result.NextLeague));
    if (result.NextLeague == LeagueType::None) {
        result.NextLeague = result.LastPlayedLeague; // nobody has told it: the true one comes with the next visit
    } else {
        Services().Season->IsResultToBeSeen = false;
        Services().Season.Save();
    }
    MyView().SetActiveLeague(Services().LeagueConfig.GetConfig(result.NextLeague));
    MyView().SetTexts(result.NextLeague > result.LastPlayedLeague    ? "up"
                      : result.NextLeague == result.LastPlayedLeague ? "stay"
                                                                     : "down");
}
