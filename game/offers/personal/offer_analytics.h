// Tells how players meet offers: each closed window, and each purchase that was made while one was there.
#pragma once
#include "engine/base/fields.h"
#include "engine/base/life.h"
#include "engine/inject/hooks.h"
#include "game/analytics/observers/base_analytics_event_observer.h"

#include <string>

class IPurchasingFacade;
class IStageProgressProvider;
class IUserCurrencyProvider;
class IUserHealthFacade;
class Offers;
struct InAppPurchaseModel;

struct OfferAnalyticsData {
    std::string lvl, item, action;
    int buy = 0, buy_timer = 0, lives = 0, hard = 0, soft = 0, stars = 0;

    FIELDS(lvl, item, action, buy, buy_timer, lives, hard, soft, stars)
};

class OfferAnalytics final : public BaseAnalyticsEventObserver, public IInitializable, public Living {
public:
    struct Services {
        Offers& Offer;
        IPurchasingFacade& Store;
        IUserCurrencyProvider& Wallet;
        IStageProgressProvider& Levels;
        IUserHealthFacade& Lives;
    };
    OfferAnalytics(AnalyticsEventObserverInfrastructure infrastructure, const Services& services)
        : BaseAnalyticsEventObserver(infrastructure), _services(services) {}
    void Initialize() override;

    void WindowOpened();
    /// By its own button. It tells what the player had when it opened.
    void WindowClosed();

private:
    void OnPurchase(const InAppPurchaseModel& product, bool isSuccess);
    void Fill(const std::string& item, const char* action, bool isBought);
    void Send();

    Services _services;
    OfferAnalyticsData _data;
};
