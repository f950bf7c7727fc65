#include "engine/base/numbers.h"

#include <gtest/gtest.h>
#include <limits>

TEST(Numbers, RoundHalvesToTheEvenNeighbour) {
    EXPECT_EQ(RoundHalfToEven(0.5), 0);
    EXPECT_EQ(RoundHalfToEven(1.5), 2);
    EXPECT_EQ(RoundHalfToEven(-2.5), -2);
    EXPECT_EQ(RoundHalfToEven(2.51), 3);
    EXPECT_EQ(RoundHalfToEven(2.25, 1), 2.2);
    EXPECT_EQ(RoundHalfToEven(2.75, 1), 2.8);
    EXPECT_EQ(RoundHalfToEven(4.999, 2), 5);
    EXPECT_EQ(RoundHalfToEven(1e300, 15), 1e300);
}

TEST(Numbers, StayInsideTheirLimits) {
    constexpr double Endless = std::numeric_limits<double>::infinity();
    EXPECT_EQ(Truncate(-1.9), -1);
    EXPECT_EQ(Truncate(Endless), std::numeric_limits<int>::max());
    EXPECT_EQ(Truncate(-Endless), std::numeric_limits<int>::min());
    EXPECT_EQ(Truncate(std::numeric_limits<double>::quiet_NaN()), 0);
    EXPECT_EQ(Clamp01(-0.1f), 0);
    EXPECT_EQ(Clamp01(1.1f), 1);
}

TEST(Numbers, HashesStayTheSame) {
    EXPECT_EQ(HashOf(""), static_cast<int32_t>(0x811C9DC5));
    EXPECT_EQ(HashOf("foobar"), static_cast<int32_t>(0xBF9CF968));
}

TEST(Numbers, AreReadOnlyFromWholeTexts) {
    EXPECT_EQ(ReadWhole("-12"), -12);
    for (const char* text : {"", " 1", "1x", "1.5", "2147483648"}) EXPECT_FALSE(ReadWhole(text)) << text;
}
