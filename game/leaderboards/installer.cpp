#include "game/leaderboards/installer.h"

#include "engine/inject/container.h"
#include "game/frame/scenes/scene_feature.h"
#include "game/frame/settings/shipped_config.h"
#include "game/leaderboards/analytics.h"
#include "game/leaderboards/greeting_rules.h"
#include "game/leaderboards/leaderboard_settings.h"
#include "game/leaderboards/leagues.h"
#include "game/leaderboards/level_feature.h"
#include "game/leaderboards/notifications.h"
#include "game/leaderboards/server/local_leaderboards.h"
#include "game/leaderboards/startup.h"
#include "game/leaderboards/ui/map_icon.h"
#include "game/leaderboards/ui/town_rows.h"
#include "game/lessons/lesson_choice.h"
#include "game/storage/saved_tables.h"

namespace {

/// Only the kitchen knows who gets a dish, and each scene has a spinner of its own.
class LeaderboardInScenes final : public ISceneFeature {
public:
    void Install(Container& scene, SceneType type) override {
        if (type == SceneType::Core) scene.Bind<LeaderboardPointTracker>().ToAll().Eager();
        if (type == SceneType::Meta) scene.Bind<LeaderboardMapIconProvider>().ToAll();
    }
};

void InstallClient(Container& game) {
    game.Bind<AuthFacade>().ToItself();
    game.Bind<HttpConnection>().ToItself();
    game.Bind<LeaderboardUserDataStorage>().ToItself();
    game.Bind<LeaderboardAuthenticator>().ToItself();
    game.Bind<LeaderboardCommandFacade>().ToItself();
    game.Bind<LeaderboardConnector>().To<LeaderboardConnector, ISpinnerListener>();
    game.Bind<LocalLeaderboards>().ToItself().Eager();
}

void InstallSeason(Container& game) {
    BindShippedConfig<LeagueConfig>(game, "config/leagues");
    BindShippedConfig<TutorialConfigModel>(game, "config/tutorials/Leagues");
    BindTables<LeaderboardDataModel, LeaderboardAvatarsDataModel>(game);
    game.Bind<LeaderboardModelDataTableRequester>()
        .To<LeaderboardModelDataTableRequester, IUserProgressDataTableCleaner>();
    game.Bind<LeaderboardAvatarsModelDataTableRequester>()
        .To<LeaderboardAvatarsModelDataTableRequester, IUserProgressDataTableCleaner>();
    game.Bind<LeaderboardConfigProvider>().To<LeaderboardConfigProvider, ILeaderboardConfigProvider>();
    game.Bind<LeaderboardModel>().To<LeaderboardModel, ILeaderboardModel>();
    game.Bind<LeaderboardTournamentTimer>().ToItself();
    game.Bind<LeaderboardMissedTournamentStateProvider>().ToItself();
    game.Bind<LeaderboardAvailableLevelChecker>().ToItself();
    game.Bind<LeaderboardPointApplier>().ToItself();
    game.Bind<LeaderboardInScenes>().ToAll();
    game.Bind<LeaderboardEnterService>().To<LeaderboardEnterService, ISpinnerListener>();
    game.Bind<LeaderboardAvatarsService>().ToItself();
    game.Bind<LeaderboardMemberService>().To<LeaderboardMemberService, ISpinnerListener>();
    game.Bind<LeaderboardAnalyticsObserver>().ToItself();
    game.Bind<LeaderboardAuthAnalytics>().ToItself();
    game.Bind<LeaderboardRewardsGiver>().To<LeaderboardRewardsGiver, ISpinnerListener>();
    game.Bind<LeaderboardTournamentResultSaver>().ToItself();
    game.Bind<LeaderboardShowResultTournamentEndHandler>().ToItself();
    game.Bind<LeaderboardLauncher>().ToItself();
    game.Bind<LeaderboardStartup>().ToAll();
}

} // namespace

void InstallLeaderboards(Container& game) {
    InstallClient(game);
    InstallSeason(game);
    game.Bind<CanShowWindowElementCheckerLeaderboard>().ToAll();
    game.Bind<LeaderboardLevelFeature>().ToAll();
    game.Bind<LeaderboardTownRows>().ToAll();
    game.Bind<LeaderboardStartNotificationStrategy>().To<INotificationStrategy>();
    game.Bind<LeaderboardEndNotificationStrategy>().To<INotificationStrategy>();
}
