// What the services hear while a player goes through levels. They compare it with what earlier releases have told them,
// so each name counts, and the order of all.
#include "engine/device/device_events.h"
#include "game/economy/user_currency.h"
#include "game/level/boosters/booster_statistic.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/earnings/level_money.h"
#include "game/level/level_result.h"
#include "game/level/lives/user_health.h"
#include "game/level/win_conditions.h"
#include "game/storage/user_data.h"
#include "tests/game/analytics/told_services.h"
#include "tests/game/stopped_level.h"

#include <regex>

namespace {

struct LevelEvents : StoppedLevel {
    /// Since the last time; without the stock of boosters, and without the numbers that designers change.
    static std::string Told() {
        static const std::regex stock(R"(("available_boosters":)\{[^}]*\})");
        static const std::regex numbers(R"(("goal":"Money_|"timer":|"gemPrice":|"levelTime":|"dishesAll":)\d+)");
        static const std::regex grades(R"(("upgrades?":")BowlPancakes_\w+, [^"]*)");
        std::string told = std::regex_replace(TakeTold("events"), grades, "$1#");
        return std::regex_replace(std::regex_replace(told, stock, "$1{}"), numbers, "$1#");
    }
    static void Own(CurrencyType currency, int amount) {
        auto& wallet = Services().Get<IUserCurrencyProvider>();
        wallet.AddCurrency(currency, amount - wallet.GetCurrencyWallet(currency).Amount);
    }
    void Press(std::string_view what) {
        auto seen = ScreenReader::Find(what);
        ASSERT_TRUE(seen && seen->IsReachable) << what;
        Touch(what);
        Pass(1.5f);
    }
    /// Taps it until it is gone.
    void Insist(std::string_view what) {
        ASSERT_TRUE(PassUntil([&] {
            auto seen = ScreenReader::Find(what);
            if (seen && seen->IsReachable) Touch(what);
            return !seen;
        }));
    }
    /// As far as the offer to go on. That the level has begun is not told again.
    void StartAndStop(const Cause& cause) {
        EnterLevel(cause.Level);
        Told();
        Stop(cause);
        SeeOffer();
    }
};

/// A level in which nobody was served.
struct Loss {
    std::string Level;
    int Attempts, Lives;
    std::string Boosters, Reason;
    int Outs;

    std::string Told() const {
        std::string boosters = Boosters.empty() ? "" : fmt::format(R"("boosters":"{}",)", Boosters);
        return fmt::format(
            R"(Pancakes {{"{}":{{"fail":{{"goalProgress":0,"coinsAll":0,"coinsTips":0,"coinsCombo":0,"attempts":{},)"
            R"("upgrades":"#","levelTime":#,"visitorsDone":0,"visitorsFail":0,"dishesAll":#,"dishesDone":0,)"
            R"("dishesRemoved":0,"dishesSpoiled":0,"orderTime":"0.0","getDishTime":"0.0","waitTime":0,)"
            R"("levelType":"story","available_boosters":{{}},"events":[],"special":0,"rewards":"None","soft":"380",)"
            R"("hard":10,"stars":1,"lives":"{}","combo_x3":0,"combo_x4":0,"combo_x5":0,{}"Reason":"{}","out":{}}}}}}})",
            Level, Attempts, Lives, boosters, Reason, Outs);
    }
};

/// With a booster, in a level that has brought nothing yet.
std::string Continued(std::string_view level, std::string_view booster, std::string_view type) {
    return fmt::format(R"(Pancakes {{"{0}":{{"useBoosters":{{"level":"{0}","afterLevel":"{1}"}}}}}}
LevelContinue {{"Pancakes":{{"{1}":{{"{0}":{{"attemptsFail":1,"goal":"Money","step":0,)"
                       R"("type":"{2}","levelType":"story","upgrade":"#","attemptsUseBooster":1}}}}}}}}
Funnel {{"{1}":{{"BuyBoosterGem":"{0}"}}}})",
                       level, booster, type);
}

struct Step {
    const char* Name;
    std::function<void()> Do;
    std::string Told;
};

} // namespace

TEST_F(LevelEvents, TellEachStepOfALevelAndEachOfItsEnds) {
    Begin();
    PressPlay();
    auto& stock = Services().Get<IUserBoosterProvider>();
    for (KitchenBoosterType type : {KitchenBoosterType::DoubleMoney, KitchenBoosterType::NoSpoil,
                                    KitchenBoosterType::NiceMusic, KitchenBoosterType::Freezing})
        stock.SetUnlockBoosterState(type, true);
    Services().Get<IUserDataProvider>().SetIsFirstSession(false);
    Own(CurrencyType::CoinsDistrict1, 300);
    Own(CurrencyType::Gems, 10);
    Told();

    const Step steps[] = {
        {"begins with a booster",
         [&] {
             stock.StartBoosters() = {KitchenBoosterType::DoubleMoney};
             EnterLevel(5);
         },
         R"(Pancakes {"Pancakes_0005":{"start":{"level":"Pancakes_0005","goal":"Money_#","upgrades":"#",)"
         R"("available_boosters":{},"events":[],"special":0,"rewards":"None","levelType":"story","soft":"300","hard":10,)"
         R"("stars":0,"lives":"5","boosters":"MasterCheef_1","limit":""}}}
Pancakes {"Pancakes_0005":{"useBoosters":{"startLevel":"MasterCheef"}}})"},
        {"goes into the background",
         [] {
             DeviceEvents::SetPaused(true);
             DeviceEvents::SetPaused(false);
         },
         "Pancakes {\"Pancakes_0005\":{\"minimize\":1}}"},
        {"gets boosters in the pause",
         [&] {
             Pass(1);
             for (const char* button : {"Pause/NoSpoil", "Pause/NiceMusic", "Pause/Continue"}) Press(button);
             Pass(3);
         },
         R"(Pancakes {"Pancakes_0005":{"useBoosters":{"inPause":"NeatCooking,NiceMusic"},"levelType":"story"}})"},
        {"stands still for a moment", [&] { Press("KitchenGameplay/FreezingButton"); },
         R"(Pancakes {"Pancakes_0005":{"useBoosters":{"InGame":"Freezing"},"levelType":"story"}})"},
        {"is won",
         [&] {
             stock.StartBoosters() = {KitchenBoosterType::DoubleMoney};
             EnterLevel(5);
             Told();
             Get<ILevelBoostersStatistic>().AddBooster(KitchenBoosterType::Freezing);
             Get<IMoneyControllerProvider>().Get()->DishGiveToOrder(40);
             Get<IKitchenWinConditionStrategy>().Win();
             ASSERT_TRUE(PassUntil([] {
                 Tap("TapPanel/Tap");
                 return CurrentScene() == SceneType::Meta;
             }));
         },
         R"(Pancakes {"Pancakes_0005":{"win":{"goalProgress":80,"coinsAll":80,"coinsTips":0,"coinsCombo":0,"attempts":2,)"
         R"("upgrades":"#","levelTime":#,"visitorsDone":0,"visitorsFail":0,"dishesAll":#,"dishesDone":0,"dishesRemoved":0,)"
         R"("dishesSpoiled":0,"orderTime":"0.0","getDishTime":"0.0","waitTime":0,"levelType":"story",)"
         R"("available_boosters":{},"events":[],"special":0,"rewards":"None","soft":"380","hard":10,"stars":1,"lives":"5",)"
         R"("combo_x3":0,"combo_x4":0,"combo_x5":0,"boosters":"MasterCheef_1, ",)"
         R"("ingameBoosters":"Freezing_1"}}})"},
        {"lacks time, and goes on",
         [&] {
             StartAndStop(TimeIsUp);
             Press("Buttons/Use");
         },
         Continued("Pancakes_0007", "+30 seconds", "Money,Time,None")},
        {"lacks time again, and is given up",
         [&] {
             Stop(TimeIsUp);
             SeeOffer();
             GiveUp();
         },
         Loss{"Pancakes_0007", 1, 4, "+30 seconds_1, ", "defeat", 1}.Told()},
        {"is tried again with a booster",
         [&] {
             Pass(2);
             Press("Boosters/NoSpoil");
             Press("RepeatWindow/TryAgain");
             SeeLevelBegin();
         },
         R"(Pancakes {"Pancakes_0007":{"useBoosters":{"onRetry":"NeatCooking"},"levelType":"story"}}
Pancakes {"Pancakes_0007":{"start":{"level":"Pancakes_0007","goal":"Money_#","upgrades":"#",)"
         R"("available_boosters":{},"events":[],"special":0,"rewards":"None","levelType":"story","soft":"380","hard":10,)"
         R"("stars":1,"lives":"4","boosters":"NeatCooking_1","timer":#,"limit":""}}}
Pancakes {"Pancakes_0007":{"useBoosters":{"startLevel":"NeatCooking"}}})"},
        {"is left",
         [&] {
             Get<ILevelResultProvider>().StartCooking();
             Press("KitchenGameplay/Pause");
             Press("Pause/Leave");
             Insist("Exit/Leave"); // Roger may have a word to say first
             Pass(3);
         },
         Loss{"Pancakes_0007", 2, 3, "NeatCooking_1, ", "out", 2}.Told()},
        {"lacks visitors, who are bought",
         [&] {
             while (stock.TryConsumeBooster(NobodyComes.Remedy)) {
             }
             StartAndStop(NobodyComes);
             Press("Buttons/Buy");
         },
         R"(GemsSpend {"+3 visitors":"Pancakes_0006","additionalInfo":{"gemPrice":#,"rewardType":"ExtraClientsBooster",)"
         R"("rewardCount":1}})"
         "\n" +
             Continued("Pancakes_0006", "+3 visitors", "Money,Visitor,None")},
        {"is lost by a burnt dish, with the last life",
         [&] {
             Own(CurrencyType::Gems, 10);
             StartAndStop(DishIsBurnt);
             auto& lives = Services().Get<IUserHealthFacade>();
             lives.ChangeHealth(1 - lives.CurrentHealth(), ChangeHeathReason::Cheat);
             Insist("Buttons/Leave");
             lives.ChangeHealth(1, ChangeHeathReason::Cheat);
         },
         "NoLives {\"no_lifes\":\"Pancakes_0011\"}\n" + Loss{"Pancakes_0011", 1, 0, "", "law", 1}.Told()},
        {"is closed with the whole game",
         [&] {
             Pass(3);
             EnterLevel(5);
             Get<ILevelResultProvider>().StartCooking();
             Restart();
         },
         R"(Pancakes {"Pancakes_0005":{"fail":{"Reason":"leave"}}}
NoLives {"no_lifes":"Pancakes_0005"})"},
    };
    for (const Step& step : steps) {
        SCOPED_TRACE(step.Name);
        step.Do();
        EXPECT_EQ(Told(), step.Told);
    }
}
