// How good an ingredient is: as good as the appliance that made it. What is cooked has the grade of its pan, what is
// taken out of a bowl that of the bowl, and what has burnt the best of all that went into it.
//
// The tables are made from the kitchen's rules before the level begins and do not change.
#pragma once
#include "game/kitchen/dishes/dish_model.h"
#include "game/names/dishware_command_type.h"

struct DishwareCommandModel;
struct KitchenDishwareModel;

class IDishIngredientData {
public:
    virtual ~IDishIngredientData() = default;
    virtual void Initialize() = 0;
};

/// Walks over everything that the appliances of the kitchen make, for those who make a table of it.
class BaseDishIngredientData : public virtual IDishIngredientData {
public:
    explicit BaseDishIngredientData(IKitchenCoreModelsInformer& informer) : _informer(informer) {}
    void Initialize() override;

protected:
    /// One thing that an appliance makes of others.
    struct Product {
        KitchenIngredient Ingredient;
        const IngredientList& MadeOf;
        const KitchenDishwareModel& Appliance;
        const DishwareCommandModel& Command;
    };
    virtual void AddData(const Product& product) = 0;

    /// The grade for which the level was made: 1 when it names none at all, 0 when only this one is missing.
    int GetRecommendedGrade(KitchenDishware dishware, DishwareCommandType commandType) const;

    // For the player's own grades, and for those that the level recommends.
    IngredientGrades UserCommandGrade, RecommendedCommandGrade;

private:
    IKitchenCoreModelsInformer& _informer;
};

class IBaseDishIngredientGradeProvider : public virtual IDishIngredientData {
public:
    virtual bool HasIngredient(KitchenIngredient ingredient) const = 0;
    /// 0 when it has none.
    virtual int GetGrade(KitchenIngredient ingredient) const = 0;
    /// Never below the player's own.
    virtual int GetRecommendedGrade(KitchenIngredient ingredient) const = 0;
    /// Those that have one.
    virtual IngredientGrades GetIngredientGrades(const IngredientList& ingredients) const = 0;
};

class BaseDishIngredientGradeProvider : public BaseDishIngredientData, public virtual IBaseDishIngredientGradeProvider {
public:
    using BaseDishIngredientData::BaseDishIngredientData;
    bool HasIngredient(KitchenIngredient ingredient) const override { return UserCommandGrade.Contains(ingredient); }
    int GetGrade(KitchenIngredient ingredient) const override;
    int GetRecommendedGrade(KitchenIngredient ingredient) const override;
    IngredientGrades GetIngredientGrades(const IngredientList& ingredients) const override;

protected:
    using BaseDishIngredientData::GetRecommendedGrade;
    void AddGrade(const Product& product);
};

class ISourceIngredientGradeProvider : public virtual IBaseDishIngredientGradeProvider {
public:
    /// Everything in a chain gets the grade of its first ingredient.
    virtual void AddReplacedIngredients(const std::vector<IngredientList>& chains) = 0;
};

class SourceIngredientGradeProvider final : public BaseDishIngredientGradeProvider,
                                            public ISourceIngredientGradeProvider {
public:
    using BaseDishIngredientGradeProvider::BaseDishIngredientGradeProvider;
    void AddReplacedIngredients(const std::vector<IngredientList>& chains) override;

protected:
    void AddData(const Product& product) override;
};

class ICookingGradeProvider : public virtual IBaseDishIngredientGradeProvider {};

/// Where something is cooked several times on one appliance, only what comes out last has its grade.
class CookingGradeProvider final : public BaseDishIngredientGradeProvider, public ICookingGradeProvider {
public:
    using BaseDishIngredientGradeProvider::BaseDishIngredientGradeProvider;

protected:
    void AddData(const Product& product) override;
};

/// Here the grade of an ingredient is that of its spoiled form.
class ISpoiledIngredientGradeProvider : public virtual IBaseDishIngredientGradeProvider {};

class SpoiledIngredientGradeProvider final : public BaseDishIngredientGradeProvider,
                                             public ISpoiledIngredientGradeProvider {
public:
    SpoiledIngredientGradeProvider(IKitchenCoreModelsInformer& informer, ISourceIngredientGradeProvider& sourceGrades)
        : BaseDishIngredientGradeProvider(informer), _sourceGrades(sourceGrades) {}
    void Initialize() override;
    int GetGrade(KitchenIngredient ingredient) const override;
    /// By the spoiled forms, not by the ingredients asked for.
    IngredientGrades GetIngredientGrades(const IngredientList& ingredients) const override;

protected:
    void AddData(const Product& product) override;

private:
    void CollectOrigins(KitchenIngredient ingredient, IngredientList& collected) const;

    ISourceIngredientGradeProvider& _sourceGrades;
    OrderedMap<KitchenIngredient, KitchenIngredient> _normalIngredientToSpoiled;
    IngredientGrades _spoiledIngredientGrade;
    OrderedMap<KitchenIngredient, IngredientList> _replacedIngredients; // what each one was made of
    IngredientList _spoiledIngredients;
};

/// All grades together, for whole dishes.
class DishIngredientGradeProviderComposite final {
public:
    DishIngredientGradeProviderComposite(ISourceIngredientGradeProvider& source, ICookingGradeProvider& cooking,
                                         ISpoiledIngredientGradeProvider& spoiled)
        : _source(source), _cooking(cooking), _spoiled(spoiled) {}
    int GetSourceRecommendedGrade(KitchenIngredient ingredient) const {
        return _source.GetRecommendedGrade(ingredient);
    }
    int GetCookingRecommendedGrade(KitchenIngredient ingredient) const {
        return _cooking.GetRecommendedGrade(ingredient);
    }
    /// Of the ingredients, of what they are made of, and of what becomes of them when they burn.
    IngredientGrades GetIngredientsGrades(const IngredientList& mainIngredients, const PartLists& subIngredients) const;
    IngredientGrades CookedIngredientGrades(const PartLists& subRecipes) const;
    void AddReplacedIngredients(const std::vector<IngredientList>& chains) { _source.AddReplacedIngredients(chains); }

private:
    IngredientGrades GradesOfParts(const PartLists& subIngredients) const;

    ISourceIngredientGradeProvider& _source;
    ICookingGradeProvider& _cooking;
    ISpoiledIngredientGradeProvider& _spoiled;
};
