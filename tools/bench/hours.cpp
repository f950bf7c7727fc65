#include "tools/bench/hours.h"

#include "engine/application/application.h"
#include "engine/application/scenes.h"
#include "engine/base/random.h"
#include "engine/data/temporary_folder.h"
#include "engine/inject/container.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/status.h"
#include "game/assembly/game.h"
#include "game/events/game_event_launcher.h"
#include "game/frame/scenes/load_scene.h"
#include "tools/bench/memory.h"
#include "tools/bench/processor_time.h"
#include "tools/playing/hands.h"
#include "tools/playing/kitchen_visit.h"
#include "tools/playing/level_player.h"
#include "tools/playing/restless_fingers.h"

#include <cstdio>

namespace {

/// What frames have cost, in milliseconds.
class FrameCosts {
public:
    void Add(double cost) { _costs.push_back(cost); }
    /// The usual ones, those of which one in a hundred is worse, and the worst.
    std::string Tell() {
        std::sort(_costs.begin(), _costs.end());
        return fmt::format("{:7.1f}{:7.1f}{:7.1f}", _costs[_costs.size() / 2], _costs[_costs.size() * 99 / 100],
                           _costs.back());
    }

private:
    std::vector<double> _costs;
};

class Hours {
public:
    explicit Hours(bool isOffscreen) : _isOffscreen(isOffscreen) {
        _hands.OnFrame = [this] { DrawSometimes(); };
        StartGame();
        for (const char* button : {"Accept", "Buttons/Play"})
            _hands.TapAt(_hands.WaitFor(Hands::UsualPatience, [=] { return Hands::Reach(button); }));
        WaitFor(SceneType::Core);
        constexpr int LevelOfAllFeatures = 33;
        VisitLevel(LevelOfAllFeatures);
        WaitFor(SceneType::Core);
    }
    ~Hours() { Application::End(); }
    Hours(const Hours&) = delete;
    Hours& operator=(const Hours&) = delete;

    void Say(SceneType scene) {
        const int minutes = _isOffscreen ? 60 : 12, betweenLooks = minutes / 6; // to draw with Mesa takes long
        _mainThread = _allThreads = {};
        _mostMemory = 0;
        std::string memory;
        for (int minute = 1; minute <= minutes; minute++) {
            SpendMinute(scene);
            if (minute % betweenLooks == 0) memory += fmt::format("{:5.0f}", MemoryNow());
        }
        fmt::print("{:<18}{}{:8.0f}  {}  {}\n", NameOf(scene), memory, _mostMemory, _mainThread.Tell(),
                   _allThreads.Tell());
        std::fflush(stdout);
    }

private:
    void StartGame() {
        ApplicationOptions options;
        options.Screen.IsOffscreen = _isOffscreen;
        options.PlayerFolder = _player / "";
        options.HasSound = false;
        Application::Start(options);
        Game::Begin();
    }

    /// Now and then come some frames that are drawn, one after the other.
    void DrawSometimes() {
        constexpr int BetweenRuns = 600, Run = 10;
        if (_random.Below(BetweenRuns) != 0) return;
        for (int i = 0; i < Run; i++) {
            double main = ProcessorTime(), all = ProcessorTime(CLOCK_PROCESS_CPUTIME_ID);
            Application::Step(_hands.FrameTime);
            Application::Draw();
            _mainThread.Add((ProcessorTime() - main) * 1000);
            _allThreads.Add((ProcessorTime(CLOCK_PROCESS_CPUTIME_ID) - all) * 1000);
        }
        _mostMemory = std::max(_mostMemory, MemoryNow());
    }

    void SpendMinute(SceneType scene) {
        constexpr double Minute = 60;
        if (scene == SceneType::Start) { // only a new game leads there
            Application::End();
            StartGame();
            return _hands.Frames(Minute);
        }
        if (scene == SceneType::Core) return Cook(Minute);
        if (Scenes::Current() != static_cast<int>(scene)) Enter(scene);
        Fiddle(_hands, Minute, static_cast<unsigned>(_random.Below(1 << 30)));
    }

    /// Any level of any restaurant.
    void Cook(double seconds) {
        constexpr int Levels = 150;
        LeaveStart();
        VisitLevel(1 + _random.Below(Levels));
        WaitFor(SceneType::Core);
        LevelPlayer player(*Scenes::Services(), 1, static_cast<uint64_t>(_random.Below(1 << 30)));
        for (double end = _hands.Seconds() + seconds; _hands.Seconds() < end; _hands.Frame())
            if (auto tap = player.Look(_hands.FrameTime)) tap->Do();
    }

    void LeaveStart() {
        constexpr double LongestChange = 15; // also of one that is under way
        if (auto play = ScreenReader::Find("Buttons/Play")) _hands.TapAt(play->Area.Centre());
        _hands.Frames(LongestChange);
    }
    void Enter(SceneType scene) {
        LeaveStart();
        Change(SceneType::Meta);
        Container& services = Application::Services();
        if (scene == SceneType::AlternativeLevels) {
            services.Get<AlternativeLevelsModuleInitialisation>().LoadCurrentChainAfterShowStartScreen();
            services.Get<AlternativeLevelProgressApplicator>().ActivateAlternativeLevelsEvent();
        } else if (scene == SceneType::EventPicture) {
            GameEventFacadeObject& painter =
                *services.Get<GameEventLauncher>().GetGameEvent(GameEventType::PaintPictures);
            painter.CheatStartEvent();
            painter.StartEvent();
        }
        if (scene != SceneType::Meta) Change(scene);
    }
    void Change(SceneType scene) {
        Application::Services().Get<ILoadScreenPresenter>().LoadScene(scene, KitchenNameType::None);
        WaitFor(scene);
    }
    void WaitFor(SceneType scene) {
        constexpr double LongestWay = 30;
        _hands.Frame();
        _hands.WaitFor(LongestWay, [scene] {
            if (Scenes::Current() != static_cast<int>(scene)) throw std::runtime_error("no way to " + NameOf(scene));
            return true;
        });
        for (const char* curtain : {"LoadScreen", "GlobalMapLoadScreen"}) _hands.WaitUntilGone(curtain, LongestWay);
    }

    bool _isOffscreen;
    TemporaryFolder _player;
    Hands _hands{DateTime(2026, 12, 18, 10)};
    Random _random{1};
    FrameCosts _mainThread, _allThreads;
    double _mostMemory = 0;
};

} // namespace

void SayHours(bool isOffscreen) {
    fmt::print("{:<18}{:>30}{:>8}  {:>21}  {:>21}\n{:<18}{:>30}{:>8}  {:>21}  {:>21}\n", "An hour in", "MB in between",
               "at most", "ms a frame: main", "all threads", "", "", "", "usual    99%  worst", "usual    99%  worst");
    Hours hours(isOffscreen);
    for (SceneType scene : ValuesOf<SceneType>()) hours.Say(scene);
}
