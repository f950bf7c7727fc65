// An appliance: its slots behind one view. It decides which of them a tap reaches, and offers them to the dishes of
// other appliances.
#pragma once
#include "game/kitchen/dishes/dishware_controller.h"

class IDishwareCompositeView;
class IDishwareViewProvider;
class IKitchenCoreModelsInformer;
class ISoundProvider;
struct UpgradeAnimationConfig;

class IDishwareControllerComposite {
public:
    virtual ~IDishwareControllerComposite() = default;
    virtual KitchenDishware Dishware() const = 0;
    virtual const std::vector<std::shared_ptr<DishwareController>>& DishwareControllers() const = 0;
    /// All that happens in its slots.
    virtual SlotEvent& OnDishwareCompositeEvent() = 0;

    // The first slot that accepts it gets it.

    virtual bool TrySetDish(IDishwareController& source) = 0;
    virtual bool TrySetPortionToDish(IDishwareController& source) = 0;

    virtual void UseNonstickCoating() = 0;
    virtual void UseImmediateCook() = 0;
    virtual void RestoreSpoiledDish() = 0;
    virtual void StopCooking() = 0;
    /// Shows the grade that the player has bought for this operation.
    virtual void ShowUpgradeCommand(const UpgradeAnimationConfig& config, DishwareCommandType dishwareCommandType) = 0;
    virtual void Initialize() = 0;
};

class DishwareControllerComposite final : public IDishwareControllerComposite, public Living {
public:
    using Slots = std::vector<std::shared_ptr<DishwareController>>;

    DishwareControllerComposite(KitchenDishware dishware, const CompositeDishwareSettings& settings, Slots slots,
                                Ref<IDishwareCompositeView> view, ISoundProvider& soundProvider);
    KitchenDishware Dishware() const override { return _dishware; }
    const Slots& DishwareControllers() const override { return _slots; }
    SlotEvent& OnDishwareCompositeEvent() override { return _onDishwareCompositeEvent; }
    bool TrySetDish(IDishwareController& source) override;
    bool TrySetPortionToDish(IDishwareController& source) override;
    void UseNonstickCoating() override;
    void UseImmediateCook() override;
    void RestoreSpoiledDish() override;
    void StopCooking() override;
    void ShowUpgradeCommand(const UpgradeAnimationConfig& config, DishwareCommandType dishwareCommandType) override;
    void Initialize() override;

private:
    void OnSlotEvent(KitchenEvent kitchenEvent, IDishwareController& slot) {
        _onDishwareCompositeEvent(kitchenEvent, slot);
    }
    void OnSlotStateChange(DishwareCommandType previous, DishwareCommandType current, IDishwareController& slot);
    void OnClickHandler();
    void OnDoubleClickHandler();
    void TapSlotsInTurn();
    void TapAllSlots();

    KitchenDishware _dishware;
    CompositeDishwareSettings _settings;
    Slots _slots;
    Ref<IDishwareCompositeView> _view;
    ISoundProvider& _soundProvider;
    SlotEvent _onDishwareCompositeEvent;
};

class IDishwareControllersProvider {
public:
    virtual ~IDishwareControllersProvider() = default;
    /// In the order of the kitchen's record: a dish goes to the first one that takes it.
    virtual const std::vector<std::unique_ptr<IDishwareControllerComposite>>& CompositeControllers() const = 0;
    virtual void CreateControllers() = 0;

    /// Null when the level has no such appliance, or not so many places in it.
    DishwareController* FindSlot(KitchenDishware dishware, size_t slot = 0) const;
};

/// Builds all appliances of the level.
class DishwareControllersProvider final : public IDishwareControllersProvider {
public:
    struct Services {
        IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
        IDishwareViewProvider& DishwareViewProvider;
        DishwareStateProviderFactory& DishwareStateProviderFactory;
        DishwareTimerBuilder& DishwareTimerBuilder;
        ISoundProvider& SoundProvider;
    };
    DishwareControllersProvider(Services services, DishwareController::Services slotServices)
        : _services(services), _slotServices(slotServices) {}
    const std::vector<std::unique_ptr<IDishwareControllerComposite>>& CompositeControllers() const override {
        return _composites;
    }
    void CreateControllers() override;

private:
    std::unique_ptr<IDishwareControllerComposite> CreateComposite(const KitchenDishwareModel& model);

    Services _services;
    DishwareController::Services _slotServices;
    std::vector<std::unique_ptr<IDishwareControllerComposite>> _composites;
};
