// Timed events, from one period to the next, in the running game.
#include "engine/device/stand_ins/local_notifications.h"
#include "game/economy/user_currency.h"
#include "game/events/cookies/strategy.h"
#include "game/events/game_event_launcher.h"
#include "game/events/running_events.h"
#include "game/level/boosters/booster_stock.h"
#include "game/level/earnings/combo_controller.h"
#include "game/level/level_progress.h"
#include "game/level/level_result.h"
#include "game/level/win_conditions.h"
#include "game/notifications/notification_config.h"
#include "game/storage/config_provider.h"
#include "game/storage/user_game_data.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

constexpr auto Ice = GameEventType::IceCream;

/// One event from Friday to Sunday, twice, with two stages.
struct PlannedEvents final : IGameEventConfigProvider {
    GameEventRunModel Run{Ice, 1, {Weekend(8), Weekend(1)}};
    GameEventModel Stages{Ice, {Stage(1, 5), Stage(2, 70)}};
    GameEventScenario Greetings;

    static EventPeriodDate Weekend(int day) {
        return {UDateTime(DateTime(2026, 5, day, 18)), UDateTime(DateTime(2026, 5, day + 2, 18))};
    }
    static GameEventStage Stage(int wins, int gems) {
        return {{{GameEventTarget::Levels, wins}}, {{ShopProductType::Gem, gems}}};
    }
    const GameEventRunModel* GetRunEventModel(GameEventType) override { return &Run; }
    const GameEventModel* GetGameEventModel(GameEventType) override { return &Stages; }
    const GameEventScenario& GetGameEventScenario(GameEventType) override { return Greetings; }
    std::vector<GameEventType> AllExistsGameEventTypes() override { return {Ice}; }
};

struct GameEvents : PlayedGame {
    PlannedEvents Plan;

    void BeginWithEvents() {
        Services().Replace<GameEventConfigProvider>(Plan);
        Begin();
    }
    void BeginInTown() {
        BeginWithEvents();
        PressPlay();
        ComeToTown();
    }
    /// Also from there.
    void ComeToTown() {
        Get<ILoadScreenPresenter>().LoadScene(SceneType::Meta, KitchenNameType::None);
        Pass(0.5f);
        ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta && !Seen("LoadScreen"); }));
    }
    void RestartInTown() {
        Application::End();
        Open();
        BeginInTown();
    }
    static GameEventFacadeObject& Event() { return *Services().Get<GameEventLauncher>().GetGameEvent(Ice); }
    static std::string State() { return NameOf(Event().State()) + " " + NameOf(Event().EventResult()); }
    static int Gems() { return Services().Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Gems).Amount; }
    void SetDay(int day, int hour = 12) { Clock.SetDate(DateTime(2026, 5, day, hour)); }
    static void Win() { Services().Get<RunningEventsStrategyProvider>().OnWinLevel(LevelResultModel()); }
};

} // namespace

TEST_F(GameEvents, GoThroughTheirPeriodsOnceEach) {
    BeginInTown();
    EXPECT_EQ(Event().State(), GameEventState::None); // 12 o'clock
    SetDay(1, 18);
    Pass(0.2f);
    EXPECT_EQ(Event().State(), GameEventState::WaitInit); // its time has come while the player is in the town
    SetDay(4);                                            // nobody has greeted him
    Event().StartEvent();
    EXPECT_EQ(Event().State(), GameEventState::None);
    EXPECT_EQ(Event().StartDateLocalTime(), DateTime(2026, 5, 8, 18).ToLocal());

    SetDay(9);
    ComeToTown();
    EXPECT_EQ(State(), "Working InProcess"); // he has been greeted
    int gems = Gems();
    Win();
    EXPECT_EQ(Gems(), gems + 5);
    RestartInTown();
    EXPECT_EQ(State(), "Working InProcess");
    Win();
    EXPECT_EQ(Gems(), gems + 5);
    Win();
    EXPECT_EQ(Gems(), gems + 75);
    EXPECT_EQ(State(), "WaitComplete SuccessFull");
    Win(); // it counts no more
    for (int visit = 0; visit < 2; visit++) {
        RestartInTown();
        EXPECT_EQ(State(), "Completed SuccessFull"); // and does not begin again in the same period
    }
    EXPECT_EQ(Gems(), gems + 75);
}

TEST_F(GameEvents, AreOverWithTheirTimeWhereverThePlayerIs) {
    SetDay(2);
    BeginInTown();
    Win();
    std::string told;
    struct : Living {
    } listener;
    Get<GameEventStateObserver>().OnStateChanged.Subscribe(
        &listener, [&](GameEventType, GameEventState state) { told += NameOf(state) + " "; });
    SetDay(3, 19);
    Pass(0.5f);
    EXPECT_EQ(told, "WaitComplete Completed "); // he hears of it at once, as nothing else is open
    EXPECT_EQ(Event().EventResult(), GameEventResultType::Failed);
    SetDay(9);
    ComeToTown();
    EXPECT_EQ(told, "WaitComplete Completed WaitInit Working ");
    SetDay(30); // weeks later
    ComeToTown();
    EXPECT_EQ(told, "WaitComplete Completed WaitInit Working WaitComplete Completed ");
}

TEST_F(GameEvents, MeetWhoeverIsQuickerThanAllGreetings) {
    Plan.Greetings.InitialStages = {{.Type = SelectTypeEnum::GameEvent},
                                    {.WindowType = WindowType::IceCreamEventWindow}};
    BeginInTown();
    SetDay(1, 18);
    Pass(0.2f);
    EXPECT_EQ(Event().State(), GameEventState::WaitInit);
    Touch("MetagameMainWindow/Play");
    Pass(1);
    EXPECT_EQ(Event().State(), GameEventState::Working);
    EXPECT_TRUE(Seen("IceCreamEventWindow"));
    Touch("IceCreamEventWindow/Panel/Close");
    Pass(1);
    Touch("MetagameMainWindow/Play");
    Pass(1);
    EXPECT_TRUE(Seen("SelectLevelWindow")); // he has been told
}

TEST_F(GameEvents, BeginAnewForAGameThatHasSleptForAWeek) {
    SetDay(2);
    BeginInTown();
    SetDay(9);
    Pass(0.5f);
    EXPECT_EQ(Event().State(), GameEventState::Completed);
    ComeToTown();
    EXPECT_EQ(Event().State(), GameEventState::Working);
    EXPECT_EQ(Event().Progress().Model().EventNumber, 2);
}

TEST_F(GameEvents, AreNotMissedByWhoseClockWentWrong) {
    SetDay(9);
    BeginInTown();
    Win();
    SetDay(2); // he has noticed it
    ComeToTown();
    EXPECT_EQ(State(), "Completed Failed");
    RestartInTown();
    EXPECT_EQ(Event().State(), GameEventState::Completed); // once in a period
    SetDay(8, 19);
    ComeToTown();
    EXPECT_EQ(Event().State(), GameEventState::Working);
    EXPECT_EQ(Event().Progress().GetTotalProgress(GameEventTarget::Levels), 0);
    SetDay(9);
    ComeToTown(); // half a day forth, and back again
    SetDay(8, 19);
    ComeToTown();
    EXPECT_EQ(Event().State(), GameEventState::Working);
}

TEST_F(GameEvents, AskNothingOfWhoHasNoLevelBeforeHim) {
    SetDay(2);
    BeginWithEvents();
    PressPlay();
    auto& progress = Services().Get<IDistrictLevelProgressProvider>().GetUserProgress(DistrictType::CookingCity);
    progress.MaxAvailableLevel = Services().Get<IProgressProvider>().MaxLevelInDistrict() + 1;
    ComeToTown();
    EXPECT_EQ(Event().State(), GameEventState::None);
    progress.MaxAvailableLevel = 3;
    ComeToTown();
    EXPECT_EQ(Event().State(), GameEventState::Working);
}

TEST_F(GameEvents, LeaveTheCardOfALevelAlsoTogether) {
    Clock.SetDate(DateTime(2026, 12, 21, 17));
    Begin(); // as designers have planned it: two end at 18 o'clock
    PressPlay();
    auto& levels = Services().Get<IDistrictLevelProgressProvider>();
    levels.GetUserProgress(DistrictType::CookingCity).MaxAvailableLevel = 21;
    levels.Save();
    ForgetGiftsBefore(21);
    ComeToTown();
    for (GameEventType type : {GameEventType::CookieJar, GameEventType::PaintPictures})
        Services().Get<GameEventLauncher>().GetGameEvent(type)->StartEvent();
    ASSERT_TRUE(PassUntil([] { return Seen("MetagameMainWindow/Play"); }));
    Get<IUIManager>().AddWindow(WindowType::SelectLevelWindow, {});
    Pass(2);
    EXPECT_TRUE(Seen("SelectLevelWindow/Events/card-icon"));
    Clock.SetDate(DateTime(2026, 12, 21, 19));
    Pass(2);
    EXPECT_TRUE(Seen("SelectLevelWindow/Events"));
    EXPECT_FALSE(Seen("SelectLevelWindow/Events/card-icon"));
}

TEST_F(GameEvents, FillTheCookieJarUntilALevelIsNotWon) {
    Clock.SetDate(DateTime(2026, 12, 15, 12));
    Begin(); // as designers have planned it
    PressPlay();
    auto& levels = Services().Get<IDistrictLevelProgressProvider>();
    levels.GetUserProgress(DistrictType::CookingCity).MaxAvailableLevel = 14;
    levels.Save();
    ComeToTown();
    auto& events = Services().Get<RunningEventsStrategyProvider>();
    auto jar = [&]() -> CookieJarGameEventProgressModel& {
        return events.GetGameEventStrategy(GameEventType::CookieJar)
            ->EventProgress()
            .As<CookieJarGameEventProgressModel>();
    };
    Services().Get<GameEventLauncher>().GetGameEvent(GameEventType::CookieJar)->StartEvent(); // the story greets first
    int gems = Gems();
    for (size_t gifts : {1, 2, 3, 3}) { // full, it stays full
        Win();
        EXPECT_EQ(jar().Rewards.size(), gifts);
    }
    auto bonuses = [] {
        auto& free = Services().Get<IFreeBoosterProvider>();
        return Format("combos x{0}, free: {1} {2}", Services().Get<IComboMultiplierProvider>().Multiplier(),
                      free.FreeBoosterAmount(KitchenBoosterType::SuperDoughnut),
                      free.FreeBoosterAmount(KitchenBoosterType::Freezing));
    };
    EnterLevel(14);
    EXPECT_EQ(bonuses(), "combos x2, free: 1 1");
    EnterTown(); // they helped in that level only
    EXPECT_EQ(bonuses(), "combos x1, free: 0 0");
    LevelResultModel level;
    level.Status = LevelResultStatus::SafeExit;
    events.OnLoseAttempt(level);
    EXPECT_EQ(jar().WinStreak, 4);
    level.Status = LevelResultStatus::Lost;
    level.LevelType = LevelType::Alternative;
    events.OnLoseAttempt(level);
    EXPECT_EQ(jar().WinStreak, 4);
    level.LevelType = LevelType::None;
    events.OnLoseAttempt(level);
    EXPECT_EQ(jar().WinStreak, 0);
    EXPECT_TRUE(jar().Rewards.empty());
    EXPECT_TRUE(jar().ShowChangeAnimation); // he sees it fall
    EXPECT_EQ(jar().PrevCompletedStages, 3);
    EXPECT_EQ(Gems(), gems); // its gifts are no goods

    Win();
    jar().State = GameEventState::WaitComplete;
    events.OnLoseAttempt(level);
    EXPECT_EQ(jar().WinStreak, 1); // what is over loses nothing
    jar().State = GameEventState::Working;
    EnterLevel(14);
    Get<ILevelResultProvider>().StartCooking();
    Restart(); // closed in the middle of a level
    PressPlay();
    ComeToTown();
    EXPECT_EQ(Services()
                  .Get<RunningEventsStrategyProvider>()
                  .GetGameEventStrategy(GameEventType::CookieJar)
                  ->EventProgress()
                  .GetCompletedStagesCount(),
              0);
}

TEST_F(GameEvents, LeaveTheGameAloneWhenTheirDocumentsAreBroken) {
    HeardLog log;
    auto records = []() -> auto& {
        auto& save = Services().Get<IUserGameDataProvider>();
        return save.GetUserData<GameEventsDataModel>(UserDataType::GameEventDataModel).CurrentGameEvents;
    };
    Begin();
    records().push_back(MakeGameEventProgress(static_cast<int>(GameEventType::CookieJar)));
    records()[0]->EventNumber = 7;
    Services().Get<IUserGameDataProvider>().SaveUserData(UserDataType::GameEventDataModel);
    for (const char* broken : {"", "{", "[]", R"({"GameEvents": 3})", R"({"GameEvents": [{"Name": 10, "Stages": []}]})",
                               R"({"_gameEventsRunningConfig": [{"Name": 77}]})"}) {
        SCOPED_TRACE(broken);
        auto& table = Services().Get<IConfigDataTableProvider>();
        for (ConfigType type : {ConfigType::RunParamsGameEvent, ConfigType::GameEventsStagesRewards}) {
            auto row = table.GetConfig(type);
            ASSERT_TRUE(row);
            row->Json = broken;
            table.Update(*row);
        }
        Restart();
        PressPlay();
        EnterTown();
        Restart();
        ASSERT_FALSE(records().empty());
        EXPECT_EQ(records()[0]->EventNumber, 7); // they wait for better ones
    }
    EXPECT_GT(log.Count("config error"), 0);
}

TEST_F(GameEvents, BeginAnewWhenTheirRecordIsBrokenAndKeepItForWhoCanMendIt) {
    SetDay(2);
    BeginInTown();
    int kept = 0;
    for (const char* broken :
         {"", "{", "[]", "{}", R"({"CurrentGameEvents": 5})", R"({"CurrentGameEvents": [null]})",
          R"({"CurrentGameEvents": [{"EventType": 77}]})", R"({"CurrentGameEvents": [{"EventType": 10, "State": 9}]})",
          R"({"CurrentGameEvents": [{"EventType": 10, "State": 20, "StagesProgress": [{}, {}, {}, {}]}]})"}) {
        SCOPED_TRACE(broken);
        Services().Get<Database>().Execute("UPDATE UserGameDataModel SET Json = ? WHERE UserDataType = 320", {broken});
        RestartInTown();
        Win();
        RestartInTown();
        EXPECT_NE(Event().State(), GameEventState::None);
    }
    for (const auto& file : std::filesystem::directory_iterator(Player / ""))
        kept += file.path().filename().string().starts_with("GameEventDataModel");
    EXPECT_GT(kept, 0);
}

TEST_F(GameEvents, HaveWindowsThatCanBeClosedWithoutThem) {
    BeginInTown();
    for (WindowType window : {WindowType::PicturesMetaWindow, WindowType::CascadingEventWindow}) {
        Get<IUIManager>().AddWindow(window, {});
        Pass(1);
        EXPECT_TRUE(Tap(NameOf(window) + "/Panel/Close"));
        EXPECT_TRUE(PassUntil([&] { return !Seen(NameOf(window)); })) << NameOf(window);
    }
}

TEST_F(GameEvents, TakeTheirWindowAlong) {
    SetDay(2);
    BeginInTown();
    Get<IUIManager>().AddWindow(WindowType::IceCreamEventWindow, {});
    Pass(1);
    EXPECT_TRUE(Seen("IceCreamEventWindow"));
    SetDay(3, 19);
    Pass(1);
    EXPECT_FALSE(Seen("IceCreamEventWindow"));
}

TEST_F(GameEvents, CallThePlayerAlsoAfterANewStart) {
    SetDay(2);
    BeginInTown();
    RestartInTown();
    std::string calls;
    for (const auto& one : dynamic_cast<LocalNotifications&>(Services().Get<Notifications>()).AllPlanned())
        calls += fmt::format("{} {} {:02}:00, ", NameOf(static_cast<NotificationType>(std::stoi(one.Data))),
                             one.FireTime.Day(), one.FireTime.Hour());
    EXPECT_EQ(calls, "IceCreamGameEventStart 8 18:00, IceCreamGameEventSoonEnds 3 10:00, UserRetention 4 12:00, ");
}
