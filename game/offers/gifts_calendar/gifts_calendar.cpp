#include "game/offers/gifts_calendar/gifts_calendar.h"

#include "engine/base/describe.h"
#include "engine/data/database.h"
#include "game/economy/shop_rewards.h"
#include "game/economy/user_currency.h"
#include "game/frame/log/logger.h"
#include "game/frame/settings/local_settings.h"
#include "game/frame/time/server_time.h"
#include "game/level/level_progress.h"
#include "game/storage/config_provider.h"

#include <algorithm>
#include <limits>

DESCRIBED(GiftsCalendarConfigModel)

GiftsCalendar::GiftsCalendar(const Services& services) : _services(services), _state(services.Table.GetRow()) {
    if (_state)
        LogState("GiftsCalendar load", true);
    else
        _state = std::make_unique<GiftsCalendarDataModel>();
}

void GiftsCalendar::LogState(const char* what, bool withGift) const {
    std::string text = Format("Info : {0}: ", what);
    text += Format("\n ActivateDate: {0}", GeneralDate(_state->ActivateDate));
    text += Format("\n LastActiveDate: {0}", GeneralDate(_state->LastActiveDate));
    if (withGift) text += Format("\n LastGiftDate: {0}", GeneralDate(_state->LastGiftDate));
    text += Format("\n CurrentProgress: {0}\n PastProgress: {1}", CurrentProgress(), PastProgress());
    Logger::LogGiftsCalendar(text);
}

void GiftsCalendar::Save() {
    LogState("GiftsCalendar save");
    SaveOnlyRow(_services.Table, *_state);
}

// ---- Its rules

bool GiftsCalendarConfigModel::IsSound() const {
    auto byDay = [](const auto& one, const auto& other) { return one.Day < other.Day; };
    return !GiftLevels.empty() && GiftLevels.front().Day > 0 && std::ranges::is_sorted(GiftLevels, byDay) &&
           MaxProgress > 0 && MaxRefillDays >= 0 &&
           std::ranges::all_of(ConvertsCount, [](int gems) { return gems > 0; });
}

const GiftsCalendarConfigModel& GiftsCalendar::Config() const {
    static const GiftsCalendarConfigModel closed;
    if (_config) return *_config;
    _config = _services.Configs.GetConfig<GiftsCalendarConfigModel>(ConfigType::GiftCalendar);
    if (!_config || !_config->IsSound()) {
        Logger::LogError("The gifts calendar stays closed: its configuration is missing or cannot be used");
        _config = &closed;
    }
    return *_config;
}

bool GiftsCalendar::IsUnlock() const {
    return Config().IsSound() && _services.Progress.MaxAvailableLevel() > Config().UnlockLevel;
}

// ---- Its days

void GiftsCalendar::Install(Container&, SceneType type) {
    if (type != SceneType::Meta) return;
    _services.Time.RequestTime(this, [this](const DateTime& time) {
        Launch(_services.Settings.IgnoreServerTime() ? DeviceClock::Now() : time);
    });
}

void GiftsCalendar::Launch(const DateTime& serverTime) {
    _serverTime = serverTime;
    if (!IsUnlock()) return Logger::LogGiftsCalendar("Info : CurrentGiftsCalendar is lock");
    if (_state->ActivateDate->IsNone()) {
        Logger::LogGiftsCalendar("Info : CurrentGiftsCalendar activate");
        return ActivateGiftsCalendar();
    }
    SetRight();
    // Whoever flies westwards does not get the same day twice.
    if (_state->ActivateDate->Date() == Today() || _state->LastActiveDate->Date() >= Today())
        return Logger::LogGiftsCalendar("Info : CurrentGiftsCalendar today progress was apply");
    int missed = GetMissedDaysCount();
    if (missed < 1) {
        Logger::LogGiftsCalendar("Info : CurrentGiftsCalendar work and added progress");
        return AddedProgress();
    }
    if (RefillPrice())
        return Logger::LogGiftsCalendar("Info : CurrentGiftsCalendar have more that 0 and less that 3 missed days, "
                                        "need show refill window");
    Logger::LogGiftsCalendar("Info : CurrentGiftsCalendar have more that 3 missed days, need drop progress");
    DropProgressGiftsCalendar();
}

/// A date that was wrong once neither stops the calendar for years nor lets it begin anew, or give a gift again. By
/// less than a month it may be today's that is wrong: that one leaves no trace.
void GiftsCalendar::SetRight() {
    constexpr int Month = 31, Years = 1000;
    TimeSpan away = Today() - _state->LastActiveDate->Date();
    if (_state->LastActiveDate->IsNone() || (away.TotalDays() >= -Month && away.TotalDays() < Years)) return;
    _state->LastActiveDate = Today();
    if (!_state->LastGiftDate->IsNone()) _state->LastGiftDate = _state->LastGiftDate.Get() + away;
    Save();
}

int GiftsCalendar::GetMissedDaysCount() const {
    if (_state->LastActiveDate->IsNone()) return 0;
    double days = (Today() - _state->LastActiveDate->Date()).TotalDays();
    return static_cast<int>(std::clamp<double>(days - 1, 0, std::numeric_limits<int>::max()));
}

std::optional<int> GiftsCalendar::RefillPrice() const {
    int missed = GetMissedDaysCount();
    if (missed < 1 || missed > MaxRefillDays()) return std::nullopt;
    return Config().ConvertsCount[static_cast<size_t>(missed) - 1];
}

void GiftsCalendar::ActivateGiftsCalendar() {
    _state->ActivateDate = Today();
    _state->LastActiveDate = Today();
    _state->CurrentProgress = 1;
    LogState("CurrentGiftsCalendar");
    Save();
}

void GiftsCalendar::AddedProgress() {
    _state->LastActiveDate = Today();
    _state->PastProgress = CurrentProgress();
    _state->CurrentProgress += 1;
    _showFillProgress = true;
    Save();
    Logger::LogGiftsCalendar(Format("Info : GiftsCalendar AddedProgress: \n PastProgress: {0}", PastProgress()));
}

bool GiftsCalendar::TryRefill() {
    std::optional<int> price = RefillPrice();
    bool isPaid = false;
    _services.Save.SaveTogether("missed days", [&] {
        isPaid = price && _services.Wallet.TryRemoveCurrency(CurrencyType::Gems, *price);
        if (!isPaid) return;
        int days = GetMissedDaysCount() + 1; // and this one
        _state->CurrentProgress += days;
        _state->LastActiveDate = Today();
        _showFillProgress = true;
        Save();
    });
    return isPaid;
}

void GiftsCalendar::DropProgressGiftsCalendar() {
    Logger::LogGiftsCalendar("Info : GiftsCalendar drop progress");
    _showDropProgressEffect = true;
    _services.Save.SaveTogether("a calendar that begins anew", [this] {
        GiveGift(); // he has reached it, and never come to see it
        ActivateGiftsCalendar();
    });
}

// ---- Its gifts

const GiftsCalendarRewardModel* GiftsCalendar::GiveGift() {
    const GiftsCalendarRewardModel* gift = nullptr;
    for (const GiftsCalendarRewardModel& one : Config().GiftLevels)
        if (one.Day <= CurrentProgress()) gift = &one;
    if (!gift) return nullptr;
    // Days count without a gap, those bought back included.
    DateTime reached = _state->LastActiveDate->Date() - TimeSpan::FromDays(CurrentProgress() - gift->Day);
    if (_state->LastGiftDate->Date() >= reached) return nullptr;
    _services.Save.SaveTogether("a gift of the calendar", [&] {
        _services.Rewards.HandleRewards(gift->Rewards);
        _state->LastGiftDate = reached;
        Save();
    });
    return gift;
}

// ---- What its bar has shown

void GiftsCalendar::OnFilled() {
    _showFillProgress = false;
    _state->PastProgress = CurrentProgress();
    Save();
    TryActivateNextCalendar();
}

void GiftsCalendar::TryActivateNextCalendar() {
    if (CurrentProgress() < Config().MaxProgress) return;
    Logger::LogGiftsCalendar("Info : GiftsCalendar refill progress");
    GiveGift(); // the last day may have come while the bar was filling
    _state->LastActiveDate = Today();
    _state->CurrentProgress = 0;
    _state->PastProgress = 0;
    Save();
    _needShowNewGiftsAnimation = true;
}

void GiftsCalendar::OnDropped() {
    _showDropProgressEffect = false;
    _showFillProgress = false;
    _state->PastProgress = 0;
    Save();
}

// ---- For developers

void GiftsCalendar::Change(const std::function<void(GiftsCalendarDataModel&)>& change, bool showsFilling) {
    change(*_state);
    _showFillProgress = showsFilling;
    Save();
}

void GiftsCalendar::CheckMissedDays() {
    int missed = GetMissedDaysCount();
    if (missed > MaxRefillDays()) return DropProgressGiftsCalendar();
    if (missed > 0) _showDropProgressEffect = false;
}
