#include "tools/playing/newcomer.h"

#include "engine/application/application.h"
#include "engine/application/scenes.h"
#include "engine/device/keyboard.h"
#include "engine/device/screen.h"
#include "engine/inject/container.h"
#include "engine/ui/ui_touch.h"
#include "game/frame/time/application_pause.h"
#include "game/level/level_result.h"
#include "game/names/scene_type.h"
#include "game/ui/windows/start_animations.h"
#include "game/ui/windows/ui_manager.h"
#include "tools/playing/hands.h"

#include <algorithm>

using Window = WindowType;

static bool IsLevelRunning() {
    LevelResultStatus result = Application::Services().Get<ILevelResultProvider>().Result();
    bool isPlayed = result == LevelResultStatus::Started || result == LevelResultStatus::StartCooking;
    return isPlayed && Scenes::Current() == static_cast<int>(SceneType::Core) && !ScreenReader::Find("LoadScreen") &&
           (Scenes::Services()->Get<IPauseAvailableProvider>().PauseAvailable() || LessonPupil::IsSpokenTo());
}

static Window WindowInFront() {
    auto* windows = Scenes::Services() ? Scenes::Services()->Find<IUIManager>() : nullptr;
    return windows ? windows->GetTopWindow() : Window::Undefined;
}
static bool IsTownMoving() {
    auto* animations = Scenes::Services() ? Scenes::Services()->Find<IMetagameAnimationsCounter>() : nullptr;
    return animations && animations->Counter() > 0;
}
/// Nobody speaks, and no gift is on its way.
static bool IsTownFree() {
    return UiTouch::IsEnabled() && WindowInFront() == Window::MetagameMainWindow && !LessonPupil::IsSpokenTo() &&
           !ScreenReader::Find("LoadScreen") && !ScreenReader::Find("Dialogue");
}

void Newcomer::GoToLevel(const std::function<bool()>& hasArrived) {
    constexpr double Patience = 180;
    _begin = _since = _hands.Seconds();
    while (!IsLevelRunning()) {
        if (_hands.Seconds() - _begin > Patience) throw std::runtime_error("no level begins");
        if (Listen() && _hands.Seconds() - _since >= Glance) {
            _since = _hands.Seconds();
            TapWhatStandsOut();
        }
        if (hasArrived && hasArrived()) return;
        _hands.Frame();
    }
    if (auto lesson = LessonPupil::Speaker()) Meet(NameOf(*lesson));
}

bool Newcomer::Listen() {
    if (auto lesson = LessonPupil::Speaker()) Meet(NameOf(*lesson));
    if (_pupil.Listen()) return false;
    Window window = WindowInFront();
    if (std::exchange(_window, window) != window) {
        _since = _hands.Seconds();
        // These are always there, between all others.
        constexpr Window Usual[] = {Window::Undefined,          Window::WinWindow,
                                    Window::MetagameMainWindow, Window::KitchenGoalsScreen,
                                    Window::KitchenGameplay,    Window::MetagameSkipQuestWindow};
        if (std::ranges::find(Usual, window) == std::end(Usual)) Meet(NameOf(window));
    }
    return true;
}

void Newcomer::CloseGreetings(const std::string& until, double seconds) {
    constexpr double Silence = 3;
    double begin = _since = _hands.Seconds(), lastGreeting = begin;
    while (until.empty() || !ScreenReader::Find(until)) {
        double now = _hands.Seconds();
        if (!IsTownFree()) lastGreeting = now;
        if (until.empty() && now - lastGreeting > Silence) return;
        if (now - begin > seconds) throw std::runtime_error("this is still not to be seen: \"" + until + "\"");
        if (Listen() && now - _since > Glance) {
            _since = now;
            if (!AcceptGreeting()) LeaveWindow();
        }
        _hands.Frame();
    }
}

bool Newcomer::AcceptGreeting() {
    constexpr std::string_view Ways[] = {
        "TapPanel/Tap",        "Dialogue/Next", "RewardScreen/Tap", "DailyGiftWindow/Mix", "DailyGiftWindow/Gift1/Box",
        "DailyGiftWindow/Take"};
    return std::ranges::any_of(Ways, [this](std::string_view way) { return TryTap(way); });
}

bool Newcomer::LeaveWindow() {
    Window window = WindowInFront();
    if (window == Window::Undefined || window == Window::MetagameMainWindow) return false;
    if (window == Window::MetagameQuestBook) return TryTap("MetaTopPanel/CloseButton");
    if (window == Window::AlternativeLevelMainWindow) return TryTap("BackToMeta");
    if (TapWhereHinted()) return true;
    for (const char* way : {"/Close", "/Thanks", "/Ok", "/Continue", "/Play"})
        if (TryTap(NameOf(window) + way)) return true;
    return false;
}

void Newcomer::Meet(const std::string& name) {
    if (!_met.empty() && _met.back().Name == name) return;
    _met.push_back({name, _hands.Seconds() - _begin});
    if (OnMeet) OnMeet(name);
}

void Newcomer::TapWhatStandsOut() {
    constexpr std::string_view Outstanding[] = {"Consent/Accept",
                                                "Buttons/Play",
                                                "InputName/Ok",
                                                "quest-card/Start",
                                                "GetStars/Play",
                                                "SelectLevelWindow/Start",
                                                "EndlessLifeWindow/Thanks",
                                                "RateUs/Close",
                                                "DailyGiftWindow/NoInternet",
                                                "GiftsCalendarBuyWindow/Close",
                                                "PiggyBankMainWindow/Close",
                                                "PiggyBankPromoWindow/Ok",
                                                "OfferWindow/Close",
                                                "GlobalMapView/ToTown",
                                                "MetagameMainWindow/Play",
                                                "RestrictionItemVewWindow/Tap",
                                                "Restriction/Leave",
                                                "RepeatWindow/TryAgain",
                                                "ProofLevelLoseWindow/Ok"};
    if (AcceptGreeting() || (IsPatient && IsTownMoving())) return;
    for (std::string_view name : Favourites)
        if (TryTap(name)) return;
    for (std::string_view name : Outstanding)
        if (TryTap(name)) return;
    if (TapWhereHinted()) return;
    bool mayLeave = WindowInFront() == Window::WinWindow || Scenes::Current() == static_cast<int>(SceneType::Meta);
    if (!(mayLeave && LeaveWindow()) && IsInHaste) _hands.TapAt(Screen::Size() / 2);
}

/// "Tap to continue" means anywhere.
bool Newcomer::TapWhereHinted() {
    auto hint = ScreenReader::Find("TapHint");
    if (hint) _hands.TapAt(hint->Area.Centre());
    return hint.has_value();
}

bool Newcomer::TryTap(std::string_view name) {
    auto seen = ScreenReader::Find(name);
    if (!seen || !seen->IsReachable) return false;
    if (Keyboard::IsOpen()) Keyboard::PutText("Ann");
    _hands.TapAt(seen->Area.Centre());
    return true;
}
