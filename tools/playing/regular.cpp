#include "tools/playing/regular.h"

#include "engine/application/application.h"
#include "engine/application/scenes.h"
#include "engine/inject/container.h"
#include "game/assembly/game.h"
#include "game/level/level_progress.h"
#include "game/level/lives/user_health.h"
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
    case Habit::Weekends: return {4, 7};
    case Habit::Monthly: return {10, 15};
    }
    return {};
}

/// The game, from its start to its end.
struct GameRun {
    explicit GameRun(const std::string& folder) {
        Application::Start(
            {.Screen = {.IsOffscreen = true}, .PlayerFolder = folder, .Language = "en", .HasSound = false});
        Game::Begin();
    }
    ~GameRun() { Application::End(); }
    GameRun(const GameRun&) = delete;
    GameRun& operator=(const GameRun&) = delete;
};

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

    constexpr float FrameTime = 0.05f; // nobody looks at the pictures
    Random::Shared().SetSeed(_options.Seed + static_cast<uint64_t>(_date.Steps()));
    Hands hands(_date, FrameTime);
    GameRun game(_options.Folder);
    RegularDay day;
    PlayLevels(hands, day);
    return day;
}

void Regular::PlayLevels(Hands& hands, RegularDay& day) {
    Container& services = Application::Services();
    auto& progress = services.Get<IProgressProvider>();
    Appetite appetite = AppetiteOf(_options.Comes);
    while (day.Wins < appetite.Wins && day.Tries < appetite.Tries) {
        if (!services.Get<IUserHealthFacade>().HealthIsOk() || !progress.HasLevelToWin()) break;
        if (int level = progress.MaxAvailableLevel(); std::exchange(_level, level) != level) _tries = 0;
        Newcomer way(hands);
        way.OnMeet = [&](const std::string& name) {
            if (name == "SelectLevelWindow" || name == "RepeatWindow") Shopper(*Scenes::Services()).Prepare(_tries);
        };
        way.GoToLevel();
        for (const auto& [name, time] : way.Met()) (day.Tries == 0 ? day.BeforePlay : day.Later).push_back(name);
        day.Tries++;
        _tries++;
        if (HandsThatCook(hands, static_cast<unsigned>(_random.Below(1 << 20))).PlayToTheEnd(_options.Skill))
            day.Wins++;
    }
}
