// A reward that hides in a box, and the bubble that tells what is in one.
#include "game/economy/gift_view.h"

#include "game/economy/reward_bubble.h"
#include "tests/engine/ui/user_interface.h"
#include "tests/game/ui/fake_providers.h"

namespace {

struct GiftBox : UserInterface, Living {
    KeysAsTexts Texts;
    SceneObject& Canvas = Make(R"({ "Canvas": {} })");
    GiftView& Gift = *Templates::Make("pieces/gift", *Stage::Running(), &Canvas)->Find<GiftView>();
    Vector2 Home{500, 400};
    std::string Told;

    GiftBox() {
        Gift.Object().SetPosition(Home);
        Gift.Init({ShopProductType::EndlessLives, 90}, Texts);
        Gift.ShowAsModel(false);
        Gift.OnClick.Subscribe(this, [this](GiftView&) { Told += "tapped "; });
        Gift.OnGiftAnimationFinish.Subscribe(this, [this](GiftView&) { Told += "open "; });
        Frame();
    }
    static void Run(float seconds) {
        for (int frames = static_cast<int>(std::round(seconds / 0.02f)); frames > 0; frames--) Frame();
    }
    /// Of those that matter.
    std::string Seen() const {
        std::string seen;
        for (const char* name : {"EndlessLives", "Glow", "Box", "BoxGlow", "BoxShadow", "Count"})
            if (Gift.Object().FindObject(name)->IsActiveInTree()) seen += std::string(name) + " ";
        return seen;
    }
};

} // namespace

TEST_F(GiftBox, TakesOneTapAndOpens) {
    Gift.SetInteractable(true); // there is no box to tap
    Tap(Home);
    EXPECT_EQ(Told, "");
    EXPECT_EQ(Seen(), "EndlessLives Count ");

    Gift.ShowAsGiftBox();
    EXPECT_EQ(Seen(), "Box ");
    Gift.SetInteractable(false);
    EXPECT_EQ(Seen(), "Box BoxShadow ");
    Tap(Home);
    EXPECT_EQ(Told, "");
    Gift.SetInteractable(true);
    EXPECT_EQ(Seen(), "Box BoxGlow ");
    for (int i = 0; i < 2; i++) Tap(Home);
    EXPECT_EQ(Told, "tapped ");

    Gift.OpenGift();
    Run(0.28f);
    EXPECT_EQ(Told, "tapped ");
    Run(0.06f);
    EXPECT_EQ(Told, "tapped open ");
    EXPECT_EQ(Seen(), "EndlessLives Glow Count ");
    EXPECT_EQ(Gift.Object().FindObject("Count")->Find<Label>()->Text(), "1.5h");
    Run(0.4f);
    EXPECT_NEAR(Gift.Object().LocalScale().X, 1, 0.01f);
    Gift.AlphaHide();
    Run(0.6f);
    EXPECT_EQ(Gift.Object().Find<CanvasGroup>()->Alpha(), 0);
}

TEST_F(GiftBox, FliesAwayThroughEachPointOfItsWayAndComesBack) {
    Gift.SaveOrigin();
    Gift.FlyAlongPath({{900, 400, 0}, {500, 700, 0}, {900, 700, 0}, {900, 200, 0}, {900, 350, 0}, {900, 250, 0}}, 1);
    float highest = 0;
    for (int i = 0; i < 52; i++) {
        Frame();
        highest = std::max(highest, Gift.Object().Position().Y);
    }
    EXPECT_GT(highest, 600);
    EXPECT_LT(Distance(Gift.Object().Position().XY(), Vector2{900, 200}), 1);
    Gift.ShowAsGiftBox();
    Gift.FlyBack(0.5f);
    Run(0.5f);
    EXPECT_NEAR(Gift.Object().LocalScale().X, 1.15f, 0.02f);
    Run(0.3f);
    EXPECT_LT(Distance(Gift.Object().Position().XY(), Home), 0.1f);
    EXPECT_EQ(Gift.Object().LocalScale().X, 1);
    EXPECT_EQ(Seen(), "Box BoxGlow ");
}

TEST_F(GiftBox, IsToldOfInABubbleWithAText) {
    auto& bubble =
        *Templates::Make("parts/reward-bubble-text", *Stage::Running(), &Canvas)->Find<RewardBubbleViewWithText>();
    bubble.Init({{ShopProductType::Gem, 3}, {ShopProductType::SecondChanceBooster, 1}}, Texts, "Day 7");
    EXPECT_FALSE(bubble.Object().IsActive());
    bubble.Show();
    Run(0.3f);
    EXPECT_EQ(bubble.Object().FindObject("Frame/Text")->Find<Label>()->Text(), "Day 7");
    EXPECT_TRUE(bubble.Object().FindObject("Products/SecondChance")->IsActiveInTree());
    EXPECT_FALSE(bubble.Object().FindObject("Products/Coins")->IsActiveInTree());
    Tap({10, 10});
    Run(0.3f);
    EXPECT_FALSE(bubble.Object().IsActive());
}
