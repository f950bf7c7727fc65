#include "tools/playing/regular.h"

#include "engine/application/scenes.h"
#include "engine/inject/container.h"
#include "game/level/level_progress.h"
#include "game/level/lives/user_health.h"
#include "game/names/scene_type.h"
#include "tools/playing/game_run.h"
#include "tools/playing/hands.h"
#include "tools/playing/hands_that_cook.h"
#include "tools/playing/newcomer.h"
#include "tools/playing/shopper.h"

namespace {

/// How much somebody plays when he comes.
struct Appetite {
    int Wins, Tries;
};
Appetite AppetiteOf(Habit habit) {
    switch (habit) {
    case Habit::Daily: return {2, 4};
    case Habit::Weekends: return {5, 8};
    case Habit::Monthly: return {10, 15};
    }
    return {};
}

} // namespace

bool Regular::ComesToday() const {
    constexpr int DaysInWeek = 7, Saturday = 5; // the first day of the calendar was a Monday
    int64_t weekday = _date.Steps() / TimeSpan::FromDays(1).Steps() % DaysInWeek;
    switch (_options.Comes) {
    case Habit::Daily: return true;
    case Habit::Weekends: return weekday >= Saturday;
    case Habit::Monthly: return _date.Day() == 1;
    }
    return false;
}

RegularDay Regular::PlayNextDay() {
    do _date = _date.Date() + TimeSpan::FromDays(1);
    while (!ComesToday());
    _date += TimeSpan::FromMinutes(_random.Between(8 * 60, 22 * 60));

    Random::Shared().SetSeed(_options.Seed + static_cast<uint64_t>(_date.Steps()));
    Hands hands(_date, GameRun::FrameTime);
    hands.OnFrame = OnFrame;
    GameRun game(_options.Folder);
    return Play(hands);
}

RegularDay Regular::Play(Hands& hands) {
    RegularDay day;
    try {
        PlayLevels(hands, day);
        if (_random.Below(2) == 0) GoHome(hands, day); // else he closes the game wherever he stands
    } catch (const std::exception& error) {
        throw std::runtime_error(fmt::format("{} on {}, after {} and {}", error.what(), ShortDate(DeviceClock::Now()),
                                             fmt::join(day.BeforePlay, " "), fmt::join(day.Later, " ")));
    }
    return day;
}

void Regular::PlayLevels(Hands& hands, RegularDay& day) {
    Container& services = Application::Services();
    auto& progress = services.Get<IProgressProvider>();
    auto& lives = services.Get<IUserHealthFacade>();
    Appetite appetite = AppetiteOf(_options.Comes);
    while (day.Wins < appetite.Wins && day.Tries < appetite.Tries && lives.HealthIsOk()) {
        bool isForRoad = !progress.HasLevelToWin() || _random.Below(4) == 0;
        if (!GoToLevel(hands, day, isForRoad)) break;
        day.Tries++;
        _tries++;
        if (HandsThatCook(hands, static_cast<unsigned>(_random.Below(1 << 20))).PlayToTheEnd(_options.Skill))
            day.Wins++;
    }
}

void Regular::Meet(const std::string& name, RegularDay& day) const {
    (day.Tries == 0 ? day.BeforePlay : day.Later).push_back(name);
    if (OnMeet) OnMeet(name);
}

void Regular::GoHome(Hands& hands, RegularDay& day) const {
    constexpr double LongestWay = 100; // seconds
    Newcomer way(hands);
    way.OnMeet = [&](const std::string& name) { Meet(name, day); };
    way.CloseGreetings("", LongestWay);
}

bool Regular::GoToLevel(Hands& hands, RegularDay& day, bool isForRoad) {
    auto& progress = Application::Services().Get<IProgressProvider>();
    if (int level = progress.MaxAvailableLevel(); std::exchange(_level, level) != level) _tries = 0;
    bool isThrough = false;
    Newcomer way(hands);
    way.IsPatient = day.Tries == 0 || _random.Below(4) > 0;
    way.Favourites = {"LeaderboardAuthorizationWindow/Join", "AlternativeLevelInfoWindow/Close",
                      "AlternativeLevelSaveProgressWindow/Close", "AlternativeLevelDropProgressWindow/Continue",
                      "AlternativeLevelRepeatWindow/TryAgain"};
    if (isForRoad)
        way.Favourites.insert(way.Favourites.end(), {"AlternativeLevelStartWindow/Play", "NextLevel", "Left/map-icon"});
    else
        way.Favourites.emplace_back("BackToMeta");
    way.OnMeet = [&](const std::string& name) {
        Meet(name, day);
        bool isCard = name == "SelectLevelWindow";
        bool isOnRoad = Scenes::Current() == static_cast<int>(SceneType::AlternativeLevels);
        if (isCard && !isOnRoad && !progress.HasLevelToWin())
            isThrough = true;
        else if (isCard || name == "RepeatWindow")
            Shopper(*Scenes::Services()).Prepare(isOnRoad ? Shopper::TriesWithoutGems : _tries);
    };
    way.GoToLevel([&] { return isThrough; });
    return !isThrough;
}
