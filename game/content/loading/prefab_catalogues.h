// Catalogues: which template stands for each window, each piece of a view and each ingredient. They are the assets in
// config/windows, config/pieces and config/ingredients.
#pragma once
#include "engine/base/fields.h"
#include "engine/scene/template_reference.h"
#include "game/names/kitchen_ingredient.h"
#include "game/names/prefab_type.h"
#include "game/names/window_type.h"

#include <vector>

struct WindowViewBinding {
    ::WindowType WindowType = ::WindowType::Undefined;
    TemplateReference Prefab;

    FIELDS(WindowType, Prefab)
};

struct WindowPrefabBindingConfig {
    std::vector<WindowViewBinding> Bindings;

    void Describe(auto& field) { field("Bindings", Bindings); }
};

struct PrefabTypeBinding {
    ::PrefabType PrefabType = ::PrefabType::Undefined;
    TemplateReference Prefab;

    FIELDS(PrefabType, Prefab)
};

struct PrefabTypeBindingConfig {
    std::vector<PrefabTypeBinding> Bindings;

    void Describe(auto& field) { field("Bindings", Bindings); }
};

struct KitchenIngredientBinding {
    KitchenIngredient Ingredient = KitchenIngredient::NOTHING;
    TemplateReference Prefab;

    FIELDS(Ingredient, Prefab)
};

struct KitchenIngredientBindingConfig {
    std::vector<KitchenIngredientBinding> Bindings;

    void Describe(auto& field) { field("Bindings", Bindings); }
};
