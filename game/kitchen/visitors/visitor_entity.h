// One visitor: he walks in, orders, waits, takes his dishes, and leaves again. What happens to him he tells as kitchen
// events.
//
// He may be gone as soon as he has been told to leave, so whoever goes through all visitors walks a copy of the list.
#pragma once
#include "game/frame/time/custom_timer.h"
#include "game/kitchen/dishes/dish_controller.h"
#include "game/kitchen/visitors/order.h"
#include "game/kitchen/visitors/seen_visitor.h"
#include "game/kitchen/visitors/visitor_mood.h"
#include "game/kitchen/visitors/visitor_movement.h"

class IVisitorEntityStorage;
class IVisitorQueueController;

class VisitorEntity final : public std::enable_shared_from_this<VisitorEntity>, public Living {
public:
    struct Services {
        const VisitorLevelModel& Level;
        IVisitorEntityStorage& Storage;
        IVisitorViewProvider& ViewProvider;
    };
    VisitorEntity(::Order order, std::unique_ptr<VisitorMoodController> moodController,
                  std::shared_ptr<ICustomTimer> timer, IVisitorView& view, Services services);
    ~VisitorEntity();

    Event<KitchenEvent, VisitorEntity&> OnVisitorEvent;

    IVisitorView& VisitorView() const { return *_view; }
    OrderController& Order() const { return *_order; }
    ::VisitorMoodController& VisitorMoodController() const { return *_moodController; }
    float MoodValue() const { return _moodController->MoodValue(); }
    VisitorMood Mood() const { return _moodController->CurrentMood(); }
    int LastReceivedDishPrice() const { return _lastReceivedDishPrice; }
    /// A booster is just serving him.
    bool IsBusyByBooster() const { return _isBusyByBooster; }
    void SetBusyByBooster(bool isBusy) { _isBusyByBooster = isBusy; }
    /// He stands at the counter and waits. Whoever has run out of patience does not.
    bool VisitorIsReadyToBeServed() const { return _isReadyToBeServed; }

    void GoToSlot(const VisitorMovementParameters& way, IVisitorQueueController& queue);
    /// For lessons: without waiting outside.
    void GoToSlotImmediate(const VisitorMovementParameters& way, IVisitorQueueController& queue);
    /// He leaves, served or not.
    void ReleaseSlot() { Leave(_way.ThankAnimationDelay); }
    void ReleaseSlotImmediate() { Leave(0); }
    /// He waits with new patience.
    void ResetMood();

    bool CanReceiveDish(const IDishController& dish) const { return _isReadyToBeServed && _order->GetEqualDish(dish); }
    void SetDishToOrder(const Dish& dish);
    /// He gets all that he still wants.
    void FulfillOrder();

    /// For lessons, which cut his ways short.
    ICustomTimer& Timer() { return *_timer; }

private:
    void SetOut(const VisitorMovementParameters& way, IVisitorQueueController& queue, float wait);
    void OnReady();
    void Receive(const OrderedDish& dish);
    void OnPatienceOff();
    void Leave(float wait);
    void SettleMood();
    void Depart();

    ::Order _order;
    std::unique_ptr<::VisitorMoodController> _moodController;
    std::shared_ptr<ICustomTimer> _timer; // for walking in, thanking and leaving: whichever comes last counts
    Ref<IVisitorView> _view;              // one of the scene's, and his until he is out of sight
    Services _services;
    IVisitorQueueController* _queue = nullptr;
    VisitorMovementParameters _way;
    int _lastReceivedDishPrice = 0;
    bool _isBusyByBooster = false;
    bool _isReadyToBeServed = false;
    bool _isLeaving = false;
};

using Visitor = std::shared_ptr<VisitorEntity>;

/// Those who are there, from the moment when they set out.
class IVisitorEntityStorage {
public:
    virtual ~IVisitorEntityStorage() = default;
    /// Somebody has got a dish.
    virtual Event<const RemoveDishOrderEventArgs&>& OnRemoveDishOrder() = 0;
    /// In the order in which they came.
    virtual const std::vector<Visitor>& Visitors() const = 0;
    virtual void AddVisitor(const Visitor& visitor) = 0;
    virtual void RemoveVisitor(const VisitorEntity& visitor) = 0;
};

class VisitorEntityStorage final : public IVisitorEntityStorage, public Living {
public:
    Event<const RemoveDishOrderEventArgs&>& OnRemoveDishOrder() override { return _onRemoveDishOrder; }
    const std::vector<Visitor>& Visitors() const override { return _visitors; }
    void AddVisitor(const Visitor& visitor) override;
    void RemoveVisitor(const VisitorEntity& visitor) override;

private:
    void OnRemoveDish(const RemoveDishOrderEventArgs& removed) { _onRemoveDishOrder(removed); }

    Event<const RemoveDishOrderEventArgs&> _onRemoveDishOrder;
    std::vector<Visitor> _visitors;
};

/// Whoever has the least patience left, of those whom no booster is serving. On equal terms the one who came first;
/// null when nobody fits.
template <class Fits>
Visitor MostAnnoyed(const std::vector<Visitor>& visitors, Fits fits) {
    Visitor found;
    for (const Visitor& visitor : visitors)
        if (!visitor->IsBusyByBooster() && fits(*visitor) && (!found || visitor->MoodValue() < found->MoodValue()))
            found = visitor;
    return found;
}

/// What boosters do with the mood of visitors.
class IVisitorMoodAssistant {
public:
    virtual ~IVisitorMoodAssistant() = default;
    virtual void ResetVisitorsMood() = 0;
    /// Whoever has the least patience left, of those who can be served; null when there is nobody.
    virtual Visitor GetMostAnnoyedVisitor() = 0;
};

class VisitorMoodAssistant final : public IVisitorMoodAssistant {
public:
    explicit VisitorMoodAssistant(IVisitorEntityStorage& storage) : _storage(storage) {}
    void ResetVisitorsMood() override;
    Visitor GetMostAnnoyedVisitor() override;

private:
    IVisitorEntityStorage& _storage;
};
