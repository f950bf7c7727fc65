#include "game/notifications/notification_config.h"
#include "game/tournament_boats/boat_analytics.h"
#include "game/tournament_boats/boat_notifications.h"
#include "game/tournament_boats/cheats.h"
#include "tests/game/heard_log.h"
#include "tests/game/tournament_boats/racing_player.h"

struct BoatReports : RacingPlayer {
    static std::vector<NotificationWish> Wishes(NotificationType type) {
        NotificationModel model;
        model.Type = type;
        if (type == NotificationType::TournamentBoatStart)
            return TournamentBoatStartNotificationStrategy(Status()).GetWishes(model);
        return TournamentBoatEndStartNotificationStrategy(Status()).GetWishes(model);
    }
};

TEST_F(BoatReports, RemindOfTheNextRacesAndOfAnEndWithoutThePlayer) {
    using enum NotificationType;
    BeginToRace();
    EXPECT_TRUE(Wishes(TournamentBoatStart).empty());
    Clock.SetDate(DateTime(2026, 5, 11, 2)); // 30 hours before the end
    ComeToTown();
    ASSERT_EQ(Status().LocalStatus(), TournamentBoatStatus::CanStart);
    EXPECT_TRUE(Wishes(TournamentBoatEnd48Hours).empty());
    ASSERT_EQ(Wishes(TournamentBoatEnd24Hours).size(), 1);
    EXPECT_EQ(Wishes(TournamentBoatEnd6Hours)[0].Time, DateTime(2026, 5, 12, 2));
    Status().StartTournament();
    EXPECT_TRUE(Wishes(TournamentBoatEnd6Hours).empty()) << "he races already";
    EXPECT_EQ(Wishes(TournamentBoatStart)[0].Time, DateTime(2026, 5, 14, 8));
}

TEST_F(BoatReports, TellHowARaceHasEnded) {
    BeginToRace();
    ComeToTown();
    Status().StartTournament();
    for (const auto& bot : Get<TournamentBoatBotService>().GetBots()) bot->Score = bot->Id == 1 ? 20 : 25;
    Win(LevelDifficulty::Hard);
    HeardLog log;
    ComeToTown();
    EXPECT_EQ(Row().Chest, TournamentBoatChest::Unpaid);
    ASSERT_EQ(log.Count("boat_tournament"), 1);
    for (const char* told : {"place: 5", "points: 10", "result: same", "league_new: First", "status: yes", "places5"})
        EXPECT_EQ(log.Count(told), 1) << told;
    EXPECT_EQ(log.Count("reward:"), 0);
}

TEST_F(BoatReports, LetDevelopersRaceAtAnyTime) {
    BeginToRace();
    Clock.SetDate(DateTime(2026, 5, 6));
    auto calendar = FillRecord<TournamentBoatCheatCalendar>(Services());
    calendar.RemoveCurrentDate();
    ComeToTown();
    EXPECT_EQ(Status().LocalStatus(), TournamentBoatStatus::Waiting);
    calendar.AddCheatDate();
    ComeToTown();
    EXPECT_EQ(Status().LocalStatus(), TournamentBoatStatus::CanStart);
}
