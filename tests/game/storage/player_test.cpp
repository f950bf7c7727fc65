#include "engine/data/preferences.h"
#include "game/analytics/analytics_adapter.h"
#include "game/analytics/observers/user_observers.h"
#include "game/economy/user_currency.h"
#include "game/frame/basics/bad_word_filter.h"
#include "game/frame/settings/main_config.h"
#include "game/level/boosters/booster_config.h"
#include "game/level/boosters/user_booster.h"
#include "game/storage/granted_purchases.h"
#include "game/storage/payment_history.h"
#include "game/storage/progress_wipe.h"
#include "game/storage/user_data.h"
#include "game/storage/user_name_validator.h"
#include "game/storage/user_settings.h"
#include "tests/game/storage/saved_player.h"

#include <limits>

namespace {
struct Wallet : SavedPlayer {
    IUserCurrencyProvider& Own() { return Get<IUserCurrencyProvider>(); }
};
struct Boosters : SavedPlayer {
    IUserBoosterProvider& Own() { return Get<IUserBoosterProvider>(); }
};
struct Profile : SavedPlayer {};
} // namespace

// ---- The wallet

TEST_F(Wallet, OfANewPlayerIsStoredWithItsFirstChange) {
    EXPECT_EQ(Own().GetCurrencyCount(CurrencyType::CoinsDistrict1), 300);
    EXPECT_EQ(Own().GetCurrencyCount(CurrencyType::Gems), 10);
    Own().AddCurrency(CurrencyType::Gems, 0);
    EXPECT_EQ(Ask("SELECT count(*) FROM CurrencyWalletModel"), "0\n");
    Own().AddCurrency(CurrencyType::Stars, 2);
    EXPECT_EQ(Ask("SELECT CurrencyType, Amount FROM CurrencyWalletModel"), "1 300\n2 10\n3 2\n");
    Restart();
    EXPECT_EQ(Own().GetCurrencyCount(CurrencyType::Stars), 2);
}

TEST_F(Wallet, IsNeverChargedForWhatItDoesNotHold) {
    constexpr CurrencyType gems = CurrencyType::Gems;
    EXPECT_FALSE(Own().TryRemoveCurrency(gems, 11));
    EXPECT_FALSE(Own().TryRemoveCurrency(gems, -5)); // that would be a gift
    EXPECT_EQ(Own().GetCurrencyCount(gems), 10);
    EXPECT_TRUE(Own().TryRemoveCurrency(gems, 10));
    EXPECT_TRUE(Own().TryRemoveCurrency(gems, 0));
    EXPECT_TRUE(Own().HasCurrency(CurrencyType::CoinsDistrict2, 0));
    Own().AddCurrency(gems, -3); // a correction by developers has no floor
    EXPECT_EQ(Own().GetCurrencyCount(gems), -3);
    Own().AddCurrency(gems, std::numeric_limits<int>::max());
    Own().AddCurrency(gems, std::numeric_limits<int>::max());
    EXPECT_EQ(Own().GetCurrencyCount(gems), std::numeric_limits<int>::max());
}

TEST_F(Wallet, SavesLaterWhatCouldNotBeSavedAtOnce) {
    Own().AddCurrency(CurrencyType::Stars, 1);
    Get<Database>().Execute("ALTER TABLE CurrencyWalletModel RENAME TO Elsewhere");
    Own().AddCurrency(CurrencyType::Stars, 1);
    EXPECT_EQ(Own().GetCurrencyCount(CurrencyType::Stars), 2);
    EXPECT_EQ(Lines.Count("Cannot save BaseUserData"), 1);
    Get<Database>().Execute("ALTER TABLE Elsewhere RENAME TO CurrencyWalletModel");
    Own().AddCurrency(CurrencyType::Gems, 1);
    Restart();
    EXPECT_EQ(Own().GetCurrencyCount(CurrencyType::Stars), 2);
}

// ---- The boosters

TEST_F(Boosters, AreUsedOnlyWhenTheyAreUnlocked) {
    EXPECT_FALSE(Own().TryConsumeBooster(KitchenBoosterType::Freezing));
    EXPECT_EQ(Own().GetBoosterAmount(KitchenBoosterType::Freezing), 3);
    Own().SetUnlockBoosterState(KitchenBoosterType::Freezing, true);
    Own().SetUnlockBoosterState(KitchenBoosterType::Freezing, false);
    for (int left = 2; left >= 0; left--) {
        EXPECT_TRUE(Own().TryConsumeBooster(KitchenBoosterType::Freezing));
        EXPECT_EQ(Own().GetBoosterAmount(KitchenBoosterType::Freezing), left);
    }
    EXPECT_FALSE(Own().TryConsumeBooster(KitchenBoosterType::Freezing));
    Own().AddBooster(KitchenBoosterType::Freezing, -2);
    Own().AddBooster(KitchenBoosterType::Freezing, 5);
    Restart();
    EXPECT_TRUE(Own().IsBoosterAvailable(KitchenBoosterType::Freezing));
    EXPECT_EQ(Own().GetBoosterAmount(KitchenBoosterType::Freezing), 5);

    // One that the game does not know any more.
    EXPECT_FALSE(Own().TryConsumeBooster(KitchenBoosterType::AutoGive));
    EXPECT_EQ(Own().GetAllAvailableBoostersTypes().size(), Get<IBoosterConfigs>().All().size());
    Own().DropBoosters();
    EXPECT_EQ(Ask("SELECT sum(Count) FROM UserBoosterDataModel"), "0\n");
}

// ---- The profile and the settings

TEST_F(Profile, BeginsWithTheNamesOfTheStory) {
    auto& user = Get<IUserDataProvider>();
    EXPECT_EQ(user.UserName() + " and " + user.PuppyName(), "Chef and Puppy");
    user.SetName("Зоя", CharacterNameType::Player);
    user.SetName("Rex", CharacterNameType::Puppy);
    EXPECT_THROW(user.SetName("Nobody", static_cast<CharacterNameType>(2)), std::out_of_range);
    Clock.Advance(1000);
    Restart();
    EXPECT_EQ(Ask("SELECT Id, UserName, PuppyName, CurrentDistrict, IsFirstSession, CreateDate FROM UserDataModel"),
              "1 Зоя Rex 2 1 2026-05-01 12:00:00\n");
}

TEST_F(Profile, TellsOfANewPlayerAndOfAnUpdateOnce) {
    struct Analytics final : IAnalyticsAdapterComposite {
        void SendEvent(AnalyticsEventType type, const ValueMap& parameters) override {
            for (const auto& [name, value] : parameters) Sent += NameOf(type) + " " + name + value.ToString() + ". ";
        }
        void SendPurchaseEvent(const PurchaseInfo&, const ValueMap&) override {}
        std::string Sent;
    } analytics;
    MainConfig config;
    UserAnalyticsEventObserver observer(Get<IUserDataProvider>(), config, analytics);
    for (int version : {1200, 1200, 1210, 1210}) {
        config.AppVersion = version;
        observer.OnEvent();
    }
    observer.OnABTestEvent("B7");
    UserDeviceAnalytics(analytics).SendDeviceInfo();
    EXPECT_EQ(analytics.Sent, "User NewUser1. User Update1. AB_Test groupB7. devices device. ");
}

TEST_F(Profile, KeepsSettingsAlsoInTheTableOfAnOldRelease) {
    Get<Database>().ExecuteAll("DROP TABLE IF EXISTS UserSettingsModel; CREATE TABLE UserSettingsModel (Sound integer, "
                               "Music integer, Hints integer, Tutorial integer, Notifications integer, Language "
                               "integer, ReleaseConfigsVersion integer, ConfigVersion varchar, IsPaying integer, "
                               "FromDeepLink integer, RemoteConfigPath varchar, LastRemoteConfigsType varchar, Id "
                               "integer primary key autoincrement not null)");
    auto& settings = Get<IUserSettingsProvider>();
    int heard = 0;
    settings.SettingsChanged().Subscribe(&Lines, [&] { heard++; });
    settings.SetMusic(true); // as it is
    settings.SetMusic(false);
    EXPECT_EQ(heard, 2);
    settings.SetConfigVersion("A3");
    EXPECT_EQ(Ask("SELECT Music, ConfigVersion FROM UserSettingsModel"), "0 \n");
    settings.Save();
    Restart();
    EXPECT_TRUE(Get<IUserSettingsProvider>().CheckVersion("A3"));
    EXPECT_FALSE(Get<IUserSoundSettingsProvider>().Music());
    EXPECT_TRUE(Get<IUserSoundSettingsProvider>().Sound());
}

TEST_F(Profile, RemembersPayments) {
    auto& payments = Get<IUserPaymentHistoryProvider>();
    payments.AddPayment(4.99f, "gems1", DateTime(2026, 4, 1, 8));
    payments.AddPayment(0.125f, "gems2", DateTime(2026, 4, 2, 8));
    EXPECT_EQ(Ask("SELECT PurchasePrice, ProductId, PaymentDate FROM UserPaymentHistoryDataModel"),
              "4.99 gems1 2026-04-01 08:00:00\n0.12 gems2 2026-04-02 08:00:00\n");
    EXPECT_EQ(Ask("SELECT IsPaying FROM UserSettingsModel"), "1\n");
    payments.SetPaymentDate(DateTime(2026, 1, 1));
    EXPECT_EQ(Ask("SELECT DISTINCT PaymentDate FROM UserPaymentHistoryDataModel"), "2026-01-01 00:00:00\n");
    payments.DropAllPayment();
    Restart();
    EXPECT_TRUE(Get<IUserPaymentHistoryProvider>().GetPaymentsHistoryDataModels().empty());
}

TEST(UserNames, AreCleaned) {
    BadWordFilter filter("rude");
    UserNameValidator names(filter);
    const std::pair<const char*, const char*> cases[] = {
        {"  Bob  Smith42!", "Bob Smith"}, {"Ёлка", "Ёлка"}, {"Mr Rude", "Mr "}, {"李Ann", "Ann"}, {"   ", ""}};
    for (const auto& [typed, cleaned] : cases) EXPECT_EQ(names.Replace(typed), cleaned) << typed;
    const std::pair<const char*, bool> lengths[] = {
        {"Ян", false}, {"Ann", true}, {"Константинус", true}, {"Константинуса", false}};
    for (const auto& [name, isCorrect] : lengths) EXPECT_EQ(names.LengthIsCorrect(name), isCorrect) << name;
}

// ---- A new beginning

TEST_F(Profile, IsGoneForGoodWhenThePlayerBeginsAnew) {
    auto& database = Get<Database>();
    database.Execute("INSERT INTO MetaQuestDataBaseModel (QuestID) VALUES ('content')");
    auto& wallet = Get<IUserCurrencyProvider>();
    wallet.AddCurrency(CurrencyType::Gems, 90);
    Get<IUserPaymentHistoryProvider>().AddPayment(1, "gems", DateTime(2026, 4, 1));
    Get<GrantedPurchases>().Add("before");
    Get<Preferences>().SetNumber("PrivacyPolicyAccepted1", 1);
    Get<Preferences>().Save();

    Get<IUserProgressDatabaseCleaner>().DropDatabase();
    // The game quits; some still save what they know.
    wallet.AddCurrency(CurrencyType::Gems, 1);
    Get<IUserSettingsProvider>().SetMusic(false);
    Get<IUserDataProvider>().SetName("Ghost", CharacterNameType::Player);
    Get<GrantedPurchases>().Add("meanwhile"); // lost with all the rest
    EXPECT_FALSE(Get<GrantedPurchases>().IsSaved("meanwhile"));
    Get<Preferences>().SetNumber("Ghost", 1);
    Get<Preferences>().Save();

    Restart();
    EXPECT_EQ(Get<IUserCurrencyProvider>().GetCurrencyCount(CurrencyType::Gems), 10);
    EXPECT_EQ(Get<IUserDataProvider>().UserName(), "Chef");
    EXPECT_TRUE(Get<IUserPaymentHistoryProvider>().GetPaymentsHistoryDataModels().empty());
    EXPECT_TRUE(Get<GrantedPurchases>().Contains("before")); // the store may hand it out again
    EXPECT_FALSE(Get<GrantedPurchases>().Contains("meanwhile"));
    EXPECT_FALSE(Get<Preferences>().Has("Ghost"));
    EXPECT_FALSE(Get<Preferences>().Has("PrivacyPolicyAccepted1"));
    EXPECT_EQ(Ask("SELECT QuestID FROM MetaQuestDataBaseModel WHERE QuestID = 'content'"), "content\n");
}
