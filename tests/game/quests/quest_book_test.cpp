// The quest book over the real story.
#include "game/story/quest_book.h"

#include "engine/ui/label.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/loading/quest_icons.h"
#include "game/level/level_progress.h"
#include "game/level/level_result.h"
#include "game/level/shared_scene_parameters.h"
#include "game/level/stage_progress.h"
#include "game/story/chapters.h"
#include "game/ui/greetings/greeting_rules.h"
#include "game/ui/greetings/queue_elements.h"
#include "game/ui/greetings/special_windows.h"
#include "game/ui/story/dialogue_view_proxy.h"
#include "game/ui/story/quest_book_window.h"
#include "game/ui/windows/ui_manager.h"
#include "game/ui/windows/window_controller_factory.h"
#include "tests/game/heard_log.h"
#include "tests/game/quests/town_story.h"

namespace {

struct QuestBook : TownStory {
    static constexpr float UntilRest = 5;

    static WindowType Top() { return Get<IUIManager>().GetTopWindow(); }
    static int Gems() { return Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Gems).Amount; }
    static std::string Text(std::string_view label) { return Seen(label) ? Seen(label)->Find<Label>()->Text() : ""; }
    static int CurrentChapter() { return Get<IChapterMetaQuestProvider>().GetCurrentChapter()->ChapterOrder; }
    void OpenBook(float seconds = UntilRest) {
        Get<IUIManager>().AddWindow(WindowType::MetagameQuestBook, CustomObject::Empty);
        Pass(seconds);
    }
    void CloseBook() {
        Touch("MetaTopPanel/CloseButton");
        Pass(1);
    }
    /// Titles of the cards that are seen, from left to right, and the progress of the chapter.
    static std::string Cards() {
        std::map<float, std::string> cards;
        for (SceneObject* card : Seen("MetagameQuestBook/Cards")->Children())
            if (float place = card->Position().X; place > 0 && place < Screen::Size().X)
                cards[place] = card->FindObject(card->Name() == "Gift" ? "Count" : "Title")->Find<Label>()->Text();
        std::string all;
        for (const auto& [place, text] : cards) all += (all.empty() ? "" : ", ") + text;
        return all;
    }
    static void CompleteChapter() {
        GiveStars(30);
        for (auto open = OpenQuests(); !open.empty(); open = OpenQuests())
            ASSERT_TRUE(Get<IQuestProgressSaver>().TrySaveCompleteQuest(*open.front()));
    }
};

/// Icons arrive when the test says so.
struct SlowIcons final : IQuestIconsSpriteProvider {
    Moment Arrival;
    std::vector<std::string> Asked, Released;

    PictureRef GetSprite(const std::string&) override { return nullptr; }
    Task<> LoadQuestIcon(std::string quest) override {
        Asked.push_back(std::move(quest));
        co_await Arrival;
    }
    void ReleaseQuestIcon(const std::string& quest) override { Released.push_back(quest); }
};

struct UnwillingChapters final : IChapterProgressFacade {
    bool TryCompleteCurrentChapter() override { return false; }
};

} // namespace

TEST(QuestBookPlaces, AreSpreadEvenlyOverTheRoomThatThereIs) {
    struct Case {
        int Count;
        float Width;
        std::vector<float> Places;
    };
    for (const Case& one : std::initializer_list<Case>{
             {0, 1920, {}},
             {1, 1920, {0}},
             {2, 1920, {-250, 250}},
             {3, 1920, {-500, 0, 500}},
             {4, 2000, {-720, -240, 240, 720}},
             {4, 1600, {-651, -217, 217, 651}},
             {4, 3000, {-750, -250, 250, 750}},
             {5, 1834, {-700, -350, 0, 350, 700}},
         })
        EXPECT_EQ(QuestBookWindowView::Places(one.Count, one.Width, 500), one.Places) << one.Count << " " << one.Width;
}

TEST_F(QuestBook, LeadsThroughAQuest) {
    EnterTown();
    ASSERT_EQ(Stars(), 0);
    OpenBook();
    EXPECT_EQ(Cards(), "Sky Included, 0/6");
    Touch("quest-card/Start");
    EXPECT_EQ(Top(), WindowType::GetStars);
    Get<IWindowControllerProvider>().GetController(WindowType::GetStars)->Close();
    Pass(1);
    EXPECT_EQ(Cards(), "Sky Included, 0/6");
    CloseBook();
    EXPECT_EQ(Top(), WindowType::MetagameMainWindow);

    // The stars fly to the card, but are paid at the end of the quest.
    GiveStars(5);
    OpenBook();
    EXPECT_EQ(Text("MetaTopPanel/Stars/Count"), "5");
    Touch("quest-card/Start");
    Touch("quest-card/Start"); // once is enough
    EXPECT_EQ(Text("MetaTopPanel/Stars/Count"), "4");
    EXPECT_FALSE(Get<IQuestStartupService>().IsQuestRunning());
    ASSERT_TRUE(PassUntil([] { return Get<IQuestStartupService>().IsQuestRunning(); }));
    EXPECT_FALSE(Get<IUIManager>().WindowIsOpened(WindowType::MetagameQuestBook));
    EXPECT_FALSE(Get<IUIManager>().WindowIsOpened(WindowType::MetagameSkipQuestWindow)); // the first quest has none
    EXPECT_EQ(Stars(), 5);
    Watch();
    EXPECT_EQ(Stars(), 4);
    EXPECT_FALSE(Get<DialogueViewProxy>().NeedInputBlocker()); // whoever speaks next gives the town back

    // It is checked off when the book is open again, and only then.
    Pass(1);
    EXPECT_TRUE(Seen("QuestBook/Mark"));
    OpenBook(1.5f);
    EXPECT_EQ(Cards(), "Sky Included, 0/6"); // what is new waits outside
    EXPECT_TRUE(Seen("quest-card/CheckMark"));
    Pass(UntilRest);
    EXPECT_EQ(Cards(), "What’s Your Name, Chef?, 1/6");
    CloseBook();
    EXPECT_FALSE(Seen("QuestBook/Mark"));
    OpenBook(1.5f);
    EXPECT_EQ(Cards(), "What’s Your Name, Chef?, 1/6");
}

TEST_F(QuestBook, LetsTheNextGreetingComeWhenItCloses) {
    EnterTown();
    Get<IMetaGameCheckSpecialWindow>().AddWindowToQueue(std::make_shared<WindowQueueElement>(WindowType::RateUs));
    OpenBook();
    CloseBook();
    EXPECT_EQ(Top(), WindowType::RateUs);
}

TEST_F(QuestBook, GreetsWhoHasWonTheLastStarForAQuest) {
    EnterTown();
    GiveStars(4);
    for (int i = 0; i < 3; i++) ASSERT_TRUE(Get<IQuestProgressSaver>().TrySaveCompleteQuest(*OpenQuests().front()));
    ASSERT_EQ(Stars(), 0); // the next ones cost 2 and 3
    auto greets = [] {
        return Get<CanShowQueueElementChecker>().CanShow(QueueElement{.WindowType = WindowType::MetagameQuestBook});
    };
    std::string greetings;
    for (int level = 1; level <= 5; level++) {
        GiveStars(1);
        EXPECT_FALSE(greets()); // no level has brought it
        Get<ILevelResultProvider>().WonLevel({{1, CurrencyType::Stars}}, 0);
        greetings += greets() ? "book " : "level ";
        Get<SharedSceneParametersModel>().NeedOpenStartLevelWindowAtStartMetaScene = false;
    }
    EXPECT_EQ(greetings, "level book level book level ");
}

TEST_F(QuestBook, GreetsWhoHasWonAllLevelsOnceEachTimeHePlays) {
    EnterTown();
    GiveStars(3);
    auto greets = [] {
        return Get<CanShowQueueElementChecker>().CanShow(QueueElement{.WindowType = WindowType::MetagameQuestBook});
    };
    EXPECT_FALSE(greets());
    int last = Get<IProgressProvider>().MaxLevelInDistrict();
    Get<IDistrictLevelProgressProvider>().GetUserProgress(DistrictType::CookingCity).MaxAvailableLevel = last;
    Get<IStageProgressProvider>().SetLastWonLevel(DistrictType::CookingCity, last);
    EXPECT_TRUE(greets());
    EXPECT_FALSE(greets());
}

TEST_F(QuestBook, TellsLessonsWhenItHasComeToRest) {
    EnterTown();
    GiveStars(1);
    auto& book = Get<QuestBookTargets>();
    OpenBook(0.7f);
    Touch({20, 600}); // beside the cards, which are still on their way
    EXPECT_FALSE(book.IsAtRest);
    Pass(1);
    EXPECT_TRUE(book.IsAtRest);
    EXPECT_EQ(Top(), WindowType::MetagameQuestBook);
    Touch({20, 600});
    Pass(1);
    EXPECT_EQ(Top(), WindowType::MetagameMainWindow);

    // Whoever is quicker than the cards needs no lesson.
    OpenBook(0.7f);
    Touch("quest-card/Start");
    ASSERT_TRUE(PassUntil([] { return Get<IQuestStartupService>().IsQuestRunning(); }));
    EXPECT_FALSE(book.IsAtRest);
    Watch();
}

TEST_F(QuestBook, AQuestCanBeSkippedAsSoonAsItRuns) {
    EnterTown();
    GiveStars(30);
    for (int i = 0; i < 3; i++) Get<IQuestProgressSaver>().TrySaveCompleteQuest(*OpenQuests().front()); // with names
    std::string skipped = OpenQuests().back()->Guid;
    int stars = Stars();
    OpenBook(UntilRest + 1);
    Touch("quest-card/Start");
    ASSERT_TRUE(PassUntil([] { return Get<IUIManager>().WindowIsOpened(WindowType::MetagameSkipQuestWindow); }));
    EXPECT_FALSE(Seen("MetagameSkipQuestWindow/Skip"));
    ASSERT_TRUE(PassUntil([] { return Get<IQuestStartupService>().IsQuestRunning(); }));
    Pass(0.5f);
    Touch("MetagameSkipQuestWindow/Skip");
    ASSERT_TRUE(PassUntil([] { return !Get<IQuestStartupService>().IsQuestRunning(); }));
    EXPECT_TRUE(IsCompleted(skipped));
    EXPECT_LT(Stars(), stars);
    Pass(3);
    EXPECT_EQ(Top(), WindowType::MetagameMainWindow);
}

TEST_F(QuestBook, HandsOverTheChestOfAChapterOnce) {
    EnterTown();
    CompleteChapter();
    int gems = Gems();
    OpenBook(2); // and the game is killed
    ReturnToTown();
    EXPECT_EQ(CurrentChapter(), 1);
    EXPECT_EQ(Gems(), gems);

    OpenBook(0);
    ASSERT_TRUE(PassUntil([] { return Top() == WindowType::RewardScreen; }));
    EXPECT_EQ(Gems(), gems + 5);
    EXPECT_EQ(CurrentChapter(), 2);
    ReturnToTown(); // before he has opened it
    EXPECT_EQ(Gems(), gems + 5);
    OpenBook();
    EXPECT_EQ(Text("Gift/Chapter"), "Chapter 2");
    EXPECT_EQ(Top(), WindowType::MetagameQuestBook);
}

TEST_F(QuestBook, ClosesWhenTheChapterIsNotComplete) {
    HeardLog log;
    Services().Replace<ChapterProgressFacade, UnwillingChapters>();
    EnterTown();
    CompleteChapter();
    OpenBook(UntilRest + 1);
    EXPECT_EQ(log.Count("Глава не была завершена!"), 1);
    EXPECT_EQ(Top(), WindowType::MetagameMainWindow);
}

TEST_F(QuestBook, ForgetsIconsThatComeTooLate) {
    SlowIcons icons;
    Services().Replace<RunTimeQuestIconsSpriteProvider>(icons);
    EnterTown();
    OpenBook(1);
    Get<IWindowControllerProvider>().GetController(WindowType::MetagameQuestBook)->Close();
    icons.Arrival.Happen();
    EXPECT_FALSE(Seen("quest-card"));
    EXPECT_EQ(icons.Asked.size(), 1);
    EXPECT_EQ(icons.Released, icons.Asked);
}

TEST_F(QuestBook, HasAMarkWhenThereIsSomethingToDo) {
    EnterTown();
    auto& mark = Get<IQuestBookInfoProvider>();
    EXPECT_TRUE(mark.IsActiveNotificationIcon()); // nothing in it has been seen
    OpenBook();
    CloseBook();
    EXPECT_FALSE(mark.IsActiveNotificationIcon());
    GiveStars(1);
    EXPECT_TRUE(mark.IsActiveNotificationIcon());
    OpenBook();
    CloseBook();
    EXPECT_FALSE(mark.IsActiveNotificationIcon());
    Clock.Advance(23 * 3600);
    EXPECT_FALSE(mark.IsActiveNotificationIcon());
    Clock.Advance(3600);
    EXPECT_TRUE(mark.IsActiveNotificationIcon());
    OpenBook();
    CloseBook();
    Clock.SetDate(DateTime(2025, 5, 1)); // the date had been wrong
    EXPECT_TRUE(mark.IsActiveNotificationIcon());
}
