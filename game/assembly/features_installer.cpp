#include "engine/inject/container.h"
#include "game/alternative_levels/installer.h"
#include "game/assembly/installers.h"
#include "game/events/installer.h"
#include "game/leaderboards/installer.h"
#include "game/offers/installer.h"
#include "game/tournament_boats/installer.h"

/// Each of them lies wholly in its own folder. Who stands first here comes first: beside the card of a level, before it
/// begins, when the mascot warns, and in the window of a won level. A game without one of them is a game without its
/// line.
void FeaturesInstaller::InstallBindings(Container& container) {
    InstallBoats(container);
    InstallGameEvents(container);
    InstallLeaderboards(container);
    InstallAlternativeLevels(container);
    InstallOffers(container);
}
