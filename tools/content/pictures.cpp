/*
 * Compares what the templates can show with what the kitchen's data says can happen. For an
 * appliance it counts the grade views and looks for something drawn below each. For dishes it
 * works out from the ways of cooking and burning which ingredients can come to lie together, then
 * looks for a picture of each in the template bound to the first ingredient. Mistakes go to
 * Problems one appliance or dish at a time.
 */
#include "tools/content/pictures.h"

#include "engine/data/json.h"
#include "engine/scene/skeleton.h"
#include "engine/scene/sprite.h"
#include "game/content/loading/prefab_catalogues.h"
#include "game/kitchen/dishes/views/grade_view.h"
#include "game/kitchen/dishes/views/ingredient_facades.h"
#include "tools/content/kitchens.h"
#include "tools/content/problems.h"

#include <algorithm>
#include <map>

namespace {

// A skeleton is enough by itself, but a sprite counts only when it has a picture: an object with
// nothing but empty sprites shows nothing.
bool ShowsSomething(const SceneObject& object) {
    std::vector<Sprite*> sprites;
    object.FindAllBelow(sprites, true);
    return object.FindBelow<Skeleton>(true) ||
           std::ranges::any_of(sprites, [](const Sprite* sprite) { return sprite->Picture() != nullptr; });
}

void CheckAppliance(const AuthoredKitchen& kitchen, const AuthoredAppliance& appliance, const JsonValue& json) {
    std::string name = fmt::format("kitchens/{}/{}", NameOf(kitchen.Kitchen), NameOf(appliance.Name));
    const SceneObject* look = Templates::Exists(name) ? Templates::Get(name) : nullptr;
    if (!look) return; // that has been told
    std::vector<GradeView*> grades;
    look->FindAllBelow(grades, true);
    if (grades.size() < Kitchen::Grades)
        json.Fail(fmt::format("the template {} shows {} of {} grades", name, grades.size(), Kitchen::Grades));
    for (const GradeView* grade : grades)
        if (!ShowsSomething(grade->Object()))
            json.Fail(fmt::format("the template {} has no picture for {}", name, grade->Object().Name()));
}

/// What lies in a dish of this appliance sooner or later when it begins with the ingredient.
std::set<KitchenIngredient> Becomes(const AuthoredAppliance& appliance, KitchenIngredient first) {
    std::set<KitchenIngredient> all{first};
    // The last entry of a way is what comes out, those before it go in. One matching input brings
    // in the whole way. With Cooks {A, B, C} and Burns {C, D}, A gives A, B, C and D in the first
    // pass; the second adds nothing and ends the loop.
    for (size_t before = 0; before != all.size();) { // until nothing new comes
        before = all.size();
        for (const std::vector<Ingredients>* ways : {&appliance.Cooks, &appliance.Burns})
            for (const Ingredients& way : *ways)
                if (std::any_of(way.begin(), way.end() - 1, [&](auto part) { return all.contains(part); }))
                    all.insert(way.begin(), way.end());
    }
    return all;
}

/// Each ingredient with which a dish can begin, and all that can then lie in it.
std::map<KitchenIngredient, std::set<KitchenIngredient>> AllDishes(const AuthoredKitchen& kitchen) {
    std::map<KitchenIngredient, std::set<KitchenIngredient>> dishes;
    for (const AuthoredAppliance& appliance : kitchen.Appliances) {
        // What this appliance cooks itself does not begin a dish here: it is reached through
        // Becomes from the things that go in.
        auto comesFromElsewhere = [&](KitchenIngredient ingredient) {
            return std::ranges::none_of(appliance.Cooks, [=](auto& way) { return way.back() == ingredient; });
        };
        Ingredients taken = appliance.Holds;
        for (const Ingredients& way : appliance.Cooks) taken.insert(taken.end(), way.begin(), way.end() - 1);
        // Several appliances may take the same ingredient; merge joins their sets.
        for (KitchenIngredient first : taken)
            if (comesFromElsewhere(first)) dishes[first].merge(Becomes(appliance, first));
    }
    for (const AuthoredDish& dish : kitchen.Dishes) {
        std::set<KitchenIngredient>& all = dishes[dish.Base];
        all.insert(dish.Base);
        for (const std::vector<Ingredients>* choices : {&dish.Must, &dish.With})
            for (const Ingredients& choice : *choices) all.insert(choice.begin(), choice.end());
    }
    return dishes;
}

void CheckDish(const std::set<KitchenIngredient>& ingredients, const TemplateReference& look, const JsonValue& json) {
    if (!look.Get()) return; // that has been told
    std::vector<BaseIngredientDishViewFacade*> facades;
    look.Get()->FindAllBelow(facades, true);
    // One view with a picture is enough when several stand for the same ingredient. The first
    // ingredient without one ends the check of this dish.
    for (KitchenIngredient ingredient : ingredients)
        if (std::ranges::none_of(facades, [=](const BaseIngredientDishViewFacade* facade) {
                return facade->Ingredient() == ingredient && ShowsSomething(facade->Object());
            }))
            json.Fail(fmt::format("the template {} has no picture of {}", look.Name, NameOf(ingredient)));
}

} // namespace

void CheckPictures(const AuthoredKitchen& kitchen, const JsonValue& json, const std::filesystem::path& assets,
                   Problems& problems) {
    // Goes up before the check can throw, so the next JSON entry still meets its own appliance.
    // Both lists must have the same order.
    size_t place = 0;
    for (JsonValue appliance : json.Member("Appliances"))
        problems.Try([&] { CheckAppliance(kitchen, kitchen.Appliances[place++], appliance); });

    problems.Try([&] {
        JsonDocument catalogue =
            JsonDocument::OfFile((assets / "config/ingredients" / (NameOf(kitchen.Kitchen) + ".json")).string());
        std::map<KitchenIngredient, std::pair<TemplateReference, JsonValue>> looks;
        for (JsonValue row : catalogue.Root().Member("Bindings")) {
            KitchenIngredientBinding binding;
            JsonReader(JsonDialect::Authored).ReadInto(row, binding);
            // A later row for the same ingredient replaces the earlier one. The row is kept so
            // that a missing picture is told at its binding.
            looks[binding.Ingredient] = {binding.Prefab, row};
        }
        for (const auto& dish : AllDishes(kitchen))
            problems.Try([&] {
                auto look = looks.find(dish.first);
                if (look == looks.end()) catalogue.Root().Fail(fmt::format("no template shows {}", NameOf(dish.first)));
                CheckDish(dish.second, look->second.first, look->second.second);
            });
    });
}
