// One slot of an appliance: a pan on the stove, a plate, a bowl. It holds at most one dish and is always busy with one
// of its appliance's operations (dishware_states.h): idle, taking something out, cooking, burning, keeping.
//
// Taps, its own timer and other slots move it on. What has happened is told by events, and those who hear of it may act
// on this slot at once: read its state anew after each raise.
#pragma once
#include "engine/base/events.h"
#include "game/kitchen/dishes/dish_controller.h"
#include "game/kitchen/dishes/dishware_rules.h"
#include "game/kitchen/dishes/dishware_timer.h"
#include "game/names/dishware_command_type.h"
#include "game/names/kitchen_booster_type.h"
#include "game/names/kitchen_events.h"

class HelperViewsProvider;
class IBoosterStateProvider;
class IDishwareController;
class IDishwareView;
class IDishwareViewAdapterFactory;

using SlotEvent = Event<KitchenEvent, IDishwareController&>;
/// Before, and now.
using SlotStateEvent = Event<DishwareCommandType, DishwareCommandType, IDishwareController&>;

/// What the views want to know of a slot.
class IDishwareInfoProvider {
public:
    virtual ~IDishwareInfoProvider() = default;
    virtual ::KitchenDishware KitchenDishware() const = 0;
    virtual DishwareCommandType CurrentCommandType() const = 0;
};

class IDishwareController : public virtual IDishwareInfoProvider {
public:
    virtual SlotEvent& OnDishwareControllerEvent() = 0;
    virtual SlotStateEvent& OnDishwareStateChangeEvent() = 0;
    virtual const Dish& CurrentDish() const = 0; // null when it is empty
    virtual IDishwareCustomTimer& Timer() = 0;
    virtual const KitchenDishwareModel& CurrentDishwareModel() const = 0;

    // Dishes from another slot. It still has to let go of them.

    virtual bool TrySetDish(IDishwareController& source) = 0;
    virtual bool TrySetPortion(IDishwareController& source) = 0;

    // Letting go.

    /// Whatever it holds; then it is idle.
    virtual Dish GiveAwayDish() = 0;
    /// One of several dishes that were cooked together: it goes on with the next one.
    virtual Dish GiveClone() = 0;
    /// One portion less.
    virtual Dish GivePortion() = 0;

    virtual bool DishwareReadyToThrowDish() const = 0;
    /// What has burnt disappears; what was about to burn begins anew.
    virtual void DropSpoiledDish() = 0;
    virtual void SilentThrowDish() = 0;

    virtual void ClickHandler() = 0;
    /// The last tap wanted something that cannot be done now.
    virtual bool HasRefusedTap() const = 0;
    virtual void DoubleClickHandler() = 0;

    virtual void UseNonstickCoating() = 0;
    virtual void UseImmediateCook() = 0;
    /// The level is won: nothing more happens here.
    virtual void StopCooking() = 0;
    /// The level begins.
    virtual void Initialize() = 0;
};

class DishwareController : public IDishwareController, public Living {
public:
    /// What all slots share. There may be no view.
    struct Services {
        IDishwareViewAdapterFactory& ViewAdapterFactory;
        IBoosterStateProvider& BoosterStateProvider;
        HelperViewsProvider& HelperViewsProvider;
        IDishControllerFactory& DishControllerFactory;
    };
    DishwareController(const KitchenDishwareModel& model, std::unique_ptr<DishwareStateProvider> stateProvider,
                       Ref<IDishwareView> view, std::shared_ptr<IDishwareCustomTimer> timer, Services services);

    ::KitchenDishware KitchenDishware() const override { return _model.Dishware; }
    DishwareCommandType CurrentCommandType() const override;
    SlotEvent& OnDishwareControllerEvent() override { return _onDishwareControllerEvent; }
    SlotStateEvent& OnDishwareStateChangeEvent() override { return _onDishwareStateChangeEvent; }
    const Dish& CurrentDish() const override { return _currentDish; }
    IDishwareCustomTimer& Timer() override { return *_timer; }
    const KitchenDishwareModel& CurrentDishwareModel() const override { return _model; }

    bool TrySetDish(IDishwareController& source) override;
    bool TrySetPortion(IDishwareController& source) override;
    Dish GiveAwayDish() override;
    Dish GiveClone() override;
    Dish GivePortion() override;
    bool DishwareReadyToThrowDish() const override;
    void DropSpoiledDish() override;
    void SilentThrowDish() override;
    void ClickHandler() override;
    bool HasRefusedTap() const override { return _hasRefusedTap; }
    void DoubleClickHandler() override;
    void UseNonstickCoating() override;
    void UseImmediateCook() override;
    void StopCooking() override;
    void Initialize() override;

    // ---- For lessons

    /// While busy it answers no tap.
    void SetBusy(bool isBusy) { _isBusy = isBusy; }
    /// It lies there at once, in the place of what was there.
    bool TrySetDishForStoring(const Dish& dish);
    void ThrownDishToTrashFromTutorial();

    // ---- For its states

    BaseDishwareState* CurrentState() const { return _currentState; }
    DishwareStateProvider& States() { return *_stateProvider; }
    IDishwareView* View() const { return _view.Get(); }
    const std::shared_ptr<IDishwareViewAdapter>& ViewAdapter() const { return _viewAdapter; }
    bool IsBoosterActive(KitchenBoosterType type) const;
    void ShowBooster(KitchenBoosterType type, bool isActive);

    void SetCurrentDish(Dish dish);
    /// Null: there is nothing left to do.
    void HandleNewState(BaseDishwareState* newState);
    /// Empty and idle. The dish's view is the caller's affair.
    void DropToDefaultState();
    void Raise(KitchenEvent kitchenEvent);
    /// Another appliance may want the dish, or a part of it. Nobody is asked while this one is idle.
    void OfferToOthers(KitchenEvent kitchenEvent);
    /// Visitors may want it.
    void TryDishGiveToOrder();
    void MoveDishToTrash();
    void RefuseTap();

protected:
    bool IsReadyToGiveAwayDish() const;
    void DestroyDish();

private:
    BaseDishwareState* FindStateForTaking(IDishwareController& source);
    void Take(Dish dish, IDishwareController& source, BaseDishwareState& state);
    bool TryMerge(const Dish& dish);
    void OnMerged();

    const KitchenDishwareModel& _model;
    std::unique_ptr<DishwareStateProvider> _stateProvider;
    Ref<IDishwareView> _view;
    std::shared_ptr<IDishwareCustomTimer> _timer;
    Services _services;
    std::shared_ptr<IDishwareViewAdapter> _viewAdapter;

    Dish _currentDish;
    BaseDishwareState* _currentState = nullptr; // none before the level begins
    bool _isInitialized = false;
    bool _hasRefusedTap = false, _isBusy = false;
    SlotEvent _onDishwareControllerEvent;
    SlotStateEvent _onDishwareStateChangeEvent;
};
