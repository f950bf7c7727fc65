#include "engine/device/stand_ins/stand_ins.h"
#include "engine/device/stand_ins/web_or_stand_in.h"
#include "game/economy/user_currency.h"
#include "game/leaderboards/startup.h"
#include "game/leaderboards/ui/table_window.h"
#include "game/level/level_progress.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/heard_log.h"
#include "tests/game/leaderboards/faulty_web.h"
#include "tests/game/played_game.h"

namespace {

constexpr const char* Icon = "leaderboard-map-icon";

/// In the town, in the middle of a tournament.
struct LeaderboardWindows : PlayedGame {
    HeardLog Lines;
    FaultyWeb Web;

    void SetUp() override {
        Clock.SetDate(DateTime(2026, 4, 29, 14)); // on a day without boats
        Services().Replace<WebOrStandIn>(Web);
        Begin();
        PressPlay();
        Services().Get<IDistrictLevelProgressProvider>().GetUserProgress(DistrictType::CookingCity).MaxAvailableLevel =
            20;
        ForgetGiftsBefore(20);
        LearnEverything(Services());
        Services().Get<LeaderboardLauncher>().Launch();
        auto& season = Services().Get<LeaderboardModel>();
        season->QualificationWindowWasShow = true;
        season.SetRewardStatus(LeaderboardRewardStatus::Given);
        bool isIn = false;
        Services().Get<LeaderboardEnterService>().Enter([&] { isIn = true; }, nullptr);
        ASSERT_TRUE(PassUntil([&] { return isIn; }));
        EnterTown();
        Pass(3);
        CloseAll();
        ASSERT_TRUE(Seen(Icon)) << NameOf(Get<IUIManager>().GetTopWindow());
    }
    std::string Story() {
        std::string story = " " + NameOf(Get<IUIManager>().GetTopWindow()) + "\n";
        for (const std::string& line : Lines.Lines())
            if (line.find("Leaderboard") != line.npos || line.starts_with("Err") || line.starts_with("Exc"))
                story += line + "\n";
        return story;
    }
    /// Whatever greets.
    void CloseAll() {
        for (int i = 0; i < 5; i++) {
            for (const char* button : {"SelectLevelWindow/Close", "MetaTopPanel/CloseButton",
                                       "TournamentBoatStartWindow/Close", "TournamentBoatInfoWindow/Close",
                                       "TournamentBoatLeadersWindow/Close", "GiftsCalendarBuyWindow/Close"})
                if (Seen(button)) Tap(button);
            Pass(1.5f);
        }
    }
    static int Gems() { return Services().Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Gems).Amount; }
    static size_t Rows() {
        SceneObject* window = Seen("LeaderboardTableWindow");
        if (!window) return 0;
        std::vector<LeaderboardPlayerPanelView*> rows;
        for (SceneObject* row : window->FindObject("Rows")->Children())
            if (auto* view = row->Find<LeaderboardPlayerPanelView>()) rows.push_back(view);
        return rows.size();
    }
};

} // namespace

TEST_F(LeaderboardWindows, CanBeLeftWhateverTheServerDoes) {
    for (Fault fault : {Fault::Lost, Fault::Half, Fault::Empty, Fault::Broken, Fault::NoRecord, Fault::Refused,
                        Fault::Status, Fault::None}) {
        Web.Next(NetworkCommandName::GetLeaderboardInfo, fault);
        ASSERT_TRUE(Tap(Icon)) << NameOf(fault);
        if (fault == Fault::None) break;
        ASSERT_TRUE(PassUntil([] { return Seen("LeaderboardNoConnectionWindow"); })) << NameOf(fault) << Story();
        Pass(1);
        EXPECT_TRUE(Tap("LeaderboardNoConnectionWindow/Ok"));
        Pass(1);
        EXPECT_FALSE(Seen("LeaderboardNoConnectionWindow")) << NameOf(fault);
    }
    ASSERT_TRUE(PassUntil([] { return Rows() == 50; }));
    Pass(1);
    Tap("LeaderboardTableWindow/Close");
    Pass(1);
    EXPECT_FALSE(Seen("LeaderboardTableWindow"));
}

TEST_F(LeaderboardWindows, GiveUpAServerThatIsSilent) {
    auto& switches = Services().Get<StandIns>();
    for (bool isConnected : {true, false}) {
        if (!isConnected) Services().Get<LeaderboardConnector>().Reset();
        switches.ServerDelay = 100;
        ASSERT_TRUE(Tap(Icon)) << Story();
        ASSERT_TRUE(PassUntil([] { return Seen("MessageWindow"); }));
        switches = {};
        Pass(100); // late answers change nothing
        EXPECT_TRUE(Tap("MessageWindow/Close")) << Story();
        Pass(1);
        EXPECT_EQ(Get<IUIManager>().GetTopWindow(), WindowType::MetagameMainWindow);
    }
    ASSERT_TRUE(Tap(Icon)) << Story();
    ASSERT_TRUE(PassUntil([] { return Rows() == 50; }));
}

TEST_F(LeaderboardWindows, CanBeLeftWithoutTheInternet) {
    Services().Get<LeaderboardConnector>().Reset();
    Services().Get<StandIns>().NoInternet = true;
    DateTime today = DeviceClock::Now().Date();
    Get<IUIManager>().AddWindow(WindowType::LeaderboardTableWindow,
                                CustomObject(LeaderboardTableBehaviour::AfterCoreWin));
    ASSERT_TRUE(PassUntil([] { return Seen("LeaderboardNoConnectionWindow"); })) << Story();
    Get<IUIManager>().AddWindowToQueue(WindowType::Settings, {});
    Pass(1);
    EXPECT_TRUE(Tap("LeaderboardNoConnectionWindow/Ok"));
    Pass(1);
    EXPECT_TRUE(Tap("Settings/Close")) << "whatever else greets comes all the same";
    Pass(1);
    EXPECT_EQ(Get<IUIManager>().GetTopWindow(), WindowType::MetagameMainWindow);
    // He is not told so after each level.
    EXPECT_EQ(Services().Get<LeaderboardModel>().LeaderboardTableWindowShownTime().Date(), today);
}

TEST_F(LeaderboardWindows, TakeTheirIconAwayWhenTheGameHasSleptForLong) {
    Clock.SetDate(DateTime(2026, 5, 4, 14)); // the season ended yesterday
    ASSERT_TRUE(PassUntil([] { return Rows() == 50; })) << Story();
    Pass(1);
    EXPECT_TRUE(Tap("LeaderboardTableWindow/Close"));
    ASSERT_TRUE(PassUntil([] { return Seen("LeaderBoardUpdateLeague"); })) << Story();
    Pass(1);
    EXPECT_TRUE(Tap("LeaderBoardUpdateLeague/Ok"));
    CloseAll();
    EXPECT_EQ(Get<IUIManager>().GetTopWindow(), WindowType::MetagameMainWindow);
    EXPECT_FALSE(Seen(Icon));
}

TEST_F(LeaderboardWindows, HandOverTheGiftWhileAnOldAnswerIsLate) {
    auto& switches = Services().Get<StandIns>();
    Services().Get<LeaderboardPointApplier>().ApplyPoints(9999);
    Pass(1);
    Clock.SetDate(DateTime(2026, 5, 3, 14));
    Services().Get<LeaderboardLauncher>().Launch();
    Get<IUIManager>().AddWindow(WindowType::LeaderboardTableWindow,
                                CustomObject(LeaderboardTableBehaviour::CheckPlaceAfterGetMembers));
    ASSERT_TRUE(PassUntil([this] { return Lines.Count("Check HasTournamentRewards") > 0; })) << Story();
    int gems = Gems();
    switches.ServerDelay = 20;
    ASSERT_TRUE(PassUntil([] { return Seen("MessageWindow"); })) << Story();
    switches = {};
    Pass(1);
    EXPECT_TRUE(Tap("MessageWindow/Close")) << Story();
    Pass(1);
    ASSERT_TRUE(Tap(Icon)) << Story(); // the first answer is still on its way
    ASSERT_TRUE(PassUntil([] { return Seen("LeaderboardLeagueRewardWindow"); })) << Story();
    Pass(20);
    EXPECT_EQ(Gems(), gems + 15);
}

TEST_F(LeaderboardWindows, HandOverTheGiftWhenTheServerAnswersAgain) {
    Services().Get<LeaderboardPointApplier>().ApplyPoints(9999);
    Pass(1);
    Clock.SetDate(DateTime(2026, 5, 3, 14));
    Web.Next(NetworkCommandName::SendConfirmReward, Fault::Lost);
    EnterTown();
    ASSERT_TRUE(PassUntil([this] {
        CloseAll();
        return Seen("LeaderboardNoConnectionWindow");
    })) << Story();
    Pass(1);
    Tap("LeaderboardNoConnectionWindow/Ok");
    Pass(1);
    CloseAll();
    ASSERT_TRUE(Tap(Icon)) << Story();
    ASSERT_TRUE(PassUntil([] { return Seen("LeaderboardLeagueRewardWindow"); })) << Story();
    int gems = Gems();
    EnterTown(); // whoever leaves before he knows his next league sees it again
    ASSERT_TRUE(PassUntil([this] {
        CloseAll();
        return Seen("LeaderboardLeagueRewardWindow");
    })) << Story();
    EXPECT_EQ(Gems(), gems);
    Pass(3);
    EXPECT_TRUE(Tap("LeaderboardLeagueRewardWindow/Continue"));
    Pass(4);
    EXPECT_TRUE(Tap("LeaderboardLeagueRewardWindow/Continue"));
    ASSERT_TRUE(PassUntil([] { return Seen("LeaderBoardUpdateLeague"); })) << Story();
}
