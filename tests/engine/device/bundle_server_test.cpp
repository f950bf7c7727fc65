#include "engine/device/bundle_server.h"

#include "engine/base/frame_clock.h"
#include "engine/base/main_thread.h"
#include "engine/base/numbers.h"
#include "engine/data/files.h"
#include "engine/data/temporary_folder.h"
#include "engine/device/assets.h"
#include "engine/device/data_folder.h"
#include "engine/device/web_client.h"
#include "tests/engine/base/task_result.h"
#include "tests/engine/device/small_server.h"

#include <gtest/gtest.h>

namespace {

constexpr const char* Menu = "config/menu-of-the-bar";

/// A web server with one bundle of two files, and a game that has neither.
struct Bundles : testing::Test, Living {
    TemporaryFolder Folder;
    std::mutex Guard; // the server answers on threads of its own
    std::map<std::string, std::string> Files{{"/b7/bundles.json", Catalogue("v1")},
                                             {"/b7/bar/v1/config/menu-of-the-bar.json", "{}"},
                                             {"/b7/bar/v1/config/prices-of-the-bar.json", "[1, 2]"}};
    SmallServer Web{[this](const std::string& request) -> std::optional<SmallServer::Answer> {
        std::lock_guard lock(Guard);
        std::string path = request.substr(4, request.find(' ', 4) - 4);
        Asked += path + " ";
        auto file = Files.find(path);
        if (file == Files.end()) return {{"404 Not Found", ""}};
        return {{"200 OK", file->second}};
    }};
    std::string Asked;
    WebClient Client;

    static std::string FileOf(const std::string& content) {
        return fmt::format(R"({{"Size":{},"Hash":{}}})", content.size(), HashOf(content));
    }
    static std::string Catalogue(const std::string& hash, const std::string& number = "1") {
        return R"({"Build":"b7","Number":)" + number + R"(,"Bundles":[{"Name":"bar","Hash":")" + hash +
               R"(","Files":{"config/menu-of-the-bar.json":)" + FileOf("{}") + R"(,"config/prices-of-the-bar.json":)" +
               FileOf("[1, 2]") + "}}]}";
    }
    void SetUp() override { WriteFile(Folder / "bundles.json", Catalogue("v1")); }
    std::unique_ptr<BundleServer> Open(const std::string& cache = "cache") {
        return std::make_unique<BundleServer>(Client,
                                              BundlePlaces{Web.Address(""), Folder / "", Folder / cache.c_str()});
    }
    template <class Result>
    Result Await(Task<Result> task) {
        auto result = ResultOf(this, std::move(task));
        Wait([&] { return result->has_value(); });
        return **result;
    }
    void Await(Task<> task) { Await(Done(std::move(task))); }
    static void Wait(const std::function<bool()>& isOver) {
        while (!isOver()) {
            MainThread::RunCalls();
            FrameClock::Advance(0.01f);
            TaskClock::Step();
            std::this_thread::yield();
        }
    }
    bool Download(BundleServer& server, const std::vector<std::string>& keys) {
        AssetDownload download = server.Download(keys, {});
        Wait([&] { return download.IsDone(); });
        return download.HasSucceeded();
    }
    /// By what is asked for.
    std::string VersionOf(BundleServer& server) {
        TakeAsked();
        Download(server, {Menu});
        std::string asked = TakeAsked(), before = "/b7/bar/";
        return asked.substr(before.size(), asked.find('/', before.size()) - before.size());
    }
    std::string TakeAsked() {
        std::lock_guard lock(Guard);
        return std::exchange(Asked, "");
    }

private:
    static Task<bool> Done(Task<> task) {
        co_await std::move(task);
        co_return true;
    }
};

} // namespace

TEST_F(Bundles, AreDownloadedOnceAndThenLoadLikeAllAssets) {
    auto server = Open();
    Await(server->Start());
    EXPECT_EQ(Await(server->SizeOf(Menu)), 8);
    EXPECT_EQ(Await(server->SizeOf("config/something-else")), 0); // ships with the game
    std::string there = DataFolder() + "/config/menu-of-the-bar.json";
    EXPECT_EQ(FindDataFile(there), there);

    AssetDownload first = server->Download({Menu}, {}), second = server->Download({"config/prices-of-the-bar"}, {});
    Wait([&] { return first.IsDone() && second.IsDone(); });
    EXPECT_TRUE(first.HasSucceeded() && second.HasSucceeded());
    EXPECT_EQ(TakeAsked(), "/b7/bundles.json /b7/bar/v1/config/menu-of-the-bar.json "
                           "/b7/bar/v1/config/prices-of-the-bar.json "); // each once
    EXPECT_EQ(Await(server->SizeOf(Menu)), 0);
    EXPECT_EQ(ReadFile(FindDataFile(there)), "{}");
    TakeAsked();

    server = Open(); // the next start of the game
    Await(server->Start());
    EXPECT_EQ(Await(server->SizeOf(Menu)), 0);
    EXPECT_EQ(TakeAsked(), "/b7/bundles.json ");
    server->Clear(Menu);
    EXPECT_EQ(Await(server->SizeOf(Menu)), 8);
}

TEST_F(Bundles, GoOnWhereADownloadHasFailed) {
    auto server = Open();
    Await(server->Start());
    std::string& served = Files["/b7/bar/v1/config/prices-of-the-bar.json"];
    std::string prices = served;
    for (const char* wrong : {"[1", "[1, 3]"}) { // not complete, damaged
        served = wrong;
        EXPECT_FALSE(Download(*server, {Menu}));
        EXPECT_EQ(Await(server->SizeOf(Menu)), 6);
    }
    served = prices;
    TakeAsked();
    EXPECT_TRUE(Download(*server, {Menu}));
    EXPECT_EQ(TakeAsked(), "/b7/bar/v1/config/prices-of-the-bar.json ");
}

TEST_F(Bundles, FollowTheLatestCatalogueThatIsSound) {
    struct Case {
        const char* Story;
        std::string Served;
        std::string Hash;
    };
    for (const auto& [story, served, hash] :
         {Case{"a new version", Catalogue("v2", "2"), "v2"}, Case{"the server is gone, the saved one holds", "", "v2"},
          Case{"it leads out of its folder", Catalogue("..", "3"), "v2"}, Case{"it is no catalogue", "{}", "v2"},
          Case{"it is older", Catalogue("v1", "1"), "v2"}}) {
        {
            std::lock_guard lock(Guard);
            if (served.empty())
                Files.erase("/b7/bundles.json");
            else
                Files["/b7/bundles.json"] = served;
        }
        auto server = Open();
        Await(server->Start());
        EXPECT_EQ(VersionOf(*server), hash) << story;
    }
    WriteFile(Folder / "bundles.json", Catalogue("v9", "9")); // an update of the game brings a newer one
    auto server = Open();
    Await(server->Start());
    EXPECT_EQ(VersionOf(*server), "v9");
    EXPECT_TRUE(server->Contents().empty()); // the server has not told what there is
}

TEST_F(Bundles, AreNotAskedForByAGameThatHasEverything) {
    std::filesystem::create_directories(Folder / "nothing");
    WriteFile(Folder / "nothing/bundles.json", Catalogue("v1")); // from a time when it had not
    std::filesystem::remove(Folder / "bundles.json");
    auto server = Open("nothing");
    Await(server->Start());
    EXPECT_EQ(Await(server->SizeOf(Menu)), 0);
    EXPECT_EQ(TakeAsked(), "");
    EXPECT_TRUE(Download(*server, {Menu}));
}
