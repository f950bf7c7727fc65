#include "game/ui/town_windows/town_scenario.h"

#include "game/economy/purchases/in_app_purchases.h"
#include "game/economy/shop_availability.h"
#include "game/events/cascading/window.h"
#include "game/events/cookies/window.h"
#include "game/events/icecream/window.h"
#include "game/events/pictures/meta_window.h"
#include "game/frame/scenes/load_scene.h"
#include "game/leaderboards/ui/town_rows.h"
#include "game/offers/daily_gift/daily_gift_in_town.h"
#include "game/offers/personal/offer_window.h"
#include "game/offers/piggy_bank/piggy_bank_windows.h"
#include "game/quests/dialogue_command.h"
#include "game/quests/quest_chain.h"
#include "game/quests/story_in_town.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/greetings/special_windows.h"
#include "game/ui/shops/shop_window_models.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/start_animations.h"
#include "game/ui/windows/town_buttons.h"
#include "tests/game/ui/scenario_stage.h"

using Window = WindowType;
using Action = WindowActionType;

namespace {

/// Tells "queue" whenever somebody may greet the player.
struct Town final : IChapterMetaQuestProvider,
                    IMetaGameCheckSpecialWindow,
                    IMetaGameTutorialAutoRun,
                    IMetaGameStartDialogAutoRun,
                    IDialogueCommandExecutionStrategy,
                    IShopInitializationStateProvider,
                    IPurchasingFacade,
                    IInputBlocker,
                    IQuestStartupService,
                    IMetagameButtonsMediator,
                    IApplicationFocusHandler,
                    ILoadScreenPresenter {
    explicit Town(ToldStory& told) : Told(told) {}
    ToldStory& Told;
    ChapterMetaQuestChainDataModel Chapter;
    bool HasChapter = true, IsSpeaking = false, IsDialogueOpening = false, HasLesson = false, HasQuest = false;
    std::deque<WindowActionArgs> Waiting;
    Event<> ShopReady;
    std::optional<InAppPurchaseModel> LatePurchase;
    Event<const InAppPurchaseModel&> Bought, NotBought;

    const ChapterMetaQuestChainDataModel* GetCurrentChapter() override { return HasChapter ? &Chapter : nullptr; }
    std::vector<QuestRef> GetChapterQuests(const ChapterMetaQuestChainDataModel*) override { return {}; }
    WindowActionArgs TryGetSpecialWindowForRun() override {
        Told.Add("queue");
        if (Waiting.empty()) return {};
        WindowActionArgs next = Waiting.front();
        Waiting.pop_front();
        return next;
    }
    void SetSpecialWindowForRun() override { Told.Add("prepare"); }
    void AddGameEventWindowToQueue(const QueueStages&, IGameEventScenarioFacade&) override {}
    void SetFirstWindowToQueue(QueueElementRef) override {}
    void AddWindowToQueue(QueueElementRef element) override { Waiting.push_back(element->ExecuteShowElement()); }
    void Forget(WindowType) override {}
    bool TryAutoRunMetaTutorials() override { return HasLesson; }
    bool TryAutoRunStartDialogs() override { return IsSpeaking; }
    bool IsAboutToOpen() const override { return IsDialogueOpening; }
    ::MetaQuestCommandType MetaQuestCommandType() const override { return {}; }
    void HandleCommand(QuestCommandRef, Done) override {}
    bool IsInitialized() const override { return true; }
    bool HasConnection() const override { return true; }
    Event<>& OnInitialized() override { return ShopReady; }
    void BuyInApp(const std::string&) override {}
    Event<const InAppPurchaseModel&>& OnSuccessPurchase() override { return Bought; }
    Event<const InAppPurchaseModel&>& OnFailedPurchase() override { return NotBought; }
    std::optional<InAppPurchaseModel> TakeLatePurchase() override { return std::exchange(LatePurchase, {}); }
    void ForgetLatePurchase(const InAppPurchaseModel&) override {}
    void Block() override { Told.Add("block"); }
    void Unblock() override { Told.Add("unblock"); }
    bool IsQuestRunning() const override { return HasQuest; }
    bool HasEnoughStars(const MetaQuestDataModel&) override { return false; }
    void StartQuest(QuestRef) override {}
    void SetButtonsActiveState(bool isActive) override { Told.Add(isActive ? "buttons" : "no buttons"); }
    IAppPauseListener* Sleeper = nullptr;
    void AddListener(IAppPauseListener&) override {}
    void AddSceneListener(IAppPauseListener& listener) override { Sleeper = &listener; }
    void LoadScene(SceneType scene, KitchenNameType) override { Told.Add("load" + NameOf(scene)); }
    void Hide() override {}
    void HideWithDelay(float) override {}
};

struct BoatRows final : IAdditionalWindowActionHandler {
    void InitActions(WindowScenario& town) override {
        town.AddGreeting(Window::TournamentBoatStartWindow);
        town.AddOpening(Window::HealthPointWindow, Action::CloseWindow, Window::TournamentBoatInfoWindow);
    }
};

struct TownScenario : ScenarioStage {
    Town Things{Told};
    MetagameAnimationsCounter Animations;

    TownScenario() { Begin(); }
    void Begin(const std::vector<IAdditionalWindowActionHandler*>& features = {}) {
        Told.Text.clear();
        ScenarioStage::Begin(std::make_unique<MetagameMainWindowScenario>(
            TownScenarioServices{Things, Things, Things, Things, Things, Things, Things, Registry, Things, Things,
                                 Animations, Things, Things, Things, features}));
    }
};

} // namespace

TEST_F(TownScenario, LeadsFromEachWindowToTheNext) {
    const CustomObject something(7), window(Window::OfferWindow), upgrade(SelectUpgradeModel{KitchenNameType::Burgers});
    constexpr Window Main = Window::MetagameMainWindow, Card = Window::SelectLevelWindow;
    struct Row {
        std::vector<Window> Open; // over the main window; the last one reports
        Action Reports;
        CustomObject Payload;
        std::string Follows;
    };
    const std::vector<Row> rows = {
        {{}, Action::Show, window, "+OfferWindow"},
        {{}, Action::Show, something, ""},
        {{}, Action::ShowUpgradeShop, something, "+UpgradeShopWindow"},
        {{}, Action::CoinsButtonClick, {}, "+BasicCycleHelpWindow"},
        {{}, Action::StarsButtonClick, {}, "+BasicCycleHelpStarsWindow"},
        {{}, Action::ShowHealthPointsWindow, {}, "+HealthPointWindow"},
        {{}, Action::ShowSettingsWindow, {}, "+Settings"},
        {{}, Action::ShowGemsShop, {}, "+GemsShop"},
        {{}, Action::MetagameWindowOpenSelectLevelWindowHealthIsOk, {}, "+HealthPointWindow"},
        {{}, Action::OnAddMetagameWindowOpenSelectLevelWindow, {}, "+SelectLevelWindow"},
        {{}, Action::MetagameMainWindowShowQuestBook, {}, "+MetagameQuestBook"},
        {{}, Action::GetReward, something, "+RewardScreen"},
        {{}, Action::ShowRewardForNewRestaurant, something, "+RewardScreen"},
        {{}, Action::ShowNoInternetWindow, {}, "+MessageWindow"},
        {{}, Action::DownloadBundleWindow_Show, something, "+DownloadBundleWindow"},
        {{}, Action::CheckWindowQueue, {}, "queue"},
        {{}, Action::ShowPiggyBankPromoWindow, {}, "+PiggyBankPromoWindow"},
        {{}, Action::ShowProgressInfoWindow, {}, "+MetaProgressInfoWindow"},
        {{Window::MetaProgressInfoWindow}, Action::CloseWindow, {}, "-MetaProgressInfoWindow queue"},
        {{Window::RewardScreen}, Action::CloseWindow, {}, "-RewardScreen block"},
        {{Window::DownloadBundleWindow}, Action::DownloadBundleWindow_Error, something, "+MessageWindow"},
        {{Window::DownloadBundleWindow},
         Action::SelectLevelWindowShowWindow,
         {},
         "-DownloadBundleWindow +SelectLevelWindow"},
        {{Window::DownloadBundleWindow},
         Action::MetagameMainWindowShowQuestBook,
         {},
         "-DownloadBundleWindow +MetagameQuestBook"},

        {{Window::HealthPointWindow}, Action::CloseWindow, {}, "-HealthPointWindow queue"},
        {{Window::HealthPointWindow}, Action::BuyHealthPointsTrue, {}, "+GemsShop"},
        {{Window::HealthPointWindow}, Action::VideoAdShowFailed, something, "+MessageWindow"},
        {{Window::HealthPointWindow}, Action::HealthWindowLetsGoBtnClick, {}, "-HealthPointWindow +SelectLevelWindow"},
        {{Card, Window::HealthPointWindow},
         Action::HealthWindowLetsGoBtnClickFromSelectLevel,
         {},
         "-HealthPointWindow"},
        {{Window::EndlessLifeWindow}, Action::CloseWindow, {}, "-EndlessLifeWindow queue"},
        {{Card}, Action::CloseWindow, {}, "-SelectLevelWindow queue"},
        {{Card}, Action::SelectLevelWindowNotEnoughHealthPoints, {}, "+HealthPointWindow"},
        {{Card}, Action::ShowUpgradeShop, something, "+UpgradeShopWindow"},
        {{Card}, Action::SelectLevelWindowBuyBooster, CustomObject(KitchenBoosterType::NoSpoil), "+BuyBoosterWindow"},
        {{Card}, Action::SelectLevelWindowBuyBooster, {}, ""},
        {{Card}, Action::DownloadBundleWindow_Show, something, "-SelectLevelWindow +DownloadBundleWindow"},
        {{Card}, Action::Show, window, "-SelectLevelWindow +OfferWindow"},
        {{Card}, Action::Show, {}, ""},
        {{Card}, Action::ShowInfo, {}, "+BoostersInfoWindow"},
        {{Card, Window::BuyBoosterWindow}, Action::ShowGemsShop, {}, "+GemsShop"},
        {{Card, Window::BuyBoosterWindow}, Action::BoosterWasBought, {}, "-BuyBoosterWindow"},
        {{Card, Window::BuyBoosterWindow}, Action::CloseWindow, {}, "-BuyBoosterWindow"},

        {{Window::GetStars}, Action::StartLevel, {}, "-GetStars +SelectLevelWindow"},
        {{Window::MetagameQuestBook, Window::GetStars},
         Action::StartLevel,
         {},
         "-GetStars -MetagameQuestBook +SelectLevelWindow"},
        {{Window::GetStars}, Action::MetagameWindowOpenSelectLevelWindowHealthIsOk, {}, "+HealthPointWindow"},
        {{Window::GetStars}, Action::CloseWindow, {}, "-GetStars queue"},

        {{Window::UpgradeShopWindow}, Action::ShowItemUpgradeWindow, upgrade, "+ItemUpgradeWindow"},
        {{Window::UpgradeShopWindow}, Action::OnBlockUpgradeClick, upgrade, "+UpgradeMessageWindow"},
        {{Window::UpgradeShopWindow}, Action::CloseWindow, {}, "-UpgradeShopWindow"},
        {{Window::UpgradeShopWindow}, Action::StartLevel, {}, "-UpgradeShopWindow +SelectLevelWindow"},
        {{Window::UpgradeShopWindow, Window::ItemUpgradeWindow},
         Action::ItemUpgradeSuccessful,
         {},
         "-ItemUpgradeWindow refreshUpgradeShopWindow"},
        {{Window::GemsShop}, Action::CloseWindow, {}, "-GemsShop"},
        {{Window::GemsShop}, Action::ShowNoInternetWindow, {}, "-GemsShop +MessageWindow"},
        {{Window::GemsShop}, Action::ShowPurchaseSuccess, something, "-GemsShop +PurchaseSuccess"},
        {{Window::PurchaseSuccess}, Action::CloseWindow, something, "-PurchaseSuccess +ShopRewardScreen"},
        {{Window::ShopRewardScreen}, Action::CloseWindow, {}, "-ShopRewardScreen queue"},
        {{Window::MessageWindow}, Action::CloseWindow, {}, "-MessageWindow queue"},

        {{Window::Settings}, Action::CloseWindow, {}, "-Settings queue"},
        {{Window::Settings}, Action::Restart, {}, "+PrivacyPolicy"},
        {{Window::Settings}, Action::ChangeMyNameClick, something, "+InputName"},
        {{Window::PrivacyPolicy}, Action::Restart, {}, "+DropProgress"},
        {{Window::PrivacyPolicy}, Action::CloseWindow, {}, "-PrivacyPolicy queue"},
        {{Window::DropProgress}, Action::CloseWindow, {}, "-DropProgress queue"},
        {{Window::InputName}, Action::CloseWindow, {}, "-InputName"},
        {{Window::RateUs}, Action::CloseWindow, {}, "-RateUs queue"},
        {{Window::ChooseCustomizeWindow}, Action::CloseWindow, {}, "-ChooseCustomizeWindow queue"},
        {{Window::ChooseCustomizeWindow}, Action::ApplyCustomize, {}, "-ChooseCustomizeWindow queue"},
        {{Window::ClosedRestaurantNoticeWindow}, Action::CloseWindow, {}, "-ClosedRestaurantNoticeWindow"},
        {{Window::DarkScreenEffect}, Action::CloseWindow, {}, "-DarkScreenEffect"},

        {{Window::MetagameQuestBook}, Action::CloseWindow, {}, "-MetagameQuestBook queue"},
        {{Window::MetagameQuestBook}, Action::QuestBookNotEnoughStars, {}, "+GetStars"},
        {{Window::MetagameQuestBook}, Action::GetReward, something, "-MetagameQuestBook +RewardScreen"},
        {{Window::MetagameQuestBook},
         Action::QuestBookResourcesNotLoaded,
         something,
         "-MetagameQuestBook +DownloadBundleWindow"},
        {{Window::MetagameQuestBook}, Action::QuestBookSkipQuest, {}, "+MetagameSkipQuestWindow"},
        {{Window::MetagameSkipQuestWindow}, Action::CloseWindow, {}, "-MetagameSkipQuestWindow buttons"},
        {{Window::MetagameNoQuests}, Action::CloseWindow, {}, "-MetagameNoQuests queue"},
        {{Window::Dialogue}, Action::CloseWindow, {}, "-Dialogue queue"},

        {{Window::DailyGiftWindow}, Action::CloseWindow, {}, "-DailyGiftWindow queue"},
        {{Window::DailyGiftWindow}, Action::VideoAdNoVideo, something, "+MessageWindow"},
        {{Window::DailyGiftWindow}, Action::DailyGiftShowGiftCalendarInfo, {}, "+GiftsCalendarInfoWindow"},
        {{Window::DailyGiftWindow}, Action::Show, window, "+GiftsCalendarBuyWindow"},
        {{Window::DailyGiftWindow}, Action::GetReward, something, "+RewardScreen"},
        {{Window::GiftsCalendarBuyWindow}, Action::CloseWindow, {}, "-GiftsCalendarBuyWindow"},
        {{Window::GiftsCalendarBuyWindow}, Action::ShowGemsShop, {}, "+GemsShop"},

        {{Window::IceCreamEventWindow}, Action::CloseWindow, {}, "-IceCreamEventWindow queue"},
        {{Card, Window::CookieJarEventWindow}, Action::CloseWindow, {}, "-CookieJarEventWindow"},
        {{Window::PicturesMetaWindow},
         Action::OnAddMetagameWindowOpenSelectLevelWindow,
         {},
         "-PicturesMetaWindow +SelectLevelWindow"},
        {{Window::CascadingEventWindow},
         Action::SelectLevelWindowShowWindow,
         {},
         "-CascadingEventWindow +SelectLevelWindow"},

        {{Window::OfferWindow}, Action::CloseWindow, {}, "-OfferWindow queue"},
        {{Window::OfferWindow}, Action::ShowPurchaseSuccess, something, "-OfferWindow +PurchaseSuccess"},
        {{Window::OfferWindow}, Action::ShowNoInternetWindow, something, "-OfferWindow +MessageWindow"},
        {{Window::PiggyBankMainWindow}, Action::CloseWindow, {}, "-PiggyBankMainWindow queue"},
        {{Window::PiggyBankMainWindow},
         Action::ShowPiggyBankOpenWindow,
         {},
         "-PiggyBankMainWindow +PiggyBankOpenWindow"},
        {{Window::PiggyBankPromoWindow}, Action::ShowPiggyBankInfoWindow, {}, "+PiggyBankInfoWindow"},
        {{Window::PiggyBankOpenWindow},
         Action::ShowPiggyBankPromoWindow,
         {},
         "-PiggyBankOpenWindow +PiggyBankPromoWindow"},

        {{Window::LeaderboardQualificationWindow},
         Action::ShowHealthPointsWindow,
         {},
         "-LeaderboardQualificationWindow +HealthPointWindow"},
        {{Window::LeaderboardQualificationRewardWindow},
         Action::CloseWindow,
         {},
         "-LeaderboardQualificationRewardWindow +LeaderboardAuthorizationWindow"},
        {{Window::LeaderboardMainWindow},
         Action::LeaderboardMainShowClick,
         {},
         "-LeaderboardMainWindow +LeaderboardTableWindow"},
        {{Window::LeaderboardTableWindow}, Action::CloseWindow, {}, "-LeaderboardTableWindow queue"},
        {{Window::LeaderboardTableWindow}, Action::Show, window, "-LeaderboardTableWindow +OfferWindow"},
        {{Window::LeaderboardLeagueRewardWindow},
         Action::CloseWindow,
         {},
         "-LeaderboardLeagueRewardWindow +LeaderBoardUpdateLeague"},
        {{Window::LeaderBoardUpdateLeague}, Action::CloseWindow, {}, "-LeaderBoardUpdateLeague queue"},
    };
    CascadingEventWindowActions hunt;
    CookieJarWindowActions jar;
    IceCreamWindowActions iceCream;
    PicturesWindowActions pictures;
    DailyGiftWindowActions gifts;
    OfferWindowActions offers;
    PiggyBankWindowActions bank;
    for (const Row& row : rows) {
        LeaderboardTownRows leaderboards;
        Begin({&leaderboards, &hunt, &jar, &iceCream, &pictures, &gifts, &offers, &bank});
        for (Window open : row.Open) Open(open, {});
        Window last = row.Open.empty() ? Main : row.Open.back();
        EXPECT_EQ(After(last, row.Reports, row.Payload), row.Follows) << NameOf(last) << " " << NameOf(row.Reports);
    }
}

TEST_F(TownScenario, LetsOneGreetThePlayerAfterTheOther) {
    EXPECT_EQ(Told.Text, "+MetagameMainWindow prepare queue");

    Things.Waiting = {{Window::NextQueueWindow, {}, {}}, {Window::RateUs, {}, {}}, {Window::HealthPointWindow, {}, {}}};
    Told.Text.clear();
    Scenario->CheckWindowQueue();
    EXPECT_EQ(Told.Text, "queue queue +RateUs");
    EXPECT_EQ(After(Window::RateUs, Action::CloseWindow), "-RateUs queue +HealthPointWindow");
    Things.Waiting = {{Window::HealthPointWindow, {}, {}}, {Window::RateUs, {}, {}}};
    EXPECT_EQ(After(Window::HealthPointWindow, Action::CloseWindow), "-HealthPointWindow queue")
        << "once in each visit";
    Things.Waiting.clear();

    // Whoever speaks or teaches comes before them.
    for (bool Town::* busy : {&Town::IsSpeaking, &Town::IsDialogueOpening, &Town::HasLesson, &Town::HasQuest}) {
        Things.*busy = true;
        EXPECT_EQ(After(Window::MetagameMainWindow, Action::CheckWindowQueue), "");
        Things.*busy = false;
    }
    Things.HasQuest = true;
    Open(Window::Dialogue, {});
    EXPECT_EQ(After(Window::Dialogue, Action::CloseWindow), "-Dialogue");
}

TEST_F(TownScenario, WaitsForWhatMovesInTheTown) {
    Animations.Increment();
    Begin();
    EXPECT_EQ(Told.Text, "+MetagameMainWindow prepare");

    Open(Window::RewardScreen, {});
    After(Window::RewardScreen, Action::CloseWindow);
    EXPECT_EQ(Later(0.6f), "");
    EXPECT_EQ(Later(0.1f), "unblock queue") << "a second after the box";
}

/// The store may answer long after the town has been entered.
TEST_F(TownScenario, ThanksWhoeverHadPaidWhenTheGameWasClosed) {
    auto answer = [this] {
        Things.LatePurchase.emplace();
        Things.Bought(*Things.LatePurchase);
        return Later(1);
    };
    Told.Text.clear();
    EXPECT_EQ(answer(), "+PurchaseSuccess");
    EXPECT_EQ(answer(), "") << "when he is back in the town";
    After(Window::PurchaseSuccess, Action::CloseWindow);
    EXPECT_EQ(After(Window::ShopRewardScreen, Action::CloseWindow), "-ShopRewardScreen +PurchaseSuccess");
}

TEST_F(TownScenario, BeginsAnewForWhoComesBackOnAnotherDay) {
    ClockByHand clock(DateTime(2026, 5, 2, 7));
    auto sleep = [this](float hours) {
        Told.Text.clear();
        Things.Sleeper->OnApplicationPause(true, 0);
        Things.Sleeper->OnApplicationPause(false, hours * 3600);
        return Told.Text;
    };
    EXPECT_EQ(sleep(6), "");
    EXPECT_EQ(sleep(8), "loadMeta");
    EXPECT_EQ(After(Window::MetagameMainWindow, Action::CheckWindowQueue), "") << "it is on its way";

    Begin();
    Things.HasQuest = true;
    EXPECT_EQ(sleep(8), "");
    Things.HasQuest = false;
    Scenario->BlockBy(WindowScenarioType::Tutorial);
    EXPECT_EQ(sleep(8), "") << "a lesson would be lost";
    Scenario->UnblockBy(WindowScenarioType::Tutorial);
    Open(Window::Settings, {});
    EXPECT_EQ(After(Window::Settings, Action::CloseWindow), "-Settings loadMeta") << "as soon as he is free";
}

TEST_F(TownScenario, KnowsWhenTheStoryIsOver) {
    Things.HasChapter = false;
    EXPECT_EQ(After(Window::MetagameMainWindow, Action::MetagameMainWindowShowQuestBook), "+MetagameNoQuests");
}

TEST_F(TownScenario, GoesOnWithWhatALessonLeaves) {
    Scenario->Resume(CustomObject(WindowActionArgs{Window::MetagameMainWindow, Action::ShowSettingsWindow, {}}));
    EXPECT_EQ(LastPayload, CustomObject());
    EXPECT_TRUE(Registry.GetController(Window::Settings));
}

TEST_F(TownScenario, TakesInTheRowsOfFeatures) {
    BoatRows boats;
    Begin({&boats});
    Open(Window::HealthPointWindow, {});
    EXPECT_EQ(After(Window::HealthPointWindow, Action::CloseWindow), "+TournamentBoatInfoWindow")
        << "theirs count, also in the place of others";
    Begin({&boats});
    Open(Window::TournamentBoatStartWindow, {});
    EXPECT_EQ(After(Window::TournamentBoatStartWindow, Action::CloseWindow), "-TournamentBoatStartWindow queue");
}
