#include "game/kitchen/dishes/dish_controller.h"

#include "engine/scene/camera.h"
#include "engine/scene/scene.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/kitchen/dishes/helper_controller.h"
#include "game/kitchen/dishes/views/dish_view_animation.h"
#include "game/kitchen/dishes/views/dish_view_builder.h"
#include "game/kitchen/dishes/views/dishware_view_adapter.h"

#include <algorithm>

namespace {

const IngredientList beverages{
    KitchenIngredient::JuicePancakes,
    KitchenIngredient::GlassPancakes,
    KitchenIngredient::ColaBurgers,
    KitchenIngredient::ColaGlassBurgers,
    KitchenIngredient::TeaChinese,
    KitchenIngredient::TeaCupChinese,
    KitchenIngredient::GlassIceCream,
    KitchenIngredient::FizzIceCream,
    KitchenIngredient::CoconutTropicBar,
    KitchenIngredient::RollUmbrellasTropicBar,
    KitchenIngredient::PineappleWedgesTropicBar,
    KitchenIngredient::SourcePineappleWedgesTropicBar,
    KitchenIngredient::UmbrellasTropicBar,
    KitchenIngredient::CoconutCupTropicBar,
    KitchenIngredient::EmptyGlassHawaii,
    KitchenIngredient::ChampagneSourceSeafood,
    KitchenIngredient::ChampagneSeafood,
};

/// The nodes to which a node leads, through all its ports.
std::vector<std::string> NextNodesOf(const BaseIngredientNodeData& node) {
    std::vector<std::string> next;
    for (const ConnectionData& port : node.OutputConnections)
        next.insert(next.end(), port.Connections.begin(), port.Connections.end());
    return next;
}

template <class Node>
const Node* FindNext(const std::vector<Node>& nodes, const std::vector<std::string>& next,
                     KitchenIngredient ingredient) {
    for (const std::string& guid : next)
        if (const Node* node = FindNode(nodes, guid); node && node->Ingredient == ingredient) return node;
    return nullptr;
}

} // namespace

DishController::DishController(::DishModel dishModel, Ref<IDishView> dishView,
                               std::shared_ptr<IDishViewAnimationHolder> animation,
                               IKitchenSoundPlayer& kitchenSoundPlayer)
    : _dishModel(std::move(dishModel)),
      _dishView(std::move(dishView)),
      _dishViewAnimation(std::move(animation)),
      _kitchenSoundPlayer(kitchenSoundPlayer) {}

// ---- What it consists of

bool DishController::IsBeverage() const { return Contains(beverages, BaseIngredient()); }

KitchenIngredient DishController::BaseIngredient() const {
    return Ingredients().empty() ? KitchenIngredient::NOTHING : Ingredients().front();
}

IngredientList DishController::GetNextIngredients() const {
    IngredientList ingredients;
    if (!_dishModel.CurrentRecipeNode || !_dishModel.Recipe) return ingredients;
    for (const std::string& guid : NextNodesOf(*_dishModel.CurrentRecipeNode)) {
        if (const auto* part = FindNode(_dishModel.Recipe->SubRecipesIngredients, guid))
            ingredients.push_back(part->Ingredient);
        if (const auto* main = FindNode(_dishModel.Recipe->MainIngredients, guid))
            ingredients.push_back(main->Ingredient);
    }
    return ingredients;
}

bool DishController::TryMergeDishes(const IDishController& otherDish) {
    if (otherDish.Ingredients().size() != 1 || Contains(Ingredients(), otherDish.BaseIngredient())) return false;
    const BaseIngredientNodeData* current = _dishModel.CurrentRecipeNode;
    if (!current || current->UseDoubleCooking || !_dishModel.Recipe) return false;
    for (const std::string& guid : NextNodesOf(*current)) {
        const BaseIngredientNodeData* next = FindNode(_dishModel.Recipe->MainIngredients, guid);
        if (!next) next = FindNode(_dishModel.Recipe->SubRecipesIngredients, guid);
        if (!next || next->Ingredient != otherDish.BaseIngredient()) continue;
        _dishModel.Ingredients.push_back(next->Ingredient);
        _dishModel.CurrentRecipeNode = next;
        ShowIngredients();
        return true;
    }
    return false;
}

bool DishController::TryReplaceIngredients(const std::vector<DishwareCookingRule>& outRules) {
    for (const DishwareCookingRule& rule : outRules)
        if (TryReplace(rule)) {
            ShowIngredients();
            return true;
        }
    return false;
}

bool DishController::TryReplace(const DishwareCookingRule& rule) {
    if (rule.Operation.size() != rule.Ingredients.size()) return false;
    // Once something has been replaced, all later positions of the rule add what they make, too.
    bool hasReplaced = false;
    for (size_t i = 0; i + 1 < rule.Ingredients.size(); i++) {
        if (rule.Operation[i] != CookingRuleOperation::Replace || rule.Ingredients[i + 1].size() != 1) continue;
        IngredientList replaced, rest;
        for (KitchenIngredient ingredient : _dishModel.Ingredients)
            (Contains(rule.Ingredients[i], ingredient) ? replaced : rest).push_back(ingredient);
        hasReplaced |= !replaced.empty();
        if (!hasReplaced) continue;
        KitchenIngredient product = rule.Ingredients[i + 1].front();
        _dishModel.Ingredients = std::move(rest);
        _dishModel.Ingredients.push_back(product);
        // Whatever comes out of a bowl stands at the beginning of its recipe already.
        if (replaced != IngredientList{KitchenIngredient::NOTHING}) GoToNextNode(product);
    }
    return hasReplaced;
}

void DishController::GoToNextNode(KitchenIngredient ingredient) {
    const BaseIngredientNodeData* current = _dishModel.CurrentRecipeNode;
    if (!current || !_dishModel.Recipe) return;
    std::vector<std::string> next = NextNodesOf(*current);
    const MainIngredientNodeData* main = FindNext(_dishModel.Recipe->MainIngredients, next, ingredient);
    if (!main) {
        _dishModel.CurrentRecipeNode = FindNext(_dishModel.Recipe->SubRecipesIngredients, next, ingredient);
        return;
    }
    // What is cooked for the middle of a dish waits for that dish and takes nothing itself.
    bool comesFromPart =
        std::none_of(_dishModel.Recipe->MainIngredients.begin(), _dishModel.Recipe->MainIngredients.end(),
                     [&](const MainIngredientNodeData& node) { return &node == current; });
    _dishModel.CurrentRecipeNode = comesFromPart && main->HasInputPrevNode ? nullptr : main;
}

// ---- What is seen of it

void DishController::ShowIngredients() {
    if (_dishView) _dishView->ShowAsDish(_dishModel.Ingredients);
}

void DishController::SetPortionsCount(int count) {
    if (_dishModel.PortionsCount == count) return;
    _dishModel.PortionsCount = count;
    if (_dishView) _dishView->UpdatePortions(count);
}

Vector2 DishController::DishPosition() const { return _dishView ? _dishView->DishObject().Position().XY() : Vector2(); }

DishSoundModel DishController::CurrentSoundModel() const {
    return _dishView ? _dishView->CurrentSoundModel() : DishSoundModel();
}

Vector2 DishController::GetLoseConditionPosition() const {
    Scene* scene = Stage::Running();
    Camera* camera = scene ? scene->MainCamera() : nullptr;
    if (!camera) return {};
    SceneObject* mark = _dishView ? _dishView->OffsetForStroke() : nullptr;
    return camera->ToScreen(mark ? mark->Position().XY() : DishPosition());
}

void DishController::DestroyView() {
    if (_dishViewAnimation) _dishViewAnimation->UnsubscribeThis();
    if (_dishView) _dishView->DestroyView();
    // The view goes back to its pool and shows another dish next time.
    _dishViewAnimation.reset();
    _dishView = nullptr;
}

void DishController::SetDishwareView(const std::shared_ptr<IDishwareViewAdapter>& adapter) {
    if (!adapter || !_dishView) return;
    adapter->SetDishViewToDishwareView(_dishView->DishObject(), Ingredients());
    _dishView->SetPositionNumber(adapter->PositionNumber());
    _dishView->SetDishwareViewAdapter(adapter);
}

void DishController::PlayAnimation(float time) {
    if (!_dishView) return;
    ShowIngredients();
    _dishView->PlayDishAnimation(time);
}

void DishController::StopPlayAnimation() {
    if (_dishView) _dishView->StopPlayAnimation();
}

void DishController::StopLoopSound() { _kitchenSoundPlayer.RemoveLoopedSound(CurrentSoundModel().LoopedSound); }

void DishController::FlyToOrder(Vector2 position) {
    if (_dishView) _dishView->ShowOrderPlate();
    if (_dishViewAnimation)
        _dishViewAnimation->FlyToBubble(position, [self = shared_from_this()] { self->DestroyView(); });
}

void DishController::AnimateScaleToZero(int comboLevel, float waitFirst) {
    if (_dishViewAnimation) _dishViewAnimation->AnimateScaleToZero(comboLevel, waitFirst);
}

// ---- With hints

bool DishControllerDecorator::TryMergeDishes(const IDishController& otherDish) {
    if (!DishController::TryMergeDishes(otherDish)) return false;
    _helperController.ShowHelp(*this);
    return true;
}

bool DishControllerDecorator::TryReplaceIngredients(const std::vector<DishwareCookingRule>& outRules) {
    if (!DishController::TryReplaceIngredients(outRules)) return false;
    _helperController.ShowHelp(*this);
    return true;
}

// ---- Making them

Dish DishControllerFactory::CreateController(KitchenDishware dishware) {
    std::optional<DishModel> dishModel = _dishModelBuilder.CreateDefaultDishModelForDishware(dishware);
    return dishModel ? Build(std::move(*dishModel)) : nullptr;
}

Dish DishControllerFactory::CreateCloneController(const DishModel& dishModel) {
    return Build(_dishModelBuilder.CloneDish(dishModel));
}

Dish DishControllerFactory::Build(DishModel dishModel) {
    DishView* view = _dishViewBuilder.GetDishView(dishModel);
    std::shared_ptr<IDishViewAnimationHolder> animation =
        view ? _dishViewAnimationHolderFactory.Create(*view, nullptr) : nullptr;
    if (!dishModel.Recipe)
        return std::make_shared<DishController>(std::move(dishModel), view, std::move(animation), _kitchenSoundPlayer);
    return std::make_shared<DishControllerDecorator>(std::move(dishModel), view, std::move(animation),
                                                     _kitchenSoundPlayer, _helperController);
}
