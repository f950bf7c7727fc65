// Whatever the long road pays, takes or counts is saved in one step: at each moment the game can be killed, or the disk
// be full.
#include "game/economy/user_currency.h"
#include "game/level/leave_level.h"
#include "game/level/level_result.h"
#include "game/level/win_conditions.h"
#include "tests/game/alternative_levels/walked_road.h"
#include "tests/game/full_disk.h"

namespace {

struct RoadCutShort : WalkedRoad {
    void SetUp() override {
        BeginToPlay();
        EnterLevel(FirstLevel);
        Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::CoinsDistrict1, 10);
    }
    static int Has(CurrencyType currency) { return Get<IUserCurrencyProvider>().GetCurrencyWallet(currency).Amount; }
    static void SetGems(int amount) {
        Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, amount - Has(CurrencyType::Gems));
    }
    /// Back to the road with a full stage, as far as its chest waits for a tap.
    void SeeChest() {
        EnterRoad(4);
        Progress().MoveNextLevel();
        EnterTown();
        Get<ILoadScreenPresenter>().LoadScene(SceneType::AlternativeLevels, KitchenNameType::None);
        SeeRoad();
        ASSERT_TRUE(PassUntil([] { return Seen("RewardScreen"); }));
    }
    void OpenChest() {
        ASSERT_TRUE(PassUntil([this] {
            Touch(Vector2{640, 360});
            return !Seen("RewardScreen");
        }));
    }
    /// As its scene does when it ends.
    static void LeaveLevel() {
        Get<ICheckUserLoseAttemptObserver>().Stop(Get<ILevelResultProvider>().LevelResultModel());
    }
    void SeeFarewell() {
        ASSERT_TRUE(PassUntil([] {
            for (const char* boats : {"TournamentBoatStartWindow/Close", "TournamentBoatInfoWindow/Close",
                                      "TournamentBoatLeadersWindow/Close", "TournamentBoatQualificationWindow/Close"})
                Tap(boats); // they greet him first
            return Seen("AlternativeLevelEndWindow");
        }));
    }
};

const std::string Coins = "(SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 1)";
const std::string Gems = "(SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2)";
const std::string StandsAt = "(SELECT CurrentIndex FROM AlternativeLevelProgressDataBaseModel)";
const std::string PaidPlace = "(SELECT LastSavedPointIndex FROM AlternativeLevelProgressDataBaseModel)";
const std::string State = "(SELECT State FROM AlternativeLevelProgressDataBaseModel)";
/// CurrentIndex - 1 when it was opened; -1 before.
const std::string OpenedChest =
    "(SELECT json_extract(ProgressUIJson, '$.LastLevelIndexReward') FROM AlternativeLevelProgressDataBaseModel)";
const std::string Result = "(SELECT json_extract(Json, '$.Status') || json_extract(Json, '$.IsSettled') "
                           "FROM UserGameDataModel WHERE UserDataType = 20)";

} // namespace

TEST_F(RoadCutShort, AWonLevelAndTheNextPlace) {
    EnterRoad(2);
    PlayNext();
    EXPECT_EQ(LeftNow("SELECT " + StandsAt + ", " + Result, [] { Get<IKitchenWinConditionStrategy>().Win(); }),
              (States{"2 10", "3 30"}));
}

TEST_F(RoadCutShort, AChestAndWhatWasInIt) {
    SeeChest();
    int coins = Has(CurrencyType::CoinsDistrict1);
    EXPECT_EQ(LeftNow("SELECT " + Coins + ", " + OpenedChest, [this] { OpenChest(); }),
              (States{fmt::format("{} -1", coins), fmt::format("{} 4", coins + 300)}));
}

TEST_F(RoadCutShort, APaidPlaceAndItsPrice) {
    EnterRoad(8);
    PlayNext();
    SetGems(40);
    Stop(TimeIsUp);
    SeeOffer();
    LeaveOffer("AlternativeLevelSaveProgressWindow");
    EXPECT_EQ(LeftNow("SELECT " + Gems + ", " + PaidPlace, [this] { Touch("AlternativeLevelSaveProgressWindow/Buy"); }),
              (States{"40 -1", "5 8"}));
    EXPECT_EQ(LeftNow("SELECT " + StandsAt + ", " + PaidPlace + ", " + Result, [] { LeaveLevel(); }),
              (States{"8 8 50", "8 -1 51"}));
}

TEST_F(RoadCutShort, AFallAndTheLossThatItWasFor) {
    EnterRoad(8);
    PlayNext();
    Stop(TimeIsUp);
    SeeOffer();
    LeaveOffer("AlternativeLevelSaveProgressWindow");
    EXPECT_EQ(LeftNow("SELECT " + StandsAt + ", " + Result, [] { LeaveLevel(); }), (States{"8 50", "5 51"}));
}

TEST_F(RoadCutShort, AFarewellAndWhatWasStillDue) {
    EnterRoad(4);
    Progress().MoveNextLevel();
    Clock.SetDate(Progress().EventPeriod().End);
    LearnEverything(Services()); // and has had the gift of this day
    int coins = Has(CurrencyType::CoinsDistrict1);
    // The farewell may be the first thing that he sees there.
    Get<ILoadScreenPresenter>().LoadScene(SceneType::Meta, KitchenNameType::None);
    ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta; }));
    EXPECT_EQ(LeftNow("SELECT " + Coins + ", " + OpenedChest + ", " + State, [this] { SeeFarewell(); }),
              (States{fmt::format("{} -1 1", coins), fmt::format("{} 4 0", coins + 300)}));
}

// With room on the disk again, the next step of the game saves all of it.
TEST_F(RoadCutShort, NothingAloneWhileTheDiskIsFull) {
    auto goOn = [] { Get<Database>().InTransaction([] {}); };
    SeeChest();
    int coins = Has(CurrencyType::CoinsDistrict1);
    Get<Database>().Flush();
    {
        FullDisk disk(0);
        OpenChest();
        EXPECT_EQ(Has(CurrencyType::CoinsDistrict1), coins + 300);
    }
    EXPECT_EQ(Left("SELECT " + Coins + ", " + OpenedChest, goOn),
              (States{fmt::format("{} -1", coins), fmt::format("{} 4", coins + 300)}));

    Progress().MoveNextLevel();
    PlayNext();
    Stop(TimeIsUp);
    SeeOffer();
    LeaveOffer("AlternativeLevelSaveProgressWindow");
    SetGems(40);
    Get<Database>().Flush();
    {
        FullDisk disk(0);
        Touch("AlternativeLevelSaveProgressWindow/Buy");
        EXPECT_EQ(Has(CurrencyType::Gems), 5);
        LeaveLevel();
        EXPECT_EQ(Place(), 6);
        LeaveLevel(); // nobody loses twice
        EXPECT_EQ(Place(), 6);
    }
    EXPECT_EQ(Left("SELECT " + Gems + ", " + StandsAt + ", " + PaidPlace + ", " + Result, goOn),
              (States{"40 6 -1 50", "5 6 -1 51"}));
}
