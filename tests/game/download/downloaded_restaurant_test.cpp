#include "engine/device/assets.h"
#include "engine/device/stand_ins/stand_ins.h"
#include "engine/device/texture.h"
#include "engine/scene/template_reference.h"
#include "game/content/download/download_bundles.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/content/loading/local_resources.h"
#include "game/level/level_chain_rewards.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

/// The game's data have all restaurants but one.
struct DownloadedRestaurant : PlayedGame, Living {
    HeardLog Lines;

    template <class T>
    static T& Get() {
        return Services().Get<T>();
    }
    DownloadBundlesState Download() {
        DownloadBundlesState state = DownloadBundlesState::None;
        struct Window : Living {
        } window;
        auto& downloads = Get<IDownloadBundlesFacade>();
        downloads.OnDownloadComplete().Subscribe(&window, [&](DownloadBundlesState outcome) { state = outcome; });
        StartTask(this, downloads.StartDownload(KitchenNameType::Hawaii));
        EXPECT_TRUE(PassUntil([&] {
            Furthest = std::max(Furthest, Get<IAsyncOperationMediator>().PercentComplete());
            return state != DownloadBundlesState::None;
        }));
        return state;
    }
    static KitchenNameType Next() { return Get<INextDownloadedKitchenProvider>().GetNextKitchen(); }

    Task<> LoadStreet() {
        Asset street = co_await Get<ILocalResourcesProvider>().GetItemAsync("templates/kitchens/environment/Hawaii");
        HasTemplate = street.As<TemplateReference>() != nullptr;
    }

    float Furthest = 0; // of the latest download
    bool HasTemplate = false;
};

} // namespace

TEST_F(DownloadedRestaurant, IsThereFromThenOn) {
    Begin();
    ASSERT_TRUE(PassUntil([] { return Seen("Accept"); }));
    StartTask(this, Get<IKitchenResourcesStateProvider>().RefreshCache());
    Pass(1);
    EXPECT_EQ(Next(), KitchenNameType::Hawaii);
    EXPECT_FALSE(Assets::Shipped().Exists("templates/kitchens/environment/Hawaii"));
    // The way to them begins before the next start of the game.
    EXPECT_EQ(Get<ILevelsChainRewardsProvider>().GetRewardsForKitchen(KitchenNameType::Hawaii).size(), 2u);

    Get<StandIns>().NoInternet = true;
    EXPECT_EQ(Download(), DownloadBundlesState::Failed);
    Get<StandIns>().NoInternet = false;
    Get<StandIns>().DownloadsFail = true;
    EXPECT_EQ(Download(), DownloadBundlesState::Failed);
    Get<StandIns>().DownloadsFail = false;
    Get<StandIns>().DownloadSpeed = 2;
    Furthest = 0;
    EXPECT_EQ(Download(), DownloadBundlesState::Success);
    EXPECT_GT(Furthest, 0.2f);
    EXPECT_EQ(Next(), KitchenNameType::None);
    EXPECT_EQ(Get<IAsyncOperationMediator>().PercentComplete(), 1);
    StartTask(this, Get<IDownloadBundlesFacade>().StartDownload(KitchenNameType::Hawaii));
    EXPECT_EQ(Get<IAsyncOperationMediator>().PercentComplete(), 0); // each one counts for itself

    for (bool isNextStart : {false, true}) {
        if (isNextStart) {
            Restart();
            Get<StandIns>().NoInternet = true;
            ASSERT_TRUE(PassUntil([] { return Seen("Accept"); }));
        }
        StartTask(this, LoadStreet());
        Pass(1);
        EXPECT_TRUE(HasTemplate);
        PictureRef street = Pictures::Get("kitchens/Hawaii/environment/back");
        Pass(0.1f);
        EXPECT_TRUE(street->Texture->Handle); // its page has been read
    }
}
