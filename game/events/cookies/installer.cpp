#include "game/events/cookies/installer.h"

#include "engine/inject/container.h"
#include "game/events/cookies/analytics.h"
#include "game/events/cookies/icons.h"
#include "game/events/cookies/level_feature.h"
#include "game/events/cookies/strategy.h"
#include "game/events/cookies/window.h"

void InstallCookieJar(Container& game) {
    game.Bind<LevelBonuses>().ToItself();
    game.Bind<CookieJarEvent>().ToAll();
    game.Bind<CookieJarLevelFeature>().ToAll();
    game.Bind<CookieJarIconProvider>().ToAll();
    game.Bind<CookieJarWindowActions>().ToAll();
    game.Bind<CookieJarAnalyticsEventObserver>().ToItself();
}
