// The slot of an appliance as the dish on it sees it: where it stands, and which grades the appliance has.
#pragma once
#include "engine/base/fields.h"
#include "engine/base/life.h"
#include "game/kitchen/dishes/ingredient_list.h"
#include "game/names/dishware_command_type.h"
#include "game/names/kitchen_dishware.h"

#include <map>
#include <memory>

class BaseAnimationComposite;
class IDishwareInfoProvider;
class IDishwareView;
class IKitchenCoreModelsInformer;
class SceneObject;
struct RecipeCompositeAnimationModel;

/// One grade of one operation of one appliance. What is left out stands for all of them.
struct DishwareCommandGradeInfo {
    static constexpr int Any = 0;
    static constexpr DishwareCommandType AnyCommand{-1};

    KitchenDishware Dishware{Any};
    DishwareCommandType CommandType = AnyCommand;
    int Grade = Any;

    bool operator==(const DishwareCommandGradeInfo&) const = default;
    FIELDS(Dishware, CommandType, Grade)
};

class IDishwareViewAdapter {
public:
    virtual ~IDishwareViewAdapter() = default;
    /// Of the player's appliance; 0 when it cannot do that.
    virtual int GetCurrentDishwareCommandGrade(DishwareCommandType commandType) const = 0;
    virtual bool IsInsideDishware(const DishwareCommandGradeInfo& dishwareCommandGrade) const = 0;
    virtual int PositionNumber() const = 0;
    virtual KitchenDishware Dishware() const = 0;
    /// The one whose recipe is what lies here, in the same order; or null.
    virtual BaseAnimationComposite*
    FindAvailableAnimation(const std::vector<RecipeCompositeAnimationModel>& availableAnimations) const = 0;
    virtual void SetDishViewToDishwareView(SceneObject& dishView, const IngredientList& dishModelIngredients) = 0;
    virtual void SetCurrentDishAtDishwareViewNull() = 0;
};

class DishwareViewAdapter final : public IDishwareViewAdapter, public Living {
public:
    DishwareViewAdapter(Ref<IDishwareView> view, const IDishwareInfoProvider& slot,
                        std::map<DishwareCommandType, int> grades)
        : _view(std::move(view)), _slot(slot), _grades(std::move(grades)) {}
    int GetCurrentDishwareCommandGrade(DishwareCommandType commandType) const override;
    bool IsInsideDishware(const DishwareCommandGradeInfo& dishwareCommandGrade) const override;
    int PositionNumber() const override;
    KitchenDishware Dishware() const override;
    BaseAnimationComposite*
    FindAvailableAnimation(const std::vector<RecipeCompositeAnimationModel>& availableAnimations) const override;
    void SetDishViewToDishwareView(SceneObject& dishView, const IngredientList& dishModelIngredients) override;
    void SetCurrentDishAtDishwareViewNull() override;

private:
    Ref<IDishwareView> _view;
    const IDishwareInfoProvider& _slot;
    std::map<DishwareCommandType, int> _grades; // that the player has
    IngredientList _ingredients;                // of the dish that lies here
};

class IDishwareViewAdapterFactory {
public:
    virtual ~IDishwareViewAdapterFactory() = default;
    /// The slot must outlive it. There need not be a view.
    virtual std::shared_ptr<IDishwareViewAdapter> Create(Ref<IDishwareView> view,
                                                         const IDishwareInfoProvider& slot) = 0;
};

class DishwareViewAdapterFactory final : public IDishwareViewAdapterFactory {
public:
    explicit DishwareViewAdapterFactory(IKitchenCoreModelsInformer& informer) : _informer(informer) {}
    std::shared_ptr<IDishwareViewAdapter> Create(Ref<IDishwareView> view, const IDishwareInfoProvider& slot) override;

private:
    IKitchenCoreModelsInformer& _informer;
};
