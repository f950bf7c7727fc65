// Which picture an ingredient has: whatever is made of something looks as good as the bowl that it came from.
#pragma once
#include "game/kitchen/dishes/ingredient_list.h"
#include "game/names/dishware_command_type.h"

class IKitchenCoreModelsInformer;
struct DishwareCommandModel;

class IDishIngredientsGradeProvider {
public:
    virtual ~IDishIngredientsGradeProvider() = default;
    virtual void Initialize() = 0;
    /// 0 when nothing in this kitchen gives it.
    virtual int GetGrade(KitchenIngredient ingredient) const = 0;
};

class DishIngredientsGradeProvider final : public IDishIngredientsGradeProvider {
public:
    explicit DishIngredientsGradeProvider(IKitchenCoreModelsInformer& informer) : _informer(informer) {}
    void Initialize() override;
    int GetGrade(KitchenIngredient ingredient) const override;

private:
    /// What comes out of one bowl, and all that is made of it.
    struct IngredientEntry {
        IngredientList AllIngredients;
        int Grade;
    };
    /// None: it is the number behind the last one.
    size_t Find(KitchenIngredient ingredient) const;
    void FillSourcesGrade();
    void FillOtherGrade(DishwareCommandType commandType);
    bool AddReplacedIngredient(const DishwareCommandModel& command);

    IKitchenCoreModelsInformer& _informer;
    std::vector<IngredientEntry> _entries; // the first one that has an ingredient counts
};
