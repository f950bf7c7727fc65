#include "game/kitchen/visitors/visitor_slots.h"

#include "engine/base/random.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "game/content/loading/restaurant_resources.h"

#include <algorithm>
#include <stdexcept>

COMPONENT(VisitorSlotEntity)
COMPONENT(VisitorSlotsHolder)

void VisitorSlotEntity::SetSlotState(VisitorSlotState state) {
    if (_slotState == state) return;
    _slotState = state;
    if (IsFree()) OnSlotBecomeFree();
}

// ---- Those of the restaurant

Ref<VisitorSlotsHolder> VisitorSlotEntityBuilder::Holder() {
    if (_holder) return _holder;
    if (const SceneObject* prefab = _resources.GetVisitorSlotsPrefab())
        _holder = prefab->CopyTo(*Stage::Running()).Find<VisitorSlotsHolder>();
    if (!_holder) throw std::runtime_error("the restaurant has no places for visitors");
    return _holder;
}

VisitorSlots VisitorSlotEntityBuilder::Open(const std::vector<Ref<VisitorSlotEntity>>& slots) const {
    const std::vector<VisitorSlotLocation>& locked = _level.LockedSlots;
    VisitorSlots open;
    for (const auto& slot : slots)
        if (std::find(locked.begin(), locked.end(), slot->SlotLocation()) == locked.end()) open.push_back(slot.Get());
    return open;
}

VisitorSlots VisitorSlotEntityBuilder::GetAllSlots() {
    VisitorSlots all;
    for (const auto& slot : Holder()->PrimarySlots()) all.push_back(slot.Get());
    for (const auto& slot : Holder()->SecondarySlots()) all.push_back(slot.Get());
    return all;
}

// ---- Who comes next

void VisitorSlotEntityProvider::Initialize() {
    VisitorSlots all = _builder.GetAllSlots();
    _levelSlots.clear();
    for (VisitorSlotLocation location : _level.VisitorSlots) {
        auto slot = std::find_if(all.begin(), all.end(), [&](auto* one) { return one->SlotLocation() == location; });
        if (slot != all.end()) _levelSlots.push_back(*slot);
    }
    _primarySlots = _builder.GetPrimarySlots();
    _secondarySlots = _builder.GetSecondarySlots();
    for (const VisitorSlots* slots : {&_levelSlots, &_primarySlots, &_secondarySlots})
        for (VisitorSlotEntity* slot : *slots)
            slot->OnSlotBecomeFree.SubscribeKeyed(this, &VisitorSlotEntityProvider::OnBecomeFree);
}

bool VisitorSlotEntityProvider::HasNextSlot() {
    if (!_levelSlots.empty()) return _levelSlots.front()->IsFree();
    auto isFree = [](const VisitorSlotEntity* slot) { return slot->IsFree(); };
    return std::any_of(_primarySlots.begin(), _primarySlots.end(), isFree) ||
           std::any_of(_secondarySlots.begin(), _secondarySlots.end(), isFree);
}

VisitorSlotEntity* VisitorSlotEntityProvider::GetNextSlot() {
    if (!_levelSlots.empty()) {
        VisitorSlotEntity* next = _levelSlots.front();
        _levelSlots.erase(_levelSlots.begin());
        return next->IsFree() ? next : nullptr;
    }
    for (VisitorSlots slots : {_primarySlots, _secondarySlots}) {
        std::erase_if(slots, [](const VisitorSlotEntity* slot) { return !slot->IsFree(); });
        if (!slots.empty()) return Random::Shared().Pick(slots);
    }
    return nullptr;
}

void VisitorSlotEntityProvider::ReleaseSlots() {
    for (const VisitorSlots& slots : {_primarySlots, _secondarySlots})
        for (VisitorSlotEntity* slot : slots) slot->SetSlotState(VisitorSlotState::Free);
}
