// The way from the town into the next level, and what the window before it shows of the player's way.
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/ui_rect.h"
#include "engine/ui/ui_touch.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/economy/shop_availability.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/level_chain_rewards.h"
#include "game/level/level_progress.h"
#include "game/level/lives/user_health.h"
#include "game/level/stage_progress.h"
#include "game/level/upgrades/new_dishware.h"
#include "game/ui/widgets/gift_shake.h"
#include "game/ui/windows/level_card_feature.h"
#include "game/ui/windows/town_feature.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/played_game.h"

namespace {

struct SomeKitchens final : IKitchenResourcesStateProvider {
    bool AreHere = true;
    Task<> RefreshCache() override { co_return; }
    bool IsResourcesLoaded(KitchenNameType) const override { return AreHere; }
    bool IsResourcesLoaded(const AssetReference&) const override { return true; }
};

/// Stands beside the card, and may want to be seen before it.
struct Stamps final : ILevelCardFeature, ITownFeature {
    std::string Told;
    ILevelCard* Card = nullptr;
    WindowType First = WindowType::Undefined;
    void Show(ILevelCard& card) override {
        Told += NameOf(card.Difficulty()) + " ";
        Card = &card;
    }
    void Hide() override { Told += "hidden "; }
    WindowType BeforePlay() override { return First; }
};

struct SelectLevel : PlayedGame {
    SomeKitchens Kitchens;
    Stamps Feature;

    void SetUp() override {
        Clock.SetDate(DateTime(2026, 5, 5, 12)); // neither boats nor the long road greet him
        Services().Replace<KitchenResourcesStateProvider>(Kitchens);
        Services().BindInstance(Feature).ToAll();
        BeginToPlay();
    }
    static DistrictLevelProgressModel& Progress() {
        return Services().Get<IDistrictLevelProgressProvider>().GetUserProgress(DistrictType::CookingCity);
    }
    void GoToTown(int openLevel) {
        Progress().MaxAvailableLevel = openLevel - 1;
        Services().Get<IProgressProvider>().UnlockNextLevel();
        ForgetGiftsBefore(openLevel);
        LearnEverything(Services());
        EnterTown();
    }
    void OpenWindow() {
        Pass(1);
        Touch("Play");
    }
    void Open(int level) {
        GoToTown(level);
        OpenWindow();
        Pass(2);
    }
    static std::string Text(std::string_view path) {
        SceneObject* object = Seen(path);
        return object ? object->Find<Label>()->Text() : "";
    }
    static std::string Way() {
        return fmt::format("{}, {}, {}", Text("Progress/Name"), Text("Progress/Stage"), Text("BarBack/Count"));
    }
    static std::string AtTheEnd() {
        for (const char* icon : {"Gift1", "Gift2", "Next"})
            if (Seen(std::string("GiftButton/") + icon)) return icon;
        return "nothing";
    }
    /// The player's way is seen only beside a level that he can play.
    static std::string Face() {
        std::string seen;
        for (const char* name : {"Level", "Progress", "AllDone", "DownloadFace"})
            if (Seen(std::string("Card/") + name) || Seen(std::string("Level/") + name))
                seen += std::string(name) + " ";
        return seen;
    }
    static bool TakesTouches() {
        auto close = ScreenReader::Find("Card/Close");
        return close && close->IsReachable && UiTouch::IsEnabled();
    }
};

} // namespace

TEST_F(SelectLevel, StartsWithTheChosenBoosters) {
    auto& stock = Services().Get<IUserBoosterProvider>();
    for (auto booster : {KitchenBoosterType::NoSpoil, KitchenBoosterType::DoubleMoney}) {
        stock.SetUnlockBoosterState(booster, true);
        stock.AddBooster(booster, 1);
    }
    Open(30);
    Touch("Boosters/DoubleMoney");
    Touch("Boosters/NoSpoil");
    Touch("Card/Start");
    EXPECT_EQ(stock.StartBoosters(), (std::vector{KitchenBoosterType::DoubleMoney, KitchenBoosterType::NoSpoil}));
    Tap("Card/Start"); // once is enough
    ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Core && !Seen("LoadScreen"); }));
    PassUntilThePlayerCooks();
    EXPECT_TRUE(Get<IKitchenBoosterController>().IsBoosterActive(KitchenBoosterType::DoubleMoney));
}

TEST_F(SelectLevel, LetsOtherFeaturesStandBesideItAndComeFirst) {
    Feature.First = WindowType::Settings;
    Open(8); // a challenge
    EXPECT_EQ(Get<IUIManager>().GetTopWindow(), WindowType::Settings);
    EXPECT_EQ(Feature.Told, "");
    Feature.First = WindowType::Undefined;
    Get<IUIManager>().ExecuteWindowControllerAction(WindowType::Settings, WindowActionType::CloseWindow, {});
    Pass(1);
    OpenWindow();
    Pass(1);
    EXPECT_EQ(Feature.Told, "Challenge ");
    Feature.Card->Leave(WindowType::Settings);
    Pass(1);
    EXPECT_EQ(Get<IUIManager>().GetTopWindow(), WindowType::Settings);
    EXPECT_FALSE(Seen("Card/Close"));
    EXPECT_EQ(Feature.Told, "Challenge hidden ");
}

TEST_F(SelectLevel, DoesNotStartWithoutALifeOrAboveTheOpenLevel) {
    Open(5);
    Progress().MaxAvailableLevel = 4;
    Touch("Card/Start");
    EXPECT_EQ(Get<IUIManager>().GetTopWindow(), WindowType::SelectLevelWindow);
    Progress().MaxAvailableLevel = 5;
    Services().Get<IUserHealthFacade>().ChangeHealth(-5, ChangeHeathReason::Cheat);
    Touch("Card/Start");
    EXPECT_EQ(Get<IUIManager>().GetTopWindow(), WindowType::HealthPointWindow);
    Pass(3);
    EXPECT_EQ(CurrentScene(), SceneType::Meta);

    Services().Get<IUserHealthFacade>().ChangeHealth(1, ChangeHeathReason::Cheat);
    Get<IUIManager>().ExecuteWindowControllerAction(WindowType::HealthPointWindow, WindowActionType::CloseWindow, {});
    Pass(2);
    Touch("Card/Start");
    EXPECT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Core; }));
}

TEST_F(SelectLevel, TellsOfNewThingsInTheShopUntilTheNextStart) {
    auto& news = Services().Get<IUpgradeShopNewDishwareInformer>();
    news.Clear();
    news.AddDishware(KitchenDishware::PanPancakes);
    news.BubbleTurnOn();
    Open(5);
    EXPECT_TRUE(Seen("Card/UpgradeBubble"));
    Touch("Card/Start");
    EXPECT_FALSE(news.IsNeedShowBubble());
}

TEST_F(SelectLevel, OpensTheUpgradeShopAtLevel4) {
    auto& news = Services().Get<IUpgradeShopNewDishwareInformer>();
    for (int level : {3, 4}) {
        news.AddDishware(KitchenDishware::PanPancakes);
        news.BubbleTurnOn();
        Open(level);
        EXPECT_EQ(Seen("Card/UpgradeBubble") != nullptr, level == 4) << "nothing points at a closed shop";
        EXPECT_EQ(Seen("Card/UpgradeShop")->Find<Button>()->IsInteractable(), level == 4);
        EXPECT_EQ(Get<IUpgradeShopAvailableStateProvider>().UpgradeShopAvailable(), level == 4);
    }
}

TEST_F(SelectLevel, HasThreeFaces) {
    Open(150);
    EXPECT_EQ(Face(), "Level Progress ");
    Touch("Card/Close");
    Pass(1);

    Kitchens.AreHere = false;
    OpenWindow();
    Pass(1);
    EXPECT_EQ(Face(), "DownloadFace ");
    EXPECT_FALSE(Seen("Card/UpgradeShop")->Find<Button>()->IsInteractable());
    EXPECT_EQ(Seen("DownloadFace/Restaurant")->Find<Image>()->Picture(), Pictures::Get("kitchens/Hawaii/icon"));
    Touch("DownloadFace/Download");
    EXPECT_EQ(Get<IUIManager>().GetTopWindow(), WindowType::DownloadBundleWindow);
    Get<IUIManager>().ExecuteWindowControllerAction(WindowType::DownloadBundleWindow,
                                                    WindowActionType::DownloadBundleWindow_Close, {});
    Pass(1);

    Kitchens.AreHere = true;
    auto& levels = Services().Get<IProgressProvider>().StageProgressProvider();
    levels.SetLastPlayedStage(DistrictType::CookingCity, 150);
    levels.GetProgress(DistrictType::CookingCity, 150).Completed = true;
    OpenWindow();
    Pass(1);
    EXPECT_EQ(Face(), "AllDone ");
}

// After each win the step that was made is played once, to its end.
TEST_F(SelectLevel, PlaysTheStepThatTheLastWinHasMade) {
    struct Step {
        int Open;
        std::string Before, Gift, After, NextGift;
        bool StopsTheFingers;
    };
    auto& gifts = Services().Get<ILevelsChainRewardsProvider>();
    for (const Step& step : std::vector<Step>{
             {5, "The First Flip, Stage 1 of 3, 3/10", "Gift1", "The First Flip, Stage 1 of 3, 4/10", "Gift1", false},
             {11, "The First Flip, Stage 1 of 3, 10/10", "Gift1", "The First Flip, Stage 2 of 3, 0/10", "Gift2", true},
             {21, "The First Flip, Stage 2 of 3, 10/10", "Gift2", "The First Flip, Stage 3 of 3, 0/10", "Next", true},
             {31, "The First Flip, Stage 3 of 3, 10/10", "Next", "Bun Intended, Stage 1 of 3, 0/6", "Gift1", true},
             {150, "Barefoot Lunch, Stage 3 of 3, 5/7", "Next", "Barefoot Lunch, Stage 3 of 3, 6/7", "Next", false}}) {
        SCOPED_TRACE(step.Open);
        gifts.SetNeedShowBriefingProgressBarAnimation(true);
        GoToTown(step.Open);
        OpenWindow();
        Pass(0.5f);
        EXPECT_EQ(Way(), step.Before);
        EXPECT_EQ(AtTheEnd(), step.Gift);
        EXPECT_EQ(!UiTouch::IsEnabled(), step.StopsTheFingers);
        EXPECT_TRUE(gifts.NeedShowBriefingProgressBarAnimation());
        Pass(2);
        EXPECT_EQ(Way(), step.After);
        EXPECT_EQ(AtTheEnd(), step.NextGift);
        EXPECT_FALSE(gifts.NeedShowBriefingProgressBarAnimation());
        EXPECT_TRUE(TakesTouches());
    }
}

TEST_F(SelectLevel, ShakesAGiftThatStandsAfterwardsAsBefore) {
    Open(5);
    UiRect& gift = *Seen("GiftButton/Gift1")->Find<UiRect>();
    gift.Object().SetLocalRotation(0.2f);
    Vector2 pivot = gift.Pivot(), place = gift.AnchoredPosition();
    ProgressBarGiftShakeAnimation(gift).Run();
    Pass(0.5f);
    EXPECT_GT(gift.Area().At({0.5f, 0}).Y + gift.AnchoredPosition().Y, place.Y - gift.Size().Y / 2);
    Pass(1);
    EXPECT_EQ(gift.Pivot(), pivot);
    EXPECT_EQ(gift.AnchoredPosition(), place);
    EXPECT_EQ(gift.Object().LocalScale(), (Vector2{1, 1}));
    EXPECT_NEAR(gift.Object().LocalRotation(), 0, 0.001f);
}
