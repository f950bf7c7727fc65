/*
 * Turns a list of ingredients into a picture. SetRecipe adds the grades, RefreshIngredientsState
 * lets each ingredient facade show or hide itself and gathers the active parts, and StackParts
 * lays these on each other. The last ingredient of the recipe then becomes the current one, which
 * decides sounds and portions and is announced by CurrentIngredientChanged. Initialize must come
 * before any recipe, and nothing is shown without an adapter.
 */
#include "game/kitchen/dishes/views/dish_view.h"

#include "engine/base/text.h"
#include "engine/scene/component_class.h"
#include "game/frame/log/logger.h"
#include "game/kitchen/dishes/dish_view_grades.h"

#include <algorithm>
#include <stdexcept>

COMPONENT(DishwarePartView)
COMPONENT(DishView)

void DishView::OnFieldsRead() {
    constexpr const char* Layer = "FoodInOrder";
    if (auto* group = Object().Find<DrawGroup>()) group->SetRank({Layer, _baseOrderLayer});
    Object().FillWhenEmpty(_allIngredients);
    Object().FillWhenEmpty(_dishwareViewVariants);
}

void DishView::Initialize(IDishIngredientsGradeProvider& gradeProvider) {
    _dishIngredientsGradeProvider = &gradeProvider;
    Object().SetActive(true);
    for (const auto& ingredient : _allIngredients) ingredient->Initialize();
}

void DishView::SetDishwareViewAdapter(std::shared_ptr<IDishwareViewAdapter> adapter) {
    // A recipe set earlier becomes visible here, as a refresh without an adapter hides everything.
    // The plates are not chosen again.
    _dishwareViewAdapter = std::move(adapter);
    RefreshIngredientsState();
}

void DishView::SetPositionNumber(int number) {
    _positionNumber = number;
    // Only the order changes, the layer stays: a base of 5 at position 20 gives 25. The base is
    // added anew each time, so calls do not add up.
    if (auto* group = Object().Find<DrawGroup>()) group->SetRank({group->Rank().Layer, number + _baseOrderLayer});
}

// ---- What it shows

void DishView::SetRecipe(const IngredientList& ingredients) {
    _currentRecipe.clear();
    // The grade is stored with the ingredient; later refreshes use it without asking the provider
    // again.
    for (KitchenIngredient ingredient : ingredients)
        _currentRecipe.push_back({ingredient, _dishIngredientsGradeProvider->GetGrade(ingredient)});
}

void DishView::ShowAsDish(const IngredientList& ingredients) {
    ShowPlates(false);
    SetRecipe(ingredients);
    RefreshIngredientsState();
}

void DishView::ShowAsOrder(const IngredientList& ingredients, bool setSize) {
    // Plates are matched against the adapter, so it has to be set before this call.
    ShowPlates(true);
    if (setSize) Object().SetLocalScale(_orderScale);
    SetRecipe(ingredients);
    RefreshIngredientsState();
    PlayDishAnimation(0);
}

void DishView::ShowOrderPlate() {
    ShowPlates(true);
    PlayDishAnimation(0);
}

void DishView::ShowPlates(bool areShown) {
    for (const auto& plate : _dishwareViewVariants) {
        const DishwareCommandGradeInfo& wanted = plate->DishwareViewModel();
        // A plate needs the same dishware and either any grade or exactly the current grade of its
        // own command type.
        bool fits = areShown && _dishwareViewAdapter && wanted.Dishware == _dishwareViewAdapter->Dishware() &&
                    (wanted.Grade == DishwareCommandGradeInfo::Any ||
                     wanted.Grade == _dishwareViewAdapter->GetCurrentDishwareCommandGrade(wanted.CommandType));
        plate->SetActive(fits);
    }
}

void DishView::RefreshIngredientsState() {
    // Both lists hold plain pointers to what is shown now, so they are built from nothing at each
    // refresh.
    _currentActiveSingleParts.clear();
    _currentActiveIngredients.clear();
    for (const auto& ingredient : _allIngredients) ingredient->HideAll();
    // This way out leaves the current ingredient as it was; DestroyView clears it itself.
    if (!_dishwareViewAdapter || _currentRecipe.empty()) {
        for (const auto& ingredient : _allIngredients) ingredient->Object().SetActive(false);
        return;
    }
    for (const auto& ingredient : _allIngredients) {
        if (!ingredient->UpdateViewState(_currentRecipe, *_dishwareViewAdapter, _positionNumber)) continue;
        _currentActiveIngredients.push_back(ingredient.Get());
        ingredient->AddActiveSingleParts(_currentActiveSingleParts);
    }
    StackParts();
    if (_currentActiveIngredients.empty()) return;

    // The top is the last ingredient of the recipe, not the part that lies highest in the picture.
    KitchenIngredient last = _currentRecipe.back().Ingredient;
    auto top = std::find_if(_currentActiveIngredients.begin(), _currentActiveIngredients.end(),
                            [&](const auto* ingredient) { return ingredient->Ingredient() == last; });
    bool hasTop = top != _currentActiveIngredients.end();
    if (!hasTop) Logger::LogError(Format("Не настроен ингредиент {0} во вьюхе: {1}", last, Object().Name()));
    // With null the sound model falls back to None for both sounds.
    SetCurrentIngredient(hasTop ? *top : nullptr);
}

void DishView::StackParts() {
    // The highest order comes first and lies lowest; equal orders keep the order in which they
    // were gathered. Orders 1, 3, 2 are laid as 3, 2, 1, and if 3 is 0.2 thick and 2 is 0.1, the
    // heights are 0, 0.2 and 0.3.
    std::stable_sort(_currentActiveSingleParts.begin(), _currentActiveSingleParts.end(),
                     [](const auto* one, const auto* other) { return one->Order() > other->Order(); });
    float height = 0;
    for (const SingleDishPart* part : _currentActiveSingleParts) {
        part->MainPartObject()->SetLocalPosition(Vector2(part->MainPartObject()->LocalPosition().X, height));
        height += part->Thikness();
    }
}

void DishView::SetCurrentIngredient(BaseIngredientDishViewFacade* ingredient) {
    // The same ingredient again is not announced, and the previous sound stays what it was.
    if (_currentIngredient == ingredient) return;
    // Must be read before the change, as it comes from the ingredient that is about to go.
    // Handlers of the event can then see the old loop and the new sounds together.
    _prevLoopedSound = CurrentSoundModel().LoopedSound;
    _currentIngredient = ingredient;
    CurrentIngredientChanged(*this);
}

DishSoundModel DishView::CurrentSoundModel() const {
    return _currentIngredient ? _currentIngredient->Sounds() : DishSoundModel();
}

void DishView::UpdatePortions(int portionsCount) {
    if (!_currentIngredient) return;
    int number = 0;
    // With three portion views and a count of 2, the numbers 0 and 1 are shown and 2 is hidden.
    for (const auto& portion : _currentIngredient->PortionViews()) portion->SetActive(number++ < portionsCount);
}

void DishView::PlayDishAnimation(float fullAnimationDuration) {
    for (BaseIngredientDishViewFacade* ingredient : _currentActiveIngredients)
        ingredient->PlayAnimation(_dishwareViewAdapter.get(), fullAnimationDuration);
}

void DishView::StopPlayAnimation() {
    for (BaseIngredientDishViewFacade* ingredient : _currentActiveIngredients) ingredient->StopPlayAnimation();
}

std::vector<KitchenDishware> DishView::PossibleDishware() const {
    std::vector<KitchenDishware> dishware;
    dishware.reserve(_dishwareViewVariants.size());
    // One entry for each plate, so dishware that has plates for two grades appears twice.
    for (const auto& plate : _dishwareViewVariants) dishware.push_back(plate->DishwareViewModel().Dishware);
    return dishware;
}

// ---- Its end

std::vector<IPauseable*> DishView::GetPauseableObjects() const {
    std::vector<IPauseable*> all;
    // Takes hidden ingredients too, so the result does not depend on the present recipe.
    for (const auto& ingredient : _allIngredients) {
        if (!ingredient)
            throw std::runtime_error("Some ingredient in dish " + Object().Name() + " is null. Check prefab");
        std::vector<IPauseable*> parts = ingredient->AllPauseAbleComponents();
        all.insert(all.end(), parts.begin(), parts.end());
    }
    return all;
}

void DishView::DestroyView() {
    _currentRecipe.clear();
    RefreshIngredientsState();
    // Announces the end while the view is still whole: handlers find the last loop in
    // PrevLoopedSound and no new one.
    SetCurrentIngredient(nullptr);
    _dishwareViewAdapter = nullptr;
    // Without a pool nobody takes the view back, so its object is destroyed.
    if (!BackToPool()) Object().Destroy();
}

bool DishView::BackToPool() {
    Object().SetActive(false);
    Object().SetParent(nullptr);
    for (const auto& ingredient : _allIngredients) ingredient->ResetState();
    // Asked before the event, so a handler that unsubscribes during the call does not change the
    // answer.
    bool hasPool = _returnToPool.HasHandlers();
    _returnToPool(*this);
    return hasPool;
}
