#include "engine/inject/container.h"
#include "game/assembly/installers.h"
#include "game/level/boosters/booster_statistic.h"
#include "game/level/boosters/endless_boosters.h"
#include "game/level/boosters/views/restriction_booster_views.h"
#include "game/level/district_settings.h"
#include "game/level/leave_level.h"
#include "game/level/level_events.h"
#include "game/level/level_progress.h"
#include "game/level/level_result.h"
#include "game/level/lives/close_app_penalty.h"
#include "game/level/lives/first_endless_life.h"
#include "game/level/lives/user_health.h"
#include "game/level/restaurant_reward.h"
#include "game/level/stage_progress.h"
#include "game/meta/metagame_availability.h"

void LevelsInstaller::InstallBindings(Container& container) {
    container.Bind<UserHealthFacade>().ToAll();
    container.Bind<EndlessLifeRewardChecker>().ToAll();
    container.Bind<HealthPointsLockedStateProvider>().ToItself();
    container.Bind<UserHealthCloseAppHandler>().ToItself();
    container.Bind<UserHealthPreInitializer>().ToAll();

    container.Bind<LevelResultProvider>().ToAll();
    container.Bind<StageProgressLevelResultHandler>().ToAll();
    container.Bind<CurrentDistrictSettingsProvider>().ToAll();
    container.Bind<NextLevelUnlocker>().ToAll();
    container.Bind<LevelEventAvailabilityProvider>().ToAll();
    container.Bind<OpenRestaurantRewardProvider>().ToAll();
    container.Bind<AutoLoadLevelVisitor>().ToItself();
    container.Bind<MetagameAvailabilityProvider>().ToAll();

    container.Bind<UsedBoosterProvider>().ToAll();
    container.Bind<EndlessBoosterTimerBuilder>().ToAll();
    container.Bind<EndlessBoosterStorage>().ToAll();
    container.Bind<RestrictionBoosterModelProvider>().ToAll();
}
