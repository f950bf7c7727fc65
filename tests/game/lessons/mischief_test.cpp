// Every lesson with a player who does anything but listen. Whatever he does, the game goes on in the end, he has lost
// nothing, and he is taught again what he has not learned.
//
// A row of All tells how one comes to a lesson, a function for each misbehaviour what he does in each of its steps.
// With each seed he does something else:
//
//     build/release/test_game_lessons --gtest_filter='*Mischief*' --gtest_shuffle --gtest_repeat=20
//     LESSON=DailyGift build/release/test_game_lessons ...     only this one
#include "engine/base/random.h"
#include "engine/data/files.h"
#include "engine/device/device_events.h"
#include "engine/device/keyboard.h"
#include "game/economy/user_currency.h"
#include "game/events/game_event_launcher.h"
#include "game/lessons/lesson_choice.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/lives/user_health.h"
#include "game/level/restrictions.h"
#include "game/level/win_conditions.h"
#include "game/offers/daily_gift/daily_gifts.h"
#include "game/offers/gifts_calendar/gifts_calendar.h"
#include "tests/game/heard_log.h"
#include "tests/game/lessons/taught_game.h"
#include "tools/playing/level_player.h"

#include <cstring>
#include <filesystem>
#include <set>

using Name = TutorialNameType;

namespace {

enum class Begins {
    InLevel,
    WithBurntFood,
    WhenGivenUp,
    WithVideo,
    AfterWin,
    AfterWinWithStars,
    InTown,
    WithGifts,
    AfterHolidays
};
enum class Counts { AtItsEnd, WhenServed, WhenWon, Never };

struct LessonRow {
    int Level;
    std::vector<Name> Lessons; // those after the first one follow it
    ::Counts Counts = Counts::AtItsEnd;
    ::Begins Begins = Begins::InLevel;
    const char* Uses = "";                     // what the player may have less of afterwards
    GameEventType Event = GameEventType::None; // it runs

    bool IsInLevel() const { return Begins == Begins::InLevel || Begins == Begins::WithBurntFood; }
    /// When he closes the game in the middle of it.
    bool ComesAgain() const {
        if (Event == GameEventType::CookieJar) return false; // that empties the jar
        return Begins == Begins::InLevel || Begins == Begins::AfterWin || Begins == Begins::InTown ||
               Begins == Begins::WithGifts;
    }
};

const LessonRow All[] = {
    {1, {Name::TeachToCookPancake}, Counts::WhenWon},
    {2, {Name::NewDishwareInfoTutorial}, Counts::Never},
    {3, {Name::TeachToCookWithSecondaryAdd}, Counts::WhenWon},
    {4, {Name::Combo}, Counts::WhenWon},
    {5, {Name::ThrownDishToTrash}, Counts::WhenServed}, // by himself
    {6, {Name::InGameBooster}, Counts::AtItsEnd, Begins::InLevel, "SuperDoughnut"},
    {7, {Name::TimeTutorial}},
    {9, {Name::DishesTargetTutorial}},
    {11, {Name::BurnTutorial}},
    {12, {Name::Likes}},
    {13, {Name::TrashLoseConditionTutorial}},
    {14, {Name::FreezingBooster}, Counts::AtItsEnd, Begins::InLevel, "Freezing"},
    {16, {Name::VisitorMoodLooseConditionTutorial}},
    {31, {Name::TeachToCookBurgers}, Counts::WhenWon},
    {32, {Name::TeachToCookBurgersAdd}, Counts::WhenWon},
    {51, {Name::TeachToCookChina}, Counts::WhenWon},
    {71, {Name::TeachToCookIceCream}, Counts::WhenWon},
    {91, {Name::TeachToCookTropicBar}, Counts::WhenWon},
    {111, {Name::TeachToCookSeafood}, Counts::WhenWon},
    {131, {Name::TeachToCookHawaii}, Counts::WhenWon},
    {11, {Name::FirstTimeBurntTutorial}, Counts::AtItsEnd, Begins::WithBurntFood},
    {10, {Name::FirstLoose}, Counts::AtItsEnd, Begins::WhenGivenUp, "lives"},
    {2, {Name::QuestBook1, Name::QuestBook2, Name::PlayButton}, Counts::AtItsEnd, Begins::AfterWin, "Stars"},
    {4, {Name::Ad}, Counts::AtItsEnd, Begins::WithVideo},
    {4, {Name::UpgradeShopTutorial}, Counts::AtItsEnd, Begins::AfterWin, "CoinsDistrict1"},
    {7, {Name::DoubleMoneyBoosterTutorial}, Counts::AtItsEnd, Begins::AfterWin, "DoubleMoney"},
    {8, {Name::ProofLevelTutorial}, Counts::AtItsEnd, Begins::AfterWin}, // it can be tried once
    {9, {Name::NiceMusicBoosterTutorial}, Counts::AtItsEnd, Begins::AfterWin, "NiceMusic"},
    {10, {Name::ImmediateCookBoosterTutorial}, Counts::AtItsEnd, Begins::AfterWin, "ImmediateCook"},
    {11, {Name::NoSpoilBoosterTutorial}, Counts::AtItsEnd, Begins::AfterWin, "NoSpoil"},
    {12, {Name::GlobalMapButton}, Counts::AtItsEnd, Begins::AfterWin},
    {5, {Name::DailyGift}, Counts::AtItsEnd, Begins::AfterWin},
    {6, {Name::QuestBookReminder}, Counts::Never, Begins::AfterWinWithStars, "Stars"},
    {20, {Name::GiftsCalendar}, Counts::AtItsEnd, Begins::WithGifts},
    {21, {Name::GiftsCalendarDropProgress}, Counts::AtItsEnd, Begins::AfterHolidays},
    {14, {Name::CookiesGameEvent}, Counts::AtItsEnd, Begins::InLevel, "", GameEventType::CookieJar},
    {21,
     {Name::PicturesGameEventMeta, Name::PicturesGameEventScene},
     Counts::AtItsEnd,
     Begins::InTown,
     "",
     GameEventType::PaintPictures},
    {14, {Name::CascadingGameEvent}, Counts::AtItsEnd, Begins::InLevel, "", GameEventType::CascadingEvent},
};

struct Mischief : TaughtGame {
    using Misbehaviour = void (Mischief::*)();

    Random Whim{static_cast<uint64_t>(testing::UnitTest::GetInstance()->random_seed())};
    void SetUp() override {
        Clock.SetDate(DateTime(2026, 5, 5, 12)); // between two seasons of the leagues: nobody greets him
        BeginToPlay();
    }

    // ---- What he does in each step

    void Fidget() {
        std::array misdeeds{&Mischief::TapElsewhere, &Mischief::Pause, &Mischief::GoAway, &Mischief::Sleep};
        Whim.Shuffle(misdeeds);
        for (Misbehaviour misdeed : misdeeds)
            if (IsTaughtNow()) (this->*misdeed)();
    }
    void TapElsewhere() {
        for (int i = 0; i < 8 && IsTaughtNow(); i++) {
            Touch(SomePlace());
            if (i == 4) Pass(1); // he could have read it
        }
    }
    void Pause() {
        constexpr Vector2 PauseButton{1233, 680};
        for (int i = 0; i < 2 && IsTaughtNow(); i++) {
            Touch(PauseButton);
            Pass(Whim.Between(0, 1));
        }
    }
    void GoAway() {
        Pass(Whim.Between(0, 1));
        DeviceEvents::SetPaused(true);
        Clock.Advance(Whim.Below(2) ? 3 : 5000);
        DeviceEvents::SetPaused(false);
        Pass(Whim.Between(0, 1));
    }
    void Sleep() {
        Ref<const TutorialWindowView> screen = Screen();
        for (int seconds = 0; seconds < 150 && screen && Screen() == screen.Get(); seconds++) Pass(1);
    }
    void Hurry() { _isHurried = true; }
    /// In one of the steps, or after the last one.
    void Lose() {
        if (!_hasLost && CurrentScene() == SceneType::Core && Whim.Below(3) == 0) ReachLimit();
    }
    void GiveUp() {
        _givesUp = true;
        Lose();
    }
    /// As when the battery is empty: what the save holds now is all that is left. Once in each step.
    void Die() {
        std::string save = ReadSave();
        bool isSame = std::exchange(_save, save) == save;
        if (_step <= _deaths) return;
        _deaths++;
        if (isSame && _step > 1) return; // it would be as in the step before
        _step = 0;
        TemporaryFolder kept;
        constexpr auto Everything =
            std::filesystem::copy_options::recursive | std::filesystem::copy_options::overwrite_existing;
        std::filesystem::copy(Player / "", kept / "", Everything);
        Application::End();
        std::filesystem::remove_all(Player / "");
        std::filesystem::copy(kept / "", Player / "", Everything);
        Open();
        Game::Begin();
    }

    // ---- The way to a lesson, through it, and to a kitchen in which he cooks

    void ComeTo(const LessonRow& row) {
        _step = _deaths = 0;
        _hasLost = _isHurried = false;
        _givesUp = row.Begins == Begins::WhenGivenUp;
        bool isAfterWin = row.Begins == Begins::AfterWin || row.Begins == Begins::AfterWinWithStars ||
                          row.Begins == Begins::WithVideo;
        int level = isAfterWin ? row.Level - 1 : row.Level;
        if (row.Event != GameEventType::None) LetRun(row.Event, row.Level);
        if (row.Begins == Begins::AfterWinWithStars) { // he is reminded of them once, when he has won a level
            VisitLevel(level);
            Restart();
            PressPlay();
            Services().Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Stars, 30);
        }
        if (_givesUp) { // better appliances would have helped
            VisitKitchen(KitchenNameType::Pancakes, 1, level);
            for (Name lesson : row.Lessons) Services().Get<ITutorialsProgressProvider>().DeleteTutorial(lesson);
        } else {
            VisitLevel(level, row.Lessons);
        }
        bool isWithGifts = row.Begins == Begins::WithGifts || row.Begins == Begins::AfterHolidays;
        if (isWithGifts) { // else today's counts as given
            Services().Get<DailyGifts>().DropDailyGift();
            Services().Get<Database>().Execute("DELETE FROM DailyGiftDatabaseModel");
        }
        if (row.Begins == Begins::AfterHolidays)
            Services().Get<GiftsCalendar>().Change(
                [](GiftsCalendarDataModel& calendar) {
                    calendar.ActivateDate = calendar.LastActiveDate = DeviceClock::Now() - TimeSpan::FromDays(9);
                    calendar.CurrentProgress = calendar.PastProgress = 3;
                },
                false);
        PassUntilThereIsAScene();
        if (row.Begins == Begins::InLevel) return;
        PassUntilThePlayerCooks();
        if (isWithGifts || row.Begins == Begins::InTown) EnterTown();
        if (isAfterWin) Get<IKitchenWinConditionStrategy>().Win();
        if (_givesUp) ReachLimit();
        if (row.Begins == Begins::WithBurntFood) {
            Slot(KitchenDishware::BowlPancakes).ClickHandler();
            ASSERT_TRUE(PassUntil([] { return Screen(); }));
        }
    }

    void LetRun(GameEventType event, int level) {
        bool isPainter = event == GameEventType::PaintPictures;
        Clock.SetDate(DateTime(2026, 12, event == GameEventType::CascadingEvent ? 22 : isPainter ? 18 : 15, 12));
        EnterLevel(level);
        EnterTown();
        GameEventFacadeObject& running = *Services().Get<GameEventLauncher>().GetGameEvent(event);
        running.StartEvent(); // other things greet first
        if (event == GameEventType::CookieJar) running.AddProgress(GameEventTarget::Levels, 1); // it has a gift
    }

    /// Gives the number of steps that he has been shown.
    int Learn(Misbehaviour misbehave) {
        constexpr int Longest = 5000, Calm = 40; // frames
        int steps = 0;
        Ref<const TutorialWindowView> known;
        for (int i = 0, free = 0; i < Longest && free < Calm; i++) {
            free = IsFree() ? free + 1 : 0;
            const TutorialWindowView* screen = IsTaughtNow() ? Screen() : nullptr;
            if (!screen) {
                if (i % 5 == 0) GoOn();
                Pass(0.05f);
                continue;
            }
            if (known.Get() != screen) {
                known = screen;
                steps++;
                _step++;
                if (misbehave) (this->*misbehave)();
            }
            if (_isHurried) TapWildly();
            if (IsTaughtNow()) DoWhatItAsks();
        }
        return steps;
    }

    void Try(Misbehaviour misbehave, const std::function<bool(const LessonRow&)>& isMeant = {}) {
        for (const LessonRow& row : All) {
            if (isMeant && !isMeant(row)) continue;
            if (const char* only = std::getenv("LESSON");
                only && !std::strstr(only, NameOf(row.Lessons.front()).c_str()))
                continue;
            SCOPED_TRACE(NameOf(row.Lessons.front()));
            ASSERT_NO_FATAL_FAILURE(ComeTo(row));
            auto before = FillPockets();
            EXPECT_GT(Learn(misbehave), 0);
            if ((misbehave == &Mischief::Lose || misbehave == &Mischief::GiveUp) && !_hasLost) {
                ReachLimit();
                Learn(nullptr);
            }
            bool isMissed = _deaths > 0 && !row.ComesAgain();
            for (Name lesson : row.Lessons) {
                EXPECT_EQ(IsLearned(lesson), row.Counts != Counts::Never && !isMissed) << NameOf(lesson);
                if (row.Counts == Counts::WhenServed) continue;
                EXPECT_EQ(IsSaved(lesson), row.Counts == Counts::AtItsEnd && !isMissed) << NameOf(lesson);
            }
            EXPECT_EQ(Lost(before, row), "");
            ExpectThatHePlays();
            for (const std::string& line : _log.Taken())
                if (line.starts_with("Error") || line.starts_with("Exception")) ADD_FAILURE() << line;
        }
    }

private:
    Vector2 SomePlace() { return {Whim.Between(0, 1280), Whim.Between(0, 720)}; }
    void ReachLimit() {
        _hasLost = true;
        Get<IKitchenRestrictionStrategyProvider>().Get()->InvokeRestrictionCheat();
    }
    std::string ReadSave() const {
        std::string save = ReadFile(Player / "gamedata.bytes"), latest = Player / "gamedata.bytes-wal";
        return std::filesystem::exists(latest) ? save + ReadFile(latest) : save;
    }

    /// Also between two scenes, and before the first one.
    static bool IsTaughtNow() {
        Container* scene = Scenes::Services();
        return scene && scene->Find<IWindowControllerProvider>() && Screen();
    }
    static bool IsFree() {
        return Scenes::Services() && CurrentScene() == SceneType::Core && !Seen("LoadScreen") && !Screen() &&
               CanPause() && Get<IUIManager>().GetTopWindow() == WindowType::KitchenGameplay &&
               Get<IUIManager>().GetCurrentWindowScenario() == WindowScenarioType::KitchenGameplay;
    }
    void TapWildly() {
        TouchDevice& screen = TouchDevice::TouchScreen();
        for (int finger : {1, 2}) screen.PutDown(SomePlace(), finger);
        Pass(0.05f);
        for (int finger : {1, 2}) screen.PutUp(finger);
    }
    /// Taps on whatever leads to the next level.
    void GoOn() {
        if (Keyboard::IsOpen()) Keyboard::PutText("Ann");
        for (const char* button : {"Accept",
                                   "Buttons/Play",
                                   "Pause/Continue",
                                   "RestrictionItemVewWindow/Tap",
                                   _givesUp ? "Restriction/Leave" : "Restriction/Use",
                                   "Restriction/Buy",
                                   "RepeatWindow/TryAgain",
                                   "WinWindow/SpeedUp",
                                   "WinWindow/Tap",
                                   "RewardScreen/Tap",
                                   "InputName/Ok",
                                   "Dialogue/Next",
                                   "MetagameSkipQuestWindow/Skip",
                                   "ItemUpgradeWindow/Close",
                                   "MetagameQuestBook/Close",
                                   "HealthPointWindow/Close",
                                   "RateUs/Close",
                                   "DailyGiftWindow/Mix",
                                   "Gift1/Box",
                                   "DailyGiftWindow/Take",
                                   "DailyGiftWindow/NoInternet",
                                   "GiftsCalendarBuyWindow/Close",
                                   "PiggyBankMainWindow/Close",
                                   "PiggyBankPromoWindow/Ok",
                                   "OfferWindow/Close",
                                   "GlobalMapView/ToTown",
                                   "Settings/Close",
                                   "CloseButton",
                                   "SelectLevelWindow/Start",
                                   "MetagameMainWindow/Play"})
            if (TouchIfReachable(button)) return;
        auto* windows = Scenes::Services() ? Scenes::Services()->Find<IUIManager>() : nullptr;
        std::string window = windows ? NameOf(windows->GetTopWindow()) : "";
        for (const char* way : {"/Close", "/Ok", "/Continue", "/Play"}) // whatever has greeted him, or he has opened
            if (TouchIfReachable(window + way)) return;
    }
    bool TouchIfReachable(const std::string& what) {
        auto seen = Seen(what) ? ScreenReader::Find(what) : std::nullopt;
        if (!seen || !seen->IsReachable) return false;
        Touch(seen->Area.Centre());
        return true;
    }

    // ---- What he has

    using Pockets = std::map<std::string, int>;
    /// When he loses he can go on: with a booster that he has, or one for gems.
    Pockets FillPockets() {
        auto& lives = Services().Get<IUserHealthFacade>();
        lives.ChangeHealth(lives.MaxHealth() - lives.CurrentHealth(), ChangeHeathReason::Cheat);
        auto& boosters = Services().Get<IUserBoosterProvider>();
        bool mustBuy = Whim.Below(2) == 0;
        for (KitchenBoosterType booster : {KitchenBoosterType::ExtraTime, KitchenBoosterType::ExtraClients}) {
            boosters.SetUnlockBoosterState(booster, true);
            boosters.AddBooster(booster, 1);
            while (mustBuy && boosters.TryConsumeBooster(booster)) {
            }
        }
        Services().Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, 100);
        return LookIntoPockets();
    }
    static Pockets LookIntoPockets() {
        Pockets all{{"lives", Services().Get<IUserHealthFacade>().CurrentHealth()}};
        for (CurrencyType currency : {CurrencyType::CoinsDistrict1, CurrencyType::Gems, CurrencyType::Stars})
            all[NameOf(currency)] = Services().Get<IUserCurrencyProvider>().GetCurrencyWallet(currency).Amount;
        auto& boosters = Services().Get<IUserBoosterProvider>();
        for (KitchenBoosterType booster : boosters.GetAllAvailableBoostersTypes())
            all[NameOf(booster)] = boosters.GetBoosterAmount(booster);
        return all;
    }
    /// What he has not used himself.
    std::string Lost(const Pockets& before, const LessonRow& row) const {
        std::set<std::string> used{row.Uses};
        if (_hasLost && _givesUp) used.insert("lives");
        if (_hasLost && !_givesUp) used.insert({"ExtraTime", "ExtraClients", "Gems"});
        if (_deaths > 0 && row.Begins == Begins::WithBurntFood) used.insert("lives"); // he had cooked
        std::string lost;
        for (const auto& [thing, amount] : LookIntoPockets())
            if (amount < before.at(thing) && !used.contains(thing)) lost += thing + " ";
        return lost;
    }

    // ---- Afterwards

    static std::string Dishes() {
        std::string text;
        for (const auto& appliance : Get<IDishwareControllersProvider>().CompositeControllers())
            for (const auto& slot : appliance->DishwareControllers())
                text += slot->CurrentDish() ? NamesOf(slot->CurrentDish()->Ingredients(), "+") + " " : "- ";
        return text;
    }
    void ExpectThatHePlays() {
        ASSERT_TRUE(IsFree()) << NameOf(Get<IUIManager>().GetTopWindow()) << " in " << NameOf(CurrentScene());
        Pass(1);
        Touch("KitchenGameplay/Pause");
        EXPECT_TRUE(PassUntil([] { return Get<IUIManager>().GetTopWindow() == WindowType::Pause; }));
        Pass(1);
        Touch("Pause/Continue");
        EXPECT_TRUE(PassUntil([] { return IsFree(); }));

        float played = Get<ILevelDurationTimer>().TimeSpent();
        LevelPlayer player(*Scenes::Services(), 0.9f, 1);
        int changes = 0;
        EXPECT_TRUE(PassUntil([&] {
            if (auto tap = player.Look(0.05f)) {
                std::string before = Dishes();
                for (int i = tap->IsDouble ? 2 : 1; i > 0; i--) Touch(tap->Place());
                changes += Dishes() != before;
            }
            return changes > 1;
        })) << Dishes();
        EXPECT_TRUE(PassUntil([&] { return Get<ILevelDurationTimer>().TimeSpent() > played; })); // it may be frozen
    }

    HeardLog _log;
    std::string _save;
    int _step = 0, _deaths = 0; // since the last one; of this lesson
    bool _isHurried = false, _hasLost = false, _givesUp = false;
};

/// For what takes long: each turn has some of the lessons.
constexpr int Turns = 5;
struct MischiefInTurn : Mischief, testing::WithParamInterface<int> {
    static bool IsInTurn(const LessonRow& row) { return (&row - All) % Turns == GetParam(); }
};

} // namespace

TEST_F(Mischief, KnowsAllLessons) {
    std::set<Name> known{Name::LeaderboardMainWindowTutorial}; // in a window that he opens himself
    for (const LessonRow& row : All) known.insert(row.Lessons.begin(), row.Lessons.end());
    for (const TutorialConfigModel* table : Services().All<const TutorialConfigModel>())
        for (const TutorialModel& one : table->Tutorials)
            EXPECT_TRUE(known.contains(one.NameType)) << NameOf(one.NameType);
}

TEST_F(Mischief, Fidgets) { Try(&Mischief::Fidget); }
TEST_F(Mischief, Hurries) { Try(&Mischief::Hurry); }
TEST_F(Mischief, LosesAndGoesOn) { Try(&Mischief::Lose, &LessonRow::IsInLevel); }

INSTANTIATE_TEST_SUITE_P(Turn, MischiefInTurn, testing::Range(0, Turns));
TEST_P(MischiefInTurn, LosesAndTriesAgain) {
    Try(&Mischief::GiveUp, [](const LessonRow& row) { return row.IsInLevel() && IsInTurn(row); });
}
TEST_P(MischiefInTurn, Dies) { Try(&Mischief::Die, IsInTurn); }
