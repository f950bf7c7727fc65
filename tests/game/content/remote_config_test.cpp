#include "game/scenes/start/remote_config.h"

#include "engine/device/stand_ins/local_remote_settings.h"
#include "engine/device/stand_ins/local_server.h"
#include "game/analytics/observers/remote_config_observer.h"
#include "game/scenes/start/start_screen_controller.h"
#include "game/storage/user_settings.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

struct ServiceByHand final : RemoteSettings {
    std::map<std::string, std::string, std::less<>> Texts;
    std::string Environment = "release";
    int Asked = 0;

    void ChooseEnvironment(std::string_view id) override { Environment = id; }
    void Fetch(const ValueMap&) override { Asked++; }
    Event<RemoteSettingsOrigin>& Fetched() override { return _fetched; }
    std::string Text(std::string_view key, std::string_view otherwise) override {
        auto text = Texts.find(key);
        return text == Texts.end() ? std::string(otherwise) : text->second;
    }

private:
    Event<RemoteSettingsOrigin> _fetched;
};

/// "Configs_check=1 v2" for each report, without what all of them have in common.
struct ToldAnalytics final : IRemoteConfigFacadeAnalyticsObserver {
    std::string Told;
    void SendLoadLevelEvent(AnalyticsEventType subEvent, bool value) override { Add(subEvent, value, ""); }
    void SendLoadLevelEvent(AnalyticsEventType subEvent, bool value, const std::string& version) override {
        Add(subEvent, value, version);
    }
    void SendABTestEvent(const std::string& version) override { Told += "group=" + version + " "; }

private:
    void Add(AnalyticsEventType subEvent, bool value, const std::string& version) {
        std::string name = NameOf(subEvent);
        Told += fmt::format("{}={}{} ", name.substr(name.find('_') + 1), value ? 1 : 0,
                            version.empty() ? "" : "/" + version);
    }
};

struct ScreenByHand final : IStartScreenController {
    int TimesGoneOn = 0;
    void ShowProgress(float) override {}
    void LoadNextScene() override { TimesGoneOn++; }
    bool IsActive() const override { return true; }

protected:
    Event<>* PlayClick() override { return nullptr; }
};

struct RemoteConfig : PlayedGame {
    HeardLog Lines;
    ServiceByHand Service;
    ToldAnalytics Analytics;
    ScreenByHand Screen;
    int Documents = 0; // that were asked for

    void SetUp() override {
        Services().Replace<LocalRemoteSettings, ServiceByHand>(Service);
        Services().Replace<RemoteConfigFacadeAnalyticsObserver, ToldAnalytics>(Analytics);
        Services().Replace<StartScreenController, ScreenByHand>(Screen);
    }
    LocalServer& Web() { return Services().Get<LocalServer>(); }
    /// Runs it once in a new start of the game; gives the version that the player has then.
    std::string Run(std::optional<RemoteSettingsOrigin> origin, const std::string& version, const std::string& path) {
        Application::End();
        Open();
        SetUp();
        Begin();
        Web().AddHandler("https://docs.invalid", [this](const WebRequest& request) {
            Documents++;
            std::string name = request.Address.substr(request.Address.rfind('/') + 1);
            if (name == "shop")
                return WebAnswer{.Status = 200, .Body = R"([{"Type": 64, "Json": "{}"}, {"Type": 4, "Json": "{"}])"};
            if (name == "broken") return WebAnswer{.Status = 200, .Body = "<html>"};
            if (name == "error") return WebAnswer{.Status = 200, .Body = "error"};
            return WebAnswer{.Status = 404};
        });
        Documents = 0;
        Screen.TimesGoneOn = 0;
        Analytics.Told.clear();
        Service.Texts = {{"VersionName", version}, {"ConfigsPath", path}};
        struct Shop : Living {
        } shop;
        Services().Get<ISignalBusFire<RemoteConfigLoadSignal>>().OnFire().Subscribe(
            &shop, [](auto&, const RemoteConfigLoadSignal&) { throw std::runtime_error("no goods"); });
        bool isDone = false;
        Services().Get<IRemoteConfigFacade>().Initialize([&] { isDone = true; });
        if (origin) Service.Fetched()(*origin);
        EXPECT_TRUE(PassUntil([&] { return isDone; })) << version << " " << path;
        EXPECT_EQ(Screen.TimesGoneOn, 1);
        if (origin) Service.Fetched()(*origin); // an answer after the end changes nothing
        return Services().Get<IUserSettingsProvider>().ConfigVersion();
    }
};

using Origin = RemoteSettingsOrigin;

} // namespace

TEST_F(RemoteConfig, BringsAVersionOnceAndOnlyWhole) {
    struct Case {
        const char* Story;
        std::optional<Origin> Answer;
        const char *Version, *Path, *Saved, *Told;
        int Documents;
    };
    for (const Case& one : {
             Case{"no answer in time", {}, "v1", "https://docs.invalid/shop", "", "Ping_Server_Engine=0 ", 0},
             Case{"only what is cached", Origin::Cached, "v1", "https://docs.invalid/shop", "", "", 0},
             Case{"a new version", Origin::Remote, "v1", "https://docs.invalid/shop", "v1",
                  "Ping_Server_Engine=1 Configs_check=1/v1 group=v1 StartDownload=1/v1 Ping_Server_Conf=1 "
                  "FinishDownload=1/v1 Minimize=0 ",
                  1},
             Case{"the same one", Origin::Remote, "v1", "https://docs.invalid/shop", "v1",
                  "Ping_Server_Engine=1 Configs_check=0/v1 ", 0},
             Case{"no document", Origin::Remote, "v2", "https://docs.invalid/gone", "v1",
                  "Ping_Server_Engine=1 Configs_check=1/v2 group=v2 StartDownload=1/v2 Ping_Server_Conf=0 "
                  "StartDownload=0 FinishDownload=0 ",
                  1},
             Case{"a document that is none", Origin::Remote, "v2", "https://docs.invalid/broken", "v1",
                  "Ping_Server_Engine=1 Configs_check=1/v2 group=v2 StartDownload=1/v2 Ping_Server_Conf=1 "
                  "FinishDownload=1/v2 Minimize=0 ",
                  1},
             Case{"the server says so itself", Origin::Remote, "v2", "https://docs.invalid/error", "v1",
                  "Ping_Server_Engine=1 Configs_check=1/v2 group=v2 StartDownload=1/v2 Ping_Server_Conf=1 "
                  "FinishDownload=0 ",
                  1},
             Case{"no address", Origin::Remote, "v2", " ", "v1", "Ping_Server_Engine=1 Configs_check=1/v2 group=v2 ",
                  0},
             Case{"back to what has shipped", Origin::Remote, "default", "", "default",
                  "Ping_Server_Engine=1 Configs_check=0/default ", 0},
         }) {
        SCOPED_TRACE(one.Story);
        EXPECT_EQ(Run(one.Answer, one.Version, one.Path), one.Saved);
        EXPECT_EQ(Analytics.Told, one.Told);
        EXPECT_EQ(Documents, one.Documents);
    }
    // The broken half of the first document has not kept the other one from being written.
    DatabaseReader shop =
        Services().Get<Database>().Select("SELECT Json FROM ConfigDatabaseModel WHERE ConfigType = 30");
    EXPECT_TRUE(shop.Next());
    EXPECT_EQ(Lines.Count("Import config Levels failed."), 1);
}
