#include "tools/content/configuration.h"
#include "tools/content/documents.h"
#include "tools/content/levels.h"
#include "tools/content/pictures.h"
#include "tools/content/problems.h"
#include "tools/content/texts.h"
#include "tools/content/upgrade_shop.h"

#include "engine/base/text.h"
#include "engine/data/files.h"
#include "engine/data/temporary_folder.h"

#include <gtest/gtest.h>

namespace {

const std::string Assets = PROJECT "/assets/";

/// The problems of a kitchen and its levels in which designers have changed something.
std::string ProblemsWith(const std::string& kitchen, const std::string& from, const std::string& to) {
    std::string file = kitchen + ".json";
    std::string kitchenText = ReadFile(Assets + "kitchens/" + file), levelText = ReadFile(Assets + "levels/" + file);
    EXPECT_NE((kitchenText + levelText).find(from), std::string::npos) << from;
    Problems problems;
    problems.Try([&] {
        JsonDocument kitchens(ReplaceAll(kitchenText, from, to), "kitchens/" + file);
        JsonDocument levels(ReplaceAll(levelText, from, to), "levels/" + file);
        Kitchen made(kitchens.Root(), Assets + "templates", problems);
        MakeLevels(levels.Root(), {}, made, problems);
    });
    return fmt::format("{}", fmt::join(problems.All(), "\n"));
}

} // namespace

TEST(Content, MistakesOfDesignersAreToldWithTheirPlace) {
    struct Case {
        const char *Kitchen, *From, *To, *Told;
    };
    for (auto [kitchen, from, to, told] : {
             Case{"Pancakes", R"("Gives": "SyropPancakes")", R"("Gives": "SirupPancakes")",
                  "kitchens/Pancakes.json, line"},
             Case{"Pancakes", R"("Gives": "DoughPancakes")", R"("Gives": "GlassPancakes")",
                  "nothing in this kitchen makes PancakePancakes"},
             Case{"Burgers", R"("Holds": ["BurgerBunBurgers"], "Serves": true)", R"("Holds": ["BurgerBunBurgers"])",
                  "there is no place from which BurgerBunBurgers could be served"},
             Case{"Burgers", R"("Name": "CheeseHolderBurgers")", R"("Name": "MustardHolderBurgers")",
                  "this appliance stands there already"},
             Case{"Pancakes", R"([["DoughPancakes", "PancakePancakes"]])", "[[]]", "what goes in and what comes out"},
             Case{"Pancakes", R"("Slots": [1, 2, 3])", R"("Slots": [])", "it needs Slots"},
             Case{"Pancakes", R"("Slots": [1, 2, 3])", R"("Slots": [1, 2, 5])", "PanPancakes.json has only 3 places"},
             Case{"Pancakes", R"("Slots": [2, 3, 4])", R"("Slots": [2, 3])",
                  "its grade 3 is sold, but changes nothing that a player sees there"},
             // The window tells how long a pan needs, not what it earns or when it burns.
             Case{"Hawaii", R"("Slots": [2, 3, 4], "Seconds": [5, 3, 2])", R"("Slots": [2], "Seconds": [5])",
                  "its grade 2 is sold, but changes nothing that a player sees there"},
             Case{"Burgers", R"("Card": "PlatesBurgers", )", "", "the upgrade shop has 10 cards, but only 9 places"},
             Case{"Pancakes", R"("Card": "ToppingsPancakes", "Gives": "SyropPancakes", "Reward": [4, 5, 6])",
                  R"("Card": "ToppingsPancakes", "Gives": "SyropPancakes", "Reward": [4, 5, 7])",
                  "it shares its card with BowlChocolatePancakes, but not its Reward"},
             Case{"Pancakes", R"("Card": "ToppingsPancakes", "Gives": "SyropPancakes")",
                  R"("Card": "ToppingsPancakes", "Prices": [0, 5, 9], "Gives": "SyropPancakes")",
                  "its card has those of BowlChocolatePancakes"},
             Case{"Pancakes", R"([0, 1, 2], "Prices": [0, )", R"([0, 1, 2], "Prices": [9, )",
                  "Prices of its 3 grades were expected"},
             Case{"Pancakes", R"("Card": "ToppingsPancakes")", R"("Card": "PanPancakes")",
                  "this card belongs to one appliance alone"},
             Case{"Seafood", R"("FishReadySeafood", "FishSpoiledSeafood")",
                  R"("FishReadySeafood", "ShrimpsSpoiledSeafood")", "ShrimpsSpoiledSeafood comes out of two things"},
             Case{"Burgers", R"("CutletBowlBurgers", "GrillCutletBurgers", "BurgerHolderBurgers", )",
                  R"("CutletBowlBurgers", "GrillCutletBurgers", )", "but the player has nothing to serve it from"},
             Case{"IceCream", R"("ContainerGreenIceCream", "ContainerBlueIceCream",)", R"("ContainerGreenIceCream",)",
                  "visitors order CookedBallBlueIceCream, but nothing gives what it is made of"},
             Case{"Burgers", R"([[["BurgerBunBurgers", "ReadyCutletBurgers"]]])",
                  R"([[["BurgerBunBurgers", "ReadyCutletBurgers", "CheeseBurgers"]]])",
                  "levels/Burgers.json, line 8, Levels[0]: one of the Orders cannot be cooked"},
             Case{"Burgers", R"("New": ["GreenHolderBurgers"])", R"("New": ["CheeseHolderBurgers"])",
                  "CheeseHolderBurgers has come before"},
             Case{"Burgers", R"("New": ["GreenHolderBurgers"], )", "", "no level brings GreenHolderBurgers"},
             Case{"Burgers", R"("Goal": "Likes")", R"("Goal": "Hearts")", "Hearts"},
         })
        EXPECT_NE(ProblemsWith(kitchen, from, to).find(told), std::string::npos)
            << told << "\n is not told for " << from << " -> " << to << ", but:\n"
            << ProblemsWith(kitchen, from, to);
}

TEST(Content, LevelsBesideTheStoryHaveAppliancesOfTheirOwnAndNoStar) {
    auto make = [](const char* level, Problems& problems) {
        JsonDocument kitchens = JsonDocument::OfFile(Assets + "kitchens/Pancakes.json"),
                     levels = JsonDocument::OfFile(Assets + "levels/Pancakes.json"),
                     road(fmt::format(R"({{"FirstNumber": 100007, "Levels": [{{"Target": 90, {}}}]}})", level), "road");
        Kitchen kitchen(kitchens.Root(), Assets + "templates", problems);
        return MakeLevels(levels.Root(), ReadAlternativeLevels(road.Root()), kitchen, problems).Alternatives;
    };
    Problems none;
    std::vector<KitchenLevelModel> made =
        make(R"("Like": 12, "Without": ["JuicePancakes"], "Grade": 2, "Grades": {"PanPancakes": 3})", none);
    ASSERT_EQ(made.size(), 1u) << fmt::format("{}", fmt::join(none.All(), "\n"));
    EXPECT_EQ(made[0].LevelNumber, "100007");
    EXPECT_EQ(made[0].LevelType, LevelType::Alternative);
    EXPECT_TRUE(made[0].MetaData.Reward.empty());
    std::map<KitchenDishware, int> grades;
    for (const DishwareDescriptor& one : *made[0].MetaData.SetUpDishwareInfo) grades[one.Dishware] = one.Grade;
    EXPECT_EQ(grades.size(), 7u) << "all but the juice";
    EXPECT_EQ(grades[KitchenDishware::BowlPancakes], 2);
    EXPECT_EQ(grades[KitchenDishware::PanPancakes], 3);

    for (auto [level, told] :
         {std::pair{R"("Like": 2, "Without": ["BowlButterPancakes"])", "does not stand in level 2"},
          {R"("Like": 2, "Grade": 4)", "has no grade 4"},
          {R"("Like": 2, "New": ["BowlButterPancakes"])", "only levels of the story"}}) {
        Problems problems;
        make(level, problems);
        EXPECT_NE(fmt::format("{}", fmt::join(problems.All(), "\n")).find(told), std::string::npos) << told;
    }
}

TEST(Content, ConfigurationMeansWhatItSays) {
    namespace fs = std::filesystem;
    TemporaryFolder changed;
    for (const char* folder : {"config", "documents"})
        fs::copy(Assets + folder, changed / folder, fs::copy_options::recursive);
    for (const char* folder : {"templates", "sounds"}) fs::create_directory_symlink(Assets + folder, changed / folder);
    auto problems = [&] {
        Problems found;
        CheckConfiguration(changed / ".", found);
        JsonDocument json = JsonDocument::OfFile(Assets + "kitchens/Burgers.json");
        CheckPictures(Kitchen(json.Root(), Assets + "templates", found).Source(), json.Root(), changed / ".", found);
        return fmt::format("{}", fmt::join(found.All(), "\n"));
    };
    EXPECT_EQ(problems(), "");

    struct Case {
        const char *File, *From, *To, *Told;
    };
    for (auto [file, from, to, told] : {
             Case{"boosters", R"("NoSpoil")", R"("NoSpoill")",
                  R"(line 6, BoosterConfigs[1].Type: KitchenBoosterType has no value "NoSpoill")"},
             Case{"double-click", "Delay", "Dealy", R"(line 2, Dealy: DoubleClickConfig has no field "Dealy")"},
             Case{"contracts/City", R"("Count": )", R"("Count": 0.)", "a whole number was expected"},
             Case{"gems-shop", R"("Id": "gems_jar")", R"("Id": "gems_box")", R"(there is another product "gems_box")"},
             Case{"gems-shop", R"("BasePrice": 9.99)", R"("BasePrice": 0)", "Products[3]: a product needs a price"},
             Case{"gems-shop", R"("Type": "JarGems")", R"("Type": "None")", "no item of the shop has this type"},
             Case{"gems-shop", R"("ShopItemType": "JarGems")", R"("ContractType": "GemsToCoins")",
                  "its contract has a price of its own"},
             Case{"music", "music/Burger", "music/Burgers", R"(there is no asset "sounds/music/Burgers")"},
             Case{"restaurant-icons", "Chinese/icon", "China/icon", R"(there is no asset "kitchens/China/icon")"},
             Case{"windows/Core", "windows/pause", "windows/pauses", R"(there is no template "windows/pauses")"},
             Case{"scenes", R"("SceneName": "Meta")", R"("SceneName": "Town")", R"(template of the scene "Town")"},
             Case{"sounds", R"("GroupName": "Tips")", R"("GroupName": "Tip")", R"(there is no group of sounds "Tip")"},
             Case{"text-styles", R"("Font": "Title")", R"("Font": "Titel")", R"(there is no font "Titel")"},
             Case{"tournament-boats", R"("MaxWins": 5)", R"("MaxWins": 20)", "Active crossing with HighActive"},
             Case{"../documents/GameEventsStagesRewards", R"("Name": 10)", R"("Name": 20)",
                  "IceCream is missing: without stages"},
             Case{"event-greetings", R"("Name": "IceCream")", R"("Name": "CookieJar")",
                  "IceCream is missing: without greetings"},
             Case{"resources", R"("GameEventType": "IceCream")", R"("GameEventType": "CookieJar")",
                  "IceCream is missing: without its catalogues"},
             Case{"ingredients/Burgers", R"("ColaBurgers")", R"("MustardBurgers")", "no template shows ColaBurgers"},
             Case{"ingredients/Burgers", "dishes/Cola", "dishes/Fries", "dishes/Fries has no picture of ColaBurgers"},
         }) {
        std::string path = changed / fmt::format("config/{}.json", file).c_str(), before = ReadFile(path);
        ASSERT_NE(before.find(from), std::string::npos) << from;
        WriteFile(path, ReplaceAll(before, from, to));
        std::string found = problems();
        EXPECT_NE(found.find(fs::path(file).filename().string() + ".json, line"), std::string::npos) << found;
        EXPECT_NE(found.find(told), std::string::npos) << told << "\n is not told, but:\n" << found;
        WriteFile(path, before);
    }
    fs::rename(changed / "config/combo.json", changed / "config/combos.json");
    EXPECT_NE(problems().find("combos.json: nothing in the game reads this file"), std::string::npos);
}

TEST(Content, TemplatesNameStylesThatExist) {
    TemporaryFolder project;
    for (const char* folder : {"config", "templates"}) std::filesystem::create_directories(project / folder);
    WriteFile(project / "config/text-styles.json", R"({"Title": {}})");
    auto problemsWith = [&](const char* piece) {
        WriteFile(project / "templates/window.json", piece);
        Problems found;
        CheckTemplates(project / "", found);
        return fmt::format("{}", fmt::join(found.All(), "\n"));
    };
    EXPECT_EQ(problemsWith(R"({"UiRect": {}, "Label": {"Style": "Title"}})"), "");
    for (const char* piece :
         {R"({"Children": [{"Name": "A", "UiRect": {}, "Label": {"Style": "Titel"}}]})",
          R"({"UiRect": {}, "Label": {}, "TextDifficultyViewElement": {"Looks": {"Hard": "Titel"}}})"})
        EXPECT_NE(problemsWith(piece).find("there is no text style \"Titel\""), std::string::npos) << piece;
}

TEST(Content, DishesBecomeGraphsWithEveryOrderOfTheirIngredients) {
    Problems problems;
    JsonDocument json = JsonDocument::OfFile(Assets + "kitchens/Hawaii.json");
    Kitchen kitchen(json.Root(), Assets + "templates", problems);
    ASSERT_TRUE(problems.All().empty());
    const RecipeGraphData& plate = *kitchen.Model().Recipes.Find(KitchenIngredient::RiceHawaii);
    auto nodeOf = [](const auto& nodes, KitchenIngredient ingredient) {
        return std::find_if(nodes.begin(), nodes.end(), [&](auto& node) { return node.Ingredient == ingredient; });
    };
    // Rice alone is no dish; with meat it is one, and an egg may come before the meat or after it.
    const MainIngredientNodeData& rice = plate.MainIngredients[0];
    EXPECT_FALSE(rice.CanBeEndOfChain);
    EXPECT_FALSE(rice.HasInputPrevNode);
    EXPECT_TRUE(nodeOf(plate.MainIngredients, KitchenIngredient::ReadyMeatHawaii)->CanBeEndOfChain);
    EXPECT_EQ(rice.OutputConnections[0].Connections.size(), 6u);
    // Meat is fried twice: raw, half done, ready. Nothing can be added to it in between.
    auto half = nodeOf(plate.SubRecipesIngredients, KitchenIngredient::HalfDoneMeatHawaii);
    auto raw = nodeOf(plate.SubRecipesIngredients, KitchenIngredient::RawMeatHawaii);
    EXPECT_EQ(raw->OutputConnections[0].Connections, std::vector{half->GUID});
    EXPECT_TRUE(half->UseDoubleCooking);
    EXPECT_FALSE(raw->HasInputPrevNode);
    // What is cooked pays twice: 2 for each side and once more for the whole, in the coins of this restaurant.
    auto priceAt = [&](int grade) {
        return kitchen.PriceOf({KitchenIngredient::ReadyMeatHawaii}, [grade](KitchenDishware) { return grade; });
    };
    EXPECT_EQ(priceAt(1) % 3, 0);
    EXPECT_LT(priceAt(1), priceAt(2));
}

TEST(Content, CardsOfTheUpgradeShopHaveNamesOfTheirOwn) {
    UpgradeShopConfig shops;
    auto add = [&](KitchenNameType kitchen, const char* name) {
        UpgradeDishwareModel card;
        card.UpgradeName = name;
        shops.UpgradeShopModels.push_back({kitchen, {card}});
    };
    add(KitchenNameType::Pancakes, "PanPancakes");
    add(KitchenNameType::Burgers, "PanPancakes");
    Problems problems;
    CheckNamesOfUpgrades(shops, Assets, problems);
    ASSERT_EQ(problems.All().size(), 2u);
    EXPECT_EQ(problems.All()[0], "two cards of the upgrade shops have the name PanPancakes");
    EXPECT_NE(problems.All()[1].find(R"("Dishware/dishware.2.panPancakes" is missing)"), std::string::npos);
}

TEST(Content, CalendarsAreWrittenOutAndTheirPeriodsNeverTouch) {
    auto make = [](const char* week, const char* first = "2026-01-05") {
        return MakeDocument(JsonDocument(fmt::format(R"({{"Version": 2, "Dates": {{"EveryWeek": {}, "Weeks": 2,
            "FirstWeek": "{}", "Names": ["A", "B"]}}}})",
                                                     week, first),
                                         "test")
                                .Root());
    };
    EXPECT_EQ(
        make(R"([{"Day": "Friday", "Hour": 8, "Days": 2}])"),
        R"({"Version":2,"Dates":[{"A":{"dateTime":"2026-01-09T08:00:00Z"},"B":{"dateTime":"2026-01-11T08:00:00Z"}},)"
        R"({"A":{"dateTime":"2026-01-16T08:00:00Z"},"B":{"dateTime":"2026-01-18T08:00:00Z"}}]})");
    std::string inTurn = make(R"([{"Day": "Friday", "Days": 2}], "InTurn": {"Way": ["left", "right"]})");
    EXPECT_NE(inTurn.find(R"("Way":"left"},)"), std::string::npos) << inTurn;
    EXPECT_TRUE(inTurn.ends_with(R"("Way":"right"}]})")) << inTurn;
    for (const char* touching :
         {R"([{"Day": "Friday", "Days": 7}])", R"([{"Day": "Monday", "Days": 3}, {"Day": "Thursday", "Days": 1}])"})
        EXPECT_THROW(make(touching), JsonError) << touching;
    for (const char* noMonday : {"2026-01-06", "5 Januar"})
        EXPECT_THROW(make(R"([{"Day": "Friday", "Days": 2}])", noMonday), JsonError) << noMonday;
}

TEST(Content, TextsAreCompleteInAllLanguages) {
    TemporaryFolder project;
    for (const char* folder : {"assets/texts", "assets/templates", "assets/config", "game"})
        std::filesystem::create_directories(project / folder);
    WriteFile(project / "assets/texts/en.json", R"({"wnd.a": "{x} coins", "wnd.b.title": "Hello", "wnd.c": "C"})");
    WriteFile(project / "assets/texts/ru.json", R"({"wnd.a": "монет", "wnd.b.title": ""})");
    WriteFile(project / "assets/templates/shop.json", R"({"Label": {"Key": "wnd.d"}})");
    WriteFile(project / "assets/config/shop.json", R"({"Rows": [{"LocalizationKey": "wnd.f"}]})");
    WriteFile(project / "game/shop.cpp", R"(Text("wnd.a"); Text("wnd.b." + name); Text("wnd.{0}.title");
Text("wnd.e"); Text("wnd.x." + name);)");
    Problems problems;
    CheckTexts(project / "", problems);
    std::string all = fmt::format("{}", fmt::join(problems.All(), "\n"));
    for (const char* told :
         {"other places to fill in", "the text is empty", "\"wnd.c\" is missing", "no text \"wnd.d\"",
          "no text \"wnd.f\"", "line 2: there is no text \"wnd.e\"", "line 2: there is no text \"wnd.x.\""})
        EXPECT_NE(all.find(told), std::string::npos) << told << "\n is not told:\n" << all;
    EXPECT_EQ(problems.All().size(), 7u) << all;
}
