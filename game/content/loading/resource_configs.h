// Which assets each scene needs in memory before it begins: the asset "config/resources". The providers in
// resources_providers.h make the lists for a scene from it.
#pragma once
#include "engine/base/fields.h"
#include "game/frame/basics/kitchen_resource.h"
#include "game/names/game_event_type.h"
#include "game/names/scene_type.h"

#include <vector>

struct UIResourcesConfig {
    // Windows, and pieces of views (prefab_catalogues.h): of all scenes, of the levels, of the city, of the world's
    // map.
    AssetReference CommonWindowAssetReference, CoreWindowAssetReference, MetaWindowAssetReference,
        GlobalMapWindowAssetReference;
    AssetReference CommonUiPrefsAssetReference, CoreUiPrefsAssetReference, MetaUiPrefsAssetReference;
    std::vector<KitchenResource> UpgradeShopResourcesContainers;

    FIELDS(CommonWindowAssetReference, CoreWindowAssetReference, MetaWindowAssetReference,
           GlobalMapWindowAssetReference, CommonUiPrefsAssetReference, CoreUiPrefsAssetReference,
           MetaUiPrefsAssetReference, UpgradeShopResourcesContainers)
};

/// The tiles of each restaurant's part of the city (TileMapPrefabContainer).
struct TileMapResourceConfig {
    std::vector<KitchenResource> ContainersAssetReferences;

    void Describe(auto& field) { field("ContainersAssetReferences", ContainersAssetReferences); }
};
struct StateTileAnimationHolderModel {
    ::AssetReference AssetReference;

    void Describe(auto& field) { field("AssetReference", AssetReference); }
};
struct StateTileAnimationContainer {
    std::vector<StateTileAnimationHolderModel> Animations;

    void Describe(auto& field) { field("Animations", Animations); }
};
struct AnimationsTileMapResourceConfig {
    StateTileAnimationContainer CommonStateTileAnimations;

    void Describe(auto& field) { field("CommonStateTileAnimations", CommonStateTileAnimations); }
};

struct KitchenResourcesCollection {
    KitchenNameType Kitchen = KitchenNameType::None;
    std::vector<AssetReference> AssetReferences;

    FIELDS(Kitchen, AssetReferences)
};
/// Appliances and dishes.
struct KitchenCookingResourcesConfig {
    std::vector<KitchenResourcesCollection> Assets;

    void Describe(auto& field) { field("Assets", Assets); }
};
/// The street, the counter and the awning.
struct KitchenEnvironmentResourcesConfig {
    std::vector<KitchenResource> Assets;

    void Describe(auto& field) { field("Assets", Assets); }
};
/// The trash can.
struct KitchenGarbageResourcesConfig {
    std::vector<KitchenResource> Assets;

    void Describe(auto& field) { field("Assets", Assets); }
};
struct TipsResourcesConfig {
    AssetReference Tips;

    void Describe(auto& field) { field("Tips", Tips); }
};
struct VisitorResourcesConfig {
    std::vector<AssetReference> Assets;

    void Describe(auto& field) { field("Assets", Assets); }
};

/// What a timed event brings along.
struct GameEventResourcesContainer {
    ::GameEventType GameEventType = ::GameEventType::None;
    AssetReference WindowTypeBindings, PrefabTypeBindings;
    std::vector<AssetReference> SceneResources; // of the event's own scene, if it has one

    /// The catalogues that there are, and then everything of the scene.
    std::vector<AssetReference> References() const;
    FIELDS(GameEventType, WindowTypeBindings, PrefabTypeBindings, SceneResources)
};

struct SceneResourcesBinding {
    ::SceneType SceneType = ::SceneType::Start;
    std::vector<AssetReference> WindowTypeBindings, PrefabTypeBindings, OtherResources;

    FIELDS(SceneType, WindowTypeBindings, PrefabTypeBindings, OtherResources)
};

/// What a separate part of the game adds to each scene. A scene that it does not name gets nothing.
struct KitchenModuleResourcesContainer {
    std::vector<SceneResourcesBinding> AllBindings;

    std::vector<SceneType> UsedScene() const;
    /// All that there are.
    std::vector<AssetReference> References(SceneType sceneType) const;
    std::vector<AssetReference> GetWindowRef(SceneType sceneType) const;
    std::vector<AssetReference> GetPrefabRef(SceneType sceneType) const;
    void Describe(auto& field) { field("AllBindings", AllBindings); }

private:
    const SceneResourcesBinding& BindingOf(SceneType sceneType) const;
};

struct GameEventsResourcesConfigAsset {
    KitchenModuleResourcesContainer AltEventResourcesContainer; // the alternative levels
    std::vector<GameEventResourcesContainer> GameEventResourcesContainers;

    // Null, or no reference, for an event without a container.
    const GameEventResourcesContainer* GetResourcesContainerForEvent(GameEventType gameEventType) const;
    AssetReference GetWindowTypeBindings(GameEventType gameEventType) const;
    AssetReference GetPrefabTypeBindings(GameEventType gameEventType) const;
    FIELDS(AltEventResourcesContainer, GameEventResourcesContainers)
};

struct ResourcesConfigAsset {
    ::UIResourcesConfig UIResourcesConfig;
    ::TileMapResourceConfig TileMapResourceConfig;
    ::AnimationsTileMapResourceConfig AnimationsTileMapResourceConfig;
    ::KitchenCookingResourcesConfig KitchenCookingResourcesConfig;
    ::KitchenEnvironmentResourcesConfig KitchenEnvironmentResourcesConfig;
    ::KitchenGarbageResourcesConfig KitchenGarbageResourcesConfig;
    ::TipsResourcesConfig TipsResourcesConfig;
    ::VisitorResourcesConfig VisitorResourcesConfig;
    GameEventsResourcesConfigAsset GameEventsResourcesProvider;

    FIELDS(UIResourcesConfig, TileMapResourceConfig, AnimationsTileMapResourceConfig, KitchenCookingResourcesConfig,
           KitchenEnvironmentResourcesConfig, KitchenGarbageResourcesConfig, TipsResourcesConfig,
           VisitorResourcesConfig, GameEventsResourcesProvider)
};
