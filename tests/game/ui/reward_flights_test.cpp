/*
 * Follows rewards from the spot where they are given to the counter of their currency. A gift is
 * added first and stays hidden; PlayAnimation then starts those added since the last call as one
 * batch, and its callback comes after the last of them. On arrival at a target the counter is
 * told. The fixture writes "one " for a finished item and the test's own word for a finished batch
 * into Story, so one string shows their order. Time moves only in frames run by hand.
 */
#include "game/economy/reward_flights.h"

#include "game/economy/animated_counter.h"
#include "game/economy/gift_view.h"
#include "game/economy/reward_animation_builder.h"
#include "game/economy/reward_emitters.h"
#include "game/economy/reward_item_view.h"
#include "game/economy/reward_targets.h"
#include "game/level/lives/heart_reward.h"
#include "game/ui/windows/prefab_factory.h"
#include "tests/engine/ui/user_interface.h"
#include "tests/game/heard_log.h"
#include "tests/game/ui/fake_providers.h"

namespace {

struct CountedUpdates final : IAnimatedCounterViewComposite {
    int Gems = 0;

    void UpdateCounters() override {}
    void UpdateCountersImminently() override {}
    // Adds 1 for a call about gems and 0 for others. It counts arrivals, not amounts: a gift of 5
    // gems still makes 1.
    void UpdateCounter(CurrencyType type) override { Gems += type == CurrencyType::Gems; }
    void UpdateCounterImminently(CurrencyType) override {}
    void Clear() override {}
};

/// Coins have no template here.
struct RewardPieces final : IPrefabFactory {
    // Gives null for a type without a template, and the builder has to cope with it.
    SceneObject* CreateSceneObject(PrefabType type, SceneObject* parent) override {
        const char* name = type == PrefabType::RewardGems           ? "rewards/gems"
                           : type == PrefabType::RewardHealthPoints ? "rewards/lives"
                           : type == PrefabType::GiftView           ? "pieces/gift"
                                                                    : nullptr;
        return name ? Templates::Make(name, *Stage::Running(), parent) : nullptr;
    }
};

struct RewardFlights : UserInterface, Living {
    FakeProviders Common;
    RewardPieces Pieces;
    RewardAnimationParentProvider Layer;
    // Coins have a row here but no template, and stars have no row at all, which gives two
    // different ways to fail.
    RewardTypeConfigContainer Config{{{{PrefabType::RewardGems, ShopProductType::Gem},
                                       {PrefabType::RewardHealthPoints, ShopProductType::EndlessLives},
                                       {PrefabType::RewardCoins, ShopProductType::CoinsDistrict1}}}};
    // Built from the members above it, so it has to be declared after them; the composite below in
    // turn needs the builder.
    RewardAnimationBuilder Builder{Pieces, Common.Texts, Layer, Config};
    RewardAnimationsViewComposite Rewards{Builder};
    CountedUpdates Counters;
    std::string Story;

    // The target lies inside the icon and names it as its ItemView, so moving the icon moves the
    // target, and it is the icon that swells when a reward arrives.
    SceneObject& Panel = Make(R"({ "Canvas": {}, "RewardAnimationsMediatorProvider": {}, "Children": [
        { "Name": "Icon", "UiRect": { "Position": [600, 400], "Size": [90, 90] }, "Children": [
            { "Name": "Target", "UiRect": { "Size": [60, 60] }, "CurrencyRewardAnimationMediator": { "Product": "Gem", "Currency": "Gems", "ItemView": "Icon", "Parent": "Icon", "NormalSize": [90, 90] } } ] },
        { "Name": "Gift", "UiRect": { "Position": [-300, -200], "Size": [120, 120] } } ] })");
    UiRect& Gift = *Panel.FindObject("Gift")->Find<UiRect>();
    UiRect& Target = *Panel.FindObject("Target")->Find<UiRect>();

    RewardFlights() {
        Frame();
        Panel.FindObject("Target")->Find<CurrencyRewardAnimationMediator>()->SetAnimatedCounterViewComposite(Counters);
        Rewards.SetAnimationMediatorsProvider(*Panel.Find<RewardAnimationsMediatorProvider>());
        Rewards.OnFinishSingleAnimationEvent().Subscribe(this, [this] { Story += "one "; });
    }
    static void Run(float seconds) {
        constexpr float Step = 0.05f;
        // Rounded, because a quotient a hair under 17 for 0.85 s would otherwise lose a frame.
        for (int frames = static_cast<int>(std::round(seconds / Step)); frames > 0; frames--) Frame(Step);
    }
    // Null when no item could be made, so only a type with a row and a template may be used
    // unchecked.
    SceneObject* Add(ShopProductType type, int count = 5) {
        IRewardAnimationItemView* item = Rewards.AddGift({{type, count}, Gift});
        return item ? &item->Transform() : nullptr;
    }
    std::function<void()> Tell(const char* word) {
        return [this, word] { Story += word; };
    }
};

} // namespace

// 0.3 s for the number, 0.6 s to grow, 0.6 s on the way, 0.2 s to light up.
TEST_F(RewardFlights, ReachATargetThatMovesAndLetItsCounterCatchUp) {
    // A Ref turns false once the object is gone, which the last check relies on.
    Ref<SceneObject> gem = Add(ShopProductType::Gem);
    EXPECT_FALSE(gem->IsActive());
    Rewards.PlayAnimation(Tell("all"));
    // Growing ends at 0.9 s, so the gem has not left the gift yet.
    Run(0.85f);
    EXPECT_NEAR(gem->Position().X, Gift.Object().Position().X, 0.1f);
    Run(0.35f);
    // 1.2 s have passed and the gem is halfway through its flight from 0.9 to 1.5. It can only
    // arrive at the new place if the target is looked up on the way.
    Panel.FindObject("Icon")->SetPosition(Vector2{300, 900}); // the panel slides
    Run(0.25f);
    EXPECT_EQ(Counters.Gems, 0);
    // Goes from 1.45 s to 1.6, across the arrival at 1.5. The counter is told then, while the item
    // is finished only at 1.7.
    Run(0.15f);
    EXPECT_EQ(Counters.Gems, 1);
    EXPECT_NEAR(gem->Position().X, 300, 1);
    EXPECT_NEAR(gem->Position().Y, 900, 1);
    EXPECT_NEAR(gem->FindObject("View")->LocalScale().X, 0.5f, 0.01f); // as large as its target
    EXPECT_GT(Panel.FindObject("Icon")->Find<UiRect>()->Size().X, 91);
    EXPECT_EQ(Story, "");
    Run(0.2f);
    EXPECT_EQ(Story, "one all");
    EXPECT_NEAR(Panel.FindObject("Icon")->Find<UiRect>()->Size().X, 90, 0.1f);
    Run(1);
    EXPECT_FALSE(gem);
}

TEST_F(RewardFlights, AreCountedByTheirBatch) {
    // An empty batch is finished at once, without a frame.
    Rewards.PlayAnimation(Tell("nothing "));
    EXPECT_EQ(Story, "nothing ");
    EXPECT_FALSE(Add(ShopProductType::CoinsDistrict1)); // no template
    EXPECT_FALSE(Add(ShopProductType::Stars));          // not even a row
    // Gifts that could not be made must not be counted, or this callback would wait for them
    // forever.
    Rewards.PlayAnimation(Tell("again "));
    EXPECT_EQ(std::exchange(Story, ""), "nothing again ");

    Add(ShopProductType::Gem);
    Add(ShopProductType::Gem);
    Rewards.PlayAnimation(Tell("first "));
    Run(0.5f);
    // Joins a batch of its own, although the first two are still on their way.
    Add(ShopProductType::Gem);
    Rewards.PlayAnimation(Tell("second "));
    // Nothing new has been added, so the running gifts must neither start again nor lose the
    // callbacks they have.
    Rewards.PlayAnimation({}); // starts nobody twice
    Run(3);
    EXPECT_EQ(Story, "one one first one second ");
    EXPECT_EQ(Counters.Gems, 3);
}

TEST_F(RewardFlights, FadeWhereTheyStandWithoutATarget) {
    // Without the provider nobody knows a target for gems.
    Rewards.RemoveAnimationMediatorsProvider(*Panel.Find<RewardAnimationsMediatorProvider>());
    Ref<SceneObject> gem = Add(ShopProductType::Gem);
    Vector2 place = gem->Position().XY();
    Rewards.PlayAnimation(Tell("all"));
    Run(0.8f);
    EXPECT_EQ(gem->Position().XY(), place);
    // At 1.0 s it is over, well before the 1.7 of a gift that flies, and no counter has been told.
    Run(0.2f);
    EXPECT_EQ(Story, "one all");
    EXPECT_EQ(Counters.Gems, 0);
}

TEST_F(RewardFlights, LeaveAnEmitterOneAfterTheOther) {
    // Three gems leave half a second apart. The second emitter is inactive and must add nothing,
    // so the story ends with three items and not six.
    Make(R"({ "Canvas": {}, "Children": [
        { "Name": "Gems", "UiRect": { "Size": [0, 0] }, "RewardAnimationEmitterView": { "Product": "Gem", "Count": 3, "Delay": 0.5, "Rotation": 720 } },
        { "Name": "Hidden", "Active": false, "RewardAnimationEmitterView": { "Product": "Gem", "Count": 3 } } ] })");
    Frame();
    std::vector<Ref<RewardAnimationEmitterView>> emitters;
    for (const char* name : {"Gems", "Hidden"})
        emitters.emplace_back(Stage::Running()->FindObject(name)->Find<RewardAnimationEmitterView>());
    emitters[0]->StartEmitEvent.Subscribe(this, [this] { Story += "leaving "; });
    AddEmittedGifts(Rewards, emitters);
    Rewards.PlayAnimation({});
    EXPECT_EQ(std::exchange(Story, ""), "leaving ");
    // The first gem arrives at about 1.5 s and the second at 2.0, so just one is counted at 1.8.
    Run(1.8f);
    EXPECT_EQ(Counters.Gems, 1);
    Run(0.5f);
    EXPECT_EQ(Counters.Gems, 2);
    // The third gem would be finished at about 2.7 s. At normal speed the next 0.35 s reach only
    // 2.65; three times as fast they are worth 1.05 s and get past it.
    Rewards.SetTimeScale(3);
    Run(0.35f);
    EXPECT_EQ(Story, "one one one ");
}

TEST_F(RewardFlights, BeginAsGifts) {
    RewardAnimationFacade facade(Rewards, Builder);
    facade.InitRewards({{ShopProductType::Gem, 20}, {ShopProductType::EndlessLives, 90}}, Panel);
    facade.ShowGifts();
    Run(0.7f);
    std::vector<GiftView*> gifts;
    Panel.FindAllBelow(gifts);
    ASSERT_EQ(gifts.size(), 2u);
    auto text = [](const GiftView* gift) { return gift->Object().FindObject("Count")->Find<Label>()->Text(); };
    // Gems show their plain number, while 90 minutes of endless lives are written as 1.5 hours.
    EXPECT_EQ(text(gifts[0]) + " " + text(gifts[1]), "20 1.5h");
    EXPECT_TRUE(gifts[1]->Object().FindObject("EndlessLives")->IsActive());
    EXPECT_FALSE(gifts[1]->Object().FindObject("Gem")->IsActive());

    facade.PlayAnimationReward(Tell("all"));
    // The gifts give way as soon as the rewards start, before any frame has run.
    EXPECT_FALSE(gifts[0]->IsActive());
    Run(2);
    // The panel has a target for gems only. The lives fade where they stand, but still count for
    // the batch.
    EXPECT_EQ(Story, "one one all");
}

TEST_F(RewardFlights, ShowWhatLastsForSomeTime) {
    auto isEndless = [this](const RewardAnimationModel& model) {
        // Uses the new item unchecked, so it works only for products that have a template.
        return Rewards.AddGift(model)->Transform().FindObject("Endless")->IsActive();
    };
    ShopProduct lives{ShopProductType::EndlessLives, 30};
    EXPECT_TRUE(isEndless(HealthPointRewardAnimationModel(lives, Gift, UserHealthState::Endless)));
    // The same product as before: the state of the player's health decides about the sign, not the
    // product alone.
    EXPECT_FALSE(isEndless(HealthPointRewardAnimationModel(lives, Gift, UserHealthState::Full)));
    struct Case {
        ShopProductType Type;
        ShopProductUnit Unit;
        bool Lasts;
    };
    // Type and unit both matter: music given in minutes lasts, music given by the piece does not,
    // and extra time does not even in minutes.
    for (const Case& one : {Case{ShopProductType::NiceMusicBooster, ShopProductUnit::Minutes, true},
                            Case{ShopProductType::NiceMusicBooster, ShopProductUnit::Countable, false},
                            Case{ShopProductType::ExtraTimeBooster, ShopProductUnit::Minutes, false}})
        EXPECT_EQ(RewardAnimationModel({one.Type, 30, one.Unit}, Gift).NeedShowInfinityIcon(), one.Lasts);
}

TEST_F(RewardFlights, TellWhichCurrenciesWereEarned) {
    HeardLog lines;
    SceneObject& result = Make(
        R"({ "Canvas": {}, "CurrencyViewHolder": { "Views": [ { "Type": "Stars", "ShownObjects": ["Star", "Count"], "CountText": "Count" } ] },
        "Children": [ { "Name": "Star" }, { "Name": "Count", "Label": {} } ] })");
    Frame();
    // Hidden until an amount is set, though the template does not say so.
    EXPECT_FALSE(result.FindObject("Star")->IsActive());
    auto* holder = result.Find<CurrencyViewHolder>();
    holder->SetCurrencyViewActive(CurrencyType::Stars, 3);
    EXPECT_TRUE(result.FindObject("Star")->IsActive() && result.FindObject("Count")->IsActive());
    EXPECT_EQ(result.FindObject("Count")->Find<Label>()->Text(), "3");
    // Zero leaves the text empty instead of writing 0.
    holder->SetCurrencyViewActive(CurrencyType::Stars, 0);
    EXPECT_EQ(result.FindObject("Count")->Find<Label>()->Text(), "");
    holder->SetCurrencyViewActive(CurrencyType::Gems, 3);
    // The holder lists a view for stars only. For gems it changes nothing it could show and says
    // in Russian that no view is set for the type.
    EXPECT_EQ(lines.Count("не выставлена вьюха для типа Gems"), 1);
}
