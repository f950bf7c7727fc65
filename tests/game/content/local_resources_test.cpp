#include "game/content/loading/local_resources.h"

#include "tests/game/content/resources_by_hand.h"

namespace {

struct LocalResources : ResourcesByHand {
    std::string Told;

    LocalResources() {
        Servers.InternetProbe = "https://probe.invalid";
        Web.AddHandler(Servers.InternetProbe, [](const WebRequest&) { return WebAnswer{.Status = 200}; });
        Signals.OnFire().Subscribe(
            this, [this](auto&, const LoadResourceSignal& signal) { Told += NameOf(signal.SignalType) + " "; });
    }
    std::string TakeTold() { return std::exchange(Told, ""); }
};

constexpr const char* Key = "config/main"; // an asset that there is

} // namespace

TEST_F(LocalResources, LoadWhatIsThereInSilence) {
    auto loaded = Begin(Resources.LoadItemAsync(Key, false));
    Pass(0.1f);
    EXPECT_TRUE(**loaded);
    EXPECT_FALSE(Resources.GetItemSync(Key)); // it was not to be held
    auto held = Begin(Resources.GetItemAsync(Key));
    Pass(0.1f);
    EXPECT_EQ(Resources.GetItemSync(Key), **held);
    EXPECT_EQ(Told, "");

    // Whoever asks by a reference of his own has an entry of his own.
    AssetReference mine{Key}, yours{Key};
    Begin(Resources.GetItemAsync(mine));
    Pass(0.1f);
    EXPECT_FALSE(Resources.GetItemSync(yours));
    Resources.ReleaseResource(Key);
    EXPECT_FALSE(Resources.GetItemSync(Key));
    EXPECT_TRUE(Resources.GetItemSync(mine));

    std::vector<float> progress;
    auto several = Begin(
        Resources.GetItemsAsync({Key, "config/nothing"}, nullptr, [&](float share) { progress.push_back(share); }));
    Pass(0.1f);
    EXPECT_TRUE((**several)[0]);
    EXPECT_FALSE((**several)[1]);
    EXPECT_EQ(progress, (std::vector<float>{0, 0.5f, 1, 1}));
}

TEST_F(LocalResources, TellEachStepOfADownload) {
    Server.Sizes[Key] = 100;
    struct Analytics : Living {
    } broken;
    Signals.OnFire().Subscribe(&broken,
                               [](auto&, const LoadResourceSignal&) { throw std::runtime_error("no server"); });
    auto first = Begin(Resources.GetItemAsync(Key)), second = Begin(Resources.GetItemAsync(Key));
    Pass(0.2f);
    EXPECT_EQ(TakeTold(), "CheckInternet SuccessCheckInternet StartLoading ");
    ASSERT_EQ(Server.Downloads.size(), 1u); // both wait for one
    EXPECT_FALSE(*first);
    Server.Downloads[0].Finish(true);
    Pass(0.1f);
    EXPECT_TRUE(**first);
    EXPECT_EQ(**first, **second);
    EXPECT_EQ(TakeTold(), "SuccessLoading ");

    Resources.ReleaseResource(Key);
    auto unwanted = Begin(Resources.GetItemAsync(Key));
    Pass(0.2f);
    Resources.ReleaseResource(Key); // its window has closed meanwhile
    Server.Downloads.back().Finish(true);
    Pass(0.1f);
    EXPECT_TRUE(**unwanted);
    EXPECT_FALSE(Resources.GetItemSync(Key));
    TakeTold();

    Switches.NoInternet = true;
    auto offline = Begin(Resources.GetItemAsync(Key));
    Pass(0.1f);
    EXPECT_FALSE(**offline);
    EXPECT_EQ(TakeTold(), "CheckInternet FailCheckInternet ");

    Switches.NoInternet = false;
    auto failed = Begin(Resources.GetItemAsync(Key));
    Pass(0.2f);
    Server.Downloads.back().Finish(false);
    Pass(0.1f);
    EXPECT_FALSE(**failed);
    EXPECT_EQ(TakeTold(), "CheckInternet SuccessCheckInternet StartLoading FailLoading ");
}

TEST_F(LocalResources, GiveUpADownloadThatHangsAndWaitBeforeTheNextOne) {
    Server.Sizes[Key] = 100;
    WebExchange hanging(WebRequest{.Address = "https://assets.invalid/x"});
    Server.Request = hanging;
    auto load = Begin(Resources.GetItemAsync(Key));
    Pass(60);
    auto other = Begin(Resources.GetItemAsync("config/kitchen")); // its end must not save the one that hangs
    EXPECT_FALSE(hanging.IsDone());
    Pass(6);
    EXPECT_TRUE(hanging.IsDone());
    Server.Downloads[0].Finish(false);
    Pass(0.1f);
    EXPECT_FALSE(**load);
    EXPECT_TRUE(**other);
    TakeTold();

    auto tooSoon = Begin(Resources.GetItemAsync(Key));
    Clock.SetDate(DateTime(2020, 1, 1)); // a clock that was set back does not make it longer
    Pass(0.1f);
    EXPECT_FALSE(**tooSoon);
    EXPECT_EQ(TakeTold(), "");
    Pass(120);
    Begin(Resources.GetItemAsync(Key));
    Pass(0.2f);
    EXPECT_EQ(TakeTold(), "CheckInternet SuccessCheckInternet StartLoading ");
}
