#include "engine/base/describe.h"
#include "game/level/level_result.h"
#include "game/level/upgrades/upgrade_shop_config.h"
#include "game/offers/personal/offer_config.h"
#include "game/quests/quest_chain.h"
#include "game/storage/config_provider.h"
#include "game/storage/json_converter.h"
#include "game/storage/tile_group_progress.h"
#include "game/storage/user_game_data.h"
#include "game/storage/user_settings.h"
#include "tests/game/storage/saved_player.h"

namespace {

using Groups = std::vector<TileGroupProgressModel>;

struct Documents : SavedPlayer {
    IUserGameDataProvider& Own() { return Get<IUserGameDataProvider>(); }
};

/// Built-in offers of version 6.
struct ShippedOffers final : IExportedConfigAsset {
    ShippedOffers() { Offers.Version = 6; }
    const IVersionable& GetVersionable() const override { return Offers; }
    ConfigType Type() const override { return ConfigType::Offers; }
    CompositeOfferConfigModel Offers;
};

struct Configuration : SavedPlayer {
    ShippedOffers Shipped;
    LocalConfigProvider Local{{&Shipped}};

    void Store(ConfigType type, const std::string& json) {
        ConfigDatabaseModel row;
        row.ConfigType = type;
        row.Json = json;
        Get<IConfigDataTableProvider>().Update(row); // a new one in place of the old one of this type
    }
    ConfigProvider ReadAnew() {
        return {Get<IConfigDataTableProvider>(), Get<IJsonConverter>(), Local, Get<IUserSettingsProvider>(),
                Get<IDatabasePathProvider>()};
    }
    static std::string Offers(int version) {
        return R"({"Version":)" + std::to_string(version) +
               R"(,"OfferCohortDefRepository":{"Values":[]},)"
               R"("OfferGroupDefRepository":{"Values":[]},)"
               R"("OfferItemDefRepository":{"Values":[]}})";
    }
};

} // namespace

TEST_F(Documents, AreSharedAndSaved) {
    auto& groups = Own().GetUserData<Groups>(UserDataType::StateCustomizeTiles);
    groups.push_back({"Fountain", CustomizeStyle::Default, {}, 2});
    EXPECT_EQ(&groups, &Own().GetUserData<Groups>(UserDataType::StateCustomizeTiles));
    Own().SaveUserData(UserDataType::StateCustomizeTiles);
    groups[0].State = 3;
    Own().SaveUserData(UserDataType::StateCustomizeTiles);
    EXPECT_EQ(Ask("SELECT * FROM UserGameDataModel"),
              R"(1 300 [{"GroupName":"Fountain","CurrentStyle":0,"AlreadyGetFirstBonus":[],"State":3}])"
              "\n");
    Own().SaveUserData(UserDataType::EndlessBooster);
    EXPECT_EQ(Lines.Count("Try to save uncached data with type EndlessBooster!"), 1);
    EXPECT_THROW(Own().GetUserData<LevelResultModel>(UserDataType::StateCustomizeTiles), std::logic_error);
    Restart();
    EXPECT_EQ(Own().GetUserData<Groups>(UserDataType::StateCustomizeTiles).at(0).State, 3);
}

TEST_F(Documents, ThatCannotBeReadAreKeptBesideTheSave) {
    for (const char* json : {R"([{"GroupName":"Fount)", "null"}) {
        Own(); // makes the table
        Get<Database>().Execute("INSERT OR REPLACE INTO UserGameDataModel VALUES (7, 300, ?)", {json});
        Restart();
        auto& groups = Own().GetUserData<Groups>(UserDataType::StateCustomizeTiles);
        EXPECT_TRUE(groups.empty());
        EXPECT_EQ(Lines.Count("user data error"), 1) << json;
        Lines.Taken();
        groups.push_back({"Statue", CustomizeStyle::Gold, {}, 1});
        for (int i = 0; i < 2; i++) Own().SaveUserData(UserDataType::StateCustomizeTiles);
        EXPECT_EQ(Lines.Count("was kept as"), 1) << json;
        Restart();
        EXPECT_EQ(Own().GetUserData<Groups>(UserDataType::StateCustomizeTiles).size(), 1);
    }
    EXPECT_TRUE(std::filesystem::exists(Folder / "StateCustomizeTiles.json.damaged2"));
}

TEST_F(Configuration, IsTheShippedOneOnlyWhenThatIsNewer) {
    for (auto [stored, chosen] : {std::pair(5, 6), {6, 6}, {7, 7}}) {
        Store(ConfigType::Offers, Offers(stored));
        ConfigProvider configs = ReadAnew();
        const auto* offers = configs.GetConfig<CompositeOfferConfigModel>(ConfigType::Offers);
        EXPECT_EQ(offers->Version, chosen);
        EXPECT_EQ(offers == &Shipped.Offers, stored < 6);
        Store(ConfigType::Offers, Offers(9));
        EXPECT_EQ(offers, configs.GetConfig<CompositeOfferConfigModel>(ConfigType::Offers));
    }
    Store(ConfigType::Offers, "{broken");
    ConfigProvider configs = ReadAnew();
    EXPECT_EQ(configs.GetConfig<CompositeOfferConfigModel>(ConfigType::Offers), &Shipped.Offers);
    EXPECT_EQ(Lines.Count("Convertation to CompositeOfferConfigModel config error"), 1);
}

TEST_F(Configuration, ThatIsBrokenOrOlderGivesWayToTheOneInTheShippedDatabase) {
    DatabaseReader row = Get<Database>().Select("SELECT Json FROM ConfigDatabaseModel WHERE ConfigType = 70");
    ASSERT_TRUE(row.Next());
    auto shipped = Get<IJsonConverter>().Deserialize<UpgradeShopConfig>(row.Value(0).AsText());
    Get<IUserSettingsProvider>().SetConfigVersion("v1");
    for (const char* stored : {R"({"Version": []})", R"({"Version":-1,"UpgradeShopModels":[]})"}) {
        Store(ConfigType::UpgradeShop, stored);
        ConfigProvider configs = ReadAnew();
        const auto* shop = configs.GetConfig<UpgradeShopConfig>(ConfigType::UpgradeShop);
        ASSERT_TRUE(shop) << stored;
        EXPECT_EQ(shop->Version, shipped->Version) << stored;
    }
}

TEST_F(Configuration, MayHaveNoShippedOne) {
    Get<Database>().Execute("DELETE FROM ConfigDatabaseModel WHERE ConfigType = 10");
    auto& configs = Get<IConfigProvider>();
    EXPECT_FALSE(configs.GetConfig<GlobalMetaQuestChainDataModel>(ConfigType::GlobalMetaQuestChain));
    Store(ConfigType::GlobalMetaQuestChain, R"({"Districts":[{"District":2}]})");
    const auto* chain = configs.GetConfig<GlobalMetaQuestChainDataModel>(ConfigType::GlobalMetaQuestChain);
    ASSERT_TRUE(chain);
    EXPECT_EQ(chain->Districts.at(0).District, DistrictType::CookingCity);
}
