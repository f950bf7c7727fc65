#include "engine/base/random.h"
#include "game/level/user_activity.h"
#include "tests/game/heard_log.h"
#include "tests/game/tournament_boats/racing_player.h"

#include <numeric>

namespace {

constexpr double Day = 86400;

enum class Habit { Evenings, AFewTimes, NowAndThen };

struct Step {
    double Time;
    enum { Come, Lose, Win } What;
};

struct Races {
    std::array<int, 5> Places{};
    int Count = 0, Lively = 0;
};

/// Somebody who wins so many levels a day, with good and bad days, and one day in seven without the game. Three levels
/// of ten are lost.
std::vector<Step> StepsOfADay(double wins, Habit habit, Random& chance) {
    if (chance.Below(7) == 0) return {};
    auto about = [&](double mean, double spread) { // nearly normal
        double sum = 0;
        for (int i = 0; i < 12; i++) sum += chance.Between(0, 1);
        return mean + (sum - 6) * spread;
    };
    int left = std::max(0, static_cast<int>(std::lround(about(wins, std::max(0.7, wins * 0.3)))));
    double visits = habit == Habit::Evenings    ? 1
                    : habit == Habit::AFewTimes ? std::min(4.0, std::round(left / 4.0 + chance.Between(0, 1)))
                                                : std::min(7.0, std::round(left / 1.7));
    std::vector<double> hours(static_cast<size_t>(std::max(1.0, visits)));
    for (double& hour : hours) hour = habit == Habit::Evenings ? about(20.5, 1) : chance.Between(7.5f, 23);
    std::ranges::sort(hours);
    std::vector<Step> steps;
    double now = 0;
    for (size_t i = 0; i < hours.size(); i++) {
        int rest = static_cast<int>(hours.size() - i);
        int levels = rest == 1 ? left : chance.Below(std::min(left, (2 * left + rest - 1) / rest) + 1);
        left -= levels;
        now = std::max(now + 600, hours[i] * 3600);
        steps.push_back({now, Step::Come});
        for (; levels > 0; levels--) {
            for (; chance.Below(10) < 3; now += 200) steps.push_back({now + 200, Step::Lose});
            now += chance.Between(200, 260);
            steps.push_back({now, Step::Win});
        }
    }
    return steps;
}

LevelDifficulty AnyDifficulty(Random& chance) {
    int level = chance.Below(150);
    return level < 120 ? LevelDifficulty::Normal : level < 143 ? LevelDifficulty::Hard : LevelDifficulty::SuperHard;
}

} // namespace

struct YearOfRaces : RacingPlayer {
    std::map<TournamentBoatUserActivityType, Races> All;

    /// Adds every race that was decided.
    void Live(double wins, Habit habit, Random& chance) {
        std::string leader;
        int changes = 0;
        DateTime monday(2026, 5, 4, 0, 0, 0, DateKind::Utc);
        auto look = [&] {
            if (Row().UserState != UserTournamentBoatState::RaceParticipant) return;
            Race().UpdateLeagueStatus();
            TournamentBoatMember first = Race().GetMembers()[0];
            if (first.Score > 0) {
                std::string now = first.IsPlayer ? "the player" : first.BotId;
                changes += !leader.empty() && now != leader;
                leader = now;
            }
            if (!Race().IsLeagueFinished()) return;
            Races& races = All[Row().UserActivityType];
            races.Count++;
            races.Places.at(static_cast<size_t>(Race().GetCurrentUserPlace()) - 1)++;
            races.Lively += changes >= 2;
            Get<TournamentBoatPlayerModelApplicator>().StartQualification(20);
        };
        auto begin = [&] {
            Status().StartTournament();
            leader.clear();
            changes = 0;
        };
        for (int day = 0; day < 364; day++)
            for (const Step& step : StepsOfADay(wins, habit, chance)) {
                Clock.SetDate(monday + TimeSpan::FromSeconds(day * Day + step.Time));
                if (step.What == Step::Win) {
                    auto today = Get<IUserActivityDatabaseModelRequester>().GetToday();
                    today->Win += 1;
                    SaveRow(Get<IUserActivityDatabaseModelRequester>(), *today);
                    Win(AnyDifficulty(chance));
                }
                Status().UpdateLocalStatus();
                if (Status().LocalStatus() == TournamentBoatStatus::NeedClose) Status().StopTournament();
                if (Status().LocalStatus() == TournamentBoatStatus::Waiting) Status().UpdateLocalStatus();
                bool hasQualified = step.What == Step::Win && Row().UserState == UserTournamentBoatState::Qualification;
                if (Status().LocalStatus() == TournamentBoatStatus::CanStart) {
                    ComeToTown();
                    begin();
                } else if (hasQualified) {
                    Race().StartNextLeague();
                    begin();
                } else {
                    look();
                }
            }
    }
};

// The races are close for everybody: for this the documents were balanced.
TEST_F(YearOfRaces, GivesEveryPlaceToEveryPlayer) {
    BeginToRace();
    Random::Shared().SetSeed(16);
    Random chance(16);
    HeardLog quiet;
    auto& save = Get<Database>();
    for (double wins : {1.0, 2.5, 3.0, 4.3, 6.2, 10.0, 14.0, 22.0})
        for (Habit habit : {Habit::Evenings, Habit::AFewTimes, Habit::NowAndThen})
            save.InTransaction([&] { // much faster
                save.Execute("DELETE FROM UserActivityDatabaseModel");
                Status().StopTournament();
                Live(wins, habit, chance);
            });
    EXPECT_EQ(All.size(), 4);
    for (const auto& [activity, races] : All) {
        std::string all;
        for (int count : races.Places) all += fmt::format("{} ", 100 * count / races.Count);
        SCOPED_TRACE(fmt::format("{}: {} races, places {}%, lively {} %", NameOf(activity), races.Count, all,
                                 100 * races.Lively / races.Count));
        for (int count : races.Places) {
            EXPECT_GE(count, races.Count * 0.10);
            EXPECT_LE(count, races.Count * 0.35);
        }
        EXPECT_GE(races.Lively, races.Count / 2);
    }
}
