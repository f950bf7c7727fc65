#include "game/kitchen/dishes/views/dishware_view_adapter.h"

#include "engine/base/describe.h"
#include "game/content/config/what_is_played.h"
#include "game/kitchen/dishes/animation/animation_composites.h"
#include "game/kitchen/dishes/dishware_controller.h"
#include "game/kitchen/dishes/views/dishware_view.h"
#include "game/level/upgrades/user_dishware.h"

DESCRIBED(DishwareCommandGradeInfo)

int DishwareViewAdapter::GetCurrentDishwareCommandGrade(DishwareCommandType commandType) const {
    auto found = _grades.find(commandType);
    return found == _grades.end() ? 0 : found->second;
}

bool DishwareViewAdapter::IsInsideDishware(const DishwareCommandGradeInfo& wanted) const {
    if (static_cast<int>(wanted.Dishware) <= DishwareCommandGradeInfo::Any) return true;
    if (wanted.Dishware != Dishware()) return false;
    if (wanted.CommandType <= DishwareCommandGradeInfo::AnyCommand) return true;
    if (wanted.CommandType != _slot.CurrentCommandType()) return false;
    return wanted.Grade <= DishwareCommandGradeInfo::Any ||
           GetCurrentDishwareCommandGrade(wanted.CommandType) == wanted.Grade;
}

int DishwareViewAdapter::PositionNumber() const { return _view ? _view->PositionNumber() : 1; }

KitchenDishware DishwareViewAdapter::Dishware() const { return _slot.KitchenDishware(); }

BaseAnimationComposite* DishwareViewAdapter::FindAvailableAnimation(
    const std::vector<RecipeCompositeAnimationModel>& availableAnimations) const {
    if (_ingredients.empty()) return nullptr;
    for (const RecipeCompositeAnimationModel& animation : availableAnimations)
        if (animation.Recipe == _ingredients) return animation.AnimationComposite.Get();
    return nullptr;
}

void DishwareViewAdapter::SetDishViewToDishwareView(SceneObject& dishView, const IngredientList& dishModelIngredients) {
    if (_view) _view->SetDishViewToOwnPosition(&dishView);
    _ingredients = dishModelIngredients;
}

void DishwareViewAdapter::SetCurrentDishAtDishwareViewNull() {
    if (_view) _view->SetDishViewToOwnPosition(nullptr);
    _ingredients.clear();
}

std::shared_ptr<IDishwareViewAdapter> DishwareViewAdapterFactory::Create(Ref<IDishwareView> view,
                                                                         const IDishwareInfoProvider& slot) {
    std::map<DishwareCommandType, int> grades;
    if (IUserDishwareProvider* dishware = _informer.UserDishwareProvider())
        for (const UserNewDishwareDataModel* row : dishware->GetDishwareUpgrades(slot.KitchenDishware()))
            grades.emplace(row->DishwareCommandType, row->NewGrade);
    return std::make_shared<DishwareViewAdapter>(std::move(view), slot, std::move(grades));
}
