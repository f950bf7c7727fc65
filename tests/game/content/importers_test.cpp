#include "game/content/config/config_importers.h"

#include "game/content/config/kitchen_cooking_model.h"
#include "game/storage/config_provider.h"
#include "game/storage/json_converter.h"
#include "tests/game/storage/saved_player.h"

namespace {

struct Importers : SavedPlayer {
    std::vector<std::string> Import(ExportConfigType type, std::string json) {
        return BDConfigsImporterComposite(Get<IJsonConverter>(), Get<Database>()).Export({{type, std::move(json)}});
    }
};

} // namespace

TEST_F(Importers, WriteEachEntryToItsPlace) {
    EXPECT_EQ(Import(ExportConfigType::GameEventsReward, R"({"a": 1})").size(), 0u);
    EXPECT_EQ(Import(ExportConfigType::GameEventsReward, R"({"a": 2})").size(), 0u);
    EXPECT_EQ(Ask("SELECT Json FROM ConfigDatabaseModel WHERE ConfigType = 100"), "{\"a\": 2}\n");

    Import(ExportConfigType::Kitchen, R"([{"Kitchen": 3, "UnlockCost": 70}])");
    EXPECT_EQ(Ask("SELECT Id, KitchenNameType, Cost FROM KitchenCookingDatabaseModel WHERE Cost > 0"), "3 3 70\n");
    EXPECT_EQ(Ask("SELECT COUNT(*) FROM KitchenCookingDatabaseModel"), "7\n");

    std::string id = Ask("SELECT Id FROM KitchenLevelDatabaseModel WHERE LevelNumber = 40");
    Import(ExportConfigType::Levels, R"([{"Kitchen": 2, "LevelNumber": "40"}, {"Kitchen": 7, "LevelNumber": "151"}])");
    EXPECT_EQ(Ask("SELECT Id FROM KitchenLevelDatabaseModel WHERE LevelNumber = 40"), id);
    EXPECT_EQ(Ask("SELECT COUNT(*) FROM KitchenLevelDatabaseModel"), "151\n");

    Import(ExportConfigType::QuestChain, R"({"QuestChainModelJson": "{\"Districts\":[]}", "Quests": [
        {"_guid": "q1", "ChildNodes": [], "LocalizationNameKey": "", "Kitchen": 1, "ChapterGuid": "", "UnlockStarsCost": 3, "Commands": []}]})");
    EXPECT_EQ(Ask("SELECT Json FROM ConfigDatabaseModel WHERE ConfigType = 10"), "{\"Districts\":[]}\n");
    EXPECT_EQ(Ask("SELECT QuestID FROM MetaQuestDataBaseModel WHERE QuestID IN ('q1', 'dry-bread')"),
              "dry-bread\nq1\n");
}

TEST_F(Importers, KeepWhatWasThereWhenAnEntryIsBroken) {
    const char* extra = R"([{"LevelType": 1, "LevelNumber": "8"}, {"LevelType": 1, "LevelNumber": "9"}])";
    EXPECT_EQ(Import(ExportConfigType::AdditionalLevels, extra).size(), 0u);
    EXPECT_EQ(Import(ExportConfigType::AdditionalLevels, extra).size(), 0u);
    EXPECT_EQ(Ask("SELECT Id, LevelNumber FROM ProofKitchenLevelDatabaseModel"), "1 8\n2 9\n");

    std::vector<std::string> failures =
        Import(ExportConfigType::AdditionalLevels,
               R"([{"LevelType": 1, "LevelNumber": "10"}, {"Kitchen": 2, "LevelType": 1, "LevelNumber": "x"}])");
    ASSERT_EQ(failures.size(), 1u);
    EXPECT_EQ(failures[0], "Import config AdditionalLevels failed. Error at Burgers LevelNumber x is not correct");
    EXPECT_EQ(Import(ExportConfigType::Levels, "{").size(), 1u);
    Import(ExportConfigType::Behaviour, "[1]");
    EXPECT_EQ(Import(ExportConfigType::Behaviour, "[1").size(), 1u);
    EXPECT_EQ(Import(ExportConfigType::Behaviour, "").size(), 1u);
    EXPECT_EQ(Ask("SELECT Json FROM ConfigDatabaseModel WHERE ConfigType = 40"), "[1]\n");
    EXPECT_EQ(Import(ExportConfigType::None, "{}").size(), 0u);
    EXPECT_EQ(Lines.Count("Not Found Importer for None"), 1);
    EXPECT_EQ(Ask("SELECT LevelNumber FROM ProofKitchenLevelDatabaseModel"), "8\n9\n");

    // A restaurant whose levels would never begin.
    EXPECT_EQ(
        Import(ExportConfigType::Kitchen, R"([{"Kitchen": 1, "Dishware": {"PanPancakes": {"Commands": [
        {"QuantitativeGrades": [{"SlotAmount": 3}, {"SlotAmount": 2000000000}]}]}}}])"),
        std::vector<std::string>{"Import config Kitchen failed. Pancakes PanPancakes has the SlotAmount 2000000000"});
    EXPECT_EQ(Import(ExportConfigType::Kitchen, R"([{"Kitchen": 1, "Dishware": {"BowlPancakes": {"Commands": [
        {"CommandType": 1, "QualitativeGrades": [{}]}]}}}])"),
              std::vector<std::string>{"Import config Kitchen failed. Pancakes BowlPancakes holds nothing"});
    EXPECT_EQ(Import(ExportConfigType::Levels,
                     R"([{"Kitchen": 1, "LevelNumber": "5", "VisitorTime": {"VisitorWaitTime": "Infinity"}}])"),
              std::vector<std::string>{"Import config Levels failed. Level 5 of Pancakes has the number INF"});
    EXPECT_EQ(Ask("SELECT length(JSON) > 1000 FROM KitchenCookingDatabaseModel WHERE KitchenNameType = 1"), "1\n");

    // Other tables go on counting where they were.
    Get<Database>().Execute("INSERT INTO KitchenLevelDatabaseModel (LevelNumber) VALUES (900)");
    EXPECT_EQ(Ask("SELECT Id FROM KitchenLevelDatabaseModel WHERE LevelNumber = 900"), "151\n");
}

TEST_F(Importers, ReadBackWhatTheyHaveWritten) {
    KitchenCookingModel kitchen;
    DishwareCommandModel& fry = kitchen.Dishware[KitchenDishware::PanPancakes].Commands.emplace_back();
    fry.QualitativeGrades.resize(3);
    fry.QualitativeGrades[0].OutRules.push_back({{{KitchenIngredient::DoughPancakes}, {KitchenIngredient::TOTAL}},
                                                 {CookingRuleOperation::Replace, CookingRuleOperation::End}});
    auto& json = Get<IJsonConverter>();
    std::string text = json.SerializeObject(kitchen);
    for (const char* part : {R"("PanPancakes":{)", R"("MaxGrade":3)", R"("Count":2)", "[[1],[2147483647]]"})
        EXPECT_NE(text.find(part), text.npos) << part;
    EXPECT_EQ(json.SerializeObject(*json.Deserialize<KitchenCookingModel>(text)), text);
    EXPECT_EQ(json.Deserialize<KitchenLevelModel>("{}")->Conditions, LoseCondition::None);
}
