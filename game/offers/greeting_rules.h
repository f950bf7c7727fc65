// Whether the daily gift, an offer or the piggy bank greets the player now.
#pragma once
#include "game/ui/greetings/greeting_rules.h"

class IDailyGiftAvailabilityProvider;
class IOfferAdaptiveShowPoint;
class IPiggyBank;

class DailyGiftGreeting final : public ICanShowWindowElementChecker {
public:
    explicit DailyGiftGreeting(IDailyGiftAvailabilityProvider& dailyGift) : _dailyGift(dailyGift) {}
    std::vector<WindowType> AvailableElementToCheck() const override { return {WindowType::DailyGiftWindow}; }
    bool CanShow(WindowType windowType) override;

private:
    IDailyGiftAvailabilityProvider& _dailyGift;
};

class OfferGreeting final : public ICanShowWindowElementChecker {
public:
    explicit OfferGreeting(IOfferAdaptiveShowPoint& showPoint) : _showPoint(showPoint) {}
    std::vector<WindowType> AvailableElementToCheck() const override { return {WindowType::OfferWindow}; }
    bool CanShow(WindowType windowType) override;

private:
    IOfferAdaptiveShowPoint& _showPoint;
};

class PiggyBankGreeting final : public ICanShowWindowElementChecker {
public:
    explicit PiggyBankGreeting(IPiggyBank& bank) : _bank(bank) {}
    std::vector<WindowType> AvailableElementToCheck() const override {
        return {WindowType::PiggyBankMainWindow, WindowType::PiggyBankPromoWindow};
    }
    bool CanShow(WindowType windowType) override;

private:
    /// Once when it can be bought, and once when it is full.
    bool IsMainWindowDue();
    bool IsPromoDue();

    IPiggyBank& _bank;
};
