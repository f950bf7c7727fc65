#include "engine/base/enumerations.h"

#include <gtest/gtest.h>

ENUM(TestLoss, None = 0, SpoiledDish = 1, WrongDish = 2, LeftVisitor = 4)

TEST(Enumerations, MakeSetsOfFlags) {
    TestLoss set = TestLoss::SpoiledDish | TestLoss::LeftVisitor;
    EXPECT_TRUE(Has(set, TestLoss::LeftVisitor));
    EXPECT_FALSE(Has(set, TestLoss::LeftVisitor | TestLoss::WrongDish));
    EXPECT_TRUE(Has(set, TestLoss::None));
    EXPECT_EQ(Without(set, TestLoss::LeftVisitor | TestLoss::WrongDish), TestLoss::SpoiledDish);
}
