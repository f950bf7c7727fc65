#include "game/tournament_boats/rivals.h"

#include "engine/base/describe.h"
#include "engine/base/random.h"
#include "game/frame/log/logger.h"
#include "game/level/user_activity.h"
#include "game/storage/payment_history.h"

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
    DateTime first = DeviceClock::Now() - TimeSpan::FromDays(_config.GatherDaysPay);
    double sum = 0;
    int count = 0;
    for (const auto& payment : _payments.GetPaymentsHistoryDataModels())
        if (payment->PaymentDate.Get() >= first) sum += payment->PurchasePrice, count++;
    bool pays = count > 0 && static_cast<float>(sum / count) >= _config.PayableMoney;
    return pays ? TournamentBoatPayableUserType::Pay : TournamentBoatPayableUserType::NotPay;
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

/// Seconds that a rival with so many points waits for the player; 0 when he is not far behind.
double WaitingTime(const TournamentBotConfig& config, const TournamentBoatTrack& track, double score) {
    double ahead = score - track.PlayerScore;
    if (ahead <= 0) return 0;
    auto near = std::ranges::find(config.LogicConfigs, TournamentBotBranchCondition::LessThanOrEqual,
                                  &TournamentBotBranchLogicConfig::BranchCondition);
    if (near == config.LogicConfigs.end()) return 0;
    for (const TournamentBotPlaceLogicConfig& logic : near->PlaceLogicConfigs) {
        bool isMeant = logic.PlaceCondition == TournamentBotPlaceCondition::Forward &&
                       ahead * 100 / track.Length >= logic.DifferencePointsPercent;
        if (isMeant && logic.AwgPoints > 0 && logic.AwgTimeOnLvlSec > 0)
            return ahead / logic.AwgPoints * logic.AwgTimeOnLvlSec;
    }
    return 0;
}

} // namespace

int TournamentBotPointApplier::CalculateAddScore(const TournamentGroupMemberDataModel& bot,
                                                 const TournamentBotConfig& config, const TournamentBoatTrack& track) {
    constexpr double MostCycles = 10'000; // at one look, whatever the clock says
    double cycle = config.TimeForAddPoints;
    double left = std::trunc((DeviceClock::Now() - bot.LastCheckTime).TotalSeconds());
    if (cycle <= 0 || left < cycle || bot.Score >= track.Length) return 0;
    left = std::min(left, cycle * MostCycles);

    int64_t sum = 0;
    bool hasWaited = false;
    while (true) {
        left -= cycle;
        double cyclesLeft = std::trunc(std::trunc(left) / cycle); // the wait may have taken more than there was
        if (cyclesLeft < 0) break;
        int64_t points = GetRandomPoints(config);
        int64_t score = bot.Score + sum + points;
        double wait = 0;
        if (!hasWaited && config.PointForBranching >= track.Length - score)
            wait = WaitingTime(config, track, static_cast<double>(score));
        if (wait > 0) {
            Tell("bot id {0} need wait time {1}", bot.MemberId.Get(), wait);
            hasWaited = true;
            left -= wait;
        } else {
            sum += points;
        }
        if (cyclesLeft == 0 || bot.Score + sum >= track.Length) break;
    }
    Tell("Bot {0} total score for add {1}", bot.MemberId.Get(), sum);
    return static_cast<int>(std::min<int64_t>(sum, track.Length - bot.Score));
}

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
        int added = TournamentBotPointApplier::CalculateAddScore(*bot, *config, track);
        if (added < 1) continue;
        bot->Score += added;
        bot->LastCheckTime = DeviceClock::Now();
        Tell("Bot {0} total score {1}", bot->MemberId.Get(), bot->Score.Get());
    }
}

void TournamentBoatBotService::UpdatePrevPoints() {
    for (const auto& bot : _bots) bot->PrevScore = bot->Score;
    SaveBots();
}
