#include "tools/content/city.h"

#include "engine/base/text.h"
#include "engine/data/files.h"
#include "tools/content/problems.h"

#include <gtest/gtest.h>

namespace {

const std::string Assets = PROJECT "/assets";

/// The town as it is, or with something that designers have changed in its plan.
TileMapDistrictModel MakeTown(Problems& problems, const std::string& from = {}, const std::string& to = {}) {
    std::string text = ReadFile(Assets + "/city/CookingCity.json");
    EXPECT_NE(text.find(from), std::string::npos) << from;
    TileMapDistrictModel map;
    problems.Try([&] {
        JsonDocument plan(from.empty() ? text : ReplaceAll(text, from, to), "CookingCity.json");
        map = MakeCity(plan.Root(), DistrictType::CookingCity, Assets, problems);
    });
    return map;
}

} // namespace

TEST(City, HasAllHousesOfTheStory) {
    Problems problems;
    TileMapDistrictModel map = MakeTown(problems);
    EXPECT_EQ(problems.All(), std::vector<std::string>());
    struct Case {
        const char* Name;
        int MaxState;
        size_t Styles;
        TileTapAnimation Door;
    };
    for (auto [name, maxState, styles, door] :
         {Case{"Pancakes", 2, 0, TileTapAnimation::PancakesNextLevel},
          Case{"Hawaii", 2, 0, TileTapAnimation::HawaiiNextLevel}, Case{"Bakery", 2, 0, TileTapAnimation::None},
          Case{"ClockTower", 2, 3, TileTapAnimation::None}, Case{"ClockTowerRubbish", 1, 0, TileTapAnimation::None},
          Case{"SeafoodFence", 1, 0, TileTapAnimation::None}}) {
        SCOPED_TRACE(name);
        const StateTileGroupHolder* group = map.FindGroup(name);
        ASSERT_TRUE(group);
        EXPECT_EQ(group->MaxState, maxState);
        EXPECT_EQ(group->AvailableStyles.size(), styles);
        ASSERT_EQ(group->StateTiles.size(), 1);
        const std::vector<TileStateModel>& states = group->StateTiles[0].StatesModel;
        ASSERT_EQ(states.size(), maxState + 1);
        EXPECT_EQ(states.back().TileModel.TapAnimation, door);
        EXPECT_EQ(states.back().CustomizeTileModels.size(), styles);
    }
    EXPECT_FALSE(map.FindGroup("SeafoodRubbish")); // it lies in the water
}

TEST(City, MistakesInThePlanAreToldWithTheirPlace) {
    struct Case {
        const char *From, *To, *Told;
    };
    for (auto [from, to, told] : {
             Case{R"("statue": )", R"("statute": )", "Things.statute: there is no picture \"statute\" of the city"},
             Case{R"("plaza-1": )", R"("plaza-9": )", "Ground.plaza-9: there is no picture of ground \"plaza-9\""},
             Case{R"("Door": [18, 56])", R"("Door": [18, 86])", "the cell [18, 86] lies outside of the town"},
             Case{R"("Door": [18, 56])", R"("Door": [20, 56])", "nobody can reach the door of Bakery"},
             Case{R"("Exit": [57, 84])", R"("Exit": [58, 84])", "the cell [58, 84] lies outside of the town"},
             Case{R"([[14, 65], [23, 67])", R"([[14, 65], [-1, 67])", "Spawn[1]: the cell [-1, 67] lies outside"},
             Case{R"("rubbish-1": [23, 50])", R"("rubbish-1": [23, 51])", "nobody can reach the door of Pancakes"},
             Case{R"("Name": "TeaHouse")", R"("Name": "TeeHouse")", "there is no picture \"TeeHouse-0\" of the city"},
             Case{R"("house-7": [[)", R"("house-7": [[13,20],[)", "people would walk through the house at [13, 20]"},
             Case{R"("T": "TropicBar")", R"("U": "TropicBar")", "there is no part \"T\" of the town"},
             Case{R"("Size": [58, 86])", R"("Size": [58, 87])", "87 rows were expected"},
             Case{R"("park-3": [[51,73]])", R"("park-3": [[51]])", "a cell is written [X, Z]"},
         }) {
        Problems problems;
        MakeTown(problems, from, to);
        std::string all = fmt::format("{}", fmt::join(problems.All(), "\n"));
        EXPECT_NE(all.find(told), std::string::npos) << told << "\n is not told, but:\n" << all;
        EXPECT_NE(all.find("CookingCity.json, line "), std::string::npos) << all;
    }
}
