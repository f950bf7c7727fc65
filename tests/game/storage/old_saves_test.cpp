// Saves of older releases, small but with everything that the updates look at. A release is named by its number: 160 is
// 1.6.0, and 0 means that it did not note one.
#include "engine/data/preferences.h"
#include "game/economy/user_currency.h"
#include "game/frame/settings/main_config.h"
#include "game/storage/database_files.h"
#include "game/storage/granted_purchases.h"
#include "game/storage/migrations/migration_facade.h"
#include "game/storage/migrations/migration_script_provider.h"
#include "game/storage/user_data.h"
#include "game/storage/user_settings.h"
#include "tests/game/full_disk.h"
#include "tests/game/storage/oldest_save.h"
#include "tests/game/storage/saved_player.h"

namespace {

/// With a story whose quests stand in its chain, and buildings in a table of their own.
const std::string ofVersion132 =
    OldSave(R"(
CREATE TABLE DatabaseVersionModel (Version integer, LastUpdateTime datetime, Id integer PRIMARY KEY);
INSERT INTO DatabaseVersionModel VALUES (131, '2019-01-01 10:00:00', 1), (132, '2019-02-01 10:00:00', 2);
CREATE TABLE UserDataModel (UserName varchar, FinalMessageWasShown integer, OLD_KEY);
INSERT INTO UserDataModel VALUES ('Zoe', 1, 0, 4);
CREATE TABLE StateTileGroupDataModel (Name varchar, Id integer PRIMARY KEY);
CREATE TABLE StageProgressModel (District integer, LevelNumber integer, Stage integer, StageInfo integer,
    Completed integer, OLD_KEY);
CREATE TABLE UserHealthPointDataModel (HP integer, Date datetime, OLD_KEY);
INSERT INTO UserHealthPointDataModel VALUES (1, '2019-02-01 10:00:00', 4, 1);
CREATE TABLE CurrencyWalletModel (CurrencyType integer, Amount integer, OLD_KEY);
INSERT INTO CurrencyWalletModel VALUES (1, 99, 4, 1);
CREATE TABLE CompletedTutorialModel (TutorialType integer, State integer, OLD_KEY);
INSERT INTO CompletedTutorialModel VALUES (65, 0, 4, 1);
CREATE TABLE UserNewDishwareDataModel (KitchenDishwareType integer, DishwareCommandType integer, PrevGrade integer,
    NewGrade integer, OLD_KEY);
CREATE TABLE DistrictLevelProgressModel (District integer, MaxAvailableLevel integer, MaxAvailableStage integer,
    OLD_KEY);
INSERT INTO DistrictLevelProgressModel VALUES (2, 6, 1, 4, 1);
CREATE TABLE QuestProgressModel (Guid varchar, ChapterGuid varchar, Completed integer, Checked integer,
    CompleteDate datetime, OLD_KEY);
INSERT INTO QuestProgressModel VALUES ('b', 'c', 1, 0, '2019-01-02 10:00:00', 4, 1),
    ('a', 'c', 1, 0, '2019-01-01 10:00:00', 4, 2), ('gone', 'c', 1, 0, '2019-01-03 10:00:00', 4, 3),
    ('open', 'c', 0, 0, '0001-01-01 00:00:00', 4, 4);
CREATE TABLE ConfigDatabaseModel (ConfigType integer, Json varchar, Id integer PRIMARY KEY AUTOINCREMENT NOT NULL);
INSERT INTO ConfigDatabaseModel VALUES (10, '{"Districts":[{"District":2,"Chapters":[{"MetaQuests":[)"
            R"({"_guid":"a","ChildNodes":[],"LocalizationNameKey":"","Kitchen":1,)"
            R"("ChapterGuid":"c","UnlockStarsCost":1,"Commands":[{"CommandType":2100,)"
            R"("ChangeModels":[{"BuildId":"Fountain","Stage":2}]}]},)"
            R"({"_guid":"b","ChildNodes":[],"LocalizationNameKey":"","Kitchen":1,)"
            R"("ChapterGuid":"c","UnlockStarsCost":1,"Commands":[{"CommandType":2100,)"
            R"("ChangeModels":[{"BuildId":"Fountain","Stage":3},{"BuildId":"Arch","Stage":1}]}]}]}]}]}', 1);)");

/// When each level still had three stages. The player has left out the second stage of level 3.
const std::string ofVersion160 = OldSave(R"(
CREATE TABLE DatabaseVersionModel (Version integer, LastUpdateTime datetime, Id integer PRIMARY KEY);
INSERT INTO DatabaseVersionModel VALUES (160, '2020-01-01 10:00:00', 1);
CREATE TABLE UserDataModel (CurrentDistrict integer, UserAnalyticsID varchar, IsFirstSession integer,
    CreateDate datetime, UserName varchar, PuppyName varchar, LastAppVersion integer, OfferIsActive integer,
    LastPurchaseDate datetime, Id integer PRIMARY KEY AUTOINCREMENT NOT NULL);
INSERT INTO UserDataModel VALUES (2, '', 0, '2020-01-01 10:00:00', 'Mia, "the cook"', 'Rex', 160, 1,
    '2020-01-01 10:00:00', 1);
CREATE TABLE StageProgressModel (District integer, LevelNumber integer, Stage integer, StageInfo integer,
    Attempts integer, Outs integer, MinimizeCount integer, BestTime float, BestRating integer, BestScore integer,
    Completed integer, OLD_KEY);
INSERT INTO StageProgressModel (District, LevelNumber, Stage, StageInfo, Attempts, Completed, UserId) VALUES
    (2, 1, 1, 0, 1, 1, 1), (2, 1, 2, 0, 1, 1, 1), (2, 1, 3, 0, 1, 1, 1),
    (2, 2, 1, 0, 1, 1, 1), (2, 2, 2, 0, 1, 1, 1), (2, 2, 3, 0, 1, 1, 1),
    (2, 3, 1, 0, 1, 1, 1), (2, 3, 2, 0, 4, 0, 1), (2, 3, 3, 0, 1, 1, 1),
    (2, 4, 1, 0, 1, 1, 1), (2, 4, 2, 0, 1, 1, 1), (2, 4, 3, 0, 1, 1, 1), (2, 5, 1, 3, 2, 1, 1);
CREATE TABLE DistrictLevelProgressModel (District integer, MaxAvailableLevel integer, MaxAvailableStage integer,
    OLD_KEY, AutoNavigation integer DEFAULT 1);
INSERT INTO DistrictLevelProgressModel VALUES (2, 5, 2, 1, 1, 1);
CREATE TABLE LevelProgressModel (District integer, LevelNumber integer, OLD_KEY);
CREATE TABLE CurrencyWalletModel (CurrencyType integer, Amount integer, OLD_KEY);
INSERT INTO CurrencyWalletModel VALUES (1, 1000, 1, 1), (2, 33, 1, 2), (3, 4, 1, 3);
CREATE TABLE CompletedTutorialModel (TutorialType integer, State integer, OLD_KEY);
INSERT INTO CompletedTutorialModel VALUES (40, 1, 1, 2), (41, 1, 1, 3);
CREATE TABLE UserNewDishwareDataModel (KitchenDishwareType integer, DishwareCommandType integer, PrevGrade integer,
    NewGrade integer, OLD_KEY);
INSERT INTO UserNewDishwareDataModel VALUES (1, 1, 1, 1, 1, 1), (2, 2, 1, 1, 1, 2);
CREATE TABLE UserSettingsModel (Sound integer, Music integer, Hints integer, Tutorial integer, Notifications integer,
    Language integer, DevConfigsVersion integer, ReleaseConfigsVersion integer, OLD_KEY);
INSERT INTO UserSettingsModel VALUES (0, 1, 0, 0, 1, 2, 0, 0, 1, 1);
CREATE TABLE UserPaymentHistoryDataModel (PaymentDate datetime, PurchasePrice float, ProductId varchar,
    Id integer PRIMARY KEY AUTOINCREMENT NOT NULL);
INSERT INTO UserPaymentHistoryDataModel VALUES ('2020-01-01 10:00:00', 4.99, 'gems', 1);
CREATE TABLE QuestProgressModel (Guid varchar, ChapterGuid varchar, Completed integer, Checked integer,
    CompleteDate datetime, OLD_KEY);
INSERT INTO QuestProgressModel VALUES ('1c255f81-60eb-4fdc-9d70-fe582525cd18', 'c', 1, 1, '2020-01-01 10:00:00', 1, 1);
CREATE TABLE UserGameDataModel (UserDataType integer, Json varchar, Id integer PRIMARY KEY AUTOINCREMENT NOT NULL);
INSERT INTO UserGameDataModel VALUES (300, '[{"GroupName":"LIN_reflection","State":0},{"GroupName":"Arch","State":2}]',
    1), (350, 'old offers', 2);)");

struct OldSaves : SavedPlayer {
    void Put(const std::string& statements) { Database(SavePath()).ExecuteAll(statements); }
    void ExpectContentOfToday() {
        EXPECT_EQ(Ask("SELECT Id, Version, LastUpdateTime FROM DatabaseVersionModel"), "1 1210 2026-05-01 12:00:00\n");
        EXPECT_EQ(Ask("SELECT group_concat(name) FROM pragma_table_info('KitchenLevelDatabaseModel')"),
                  "KitchenNameType,LevelNumber,LevelModelJson,Id\n");
        EXPECT_EQ(Ask("SELECT tbl_name FROM sqlite_master WHERE name = 'ConfigDatabaseModel_ConfigType'"),
                  "ConfigDatabaseModel\n");
        EXPECT_EQ(Lines.Count("Migration failed"), 0) << Lines.Lines().back();
    }
    std::string ColumnsNamed(const std::string& column) {
        return Ask("SELECT m.name FROM sqlite_master m JOIN pragma_table_info(m.name) c "
                   "WHERE m.type = 'table' AND c.name = '" +
                   column + "'");
    }
};

} // namespace

TEST_F(OldSaves, BeforeTheThirdReleaseBeginAnewWithAGift) {
    Put(oldestSave);
    ExpectContentOfToday();
    EXPECT_EQ(Ask("SELECT CurrencyType, Amount FROM CurrencyWalletModel ORDER BY 1"), "1 300\n2 620\n");
    EXPECT_EQ(Ask("SELECT KitchenBoosterType, AvailableForPurchase, Count FROM UserBoosterDataModel"),
              "0 0 3\n4 1 9\n7 0 3\n");
    EXPECT_EQ(Ask("SELECT count(*) FROM sqlite_master WHERE name IN ('StageProgressModel', 'LevelProgressModel')"),
              "0\n");
    EXPECT_EQ(Get<Preferences>().Number("GiftForWipeThirdRelease"), 1);
    EXPECT_EQ(Get<IUserDataProvider>().UserName(), "Chef");
    EXPECT_TRUE(Get<IUserSoundSettingsProvider>().Sound());

    Restart(); // nothing is given twice
    EXPECT_EQ(Get<IUserCurrencyProvider>().GetCurrencyCount(CurrencyType::Gems), 620);

    // The game was killed before it could note that there is something to announce.
    Get<Preferences>().DeleteAll();
    Get<Preferences>().Save();
    Get<Database>().ExecuteAll("INSERT INTO DatabaseVersionModel (Id, Version) VALUES (2, 0)");
    Restart();
    EXPECT_EQ(Get<Preferences>().Number("GiftForWipeThirdRelease"), 1);
    EXPECT_EQ(Get<IUserCurrencyProvider>().GetCurrencyCount(CurrencyType::Gems), 620);
    EXPECT_EQ(Ask("SELECT Version FROM DatabaseVersionModel"), "1210\n");
}

TEST_F(OldSaves, WithBuildingsInATableGetThemFromTheirQuests) {
    Put(ofVersion132);
    ExpectContentOfToday();
    EXPECT_EQ(Ask("SELECT Json FROM UserGameDataModel WHERE UserDataType = 300"),
              R"([{"GroupName":"Fountain","CurrentStyle":0,"AlreadyGetFirstBonus":[],"State":3},)"
              R"({"GroupName":"Arch","CurrentStyle":0,"AlreadyGetFirstBonus":[],"State":1}])"
              "\n");
    EXPECT_EQ(Lines.Count("Quest gone not found in config!"), 1);
    EXPECT_EQ(Ask("SELECT TutorialType, State FROM CompletedTutorialModel ORDER BY 1"), "19 1\n65 1\n");
    EXPECT_EQ(Ask("SELECT HP FROM UserHealthPointDataModel"), "5\n");
    EXPECT_EQ(Ask("SELECT FinalMessageWasShown FROM UserDataModel"), "0\n");
    EXPECT_EQ(Get<IUserDataProvider>().UserName(), "Zoe");
}

TEST_F(OldSaves, WithStagesGetLevelsAndWhatTheyHadLeftOut) {
    Put(ofVersion160);
    ExpectContentOfToday();
    EXPECT_EQ(Ask("SELECT District, MaxAvailableLevel, MaxAvailableKitchen FROM DistrictLevelProgressModel"),
              "2 14 1\n");
    EXPECT_EQ(Ask("SELECT count(*), sum(Attempts), max(LevelInfo) FROM LevelStatisticsProgressModel"), "13 17 3\n");
    EXPECT_EQ(Ask("SELECT CurrencyType, Amount FROM CurrencyWalletModel"), "1 1088\n2 33\n3 5\n");
    EXPECT_EQ(Ask("SELECT TutorialType, State FROM CompletedTutorialModel"), "40 1\n41 1\n19 1\n");
    EXPECT_EQ(Ask("SELECT KitchenDishwareType, PrevGrade, NewGrade FROM UserNewDishwareDataModel"), "1 2 2\n2 1 1\n");
    EXPECT_EQ(Ask("SELECT UserDataType, Json FROM UserGameDataModel WHERE UserDataType <> 1000 ORDER BY 1"),
              R"(300 [{"GroupName":"LIN_reflection","CurrentStyle":0,"AlreadyGetFirstBonus":[],"State":1},)"
              R"({"GroupName":"Arch","CurrentStyle":0,"AlreadyGetFirstBonus":[],"State":2},)"
              R"({"GroupName":"LIN_Middle_Change_0","CurrentStyle":0,"AlreadyGetFirstBonus":[],"State":1},)"
              R"({"GroupName":"LIN_Middle_Change_1","CurrentStyle":0,"AlreadyGetFirstBonus":[],"State":1},)"
              R"({"GroupName":"LIN_door_open_mein","CurrentStyle":0,"AlreadyGetFirstBonus":[],"State":1}])"
              "\n330 "
              R"({"KitchensGifts":[{"Kitchen":1,"Levels":[10]}],"NeedShowProgressBarAnimation":false,)"
              R"("NeedShowBriefingProgressBarAnimation":false})"
              "\n");
    EXPECT_EQ(ColumnsNamed("UserId") + ColumnsNamed("OfferIsActive") + ColumnsNamed("BestTime"), "");
    EXPECT_TRUE(Get<IUserSettingsProvider>().IsPaying());
    EXPECT_FALSE(Get<IUserSettingsProvider>().Sound());
    EXPECT_EQ(Get<IUserDataProvider>().UserName(), "Mia, \"the cook\"");
    // They can be written as well as read.
    Get<IUserDataProvider>().SetUserReceivedFirstEndlessLife(true);
    Get<IUserSettingsProvider>().SetSound(true);
    Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::CoinsDistrict2, 1);
    Get<GrantedPurchases>().Add("1");
    EXPECT_TRUE(Get<GrantedPurchases>().IsSaved("1"));
    EXPECT_EQ(Lines.Count("Cannot save") + Lines.Count("Fail on insert"), 0);
}

TEST_F(OldSaves, OfTheReleaseBeforeOnlyGetNewContent) {
    Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, 5);
    Get<IUserSettingsProvider>().SetConfigVersion("v7");
    Get<IUserSettingsProvider>().Save();
    Get<Database>().ExecuteAll("UPDATE DatabaseVersionModel SET Version = 1190;"
                               "INSERT INTO MetaQuestDataBaseModel (QuestID) VALUES ('of the release before')");
    Restart();
    ExpectContentOfToday();
    EXPECT_EQ(Ask("SELECT count(*) FROM MetaQuestDataBaseModel WHERE QuestID LIKE 'of the%'"), "0\n");
    EXPECT_EQ(Get<IUserSettingsProvider>().ConfigVersion(), ""); // what was downloaded must come again
    EXPECT_EQ(Get<IUserCurrencyProvider>().GetCurrencyCount(CurrencyType::Gems), 15);
}

/// Designers change levels and prices within a release, too.
TEST_F(OldSaves, OfTheSameReleaseGetChangedContent) {
    std::string level = Ask("SELECT LevelModelJson FROM KitchenLevelDatabaseModel WHERE LevelNumber = 7");
    std::string challenge = Ask("SELECT LevelModelJson FROM ProofKitchenLevelDatabaseModel WHERE LevelNumber = 8");
    std::string shop = Ask("SELECT Json FROM ConfigDatabaseModel ORDER BY ConfigType LIMIT 1");
    const char* change = "UPDATE KitchenLevelDatabaseModel SET LevelModelJson = '{}';"
                         "UPDATE ProofKitchenLevelDatabaseModel SET LevelModelJson = '{}', Status = 3;"
                         "UPDATE ConfigDatabaseModel SET Json = '{}';";
    Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, 5);
    Get<Database>().ExecuteAll(change);
    Restart(); // the shipped content is still the same, so what was downloaded stays
    EXPECT_EQ(Ask("SELECT LevelModelJson FROM KitchenLevelDatabaseModel WHERE LevelNumber = 7"), "{}\n");

    Get<Database>().ExecuteAll("PRAGMA user_version = 5"); // the save comes from another build
    Restart();
    EXPECT_EQ(Ask("SELECT LevelModelJson FROM KitchenLevelDatabaseModel WHERE LevelNumber = 7"), level);
    EXPECT_EQ(Ask("SELECT LevelModelJson FROM ProofKitchenLevelDatabaseModel WHERE LevelNumber = 8"), challenge);
    EXPECT_EQ(Ask("SELECT Json FROM ConfigDatabaseModel ORDER BY ConfigType LIMIT 1"), shop);
    EXPECT_EQ(Ask("SELECT Status FROM ProofKitchenLevelDatabaseModel WHERE LevelNumber = 8"), "3\n");
    EXPECT_EQ(Get<IUserCurrencyProvider>().GetCurrencyCount(CurrencyType::Gems), 15);
    ExpectContentOfToday();

    Lines.Taken();
    Restart(); // only once
    EXPECT_EQ(Lines.Count("Database copied successfully"), 0);

    // There is no room for it: the old one is still good to play.
    Get<Database>().ExecuteAll("PRAGMA user_version = 5");
    Close();
    {
        FullDisk disk(500'000); // the content is twice as long
        EXPECT_EQ(Get<IUserCurrencyProvider>().GetCurrencyCount(CurrencyType::Gems), 15);
        EXPECT_EQ(Ask("PRAGMA user_version"), "5\n");
    }
    Restart();
    EXPECT_NE(Ask("PRAGMA user_version"), "5\n");
}

TEST_F(OldSaves, OfANewerReleaseAreLeftAlone) {
    Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, 5);
    Get<Database>().ExecuteAll("UPDATE DatabaseVersionModel SET Version = 1300; CREATE TABLE OfTomorrow (Id integer)");
    Restart();
    EXPECT_EQ(Ask("SELECT Version FROM DatabaseVersionModel"), "1300\n");
    EXPECT_EQ(Get<IUserCurrencyProvider>().GetCurrencyCount(CurrencyType::Gems), 15);
    EXPECT_EQ(Ask("SELECT count(*) FROM OfTomorrow"), "0\n");
}

// ---- When something goes wrong

namespace {

/// Adds its number to a table, and may fail.
struct Step final : BaseDatabaseMigration {
    explicit Step(int version) : BaseDatabaseMigration(version, "step") {}
    void MigrationActions(Database& working, Database&) override {
        working.Execute("INSERT INTO Steps VALUES (?)", {Version()});
        if (Fails) throw std::runtime_error("a bug");
    }
    void AfterUpdate(Database&) override { Told += std::to_string(Version()) + " "; }
    bool Fails = false;
    static inline std::string Told;
};

struct Steps final : IMigrationScriptProvider {
    std::vector<BaseDatabaseMigration*> GetSuitedMigrations(int version) override {
        std::vector<BaseDatabaseMigration*> suited;
        for (Step* step : {&Third, &First, &Second, &Old})
            if (step->IsSuitable(version)) suited.push_back(step);
        return suited;
    }
    BaseDatabaseMigration& GetUpdateConfigScript() override { return Content; }

    Step Old{1190}, First{1191}, Second{1195}, Third{1200};
    UpdateConfigsMigration Content{{}};
};

} // namespace

TEST_F(OldSaves, StayAsTheyWereWhenAnUpdateFails) {
    Get<Database>().ExecuteAll("UPDATE DatabaseVersionModel SET Version = 1190; CREATE TABLE Steps (Number integer)");
    Steps steps;
    steps.Second.Fails = true;
    MainConfig config;
    config.AppVersion = 1200;
    DatabaseMigrationFacade facade(steps, Get<DatabaseProvider>(), config,
                                   Get<IDatabaseFacade<DatabaseVersionModel>>());
    facade.UpdateDatabase();
    EXPECT_EQ(Lines.Count("Migration failed: step 1195"), 1);
    EXPECT_EQ(Ask("SELECT (SELECT count(*) FROM Steps), Version FROM DatabaseVersionModel"), "0 1190\n");
    EXPECT_EQ(Step::Told, "");
    steps.Second.Fails = false;
    facade.UpdateDatabase();
    facade.UpdateDatabase();
    EXPECT_EQ(Ask("SELECT group_concat(Number) FROM Steps"), "1191,1195,1200\n");
    EXPECT_EQ(Ask("SELECT Version FROM DatabaseVersionModel"), "1200\n");
    EXPECT_EQ(Step::Told, "1191 1195 1200 ");
}
