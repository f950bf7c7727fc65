// The view of a whole appliance with those of its slots.
#pragma once
#include "game/kitchen/dishes/views/dishware_view.h"

class IDishwareCompositeView : public virtual IBaseDishwareView {
public:
    /// That of the next slot. Null, and a line in the log, when there are no more.
    virtual IDishwareView* GetView() = 0;
    virtual void PlayUpgradeAnimation(const UpgradeAnimationConfig& config, DishwareCommandType dishwareCommandType,
                                      ISoundProvider& soundProvider) = 0;
    virtual void UpdateChildDishViewPosition() = 0;
    /// Some slot does something else now.
    virtual void UpdateCommandType(DishwareCommandType current) = 0;
    /// For what is hidden while anything cooks.
    virtual void UpdateObjectInCookedAnimation(bool isShown) = 0;
};

/// Lets the dishes of an appliance move up when others come or go: the one of the last slot lies on the first place.
/// Slots without a dish take no place of their own.
class ArrangeDishwareStrategy final : public Component {
public:
    void ArrangeDishware(const std::vector<Ref<DishwareView>>& views);
    void Describe(auto& field) { field("Places", _positions, Required); }

private:
    std::vector<Ref<SceneObject>> _positions; // as many as slots
};

class BaseDishwareCompositeView : public BaseDishwareView, public IDishwareCompositeView {
public:
    IDishwareView* GetView() override;
    void PlayUpgradeAnimation(const UpgradeAnimationConfig& config, DishwareCommandType dishwareCommandType,
                              ISoundProvider& soundProvider) override;
    void UpdateChildDishViewPosition() override;
    void UpdateCommandType(DishwareCommandType current) override;
    void UpdateObjectInCookedAnimation(bool isShown) override;

    virtual void Initialize(const KitchenDishwareModel& dishwareModel, CommonDishwareData& commonDishwareData) = 0;
    /// Those that answer taps with a movement.
    std::vector<DishwareView*> GetAllAnimatedObjects() const;
    std::vector<IPauseable*> GetAllPauseableObjects() const;

    void OnFieldsRead() override;
    void Describe(auto& field) {
        BaseDishwareView::Describe(field);
        field("Slots", _views);
        field("Arrange", _arrangeStrategy);
        field("HiddenWhileCooking", _hideObjectInCookedAnimation);
    }

protected:
    /// Onto the places of this grade.
    void PlaceSlots(int grade);
    /// The number of the next view, or -1 when there are no more.
    virtual int NextView() = 0;

    std::vector<Ref<DishwareView>> _views; // those below it, in their order, unless others are named
    size_t _lastUsedView = 0;

private:
    Ref<ArrangeDishwareStrategy> _arrangeStrategy;
    Ref<SceneObject> _hideObjectInCookedAnimation;
};

class DishwareCompositeView final : public BaseDishwareCompositeView {
public:
    void Initialize(const KitchenDishwareModel& dishwareModel, CommonDishwareData& commonDishwareData) override;
    void SetGrade(int grade) override;

    void Describe(auto& field) {
        BaseDishwareCompositeView::Describe(field);
        field("HiddenContainer", _hiddenContainer);
    }

protected:
    int NextView() override;

private:
    Ref<SceneObject> _hiddenContainer; // holds the slots until the upgrade has been seen
};

/// One view for several appliances that look alike: each gets one slot of it.
class ReusableCompositeDishwareView final : public BaseDishwareCompositeView {
public:
    void Initialize(const KitchenDishwareModel& dishwareModel, CommonDishwareData& commonDishwareData) override;
    void SetGrade(int grade) override;

protected:
    int NextView() override;

private:
    size_t _initCounter = 0;
};
