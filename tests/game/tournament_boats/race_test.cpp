#include "game/economy/user_currency.h"
#include "game/storage/config_provider.h"
#include "tests/game/full_disk.h"
#include "tests/game/heard_log.h"
#include "tests/game/tournament_boats/racing_player.h"

struct BoatRace : RacingPlayer {
    static int Coins() { return Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::CoinsDistrict1).Amount; }
    static int Coins(const std::vector<ShopProduct>& reward) {
        return CountOf(ShopProductType::CoinsDistrict1, reward);
    }
    /// The rivals stand still as long as the clock does.
    static void WinLevels(int wins) {
        for (int i = 0; i < wins; i++) Win(LevelDifficulty::Normal);
    }
    void BeginFirstRace() {
        BeginToRace();
        ComeToTown();
        Status().StartTournament();
    }
};

TEST_F(BoatRace, CountsEachWonLevelByItsDifficulty) {
    BeginToRace(9);
    ComeToTown();
    EXPECT_EQ(Status().LocalStatus(), TournamentBoatStatus::Unable) << "the boats race from level 10 on";
    SetHighestLevel(10);
    ComeToTown();
    ASSERT_EQ(Status().LocalStatus(), TournamentBoatStatus::CanStart);
    Status().StartTournament();
    ASSERT_EQ(Race().GetMembers().size(), 5);
    ASSERT_EQ(Race().TrackLenght(), 25);
    Win(LevelDifficulty::Hard);
    Win(LevelDifficulty::Normal, LevelType::Alternative);
    EXPECT_EQ(Row().Points, 10);
    EXPECT_EQ(Row().LastScoredPoints, 10);
    Win(LevelDifficulty::Normal, LevelType::Proof); // a challenge
    EXPECT_EQ(Row().Points, 25) << "nobody sails further than to the finish";
    EXPECT_EQ(Row().LastScoredPoints, 15);
    EXPECT_EQ(Row().PrevPlayerPoints, 0) << "the window has not shown it yet";
    Race().UpdateLeagueStatus();
    EXPECT_EQ(Race().GetCurrentUserPlace(), 1);
    EXPECT_EQ(Race().GetNextUserLeague(), TournamentBoatLeagueType::Second);
}

TEST_F(BoatRace, IsEqualAtTheFinishForWhoeverWasThereFirst) {
    BeginFirstRace();
    const auto& bots = Get<TournamentBoatBotService>().GetBots();
    bots[0]->Score = 5;
    WinLevels(1);
    Race().UpdateLeagueStatus();
    EXPECT_EQ(Race().GetCurrentUserPlace(), 1) << "the player comes first where nobody has reached the finish";
    bots[0]->Score = 10;
    Race().UpdateLeagueStatus();
    EXPECT_EQ(Race().GetCurrentUserPlace(), 2);
    bots[0]->Score = 25;
    WinLevels(4);
    Race().UpdateLeagueStatus();
    EXPECT_EQ(Race().GetCurrentUserPlace(), 2);
    Restart();
    EXPECT_EQ(Race().GetCurrentUserPlace(), 2);
    EXPECT_TRUE(Race().IsLeagueFinished());
}

// Whatever happens between the win and the next race.
TEST_F(BoatRace, PaysItsChestOnceAndTellsSo) {
    struct Case {
        const char* When;
        bool IsDecidedBefore, IsClosed;
        double DaysAway;
    };
    int before = 0;
    for (const Case& now :
         {Case{"back in the town", false, false, 0}, Case{"killed after the win", false, true, 0},
          Case{"killed after the race", true, true, 0}, Case{"the period ends meanwhile", false, false, 6},
          Case{"it ends while the game is closed", false, true, 6},
          Case{"it ends before the chest is seen", true, true, 6}}) {
        SCOPED_TRACE(now.When);
        if (before == 0)
            BeginFirstRace();
        else {
            Clock.SetDate(Thursday);
            Get<TournamentBoatRunner>().NotifySignal(RemoteConfigLoadSignal());
            Status().StopTournament();
            ComeToTown();
            Status().StartTournament();
        }
        before = Coins();
        WinLevels(5);
        if (now.IsDecidedBefore) Race().UpdateLeagueStatus();
        if (now.DaysAway > 0) Clock.SetDate(Thursday + TimeSpan::FromDays(now.DaysAway));
        if (now.IsClosed) Restart();
        Get<TournamentBoatRunner>().NotifySignal(RemoteConfigLoadSignal());
        for (int i = 0; i < 2; i++) {
            ComeToTown();
            EXPECT_EQ(Coins() - before, Coins(Race().GetReward(1)));
            EXPECT_TRUE(Race().IsLeagueFinished()) << "he has not seen it";
            EXPECT_EQ(Race().GetCurrentUserPlace(), 1);
        }
        if (Status().LocalStatus() == TournamentBoatStatus::Running) {
            Get<TournamentBoatPlayerModelApplicator>().StartQualification(20);
            EXPECT_FALSE(Race().IsLeagueFinished());
        }
        Status().StopTournament();
        EXPECT_FALSE(Race().IsLeagueFinished());
        EXPECT_EQ(Coins() - before, Coins(Race().GetReward(1)));
        before = Coins();
    }
}

// The player can spend what is in it, but no counter tells before he opens it.
TEST_F(BoatRace, KeepsItsChestOutOfTheCountersUntilItOpens) {
    auto shown = [] { return Get<IUserCurrencyProvider>().GetCurrencyCount(CurrencyType::CoinsDistrict1); };
    BeginFirstRace();
    Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::CoinsDistrict1, 1000 - Coins());
    WinLevels(5);
    Race().UpdateLeagueStatus();
    const int chest = Coins(Race().GetReward(1));
    ASSERT_EQ(Coins(), 1000 + chest);
    EXPECT_EQ(shown(), 1000);
    Restart();
    ComeToTown();
    EXPECT_EQ(shown(), 1000);
    EXPECT_TRUE(Get<IUserCurrencyProvider>().TryRemoveCurrency(CurrencyType::CoinsDistrict1, 300));
    EXPECT_EQ(shown(), 700);
    Race().OpenChest();
    EXPECT_EQ(shown(), 700 + chest);
}

TEST_F(BoatRace, PaysItsChestOnceAlsoWithAFullDisk) {
    BeginFirstRace();
    int before = Coins();
    WinLevels(5);
    Get<Database>().Flush();
    {
        HeardLog log;
        FullDisk disk(0);
        Race().UpdateLeagueStatus();
        Race().UpdateLeagueStatus();
    }
    EXPECT_EQ(Coins() - before, Coins(Race().GetReward(1)));
    Status().UpdateLocalStatus();
    Get<TournamentBoatPlayerModelApplicator>().UpdatePrevPoints(); // saves what was left
    Restart();
    Race().UpdateLeagueStatus();
    EXPECT_EQ(Coins() - before, Coins(Race().GetReward(1)));
}

TEST_F(BoatRace, IsOpenToASaveFromBefore) {
    BeginToRace();
    for (const char* table : {"TournamentBoatDataModel", "TournamentGroupMemberDataModel"})
        Get<Database>().Execute(std::string("DROP TABLE ") + table);
    Restart();
    Get<TournamentBoatRunner>().NotifySignal(RemoteConfigLoadSignal());
    ComeToTown();
    EXPECT_EQ(Status().LocalStatus(), TournamentBoatStatus::CanStart);
    EXPECT_EQ(Race().GetMembers().size(), 5);
}

// Whoever does not come to the start for days has lost nothing: the others wait there.
TEST_F(BoatRace, BeginsForAllWhenThePlayerComes) {
    BeginFirstRace();
    WinLevels(5);
    Race().UpdateLeagueStatus();
    Get<TournamentBoatPlayerModelApplicator>().StartQualification(19); // is won already
    ComeToTown();
    ASSERT_EQ(Row().UserState, UserTournamentBoatState::StartNewTrack);
    Clock.Advance(3 * 86400.0);
    Restart();
    Get<TournamentBoatRunner>().NotifySignal(RemoteConfigLoadSignal());
    ComeToTown();
    Race().BeginRace();
    Race().UpdateLeagueStatus();
    for (const TournamentBoatMember& member : Race().GetMembers()) EXPECT_EQ(member.Score, 0) << member.NickName;
}

TEST_F(BoatRace, OutlastsAClockThatIsWrongForAWhile) {
    BeginFirstRace();
    WinLevels(1);
    for (const DateTime& date : {DateTime(2015, 1, 1), Thursday}) {
        Clock.SetDate(date);
        Restart();
        Get<TournamentBoatRunner>().NotifySignal(RemoteConfigLoadSignal());
        ComeToTown();
        EXPECT_EQ(Status().LocalStatus(), TournamentBoatStatus::Running);
    }
    EXPECT_EQ(Row().Points, 5);
}

TEST_F(BoatRace, NeedsALevelToWin) {
    BeginToRace();
    int last = Get<IProgressProvider>().MaxLevelInDistrict();
    SetHighestLevel(last);
    auto& stages = Get<IProgressProvider>().StageProgressProvider();
    stages.SetLastWonLevel(DistrictType::CookingCity, last);
    stages.SetLastPlayedStage(DistrictType::CookingCity, 20); // a challenge
    ComeToTown();
    EXPECT_EQ(Status().LocalStatus(), TournamentBoatStatus::Waiting);
    stages.GetProgress(DistrictType::CookingCity, last).Completed = false;
    ComeToTown();
    EXPECT_EQ(Status().LocalStatus(), TournamentBoatStatus::CanStart);
}

// From outside, or out of a damaged save.
TEST_F(BoatRace, IsSoundOrNotAtAllWithSenselessDocuments) {
    const std::string huge = "2147483647";
    std::vector<std::pair<ConfigType, std::string>> documents{
        {ConfigType::TournamentBoatLeague, R"({"Version":9,"_leagueConfigModels":[]})"},
        {ConfigType::TournamentBoatLeague,
         R"({"Version":9,"_leagueConfigModels":[{"LeagueType":0,"TrackLengthDescriptors":[{"ActivityType":1,"TrackLenght":0}]}]})"},
        {ConfigType::TournamentBoatLeague,
         R"({"Version":9,"_leagueConfigModels":[{"LeagueType":0,"TrackLengthDescriptors":[{"ActivityType":1,"TrackLenght":)" +
             huge + "}]}]}"},
        {ConfigType::TournamentBoatBots, R"({"_currentVersion":9,"_maxBotsCount":)" + huge + R"(,"_possibleBots":[]})"},
        {ConfigType::TournamentBoatBots,
         R"({"_currentVersion":9,"_possibleBots":[{"_timeForAddPoints":1,"_possiblePoints":[{"_points":0,"_chance":99}]}]})"},
        {ConfigType::TournamentBoatBots,
         R"({"_currentVersion":9,"_possibleBots":[{"_timeForAddPoints":1,"_pointForBranching":)" + huge +
             R"(,"_possiblePoints":[{"_points":)" + huge +
             R"(,"_chance":99}],"_logicConfigs":[{"_placeLogicConfigs":[{"_awgPoints":0,"_awgTimeOnLvlSec":)" + huge +
             "}]}]}]}"},
        {ConfigType::TournamentBoatPointsReward, R"({"Version":9,"RewardDescriptors":[]})"},
        {ConfigType::TournamentBoatSelectRival,
         R"({"Version":9,"_allConfigs":[{"_activity":1,"_possibleBotsId":["nobody"]}]})"}};
    for (ConfigType type :
         {ConfigType::TournamentBoatCalendar, ConfigType::TournamentBoatSelectRival, ConfigType::TournamentBoatLeague,
          ConfigType::TournamentBoatPointsReward, ConfigType::TournamentBoatBots})
        for (const char* json : {"", "{}", "[broken", "null"}) documents.emplace_back(type, json);
    BeginToRace();
    for (const auto& [type, json] : documents) {
        SCOPED_TRACE(json);
        HeardLog log;
        Get<Database>().Execute("DELETE FROM TournamentBoatDataModel");
        std::string sound = Get<IConfigDataTableProvider>().GetConfig(type)->Json;
        Get<Database>().Execute("UPDATE ConfigDatabaseModel SET Json = ? WHERE ConfigType = ?", {json, type});
        Restart();
        Get<TournamentBoatRunner>().NotifySignal(RemoteConfigLoadSignal());
        ComeToTown();
        if (Row().UserState == UserTournamentBoatState::RaceParticipant) {
            EXPECT_GT(Race().TrackLenght(), 0);
            EXPECT_GE(Race().GetMembers().size(), 3);
        }
        Clock.Advance(365 * 86400.0);
        WinLevels(3);
        Race().UpdateLeagueStatus();
        Status().UpdateLocalStatus();
        Clock.SetDate(Thursday);
        Get<Database>().Execute("UPDATE ConfigDatabaseModel SET Json = ? WHERE ConfigType = ?", {sound, type});
    }
}
