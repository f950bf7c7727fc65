// Which service hears what, and what none of them may ever tell.
#include "engine/data/files.h"
#include "engine/device/analytics_services.h"
#include "engine/device/application_info.h"
#include "engine/device/stand_ins/recorded_services.h"
#include "game/analytics/analytics_adapter.h"
#include "game/analytics/purchase_analytics.h"
#include "game/economy/purchases/in_app_purchases.h"
#include "game/storage/user_data.h"
#include "game/storage/user_settings.h"
#include "tests/game/analytics/told_services.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

struct AnalyticsServices : PlayedGame {
    HeardLog Lines;

    void WriteSettings() const {
        WriteFile(Player / "analyticsServices.json", R"({
            "Progression": {"ApplicationId": "secret1", "ApplicationSecret": "secret2"},
            "TokenAttribution": {"AppToken": "secret3", "EventTokens": {"Win": "secret4", "Purchase": "secret5"}},
            "PurchaseAttribution": {"DeveloperKey": "secret6", "StoreId": "secret7"}})");
    }
    static void Send(AnalyticsEventType type, const ValueMap& parameters) {
        Services().Get<IAnalyticsAdapterComposite>().SendEvent(type, parameters);
    }
};

/// Knows a link by which the player has come.
struct LinkedSocialService final : SocialService {
    AppLink Link;
    std::string Logged;
    bool Fails = false;
    void Initialize(std::function<void()> onDone) override { onDone(); }
    bool IsInitialized() const override { return true; }
    void ActivateApp() override {}
    void FetchDeferredAppLink(std::function<void(const AppLink*)> onDone) override { onDone(&Link); }
    void LogPurchase(float, std::string_view, const ValueMap&) override {}
    void LogAppEvent(std::string_view name, const ValueMap& parameters) override {
        if (Fails) throw std::runtime_error("the social service has failed");
        Logged += fmt::format("{} {}", name, JsonOf(parameters));
    }
};

} // namespace

TEST_F(AnalyticsServices, HearEachTheirPartOfAnEvent) {
    WriteSettings();
    Begin();
    TakeTold();
    struct Case {
        AnalyticsEventType Type;
        ValueMap Parameters;
        const char* Told;
    };
    using Type = AnalyticsEventType;
    const ValueMap info{{"gemPrice", 5}, {"rewardType", "HP"}, {"rewardCount", 3}};
    const Case cases[] = {
        {Type::StartLevel, {}, R"(events Pancakes {})"},
        {Type::Win,
         {{"Burgers_0042", ValueMap{{"win", ValueMap{{"coinsAll", 90}}}}}},
         R"(events Pancakes {"Burgers_0042":{"win":{"coinsAll":90}}}
progression EndProgression {"Id":"Burgers_0042","Success":true,"Earned":{"coins":90}}
progression LevelUp {"Level":1,"Balances":{"CoinsDistrict1":300,"Gems":10,"Stars":0}}
tokens Win {})"},
        {Type::Fail,
         {{"Burgers_0042", ValueMap{{"fail", ValueMap{{"Reason", "out"}}}}}},
         R"(events Pancakes {"Burgers_0042":{"fail":{"Reason":"out"}}}
progression EndProgression {"Id":"Burgers_0042","Success":false,"Earned":{}})"},
        {Type::GemsSpend,
         {{"lifes", "Burgers_0042"}, {"additionalInfo", info}},
         R"(events GemsSpend {"lifes":"Burgers_0042","additionalInfo":{"gemPrice":5,"rewardType":"HP","rewardCount":3}}
progression Purchase {"Id":"lifes","Type":"HP","Amount":3,"Price":{"gems":5}})"},
        {Type::GemsSpend,
         {{"upgrades_levels", "Burgers_0042"}},
         R"(events GemsSpend {"upgrades_levels":"Burgers_0042"})"},
        {Type::Upgrades,
         {{"Burgers", ValueMap{{"Pan_2", ValueMap{{"coinsPrice", 500}, {"Use_Gems", "15"}}}}}},
         R"(events Upgrades {"Burgers":{"Pan_2":{"coinsPrice":500,"Use_Gems":"15"}}}
progression Purchase {"Id":"Burgers_Pan_2","Type":"upgrades","Amount":1,"Price":{"coins":500,"gems":15}})"},
        {Type::infinity_lifes,
         {{"getting", ValueMap{{"lvl", "Burgers_0042"}, {"duration", 60}}}},
         R"(events infinity_lifes {"getting":{"lvl":"Burgers_0042","duration":60}}
progression infinity_lifes {"lvl":"Burgers_0042","duration":60})"},
        {Type::OfferSystem, {{"a", 1}}, R"(events smartoffers {"a":1})"},
    };
    for (const Case& one : cases) {
        Send(one.Type, one.Parameters);
        EXPECT_EQ(TakeTold(), one.Told);
    }
}

TEST_F(AnalyticsServices, CountAPurchaseOnce) {
    WriteSettings();
    Begin();
    Pass(0.1f);
    TakeTold();
    InAppPurchaseModel product;
    product.BasePrice = 4.5f;
    PurchaseInfo purchase;
    purchase.ProductId = "gems";
    purchase.TransactionId = "T1";
    purchase.OrderId = "O1";
    purchase.PurchasePrice = 4.99f;
    purchase.PurchaseCurrency = "EUR";
    purchase.InAppModel = &product;
    Services().Get<IAnalyticsAdapterComposite>().SendPurchaseEvent(purchase, {{"a", 1}});
    Services().Get<IAppsFlyerEventObserver>().OnEvent(purchase);
    EXPECT_EQ(TakeTold(), R"(social Purchase {"Amount":4.5,"Currency":"USD","Parameters":{"a":1}}
tokens Purchase {"Amount":4.99,"Currency":"EUR","TransactionId":"T1"}
purchases af_purchase {"af_revenue":"4.99","af_currency":"EUR","af_content_id":"T1","af_quantity":"1","af_order_id":"O1","product id":"gems"})");
    purchase.TransactionId = "T2";
    Services().Get<IAppsFlyerEventObserver>().OnEvent(purchase);
    EXPECT_TRUE(TakeTold().starts_with("purchases af_purchase"));
}

TEST_F(AnalyticsServices, AreNotUsedWithoutTheirSettings) {
    for (const char* settings : {"", "{\"Progression\": {\"ApplicationSecret\": \"secret2\"", "{}"}) {
        SCOPED_TRACE(settings);
        WriteFile(Player / "analyticsServices.json", settings);
        Begin();
        TakeTold();
        Send(AnalyticsEventType::Win, {{"Burgers_0042", ValueMap{{"win", ValueMap{{"coinsAll", 90}}}}}});
        EXPECT_EQ(TakeTold(), R"(events Pancakes {"Burgers_0042":{"win":{"coinsAll":90}}})");
        EXPECT_EQ(Services().Get<IUserDataProvider>().AnalyticsID(), ApplicationInfo::InstallationId());
        Application::End();
        Open();
    }
    EXPECT_EQ(Lines.Count("secret"), 0);
}

TEST_F(AnalyticsServices, StartWithTheGame) {
    auto started = [this] {
        Begin();
        std::string told = TakeTold();
        Application::End();
        Open();
        return told.substr(0, told.find("\nevents"));
    };
    EXPECT_EQ(started().find("progression"), std::string::npos) << "its pushes are switched on without it";
    WriteSettings();
    std::string told = started();
    size_t start = told.find("progression Start "), pushes = told.find("progression SwitchOnPushes");
    EXPECT_TRUE(start < pushes && pushes != std::string::npos) << told;
}

TEST_F(AnalyticsServices, SayWhereThePlayerComesFrom) {
    WriteSettings();
    Begin();
    Services().Get<TokenAttribution>().AttributionChanged()({{"network", "N"}, {"costAmount", 1.5f}, {"else", 1}});
    EXPECT_EQ(Lines.Count("Attribution changed\ntrackerToken = \ntrackerName = \nnetwork = N\ncampaign = \nadgroup = "
                          "\ncreative = \nclickLabel = \nadid = \ncostCurrency = \ncostAmount = 1.5\ncostType = "),
              1);
    TakeTold();
    Services().Get<PurchaseAttribution>().NewsArrived()(AttributionNews::AppOpenAttributionFailure, "late");
    EXPECT_EQ(TakeTold(), R"(purchases Log {"Tag":"onAppOpenAttributionFailure","Text":"late"})");
}

TEST_F(AnalyticsServices, NeverTellTheirSecrets) {
    WriteSettings();
    Begin();
    Services().Get<StandIns>().WriteAnalytics = true;
    PressPlay();
    Send(AnalyticsEventType::Win, {{"Burgers_0042", ValueMap{{"win", ValueMap{{"coinsAll", 90}}}}}});
    EXPECT_EQ(TakeTold().find("secret"), std::string::npos);
    Application::End();
    std::string written = ReadFile(Player / "analytics.jsonl");
    EXPECT_NE(written.find("Burgers_0042"), std::string::npos);
    EXPECT_EQ(written.find("secret"), std::string::npos);
    EXPECT_EQ(Lines.Count("secret"), 0);
    Open();
}

TEST_F(AnalyticsServices, HearNothingWhileAnalyticsIsOff) {
    WriteFile(Player / "localSettings.json", "{}");
    Begin();
    TakeTold();
    Send(AnalyticsEventType::Win, {{"a", 1}});
    EXPECT_EQ(TakeTold(), "");
    EXPECT_EQ(Lines.Count("Analytics event"), 0);
}

TEST_F(AnalyticsServices, LearnByWhichLinkThePlayerHasCome) {
    WriteSettings();
    for (bool hasTarget : {false, true}) {
        SCOPED_TRACE(hasTarget);
        LinkedSocialService social;
        if (hasTarget) social.Link.TargetUrl = "game://" + std::string(10000, 'x');
        Services().Replace<RecordedSocialService>(social);
        Begin();
        EXPECT_EQ(Services().Get<IUserSettingsProvider>().FromDeepLink(), hasTarget);
        std::string event = R"(InstallSource {"appLinkData":"game://)" + std::string(493, 'x') + "\"}";
        EXPECT_EQ(social.Logged, hasTarget ? event : "");
        EXPECT_EQ(TakeTold().find("events " + event) != std::string::npos, hasTarget);
        Services().Get<TokenAttribution>().LinkOpened()("game://again");
        EXPECT_EQ(Lines.Count("Opened by the link game://again"), 1);
        Lines.Taken();
        Application::End();
        Open();
    }
}

TEST_F(AnalyticsServices, MayFailOverALink) {
    LinkedSocialService social;
    social.Link.TargetUrl = "game://";
    social.Fails = true;
    Services().Replace<RecordedSocialService>(social);
    Begin();
    EXPECT_EQ(Lines.Count("the social service has failed"), 1);
    EXPECT_FALSE(Services().Get<IUserSettingsProvider>().FromDeepLink());
}
