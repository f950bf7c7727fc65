// What comes and goes by itself comes when a developer wants it.
#include "game/economy/user_currency.h"
#include "game/events/event_config.h"
#include "game/events/game_event_launcher.h"
#include "game/leaderboards/season.h"
#include "game/offers/gifts_calendar/gifts_calendar.h"
#include "game/offers/personal/offers.h"
#include "game/offers/piggy_bank/piggy_bank.h"
#include "game/tournament_boats/boat_calendar.h"
#include "game/tournament_boats/boat_player.h"
#include "game/tournament_boats/league_service.h"
#include "tests/game/developers_game.h"

namespace {

struct LiveFeatures : DevelopersGame {
    void SetUp() override {
        DevelopersGame::SetUp();
        Clock.SetDate(DateTime(2026, 5, 6, 9)); // a Wednesday morning: no race, no season
        BeginToPlay();
        EnterLevel(OfAllFeatures);
        EnterTown();
    }
};

TEST_F(LiveFeatures, RacesBeginAndEnd) {
    auto& player = Get<TournamentBoatPlayerModelApplicator>();
    Press(Open("TournamentBoat"), "Start tournament");
    SeeTown();
    EXPECT_EQ(player.UserState(), UserTournamentBoatState::RaceParticipant);
    Type(Open("TournamentBoat"), "Points", "-5");
    EXPECT_EQ(player.Row().Points, 0);
    Type(Open("TournamentBoat"), "Points", "7");
    EXPECT_EQ(player.Row().Points, 7);
    Press(Open("TournamentBoat"), "Finish race");
    SeeTown();
    EXPECT_TRUE(Get<TournamentBoatLeagueService>().IsLeagueFinished());
    EXPECT_EQ(player.Row().Chest, TournamentBoatChest::Paid); // he led
    Get<TournamentBoatInformer>().StartTournament();
    Press(Open("TournamentBoat"), "Finish tournament");
    SeeTown();
    EXPECT_EQ(Get<TournamentBoatInformer>().LocalStatus(), TournamentBoatStatus::NeedClose);
}

TEST_F(LiveFeatures, EventsAreLedThroughTheirStages) {
    auto event = [] { return Get<GameEventLauncher>().GetGameEvent(GameEventType::PaintPictures); };
    auto open = [] {
        ShowChosen(*All<Dropdown>(Open("GameEvents")).front(), GameEventType::PaintPictures);
        Panel()->HidePanel();
        Panel()->ShowPanel();
        return &Panel()->Form();
    };
    EXPECT_EQ(event()->State(), GameEventState::None);
    Press(*open(), "Start");
    SeeTown();
    ASSERT_TRUE(PassUntil([&] { return event()->State() == GameEventState::Working; })); // it has greeted him
    Press(*open(), "Finish stage");
    EXPECT_EQ(event()->Progress().GetCompletedStagesCount(), 1);
    Type(*open(), "Progress", "2");
    EXPECT_EQ(event()->Progress().GetCurrentStageProgress(GameEventTarget::Levels), 2);

    Restart(); // the next run knows the period, too
    PressPlay();
    EnterTown();
    EXPECT_EQ(event()->State(), GameEventState::Working);
    Press(*open(), "Finish");
    EXPECT_FALSE(Seen("CheatPanel/Body"));
    Press(*open(), "Forget all");
    EXPECT_EQ(event()->State(), GameEventState::None);
}

TEST_F(LiveFeatures, GiftsCalendarGoesByAnyDays) {
    CheatForm& form = Open("GiftsCalendar");
    for (const auto& [button, progress, missed] : {std::tuple("Day +", "1/2/14", 0),
                                                   {"Day +", "2/3/14", 0},
                                                   {"Day -", "1/2/14", 0},
                                                   {"Day -", "0/1/14", 0},
                                                   {"Day -", "0/1/14", 0},
                                                   {"Missed day +", "1/1/14", 1},
                                                   {"Missed day +", "1/1/14", 2},
                                                   {"Missed day -", "1/1/14", 1},
                                                   {"It is today", "1/1/14", 0}}) {
        Press(form, button);
        EXPECT_NE(Told(form).find(progress), std::string::npos) << button << Told(form);
        EXPECT_EQ(Get<GiftsCalendar>().GetMissedDaysCount(), missed) << button;
    }
    Type(form, "Last day in the town", "01.04.2026"); // too long ago: it begins anew
    EXPECT_TRUE(Get<GiftsCalendar>().ShowDropProgressEffect());
    EXPECT_EQ(Get<GiftsCalendar>().GetMissedDaysCount(), 0);
    Type(form, "Calendar's first day", "01.05.2026");
    EXPECT_EQ(Get<GiftsCalendar>().CurrentProgress(), 5);
}

TEST_F(LiveFeatures, PiggyBankIsFilledAndEmptied) {
    auto& bank = Get<PiggyBank>();
    CheatForm& form = Open("PiggyBank");
    int most = bank.GetMaxCountGems();
    for (const auto& [button, gems] : {std::pair("Most that fit", most),
                                       {"+10", most},
                                       {"-10", most - 10},
                                       {"0", 0},
                                       {"-10", 0},
                                       {"Least to buy", bank.GetMinCountGems()}}) {
        Press(form, button);
        EXPECT_EQ(bank.CurrentGemsCount(), gems) << button;
    }
    Type(form, "Gems", "-1");
    EXPECT_EQ(bank.CurrentGemsCount(), bank.GetMinCountGems());
    Type(form, "Gems", "1000000");
    EXPECT_EQ(bank.CurrentGemsCount(), most);
    Press(form, "Deactivate");
    EXPECT_FALSE(bank.IsPiggyBankActive());
    EXPECT_FALSE(ButtonCalled(form, "+10")->IsInteractable());
    Press(form, "Activate");
    EXPECT_TRUE(bank.IsPiggyBankActive());
}

TEST_F(LiveFeatures, AnyOfferIsOnSale) {
    auto& offers = Get<Offers>();
    CheatForm& form = Open("OfferSystem");
    Dropdown& ids = *All<Dropdown>(form).front();
    ids.SetValue(2);
    Press(form, "Set offer");
    EXPECT_EQ(offers.CurrentItemDef()->Id, ids.ValueText());
    Press(form, "Bought or not");
    EXPECT_FALSE(offers.IsOfferAvailable());
    Type(form, "On sale since", "");
    EXPECT_TRUE(offers.GetOfferToShow());
    Type(form, "On sale since", "01.05.2026");
    EXPECT_FALSE(offers.GetOfferToShow());
    Press(form, "Drop offer");
    EXPECT_FALSE(offers.CurrentItemDef());
}

TEST_F(LiveFeatures, SeasonOfTheLeaguesBeginsHereAndOnTheServer) {
    auto& season = Get<LeaderboardModel>();
    EXPECT_FALSE(season.IsActive());
    CheatForm& form = Open("LeaderBoard");
    Press(form, "Неактивен. Клик чтобы перезагрузить модель");
    EXPECT_TRUE(season.IsQualificationActive());
    Type(form, "Points", "20");
    EXPECT_EQ(season->Points, 20);
    Press(form, "Server");
    ASSERT_TRUE(PassUntil([&] { return Told(form).find(" STARTED") != std::string::npos; })) << Told(form);
    Type(form, "End (UTC)", "01.01.2026");
    Lines.Taken();
    Press(form, "Start now"); // it would end before it begins
    EXPECT_EQ(Lines.Count("EndTime <= StartTime"), 1);
    Press(form, "Finish tournament");
    ASSERT_TRUE(PassUntil([&] { return Told(form).find("NOT_STARTED") != std::string::npos; }));
}

TEST_F(LiveFeatures, LongRoadIsOpenAndWalkedAtOnce) {
    auto& road = Get<AlternativeLevelProgressApplicator>();
    ASSERT_EQ(road.ChainId(), "hills"); // this week's
    Press(Open("AlternativeLevels"), "Finish event");
    SeeTown();
    CheatForm& form = Open("AlternativeLevels");
    Dropdown& chains = *All<Dropdown>(form).front();
    chains.SetValue(0);
    ASSERT_EQ(chains.ValueText(), "meadow");
    Press(form, "Start event");
    SeeTown();
    ASSERT_TRUE(PassUntil([&] { return road.ChainId() == "meadow"; })); // it has greeted him
    CheatForm& now = Open("AlternativeLevels");
    Type(now, "Won levels", "3");
    EXPECT_EQ(road.CurrentIndex(), 3);
    Press(now, "Finish stage");
    EXPECT_EQ(road.CurrentIndex(), 5);
    Press(now, "Finish stage");
    EXPECT_EQ(road.CurrentIndex(), 10);
    Type(now, "Won levels", "2000000000");
    EXPECT_TRUE(road.IsFinished());
    Press(now, "Back to its beginning");
    EXPECT_EQ(road.CurrentIndex(), 0);
    EXPECT_TRUE(road.NeedShowScroll());
    Press(now, "To the road, as it is now");
    EXPECT_TRUE(PassUntil([] { return CurrentScene() == SceneType::AlternativeLevels && !Seen("LoadScreen"); }));
}

/// Those that need to know more, or belong to another scene, say so in the log.
TEST_F(LiveFeatures, AnyWindowMayBeOpened) {
    for (WindowType type : ValuesOf<WindowType>()) {
        if (type == WindowType::Undefined) continue;
        if (CurrentScene() != SceneType::Meta || !Panel()) EnterTown();
        CheatForm& form = Open("WindowQueue");
        Dropdown& windows = *All<Dropdown>(form).back();
        ShowChosen(windows, type);
        windows.Changed(windows.Value());
        Press(form, "Open");
        EXPECT_FALSE(Panel()); // it is not in the way
        Pass(1.5f);
        ASSERT_TRUE(PassUntil([] { return !Seen("LoadScreen"); })) << NameOf(type);
    }
    EnterTown();
    EXPECT_TRUE(Panel());
}

} // namespace
