// The long road may have to be downloaded first.
#include "game/alternative_levels/bundles.h"
#include "game/content/loading/resource_configs.h"
#include "tests/game/content/resources_by_hand.h"

namespace {

constexpr const char *Windows = "config/windows/LongRoad", *Pieces = "config/pieces/LongRoad";

struct RoadBundles : ResourcesByHand {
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
