#!/usr/bin/env python3
"""Plays years of the timed events with players of several kinds, by what designers have planned in assets/.

    python3 tools/events-year.py [YEARS]

Try it after each change of a goal or a calendar. It ends with status 1 when something is out of bounds: a moment
without an event or with three; a player who has none on more than one day in a hundred; a kind for which somebody who
plays regularly waits longer than two weeks.
"""
import random, sys
from datetime import datetime, timedelta

from designers import periods, read

ICE, JAR, PICTURES, COOKIES = 10, 20, 30, 40
GEM = 10
NAMES = {ICE: "ice cream", JAR: "cookie jar", PICTURES: "pictures", COOKIES: "cookie hunt"}
ORDERS = 7, 9, 11, 12, 13, 13, 14, 15, 17, 18, 20, 24, 26, 29, 31, 34, 40, 56       # of one level, as the 150 levels have them
MOST_GREETINGS = read("config/greetings")["MaxActiveElementsInQueue"]

RUN = {m["Name"]: (m["MinimumAvailableLevel"], list(periods(m["Calendar"])))
       for m in read("documents/RunParamsGameEvent")["_gameEventsRunningConfig"]}
STAGES = {m["Name"]: [(s["Targets"][0]["Count"], s["Rewards"]) for s in m["Stages"]]
          for m in read("documents/GameEventsStagesRewards")["GameEvents"]}
TABLE = sorted((r["Visitors"], r["Cookies"]) for r in read("config/event-cookies")["Cookies"])


class Event:
    """One kind for one player: its life as the game lives it."""

    def __init__(self, kind):
        self.kind, self.state, self.finish = kind, "None", None
        self.level, self.calendar = RUN[kind]
        self.goals = [goal for goal, _ in STAGES[kind]]
        self.runs = self.won = self.gems = 0
        self.paid = [0] * len(self.goals)           # how often each stage
        self.stage = self.count = 0

    def period(self, now):
        return next(((s, e) for s, e in self.calendar if s <= now <= e), None)

    def visit(self, now, level):
        """The town is loaded. True when it has something to say."""
        if self.state == "Working" and now >= self.finish:
            self.state, self.success = "WaitComplete", False
        if self.state in ("None", "Completed"):
            period = self.period(now)
            if period and level >= self.level and not (self.finish and period[0] <= self.finish <= period[1]):
                self.state = "WaitInit"
        if self.state == "WaitInit" and not self.period(now):
            self.state = "Completed" if self.runs else "None"
        return self.state in ("WaitInit", "WaitComplete")

    def greet(self, now):
        if self.state == "WaitComplete":
            self.won += self.success
            self.state = "Completed"
        elif self.state == "WaitInit":
            self.state, self.finish = "Working", self.period(now)[1]
            self.runs += 1
            self.stage = self.count = 0

    def win(self, now, cookies):
        if self.state != "Working" or now >= self.finish:
            return
        self.count += cookies if self.kind == COOKIES else 1
        while self.stage < len(self.goals) and self.count >= self.goals[self.stage]:
            self.paid[self.stage] += 1                  # at once, together with the level
            self.gems += sum(r["Count"] for r in STAGES[self.kind][self.stage][1] if r["Type"] == GEM)
            self.count -= self.goals[self.stage]
            self.stage += 1
        if self.stage == len(self.goals) and self.kind != JAR:      # a full jar stays full
            self.state, self.success, self.finish = "WaitComplete", True, now

    def lose(self):
        if self.kind == JAR:
            self.stage = self.count = 0
        elif self.kind == PICTURES:
            self.count = 0


class Player:
    """Comes `visits(day)` times a day, and tries `tries` levels each time."""

    def __init__(self, name, visits, tries, skill, seed):
        self.name, self.visits, self.tries, self.skill = name, visits, tries, skill
        self.random = random.Random(seed)
        self.events = {kind: Event(kind) for kind in RUN}
        self.level, self.greetings = 1, []
        self.days = {}                              # with the kinds that ran on each

    def live(self, start, days):
        for day in range(days):
            date = start + timedelta(days=day)
            for hour in sorted(self.random.uniform(6, 23) for _ in range(self.visits(self.random, date))):
                now = date + timedelta(hours=hour)
                for _ in range(self.tries):
                    self.come(now)
                    self.play(now)
                    now += timedelta(minutes=4)

    def come(self, now):
        waiting = [e for e in self.events.values() if e.visit(now, self.level)]
        waiting.sort(key=lambda e: e.state == "WaitInit")      # what ends comes before what begins
        for event in waiting[:MOST_GREETINGS]:
            event.greet(now)
        self.greetings.append(min(len(waiting), MOST_GREETINGS))
        if self.level >= min(level for level, _ in RUN.values()):
            self.days.setdefault(now.date(), set()).update(e.kind for e in self.events.values() if e.state == "Working")

    def play(self, now):
        orders = self.random.choice(ORDERS)
        most = next((c for v, c in TABLE if v >= orders), 0)
        cookies = round(most * self.random.uniform(0.5, 1))     # the last ones are not served before the win
        if self.random.random() < self.skill:
            self.level += 1
            for event in self.events.values():
                event.win(now, cookies)
        else:
            for event in self.events.values():
                event.lose()


def check_calendar():
    wrong = []
    moments = sorted({t for _, calendar in RUN.values() for period in calendar for t in period})
    for a, b in zip(moments, moments[1:]):
        middle = a + (b - a) / 2
        running = [NAMES[k] for k, (_, calendar) in RUN.items() if any(s < middle < e for s, e in calendar)]
        if not 1 <= len(running) <= 2 and middle < moments[-1] - timedelta(weeks=2) and middle > moments[0] + timedelta(weeks=1):
            wrong.append(f"{middle:%Y-%m-%d %H:%M}: {len(running)} at once {running}")
    print(f"calendar: {moments[0]:%Y-%m-%d} to {moments[-1]:%Y-%m-%d}, {sum(len(c) for _, c in RUN.values())} periods")
    return wrong


def main():
    years = int(sys.argv[1]) if len(sys.argv) > 1 else 10
    wrong = check_calendar()
    kinds = [("daily", lambda r, d: 2, 4, 0.85), ("daily, weak", lambda r, d: 1, 5, 0.5),
             ("weekends", lambda r, d: 2 if d.weekday() > 4 else 0, 5, 0.75),
             ("once in ten days", lambda r, d: r.random() < 0.1, 6, 0.75)]
    for name, visits, tries, skill in kinds:
        players = [Player(name, visits, tries, skill, seed) for seed in range(20)]
        for player in players:
            player.live(datetime(2026, 12, 28), 365 * years)
        greetings = [g for p in players for g in p.greetings]
        empty = sum(not kinds_met for p in players for kinds_met in p.days.values())
        gems = sum(e.gems for p in players for e in p.events.values()) / len(players) / years / 52
        print(f"\n{name}: {sum(len(p.days) for p in players)} days, {empty} without an event; {gems:.0f} gems a week; "
              f"{sum(map(bool, greetings)) / len(greetings):.0%} of all looks at the town with greetings, at most {max(greetings)}")
        if empty > 0.01 * sum(len(p.days) for p in players):
            wrong.append(f"{name}: {empty} days without an event")
        for kind in RUN:
            events = [p.events[kind] for p in players]
            runs = max(1, sum(e.runs for e in events))
            stages = " ".join(f"{sum(e.paid[s] for e in events) / runs:5.0%}" for s in range(len(STAGES[kind])))
            longest = 0
            for player in players:
                met = [day for day, kinds_met in sorted(player.days.items()) if kind in kinds_met]
                longest = max([longest] + [(b - a).days for a, b in zip(met, met[1:])])
            print(f"    {NAMES[kind]:12}{runs / len(players) / years:5.1f} times a year, stages reached {stages}, longest time without {longest} days")
            if longest > 15 and name != "once in ten days":
                wrong.append(f"{name}: {longest} days without {NAMES[kind]}")
    print("\n" + "\n".join(wrong or ["nothing out of bounds"]))
    return bool(wrong)


if __name__ == "__main__":
    sys.exit(main())
