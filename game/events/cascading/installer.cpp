#include "game/events/cascading/installer.h"

#include "engine/inject/container.h"
#include "game/events/cascading/level_feature.h"
#include "game/events/cascading/orders.h"
#include "game/events/cascading/strategy.h"
#include "game/events/cascading/window.h"

void InstallCookieHunt(Container& game) {
    game.Bind<CascadingEvent>().ToAll();
    game.Bind<CookiesInLevel>().ToAll();
    game.Bind<CascadingEventLevelFeature>().ToAll();
    game.Bind<CascadingEventWindowActions>().ToAll();
    game.Bind<CascadingEventAnalyticsEventObserver>().ToItself();
}
