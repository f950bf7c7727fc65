// Some dishes of a level bring a cookie while the cookie hunt runs: how many that are, and which ones. Whoever serves
// such a dish has gathered its cookie.
#pragma once
#include "engine/base/fields.h"
#include "game/frame/basics/versioned_config.h"
#include "game/kitchen/visitors/cascading_event_orders.h"
#include "game/kitchen/visitors/order_queue.h"

#include <set>

class IKitchenCoreModelsInformer;
class IRunningEventsStrategyProvider;
class ITutorialFacade;

struct VisitorsCookiesRecord {
    int Visitors = 0; // at most
    int Cookies = 0;

    FIELDS(Visitors, Cookies)
};

/// The asset "config/event-cookies".
struct CascadingEventGenerateConfigModel : VersionedConfig {
    std::vector<VisitorsCookiesRecord> Cookies; // in any order

    /// None for a level with more visitors than any record has room for.
    int GetCookies(int visitorsCount) const;
    void Describe(auto& field) {
        field("Version", Version);
        field("Cookies", Cookies);
    }
};

class CascadingEventOrdersModel final : public ICascadingEventOrdersModel, public Living {
public:
    explicit CascadingEventOrdersModel(IRunningEventsStrategyProvider& events);
    bool Contains(const OrderModel& order, int dishPosition) const override;
    /// Puts a cookie on one of its dishes. False when each has one.
    bool AddCookie(const Order& order);

private:
    struct OrderWithCookies {
        Order Of; // kept, so that no other one takes its place
        std::set<int> Dishes;
    };
    void OnDishRemoved(const RemoveDishOrderEventArgs& removed);

    IRunningEventsStrategyProvider& _events;
    std::vector<OrderWithCookies> _orders;
};

class CascadingEventGenerator final : public IOrderQueueController {
public:
    CascadingEventGenerator(IOrderQueueController& inner, IOrderControllerStorage& storage,
                            CascadingEventOrdersModel& cookies, IRunningEventsStrategyProvider& events,
                            IKitchenCoreModelsInformer& levels, ITutorialFacade& tutorials)
        : _inner(inner),
          _storage(storage),
          _cookies(cookies),
          _events(events),
          _levels(levels),
          _tutorials(tutorials) {}
    void CreateOrders() override;
    void CreateAdditionalOrders() override;

private:
    void GenerateCookies();

    IOrderQueueController& _inner;
    IOrderControllerStorage& _storage;
    CascadingEventOrdersModel& _cookies;
    IRunningEventsStrategyProvider& _events;
    IKitchenCoreModelsInformer& _levels;
    ITutorialFacade& _tutorials;
    std::optional<int> _limit; // of the level, however many orders follow
};
