#include "game/story/quest_startup.h"

#include "game/city/buildings/customize_group.h"
#include "game/lessons/lesson_choice.h"
#include "game/lessons/town_lessons_start.h"
#include "game/level/win_conditions.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/heard_log.h"
#include "tests/game/quests/town_story.h"

namespace {

using ChangeBuildings = InteractChangeBuildingStateMetaQuestCommandModel;

template <class T>
std::shared_ptr<T> Command(std::string guid, std::vector<std::string> next) {
    auto command = std::make_shared<T>();
    command->Guid = std::move(guid);
    command->ChildNodes = std::move(next);
    return command;
}
std::shared_ptr<ChangeBuildings> Change(std::string guid, std::vector<StateChangeModel> states,
                                        std::vector<std::string> next = {}) {
    auto command = Command<ChangeBuildings>(std::move(guid), std::move(next));
    command->ChangeModels = std::move(states);
    return command;
}

QuestRef Quest(int stars, std::vector<std::shared_ptr<BaseMetaQuestCommandModel>> commands) {
    auto quest = std::make_shared<MetaQuestDataModel>();
    quest->Guid = quest->LocalizationNameKey = "test";
    quest->UnlockStarsCost = stars;
    quest->Commands = std::move(commands);
    return quest;
}

struct QuestStartup : TownStory, Living {
    HeardLog Log;
    std::string Told;
    void SetUp() override {
        EnterTown();
        auto& runner = Get<IMetaQuestExecutionStrategyComposite>();
        runner.OnCurrentQuestStarted().Subscribe(this, [this] { Told += "started "; });
        runner.OnQuestCompleteImmediately().Subscribe(this, [this] { Told += "skipped "; });
        runner.OnQuestComplete().Subscribe(this, [this](const QuestRef&) { Told += "complete "; });
        Log.Taken();
    }
    static void Start(const QuestRef& quest) { Get<IQuestStartupService>().StartQuest(quest); }
    static bool IsRunning() { return Get<IQuestStartupService>().IsQuestRunning(); }
    static int StateOf(const char* building) { return Get<CustomizeGroupProvider>().Find(building)->CurrentState(); }
};

std::string OrderOf(std::vector<std::shared_ptr<BaseMetaQuestCommandModel>> commands) {
    std::string order;
    for (const QuestCommandRef& command : CommandsInOrder(*Quest(0, std::move(commands)))) order += command->Guid;
    return order;
}

} // namespace

TEST(QuestCommands, FollowTheirLinks) {
    using One = EndDialogueMetaQuestCommandModel;
    HeardLog log;
    EXPECT_EQ(OrderOf({Command<One>("C", {}), Command<One>("A", {"B"}), Command<One>("B", {"C"})}), "ABC");
    EXPECT_EQ(OrderOf({Command<One>("A", {"X", "B", "C"}), Command<One>("B", {}), Command<One>("C", {})}), "AB");
    EXPECT_EQ(log.Count("Can't find command X in quest test!"), 1);
    EXPECT_EQ(OrderOf({Command<One>("A", {"B"}), Command<One>("B", {"C"}), Command<One>("C", {"B"})}), "ABC");
    EXPECT_EQ(log.Count("run in a circle"), 1);
    EXPECT_EQ(OrderOf({Command<One>("A", {"B"}), Command<One>("B", {"A"})}), "");
}

TEST_F(QuestStartup, PaysAndSavesAtTheEndOnly) {
    QuestRef quest = Quest(2, {Change("A", {{"Bakery", 1}, {"Bakery", 2}, {"", 1}}, {"B"}),
                               Change("B", {{"School", 1}, {"BakeryFence", 1}})});
    GiveStars(1 - Stars());
    Start(quest);
    EXPECT_FALSE(IsRunning());
    EXPECT_EQ(Log.Count("Not enough stars!"), 1);
    GiveStars(4);
    Start(quest);
    Start(Quest(0, {Change("other", {{"Cinema", 1}})})); // one at a time
    ASSERT_TRUE(PassUntil([] { return StateOf("School") == 1; }));
    EXPECT_TRUE(IsRunning());
    EXPECT_EQ(StateOf("Bakery"), 2); // the last word counts
    EXPECT_EQ(Stars(), 5);
    EXPECT_TRUE(SavedTown().empty());

    // Whoever leaves now begins anew.
    ReturnToTown();
    EXPECT_EQ(StateOf("Bakery"), 0);
    EXPECT_FALSE(IsCompleted("test"));
    Start(quest);
    Watch();
    EXPECT_EQ(Stars(), 3);
    EXPECT_TRUE(IsCompleted("test"));
    EXPECT_EQ(SavedTown(), (std::map<std::string, int>{{"Bakery", 2}, {"BakeryFence", 1}, {"School", 1}}));
    ReturnToTown();
    EXPECT_EQ(StateOf("School"), 1);
    EXPECT_TRUE(IsCompleted("test"));
}

TEST_F(QuestStartup, ASkipFinishesWhatIsHalfDone) {
    auto hidden = Change("A", {{"Bakery", 1}}, {"B"});
    hidden->ChangeStateUIEffectModel.emplace(); // behind a dark screen
    auto never = Change("C", {{"Cinema", 1}}, {"D"});
    never->Conditions.emplace().StateTileCondition = {{"School", 2}};
    auto seen = Change("D", {{"TownHall", 1}});
    seen->Conditions.emplace().StateTileCondition = {{"Bakery", 1}};
    Start(Quest(0, {hidden, Change("B", {{"School", 1}}, {"C"}), never, seen}));
    Pass(0.2f);
    EXPECT_EQ(StateOf("Bakery"), 0);
    Get<IMetaQuestExecutionStrategyComposite>().CompleteQuestImmediately();
    EXPECT_EQ(Told, "started skipped complete ");
    std::map<std::string, int> town{{"Bakery", 1}, {"School", 1}, {"TownHall", 1}};
    EXPECT_EQ(SavedTown(), town);
    EXPECT_EQ(StateOf("TownHall"), 1);
    Pass(5); // the dark screen has gone, and changed nothing more
    EXPECT_EQ(SavedTown(), town);
    EXPECT_EQ(Log.Count("Error"), 0);
}

TEST_F(QuestStartup, ABuildingMayStillMoveWhenItChangesAgain) {
    auto hidden = Change("A", {{"Bakery", 1}}, {"B"});
    hidden->ChangeStateUIEffectModel.emplace().FadeOut = 0.1f; // then nobody waits for the house any more
    Start(Quest(0, {hidden, Change("B", {{"Bakery", 2}})}));
    Watch();
    EXPECT_EQ(Log.Count("Build with id Bakery already changing state!"), 1);
    EXPECT_EQ(StateOf("Bakery"), 2);
    EXPECT_EQ(SavedTown()["Bakery"], 2);
}

TEST_F(QuestStartup, KeepsFingersOffTheTownAlsoWhenSomebodyHasGotHisName) {
    Start(Quest(0, {Command<ChangeNameMetaQuestDataModel>("A", {"B"}), Change("B", {{"Bakery", 1}})}));
    ASSERT_TRUE(PassUntil([] { return Seen("InputName/Ok"); }));
    Pass(1);
    Touch("InputName/Ok");
    Pass(0.5f);
    EXPECT_TRUE(IsRunning());
    EXPECT_FALSE(TouchDevice::Mouse().IsEnabled());
    Watch();
    EXPECT_TRUE(TouchDevice::Mouse().IsEnabled());
}

TEST_F(QuestStartup, AQuestMayBeOverWithinItsStart) {
    auto unknown = Command<StartDialogueMetaQuestCommandModel>("A", {"B"});
    Start(Quest(0, {unknown, Command<MoveCameraQuestCommandModel>("B", {"C"}), Change("C", {{"Bakery", 0}})}));
    EXPECT_EQ(Told, "started complete ");
    EXPECT_FALSE(IsRunning());
    EXPECT_EQ(Log.Count("Command StartDialogue can not be executed! Has not suited strategy! Command skipped!"), 1);
    EXPECT_EQ(Log.Count("MoveToPointCommand WayPoints is empty!"), 1);

    Start(Quest(0, {}));
    EXPECT_EQ(Told, "started complete complete "); // nobody waits for what cannot begin
    EXPECT_EQ(Log.Count("Quest test has no start commands."), 1);
}

namespace {

struct ToldLessons final : ITutorialFacade, IMetaGameTutorialAutoRun {
    std::string Told;
    Event<TutorialNameType> Complete;
    TutorialNameType OnTutorialEvent(TutorialStartEventType event, const CustomObject&) override {
        Told += NameOf(event) + " ";
        return TutorialNameType::None;
    }
    bool TryAutoRunMetaTutorials() override {
        Told += "town ";
        return false;
    }
    bool CheckTutorial(TutorialStartEventType) override { return false; }
    void SaveAllTutorialByStartEvent(TutorialStartEventType) override {}
    Event<TutorialNameType>& OnTutorialComplete() override { return Complete; }
    bool IsTutorialActive() const override { return false; }
    int GetTutorialLevelByName(TutorialNameType) override { return 1000; }
};

} // namespace

/// Roger proposes a quest: neither a card nor a lesson about something else may come before it.
TEST_F(TownStory, BeginsAfterTheFirstLevel) {
    ToldLessons lessons;
    Services().Replace<TutorialFacade>(lessons);
    Services().Replace<MetaGameTutorialAutoRun>(lessons);
    BeginToPlay();
    Get<IKitchenWinConditionStrategy>().Win();
    PlayedGame::EnterTown();
    ASSERT_TRUE(PassUntil([] { return Get<IQuestStartupService>().IsQuestRunning(); }));
    lessons.Told.clear();
    Watch();
    Pass(2);
    EXPECT_EQ(lessons.Told, "town ");
    EXPECT_EQ(Get<IUIManager>().GetTopWindow(), WindowType::MetagameMainWindow);
}
