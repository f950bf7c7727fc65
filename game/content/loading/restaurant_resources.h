// The templates of the restaurant that is played: its appliances and dishes, the places of its visitors. Everything is
// read from memory; the scene has loaded it before.
#pragma once
#include "engine/base/fields.h"
#include "engine/scene/template_reference.h"
#include "game/frame/basics/kitchen_resource.h"
#include "game/names/kitchen_dishware.h"
#include "game/names/kitchen_ingredient.h"

#include <map>
#include <typeinfo>

class IKitchenCoreModelsInformer;
class ILocalResourcesProvider;

struct RestaurantResourceConfig {
    ::KitchenNameType KitchenNameType = ::KitchenNameType::None;
    TemplateReference VisitorSlots;
    TemplateReference VisitorViewSpawnPositionProvider;
    AssetReference IngredientBindingConfig; // prefab_catalogues.h
    float BubbleY = 3.29f;                  // where orders are shown

    FIELDS(KitchenNameType, VisitorSlots, VisitorViewSpawnPositionProvider, IngredientBindingConfig, BubbleY)
};

/// The asset "config/restaurants".
struct ResourceConfigContainer {
    std::vector<RestaurantResourceConfig> RestaurantResourceConfigs;

    /// Null, and a line in the log, for a restaurant without settings.
    const RestaurantResourceConfig* GetRestaurantConfig(KitchenNameType kitchen) const;
    void Describe(auto& field) { field("RestaurantResourceConfigs", RestaurantResourceConfigs); }
};

class IRestaurantResourcesProvider {
public:
    virtual ~IRestaurantResourcesProvider() = default;
    virtual void Initialize() = 0;

    // Each gives null, and a line in the log, when there is none.

    virtual const SceneObject* GetVisitorSlotsPrefab() = 0;
    virtual const SceneObject* GetVisitorViewSpawnPositionProviderPrefab() = 0;
    /// An appliance of the current restaurant: "kitchens/Pancakes/PanPancakes".
    virtual const SceneObject* GetPrefab(KitchenDishware dishware) = 0;
    /// A new copy in the running scene.
    template <class T>
    T* CreateFromPrefab(KitchenIngredient ingredient) {
        SceneObject* copy = Create(ingredient);
        T* component = copy ? copy->Find<T>() : nullptr;
        if (copy && !component) LogWithout(*copy, typeid(T));
        return component;
    }
    virtual const RestaurantResourceConfig* GetCurrentRestaurantResourceConfig() = 0;

protected:
    virtual SceneObject* Create(KitchenIngredient ingredient) = 0;

private:
    static void LogWithout(const SceneObject& copy, const std::type_info& type);
};

class RestaurantResourcesProvider final : public IRestaurantResourcesProvider {
public:
    RestaurantResourcesProvider(IKitchenCoreModelsInformer& informer, const ResourceConfigContainer& configs,
                                ILocalResourcesProvider& localResourcesProvider)
        : _informer(informer), _configs(configs), _localResourcesProvider(localResourcesProvider) {}
    void Initialize() override;
    const SceneObject* GetVisitorSlotsPrefab() override;
    const SceneObject* GetVisitorViewSpawnPositionProviderPrefab() override;
    const SceneObject* GetPrefab(KitchenDishware dishware) override;
    const RestaurantResourceConfig* GetCurrentRestaurantResourceConfig() override;

protected:
    SceneObject* Create(KitchenIngredient ingredient) override;

private:
    IKitchenCoreModelsInformer& _informer;
    const ResourceConfigContainer& _configs;
    ILocalResourcesProvider& _localResourcesProvider;
    std::map<KitchenIngredient, TemplateReference> _ingredientDict; // with those of earlier restaurants
};
