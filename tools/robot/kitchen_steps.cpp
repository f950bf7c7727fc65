#include "tools/robot/kitchen_steps.h"

#include "engine/application/application.h"
#include "engine/application/scenes.h"
#include "engine/inject/container.h"
#include "game/frame/time/application_pause.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/level_result.h"
#include "game/level/proof_levels.h"
#include "game/names/scene_type.h"
#include "tools/playing/hands.h"
#include "tools/playing/kitchen_visit.h"
#include "tools/playing/lesson_pupil.h"

#include <map>

std::optional<std::string> KitchenSteps::Do(const ScriptStep& step) {
    using Doing = std::string (KitchenSteps::*)(const ScriptStep&);
    static const std::map<std::string, Doing, std::less<>> words = {
        {"kitchen", &KitchenSteps::Kitchen},      {"cook", &KitchenSteps::Cook},
        {"serve", &KitchenSteps::Serve},          {"play", &KitchenSteps::Play},
        {"cook-level", &KitchenSteps::CookLevel}, {"idle-level", &KitchenSteps::IdleLevel},
        {"boosters", &KitchenSteps::Boosters},    {"town", &KitchenSteps::Town}};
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
        if (auto tap = cook.Next()) _cook.Tap(*tap);
        _hands.Frames(Reaction);
    }
    return {};
}

std::string KitchenSteps::Serve(const ScriptStep& step) {
    _cook.Play(1, step.NumberArgument(0), [] { return false; });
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

std::string KitchenSteps::Town(const ScriptStep& step) {
    Play(step);
    // Whoever begins a challenge has lost it when he leaves. Here it waits for him, and costs no life.
    Scenes::Services()->Get<ILevelResultProvider>().ResetPenalty();
    Scenes::Services()->Get<IProofKitchenLevelModelProvider>().SetLevelStatus(static_cast<int>(step.NumberArgument(0)),
                                                                              LevelResultStatus::None);
    for (const char* button : {"KitchenGameplay/Pause", "Leave"}) {
        _hands.TapAt(_hands.WaitFor(Hands::UsualPatience, [&] { return Hands::Reach(button); }));
        _hands.Frames(1);
    }
    _hands.WaitUntilGone("LoadScreen", 20);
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

std::string KitchenSteps::CookLevel(const ScriptStep& step) {
    std::string outcome = _cook.PlayToTheEnd(step.NumberArgument(0, 0.9)) ? "won" : "lost";
    if (step.Arguments.size() > 1 && step.TextArgument(1) != outcome)
        throw std::runtime_error("the level is " + outcome);
    return outcome + "\n";
}

std::string KitchenSteps::IdleLevel(const ScriptStep&) {
    for (double end = _hands.Seconds() + HandsThatCook::LongestLevel; _hands.Seconds() < end; _hands.Frames(1))
        if (HandsThatCook::IsLevelOver()) return HandsThatCook::IsLevelWon() ? "won\n" : "lost\n";
    return "";
}
