// The map of the player's district, and the templates of which its tiles are made.
#pragma once
#include "engine/base/fields.h"
#include "engine/scene/template_reference.h"
#include "game/city/map/map_models.h"

#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

class ILocalResourcesProvider;
class ITileMapAssetReferencesProvider;

/// The templates of one restaurant's part of the city, or of all parts: the assets in "config/tiles".
struct TileMapPrefabContainer {
    KitchenNameType Kitchen = KitchenNameType::None;
    std::vector<TemplateReference> Prefabs;

    FIELDS(Kitchen, Prefabs)
};

class ITileMapResourcesProvider {
public:
    virtual ~ITileMapResourcesProvider() = default;
    /// Reads the map, and the templates that are in memory; before the map is built.
    virtual void Init(DistrictType districtType) = 0;
    /// That of the district for which it was initialised; null when there is none.
    virtual const TileMapDistrictModel* CurrentMap() const = 0;
    /// Null for "EMPTY_TILE" and for an unknown name.
    virtual const SceneObject* GetTilePrefab(const std::string& name) = 0;
    /// Unknown names that somebody has asked for.
    virtual const std::set<std::string>& LastMissedPrefab() const = 0;
};

class TileMapResourcesProvider final : public ITileMapResourcesProvider {
public:
    TileMapResourcesProvider(ILocalResourcesProvider& localResourcesProvider,
                             ITileMapAssetReferencesProvider& assetReferencesProvider)
        : _localResourcesProvider(localResourcesProvider), _assetReferencesProvider(assetReferencesProvider) {}
    void Init(DistrictType districtType) override;
    const TileMapDistrictModel* CurrentMap() const override { return _map.get(); }
    const SceneObject* GetTilePrefab(const std::string& name) override;
    const std::set<std::string>& LastMissedPrefab() const override { return _lastMissedPrefab; }

private:
    ILocalResourcesProvider& _localResourcesProvider;
    ITileMapAssetReferencesProvider& _assetReferencesProvider;
    std::shared_ptr<const TileMapDistrictModel> _map;
    std::map<std::string, TemplateReference> _prefabs;
    std::set<std::string> _lastMissedPrefab;
};
