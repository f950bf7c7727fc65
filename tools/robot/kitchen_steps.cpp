#include "tools/robot/kitchen_steps.h"

#include "engine/application/application.h"
#include "engine/application/scenes.h"
#include "engine/inject/container.h"
#include "game/frame/time/application_pause.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/level_result.h"
#include "game/names/scene_type.h"
#include "game/ui/windows/ui_manager.h"
#include "tools/playing/kitchen_visit.h"
#include "tools/playing/level_player.h"
#include "tools/robot/hands.h"
#include "tools/robot/lesson_pupil.h"

#include <map>

static constexpr double LongestLevel = 600; // seconds

std::optional<std::string> KitchenSteps::Do(const ScriptStep& step) {
    using Doing = std::string (KitchenSteps::*)(const ScriptStep&);
    static const std::map<std::string, Doing, std::less<>> words = {
        {"kitchen", &KitchenSteps::Kitchen},      {"cook", &KitchenSteps::Cook},
        {"serve", &KitchenSteps::Serve},          {"play", &KitchenSteps::Play},
        {"cook-level", &KitchenSteps::CookLevel}, {"idle-level", &KitchenSteps::IdleLevel},
        {"boosters", &KitchenSteps::Boosters}};
    auto word = words.find(step.Word);
    if (word == words.end()) return {};
    return (this->*word->second)(step);
}

std::string KitchenSteps::Boosters(const ScriptStep& step) {
    auto& stock = Application::Services().Get<IUserBoosterProvider>();
    for (auto booster : step.NamedArguments<KitchenBoosterType>(0, "booster")) {
        stock.AddBooster(booster, 1);
        stock.StartBoosters().push_back(booster);
    }
    return {};
}

std::string KitchenSteps::Kitchen(const ScriptStep& step) {
    VisitKitchen(step.NamedArgument<KitchenNameType>(0, "restaurant"), static_cast<int>(step.NumberArgument(1, 0)),
                 static_cast<int>(step.NumberArgument(2, 0)));
    _hands.Frame();
    _hands.WaitUntilGone("LoadScreen", 20);
    return {};
}

std::string KitchenSteps::Cook(const ScriptStep& step) {
    constexpr double Patience = 90, Reaction = 0.2;
    auto dish = step.NamedArguments<KitchenIngredient>(0, "ingredient");
    for (double time = 0;; time += Reaction) {
        KitchenCook cook(Scenes::Services()->Get<IDishwareControllersProvider>(), {dish});
        if (cook.FindReady()) break;
        if (time > Patience) throw std::runtime_error("it does not get ready");
        if (auto tap = cook.Next()) TapAppliance(*tap);
        _hands.Frames(Reaction);
    }
    return {};
}

void KitchenSteps::TapAppliance(const KitchenCook::Tap& tap) {
    _hands.TapAt(tap.Place());
    if (tap.IsDouble) _hands.TapAt(tap.Place());
}

std::string KitchenSteps::Serve(const ScriptStep& step) {
    PlayLevel(1, step.NumberArgument(0), [] { return false; });
    return {};
}

std::string KitchenSteps::Play(const ScriptStep& step) {
    if (ScreenReader::Find("StartScreen")) {
        _hands.TapAt(_hands.WaitFor(Hands::UsualPatience, [] { return Hands::Reach("Buttons/Play"); }));
        _hands.WaitUntilGone("StartScreen", 10);
        _hands.WaitUntilGone("LoadScreen", 20);
        if (Scenes::Current() == static_cast<int>(SceneType::Core)) WaitUntilLevelRuns();
    }
    VisitLevel(static_cast<int>(step.NumberArgument(0)), step.NamedArguments<TutorialNameType>(1, "lesson"));
    _hands.Frame();
    _hands.WaitUntilGone("LoadScreen", 20);
    WaitUntilLevelRuns();
    return {};
}

void KitchenSteps::WaitUntilLevelRuns() {
    _hands.Frames(1);
    _hands.WaitFor(Hands::UsualPatience * 2, [] {
        if (!Scenes::Services()->Get<IPauseAvailableProvider>().PauseAvailable() && !LessonPupil::IsSpokenTo())
            throw std::runtime_error("the level does not start");
        return true;
    });
}

static LevelResultStatus Result() { return Application::Services().Get<ILevelResultProvider>().Result(); }
static bool IsLevelOver() {
    bool isPlayed = Result() == LevelResultStatus::Started || Result() == LevelResultStatus::StartCooking;
    return !isPlayed || Scenes::Services()->Get<IUIManager>().GetTopWindow() == WindowType::RestrictionItemVewWindow;
}
static std::string Outcome() { return Result() == LevelResultStatus::Won ? "won" : "lost"; }

std::string KitchenSteps::CookLevel(const ScriptStep& step) {
    constexpr double LongestWelcome = 30;
    LessonPupil pupil(_hands); // something may be taught before it begins
    for (double time = 0; time < LongestWelcome && IsLevelOver(); time += Hands::FrameTime) {
        pupil.Listen();
        _hands.Frame();
    }
    PlayLevel(step.NumberArgument(0, 0.9), LongestLevel, IsLevelOver);
    if (!IsLevelOver()) throw std::runtime_error("the level does not end");
    if (step.Arguments.size() > 1 && step.TextArgument(1) != Outcome())
        throw std::runtime_error("the level is " + Outcome());
    return Outcome() + "\n";
}

std::string KitchenSteps::IdleLevel(const ScriptStep&) {
    for (int time = 0; time < LongestLevel && !IsLevelOver(); time++) _hands.Frames(1);
    return IsLevelOver() ? Outcome() + "\n" : "";
}

void KitchenSteps::PlayLevel(double skill, double seconds, const std::function<bool()>& isOver) {
    LevelPlayer player(*Scenes::Services(), static_cast<float>(skill), _seed);
    LessonPupil pupil(_hands);
    double begin = _hands.Seconds(), lastLook = begin; // a tap takes time, too
    while (_hands.Seconds() - begin < seconds && !isOver()) {
        double passed = _hands.Seconds() - std::exchange(lastLook, _hands.Seconds());
        if (!pupil.Listen())
            if (auto tap = player.Look(static_cast<float>(passed))) TapAppliance(*tap);
        _hands.Frame();
    }
}
