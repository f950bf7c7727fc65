#include "game/leaderboards/server/league_table.h"

#include "engine/base/describe.h"

#include <algorithm>
#include <cmath>

DESCRIBED(LeaguePace)
DESCRIBED(LeagueTableRules)

namespace {

enum What : uint64_t { Keenness = 0, UsualHour = 1, HourOfDay = 2, PointsOfDay = 3 };

/// Drawn from these numbers: always the same, from 0 up to 1.
double Share(std::initializer_list<uint64_t> numbers) {
    uint64_t drawn = 0;
    for (uint64_t number : numbers) {
        drawn = (drawn ^ number) + 0x9E3779B97F4A7C15;
        drawn = (drawn ^ (drawn >> 30)) * 0xBF58476D1CE4E5B9;
        drawn = (drawn ^ (drawn >> 27)) * 0x94D049BB133111EB;
        drawn ^= drawn >> 31;
    }
    return std::ldexp(static_cast<double>(drawn >> 11), -53);
}

double DaysOf(DateTime date) { return (date - DateTime(1970, 1, 1)).TotalDays(); }

} // namespace

LeagueTable::LeagueTable(const LeagueTableRules& rules, uint64_t seed, const LeaguePace& league, DateTime entered,
                         DateTime end)
    : _rules(rules), _seed(seed), _league(league), _opened(DaysOf(entered) - 1), _end(DaysOf(end)) {}

/// On each day he plays once, at about his usual hour, level after level.
int LeagueTable::ScoreOf(int one, double now) const {
    constexpr double FirstHour = 8, Hours = 14, MinutesInDay = 1440;
    auto id = static_cast<uint64_t>(one);
    double others = _rules.Members - 1;
    double keen = (one + Share({_seed, id, Keenness})) / others;
    if (keen < _league.Idle) return 0;
    keen = std::min(keen, 1 - 0.5 / others);
    double pointsADay = _league.Middle * std::pow(keen / (1 - keen), _rules.Spread);
    double hour = FirstHour + Hours * Share({_seed, id, UsualHour});
    int score = 0;
    for (auto number = static_cast<uint64_t>(_opened); static_cast<double>(number) <= now; number++) {
        auto day = static_cast<double>(number);
        double start = day + (hour + 2 * Share({_seed, id, HourOfDay, number}) - 1) / 24;
        if (start < _opened || start > now) continue;
        double points = pointsADay * (0.4 + 1.2 * Share({_seed, id, PointsOfDay, number}));
        double levels = std::max(1.0, std::floor(points / _rules.PointsOfLevel + 0.5));
        double won = std::min(levels, std::floor((now - start) * MinutesInDay / _rules.MinutesOfLevel));
        score += static_cast<int>(points * won / levels);
    }
    return score;
}

std::vector<int> LeagueTable::Scores(DateTime now) const {
    double until = std::min(DaysOf(now), _end);
    std::vector<int> scores;
    scores.reserve(static_cast<size_t>(_rules.Members));
    for (int one = 0; one < _rules.Members - 1; one++) scores.push_back(ScoreOf(one, until));
    return scores;
}

int LeagueTable::PlaceOf(int points, DateTime now) const {
    std::vector<int> scores = Scores(now);
    return 1 + static_cast<int>(std::ranges::count_if(scores, [points](int score) { return score > points; }));
}
