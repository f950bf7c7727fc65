/*
 * Shares out taps, boosters and offered dishes among the slots of one appliance, and builds the
 * level's appliances from the kitchen's record. Taps come down from the view to the slots; their
 * events and state changes come back up, and the state changes also refresh the shared view. The
 * order of the slots is their priority: an offered dish goes to the first that accepts it.
 * CreateControllers has to run before FindSlot can find anything; Initialize then makes slots
 * without a state idle.
 */
#include "game/kitchen/dishes/dishware_composite.h"

#include "game/content/config/what_is_played.h"
#include "game/kitchen/dishes/views/dishware_composite_view.h"
#include "game/kitchen/dishes/views/dishware_view_provider.h"

#include <algorithm>

namespace {

// Both halves are needed: GiveClone takes the dish but leaves the state as it was, so a slot can
// be Storing with nothing in it. A dish that is still Cooking does not count, as it is not ready.
bool HoldsDish(const IDishwareController& slot) {
    DishwareCommandType type = slot.CurrentCommandType();
    return slot.CurrentDish() && (type == DishwareCommandType::Spoiling || type == DishwareCommandType::Storing);
}

} // namespace

DishwareControllerComposite::DishwareControllerComposite(KitchenDishware dishware,
                                                         const CompositeDishwareSettings& settings, Slots slots,
                                                         Ref<IDishwareCompositeView> view,
                                                         ISoundProvider& soundProvider)
    : _dishware(dishware),
      _settings(settings),
      _slots(std::move(slots)),
      _view(std::move(view)),
      _soundProvider(soundProvider) {
    // Subscribed before the view is checked, because an appliance without a view must still pass
    // on what its slots tell.
    for (const auto& slot : _slots) {
        slot->OnDishwareControllerEvent().Subscribe(this, &DishwareControllerComposite::OnSlotEvent);
        slot->OnDishwareStateChangeEvent().Subscribe(this, &DishwareControllerComposite::OnSlotStateChange);
    }
    if (!_view) return;
    _view->OnClick().SubscribeKeyed(this, &DishwareControllerComposite::OnClickHandler);
    if (_settings.HandleDoubleClickOnComposite)
        _view->OnDoubleClick().SubscribeKeyed(this, &DishwareControllerComposite::OnDoubleClickHandler);
}

// ---- Dishes from other appliances

bool DishwareControllerComposite::TrySetDish(IDishwareController& source) {
    return std::any_of(_slots.begin(), _slots.end(), [&](const auto& slot) { return slot->TrySetDish(source); });
}

// One call moves at most one portion. With three portions in the source and two free slots that
// suit, the first slot gets one and two portions stay behind.
bool DishwareControllerComposite::TrySetPortionToDish(IDishwareController& source) {
    return std::any_of(_slots.begin(), _slots.end(), [&](const auto& slot) { return slot->TrySetPortion(source); });
}

// ---- Taps

void DishwareControllerComposite::OnClickHandler() {
    if (_settings.ThroughAllDishesWhenClick)
        TapAllSlots();
    else
        TapSlotsInTurn();
}

void DishwareControllerComposite::OnDoubleClickHandler() {
    for (const auto& slot : _slots) slot->DoubleClickHandler();
}

/// What is ready goes first, one after the other until something has happened. Only when nothing is ready the tap is
/// for everybody.
void DishwareControllerComposite::TapSlotsInTurn() {
    bool isAnyReady = false;
    for (const auto& slot : _slots) {
        if (!HoldsDish(*slot)) continue;
        isAnyReady = true;
        DishwareCommandType before = slot->CurrentCommandType();
        slot->ClickHandler();
        // A changed command type is the sign that something has happened. With a Storing slot
        // before a Spoiling one, the second is tapped only if the first is still Storing after its
        // own tap.
        if (slot->CurrentCommandType() != before) return;
    }
    if (isAnyReady) return;
    for (const auto& slot : _slots) slot->ClickHandler();
}

void DishwareControllerComposite::TapAllSlots() {
    // Has to be read before the taps, which may change the state. The front slot speaks for the
    // whole appliance.
    bool throwsTheRest = _settings.CheckStateBeforeAutoThrow && !_slots.empty() &&
                         _slots.front()->CurrentCommandType() == DishwareCommandType::Spoiling;
    for (const auto& slot : _slots) slot->ClickHandler();
    if (!throwsTheRest) return;
    // When one of them has gone on, those that found no place are not wanted any more.
    Slots stillSpoiling;
    std::copy_if(_slots.begin(), _slots.end(), std::back_inserter(stillSpoiling),
                 [](const auto& slot) { return slot->CurrentCommandType() == DishwareCommandType::Spoiling; });
    // If all are still spoiling, no dish found a place and none is thrown. When one of three
    // spoiling slots gets rid of its dish, two are left here, and both are emptied.
    if (stillSpoiling.size() == _slots.size()) return;
    for (const auto& slot : stillSpoiling) slot->SilentThrowDish();
}

void DishwareControllerComposite::OnSlotStateChange(DishwareCommandType, DishwareCommandType current,
                                                    IDishwareController&) {
    if (!_view) return;
    _view->UpdateCommandType(current);
    if (current == DishwareCommandType::Free || current == DishwareCommandType::Cooking ||
        current == DishwareCommandType::Storing)
        _view->UpdateChildDishViewPosition();
    // All slots are asked, since one may finish while its neighbour cooks on. Of two cooking slots
    // the first to finish still gives false below, the second gives true.
    bool isCooking = std::any_of(_slots.begin(), _slots.end(), [](const auto& slot) {
        return slot->CurrentCommandType() == DishwareCommandType::Cooking;
    });
    _view->UpdateObjectInCookedAnimation(!isCooking);
}

// ---- For all slots

void DishwareControllerComposite::UseNonstickCoating() {
    for (const auto& slot : _slots) slot->UseNonstickCoating();
}
void DishwareControllerComposite::UseImmediateCook() {
    for (const auto& slot : _slots) slot->UseImmediateCook();
}
void DishwareControllerComposite::RestoreSpoiledDish() {
    for (const auto& slot : _slots) slot->DropSpoiledDish();
}
void DishwareControllerComposite::StopCooking() {
    for (const auto& slot : _slots) slot->StopCooking();
}
void DishwareControllerComposite::Initialize() {
    for (const auto& slot : _slots) slot->Initialize();
}

void DishwareControllerComposite::ShowUpgradeCommand(const UpgradeAnimationConfig& config,
                                                     DishwareCommandType dishwareCommandType) {
    if (_view) _view->PlayUpgradeAnimation(config, dishwareCommandType, _soundProvider);
}

// ---- All appliances

DishwareController* IDishwareControllersProvider::FindSlot(KitchenDishware dishware, size_t slot) const {
    // Places count from 0, so place 2 of an appliance with two slots gives null. The appliance
    // keeps ownership of what is returned.
    for (const auto& appliance : CompositeControllers())
        if (const auto& slots = appliance->DishwareControllers();
            appliance->Dishware() == dishware && slot < slots.size())
            return slots[slot].get();
    return nullptr;
}

// Meant to run once, as new appliances are appended to those already there. The slots keep
// references to their models, so the kitchen's record has to outlive them.
void DishwareControllersProvider::CreateControllers() {
    const KitchenCookingModel* kitchen = _services.KitchenCoreModelsInformer.CurrentKitchenModel();
    if (!kitchen) return;
    for (const auto& [dishware, model] : kitchen->Dishware) _composites.push_back(CreateComposite(model));
}

std::unique_ptr<IDishwareControllerComposite>
DishwareControllersProvider::CreateComposite(const KitchenDishwareModel& model) {
    // The largest amount among the operations decides: 2 and 3 give three slots. An operation
    // without a quantity grade does not count, and if none has one, the appliance gets no slots.
    int slotCount = 0;
    for (const DishwareCommandModel& command : model.Commands)
        if (command.CurrentQuantityGrade) slotCount = std::max(slotCount, command.CurrentQuantityGrade->SlotAmount);

    IDishwareCompositeView* compositeView = _services.DishwareViewProvider.CreateCompositeView(model);
    DishwareControllerComposite::Slots slots;
    for (int i = 0; i < slotCount; i++) {
        IDishwareView* view = compositeView ? compositeView->GetView() : nullptr;
        auto timer = _services.DishwareTimerBuilder.Create(view ? view->TimerView() : nullptr);
        auto slot = std::make_shared<DishwareController>(
            model, _services.DishwareStateProviderFactory.CreateStateProvider(), view, std::move(timer), _slotServices);
        if (view) _services.DishwareViewProvider.AddController(*slot, *view);
        slots.push_back(std::move(slot));
    }
    return std::make_unique<DishwareControllerComposite>(model.Dishware, model.CompositeDishwareSettings,
                                                         std::move(slots), compositeView, _services.SoundProvider);
}
