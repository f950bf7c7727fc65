#include "engine/application/application.h"

#include "engine/application/scenes.h"
#include "engine/base/boundary.h"
#include "engine/base/log.h"
#include "engine/data/temporary_folder.h"
#include "engine/inject/container.h"
#include "engine/motion/tween.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

namespace {

std::string story;

struct Teller : Component {
    void OnCreated() override { story += "created "; }
    void OnFrame() override { story += "frame "; }
    void OnLateFrame() override { story += "late "; }
    void OnDestroyed() override { story += "destroyed "; }
    void Describe(auto&) {}
};

struct Service : Living, IInitializable, ITickable, IFixedTickable, IDisposable {
    void Initialize() override { story += "initialise "; }
    void Tick() override { story += "tick "; }
    void FixedTick() override { story += "fixed "; }
    void Dispose() override { story += "dispose "; }
    ~Service() override { story += "dies "; }
};

// A game of two scenes; the second one cannot be read.
struct SmallGame : testing::Test {
    static const TemporaryFolder& Data() {
        static const TemporaryFolder folder; // the program asks for its data folder once
        return folder;
    }

    void SetUp() override {
        std::filesystem::create_directories(Data() / "templates");
        std::ofstream(Data() / "templates/first.json") << R"({ "Name": "First", "Teller": {} })";
        std::ofstream(Data() / "templates/second.json") << R"({ "Name": "Second" })";
        std::ofstream(Data() / "templates/broken.json") << R"({ "Tellr": {} })";
        setenv("PLUMVALE_DATA", (Data() / "").c_str(), 1);
        story.clear();
        ApplicationOptions options;
        options.Screen.IsOffscreen = true;
        options.PlayerFolder = Data() / "player";
        options.HasSound = false;
        Application::Start(options);
        Scenes::Define(0, {"first", [](Container& services, Scene&) { services.Bind<Service>().ToAll(); }});
        Scenes::Define(1, {"broken", {}});
    }
    void TearDown() override {
        if (Screen::IsOpen()) Application::End();
    }
    static std::string Told() { return std::exchange(story, ""); }
    static void Enter(int scene) {
        SceneLoad load = Scenes::Load(scene);
        for (int i = 0; i < 100 && !load.IsDone(); i++) Application::Step(0);
    }
};

} // namespace

COMPONENT(Teller)

TEST_F(SmallGame, RunsTheStepsOfAFrameInOrder) {
    Enter(0);
    EXPECT_EQ(Told(), "created initialise ");
    After(Stage::Running(), 0, [] { story += "call "; });
    TweenNumber(Stage::Running(), 0, 1, 0.01f, [](float) { story += "tween "; });
    Application::Step(0.03f);
    EXPECT_EQ(Told(), "fixed frame tick call tween late ");
}

TEST_F(SmallGame, ChangesTheSceneBetweenTwoFrames) {
    Enter(0);
    Told();
    SceneLoad load = Scenes::Load(0);
    EXPECT_FALSE(load.IsDone());
    EXPECT_EQ(Told(), "");
    while (!load.IsDone()) Application::Step(0);
    std::string told = Told();
    EXPECT_NE(told.find("frame tick late dispose destroyed dies created initialise "), told.npos) << told;
    Application::End();
    EXPECT_EQ(Told(), "dispose destroyed dies ");
}

TEST_F(SmallGame, GoesOnWithTheOldSceneWhenANewOneIsBroken) {
    Enter(0);
    Log::SetEcho(false);
    SceneLoad load = Scenes::Load(1);
    while (!load.IsDone()) Application::Step(0);
    Log::SetEcho(true);
    EXPECT_TRUE(load.HasFailed());
    EXPECT_EQ(Scenes::Current(), 0);
    ASSERT_TRUE(Stage::Running());
    EXPECT_TRUE(Stage::Running()->FindObject("First"));
}

TEST_F(SmallGame, GoesOnToTheSceneThatIsWishedForWhileAnotherIsEntered) {
    SceneLoad next;
    Scenes::Define(2, {"first", [&next](Container&, Scene&) { next = Scenes::Load(3); }});
    Scenes::Define(3, {"second", {}});
    Enter(2);
    EXPECT_FALSE(next.IsDone());
    for (int i = 0; i < 100 && !next.IsDone(); i++) Application::Step(0);
    EXPECT_EQ(Scenes::Current(), 3);
    EXPECT_TRUE(Stage::Running()->FindObject("Second"));
}

TEST_F(SmallGame, EntersTheNewSceneWhateverTheOldOneAsksForAtItsEnd) {
    struct Leaving : Living, IDisposable {
        void Dispose() override {
            Scenes::Load(1);
            Scenes::Load(0);
        }
    };
    Scenes::Define(2, {"first", [](Container& services, Scene&) { services.Bind<Leaving>().ToAll(); }});
    Scenes::Define(3, {"first", {}});
    Enter(2);
    Enter(3);
    EXPECT_EQ(Scenes::Current(), 3);
    for (int i = 0; i < 10; i++) Application::Step(0);
    EXPECT_EQ(Scenes::Current(), 0);
}

TEST_F(SmallGame, ForgetsALoadThatIsUnderWayWhenItEnds) {
    SceneLoad load = Scenes::Load(0);
    Application::Step(0); // the template has been read
    Application::End();
    SetUp();
    for (int i = 0; i < 10; i++) Application::Step(0);
    EXPECT_EQ(Scenes::Current(), -1);
}
