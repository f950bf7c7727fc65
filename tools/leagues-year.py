#!/usr/bin/env python3
"""Plays years of league seasons with players of several kinds, by the documents of the game.

    python3 tools/leagues-year.py [YEARS]          how it goes for them; status 1 when something is out of bounds
    python3 tools/leagues-year.py --season [KIND]  one season as the player sees it

The class Table is the whole rule by which the server in the game fills a table (game/leaderboards/server/league_table.h).
It needs no memory: the same seed and the same moments give the same scores at any time, also after months. A time is a
number of days since 1970, in UTC.
"""
import math, random, sys
from collections import Counter
from datetime import datetime, timezone

from designers import periods, read

RULES = read("server/LeaderboardTables")
GENERAL = read("documents/LeaderboardGeneral")
LEAGUES = [league["League"] for league in RULES["Leagues"]]


# ---- The table of a league

def share(*numbers):
    """Drawn from these whole numbers: always the same, from 0 up to 1. All sums are cut to 64 bits."""
    drawn = 0
    for number in numbers:
        drawn = (drawn ^ number) + 0x9E3779B97F4A7C15 & 0xFFFFFFFFFFFFFFFF
        drawn = (drawn ^ drawn >> 30) * 0xBF58476D1CE4E5B9 & 0xFFFFFFFFFFFFFFFF
        drawn = (drawn ^ drawn >> 27) * 0x94D049BB133111EB & 0xFFFFFFFFFFFFFFFF
        drawn ^= drawn >> 31
    return (drawn >> 11) / 2**53


class Table:
    """The others in the player's table. He joins a day after it was opened, so there is somebody to catch up with."""

    def __init__(self, seed, league, entered, end):
        self.seed, self.league, self.opened, self.end = seed, RULES["Leagues"][league], entered - 1, end

    def score(self, one, now):
        """What this one has won until now: on each day he plays once, at about his usual hour, level after level."""
        others, now = RULES["Members"] - 1, min(now, self.end)
        keen = (one + share(self.seed, one, 0)) / others            # from 0 to 1
        if keen < self.league["Idle"]: return 0
        keen = min(keen, 1 - .5 / others)
        points_a_day = self.league["Middle"] * (keen / (1 - keen)) ** RULES["Spread"]
        hour = 8 + 14 * share(self.seed, one, 1)
        score = 0
        for day in range(math.floor(self.opened), math.floor(now) + 1):
            start = day + (hour + 2 * share(self.seed, one, 2, day) - 1) / 24
            if not self.opened <= start <= now: continue
            points = points_a_day * (.4 + 1.2 * share(self.seed, one, 3, day))
            levels = max(1, math.floor(points / RULES["PointsOfLevel"] + .5))
            won = min(levels, math.floor((now - start) * 1440 / RULES["MinutesOfLevel"]))
            score += math.floor(points * won / levels)
        return score

    def scores(self, now): return [self.score(one, now) for one in range(RULES["Members"] - 1)]

    def place(self, points, now):
        """The player's. He stands before all who have as many points."""
        return 1 + sum(score > points for score in self.scores(now))


def next_league(league, place):
    if place <= RULES["Up"]: return min(league + 1, len(LEAGUES) - 1)
    return max(league - 1, 0) if place > RULES["Members"] - RULES["Down"] else league


def seasons():
    """All of the calendar: start and end."""
    for period in periods(read("documents/LeaderboardCalendar")["_calendarDateDefs"]):
        yield tuple(date.replace(tzinfo=timezone.utc).timestamp() / 86400 for date in period)


# ---- The players: when they come on a day of the week (0: Monday), and how many levels they try then

def sitting(draw, first, last, least, most): return first + (last - first) * draw.random(), draw.randint(least, most)


KINDS = {
    "daily": lambda draw, day: [sitting(draw, 18, 22, 4, 8)] if draw.random() < .92 else [],
    "weekend": lambda draw, day: [sitting(draw, 10, 14, 4, 7), sitting(draw, 17, 21, 3, 6)]
                                 if day > 4 and draw.random() < .9 else [],
    "rare": lambda draw, day: [sitting(draw, 17, 22, 3, 6)] if draw.random() < .22 else [],
    "keen": lambda draw, day: [sitting(draw, hour, hour + 2, 7, 10) for hour in (9, 15, 20)],
    # He has won all levels. What is left is the other road: about twelve a week, from Tuesday on.
    "veteran": lambda draw, day: [sitting(draw, 18, 22, 5, 7)] if day in (1, 2, 3) else [],
}
WINS = .7                       # of the levels that are tried; a dish is a point


class Player:
    def __init__(self, kind, seed):
        self.visits, self.draw = KINDS[kind], random.Random(f"{kind} {seed}")
        self.zone = self.draw.choice([0, 1, 2, 3, 3, 5, 7]) / 24
        self.league, self.season, self.table, self.points, self.results, self.story = 0, None, None, 0, [], []

    def come_to_town(self, now, season):
        """As the game does it: an ended season is settled between two seasons only."""
        if season and season != self.season:
            if self.table: self.settle(False)
            self.season, self.points = season, 0
        elif not season and self.table:
            self.settle(True)

    def settle(self, is_seen):
        place, old = self.table.place(self.points, self.table.end), self.league
        self.league = next_league(old, place)
        self.results.append((old, place, self.points, self.league, is_seen))
        self.tell(self.table.end, f"the end: place {place}")
        self.table = None

    def win(self, now):
        if not self.season or now > self.season[1]: return
        self.points += round(RULES["PointsOfLevel"] * (.5 + self.draw.random()))
        if not self.table and self.points >= GENERAL["RequiredPointsQualification"]:
            self.table, self.points = Table(self.draw.getrandbits(40), self.league, now, self.season[1]), 0
            self.tell(now, "joins the table")

    def tell(self, now, what):
        if not self.table: return
        scores = sorted(self.table.scores(now), reverse=True)
        self.story.append(f"{datetime.fromtimestamp(now * 86400, timezone.utc):%a %H:%M}  {LEAGUES[self.league]:6} place "
                          f"{self.table.place(self.points, now):2} with {self.points:4}; the 1st has {scores[0]:4}, "
                          f"the 10th {scores[9]:4}, the 25th {scores[24]:4}, the 40th {scores[39]:4}   {what}")

    def play(self, calendar):
        for day in range(math.floor(calendar[0][0]), math.floor(calendar[-1][1]) + 3):
            for hour, levels in self.visits(self.draw, (day + 3) % 7):
                now = day + hour / 24 - self.zone
                for _ in range(levels):
                    self.come_to_town(now, next((one for one in calendar if one[0] <= now <= one[1]), None))
                    now += RULES["MinutesOfLevel"] / 1440
                    if self.draw.random() < WINS: self.win(now)
                self.come_to_town(now, next((one for one in calendar if one[0] <= now <= one[1]), None))
                self.tell(now, "after a visit")
        return self


def reward(league, place):
    rows = GENERAL["LeaderboardRewardDef"]["LeaguesRewards"][league]["LeaguePlacementRewardDefs"]
    return next((row["PlacementRewards"] for row in rows if row["Placements"]["x"] <= place <= row["Placements"]["y"]), [])


def main(years, players=6):
    calendar, wrong = list(seasons())[:52 * years], []
    print(f"{years} years, {players} players of each kind; the first ten seasons do not count\n"
          "kind     a year  not seen   places: 10%  25%  half  75%  90%   prize    up  down   longest without a prize"
          "   gems a year   leagues in %")
    for kind in KINDS:
        runs = [Player(kind, seed).play(calendar).results[10:] for seed in range(players)]
        results = [one for run in runs for one in run]
        part = lambda test: sum(map(bool, map(test, results))) / len(results)
        places = sorted(place for _, place, *_ in results)
        middle = [places[int(len(places) * at)] for at in (.1, .25, .5, .75, .9)]
        won, unseen = part(lambda one: one[1] <= 10), part(lambda one: not one[4])
        up, down = part(lambda one: one[3] > one[0]), part(lambda one: one[3] < one[0])
        dry = max(len(part) for run in runs for part in "".join("x" if one[1] <= 10 else "." for one in run).split("x"))
        gems = sum(item["Count"] for old, place, _, _, seen in results if seen
                   for item in reward(old, place) if item["Type"] == 10) / players / years
        where = Counter(one[0] for one in results)
        print(f"{kind:8} {len(results) / players / years:6.0f} {unseen:9.0%}           " +
              "".join(f"{place:5}" for place in middle) + f"   {won:5.0%} {up:5.0%} {down:5.0%} {dry:15} seasons {gems:16.0f}     " +
              " ".join(f"{name} {100 * where[at] / len(results):.0f}" for at, name in enumerate(LEAGUES) if where[at]))
        if middle[2] > 30: wrong.append(f"{kind}: half of the seasons end behind place 30")
        if won < .15: wrong.append(f"{kind}: hardly ever a prize")
        if dry > 26: wrong.append(f"{kind}: half a year without a prize")
        if up + down < .2 and where.most_common(1)[0][0] != len(LEAGUES) - 1: wrong.append(f"{kind}: stuck in a league")
    print("\n".join(wrong) or "all is within bounds")
    return bool(wrong)


if __name__ == "__main__":
    if sys.argv[1:2] == ["--season"]:
        player = Player(*(sys.argv[2:3] or ["daily"]), 3).play(list(seasons())[:12])
        last = max(at for at, line in enumerate(player.story) if "joins" in line)
        sys.exit("\n".join(player.story[last:]))
    sys.exit(main(int(sys.argv[1]) if sys.argv[1:] else 2))
