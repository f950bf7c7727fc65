#include "game/offers/daily_gift/daily_gifts.h"

#include "engine/base/describe.h"
#include "engine/base/random.h"
#include "engine/data/database.h"
#include "engine/device/assets.h"
#include "game/economy/trade_contract.h"
#include "game/frame/log/logger.h"
#include "game/frame/settings/local_settings.h"
#include "game/frame/time/server_time.h"
#include "game/level/kitchen_models.h"
#include "game/level/level_progress.h"
#include "game/level/stage_progress.h"
#include "game/offers/daily_gift/daily_gift_analytics.h"
#include "game/tutorials/tutorials_progress.h"

#include <algorithm>

DESCRIBED(DailyGiftConfig)

static const AssetKind<DailyGiftConfig> dailyGift("config/daily-gift");

DailyGifts::DailyGifts(const Services& services) : _services(services) {
    _services.Pauses.AddListener(*this);
    if (auto last = _services.Table.GetLastDailyGift()) {
        _lastGiftTime = last->Date;
        _lastNumber = last->RewardNumber;
    }
    RequestServerTime();
}

// ---- Whether there is one

bool DailyGifts::IsDailyGiftUnlocked() const {
    return _services.Lessons.IsTutorialComplete(TutorialNameType::DailyGift) &&
           _services.Progress.MaxAvailableLevel() >= _services.Config.UnlockLevel && !Boxes().empty();
}

/// The next one comes after midnight, whatever the hour of the last one.
bool DailyGifts::IsDailyGiftAvailableByServerTime() const {
    if (!ServerTimeUpdated()) return false;
    return _lastGiftTime.IsNone() || _serverTime > _lastGiftTime.Date() + TimeSpan::FromDays(1);
}

bool DailyGifts::CanShow(WindowType) {
    return IsDailyGiftUnlocked() && IsDailyGiftAvailableByServerTime() && !_wasShow;
}

void DailyGifts::RequestServerTime() {
    _services.Time.RequestTime(this, [this](const DateTime& time) {
        OnServerTimeReady(_services.Settings.IgnoreServerTime() ? DeviceClock::Now() : time);
    });
}

void DailyGifts::OnServerTimeReady(DateTime time) {
    _serverTime = time;
    if (_lastGiftTime <= time) return;
    // The first one has come without a server, on a device that was ahead: it counts as that of this day.
    _lastGiftTime = time;
    Rows<DailyGiftDatabaseModel> early = _services.Table.GetDailyGiftsAfter(time);
    for (const auto& row : early) row->Date = time;
    SaveRows(_services.Table, early);
    std::ranges::move(early, std::back_inserter(_rows));
}

void DailyGifts::NotifySignal(const SceneReadySignal& signal) {
    // He may have played past midnight, or set his clock. The answer is there before the town greets him.
    if (!signal.IsLoaded) return RequestServerTime();
    if (signal.SceneType == SceneType::Meta) _wasShow = false;
}

void DailyGifts::OnApplicationPause(bool isPaused, float pauseDuration) {
    constexpr float LongPause = 2;
    if (!isPaused && pauseDuration >= LongPause) RequestServerTime();
}

// ---- What is in the boxes

const ShopProduct* DailyGifts::ProductOf(const GiftModel& gift) const {
    const TradeContractModel* contract = _services.Contracts.TryGetContact(gift.TradeContractType);
    return contract && !contract->RewardedProducts.empty() ? &contract->RewardedProducts.front() : nullptr;
}

std::vector<ShopProduct> DailyGifts::Boxes() const {
    std::vector<ShopProduct> boxes;
    for (const GiftModel& gift : _services.Config.DailyGifts)
        if (const ShopProduct* product = ProductOf(gift)) boxes.push_back(*product);
    return boxes;
}

void DailyGifts::PrepareRewards() {
    _promised = IsDailyGiftAvailableByServerTime() ? _serverTime : DateTime();
    _given.clear();
    _rewards = _services.Config.DailyGifts;
    std::erase_if(_rewards, [this](const GiftModel& gift) {
        if (ProductOf(gift)) return false;
        bool isMissing = !_services.Contracts.TryGetContact(gift.TradeContractType);
        Logger::LogError(
            Format(isMissing ? "Contract {0} is missing!" : "Contact {0} has 0 rewards!", gift.TradeContractType));
        return true;
    });
    float sum = 0;
    for (const GiftModel& gift : _rewards) sum += gift.Chance;
    if (sum < 1 - 1e-4f) Logger::LogError(Format("Daily gift chances sum is not equal one! Sum = {0}", sum));
}

size_t DailyGifts::Draw() const {
    float sum = 0;
    for (const GiftModel& gift : _rewards) sum += gift.Chance;
    float mark = Random::Shared().Between(0, sum), reached = 0;
    for (size_t i = 0; i < _rewards.size(); i++) {
        reached += _rewards[i].Chance;
        if (mark <= reached) return i;
    }
    return 0;
}

std::optional<ShopProduct> DailyGifts::Open(const DailyGiftWindowModel& window) {
    bool isDue = !_promised.IsNone() || !_given.empty() || window.IsTutorial || window.IsCheat ||
                 IsDailyGiftAvailableByServerTime();
    if (!isDue || _rewards.empty()) {
        Logger::LogError("There is no daily gift for the player now");
        return std::nullopt;
    }
    size_t drawn = Draw();
    GiftModel gift = _rewards[drawn];
    bool isGiven = false;
    _services.Save.SaveTogether("a daily gift", [&] { isGiven = Give(gift, window); });
    if (!isGiven) {
        Logger::LogError(Format("Can't handle daily reward: {0}", gift.TradeContractType));
        return std::nullopt;
    }
    _rewards.erase(_rewards.begin() + static_cast<std::ptrdiff_t>(drawn));
    _services.Analytics.OnMixBonusEvent(_given.back());
    if (_given.size() == 1 && !window.IsCheat) OnDailyGiftWasGiven();
    return _given.back();
}

bool DailyGifts::Give(const GiftModel& gift, const DailyGiftWindowModel& window) {
    const ShopProduct* product = ProductOf(gift);
    if (!product || !_services.Shop.TryExchange(gift.TradeContractType)) return false;
    Logger::Log(Format("Received daily reward: {0}. {1}.", gift.TradeContractType, gift.Chance));
    _given.push_back(*product);
    if (_given.size() > 1 || window.IsCheat) return true;
    DateTime day = _promised.IsNone() ? _serverTime : _promised;
    _lastGiftTime = day.IsNone() ? DeviceClock::Now() : day;
    Logger::Log("Daily gift was given: " + GeneralDate(_lastGiftTime.Date()));
    if (window.IsTutorial) _services.Lessons.SaveTutorial(TutorialNameType::DailyGift); // else it would give one more
    SaveRow();
    return true;
}

void DailyGifts::Leave() {
    if (!_given.empty() && !_lastGiftTime.IsNone()) SaveRow();
    _given.clear();
}

void DailyGifts::CountAsGiven() {
    if (_lastGiftTime.Date() == DeviceClock::Now().Date()) return;
    _lastGiftTime = DeviceClock::Now();
    _given = {{}};
    SaveRow();
    _given.clear();
}

void DailyGifts::SaveRow() {
    DailyGiftDatabaseModel& row = *_rows.emplace_back(std::make_unique<DailyGiftDatabaseModel>());
    row.RewardNumber = ++_lastNumber;
    row.MainReward = _given[0].Type;
    row.MainRewardCount = _given[0].Count;
    if (_given.size() > 1) {
        row.BonusReward = _given[1].Type;
        row.BonusRewardCount = _given[1].Count;
    }
    row.Date = _lastGiftTime;
    if (const LevelStatisticsProgressModel* level = _services.Stages.LastPlayedLevelStatistics()) {
        row.District = level->District;
        row.Level = level->LevelNumber;
        row.Kitchen = _services.Levels.GetKitchenByLevelNumber(level->LevelNumber);
    }
    ::SaveRow(_services.Table, row);
}
