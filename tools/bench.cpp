// Figures, not tests: how long a frame takes on this machine, and what it costs. Everything runs offscreen.
//
//     bench                    all figures
//     bench --window           how quickly the town is drawn in a window; alone on the machine, for instance under Xvfb
//     bench hours [--window]   an hour of game time in each scene: memory, and what frames cost; takes ten minutes
//
// Processor time is that of the main thread. "Without pixels" is everything that the game and the engine do in a frame,
// up to the triangles that the graphics card gets.
#include "engine/application/application.h"
#include "engine/application/scenes.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/data/files.h"
#include "engine/data/preferences.h"
#include "engine/data/temporary_folder.h"
#include "engine/device/graphics.h"
#include "engine/device/picture.h"
#include "engine/device/sdl_painter.h"
#include "engine/device/stand_ins/stand_ins.h"
#include "engine/inject/container.h"
#include "engine/motion/tween.h"
#include "engine/scene/camera.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/scene.h"
#include "engine/scene/sprite.h"
#include "engine/scene/templates.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/label.h"
#include "game/analytics/level_window_analytics.h"
#include "game/assembly/game.h"
#include "game/city/camera/city_camera.h"
#include "game/city/people/character_controller.h"
#include "game/events/game_event_launcher.h"
#include "game/kitchen/dishes/dishware_composite.h"
#include "game/level/level_progress.h"
#include "game/names/characters.h"
#include "game/names/scene_type.h"
#include "game/offers/daily_gift/daily_gifts.h"
#include "game/scenes/start/start_screen.h"
#include "game/tournament_boats/boat_player.h"
#include "game/tournament_boats/league_service.h"
#include "game/tournament_boats/rivals.h"
#include "game/ui/shared_windows/message_window.h"
#include "game/ui/windows/ui_manager.h"
#include "tools/bench/allocations.h"
#include "tools/bench/full_save.h"
#include "tools/bench/hours.h"
#include "tools/bench/memory.h"
#include "tools/bench/plain_loop.h"
#include "tools/bench/processor_time.h"
#include "tools/playing/kitchen_visit.h"

#include <chrono>
#include <cstdio>
#include <fstream>

namespace {

constexpr float FrameTime = 1.0f / 60;
constexpr int Sprites = 2000, RunningTweens = 200, Labels = 60;

void Say(std::string_view what, double figure, std::string_view unit) {
    fmt::print("{:<62}{:>9.2f} {}\n", what, figure, unit);
}

double Seconds() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

void Frame() {
    Application::Step(FrameTime);
    Application::Draw();
}

/// All but the pixels: neither is the screen cleared, nor shown.
void FrameWithoutPixels() {
    Application::Step(FrameTime);
    Stage::Draw(OpenPainter());
    OpenPainter().EndFrame();
}

void SayFrame(const std::string& scene) {
    for (int i = 0; i < 120; i++) Frame(); // until everything has got its memory
    OpenPainter().SetDiscarding(true);
    Say(scene + ", without pixels", MillisecondsOf(FrameWithoutPixels), "ms a frame");
    size_t before = Allocations();
    constexpr int Frames = 600;
    for (int i = 0; i < Frames; i++) FrameWithoutPixels();
    Say(scene + ", allocations", static_cast<double>(Allocations() - before) / Frames, "a frame");
    OpenPainter().SetDiscarding(false);
    Say(scene + ", with pixels drawn by the processor", MillisecondsOf(Frame, 60), "ms a frame");
}

/// A restaurant with the best appliances, and something on each of them.
void FillKitchen() {
    constexpr int Patient = 87; // nobody who leaves ends this level
    constexpr int LoadFrames = 600, Rounds = 3;
    VisitKitchen(KitchenNameType::IceCream, 3, Patient);
    for (int i = 0; i < LoadFrames; i++) Frame();
    const auto& appliances = Scenes::Services()->Get<IDishwareControllersProvider>().CompositeControllers();
    for (int round = 0; round < Rounds; round++)
        for (const auto& appliance : appliances)
            for (const auto& slot : appliance->DishwareControllers())
                if (!slot->CurrentDish()) slot->ClickHandler();
}

/// From one picture to the next, with all that the machine does for it.
void SayPictures(const std::string& scene) {
    constexpr int Frames = 300;
    for (int i = 0; i < Frames; i++) Frame(); // until everything has got its memory
    double start = Seconds(), processors = ProcessorTime(CLOCK_PROCESS_CPUTIME_ID);
    for (int i = 0; i < Frames; i++) Frame();
    Say(scene + ", from picture to picture", (Seconds() - start) * 1000 / Frames, "ms");
    Say(scene + ", processor time of all threads",
        (ProcessorTime(CLOCK_PROCESS_CPUTIME_ID) - processors) * 1000 / Frames, "ms a picture");
    Say(scene + ", calls of the graphics card", OpenPainter().DrawCalls(), "a picture");
}

/// What all analytics services together hear when the player has won.
void TellWin() { Scenes::Services()->Get<IWinLevelAnalyticsEventObserver>().OnEvent(AnalyticsEventType::Win); }

/// Milliseconds until another scene is there, without the animations around it.
double EnterScene(SceneType scene) {
    double start = Seconds();
    SceneLoad load = Scenes::Load(static_cast<int>(scene));
    while (!load.IsDone()) Application::Step(0);
    Application::Draw();
    return (Seconds() - start) * 1000;
}

/// The least processor time of several changes, each from the kitchen.
double EnterTown() {
    double least = 1e9;
    for (int i = 0; i < 8; i++) {
        EnterScene(SceneType::Core);
        double start = ProcessorTime(CLOCK_PROCESS_CPUTIME_ID);
        EnterScene(SceneType::Meta);
        least = std::min(least, ProcessorTime(CLOCK_PROCESS_CPUTIME_ID) - start);
    }
    return least * 1000;
}

/// Every feature has begun.
void ComeFurther() {
    constexpr int Level = 25;
    Application::Services()
        .Get<IDistrictLevelProgressProvider>()
        .GetUserProgress(DistrictType::CookingCity)
        .MaxAvailableLevel = Level;
    EnterScene(SceneType::Meta);
}

/// All at once, of which players have two at most.
void LetEventsRun() {
    for (GameEventType type : ValuesOf<GameEventType>())
        if (GameEventFacadeObject* event = Application::Services().Get<GameEventLauncher>().GetGameEvent(type)) {
            event->CheatStartEvent();
            event->StartEvent();
        }
}

/// Until it has been drawn for the first time.
double OpenMessage() {
    double start = Seconds();
    Scenes::Services()->Get<IUIManager>().AddWindow(WindowType::MessageWindow,
                                                    CustomObject(MessageWindowModel::NoInternet()));
    Application::Step(0);
    Application::Draw();
    return (Seconds() - start) * 1000;
}

/// Fifty rows, and the player's climbs from the 45th place to the third.
void SayTable() {
    double start = Seconds();
    Ref<SceneObject> table = Templates::Make("gallery/climb", *Stage::Running());
    Application::Step(0);
    Application::Draw();
    Say("Opening the table of a league for the first time", (Seconds() - start) * 1000, "ms");
    constexpr int UntilItMoves = 60, Frames = 120;
    table->FindObject("Run")->Find<Button>()->Clicked();
    for (int i = 0; i < UntilItMoves; i++) Frame();
    OpenPainter().SetDiscarding(true);
    Say("Climbing in it, without pixels", MillisecondsOf(FrameWithoutPixels, Frames), "ms a frame");
    OpenPainter().SetDiscarding(false);
    table->Destroy();
}

/// In the town. The race is looked at whenever a window closes, so it must cost nothing while nobody has moved.
void SayBoatRace() {
    auto& race = Application::Services().Get<TournamentBoatLeagueService>();
    const auto& rivals = Application::Services().Get<TournamentBoatBotService>().GetBots();
    race.StartTournament({UDateTime(DeviceClock::Now()), UDateTime(DeviceClock::Now() + TimeSpan::FromDays(3))});
    Say("Looking after a boat race in which nobody has moved",
        MillisecondsOf([&] { race.UpdateLeagueStatus(); }) * 1000, "us");
    for (const auto& rival : rivals) rival->LastCheckTime = DeviceClock::Now() - TimeSpan::FromDays(365);
    Say("Looking after a boat race after a year", MillisecondsOf([&] { race.UpdateLeagueStatus(); }, 1), "ms");

    race.StartTournament({UDateTime(DeviceClock::Now()), UDateTime(DeviceClock::Now() + TimeSpan::FromDays(3))});
    for (const auto& rival : rivals) rival->Score = race.TrackLenght() - rival->Id;
    Application::Services().Get<TournamentBoatPlayerModelApplicator>().SetPointsPlace(race.TrackLenght() - 1, 1);
    Scenes::Services()->Get<IUIManager>().AddWindow(WindowType::TournamentBoatLeadersWindow, {});
    constexpr int UntilTheySail = 240, Frames = 150;
    for (int i = 0; i < UntilTheySail; i++) Frame();
    OpenPainter().SetDiscarding(true);
    Say("Boat race with all boats under way, without pixels", MillisecondsOf(FrameWithoutPixels, Frames), "ms a frame");
    OpenPainter().SetDiscarding(false);
    Say("Boat race, with pixels drawn by the processor", MillisecondsOf(Frame, 30), "ms a frame");
}

/// Into the magician's hat and out of it, over the town.
void SayFlyingGifts() {
    Scenes::Services()->Get<IUIManager>().AddWindow(WindowType::DailyGiftWindow,
                                                    CustomObject(DailyGiftWindowModel{.IsCheat = true}));
    constexpr int UntilTheyStand = 240, Flight = 150;
    for (int i = 0; i < UntilTheyStand; i++) Frame();
    Stage::Running()->FindObject("DailyGiftWindow/Mix")->Find<Button>()->Clicked();
    OpenPainter().SetDiscarding(true);
    Say("Gifts that fly over the town, without pixels", MillisecondsOf(FrameWithoutPixels, Flight), "ms a frame");
    OpenPainter().SetDiscarding(false);
}

SceneObject* FindPlay() {
    SceneObject* play = Stage::Lasting().FindObject("Buttons/Play");
    return play && play->IsActiveInTree() ? play : nullptr;
}

/// From nothing to the Play button, as a player knows it who has been here before.
void StartGame(const std::string& playerFolder, bool isOffscreen) {
    double start = Seconds(), last = start;
    ApplicationOptions options;
    options.Screen.IsOffscreen = isOffscreen;
    options.PlayerFolder = playerFolder;
    options.HasSound = false;
    Application::Start(options);
    Game::Begin();
    LearnEverything(Application::Services());
    Application::Services().Get<Preferences>().SetNumber(StartScreen::KEY, 1);
    for (bool isFirst = true; !FindPlay(); isFirst = false) {
        double now = Seconds();
        Application::Step(static_cast<float>(now - std::exchange(last, now)));
        Application::Draw();
        if (isFirst) Say("Time to the first frame", (Seconds() - start) * 1000, "ms");
    }
    Say("Time to the Play button, second start", (Seconds() - start) * 1000, "ms");
}

/// Moves all objects of the crowd that no tween moves.
class CrowdMover : public Component {
public:
    std::vector<SceneObject*> Moved;
    void OnFrame() override {
        _time += FrameTime;
        for (size_t i = 0; i < Moved.size(); i++) {
            float turn = _time + static_cast<float>(i);
            Moved[i]->SetLocalPosition(Moved[i]->LocalPosition() + Vector3(std::cos(turn), std::sin(turn)) * 0.02f);
        }
    }
    void Describe(auto&) {}

private:
    float _time = 0;
};

/// Moves the camera to and fro, as a finger would.
class CameraGlide : public Component {
public:
    std::function<Vector2(float seconds)> Way;

    void OnFrame() override { Object().SetPosition(Way(_time += FrameTime)); }
    void Describe(auto&) {}

private:
    float _time = 0;
};

} // namespace

COMPONENT(CrowdMover)
COMPONENT(CameraGlide)

namespace {

/// Looks at the whole town while it glides by. Everybody is there, as at the end of the story.
void LookOverTown() {
    auto& people = Scenes::Services()->Get<ICharacterProvider>();
    for (CharacterType type : ValuesOf<CharacterType>())
        if (type != CharacterType::None) people.GetOrCreateCharacter(type);
    Camera& camera = *Stage::Running()->MainCamera();
    camera.SetSize(22);
    camera.Object().Add<CameraGlide>().Way = [](float time) {
        return Vector2{-12 + 20 * std::sin(time), 33 + 10 * std::sin(time * 0.7f)};
    };
}

void LookAlongRoad() {
    auto& camera = *Stage::Running()->Find<CityCamera>();
    camera.Object().Add<CameraGlide>().Way = [limits = camera.Limits()](float time) {
        return limits.Centre() + Vector2{limits.Size().X / 2 * std::sin(time), 0};
    };
}

/// What those who walk through the town add to a frame.
void SayPeople() {
    SceneObject& people = *Stage::Running()->FindObject("Characters");
    OpenPainter().SetDiscarding(true);
    constexpr int Frames = 600;
    double together = MillisecondsOf(FrameWithoutPixels, Frames);
    people.SetActive(false);
    double alone = MillisecondsOf(FrameWithoutPixels, Frames);
    people.SetActive(true);
    OpenPainter().SetDiscarding(false);
    Say(fmt::format("Its {} people, without pixels", people.Children().size()), together - alone, "ms a frame");
}

/// What the plain loop draws, too: sprites that move every frame, some of them by tweens, and labels that stand.
void FillStage() {
    Stage::Set(std::make_unique<Scene>("Crowd"));
    Scene& scene = *Stage::Running();
    scene.Make("Camera").Add<Camera>();
    CrowdMover& mover = scene.Make("Mover").Add<CrowdMover>();
    Random random(1);
    PictureRef star = Pictures::Get(PlainLoop::PictureName);
    auto anywhere = [&random] { return Vector2{random.Between(-8, 8), random.Between(-4.5f, 4.5f)}; };
    for (int i = 0; i < Sprites; i++) {
        SceneObject& object = scene.Make("Sprite");
        object.Add<Sprite>().SetPicture(star);
        object.SetPosition(anywhere());
        if (i < RunningTweens)
            MoveTo(object, anywhere(), random.Between(1, 3)).BackAndForth();
        else
            mover.Moved.push_back(&object);
    }
    SceneObject& canvas = scene.Make("Canvas");
    canvas.Add<Canvas>();
    for (int i = 0; i < Labels; i++) {
        SceneObject& object = scene.Make("Label", &canvas);
        object.Add<Label>().SetText(PlainLoop::LabelText(i));
        object.SetPosition(PlainLoop::LabelPlace(i));
    }
}

} // namespace

int main(int count, char** words) {
    try {
        bool wantsHours = count > 1 && std::string_view(words[1]) == "hours";
        bool isInWindow = std::string_view(words[count - 1]) == "--window";
        if (count > 1 + wantsHours + isInWindow) throw std::runtime_error("usage: bench [hours] [--window]");
        Log::SetEcho(false);
        if (wantsHours) {
            SayHours(!isInWindow);
            return 0;
        }
        TemporaryFolder folder;
        WriteFile(folder / "analyticsServices.json",
                  R"({"Progression": {"ApplicationId": "1", "ApplicationSecret": "1"},
            "TokenAttribution": {"AppToken": "1", "EventTokens": {"Win": "1"}}})");
        StartGame(folder / "", !isInWindow);
        if (isInWindow) {
            FindPlay()->Find<Button>()->Clicked();
            for (int i = 0; i < 300; i++) Frame(); // until the start screen has gone
            EnterScene(SceneType::Meta);
            LookOverTown();
            SayPictures("Whole town in a window, panning");
            Application::End();
            return 0;
        }
        Say("Memory of the whole program at most, graphics card included", HighestMemory(), "MB");
        SayFrame("Start screen");

        FindPlay()->Find<Button>()->Clicked();
        SayFrame("Kitchen");
        FillKitchen();
        SayFrame("Kitchen at work on all its places");
        Application::Services().Get<StandIns>().WriteAnalytics = true;
        Say("Telling analytics of a won level", MillisecondsOf(TellWin), "ms");
        Say("Memory of pictures", static_cast<double>(Pictures::Memory()) / 1e6, "MB");
        Say("Change to the town", EnterScene(SceneType::Meta), "ms");
        LookOverTown();
        SayFrame("Whole town, panning");
        SayPeople();
        SayBoatRace();
        SayFlyingGifts();
        Say("Memory of the whole program at most, after a visit to the town", HighestMemory(), "MB");
        Say("Change to the long road", EnterScene(SceneType::AlternativeLevels), "ms");
        LookAlongRoad();
        SayFrame("Long road, sliding");
        Say("Change to the kitchen", EnterScene(SceneType::Core), "ms");
        ComeFurther();
        FillKitchen();
        SayFrame("Kitchen with guests");
        Say("Change to the town with all features, processor time", EnterTown(), "ms");
        LetEventsRun();
        FillKitchen();
        SayFrame("Kitchen with guests and cookies");
        Say("The same with all timed events", EnterTown(), "ms");
        Say("Opening a window for the first time", OpenMessage(), "ms");
        SayTable();

        FullSave save(folder / "full.bytes");
        Say("Opening and checking the save of a player at the end", save.OpenAndCheck(), "ms");
        Say("Saving a change of the wallet", save.ChangeWallet(), "ms");

        FillStage();
        std::string crowd = fmt::format("{} sprites, {} tweens, {} labels", Sprites, RunningTweens, Labels);
        SayFrame(crowd);
        double ours = MillisecondsOf(Frame, 100);
        Application::End();

        PlainLoop plain(Sprites, Labels);
        double theirs = MillisecondsOf([&] { plain.Frame(); }, 100);
        Say("The same in a plain SDL loop", theirs, "ms a frame");
        Say("Engine against plain loop", ours / theirs, "times");
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
    return 0;
}
