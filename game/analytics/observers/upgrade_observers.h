// What analytics hears of better appliances: which ones a player has, and which he buys.
#pragma once
#include "game/analytics/observers/base_analytics_event_observer.h"
#include "game/analytics/purchase_analytics.h"

class IMainUserDishwareProvider;
class IUpgradeShopGradeInfoModelProvider;

class UserUpgradeDishwareAnalyticsProvider {
public:
    UserUpgradeDishwareAnalyticsProvider(IUpgradeShopGradeInfoModelProvider& shop, IMainUserDishwareProvider& dishware)
        : _shop(shop), _dishware(dishware) {}
    /// "Pan_2, Plate_MAX": the player's grade of each upgrade that the restaurant's shop has.
    std::string GetUpgrades(KitchenNameType kitchen) const;

private:
    std::string GradeOf(const UpgradeDishwareModel& upgrade) const;

    IUpgradeShopGradeInfoModelProvider& _shop;
    IMainUserDishwareProvider& _dishware;
};

class BaseUpgradeDishwareAnalyticsEventObserver : public IBaseUpgradeDishwareAnalyticsEventObserver,
                                                  public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void OnEvent(KitchenNameType kitchen, const UpgradeDishwareModel& upgrade, int grade, int coinsPrice,
                 int gemsPrice) final;

protected:
    /// Where it was bought.
    virtual std::string GetEventType() const = 0;
};

class CoreUpgradeDishwareAnalyticsEventObserver final : public BaseUpgradeDishwareAnalyticsEventObserver {
public:
    using BaseUpgradeDishwareAnalyticsEventObserver::BaseUpgradeDishwareAnalyticsEventObserver;

protected:
    std::string GetEventType() const override { return "inlvl"; }
};

class MetaUpgradeDishwareAnalyticsEventObserver final : public BaseUpgradeDishwareAnalyticsEventObserver {
public:
    using BaseUpgradeDishwareAnalyticsEventObserver::BaseUpgradeDishwareAnalyticsEventObserver;

protected:
    std::string GetEventType() const override { return "meta"; }
};
