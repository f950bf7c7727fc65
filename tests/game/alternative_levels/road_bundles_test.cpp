// The long road may have to be downloaded first.
#include "engine/device/stand_ins/local_reachability.h"
#include "engine/device/stand_ins/local_server.h"
#include "game/alternative_levels/bundles.h"
#include "game/content/loading/local_resources.h"
#include "game/content/loading/resource_configs.h"
#include "game/frame/settings/servers_config.h"
#include "tests/game/content/assets_by_hand.h"
#include "tests/game/heard_log.h"

namespace {

constexpr const char *Windows = "config/windows/LongRoad", *Pieces = "config/pieces/LongRoad";

struct RoadBundles : AssetsByHand {
    HeardLog Lines;
    StandIns Switches;
    LocalReachability Internet{Switches};
    LocalServer Web{Switches, "/nowhere"};
    ServersConfig Servers;
    RuntimeResourcesRepository Repository;
    SignalBusFire<LoadResourceSignal> Signals;
    LocalResourcesProvider Resources{Repository, Signals, Server, Internet, Web, Servers};
    GameEventsResourcesConfigAsset Config;
    std::optional<AlternativeLevelBundleDownloader> Road;

    RoadBundles() {
        Servers.InternetProbe = "https://probe.invalid";
        Web.AddHandler(Servers.InternetProbe, [](const WebRequest&) { return WebAnswer{.Status = 200}; });
        SceneResourcesBinding scene{
            SceneType::AlternativeLevels, {AssetReference{Windows}}, {AssetReference{Pieces}}, {}};
        Config.AltEventResourcesContainer.AllBindings = {scene};
        Road.emplace(Config, Server, Resources);
    }
    bool IsLoaded() {
        auto answer = Begin(Road->IsLoaded());
        Pass(0.1f);
        return answer->value();
    }
    void End(bool hasSucceeded) {
        if (hasSucceeded) Server.Sizes.clear();
        Server.Downloads.back().Finish(hasSucceeded);
        Pass(0.5f);
    }
};

} // namespace

TEST_F(RoadBundles, AreDownloadedOnceAndAgainAfterAFailure) {
    Server.Sizes[Pieces] = 100;
    EXPECT_FALSE(IsLoaded());
    Road->Load();
    Road->Load(); // while the first one runs
    Pass(0.5f);
    EXPECT_EQ(Server.Asked, std::vector<std::string>{Pieces});
    End(false);
    EXPECT_FALSE(IsLoaded());

    Road->Load();
    Pass(0.5f);
    ASSERT_EQ(Server.Asked.size(), 2);
    End(true);
    EXPECT_TRUE(IsLoaded());
    Server.Sizes[Windows] = 1;
    EXPECT_TRUE(IsLoaded()) << "nobody asks again";
}
