#include "engine/inject/container.h"
#include "game/assembly/installers.h"
#include "game/assembly/null_forms/features.h"
#include "game/assembly/null_forms/town.h"
#include "game/offers/installer.h"

static void BindNullForms(Container& container) {
    container.Bind<NullDialogues>().To<IDialogueCommandExecutionStrategy, INullForm>();
    container.Bind<NullGameEvents>()
        .To<IRuntimeGameEventProvider, IGameEventStateObserver, IGameEventsNotificationFacade, INullForm>();
    container.Bind<NullDailyGifts>().To<IDailyGiftAvailabilityProvider, IGiftsCalendarInformer, INullForm>();
    container.Bind<NullOffers>().To<IOfferAdaptiveShowPoint, IOfferModel, IOfferModelInformer, INullForm>();
    container.Bind<NullPiggyBank>()
        .To<IPiggyBankModel, IPiggyBankLoader, IPiggyBankInspector, IPiggyBankInformer, IPiggyBankApplier, INullForm>();
    container.Bind<NullTournamentResult>().To<ILeaderboardTournamentResultSaver, INullForm>();
    container.Bind<NullAlternativeLevelProgressInformer>().To<IAlternativeLevelProgressInformer, INullForm>();
}

/// Each of them lies wholly in its own folder. Who stands first here comes first: beside the card of a level, before it
/// begins, when the mascot warns, and in the window of a won level. A game without one of them is a game without its
/// line.
void FeaturesInstaller::InstallBindings(Container& container) {
    BindNullForms(container);
    InstallOffers(container);
}

void GameEventSystemInstaller::InstallBindings(Container& container) {
    container.Bind<NullGameEventLauncher>().To<IGameEventLauncher, INullForm>();
}
