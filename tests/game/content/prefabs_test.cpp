#include "game/content/config/what_is_played.h"
#include "game/content/loading/game_event_availability.h"
#include "game/content/loading/game_event_resources.h"
#include "game/content/loading/prefab_catalogues.h"
#include "game/content/loading/prefab_type_resources.h"
#include "game/content/loading/restaurant_resources.h"
#include "game/level/level_parameters.h"
#include "tests/game/content/assets_by_hand.h"
#include "tests/game/content/loaded_resources.h"
#include "tests/game/heard_log.h"

namespace {

struct Prefabs : AssetsByHand, IGameEventAvailabilityProvider, IKitchenCoreModelsInformer {
    HeardLog Lines;
    LoadedResources Resources;
    GameEventsResourcesConfigAsset Events{
        {},
        {{GameEventType::IceCream, {"ice windows"}, {"ice pieces"}, {}},
         {GameEventType::CookieJar, {"jar windows"}, {"jar pieces"}, {}},
         {GameEventType::PaintPictures, {"paint windows"}, {"paint pieces"}, {{"studio"}}}}};
    GameEventResourcesProvider EventResources{Events, this, Server, {}};

    GameEventType Running = GameEventType::None;
    bool NeedsPainting = false;
    bool IsAvailableForRun(GameEventType type, const DateTime&) override { return type == Running; }
    bool IsNeedShowPaintPicture() override { return NeedsPainting; }

    KitchenNameType Kitchen = KitchenNameType::Burgers;
    const KitchenLevelModel* CurrentLevelModel() const override { return nullptr; }
    const KitchenCookingModel* CurrentKitchenModel() const override { return nullptr; }
    KitchenNameType CurrentKitchenType() const override { return Kitchen; }
    IUserDishwareProvider* UserDishwareProvider() const override { return nullptr; }
    const IWindowTypeCoreProvider& WindowTypeCoreProvider() const override { throw std::logic_error("no windows"); }
    const ILevelParametersProvider& LevelParametersProvider() const override { throw std::logic_error("no numbers"); }

    std::string EventAssets() {
        auto list = Begin(EventResources.GetResources());
        std::string names;
        for (const AssetReference& reference : **list) names += reference.Id + ", ";
        return names;
    }
};

} // namespace

TEST_F(Prefabs, OfEventsAreLoadedWhenTheyAreHereOrWanted) {
    Server.Sizes = {{"jar pieces", 10}, {"paint windows", 10}};
    EXPECT_EQ(EventAssets(), "ice windows, ice pieces, ");
    Running = GameEventType::CookieJar;
    EXPECT_EQ(EventAssets(), "ice windows, ice pieces, jar windows, jar pieces, ");
    Running = GameEventType::None;
    NeedsPainting = true;
    EXPECT_EQ(EventAssets(), "ice windows, ice pieces, paint windows, paint pieces, studio, ");
    EXPECT_FALSE(**Begin(EventResources.IsLoaded(GameEventType::CascadingEvent))); // it has no catalogues
}

TEST_F(Prefabs, OfPiecesComeFromTheLastCatalogueThatHasThem) {
    UIResourcesConfig config;
    config.CommonUiPrefsAssetReference = {"common"};
    config.MetaUiPrefsAssetReference = {"meta"};
    Resources.Put("common",
                  PrefabTypeBindingConfig{{{PrefabType::Canvas, {"parts/bar"}}, {PrefabType::Tips, {"parts/bar"}}}});
    Resources.Put("meta", PrefabTypeBindingConfig{{{PrefabType::GiftView, {"parts/bar"}}}});
    Resources.Put("ice pieces", PrefabTypeBindingConfig{{{PrefabType::Tips, {"parts/badge"}}}});
    PrefabTypeResourcesProvider provider(Resources, config, EventResources);
    EXPECT_FALSE(provider.GetPrefab(PrefabType::Canvas));
    provider.Init(SceneType::Meta);
    EXPECT_EQ(provider.GetPrefab(PrefabType::Canvas)->Name(), "bar");
    EXPECT_EQ(provider.GetPrefab(PrefabType::Tips)->Name(), "badge");
    Resources.Loaded.erase("meta");
    provider.Init(SceneType::Core);
    EXPECT_FALSE(provider.GetPrefab(PrefabType::GiftView));
    EXPECT_EQ(Lines.Count("Prefab GiftView not found!"), 1);
}

TEST_F(Prefabs, OfAppliancesBearTheirNames) {
    ResourceConfigContainer configs{{{KitchenNameType::Burgers, {"parts/bar"}, {}, {"buns"}}}};
    RestaurantResourcesProvider provider(*this, configs, Resources);
    provider.Initialize();
    EXPECT_EQ(Lines.Count("InitializeIngredientPrefabs ingredientConfig is NULL"), 1);
    EXPECT_EQ(provider.GetVisitorSlotsPrefab()->Name(), "bar");
    EXPECT_FALSE(provider.GetPrefab(KitchenDishware::FreezerHawaii));
    EXPECT_EQ(Lines.Count("Prefab not found for FreezerHawaii"), 1);
    EXPECT_EQ(provider.GetPrefab(KitchenDishware::GrillCutletBurgers)->Name(), "GrillCutletBurgers");
    Kitchen = KitchenNameType::Seafood;
    provider.Initialize();
    EXPECT_FALSE(provider.GetCurrentRestaurantResourceConfig());
    EXPECT_EQ(Lines.Count("Restaurant config not found for Seafood"), 2);
}
