// Which lesson is due, and which ones the player has had.
#include "game/economy/shop_availability.h"
#include "game/economy/user_currency.h"
#include "game/lessons/lesson_choice.h"
#include "game/lessons/quest_reminder.h"
#include "game/level/level_progress.h"
#include "game/quests/quest_chain.h"
#include "game/quests/quest_progress.h"
#include "game/quests/story_in_town.h"
#include "game/tutorials/tutorials_progress.h"
#include "game/ui/windows/ui_manager_proxy.h"
#include "tests/game/full_disk.h"
#include "tests/game/played_game.h"

using Name = TutorialNameType;
using When = TutorialStartEventType;
using Scenario = WindowScenarioType;

namespace {

struct Reminder final : IRemindTutorialChecker {
    bool IsDue = false;
    bool NeedToShowRemindTutorialPt1() override { return IsDue; }
    bool CheckToShowTutorialPt2() override { return std::exchange(IsDue, false); }
};

struct Lessons : PlayedGame {
    void SetUp() override { Game::Begin(); }
    static ITutorialsProgressProvider& Progress() { return Services().Get<ITutorialsProgressProvider>(); }
    static void SetLevel(int level) {
        auto& progress = Services().Get<IDistrictLevelProgressProvider>();
        DistrictLevelProgressModel& district = progress.GetUserProgress(DistrictType::CookingCity);
        district.MaxAvailableLevel = level;
        progress.SaveProgress(district);
    }
    void StartAgain() const {
        Application::End();
        Open();
        Game::Begin();
    }
};

} // namespace

TEST_F(Lessons, AreChosenByTheirMomentTheLevelAndWhatThePlayerKnows) {
    TutorialConfigModel table{{
        {Name::Likes, 0, When::StartLevelLikesGoal, Scenario::Likes},
        {Name::Combo, 5, When::StartLevel, Scenario::ComboTutorial},
        {Name::TimeTutorial, 0, When::StartLevel, Scenario::Time},
        {Name::DailyGift, 4, When::MetagameWindow, Scenario::DailyGiftTutorial},
        {Name::QuestBook1, 2, When::MetagameWindow, Scenario::QuestBookTutorial},
        {Name::QuestBookReminder, 0, When::QuestCompleted, Scenario::TutorialRemindQuestBook2},
        {Name::PlayButton, 0, When::QuestCompleted, Scenario::PlayButtonTutorial},
    }};
    Reminder reminder;
    TutorialFacade lessons({&table}, Services().Get<IProgressProvider>(), Progress(), Services().Get<IUIManagerProxy>(),
                           reminder);
    struct Case {
        int Level;
        std::vector<TutorialNameType> Known;
        TutorialStartEventType Moment;
        TutorialNameType Due;
    };
    for (const Case& one : {
             Case{7, {}, When::StartLevelLikesGoal, Name::Likes},
             Case{7, {Name::Likes}, When::StartLevelLikesGoal, Name::None},
             Case{5, {}, When::StartLevel, Name::TimeTutorial}, // those for every level come first
             Case{5, {Name::TimeTutorial}, When::StartLevel, Name::Combo},
             Case{6, {Name::TimeTutorial}, When::StartLevel, Name::None},
             Case{3, {}, When::MetagameWindow, Name::None},
             Case{2, {}, When::MetagameWindow, Name::QuestBook1},
             Case{6, {}, When::MetagameWindow, Name::DailyGift}, // the only one that is made up for
             Case{6, {}, When::QuestCompleted, Name::PlayButton},
             Case{6, {Name::PlayButton}, When::QuestCompleted, Name::QuestBookReminder},
         }) {
        SCOPED_TRACE(fmt::format("level {}, {}, {} known", one.Level, NameOf(one.Moment), one.Known.size()));
        SetLevel(one.Level);
        for (TutorialNameType known : one.Known) Progress().SaveTutorialToCache(known);
        reminder.IsDue = true;
        EXPECT_EQ(lessons.CheckTutorial(one.Moment), one.Due != Name::None);
        EXPECT_EQ(lessons.OnTutorialEvent(one.Moment, {}), one.Due);
        EXPECT_EQ(lessons.IsTutorialActive(), one.Due != Name::None);
        if (one.Due == Name::QuestBookReminder) {
            EXPECT_EQ(lessons.OnTutorialEvent(one.Moment, {}), Name::None); // once
        }
        Progress().InvokeTutorialComplete(one.Due);
        for (TutorialNameType known : one.Known) Progress().DeleteTutorial(known);
    }
}

TEST_F(Lessons, OfALevelCountForGoodWhenItIsWon) {
    PressPlay();
    Progress().SaveTutorialToCache(Name::QuestBook1); // in the town, before the level
    auto play = [this](bool isWon) {
        VisitLevel(2, {Name::Combo, Name::QuestBook2});
        PassUntilThereIsAScene();
        Progress().SaveTutorialToCache(Name::Combo);
        if (isWon) Progress().SaveCachedTutorials();
        EXPECT_TRUE(Progress().IsTutorialComplete(Name::Combo));
    };
    for (bool isWon : {false, true}) {
        SCOPED_TRACE(isWon ? "won" : "lost");
        play(isWon);
        EnterTown();
        EXPECT_EQ(Progress().IsTutorialComplete(Name::Combo), isWon);
        EXPECT_TRUE(Progress().IsTutorialComplete(Name::QuestBook1));
    }
    {
        FullDisk disk(0);
        Progress().SaveTutorial(Name::QuestBook2);
        EXPECT_TRUE(Progress().IsTutorialComplete(Name::QuestBook2));
    }
    Progress().SaveCachedTutorials(); // with whatever could not be saved before
    StartAgain();
    for (TutorialNameType learned : {Name::Combo, Name::QuestBook1, Name::QuestBook2})
        EXPECT_TRUE(Progress().IsTutorialComplete(learned)) << NameOf(learned);
}

TEST_F(Lessons, AreForgottenWithTheirLevelAlsoWhenOthersWereSavedInIt) {
    Progress().SaveTutorialToCache(Name::QuestBook1);
    {
        LessonsOfLevel level(Progress());
        Progress().SaveCachedTutorials(); // as the first burnt dish does
        Progress().SaveTutorialToCache(Name::Combo);
    }
    EXPECT_TRUE(Progress().IsTutorialComplete(Name::QuestBook1));
    EXPECT_FALSE(Progress().IsTutorialComplete(Name::Combo));
}

TEST_F(Lessons, AreNotForWhoeverHasPlayedWithoutThem) {
    for (int level : {3, 4, 6}) { // of an old save; it grows older
        SetLevel(level);
        for (const auto& row : Services().Get<ICompletedTutorialsDataTableProvider>().GetCompletedTutorials())
            Progress().DeleteTutorial(row->TutorialType);
        for (int start = 1; start <= 2; start++) {
            StartAgain();
            for (auto [lesson, isKnown] : {std::pair{Name::TeachToCookPancake, true},
                                           {Name::TeachToCookWithSecondaryAdd, level > 3},
                                           {Name::UpgradeShopTutorial, level > 3},
                                           {Name::PlayButton, true},
                                           {Name::NewDishwareInfoTutorial, false},
                                           {Name::InGameBooster, false},
                                           {Name::TeachToCookBurgers, false}})
                EXPECT_EQ(Progress().IsTutorialComplete(lesson), isKnown)
                    << NameOf(lesson) << " on level " << level << " at start " << start;
        }
    }
}

TEST_F(Lessons, RemindOfStarsThatAreEnoughForTheChapter) {
    PressPlay();
    EnterTown();
    auto& chapters = Services().Get<IChapterMetaQuestProvider>();
    auto& quests = Services().Get<IMetaQuestModelProvider>();
    auto& wallet = Services().Get<IUserCurrencyProvider>();
    const ChapterMetaQuestChainDataModel* chapter = chapters.GetCurrentChapter();
    std::vector<QuestRef> all = quests.GetQuestsForChapter(chapter->Guid, chapter->QuestGuids);
    int cost = 0;
    for (const QuestRef& quest : all) cost += quest->UnlockStarsCost;
    struct Case {
        int FirstLevel, Level, MissingStars;
        bool IsLastQuest, IsDue, ComesAgain;
    };
    for (const Case& one : {
             Case{5, 6, 0, false, true, true}, Case{5, 6, 1, false, false, false}, Case{5, 5, 0, false, false, false},
             Case{5, 7, 0, false, false, false}, Case{1, 2, 0, false, false, false},
             Case{5, 6, 0, true, true, false}, // then comes the reward
         }) {
        SCOPED_TRACE(fmt::format("level {} after {}, {} stars missing", one.Level, one.FirstLevel, one.MissingStars));
        if (one.IsLastQuest)
            for (size_t i = 0; i + 1 < all.size(); i++) Get<IQuestProgressSaver>().TrySaveCompleteQuest(*all[i]);
        int owned = wallet.GetCurrencyWallet(CurrencyType::Stars).Amount;
        wallet.AddCurrency(CurrencyType::Stars, cost - one.MissingStars - owned);
        SetLevel(one.FirstLevel);
        RemindTutorialChecker reminder(chapters, wallet, quests, Services().Get<IProgressProvider>());
        reminder.Initialize();
        SetLevel(one.Level);
        EXPECT_EQ(reminder.NeedToShowRemindTutorialPt1(), one.IsDue);
        EXPECT_FALSE(reminder.NeedToShowRemindTutorialPt1() && one.IsDue);
        EXPECT_EQ(reminder.CheckToShowTutorialPt2(), one.ComesAgain);
        EXPECT_FALSE(reminder.CheckToShowTutorialPt2());
    }
}

TEST_F(Lessons, LeadNobodyIntoAShopWithoutCoins) {
    PressPlay();
    LearnEverything(Services());
    SetLevel(4);
    Progress().DeleteTutorial(Name::UpgradeShopTutorial);
    auto& wallet = Services().Get<IUserCurrencyProvider>();
    wallet.AddCurrency(CurrencyType::CoinsDistrict1, -wallet.GetCurrencyWallet(CurrencyType::CoinsDistrict1).Amount);
    EnterTown();
    ASSERT_TRUE(PassUntil([] { return Tap("MetagameMainWindow/Play"); }));
    ASSERT_TRUE(PassUntil([] { return Get<IUIManager>().WindowIsOpened(WindowType::SelectLevelWindow); }));
    Pass(2);
    EXPECT_EQ(Get<IUIManager>().GetTopWindow(), WindowType::SelectLevelWindow);
    EXPECT_EQ(Get<IUIManager>().GetCurrentWindowScenario(), WindowScenarioType::MetagameMainWindow);
    EXPECT_TRUE(Get<IUpgradeShopAvailableStateProvider>().UpgradeShopAvailable());
}
