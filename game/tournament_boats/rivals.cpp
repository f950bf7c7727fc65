#include "game/tournament_boats/rivals.h"

#include "engine/base/describe.h"
#include "engine/base/random.h"
#include "game/economy/purchases/payment_statistics.h"
#include "game/frame/log/logger.h"
#include "game/level/user_activity.h"

#include <numeric>

DESCRIBED(TournamentGroupMemberDataModel)

namespace {

constexpr int MostRivals = 10;

/// Rivals tell more than is written by default.
template <class... Values>
void Tell(const char* format, const Values&... values) {
    if (Logger::EnableChecker().IsLogEnable(LogMessageType::TournamentBoatsBots))
        Logger::LogTournamentBoatsBots(Format(format, values...));
}

} // namespace

// ---- The player

TournamentBoatUserActivityType TournamentBoatUserActivityInformer::CalculateUserActivity() {
    DateTime today = DeviceClock::Now().Date();
    auto days = _diary.GetPeriod(today - TimeSpan::FromDays(_config.GatherDaysActivity), today);
    if (days.size() == 1) days = _diary.GetLastActiveDays(_config.GatherDaysActivity); // he has been away
    int wins = std::accumulate(days.begin(), days.end(), 0, [](int sum, const auto& day) { return sum + day->Win; });
    int average = days.empty() ? 0 : wins / static_cast<int>(days.size());
    for (const TournamentBoatUserActivityDef& type : _config.ActivityDefs)
        if (type.MaxWins >= average) return type.ActivityType;
    return _config.ActivityDefs.empty() ? TournamentBoatUserActivityType::LowActive
                                        : _config.ActivityDefs.back().ActivityType;
}

TournamentBoatPayableUserType TournamentBoatUserActivityInformer::CalculateUserPayable() {
    return _payments.GetAverageCheck(_config.GatherDaysPay) >= _config.PayableMoney
               ? TournamentBoatPayableUserType::Pay
               : TournamentBoatPayableUserType::NotPay;
}

// ---- What a rival wins

namespace {

int GetRandomPoints(const TournamentBotConfig& config) {
    int roll = Random::Shared().Below(100);
    int points = 0;
    for (const TournamentBotPointPerLvlConfig& possible : config.PossiblePoints)
        if (possible.Chance >= roll) points = possible.Points;
    Tell("Score for added in cycle {0}", points);
    return std::clamp(points, 0, TournamentBoatConfigsInformer::MostPoints);
}

/// Seconds that a rival with so many points waits for the player. None: he is not far behind.
std::optional<double> WaitingTime(const TournamentBotConfig& config, const TournamentBoatTrack& track, double score) {
    double ahead = score - track.PlayerScore, percent = ahead * 100 / track.Length;
    Tell("bot id {0}", config.BotId);
    Tell("playerPercent {0}", track.PlayerScore * 100.0 / track.Length);
    Tell("botPercent {0}", score * 100 / track.Length);
    Tell("differencePercent {0}", percent);
    auto near = std::ranges::find(config.LogicConfigs, TournamentBotBranchCondition::LessThanOrEqual,
                                  &TournamentBotBranchLogicConfig::BranchCondition);
    if (ahead <= 0 || near == config.LogicConfigs.end()) return {};
    for (const TournamentBotPlaceLogicConfig& logic : near->PlaceLogicConfigs) {
        if (logic.PlaceCondition != TournamentBotPlaceCondition::Forward) continue;
        Tell("logicConfig.DifferencePointsPercent {0} (need more or equals than) differencePercent",
             logic.DifferencePointsPercent);
        if (percent >= logic.DifferencePointsPercent && logic.AwgPoints > 0)
            return ahead / logic.AwgPoints * std::max(0, logic.AwgTimeOnLvlSec);
    }
    return {};
}

/// What a rival has won since it last gained points.
int CalculateAddScore(const TournamentGroupMemberDataModel& bot, const TournamentBotConfig& config,
                      const TournamentBoatTrack& track) {
    constexpr double MostCycles = 10'000; // at one look, whatever the clock says
    DateTime now = DeviceClock::Now();
    TimeSpan passed = now - bot.LastCheckTime;
    double cycle = config.TimeForAddPoints, left = std::trunc(passed.TotalSeconds());
    if (cycle <= 0 || left < cycle || bot.Score >= track.Length) return 0;
    left = std::min(left, cycle * MostCycles);
    const std::string& id = bot.MemberId;
    Tell("bot {0} score before {1}", id, bot.Score.Get());
    Tell("bot {0} delta time (currentTime {1} - lastCheckTime {2}) = {3} (TotalSeconds {4})", id, GeneralDate(now),
         GeneralDate(bot.LastCheckTime), passed.ToString(), passed.TotalSeconds());
    Tell("bot {0} have TimeForAddPoints {1} and need make {2} cycles (count of cycles can change on wait)", id, cycle,
         std::trunc(left / cycle));

    int64_t sum = 0;
    bool hasWaited = false;
    while (true) {
        left -= cycle;
        double cyclesLeft = std::trunc(std::trunc(left) / cycle); // the wait may have taken more than there was
        if (cyclesLeft < 0) break;
        int64_t points = GetRandomPoints(config);
        int64_t score = bot.Score + sum + points;
        Tell("bot id {0} difference {1} between trackLenght and botScore", id, track.Length - score);
        Tell("bot id {0} botConfig.PointForBranching {1}", id, config.PointForBranching);
        std::optional<double> wait;
        if (!hasWaited && config.PointForBranching >= track.Length - score)
            wait = WaitingTime(config, track, static_cast<double>(score));
        if (wait) {
            Tell("bot id {0} need wait time {1}", id, *wait);
            hasWaited = *wait > 0;
            left -= *wait;
        } else {
            sum += points;
        }
        Tell("bot {0} make cycles, new cycles count {1}", id, cyclesLeft);
        if (cyclesLeft == 0 || bot.Score + sum >= track.Length) break;
    }
    Tell("Bot {0} total score for add {1}", id, sum);
    return static_cast<int>(std::min<int64_t>(sum, track.Length - bot.Score));
}

} // namespace

// ---- The group

std::vector<std::string> TournamentBoatBotService::ChooseIds(TournamentBoatUserActivityType activity,
                                                             TournamentBoatPayableUserType payable) {
    const PossibleRivalConfigVersionable* rivals = _configs.GetPossibleRivals();
    if (!rivals) return {};
    auto count = static_cast<size_t>(std::clamp(_shippedBots.Content().MaxBotsCount, 0, MostRivals));
    const PossibleRivalConfig* chosen = nullptr; // else the first group that is large enough
    for (const PossibleRivalConfig& group : rivals->AllConfigs) {
        if (group.PossibleBotsId.size() < count) continue;
        bool isMeant = group.Activity == activity && group.PayableUser == payable;
        if (isMeant || !chosen) chosen = &group;
        if (isMeant) break;
    }
    return chosen ? DrawBoatNames(chosen->PossibleBotsId, count) : std::vector<std::string>();
}

bool TournamentBoatBotService::GenerateBots(TournamentBoatUserActivityType activity,
                                            TournamentBoatPayableUserType payable) {
    std::vector<std::string> ids = ChooseIds(activity, payable);
    if (ids.empty()) return false;
    std::vector<std::string> avatars = _names.Avatars;
    std::erase(avatars, PlayerBoatAvatar);
    avatars = DrawBoatNames(std::move(avatars), ids.size());
    std::vector<std::string> nickNames = DrawBoatNames(_names.NickNames, ids.size());
    Rows<TournamentGroupMemberDataModel> before = std::exchange(_bots, {});
    for (size_t i = 0; i < ids.size(); i++) {
        auto& bot = *_bots.emplace_back(std::make_unique<TournamentGroupMemberDataModel>());
        bot.Id = static_cast<int>(i) + 1;
        bot.MemberId = ids[i];
        bot.NickName = nickNames[i];
        bot.AvatarId = avatars[i];
        bot.LastCheckTime = DeviceClock::Now();
    }
    SaveBots();
    for (size_t i = _bots.size(); i < before.size(); i++) _requester.Delete(*before[i]);
    return true;
}

void TournamentBoatBotService::Depart() {
    for (const auto& bot : _bots) bot->LastCheckTime = DeviceClock::Now();
    SaveBots();
}

void TournamentBoatBotService::UpdateBots(const TournamentBoatTrack& track) {
    const TournamentBoatGeneralBotDef* roster = _configs.GetTournamentBoatGeneralBotDef();
    if (!roster || roster->PossibleBots.empty()) return;
    for (const auto& bot : _bots) {
        auto config = std::ranges::find(roster->PossibleBots, bot->MemberId.Get(), &TournamentBotConfig::BotId);
        if (config == roster->PossibleBots.end()) config = roster->PossibleBots.begin();
        int added = CalculateAddScore(*bot, *config, track);
        if (added < 1) continue;
        bot->Score += added;
        bot->LastCheckTime = DeviceClock::Now();
        Tell("Bot {0} total score {1}", bot->MemberId.Get(), bot->Score.Get());
        Tell("Bot {0} update LastCheckTime {1} (if addedPoints > 0)", bot->MemberId.Get(),
             GeneralDate(bot->LastCheckTime));
    }
}

void TournamentBoatBotService::UpdatePrevPoints() {
    for (const auto& bot : _bots) bot->PrevScore = bot->Score;
    SaveBots();
}
