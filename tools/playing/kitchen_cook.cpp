#include "tools/playing/kitchen_cook.h"

#include "engine/application/scenes.h"
#include "engine/inject/container.h"
#include "engine/scene/camera.h"
#include "engine/scene/scene.h"
#include "engine/scene/touch_area.h"
#include "game/kitchen/dishes/views/dishware_view.h"
#include "game/kitchen/dishes/views/dishware_view_provider.h"

#include <algorithm>

namespace {

const DishwareCommandModel* StoringOf(const IDishwareController& slot) {
    return slot.CurrentDishwareModel().FindCommand(DishwareCommandType::Storing);
}

/// Whether visitors get what lies on the appliance.
bool Serves(const IDishwareController& slot) {
    const DishwareCommandModel* storing = StoringOf(slot);
    return storing && storing->Has(DishwareCommandSettings::GiveAway);
}

bool IsStored(const IDishwareController& slot) {
    return slot.CurrentDish() && slot.CurrentCommandType() == DishwareCommandType::Storing;
}

/// What has been cooked waits there for a tap.
bool IsWaiting(IDishwareController& slot) { return slot.CurrentDish() && !slot.Timer().IsRunning(); }

bool Holds(const IDishwareController& slot, KitchenIngredient base) {
    const DishwareCommandModel* storing = StoringOf(slot);
    if (storing && storing->CurrentQualityGrade)
        for (const DishwareCookingRule& rule : storing->CurrentQualityGrade->InRules)
            for (const IngredientList& taken : rule.Ingredients)
                if (Contains(taken, base)) return true;
    return false;
}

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

KitchenCook::KitchenCook(const IDishwareControllersProvider& appliances, std::vector<IngredientList> dishes,
                         bool mayThrowAway)
    : _appliances(appliances), _dishes(std::move(dishes)), _mayThrowAway(mayThrowAway) {
    for (const auto& composite : appliances.CompositeControllers())
        for (const auto& slot : composite->DishwareControllers()) {
            _slots.push_back(slot.get());
            if (Serves(*slot)) _plates.push_back(slot.get());
        }
}

IDishwareController* KitchenCook::FindReady() const {
    for (const IngredientList& dish : _dishes)
        for (IDishwareController* plate : _plates)
            if (IsStored(*plate) && IsSameDish(plate->CurrentDish()->Ingredients(), dish)) return plate;
    return nullptr;
}

/// Whether it can still become one of the dishes.
bool KitchenCook::IsWanted(const IngredientList& beginning) const {
    return std::any_of(_dishes.begin(), _dishes.end(),
                       [&](const IngredientList& dish) { return ContainsAll(dish, beginning); });
}

std::optional<KitchenCook::Tap> KitchenCook::SaveFromBurning() {
    constexpr float Urgent = 0.6f; // of the time until it burns
    for (IDishwareController* slot : _slots) {
        if (slot->CurrentCommandType() != DishwareCommandType::Spoiling || !slot->CurrentDish()) continue;
        if (slot->CurrentDish()->IsSpoiled() || !slot->Timer().IsRunning() || slot->Timer().Progress() > Urgent)
            continue;
        if (FindPlace(slot->CurrentDish()->Ingredients().front())) return Tap{slot};
    }
    return {};
}

std::optional<KitchenCook::Tap> KitchenCook::Next() {
    for (const IngredientList& dish : _dishes)
        if (auto tap = Next(dish)) return tap;
    return {};
}

std::optional<KitchenCook::Tap> KitchenCook::Next(const IngredientList& dish) {
    if (IDishwareController* plate = FindBeginning(dish)) {
        _usedPlates.insert(plate);
        const IngredientList& here = plate->CurrentDish()->Ingredients();
        for (KitchenIngredient next : plate->CurrentDish()->GetNextIngredients())
            if (Contains(dish, next) && !Contains(here, next))
                if (auto tap = Add(next, *plate)) return tap;
        return {};
    }
    IDishwareController* place = FindPlace(dish.front());
    if (!place) return MakeRoom(dish.front());
    _usedPlates.insert(place);
    return Get(dish.front());
}

/// The dish as far as it has come, the farthest one.
IDishwareController* KitchenCook::FindBeginning(const IngredientList& dish) const {
    IDishwareController* found = nullptr;
    for (IDishwareController* plate : _plates) {
        if (!IsStored(*plate) || _usedPlates.contains(plate)) continue;
        const IngredientList& here = plate->CurrentDish()->Ingredients();
        if (ContainsAll(dish, here) && (!found || here.size() > found->CurrentDish()->Ingredients().size()))
            found = plate;
    }
    return found;
}

/// Where a new dish can begin, or is just being made by the appliance itself.
IDishwareController* KitchenCook::FindPlace(KitchenIngredient base) const {
    for (IDishwareController* plate : _plates)
        if (!IsStored(*plate) && !_usedPlates.contains(plate) && Holds(*plate, base)) return plate;
    return nullptr;
}

/// When all places hold something else, what nobody wants goes into the trash.
std::optional<KitchenCook::Tap> KitchenCook::MakeRoom(KitchenIngredient base) const {
    if (!_mayThrowAway) return {};
    for (IDishwareController* plate : _plates)
        if (IsStored(*plate) && !_usedPlates.contains(plate) && Holds(*plate, base) &&
            !IsWanted(plate->CurrentDish()->Ingredients()) &&
            StoringOf(*plate)->Has(DishwareCommandSettings::Trashable))
            return Tap{plate, true};
    return {};
}

/// An ingredient lands on the first plate that takes it, whoever it was meant for.
std::optional<KitchenCook::Tap> KitchenCook::Add(KitchenIngredient ingredient, const IDishwareController& plate) {
    for (IDishwareController* first : _plates) {
        if (first == &plate) break;
        if (!IsStored(*first) || !Contains(first->CurrentDish()->GetNextIngredients(), ingredient)) continue;
        IngredientList then = first->CurrentDish()->Ingredients();
        then.push_back(ingredient);
        if (IsWanted(then)) break;
        bool isUseless = !IsWanted(first->CurrentDish()->Ingredients());
        return isUseless && _mayThrowAway ? std::optional(Tap{first, true}) : std::nullopt;
    }
    return Get(ingredient);
}

std::optional<KitchenCook::Tap> KitchenCook::Get(KitchenIngredient ingredient) {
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
                                                  const IngredientList& parts, KitchenIngredient product) {
    // What has come farthest is used first: ready, then cooking, then begun.
    IDishwareController *cooking = nullptr, *begun = nullptr, *free = nullptr;
    for (const auto& slot : slots) {
        if (IsTaken(*slot)) continue;
        if (!slot->CurrentDish()) {
            if (!free) free = slot.get();
            continue;
        }
        const IngredientList& here = slot->CurrentDish()->Ingredients();
        if (slot->CurrentDish()->IsSpoiled()) {
            if (_mayThrowAway && Take(*slot)) return Tap{slot.get(), true};
            continue;
        }
        if (here == IngredientList{product} || ContainsAll(here, parts)) {
            if (IsWaiting(*slot) || slot->CurrentCommandType() == DishwareCommandType::Spoiling) {
                Take(*slot);
                return Tap{slot.get()};
            }
            if (!cooking) cooking = slot.get();
        } else if (ContainsAll(parts, here)) {
            begun = slot.get();
        }
    }
    if (cooking) {
        Take(*cooking);
        return {};
    }
    IDishwareController* used = begun ? begun : free;
    if (!used) return {};
    Take(*used);
    IngredientList missing = parts;
    if (used->CurrentDish())
        std::erase_if(missing,
                      [&](KitchenIngredient part) { return Contains(used->CurrentDish()->Ingredients(), part); });
    return Get(missing.front());
}

Vector2 KitchenCook::Tap::Place() const {
    auto* view = dynamic_cast<Component*>(Scenes::Services()->Get<IDishwareViewProvider>().GetDishwareView(*Slot));
    if (!view) throw std::runtime_error("an appliance cannot be seen");
    auto* area = view->Object().FindBelow<TouchArea>();
    if (!area) area = view->Object().FindAbove<TouchArea>(); // of a machine that is tapped as a whole
    if (!area) throw std::runtime_error("\"" + view->Object().Path() + "\" takes no touches");
    return Stage::Running()->MainCamera()->ToScreen(area->Bounds().Centre());
}
