#include "engine/base/random.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <numeric>
#include <vector>

TEST(Random, GivesTheSameForTheSameSeedOnEveryMachine) {
    Random random(2024);
    std::vector<int> dishes(6);
    std::iota(dishes.begin(), dishes.end(), 0);
    random.Shuffle(dishes);
    EXPECT_EQ(dishes, (std::vector{0, 1, 4, 3, 5, 2}));
    EXPECT_EQ(random.Below(1000), 405);
    EXPECT_EQ(random.Between(-5, 10), -2.948694944f);
    EXPECT_EQ(random.Direction(), (Vector2{0.2793571651f, -0.9601872563f}));
}

TEST(Random, TakesItsSeedFromTheSharedOne) {
    Random::Shared().SetSeed(5);
    Random first, second;
    Random::Shared().SetSeed(5);
    Random again;
    EXPECT_EQ(first.Below(1'000'000), again.Below(1'000'000));
    EXPECT_NE(first.Below(1'000'000), second.Below(1'000'000));
}

TEST(Random, DrawsEachChoiceEquallyOften) {
    Random random(1);
    constexpr int Draws = 60'000, SixthPart = 10'000, ThirdPart = 20'000;
    std::vector<int> counts(6);
    for (int i = 0; i < Draws; i++) random.Pick(counts)++;
    for (int count : counts) EXPECT_NEAR(count, SixthPart, 400);

    std::vector<int> firstPlaces(3);
    for (int i = 0; i < Draws; i++) {
        std::vector<int> places{0, 1, 2};
        random.Shuffle(places);
        firstPlaces[static_cast<size_t>(places[0])]++;
    }
    for (int count : firstPlaces) EXPECT_NEAR(count, ThirdPart, 500);
}

TEST(Random, KeepsToItsRanges) {
    Random random(7);
    float lowest = 1, highest = 0, sum = 0;
    for (int i = 0; i < 10'000; i++) {
        float number = random.Between(0.25f, 0.75f);
        lowest = std::min(lowest, number);
        highest = std::max(highest, number);
        sum += number;
        EXPECT_NEAR(Length(random.Direction()), 1, 0.000001);
    }
    EXPECT_GE(lowest, 0.25f);
    EXPECT_LE(highest, 0.75f);
    EXPECT_NEAR(sum / 10'000, 0.5f, 0.01f);
    EXPECT_EQ(random.Between(3, 3), 3);
    EXPECT_THROW(random.Below(0), std::invalid_argument);
}
