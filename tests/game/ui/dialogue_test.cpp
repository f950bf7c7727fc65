// People speak in the town of the running game.
#include "engine/ui/label.h"
#include "game/analytics/observers/town_observers.h"
#include "game/city/people/character_controller.h"
#include "game/content/loading/local_resources.h"
#include "game/frame/scenes/load_scene.h"
#include "game/quests/dialogue_command.h"
#include "game/quests/story_in_town.h"
#include "game/ui/story/dialogue_execution.h"
#include "game/ui/story/dialogue_people.h"
#include "game/ui/windows/town_buttons.h"
#include "game/ui/windows/ui_manager_proxy.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

using Place = DialoguePositionType;

namespace {

QuestCharacterModel Person(CharacterType who, Place where, CharacterEmotion emotion, bool speaks = false) {
    return {"", who, emotion, speaks, where};
}
QuestCharacterModel Roger(bool speaks = true) {
    return Person(CharacterType::Roger, Place::Left, CharacterEmotion::waiter_sly, speaks);
}
QuestCharacterModel Magnus(bool speaks = true) {
    return Person(CharacterType::Carpenter, Place::Right, CharacterEmotion::carpenter_normal, speaks);
}

struct ToldDialogues final : IDialogueAnalyticsEventObserver {
    std::string Told;
    void OnEvent(const std::string& key, bool skip) override { Told += (skip ? "skip " : "show ") + key + "\n"; }
};
struct QuestBook final : IQuestBookInfoProvider {
    bool IsFinished = false;
    Event<> Changed;
    bool IsActiveNotificationIcon() override { return false; }
    bool ChapterFinished() override { return IsFinished; }
    Event<>& QuestProgressChanged() override { return Changed; }
};

struct Dialogues : PlayedGame {
    HeardLog Lines;
    ToldDialogues Analytics;
    int Done = 0;

    void GoToTown() {
        Begin();
        PressPlay();
        Services().Get<ILoadScreenPresenter>().LoadScene(SceneType::Meta, KitchenNameType::None);
        ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta && !Seen("LoadScreen"); }));
        Pass(1);
        Lines.Taken();
    }
    template <class T>
    static T& Get() {
        return Scenes::Services()->Get<T>();
    }
    using Phrase = std::pair<std::string, std::vector<QuestCharacterModel>>;
    void Say(const std::vector<Phrase>& phrases) {
        auto dialogue = std::make_shared<DialogueContainerMetaQuestCommandModel>();
        for (const auto& [key, people] : phrases) {
            DialogueMetaQuestCommandModel& phrase = dialogue->Dialogues.emplace_back();
            phrase.PhraseSelector = phrase.Guid = key;
            phrase.DialogueMembers = people;
        }
        Say(dialogue);
    }
    void Say(const std::shared_ptr<DialogueContainerMetaQuestCommandModel>& dialogue) {
        Get<IDialogueCommandExecutionStrategy>().HandleCommand(dialogue, [this] { Done++; });
    }
    static Label* Text() {
        SceneObject* text = Seen("Dialogue/Speech/Text");
        return text ? text->Find<Label>() : nullptr;
    }
    static std::string Said() { return Text() ? Text()->TextShown() : ""; }
    bool WaitFor(const std::string& text) {
        return PassUntil([&] { return Said() == text; });
    }
    static bool IsSpelledOut() { return Text()->ShownLetters() == Label::AllLetters; }
    static bool IsOpen() { return Get<IDialogueViewProxy>().IsInitialized(); }
    static size_t ErrorsIn(const std::vector<std::string>& lines) {
        return static_cast<size_t>(
            std::ranges::count_if(lines, [](const auto& one) { return one.starts_with("Error"); }));
    }
};

} // namespace

TEST_F(Dialogues, SpellOutEachPhraseAndGoOnWithATap) {
    Services().Replace<DialogueAnalyticsEventObserver>(Analytics);
    GoToTown();
    Say({{"twelve letters", {Roger(), Magnus(false)}}, {"five", {Magnus(), Roger(false)}}});
    ASSERT_TRUE(WaitFor("twelve letters"));
    EXPECT_FALSE(ScreenReader::Find("MetagameMainWindow/Play"));
    EXPECT_EQ(Seen("Badge/Name")->Find<Label>()->TextShown(), "Roger");
    EXPECT_FALSE(IsSpelledOut());
    Pass(0.2f);
    EXPECT_FALSE(IsSpelledOut());
    Pass(0.25f); // 13 letters, the blank not counted, each in a fortieth of a second
    EXPECT_TRUE(IsSpelledOut());

    Touch("Dialogue/Next");
    ASSERT_TRUE(WaitFor("five"));
    EXPECT_EQ(Seen("Badge/Name")->Find<Label>()->TextShown(), "Magnus");
    EXPECT_FLOAT_EQ(Seen("People/Right/Carpenter")->LocalScale().X, 1);
    EXPECT_LT(Seen("People/Left/Roger")->LocalScale().X, 0.9f);
    Touch("Dialogue/Next"); // while it is spelled out: completes it
    EXPECT_EQ(Said(), "five");
    EXPECT_TRUE(IsSpelledOut());
    EXPECT_TRUE(IsOpen());
    EXPECT_EQ(Done, 0);

    Touch("Dialogue/Next");
    ASSERT_TRUE(PassUntil([&] { return Done == 1; }));
    EXPECT_FALSE(IsOpen());
    EXPECT_EQ(Analytics.Told, "show twelve letters\nshow five\n");
    EXPECT_EQ(ErrorsIn(Lines.Taken()), 0U);
    EXPECT_FALSE(Get<ILocalResourcesProvider>().GetItemSync("people/portraits/Roger/waiter_sly"));
}

TEST_F(Dialogues, EndWithTheSkipButtonOrWithTheirQuest) {
    Services().Replace<DialogueAnalyticsEventObserver>(Analytics);
    GoToTown();
    Say({{"one", {Roger()}}, {"two", {Roger()}}});
    ASSERT_TRUE(WaitFor("one"));
    Touch("Dialogue/Skip");
    ASSERT_TRUE(PassUntil([&] { return Done == 1; }));
    EXPECT_EQ(Analytics.Told, "show one\nskip one\n");

    // Whoever skips the quest closes the window himself, and nobody waits for the end of the dialogue any more.
    Say({{"three", {Roger()}}});
    ASSERT_TRUE(WaitFor("three"));
    bool isClosed = false;
    Get<IDialogueViewProxy>().CompleteDialog([&] { isClosed = true; });
    ASSERT_TRUE(PassUntil([&] { return isClosed; }));
    Get<IQuestBookInfoProvider>().QuestProgressChanged()();
    EXPECT_EQ(Done, 1);
    EXPECT_FALSE(IsOpen());

    // The quest ends while the pictures of its dialogue are still being loaded.
    Say({{"four", {Magnus()}}});
    Get<IQuestBookInfoProvider>().QuestProgressChanged()();
    Pass(3);
    EXPECT_FALSE(IsOpen());
    Say({{"five", {Magnus()}}});
    EXPECT_TRUE(WaitFor("five"));
}

TEST_F(Dialogues, AreRefusedWhileAnotherOneRuns) {
    GoToTown();
    Say({{"first", {Roger()}}});
    Say({{"second", {Magnus()}}}); // the first one is still being loaded
    ASSERT_TRUE(WaitFor("first"));
    Say({{"third", {Magnus()}}});
    EXPECT_EQ(Lines.Count("Dialogue container already in progress!"), 2);
    Touch("Dialogue/Next");
    Touch("Dialogue/Next");
    ASSERT_TRUE(PassUntil([&] { return Done == 1; }));
    Pass(3);
    EXPECT_EQ(Done, 1);
    EXPECT_FALSE(IsOpen());

    Say(std::vector<Phrase>());
    EXPECT_EQ(Done, 2);
    EXPECT_EQ(Lines.Count("Dialogue container has not contains dialogue commands!"), 1);
}

TEST_F(Dialogues, GoOnWithoutWhatCannotBeLoaded) {
    GoToTown();
    auto dialogue = std::make_shared<DialogueContainerMetaQuestCommandModel>();
    DialogueMetaQuestCommandModel& phrase = dialogue->Dialogues.emplace_back();
    phrase.PhraseSelector = "hello";
    phrase.Guid = "unknown";
    phrase.NeedShowBack = phrase.NeedShowAnimationTransition = true;
    phrase.StartQuestsID = {"unknown"};
    phrase.AdditionalObjects = {{"../../etc/passwd"}, {"templates/nowhere"}};
    phrase.DialogueMembers = {Person(CharacterType::Roger, Place::Left, CharacterEmotion::baker_happy, true),
                              Person(CharacterType::Baker, Place::None, CharacterEmotion::baker_happy)};
    Say(dialogue);
    ASSERT_TRUE(WaitFor("hello"));
    EXPECT_EQ(Lines.Count("unknown AddBacksToCache assetReference is null"), 1);
    EXPECT_EQ(Lines.Count("Character asset reference binding was not found: Roger"), 1);
    Touch("Dialogue/Next");
    Touch("Dialogue/Next");
    EXPECT_TRUE(PassUntil([&] { return Done == 1; }));
}

TEST_F(Dialogues, AreSilentAtTheEndOfAChapterUntilTheNextQuestIsDone) {
    GoToTown();
    QuestBook book;
    DialogueBacksModelHolder backs;
    DialogueCommandExecutionStrategy dialogues(
        {Get<IUIManagerProxy>(), Get<DialogueViewProxy>(), Get<IMetagameButtonsMediator>(), book, Analytics,
         Get<ICharacterProvider>(), Get<ILocalResourcesProvider>(), Get<IQuestIconsSpriteProvider>(), backs});
    auto dialogue = std::make_shared<DialogueContainerMetaQuestCommandModel>();
    dialogue->Dialogues.emplace_back().PhraseSelector = "hello";
    book.IsFinished = true;
    dialogues.HandleCommand(dialogue, [this] { Done++; });
    Pass(2);
    EXPECT_TRUE(ScreenReader::Find("MetagameMainWindow/Play"));
    EXPECT_FALSE(IsOpen());
    book.IsFinished = false;
    dialogues.HandleCommand(dialogue, [this] { Done++; });
    EXPECT_EQ(Lines.Count("Dialogue container already in progress!"), 1);
    book.Changed();
    dialogues.HandleCommand(dialogue, [this] { Done++; });
    EXPECT_TRUE(WaitFor("hello"));
    EXPECT_EQ(Done, 0);
}

TEST_F(Dialogues, BringABackBehindACoverAndLetItGoOnWithEachPhrase) {
    GoToTown();
    auto dialogue = std::make_shared<DialogueContainerMetaQuestCommandModel>();
    for (const char* key : {"Dialogues/dialog.2.18.1", "Dialogues/dialog.2.18.2", "Dialogues/dialog.2.18.4"}) {
        DialogueMetaQuestCommandModel& phrase = dialogue->Dialogues.emplace_back();
        phrase.PhraseSelector = phrase.Guid = key;
        phrase.NeedShowBack = phrase.NeedShowAnimationTransition = true;
        phrase.DialogueMembers = {Roger()};
    }
    struct : Living {
    } me;
    std::string covers;
    Get<IDialogueViewProxy>().OnStartFadeAnimation().Subscribe(&me, [&] { covers += "("; });
    Get<IDialogueViewProxy>().OnEndFadeAnimation().Subscribe(&me, [&] { covers += ")"; });
    Say(dialogue);
    ASSERT_TRUE(PassUntil([] { return Seen("Back/Root/bitten-film/1"); }));
    EXPECT_EQ(covers, "(");
    ASSERT_TRUE(PassUntil([&] { return covers == "()"; }));
    auto next = [&](const char* state) {
        EXPECT_TRUE(PassUntil([] { return !Said().empty() && IsSpelledOut(); }));
        Touch("Dialogue/Next");
        return PassUntil([&] { return Seen(state); });
    };
    EXPECT_TRUE(next("bitten-film/2"));
    EXPECT_FALSE(Seen("bitten-film/1"));
    EXPECT_EQ(covers, "()");

    Pass(0.2f); // the next phrase has begun
    ASSERT_TRUE(PassUntil([] { return Seen("Dialogue/Skip")->Find<Button>()->CanBeUsed(); }));
    Touch("Dialogue/Skip");
    Touch("Dialogue/Next"); // does nothing any more
    ASSERT_TRUE(PassUntil([&] { return Done == 1; }));
    Pass(1);
    EXPECT_EQ(covers, "()()");
    EXPECT_FALSE(Seen("bitten-film"));
}

TEST(PeopleOfADialogue, ComeOneAfterTheOther) {
    using enum DialoguePositionType;
    struct Case {
        std::vector<Place> Places;
        Place Speaker;
        std::vector<Place> Order;
    };
    const Case cases[] = {{{Left, LeftSecond, Right, RightSecond}, Left, {Right, LeftSecond, RightSecond, Left}},
                          {{Left, LeftSecond, Right, RightSecond}, Right, {Left, RightSecond, LeftSecond, Right}},
                          {{RightSecond, Right, Left}, Left, {Right, RightSecond, Left}},
                          {{Left, LeftSecond}, Left, {Left, LeftSecond}},
                          {{Right, Left}, Right, {Left, Right}},
                          {{Left}, None, {Left}},
                          {{}, None, {}}};
    for (const Case& each : cases) {
        std::vector<QuestCharacterModel> members;
        for (Place place : each.Places)
            members.push_back(Person(CharacterType::Roger, place, CharacterEmotion::None, place == each.Speaker));
        std::vector<Place> order;
        for (const QuestCharacterModel& member : SortByAppearance(members)) order.push_back(member.Position);
        EXPECT_EQ(order, each.Order);
    }
}
