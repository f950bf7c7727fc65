// The whole game under a screen that nobody sees, for a new player, stepped by hand.
//
//     struct Start : PlayedGame {};
//     TEST_F(Start, ...) {
//         Services().Replace<AssetBundleCleaner, FailingCleaner>();      // before it begins
//         Begin();
//         PassUntil([] { return ...; });
//     }
#pragma once
#include "engine/application/application.h"
#include "engine/application/scenes.h"
#include "engine/base/dates.h"
#include "engine/base/main_thread.h"
#include "engine/data/database.h"
#include "engine/data/temporary_folder.h"
#include "engine/device/picture.h"
#include "engine/device/touch.h"
#include "engine/inject/container.h"
#include "engine/scene/scene.h"
#include "engine/ui/button.h"
#include "engine/ui/screen_reader.h"
#include "game/assembly/game.h"
#include "game/frame/scenes/load_scene.h"
#include "game/frame/time/application_pause.h"
#include "game/names/scene_type.h"
#include "tools/playing/kitchen_visit.h"

#include <cmath>
#include <functional>
#include <gtest/gtest.h>
#include <thread>

struct PlayedGame : testing::Test {
    TemporaryFolder Player;
    ClockByHand Clock{DateTime(2026, 5, 1, 12)};

    PlayedGame() { Open(); }
    ~PlayedGame() override { Application::End(); }

    void Open() const {
        ApplicationOptions options;
        options.Screen.IsOffscreen = true;
        options.PlayerFolder = Player / "";
        options.Language = "en";
        options.HasSound = false;
        Application::Start(options);
    }
    static Container& Services() { return Application::Services(); }
    /// A service of the scene that runs, or of the whole game.
    template <class T>
    static T& Get() {
        return Scenes::Services()->Get<T>();
    }
    static void Begin() {
        Game::Begin();
        LearnEverything(Services());
    }
    /// As far as the first kitchen.
    void BeginToPlay() {
        Begin();
        PressPlay();
        ASSERT_EQ(CurrentScene(), SceneType::Core);
    }
    void PressPlay() {
        ASSERT_TRUE(PassUntil([] { return Tap("Accept") || Seen("Buttons/Play"); }));
        ASSERT_TRUE(PassUntil([] { return Tap("Buttons/Play"); }));
        ASSERT_TRUE(PassUntil([] { return !Seen("StartScreen") && !Seen("LoadScreen"); }));
        if (CurrentScene() == SceneType::Core) PassUntilThePlayerCooks();
    }
    /// The goals have been shown, the boosters have flown.
    void PassUntilThePlayerCooks() {
        Pass(1);
        ASSERT_TRUE(PassUntil([] { return Scenes::Services()->Get<IPauseAvailableProvider>().PauseAvailable(); }));
    }
    /// From the start screen to the level of this number.
    void Play(int level) {
        PressPlay();
        EnterLevel(level);
    }
    /// From any scene, with these lessons still to be had.
    void EnterLevel(int level, const std::vector<TutorialNameType>& lessons = {}) {
        VisitLevel(level, lessons);
        SeeLevelBegin();
    }
    /// The way to it has begun.
    void SeeLevelBegin() {
        PassUntilThereIsAScene();
        PassUntilThePlayerCooks();
    }
    void PassUntilThereIsAScene() {
        Pass(0.1f);
        ASSERT_TRUE(PassUntil([] { return !Seen("LoadScreen"); }));
    }
    /// From any other scene.
    void EnterTown() {
        Get<ILoadScreenPresenter>().LoadScene(SceneType::Meta, KitchenNameType::None);
        ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta && !Seen("LoadScreen"); }));
    }
    /// The player closes the game and opens it again.
    void Restart() const {
        Application::End();
        Open();
        Begin();
    }

    /// Everybody whom the story brings has come into the town.
    void FinishStory() const {
        Services().Get<Database>().Execute(
            "INSERT INTO QuestProgressModel (Guid, Completed) SELECT QuestID, 1 FROM MetaQuestDataBaseModel");
        Restart();
    }

    void Pass(float seconds) {
        constexpr float Frame = 0.05f;
        for (int frames = static_cast<int>(std::ceil(seconds / Frame)); frames > 0; frames--) {
            // Pictures are read by threads of their own, which need real time.
            for (int i = 0; i < 5000 && !Pictures::AreReady(); i++) {
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
                MainThread::RunCalls();
            }
            Clock.Advance(Frame);
            Application::Step(Frame);
        }
    }
    /// False when it has not become so within a minute of game time.
    bool PassUntil(const std::function<bool()>& isSo) {
        for (int i = 0; i < 1200; i++) {
            if (isSo()) return true;
            Pass(0.05f);
        }
        return false;
    }

    static SceneType CurrentScene() { return static_cast<SceneType>(Scenes::Current()); }
    /// An object that can be seen, or null.
    static SceneObject* Seen(std::string_view path) {
        for (Scene* scene : {&Stage::Lasting(), Stage::Running()})
            if (SceneObject* object = scene ? scene->FindObject(path) : nullptr; object && object->IsActiveInTree())
                return object;
        return nullptr;
    }
    /// A real finger. Tap only tells the button.
    void Touch(Vector2 place) {
        TouchDevice::Mouse().PutDown(place);
        Pass(0.05f);
        TouchDevice::Mouse().PutUp();
        Pass(0.05f);
    }
    void Touch(std::string_view what) { Touch(ScreenReader::Find(what)->Area.Centre()); }
    static bool Tap(std::string_view path) {
        SceneObject* object = Seen(path);
        if (!object) return false;
        object->Find<Button>()->Clicked();
        return true;
    }
};
