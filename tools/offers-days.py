#!/usr/bin/env python3
"""Sixty days of gifts, offers and the piggy bank, for players who come and pay in different ways.

    python3 tools/offers-days.py

Reads what designers write in assets/. Shows what each kind of player meets, and ends with status 1 and all that is not
as it should be: a gift that comes twice on a day or never, a purchase that is not given exactly once, a bank that
empties while it is bought, a badge that promises too much. Purchases are broken off at every step, are reported late,
and go on while a countdown ends. What greets a player in the real game tells build/levels --campaign --days 365.
"""
import random
import sys
from datetime import datetime, timedelta

from designers import read

DAYS, RUNS, DAY, NEVER = 60, 40, timedelta(days=1), datetime.min


OFFERS, PIG, CALENDAR = (read(f"documents/{name}") for name in ("Offers", "PiggyBank", "GiftCalendar"))
GIFTS, GREETINGS, SHOP, URLS = (read(f"config/{name}") for name in ("daily-gift", "greetings", "gems-shop", "urls"))
PRICES = {one["Id"]: one["BasePrice"] for one in SHOP["Products"]}
COHORTS, GROUPS, ITEMS = ({one["Id"]: one for one in OFFERS[f"Offer{kind}DefRepository"]["Values"]}
                          for kind in ("Cohort", "Group", "Item"))
faults = set()


def check(is_right, fault):
    if not is_right:
        faults.add(fault)


# ---- What things are worth, in gems

ENDLESS_HOUR, BOOSTER, HUNDRED_COINS = 10, 4, 2


def worth(rewards):
    return sum({10: 1, 20: HUNDRED_COINS / 100, 300: ENDLESS_HOUR / 60}.get(one["Type"], BOOSTER) * one["Count"]
               for one in rewards)


def shop_gems(price):
    """What the gem shop gives for this money."""
    gems = {one["Type"]: one["Reward"][0]["Count"] for one in SHOP["Items"] if len(one["Reward"]) == 1}
    ladder = sorted((one["BasePrice"], gems[one["ShopItemType"]]) for one in SHOP["Products"]
                    if one["ShopItemType"] in gems)
    cost, count = max((step for step in ladder if step[0] <= price), default=ladder[0])
    return price * count / cost


def check_prices():
    for item in ITEMS.values():
        price = PRICES[item["PurchaseId"]]
        saved = 100 * (1 - shop_gems(price) / worth(item["_rewards"]))
        check(saved >= item["ProfitPercent"], f"{item['Id']} saves {saved:.0f} %, its badge says {item['ProfitPercent']}")
    check(len({item["PurchaseId"] for item in ITEMS.values()}) == len(ITEMS), "two offers share a product")
    check(PIG["MinCountGems"] > shop_gems(PRICES[PIG["PurchaseId"]]), "the bank gives less than the gem shop")
    check(abs(sum(gift["Chance"] for gift in GIFTS["DailyGifts"]) - 1) < 1e-6, "the chances of the gifts")
    a_day = sum(worth(gift["Rewards"]) for gift in CALENDAR["GiftLevels"]) / CALENDAR["MaxProgress"]
    for missed, price in enumerate(CALENDAR["ConvertsCount"], 1):
        check(price <= a_day * missed, f"{missed} missed days cost {price} gems and bring {a_day * missed:.0f}")


# ---- One player

class Player:
    def __init__(self, pays, seed):
        self.random, self.pays = random.Random(seed), pays
        self.level, self.now, self.payments = 1, NEVER, []
        self.item = self.group = None
        self.shown, self.is_bought = NEVER, False
        self.pig = dict(active=False, start=NEVER, end=NEVER, gems=0, promo=False, low=False, full=False, asked=False, sold=0)
        self.gift_day, self.calendar, self.calendar_day = None, 0, None
        self.store, self.granted, self.rated = [], {}, set()
        self.count = dict.fromkeys(("gift days", "gifts", "refills", "drops", "offers", "pigs", "emptied", "paid"), 0)
        self.gems_bought = 0
        self.has_seen_offer = False  # since the game was started

    # -- The offers

    def finish(self):
        return self.shown + timedelta(minutes=self.item["DurationMinute"])

    def on_sale(self):
        return self.item and not self.is_bought and self.now < self.finish()

    def fits(self, item):
        cohort, group = COHORTS[item["CohortId"]], GROUPS[item["GroupId"]]
        since = self.now - group["PeriodPaymentDays"] * DAY
        paid = [price for date, price in self.payments if date.replace(hour=0, minute=0) >= since]
        most, mean = max(paid, default=0), sum(paid) / max(len(paid), 1)
        inside = all((low < 0 or value >= low) and (high < 0 or value <= high) for value, low, high in (
            (mean, cohort["AverageCheckFrom"], cohort["AverageCheckTo"]),
            (most, cohort["MaxPurchaseFrom"], cohort["MaxPurchaseTo"])))
        return inside and self.has_waited(group)

    def has_waited(self, group):
        return group["NotPayingDay"] < 1 or bool(
            self.payments and self.now >= self.payments[-1][0] + group["NotPayingDay"] * DAY)

    def offer(self, groups):
        candidates = [item for group in groups for item in ITEMS.values() if item["GroupId"] == group]
        item = next(filter(self.fits, candidates), None)
        check(item, f"nothing to offer to {self.pays}")
        if item and self.item and item["CohortId"] == self.item["CohortId"]:
            following = [one for one in candidates if one["CohortId"] == item["CohortId"]
                         and one["Order"] == self.item["Order"] + 1 and self.has_waited(GROUPS[one["GroupId"]])]
            item = (following or [item])[0]
        if item:
            self.item, self.group, self.shown, self.is_bought = item, GROUPS[item["GroupId"]], self.now, False

    def launch_offers(self):
        if not self.item:
            first = next(group for group in GROUPS.values() if group["Level"] > 0)
            if self.level >= first["Level"]:
                self.offer([first["Id"]])
            return
        base = self.finish()
        if self.is_bought:
            base = max(date for date, _ in self.payments)
        if self.now < base + self.group["DelayDays"] * DAY:
            return
        lapsed = sorted((one for one in GROUPS.values() if one["NotPayingDay"] > 0 < one["NotPayingOrder"]),
                        key=lambda one: one["NotPayingOrder"])
        place = lapsed.index(self.group) + 1 if self.group in lapsed else 0
        if self.payments and place < len(lapsed) and self.has_waited(lapsed[place]):
            self.offer([lapsed[place]["Id"]])
        else:
            self.offer(self.group["PossibleNextGroupIds"])

    # -- The piggy bank

    def launch_pig(self):
        pig, working, pause = self.pig, PIG["WorkingTime"], PIG["Cooldown"]
        if self.level < PIG["UnlockLevel"] or pig["asked"]:  # it never empties while it is bought
            return
        since = (self.now - pig["end"]).total_seconds() if pig["end"] != NEVER else 1e9
        if pig["active"] and since < 0:
            return
        self.count["emptied"] += pig["gems"] >= PIG["MinCountGems"]
        if since < pause:
            pig.update(active=False, gems=0)
            return
        elapsed = 0
        if pig["active"]:
            elapsed = int(since % (working + pause) if since > working else since) + 1
        pig.update(active=True, start=self.now, end=self.now + timedelta(seconds=working - elapsed), gems=0,
                   promo=False, low=False, full=False)

    # -- The day

    def launch_calendar(self):
        today = self.now.date()
        if self.level <= CALENDAR["UnlockLevel"] or self.calendar_day == today:
            return
        missed = (today - self.calendar_day).days - 1 if self.calendar_day else 0
        if missed > CALENDAR["MaxRefillDays"] or (missed > 0 and self.random.random() > 0.5):
            self.count["drops"] += 1
            self.calendar = 1
        else:
            self.count["refills"] += missed > 0
            self.calendar += missed + 1
        if self.calendar >= CALENDAR["MaxProgress"]:
            self.calendar = 0
        self.calendar_day = today

    # -- Purchases: asked, paid, given and noted together, confirmed

    def buy(self, product, gems):
        step = self.random.choice(("not paid", "killed when paid", "killed when given", "late", "done", "done"))
        if step == "not paid":
            return
        if product == PIG["PurchaseId"]:
            self.pig.update(asked=True, sold=gems)  # so much he is shown, and so much he gets
        self.payments.append((self.now, PRICES[product]))
        self.count["paid"] += 1
        minutes = {"late": self.random.uniform(1, 30), "killed when paid": 1e6}.get(step, 0)
        self.store.append((self.count["paid"], product, gems, self.now + timedelta(minutes=minutes)))
        self.hear_of_purchases(self.now, is_confirmed=step != "killed when given")

    def hear_of_purchases(self, until, is_confirmed=True):
        """What has not been confirmed is handed out again at the next start."""
        for purchase in [one for one in self.store if one[3] <= until]:
            number, product, gems, _ = purchase
            if number not in self.granted:
                self.granted[number] = self.give(product)
                check(self.granted[number] >= gems, f"{product} gave {self.granted[number]} gems, not {gems}")
                self.gems_bought += self.granted[number]
            if is_confirmed:
                self.store.remove(purchase)

    def give(self, product):
        """By its product, whatever is on sale by now."""
        if product != PIG["PurchaseId"]:
            item = next(one for one in ITEMS.values() if one["PurchaseId"] == product)
            self.is_bought |= item is self.item
            return worth(item["_rewards"])
        gems = self.pig["sold"]
        self.pig.update(gems=self.pig["gems"] - gems, asked=False, sold=0)  # what was won meanwhile stays in it
        return gems

    # -- A visit of the town

    def greetings(self, has_won):
        rules = {
            "DailyGiftWindow": lambda: self.level >= GIFTS["UnlockLevel"] and self.gift_day != self.now.date(),
            "PiggyBankMainWindow": self.wants_pig,
            "PiggyBankPromoWindow": lambda: self.pig["active"] and not self.pig["promo"],
            "OfferWindow": lambda: self.on_sale() and not self.has_seen_offer,
            "RateUs": lambda: URLS["Domain"] and self.level in (10, 32, 74) and self.level not in self.rated,
            "SelectLevelWindow": lambda: has_won,
        }
        waiting = []
        for group in GREETINGS["WindowQueueGroupModels"]:
            for element in group["WindowQueue"]:
                has_room = len(waiting) < GREETINGS["MaxActiveElementsInQueue"]
                window = element.get("WindowType")
                if (has_room or group.get("IgnoreMaxActiveElementsInQueue")) and rules.get(window, bool)():
                    waiting.append(window)
        return waiting

    def wants_pig(self):
        pig = self.pig
        for flag, least in (("low", "MinCountGems"), ("full", "MaxCountGems")):
            if pig["active"] and not pig[flag] and pig["gems"] >= PIG[least]:
                pig[flag] = True
                return True
        return False

    def visit(self, has_won):
        self.hear_of_purchases(self.now)
        self.launch_offers()
        self.launch_pig()
        self.launch_calendar()
        waiting = self.greetings(has_won)
        check("SelectLevelWindow" not in waiting[:-1], "the next level's card is not the last one")
        for window in waiting:
            if window == "DailyGiftWindow":
                check(self.gift_day != self.now.date(), "two gifts on one day")
                self.gift_day = self.now.date()
                self.count["gifts"] += 1
            elif window == "PiggyBankPromoWindow":
                self.pig["promo"] = True
            elif window == "RateUs":
                self.rated.add(self.level)
            elif window == "OfferWindow":
                self.count["offers"] += 1
                self.has_seen_offer = True
                if self.random.random() < self.pays:
                    self.buy(self.item["PurchaseId"], worth(self.item["_rewards"]))
            elif window == "PiggyBankMainWindow":
                self.count["pigs"] += 1
                if self.random.random() < 2 * self.pays and not self.pig["asked"]:
                    self.buy(PIG["PurchaseId"], self.pig["gems"])

    def play(self, levels):
        self.has_seen_offer = False
        self.hear_of_purchases(datetime.max)
        self.pig.update(asked=False, sold=0)  # the store has handed out all it knows of
        self.visit(has_won=False)
        for _ in range(levels):
            self.now += timedelta(minutes=3)
            has_won = self.random.random() < 0.8
            if has_won:
                self.level += 1
                kind = self.random.choices(("GemsForNormalLevel", "GemsForHardLevel", "GemsForSuperHardLevel"),
                                           (80, 15, 5))[0]
                if self.pig["active"]:
                    self.pig["gems"] = min(self.pig["gems"] + PIG[kind], PIG["MaxCountGems"])
            self.visit(has_won)


COMES = {  # on which days, how often, levels at a time, first hour
    "every day": (lambda day: True, 3, 4, 8),
    "around midnight": (lambda day: True, 1, 10, 23.7),
    "at weekends": (lambda day: day % 7 > 4, 3, 8, 10),
    "now and then": (lambda day: day % 6 == 0, 1, 8, 19),
}


def run(comes, pays, seed):
    player, (is_day, starts, levels, hour) = Player(pays, seed), COMES[comes]
    for day in filter(is_day, range(DAYS)):
        for start in range(starts):
            player.now = max(player.now, datetime(2026, 1, 5) + day * DAY + timedelta(hours=hour + 4 * start))
            player.play(levels)
        player.count["gift days"] += player.level >= GIFTS["UnlockLevel"]
    check(player.count["gifts"] >= player.count["gift days"] - 1, f"a gift was lost by somebody who comes {comes}")
    player.hear_of_purchases(datetime.max)
    check(not player.store and len(player.granted) == player.count["paid"], "a purchase was not given exactly once")
    return player


check_prices()
print(f"{'comes':16}{'buys':>6} |  in 60 days: gifts  refills  drops  offers seen  pig ready  emptied  purchases    $"
      "  gems a $")
for comes in COMES:
    for pays in (0, 0.1, 0.5):
        players = [run(comes, pays, seed) for seed in range(RUNS)]
        mean = {key: sum(one.count[key] for one in players) / RUNS for key in players[0].count}
        money = sum(price for one in players for _, price in one.payments)
        gems = sum(one.gems_bought for one in players) / money if money else 0
        print(f"{comes:16}{pays:6.0%} | {mean['gifts']:18.1f}{mean['refills']:9.1f}{mean['drops']:7.1f}{mean['offers']:13.1f}"
              f"{mean['pigs']:11.1f}{mean['emptied']:9.1f}{mean['paid']:11.1f}{money / RUNS:5.0f}{gems:10.0f}")
print("\n".join(sorted(faults)) or "everything is as it should be")
sys.exit(bool(faults))
