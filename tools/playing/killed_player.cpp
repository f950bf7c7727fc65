#include "tools/playing/killed_player.h"

#include "engine/application/scenes.h"
#include "engine/data/temporary_folder.h"
#include "engine/inject/container.h"
#include "game/level/level_result.h"
#include "game/ui/windows/ui_manager.h"
#include "tools/playing/game_run.h"
#include "tools/playing/hands.h"
#include "tools/playing/newcomer.h"

#include <filesystem>

namespace {

const std::string Money = "CurrencyWalletModel ", Boosters = "UserBoosterDataModel ";

/// The last column of a row; 0 when there is none.
int AmountIn(const SavedRows& rows, const std::string& row) {
    auto found = rows.find(row);
    if (found == rows.end()) return 0;
    std::string_view values = found->second;
    values.remove_suffix(1);
    return std::stoi(std::string(values.substr(values.rfind(' ') + 1)));
}

/// By row, how much more there is.
std::map<std::string, int> Compare(const SavedRows& before, const SavedRows& after, const std::string& table) {
    std::map<std::string, int> more;
    for (const SavedRows* rows : {&before, &after})
        for (const auto& [row, values] : *rows)
            if (row.starts_with(table))
                if (int difference = AmountIn(after, row) - AmountIn(before, row)) more[row] = difference;
    return more;
}

std::string TellChanges(const SavedRows& before, const SavedRows& after) {
    std::string told;
    for (const SavedRows* rows : {&before, &after})
        for (const auto& [row, values] : *rows) {
            auto valuesIn = [&row](const SavedRows& all) { return all.contains(row) ? all.at(row) : "none"; };
            if (valuesIn(before) != valuesIn(after) && told.find("\n    " + row + ":") == told.npos)
                told += fmt::format("\n    {}: {} -> {}", row, valuesIn(before), valuesIn(after));
        }
    return told;
}

bool IsChanged(const SavedRows& before, const SavedRows& after, bool (*isMeant)(std::string_view table)) {
    auto isMissingIn = [&](const SavedRows& others) {
        return [&, isMeant](const auto& row) {
            auto other = others.find(row.first);
            return (other == others.end() || other->second != row.second) &&
                   isMeant(std::string_view(row.first).substr(0, row.first.find(' ')));
        };
    };
    return std::ranges::any_of(before, isMissingIn(after)) || std::ranges::any_of(after, isMissingIn(before));
}

WindowType WindowInFront() {
    auto* windows = Scenes::Services() ? Scenes::Services()->Find<IUIManager>() : nullptr;
    return windows ? windows->GetTopWindow() : WindowType::Undefined;
}

LevelResultStatus Result() {
    auto* result = Scenes::Services() ? Scenes::Services()->Find<ILevelResultProvider>() : nullptr;
    return result ? result->Result() : LevelResultStatus::None;
}

/// Something is paid, given or used, and nothing tells why.
bool IsWithoutReason(const SavedRows& before, const SavedRows& after, WindowType window) {
    auto money = Compare(before, after, Money), boosters = Compare(before, after, Boosters);
    if (money.empty() && boosters.empty()) return false;
    auto isMore = [](const auto& one) { return one.second > 0; };
    bool isUsed = money.empty() && std::ranges::none_of(boosters, isMore); // while cooking
    bool isBonus =
        boosters.empty() && std::ranges::all_of(money, isMore) && window == WindowType::WinWindow; // for a video
    if (isUsed || isBonus) return false;
    if (std::ranges::any_of(money, isMore) != std::ranges::all_of(money, isMore)) return false; // an exchange
    // These change at any time.
    return !IsChanged(before, after, [](std::string_view table) {
        constexpr std::string_view Others[] = {"CurrencyWalletModel", "UserBoosterDataModel",
                                               "UserActivityDatabaseModel", "CompletedTutorialModel",
                                               "UserSettingsModel"};
        return std::ranges::find(Others, table) == std::end(Others);
    });
}

/// Of all that a won level brings and counts.
bool IsPartOfWin(std::string_view table) {
    constexpr std::string_view Parts[] = {"CurrencyWalletModel",
                                          "UserBoosterDataModel",
                                          "DistrictLevelProgressModel",
                                          "LeaderboardDataModel",
                                          "TournamentBoatDataModel",
                                          "PiggyBankDataModel",
                                          "AlternativeLevelProgressDataBaseModel"};
    return std::ranges::find(Parts, table) != std::end(Parts);
}

/// Comes as far as the next level, and closes the game.
void LookIn(const std::string& folder, const DateTime& date) {
    Hands hands(date, GameRun::FrameTime);
    GameRun game(folder);
    Newcomer(hands).GoToLevel();
}

} // namespace

void KilledPlayer::PlayNextDay(int starts) {
    TemporaryFolder folder;
    _copies.assign(static_cast<size_t>(starts), {});
    for (int i = 0; i < starts; i++) _copies[static_cast<size_t>(i)].Folder = folder / std::to_string(i).c_str();
    _seen = 0;
    {
        LeftSaves left([&](const LeftSave& save) { Look(save, starts); });
        _player.PlayNextDay();
    }
    Look({_folder + "/gamedata.bytes", 0}, 0);
    _winFrame.reset(); // none passes until the next day
    _result = {};
    for (const Copy& copy : _copies)
        if (std::filesystem::exists(copy.Folder)) StartAgain(copy.Folder, copy.Date);
}

void KilledPlayer::Look(const LeftSave& save, int starts) {
    SavedRows now = ReadSavedRows(save.Path); // what the change before this one has left
    Moment moment = std::exchange(_moment, {save.Frame, WindowInFront(), Result()});
    if (now == _last) return;
    _kills++;
    if (!_last.empty()) {
        if (IsWithoutReason(_last, now, moment.Window))
            _faults.push_back(
                fmt::format("Without a reason, in {}:{}", NameOf(moment.Window), TellChanges(_last, now)));
        if (moment.Frame == _winFrame && IsChanged(_last, now, IsPartOfWin))
            _faults.push_back("Later than the won level:" + TellChanges(_last, now));
        if (moment.Result == LevelResultStatus::Won && _result == LevelResultStatus::StartCooking)
            _winFrame = moment.Frame;
        _result = moment.Result;
    }
    _last = std::move(now);

    // Each moment of the day has the same chance to be among those that are kept.
    int place = _seen++ < starts ? _seen - 1 : _random.Below(_seen);
    if (place >= starts) return;
    Copy& copy = _copies[static_cast<size_t>(place)];
    copy.Date = DeviceClock::Now();
    std::filesystem::remove_all(copy.Folder);
    std::filesystem::copy(std::filesystem::path(save.Path).parent_path(), copy.Folder,
                          std::filesystem::copy_options::recursive);
}

void KilledPlayer::StartAgain(const std::string& folder, const DateTime& date) {
    _starts++;
    std::string save = folder + "/gamedata.bytes";
    SavedRows before, now;
    try {
        // What greets him may come with the second start only.
        for (int i = 0; i < 3; i++) {
            LookIn(folder, date);
            before = std::exchange(now, ReadSavedRows(save));
        }
    } catch (const std::exception& error) {
        return _faults.push_back(fmt::format("The game does not go on, {}: {}", IsoDate(date), error.what()));
    }
    auto isMore = [](const auto& one) { return one.second > 0; };
    if (std::ranges::any_of(Compare(before, now, Money), isMore) ||
        std::ranges::any_of(Compare(before, now, Boosters), isMore))
        _faults.push_back("Paid by each start:" + TellChanges(before, now));
}
