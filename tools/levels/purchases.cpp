#include "tools/levels/purchases.h"

#include "engine/base/random.h"
#include "game/level/upgrades/upgrade_shop_config.h"
#include "tools/levels/all_trials.h"

#include <algorithm>
#include <cmath>
#include <set>

namespace {

constexpr float Usual = 0.6f;
constexpr int BestGrade = 3;
// What does not look good is played again, each time twice as often, until it is certain.
constexpr int Rounds = 6;
constexpr float Certainty = 4; // standard deviations
/// So many times as often he must win with what he has bought: nobody notices a tenth.
constexpr float WithOneMore = 0.9f, WithWhateverHeLiked = 1.0f / 3;

/// What a player has of a card of the shop.
struct OwnedCard {
    std::string Name;
    std::set<KitchenDishware> Appliances{};
    int RecommendedGrade = 0;
};

std::vector<std::vector<OwnedCard>> CardsOf(const std::vector<KitchenLevelModel>& levels) {
    PassingPlayer player;
    auto& shops = player.Services().Get<IUpgradeShopGradeInfoModelProvider>();
    std::vector<std::vector<OwnedCard>> all;
    for (const KitchenLevelModel& level : levels) {
        std::vector<OwnedCard>& cards = all.emplace_back();
        for (const UpgradeDishwareModel& upgrade : shops.GetKitchenUpgradeShopModel(level.Kitchen)->Upgrades) {
            OwnedCard card{upgrade.UpgradeName};
            for (const UpgradeDishwareCommandsModel& sold : upgrade.UpgradedCommands)
                for (const DishwareDescriptor& owned : *level.MetaData.RecommendedDishwareInfo)
                    if (owned.Dishware == sold.Dishware) {
                        card.Appliances.insert(owned.Dishware);
                        card.RecommendedGrade = std::max(card.RecommendedGrade, owned.Grade);
                    }
            if (!card.Appliances.empty()) cards.push_back(std::move(card));
        }
    }
    return all;
}

using Grades = std::vector<std::pair<KitchenDishware, int>>;

void Give(Grades& grades, const OwnedCard& card, int grade) {
    for (KitchenDishware appliance : card.Appliances) grades.emplace_back(appliance, grade);
}

/// Two ways to come to the same level.
struct Comparison {
    size_t Level;
    std::string What{};
    Grades Without{}, With{};
    float Fair = WithOneMore;
    int WinsWithout = 0, WinsWith = 0, Games = 0;

    /// Chance alone does not explain it.
    bool IsLoss(float certainty) const {
        auto games = static_cast<float>(Games);
        float expected = Fair * static_cast<float>(WinsWithout);
        float share = (expected + static_cast<float>(WinsWith)) / (2 * games);
        return expected - static_cast<float>(WinsWith) > certainty * std::sqrt(2 * games * share * (1 - share));
    }
};

void Play(const std::vector<KitchenLevelModel>& levels, std::vector<Comparison>& comparisons, int seeds) {
    std::vector<PlannedTrial> plan;
    for (const Comparison& one : comparisons)
        for (const Grades* grades : {&one.Without, &one.With})
            for (int seed = 1; seed <= seeds; seed++)
                plan.push_back(
                    {one.Level, {.Skill = Usual, .Seed = static_cast<uint64_t>(one.Games + seed), .Grades = *grades}});
    std::vector<LevelTrial> trials = PlayAll(levels, plan);
    auto trial = trials.begin();
    for (Comparison& one : comparisons) {
        for (int* wins : {&one.WinsWithout, &one.WinsWith})
            for (int seed = 0; seed < seeds; seed++) *wins += (trial++)->IsWon ? 1 : 0;
        one.Games += seeds;
    }
}

/// Tells the losses. True: there are none.
bool Tell(const std::vector<KitchenLevelModel>& levels, std::vector<Comparison> comparisons, int seeds) {
    size_t all = comparisons.size();
    for (int round = 0, games = seeds; round < Rounds; round++, games *= 2) {
        Play(levels, comparisons, games);
        std::erase_if(comparisons, [](const Comparison& one) { return !one.IsLoss(0); });
    }
    std::erase_if(comparisons, [](const Comparison& one) { return !one.IsLoss(Certainty); });
    for (const Comparison& one : comparisons)
        fmt::print("level {}: with {} {} of {} games are won, without it {}\n", levels[one.Level].LevelNumber, one.What,
                   one.WinsWith, one.Games, one.WinsWithout);
    fmt::print("{} of {} purchases make a level harder\n", comparisons.size(), all);
    return comparisons.empty();
}

/// Raises cards by chance, so many grades in all.
Comparison Draw(size_t level, const std::vector<OwnedCard>& cards, std::vector<int> grades, int raises,
                Random& random) {
    Comparison drawn{.Level = level, .Fair = WithWhateverHeLiked};
    while (raises-- > 0) {
        std::vector<int*> open;
        for (int& grade : grades)
            if (grade < BestGrade) open.push_back(&grade);
        if (open.empty()) break;
        ++*random.Pick(open);
    }
    for (size_t i = 0; i < cards.size(); i++) {
        Give(drawn.With, cards[i], grades[i]);
        drawn.What += fmt::format("{} {}, ", cards[i].Name, grades[i]);
    }
    return drawn;
}

} // namespace

bool TellPurchases(const std::vector<KitchenLevelModel>& levels, int seeds) {
    std::vector<Comparison> comparisons;
    std::vector<std::vector<OwnedCard>> cards = CardsOf(levels);
    for (size_t level = 0; level < levels.size(); level++) {
        bool isEarly = std::stoi(levels[level].LevelNumber) <= LastLevelWithoutUpgrades;
        Grades nothing; // bought
        for (const OwnedCard& card : cards[level]) Give(nothing, card, 1);
        for (const OwnedCard& card : cards[level]) {
            for (int grade = 2; grade <= BestGrade; grade++) {
                Comparison& one = comparisons.emplace_back(
                    Comparison{.Level = level, .What = fmt::format("grade {} of {}", grade, card.Name)});
                Give(one.Without, card, grade - 1);
                Give(one.With, card, grade);
            }
            if (!isEarly) continue;
            Comparison& first = comparisons.emplace_back(
                Comparison{level, fmt::format("{} as the first purchase", card.Name), nothing, nothing});
            Give(first.With, card, 2);
        }
    }
    return Tell(levels, std::move(comparisons), seeds);
}

bool TellDrawnPurchases(const std::vector<KitchenLevelModel>& levels, int seeds) {
    constexpr int DrawsOfEachKind = 4;
    std::vector<Comparison> comparisons;
    std::vector<std::vector<OwnedCard>> cards = CardsOf(levels);
    for (size_t level = 0; level < levels.size(); level++) {
        if (levels[level].LevelType == LevelType::Proof) continue; // whoever loses a challenge goes on all the same
        Random random(std::stoul(levels[level].LevelNumber));
        std::vector<int> recommended, first(cards[level].size(), 1);
        int bought = 0;
        for (const OwnedCard& card : cards[level]) {
            recommended.push_back(card.RecommendedGrade);
            bought += card.RecommendedGrade - 1;
        }
        int left = static_cast<int>(first.size()) * (BestGrade - 1) - bought;
        // A hard level may ask for what the shop recommends.
        bool isHard = levels[level].Difficulty != LevelDifficulty::Normal;
        for (int draw = 0; draw < DrawsOfEachKind; draw++) {
            if (left > 0) comparisons.push_back(Draw(level, cards[level], recommended, 1 + random.Below(left), random));
            if (bought > 0 && left > 0 && !isHard)
                comparisons.push_back(Draw(level, cards[level], first, bought, random));
        }
    }
    return Tell(levels, std::move(comparisons), seeds);
}
