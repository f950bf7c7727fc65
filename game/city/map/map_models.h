// The town as the build has made it of the designers' plan (assets/city/, tools/content/city.h): what stands where,
// where people may walk, and what each building looks like in each of its states. The game only reads these.
//
// Places are points of the world, z is the depth in which something is drawn. Where several things stand, the farther
// one has the larger z.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/fields.h"
#include "engine/base/geometry.h"
#include "game/names/customize_style.h"
#include "game/names/district_type.h"
#include "game/names/isometric_cell_coordinate.h"
#include "game/names/kitchen_name_type.h"
#include "game/names/trade_contract_type.h"

#include <string>
#include <vector>

/// Pixels of the city's pictures for a unit of the world. One cell has 178 x 87 of them.
constexpr float CityPixels = 100;

// ---- Tiles: everything that stands on the ground

ENUM(TileLayer, Floor = 0, Environment = 20, Borders = 30, UnitLayer = 500, Clouds = 999, EmptyLayer = 1000)

/// What a tap does to a tile. The doors lead to the levels.
ENUM(TileTapAnimation, None = 0, SpringAnimation = 1, PancakesNextLevel = 2, BurgersNextLevel = 3, ChineseNextLevel = 4,
     IceCreamNextLevel = 5, TropicBarNextLevel = 6, SeafoodNextLevel = 7, HawaiiNextLevel = 8)

struct TileModel {
    TileLayer Layer = TileLayer::Environment;
    std::string PrefabKey; // the template's name; "EMPTY_TILE" is an object without anything
    std::string Picture;   // that its sprite shows; none keeps the template's own
    Vector2 Pivot;         // the point of the picture that lies on the tile's place, as shares of its size
    Vector3 TileWorldPosition;
    TileTapAnimation TapAnimation = TileTapAnimation::None;

    FIELDS(Layer, PrefabKey, Picture, Pivot, TileWorldPosition, TapAnimation)
};

/// One picture of the ground, and the middles of all places where it lies.
struct GroundModel {
    std::string Picture;
    std::vector<Vector2> Places;

    FIELDS(Picture, Places)
};

// ---- Cells: where people may walk

struct CellPassabilityModel {
    IsometricCellCoordinate IsoCoordinata;
    bool IsPassable = false;

    FIELDS(IsoCoordinata, IsPassable)
};

struct MapCellModel : CellPassabilityModel {
    Vector3 UnitLayerWorldPosition; // of somebody who stands there

    FIELDS_AFTER(CellPassabilityModel, UnitLayerWorldPosition)
};

// ---- Buildings: groups of tiles that change with the story

ENUM(StateableTileAnimation, None = 0, Skeletal = 20, PancakeLabel = 21, TestParticle = 22, ScaleToOne = 23,
     ScaleToZero = 24, InstantAppearanceDust = 40, FallDownSmall = 50, RiseUpSmall = 51, FallDownBig = 60,
     RiseUpBig = 61, RepairDustCloud = 70, MusicNotes = 300)

/// An effect on a tile. Times in seconds.
struct StateTileAnimationModel {
    StateableTileAnimation AnimationType = StateableTileAnimation::None;
    Vector3 Offset; // from the tile
    float Delay = 0;
    float Duration = 2;

    FIELDS(AnimationType, Offset, Delay, Duration)
};

/// Effects that begin together. The blocks of a tile play one after the other.
struct StateAnimationBlock {
    float FullDuration = 1;
    float Delay = 0;
    std::vector<StateTileAnimationModel> AnimationModels;

    FIELDS(FullDuration, Delay, AnimationModels)
};

/// The tile that stands in the place of another one while the building shows a style.
struct CustomizeTileModel {
    CustomizeStyle Style = CustomizeStyle::Default;
    ::TileModel TileModel;

    FIELDS(Style, TileModel)
};

struct TileStateModel {
    ::TileModel TileModel;
    std::vector<CustomizeTileModel> CustomizeTileModels;
    std::vector<StateAnimationBlock> AppearAnimations, ChangeStateAnimations;
    bool IsMaster = false; // the building's bubble hangs above it

    FIELDS(TileModel, CustomizeTileModels, AppearAnimations, ChangeStateAnimations, IsMaster)
};

/// One tile of a building, in each of its states.
struct StateableTileModel {
    std::string Alias;
    std::vector<TileStateModel> StatesModel;

    FIELDS(Alias, StatesModel)
};

/// What a building's state does to the cells around it.
struct StateGroupCellCanMoveModel {
    int State = 0;
    std::vector<CellPassabilityModel> Cells;

    FIELDS(State, Cells)
};

struct CustomizeStyleModel {
    CustomizeStyle Style = CustomizeStyle::Default;
    std::string Description;                                  // the key of its caption
    TradeContractType ContractType = TradeContractType::None; // what its bubbles pay

    FIELDS(Style, Description, ContractType)
};

/// A building, a restaurant, or the rubbish or fence before one.
struct StateTileGroupHolder {
    std::string AliasID; // the name by which quests and the save know it; a restaurant is called like its kitchen
    KitchenNameType Kitchen = KitchenNameType::None; // in whose part of the town it stands
    Vector2 CameraPosition;
    Vector2 BubblePosition; // from the master tile
    int MaxState = 0;
    std::vector<StateableTileModel> StateTiles;
    std::vector<StateGroupCellCanMoveModel> ChangePassabilityCellsModel;
    std::vector<CustomizeStyleModel> AvailableStyles;

    FIELDS(AliasID, Kitchen, CameraPosition, BubblePosition, MaxState, StateTiles, ChangePassabilityCellsModel,
           AvailableStyles)
};

// ---- The whole town

/// A restaurant's part of it.
struct ChunkTileMapHolder {
    KitchenNameType Kitchen = KitchenNameType::None;
    std::vector<MapCellModel> Cells;
    std::vector<TileModel> Tiles;

    FIELDS(Kitchen, Cells, Tiles)
};

struct TileMapDistrictModel {
    DistrictType District{};
    IsometricCellCoordinate MapSize, Offset;         // cell + offset = place in the grid
    std::vector<IsometricCellCoordinate> SpawnCells; // where people come into the town
    IsometricCellCoordinate ExitCell;                // where they leave it
    std::vector<GroundModel> Ground;                 // later pictures lie over earlier ones
    std::vector<ChunkTileMapHolder> ChunkTileMapHolders;
    std::vector<StateTileGroupHolder> QuestGroups;

    /// Null when there is none of that name.
    const StateTileGroupHolder* FindGroup(std::string_view aliasId) const;
    FIELDS(District, MapSize, Offset, SpawnCells, ExitCell, Ground, ChunkTileMapHolders, QuestGroups)
};
