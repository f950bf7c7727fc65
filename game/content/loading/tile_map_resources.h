// The tiles of the city, by the names that its maps use.
#pragma once
#include "engine/base/fields.h"
#include "engine/scene/template_reference.h"
#include "game/city/isometric_cell_coordinate.h"
#include "game/names/district_type.h"
#include "game/names/kitchen_name_type.h"

#include <map>
#include <set>
#include <string>
#include <vector>

class ILocalResourcesProvider;
class ITileMapAssetReferencesProvider;

/// The tiles of one restaurant's part of the city: the assets in "config/tiles".
struct TileMapPrefabContainer {
    KitchenNameType Kitchen = KitchenNameType::None;
    std::vector<TemplateReference> Prefabs;

    FIELDS(Kitchen, Prefabs)
};

struct TileMapDistrictModel {
    DistrictType District{};
    IsometricCellCoordinate MapSize, Offset;

    FIELDS(District, MapSize, Offset)
};

/// The maps of all districts: the asset "config/city".
struct TileMapChunkContainer {
    std::vector<TileMapDistrictModel> DistrictModels;

    void Describe(auto& field) { field("DistrictModels", DistrictModels); }
};

// How the depth of things on the map is worked out.
ENUM(ZSortingCalculationType, MatrixZY = 0, RealMatrix = 1)

struct TileMapSettings {
    Vector2 TileSize{1.78f, 0.87f};
    ZSortingCalculationType ZSorting = ZSortingCalculationType::MatrixZY;

    /// The corners of a tile around its middle.
    struct Corners {
        Vector2 Top, Bottom, Left, Right;
    };
    Corners TileSettings() const {
        return {{0, TileSize.Y / 2}, {0, -TileSize.Y / 2}, {-TileSize.X / 2, 0}, {TileSize.X / 2, 0}};
    }
};

class ITileMapResourcesProvider {
public:
    virtual ~ITileMapResourcesProvider() = default;
    /// Reads what is in memory; before the map is built.
    virtual void Init(DistrictType districtType) = 0;
    /// Null for "EMPTY_TILE" and for an unknown name.
    virtual const SceneObject* GetTilePrefab(const std::string& name) = 0;
    virtual const std::vector<TileMapDistrictModel>& DistrictModels() const = 0;
    /// That of the district for which it was initialised; null when there is none.
    virtual const TileMapDistrictModel* CurrentMap() const = 0;
    /// Unknown names that somebody has asked for.
    virtual const std::set<std::string>& LastMissedPrefab() const = 0;
};

class TileMapResourcesProvider final : public ITileMapResourcesProvider {
public:
    TileMapResourcesProvider(const TileMapChunkContainer& chunks, ILocalResourcesProvider& localResourcesProvider,
                             ITileMapAssetReferencesProvider& assetReferencesProvider)
        : _chunks(chunks),
          _localResourcesProvider(localResourcesProvider),
          _assetReferencesProvider(assetReferencesProvider) {}
    void Init(DistrictType districtType) override;
    const SceneObject* GetTilePrefab(const std::string& name) override;
    const std::vector<TileMapDistrictModel>& DistrictModels() const override { return _chunks.DistrictModels; }
    const TileMapDistrictModel* CurrentMap() const override;
    const std::set<std::string>& LastMissedPrefab() const override { return _lastMissedPrefab; }

private:
    const TileMapChunkContainer& _chunks;
    ILocalResourcesProvider& _localResourcesProvider;
    ITileMapAssetReferencesProvider& _assetReferencesProvider;
    DistrictType _district{};
    std::map<std::string, TemplateReference> _prefabs;
    std::set<std::string> _lastMissedPrefab;
};
