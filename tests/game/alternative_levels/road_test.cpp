// The long road from its start to its end, without a picture: what is saved of it, and what the town offers.
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/levels.h"
#include "game/alternative_levels/notifications.h"
#include "game/alternative_levels/status.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/level/stage_progress.h"
#include "game/notifications/notification_config.h"
#include "game/storage/config_provider.h"
#include "game/storage/json_converter.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

struct Road : PlayedGame {
    static constexpr auto City = DistrictType::CookingCity;
    const DateTime Tuesday{2026, 4, 28, 18}; // the road of these days has opened
    HeardLog Lines;

    Road() { Begin(); }
    template <class T>
    static T& Get() {
        return Services().Get<T>();
    }
    static AlternativeLevelProgressApplicator& Progress() { return Get<AlternativeLevelProgressApplicator>(); }
    static void Start(const std::string& chain) {
        AlternativeLevelEventDate date;
        date.Start = UDateTime(DeviceClock::UtcNow());
        date.End = UDateTime(DeviceClock::UtcNow() + TimeSpan::FromDays(6));
        date.ChainId = chain;
        Progress().StartEvent(date);
    }
    static void Win(int levels) {
        for (int i = 0; i < levels; i++) Progress().MoveNextLevel();
    }
    /// Position, stage and place in it, number of the stage's first level; a star when a reward waits.
    static std::string Place() {
        const auto& stage = Progress().StageInfo();
        return fmt::format("{}: {}/{} {} {}{}", Progress().CurrentIndex(), stage.CurrentStage, stage.TotalStages,
                           stage.CurrentIndexInsideStage, stage.StartStageNumber(),
                           Progress().CanGiveCurrentReward() ? " *" : "");
    }
    /// A document that was downloaded.
    void Replace(ConfigType type, const std::string& json) {
        Get<Database>().Execute("UPDATE ConfigDatabaseModel SET Json = ? WHERE ConfigType = ?", {json, type});
        Restart();
    }
};

} // namespace

TEST_F(Road, LeadsFromStageToStage) {
    EXPECT_EQ(Place(), "0: 0/0 0 -4") << "a new player has none";
    EXPECT_TRUE(Progress().IsFinished());
    Start("meadow");
    EXPECT_EQ(Place(), "0: 1/2 1 1");
    Win(4);
    EXPECT_EQ(Place(), "4: 1/2 5 1");
    Win(1);
    EXPECT_EQ(Place(), "5: 2/2 1 6 *");
    Progress().GiveUserCurrentReward();
    Win(3);
    Restart();
    EXPECT_EQ(Place(), "8: 2/2 4 6");

    Get<IStageProgressProvider>().GetProgress(City, 100003).Attempts = 7;
    Progress().LoseProgress();
    EXPECT_EQ(Place(), "5: 2/2 1 6") << "its reward was given";
    EXPECT_EQ(Get<IStageProgressProvider>().GetProgress(City, 100003).Attempts, 0);

    Win(6);
    Restart();
    EXPECT_EQ(Place(), "10: 2/2 5 6 *");
    EXPECT_TRUE(Progress().IsFinished());
    EXPECT_FALSE(Progress().GetStageReward(2).empty());
    EXPECT_TRUE(Progress().GetStageReward(0).empty() && Progress().GetStageReward(3).empty());
    Progress().GiveUserCurrentReward();
    Progress().FinishEvent();
    Restart();
    EXPECT_EQ(Progress().State(), AlternativeLevelState::NotActive);
    Start("meadow");
    EXPECT_EQ(Place(), "0: 1/2 1 1") << "the next week begins anew";
}

TEST_F(Road, IsOfferedOnceInItsTime) {
    auto status = [this](const DateTime& now) {
        Clock.SetDate(now);
        auto& calendar = Get<AlternativeLevelCalendar>();
        calendar.LoadConfigs(Get<AlternativeLevelsConfigsInformer>().GetCalendarModel().Dates);
        return StatusOfRoad(Progress(), calendar);
    };
    DateTime monday(2026, 5, 4, 18), tuesday(2026, 5, 5, 18), nextMonday(2026, 5, 11, 18);
    auto start = [] { Progress().StartEvent(*Get<AlternativeLevelCalendar>().GetCurrentDates()); };
    EXPECT_EQ(status(monday + TimeSpan::FromHours(1)), EventLocalStatus::Waiting);
    EXPECT_EQ(status(tuesday), EventLocalStatus::CanStart);
    start();
    EXPECT_EQ(status(tuesday + TimeSpan::FromDays(3)), EventLocalStatus::Running);
    EXPECT_EQ(status(nextMonday), EventLocalStatus::NeedClose);
    Progress().FinishEvent();
    EXPECT_EQ(status(nextMonday), EventLocalStatus::Waiting);
    EXPECT_EQ(status(tuesday + TimeSpan::FromDays(7)), EventLocalStatus::CanStart);
    start();
    Win(static_cast<int>(Progress().TotalLevels().size()));
    EXPECT_EQ(status(tuesday + TimeSpan::FromDays(8)), EventLocalStatus::NeedClose);
    Progress().FinishEvent();
    EXPECT_EQ(status(tuesday + TimeSpan::FromDays(9)), EventLocalStatus::Waiting) << "once a week";
}

TEST_F(Road, StaysClosedWhenItsDocumentIsWrong) {
    auto chains = Get<IJsonConverter>().Deserialize<AlternativeLevelChains>(
        Get<IConfigDataTableProvider>().GetConfig(ConfigType::AlternativeLevelChains)->Json);
    ASSERT_TRUE(chains);
    Start("meadow");
    Win(7);
    auto seen = [&](const std::function<void(AlternativeLevelChainDef&)>& change) {
        AlternativeLevelChains changed = *chains;
        change(changed.Chains.front());
        Lines.Taken();
        Replace(ConfigType::AlternativeLevelChains, Get<IJsonConverter>().SerializeObject(changed));
        bool exists = Get<AlternativeLevelsConfigsInformer>().GetChain("meadow");
        // Whoever stands on it hears that it is over.
        EXPECT_EQ(StatusOfRoad(Progress(), AlternativeLevelCalendar()),
                  exists ? EventLocalStatus::Running : EventLocalStatus::NeedClose);
        EXPECT_EQ(Progress().CanGiveCurrentReward(), false);
        return std::pair(exists, Lines.Count("stays closed"));
    };
    using Seen = std::pair<bool, std::ptrdiff_t>;
    EXPECT_EQ(seen([](auto&) {}), Seen(true, 0));
    EXPECT_EQ(seen([](auto& chain) { chain.LevelChain.resize(7); }), Seen(false, 1));
    EXPECT_EQ(seen([](auto& chain) { chain.Rewards.pop_back(); }), Seen(false, 1));
    EXPECT_EQ(seen([](auto& chain) { chain.LevelChain[3].LevelNumber = "third"; }), Seen(false, 1));
    EXPECT_EQ(seen([](auto& chain) { chain.LevelChain[3].LevelNumber = "7"; }), Seen(false, 1));
    EXPECT_EQ(seen([](auto& chain) { chain.ChainName = "gone"; }), Seen(false, 1));
    EXPECT_EQ(seen([](auto&) {}), Seen(true, 0)) << "his place is still there";
    Lines.Taken();
    Replace(ConfigType::AlternativeLevelChains, R"({"_chains": [{"ChainName": 7}]})");
    EXPECT_TRUE(Get<AlternativeLevelsConfigsInformer>().GetChain("meadow")) << "the shipped one holds";
    EXPECT_EQ(Lines.Count("AlternativeLevelChains"), 1) << "though the calendar asks for it a thousand times";
}

TEST_F(Road, CallsWhoeverHasNotBegunItBeforeItCloses) {
    ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Start; })); // with it comes the calendar
    auto& calendar = Get<AlternativeLevelCalendar>();
    auto& gate = Get<AlternativeLevelChainLevelChecker>();
    AlternativeLevelsNotificationStrategy strategy(Progress(), calendar, gate);
    auto reminders = [&] {
        std::string hours;
        for (NotificationType type : strategy.EventTypes())
            for (const NotificationWish& wish : strategy.GetWishes({.Type = type}))
                hours += fmt::format("{} ", (Tuesday + TimeSpan::FromDays(6) - wish.Time.ToUtc()).TotalHours());
        return hours;
    };
    EXPECT_EQ(reminders(), "") << "it is not open for him";
    for (int level = 1; level < 33; level++) Get<IProgressProvider>().UnlockNextLevel();
    EXPECT_EQ(reminders(), "144 48 24 6 ");
    Clock.SetDate(Tuesday + TimeSpan::FromDays(5.5));
    EXPECT_EQ(reminders(), "144 6 ");
    Progress().StartEvent(*calendar.GetCurrentDates());
    EXPECT_EQ(reminders(), "-24 ") << "he walks it, and hears of the next one";
    Progress().FinishEvent();
    EXPECT_EQ(reminders(), "144 ") << "he has walked it: this one is past";
}
