// A feature that is bound once goes along with each level, from the moment in which it begins to the scene after it.
#include "engine/scene/scene.h"
#include "game/frame/scenes/scene_feature.h"
#include "game/level/level_feature.h"
#include "game/level/win_conditions.h"
#include "game/level/win_listener.h"
#include "tests/game/stopped_level.h"

namespace {

struct Stamps final : ILevelFeature, IKitchenWinEventListener, ISceneFeature {
    std::string Told;
    std::function<void()> Next; // lets the level begin

    void Install(Container& scene, SceneType type) override {
        if (type == SceneType::Core) scene.BindInstance(Told).ToItself();
    }
    Step BeforeLevel() override {
        return [this](auto next) { Next = std::move(next); };
    }
    void OnBegin(SceneObject& hud) override {
        Get<std::string>() += "begins ";
        hud.Scene()->Make("Stamp", &hud);
    }
    SceneObject* WarnOfLoss(SceneObject& clouds) override { return &clouds.Scene()->Make("LostStamp", &clouds); }
    void OnDecided(WindowType window, bool goesOn, int) override {
        Told += NameOf(window) + (goesOn ? " on " : " leaves ");
    }
    void OnWinLevel(const LevelResultModel&) override { Told += "won "; }
    std::optional<SceneType> SceneAfter(const LevelResultModel&) override { return SceneType::GlobalMap; }

    template <class T>
    static T& Get() {
        return Scenes::Services()->Get<T>();
    }
};

/// Whoever fails keeps nobody from anything.
struct Broken final : ILevelFeature {
    Step BeforeLevel() override {
        return [](auto) { throw std::runtime_error("before"); };
    }
    bool StartLesson() override { throw std::runtime_error("lesson"); }
    void OnBegin(SceneObject&) override { throw std::runtime_error("begin"); }
    SceneObject* WarnOfLoss(SceneObject&) override { throw std::runtime_error("loss"); }
    void OnDecided(WindowType, bool, int) override { throw std::runtime_error("decided"); }
    std::optional<SceneType> SceneAfter(const LevelResultModel&) override { throw std::runtime_error("after"); }
};

struct Features : StoppedLevel {
    Broken Other;
    Stamps Mine;

    void LetLevelBegin() {
        ASSERT_TRUE(PassUntil([this] { return Mine.Next != nullptr; }));
        Pass(3);
        EXPECT_FALSE(Get<IPauseAvailableProvider>().PauseAvailable()) << "it stands still";
        std::exchange(Mine.Next, nullptr)();
        SeeLevelBegin();
    }
};

} // namespace

TEST_F(Features, GoAlongWithALevel) {
    Services().BindInstance(Other).ToAll();
    Services().BindInstance(Mine).ToAll();
    Begin();
    ASSERT_TRUE(PassUntil([] { return Tap("Accept") || Seen("Buttons/Play"); }));
    ASSERT_TRUE(PassUntil([] { return Tap("Buttons/Play"); }));
    LetLevelBegin();
    EXPECT_TRUE(Seen("KitchenGameplay/Stamp"));

    VisitLevel(TimeIsUp.Level);
    LetLevelBegin();
    Stop(TimeIsUp);
    SeeOffer();
    Touch("Buttons/Leave");
    Pass(0.5f);
    EXPECT_TRUE(Seen("Clouds/LostStamp"));
    Touch("Buttons/Use");
    Pass(1);
    EXPECT_FALSE(Seen("Clouds/LostStamp"));
    EXPECT_EQ(std::exchange(Mine.Told, ""), "begins begins Restriction on ");

    Get<IKitchenWinConditionStrategy>().Win();
    EXPECT_EQ(Mine.Told, "won ");
    EXPECT_TRUE(PassUntil([] {
        Tap("TapPanel/Tap");
        return CurrentScene() == SceneType::GlobalMap;
    }));
}
