// The window that shows rewards in a box, in the running game.
#include "engine/scene/skeleton.h"
#include "engine/ui/label.h"
#include "game/economy/reward_window_model.h"
#include "game/economy/user_currency.h"
#include "game/texts/localization_provider.h"
#include "game/ui/windows/ui_manager.h"
#include "game/ui/windows/window_controller_factory.h"
#include "tests/game/played_game.h"

namespace {

struct RewardWindow : PlayedGame {
    std::string Told; // by the window

    static int Gems() { return Services().Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Gems).Amount; }
    static std::string Text(const char* path) { return Seen(path) ? Seen(path)->Find<Label>()->Text() : ""; }
    static std::string Title() { return Text("RewardScreen/Title/Ribbon/Title"); }
    static bool CanBeTapped() { return Seen("RewardScreen/Tap"); }
    static bool IsOpen() { return Get<IUIManager>().WindowIsOpened(WindowType::RewardScreen); }

    static RewardWindowModel FiveGems(RewardType type) {
        RewardWindowModel model;
        model.Reward = type;
        model.Kitchen = KitchenNameType::Burgers;
        model.EpisodeNumber = 3;
        model.AnchoredPosition = {-600, 200};
        model.SizeDelta = {100, 100};
        model.Rewards = {{ShopProductType::Gem, 5}};
        return model;
    }
    void Open(const CustomObject& payload) {
        Get<IUIManager>().AddWindow(WindowType::RewardScreen, payload);
        Told.clear();
        if (IWindowController* window = Get<IWindowControllerProvider>().GetController(WindowType::RewardScreen))
            window->ActionDone().Subscribe(window->WindowObject(), [this](const WindowActionArgs& args) {
                Told += NameOf(args.ActionType) + " ";
            });
    }
    /// How long it takes.
    float TimeUntil(const std::function<bool()>& isSo) {
        float time = 0;
        for (; time < 10 && !isSo(); time += 0.05f) Pass(0.05f);
        return time;
    }
};

} // namespace

TEST_F(RewardWindow, KeepsEndlessLivesASurprise) {
    BeginToPlay();
    RewardWindowModel model = FiveGems(RewardType::RedGiftBox);
    model.Rewards = {{ShopProductType::EndlessLives, 30}};
    Open(CustomObject(model));
    for (int taps = 0; taps < 2; taps++) { // one opens the box, the next one takes what was in it
        ASSERT_TRUE(PassUntil(CanBeTapped));
        EXPECT_TRUE(Seen("Lives/Icon"));
        EXPECT_FALSE(Seen("Lives/Icon/Endless"));
        Touch("RewardScreen/Tap");
    }
    EXPECT_TRUE(PassUntil([] { return Seen("Lives/Icon/Endless"); }));
}

TEST_F(RewardWindow, BringsEachKindInItsOwnBoxFromTheBeginningToTheEnd) {
    struct Case {
        RewardType Type;
        float ComesFor, OpensFor;
        std::string Title, Subtitle;
    };
    BeginToPlay();
    for (const Case& one : std::initializer_list<Case>{
             {RewardType::Episode, 2, 1.7f, "Chapter 3", "is complete!"},
             {RewardType::KitchenFullUpgrade, 3.4f, 1.6f, "Bun Intended", "has the best kitchen!"},
             {RewardType::NewRestaurant, 2.3f, 1.6f, "New restaurant!", ""},
             {RewardType::SimpleReward, 1.45f, 1.6f, "A reward!", ""},
             {RewardType::RedGiftBox, 1.45f, 1.6f, "A reward!", ""},
             {RewardType::OrangeGiftBox, 1.45f, 1.6f, "A reward!", ""},
             {RewardType::VioletGiftBox, 1.45f, 1.6f, "A reward!", ""},
         }) {
        SCOPED_TRACE(NameOf(one.Type));
        int gems = Gems();
        Open(CustomObject(FiveGems(one.Type)));
        EXPECT_EQ(Gems(), gems + 5); // whatever happens now
        EXPECT_NEAR(TimeUntil(CanBeTapped), one.ComesFor, 0.16f);
        EXPECT_EQ(Text("RewardScreen/Tap/Text"), "Tap to open");
        Touch("RewardScreen/Tap");
        EXPECT_FALSE(CanBeTapped());
        EXPECT_NEAR(TimeUntil(CanBeTapped), one.OpensFor, 0.16f);
        EXPECT_EQ(Text("RewardScreen/Tap/Text"), "Tap to continue");
        EXPECT_EQ(Title(), one.Title);
        EXPECT_EQ(Text("RewardScreen/Subtitle"), one.Subtitle);
        EXPECT_TRUE(Seen("RewardScreen/Gifts/gift/Gem"));
        EXPECT_FALSE(Seen("RewardScreen/Figure")); // the box has gone
        Touch("RewardScreen/Tap");
        EXPECT_NEAR(TimeUntil([] { return !IsOpen(); }), 0.8f, 0.16f);
        EXPECT_EQ(Told, "GetDailyGiftReward CloseWindow ");
        Pass(2);
        EXPECT_EQ(Gems(), gems + 5);
    }
}

TEST_F(RewardWindow, GivesOnceAndOnlyWhatTheModelNames) {
    using enum TradeContractType;
    struct Case {
        const char* Name;
        TradeContractType Gift;
        bool HasList, IsFake;
        int Gems;
        bool IsShown;
    };
    BeginToPlay();
    for (const Case& one : std::initializer_list<Case>{
             {"a list", None, true, false, 5, true},
             {"owned already", None, true, true, 0, true},
             {"a contract", IceCreamRewardStage2, false, false, 5, true},
             {"an owned contract", IceCreamRewardStage2, false, true, 0, true},
             {"both", IceCreamRewardStage2, true, false, 10, true},
             {"nothing", None, false, false, 0, false},
             {"an unknown contract", static_cast<TradeContractType>(99999), false, false, 0, false},
         }) {
        SCOPED_TRACE(one.Name);
        int gems = Gems();
        RewardWindowModel model = FiveGems(RewardType::SimpleReward);
        model.Gift = one.Gift;
        model.IsFakeRewards = one.IsFake;
        if (!one.HasList) model.Rewards.clear();
        Open(CustomObject(model));
        EXPECT_EQ(Gems(), gems + one.Gems);
        EXPECT_EQ(IsOpen(), one.IsShown);
        if (one.IsShown) Get<IWindowControllerProvider>().GetController(WindowType::RewardScreen)->InstantClose();
        Pass(1);
    }
    Open({});
    EXPECT_FALSE(IsOpen());
    Open(CustomObject(FiveGems(RewardType::None)));
    EXPECT_FALSE(IsOpen());
    Pass(1);
    Open(CustomObject(FiveGems(RewardType::DailyGift)));
    Pass(0.1f);
    EXPECT_EQ(Told, "GetDailyGiftReward CloseWindow ");
    EXPECT_FALSE(IsOpen());
}

TEST_F(RewardWindow, FallsFasterForAPlayerInAHurryAndOnlySpeaksAnotherLanguageWhenThatChanges) {
    BeginToPlay();
    Open(CustomObject(FiveGems(RewardType::RedGiftBox)));
    Pass(0.1f);
    Touch("RewardScreen/SpeedUp");
    EXPECT_NEAR(TimeUntil(CanBeTapped), 0.25f + 0.75f, 0.16f);
    Vector2 place = Seen("RewardScreen/Red")->Position().XY();
    Services().Get<ILocalizationProvider>().SetNextLanguage();
    Pass(0.1f);
    EXPECT_EQ(Text("RewardScreen/Tap/Text"), "Нажми, чтобы открыть");
    EXPECT_EQ(Title(), "Награда!");
    EXPECT_TRUE(CanBeTapped());
    EXPECT_FALSE(Seen("RewardScreen/SpeedUp"));
    EXPECT_EQ(Seen("RewardScreen/Red")->Position().XY(), place);
}

TEST_F(RewardWindow, ShowsARewardInThePlaceOfABoxThatIsMissing) {
    BeginToPlay();
    Open(CustomObject(FiveGems(static_cast<RewardType>(77))));
    EXPECT_TRUE(PassUntil(CanBeTapped));
    Touch("RewardScreen/Tap");
    EXPECT_NEAR(TimeUntil(CanBeTapped), 0.5f, 0.16f); // it shrinks
    Pass(1);
    Touch("RewardScreen/Tap");
    EXPECT_TRUE(PassUntil([] { return !IsOpen(); }));
}
