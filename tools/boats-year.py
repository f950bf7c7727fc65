"""A year of boat races: python3 tools/boats-year.py [SEED]

Many players race through a year of periods by the rules of the game and its documents. For each class of activity it
prints how often the player ends on each place, how often the lead changes, how long a race lasts, how many races the
end of the period cuts off, and what the chests bring in a week. It ends with status 1 when a race is not as it shall
be: each place 10 to 35 % of the time, and two changes of the lead or more in half of the races.

The players: so many won levels a day on average, with good and bad days, and one day in seven without the game. Some
come once an evening, some a few times a day, some for a level or two whenever they can. Three levels of ten are lost.
A level takes three to four minutes. The rivals are looked at after each level and at each arrival in the town.
"""
import math
import random
import sys

from designers import read

DAY = 86400
WEEKS = 52
WINS = {1: (1, 1.5, 2, 2.5), 2: (3, 3.6, 4.3, 5.2), 3: (6.2, 8, 10, 12.5), 4: (14, 17, 22, 30)}   # a day, by class
HABITS = ("evenings", "a few times", "now and then")
LEVELS = (0, 120), (1, 23), (2, 7)        # how many there are of each difficulty
CLASSES = {"LowActive": 1, "Active": 2, "HighActive": 3, "SuperActive": 4}


def read_boats(name):
    return read(f"documents/TournamentBoat{name}")


WEEK = read_boats("Calendar")["Calendar"]["EveryWeek"][0]
PERIOD = (WEEK["Hour"] * 3600, WEEK["Days"] * DAY)      # when it begins on its day, and how long it lasts


class Documents:
    def __init__(self):
        self.bots = {bot["_botId"]: bot for bot in read_boats("Bots")["_possibleBots"]}
        self.group = read_boats("Bots")["_maxBotsCount"]
        self.leagues = {league["LeagueType"]: league for league in read_boats("League")["_leagueConfigModels"]}
        self.rivals = {(one["_activity"], one["_payableUser"]): one["_possibleBotsId"] for one in read_boats("SelectRival")["_allConfigs"]}
        self.points = {one["Difficulty"]: one["Points"] for one in read_boats("PointsReward")["RewardDescriptors"]}
        self.activity = read("config/tournament-boats")

    def track(self, league, activity):
        return next(one["TrackLenght"] for one in self.leagues[league]["TrackLengthDescriptors"] if one["ActivityType"] == activity)

    def chest(self, league, place):
        return self.leagues[league][("FirstPlaceReward", "SecondPlaceReward", "ThirdPlaceReward")[place - 1]]


class Rival:
    def __init__(self, bot, now, place):
        self.bot, self.score, self.place, self.since = bot, 0, place, now
        branch = next((one for one in bot["_logicConfigs"] if one["_branchCondition"] == 0), {"_placeLogicConfigs": []})
        self.holds = [one for one in branch["_placeLogicConfigs"] if one["_placeCondition"] == 0]

    def roll(self, chance):
        roll, points = chance.randrange(100), 0
        for one in self.bot["_possiblePoints"]:
            if one["_chance"] >= roll:
                points = one["_points"]
        return points

    def gain(self, now, track, player, chance):
        """What it has won since it last gained points; near the finish it waits for a player behind it."""
        cycle = self.bot["_timeForAddPoints"]
        left, total, has_waited = now - self.since, 0, False
        if cycle <= 0 or left < cycle:
            return 0
        while True:
            left -= cycle
            more = int(int(left) / cycle)          # towards zero
            if more < 0:
                return total
            points = self.roll(chance)
            ahead = self.score + total + points
            if self.bot["_pointForBranching"] >= track - ahead and ahead > player:
                wait = 0
                for hold in self.holds:
                    if not has_waited and (ahead - player) / track * 100 >= hold["_differencePointsPercent"]:
                        wait = (ahead - player) / hold["_awgPoints"] * hold["_awgTimeOnLvlSec"]
                        has_waited, points = wait > 0, 0
                left -= wait
            total += points
            if more == 0 or self.score + total >= track:
                return total


class Race:
    def __init__(self, documents, league, activity, now, chance):
        self.league, self.activity, self.began = league, activity, now
        self.track = documents.track(league, activity)
        ids = chance.sample(documents.rivals[activity, 0], documents.group)
        self.rivals = [Rival(documents.bots[name], now, i + 2) for i, name in enumerate(ids)]
        self.score, self.place, self.leader, self.changes = 0, 1, None, 0

    def update(self, now, chance):
        """True when the race is decided."""
        for rival in self.rivals:
            if points := rival.gain(now, self.track, self.score, chance):
                rival.score, rival.since = min(self.track, rival.score + points), now

        def order(one):
            return -one.score, one is not self and one.score < self.track, one.place
        members = sorted([self, *self.rivals], key=order)
        for place, member in enumerate(members, 1):
            member.place = place
        if members[0].score:
            self.changes += self.leader not in (None, members[0])
            self.leader = members[0]
        return self.score >= self.track or members[2].score >= self.track


def visits(wins, habit, chance):
    """What the player does in a year: (time, "come", "lose" or "win")."""
    steps = []
    for day in range(WEEKS * 7):
        if chance.random() < 1 / 7:
            continue
        left = max(0, round(chance.gauss(wins, max(0.7, wins * 0.3))))
        count = {"evenings": 1, "a few times": min(4, round(left / 4 + chance.random())), "now and then": min(7, round(left / 1.7))}[habit]
        hours = sorted(chance.gauss(20.5, 1) if habit == "evenings" else chance.uniform(7.5, 23) for _ in range(max(1, count)))
        now = 0
        for i, hour in enumerate(hours):
            rest = len(hours) - i
            levels = left if rest == 1 else chance.randint(0, min(left, math.ceil(2 * left / rest)))
            left -= levels
            now = max(now + 600, day * DAY + hour * 3600)
            steps.append((now, "come"))
            for _ in range(levels):
                while chance.random() < 0.3:
                    now += 200
                    steps.append((now, "lose"))
                now += chance.uniform(200, 260)
                steps.append((now, "win"))
    return sorted(steps)


def activity_of(diary, today, documents):
    """By the won levels of an average day with the game, of the last seven and today."""
    span = documents.activity["GatherDaysActivity"]
    wins = [diary[day] for day in range(today - span, today + 1) if day in diary]
    if len(wins) == 1:
        wins = list(diary.values())[-span:]
    average = sum(wins) // len(wins)
    classes = documents.activity["ActivityDefs"]
    return CLASSES[next((one["ActivityType"] for one in classes if one["MaxWins"] >= average), classes[-1]["ActivityType"])]


def year(documents, wins, habit, chance):
    """All races of one player; those that the end of the period cuts off have no end."""
    diary, races, race, period, next_league = {}, [], None, None, None
    for now, step in visits(wins, habit, chance):
        day = int(now // DAY)
        diary[day] = diary.get(day, 0) + (step == "win")
        week, time = divmod(now - PERIOD[0], 7 * DAY)
        here = week if week > 0 and time < PERIOD[1] else None

        def begin(league):
            races.append(Race(documents, league, activity_of(diary, day, documents), now, chance))
            return races[-1]
        if here != period:
            period, next_league = here, None
            race = None if here is None else begin(0)
        elif next_league is not None and step == "win":      # he has qualified for the next race
            race, next_league = begin(next_league), None
            continue
        if race is None:
            continue
        if step == "win":
            difficulty = chance.choices([one for one, _ in LEVELS], [count for _, count in LEVELS])[0]
            race.score = min(race.track, race.score + documents.points[difficulty])
        if race.update(now, chance):
            race.ended = now
            next_league = min(2, race.league + 1) if race.place <= 3 else 0
            race = None
    return races


def main():
    chance = random.Random(int(sys.argv[1]) if len(sys.argv) > 1 else 1)
    documents, races, players = Documents(), {one: [] for one in WINS}, {}
    for activity, wins in WINS.items():
        players[activity] = 2 * len(wins) * len(HABITS)
        for one in wins * 2:
            for habit in HABITS:
                races[activity] += year(documents, one, habit, chance)
    print("class  races   1st  2nd  3rd  4th  5th %   lead changes twice   days   cut off   coins  gems  boosters a week")
    is_good = True
    for activity, all_races in races.items():
        ended = [race for race in all_races if hasattr(race, "ended") and race.activity == activity]
        places = [sum(race.place == place for race in ended) / len(ended) for place in range(1, 6)]
        lively = sum(race.changes >= 2 for race in ended) / len(ended)
        length = sum(race.ended - race.began for race in ended) / len(ended) / DAY
        cut = 1 - sum(hasattr(race, "ended") for race in all_races) / len(all_races)
        won = [product for race in all_races if hasattr(race, "ended") and race.place <= 3 for product in documents.chest(race.league, race.place)]
        week = [sum(p["Count"] for p in won if kind(p["Type"])) / players[activity] / WEEKS for kind in (lambda t: t == 20, lambda t: t == 10, lambda t: t > 200)]
        print(f"{activity:5}{len(ended):7} " + "".join(f"{100 * place:5.0f}" for place in places)
              + f"{100 * lively:17.0f} %{length:12.1f}{100 * cut:8.0f} %{week[0]:8.0f}{week[1]:6.1f}{week[2]:8.1f}")
        is_good &= all(0.10 <= place <= 0.35 for place in places) and lively >= 0.5
    print("as it shall be" if is_good else "NOT as it shall be")
    return 0 if is_good else 1


if __name__ == "__main__":
    sys.exit(main())
