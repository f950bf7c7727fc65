#include "game/content/loading/restaurant_resources.h"

#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/base/type_names.h"
#include "engine/scene/scene.h"
#include "game/content/config/what_is_played.h"
#include "game/content/loading/local_resources.h"
#include "game/content/loading/prefab_catalogues.h"

DESCRIBED(ResourceConfigContainer)

static const AssetKind<ResourceConfigContainer> restaurants("config/restaurants");

const RestaurantResourceConfig* ResourceConfigContainer::GetRestaurantConfig(KitchenNameType kitchen) const {
    for (const RestaurantResourceConfig& config : RestaurantResourceConfigs)
        if (config.KitchenNameType == kitchen) return &config;
    Log::Error("Restaurant config not found for " + NameOf(kitchen));
    return nullptr;
}

void IRestaurantResourcesProvider::LogWithout(const SceneObject& copy, const std::type_info& type) {
    Log::Error(Format("Prefab with name {0} doesn't have component: {1}", copy.Name(), TypeName(type)));
}

void RestaurantResourcesProvider::Initialize() {
    const RestaurantResourceConfig* config = GetCurrentRestaurantResourceConfig();
    if (!config) return;
    auto ingredients =
        _localResourcesProvider.GetItemSync<KitchenIngredientBindingConfig>(config->IngredientBindingConfig.Key());
    if (!ingredients) Log::Error("InitializeIngredientPrefabs ingredientConfig is NULL");
    if (ingredients)
        for (const auto& binding : ingredients->Bindings) _ingredientDict[binding.Ingredient] = binding.Prefab;
}

const RestaurantResourceConfig* RestaurantResourcesProvider::GetCurrentRestaurantResourceConfig() {
    return _configs.GetRestaurantConfig(_informer.CurrentKitchenType());
}

const SceneObject* RestaurantResourcesProvider::GetVisitorSlotsPrefab() {
    const RestaurantResourceConfig* config = GetCurrentRestaurantResourceConfig();
    return config ? config->VisitorSlots.Get() : nullptr;
}

const SceneObject* RestaurantResourcesProvider::GetVisitorViewSpawnPositionProviderPrefab() {
    const RestaurantResourceConfig* config = GetCurrentRestaurantResourceConfig();
    return config ? config->VisitorViewSpawnPositionProvider.Get() : nullptr;
}

const SceneObject* RestaurantResourcesProvider::GetPrefab(KitchenDishware dishware) {
    std::string name = Format("kitchens/{0}/{1}", _informer.CurrentKitchenType(), dishware);
    if (Templates::Exists(name)) return Templates::Get(name);
    Log::Error("Prefab not found for " + NameOf(dishware));
    return nullptr;
}

SceneObject* RestaurantResourcesProvider::Create(KitchenIngredient ingredient) {
    auto found = _ingredientDict.find(ingredient);
    if (found == _ingredientDict.end()) {
        Log::Error("Prefab not found for " + NameOf(ingredient));
        return nullptr;
    }
    const SceneObject* original = found->second.Get();
    return original ? &original->CopyTo(*Stage::Running()) : nullptr;
}
