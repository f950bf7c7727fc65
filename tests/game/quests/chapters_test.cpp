#include "game/story/chapters.h"

#include "game/quests/quest_chain.h"
#include "game/storage/json_converter.h"
#include "game/storage/tables/quest_tables.h"
#include "game/story/quest_models.h"
#include "tests/game/heard_log.h"
#include "tests/game/quests/town_story.h"

namespace {

/// A quest of a chapter, by what is stored of it.
std::string QuestJson(const std::string& guid, const std::string& next, const std::string& commands = "") {
    return fmt::format(R"({{"_guid":"{}","ChildNodes":[{}],"LocalizationNameKey":"{}","Kitchen":1,"ChapterGuid":"one",
                           "UnlockStarsCost":0,"Commands":[{}]}})",
                       guid, next, guid, commands);
}

struct Chapters : PlayedGame {
    HeardLog Log;
    ChapterMetaQuestChainDataModel Chapter;

    /// The stored quests "A>BC B>D" in the place of the real ones.
    void Store(const std::string& graph) {
        auto& save = Services().Get<Database>();
        save.Execute("DELETE FROM MetaQuestDataBaseModel");
        Chapter.Guid = "one";
        for (size_t i = 0; i < graph.size(); i++) {
            std::string guid(1, graph[i]), next;
            if (i + 1 < graph.size() && graph[i + 1] == '>')
                for (i += 2; i < graph.size() && graph[i] != ' '; i++)
                    next += (next.empty() ? "\"" : ",\"") + std::string(1, graph[i]) + "\"";
            else
                i++;
            Chapter.QuestGuids.push_back(guid);
            save.Execute("INSERT INTO MetaQuestDataBaseModel (QuestID, QuestModelJson) VALUES (?, ?)",
                         {guid, QuestJson(guid, next)});
        }
    }
    std::string OpenAfter(const std::string& completed) {
        auto& save = Services().Get<Database>();
        save.Execute("DELETE FROM QuestProgressModel");
        for (char quest : completed)
            save.Execute("INSERT INTO QuestProgressModel (Guid, ChapterGuid, Completed) VALUES (?, 'one', 1)",
                         {std::string(1, quest)});
        Restart();
        std::string open;
        for (const QuestRef& quest : Services().Get<IChapterMetaQuestProvider>().GetChapterQuests(&Chapter))
            open += quest->Guid;
        return open;
    }
};

} // namespace

TEST_F(Chapters, OpenAQuestWhenAllBeforeItAreDone) {
    Begin();
    Store("A>BC B>D C>D D");
    for (auto [completed, open] : std::vector<std::pair<std::string, std::string>>{
             {"", "A"}, {"A", "BC"}, {"AB", "C"}, {"ABC", "D"}, {"ABCD", ""}})
        EXPECT_EQ(OpenAfter(completed), open) << completed;
    EXPECT_EQ(Log.Count("wait for each other"), 0);
}

TEST_F(Chapters, SurviveACircle) {
    Begin();
    Store("A>B B>CD C>B D");
    EXPECT_EQ(OpenAfter("A"), "");
    EXPECT_EQ(Log.Count("wait for each other"), 1);
}

TEST_F(Chapters, EndWithTheirRewardOnce) {
    Begin();
    auto& chapters = Services().Get<IChapterMetaQuestProvider>();
    const ChapterMetaQuestChainDataModel* first = chapters.GetCurrentChapter();
    ASSERT_TRUE(first);
    EXPECT_EQ(first->ChapterOrder, 1);
    EXPECT_FALSE(Services().Get<IFirstQuestStateProvider>().IsCompleted());
    FinishStory();
    EXPECT_TRUE(Services().Get<IFirstQuestStateProvider>().IsCompleted());
    PressPlay();
    Services().Get<ILoadScreenPresenter>().LoadScene(SceneType::Meta, KitchenNameType::None);
    ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta && !Seen("LoadScreen"); }));
    auto& wallet = Services().Get<IUserCurrencyProvider>();
    int gems = wallet.GetCurrencyWallet(CurrencyType::Gems).Amount;
    auto& progress = Scenes::Services()->Get<IChapterProgressFacade>();
    EXPECT_TRUE(progress.TryCompleteCurrentChapter());
    EXPECT_EQ(wallet.GetCurrencyWallet(CurrencyType::Gems).Amount, gems + 5);
    EXPECT_EQ(Services().Get<IChapterMetaQuestProvider>().GetCurrentChapter()->ChapterOrder, 2);

    // What cannot be read at all is not taken for done.
    Services().Get<Database>().Execute("DELETE FROM MetaQuestDataBaseModel");
    EXPECT_FALSE(progress.TryCompleteCurrentChapter());
    Restart();
    EXPECT_EQ(Services().Get<IChapterMetaQuestProvider>().GetCurrentChapter()->ChapterOrder, 2);
}

namespace {

/// Dialogues of one phrase each: "a" opens only when the quest is done that its condition names.
std::string DialogueJson(const std::string& guid, const std::string& next, const std::string& needs = "") {
    std::string conditions =
        needs.empty() ? "null"
                      : R"({"QuestConditionModel":{"BlockQuest":[")" + needs + R"("],"NotFinishedBlockQuest":[]}})";
    return fmt::format(
        R"({{"_commandId":"{0}","ChildNodes":[{1}],"CommandType":9000,"Conditions":{2},"Dialogues":[
            {{"_commandId":"{0}1","ChildNodes":[],"CommandType":1000,"PhraseSelector":"{0}"}}]}})",
        guid, next.empty() ? "" : "\"" + next + "\"", conditions);
}

struct StoredQuest final : IQuestModelTableProvider {
    std::string Json;
    std::unique_ptr<MetaQuestDataBaseModel> GetQuestDataBaseModel(const std::string& guid) override {
        if (guid != "quest") return nullptr;
        auto row = std::make_unique<MetaQuestDataBaseModel>();
        row->QuestModelJson = Json;
        return row;
    }
    int Insert(MetaQuestDataBaseModel&) override { return 0; }
    int Update(MetaQuestDataBaseModel&) override { return 0; }
    int Delete(const MetaQuestDataBaseModel&) override { return 0; }
    int Delete(const Condition&) override { return 0; }
    Database& Connection() override { throw std::logic_error("nobody asks"); }
};
struct Done final : IQuestConditionChecker {
    bool IsDone = false;
    bool CheckCondition(const QuestConditionModel&) override { return IsDone; }
};

std::string Told(const QuestRef& quest) {
    std::string told;
    for (const auto& command : quest->Commands) {
        told += command->Guid;
        if (auto* dialogue = dynamic_cast<const DialogueContainerMetaQuestCommandModel*>(command.get())) {
            told += "(";
            for (const auto& phrase : dialogue->Dialogues) told += phrase.PhraseSelector;
            told += ")";
        }
        if (!command->ChildNodes.empty()) told += ">" + command->ChildNodes.front();
        told += " ";
    }
    return told;
}

} // namespace

TEST(Dialogues, ThatFollowEachOtherAreJoined) {
    HeardLog log;
    const std::string change =
        R"({"_commandId":"s","ChildNodes":["d"],"CommandType":2100,"Conditions":null,"ChangeModels":[]})";
    struct Case {
        std::string Commands, Before, After; // before and after the other quest is done
    };
    for (const Case& one :
         {Case{DialogueJson("a", "b") + "," + DialogueJson("b", "s") + "," + change + "," + DialogueJson("d", ""),
               "a(ab)>s s>d d(d) ", "a(ab)>s s>d d(d) "},
          Case{DialogueJson("a", "b") + "," + DialogueJson("b", "c", "other") + "," + DialogueJson("c", ""),
               "a(a)>b b(b)>c c(c) ", "a(abc) "},
          Case{DialogueJson("a", "b") + "," + DialogueJson("b", "a"), "a(a)>b b(b)>a ", "a(a)>b b(b)>a "}}) {
        StoredQuest table;
        table.Json = QuestJson("quest", "", one.Commands);
        Done conditions;
        KitchenJsonConverter json;
        MetaQuestDataModelProvider quests(table, json, conditions);
        auto load = [&] { return quests.GetQuestsForChapter("one", {"lost", "quest"}); };
        ASSERT_EQ(load().size(), 1); // without the lost one
        EXPECT_EQ(Told(load()[0]), one.Before);
        QuestRef before = load()[0];
        conditions.IsDone = true;
        EXPECT_EQ(Told(load()[0]), one.After);
        EXPECT_EQ(load()[0], before); // everybody sees the same quest
    }
    EXPECT_GT(log.Count("not contain last command!"), 0);
}
