#include "game/events/installer.h"

#include "engine/inject/container.h"
#include "game/events/card_icons.h"
#include "game/events/cascading/installer.h"
#include "game/events/cookies/installer.h"
#include "game/events/event_notifications.h"
#include "game/events/event_reports.h"
#include "game/events/game_event_availability.h"
#include "game/events/game_event_launcher.h"
#include "game/events/icecream/installer.h"
#include "game/events/pictures/installer.h"
#include "game/events/running_events.h"
#include "game/events/town_greetings.h"
#include "game/frame/settings/shipped_config.h"
#include "game/frame/time/date_timer.h"
#include "game/lessons/lesson_choice.h"

namespace {

/// The timers of the events run in every scene, and are seen wherever the time of an event is shown.
class GameEventTimerBuilder final : public DateBasedTimerBuilder<GameEventType> {
public:
    GameEventTimerBuilder(IProjectAlwaysTickManager& updateManager, ProxyTimerViewStorage<GameEventType>& timerViews)
        : DateBasedTimerBuilder(updateManager, timerViews) {}
};

} // namespace

/// Each kind of event lies in its own folder. A game without one is a game without its line here.
void InstallGameEvents(Container& game) {
    BindShippedConfig<TutorialConfigModel>(game, "config/tutorials/Events");
    game.Bind<GameEventConfigProvider>().ToAll();
    game.Bind<GameEventAvailabilityProvider>().ToAll();
    game.Bind<ProxyTimerViewStorage<GameEventType>>().ToItself();
    game.Bind<GameEventTimerBuilder>().ToAll();
    game.Bind<GameEventStateObserver>().ToItself();
    game.Bind<RunningEventsStrategyProvider>().ToAll().ToItself();
    game.Bind<GameEventLauncher>().ToAll().ToItself();
    game.Bind<GameEventsInTown>().ToAll();
    game.Bind<GameEventsOnCard>().ToAll();

    game.Bind<GameEventsNotificationFacade>().ToAll();
    game.Bind<GameEventStartNotificationStrategy>().To<INotificationStrategy>();
    game.Bind<GameEventSoonEndNotificationStrategy>().To<INotificationStrategy>();
    game.Bind<GameEventsAnalyticsProvider>().ToAll();

    InstallCookieHunt(game);
    InstallPictures(game); // who warns of a loss first: the jar is never empty while a picture has colours
    InstallCookieJar(game);
    InstallIceCream(game);
}
