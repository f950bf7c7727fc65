#include "engine/device/stand_ins/stand_ins.h"
#include "engine/device/stand_ins/web_or_stand_in.h"
#include "game/economy/user_currency.h"
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/leaderboards/cheats.h"
#include "game/leaderboards/leaderboard_settings.h"
#include "game/leaderboards/startup.h"
#include "game/level/level_progress.h"
#include "game/level/lives/user_health.h"
#include "game/level/win_conditions.h"
#include "tests/game/full_disk.h"
#include "tests/game/game_cut_short.h"
#include "tests/game/heard_log.h"
#include "tests/game/leaderboards/faulty_web.h"

namespace {

constexpr auto Progress = NetworkCommandName::GetPlayerProgress, Confirm = NetworkCommandName::SendConfirmReward;

struct LeaderboardSeason : GameCutShort {
    HeardLog Lines;
    FaultyWeb Web;
    DateTime Wednesday{2026, 4, 29, 13, 0, 0}; // the season begins, in UTC

    void SetUp() override { Start(); }
    void Start() {
        Services().Replace<WebOrStandIn>(Web);
        Begin();
        auto& progress = Services().Get<IDistrictLevelProgressProvider>();
        progress.GetUserProgress(DistrictType::CookingCity).MaxAvailableLevel = 20;
    }
    /// On this day of the season.
    void ComeToTown(double day) {
        Clock.SetDate(Wednesday + TimeSpan::FromDays(day));
        Services().Get<LeaderboardLauncher>().Launch();
    }
    static LeaderboardModel& Season() { return Services().Get<LeaderboardModel>(); }
    static LeaderboardRewardsGiver& Rewards() { return Services().Get<LeaderboardRewardsGiver>(); }
    static void Win(int points) { Services().Get<LeaderboardPointApplier>().ApplyPoints(points); }
    /// "ok", or why not.
    std::string Enter() {
        std::string told;
        Services().Get<LeaderboardEnterService>().Enter([&] { told = "ok"; },
                                                        [&](LeaderboardConnectResult why) { told = NameOf(why); });
        EXPECT_TRUE(PassUntil([&] { return !told.empty(); }));
        return told;
    }
    std::string TakeReward() {
        std::string told;
        Rewards().GiveTournamentRewards([&] { told = "ok"; }, [&](const std::string& why) { told = why; });
        EXPECT_TRUE(PassUntil([&] { return !told.empty(); }));
        return told;
    }
    /// The player has won the season that begins on the next Wednesday.
    void WinSeason() {
        Wednesday += TimeSpan::FromDays(7);
        ComeToTown(0.5);
        Win(50);
        EXPECT_FALSE(Rewards().GiveQualificationRewards().empty());
        EXPECT_EQ(Enter(), "ok");
        Win(9999);
        Pass(1);
        ComeToTown(4.1);
        EXPECT_TRUE(Rewards().HasTournamentRewards());
    }
    static int Gems() { return Services().Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Gems).Amount; }
    static int GemsOfFirst() {
        return CountOf(ShopProductType::Gem,
                       Services().Get<LeaderboardConfigProvider>().General().RewardsOf(Season()->LeagueType, 1));
    }
};

} // namespace

TEST_F(LeaderboardSeason, LeadsFromTheFirstPointsToTheNextLeague) {
    ComeToTown(0.5);
    EXPECT_TRUE(Season().IsQualificationActive());
    Win(45);
    EXPECT_FALSE(Rewards().HasQualificationRewards());
    Win(25);
    EXPECT_EQ(Season()->Points, 50);
    EXPECT_EQ(Season()->PreviousPoints, 45);
    EXPECT_TRUE(Rewards().HasQualificationRewards());
    Rewards().GiveQualificationRewards();
    EXPECT_TRUE(Rewards().GiveQualificationRewards().empty()); // once
    Win(3);
    EXPECT_TRUE(Season().IsTournamentReady());

    EXPECT_EQ(Enter(), "ok");
    EXPECT_TRUE(Season().IsTournamentActive());
    EXPECT_EQ(Season()->Points, 0);
    Application::End();
    Open();
    Start(); // everything is made anew, the connection, too
    ComeToTown(1);
    EXPECT_EQ(Enter(), "ok");
    Win(60);
    Pass(1);
    int place = Season()->Place;
    EXPECT_GT(place, 0);

    LeaderboardMemberService::Members table;
    Services().Get<LeaderboardMemberService>().GetMembers([&](const auto& members) { table = members; }, nullptr);
    ASSERT_TRUE(PassUntil([&] { return !table.empty(); }));
    EXPECT_EQ(table.size(), 50);
    EXPECT_TRUE(table.at(place - 1).IsPlayer);
    EXPECT_EQ(table.at(place - 1).Points, 60);
    EXPECT_TRUE(std::ranges::is_sorted(table, {}, [](auto& row) { return std::pair(row.Place, -row.Points); }));

    Win(9999);
    Pass(1);
    EXPECT_EQ(Season()->Place, 1);
    ComeToTown(4.1);
    EXPECT_TRUE(Season().IsTournamentSummarizing());
    int gems = Gems();
    EXPECT_EQ(TakeReward(), "ok");
    EXPECT_EQ(Gems(), gems + GemsOfFirst());
    EXPECT_NE(TakeReward(), "ok");
    EXPECT_EQ(Gems(), gems + GemsOfFirst());

    ComeToTown(7.1);
    EXPECT_TRUE(Season().IsQualificationActive());
    EXPECT_EQ(Season()->Points, 0);
    Win(50);
    Rewards().GiveQualificationRewards();
    EXPECT_EQ(Enter(), "ok");
    EXPECT_EQ(Season()->LeagueType, LeagueType::Flour);
}

TEST_F(LeaderboardSeason, OwesNobodyTheGiftOfAQualification) {
    auto& lives = Services().Get<IUserHealthFacade>();
    ComeToTown(0.5);
    Win(50); // and the game is closed before he comes to the town
    EXPECT_FALSE(lives.HealthIsEndless());
    ComeToTown(7.1);
    EXPECT_TRUE(lives.HealthIsEndless());
    EXPECT_EQ(Season()->Points, 0);
}

TEST_F(LeaderboardSeason, PaysItsRewardOnceWhateverGoesWrong) {
    for (NetworkCommandName command : {Progress, Confirm})
        for (Fault fault : ValuesOf<Fault>())
            for (int times : {1, 2}) {
                WinSeason();
                int gems = Gems(), reward = GemsOfFirst();
                ASSERT_GT(reward, 0);
                Web.Next(command, fault, times);
                int tries = 1;
                while (TakeReward() != "ok" && tries < 5) tries++;
                EXPECT_LE(tries, times + 1) << NameOf(command) << " " << NameOf(fault);
                EXPECT_EQ(Gems(), gems + reward) << NameOf(command) << " " << NameOf(fault);
                Web.Next(command, Fault::None, 0);
            }
}

TEST_F(LeaderboardSeason, EntersAndKeepsItsPointsWhateverGoesWrong) {
    for (NetworkCommandName command : {NetworkCommandName::SetEnterTournament, Progress})
        for (Fault fault : ValuesOf<Fault>()) {
            Wednesday += TimeSpan::FromDays(7);
            ComeToTown(0.5);
            Win(50);
            Rewards().GiveQualificationRewards();
            Web.Next(command, fault);
            if (Enter() != "ok") EXPECT_EQ(Enter(), "ok") << NameOf(command) << " " << NameOf(fault);
            EXPECT_TRUE(Season().IsTournamentActive());

            Web.Next(NetworkCommandName::UpdateTournamentPoints, fault);
            Win(30);
            Pass(1);
            EXPECT_EQ(Season()->Points, 30) << NameOf(fault);
            Services().Get<LeaderboardPointApplier>().TrySendPointsOnNetwork(); // with the next visit
            Pass(1);
            int known = 0;
            Services().Get<LeaderboardCommandFacade>().SendPlayerProgress(
                [&](const PlayerProgressDto* progress) { known = progress->CurrentScore; }, nullptr);
            Pass(1);
            EXPECT_EQ(known, 30) << NameOf(fault);
        }
}

TEST_F(LeaderboardSeason, SavesItsRewardsWithTheirMarks) {
    const std::string gems = "(SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2)";
    const std::string lives = "(SELECT EndlessLivesDuration > 0 FROM UserHealthPointDataModel)";
    const std::string query = ", RewardStatus, IsRewardConfirming FROM LeaderboardDataModel";
    Services().Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, 1); // saved for the first time
    ComeToTown(0.5);
    Win(50);
    EXPECT_EQ(LeftNow("SELECT " + lives + query, [] { Rewards().GiveQualificationRewards(); }),
              (States{"0 1 0", "1 2 0"}));
    WinSeason();
    std::string before = std::to_string(Gems()), after = std::to_string(Gems() + GemsOfFirst());
    // Before the server is asked, its mark is on the disk: also for a power cut.
    Web.Next(Confirm, Fault::Lost);
    EXPECT_NE(TakeReward(), "ok");
    EXPECT_EQ(ReadFile(Player / "gamedata.bytes-wal"), "");
    EXPECT_EQ(LeftNow("SELECT " + gems + query, [this] { EXPECT_EQ(TakeReward(), "ok"); }),
              (States{before + " 1 1", after + " 2 0"}));
}

TEST_F(LeaderboardSeason, AsksForNoRewardWhileTheDiskIsFull) {
    WinSeason();
    int gems = Gems();
    {
        constexpr rlim_t ServersFile = 20'000; // has room, the save has none
        FullDisk disk(ServersFile);
        EXPECT_EQ(TakeReward(), "The season cannot be saved");
        EXPECT_EQ(Web.Count(Confirm), 0);
    }
    EXPECT_EQ(TakeReward(), "ok");
    EXPECT_EQ(Gems(), gems + GemsOfFirst());
}

TEST_F(LeaderboardSeason, SavesPointsWithTheLevelAndAnEntryAtOnce) {
    ComeToTown(0.5);
    Play(20);
    for (int i = 0; i < 60; i++) Get<IVisitorEntityStorage>().OnRemoveDishOrder()({OrderModel(), {}, 0});
    EXPECT_EQ(LeftNow("SELECT (SELECT MaxAvailableLevel FROM DistrictLevelProgressModel), Points, RewardStatus "
                      "FROM LeaderboardDataModel",
                      [] { Get<IKitchenWinConditionStrategy>().Win(); }),
              (States{"20 0 0", "21 50 1"}));
    Rewards().GiveQualificationRewards();
    EXPECT_EQ(LeftNow("SELECT Stage, Points, RewardStatus, LeaderboardTableID IS NULL OR LeaderboardTableID = '' "
                      "FROM LeaderboardDataModel",
                      [this] { EXPECT_EQ(Enter(), "ok"); }),
              (States{"1 50 2 1", "2 0 0 0"}));
}

TEST_F(LeaderboardSeason, LosesNoPointsWithoutTheServer) {
    auto& switches = Services().Get<StandIns>();
    ComeToTown(0.5);
    Win(50);
    Rewards().GiveQualificationRewards();
    switches.NoLeaderboardServer = true;
    EXPECT_EQ(Enter(), "LeaderboardHttpError");
    EXPECT_TRUE(Season().IsTournamentReady());
    switches = {};
    for (Fault fault : {Fault::Lost, Fault::Broken}) {
        Web.Next(NetworkCommandName::SetEnterTournament, fault);
        EXPECT_EQ(Enter(), "None");
    }
    EXPECT_EQ(Enter(), "ok");
    std::string table = Season()->LeaderboardTableID;

    switches.NoInternet = true;
    Win(30);
    Pass(1);
    Win(12);
    Pass(1);
    EXPECT_EQ(Season()->Points, 42);
    switches = {};
    Services().Get<LeaderboardMemberService>().GetMembers(nullptr, nullptr); // knows less, which changes nothing
    Pass(1);
    EXPECT_EQ(Season()->Points, 42);
    Services().Get<LeaderboardPointApplier>().TrySendPointsOnNetwork();
    Pass(1);
    EXPECT_EQ(Lines.Count("score:42"), 1);
    EXPECT_EQ(Season()->LeaderboardTableID, table);
}

TEST_F(LeaderboardSeason, GoesOnWhenAWrongClockIsRightAgain) {
    ComeToTown(0.5);
    Win(20);
    for (double wrong : {-1.0, 5.0, -1000.0}) {
        ComeToTown(wrong);
        EXPECT_FALSE(Season().IsActive());
        ComeToTown(0.6);
        EXPECT_TRUE(Season().IsQualificationActive());
        EXPECT_EQ(Season()->Points, 20);
    }
    Win(50);
    Rewards().GiveQualificationRewards();
    EXPECT_EQ(Enter(), "ok");
    int points = 0;
    for (double wrong : {-1.0, 5.0}) {
        Win(7);
        points += 7;
        Pass(1);
        ComeToTown(wrong);
        EXPECT_TRUE(Season().IsTournamentSummarizing());
        Services().Get<LeaderboardTournamentResultSaver>().StartGatherResult("with a wrong clock");
        Pass(1);
        ComeToTown(1);
        EXPECT_TRUE(Season().IsTournamentActive());
        EXPECT_FALSE(Rewards().HasTournamentRewards());
        Services().Get<LeaderboardPointApplier>().TrySendPointsOnNetwork();
        Pass(1);
        EXPECT_EQ(Lines.Count(Format("score:{0}", points)), 2);
    }
    // Whoever has got his gift too early gets no second one.
    Win(9999);
    Pass(1);
    ComeToTown(5);
    int gems = Gems() + GemsOfFirst();
    EXPECT_EQ(TakeReward(), "ok");
    ComeToTown(1);
    EXPECT_FALSE(Season().IsActive());
    ComeToTown(5);
    EXPECT_NE(TakeReward(), "ok");
    EXPECT_EQ(Gems(), gems);
}

// A device whose clock is fast asks before the server has closed the season.
TEST_F(LeaderboardSeason, KeepsItsPlaceUntilTheServerKnowsTheFinalOne) {
    WinSeason();
    TakeReward();
    Wednesday += TimeSpan::FromDays(7);
    ComeToTown(0.5);
    Win(50);
    Rewards().GiveQualificationRewards();
    EXPECT_EQ(Enter(), "ok");
    Win(1);
    Pass(1);
    int place = Season()->Place;
    ASSERT_GT(place, 1);
    auto& results = Services().Get<LeaderboardTournamentResultSaver>();
    results.StartGatherResult("too early");
    Pass(1);
    EXPECT_FALSE(results.GetTournamentResult().IsSuccessFull);
    EXPECT_EQ(Season()->Place, place);
    ComeToTown(4.1);
    results.StartGatherResult("in time");
    Pass(1);
    EXPECT_TRUE(results.GetTournamentResult().IsSuccessFull);
}

TEST_F(LeaderboardSeason, ShowsNamesOfStrangersAsTheyMayBeShown) {
    ComeToTown(0.5);
    LeaderboardInformationDto table;
    std::vector<std::string> names = {"<size=999>BIG</size>", "a\nb\tc", "", std::string(5000, 'W'),
                                      "  Mia 👩‍🍳"};
    for (int i = 0; i < 3000; i++) {
        std::string id = std::to_string(i);
        table.Users[id] = {true, id, names[static_cast<size_t>(i) % names.size()], "t", i < 5 ? i - 2 : i, -i};
    }
    std::string rows = ReplaceAll(ToJson(table), R"("Score":-4})", R"("Score":99999999999})");
    Web.Answer = ToJson(CommandResponse{8, NetworkCommandName::GetLeaderboardInfo, CommandResult::Ok, rows});
    LeaderboardMemberService::Members members;
    Services().Get<LeaderboardMemberService>().GetMembers([&](const auto& told) { members = told; }, nullptr);
    ASSERT_TRUE(PassUntil([&] { return !members.empty(); }));
    EXPECT_EQ(members.size(), 100);
    EXPECT_EQ(members[0].UserName.find("<size=999>"), std::string::npos);
    EXPECT_EQ(members[1].UserName, "abc");
    EXPECT_EQ(members[2].UserName, "");
    EXPECT_EQ(members[3].UserName, std::string(16, 'W'));
    EXPECT_EQ(members[4].UserName, "Mia");
    EXPECT_EQ(members[4].Points, std::numeric_limits<int>::max());
}

namespace {

struct LeaderboardForDevelopers : LeaderboardSeason {
    void SetUp() override {
        WriteFile(Player / "localSettings.json", R"({"IsCheatEnabled": true})");
        Start();
    }
    static LeaderboardCommandFacade& Commands() { return Services().Get<LeaderboardCommandFacade>(); }
    /// What the server has told about its season: "started", or why not.
    std::string Told;
    auto OnStatus() {
        return [this](const TournamentStatusDto* status) { Told = status->TournamentStarted ? "started" : "none"; };
    }
    auto OnFail() {
        return [this](const CommandResponse& refusal) { Told = *refusal.Data; };
    }
    std::string Answer() {
        Told.clear();
        EXPECT_TRUE(PassUntil([this] { return !Told.empty(); }));
        return Told;
    }
};

} // namespace

TEST_F(LeaderboardForDevelopers, LeadASeasonWhenNoneRuns) {
    ComeToTown(-1); // on a Tuesday
    EXPECT_FALSE(Season().IsActive());
    auto seasons = FillRecord<LeaderboardUpdateCalendarDateDefCheat>(Services());
    seasons.TryInsertDate();
    seasons.TryInsertDate(); // one runs already
    ComeToTown(-1);
    EXPECT_TRUE(Season().IsQualificationActive());
    Win(50);
    Rewards().GiveQualificationRewards();
    EXPECT_EQ(Enter(), "ok");

    int league = 0;
    Commands().SendCheatSetPlayerLeague(3, [&](const PlayerProgressDto* now) { league = now->CurrentLeague; }, nullptr);
    ASSERT_TRUE(PassUntil([&] { return league == 3; }));
    Commands().SendCheatEndTournament(OnStatus(), OnFail());
    EXPECT_EQ(Answer(), "none");
    Commands().SendUpdateTournamentPoints(10, nullptr, OnFail());
    EXPECT_EQ(Answer(), "not in a tournament");
    Commands().SendCheatExitTournament([this](const PlayerAccountDto*) { Told = "out"; }, OnFail());
    EXPECT_EQ(Answer(), "out");
    Services().Get<LeaderboardLauncher>().ResetTournamentCheat();
    EXPECT_TRUE(Season().IsQualificationActive());

    DateTime now = DeviceClock::UtcNow();
    Commands().SendCheatSetTournamentDateTime(now, now, OnStatus(), OnFail());
    EXPECT_EQ(Answer(), "it ends before it begins");
    Commands().SendCheatSetTournamentDateTime(now, now + TimeSpan::FromHours(1), OnStatus(), OnFail());
    EXPECT_EQ(Answer(), "started");
    Win(50);
    Rewards().GiveQualificationRewards();
    EXPECT_EQ(Enter(), "ok");
    EXPECT_EQ(Season()->LeagueType, LeagueType::Egg); // he was the last one in the season before

    Application::End(); // the calendar with that season is in the save
    Open();
    Start();
    ComeToTown(-0.99);
    EXPECT_TRUE(Season().IsTournamentActive());
    EXPECT_EQ(Services().Get<LeaderboardConfigProvider>().Calendar().Dates.at(0).StartDate, Season()->StartDate);
}

TEST_F(LeaderboardSeason, ObeysNoDevelopersInThePlayersGame) {
    ComeToTown(0.5);
    Win(50);
    Rewards().GiveQualificationRewards();
    EXPECT_EQ(Enter(), "ok");
    std::string told;
    Services().Get<LeaderboardCommandFacade>().SendCheatSetPlayerLeague(
        6, nullptr, [&](const CommandResponse& refusal) { told = NameOf(refusal.Result); });
    ASSERT_TRUE(PassUntil([&] { return !told.empty(); }));
    EXPECT_EQ(told, "Forbidden");
}
