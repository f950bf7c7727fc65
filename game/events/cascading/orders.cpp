#include "game/events/cascading/orders.h"

#include "engine/base/describe.h"
#include "engine/base/random.h"
#include "game/content/config/what_is_played.h"
#include "game/events/cascading/strategy.h"
#include "game/frame/log/logger.h"
#include "game/frame/settings/shipped_config.h"
#include "game/level/level_parameters.h"
#include "game/tutorials/tutorial_facade.h"

static const AssetKind<CascadingEventGenerateConfigModel> cookieTables("config/event-cookies");

int CascadingEventGenerateConfigModel::GetCookies(int visitorsCount) const {
    const VisitorsCookiesRecord* found = nullptr;
    for (const VisitorsCookiesRecord& one : Cookies)
        if (one.Visitors >= visitorsCount && (!found || one.Visitors < found->Visitors)) found = &one;
    return found ? found->Cookies : 0;
}

// ---- Which dishes bring one

/// A new level: nothing has been gathered yet.
CascadingEventOrdersModel::CascadingEventOrdersModel(IRunningEventsStrategyProvider& events) : _events(events) {
    if (auto* hunt = FindRunning<CascadingEventExecutionStrategy>(_events)) hunt->SetUnconfirmedCookies(0);
}

bool CascadingEventOrdersModel::Contains(const OrderModel& order, int dishPosition) const {
    return std::ranges::any_of(_orders, [&](const OrderWithCookies& one) {
        return &one.Of->OrderModel() == &order && one.Dishes.contains(dishPosition);
    });
}

bool CascadingEventOrdersModel::AddCookie(const Order& order) {
    std::vector<int> free;
    for (int dish = 0; dish < order->DishCount(); dish++)
        if (!Contains(order->OrderModel(), dish)) free.push_back(dish);
    if (free.empty()) return false;
    auto found = std::ranges::find(_orders, order, &OrderWithCookies::Of);
    if (found == _orders.end()) {
        found = _orders.insert(found, {order, {}});
        order->OrderModel().OnRemoveDishModel.Subscribe(this, &CascadingEventOrdersModel::OnDishRemoved);
    }
    found->Dishes.insert(Random::Shared().Pick(free));
    return true;
}

/// The time of the hunt may have run out meanwhile.
void CascadingEventOrdersModel::OnDishRemoved(const RemoveDishOrderEventArgs& removed) {
    auto* hunt = FindRunning<CascadingEventExecutionStrategy>(_events);
    if (hunt && Contains(removed.OrderModel, removed.Slot)) hunt->SetUnconfirmedCookies(hunt->UnconfirmedCookies() + 1);
}

// ---- How many

void CascadingEventGenerator::CreateOrders() {
    _inner.CreateOrders();
    GenerateCookies();
}
void CascadingEventGenerator::CreateAdditionalOrders() {
    _inner.CreateAdditionalOrders();
    GenerateCookies();
}

void CascadingEventGenerator::GenerateCookies() {
    auto* hunt = FindRunning<CascadingEventExecutionStrategy>(_events);
    if (!hunt || hunt->State() != GameEventState::Working ||
        _levels.LevelParametersProvider().LevelType() == LevelType::Alternative)
        return;
    std::vector<Order> orders = _storage.Orders();
    if (!_limit)
        _limit = ShippedConfig<CascadingEventGenerateConfigModel>("config/event-cookies")
                     ->GetCookies(static_cast<int>(orders.size()));
    // What a visitor wants who is here already has been seen.
    std::erase_if(orders, [](const Order& order) { return order->OrderState() != OrderStateCode::New; });
    int dishes = 0;
    for (const Order& order : orders) dishes += order->DishCount();
    int count = std::min(dishes, *_limit - hunt->UnconfirmedCookies());
    Logger::LogeGameEvent(Format("Cascading Event: will generate {0} cookies.", count));
    // The lesson shows the first visitor's.
    if (!orders.empty() && _tutorials.CheckTutorial(TutorialStartEventType::CascadingGameEventStart)) {
        if (_cookies.AddCookie(orders.front())) count--;
        orders.erase(orders.begin());
    }
    while (count > 0 && !orders.empty()) {
        int chosen = Random::Shared().Below(static_cast<int>(orders.size()));
        if (_cookies.AddCookie(orders[chosen]))
            count--;
        else
            orders.erase(orders.begin() + chosen);
    }
}
