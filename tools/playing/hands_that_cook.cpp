#include "tools/playing/hands_that_cook.h"

#include "engine/application/application.h"
#include "engine/application/scenes.h"
#include "engine/inject/container.h"
#include "game/level/level_result.h"
#include "game/ui/windows/ui_manager.h"
#include "tools/playing/hands.h"
#include "tools/playing/lesson_pupil.h"
#include "tools/playing/level_player.h"

static LevelResultStatus Result() { return Application::Services().Get<ILevelResultProvider>().Result(); }

bool HandsThatCook::IsLevelWon() { return Result() == LevelResultStatus::Won; }

bool HandsThatCook::IsLevelOver() {
    bool isPlayed = Result() == LevelResultStatus::Started || Result() == LevelResultStatus::StartCooking;
    return !isPlayed || Scenes::Services()->Get<IUIManager>().GetTopWindow() == WindowType::RestrictionItemVewWindow;
}

void HandsThatCook::Tap(const KitchenCook::Tap& tap) {
    _hands.TapAt(tap.Place());
    if (tap.IsDouble) _hands.TapAt(tap.Place());
}

bool HandsThatCook::PlayToTheEnd(double skill) {
    constexpr double LongestWelcome = 30;
    LessonPupil pupil(_hands);
    for (double end = _hands.Seconds() + LongestWelcome; _hands.Seconds() < end && IsLevelOver(); _hands.Frame())
        pupil.Listen();
    Play(skill, LongestLevel, IsLevelOver);
    if (!IsLevelOver()) throw std::runtime_error("the level does not end");
    return IsLevelWon();
}

void HandsThatCook::Play(double skill, double seconds, const std::function<bool()>& isOver) {
    LevelPlayer player(*Scenes::Services(), static_cast<float>(skill), _seed);
    LessonPupil pupil(_hands);
    double begin = _hands.Seconds(), lastLook = begin; // a tap takes time, too
    while (_hands.Seconds() - begin < seconds && !isOver()) {
        double passed = _hands.Seconds() - std::exchange(lastLook, _hands.Seconds());
        if (!pupil.Listen())
            if (auto tap = player.Look(static_cast<float>(passed))) Tap(*tap);
        _hands.Frame();
    }
}
