#include "engine/device/device_events.h"
#include "game/frame/scenes/load_scene.h"
#include "game/frame/signals/signals.h"
#include "game/frame/time/application_pause.h"
#include "game/scenes/load/load_screen.h"
#include "game/scenes/start/remote_config.h"
#include "game/scenes/start/start_screen.h"
#include "game/ui/widgets/load_screen_progress_view.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

/// Tells when it runs.
class ToldRemoteConfig final : public IRemoteConfigFacade, public Living {
public:
    bool ConfigChecked() const override { return _isChecked; }
    void Initialize(std::function<void()> onDone) override {
        _isChecked = true;
        OnRun();
        After(this, 0.5f, std::move(onDone));
    }
    std::function<void()> OnRun;

private:
    bool _isChecked = false;
};

/// A new player, right after Play: the first kitchen runs.
struct LoadScreens : PlayedGame {
    struct Listener : Living {
    } Me;
    HeardLog Lines;
    std::string Story; // what is said about scenes, and when

    ToldRemoteConfig RemoteConfig;

    void SetUp() override {
        RemoteConfig.OnRun = [this] { Story += "config "; };
        Services().Replace<RemoteConfigFacade>(RemoteConfig);
        BeginToPlay();
        Services().Get<ISignalBusFire<SceneReadySignal>>().OnFire().Subscribe(
            &Me, [this](ISignalBusFire<SceneReadySignal>&, const SceneReadySignal& signal) {
                Story += NameOf(signal.SceneType) +
                         (signal.IsLoaded ? " ready" : " leaves for " + NameOf(signal.NextSceneType)) + ", ";
            });
    }
    static ILoadScreenPresenter& Presenter() { return Services().Get<ILoadScreenPresenter>(); }
    static void Go(SceneType scene) { Presenter().LoadScene(scene, KitchenNameType::None); }
    bool Arrives(SceneType scene) {
        return PassUntil(
            [=] { return CurrentScene() == scene && !Seen("LoadScreen") && !Seen("GlobalMapLoadScreen"); });
    }
    std::string Told() { return std::exchange(Story, ""); }
};

} // namespace

TEST_F(LoadScreens, CoverEveryChangeOfScene) {
    Pass(8); // until then the first tip stays
    Go(SceneType::Meta);
    EXPECT_TRUE(Seen("LoadScreen"));
    EXPECT_EQ(Seen("LoadScreen/Info")->Find<Label>()->Text(), "Off to town…");
    Pass(0.5f);
    EXPECT_EQ(Seen("LoadScreen/TipText")->Find<Label>()->Key().substr(0, 17), "LoadingTips/city.");
    EXPECT_EQ(Told(), ""); // the cloth is still being rolled out
    ASSERT_TRUE(Arrives(SceneType::Meta));
    EXPECT_EQ(Told(), "config Meta leaves for Meta, Meta ready, "); // the loader is a step ahead after configuration
    Go(SceneType::Core);
    ASSERT_TRUE(Arrives(SceneType::Core));
    EXPECT_EQ(Told(), "Meta leaves for Core, Core ready, ");

    Go(SceneType::GlobalMap);
    EXPECT_TRUE(Seen("GlobalMapLoadScreen"));
    ASSERT_TRUE(Arrives(SceneType::GlobalMap));
    Go(SceneType::Meta); // through the clouds, too
    EXPECT_TRUE(Seen("GlobalMapLoadScreen"));
    ASSERT_TRUE(Arrives(SceneType::Meta));
    EXPECT_TRUE(Lines.Count("rror") == 0) << Lines.Lines().back();
}

TEST_F(LoadScreens, RefuseASecondChangeUntilTheFirstIsOver) {
    Go(SceneType::Meta);
    while (CurrentScene() != SceneType::Meta) { // while the cloth is rolled out, configuration runs, the scene is read
        Go(SceneType::Core);
        Pass(0.2f);
    }
    ASSERT_TRUE(Arrives(SceneType::Meta));
    EXPECT_EQ(Told(), "config Meta leaves for Meta, Meta ready, ");
    EXPECT_GE(Lines.Count("Try attempted double load"), 3);
    Go(SceneType::Core);
    EXPECT_TRUE(Arrives(SceneType::Core));
}

TEST_F(LoadScreens, BringThePlayerBackFromASceneThatCannotBeRead) {
    Scenes::Define(static_cast<int>(SceneType::Meta), {"scenes/Nowhere", {}});
    Go(SceneType::Meta);
    ASSERT_TRUE(Arrives(SceneType::Core));
    Go(SceneType::GlobalMap);
    EXPECT_TRUE(Arrives(SceneType::GlobalMap));
}

TEST_F(LoadScreens, LetASceneAskForTheNextOneAsSoonAsItIsReady) {
    bool isAsked = false;
    Services().Get<ISignalBusFire<SceneReadySignal>>().OnFire().Subscribe(
        &Me, [&isAsked](ISignalBusFire<SceneReadySignal>&, const SceneReadySignal& signal) {
            if (signal.IsLoaded && !std::exchange(isAsked, true)) Go(SceneType::Meta);
        });
    Go(SceneType::GlobalMap);
    ASSERT_TRUE(Arrives(SceneType::Meta));
    Go(SceneType::Core);
    EXPECT_TRUE(Arrives(SceneType::Core));
}

TEST_F(LoadScreens, ShowProgressThatNeverRunsBack) {
    auto* bar = Stage::Lasting().FindObject("LoadScreen")->FindBelow<LoadScreenProgressView>(true);
    auto* slider = bar->Object().FindBelow<Slider>(true);
    auto* text = Stage::Lasting().FindObject("LoadScreen")->FindBelow<Label>(true);
    ASSERT_TRUE(bar && slider && text);
    bar->Object().SetActive(true);
    Stage::Lasting().FindObject("LoadScreen")->SetActive(true);
    bar->SetProgress(0.6f);
    Pass(3);
    EXPECT_NEAR(slider->Value(), 0.6f, 0.01f);
    bar->SetProgress(0.2f);
    Pass(1);
    EXPECT_NEAR(slider->Value(), 0.6f, 0.01f);
    bar->SetProgress(95); // as good as all
    Pass(3);
    EXPECT_EQ(slider->Value(), 1);
}

// ---- Into the background and back

TEST_F(LoadScreens, ForgetThePauseListenersOfTheFormerScene) {
    struct Service : Living, IAppPauseListener {
        void OnApplicationPause(bool isPaused, float seconds) override {
            Told += fmt::format("{} {:.0f}, ", isPaused ? "away" : "back", seconds);
        }
        std::string Told;
    } always, ofScene;
    auto& focus = Services().Get<IApplicationFocusHandler>();
    focus.AddListener(always);
    focus.AddSceneListener(ofScene);
    focus.AddSceneListener(ofScene);
    auto leave = [this] {
        DeviceEvents::SetPaused(true);
        Clock.Advance(30);
        DeviceEvents::SetPaused(false);
    };
    leave();
    EXPECT_EQ(ofScene.Told, "away 0, back 30, ");
    Go(SceneType::Meta);
    ASSERT_TRUE(Arrives(SceneType::Meta));
    leave();
    EXPECT_EQ(ofScene.Told, "away 0, back 30, ");
    EXPECT_EQ(always.Told, "away 0, back 30, away 0, back 30, ");
}
