#include "engine/device/assets.h"

#include "engine/base/frame_clock.h"
#include "engine/base/main_thread.h"
#include "engine/data/files.h"
#include "engine/data/temporary_folder.h"

#include <gtest/gtest.h>

namespace {

struct Recipe {
    virtual ~Recipe() = default;
    std::string Name;
    AssetReference Picture;
    void Describe(auto& field) {
        field("Name", Name);
        field("Picture", Picture);
    }
};
struct Drink : Recipe {};

int filesRead = 0;
std::shared_ptr<const Drink> ReadDrink(const std::string& path) {
    filesRead++;
    auto drink = std::make_shared<Drink>();
    drink->Name = ReadFile(path).substr(0, 10);
    return drink;
}

struct ShippedFiles : testing::Test, Living {
    TemporaryFolder Folder;
    AssetKind<Recipe> Recipes{"recipes"};
    AssetKind<Drink> Drinks{"drinks", ".txt", &ReadDrink};
    Assets Game{Folder / "."};

    void SetUp() override {
        for (const char* name : {"recipes", "drinks"}) std::filesystem::create_directory(Folder / name);
        WriteFile(Folder / "recipes/Soup.json", R"({"Name": "Soup", "Picture": "ui/soup"})");
        WriteFile(Folder / "drinks/Juice.txt", "Juice");
        WriteFile(Folder / "secret.json", "{}");
        for (const char* name : {"drinks/A.txt", "drinks/B.txt", "drinks/C.txt"})
            WriteFile(Folder / name, std::string(400'000, name[7]));
        filesRead = 0;
        NextFrame();
    }
    static void NextFrame() {
        FrameClock::Advance(0.02f);
        MainThread::RunCalls();
    }
};

} // namespace

TEST_F(ShippedFiles, AreOneSharedObjectForAsLongAsAnybodyShowsIt) {
    AssetLoad first = Game.Load("drinks/Juice"), second = Game.Load("drinks/Juice");
    std::shared_ptr<const Drink> shown = first.Result().As<Drink>();
    ASSERT_TRUE(shown);
    EXPECT_EQ(shown->Name, "Juice");
    EXPECT_EQ(second.Result(), first.Result());
    first.Release();
    second.Release();
    EXPECT_FALSE(first.IsValid());
    EXPECT_EQ(shown->Name, "Juice");
    EXPECT_EQ(Game.Load("drinks/Juice").Result().As<Drink>(), shown);
    EXPECT_EQ(filesRead, 1);

    shown.reset();
    Game.Load("drinks/Juice");
    EXPECT_EQ(filesRead, 2);
}

TEST_F(ShippedFiles, TellWhatTheyAre) {
    Asset juice = Game.Load("drinks/Juice").Result(), soup = Game.Load("recipes/Soup").Result();
    EXPECT_EQ(juice.Type(), typeid(Drink));
    EXPECT_EQ(juice.As<Recipe>(), juice.As<Drink>());
    EXPECT_FALSE(soup.As<Drink>());
    ASSERT_TRUE(soup.As<Recipe>());
    EXPECT_EQ(soup.As<Recipe>()->Picture.Key(), "ui/soup");
    EXPECT_EQ(Game.KeysBelow("drinks/"),
              (std::vector<std::string>{"drinks/A", "drinks/B", "drinks/C", "drinks/Juice"}));
}

TEST_F(ShippedFiles, AreReadAFewInEachFrame) {
    std::string log;
    struct Kitchen : Living {
        static Task<> Load(Assets& assets, std::string& log) {
            for (const char* key : {"drinks/A", "drinks/B", "drinks/C"}) {
                Asset asset = co_await assets.Load(key);
                log += asset.As<Drink>()->Name[0];
            }
        }
    } kitchen;
    StartTask(&kitchen, Kitchen::Load(Game, log));
    EXPECT_EQ(log, "AB");
    AssetLoad joined = Game.Load("drinks/C"), dropped = Game.Load("drinks/Juice");
    EXPECT_EQ(joined.State(), LoadState::None);
    dropped.Release();
    NextFrame();
    EXPECT_EQ(log, "ABC");
    EXPECT_EQ(joined.State(), LoadState::Succeeded);
    EXPECT_EQ(filesRead, 3);
    Game.Load("drinks/A");
    EXPECT_EQ(Game.LoadNow("drinks/B").State(), LoadState::Succeeded);
}

TEST_F(ShippedFiles, GiveNoneWhenTheyCannotBeReadAndAreTriedAgain) {
    WriteFile(Folder / "recipes/Soup.json", R"({"Nmae": "Soup"})");
    AssetLoad failed = Game.Load("recipes/Soup");
    EXPECT_EQ(failed.State(), LoadState::Failed);
    EXPECT_FALSE(failed.Result());
    WriteFile(Folder / "recipes/Soup.json", R"({"Name": "Soup"})");
    EXPECT_TRUE(Game.Load("recipes/Soup").Result());
    for (const char* key : {"secret", "recipes/../secret", "recipes/Soup.json", ""})
        EXPECT_EQ(Game.Load(key).State(), LoadState::Failed) << key;
}

TEST_F(ShippedFiles, KeepTheirKeysInALinkedFolder) {
    std::filesystem::rename(Folder / "drinks", Folder / "elsewhere");
    std::filesystem::create_directory_symlink(Folder / "elsewhere", Folder / "drinks");
    EXPECT_TRUE(Game.Load("drinks/Juice").Result());
}
