// Whether the daily gift, an offer or the piggy bank greets the player now.
#pragma once
#include "game/ui/greetings/greeting_rules.h"

class IDailyGiftAvailabilityProvider;
class IOfferAdaptiveShowPoint;
class IPiggyBankInformer;
class IPiggyBankInspector;
class IPiggyBankLoader;
class IPiggyBankModel;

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
    PiggyBankGreeting(IPiggyBankInspector& inspector, IPiggyBankModel& model, IPiggyBankLoader& loader,
                      IPiggyBankInformer& informer)
        : _inspector(inspector), _model(model), _loader(loader), _informer(informer) {}
    std::vector<WindowType> AvailableElementToCheck() const override {
        return {WindowType::PiggyBankMainWindow, WindowType::PiggyBankPromoWindow};
    }
    bool CanShow(WindowType windowType) override;

private:
    /// Once when it can be bought, and once when it is full.
    bool IsMainWindowDue();
    bool IsPromoDue();

    IPiggyBankInspector& _inspector;
    IPiggyBankModel& _model;
    IPiggyBankLoader& _loader;
    IPiggyBankInformer& _informer;
};
