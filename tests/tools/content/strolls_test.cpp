/*
 * Turns short JSON texts into trigger tasks with MakeStrolls, using the city plan of the assets
 * and a story with a single quest. Make builds the map anew on each call and passes the same
 * Problems to MakeCity and MakeStrolls, so a mistake in the plan would be told here as well. One
 * test follows good walks to their stops, the other wants exactly one message, with its place, for
 * each bad text.
 */
#include "tools/content/strolls.h"

#include "tools/content/city.h"
#include "tools/content/problems.h"

#include <gtest/gtest.h>
#include <set>

namespace {

const std::string Assets = PROJECT "/assets";

std::vector<TriggerTaskModel> Make(const std::string& text, Problems& problems) {
    JsonDocument plan = JsonDocument::OfFile(Assets + "/city/CookingCity.json");
    TileMapDistrictModel map = MakeCity(plan.Root(), DistrictType::CookingCity, Assets, problems);
    // The quest's name as "After" writes it, with the text that BlockQuest then holds in its
    // stead.
    return MakeStrolls(JsonDocument(text, "strolls.json").Root(), plan.Root(), map,
                       {{"dry-bread", "the baker's quest"}}, problems);
}

} // namespace

TEST(Strolls, LeadToAPlaceOfOnesOwnBeforeEachDoor) {
    Problems problems;
    auto records = Make(R"({ "Roger": { "After": "", "Walks": [["Bakery", "Cinema", "Bakery"]] },
                             "Baker": { "After": "dry-bread", "Walks": [["Bakery", "Cinema"]] } })",
                        problems);
    EXPECT_EQ(problems.All(), std::vector<std::string>());
    ASSERT_EQ(records.size(), 2);
    // A set, so that a place visited twice counts once: Roger returns to the Bakery, yet he adds
    // two stops, not three. If he and the Baker shared their places there would be 2 in all.
    std::set<IsometricCellCoordinate> stops;
    for (const TriggerTaskModel& record : records) {
        ASSERT_EQ(record.Behaviours.size(), 2);
        // The first behaviour has no quest condition and the second one has; this holds for both
        // records, though Roger's "After" is empty.
        EXPECT_FALSE(record.Behaviours[0].ConditionsModel.QuestConditionModel);
        EXPECT_EQ(record.Behaviours[1].ConditionsModel.QuestConditionModel->BlockQuest,
                  std::vector<std::string>{"the baker's quest"});
        for (const CharactersBehaviourTaskModel& task : record.Behaviours)
            for (const auto& command : task.CharacterCommands)
                if (auto* walk = dynamic_cast<const MovingTaskCommandModel*>(command.get()))
                    for (const PathPointModel& point : walk->Points) stops.insert(point.CellCoorinate);
    }
    EXPECT_EQ(stops.size(), 4);                                      // two people before two doors
    // Three stops with three commands each make 9, and the two stops of the other walk make 6.
    EXPECT_EQ(records[0].Behaviours[0].CharacterCommands.size(), 9); // at each stop: he comes, turns and waves
    EXPECT_EQ(records[1].Behaviours[0].CharacterCommands.size(), 6); // he is on the way to the second one
}

TEST(Strolls, MistakesAreToldWithTheirPlace) {
    struct Case {
        const char *Text, *Told;
    };
    // Places are counted from 0, so [0][1] is the second door of the first walk. An empty "After"
    // is accepted, but the last text leaves it out, and that is told.
    for (auto [text, told] :
         {Case{R"({ "Rodger": { "After": "", "Walks": [] } })", "Rodger: nobody of this name can come into the town"},
          Case{R"({ "None": { "After": "", "Walks": [] } })", "None: nobody of this name can come into the town"},
          Case{R"({ "Roger": { "After": "", "Walks": [["Bakery", "Backery"]] } })",
               "Roger.Walks[0][1]: there is no building \"Backery\""},
          Case{R"({ "Roger": { "After": "wet-bread", "Walks": [] } })", "After: the story has no quest \"wet-bread\""},
          Case{R"({ "Roger": { "After": "", "Walks": [["Bakery"]] } })",
               "Walks[0]: a walk leads to two doors at least"},
          Case{R"({ "Roger": { "Walks": [] } })", "After"}}) {
        Problems problems;
        Make(text, problems);
        // The assertion also guards the access to the first message below.
        ASSERT_EQ(problems.All().size(), 1) << text;
        EXPECT_NE(problems.All()[0].find(told), std::string::npos) << problems.All()[0];
    }
}
