// What is left to chance goes the same way again: each test begins with the seed of its program. CMakeLists.txt sets it
// for ctest. A program started by hand takes a new one each time, and a failed test tells which:
//
//     build/release/test_game_kitchen --gtest_random_seed=1078
#include "engine/base/random.h"

#include <cstdio>
#include <gtest/gtest.h>

namespace {

class Seed final : public testing::EmptyTestEventListener {
    static int Number() { return testing::UnitTest::GetInstance()->random_seed(); }
    void OnTestStart(const testing::TestInfo&) override { Random::Shared().SetSeed(static_cast<uint64_t>(Number())); }
    void OnTestEnd(const testing::TestInfo& test) override {
        if (test.result()->Failed()) std::printf("Its seed was %d\n", Number());
    }
};

const bool IsHeard = [] {
    testing::UnitTest::GetInstance()->listeners().Append(new Seed);
    return true;
}();

} // namespace
