#include "tools/robot/kitchen_cook.h"

#include <algorithm>

namespace {

/// Whether visitors get what lies on the appliance.
bool Serves(const IDishwareController& slot) {
    const DishwareCommandModel* storing = slot.CurrentDishwareModel().FindCommand(DishwareCommandType::Storing);
    return storing && storing->Has(DishwareCommandSettings::GiveAway);
}

bool IsWaiting(IDishwareController& slot) { return slot.CurrentDish() && !slot.Timer().IsRunning(); }

/// What the operation makes, each with what goes in.
std::vector<std::pair<KitchenIngredient, IngredientList>> ProductsOf(const KitchenDishwareModel& appliance,
                                                                     DishwareCommandType type) {
    std::vector<std::pair<KitchenIngredient, IngredientList>> products;
    const DishwareCommandModel* command = appliance.FindCommand(type);
    if (command && command->CurrentQualityGrade)
        for (const DishwareCookingRule& rule : command->CurrentQualityGrade->OutRules)
            products.emplace_back(rule.Ingredients.at(1).front(), rule.Ingredients.front());
    return products;
}

} // namespace

std::vector<IDishwareController*> KitchenCook::Slots() const {
    std::vector<IDishwareController*> slots;
    for (const auto& composite : _appliances.CompositeControllers())
        for (const auto& slot : composite->DishwareControllers()) slots.push_back(slot.get());
    return slots;
}

IDishwareController* KitchenCook::FindReady() const {
    for (IDishwareController* slot : Slots())
        if (Serves(*slot) && slot->CurrentCommandType() == DishwareCommandType::Storing &&
            IsSameDish(slot->CurrentDish()->Ingredients(), _dish))
            return slot;
    return nullptr;
}

/// The dish as far as it has come.
IDishwareController* KitchenCook::FindBeginning() const {
    for (IDishwareController* slot : Slots())
        if (Serves(*slot) && slot->CurrentCommandType() == DishwareCommandType::Storing &&
            ContainsAll(_dish, slot->CurrentDish()->Ingredients()))
            return slot;
    return nullptr;
}

std::optional<KitchenCook::Tap> KitchenCook::Next() const {
    IDishwareController* begun = FindBeginning();
    if (!begun) {
        if (auto tap = MakeRoom()) return tap;
        return Get(_dish.front());
    }
    const IDishController& dish = *begun->CurrentDish();
    for (KitchenIngredient next : dish.GetNextIngredients())
        if (Contains(_dish, next) && !Contains(dish.Ingredients(), next)) return Get(next);
    return {};
}

/// When all places for the dish hold something else, one of them goes into the trash.
std::optional<KitchenCook::Tap> KitchenCook::MakeRoom() const {
    for (const auto& composite : _appliances.CompositeControllers()) {
        const auto& slots = composite->DishwareControllers();
        if (slots.empty() || !Serves(*slots.front())) continue;
        const DishwareCommandModel* storing =
            slots.front()->CurrentDishwareModel().FindCommand(DishwareCommandType::Storing);
        bool holdsIt = false;
        for (const DishwareCookingRule& rule : storing->CurrentQualityGrade->InRules)
            for (const IngredientList& taken : rule.Ingredients) holdsIt |= Contains(taken, _dish.front());
        bool isFull = std::all_of(slots.begin(), slots.end(), [](const auto& slot) { return IsWaiting(*slot); });
        if (holdsIt && isFull && storing->Has(DishwareCommandSettings::Trashable))
            return Tap{slots.front().get(), true};
    }
    return {};
}

std::optional<KitchenCook::Tap> KitchenCook::Get(KitchenIngredient ingredient) const {
    for (const auto& composite : _appliances.CompositeControllers()) {
        const auto& slots = composite->DishwareControllers();
        if (slots.empty()) continue;
        const KitchenDishwareModel& appliance = slots.front()->CurrentDishwareModel();
        for (const auto& [product, parts] : ProductsOf(appliance, DishwareCommandType::Cooking))
            if (product == ingredient) return Cook(slots, parts, product);
        for (const auto& [product, parts] : ProductsOf(appliance, DishwareCommandType::Source)) {
            if (product != ingredient) continue;
            for (const auto& slot : slots)
                if (!slot->CurrentDish()) return Tap{slot.get()};
        }
    }
    return {};
}

std::optional<KitchenCook::Tap> KitchenCook::Cook(const DishwareControllerComposite::Slots& slots,
                                                  const IngredientList& parts, KitchenIngredient product) const {
    IngredientList missing = parts;
    for (const auto& slot : slots) {
        if (!slot->CurrentDish()) continue;
        const IngredientList& here = slot->CurrentDish()->Ingredients();
        bool isBurnt = slot->CurrentDish()->IsSpoiled();
        if (isBurnt) return Tap{slot.get(), true};
        if (here == IngredientList{product} || ContainsAll(here, parts))
            return IsWaiting(*slot) || slot->CurrentCommandType() == DishwareCommandType::Spoiling
                       ? std::optional(Tap{slot.get()})
                       : std::nullopt;
        if (ContainsAll(parts, here)) // a mixture that is not complete
            std::erase_if(missing, [&](KitchenIngredient part) { return Contains(here, part); });
    }
    return Get(missing.front());
}
