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
std::vector<void (*)(Container&)>& FeaturesInstaller::All() {
    static std::vector<void (*)(Container&)> all = {
        &InstallBoats, &InstallGameEvents, &InstallLeaderboards, &InstallAlternativeLevels, &InstallOffers,
    };
    return all;
}

void FeaturesInstaller::InstallBindings(Container& container) {
    for (auto install : All()) install(container);
}
