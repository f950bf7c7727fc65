/*
 * Lets a simulated player of each Habit live through a span of days in a temporary folder of his
 * own and notes what goes wrong. Live drives it: Regular plays one visit after another and calls
 * back, Watch for frames and Meet for what comes up on the screen, and Count adds up the finished
 * visit. Watch keeps the last seen date, level and purse, on which the other checks build. In the
 * end the save is opened anew and compared with them. Tell gathers the problems, and a year is
 * right when there are none.
 */
#include "tools/levels/year.h"

#include "engine/application/application.h"
#include "engine/application/scenes.h"
#include "engine/data/database.h"
#include "engine/data/temporary_folder.h"
#include "engine/device/application_info.h"
#include "engine/inject/container.h"
#include "game/economy/user_currency.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/level_progress.h"
#include "game/names/game_event_type.h"
#include "game/quests/quest_chain.h"
#include "game/quests/story_in_town.h"
#include "game/ui/windows/ui_manager.h"
#include "tools/levels/campaigns.h"
#include "tools/levels/processes.h"
#include "tools/playing/player_services.h"
#include "tools/playing/regular.h"

#include <chrono>
#include <filesystem>
#include <map>
#include <set>

namespace {

constexpr int WholeYear = 365;
constexpr double LongestOpening = 50; // milliseconds
// The visit that reaches a level counts as the first, so the eleventh without progress is told,
// and each one after it.
constexpr int MostVisitsForLevel = 10;
const TimeSpan LongestRestOfStars = TimeSpan::FromDays(62); // who comes monthly may miss one visit
constexpr std::string_view Card = "SelectLevelWindow";

/// A window greets once for each value: of a race, a period, a season.
std::map<std::string, std::string, std::less<>> MakeReasons() {
    // Meet reads only the first column of the first row, at the moment when the window comes.
    const std::string race = "SELECT LastStartUtcDate FROM TournamentBoatDataModel",
                      rivals = "SELECT group_concat(NickName) FROM TournamentGroupMemberDataModel",
                      season = "SELECT StartDate || ' ' || RewardStatus FROM LeaderboardDataModel",
                      road = "SELECT LastStartUtcDate FROM AlternativeLevelProgressDataBaseModel",
                      pig = "SELECT ActivateDate || ' ' || MainWindowWasShowMax FROM PiggyBankDataModel";
    // An event is known by its number and state, for instance "7 2": its window may greet again at
    // "7 3" or "8 2", but not at "7 2".
    auto event = [](GameEventType type) {
        return fmt::format("SELECT json_extract(value, '$.EventNumber') || ' ' || json_extract(value, '$.State') "
                           "FROM UserGameDataModel, json_each(UserGameDataModel.Json, '$.CurrentGameEvents') "
                           "WHERE json_extract(value, '$.EventType') = {}",
                           static_cast<int>(type));
    };
    // LookForFeatures goes through the same names, so a window added here must also be met within
    // a whole year, unless ResultsOfLeague has it. "SELECT 1" gives the same value each time: that
    // window may greet once in the whole run.
    return {{"EndlessLifeWindow", "SELECT 1"},
            {"TournamentBoatStartWindow", rivals},
            {"TournamentBoatEndTournamentWindow", race},
            {"IceCreamEventWindow", event(GameEventType::IceCream)},
            {"CookieJarEventWindow", event(GameEventType::CookieJar)},
            {"PicturesMetaWindow", event(GameEventType::PaintPictures)},
            {"CascadingEventWindow", event(GameEventType::CascadingEvent)},
            {"LeaderboardQualificationWindow", season},
            {"LeaderboardLeagueRewardWindow", season},
            {"LeaderBoardUpdateLeague", season},
            {"AlternativeLevelStartWindow", road},
            {"AlternativeLevelEndWindow", road},
            {"PiggyBankPromoWindow", pig},
            {"PiggyBankMainWindow", pig}};
}

/// Beside all windows with a reason.
constexpr std::string_view OtherFeatures[] = {
    "DailyGiftWindow",       "GiftsCalendar",          "OfferWindow",  "TournamentBoatLeadersWindow",
    "LeaderboardMainWindow", "LeaderboardTableWindow", "RewardScreen", "AlternativeLevelWinWindow"};
/// Only those meet it who come back before the next season begins.
constexpr std::string_view ResultsOfLeague[] = {"LeaderboardLeagueRewardWindow", "LeaderBoardUpdateLeague"};
/// These do not come by themselves: he has gone there.
constexpr std::string_view Visited[] = {Card, "AlternativeLevelInfoWindow", "AlternativeLevelMainWindow",
                                        "LeaderboardMainWindow", "LeaderboardInfoWindow"};

// Either what the wallet holds or a sum of changes, which may be negative.
struct Purse {
    int Coins = 0, Gems = 0, Stars = 0;
    bool operator==(const Purse&) const = default;

    static Purse Of(Container& player) {
        auto& wallet = player.Get<IUserCurrencyProvider>();
        return {wallet.GetCurrencyWallet(CurrencyType::CoinsDistrict1).Amount,
                wallet.GetCurrencyWallet(CurrencyType::Gems).Amount,
                wallet.GetCurrencyWallet(CurrencyType::Stars).Amount};
    }
    // From 500 coins to 380 adds -120.
    void AddChange(const Purse& before, const Purse& now) {
        Coins += now.Coins - before.Coins;
        Gems += now.Gems - before.Gems;
        Stars += now.Stars - before.Stars;
    }
    std::string Describe() const { return fmt::format("{:>8} coins {:>6} gems {:>5} stars\n", Coins, Gems, Stars); }
};

// One player and all that was noticed about him. Live comes first, once and with at least one day:
// the sums are not reset, and Describe divides by the number of visits.
class Year {
public:
    Year(Habit habit, float skill) : _habit(habit), _skill(skill) {}

    void Live(int days) {
        const DateTime begin(2026, 12, 27);
        // The empty last part puts a separator at the end of the path.
        Regular player({.Folder = _folder / "", .Comes = _habit, .Date = begin, .Skill = _skill});
        player.OnMeet = [this](const std::string& name) { Meet(name); };
        player.OnFrame = [this] { Watch(); };
        // Otherwise the rest of the stars would be counted from a date that was not set.
        _storyWentOn = begin;
        for (int month = 0; player.Date() < begin + TimeSpan::FromDays(days);) {
            // A window that was still open when the last visit ended is a new greeting in the next
            // one.
            _opened.clear();
            Count(player.PlayNextDay());
            // No month is 0, so the first visit writes a line too. After that only the first visit
            // in another month does.
            if (std::exchange(month, player.Date().Month()) != month)
                _months += fmt::format("  {}  level {:>3} {}", ShortDate(player.Date()), _level, _purse.Describe());
        }
        // Comes after the last visit, for it compares the save with what Watch saw last.
        OpenSave();
        if (days < WholeYear) return; // a short stretch runs beside other tests
        LookForFeatures();
        if (_opening > LongestOpening) Tell("his save opens too slowly");
    }

    std::string Describe() const {
        std::string text = fmt::format("{}: {} visits, {} of {} levels won, {} boosters left. His save has {:.1f} MB "
                                       "and opens within {:.0f} ms.\n",
                                       NameOf(_habit), _visits, _wins, _tries, _boosters, _saved, _opening);
        text += fmt::format("{:.1f} windows greet him before he can play, at most {}: {}\n",
                            static_cast<double>(_greetings) / _visits, _most.size(), fmt::join(_most, ", "));
        text += _months;
        // "+ " sorts before "- ", so what he gained stands above what he spent.
        for (const auto& [source, sum] : _sources) text += fmt::format("  {:<27}{}", source, sum.Describe());
        for (const std::string& problem : _problems) text += "  ! " + problem + "\n";
        return text + "\n";
    }
    bool IsRight() const { return _problems.empty(); }

private:
    // Runs after the visit, when Watch has already brought the level up to date. The set counts a
    // window once a visit, however often it came; names that are no WindowType and windows he went
    // to himself are left out.
    void Count(const RegularDay& day) {
        _visits++;
        _tries += day.Tries;
        _wins += day.Wins;
        std::set<std::string> greetings;
        for (const std::string& name : day.BeforePlay)
            if (FromName<WindowType>(name) && std::ranges::count(Visited, name) == 0) greetings.insert(name);
        _greetings += greetings.size();
        if (greetings.size() > _most.size()) _most = greetings;
        if (_hasLevel && ++_visitsForLevel > MostVisitsForLevel) Tell(fmt::format("he is stuck at level {}", _level));
    }

    // Notes every name as met, but only a window with a reason can greet twice. The purse and the
    // date are those of the last Watch.
    void Meet(const std::string& name) {
        _met.insert(name);
        LookForStars();
        auto window = FromName<WindowType>(name);
        if (!window) return;
        const IUIManager& windows = Scenes::Services()->Get<IUIManager>();
        // A window that shows again when the one above it closes is met again. It is still in the
        // set, so this is no new greeting.
        bool wasCovered = _opened.contains(*window);
        std::erase_if(_opened, [&](WindowType one) { return !windows.WindowIsOpened(one); });
        _opened.insert(*window);
        auto reason = _reasons.find(name);
        if (wasCovered || reason == _reasons.end()) return;
        DatabaseReader row = Application::Services().Get<Database>().Select(reason->second);
        // Without a row the reason is empty, and the window may greet once for that as well.
        std::string why = row.Next() ? row.Value(0).AsText() : "";
        if (!_greeted.emplace(name, why).second) Tell(fmt::format("{} greets twice for {}", name, why));
    }

    /// Whoever has the stars for a quest is led to it.
    void LookForStars() {
        auto& chapters = Application::Services().Get<IChapterMetaQuestProvider>();
        // Starts the wait anew as long as no quest of the chapter can be paid, also when there are
        // none. With 3 stars and quests for 4 and 5 the clock stands still; the fourth star lets
        // it run.
        auto canBegin = [this](const QuestRef& quest) { return _purse.Stars >= quest->UnlockStarsCost; };
        if (std::ranges::none_of(chapters.GetChapterQuests(chapters.GetCurrentChapter()), canBegin))
            _storyWentOn = _now;
        if (_now - _storyWentOn < LongestRestOfStars) return;
        Tell(fmt::format("{} stars lie unspent since {}, and a quest is open", _purse.Stars, ShortDate(_storyWentOn)));
        // Without this the same rest would be told again at each window that follows.
        _storyWentOn = _now;
    }

    /// Whatever changes in his purse has a window in front, or comes at the start of the game.
    void Watch() {
        Container& services = Application::Services();
        auto& progress = services.Get<IProgressProvider>();
        // Comes first: Tell and both waiting times use this date.
        _now = DeviceClock::Now();
        _hasLevel = progress.HasLevelToWin();
        // Here _level is the new level already, so the message ends at level - 1, the last one he
        // has passed.
        if (int level = progress.MaxAvailableLevel(); std::exchange(_level, level) != level) {
            _visitsForLevel = 0;
            // After a purchase at level 20, reaching 26 means that 21 to 25 went by without one:
            // 26 - 20 = 6 is told if fewer than five such levels are allowed. Before his first
            // purchase nothing is told.
            if (level - _levelOfPurchase > MostLevelsWithoutPurchase + 1 && _levelOfPurchase > 0)
                Tell(fmt::format("he buys nothing for the levels {} to {}", _levelOfPurchase + 1, level - 1));
        }
        // Stands before the return below, since the counters can be wrong while the purse stays
        // the same.
        CompareCounters(services.Get<IUserCurrencyProvider>());
        Purse purse = Purse::Of(services);
        if (purse == _purse) return;
        auto* windows = Scenes::Services() ? Scenes::Services()->Find<IUIManager>() : nullptr;
        // One falling currency puts the whole change under "- ": if 100 coins go and a star comes
        // in the same frame, both are in that line.
        bool isSpent = purse.Coins < _purse.Coins || purse.Gems < _purse.Gems || purse.Stars < _purse.Stars;
        // Any fall in coins counts as a purchase; gems do not.
        if (purse.Coins < _purse.Coins) _levelOfPurchase = _level;
        if (purse.Stars < _purse.Stars) _storyWentOn = _now;
        // Adds up only what comes in, so that OpenSave can compare it with the levels won,
        // whatever was spent.
        _stars += std::max(0, purse.Stars - _purse.Stars);
        // The window on top names the source, as in "- SelectLevelWindow". Before there are scenes
        // it is "Start".
        _sources[(isSpent ? "- " : "+ ") + (windows ? NameOf(windows->GetTopWindow()) : "Start")].AddChange(_purse,
                                                                                                            purse);
        _purse = purse;
    }

    /// What flies to the counters has been paid before. Both agree soon.
    void CompareCounters(IUserCurrencyProvider& wallet) {
        constexpr CurrencyType Shown[] = {CurrencyType::CoinsDistrict1, CurrencyType::Gems, CurrencyType::Stars};
        auto agrees = [&](CurrencyType type) {
            return wallet.GetCurrencyCount(type) == wallet.GetCurrencyWallet(type).Amount;
        };
        // As long as no window was met in this visit, the counters pass as right. This also keeps
        // the days between two visits out of the waiting time.
        if (std::ranges::all_of(Shown, agrees) || _opened.empty()) _agreed = _now;
        if (_now - _agreed < TimeSpan::FromMinutes(1)) return;
        Tell("the counters show another purse than he has: " + _purse.Describe());
        // Tells a lasting difference once a minute rather than in each frame.
        _agreed = _now;
    }

    void OpenSave() {
        // The time covers starting the services and reading boosters and purse from them, not only
        // opening the file.
        auto start = std::chrono::steady_clock::now();
        ApplicationInfo::SetPlayerFolder(_folder / "");
        auto services = StartPlayerServices();
        auto& stock = services->Get<IUserBoosterProvider>();
        for (KitchenBoosterType type : stock.GetAllAvailableBoostersTypes()) _boosters += stock.GetBoosterAmount(type);
        Purse saved = Purse::Of(*services);
        _opening = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
        _saved = static_cast<double>(std::filesystem::file_size(_folder / "gamedata.bytes")) / 1e6;
        if (saved != _purse) Tell("his save has another purse: " + saved.Describe());
        // While there is a level to win, _level is not won yet: at level 41 he must have got 40
        // stars. When none is left, the last one counts too.
        if (int won = _hasLevel ? _level - 1 : _level; _stars != won)
            Tell(fmt::format("he has been paid {} stars for {} levels", _stars, won));
    }

    // Only for a whole year: in a shorter stretch some features may not have had their turn.
    void LookForFeatures() {
        for (const auto& [name, reason] : _reasons)
            if (!_met.contains(name) && std::ranges::count(ResultsOfLeague, name) == 0)
                Tell("he has never met " + name);
        for (std::string_view name : OtherFeatures)
            if (!_met.contains(name)) Tell(fmt::format("he has never met {}", name));
    }

    // Bears the date of the last frame, also for what is found after the last visit.
    void Tell(const std::string& problem) { _problems.push_back(fmt::format("{} {}", ShortDate(_now), problem)); }

    const std::map<std::string, std::string, std::less<>> _reasons = MakeReasons();
    Habit _habit;
    float _skill;
    TemporaryFolder _folder;
    int _visits = 0, _tries = 0, _wins = 0, _boosters = 0;
    size_t _greetings = 0;
    std::set<std::string> _most; // greetings before he could play
    int _level = 0, _visitsForLevel = 0, _levelOfPurchase = 0;
    bool _hasLevel = true;
    Purse _purse;
    int _stars = 0; // that he has been paid
    DateTime _now;
    DateTime _agreed;      // with what the counters show
    DateTime _storyWentOn; // or he lacked the stars
    std::map<std::string, Purse> _sources;
    std::set<WindowType> _opened; // also those that are covered
    // std::less<> lets LookForFeatures search with a string_view.
    std::set<std::string, std::less<>> _met;
    std::set<std::pair<std::string, std::string>> _greeted;
    double _opening = 0, _saved = 0; // milliseconds, MB
    std::string _months;
    std::vector<std::string> _problems;
};

} // namespace

bool TellYear(int days, float skill) {
    const std::vector<Habit> habits = ValuesOf<Habit>();
    // Each habit is a piece of work of its own, found by its place in the list. No Year shares
    // anything with another.
    std::vector<bool> areRight = ShareOut<bool>(habits.size(), [&](ShareOf<bool>& share) {
        while (bool* isRight = share.Next()) {
            Year year(habits[share.Place()], skill);
            year.Live(days);
            *isRight = year.IsRight();
            // The report goes out in one piece and is flushed at once, so it can be read before
            // the other players are done.
            fmt::print("{}", year.Describe());
            std::fflush(stdout);
        }
    });
    return std::ranges::count(areRight, false) == 0;
}
