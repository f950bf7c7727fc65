#include "game/offers/piggy_bank/piggy_bank.h"

#include "engine/base/describe.h"
#include "game/economy/shop_rewards.h"
#include "game/frame/log/logger.h"
#include "game/level/level_progress.h"
#include "game/names/scene_type.h"
#include "game/offers/piggy_bank/piggy_bank_analytics.h"
#include "game/offers/piggy_bank/piggy_bank_config.h"
#include "game/storage/config_provider.h"

#include <algorithm>
#include <cmath>

DESCRIBED(PiggyBankConfigModel)

PiggyBank::PiggyBank(Services services) : _services(services), _state(services.Table.GetRow()) {
    if (_state)
        LogState(true);
    else
        _state = std::make_unique<PiggyBankDataModel>();
}

void PiggyBank::Save() { SaveOnlyRow(_services.Table, *_state); }

void PiggyBank::LogState(bool withPurchase) const {
    const PiggyBankDataModel& state = *_state;
    std::string text = "Info : CurrentPiggyBank: ";
    text += Format("\n ActiveStatus: {0}", state.IsActive.Get());
    text += Format("\n StartDate: {0}", GeneralDate(state.ActivateDate));
    text += Format("\n EndDate: {0}", GeneralDate(state.EndDate));
    text += Format("\n IconShowDate: {0}", GeneralDate(state.IconShowTime));
    text += Format("\n CurrentGemsCount: {0}", state.CurrentGemsCount.Get());
    text += Format("\n PromoWasShow: {0}", state.PromoWasShow.Get());
    text += Format("\n PiggyBankBuyCount: {0}", state.PiggyBankBuyCount.Get());
    text += Format("\n MainWindowWasShowMin: {0}", state.MainWindowWasShowMin.Get());
    text += Format("\n MainWindowWasShowMax: {0}", state.MainWindowWasShowMax.Get());
    text += Format("\n DontShowCollectAfterWin: {0}", state.DontShowCollectAfterWin.Get());
    if (withPurchase) text += Format("\n PurchaseProcessStatus: {0}", state.PurchaseProcessStatus.Get());
    Logger::LogPiggy(text);
}

// ---- How it works

/// Without a document that can be used, or a product that can be bought, there is no bank.
const PiggyBankConfigModel& PiggyBank::Config() const {
    static const PiggyBankConfigModel closed;
    if (_config) return *_config;
    _config = _services.Configs.GetConfig<PiggyBankConfigModel>(ConfigType::PiggyBank);
    const InAppPurchaseModel* product =
        _config ? _services.Products.GetInAppPurchaseModel(_config->PurchaseId) : nullptr;
    if (!product || product->ShopItemType != SoldType() || !_config->IsSound()) {
        Logger::LogError("The piggy bank stays closed: its configuration is missing or cannot be used");
        _config = &closed;
    }
    return *_config;
}

bool PiggyBank::IsPiggyBankUnlock() const {
    return Config().IsSound() && _services.Progress.MaxAvailableLevel() >= Config().UnlockLevel;
}
bool PiggyBank::IsPiggyBankActive() const { return _state->IsActive && Config().IsSound(); }
int PiggyBank::GetMinCountGems() const { return Config().MinCountGems; }
int PiggyBank::GetMaxCountGems() const { return Config().MaxCountGems; }
const std::string& PiggyBank::GetPurchaseId() const { return Config().PurchaseId; }

int PiggyBank::GetCollectGemsCount(LevelDifficulty difficulty) const {
    switch (difficulty) {
    case LevelDifficulty::SuperHard:
    case LevelDifficulty::Challenge: return Config().GemsForSuperHardLevel;
    case LevelDifficulty::Hard: return Config().GemsForHardLevel;
    default: return Config().GemsForNormalLevel;
    }
}

void PiggyBank::CollectGems(LevelDifficulty difficulty) {
    if (!IsPiggyBankActive()) return;
    int gems = GetCollectGemsCount(difficulty);
    Logger::LogPiggy(Format(" {0} gems!", gems));
    // What is being sold makes room; and a downloaded configuration may hold fewer than there are already.
    int most = std::max(GetMaxCountGems() + (IsBeingBought() ? _state->GemsOnSale.Get() : 0), CurrentGemsCount());
    _state->CurrentGemsCount = gems < most - CurrentGemsCount() ? CurrentGemsCount() + gems : most;
    Logger::LogPiggy(Format(" new count gems : {0}", CurrentGemsCount()));
    Save();
}

// ---- When it greets

std::vector<WindowType> PiggyBank::AvailableElementToCheck() const {
    return {WindowType::PiggyBankMainWindow, WindowType::PiggyBankPromoWindow};
}

bool PiggyBank::CanShow(WindowType windowType) {
    if (!IsPiggyBankUnlock() || !IsPiggyBankActive()) return false;
    auto isFirst = [this](Tracked<bool>& wasShown) {
        if (wasShown) return false;
        Set(wasShown, true);
        return true;
    };
    if (windowType == WindowType::PiggyBankPromoWindow) return isFirst(_state->PromoWasShow);
    return (CurrentGemsCount() >= GetMinCountGems() && isFirst(_state->MainWindowWasShowMin)) ||
           (IsFull() && isFirst(_state->MainWindowWasShowMax));
}

// ---- Its times

static int SecondsLeft(const DateTime& from, double seconds) {
    double left = std::trunc(seconds - (DeviceClock::Now() - from).TotalSeconds());
    return static_cast<int>(std::clamp<double>(left, 0, std::numeric_limits<int>::max()));
}

int PiggyBank::CalculateTimeRest() const {
    return SecondsLeft(_state->ActivateDate,
                       std::trunc((_state->EndDate.Get() - _state->ActivateDate.Get()).TotalSeconds()));
}

int PiggyBank::CalculateCooldown() const {
    return DeviceClock::Now() < _state->EndDate ? 0 : SecondsLeft(_state->EndDate, Config().Cooldown);
}

/// Whoever stays away longer than a rest finds a bank that has begun without him. One that would rest again by now
/// begins with him.
int PiggyBank::CalculateElapsedSeconds() const {
    double seconds = (DeviceClock::Now() - _state->EndDate).TotalSeconds();
    double cycle = static_cast<double>(Config().WorkingTime) + Config().Cooldown;
    if (seconds > Config().WorkingTime) seconds = std::fmod(seconds, cycle);
    int elapsed = static_cast<int>(seconds) + 1;
    return elapsed < Config().WorkingTime ? elapsed : 0;
}

// ---- Its cycle

void PiggyBank::Install(Container&, SceneType type) {
    if (type == SceneType::Meta || type == SceneType::AlternativeLevels) Launch();
}

void PiggyBank::Launch() {
    if (IsBeingBought()) return Logger::LogPiggy("Info : PiggyBank waits for the store");
    if (!IsPiggyBankUnlock()) return Logger::LogPiggy("Info : PiggyBankLock");
    if (TimeSpan ahead = StartDate() - DeviceClock::Now(); ahead.TotalSeconds() > 0) { // the clock was wrong
        _state->ActivateDate = StartDate() - ahead;
        _state->EndDate = EndDate() - ahead;
        Save();
    }
    int cooldown = CalculateCooldown();
    if (IsPiggyBankActive()) {
        if (CalculateTimeRest() > 0) return Logger::LogPiggy("Info : PiggyBank in active and time is not 0");
        if (cooldown > 0) {
            LockByCooldown();
            return Logger::LogPiggy(Format("Info : PiggyBank lockByCooldown \u0441ooldown in progress {0}", cooldown));
        }
        Logger::LogPiggy("Info : PiggyBank load activate with elapsed");
        return ActivatePiggyBank(CalculateElapsedSeconds());
    }
    if (cooldown != 0) return Logger::LogPiggy(Format("Info : PiggyBank need wait {0} seconds", cooldown));
    Logger::LogPiggy("Info : PiggyBank load activate");
    ActivatePiggyBank(0);
}

void PiggyBank::Empty(int gemsLeft) {
    _state->CurrentGemsCount = gemsLeft;
    _state->DontShowCollectAfterWin = false;
    _state->PurchaseProcessStatus = PurchaseProcessStatus::None;
}

void PiggyBank::ForgetWhatWasSeen() {
    _state->PromoWasShow = false;
    _state->PiggyBankBuyCount = 0;
    _state->MainWindowWasShowMin = false;
    _state->MainWindowWasShowMax = false;
}

void PiggyBank::ActivatePiggyBank(int elapsedSeconds) {
    Empty();
    ForgetWhatWasSeen();
    _state->IsActive = true;
    _state->ActivateDate = DeviceClock::Now();
    _state->EndDate = DeviceClock::Now() + TimeSpan::FromSeconds(Config().WorkingTime - elapsedSeconds);
    _services.Analytics.SendStartEvent(_services.Progress.MaxAvailableLevel());
    Save();
    LogState(false);
}

void PiggyBank::DeactivatePiggyBank() {
    _state->ActivateDate = {};
    _state->EndDate = {};
    TellEnd(CurrentGemsCount(), false);
    Empty();
    ForgetWhatWasSeen();
    _state->IsActive = false;
    _state->IconShowTime = {};
    Save();
}

void PiggyBank::LockByCooldown() {
    Empty();
    _state->IsActive = false;
    TellEnd(0, false);
    Save();
}

void PiggyBank::TellEnd(int gems, bool isBought) {
    _services.Analytics.SendEndEvent(_services.Progress.MaxAvailableLevel(), gems, isBought, CalculateTimeRest());
}

// ---- Its purchase

void PiggyBank::BeginPurchase(int gems) {
    _state->PurchaseProcessStatus = PurchaseProcessStatus::InProgress;
    _state->GemsOnSale = gems;
    Save();
}

void PiggyBank::EndPurchase() {
    _state->PurchaseProcessStatus = PurchaseProcessStatus::Failed;
    Save();
}

std::vector<ShopProduct> PiggyBank::Give(const InAppPurchaseModel&) {
    int seen = _state->GemsOnSale;
    // Whose note is gone, with his progress or for a full disk, gets at least what every buyer has seen.
    int gems = seen > 0 ? seen : std::max(CurrentGemsCount(), GetMinCountGems());
    bool areInside = seen == 0 || _state->PurchaseProcessStatus != PurchaseProcessStatus::None;
    if (gems <= 0) return {};
    std::vector<ShopProduct> bought{{ShopProductType::Gem, gems}};
    _services.Rewards.HandleRewards(bought);
    _state->PiggyBankBuyCount += 1;
    if (IsPiggyBankActive()) TellEnd(gems, true);
    Empty(areInside ? std::max(0, CurrentGemsCount() - gems) : CurrentGemsCount());
    _state->GemsOnSale = 0;
    if (IsPiggyBankActive()) _services.Analytics.SendStartEvent(_services.Progress.MaxAvailableLevel());
    Save();
    return bought;
}
