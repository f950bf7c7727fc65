// The places at the counter. Each level names those that its first visitors take, in their order; then chance decides,
// and the places in the middle come first.
#pragma once
#include "engine/base/events.h"
#include "engine/scene/object_reference.h"
#include "game/content/config/visitor_level_model.h"

class IRestaurantResourcesProvider;

/// AwaitVisitor: somebody is on his way.
ENUM(VisitorSlotState, None = 0, Free = 1, AwaitVisitor = 2, Busy = 3)
ENUM(VisitorSlotType, None = 0, PrimaryLeft = 1, PrimaryRight = 2, SecondaryLeft = 3, SecondaryRight = 4)

class VisitorSlotEntity final : public Component {
public:
    Event<> OnSlotBecomeFree;

    VisitorSlotType SlotType() const { return _slotType; }
    VisitorSlotLocation SlotLocation() const { return _slotLocation; }
    bool IsFree() const { return _slotState == VisitorSlotState::Free; }
    void SetSlotState(VisitorSlotState state);

    void Describe(auto& field) {
        field("Type", _slotType);
        field("Location", _slotLocation);
    }

private:
    VisitorSlotType _slotType = VisitorSlotType::None;
    VisitorSlotLocation _slotLocation = VisitorSlotLocation::Left;
    VisitorSlotState _slotState = VisitorSlotState::Free;
};

/// The places of a restaurant; a template of its own.
class VisitorSlotsHolder final : public Component {
public:
    const std::vector<Ref<VisitorSlotEntity>>& PrimarySlots() const { return _primarySlots; }
    const std::vector<Ref<VisitorSlotEntity>>& SecondarySlots() const { return _secondarySlots; }

    void Describe(auto& field) {
        field("Primary", _primarySlots);
        field("Secondary", _secondarySlots);
    }

private:
    std::vector<Ref<VisitorSlotEntity>> _primarySlots, _secondarySlots;
};

using VisitorSlots = std::vector<VisitorSlotEntity*>;

class IVisitorSlotEntityBuilder {
public:
    virtual ~IVisitorSlotEntityBuilder() = default;
    // Without those that the level has closed.
    virtual VisitorSlots GetPrimarySlots() = 0;
    virtual VisitorSlots GetSecondarySlots() = 0;
    virtual VisitorSlots GetAllSlots() = 0;
};

class VisitorSlotEntityBuilder final : public IVisitorSlotEntityBuilder {
public:
    VisitorSlotEntityBuilder(IRestaurantResourcesProvider& resources, const VisitorLevelModel& level)
        : _resources(resources), _level(level) {}
    VisitorSlots GetPrimarySlots() override { return Open(Holder()->PrimarySlots()); }
    VisitorSlots GetSecondarySlots() override { return Open(Holder()->SecondarySlots()); }
    VisitorSlots GetAllSlots() override;

private:
    Ref<VisitorSlotsHolder> Holder();
    VisitorSlots Open(const std::vector<Ref<VisitorSlotEntity>>& slots) const;

    IRestaurantResourcesProvider& _resources;
    const VisitorLevelModel& _level;
    Ref<VisitorSlotsHolder> _holder;
};

class IVisitorSlotEntityProvider {
public:
    virtual ~IVisitorSlotEntityProvider() = default;
    /// Any of them.
    virtual Event<>& OnSlotBecomeFree() = 0;
    virtual void Initialize() = 0;
    virtual bool HasNextSlot() = 0;
    /// Null when nobody can come now. One that the level names is offered only once, whether it is free or not.
    virtual VisitorSlotEntity* GetNextSlot() = 0;
    virtual void ReleaseSlots() = 0;
};

class VisitorSlotEntityProvider final : public IVisitorSlotEntityProvider, public Living {
public:
    VisitorSlotEntityProvider(IVisitorSlotEntityBuilder& builder, const VisitorLevelModel& level)
        : _builder(builder), _level(level) {}
    Event<>& OnSlotBecomeFree() override { return _onSlotBecomeFree; }
    void Initialize() override;
    bool HasNextSlot() override;
    VisitorSlotEntity* GetNextSlot() override;
    void ReleaseSlots() override;

private:
    void OnBecomeFree() { _onSlotBecomeFree(); }

    IVisitorSlotEntityBuilder& _builder;
    const VisitorLevelModel& _level;
    Event<> _onSlotBecomeFree;
    VisitorSlots _levelSlots; // those that the level still names
    VisitorSlots _primarySlots, _secondarySlots;
};
