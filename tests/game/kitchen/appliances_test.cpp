// What a player's taps, and time, do to the appliances of a kitchen.
#include "game/kitchen/dishes/dishware_event_observer.h"
#include "game/kitchen/dishes/dishware_mediator.h"
#include "game/level/lose_conditions.h"
#include "game/tutorials/tutorials_progress.h"
#include "tests/game/kitchen/simulated_kitchen.h"

namespace {

using Dishware = KitchenDishware;

struct Appliances : SimulatedKitchen {
    /// Onto the first free plate.
    void CookPancake() {
        Tap(Dishware::BowlPancakes);
        Pass(4.1f);
        Tap(Dishware::PanPancakes);
    }
    IKitchenDishwareMediator& All() { return Level->Get<IKitchenDishwareMediator>(); }
};

} // namespace

TEST_F(Appliances, CookAndThenBurn) {
    Open(KitchenNameType::Pancakes);
    EXPECT_EQ(On(Dishware::PanPancakes), "Free");
    Tap(Dishware::BowlPancakes);
    EXPECT_EQ(On(Dishware::PanPancakes), "Cooking DoughPancakes");
    EXPECT_EQ(On(Dishware::BowlPancakes), "Free");
    Pass(3.8f);
    TapTwice(Dishware::PanPancakes);
    EXPECT_EQ(On(Dishware::PanPancakes), "Cooking DoughPancakes"); // nothing can hurry it
    Pass(0.3f);
    EXPECT_EQ(On(Dishware::PanPancakes), "Spoiling PancakePancakes");
    Pass(8.1f);
    EXPECT_EQ(On(Dishware::PanPancakes), "Spoiling SpoiledPancakePancakes");
    EXPECT_EQ(Count("DishSpoiled"), 1);

    Tap(Dishware::PanPancakes);
    EXPECT_EQ(On(Dishware::PlatePancakes), "Free"); // nobody eats that
    TapTwice(Dishware::PanPancakes);
    EXPECT_EQ(On(Dishware::PanPancakes), "Free");
    EXPECT_EQ(Count("MoveDishToTrashByUser"), 1);
}

TEST_F(Appliances, AddToADishWhatItsRecipeAllows) {
    Open(KitchenNameType::Pancakes);
    Tap(Dishware::BowlBerriesPancakes);
    EXPECT_EQ(Count("IngredientMergeFail"), 1); // there is no pancake yet
    CookPancake();
    EXPECT_EQ(On(Dishware::PlatePancakes), "Storing PancakePancakes");
    Tap(Dishware::BowlBerriesPancakes);
    Tap(Dishware::BowlChocolatePancakes);
    EXPECT_EQ(On(Dishware::PlatePancakes), "Storing PancakePancakes BerriesPancakes ChocolatePancakes");
    Tap(Dishware::BowlBerriesPancakes);
    Tap(Dishware::BowlSyropPancakes);
    EXPECT_EQ(On(Dishware::PlatePancakes), "Storing PancakePancakes BerriesPancakes ChocolatePancakes");
    EXPECT_EQ(Count("IngredientMergeFail"), 3);

    // The next ones go to the next pancake.
    CookPancake();
    Tap(Dishware::BowlSyropPancakes);
    EXPECT_EQ(On(Dishware::PlatePancakes, 1), "Storing PancakePancakes SyropPancakes");
}

TEST_F(Appliances, KeepADishUntilThereIsAPlaceForIt) {
    Open(KitchenNameType::Burgers);
    for (int i = 0; i < 2; i++) {
        Tap(Dishware::FryingFatBurgers);
        Pass(6.1f);
        Tap(Dishware::FryingFatBurgers);
    }
    EXPECT_EQ(On(Dishware::FriesHoldersBurgers), "Storing FriesBurgers");
    EXPECT_EQ(On(Dishware::FryingFatBurgers), "Cooking FriesBurgers");
    TapTwice(Dishware::FriesHoldersBurgers);
    EXPECT_EQ(On(Dishware::FriesHoldersBurgers), "Free");
    Tap(Dishware::FryingFatBurgers);
    EXPECT_EQ(On(Dishware::FriesHoldersBurgers), "Storing FriesBurgers");
    EXPECT_EQ(On(Dishware::FryingFatBurgers), "Free");
}

TEST_F(Appliances, TellWhenATapCanDoNothing) {
    Open(KitchenNameType::Pancakes);
    auto refusals = [&] {
        std::string told = std::exchange(Sounds.Told, {});
        int count = 0;
        for (size_t at = 0; (at = told.find("AddWrong", at)) != std::string::npos; at++) count++;
        return count;
    };
    for (int plate : {0, 1}) {
        CookPancake();
        EXPECT_EQ(On(Dishware::PlatePancakes, plate), "Storing PancakePancakes");
    }
    Tap(Dishware::BowlBerriesPancakes);
    EXPECT_EQ(refusals(), 0);
    CookPancake();
    EXPECT_EQ(refusals(), 1); // the plates are full
    Tap(Dishware::BowlPancakes);
    EXPECT_EQ(refusals(), 1); // and so is the pan
    Tap(Dishware::PlatePancakes);
    EXPECT_EQ(refusals(), 1); // nobody wants it
    Pass(9);
    TapTwice(Dishware::PanPancakes); // throws away what has burnt
    Tap(Dishware::BowlPancakes);
    Tap(Dishware::PanPancakes); // it needs time
    Pass(60);
    EXPECT_EQ(refusals(), 0);
}

TEST_F(Appliances, GiveAwaySeveralDishesThatWereCookedTogether) {
    Prepare(KitchenNameType::Burgers, 2);
    Played.Command(Dishware::FryingFatBurgers, DishwareCommandType::Cooking).CurrentQualityGrade->PortionCount = 3;
    Begin();
    Tap(Dishware::FryingFatBurgers);
    Pass(5.1f);
    Tap(Dishware::FryingFatBurgers);
    for (int holder : {0, 1}) EXPECT_EQ(On(Dishware::FriesHoldersBurgers, holder), "Storing FriesBurgers");
    EXPECT_EQ(On(Dishware::FryingFatBurgers), "Cooking FriesBurgers"); // the third one waits
    TapTwice(Dishware::FriesHoldersBurgers, 1);
    Tap(Dishware::FryingFatBurgers);
    EXPECT_EQ(On(Dishware::FriesHoldersBurgers, 1), "Storing FriesBurgers");
    EXPECT_EQ(On(Dishware::FryingFatBurgers), "Free");
}

TEST_F(Appliances, WorkByThemselvesWithoutAnEnd) {
    Prepare(KitchenNameType::Pancakes);
    // A machine whose glasses nobody fills, beside one that is as it should be.
    std::erase_if(Played.Kitchen.Dishware[Dishware::JuicePancakes].Commands, [](const auto& command) {
        return command.CommandType != DishwareCommandType::Free && command.CommandType != DishwareCommandType::Source;
    });
    Begin();
    Pass(1);
    EXPECT_EQ(On(Dishware::JuicePancakes), "Free");
    EXPECT_GE(Count("IngredientMergeFail"), 1);

    Open(KitchenNameType::Burgers);
    EXPECT_EQ(On(Dishware::ColaMachineBurgers), "Cooking ColaGlassBurgers");
    Pass(4.1f);
    EXPECT_EQ(On(Dishware::ColaMachineBurgers), "Storing ColaBurgers");
}

TEST_F(Appliances, DoNotStopTheOthersWhenTheirRulesAreWrong) {
    Prepare(KitchenNameType::Pancakes);
    auto& source = Played.Command(Dishware::JuicePancakes, DishwareCommandType::Source);
    source.CurrentQualityGrade->OutRules.front().Ingredients.front() = {KitchenIngredient::DoughPancakes};
    Begin();
    Pass(1);
    EXPECT_EQ(On(Dishware::JuicePancakes), "Free");
    EXPECT_EQ(Lines.Count("Source can not process dish!"), 1);
    Tap(Dishware::BowlPancakes);
    EXPECT_EQ(On(Dishware::PanPancakes), "Cooking DoughPancakes");
}

TEST_F(Appliances, MixWhatIsPutIntoThem) {
    Open(KitchenNameType::TropicBar);
    for (Dishware bowl : {Dishware::CreamTropicBar, Dishware::IceCapacityTropicBar, Dishware::CoconutSyrupTropicBar}) {
        Tap(bowl);
        Pass(1);
    }
    EXPECT_EQ(On(Dishware::BlenderTropicBar), "Storing CreamTropicBar IceTropicBar CoconutSyropTropicBar");
    Tap(Dishware::PineappleJuiceTropicBar);
    EXPECT_TRUE(On(Dishware::BlenderTropicBar).starts_with("Cooking ")); // as soon as all is in it
    Pass(6.1f);
    EXPECT_EQ(On(Dishware::BlenderTropicBar), "Cooking PinaColadaTropicBar");
}

TEST_F(Appliances, ObeyBoosters) {
    Open(KitchenNameType::Pancakes, 3);
    Tap(Dishware::BowlPancakes);
    Pass(2.1f);
    Tap(Dishware::BowlPancakes);
    ASSERT_EQ(On(Dishware::PanPancakes), "Spoiling PancakePancakes");

    Boosters.Active = {KitchenBoosterType::NoSpoil, KitchenBoosterType::ImmediateCook};
    All().UseNonstickCoating();
    All().UseImmediateCook();
    Pass(0.2f);
    EXPECT_EQ(On(Dishware::PanPancakes, 1), "Spoiling PancakePancakes");
    Pass(60);
    for (int pan : {0, 1}) EXPECT_EQ(On(Dishware::PanPancakes, pan), "Spoiling PancakePancakes");
    EXPECT_EQ(Count("DishSpoiled"), 0);
}

TEST_F(Appliances, ForgetWhatHasLostTheLevel) {
    Open(KitchenNameType::Pancakes, 3);
    Tap(Dishware::BowlPancakes);
    Pass(6);
    Tap(Dishware::BowlPancakes);
    Pass(8.2f);
    ASSERT_EQ(On(Dishware::PanPancakes), "Spoiling SpoiledPancakePancakes");
    All().OnRestoreLose(LoseCondition::MovedToTrashDish);
    ASSERT_EQ(On(Dishware::PanPancakes), "Spoiling SpoiledPancakePancakes");
    All().OnRestoreLose(LoseCondition::SpoiledDish);
    EXPECT_EQ(On(Dishware::PanPancakes), "Free");
    Pass(11);
    EXPECT_EQ(On(Dishware::PanPancakes, 1), "Spoiling PancakePancakes"); // its time has begun anew
}

TEST_F(Appliances, StopWhenTheLevelIsWon) {
    Open(KitchenNameType::Pancakes);
    Tap(Dishware::BowlPancakes);
    All().StopCooking();
    Pass(60);
    EXPECT_EQ(On(Dishware::PanPancakes), "Cooking DoughPancakes");
    EXPECT_EQ(On(Dishware::JuicePancakes), "Cooking GlassPancakes");
}

// ---- Visitors, and what is lost

namespace {

struct ToldLosses final : IKitchenLoseConditionStrategy {
    std::string Lost;
    std::vector<LoseCondition> Conditions{LoseCondition::SpoiledDish};
    Event<LoseCondition, Vector2> Losing;
    Event<LoseCondition> Restored;

    const std::vector<LoseCondition>& LoseConditions() override { return Conditions; }
    void TryInvokeLoseCondition(LoseCondition condition, Vector2) override { Lost += NameOf(condition) + " "; }
    Event<LoseCondition, Vector2>& OnLoseCondition() override { return Losing; }
    Event<LoseCondition>& OnRestore() override { return Restored; }
    LoseCondition CurrentLoseCondition() const override { return LoseCondition::None; }
    bool ConditionFulfilled() const override { return false; }
    void Restore() override {}
    void RemoveRestriction() override {}
};
struct Serving : Appliances {
    ToldLosses Losses;

    void ReplaceMore(Container& level) override { level.Replace<KitchenLoseConditionStrategy>(Losses); }
};

} // namespace

TEST_F(Serving, PrefersWhoeverHasTheLeastPatience) {
    constexpr auto Juice = KitchenIngredient::JuicePancakes, Pancake = KitchenIngredient::PancakePancakes;
    Open(KitchenNameType::Pancakes);
    std::vector<Visitor> visitors = {Send({{Juice}}), Send({{Juice}}), Send({{Pancake}}), Send({{Juice}})};
    Pass(4.1f);
    size_t number = 0;
    for (float patience : {5.0f, 1.0f, 2.0f, 3.0f}) visitors[number++]->VisitorMoodController().SetTimeLeft(patience);
    visitors[1]->SetBusyByBooster(true);
    for (size_t next : {3, 0}) {
        Tap(Dishware::JuicePancakes);
        EXPECT_EQ(visitors[next]->Order().DishCount(), 0);
        EXPECT_EQ(On(Dishware::JuicePancakes), "Cooking GlassPancakes"); // the next one, by itself
        for (const Visitor& visitor : visitors) visitor->VisitorMoodController().SetTimeLeft(9);
        Pass(4.1f);
    }
    Tap(Dishware::JuicePancakes);
    EXPECT_EQ(On(Dishware::JuicePancakes), "Storing JuicePancakes");
    EXPECT_EQ(visitors[1]->Order().DishCount(), 1);
    EXPECT_EQ(Losses.Lost, "");
}

TEST_F(Serving, IsLostByBurntFoodOnceThePlayerKnowsIt) {
    Open(KitchenNameType::Pancakes);
    auto& lessons = Level->Get<ITutorialsProgressProvider>();
    lessons.DeleteTutorial(TutorialNameType::FirstTimeBurntTutorial);
    Tap(Dishware::BowlPancakes);
    Pass(13);
    EXPECT_EQ(Losses.Lost, "");
    TapTwice(Dishware::PanPancakes);
    EXPECT_EQ(Losses.Lost, "MovedToTrashDish ");
    lessons.SaveTutorial(TutorialNameType::FirstTimeBurntTutorial);
    Tap(Dishware::BowlPancakes);
    Pass(13);
    EXPECT_EQ(Losses.Lost, "MovedToTrashDish SpoiledDish ");

    auto& statistic = Level->Get<IDishwareStatisticProvider>();
    EXPECT_EQ(statistic.SpoiledDishCount(), 2);
    EXPECT_EQ(statistic.NormalDishMovedToTrashCount(), 0);
}
