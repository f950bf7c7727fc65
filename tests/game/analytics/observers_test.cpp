// What the services hear of everything that is no level. Features call these observers in their own words.
#include "game/analytics/download_analytics.h"
#include "game/analytics/funnel_model.h"
#include "game/analytics/level_analytics.h"
#include "game/analytics/observers/analytics_build_helper.h"
#include "game/analytics/observers/upgrade_observers.h"
#include "game/analytics/purchase_analytics.h"
#include "game/analytics/town_analytics.h"
#include "game/analytics/tutorial_analytics.h"
#include "game/economy/purchases/in_app_purchases.h"
#include "game/level/stage_progress.h"
#include "game/level/upgrades/upgrade_shop_config.h"
#include "game/level/upgrades/user_dishware.h"
#include "tests/game/analytics/told_services.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

struct Observers : PlayedGame {
    template <class T>
    static T& Get() {
        return Services().Get<T>();
    }
};

} // namespace

TEST_F(Observers, TellWhatFeaturesReport) {
    using Type = AnalyticsEventType;
    Begin();
    EXPECT_EQ(Get<IAnalyticsLevelNames>().GetLastPlayedLevelName(), "Pancakes_0000");
    EXPECT_EQ(Get<IAnalyticsLevelNames>().GetLastWonLevelName(), "Pancakes_0000");
    Get<IStageProgressProvider>().SetLastPlayedStage(DistrictType::CookingCity, 30);
    Get<IStageProgressProvider>().SetLastWonLevel(DistrictType::CookingCity, 12);
    TakeTold("events");

    InAppPurchaseModel pack;
    pack.Id = "pack_2";
    pack.ShopItemType = GemsShopItemType::Pack2;
    pack.LocalizedPriceView = "4,99 €";
    PurchaseInfo purchase;
    purchase.TransactionId = "T1";
    purchase.OrderId = "O1";
    purchase.InAppModel = &pack;
    std::vector<ShopProduct> gifts{
        {ShopProductType::Gem, 10}, {ShopProductType::CoinsDistrict1, 500}, {ShopProductType::Gem, 1}};
    UpgradeDishwareModel pan{"Pan", {}, {}};
    auto& funnel = Get<IFunnelBuyGemsAnalyticsEventObserver>();
    auto& name = Get<IInputNameWindowAnalyticsEventObserver>();
    auto& rate = Get<IRateUsWindowAnalyticsEventObserver>();
    auto& town = Get<IMetagameMainWindowAnalyticsEventObserver>();
    auto& world = Get<IGlobalMapAnalyticsEventObserver>();
    auto& downloads = Get<IDownloadBundlesAnalyticsEventObserver>();
    CoreUpgradeDishwareAnalyticsEventObserver upgrades(
        {Get<IAnalyticsAdapterComposite>(), Get<IAnalyticsLevelNames>(), Get<IKitchenCoreModelsInformer>()});

    struct Case {
        std::function<void()> Report;
        const char* Told;
    };
    const Case cases[] = {
        {[&] { funnel.OnFunnelEvent({Type::DoublePrice}, Type::OpenGemsShop, GemsShopItemType::None); },
         R"(Funnel {"MasterChief":{"BuyBooster":{"ShopGems":"Pancakes_0001"}}})"},
        {[&] {
             funnel.OnFunnelEvent({Type::Upgrades, Type::None, 120}, Type::PressBuyIAPButton, GemsShopItemType::Pack2);
         },
         R"(Funnel {"Upgrades":{"BuyUpgrades":{"PushButtonPack":"Pancakes_0001,gem_120,Pack2"}}})"},
        {[&] { funnel.OnFunnelEvent({}, Type::OpenGemsShop, GemsShopItemType::None); }, ""},
        {[&] { funnel.OnFunnelEventCloseGemsShop("OpenGemsShopFromTopBarMeta", 12); },
         R"(Funnel {"bank_window":{"status":{"lvl":"Pancakes_0001","source":"OpenGemsShopFromTopBarMeta","time":12}}})"},
        {[&] { Get<IInAppPurchaseAnalyticsEventObserver>().OnEvent(purchase); },
         R"(IAP {"Pancakes":{"pack":{"pack_2":{"level":"Pancakes_0030","currency":"4,99 €","idTransaction":"T1",)"
         R"("orderId":"O1"}}}})"},
        {[&] { Get<IInAppPurchaseAnalyticsEventObserver>().OnEvent({}); }, ""},
        {[&] { upgrades.OnEvent(KitchenNameType::Burgers, pan, 2, 500, 15); },
         R"(Upgrades {"Burgers":{"Pan_2":{"inlvl":"Pancakes_0030","coinsPrice":500,"Use_Gems":"15"}}})"},
        {[&] { upgrades.OnEvent(KitchenNameType::Burgers, pan, 3, 500, 0); },
         R"(Upgrades {"Burgers":{"Pan_3":{"inlvl":"Pancakes_0030","coinsPrice":500}}})"},
        {[&] { upgrades.OnEvent(KitchenNameType::Burgers, pan, 1, 500, 0); }, ""},
        {[&] { Get<IQuestsAnalyticsEventObserver>().OnEvent(KitchenNameType::Burgers, "quest.1", true); },
         R"(Quests {"BurgersQuests":{"quest.1":{"done":"Pancakes_0030"}}})"},
        {[&] { Get<IDialogueAnalyticsEventObserver>().OnEvent("Dialogues/dialog.1.4.2", false); },
         R"(Dialogs {"PancakesDialogs":{"DialogShow.1.4":{"Dialogues/dialog.1.4.2":"Pancakes_0030"}}})"},
        {[&] { Get<IDialogueAnalyticsEventObserver>().OnEvent("Dialogues/dialog.Cookies.4.2", true); },
         R"(Dialogs {"CookiesDialogs":{"DialogSkip.0.4":{"Dialogues/dialog.Cookies.4.2":"Pancakes_0030"}}})"},
        {[&] { Get<IDialogueAnalyticsEventObserver>().OnEvent("Dialogues/dialog.9.4.2", false); },
         R"(Dialogs {"9Dialogs":{"DialogShow.9.4":{"Dialogues/dialog.9.4.2":"Pancakes_0030"}}})"},
        {[&] { Get<IDialogueAnalyticsEventObserver>().OnEvent("Dialogues/dialog.4.2", false); }, ""},
        {[&] { Get<IEpisodeRewardAnalyticsEventObserver>().OnEvent(gifts, 3); },
         R"(ChapterReward {"Chapter 3":{"Reward":"Pancakes_0030,CoinsDistrict1_500,Gem_10,Gem_1,"}})"},
        {[&] { name.OnEvent(CharacterNameType::Puppy, true, false, true); },
         R"(InputName {"Pet":{"Last_lvl":"Pancakes_0030","Changed":"yes","Ok_btn":"no","Minimize":"yes"}})"},
        {[&] { rate.OnEvent(2, 5, false); },
         R"(RateUs {"Show_2":{"Last_lvl":"Pancakes_0012","Close":"no","4-5_stars":"5","1-3_stars":""}})"},
        {[&] { rate.OnEvent(2, 3, false); },
         R"(RateUs {"Show_2":{"Last_lvl":"Pancakes_0012","Close":"no","4-5_stars":"","1-3_stars":"3"}})"},
        {[&] { rate.OnEvent(3, 0, true); },
         R"(RateUs {"Show_3":{"Last_lvl":"Pancakes_0012","Close":"yes","4-5_stars":"","1-3_stars":""}})"},
        {[&] { town.OnFillProgressBar(30, 12, gifts); },
         R"(progress_bar {"lvl":"Pancakes_0012","bar":30,"bar_progress":12,"gift":"Gem : 10,CoinsDistrict1 : 500,Gem : 1"})"},
        {[&] { world.MetaGlobalMapButtonClick(false); },
         R"(global_map {"icon_click":{"lvl":"Pancakes_0030","tutorial":"no"}})"},
        {[&] {
             world.OpenGlobalMap(DistrictType::CookingCity);
             for (bool isLocked : {true, false, true}) world.DistrictMarkerClick(isLocked);
             world.CloseGlobalMap(DistrictType::CookingCity);
         },
         R"(global_map {"wnd_map":{"lvl":"Pancakes_0030",)"
         R"("result":{"from":"CookingCity","to":"CookingCity","clicks":2}}})"},
        {[&] { downloads.RaiseEvent(Type::Start, KitchenNameType::Burgers, WindowType::SelectLevelWindow); },
         R"(Download {"BurgersChain":{"Start":{"LevelID":"Pancakes_0030"}}})"},
        {[&] { downloads.RaiseEvent(Type::Complete, KitchenNameType::Pancakes, WindowType::MetagameQuestBook); },
         R"(Download {"PancakesQuestBook":{"Complete":{"LevelID":"Pancakes_0030"}}})"},
        {[&] { downloads.RaiseEvent(Type::Win, KitchenNameType::Pancakes, WindowType::MetagameQuestBook); }, ""},
        {[&] { Get<ITutorialAnalyticsEventObserver>().OnTutorialStepStartEvent(TutorialNameType::DailyGift, 2); },
         R"(Tutor {"DailyGift":{"Pancakes_0001":{"step_2":"start"}}})"},
        {[&] { Get<IVideoAdsAnalyticsEventObserver>().OnEvent(Type::LifeRestoreAds); },
         R"(VideoADS {"Pancakes":{"lifeRestoreADS":"Pancakes_0030"}})"},
        {[&] {
             Get<IBuyBoosterAnalyticsEventObserver>().BuyBooster(Type::BuyBoosterInLevel,
                                                                 KitchenBoosterType::ExtraTime);
         },
         R"(Pancakes {"Pancakes_0001":{"buyBoosters":{"inLevel":"+30 seconds"}}})"},
        {[&] { Get<ILivesAnalyticsEventObserver>().OnGetInfinityLives(60); },
         R"(infinity_lifes {"getting":{"lvl":"Pancakes_0030","duration":60}})"},
    };
    for (const Case& one : cases) {
        one.Report();
        EXPECT_EQ(TakeTold("events"), one.Told);
    }
}

TEST_F(Observers, FollowANewPlayerThroughHisFirstLessons) {
    Begin();
    TakeTold("events");
    auto& lesson = Get<IFirstSessionTutorialAnalyticsAdapter>();
    lesson.Init(TutorialNameType::TeachToCookPancake);
    lesson.OnNextStep();
    lesson.OnShow();
    lesson.OnMissClick();
    lesson.OnMissClick();
    lesson.OnNextStep();
    lesson.OnShow();
    lesson.OnMinimize();
    lesson.OnNextStep();
    EXPECT_EQ(TakeTold("events"), R"(FirstSession {"Tutorial_1_Step_1":{"Show":"yes"}}
FirstSession {"Tutorial_1_Step_1":{"Minimize":"no"}}
FirstSession {"Tutorial_1_Step_1":{"TapsCount":"3"}}
FirstSession {"Tutorial_1_Step_2":{"Show":"yes"}}
FirstSession {"Tutorial_1_Step_2":{"Minimize":"yes"}}
FirstSession {"Tutorial_1_Step_2":{"TapsCount":"1"}})");
    lesson.Init(TutorialNameType::Likes); // nobody measures it
    lesson.OnNextStep();
    lesson.OnShow();
    EXPECT_EQ(TakeTold("events"), "");
}

TEST(AnalyticsWords, StayAsTheyWere) {
    EXPECT_EQ(AnalyticsBuildHelper::GetLevelName(KitchenNameType::Burgers, 7), "Burgers_0007");
    EXPECT_EQ(AnalyticsBuildHelper::GetLevelName(KitchenNameType::Burgers, 12345), "Burgers_12345");
    EXPECT_EQ(AnalyticsBuildHelper::GetAnalyticLevelType(LevelType::Alternative), "altrenative");
    EXPECT_EQ(AnalyticsBuildHelper::BuildRewards({{ShopProductType::Gem, 10},
                                                  {ShopProductType::DoublePriceBooster, 30, ShopProductUnit::Minutes},
                                                  {ShopProductType::ExtraTimeBooster, 1}}),
              "Gem : 10,bb_MasterCheef_30 : 1,+30 seconds : 1");
    EXPECT_EQ(AnalyticsBuildHelper::BuildRewards({}), "");
}

/// The first pan is bought in grades, the second one has all; a name that comes twice counts once.
TEST_F(Observers, TellWhichAppliancesThePlayerHas) {
    Begin();
    struct Shop final : IUpgradeShopGradeInfoModelProvider {
        KitchenUpgradeShopModel Pancakes;
        const KitchenUpgradeShopModel* GetKitchenUpgradeShopModel(KitchenNameType kitchen) override {
            return kitchen == KitchenNameType::Pancakes ? &Pancakes : nullptr;
        }
    } shop;
    auto& owned = Get<IMainUserDishwareProvider>();
    owned.GetDishwareCommandData(KitchenDishware::PanPancakes, DishwareCommandType::Cooking).NewGrade = 2;
    shop.Pancakes.Upgrades = {
        {"Pan", {{KitchenDishware::PanPancakes, DishwareCommandType::Cooking}}, {{3, 900}, {1, 0}}},
        {"Pan", {}, {}},
        {"BestPan", {{KitchenDishware::PanPancakes, DishwareCommandType::Cooking}}, {{1, 0}, {2, 500}}},
        {"Empty", {}, {{1, 0}}},
    };
    HeardLog lines;
    UserUpgradeDishwareAnalyticsProvider upgrades(shop, owned);
    EXPECT_EQ(upgrades.GetUpgrades(KitchenNameType::Pancakes), "Pan_2, BestPan_MAX, Empty_");
    EXPECT_EQ(lines.Count("Duplicates dishware with name Pan"), 1);
    EXPECT_EQ(upgrades.GetUpgrades(KitchenNameType::Burgers), "");
}
