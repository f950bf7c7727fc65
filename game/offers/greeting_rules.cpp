#include "game/offers/greeting_rules.h"

#include "game/offers/greetings.h"
#include "game/offers/piggy_bank.h"

bool DailyGiftGreeting::CanShow(WindowType) {
    return _dailyGift.IsDailyGiftUnlocked() && _dailyGift.IsDailyGiftAvailableByServerTime() &&
           !_dailyGift.IsDailyGiftWasShow();
}

bool OfferGreeting::CanShow(WindowType) { return _showPoint.CheckNeedShowOffer(); }

bool PiggyBankGreeting::CanShow(WindowType windowType) {
    if (!_inspector.IsPiggyBankUnlock() || !_inspector.IsPiggyBankActive()) return false;
    bool isDue = windowType == WindowType::PiggyBankMainWindow ? IsMainWindowDue() : IsPromoDue();
    if (isDue) _loader.Save(_model);
    return isDue;
}

bool PiggyBankGreeting::IsMainWindowDue() {
    if (!_model.MainWindowWasShowMin() && _model.CurrentGemsCount() >= _informer.GetMinCountGems())
        _model.SetMainWindowWasShowMin(true);
    else if (!_model.MainWindowWasShowMax() && _model.CurrentGemsCount() == _informer.GetMaxCountGems())
        _model.SetMainWindowWasShowMax(true);
    else
        return false;
    return true;
}

bool PiggyBankGreeting::IsPromoDue() {
    if (_model.PromoWasShow()) return false;
    _model.SetPromoWasShow(true);
    return true;
}
