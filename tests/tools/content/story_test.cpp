/*
 * Makes stories out of short JSON texts and looks either at the quests and commands that come out
 * or at the problems that are told. The fixture reads the city plan of the assets, and its helpers
 * wrap a piece of JSON in larger ones: Quest writes one quest, MakeQuests puts quests into a
 * chapter, and Make hands the text to MakeStory. Problems gather in the shared Wrong, so whoever
 * counts them must empty it between two stories.
 */
#include "tools/content/story.h"

#include "tools/content/city.h"
#include "tools/content/problems.h"

#include <gtest/gtest.h>

namespace {

const std::string Assets = PROJECT "/assets";

struct Story : testing::Test {
    JsonDocument Plan = JsonDocument::OfFile(Assets + "/city/CookingCity.json");
    Problems Wrong;
    // Must be declared after Plan and Wrong: members are initialised in the order of their
    // declaration, and MakeCity gets both. Mistakes in the city plan would show up in Wrong too.
    TileMapDistrictModel Map = MakeCity(Plan.Root(), DistrictType::CookingCity, Assets, Wrong);
    // The cases about stars count on this 5.
    std::map<KitchenNameType, int> Levels{{KitchenNameType::Pancakes, 5}};

    MadeStory Make(const std::string& text) {
        // The parsed document lives until the end of this statement, long enough for the call but
        // no longer, so the story must not point into it.
        return MakeStory(JsonDocument(text, "story").Root(), {Assets, Plan.Root(), Map, Levels}, Wrong);
    }
    MadeStory MakeQuests(const std::string& quests) {
        return Make(R"({ "Chapters": [{ "Title": "Chapters/chapter.1.title", "Restaurant": "Pancakes", "Quests": [)" +
                    quests + "] }] }");
    }
    /// "dry-bread" with these steps.
    MadeStory MakeSteps(const std::string& steps) { return MakeQuests(Quest("dry-bread", "", steps)); }
    static std::string Quest(const std::string& name, const std::string& after, const std::string& steps = "",
                             int stars = 1) {
        // Doubled braces are how fmt writes a single one. Names in `after` bring their own quotes,
        // since they go between the brackets as they are: "\"dry-bread\"" gives ["dry-bread"], and
        // an empty string gives [].
        return fmt::format(
            R"({{ "Name": "{}", "Title": "Quests/quest.1.1.title", "Stars": {}, "After": [{}], "Steps": [{}] }})", name,
            stars, after, steps);
    }
};

} // namespace

TEST_F(Story, BecomesQuests) {
    MadeStory story = MakeQuests(
        Quest("dry-bread", "", R"({ "Camera": "Bakery" }, { "Building": "BakeryFence", "State": 1 })") + "," +
        Quest(
            "gloria", "\"dry-bread\"",
            R"({ "Dialogue": [{ "Text": "Dialogues/dialog.1.9.1", "People": ["Baker Right baker_frown", "Visitor_Boy Left"] }] })"));
    // Compares with an empty list instead of asking for the size, so that a failure prints the
    // messages.
    EXPECT_EQ(Wrong.All(), std::vector<std::string>());
    ASSERT_EQ(story.Quests.size(), 2);
    // The text says what a quest comes after, the model what follows it: "gloria" names
    // "dry-bread", and so becomes its child.
    EXPECT_EQ(story.Quests[0].ChildNodes, std::vector<std::string>{"gloria"});
    EXPECT_EQ(story.Quests[0].Commands[0]->ChildNodes, std::vector{story.Quests[0].Commands[1]->Guid});
    // A cast to a reference throws if the command is of another type, which fails the test here
    // instead of reading a wrong object.
    auto& talk = dynamic_cast<DialogueContainerMetaQuestCommandModel&>(*story.Quests[1].Commands.at(0));
    ASSERT_EQ(talk.Dialogues.at(0).DialogueMembers.size(), 2);
    // The first of the people named is the active one. The second has no emotion, which is
    // allowed.
    EXPECT_TRUE(talk.Dialogues[0].DialogueMembers[0].IsActive);
    EXPECT_FALSE(talk.Dialogues[0].DialogueMembers[1].IsActive);
    EXPECT_EQ(story.Chain.Districts.at(0).Chapters.at(0).QuestGuids, (std::vector<std::string>{"dry-bread", "gloria"}));
}

TEST_F(Story, LetsPeopleComeTogetherAndWaitsForAll) {
    MadeStory story = MakeSteps(
        R"({ "Camera": "Bakery" }, { "People": ["Puppy walks Bakery", "Roger walks Bakery", "Puppy plays Cheer"] })");
    EXPECT_EQ(Wrong.All(), std::vector<std::string>());
    auto& play = dynamic_cast<CharacterScenarioQuestDataModel&>(*story.Quests.at(0).Commands.at(1));
    // One line for each command, so that a single comparison covers their order, number, people
    // and flags.
    std::string told;
    for (const auto& command : play.CharacterScenarioModel->CharacterCommands)
        told += fmt::format("{} {}{}\n", NameOf(command->CharacterType), NameOf(command->CommandType),
                            command->ForceStartNextCommand ? " meanwhile" : "");
    // Three entries give four commands, as one more movement of Puppy stands before the animation.
    // Puppy's walk lets the next command start at once, so Roger sets out meanwhile; Roger's own
    // walk, the last of the two, does not, and so holds back what follows.
    EXPECT_EQ(told, "Puppy MoveUseWayPoints meanwhile\n"
                    "Roger MoveUseWayPoints\n"
                    "Puppy MovePathFinderPoints\n"
                    "Puppy PlayAnimation\n");
}

TEST_F(Story, TellsWhatDoesNotFit) {
    auto talk = [](const std::string& who, const std::string& text = "Dialogues/dialog.1.9.1") {
        return R"({ "Dialogue": [{ "Text": ")" + text + R"(", "People": [")" + who + R"("] }] })";
    };
    // The story itself is not looked at. It is a parameter because arguments are evaluated before
    // the body runs, so Wrong is filled by then. Exactly one problem is allowed: a mistake must
    // not draw further messages after it. If the number is wrong, the assertion leaves before
    // Wrong is emptied, and the checks after it can fail because of what is left over.
    auto check = [this](const MadeStory&, const char* told) {
        ASSERT_EQ(Wrong.All().size(), 1) << told;
        EXPECT_NE(Wrong.All()[0].find(told), std::string::npos) << Wrong.All()[0];
        Wrong = {};
    };
    check(MakeSteps(talk("Rodger Left waiter_sad")), "there is no character \"Rodger\"");
    check(MakeSteps(talk("Roger Left waiter_glad")), "there is no emotion \"waiter_glad\"");
    // Unlike "waiter_glad" above, "baker_frown" does exist, as the Baker wears it in the first
    // test; it just does not belong to Roger.
    check(MakeSteps(talk("Roger Left baker_frown")), "Roger has no face \"baker_frown\"");
    check(MakeSteps(talk("Roger Above waiter_sad")), "there is no place \"Above\"");
    check(MakeSteps(talk("Roger Left waiter_sad", "Dialogues/dialog.0")), "there is no text \"Dialogues/dialog.0\"");
    check(MakeSteps(R"({ "Camera": "Backery" })"), "there is no building \"Backery\"");
    // From 0 straight to 2 is refused, while BakeryFence may go from 0 to 1 in the first test.
    check(MakeSteps(R"({ "Building": "Bakery", "State": 2 })"), "Bakery has the state 0 then");
    // With the camera on the Bakery its fence may change, but not the Cinema.
    const std::string camera = R"({ "Camera": "Bakery" }, )";
    check(MakeSteps(camera + R"({ "Building": "BakeryFence", "State": 1 }, { "Building": "BakeryFence", "State": 2 })"),
          "1 is its last one");
    check(MakeSteps(camera + R"({ "Building": "Cinema", "State": 1 })"),
          "Cinema changes while the camera looks elsewhere");
    check(MakeSteps(R"({ "People": ["Roger flies Bakery"] })"), "somebody walks to a building");
    check(MakeSteps(R"({ "Sleep": 1 })"), "there is no such step");
    check(MakeQuests(Quest("dry-bread", "\"gloria\"")), "no quest \"gloria\" stands before it");
    // Neither quest comes after another, so the story would have two beginnings.
    check(MakeQuests(Quest("dry-bread", "") + "," + Quest("gloria", "")), "it begins with dry-bread and gloria");
    // One quest for 6 stars is more than the 5 in Levels.
    check(MakeQuests(Quest("dry-bread", "", "", 6)), "asked for 6 stars by then, the levels have given 5");
    std::string after = "\"dry-bread\"";
    // The three quests after "dry-bread" all wait for it alone, so its end opens them together.
    check(MakeQuests(Quest("dry-bread", "") + "," + Quest("gloria", after) + "," + Quest("thirteen", after) + "," +
                     Quest("popcorn", after)),
          "are open at once");
}
