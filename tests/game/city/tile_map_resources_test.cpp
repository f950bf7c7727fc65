/*
 * Fills a provider with the tiles of two restaurants and looks them up by name. Init gathers the
 * containers that are in memory and chooses the district's map, GetTilePrefab searches them, and
 * names without a tile are collected until a later Init.
 */
#include "game/city/map/tile_map_resources.h"

#include "game/content/loading/resources_providers.h"
#include "tests/game/content/loaded_resources.h"
#include "tests/game/heard_log.h"

#include <gtest/gtest.h>

namespace {

/// Two restaurants' tiles are in memory.
struct Tiles final : LoadedResources, ITileMapAssetReferencesProvider {
    std::vector<AssetReference> GetAssetReferences() override { return {{"burgers"}, {"missing"}, {"hawaii"}}; }
};

} // namespace

TEST(TileMapResources, FindTilesByTheirNames) {
    HeardLog lines;
    Tiles tiles;
    tiles.Put("burgers", TileMapPrefabContainer{KitchenNameType::Burgers, {{"parts/bar"}, {"parts/badge"}}});
    tiles.Put("hawaii", TileMapPrefabContainer{KitchenNameType::Hawaii, {{"parts/badge"}}});
    TileMapResourcesProvider provider(tiles, tiles);
    provider.Init(DistrictType::CookingCity);
    EXPECT_EQ(lines.Count("Can't load prefab container!"), 1);
    // Tiles are found by the last part of their path, and "badge" may come from either restaurant.
    EXPECT_EQ(provider.GetTilePrefab("badge"), Templates::Get("parts/badge"));
    EXPECT_FALSE(provider.GetTilePrefab("EMPTY_TILE"));
    EXPECT_FALSE(provider.GetTilePrefab("fountain"));
    EXPECT_FALSE(provider.GetTilePrefab("fountain"));
    // "fountain" was asked for twice but is kept once, and "EMPTY_TILE" does not count as missed.
    EXPECT_EQ(provider.LastMissedPrefab(), std::set<std::string>{"fountain"});
    ASSERT_TRUE(provider.CurrentMap());
    const StateTileGroupHolder* bakery = provider.CurrentMap()->FindGroup("Bakery");
    EXPECT_TRUE(bakery);
    provider.Init(DistrictType::CookingCity); // a restaurant has been downloaded
    // The same address as before: loading the district again must leave pointers into its map
    // valid.
    EXPECT_EQ(provider.CurrentMap()->FindGroup("Bakery"), bakery);
    provider.Init(DistrictType::Alaska); // nobody has planned it yet
    EXPECT_FALSE(provider.CurrentMap());
    EXPECT_TRUE(provider.LastMissedPrefab().empty());
}
