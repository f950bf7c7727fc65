#include "engine/data/files.h"
#include "engine/data/temporary_folder.h"
#include "game/content/download/asset_bundle_cleaner.h"
#include "game/content/download/download_bundles.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/content/download/network_state.h"
#include "tests/game/content/assets_by_hand.h"
#include "tests/game/heard_log.h"

namespace {

struct Network final : INetworkStateProvider {
    NetworkState State = NetworkState::OK;
    bool Fails = false;
    Task<NetworkState> GetNetworkState() override {
        if (Fails) throw std::runtime_error("no network card");
        co_return State;
    }
};

struct KitchenBundles : AssetsByHand {
    HeardLog Lines;
    RemoteBundlesConfig Config{{{KitchenNameType::Hawaii, {{"grill"}, {"egg"}}},
                                {KitchenNameType::Burgers, {{"bun"}}},
                                {KitchenNameType::Chinese, {}}}};
    RemoteBundlesAssetReferencesProvider References{Config};
    KitchenResourcesStateProvider State{References, Server};
    NextDownloadedKitchenProvider Next{References, State};
    Network Internet;
    AsyncOperationMediator Mediator;
    DownloadBundlesFacade Downloads{References, State, Mediator, Internet, Server};
    std::string Outcome;

    KitchenBundles() {
        Server.Sizes = {{"grill", 10}, {"bun", 10}};
        Downloads.OnDownloadComplete().Subscribe(this,
                                                 [this](DownloadBundlesState state) { Outcome += NameOf(state); });
    }
    void Refresh() { Run(State.RefreshCache()); }
    std::string Download(KitchenNameType kitchen) {
        Run(Downloads.StartDownload(kitchen));
        return std::exchange(Outcome, "");
    }
};

} // namespace

TEST_F(KitchenBundles, CountAsThereUntilSomebodyLooks) {
    EXPECT_TRUE(State.IsResourcesLoaded(KitchenNameType::Hawaii));
    EXPECT_EQ(Next.GetNextKitchen(), KitchenNameType::None);
    Refresh();
    EXPECT_FALSE(State.IsResourcesLoaded(KitchenNameType::Hawaii));
    EXPECT_TRUE(State.IsResourcesLoaded(AssetReference{"egg"}));
    EXPECT_TRUE(State.IsResourcesLoaded(KitchenNameType::Pancakes)); // ships with the game
    EXPECT_TRUE(State.IsResourcesLoaded(KitchenNameType::Chinese));  // needs nothing
    EXPECT_EQ(Next.GetNextKitchen(), KitchenNameType::Burgers);
}

TEST_F(KitchenBundles, DownloadWhatIsMissing) {
    Refresh();
    EXPECT_EQ(Download(KitchenNameType::Hawaii), "");
    EXPECT_EQ(Server.Asked, std::vector<std::string>{"grill"});
    Server.Downloads[0].SetProgress(3, 10);
    EXPECT_FLOAT_EQ(Mediator.PercentComplete(), 0.3f);
    Server.Sizes.erase("grill");
    Server.Downloads[0].Finish(true);
    EXPECT_EQ(Outcome, "Success");
    EXPECT_TRUE(State.IsResourcesLoaded(KitchenNameType::Hawaii));
    Outcome.clear();
    EXPECT_EQ(Download(KitchenNameType::Hawaii), "Success"); // nothing is left to do
}

TEST_F(KitchenBundles, TellEveryEndOfADownload) {
    Refresh();
    Internet.State = NetworkState::NoConnection;
    EXPECT_EQ(Download(KitchenNameType::Hawaii), "Failed");
    Internet.State = NetworkState::Mobile;
    EXPECT_EQ(Download(KitchenNameType::Hawaii), "");
    Server.Downloads.back().Finish(false);
    EXPECT_EQ(std::exchange(Outcome, ""), "Failed");
    Internet.Fails = true;
    EXPECT_EQ(Download(KitchenNameType::Hawaii), "Failed");
}

TEST_F(KitchenBundles, AreCleanedOfOldVersionsOnly) {
    TemporaryFolder folder;
    for (const char* name : {"cache/hawaii/old", "cache/hawaii/new", "cache/gone/old", "elsewhere"})
        std::filesystem::create_directories(folder / name);
    WriteFile(folder / "elsewhere/savegame", "precious");
    std::filesystem::create_directory_symlink(folder / "elsewhere", folder / "cache/hawaii/link");
    Server.Cache = folder / "cache";
    AssetBundleCleaner cleaner(Server);
    auto left = [&] {
        std::string names;
        for (const char* name : {"hawaii/old", "hawaii/new", "hawaii/link", "gone/old", "gone"})
            if (std::filesystem::exists(Server.Cache + "/" + name)) names += std::string(name) + " ";
        return names;
    };
    Run(cleaner.CleanCachedBundlesAsync()); // nothing is known of what there should be
    EXPECT_EQ(left(), "hawaii/old hawaii/new hawaii/link gone/old gone ");
    Server.Bundles = {{"hawaii", "new"}};
    Run(cleaner.CleanCachedBundlesAsync());
    EXPECT_EQ(left(), "hawaii/new hawaii/link gone ");
    EXPECT_EQ(ReadFile(folder / "elsewhere/savegame"), "precious");
}
