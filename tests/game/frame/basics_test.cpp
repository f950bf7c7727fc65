#include "game/frame/basics/auth_info.h"
#include "game/frame/basics/bad_word_filter.h"
#include "game/frame/basics/kitchen_extensions.h"
#include "game/frame/basics/natural_order.h"
#include "game/frame/basics/transliteration.h"
#include "game/frame/basics/versioned_config.h"
#include "game/frame/basics/weighted_choice.h"
#include "game/meta/change_name.h"
#include "game/quests/quest_progress.h"

#include <gtest/gtest.h>
#include <map>

TEST(NaturalOrder, IsThatOfPeople) {
    struct Case {
        const char* Former;
        const char* Latter;
    };
    for (Case one : {Case{"Level2", "Level10"},
                     {"1", "10"},
                     {"a1", "a1b"},
                     {"a1", "a"},
                     {"Level 2 b", "Level2c"},
                     {"ёж", "каша"}}) {
        EXPECT_EQ(HumanStringSorter::InnerCompare(one.Former, one.Latter), -1) << one.Former << " " << one.Latter;
        EXPECT_EQ(HumanStringSorter::InnerCompare(one.Latter, one.Former), 1) << one.Former << " " << one.Latter;
    }
    std::string text = "a";
    EXPECT_EQ(HumanStringSorter::InnerCompare(&text, nullptr), 0);

    std::vector<std::string> levels{"Level10", "Level9", "Level100", "Level1"};
    HumanStringSorter::Sort(levels, [](const std::string& name) { return name; });
    EXPECT_EQ(levels, (std::vector<std::string>{"Level1", "Level9", "Level10", "Level100"}));
}

TEST(Transliteration, WritesWordsForAddresses) {
    EXPECT_EQ(Transliteration::Front("  Борщ  (горячий). «Щи»"), "Borshh-goryachij-SHHi");
    EXPECT_EQ(Transliteration::Front("Объезд Эха", TransliterationType::Gost), "Obezd-EHkha");
    EXPECT_EQ(Transliteration::Back("EH", TransliterationType::Gost), "Є");
    EXPECT_EQ(Transliteration::Back("GOROD"), "ГОРОД");
}

TEST(BadWordFilter, TakesWordsOutAsTheyStand) {
    for (const char* list : {"turnip\r\na+b\r\n\r\nРепа", "turnip\na+b\nРепа\n"}) {
        BadWordFilter filter(list);
        EXPECT_EQ(filter.FilterString("You TurnIp!"), "You !") << list;
        EXPECT_EQ(filter.FilterString("aab a+b"), "aab ") << list; // a word is no pattern
        EXPECT_EQ(filter.FilterString("репарепа"), "") << list;
        EXPECT_EQ(filter.FilterString("Roger"), "Roger") << list;
    }
    EXPECT_EQ(BadWordFilter("").FilterString("turnip"), "turnip");
}

TEST(WeightedChoice, DrawsByTheWeights) {
    struct Dish : IWeightable {
        explicit Dish(float weight) : Mass(weight) {}
        float Weight() const override { return Mass; }
        float Mass;
    } soup(1), cake(3);
    DynamicWeightGenerator<Dish> live({&soup, &cake});
    GeneratorItem<int> fixed({{1, 1.0f}, {2, 3.0f}});
    std::map<const Dish*, int> dishes;
    std::map<int, int> numbers;
    for (int i = 0; i < 4000; i++) {
        dishes[live.Generate()]++;
        numbers[fixed.Generate()]++;
    }
    EXPECT_NEAR(dishes[&cake], 3000, 200);
    EXPECT_NEAR(numbers[2], 3000, 200);
    soup.Mass = 0; // weights may change between two draws
    int soups = 0;
    for (int i = 0; i < 1000; i++) soups += live.Generate() == &soup;
    EXPECT_EQ(soups, 0);

    EXPECT_EQ(DynamicWeightGenerator<Dish>().Generate(), nullptr);
    EXPECT_EQ(GeneratorItem<int>().Generate(), 0);
    EXPECT_THROW(fixed.SetPack(nullptr), std::invalid_argument);
}

TEST(KitchenExtensions, DrawAndShuffle) {
    std::vector<int> none, numbers{1, 2, 3, 4};
    int sum = 0;
    KitchenExtensions::ForEach(numbers, [&](int number) { sum += number; });
    EXPECT_EQ(sum, 10);
    EXPECT_THROW(KitchenExtensions::ForEach(numbers, nullptr), std::invalid_argument);
    EXPECT_EQ(KitchenExtensions::GetRandom(none, true), 0);
    std::vector<int> drawn;
    while (!numbers.empty()) drawn.push_back(KitchenExtensions::GetRandom(numbers, true));
    EXPECT_TRUE(std::is_permutation(drawn.begin(), drawn.end(), std::vector{1, 2, 3, 4}.begin()));
    std::vector<int> shuffled = KitchenExtensions::GetShuffleArray(drawn);
    EXPECT_TRUE(std::is_permutation(drawn.begin(), drawn.end(), shuffled.begin()));
    EXPECT_EQ(StringExtension::LowercaseFirst("ЁЖ"), "ёЖ");
    EXPECT_EQ(StringExtension::LowercaseFirst(""), "");
}

TEST(Names, MayBeChangedOnceTheStoryHasGivenThem) {
    struct Quests : IQuestProgressProvider {
        const QuestProgressModel* GetProgress(const std::string& questId, bool createNew) override {
            EXPECT_FALSE(createNew);
            auto found = Rows.find(questId);
            return found == Rows.end() ? nullptr : &found->second;
        }
        Progress GetProgressByChapter(const std::string&, bool) override { return {}; }
        Progress GetUncheckedQuests(const std::string&) override { return {}; }
        Progress GetUncompletedQuests() override { return {}; }
        std::map<std::string, QuestProgressModel> Rows;
    } quests;
    ChangeNameAvailabilityProvider names(quests);
    EXPECT_FALSE(names.IsChangeNameAvailable(CharacterNameType::Puppy));
    quests.Rows["34182cab-baa7-4604-b400-b475fe2e6349"].Completed = false;
    EXPECT_FALSE(names.IsChangeNameAvailable(CharacterNameType::Puppy));
    quests.Rows["34182cab-baa7-4604-b400-b475fe2e6349"].Completed = true;
    EXPECT_TRUE(names.IsChangeNameAvailable(CharacterNameType::Puppy));
    EXPECT_FALSE(names.IsChangeNameAvailable(CharacterNameType::Player));

    AuthInfo player;
    player.SetName("Борщ & Co_7!");
    EXPECT_EQ(player.Name(), "БорщCo_7");
}

TEST(VersionedConfig, IsNewerOnlyWithAHigherVersion) {
    VersionedConfig shipped, remote;
    shipped.Version = remote.Version = 3;
    EXPECT_FALSE(remote.VersionMoreThan(shipped));
    remote.Version = 4;
    EXPECT_TRUE(remote.VersionMoreThan(shipped));
}
