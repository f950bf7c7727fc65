#include "engine/base/value_map.h"

#include <gtest/gtest.h>

TEST(ValueMap, NestsAndKeepsTheOrderOfAdding) {
    ValueMap pack{{"stars", 3}, {"time", 41.5f}, {"first", true}, {"boosters", ValueList{"Freezing", 2, ValueMap{}}}};
    ValueMap event{{"Burgers_0042", ValueMap{{"win", pack}}}};
    pack["level"] = "Burgers_0042";
    pack["stars"] = 2;

    std::string keys, texts;
    for (const auto& [key, value] : pack) {
        keys += key + " ";
        texts += value.ToString() + " ";
    }
    EXPECT_EQ(keys, "stars time first boosters level ");
    EXPECT_EQ(texts, "2 41.5 True  Burgers_0042 ");

    const ValueMap* win = event.At("Burgers_0042").As<ValueMap>();
    ASSERT_TRUE(win);
    const ValueMap* sent = win->At("win").As<ValueMap>();
    ASSERT_TRUE(sent);
    EXPECT_EQ(*sent->At("stars").As<int>(), 3);
    EXPECT_EQ(sent->At("stars").As<float>(), nullptr);
    EXPECT_EQ(sent->At("boosters"), (ValueList{"Freezing", 2, ValueMap{}}));
    EXPECT_FALSE(*sent == pack);
}
