#include "game/offers/installer.h"

#include "engine/inject/container.h"
#include "game/frame/scenes/scene_feature.h"
#include "game/frame/settings/shipped_config.h"
#include "game/lessons/lesson_choice.h"
#include "game/offers/daily_gift/daily_gift_analytics.h"
#include "game/offers/daily_gift/daily_gift_in_town.h"
#include "game/offers/daily_gift/daily_gift_window.h"
#include "game/offers/gifts_calendar/gifts_calendar.h"
#include "game/offers/offer_notifications.h"
#include "game/offers/personal/offer_analytics.h"
#include "game/offers/personal/offer_show_points.h"
#include "game/offers/personal/offer_window.h"
#include "game/offers/personal/offers.h"
#include "game/offers/piggy_bank/piggy_bank.h"
#include "game/offers/piggy_bank/piggy_bank_analytics.h"
#include "game/offers/piggy_bank/piggy_bank_applier.h"
#include "game/offers/piggy_bank/piggy_bank_icon.h"
#include "game/offers/piggy_bank/piggy_bank_win_feature.h"
#include "game/offers/piggy_bank/piggy_bank_windows.h"
#include "game/storage/saved_tables.h"

/// A feature of the level's scene, so that it comes after the events: some of them are, too.
struct PiggyBankInLevel final : ISceneFeature {
    void Install(Container& scene, SceneType type) override {
        if (type == SceneType::Core) scene.Bind<PiggyBankWinFeature>().ToAll();
    }
};

static void InstallPiggyBank(Container& game) {
    BindTables<PiggyBankDataModel>(game);
    game.Bind<OnlyRowTable<PiggyBankDataModel>>().ToAll().ToItself();
    game.Bind<PiggyBank>().ToAll().ToItself();
    game.Bind<PiggyBankApplier>().ToAll().ToItself();
    game.Bind<PiggyBankAnalytics>().ToItself();
    game.Bind<PiggyBankSceneIconProvider>().ToAll();
    game.Bind<PiggyBankInLevel>().ToAll();
    game.Bind<PiggyBankWindowActions>().ToAll();
    game.Bind<PiggyBankSoonEndNotificationStrategy>().To<INotificationStrategy>();
}

static void InstallDailyGift(Container& game) {
    BindTables<DailyGiftDatabaseModel, GiftsCalendarDataModel>(game);
    game.Bind<DailyGiftDataTableProvider>().ToAll().ToItself();
    game.Bind<OnlyRowTable<GiftsCalendarDataModel>>().ToAll().ToItself();
    BindShippedConfig<DailyGiftConfig>(game, "config/daily-gift");
    BindShippedConfig<TutorialConfigModel>(game, "config/tutorials/DailyGift");
    game.Bind<DailyGifts>().ToAll().ToItself();
    game.Bind<GiftsCalendar>().ToAll().ToItself();
    game.Bind<DailyGiftAnalytics>().ToItself();
    game.Bind<DailyGiftTargets>().ToItself();
    game.Bind<DailyGiftMapIconProvider>().ToAll();
    game.Bind<DailyGiftWindowActions>().ToAll();
    game.Bind<DailyGiftMorningNotificationStrategy>().To<INotificationStrategy>();
    game.Bind<DailyGiftEveningNotificationStrategy>().To<INotificationStrategy>();
}

static void InstallPersonalOffers(Container& game) {
    BindTables<OfferDataModel>(game);
    game.Bind<OnlyRowTable<OfferDataModel>>().ToAll().ToItself();
    game.Bind<Offers>().ToAll().ToItself();
    game.Bind<OfferAdaptiveShowPoint>().ToAll();
    game.Bind<OfferAnalytics>().ToAll().ToItself();
    game.Bind<OfferIconProvider>().ToAll();
    game.Bind<OfferWindowActions>().ToAll();
    game.Bind<SpecialOfferStartNotificationStrategy>().To<INotificationStrategy>();
    game.Bind<SpecialOfferSoonEndNotificationStrategy>().To<INotificationStrategy>();
}

void InstallOffers(Container& game) {
    InstallDailyGift(game);
    InstallPersonalOffers(game);
    InstallPiggyBank(game);
}
