#include "tools/robot/player.h"

#include "engine/application/application.h"
#include "engine/application/scenes.h"
#include "engine/base/dates.h"
#include "engine/base/random.h"
#include "engine/data/database.h"
#include "engine/device/device_events.h"
#include "engine/device/keyboard.h"
#include "engine/device/picture.h"
#include "engine/device/touch.h"
#include "engine/inject/container.h"
#include "engine/scene/camera.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "engine/scene/touch_area.h"
#include "engine/ui/screen_reader.h"
#include "game/frame/game.h"
#include "game/frame/scenes/scene_type.h"
#include "game/frame/time/application_pause.h"
#include "game/kitchen/dishes/views/dishware_view.h"
#include "game/kitchen/dishes/views/dishware_view_provider.h"
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/level/level_result.h"
#include "game/ui/windows/ui_manager.h"
#include "tools/playing/kitchen_visit.h"
#include "tools/playing/level_player.h"

#include <cmath>
#include <map>

namespace {

constexpr float FrameTime = 1.0f / 60;
constexpr float TapTime = 0.08f; // how long a finger stays down
constexpr double UsualPatience = 5, LongestLevel = 600;

class Player {
public:
    explicit Player(const PlayerOptions& options) : _options(options), _clock(*ParseDate(options.Date)) {
        Random::Shared().SetSeed(options.Seed);
        Application::Start({.Screen = {.Title = "Plumvale",
                                       .Width = options.Width,
                                       .Height = options.Height,
                                       .IsOffscreen = true,
                                       .IsFullScreen = false},
                            .PlayerFolder = options.DataFolder,
                            .Language = options.Language,
                            .HasSound = false});
        Game::Begin();
    }
    ~Player() { Application::End(); }

    /// What the step has to say; throws when it fails.
    std::string Do(const ScriptStep& step) {
        using Doing = std::string (Player::*)(const ScriptStep&);
        static const std::map<std::string, Doing, std::less<>> words = {{"tap", &Player::Tap},
                                                                        {"press", &Player::Press},
                                                                        {"drag", &Player::Drag},
                                                                        {"type", &Player::Type},
                                                                        {"wait", &Player::Wait},
                                                                        {"see", &Player::See},
                                                                        {"gone", &Player::Gone},
                                                                        {"picture", &Player::Picture},
                                                                        {"tree", &Player::Tree},
                                                                        {"background", &Player::Background},
                                                                        {"open", &Player::Open},
                                                                        {"window", &Player::Window},
                                                                        {"data", &Player::Data},
                                                                        {"kitchen", &Player::Kitchen},
                                                                        {"cook", &Player::Cook},
                                                                        {"serve", &Player::Serve},
                                                                        {"play", &Player::Play},
                                                                        {"cook-level", &Player::CookLevel},
                                                                        {"idle-level", &Player::IdleLevel}};
        auto word = words.find(step.Word);
        if (word == words.end()) throw std::runtime_error("nobody has taught the robot to \"" + step.Word + "\"");
        return (this->*word->second)(step);
    }

    std::string Describe() const {
        std::string text;
        for (const SeenObject& seen : ScreenReader::All()) {
            Vector2 corner = FromTop({seen.Area.Min.X, seen.Area.Max.Y});
            text += fmt::format("{:5.0f} {:4.0f} {:4.0f} x {:<4.0f} {}", corner.X, corner.Y, seen.Area.Width(),
                                seen.Area.Height(), seen.Path);
            if (!seen.Text.empty()) text += " \"" + seen.Text + "\"";
            text += "\n";
        }
        return text;
    }

    void SavePicture(const std::string& name) const {
        Application::SavePicture(_options.Pictures + "/" + name + ".png");
    }

private:
    // ---- Time

    void Frame() {
        Pictures::Finish(); // what is read in the background would come at another frame each time
        _clock.Advance(FrameTime);
        Application::Step(FrameTime);
    }

    void Frames(double seconds) {
        for (auto left = std::lround(seconds / FrameTime); left > 0; left--) Frame();
    }

    /// Frames until the call gives something; throws the last reason when time is up.
    template <class Look>
    auto WaitFor(double seconds, Look look) {
        for (auto left = std::lround(seconds / FrameTime);; left--) {
            try {
                return look();
            } catch (const std::exception&) {
                if (left <= 0) throw;
            }
            Frame();
        }
    }

    // ---- Looking. Scripts count places as pictures do, from the upper left corner.

    Vector2 FromTop(Vector2 point) const { return {point.X, static_cast<float>(_options.Height) - point.Y}; }

    static SeenObject Find(const std::string& what) {
        auto seen = ScreenReader::Find(what);
        if (!seen) throw std::runtime_error("\"" + what + "\" is not to be seen");
        return *seen;
    }

    static Vector2 Reach(const std::string& what) {
        SeenObject seen = Find(what);
        if (!seen.IsReachable)
            throw std::runtime_error(
                "\"" + what + "\" cannot be touched: " +
                (seen.CoveredBy.empty() ? "nothing there takes touches" : "\"" + seen.CoveredBy + "\" covers it"));
        return seen.Area.Centre();
    }

    // ---- Doing

    void TapAt(Vector2 place) {
        TouchDevice::Mouse().PutDown(place);
        Frames(TapTime);
        TouchDevice::Mouse().PutUp();
        Frame();
    }

    std::string Tap(const ScriptStep& step) {
        TapAt(WaitFor(step.NumberArgument(1, UsualPatience), [&] { return Reach(step.TextArgument(0)); }));
        return {};
    }

    std::string Press(const ScriptStep& step) {
        Vector2 place = WaitFor(UsualPatience, [&] { return Reach(step.TextArgument(0)); });
        TouchDevice::Mouse().PutDown(place);
        Frames(step.NumberArgument(1));
        TouchDevice::Mouse().PutUp();
        Frame();
        return {};
    }

    std::string Drag(const ScriptStep& step) {
        auto at = [&](size_t first) {
            return FromTop(
                {static_cast<float>(step.NumberArgument(first)), static_cast<float>(step.NumberArgument(first + 1))});
        };
        Vector2 from = at(0), to = at(2);
        auto frames = std::max(std::lround(step.NumberArgument(4) / FrameTime), 1L);
        TouchDevice::Mouse().PutDown(from);
        Frame();
        for (long i = 1; i <= frames; i++) {
            TouchDevice::Mouse().PutMove(Lerp(from, to, static_cast<float>(i) / static_cast<float>(frames)));
            Frame();
        }
        TouchDevice::Mouse().PutUp();
        Frame();
        return {};
    }

    std::string Type(const ScriptStep& step) {
        if (!Keyboard::IsOpen()) throw std::runtime_error("nothing is open to type into");
        Keyboard::PutText(step.TextArgument(0));
        Frame();
        return {};
    }

    std::string Wait(const ScriptStep& step) {
        Frames(step.NumberArgument(0));
        return {};
    }

    std::string See(const ScriptStep& step) {
        WaitFor(step.NumberArgument(1, UsualPatience), [&] { return Find(step.TextArgument(0)); });
        return {};
    }

    void WaitUntilGone(const std::string& what, double seconds) {
        WaitFor(seconds, [&] {
            if (ScreenReader::Find(what)) throw std::runtime_error("\"" + what + "\" is still to be seen");
            return true;
        });
    }

    std::string Gone(const ScriptStep& step) {
        WaitUntilGone(step.TextArgument(0), step.NumberArgument(1, UsualPatience));
        return {};
    }

    std::string Picture(const ScriptStep& step) {
        SavePicture(step.TextArgument(0));
        return {};
    }

    std::string Data(const ScriptStep& step) {
        DatabaseReader rows = Application::Services().Get<Database>().Select(step.TextArgument(0));
        std::string value = rows.Next() ? rows.Value(0).AsText() : "";
        if (value != step.TextArgument(1)) throw std::runtime_error("the save holds \"" + value + "\"");
        return {};
    }

    std::string Tree(const ScriptStep&) { return Describe(); }

    std::string Background(const ScriptStep& step) {
        DeviceEvents::SetPaused(true);
        _clock.Advance(step.NumberArgument(0));
        DeviceEvents::SetPaused(false);
        Frame();
        return {};
    }

    std::string Open(const ScriptStep& step) {
        WaitFor(UsualPatience, [] {
            if (!Stage::Running()) throw std::runtime_error("no scene is running yet");
            return true;
        });
        if (!Templates::Make(step.TextArgument(0), *Stage::Running()))
            throw std::runtime_error("there is no sound template \"" + step.TextArgument(0) + "\"");
        return {};
    }

    std::string Window(const ScriptStep& step) {
        auto type = FromName<WindowType>(step.TextArgument(0));
        if (!type) throw std::runtime_error("there is no window \"" + step.TextArgument(0) + "\"");
        IUIManager& windows = Scenes::Services()->Get<IUIManager>();
        windows.AddWindow(*type, CustomObject::Empty);
        if (!windows.WindowIsOpened(*type)) throw std::runtime_error("it has not opened");
        return {};
    }

    // ---- In the kitchen

    std::string Kitchen(const ScriptStep& step) {
        auto kitchen = FromName<KitchenNameType>(step.TextArgument(0));
        if (!kitchen) throw std::runtime_error("there is no restaurant \"" + step.TextArgument(0) + "\"");
        VisitKitchen(*kitchen, static_cast<int>(step.NumberArgument(1, 0)),
                     static_cast<int>(step.NumberArgument(2, 0)));
        Frame();
        WaitUntilGone("LoadScreen", 20);
        return {};
    }

    static TouchArea& AreaOf(const IDishwareController& slot) {
        auto* view = dynamic_cast<Component*>(Scenes::Services()->Get<IDishwareViewProvider>().GetDishwareView(slot));
        if (!view) throw std::runtime_error("an appliance cannot be seen");
        auto* area = view->Object().FindBelow<TouchArea>();
        if (!area) area = view->Object().FindAbove<TouchArea>(); // of a machine that is tapped as a whole
        if (!area) throw std::runtime_error("\"" + view->Object().Path() + "\" takes no touches");
        return *area;
    }

    std::string Cook(const ScriptStep& step) {
        constexpr double Patience = 90, Reaction = 0.2;
        IngredientList dish;
        for (const std::string& name : step.Arguments) {
            auto ingredient = FromName<KitchenIngredient>(name);
            if (!ingredient) throw std::runtime_error("there is no ingredient \"" + name + "\"");
            dish.push_back(*ingredient);
        }
        for (double time = 0;; time += Reaction) {
            KitchenCook cook(Scenes::Services()->Get<IDishwareControllersProvider>(), {dish});
            if (cook.FindReady()) break;
            if (time > Patience) throw std::runtime_error("it does not get ready");
            if (auto tap = cook.Next()) TapAppliance(*tap);
            Frames(Reaction);
        }
        return {};
    }

    void TapAppliance(const KitchenCook::Tap& tap) {
        Vector2 place = Stage::Running()->MainCamera()->ToScreen(AreaOf(*tap.Slot).Bounds().Centre());
        TapAt(place);
        if (tap.IsDouble) TapAt(place);
    }

    std::string Serve(const ScriptStep& step) {
        PlayLevel(1, step.NumberArgument(0), [] { return false; });
        return {};
    }

    std::string Play(const ScriptStep& step) {
        if (ScreenReader::Find("StartScreen")) {
            TapAt(WaitFor(UsualPatience, [] { return Reach("Buttons/Play"); }));
            WaitUntilGone("StartScreen", 10);
            WaitUntilGone("LoadScreen", 20);
            if (Scenes::Current() == static_cast<int>(SceneType::Core)) WaitUntilLevelRuns();
        }
        VisitLevel(static_cast<int>(step.NumberArgument(0)));
        Frame();
        WaitUntilGone("LoadScreen", 20);
        WaitUntilLevelRuns();
        return {};
    }

    /// The goals have been shown, new appliances have come, and boosters have flown in.
    void WaitUntilLevelRuns() {
        Frames(1);
        WaitFor(UsualPatience * 2, [] {
            if (!Scenes::Services()->Get<IPauseAvailableProvider>().PauseAvailable())
                throw std::runtime_error("the level does not start");
            return true;
        });
    }

    static LevelResultStatus Result() { return Application::Services().Get<ILevelResultProvider>().Result(); }
    static bool IsLevelOver() {
        bool isPlayed = Result() == LevelResultStatus::Started || Result() == LevelResultStatus::StartCooking;
        return !isPlayed ||
               Scenes::Services()->Get<IUIManager>().GetTopWindow() == WindowType::RestrictionItemVewWindow;
    }
    static std::string Outcome() { return Result() == LevelResultStatus::Won ? "won" : "lost"; }

    std::string CookLevel(const ScriptStep& step) {
        PlayLevel(step.NumberArgument(0, 0.9), LongestLevel, IsLevelOver);
        if (!IsLevelOver()) throw std::runtime_error("the level does not end");
        if (step.Arguments.size() > 1 && step.TextArgument(1) != Outcome())
            throw std::runtime_error("the level is " + Outcome());
        return Outcome() + "\n";
    }

    std::string IdleLevel(const ScriptStep&) {
        for (int time = 0; time < LongestLevel && !IsLevelOver(); time++) Frames(1);
        return IsLevelOver() ? Outcome() + "\n" : "";
    }

    /// As somebody of this skill, until it is so or the time is over.
    void PlayLevel(double skill, double seconds, const std::function<bool()>& isOver) {
        LevelPlayer player(*Scenes::Services(), static_cast<float>(skill), _options.Seed);
        for (double time = 0; time < seconds && !isOver(); time += FrameTime) {
            if (auto tap = player.Look(FrameTime)) TapAppliance(*tap);
            Frame();
        }
    }

    PlayerOptions _options;
    ClockByHand _clock;
};

} // namespace

void PlayGame(const PlayerOptions& options, const MessageEnd& robot) {
    try {
        Player player(options);
        robot.Send("ready");
        while (auto line = robot.Receive()) {
            if (*line == "quit") break;
            ScriptStep step = ReadScript(*line).at(0);
            try {
                robot.Send("done " + player.Do(step));
            } catch (const std::exception& error) {
                std::string seen = player.Describe();
                player.SavePicture("failed");
                robot.Send(fmt::format("failed {}\nWhat could be seen:\n{}", error.what(), seen));
            }
            robot.Send(IsoDate(DeviceClock::Now()));
        }
    } catch (const std::exception& error) {
        robot.Send(fmt::format("failed {}", error.what()));
    }
}
