// A sample of what the program "levels" proves for all of them: whoever plays well wins, and slow hands are stopped by
// hard levels only.
#include "tests/game/kitchen/simulated_kitchen.h"
#include "tools/playing/level_trial.h"

namespace {

struct ProvenLevels : SimulatedKitchen, testing::WithParamInterface<int> {
    std::unique_ptr<KitchenLevelModel> Proven =
        Get<IKitchenLevelModelProvider>().GetKitchenLevelModelByNumber(DistrictType::CookingCity, GetParam());

    int WinsOf(const TrialPlayer& player, int games) {
        int wins = 0;
        for (int seed = 1; seed <= games; seed++) {
            TrialPlayer who = player;
            who.Seed = static_cast<uint64_t>(seed);
            wins += TryLevel(Silent, *Proven, who).IsWon ? 1 : 0;
        }
        return wins;
    }
};

} // namespace

// With some leeway: small changes of the rules need no new levels at once.
TEST_P(ProvenLevels, AreWonByGoodPlayersFirstOfAll) {
    constexpr int Games = 20;
    EXPECT_GE(WinsOf({.Skill = 0.9f}, Games), 12);
    if (Proven->Difficulty == LevelDifficulty::Normal || GetParam() <= LastLevelWithoutUpgrades)
        EXPECT_GE(WinsOf({.Skill = 0.2f}, Games), 4);
    else
        EXPECT_LE(WinsOf({.Skill = 0.2f}, Games), 8);
    EXPECT_EQ(WinsOf({.Skill = std::nullopt}, 1), 0);
    if (GetParam() <= LastLevelWithoutUpgrades) EXPECT_GE(WinsOf({.Skill = 0.6f, .BuysNothing = true}, Games), 8);
}
INSTANTIATE_TEST_SUITE_P(Sample, ProvenLevels, testing::Values(1, 5, 10, 15, 16, 37, 54, 70, 88, 105, 127, 150));
