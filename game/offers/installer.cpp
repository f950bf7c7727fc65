#include "game/offers/installer.h"

#include "engine/inject/container.h"
#include "game/offers/greeting_rules.h"
#include "game/offers/offer_notifications.h"
#include "game/offers/piggy_bank_win_feature.h"

void InstallOffers(Container& game) {
    game.Bind<DailyGiftGreeting>().ToAll();
    game.Bind<DailyGiftMorningNotificationStrategy>().To<INotificationStrategy>();
    game.Bind<DailyGiftEveningNotificationStrategy>().To<INotificationStrategy>();

    game.Bind<OfferGreeting>().ToAll();
    game.Bind<SpecialOfferStartNotificationStrategy>().To<INotificationStrategy>();
    game.Bind<SpecialOfferSoonEndNotificationStrategy>().To<INotificationStrategy>();

    game.Bind<PiggyBankGreeting>().ToAll();
    game.Bind<PiggyBankWinFeature>().ToAll();
    game.Bind<PiggyBankSoonEndNotificationStrategy>().To<INotificationStrategy>();
}
