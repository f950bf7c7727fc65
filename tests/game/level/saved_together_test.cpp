// Whatever is paid, given or counted together is saved together: in no moment can the program be killed between the
// two.
#include "game/economy/trade_contract.h"
#include "game/economy/trade_shop.h"
#include "game/economy/user_currency.h"
#include "game/frame/scenes/load_scene.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/level_result.h"
#include "game/level/restrictions.h"
#include "game/level/upgrades/upgrade_dishware_shop.h"
#include "game/level/win_conditions.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/game_cut_short.h"

namespace {

struct SavedTogether : GameCutShort {
    static void SetGems(int amount) {
        auto& wallet = Get<IUserCurrencyProvider>();
        wallet.AddCurrency(CurrencyType::Gems, amount - wallet.GetCurrencyWallet(CurrencyType::Gems).Amount);
    }
};

const std::string HasPenalty =
    "(SELECT Json LIKE '%\"HealthPenalty\":true%' FROM UserGameDataModel WHERE UserDataType = 20)";
const std::string Lives = "(SELECT HP FROM UserHealthPointDataModel)";
const std::string Gems = "(SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2)";

} // namespace

TEST_F(SavedTogether, AreALostLifeAndTheLevelThatHasCostIt) {
    const std::string query =
        "SELECT " + Lives + ", " + HasPenalty + ", (SELECT sum(Outs) FROM LevelStatisticsProgressModel)";
    Begin();
    Play(5);
    Get<ILevelResultProvider>().StartCooking();
    EXPECT_EQ(LeftNow(query,
                      [this] {
                          Get<IUIManager>().AddWindow(WindowType::Exit, CustomObject::Empty);
                          EXPECT_TRUE(PassUntil([] { // Roger may have a word to say first
                              Tap("Exit/Leave");
                              return Get<ILevelResultProvider>().Result() == LevelResultStatus::Exit;
                          }));
                      }),
              (States{"5 1 0", "4 0 1"}));

    Restart();
    Play(7);
    Get<ILevelResultProvider>().StartCooking();
    EXPECT_EQ(LeftNow(query,
                      [this] {
                          Get<IKitchenRestrictionStrategyProvider>().Get()->InvokeRestrictionCheat();
                          EXPECT_TRUE(PassUntil([] {
                              Tap("RestrictionItemVewWindow/Tap");
                              Tap("Restriction/Leave");
                              return Get<ILevelResultProvider>().Result() == LevelResultStatus::Lost;
                          }));
                      }),
              (States{"4 1 1", "3 0 2"}));

    // Whoever closes the game pays at the next start.
    Restart();
    Play(7);
    Get<ILevelResultProvider>().StartCooking();
    Application::End();
    Open();
    EXPECT_EQ(Left("SELECT " + Lives + ", " + HasPenalty, [] { Begin(); }), (States{"3 1", "2 0"}));
}

TEST_F(SavedTogether, AreAChallengeAndAllThatItPays) {
    Begin();
    Play(8);
    SetGems(11);
    EXPECT_EQ(LeftNow("SELECT " + Gems +
                          ", (SELECT Status FROM ProofKitchenLevelDatabaseModel WHERE LevelNumber = 8), " + HasPenalty +
                          ", (SELECT MaxAvailableLevel FROM DistrictLevelProgressModel), "
                          "(SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3)",
                      [] { Get<IKitchenWinConditionStrategy>().Win(); }),
              (States{"11 5 1 8 0", "21 3 0 9 1"}));
}

TEST_F(SavedTogether, AreTheFirstEndlessLivesAndTheirMark) {
    BeginToPlay();
    EXPECT_EQ(LeftNow("SELECT (SELECT UserReceivedFirstEndlessLife FROM UserDataModel), "
                      "(SELECT EndlessLivesDuration > 0 FROM UserHealthPointDataModel)",
                      [this] {
                          Get<IUIManager>().AddWindow(WindowType::EndlessLifeWindow, CustomObject::Empty);
                          Pass(1);
                      }),
              (States{"0 0", "1 1"}));
}

TEST_F(SavedTogether, AreGemsAndWhatTheyBuy) {
    BeginToPlay();
    SetGems(8);
    Get<IUserBoosterProvider>().AddBooster(KitchenBoosterType::ExtraTime, 1);
    EXPECT_EQ(LeftNow("SELECT " + Gems + ", (SELECT Count FROM UserBoosterDataModel WHERE KitchenBoosterType = 4)",
                      [] { EXPECT_TRUE(Get<ITradeShopFacade>().TryExchange(TradeContractType::GemsToExtraTime)); }),
              (States{"8 4", "0 5"}));
}

TEST_F(SavedTogether, AreAnAttemptAndTheBoostersThatItUsesUp) {
    constexpr auto Music = KitchenBoosterType::NiceMusic, Money = KitchenBoosterType::DoubleMoney;
    Begin();
    auto& stock = Services().Get<IUserBoosterProvider>();
    for (KitchenBoosterType type : {Music, Money}) stock.SetUnlockBoosterState(type, true);
    stock.StartBoosters() = {Music, Money};
    ASSERT_TRUE(PassUntil([] { return Tap("Accept"); }));
    ASSERT_TRUE(PassUntil([] { return Tap("Buttons/Play"); }));
    ASSERT_TRUE(PassUntil([] { return Seen("KitchenGoalsScreen"); }));
    const std::string query =
        fmt::format("SELECT total(Count), (SELECT total(Attempts) FROM LevelStatisticsProgressModel) "
                    "FROM UserBoosterDataModel WHERE KitchenBoosterType IN ({}, {})",
                    static_cast<int>(Music), static_cast<int>(Money));
    EXPECT_EQ(LeftNow(query, [this] { PassUntilThePlayerCooks(); }), (States{"6 0", "4 1"}));
}

TEST_F(SavedTogether, AreABoosterThatSavesTheLevelAndItsCount) {
    Begin();
    Play(7);
    Get<IUserBoosterProvider>().AddBooster(KitchenBoosterType::ExtraTime, 1);
    EXPECT_EQ(
        LeftNow(
            "SELECT (SELECT total(Count) FROM UserBoosterDataModel WHERE KitchenBoosterType = 4), "
            "(SELECT total(UsedAmount) FROM UsedBoostersDataModel)",
            [] { EXPECT_TRUE(Get<IKitchenBoosterController>().TryUseRestoreBooster(KitchenBoosterType::ExtraTime)); }),
        (States{"4 0", "3 1"}));
}

TEST_F(SavedTogether, AreABetterApplianceAndItsPrice) {
    Begin();
    Play(5);
    const UpgradeDishwareModel& pan =
        Get<IUpgradeDishwareShopFacade>().GetUpgradeDishware(KitchenNameType::Pancakes)[1];
    auto& wallet = Get<IUserCurrencyProvider>();
    int price = Get<IUpgradeDishwareShopFacade>().GetUpgradePrice(pan);
    int grade = Get<IUpgradeDishwareShopFacade>().GetCurrentGrade(pan.UpgradedCommands);
    ASSERT_GE(pan.UpgradedCommands.size(), 2u);
    wallet.AddCurrency(CurrencyType::CoinsDistrict1,
                       price + 3 - wallet.GetCurrencyWallet(CurrencyType::CoinsDistrict1).Amount);
    const std::string query =
        fmt::format("SELECT (SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = {}), "
                    "min(NewGrade), max(NewGrade) FROM UserNewDishwareDataModel "
                    "WHERE KitchenDishwareType = {} AND DishwareCommandType IN (0, 2, 3)",
                    static_cast<int>(CurrencyType::CoinsDistrict1), static_cast<int>(KitchenDishware::PanPancakes));
    EXPECT_EQ(LeftNow(query, [&] { EXPECT_TRUE(Get<IUpgradeDishwareShopFacade>().TryBuyUpgrade(pan)); }),
              (States{fmt::format("{} {} {}", price + 3, grade, grade), fmt::format("3 {0} {0}", grade + 1)}));
}

/// The town shows a won level as new until the player has what it brings.
TEST_F(SavedTogether, AreWhatAWonLevelBringsAndThatItWasSeen) {
    const std::string isNew = "(SELECT Json LIKE '%\"NeedShowProgressBarAnimation\":true%' FROM UserGameDataModel "
                              "WHERE UserDataType = 330)";
    const std::string kitchen = "(SELECT MaxAvailableKitchen FROM DistrictLevelProgressModel)";
    const std::string lives = "(SELECT EndlessLivesDuration > 0 FROM UserHealthPointDataModel)";
    Begin();
    PressPlay();
    struct Case {
        int Level;
        States Left;
    };
    for (const Case& won : {Case{10, {"10 1 1 0", "13 0 1 0"}}, Case{30, {"13 1 1 0", "13 0 2 1"}}}) {
        EnterLevel(won.Level);
        Get<IKitchenWinConditionStrategy>().Win();
        SetGems(won.Level == 10 ? 10 : 13);
        Get<ILoadScreenPresenter>().LoadScene(SceneType::Meta, KitchenNameType::None);
        EXPECT_EQ(LeftNow(fmt::format("SELECT {}, {}, {}, {}", Gems, isNew, kitchen, lives),
                          [this] { EXPECT_TRUE(PassUntil([] { return Seen("RewardScreen"); })); }),
                  won.Left);
    }
}
