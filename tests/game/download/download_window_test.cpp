#include "game/ui/shared_windows/download_window.h"

#include "engine/device/stand_ins/stand_ins.h"
#include "engine/scene/sprite.h"
#include "game/city/buildings/customize_group.h"
#include "game/city/buildings/state_tile_visitor.h"
#include "game/city/map/city_map_builder.h"
#include "game/city/map/cloud_view.h"
#include "game/ui/shared_windows/message_window.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

/// A player in the city, where one window lies already, whose game lacks one restaurant.
struct DownloadWindow : PlayedGame, Living {
    HeardLog Lines;

    void SetUp() override {
        BeginToPlay();
        EnterTown();
        Windows().AddWindow(WindowType::DownloadBundleWindow,
                            CustomObject(DownloadBundlesWindowModel{KitchenNameType::Hawaii}));
        Pass(1);
        Lines.Taken();
    }
    static IUIManager& Windows() { return Scenes::Services()->Get<IUIManager>(); }
    static StandIns& Device() { return Services().Get<StandIns>(); }
};

} // namespace

TEST_F(DownloadWindow, TriesAgainAfterAFailure) {
    Device().NoInternet = true;
    EXPECT_TRUE(Tap("Panel/Download"));
    ASSERT_TRUE(PassUntil([] { return Windows().GetTopWindow() == WindowType::MessageWindow; }));
    EXPECT_TRUE(Seen("MessageWindow Canvas"));
    Pass(1);
    Tap("MessageWindow/Ok");
    Pass(1);
    EXPECT_TRUE(Seen("Panel/Download"));
    EXPECT_TRUE(Tap("Panel/Close"));
    Pass(1);
    EXPECT_EQ(Windows().OpenedWindowsAmount(), 1);
    EXPECT_FALSE(Seen("DownloadBundleWindow Canvas"));
}

TEST_F(DownloadWindow, LeadsToTheNewRestaurant) {
    KitchenNameType shown = KitchenNameType::None;
    Scenes::Services()->Get<ISignalBusFire<KitchenResourceLoadedSignal>>().OnFire().Subscribe(
        this, [&](ISignalBusFire<KitchenResourceLoadedSignal>&, const KitchenResourceLoadedSignal& signal) {
            shown = signal.Kitchen;
        });
    EXPECT_TRUE(Pictures::Exists("kitchens/Hawaii/icon")); // before its other pictures
    Device().DownloadSpeed = 2;
    Tap("Panel/Download");
    EXPECT_FALSE(Seen("Panel/Close")); // not while it runs
    ASSERT_TRUE(PassUntil([] { return Seen("Panel/Continue"); }));
    EXPECT_TRUE(Tap("Panel/Close")); // means the same now
    EXPECT_TRUE(Tap("Panel/Continue"));
    Pass(1.5f);
    EXPECT_TRUE(Seen("Cinematic"));
    EXPECT_FALSE(Seen("DownloadBundleWindow/Panel"));
    EXPECT_EQ(shown, KitchenNameType::Hawaii);
    ASSERT_TRUE(PassUntil([] { return !Seen("DownloadBundleWindow Canvas"); }));
    EXPECT_EQ(Windows().OpenedWindowsAmount(), 1);
    EXPECT_EQ(Lines.Count("Exception"), 0);
}

TEST_F(DownloadWindow, LetsTheRestaurantsPartOfTheTownAppear) {
    auto clouds = Stage::Running()->FindAll<CloudView>();
    auto countTiles = [] { return Stage::Running()->FindObject("TileMap")->Children().size(); };
    size_t tiles = countTiles();
    ASSERT_FALSE(clouds.empty());
    Vector2 before = clouds[0]->Object().Position().XY();
    Pass(0.5f);
    EXPECT_NE(clouds[0]->Object().Position().XY(), before); // they sway
    // The story does not wait for what is still missing.
    const auto& buildings = Scenes::Services()->Get<CustomizeGroupProvider>();
    EXPECT_FALSE(buildings.Find("SurfHut"));
    Scenes::Services()->Get<IStateTileVisitor>().ChangeState("SurfHut", 2);
    Tap("Panel/Download");
    ASSERT_TRUE(PassUntil([] { return Tap("Panel/Continue"); }));
    ASSERT_TRUE(PassUntil([&] { return clouds[0]->Object().Find<Sprite>()->Color().A == 0; }));
    EXPECT_GT(countTiles(), tiles + 100);
    EXPECT_EQ(Lines.Count("Missed"), 0);
    ASSERT_TRUE(buildings.Find("SurfHut"));
    EXPECT_EQ(buildings.Find("SurfHut")->CurrentState(), 2);

    tiles = countTiles();
    Scenes::Services()->Get<ICityMapBuilder>().Rebuild(KitchenNameType::Hawaii); // nothing is left to build
    EXPECT_EQ(countTiles(), tiles);
}
