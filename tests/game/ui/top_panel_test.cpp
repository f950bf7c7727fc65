#include "engine/ui/label.h"
#include "game/economy/reward_animations.h"
#include "game/economy/user_currency.h"
#include "game/level/lives/user_health.h"
#include "game/ui/shared_windows/moving_top_panel_element.h"
#include "game/ui/windows/top_panel_proxy.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/engine/ui/user_interface.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

struct FakePanel final : ITopPanelController, Living {
    std::string Told;
    Event<WindowActionType> Clicked;
    UiRect& Place;

    explicit FakePanel(UiRect& place) : Place(place) {}
    void SetVisibleState(bool isVisible) override { Told += isVisible ? "shown " : "hidden "; }
    void SetWindow(WindowType type) override { Told += NameOf(type) + " "; }
    UiRect& HpButtonTransform() override { return Place; }
    UiRect& QuestStarTransform() override { return Place; }
    UiRect& GemTransform() override { return Place; }
    Event<WindowActionType>& OnButtonClick() override { return Clicked; }
};

struct TopPanelProxy : UserInterface, Living {
    TopPanelControllerProxy Proxy;
    SceneObject& Piece = Make(R"({ "Canvas": {} })");
};

struct TopPanelElement : UserInterface {
    SceneObject& Panel = Make(
        R"({ "Canvas": {}, "Children": [ { "Name": "Gems", "UiRect": { "Anchor": "Top", "Position": [0, -50], "Size": [100, 60] },
        "MovingTopPanelElement": { "Button": "Tap", "Plus": "Plus", "UsableIn": ["GemsShop"], "Places": [
            { "Windows": ["Pause", "GemsShop"], "Anchor": "UpperRight", "Position": [-100, -50] },
            { "Windows": ["WinWindow"], "Anchor": "UpperLeft", "Position": [200, -60] } ] },
        "Children": [ { "Name": "Plus" }, { "Name": "Tap", "Button": {} } ] } ] })");
    SceneObject& Gems = *Panel.FindObject("Gems");
    MovingTopPanelElement& Element = *Gems.Find<MovingTopPanelElement>();

    TopPanelElement() {
        Frame();
        Element.HideInstant();
    }
    /// One update of the panel. Undefined: it is hidden.
    void Update(WindowType type) {
        Element.Kill();
        Element.SetInteractable(type);
        Tween change = Sequence(&Element).Append(Element.Hide(type));
        if (type != WindowType::Undefined) change.Append(Element.Show(type));
    }
    static void Run(float seconds) {
        for (int frames = static_cast<int>(std::round(seconds / 0.05f)); frames > 0; frames--) Frame(0.05f);
    }
    Vector2 Place() const { return Gems.Position().XY(); }
    bool IsAt(Vector2 place) const { return Dot(Place() - place, Place() - place) < 1; }
};

constexpr Vector2 Right{1820, 1030}, Left{200, 1020};

} // namespace

TEST_F(TopPanelProxy, RemembersWhatIsAskedWhileThereIsNoPanel) {
    HeardLog lines;
    Proxy.SetWindow(WindowType::MetagameMainWindow);
    for (WindowType type : {WindowType::TutorialWindow, WindowType::Undefined, WindowType::MetaTopPanel})
        Proxy.SetWindow(type);
    Proxy.SetVisibleState(true);
    UiRect& standIn = Proxy.GemTransform();
    EXPECT_EQ(&standIn, &Proxy.HpButtonTransform());
    EXPECT_EQ(lines.Count("TopPanelController is NULL"), 2);

    std::string clicks;
    Proxy.OnButtonClick().Subscribe(this, [&](WindowActionType action) { clicks += NameOf(action) + " "; });
    UiRect& place = *Piece.Find<UiRect>();
    auto first = std::make_unique<FakePanel>(place);
    Proxy.SetController(first.get());
    EXPECT_EQ(std::exchange(first->Told, ""), "MetagameMainWindow shown ");
    EXPECT_EQ(&Proxy.GemTransform(), &place);
    first->Clicked(WindowActionType::ShowGemsShop);

    FakePanel second(place);
    Proxy.RemoveController(second); // not the one that is held
    Proxy.SetWindow(WindowType::Pause);
    EXPECT_EQ(first->Told, "Pause ");
    Proxy.SetController(&second);
    first->Clicked(WindowActionType::CloseWindow);
    second.Clicked(WindowActionType::StarsButtonClick);
    EXPECT_EQ(clicks, "ShowGemsShop StarsButtonClick ");

    Proxy.SetController(first.get());
    first.reset(); // with its scene
    Proxy.SetWindow(WindowType::GemsShop);
    Proxy.SetVisibleState(false);
    second.Told.clear();
    Proxy.SetController(&second);
    EXPECT_EQ(second.Told, "GemsShop hidden ");
}

TEST_F(TopPanelElement, SlidesInAndOut) {
    Run(0.5f);
    EXPECT_GT(Place().Y, 1100);
    Update(WindowType::Pause);
    Run(0.5f);
    EXPECT_TRUE(IsAt(Right));
    EXPECT_FALSE(Gems.FindObject("Plus")->IsActive());

    Update(WindowType::GemsShop); // the same place
    for (int i = 0; i < 10; i++) {
        Frame(0.05f);
        EXPECT_TRUE(IsAt(Right));
    }
    EXPECT_TRUE(Gems.FindObject("Plus")->IsActive());
    EXPECT_TRUE(Gems.FindObject("Tap")->Find<Button>()->IsInteractable());

    Update(WindowType::Undefined);
    EXPECT_FALSE(Gems.FindObject("Tap")->Find<Button>()->IsInteractable());
    Run(0.5f);
    EXPECT_GT(Place().Y, 1100);
    Update(WindowType::GemsShop);
    Run(0.5f);
    EXPECT_TRUE(IsAt(Right));
    Update(WindowType::RateUs); // has no place
    Run(0.5f);
    EXPECT_GT(Place().Y, 1100);
}

TEST_F(TopPanelElement, WaitsForWhatStillFliesToItHoweverManyWindowsOpen) {
    SceneObject& bag =
        Make(R"({ "Name": "Bag", "Canvas": {}, "Children": [ { "UiRect": { "Anchor": "Top", "Position": [0, -50] },
        "MovingTopPanelElement": { "StaysFor": 1, "Places": [ { "Windows": ["RewardScreen"], "Position": [0, -50] } ] } } ] })");
    auto& element = *bag.FindBelow<MovingTopPanelElement>();
    auto height = [&] { return element.Object().Position().Y; };
    element.Show(WindowType::RewardScreen);
    Run(0.5f);
    float shown = height();
    for (WindowType next : {WindowType::MetagameMainWindow, WindowType::GemsShop}) {
        element.Kill();
        element.Hide(next);
        EXPECT_NEAR(height(), shown, 1);
        Run(0.7f);
    }
    Run(0.1f);
    EXPECT_GT(height(), shown + 100);
}

TEST_F(TopPanelElement, EndsAtItsNewPlaceWheneverThatChanges) {
    for (int frames : {0, 1, 5, 9, 12, 30}) {
        Update(WindowType::Pause);
        Run(1);
        Update(WindowType::WinWindow);
        Run(static_cast<float>(frames) * 0.05f);
        Update(WindowType::Pause);
        Run(static_cast<float>(frames) * 0.05f);
        Update(WindowType::WinWindow);
        Run(1);
        EXPECT_TRUE(IsAt(Left)) << frames << ": " << Place().X << " " << Place().Y;
    }
}

// ---- In the game

namespace {
struct TopPanel : PlayedGame, Living {
    static std::string Counted(std::string_view counter) {
        return Seen(std::string(counter) + "/Count")->Find<Label>()->Text();
    }
};
} // namespace

TEST_F(TopPanel, ShowsWhatTheWindowInFrontWants) {
    BeginToPlay();
    auto isSeen = [](std::string_view name) {
        auto seen = ScreenReader::Find("CoreTopPanel/" + std::string(name));
        return seen && seen->Area.Centre().Y > 0;
    };
    EXPECT_FALSE(isSeen("Gems"));
    Get<IUIManager>().AddWindow(WindowType::HealthPointWindow, {});
    Pass(1);
    EXPECT_TRUE(isSeen("Gems"));
    EXPECT_TRUE(isSeen("Lives"));
    EXPECT_FALSE(isSeen("Stars"));

    std::string clicks;
    Services().Get<ITopPanelController>().OnButtonClick().Subscribe(
        this, [&](WindowActionType action) { clicks += NameOf(action) + " "; });
    for (const char* button : {"Gems/Tap", "Coins/Tap", "Stars/Tap", "Lives/Tap", "CloseButton"}) Tap(button);
    EXPECT_EQ(clicks, "ShowGemsShop CoinsButtonClick StarsButtonClick ShowHealthPointsWindow CloseWindow ");
}

TEST_F(TopPanel, CountsInTheTownAlsoWhenTheGameBeginsThere) {
    Begin();
    Play(3);
    Restart();
    Services().Get<IUserHealthFacade>().ChangeHealth(-1, ChangeHeathReason::LoseLevel);
    PressPlay();
    ASSERT_EQ(CurrentScene(), SceneType::Meta);
    Pass(1);
    auto lives = ScreenReader::Find("MetaTopPanel/Lives");
    ASSERT_TRUE(lives && lives->Area.Centre().Y > 0);
    EXPECT_TRUE(Seen("Lives/PlusPlace/Add"));
    Touch("MetagameMainWindow/Play");
    Pass(1);
    EXPECT_TRUE(ScreenReader::Find("MetaTopPanel/Lives"));
    EXPECT_FALSE(Seen("Lives/PlusPlace/Add")); // it would lead nowhere
}

TEST_F(TopPanel, HasATargetForEveryRewardThatFlies) {
    BeginToPlay();
    for (SceneType scene : {SceneType::Core, SceneType::Meta}) {
        if (CurrentScene() != scene) {
            SceneLoad load = Scenes::Load(static_cast<int>(scene));
            ASSERT_TRUE(PassUntil([&] { return load.IsDone(); }));
            Get<IUIManager>().CreateTopPanel(WindowType::MetaTopPanel);
        }
        Pass(1);
        auto& rewards = Get<IRewardAnimationsViewComposite>();
        auto& wallet = Services().Get<IUserCurrencyProvider>();
        int gems = wallet.GetCurrencyCount(CurrencyType::Gems);
        EXPECT_EQ(Counted("Gems"), std::to_string(gems));
        wallet.AddCurrency(CurrencyType::Gems, 7);
        int flying = 0;
        for (ShopProductType type : ValuesOf<ShopProductType>()) {
            RewardAnimationModel model;
            model.ShopProduct = {type, 7};
            model.Position = {900, 500};
            model.Rect = Rect::OfSize({}, {120, 120});
            if (rewards.AddGift(model)) flying++;
        }
        EXPECT_EQ(flying, 15);
        int arrived = 0;
        bool areAll = false;
        rewards.OnFinishSingleAnimationEvent().Subscribe(this, [&] { arrived++; });
        rewards.PlayAnimation([&] { areAll = true; });
        Pass(1.45f); // on their last steps
        EXPECT_FALSE(Seen("Rewards/View")) << "stays in the layer: it has no target";
        Pass(1.5f);
        EXPECT_TRUE(areAll);
        EXPECT_EQ(Counted("Gems"), std::to_string(gems + 7));
    }
}
