#include "game/kitchen/dishes/views/ingredient_facades.h"

#include "engine/scene/component_class.h"

DESCRIBED(DishSoundModel)
COMPONENT(PortionView)
COMPONENT(SpriteIngredientDishViewFacade)
COMPONENT(SkeletonIngredientDishViewFacade)

void BaseIngredientDishViewFacade::ResetState() {
    if (_ingredientAnimation) _ingredientAnimation->ResetAnims();
}

std::vector<IPauseable*> BaseIngredientDishViewFacade::AllPauseAbleComponents() const {
    std::vector<IPauseable*> all;
    if (_ingredientAnimation) all.push_back(_ingredientAnimation.Get());
    for (const auto& component : _pauseAbleComponents)
        if (component) all.push_back(component.Get());
    return all;
}

// ---- Pictures

void SpriteIngredientDishViewFacade::HideAll() {
    for (SingleDishPart& part : _allSimpleParts) part.SetActive(false, 0);
    for (CompositDishPart& part : _allCompositParts) part.SetActive(false, 0);
}

/// -1 when the ingredient, or another one that it needs, is not in the dish.
int SpriteIngredientDishViewFacade::OwnGrade(const std::vector<IngredientData>& ingredientsData) const {
    int grade = -1;
    size_t required = 0;
    for (const IngredientData& data : ingredientsData) {
        if (data.Ingredient == Ingredient()) grade = data.Grade;
        if (Contains(_requiredIngredients, data.Ingredient)) required++;
    }
    return required == _requiredIngredients.size() ? grade : -1;
}

bool SpriteIngredientDishViewFacade::UpdateViewState(const std::vector<IngredientData>& ingredientsData,
                                                     IDishwareViewAdapter& adapter, int positionNumber) {
    int grade = OwnGrade(ingredientsData);
    bool isShown = grade > 0 && adapter.IsInsideDishware(ShownOn());
    Object().SetActive(isShown);
    if (!isShown) return false;
    for (SingleDishPart& part : _allSimpleParts) part.CheckActive(grade, positionNumber);
    for (CompositDishPart& part : _allCompositParts) part.CheckActive(grade, positionNumber);
    return true;
}

void SpriteIngredientDishViewFacade::AddActiveSingleParts(std::vector<SingleDishPart*>& parts) {
    auto add = [&](SingleDishPart& part) {
        if (part.IsActive()) parts.push_back(&part);
    };
    for (SingleDishPart& part : _allSimpleParts) add(part);
    for (CompositDishPart& composite : _allCompositParts)
        for (SingleDishPart& part : composite.Parts()) add(part);
}

// ---- Animations

void SkeletonIngredientDishViewFacade::OnFieldsRead() {
    BaseIngredientDishViewFacade::OnFieldsRead();
    if (!_skeletonRenderer) _skeletonRenderer = Object().FindBelow<Skeleton>(true);
}

bool SkeletonIngredientDishViewFacade::UpdateViewState(const std::vector<IngredientData>& ingredientsData,
                                                       IDishwareViewAdapter& adapter, int positionNumber) {
    int grade = 0;
    for (const IngredientData& data : ingredientsData)
        if (grade == 0 && data.Ingredient == Ingredient()) grade = data.Grade;
    bool isShown = grade >= 1 && adapter.IsInsideDishware(ShownOn());
    Object().SetActive(isShown);
    if (!isShown) return false;
    int dishwareGrade = adapter.GetCurrentDishwareCommandGrade(ShownOn().CommandType);
    _customAnimationParameters.ParentSkinParameters = {grade, dishwareGrade, positionNumber};
    _customAnimationParameters.GradeAnimation = grade;
    _customAnimationParameters.PositionAnimation = positionNumber;
    if (_skeletonRenderer) _skeletonRenderer->SetOrderAbove(positionNumber);
    return true;
}

void SkeletonIngredientDishViewFacade::ResetState() {
    BaseIngredientDishViewFacade::ResetState();
    if (_skeletonRenderer) _skeletonRenderer->SetOrderAbove(0);
}

void SkeletonIngredientDishViewFacade::PlayAnimation(IDishwareViewAdapter* adapter, float fullAnimationDuration) {
    _customAnimationParameters.Duration = fullAnimationDuration;
    if (Object().IsActive() && IngredientAnimation())
        IngredientAnimation()->PlayAnimation(_customAnimationParameters, adapter, {});
}

void SkeletonIngredientDishViewFacade::StopPlayAnimation() {
    if (IngredientAnimation()) IngredientAnimation()->StopAnimation();
}
