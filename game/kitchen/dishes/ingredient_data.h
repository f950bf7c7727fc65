// What is worked out from a restaurant's appliances before a level can begin: the grades of its ingredients.
#pragma once

class IDishIngredientData {
public:
    virtual ~IDishIngredientData() = default;
    virtual void Initialize() = 0;
};

class ISourceIngredientGradeProvider : public virtual IDishIngredientData {};
class ICookingGradeProvider : public virtual IDishIngredientData {};
class ISpoiledIngredientGradeProvider : public virtual IDishIngredientData {};

class IDishIngredientsGradeProvider {
public:
    virtual ~IDishIngredientsGradeProvider() = default;
    virtual void Initialize() = 0;
};
