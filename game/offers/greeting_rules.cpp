#include "game/offers/greeting_rules.h"

#include "game/offers/greetings.h"
#include "game/offers/piggy_bank/piggy_bank.h"

bool DailyGiftGreeting::CanShow(WindowType) {
    return _dailyGift.IsDailyGiftUnlocked() && _dailyGift.IsDailyGiftAvailableByServerTime() &&
           !_dailyGift.IsDailyGiftWasShow();
}

bool OfferGreeting::CanShow(WindowType) { return _showPoint.CheckNeedShowOffer(); }

bool PiggyBankGreeting::CanShow(WindowType windowType) {
    if (!_bank.IsPiggyBankUnlock() || !_bank.IsPiggyBankActive()) return false;
    return windowType == WindowType::PiggyBankMainWindow ? IsMainWindowDue() : IsPromoDue();
}

bool PiggyBankGreeting::IsMainWindowDue() {
    if (!_bank.MainWindowWasShowMin() && _bank.CurrentGemsCount() >= _bank.GetMinCountGems())
        _bank.SetMainWindowWasShowMin(true);
    else if (!_bank.MainWindowWasShowMax() && _bank.CurrentGemsCount() >= _bank.GetMaxCountGems())
        _bank.SetMainWindowWasShowMax(true);
    else
        return false;
    return true;
}

bool PiggyBankGreeting::IsPromoDue() {
    if (_bank.PromoWasShow()) return false;
    _bank.SetPromoWasShow(true);
    return true;
}
