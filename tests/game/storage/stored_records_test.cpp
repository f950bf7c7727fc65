#include "engine/base/describe.h"
#include "game/events/cascading/strategy.h"
#include "game/events/cookies/strategy.h"
#include "game/events/pictures/strategy.h"
#include "game/leaderboards/leaderboard_config.h"
#include "game/level/level_result.h"
#include "game/offers/personal/offer_config.h"
#include "game/quests/quest_chain.h"
#include "game/storage/json_converter.h"

#include <gtest/gtest.h>

namespace {

const KitchenJsonConverter json;

/// What is wrong with the text; empty when it can be read.
template <class T>
std::string ErrorOf(const std::string& text) {
    try {
        json.Deserialize<T>(text);
        return {};
    } catch (const JsonError& error) {
        return error.what();
    }
}

std::string Without(const std::string& text, const std::string& part) { return ReplaceAll(text, part, ""); }

const std::string scenario =
    R"({"ScenarioName":"walk","Characters":[10],"ConditionsModel":{},"CharacterCommands":[)"
    R"({"CommandType":4100,"CharacterType":30,"AnimationPlayModel":{"AnimationState":"jump","RepeatCount":2}},)"
    R"({"CommandType":77},{"CommandType":9003,"EulerAngel":{"x":0,"y":45,"z":0}}]})";
const std::string quest =
    R"({"_guid":"q1","ChildNodes":["q2"],"LocalizationNameKey":"quest.1","Kitchen":1,"ChapterGuid":"c1",)"
    R"("UnlockStarsCost":2,"Commands":[{"CommandType":0},{"CommandType":4310,"_commandId":"end"},)"
    R"({"CommandType":2100,"ChangeModels":[{"BuildId":"Fountain","Stage":3}]},)"
    R"({"CommandType":333,"CharacterScenarioModel":)" +
    scenario + "}]}";

} // namespace

TEST(StoredRecords, OfQuestsChooseTheClassOfEachCommand) {
    auto read = json.Deserialize<MetaQuestDataModel>(quest);
    ASSERT_EQ(read->Commands.size(), 3);
    EXPECT_TRUE(dynamic_cast<EndDialogueMetaQuestCommandModel*>(read->Commands[0].get()));
    auto& building = dynamic_cast<InteractChangeBuildingStateMetaQuestCommandModel&>(*read->Commands[1]);
    EXPECT_EQ(building.ChangeModels.at(0).Stage, 3);
    auto& people = dynamic_cast<CharacterScenarioQuestDataModel&>(*read->Commands[2]);
    ASSERT_EQ(people.CharacterScenarioModel->CharacterCommands.size(), 2);
    auto& jump = dynamic_cast<PlayAnimationTaskCommandModel&>(*people.CharacterScenarioModel->CharacterCommands[0]);
    EXPECT_EQ(jump.AnimationPlayModel.RepeatCount, 2);

    std::string written = json.SerializeObject(*read);
    EXPECT_NE(written.find(R"("GUID":"q1")"), written.npos);
    EXPECT_EQ(json.SerializeObject(*json.Deserialize<MetaQuestDataModel>(written)), written);
}

TEST(StoredRecords, OfQuestsMustBeWhole) {
    EXPECT_EQ(ErrorOf<MetaQuestDataModel>(Without(quest, R"("_guid":"q1",)")), "");
    EXPECT_NE(ErrorOf<MetaQuestDataModel>(Without(quest, R"("LocalizationNameKey":"quest.1",)")), "");
    EXPECT_NE(ErrorOf<MetaQuestDataModel>(Without(quest, R"("ScenarioName":"walk",)")), "");
    EXPECT_FALSE(json.Deserialize<MetaQuestDataModel>("null"));
    EXPECT_FALSE(json.Deserialize<MetaQuestDataModel>("5"));
}

TEST(StoredRecords, OfEventsComeBackAsTheyWere) {
    GameEventsDataModel events;
    auto picture = std::make_shared<PictureGameEventProgressModel>();
    picture->FinishedPicturesId = {"harbour"};
    picture->StagesProgress.push_back({1, {{GameEventTarget::Likes, 4}}, true});
    picture->StartDate = DateTime(2026, 5, 1, 12, 0, 0, DateKind::Utc);
    events.CurrentGameEvents = {std::make_shared<CookieJarGameEventProgressModel>(), picture,
                                std::make_shared<CascadingEvenProgressModel>()};
    std::string text = json.SerializeObject(events);
    auto read = json.Deserialize<GameEventsDataModel>(text);
    EXPECT_EQ(json.SerializeObject(*read), text);
    EXPECT_TRUE(dynamic_cast<PictureGameEventProgressModel*>(read->CurrentGameEvents.at(1).get()));

    EXPECT_NE(ErrorOf<GameEventsDataModel>(R"({"CurrentGameEvents":[{"EventType":50}]})")
                  .find("Add 50 to GameEventsProgressJsonConverter!"),
              std::string::npos);
    EXPECT_TRUE(json.Deserialize<GameEventsDataModel>(R"({"CurrentGameEvents":[]})")->CurrentGameEvents.empty());
    EXPECT_NE(ErrorOf<GameEventsDataModel>(R"({"CurrentGameEvents":null})"), "");
}

TEST(StoredRecords, OfLevelsNumberTheCurrencies) {
    LevelResultModel result;
    result.Rewards = {{CurrencyType::Gems, 5}, {CurrencyType::Stars, 3}};
    std::string text = json.SerializeObject(result);
    EXPECT_NE(text.find(R"("Rewards":{"2":5,"3":3})"), text.npos) << text;
    EXPECT_EQ(json.Deserialize<LevelResultModel>(text)->Rewards, result.Rewards);
    EXPECT_NE(ErrorOf<LevelResultModel>(R"({"Rewards":{"Gems":5}})"), "");
}

TEST(StoredRecords, OfOffersHaveIdsOfTheirOwn) {
    const std::string cohort = R"({"AverageCheckFrom":0,"AverageCheckTo":4.5,"MaxPurchaseFrom":0,)"
                               R"("MaxPurchaseTo":9.99,"Id":"low"})";
    auto document = [&](const std::string& cohorts) {
        return R"({"Version":4,"OfferCohortDefRepository":{"Values":[)" + cohorts + R"(]},)" +
               R"("OfferGroupDefRepository":{"Values":[]},"OfferItemDefRepository":{"Values":[{"_rewards":)"
               R"([{"Type":10,"Count":80}],"PurchaseId":"p","CohortId":"low","GroupId":"g","DurationMinute":60,)"
               R"("ProfitPercent":30,"Order":1,"Id":"first"}]}})";
    };
    auto offers = json.Deserialize<CompositeOfferConfigModel>(document(cohort));
    EXPECT_EQ(offers->CurrentVersion(), 4);
    EXPECT_EQ(offers->OfferCohortDefRepository.Find("low")->AverageCheckTo, 4.5f);
    EXPECT_EQ(offers->OfferItemDefRepository.Find("first")->Rewards.at(0), (ShopProduct{ShopProductType::Gem, 80}));
    EXPECT_FALSE(offers->OfferItemDefRepository.Find("second"));
    EXPECT_NE(ErrorOf<CompositeOfferConfigModel>(document(cohort + "," + cohort)), "");
    EXPECT_NE(ErrorOf<CompositeOfferConfigModel>(ReplaceAll(document(cohort), R"("p")", "null")), "");
    EXPECT_NE(ErrorOf<CompositeOfferConfigModel>(document(Without(cohort, R"("MaxPurchaseFrom":0,)"))), "");
}

TEST(StoredRecords, OfLeaderboardsMustBeWhole) {
    const std::string document =
        R"({"CurrentVersion":3,"StartLevel":12,"RequiredPointsQualification":50,"UseFakeTableMembers":true,)"
        R"("DeactivateLeaderboards":false,"DowntimeMinuteAfterTournament":60,"LeaderboardRewardDef":{)"
        R"("QualificationRewards":[{"Count":3,"Type":10}],"LeaguesRewards":[{"LeagueType":2,)"
        R"("LeaguePlacementRewardDefs":[{"Placements":{"x":1,"y":3},"Max":8,"Min":2,"DynamicRange":{"x":1,"y":9},)"
        R"("PlacementRewards":[{"Count":30,"Type":300,"ProductUnit":2}]}]}]}})";
    auto config = json.Deserialize<LeaderboardGeneralVersionableDef>(document);
    EXPECT_EQ(config->DowntimeMinuteAfterTournament, 60);
    EXPECT_EQ(config->LeaderboardRewardDef.QualificationRewards.at(0), (ShopProduct{ShopProductType::Gem, 3}));
    const LeagueRewardsDef& league = config->LeaderboardRewardDef.LeaguesRewards.at(0);
    EXPECT_EQ(league.LeagueType, LeagueType::Egg);
    const LeaguePlacementRewardDef& places = league.LeaguePlacementRewardDefs.at(0);
    EXPECT_EQ(places.Placements, (PlaceRange{1, 3}));
    EXPECT_EQ(places.DynamicRange, (PlaceRange{2, 8}));
    EXPECT_EQ(places.PlacementRewards.at(0), (ShopProduct{ShopProductType::EndlessLives, 30}));
    for (const char* part : {R"("DowntimeMinuteAfterTournament":60,)", R"("Min":2,)", R"("LeagueType":2,)"})
        EXPECT_NE(ErrorOf<LeaderboardGeneralVersionableDef>(Without(document, part)), "") << part;
}
