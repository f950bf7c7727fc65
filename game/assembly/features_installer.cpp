#include "engine/inject/container.h"
#include "game/assembly/installers.h"
#include "game/assembly/null_forms/features.h"
#include "game/assembly/null_forms/town.h"

void FeaturesInstaller::InstallBindings(Container& container) {
    container.Bind<NullDialogues>().To<IDialogueCommandExecutionStrategy, INullForm>();
    container.Bind<NullRunningEventsStrategyProvider>().To<IRunningEventsStrategyProvider, INullForm>();
    container.Bind<NullGameEvents>()
        .To<IRuntimeGameEventProvider, IGameEventStateObserver, IGameEventsNotificationFacade, INullForm>();
    container.Bind<NullCascadingEventOrdersModel>().To<ICascadingEventOrdersModel, INullForm>();
    container.Bind<NullDailyGifts>().To<IDailyGiftAvailabilityProvider, IGiftsCalendarInformer, INullForm>();
    container.Bind<NullOffers>().To<IOfferAdaptiveShowPoint, IOfferModel, IOfferModelInformer, INullForm>();
    container.Bind<NullPiggyBank>()
        .To<IPiggyBankModel, IPiggyBankLoader, IPiggyBankInspector, IPiggyBankInformer, IPiggyBankApplier, INullForm>();
    container.Bind<NullLeaderboard>()
        .To<ILeaderboardModel, ILeaderboardModelLoader, ILeaderboardModelInformer, ILeaderboardConfigProvider,
            ILeaderboardRewardsGiver, ILeaderboardConnector, INullForm>();
    container.Bind<NullTournamentResult>().To<ILeaderboardTournamentResultSaver, INullForm>();
    container.Bind<NullTournamentBoats>()
        .To<ITournamentBoatInformer, ITournamentBoatPlayerInformer, ITournamentBoatLeagueInformer,
            ITournamentBoatLeagueService, ITournamentBoatConfigsInformer,
            ITournamentBoatSelectLevelViewControllerBuilder, INullForm>();
    container.Bind<NullAlternativeLevelProgressInformer>().To<IAlternativeLevelProgressInformer, INullForm>();
    container.Bind<NullAlternativeLevelTutorialLauncher>().To<IAlternativeLevelTutorialLauncher, INullForm>();
}

void GameEventSystemInstaller::InstallBindings(Container& container) {
    container.Bind<NullGameEventLauncher>().To<IGameEventLauncher, INullForm>();
}
