#include "game/kitchen/visitors/visitor_statistic.h"

#include "engine/base/numbers.h"
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/level/boosters/booster_parameters.h"
#include "game/level/restrictions.h"

#include <cmath>
#include <numeric>

namespace {

double Average(const std::vector<float>& samples) {
    return samples.empty() ? 0
                           : std::accumulate(samples.begin(), samples.end(), 0.0) / static_cast<double>(samples.size());
}

} // namespace

double VisitorStatisticProvider::AverageVisitorWaitTimeLeft() const { return std::trunc(Average(_waitTimesLeft)); }
double VisitorStatisticProvider::AverageOrderTime() const { return RoundHalfToEven(Average(_orderTimes), 2); }
double VisitorStatisticProvider::AverageDishTime() const { return RoundHalfToEven(Average(_dishTimes), 2); }

float VisitorStatisticProvider::PatienceLeft(const VisitorEntity& visitor) const {
    return _mood.WaitTime * _boosterParameters.VisitorAwaitTimeMultiplier() * visitor.MoodValue();
}

void VisitorStatisticProvider::OnActivateOrder(const VisitorEntity& visitor) {
    _showedDishesCount += visitor.Order().DishCount();
    float now = _levelTime.TimeSpent();
    _services.try_emplace(&visitor, Service{now, now, false});
}

void VisitorStatisticProvider::AddDishTime(Service& service) {
    float now = _levelTime.TimeSpent();
    _dishTimes.push_back(now - service.LastDish);
    service.LastDish = now;
}

void VisitorStatisticProvider::OnReceiveDish(const VisitorEntity& visitor) {
    _dishesDoneCount++;
    auto service = _services.find(&visitor);
    if (service != _services.end()) AddDishTime(service->second);
    if (visitor.Order().DishCount() > 0) return;
    _servedVisitorsCount++;
    _waitTimesLeft.push_back(PatienceLeft(visitor));
    if (service == _services.end()) return;
    _orderTimes.push_back(_levelTime.TimeSpent() - service->second.OrderOpened);
    _services.erase(service);
}

/// Whoever gets new patience and loses it again counts once.
void VisitorStatisticProvider::OnPatienceOff(const VisitorEntity& visitor) {
    auto service = _services.find(&visitor);
    if (service == _services.end() || std::exchange(service->second.HasLostPatience, true)) return;
    _disappointedVisitorsCount++;
}

void VisitorStatisticProvider::OnVisitorLeaveSlot(const VisitorEntity& visitor) {
    auto service = _services.find(&visitor);
    if (service == _services.end()) return;
    AddDishTime(service->second);
    if (service->second.HasLostPatience && visitor.MoodValue() == 0) _waitTimesLeft.push_back(0);
    _services.erase(service);
}
