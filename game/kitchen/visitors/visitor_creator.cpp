#include "game/kitchen/visitors/visitor_creator.h"

#include "game/frame/time/timer_builders.h"
#include "game/frame/time/update_manager.h"
#include "game/kitchen/visitors/visitor_event_observer.h"

Visitor VisitorEntityCreator::CreateVisitor(const Order& order, Vector2 position) {
    std::vector<int> busyIndexes;
    for (const Visitor& visitor : _services.Storage.Visitors()) busyIndexes.push_back(visitor->VisitorView().Index());
    IVisitorView& view = _services.ViewProvider.GetVisitor(order, busyIndexes, position);

    std::vector<Ref<IVisitorMoodView>> moodViews;
    if (IOrderView* orderView = view.OrderView()) moodViews.emplace_back(&orderView->VisitorMoodView());
    moodViews.emplace_back(&view.VisitorMoodView());
    auto mood = std::make_unique<VisitorMoodController>(std::move(moodViews), _services.Mood, _services.FreezeBooster,
                                                        _services.BoosterParameters);
    _services.UpdateManager.AddTickableClient(mood.get());

    auto visitor = std::make_shared<VisitorEntity>(
        order, std::move(mood), _services.TimerBuilder.Create(), view,
        VisitorEntity::Services{_services.Level, _services.Storage, _services.ViewProvider});
    _services.EventObserver.AddVisitor(*visitor);
    _services.Storage.AddVisitor(visitor);
    return visitor;
}
