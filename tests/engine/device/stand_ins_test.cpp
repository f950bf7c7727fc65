#include "engine/base/dates.h"
#include "engine/base/frame_clock.h"
#include "engine/data/files.h"
#include "engine/data/temporary_folder.h"
#include "engine/device/application_info.h"
#include "engine/device/stand_ins/analytics_recorder.h"
#include "engine/device/stand_ins/local_reachability.h"
#include "engine/device/stand_ins/local_remote_settings.h"
#include "engine/device/stand_ins/local_server.h"
#include "engine/device/stand_ins/local_store.h"

#include <gtest/gtest.h>

namespace {

struct OutsideServices : testing::Test, Living {
    TemporaryFolder Folder;
    StandIns Switches;

    static void Frame(float seconds = 0.1f) {
        FrameClock::Advance(seconds);
        TaskClock::Step();
    }
};

} // namespace

TEST_F(OutsideServices, WorkUnlessTheSettingsFileSaysOtherwise) {
    struct Case {
        const char* Text;
        bool NoInternet;
        ::PurchaseResult PurchaseResult;
    };
    std::string path = Folder / "localSettings.json";
    EXPECT_FALSE(StandIns::OfFile(path).NoInternet);
    for (auto [text, noInternet, purchase] :
         {Case{R"({"IsCheatEnabled":true})", false, PurchaseResult::Ask},
          Case{R"({"IsCheatEnabled":true, "StandIns":{"NoInternet":true, "PurchaseResult":2}})", true,
               PurchaseResult::Fail},
          Case{R"({"StandIns":{"NoInternet":"perhaps"}})", false, PurchaseResult::Ask},
          Case{"{", false, PurchaseResult::Ask}}) {
        WriteFile(path, text);
        StandIns read = StandIns::OfFile(path);
        EXPECT_EQ(read.NoInternet, noInternet) << text;
        EXPECT_EQ(read.PurchaseResult, purchase) << text;
    }
}

TEST_F(OutsideServices, OfTheWebAnswerFromAFolder) {
    WriteFile(Folder / "version.txt", "12");
    WriteFile(Folder / "answers.json", R"({
        "https://game.invalid/version": {"File": "version.txt", "Headers": {"X-Kind": "number"}},
        "https://game.invalid/gone": {"Status": 410},
        "https://game.invalid/slow": {"Delay": 0.25},
        "https://game.invalid/lost": {"File": "no such file"}
    })");
    LocalServer server(Switches, Folder / ".");
    server.AddHandler("https://scores.invalid", [](const WebRequest& request) {
        if (request.Body == "bad") throw std::runtime_error("bad request");
        return WebAnswer{.Status = 200, .Body = "heard " + request.Body};
    });
    struct Case {
        const char* Address;
        const char* Body;
        WebResult Result;
        int Status;
        const char* Answer;
    };
    for (auto [address, body, result, status, expected] :
         {Case{"https://game.invalid/version?player=7", "", WebResult::Success, 200, "12"},
          Case{"https://game.invalid/gone", "", WebResult::ProtocolError, 410, ""},
          Case{"https://game.invalid/lost", "", WebResult::ProtocolError, 500, ""},
          Case{"https://game.invalid/other", "", WebResult::ProtocolError, 404, ""},
          Case{"https://scores.invalid/api/5", "x", WebResult::Success, 200, "heard x"},
          Case{"https://scores.invalid?page=2", "x", WebResult::Success, 200, "heard x"},
          Case{"https://scores.invalid/api/5", "bad", WebResult::ProtocolError, 500, ""},
          Case{"https://scores.invalid.example/", "", WebResult::ProtocolError, 404, ""}}) {
        WebExchange exchange = server.Send({.Address = address, .Body = body});
        EXPECT_FALSE(exchange.IsDone()) << "an answer never comes inside the call";
        Frame();
        EXPECT_EQ(exchange.Answer().Result, result) << address;
        EXPECT_EQ(exchange.Answer().Status, status) << address;
        EXPECT_EQ(exchange.Answer().Body, expected) << address;
    }
    EXPECT_EQ(server.Calls.All().front(), "GET https://game.invalid/version");

    Switches.ServerDelay = 0.1f;
    WebExchange slow = server.Send({.Address = "https://game.invalid/slow"});
    WebExchange late = server.Send({.Address = "https://game.invalid/slow", .TimeOut = 0.2f});
    for (int i = 0; i < 3; i++) Frame();
    EXPECT_EQ(late.Answer().Error, "Request timeout");
    EXPECT_FALSE(slow.IsDone());
    Frame();
    EXPECT_TRUE(slow.Answer().IsSuccess());
}

TEST_F(OutsideServices, AnswerToTheAddressesThatShipWithTheGame) {
    LocalServer server(Switches, (std::filesystem::path(__FILE__) / "../../../../assets/server").lexically_normal());
    std::string folder = "https://game.invalid/brasswick/";
    for (const std::string& address :
         {std::string("https://game.invalid/"), folder + "Test.txt", std::string("https://game.invalid/time/5"),
          folder + "Android/ForceUpdate/ForceUpdateVersion.json",
          folder + "Android/ForceUpdate/DevelopForceUpdateVersion.json"}) {
        WebExchange exchange = server.Send({.Address = address});
        Frame();
        EXPECT_TRUE(exchange.Answer().IsSuccess()) << address;
        if (address.ends_with("Version.json")) EXPECT_GE(std::stoi(exchange.Answer().Body), 1) << address;
    }
}

TEST_F(OutsideServices, FailAsTheirSwitchesSay) {
    WriteFile(Folder / "answers.json", R"({"https://time.invalid/": {}})");
    LocalServer server(Switches, Folder / ".");
    LocalReachability reachability(Switches);
    auto ask = [&] {
        WebExchange exchange = server.Send({.Address = "https://time.invalid/"});
        Frame();
        return exchange.Answer();
    };
    EXPECT_EQ(reachability.State(), ReachabilityState::Local);
    EXPECT_TRUE(ask().Header("Date").ends_with(" GMT"));
    Switches.NoServerTime = true;
    EXPECT_TRUE(ask().IsSuccess());
    EXPECT_EQ(ask().Header("Date"), "");
    Switches.NoInternet = true;
    EXPECT_EQ(reachability.State(), ReachabilityState::None);
    EXPECT_EQ(ask().Result, WebResult::ConnectionError);
}

TEST_F(OutsideServices, HaveRemoteSettingsOnlyWithTheirFile) {
    LocalRemoteSettings settings(Switches, Folder / ".");
    std::vector<RemoteSettingsOrigin> origins;
    struct Facade : Living {
        std::vector<RemoteSettingsOrigin>* Origins;
        void OnFetched(RemoteSettingsOrigin origin) { Origins->push_back(origin); }
    } facade;
    facade.Origins = &origins;
    settings.Fetched().Subscribe(&facade, &Facade::OnFetched);
    auto fetch = [&] {
        settings.Fetch({{"Version", "default"}});
        Frame();
        return settings.Text("VersionName", "none");
    };
    EXPECT_EQ(fetch(), "none");
    WriteFile(Folder / "RemoteSettings.json", R"({"VersionName": "summer"})");
    EXPECT_EQ(fetch(), "summer");
    Switches.NoInternet = true;
    EXPECT_EQ(fetch(), "summer");
    EXPECT_EQ(origins,
              (std::vector{RemoteSettingsOrigin::Default, RemoteSettingsOrigin::Remote, RemoteSettingsOrigin::Cached}));
    EXPECT_EQ(settings.Calls.Count(R"(Fetch {"Version":"default"})"), 3U);
}

namespace {

struct TestStore : OutsideServices, PurchaseDialog {
    std::optional<LocalStore> Shop;
    std::string Log;
    std::vector<std::string> Ids;
    std::function<void(PurchaseResult)> Answer;

    void Ask(const StoreProduct& product, const StorePrice& price,
             std::function<void(PurchaseResult)> answer) override {
        Log += fmt::format("{} for {}? ", product.Id, price.Text);
        Answer = std::move(answer);
    }
    void Open() {
        Shop.emplace(Switches, *this, Folder / "store.json");
        Shop->Ready().Subscribe(this, [this](bool isOpen) { Log += isOpen ? "open " : "closed "; });
        Shop->Failed().Subscribe(this, [this](const std::string& id) { Log += "no " + id + " "; });
        Shop->Bought().Subscribe(this, [this](const StorePurchase& purchase) {
            Log += "paid " + purchase.ProductId + " ";
            Ids.push_back(purchase.TransactionId);
        });
        Shop->Start({{"box", 0.99f}, {"jar", 9.99f}});
        Frame(LocalStore::StartSeconds);
    }
    std::string Taken() {
        Frame(LocalStore::PaymentSeconds);
        return std::exchange(Log, "");
    }
};

} // namespace

TEST_F(TestStore, AnswersEveryPurchaseOnce) {
    Open();
    EXPECT_EQ(Taken(), "open ");
    EXPECT_EQ(Shop->PriceOf("jar")->Text, "$9.99");
    EXPECT_EQ(Shop->PriceOf("jar")->Amount, 9.99);
    EXPECT_FALSE(Shop->PriceOf("fish"));
    Shop->Buy("fish");
    EXPECT_EQ(Log, ""); // never inside the call
    EXPECT_EQ(Taken(), "no fish ");
    for (auto [result, end] : {std::pair{PurchaseResult::Fail, "no box "},
                               {PurchaseResult::Cancel, "no box "},
                               {PurchaseResult::Buy, "paid box "}}) {
        Shop->Buy("box");
        EXPECT_EQ(Taken(), "box for $0.99? ");
        Shop->Buy("jar"); // while the other one runs
        EXPECT_EQ(Taken(), "no jar ");
        Answer(result);
        EXPECT_EQ(Log, "");
        EXPECT_EQ(Taken(), end);
    }
    for (auto [result, end] : {std::pair{PurchaseResult::Buy, "paid jar "}, {PurchaseResult::Fail, "no jar "}}) {
        Switches.PurchaseResult = result;
        Shop->Buy("jar");
        EXPECT_EQ(Taken(), end);
    }
    Switches = {.NoInternet = true};
    Shop->Buy("box");
    EXPECT_EQ(Taken(), "no box ");
    Switches = {.NoStore = true};
    Open();
    Shop->Buy("box");
    EXPECT_EQ(Taken(), "closed no box ");
}

TEST_F(TestStore, HandsOutAgainWhatWasNotConfirmed) {
    Open();
    Shop->Buy("box");
    Answer(PurchaseResult::Buy); // and the game is killed
    Log = "";
    Open();
    EXPECT_EQ(Taken(), "open paid box ");
    Open();
    EXPECT_EQ(Taken(), "open paid box ");
    ASSERT_EQ(Ids.size(), 2u);
    EXPECT_EQ(Ids[0], Ids[1]);
    Shop->Confirm(Ids[0]);
    Open();
    EXPECT_EQ(Taken(), "open ");
    Switches.PurchaseResult = PurchaseResult::Buy;
    Shop->Buy("box");
    EXPECT_EQ(Taken(), "paid box ");
    EXPECT_NE(Ids[2], Ids[0]);
}

TEST_F(OutsideServices, KeepWhatIsReportedToThem) {
    ApplicationInfo::SetPlayerFolder(Folder / "player");
    std::optional<AnalyticsRecorder> recorder(Switches);
    recorder->Record("progression", "LevelUp", {{"Level", 3}, {"Won", ValueList{"a \"b\"", 0.5f, true, {}}}});
    EXPECT_EQ(recorder->Calls.All().back(), R"(progression LevelUp {"Level":3,"Won":["a \"b\"",0.5,true,null]})");
    EXPECT_FALSE(std::filesystem::exists(Folder / "player/analytics.jsonl"));
    Switches.WriteAnalytics = true;
    recorder->Record("social", "ActivateApp");
    recorder.reset(); // the file is written by then
    EXPECT_EQ(ReadFile(Folder / "player/analytics.jsonl"),
              "{\"Service\":\"social\",\"Operation\":\"ActivateApp\",\"Arguments\":{}}\n");
}
