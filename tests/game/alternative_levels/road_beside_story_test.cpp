// A level of the long road changes what the player earns and owns, and his place on the road. The story does not
// notice.
#include "game/content/config/kitchen_level_model.h"
#include "game/economy/user_currency.h"
#include "game/level/boosters/booster_statistic.h"
#include "game/level/level_result.h"
#include "game/level/shared_scene_parameters.h"
#include "game/level/stage_progress.h"
#include "game/level/win_conditions.h"
#include "game/running_level/use_boosters.h"
#include "game/storage/user_game_data.h"
#include "tests/game/alternative_levels/walked_road.h"

namespace {

struct RoadBesideStory : WalkedRoad {
    /// What the first chest pays.
    static int CoinsOf() { return Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::CoinsDistrict1).Amount; }
    /// All rows of the save, by tables; the documents of the player each for itself.
    static std::map<std::string, std::string> Saved() {
        std::map<std::string, std::string> tables;
        auto& save = Get<Database>();
        DatabaseReader names =
            save.Select("SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite_%'");
        while (names.Next()) {
            std::string table = names.Value(0).AsText();
            bool hasDocuments = table == "UserGameDataModel";
            DatabaseReader rows = save.Select("SELECT * FROM " + Quoted(table));
            while (rows.Next()) {
                std::string name = hasDocuments ? NameOf(UserDataType(rows.Value("UserDataType").AsWhole())) : table;
                for (size_t i = 0; i < rows.ColumnCount(); i++) tables[name] += rows.Value(i).AsText() + " ";
            }
        }
        return tables;
    }
    static std::string ChangedSince(const std::map<std::string, std::string>& before) {
        std::string changed;
        auto now = Saved();
        for (const auto& [table, rows] : now)
            if (auto found = before.find(table); found == before.end() || found->second != rows) changed += table + " ";
        return changed;
    }
};

} // namespace

TEST_F(RoadBesideStory, OpensTheChestOfACompletedStageOnce) {
    BeginToPlay();
    EnterLevel(FirstLevel);
    EnterRoad(4);
    PlayNext();
    Get<IKitchenWinConditionStrategy>().Win();
    int coins = CoinsOf();
    ASSERT_TRUE(PassUntil([this] {
        if (CurrentScene() == SceneType::Core) Touch(Vector2{900, 650});
        return CurrentScene() == SceneType::AlternativeLevels && !Seen("LoadScreen");
    }));
    EXPECT_TRUE(Progress().CanGiveCurrentReward());
    ASSERT_TRUE(PassUntil([] { return Seen("RewardScreen"); }));
    Touch("NextLevel"); // nothing else can be done
    Pass(6);
    EXPECT_TRUE(Seen("RewardScreen")) << "it waits for a tap";
    EXPECT_EQ(CoinsOf(), coins);
    ASSERT_TRUE(PassUntil([this] {
        Touch(Vector2{640, 360});
        return !Seen("RewardScreen");
    }));
    Pass(1);
    EXPECT_FALSE(Progress().CanGiveCurrentReward());
    EXPECT_GT(CoinsOf(), coins);
    Touch("NextLevel");
    Pass(1);
    EXPECT_TRUE(Seen("SelectLevelWindow"));
}

TEST_F(RoadBesideStory, TakesNothingOfItAndGivesItNothing) {
    BeginToPlay();
    EnterLevel(FirstLevel);
    auto& statistics = Get<IStageProgressProvider>();
    ASSERT_EQ(statistics.LastPlayedLevelStatistics()->LevelNumber, FirstLevel);
    EnterRoad(2);
    PlayNext();
    const KitchenLevelModel* level = Get<IKitchenCoreModelsInformer>().CurrentLevelModel();
    EXPECT_EQ(level->LevelType, LevelType::Alternative);
    EXPECT_EQ(Get<IKitchenCoreModelsInformer>().LevelParametersProvider().TitleLevelNumber(), 3);
    Get<SharedSceneParametersModel>().NeedOpenStartLevelWindowAtStartMetaScene = false;
    int stars = Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Stars).Amount;

    auto before = Saved();
    Get<IKitchenWinConditionStrategy>().Win();
    EXPECT_EQ(ChangedSince(before),
              "AlternativeLevelProgressDataBaseModel LevelResult PiggyBankDataModel UserActivityDatabaseModel ");
    EXPECT_EQ(Progress().CurrentIndex(), 3);
    EXPECT_EQ(StoryLevel(), FirstLevel);
    EXPECT_EQ(statistics.LastPlayedLevelStatistics()->LevelNumber, FirstLevel);
    EXPECT_FALSE(Get<SharedSceneParametersModel>().NeedOpenStartLevelWindowAtStartMetaScene);
    EXPECT_EQ(Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Stars).Amount, stars);
}

TEST_F(RoadBesideStory, TakesLittleFromWhoeverLosesOnIt) {
    BeginToPlay();
    EnterLevel(FirstLevel);
    EnterRoad(2);
    PlayNext();
    auto before = Saved();
    Stop(TimeIsUp);
    SeeOffer();
    LeaveOffer("AlternativeLevelSaveProgressWindow");
    Touch("AlternativeLevelSaveProgressWindow/Panel/Close");
    ASSERT_TRUE(PassUntil([] { return Tap("AlternativeLevelDropProgressWindow/Continue"); }));
    SeeRoad();
    EXPECT_EQ(
        ChangedSince(before),
        "AlternativeLevelProgressDataBaseModel LevelResult LevelStatisticsProgressModel UserHealthPointDataModel ");
    EXPECT_EQ(Get<IStageProgressProvider>().LastPlayedLevelStatistics()->LevelNumber, FirstLevel);
    EXPECT_EQ(StoryLevel(), FirstLevel);
}

TEST_F(RoadBesideStory, LeavesAWonStoryWon) {
    BeginToPlay();
    EnterLevel(150);
    Get<IKitchenWinConditionStrategy>().Win();
    ASSERT_TRUE(Get<IProgressProvider>().LevelIsComplete(150));
    EnterRoad(1);
    PlayNext();
    Get<IKitchenWinConditionStrategy>().Win();
    EXPECT_EQ(Place(), 2);
    EXPECT_TRUE(Get<IProgressProvider>().LevelIsComplete(150)) << "its star is not won again";
    RestartAndPlay();
    EXPECT_TRUE(Get<IProgressProvider>().LevelIsComplete(150));
}

TEST_F(RoadBesideStory, CountsBoostersForTheLevelInWhichTheyWereUsed) {
    BeginToPlay();
    EnterLevel(FirstLevel);
    EnterRoad(0);
    PlayNext();
    Get<IUseBoosterStrategyComposite>().EnableBooster(KitchenBoosterType::NiceMusic);
    auto used = [](int level) {
        return Get<IUsedBoostersProvider>().GetUsedBoostersCount(DistrictType::CookingCity, level,
                                                                 KitchenBoosterType::NiceMusic);
    };
    EXPECT_EQ(used(100001), 1);
    EXPECT_EQ(used(FirstLevel), 0);
}

TEST_F(RoadBesideStory, LeadsBackToTheFlagAfterALoss) {
    LoseFarFromTheFlag();
    Touch("AlternativeLevelSaveProgressWindow/Panel/Close");
    ASSERT_TRUE(PassUntil([] { return Seen("AlternativeLevelDropProgressWindow"); }));
    EXPECT_EQ(Place(), 8) << "until the level is left";
    Pass(1);
    Touch("AlternativeLevelDropProgressWindow/Continue");
    SeeRoad();
    EXPECT_EQ(Place(), 5);
    EXPECT_EQ(NextLevel(), 5);
    Progress().MoveNextLevel();
    RestartAndPlay();
    EXPECT_EQ(Place(), 6) << "one loss costs one fall";
}

TEST_F(RoadBesideStory, LetsWhoeverPaysStay) {
    LoseFarFromTheFlag();
    auto& wallet = Get<IUserCurrencyProvider>();
    int price = Get<AlternativeLevelsConfigsInformer>().GetGemsForSaveProgress();
    wallet.AddCurrency(CurrencyType::Gems, price - wallet.GetCurrencyWallet(CurrencyType::Gems).Amount);
    Touch("AlternativeLevelSaveProgressWindow/Buy");
    EXPECT_EQ(wallet.GetCurrencyWallet(CurrencyType::Gems).Amount, 0);
    ASSERT_TRUE(PassUntil([] { return Seen("AlternativeLevelRepeatWindow"); }));
    RestartAndPlay(); // before anybody has settled it
    EXPECT_EQ(Place(), 8);
    EXPECT_FALSE(Progress().IsUserSaveLastPoint()) << "it was for one loss";
}

TEST_F(RoadBesideStory, CountsAClosedGameAsALoss) {
    BeginToPlay();
    EnterLevel(FirstLevel);
    EnterRoad(8);
    PlayNext();
    RestartAndPlay();
    EXPECT_EQ(Place(), 5);
}

TEST_F(RoadBesideStory, EndsInTheTownWithWhatIsStillDue) {
    BeginToPlay();
    EnterLevel(FirstLevel);
    EnterRoad(4);
    Progress().MoveNextLevel();
    int coins = CoinsOf();
    Clock.SetDate(Progress().EventPeriod().End);
    LearnEverything(Services()); // and has had the gift of this day
    EnterTown();
    ASSERT_TRUE(PassUntil([] {
        for (const char* boats : {"TournamentBoatStartWindow/Close", "TournamentBoatInfoWindow/Close",
                                  "TournamentBoatLeadersWindow/Close", "TournamentBoatQualificationWindow/Close"})
            Tap(boats); // they greet him first
        return Seen("AlternativeLevelEndWindow");
    }));
    EXPECT_EQ(Progress().State(), AlternativeLevelState::NotActive);
    EXPECT_GT(CoinsOf(), coins);
    Pass(1);
    Touch("AlternativeLevelEndWindow/Play");
    EXPECT_TRUE(PassUntil([] { return Seen("RewardScreen"); }));
}

TEST_F(RoadBesideStory, IsWhereTheGameBeginsWhileItsLastChestWaits) {
    BeginToPlay();
    EnterLevel(FirstLevel);
    EnterRoad(0);
    while (!Progress().IsFinished()) Progress().MoveNextLevel();
    RestartAndPlay();
    EXPECT_EQ(CurrentScene(), SceneType::AlternativeLevels);
    ASSERT_TRUE(PassUntil([] { return Seen("RewardScreen"); }));
    ASSERT_TRUE(PassUntil([this] {
        if (CurrentScene() == SceneType::AlternativeLevels) Touch(Vector2{640, 360});
        return CurrentScene() == SceneType::Meta && Seen("AlternativeLevelEndWindow");
    }));
    EXPECT_FALSE(Progress().CanGiveCurrentReward());
}

TEST_F(RoadBesideStory, CountsToItsOwnEndWhenTheClockWasPutBack) {
    BeginToPlay();
    EnterLevel(FirstLevel);
    EnterRoad(1);
    Clock.SetDate(DeviceClock::Now() - TimeSpan::FromDays(7));
    RestartAndPlay();
    EXPECT_GT(Get<AlternativeLevelTimer>().SecondsToEnd(), 7 * 24 * 3600);
}
