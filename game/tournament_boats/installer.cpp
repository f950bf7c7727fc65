#include "game/tournament_boats/installer.h"

#include "game/frame/settings/shipped_config.h"
#include "game/storage/saved_tables.h"
#include "game/tournament_boats/boat_analytics.h"
#include "game/tournament_boats/boat_calendar.h"
#include "game/tournament_boats/boat_configs.h"
#include "game/tournament_boats/boat_notifications.h"
#include "game/tournament_boats/boat_player.h"
#include "game/tournament_boats/boat_startup.h"
#include "game/tournament_boats/card_strip.h"
#include "game/tournament_boats/cheats.h"
#include "game/tournament_boats/greeting_rules.h"
#include "game/tournament_boats/league_service.h"
#include "game/tournament_boats/level_feature.h"
#include "game/tournament_boats/map_icon.h"
#include "game/tournament_boats/rivals.h"
#include "game/tournament_boats/window_actions.h"

static void BindConfiguration(Container& game) {
    BindShippedConfig<TournamentBoatConfigAsset>(game, "config/tournament-boats");
    game.Bind<TournamentBoatRivalConfigAsset>().To<IExportedConfigAsset>();
    game.Bind<TournamentBoatLeagueConfigAsset>().To<IExportedConfigAsset>();
    game.Bind<TournamentBoatPointRewardConfigAsset>().To<IExportedConfigAsset>();
    game.Bind<TournamentBoatGeneralBotConfigAsset>().ToAll().ToItself();
    game.Bind<TournamentBoatConfigsInformer>().ToAll().ToItself();
}

static void BindRace(Container& game) {
    BindTables<TournamentBoatDataModel, TournamentGroupMemberDataModel>(game);
    game.Bind<TournamentBoatDataModelRequester>().ToAll().ToItself();
    game.Bind<TournamentBoatGroupMemberDataModelTableRequester>().ToAll().ToItself();
    game.Bind<TournamentBoatPlayerModelApplicator>().ToAll().ToItself();
    game.Bind<TournamentBoatUserActivityInformer>().ToAll();
    game.Bind<TournamentBoatBotService>().ToItself();
    game.Bind<TournamentBoatCalendar>().ToItself();
    game.Bind<TournamentBoatAvailableLevelChecker>().ToItself();
    game.Bind<TournamentBoatTimer>().ToAll().ToItself();
    game.Bind<TournamentBoatInformer>().ToAll().ToItself();
    game.Bind<TournamentBoatLeagueService>().ToAll().ToItself();
    game.Bind<TournamentBoatQualificationChecker>().ToAll();
    game.Bind<TournamentBoatAnalyticsEventObserver>().ToItself();
    game.Bind<TournamentBoatRunner>().ToAll().ToItself();
    game.Bind<TournamentBoatAddPointsCoreGame>().ToAll().ToItself();
}

static void BindViews(Container& game) {
    game.Bind<TournamentBoatIconProvider>().ToAll();
    game.Bind<CanShowTournamentBoatElementChecker>().ToAll();
    game.Bind<TournamentBoatCardFeature>().ToAll();
    game.Bind<TournamentBoatLevelFeature>().ToAll();
    game.Bind<TournamentBoatAdditionalWindowActionHandler>().ToAll();
}

static void BindCheats(Container& game) {
    game.Decorate<ITournamentBoatUserActivityInformer, TournamentBoatUserActivityCheatInformer>().ToItself();
    game.Decorate<ITournamentBoatQualificationChecker, TournamentBoatQualificationCheckerCheat>()
        .To<TournamentBoatQualificationCheckerCheat, IChangeLevelResultListener>();
}

void InstallBoats(Container& game) {
    BindConfiguration(game);
    BindRace(game);
    BindViews(game);
    BindCheats(game);
    game.Bind<TournamentBoatStartNotificationStrategy>().To<INotificationStrategy>();
    game.Bind<TournamentBoatEndStartNotificationStrategy>().To<INotificationStrategy>();
}
