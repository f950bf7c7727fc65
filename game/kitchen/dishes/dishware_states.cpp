/*
 * Implements what a slot does on entry, on a tap and when its timer ends, for each kind of
 * operation. Entering a state stops the old timer, and the state then runs its own, moves on
 * through FindNextState or offers the dish to other appliances. Offers and events call out to code
 * that may empty, refill or switch the slot before they return, so the dish is remembered
 * beforehand and checked with StillHolds afterwards. Timers may also end inside Run, so what
 * follows it must first see whether the timer is still running.
 */
#include "game/kitchen/dishes/dishware_states.h"

#include "engine/base/text.h"
#include "game/frame/log/logger.h"
#include "game/kitchen/dishes/dishware_controller.h"
#include "game/kitchen/dishes/views/dishware_view.h"
#include "game/level/data_module.h"
#include "game/names/kitchen_booster_type.h"

#include <stdexcept>

namespace {

// Passed in place of a duration in seconds, for something that is shown without an end.
constexpr float Endless = -1;
// Passed as a duration for a dish for which no time runs: in an idle slot, as a fresh clone, or
// kept from spoiling.
constexpr float Still = 0;

} // namespace

// ---- What all have in common

float BaseDishwareState::OperationDuration() const {
    return _command.CurrentQualityGrade ? static_cast<float>(_command.CurrentQualityGrade->Time) : 0;
}

// Stops only the timer; the dish stays in the slot.
void BaseDishwareState::Cancel() { _slot.Timer().Stop(); }

void BaseDishwareState::HandleDoubleClickInput() {
    // While a timer runs, a double tap does nothing, so a dish cannot be trashed in the middle of
    // an operation.
    if (!_slot.Timer().IsRunning()) _slot.MoveDishToTrash();
}

void BaseDishwareState::TryGiveAwayDish() {
    Dish dish = _slot.CurrentDish();
    _slot.OfferToOthers(KitchenEvent::CookingEndSpecial);
    // Decided after the offer: if somebody took the dish, or the slot has moved on, there is
    // nothing left to remove.
    if (StillHolds(dish) && HasSetting(DishwareCommandSettings::AutoRemoveUnclaimedDishes)) _slot.SilentThrowDish();
}

bool BaseDishwareState::TryProcessDish() {
    // False without a dish, without a grade, or when the output rules cannot be applied; callers
    // treat each of these as a failure.
    return _slot.CurrentDish() && _command.CurrentQualityGrade &&
           _slot.CurrentDish()->TryReplaceIngredients(_command.CurrentQualityGrade->OutRules);
}

bool BaseDishwareState::HasSomethingToDo() {
    // The timer of the state before must not end in this one. After a result of false the caller
    // has to return at once, because the slot has been emptied.
    Cancel();
    if (_command.CurrentQualityGrade && _slot.CurrentDish()) return true;
    _slot.SilentThrowDish();
    return false;
}

BaseDishwareState* BaseDishwareState::FindNextState() const {
    return _slot.States().FindMatchedStateForDish(_slot.CurrentDish().get(), CommandType());
}

bool BaseDishwareState::StillHolds(const Dish& dish) const {
    // All three are needed: the slot may have come back to this state with another dish, or hold
    // the same dish in another state.
    return dish && _slot.CurrentState() == this && _slot.CurrentDish() == dish;
}

void BaseDishwareState::Fail(const std::string& message) {
    _slot.SilentThrowDish();
    throw std::runtime_error(message);
}

void BaseDishwareState::ShowOperation(float duration) {
    if (_slot.View()) _slot.View()->PlayAnimation(CommandType(), _slot.ViewAdapter(), duration);
}

// ---- Idle

void FreeDishwareState::Handle() {
    Cancel();
    auto* source =
        dynamic_cast<SourceDishwareState*>(Slot().States().FindStateByCommandType(DishwareCommandType::Source));
    if (source && source->StartsByItself() && !Slot().CurrentDish()) {
        // HasJustFailed clears its mark when asked, so only the first entry after a failure
        // pauses, and the next one starts the source directly.
        if (!source->HasJustFailed()) return Slot().HandleNewState(source);
        // Nobody wants what it makes. Without a pause it would never come to an end.
        constexpr float Pause = 0.5f;
        // The slot shows itself idle during the pause. A tap may enter the source sooner, which
        // stops this timer.
        Slot().Timer().Run(CommandType(), Pause, [this, source] { Slot().HandleNewState(source); });
    }
    ShowOperation(Endless);
    if (Slot().CurrentDish()) Slot().CurrentDish()->PlayAnimation(Still);
}

void FreeDishwareState::HandleClickInput() {
    // A dish standing here must not be replaced by a tap.
    if (!Slot().CurrentDish())
        Slot().HandleNewState(Slot().States().FindStateByCommandType(DishwareCommandType::Source));
}

// ---- A bowl

void SourceDishwareState::Handle() {
    Cancel();
    if (Slot().CurrentDish()) return Slot().SilentThrowDish();
    Dish dish = _dishControllerFactory.CreateController(Slot().KitchenDishware());
    if (!dish) {
        // Set before the slot leaves this state, because the idle state asks for it as soon as it
        // is entered.
        _hasFailed = StartsByItself();
        return Slot().DropToDefaultState();
    }
    const auto& grade = Command().CurrentQualityGrade;
    bool isMade = grade && dish->TryReplaceIngredients(grade->OutRules);
    // Put into the slot even if the rules failed, so that Fail finds it there and removes it.
    Slot().SetCurrentDish(dish);
    if (!isMade) {
        // Has to precede Fail, which empties the slot: with AutoStart the idle state would
        // otherwise start the same failing source again.
        _isBroken = true;
        Fail("Source can not process dish!");
    }
    // Done before the dish goes on, since the next state may read the number of portions.
    dish->SetPortionsCount(grade->PortionCount);

    if (BaseDishwareState* next = FindNextState())
        Slot().HandleNewState(next);
    else
        TryGiveAwayDish();
}

void SourceDishwareState::TryGiveAwayDish() {
    Dish dish = Slot().CurrentDish();
    Slot().OfferToOthers(KitchenEvent::CookingEndSpecial);
    // Otherwise the dish has been taken, and a refusal would be wrong.
    if (!StillHolds(dish)) return;
    Slot().RefuseTap();
    Slot().Raise(KitchenEvent::IngredientMergeFail);
    _hasFailed = StartsByItself();
    // Unlike the common version it removes an unclaimed dish whatever the settings say, so a
    // source does not keep one.
    Slot().SilentThrowDish();
}

// ---- Cooking

float CookingDishwareState::OperationDuration() const {
    // Asked when cooking starts; a booster switched on later does not shorten a timer that already
    // runs.
    return Slot().IsBoosterActive(KitchenBoosterType::ImmediateCook) ? _immediateCookingTime
                                                                     : BaseDishwareState::OperationDuration();
}

void CookingDishwareState::Handle() {
    if (!HasSomethingToDo()) return;
    // Reset before the timer runs, because a timer that ends at once calls OnTimer within Run, and
    // that may set it again.
    _isWaitingForTap = false;
    _portionsLeft = Command().CurrentQualityGrade->PortionCount;
    Dish dish = Slot().CurrentDish();
    float duration = OperationDuration();
    Slot().Timer().Run(CommandType(), duration, [this] { OnTimer(); });
    if (!Slot().Timer().IsRunning()) return; // it took no time at all
    Slot().Raise(KitchenEvent::CookingStart);
    // Listeners to the start may have taken the dish away, and then there is nothing to animate.
    if (!StillHolds(dish)) return;
    ShowOperation(duration);
    dish->PlayAnimation(duration);
}

void CookingDishwareState::OnTimer() {
    // Uses the dish unchecked, so the timer must not go on after the slot has been emptied.
    Logger::LogDishware(
        Format("{0} Finish cooking {1}", Slot().KitchenDishware(), Slot().CurrentDish()->BaseIngredient()));
    if (!TryProcessDish()) Fail("Cooking can not process dish! Check recipe");
    Slot().ShowBooster(KitchenBoosterType::ImmediateCook, Slot().IsBoosterActive(KitchenBoosterType::ImmediateCook));
    if (HasSetting(DishwareCommandSettings::GiveFoodOtherDishesOnClick)) {
        // CookingEnd is not raised yet; the tap that finds a place for the dish raises it.
        _isWaitingForTap = true;
        return;
    }
    Logger::LogDishware(Format("{0} Cooked", Slot().KitchenDishware()));
    Slot().Raise(KitchenEvent::CookingEnd);
    _isWaitingForTap = !SelectNewState();
}

void CookingDishwareState::HandleClickInput() {
    if (Slot().Timer().IsRunning()) return;
    if (!_isWaitingForTap) {
        // Nothing finished is waiting here, so a tap only looks for another state of this slot and
        // makes no offer.
        if (BaseDishwareState* next = FindNextState()) Slot().HandleNewState(next);
        return;
    }
    // A dish that finds no place waits for the next tap, or it would stand here for ever.
    if (!SelectNewState()) return;
    _isWaitingForTap = false;
    if (HasSetting(DishwareCommandSettings::GiveFoodOtherDishesOnClick)) Slot().Raise(KitchenEvent::CookingEnd);
}

/// Whether the dish has gone on.
bool CookingDishwareState::SelectNewState() {
    // The slot's own next state comes before other appliances, and it takes the dish with its
    // portions undivided.
    if (BaseDishwareState* next = FindNextState()) {
        Slot().HandleNewState(next);
        return true;
    }
    // If nobody wants a single portion, the last one is not offered either, and the caller waits
    // for a tap.
    if (_portionsLeft > 1 && !GiveAwayPortions()) return false;
    Dish last = Slot().CurrentDish();
    TryGiveAwayDish();
    return !StillHolds(last);
}

/// All but the last one. False when nobody has taken any.
bool CookingDishwareState::GiveAwayPortions() {
    Slot().CurrentDish()->SetPortionsCount(1);
    DishModel dishModel = Slot().CurrentDish()->DishModel();
    bool hasGivenAny = false;
    // With 3 portions it offers twice. If both are taken, _portionsLeft falls from 3 to 1, and the
    // clone then in the slot is the last portion, which SelectNewState offers as a whole dish.
    for (int left = _portionsLeft; left > 1; left--) {
        Slot().OfferToOthers(KitchenEvent::CloneGive);
        if (Slot().CurrentState() != this) return true;
        // Still there means not taken: no clone is made and the portion is not counted off.
        if (Slot().CurrentDish()) continue;
        Dish next = _dishControllerFactory.CreateCloneController(dishModel);
        next->SetPortionsCount(1);
        Slot().SetCurrentDish(next);
        next->PlayAnimation(Still);
        _portionsLeft--;
        hasGivenAny = true;
    }
    return hasGivenAny;
}

// ---- Ready, and then burnt

bool SpoilingDishwareState::InProcess() const {
    // False for a burnt dish, and also under the booster, where no timer runs.
    return !Slot().IsBoosterActive(KitchenBoosterType::NoSpoil) && !_isSpoilingComplete && Slot().Timer().IsRunning();
}

void SpoilingDishwareState::Handle() {
    if (!HasSomethingToDo()) return;
    // Under the booster InProcess is false although the dish is still good; this flag tells that
    // case from a burnt dish.
    _canThrowDish = !Slot().IsBoosterActive(KitchenBoosterType::NoSpoil);
    StartSpoiling();
}

void SpoilingDishwareState::StartSpoiling() {
    float time = OperationDuration();
    Logger::LogDishware(Format("{0} Start spoiling with time {1}", Slot().KitchenDishware(), time));
    _isSpoilingComplete = false;
    Dish dish = Slot().CurrentDish();
    bool staysFresh = Slot().IsBoosterActive(KitchenBoosterType::NoSpoil);
    if (!staysFresh) {
        Slot().Timer().Run(CommandType(), time, [this] { OnTimer(); });
        // The time was zero and OnTimer has already run, so showing the start of spoiling now
        // would cover its result.
        if (!Slot().Timer().IsRunning()) return;
    }
    ShowOperation(time);
    dish->PlayAnimation(staysFresh ? Still : time);
    if (!staysFresh) return;
    dish->StopLoopSound();
    Slot().ShowBooster(KitchenBoosterType::NoSpoil, true);
}

void SpoilingDishwareState::OnTimer() {
    // Remembered because listeners to the event below may remove it from the slot.
    Dish dish = Slot().CurrentDish();
    if (!TryProcessDish())
        Fail(Format("Spoiling can not process dish! {0}. Check spoiling rule for [{1}]", Slot().KitchenDishware(),
                    NamesOf(dish->Ingredients())));
    // These marks are set before the event, so listeners already find the dish burnt, and throwing
    // it away does not count as the loss of a good one.
    _isSpoilingComplete = true;
    _canThrowDish = true;
    dish->SetSpoiled(true);
    Slot().Raise(KitchenEvent::DishSpoiled);
    if (StillHolds(dish)) dish->PlayAnimation(Endless);
}

void SpoilingDishwareState::HandleClickInput() {
    // Another state of the slot comes first, then a visitor, then other appliances. The last
    // branch only makes an offer, so a burnt dish, or one kept by the booster, is not removed when
    // nobody claims it.
    if (BaseDishwareState* next = FindNextState())
        Slot().HandleNewState(next);
    else if (HasSetting(DishwareCommandSettings::GiveAway))
        Slot().TryDishGiveToOrder();
    else if (InProcess())
        TryGiveAwayDish();
    else
        Slot().OfferToOthers(KitchenEvent::CookingEndSpecial);
}

void SpoilingDishwareState::UseNonstickCoating() {
    // Read before Cancel stops the timer. A dish still spoiling gets false and is protected, a
    // burnt one with its timer at rest can still be thrown away.
    _canThrowDish = !Slot().Timer().IsRunning();
    Cancel();
    StartSpoiling();
}

void SpoilingDishwareState::Drop() {
    // A dish that is still good is not thrown away: it stays, and its spoiling starts over with
    // the full time.
    if (!InProcess()) return Slot().SilentThrowDish();
    Slot().CurrentDish()->StopPlayAnimation();
    StartSpoiling();
}

// ---- Kept

void StoringDishwareState::Handle() {
    if (!HasSomethingToDo()) return;
    if (Slot().View()) Slot().View()->HandleViewEvent(KitchenDishEvent::StartStoring);
    ShowOperation(Endless);
    Slot().CurrentDish()->PlayAnimation(Endless);
}

void StoringDishwareState::HandleClickInput() {
    Dish dish = Slot().CurrentDish();
    bool givesToOthers = HasSetting(DishwareCommandSettings::MayGiveFoodOtherDishes);
    // With 2 or more portions a tap serves no visitor and can only give to other appliances. The
    // last portion goes the way below.
    if (dish->PortionsCount() > 1) {
        if (givesToOthers) Slot().OfferToOthers(KitchenEvent::PortionGive);
        return;
    }
    BaseDishwareState* next = FindNextState();
    // Only cooking goes ahead of serving; a next state of another kind is ignored here.
    if (next && next->CommandType() == DishwareCommandType::Cooking) return Slot().HandleNewState(next);
    Slot().TryDishGiveToOrder();
    // A visitor comes before other appliances, and the check keeps a dish that was served from
    // being offered again.
    if (givesToOthers && StillHolds(dish)) TryGiveAwayDish();
}

// ---- Making them

std::vector<std::unique_ptr<BaseDishwareState>> DishwareControllerStateBuilder::CreateStates(DishwareController& slot) {
    std::vector<std::unique_ptr<BaseDishwareState>> states;
    // The states keep a reference to their command, so the slot's model must outlive them. A
    // command of unknown kind gives no state and is left out.
    for (const DishwareCommandModel& command : slot.CurrentDishwareModel().Commands)
        if (auto state = CreateState(slot, command)) states.push_back(std::move(state));
    return states;
}

std::unique_ptr<BaseDishwareState> DishwareControllerStateBuilder::CreateState(DishwareController& slot,
                                                                               const DishwareCommandModel& command) {
    switch (command.CommandType) {
    case DishwareCommandType::Free: return std::make_unique<FreeDishwareState>(slot, command);
    case DishwareCommandType::Source:
        return std::make_unique<SourceDishwareState>(slot, command, _dishControllerFactory);
    case DishwareCommandType::Cooking:
        // The booster's cooking time is read once, when the state is made, and a later change of
        // the parameters does not reach it.
        return std::make_unique<CookingDishwareState>(
            slot, command, _dishControllerFactory,
            _dataModule.GetKitchenLevelBoosterParametersModel().ImmediateCookingTime);
    case DishwareCommandType::Spoiling: return std::make_unique<SpoilingDishwareState>(slot, command);
    case DishwareCommandType::Storing: return std::make_unique<StoringDishwareState>(slot, command);
    }
    return nullptr;
}
