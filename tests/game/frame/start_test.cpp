#include "engine/base/translations.h"
#include "engine/data/preferences.h"
#include "engine/device/device_events.h"
#include "engine/device/stand_ins/local_server.h"
#include "game/analytics/observers/first_session_observers.h"
#include "game/analytics/observers/user_observers.h"
#include "game/content/download/asset_bundle_cleaner.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/frame/scenes/load_scene.h"
#include "game/frame/settings/servers_config.h"
#include "game/level/level_progress.h"
#include "game/running_level/level_controller.h"
#include "game/scenes/start/force_update.h"
#include "game/scenes/start/remote_config.h"
#include "game/scenes/start/start_screen.h"
#include "game/scenes/start/start_screen_controller.h"
#include "game/storage/database_files.h"
#include "tests/game/full_disk.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

/// A player who has begun already: level 5 waits for him.
class SomeProgress final : public IDistrictLevelProgressProvider {
public:
    SomeProgress() { _progress.MaxAvailableLevel = 5; }
    DistrictLevelProgressModel& GetUserProgress(DistrictType) override { return _progress; }
    void SaveProgress(DistrictLevelProgressModel&) override {}
    void Save() override {}

private:
    DistrictLevelProgressModel _progress;
};

struct Start : PlayedGame {
    SomeProgress Progress;
    HeardLog Lines;

    void BeginInTown() {
        Services().Replace<DistrictLevelProgressProvider>(Progress);
        BeginWithConsent();
    }
    static void BeginWithConsent() {
        Game::Begin();
        Services().Get<Preferences>().SetNumber(StartScreen::KEY, 1);
    }
    static void Answer(const std::string& version) {
        auto& web = Services().Get<LocalServer>();
        web.AddHandler("https://game.invalid/brasswick/Android/ForceUpdate",
                       [version](const WebRequest&) { return WebAnswer{.Status = 200, .Body = version}; });
    }
    bool PassUntilSeen(std::string_view path) {
        return PassUntil([=] { return Seen(path) != nullptr; });
    }
};

} // namespace

TEST_F(Start, AsksANewPlayerOnce) {
    Begin();
    ASSERT_TRUE(PassUntilSeen("Accept"));
    Pass(5);
    EXPECT_EQ(CurrentScene(), SceneType::Start);
    EXPECT_FALSE(Seen("Buttons/Play"));
    Tap("Accept");
    ASSERT_TRUE(PassUntilSeen("Buttons/Play"));
    EXPECT_EQ(CurrentScene(), SceneType::Core);
    EXPECT_TRUE(Services().Get<IStartScreenController>().IsActive());
    Tap("Buttons/Play");
    Pass(0.5f); // it fades
    EXPECT_FALSE(Seen("StartScreen"));
    EXPECT_FALSE(Services().Get<IStartScreenController>().IsActive());

    Restart();
    ASSERT_TRUE(PassUntilSeen("Buttons/Play"));
    EXPECT_FALSE(Seen("Consent"));
}

// ---- Whatever goes wrong, there is a way on.

namespace {

int failures = 0; // the log writes one that repeats only once a second

template <class Service>
struct Failing : Service {
    [[noreturn]] static void Fail() {
        failures++;
        throw std::runtime_error("this step has failed");
    }
};
struct NoCleaner final : Failing<IAssetBundleCleaner> {
    Task<> CleanCachedBundlesAsync() override {
        Fail();
        co_return;
    }
};
struct NoInspector final : Failing<IForceUpdateInspector> {
    Task<bool> InspectServerVersion() override {
        Fail();
        co_return false;
    }
};
struct NoDeviceInfo final : Failing<IUserDeviceAnalytics> {
    void SendDeviceInfo() override { Fail(); }
};
struct NoRemoteConfig final : Failing<IRemoteConfigFacade> {
    void Initialize(std::function<void()>) override { Fail(); }
    bool ConfigChecked() const override { return false; }
};
struct NoFileState final : Failing<IKitchenResourcesStateProvider> {
    bool IsResourcesLoaded(KitchenNameType) const override { return true; }
    bool IsResourcesLoaded(const AssetReference&) const override { return true; }
    Task<> RefreshCache() override {
        Fail();
        co_return;
    }
};
struct NoLevel final : Failing<ILevelController> {
    void Initialize() override { Fail(); }
};
struct NoProgress final : Failing<IDistrictLevelProgressProvider> {
    DistrictLevelProgressModel& GetUserProgress(DistrictType) override { Fail(); }
    void SaveProgress(DistrictLevelProgressModel&) override { Fail(); }
    void Save() override { Fail(); }
};

} // namespace

TEST_F(Start, LeadsToPlayWhicheverStepFails) {
    using Break = void (*)(Container&);
    const std::pair<const char*, Break> steps[] = {
        {"cleaning", [](Container& services) { services.Replace<AssetBundleCleaner, NoCleaner>(); }},
        {"force update", [](Container& services) { services.Replace<ForceUpdateInspector, NoInspector>(); }},
        {"device report", [](Container& services) { services.Replace<UserDeviceAnalytics, NoDeviceInfo>(); }},
        {"remote config", [](Container& services) { services.Replace<RemoteConfigFacade, NoRemoteConfig>(); }},
        {"file state", [](Container& services) { services.Replace<KitchenResourcesStateProvider, NoFileState>(); }},
        {"level", [](Container& services) { services.Replace<LevelController, NoLevel>(); }},
        {"progress", [](Container& services) { services.Replace<DistrictLevelProgressProvider, NoProgress>(); }},
    };
    for (const auto& [name, breakStep] : steps) {
        for (bool isNew : {true, false}) {
            SCOPED_TRACE(std::string(name) + (isNew ? ", new player" : ""));
            Application::End();
            Open();
            breakStep(Services());
            if (isNew) {
                std::filesystem::remove(Player / "preferences.json");
                Game::Begin();
                ASSERT_TRUE(PassUntilSeen("Accept"));
                Tap("Accept");
            } else {
                if (std::string_view(name) != "progress") Services().Replace<DistrictLevelProgressProvider>(Progress);
                BeginWithConsent();
            }
            ASSERT_TRUE(PassUntilSeen("Buttons/Play"));
            Tap("Buttons/Play");
            Pass(8); // a level begins when its goals have been shown
            EXPECT_FALSE(Seen("StartScreen"));

            // ... and so does the way from there.
            SceneType next = CurrentScene() == SceneType::Core ? SceneType::Meta : SceneType::Core;
            Services().Get<ILoadScreenPresenter>().LoadScene(next, KitchenNameType::None);
            EXPECT_TRUE(PassUntil([=] { return CurrentScene() == next && !Seen("LoadScreen"); }));
            EXPECT_TRUE(PassUntil([] { return failures > 0; }));
            failures = 0;
        }
    }
}

TEST_F(Start, LeadsToTheKitchenAlthoughTheDiskIsFull) {
    Begin();
    ASSERT_TRUE(PassUntilSeen("Accept"));
    FullDisk disk(0);
    PressPlay();
    EXPECT_EQ(CurrentScene(), SceneType::Core);
    EnterTown();
}

TEST_F(Start, LeadsToPlayWithoutTheInternet) {
    Begin();
    Services().Get<StandIns>().NoInternet = true;
    ASSERT_TRUE(PassUntilSeen("Accept"));
    Tap("Accept");
    EXPECT_TRUE(PassUntilSeen("Buttons/Play"));
}

// ---- Versions that must be updated

TEST_F(Start, EndsAtTheStorePageForAnOldVersion) {
    GameUrlsConfigModel urls{.Domain = "plumvale.example"};
    auto restart = [&] {
        Application::End();
        Open();
        Services().Replace<GameUrlsConfigModel>(urls);
        Begin();
    };
    restart();
    Answer("\n 999999 ");
    ASSERT_TRUE(PassUntilSeen("Accept"));
    Tap("Accept");
    ASSERT_TRUE(PassUntilSeen("ForceUpdate/Update"));
    Pass(5);
    EXPECT_EQ(CurrentScene(), SceneType::Start);
    EXPECT_FALSE(Seen("Buttons/Play"));

    restart();
    Answer("999999");
    ASSERT_TRUE(PassUntilSeen("ForceUpdate/Update")); // at once
    EXPECT_FALSE(Seen("Consent"));
    Tap("ForceUpdate/Update");
    EXPECT_EQ(Lines.Count("opens https://plumvale.example/store"), 1);
    EXPECT_TRUE(DeviceEvents::IsQuitting());

    urls.Domain = ""; // nobody could say where the new version is
    restart();
    Answer("999999");
    EXPECT_TRUE(PassUntilSeen("Buttons/Play"));
}

TEST_F(Start, GoesOnWithEveryOtherAnswer) {
    struct Case {
        std::string Answer;
        const char* Told;
    };
    Begin();
    std::string own = std::to_string(Services().Get<IForceUpdateInformer>().GetCurrentVersion());
    for (const Case& one : {Case{own, "Is need force update: False"},
                            {"1", "Is need force update: False"},
                            {"12x", "Cannot parse version from server"},
                            {"", "Cannot parse version from server"},
                            {"99999999999", "Cannot parse version from server"}}) {
        SCOPED_TRACE(one.Answer);
        Application::End();
        Open();
        BeginWithConsent();
        Answer(one.Answer);
        EXPECT_TRUE(PassUntilSeen("Buttons/Play"));
        EXPECT_EQ(Lines.Count(one.Told), 1);
        Lines.Taken();
    }
}

// ---- Gift and analytics

TEST_F(Start, TellsWhatHasBecomeOfTheProgressBeforePlay) {
    BeginWithConsent();
    Services().Get<Preferences>().SetNumber(DatabaseProvider::LostProgressKey, 1);
    Services().Get<Preferences>().SetNumber(StartScreen::WipeGiftKey, 1);
    ASSERT_TRUE(PassUntilSeen("LostProgress/Confirm"));
    Pass(1);
    Tap("LostProgress/Confirm");
    ASSERT_TRUE(PassUntilSeen("WipeGift/Confirm"));
    EXPECT_FALSE(Seen("Buttons/Play"));
    Pass(1);
    Tap("WipeGift/Confirm");
    ASSERT_TRUE(PassUntilSeen("Buttons/Play"));
    EXPECT_FALSE(Services().Get<Preferences>().Has(StartScreen::WipeGiftKey));
    EXPECT_FALSE(Services().Get<Preferences>().Has(DatabaseProvider::LostProgressKey));
}

namespace {

/// "FirstSession_GDPR FirstSession_Show=1"
class RecordedSession final : public IFirstSessionAnalyticsEventObserver {
public:
    void OnEvent(AnalyticsEventType type, const OrderedMap<AnalyticsEventType, bool>& parameters) override {
        Add(type, parameters);
    }
    void OnEvent(AnalyticsEventType type, const OrderedMap<AnalyticsEventType, std::string>& parameters) override {
        Add(type, parameters);
    }
    void OnEvent(AnalyticsEventType, const OrderedMap<AnalyticsEventType, bool>&, const std::string&) override {}
    std::string Taken() { return std::exchange(_events, ""); }

private:
    template <class Value>
    void Add(AnalyticsEventType type, const OrderedMap<AnalyticsEventType, Value>& parameters) {
        _events += NameOf(type);
        for (const auto& [name, value] : parameters) _events += fmt::format(" {}={}", NameOf(name), value);
        _events += '\n';
    }
    std::string _events;
};

} // namespace

TEST_F(Start, ShowsThePrivacyPolicyInThePlayersLanguage) {
    HeardLog lines;
    Begin();
    ASSERT_TRUE(PassUntilSeen("PolicyLink"));
    for (const std::string& language : Translations::Languages()) {
        Translations::SetCurrentLanguage(language);
        Tap("PolicyLink");
        EXPECT_EQ(lines.Count("/pages/privacy." + language + ".html"), 1);
    }
    EXPECT_EQ(lines.Count("there is no page"), 0);
}

TEST_F(Start, TellsHowANewPlayerFares) {
    RecordedSession session;
    Services().Replace<FirstSessionAnalyticsEventObserver>(session);
    Begin();
    ASSERT_TRUE(PassUntilSeen("Accept"));
    EXPECT_EQ(session.Taken(), "FirstSession_GDPR FirstSession_Show=true\n");
    Tap("PolicyLink");
    Tap("Accept");
    EXPECT_EQ(session.Taken(), "FirstSession_GDPR FirstSession_Link=true\n"
                               "FirstSession_StartButton FirstSession_ActiveButtonTap=true Minimize=false "
                               "FirstSession_NotActiveButtonTap=false\n"
                               "FirstSession_GDPR Minimize=false FirstSession_OkButton=true\n");
    ASSERT_TRUE(PassUntilSeen("Buttons/Play"));
    DeviceEvents::SetPaused(true);
    DeviceEvents::SetPaused(false);
    EXPECT_EQ(session.Taken(), "FirstSession_LoadLevel1 Start=true\n"
                               "FirstSession_LoadLevel1 Minimize=false Fail=false FirstSession_LoadOK=true\n"
                               "FirstSession_LoadLevel1 FirstSession_LoadTime=0\n"
                               "FirstSession_StartButton FirstSession_Show=true\n"
                               "FirstSession_GDPR Minimize=true\n"
                               "FirstSession_StartButton Minimize=true\n");
    Tap("Buttons/Play");
    Pass(1);
    Services().Get<ILoadScreenPresenter>().LoadScene(SceneType::Meta, KitchenNameType::None);
    ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta; }));
    Pass(1);
    EXPECT_EQ(session.Taken(), "FirstSession_LoadMap Start=true\n"
                               "FirstSession_LoadMap Minimize=false Fail=false FirstSession_LoadOK=true\n"
                               "FirstSession_LoadMap FirstSession_LoadTime=0\n"
                               "FirstSession_MapOpen FirstSession_Show=true\n");
}
