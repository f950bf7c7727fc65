#include "game/economy/user_currency.h"
#include "game/level/level_result.h"
#include "game/level/user_activity.h"
#include "game/offers/offer_tables.h"
#include "game/storage/tables/health_table.h"
#include "game/storage/tables/level_content_tables.h"
#include "game/storage/tables/level_event_tables.h"
#include "game/storage/tables/level_progress_tables.h"
#include "game/storage/tables/quest_tables.h"
#include "game/storage/tables/tutorial_table.h"
#include "game/story/quest_progress_store.h"
#include "tests/game/storage/saved_player.h"

namespace {

constexpr DistrictType City = DistrictType::CookingCity;

struct Tables : SavedPlayer {
    /// Fills a table by plain SQL: "(1, 'a'), (2, 'b')".
    void Fill(const std::string& table, const std::string& columns, const std::string& rows) {
        Get<Database>().Execute("INSERT INTO " + table + " (" + columns + ") VALUES " + rows);
    }
};

template <class T>
std::string Ids(const Rows<T>& rows) {
    std::string ids;
    for (const auto& row : rows) ids += std::to_string(row->Id) + " ";
    return ids;
}

} // namespace

TEST_F(Tables, OfLevelsAnswerByNumberAndKitchen) {
    auto& levels = Get<ILevelDataTableProvider>();
    EXPECT_EQ(levels.GetLevelByNumber(31)->KitchenNameType, KitchenNameType::Burgers);
    EXPECT_FALSE(levels.GetLevelByNumber(0));
    EXPECT_EQ(levels.GetLevelsByKitchen(KitchenNameType::Chinese).size(), 20u);
    EXPECT_EQ(levels.GetAllLevels().size(), 150u);
    auto& kitchens = Get<IKitchenCookingModelTableProvider>();
    EXPECT_EQ(kitchens.GetKitchenCookingDatabaseModel(KitchenNameType::Burgers)->KitchenNameType,
              KitchenNameType::Burgers);
    EXPECT_FALSE(kitchens.GetKitchenCookingDatabaseModel(KitchenNameType::None));
}

TEST_F(Tables, LeaveNoRowBehindWhenTheFirstCannotBeSaved) {
    auto& save = Get<Database>();
    save.ExecuteAll("PRAGMA query_only = ON");
    Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Stars, 1);
    EXPECT_FALSE(save.CatchUp());
    save.ExecuteAll("PRAGMA query_only = OFF");
    EXPECT_TRUE(save.CatchUp());
    EXPECT_EQ(save.ExecuteAll("SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3"),
              std::vector<std::string>{"1"});
}

TEST_F(Tables, OfProgressAnswerByLevelAndMark) {
    auto& statistics = Get<ILevelStatisticsProgressDataTableProvider>();
    Fill("LevelStatisticsProgressModel", "District, LevelNumber, LevelInfo, Attempts",
         "(2, 4, 0, 1), (2, 5, 3, 2), (3, 4, 0, 3)");
    EXPECT_EQ(statistics.GetProgress(City, 4)->Attempts, 1);
    auto won = statistics.GetStageByInfo(LevelInfo::LastWon);
    EXPECT_EQ(won->LevelNumber, 5);
    won->Attempts = 2;
    EXPECT_FALSE(won->IsModified);
    won->Attempts += 1;
    EXPECT_TRUE(won->IsModified);
    statistics.Update(*won);
    EXPECT_EQ(statistics.GetProgress(City, 5)->Attempts, 3);

    auto& used = Get<IUsedBoostersDataTableProvider>();
    Fill("UsedBoostersDataModel", "District, Level, KitchenBoosterType, UsedAmount", "(2, 4, 0, 1), (2, 4, 10, 2)");
    EXPECT_EQ(used.GetData(City, 4, KitchenBoosterType::Freezing)->UsedAmount, 2);
    EXPECT_FALSE(used.GetData(City, 4, KitchenBoosterType::ExtraTime));
    EXPECT_EQ(Ids(used.GetDataCollection(City, 4)) + "| " + Ids(used.GetDataCollection(City, 5)), "1 2 | ");

    auto& districts = Get<IDistrictLevelProgressDataTableProvider>();
    Fill("DistrictLevelProgressModel", "District, MaxAvailableLevel", "(2, 7)");
    EXPECT_EQ(districts.GetProgress(City)->MaxAvailableLevel, 7);
    EXPECT_EQ(districts.GetRecordsAmount(), 1);
}

TEST_F(Tables, OfLevelEventsAnswerMoreAndMoreExactly) {
    auto& events = Get<ILevelEventDataTableProvider>();
    Fill("LevelEventModel", "District, LevelNumber, LevelEvent", "(2, 8, 10), (2, 9, 10), (3, 8, 0)");
    EXPECT_EQ(Ids(events.GetLevelEvent()) + "| " + Ids(events.GetLevelEvent(City)) + "| " +
                  Ids(events.GetLevelEvent(City, 9)),
              "1 2 3 | 1 2 | 2 ");
    EXPECT_TRUE(events.IsExist(City, 8, LevelEventType::ShowRateUsWindow));
    EXPECT_FALSE(events.IsExist(City, 7, LevelEventType::ShowRateUsWindow));

    auto& finished = Get<IFinishedLevelEventDataTableProvider>();
    EXPECT_FALSE(finished.IsExist(LevelEventType::ShowRateUsWindow));
    FinishedLevelEventModel row;
    EXPECT_EQ(finished.Insert(row), 1);
    EXPECT_TRUE(finished.IsExist(LevelEventType::None));
}

TEST_F(Tables, OfTheStoryAnswerByChapter) {
    auto& quests = Get<IQuestProgressDataTableProvider>();
    Fill("QuestProgressModel", "Guid, ChapterGuid, Completed, Checked",
         "('a', 'one', 1, 1), ('b', 'one', 1, 0), ('c', 'one', 0, 0), ('d', 'two', 0, 0)");
    EXPECT_EQ(Ids(quests.GetAll()), "1 2 3 4 ");
    QuestProgressProvider progress(quests);
    auto guids = [](const IQuestProgressProvider::Progress& rows) {
        std::string all;
        for (const QuestProgressModel* row : rows) all += row->Guid;
        return all;
    };
    EXPECT_EQ(progress.GetProgress("c", false)->Id, 3);
    EXPECT_EQ(progress.GetProgress("e", false), nullptr);
    EXPECT_EQ(progress.GetProgress("e", true)->Id, 0); // known only here, until it is saved
    EXPECT_EQ(guids(progress.GetProgressByChapter("one", true)), "ab");
    EXPECT_EQ(guids(progress.GetProgressByChapter("one", false)), "c");
    EXPECT_EQ(guids(progress.GetUncheckedQuests("one")), "b");
    EXPECT_EQ(guids(progress.GetUncompletedQuests()), "cd");

    auto& lessons = Get<ICompletedTutorialsDataTableProvider>();
    Fill("CompletedTutorialModel", "TutorialType, State", "(19, 0)");
    EXPECT_EQ(lessons.GetCompletedTutorials().at(0)->TutorialType, TutorialNameType::UpgradeShopTutorial);
}

TEST_F(Tables, OfGiftsKnowTheLatestOne) {
    DatabaseFacade<DailyGiftDatabaseModel> table(Get<Database>());
    DailyGiftDataTableProvider gifts(table);
    EXPECT_FALSE(gifts.GetLastDailyGift());
    Fill("DailyGiftDatabaseModel", "RewardNumber, Date",
         "(1, '2026-04-30 09:00:00'), (3, '2026-05-01 09:00:00'), (2, '2026-04-30 10:00:00')");
    EXPECT_EQ(gifts.GetLastDailyGift()->RewardNumber, 3);
}

// The one row of the lives is always saved as it is, and so it always has the Id 0.
TEST_F(Tables, OfLivesHaveOneRow) {
    auto& lives = Get<IUserHealthPointDataTableProvider>();
    for (int count : {5, 4}) {
        UserHealthPointDataModel row;
        row.HP = count;
        lives.Update(row);
    }
    EXPECT_EQ(Ask("SELECT Id, HP, Date FROM UserHealthPointDataModel"), "0 4 0001-01-01 00:00:00\n");
    EXPECT_TRUE(lives.GetUserHealthPointData()->Date->IsNone());
}

// ---- The diary of activity

namespace {
struct Diary : SavedPlayer, IApplicationFocusHandler {
    void AddListener(IAppPauseListener& listener) override { Listener = &listener; }
    void AddSceneListener(IAppPauseListener&) override {}
    void Tell(LevelResultStatus status) {
        LevelResultModel result;
        result.Status = status;
        Observer.NotifySignal(ChangeLevelResultSignal(result));
    }
    IAppPauseListener* Listener = nullptr;
    DatabaseFacade<UserActivityDatabaseModel> Facade{Get<Database>()};
    UserActivityDatabaseModelRequester Requester{Facade};
    UserActivityObserver Observer{Requester, *this};
};
} // namespace

TEST_F(Diary, CountsLevelsAndTimeByDays) {
    Tell(LevelResultStatus::Started);
    Tell(LevelResultStatus::StartCooking);
    Tell(LevelResultStatus::Lost);
    Clock.Advance(90);
    Listener->OnApplicationPause(true, 0);
    Clock.Advance(100);
    Listener->OnApplicationPause(false, 100);
    Clock.SetDate(DateTime(2026, 5, 1, 11));
    Listener->OnApplicationPause(true, 0); // the clock was set back
    Clock.SetDate(DateTime(2026, 5, 2, 9));
    Tell(LevelResultStatus::StartCooking);
    Tell(LevelResultStatus::Won);
    Tell(static_cast<LevelResultStatus>(4));
    EXPECT_EQ(Lines.Count("Can't handle status: 4"), 1);
    EXPECT_EQ(Ask("SELECT * FROM UserActivityDatabaseModel"),
              "1 2026-05-01 00:00:00 1 0 90\n2 2026-05-02 00:00:00 1 1 0\n");
}

TEST_F(Diary, AnswersByDays) {
    for (int day = 2; day <= 10; day++) {
        Clock.SetDate(DateTime(2026, 5, day, 20));
        Requester.GetToday();
        if (day == 3) EXPECT_EQ(Ids(Requester.GetLastActiveDays(7)), "1 2 3 ");
    }
    EXPECT_EQ(Ids(Requester.GetLastActiveDays(7)), "10 9 8 7 6 5 4 ");
    EXPECT_EQ(Ids(Requester.GetPeriod(DateTime(2026, 5, 3), DateTime(2026, 5, 5))), "3 4 5 ");
    EXPECT_FALSE(Requester.GetByDay(DateTime(2026, 4, 30)));
}
