#include "tools/robot/newcomer.h"

#include "engine/application/application.h"
#include "engine/application/scenes.h"
#include "engine/device/keyboard.h"
#include "engine/inject/container.h"
#include "game/frame/time/application_pause.h"
#include "game/level/level_result.h"
#include "game/names/scene_type.h"
#include "game/ui/windows/ui_manager.h"
#include "tools/robot/hands.h"

#include <algorithm>

using Window = WindowType;

static bool IsLevelRunning() {
    LevelResultStatus result = Application::Services().Get<ILevelResultProvider>().Result();
    bool isPlayed = result == LevelResultStatus::Started || result == LevelResultStatus::StartCooking;
    return isPlayed && Scenes::Current() == static_cast<int>(SceneType::Core) && !ScreenReader::Find("LoadScreen") &&
           (Scenes::Services()->Get<IPauseAvailableProvider>().PauseAvailable() || LessonPupil::IsSpokenTo());
}

void Newcomer::GoToLevel() {
    constexpr double Patience = 180;
    _begin = _since = _hands.Seconds();
    while (!IsLevelRunning()) {
        if (_hands.Seconds() - _begin > Patience) throw std::runtime_error("no level begins");
        Look();
        _hands.Frame();
    }
    if (auto lesson = LessonPupil::Speaker()) Meet(NameOf(*lesson));
}

void Newcomer::Look() {
    constexpr double Glance = 0.7;
    if (auto lesson = LessonPupil::Speaker()) Meet(NameOf(*lesson));
    if (_pupil.Listen()) return;
    auto* windows = Scenes::Services() ? Scenes::Services()->Find<IUIManager>() : nullptr;
    Window window = windows ? windows->GetTopWindow() : Window::Undefined;
    if (std::exchange(_window, window) != window) {
        _since = _hands.Seconds();
        // These are always there, between all others.
        constexpr Window Usual[] = {Window::Undefined,          Window::WinWindow,
                                    Window::MetagameMainWindow, Window::KitchenGoalsScreen,
                                    Window::KitchenGameplay,    Window::MetagameSkipQuestWindow};
        if (std::ranges::find(Usual, window) == std::end(Usual)) Meet(NameOf(window));
    }
    if (_hands.Seconds() - _since < Glance) return;
    _since = _hands.Seconds();
    TapWhatStandsOut();
}

void Newcomer::Meet(const std::string& name) {
    if (_met.empty() || _met.back().Name != name) _met.push_back({name, _hands.Seconds() - _begin});
}

void Newcomer::TapWhatStandsOut() {
    constexpr std::string_view Outstanding[] = {"Consent/Accept",
                                                "Buttons/Play",
                                                "Dialogue/Next",
                                                "InputName/Ok",
                                                "quest-card/Start",
                                                "RewardScreen/Tap",
                                                "TapPanel/Tap",
                                                "SelectLevelWindow/Start",
                                                "EndlessLifeWindow/Thanks",
                                                "RateUs/Close",
                                                "GlobalMapView/ToTown",
                                                "MetagameMainWindow/Play",
                                                "RestrictionItemVewWindow/Tap",
                                                "Restriction/Leave",
                                                "RepeatWindow/TryAgain",
                                                "ProofLevelLoseWindow/Ok"};
    for (std::string_view name : Outstanding) {
        auto seen = ScreenReader::Find(name);
        if (!seen || !seen->IsReachable) continue;
        if (Keyboard::IsOpen()) Keyboard::PutText("Ann");
        return _hands.TapAt(seen->Area.Centre());
    }
}
