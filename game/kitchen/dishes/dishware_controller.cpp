/*
 * Moves one slot from operation to operation, and dishes from slot to slot. HandleNewState is the
 * one place where the current state changes: it cancels the old state, starts the new one and
 * tells the listeners. A tap goes to the current state, and the slot then compares before and
 * after to see whether it was refused. For a transfer the receiving slot leads: it asks its own
 * states whether the dish fits, then takes or merges it. Dish and state are set separately, so the
 * dish has to be in place before its state begins.
 */
#include "game/kitchen/dishes/dishware_controller.h"

#include "game/kitchen/dishes/dishware_states.h"
#include "game/kitchen/dishes/helper_controller.h"
#include "game/kitchen/dishes/views/dishware_view.h"
#include "game/kitchen/dishes/views/dishware_view_adapter.h"
#include "game/level/boosters/booster_state.h"

#include <utility>

DishwareController::DishwareController(const KitchenDishwareModel& model,
                                       std::unique_ptr<DishwareStateProvider> stateProvider, Ref<IDishwareView> view,
                                       std::shared_ptr<IDishwareCustomTimer> timer, Services services)
    : _model(model),
      _stateProvider(std::move(stateProvider)),
      _view(std::move(view)),
      _timer(std::move(timer)),
      _services(services) {
    // The states are made before the view adapter, so ViewAdapter() is still null while this runs.
    // No state is entered yet.
    _stateProvider->CreateStatesForController(*this);
    _viewAdapter = _services.ViewAdapterFactory.Create(_view, *this);
    if (!_view) return;
    _view->OnClick().SubscribeKeyed(this, &DishwareController::ClickHandler);
    _view->OnDoubleClick().SubscribeKeyed(this, &DishwareController::DoubleClickHandler);
    if (IHelperView* helperView = _view->HelperView()) _services.HelperViewsProvider.RegisterHelperView(*helperView);
}

// ---- Its state

DishwareCommandType DishwareController::CurrentCommandType() const {
    // A slot without a state counts as Free, which lets another appliance put a dish here before
    // Initialize has run.
    return _currentState ? _currentState->CommandType() : DishwareCommandType::Free;
}

void DishwareController::Initialize() {
    if (std::exchange(_isInitialized, true)) return;
    if (!_currentState) DropToDefaultState(); // else another appliance has begun earlier and given it a dish
}

// Cancel has to bear being called twice on one state: with null it runs here and again when the
// Free state comes in. Handle may itself move on to a further state. If Free goes to A and A's
// Handle goes on to B, listeners first hear A to B, then Free to B, because the current type is
// read again after Handle.
void DishwareController::HandleNewState(BaseDishwareState* newState) {
    if (_currentState) _currentState->Cancel();
    if (!newState) return DropToDefaultState();
    DishwareCommandType previous = CurrentCommandType();
    _currentState = newState;
    _currentState->Handle();
    _onDishwareStateChangeEvent(previous, CurrentCommandType(), *this);
    if (previous == DishwareCommandType::Spoiling) ShowBooster(KitchenBoosterType::NoSpoil, false);
}

void DishwareController::DropToDefaultState() {
    SetCurrentDish(nullptr);
    // Without this check a missing Free state would send null to HandleNewState, which would call
    // back here without end.
    if (BaseDishwareState* free = _stateProvider->FindStateByCommandType(DishwareCommandType::Free))
        HandleNewState(free);
}

void DishwareController::SetCurrentDish(Dish dish) {
    _currentDish = std::move(dish);
    if (!_view) return;
    if (_currentDish)
        _currentDish->SetDishwareView(_viewAdapter);
    else
        _viewAdapter->SetCurrentDishAtDishwareViewNull();
}

void DishwareController::DestroyDish() {
    if (Dish dish = _currentDish) dish->DestroyView();
}

// The view goes first, while the slot still knows its dish. No kitchen event is raised, but
// listeners to state changes still hear of it.
void DishwareController::SilentThrowDish() {
    _timer->Stop();
    DestroyDish();
    DropToDefaultState();
}

// ---- What others hear

void DishwareController::Raise(KitchenEvent kitchenEvent) {
    // A tap before and one after do not make a double tap.
    if (kitchenEvent == KitchenEvent::CookingStart && _view) _view->ResetClick();
    _onDishwareControllerEvent(kitchenEvent, *this);
}

void DishwareController::OfferToOthers(KitchenEvent kitchenEvent) {
    if (CurrentCommandType() != DishwareCommandType::Free) Raise(kitchenEvent);
}

void DishwareController::TryDishGiveToOrder() {
    if (IsReadyToGiveAwayDish()) Raise(KitchenEvent::TryGiveDishToOrder);
}

bool DishwareController::IsReadyToGiveAwayDish() const {
    if (!_currentState || !_currentState->Command().Has(DishwareCommandSettings::GiveAway)) return false;
    DishwareCommandType type = CurrentCommandType();
    return type == DishwareCommandType::Source || type == DishwareCommandType::Spoiling ||
           type == DishwareCommandType::Storing;
}

// ---- Taking a dish from another slot

BaseDishwareState* DishwareController::FindStateForTaking(IDishwareController& source) {
    // Neither test is enough alone. During the event in Take the slot is still Free but already
    // has its dish; after GiveClone it has no dish but is not Free.
    if (_currentDish || CurrentCommandType() != DishwareCommandType::Free) return nullptr;
    BaseDishwareState* state =
        _stateProvider->FindMatchedStateForDish(source.CurrentDish().get(), DishwareCommandType::Free);
    // From one pan into the next leads nowhere.
    return state && state->CommandType() != source.CurrentCommandType() ? state : nullptr;
}

// The event names the source, not this slot, and comes when the dish is already here but its
// operation has not begun.
void DishwareController::Take(Dish dish, IDishwareController& source, BaseDishwareState& state) {
    SetCurrentDish(std::move(dish));
    _onDishwareControllerEvent(KitchenEvent::DishMovedToDishware, source);
    HandleNewState(&state);
}

bool DishwareController::TryMerge(const Dish& dish) {
    return CurrentCommandType() == DishwareCommandType::Storing && _currentDish && _currentDish->TryMergeDishes(*dish);
}

void DishwareController::OnMerged() {
    if (_view) _view->HandleViewEvent(KitchenDishEvent::CanAddIngredient);
    if (!_currentState->Command().Has(DishwareCommandSettings::AutoStart)) return;
    if (BaseDishwareState* next =
            _stateProvider->FindMatchedStateForDish(_currentDish.get(), DishwareCommandType::Storing))
        HandleNewState(next);
}

bool DishwareController::TrySetDish(IDishwareController& source) {
    // A copy, because CurrentDish gives a reference into the source, which may turn null once the
    // source lets go.
    Dish dish = source.CurrentDish();
    if (!dish) return false;
    if (BaseDishwareState* state = FindStateForTaking(source)) {
        Take(std::move(dish), source, *state);
        return true;
    }
    if (!TryMerge(dish)) return false;
    dish->DestroyView();
    source.GiveAwayDish();
    OnMerged();
    return true;
}

bool DishwareController::TrySetPortion(IDishwareController& source) {
    Dish dish = source.CurrentDish();
    if (!dish) return false;
    // Of three portions, a clone with one comes here and the source keeps two. The last portion is
    // not cloned: the dish itself moves or is merged.
    bool isLastPortion = dish->PortionsCount() <= 1;
    if (BaseDishwareState* state = FindStateForTaking(source)) {
        if (!isLastPortion) {
            dish = _services.DishControllerFactory.CreateCloneController(dish->DishModel());
            dish->SetPortionsCount(1);
            source.GivePortion();
        }
        Take(std::move(dish), source, *state);
        return true;
    }
    if (!TryMerge(dish)) return false;
    if (isLastPortion) {
        dish->DestroyView();
        source.GiveClone();
    } else {
        source.GivePortion();
    }
    OnMerged();
    return true;
}

// ---- Letting go

Dish DishwareController::GiveAwayDish() {
    if (CurrentCommandType() == DishwareCommandType::Free) return _currentDish;
    Dish dish = GiveClone();
    DropToDefaultState();
    return dish;
}

// Leaves the state in place, unlike GiveAwayDish, so the slot keeps its command type while it has
// no dish.
Dish DishwareController::GiveClone() {
    if (CurrentCommandType() == DishwareCommandType::Free) return _currentDish;
    _currentState->Cancel();
    Dish dish = _currentDish;
    SetCurrentDish(nullptr);
    return dish;
}

// Returns the dish that stays here, not the portion taken. The count is not checked against zero;
// TrySetPortion comes here only with more than one portion left.
Dish DishwareController::GivePortion() {
    if (CurrentCommandType() == DishwareCommandType::Free || !_currentDish) return _currentDish;
    _currentState->Cancel();
    _currentDish->SetPortionsCount(_currentDish->PortionsCount() - 1);
    return _currentDish;
}

// ---- The trash

bool DishwareController::DishwareReadyToThrowDish() const {
    if (!_currentState || !_currentState->Command().Has(DishwareCommandSettings::Trashable)) return false;
    // Under this booster a kept dish, or a spoiling one that may be thrown, can go even while its
    // operation is in process. Otherwise an appliance whose main command is Cooking refuses.
    if (IsBoosterActive(KitchenBoosterType::NoSpoil)) {
        auto* spoiling = dynamic_cast<SpoilingDishwareState*>(_currentState);
        if ((spoiling && spoiling->CanThrowDish()) || CurrentCommandType() == DishwareCommandType::Storing) return true;
        if (_view && _view->MainCommand() == DishwareCommandType::Cooking) return false;
    }
    return !_currentState->InProcess();
}

void DishwareController::MoveDishToTrash() {
    if (!_currentDish || !DishwareReadyToThrowDish()) return;
    Raise(KitchenEvent::MoveDishToTrashByUser);
    // Asked for only after the event, since a listener may already have taken the dish; then there
    // is nothing to destroy.
    if (Dish dish = GiveAwayDish()) dish->DestroyView();
}

void DishwareController::DropSpoiledDish() {
    auto* spoiling = dynamic_cast<SpoilingDishwareState*>(_currentState);
    if (!spoiling) return;
    spoiling->Drop();
    // Drop may leave the slot Spoiling, and then nothing has gone to the trash and nothing is
    // told.
    if (CurrentCommandType() != DishwareCommandType::Spoiling) Raise(KitchenEvent::MoveDishToTrashBySystem);
}

// ---- Taps

void DishwareController::ClickHandler() {
    if (!_currentState || _isBusy) return;
    _hasRefusedTap = false;
    // Whatever a tap does to a dish moves or changes it.
    BaseDishwareState* state = _currentState;
    Dish dish = _currentDish;
    int portions = dish ? dish->PortionsCount() : 0;
    bool isCooking = CurrentCommandType() == DishwareCommandType::Cooking && _timer->IsRunning();
    state->HandleClickInput();
    // Refused means that state, dish and portions are all as before: going from 3 portions to 2 is
    // an answer. An empty slot refuses nothing, and neither does one whose cooking timer was
    // running before the tap. The event comes last, so that listeners can read HasRefusedTap.
    if (dish && !isCooking && _currentState == state && _currentDish == dish && dish->PortionsCount() == portions)
        RefuseTap();
    Raise(KitchenEvent::ClickOnDishware);
}

void DishwareController::RefuseTap() {
    _hasRefusedTap = true;
    if (_view) _view->HandleViewEvent(KitchenDishEvent::CanNotAddIngredient);
}

void DishwareController::DoubleClickHandler() {
    if (_currentState) _currentState->HandleDoubleClickInput();
}

// ---- Boosters, and the end of the level

bool DishwareController::IsBoosterActive(KitchenBoosterType type) const {
    return _services.BoosterStateProvider.IsBoosterActive(type);
}

void DishwareController::ShowBooster(KitchenBoosterType type, bool isActive) {
    IBoostersEffectView* effects = _view ? _view->BoostersEffectView() : nullptr;
    if (effects) effects->ActivateBoosterEffect(type, isActive);
}

void DishwareController::UseNonstickCoating() {
    // The effect shows on a slot that can spoil a dish, even if it is empty now. Only one that is
    // Spoiling at this moment has its state changed.
    if (_stateProvider->FindStateByCommandType(DishwareCommandType::Spoiling))
        ShowBooster(KitchenBoosterType::NoSpoil, true);
    auto* spoiling = dynamic_cast<SpoilingDishwareState*>(_currentState);
    if (!spoiling) return;
    _currentDish->StopPlayAnimation();
    spoiling->UseNonstickCoating();
}

void DishwareController::UseImmediateCook() {
    if (CurrentCommandType() != DishwareCommandType::Cooking || !_timer->IsRunning()) return;
    _currentDish->StopPlayAnimation();
    _currentState->Handle();
}

void DishwareController::StopCooking() {
    // The state is cancelled but not left: the slot keeps its dish and command type, and no state
    // change is told from here.
    if (_currentState) _currentState->Cancel();
    if (_currentDish) _currentDish->StopPlayAnimation();
}

// ---- Lessons

bool DishwareController::TrySetDishForStoring(const Dish& dish) {
    // A slot that is already Storing keeps what it has.
    if (!dish || CurrentCommandType() == DishwareCommandType::Storing) return false;
    DestroyDish();
    SetCurrentDish(nullptr);
    BaseDishwareState* storing = States().FindStateForDish(*dish, DishwareCommandType::Storing);
    if (!storing) return false;
    SetCurrentDish(dish);
    HandleNewState(storing);
    return true;
}

void DishwareController::ThrownDishToTrashFromTutorial() {
    if (!DishwareReadyToThrowDish()) return;
    // Tells listeners that the system threw the dish, where MoveDishToTrash names the player.
    Raise(KitchenEvent::MoveDishToTrashBySystem);
    if (Dish dish = GiveAwayDish()) dish->DestroyView();
}
