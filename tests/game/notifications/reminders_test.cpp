#include "engine/base/translations.h"
#include "engine/data/preferences.h"
#include "engine/device/device_events.h"
#include "engine/device/stand_ins/local_notifications.h"
#include "game/events/event_reports.h"
#include "game/level/level_progress.h"
#include "game/level/lives/user_health.h"
#include "game/level/win_conditions.h"
#include "game/notifications/last_notification.h"
#include "game/notifications/notification_builder.h"
#include "game/notifications/notification_config.h"
#include "game/notifications/notification_event_observer.h"
#include "game/notifications/notification_plan.h"
#include "game/notifications/notification_strategy.h"
#include "game/offers/daily_gift/daily_gifts.h"
#include "game/offers/offer_notifications.h"
#include "game/offers/personal/offer_config.h"
#include "game/offers/personal/offer_model.h"
#include "game/storage/progress_wipe.h"
#include "game/storage/user_settings.h"
#include "game/texts/localization_provider.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

struct Reminders : PlayedGame {
    HeardLog Lines;

    template <class T>
    static T& Get() {
        return Services().Get<T>();
    }
    static const std::vector<LocalNotifications::Planned>& OnDevice() {
        return dynamic_cast<LocalNotifications&>(Get<Notifications>()).AllPlanned();
    }
    /// "HealthRefilled 1 12:20": kind, day of the month and time.
    static std::string Plan() {
        std::string plan;
        for (const auto& one : OnDevice())
            plan += fmt::format("{}{} {} {:02}:{:02}", plan.empty() ? "" : ", ",
                                NameOf(static_cast<NotificationType>(std::stoi(one.Data))), one.FireTime.Day(),
                                one.FireTime.Hour(), one.FireTime.Minute());
        return plan;
    }
    static void Build() { Get<INotificationBuilder>().Build(); }
    static void ChangeLives(int count) { Get<IUserHealthFacade>().ChangeHealth(count, ChangeHeathReason::None); }
    static void SwitchReminders(bool areOn) {
        Get<IUserSettingsProvider>().SetNotifications(areOn);
        Get<INotificationEventObserver>().SettingChanged();
        Get<IUserSettingsProvider>().Save();
    }
    void WaitUntil(int day, int hour, int minute) {
        DateTime date(2026, 5, day, hour, minute);
        Clock.SetDate(date);
        Pass(0.1f);
        Clock.SetDate(date);
    }
    void LeaveFor(double seconds) {
        DeviceEvents::SetPaused(true);
        Clock.Advance(seconds);
        DeviceEvents::SetPaused(false);
    }
};

} // namespace

// A game that begins at noon on the first of May. A life comes back within 20 minutes.
TEST_F(Reminders, AreAlwaysPlannedAhead) {
    Begin();
    struct Step {
        const char* What;
        std::function<void()> Happens;
        const char* Plan;
    };
    for (const Step& step :
         {Step{"in town", Build, "UserRetention 3 12:00"},
          Step{"lives lost", [] { ChangeLives(-1), ChangeLives(-1); }, "HealthRefilled 1 12:40, UserRetention 3 12:00"},
          Step{"a level won", [] { Get<INotificationEventObserver>().OnLevelWin(); },
               "HealthRefilled 1 12:40, UserRetention 3 12:00"},
          Step{"back in town", Build, "HealthRefilled 1 12:40, LevelResult 2 12:00, UserRetention 3 12:00"},
          Step{"bought lives", [] { ChangeLives(5); }, "LevelResult 2 12:00, UserRetention 3 12:00"},
          Step{"two wishes for one time",
               [this] {
                   WaitUntil(2, 11, 40);
                   ChangeLives(-1);
               },
               "HealthRefilled 2 12:00, LevelResult 2 15:00, UserRetention 4 11:40"},
          Step{"at night",
               [this] {
                   WaitUntil(2, 23, 0);
                   ChangeLives(-1);
               },
               "HealthRefilled 3 10:00, UserRetention 5 10:00"},
          Step{"reminders off", [] { SwitchReminders(false); }, ""},
          Step{"a life lost without them", [] { ChangeLives(-1); }, ""},
          Step{"reminders on", [] { SwitchReminders(true); }, "HealthRefilled 3 10:00, UserRetention 5 10:00"},
          Step{"the next start", [this] { Restart(); }, "HealthRefilled 3 10:00, UserRetention 5 10:00"},
          Step{"in town again", Build, "HealthRefilled 3 10:00, UserRetention 5 10:00"},
          Step{"a start next morning, much later",
               [this] {
                   Clock.SetDate(DateTime(2026, 5, 3, 10, 30));
                   Restart();
               },
               "UserRetention 5 10:00"},
          Step{"all progress deleted", [] { Get<IUserProgressDatabaseCleaner>().DropDatabase(); }, ""},
          Step{"a new player", [this] { Restart(); }, ""}}) {
        step.Happens();
        EXPECT_EQ(Plan(), step.Plan) << step.What;
    }
}

TEST_F(Reminders, ArePlannedAnewWheneverSomethingChanges) {
    Begin();
    struct Case {
        std::function<void()> Happens;
        const char* Reason; // none: nothing is planned
    };
    for (const Case& one :
         {Case{[this] { LeaveFor(59.9); }, ""}, Case{[this] { LeaveFor(60); }, "ApplicationPause = 60"},
          Case{[] { ChangeLives(-1); }, "Health is not full"}, Case{[] { ChangeLives(-1); }, "Health is not full"},
          Case{[] { ChangeLives(1); }, ""}, Case{[] { ChangeLives(1); }, "Health is full"},
          Case{[] { ChangeLives(0); }, "Health is full"}, Case{[] { SwitchReminders(true); }, "User setting changed"},
          Case{[] { Get<ILocalizationProvider>().SetNextLanguage(); }, "Language changed"}}) {
        Lines.Taken();
        one.Happens();
        EXPECT_EQ(Lines.Count("Rebuilding notifications: "), *one.Reason ? 1 : 0) << one.Reason;
        EXPECT_EQ(Lines.Count(std::string("Rebuilding notifications: ") + one.Reason), *one.Reason ? 1 : 0);
        EXPECT_EQ(Lines.Count("[Notifications] Notifications: "), *one.Reason ? 1 : 0) << one.Reason;
    }
    EXPECT_EQ(OnDevice().back().Title, "Чем-то вкусно пахнет…");
}

// The lives do not wait while the game is away.
TEST_F(Reminders, AreNotPutOffByAPause) {
    Begin();
    ChangeLives(-2);
    LeaveFor(10 * 60);
    EXPECT_EQ(Plan(), "HealthRefilled 1 12:40, UserRetention 3 12:10");
}

TEST_F(Reminders, KnowOfWonLevelsAndOfTheTown) {
    BeginToPlay();
    Scenes::Services()->Get<IKitchenWinConditionStrategy>().Win();
    EXPECT_EQ(Plan(), "");
    SceneLoad load = Scenes::Load(static_cast<int>(SceneType::Meta));
    ASSERT_TRUE(PassUntil([&] { return load.IsDone() && !OnDevice().empty(); }));
    EXPECT_EQ(Plan(), "LevelResult 2 12:00, UserRetention 3 12:00");
    EXPECT_EQ(OnDevice()[0].Text, "Levels you won last time: 1. What will you cook today?");
}

TEST_F(Reminders, ComeOnlyWhileNobodyPlays) {
    Begin();
    ChangeLives(-1);
    constexpr float Step = 9; // a longer one would count as sleep
    float seconds = 19 * 60 + 29;
    while (seconds > Step) {
        Clock.Advance(Step);
        Pass(0.05f);
        seconds -= Step + 0.05f;
    }
    Clock.Advance(seconds);
    Pass(0.05f);
    EXPECT_EQ(Plan(), "HealthRefilled 1 12:20, UserRetention 3 12:00");
    Clock.Advance(1);
    Pass(0.05f);
    EXPECT_EQ(Plan(), "UserRetention 3 12:00");

    ChangeLives(-1);
    DeviceEvents::SetPaused(true);
    Clock.Advance(45 * 60);
    DeviceEvents::Waiting()();
    EXPECT_EQ(Lines.Count("Notice: All your lives are back!"), 1);
    DeviceEvents::SetPaused(false);
}

TEST_F(Reminders, OfAnEarlierStartAreTakenBackByTheirIds) {
    Begin();
    ChangeLives(-1);
    EXPECT_EQ(Get<Preferences>().Text("PUSHES"), "[1,2]");
    Restart();
    Build();
    EXPECT_EQ(Get<Preferences>().Text("PUSHES"), "[3,4]");
    EXPECT_EQ(OnDevice().size(), 2U);
    Get<INotificationBuilder>().AddTestNotification(NotificationType::PiggyBankSoonEnds);
    EXPECT_EQ(Plan(), "PiggyBankSoonEnds 1 12:01, HealthRefilled 1 12:20, UserRetention 3 12:00");
    EXPECT_EQ(OnDevice()[0].Text, "Test PiggyBankSoonEnds");

    for (const char* unreadable : {"{}", "[1,", "[\"a\"]"}) {
        Get<Preferences>().SetText("PUSHES", unreadable);
        Get<Preferences>().Save();
        Restart();
        Build();
        EXPECT_EQ(Get<Preferences>().Text("PUSHES").front(), '[') << unreadable;
    }
}

// ---- What features wish for

namespace {

struct Baskets final : IOfferModel, IOfferModelInformer {
    OfferItemDef Item;
    OfferGroupDef Group;
    int MinutesLeft = 0;
    const OfferItemDef* CurrentItemDef() const override { return MinutesLeft > 0 ? &Item : nullptr; }
    const OfferGroupDef* CurrentGroupDef() const override { return &Group; }
    DateTime DateShowOfferItem() const override { return DateTime(2026, 5, 1, 9); }
    const OfferItemDef* GetOfferToShow() override { return CurrentItemDef(); }
    DateTime GetCurrentOfferFinishDate() override { return DeviceClock::Now() + TimeSpan::FromMinutes(MinutesLeft); }
};

struct Events final : IGameEventsNotificationFacade {
    DateTime Start, End;
    DateTime GetCurrentEventFinishDate(NotificationType type) override {
        return type == NotificationType::CookiesGameEventSoonEnds ? End : DateTime();
    }
    DateTime GetGameEventStartDate(NotificationType type) override {
        return type == NotificationType::IceCreamGameEventStart ? Start : DateTime();
    }
};

} // namespace

TEST_F(Reminders, TellOfOffers) {
    Baskets offers;
    offers.Item.DurationMinute = 24 * 60; // after it nothing is sold for a day
    offers.Group.DelayDays = 1;
    SpecialOfferStartNotificationStrategy next(offers);
    SpecialOfferSoonEndNotificationStrategy end(offers);
    EXPECT_TRUE(next.GetWishes({}).empty());
    EXPECT_TRUE(end.GetWishes({}).empty());
    offers.MinutesLeft = 31;
    EXPECT_EQ(next.GetWishes({}).at(0).Time, DateTime(2026, 5, 3, 9));
    EXPECT_EQ(end.GetWishes({}).at(0).Time, DateTime(2026, 5, 1, 12, 1));
}

TEST_F(Reminders, TellOfGiftsAndEvents) {
    Events events;
    Services().Replace<GameEventsNotificationFacade>(events);
    Begin();
    auto& gifts = Get<DailyGifts>();
    auto openLevels = [](int count) {
        Get<IDistrictLevelProgressProvider>().GetUserProgress(DistrictType::CookingCity).MaxAvailableLevel = count;
    };
    openLevels(5);
    const std::string Gifts = "DailyGiftMorning 3 10:00, DailyGiftMorning 4 10:00, DailyGiftMorning 5 10:00, "
                              "DailyGiftEvening 4 19:00, ";
    const std::string Stay = "UserRetention 3 12:00";
    struct Case {
        const char* What;
        std::function<void()> Happens;
        std::string Plan;
    };
    for (const Case& one : {Case{"gift", [&] { gifts.OnDailyGiftWasGiven(); }, Gifts + Stay},
                            Case{"no internet", [&] { Get<StandIns>().NoInternet = true; }, Stay},
                            Case{"internet, but no gift",
                                 [&] {
                                     Get<StandIns>().NoInternet = false;
                                     openLevels(4);
                                 },
                                 Stay},
                            Case{"events",
                                 [&] {
                                     events.Start = DateTime(2026, 5, 2, 3); // at exactly its time, even at night
                                     events.End = DateTime(2026, 5, 1, 23);
                                     Get<GameEventStateObserver>().OnStateChanged(GameEventType::CookieJar,
                                                                                  GameEventState::Working);
                                 },
                                 "CookiesGameEventSoonEnds 1 15:00, IceCreamGameEventStart 2 03:00, " + Stay}}) {
        one.Happens();
        if (one.What != std::string("gift") && one.What != std::string("events")) Build();
        EXPECT_EQ(Plan(), one.Plan) << one.What;
    }

    openLevels(5);
    gifts.OnDailyGiftWasGiven();
    EXPECT_EQ(OnDevice()[0].Text, "Your gift is still wrapped. Its patience so far: 1d!");
    // Of each kind the first one is taken back, all others stay.
    size_t before = OnDevice().size();
    Get<INotificationBuilder>().Build({NotificationType::DailyGiftMorning, NotificationType::DailyGiftEvening});
    EXPECT_EQ(OnDevice().size(), before - 2 + 4);
}

namespace {

struct Wisher final : INotificationStrategy {
    std::vector<NotificationType> Types;
    double Hours;
    Wisher(std::vector<NotificationType> types, double hours) : Types(std::move(types)), Hours(hours) {}
    std::vector<NotificationType> EventTypes() const override { return Types; }
    std::vector<NotificationWish> GetWishes(const NotificationModel&) override {
        return {{.Time = DeviceClock::Now() + TimeSpan::FromHours(Hours), .IsFlexible = true}};
    }
};

} // namespace

TEST_F(Reminders, ChooseTheirTimesInTheOrderOfPriority) {
    using enum NotificationType;
    Begin();
    auto model = [](NotificationType type, int priority, bool isEnabled = true) {
        return NotificationModel{
            .Type = type, .Priority = priority, .IsEnabled = isEnabled, .DefaultFireTime = {10, 0}};
    };
    NotificationConfig config{.Notifications = {model(PiggyBankSoonEnds, 50), model(LevelResult, 50),
                                                model(TournamentBoatEnd6Hours, 70), model(HealthRefilled, 90),
                                                model(UserRetention, 95), model(AlternativeLevelStart, 99, false)},
                              .Interval = 3,
                              .NightStart = {22, 0},
                              .NightEnd = {8, 0}};
    Wisher early({PiggyBankSoonEnds, LevelResult, HealthRefilled, AlternativeLevelStart}, 1), now({UserRetention}, 0),
        later({LevelResult}, 2);
    NotificationDataBuilder builder(config, Get<ILocalizationProvider>(), {&early, &now, &later});
    auto text = [](const std::vector<NotificationData>& plan) {
        std::string all;
        for (const NotificationData& one : plan) all += fmt::format("{} {}, ", NameOf(one.Type), one.FireTime.Hour());
        return all;
    };
    // What is due at this very moment is dropped, but its time is taken; nobody serves the boats.
    EXPECT_EQ(text(builder.CreateData()), "HealthRefilled 16, PiggyBankSoonEnds 19, LevelResult 10, ");
    EXPECT_EQ(Lines.Count("TournamentBoatEnd6Hours"), 1);
    EXPECT_EQ(text(builder.CreateData({LevelResult, AlternativeLevelStart, DailyGiftMorning})), "LevelResult 14, ");
    EXPECT_EQ(text(builder.CreateData({})), "");
}

TEST_F(Reminders, HaveTextsInEveryLanguageAndStayOutOfTheNight) {
    Begin();
    const auto& config = Get<const NotificationConfig>();
    for (const NotificationModel& model : config.Notifications) {
        for (const std::string& language : Translations::Languages())
            for (const std::string& key : {model.TitleKey, model.TextKey})
                EXPECT_NE(Translations::Text(key, language), "") << key << " " << language;
        EXPECT_TRUE(model.DefaultFireTime >= config.NightEnd && model.DefaultFireTime <= config.NightStart);
    }
    Build();
    EXPECT_EQ(Lines.Count("planning the reminder"), 0);
    EXPECT_EQ(Lines.Count("no strategy serves it"), 0);
}

TEST_F(Reminders, CanHaveOpenedTheGame) {
    Begin();
    auto& provider = Get<ILastNotificationInfoProvider>();
    EXPECT_FALSE(provider.GetLastNotificationInfo());
    Get<StandIns>().OpenedBy = 3;
    EXPECT_EQ(provider.GetLastNotificationInfo()->NotificationType, NotificationType::HealthRefilled);
}
