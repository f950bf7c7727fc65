// From the start of a level to what is saved of its end.
#include "game/analytics/observers/level_event_observers.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/user_currency.h"
#include "game/lessons/lesson_choice.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/boosters/views/boosters_view_proxy.h"
#include "game/level/earnings/level_money.h"
#include "game/level/level_feature.h"
#include "game/level/level_parameters.h"
#include "game/level/level_progress.h"
#include "game/level/level_result.h"
#include "game/level/lives/user_health.h"
#include "game/level/proof_levels.h"
#include "game/level/stage_progress.h"
#include "game/level/win_conditions.h"
#include "game/running_level/gameplay_window.h"
#include "game/running_level/level_win.h"
#include "game/tutorials/tutorial_facade.h"
#include "tests/game/played_game.h"

namespace {

constexpr auto District = DistrictType::CookingCity;
std::vector<std::string> told;

/// How far the start of the level has come.
void Tell(const std::string& what) {
    Container& game = Application::Services();
    told.push_back(fmt::format("{}: {}, {} attempts, {} boosters", what,
                               Scenes::Services()->Get<IPauseAvailableProvider>().PauseAvailable() ? "runs" : "held",
                               game.Get<IStageProgressProvider>().GetProgress(District, 1).Attempts.Get(),
                               game.Get<IUserBoosterProvider>().GetBoosterAmount(KitchenBoosterType::DoubleMoney)));
}

struct ToldLessons final : ITutorialFacade {
    Event<TutorialNameType> Complete;
    TutorialNameType OnTutorialEvent(TutorialStartEventType event, const CustomObject&) override {
        Tell(NameOf(event));
        return TutorialNameType::None;
    }
    bool CheckTutorial(TutorialStartEventType) override { return false; }
    void SaveAllTutorialByStartEvent(TutorialStartEventType) override {}
    Event<TutorialNameType>& OnTutorialComplete() override { return Complete; }
    bool IsTutorialActive() const override { return false; }
    int GetTutorialLevelByName(TutorialNameType) override { return 1000; }
};

struct ToldAnalytics final : IStartLevelAnalyticsEventObserver {
    void OnEvent(AnalyticsEventType) override { Tell("analytics"); }
};
struct ToldGoals final : IKitchenGoalsWindowListener {
    Event<> Shown;
    Event<>& AnimationComplete() override { return Shown; }
    void OnAnimationShowComplete() override {
        Tell("goals");
        Shown();
    }
};
struct ToldBoosters final : IBoostersViewProxy {
    void Add(IFreeBoosterView&) override {}
    std::vector<IFreeBoosterView*> GetViews(KitchenBoosterType) const override { return {}; }
    void SetKitchenBoostersView(IKitchenBoostersView&) override {}
    IKitchenBoostersView* GetKitchenBoostersView() const override {
        Tell("flying boosters");
        return nullptr;
    }
};
struct ToldFeature final : ILevelFeature {
    Step BeforeLevel() override {
        Tell("feature");
        return {};
    }
};

struct LevelRoad : PlayedGame {
    static int Amount(CurrencyType currency) {
        return Services().Get<IUserCurrencyProvider>().GetCurrencyWallet(currency).Amount;
    }
    static LevelResultStatus Result() { return Services().Get<ILevelResultProvider>().Result(); }
    static int OpenLevel() { return Services().Get<IProgressProvider>().MaxAvailableLevel(); }
};

struct FailingListener final : IKitchenWinEventListener {
    void OnWinLevel(const LevelResultModel&) override { throw std::runtime_error("no event for you"); }
};

} // namespace

TEST_F(LevelRoad, StartsOneStepAfterTheOther) {
    ToldLessons lessons;
    ToldAnalytics analytics;
    ToldBoosters boosters;
    ToldFeature feature;
    Services().Replace<TutorialFacade>(lessons);
    Services().Replace<StartLevelAnalyticsEventObserver>(analytics);
    Services().Replace<KitchenGoalsWindowListener, ToldGoals>();
    Services().Replace<BoostersViewProxy>(boosters);
    Services().BindInstance(feature).To<ILevelFeature>();
    Begin();
    auto& stock = Services().Get<IUserBoosterProvider>();
    stock.SetUnlockBoosterState(KitchenBoosterType::DoubleMoney, true);
    stock.StartBoosters().push_back(KitchenBoosterType::DoubleMoney);
    told.clear();
    PressPlay();
    Tell("plays");
    const std::vector<std::string> steps{
        "analytics: held, 0 attempts, 3 boosters",
        "goals: held, 0 attempts, 3 boosters",
        "flying boosters: held, 0 attempts, 3 boosters",
        "feature: runs, 0 attempts, 3 boosters", // better appliances have been admired
        "StartLevel: runs, 0 attempts, 3 boosters",
        "StartLevelMoneyGoal: runs, 0 attempts, 3 boosters",
        "StartLevelVisitorRestriction: runs, 0 attempts, 3 boosters",
        "plays: runs, 1 attempts, 2 boosters",
    };
    EXPECT_EQ(told, steps);
    EXPECT_TRUE(Scenes::Services()->Get<IKitchenBoosterController>().IsBoosterActive(KitchenBoosterType::DoubleMoney));
    EXPECT_EQ(Result(), LevelResultStatus::Started);
}

TEST_F(LevelRoad, PaysAWonLevelOnceAndOpensTheNextWhateverFails) {
    FailingListener failing;
    Services().BindInstance(failing).To<IKitchenWinEventListener>();
    Begin();
    Play(5);
    int stars = Amount(CurrencyType::Stars), coins = Amount(CurrencyType::CoinsDistrict1);
    Scenes::Services()->Get<IMoneyControllerProvider>().Get()->DishGiveToOrder(40);
    int earned = Scenes::Services()->Get<IMoneyCountProvider>().TotalMoney();
    EXPECT_GT(earned, 0);
    Scenes::Services()->Get<IKitchenWinConditionStrategy>().Win();
    for (bool isRestarted : {false, true}) {
        SCOPED_TRACE(isRestarted ? "after a restart" : "at once");
        EXPECT_EQ(Amount(CurrencyType::Stars), stars + 1);
        EXPECT_EQ(Amount(CurrencyType::CoinsDistrict1), coins + earned);
        EXPECT_EQ(OpenLevel(), 6);
        EXPECT_EQ(Result(), LevelResultStatus::Won);
        EXPECT_EQ(Services().Get<IUserHealthFacade>().CurrentHealth(), 5);
        if (!isRestarted) Restart();
    }
}

TEST_F(LevelRoad, CostsALifeWhenTheLimitComesFirst) {
    Begin();
    Play(7);
    int coins = Amount(CurrencyType::CoinsDistrict1);
    Pass(60);
    ASSERT_TRUE(PassUntil([] {
        Tap("RestrictionItemVewWindow/Tap"); // tells why
        Tap("Restriction/Leave");
        return Result() == LevelResultStatus::Lost;
    }));
    EXPECT_EQ(Services().Get<IUserHealthFacade>().CurrentHealth(), 4);
    EXPECT_EQ(Amount(CurrencyType::CoinsDistrict1), coins);
    EXPECT_EQ(OpenLevel(), 7);
}

TEST_F(LevelRoad, LeadsPastAChallengeOnce) {
    auto type = [] { return Services().Get<IKitchenCoreModelsInformer>().LevelParametersProvider().LevelType(); };
    Begin();
    for (bool isWon : {false, true}) {
        SCOPED_TRACE(isWon ? "won" : "left");
        Play(8);
        ASSERT_EQ(type(), LevelType::Proof);
        if (isWon) {
            int gems = Amount(CurrencyType::Gems);
            Scenes::Services()->Get<IKitchenWinConditionStrategy>().Win();
            EXPECT_EQ(OpenLevel(), 9);
            EXPECT_TRUE(PassUntil([=] { return Amount(CurrencyType::Gems) > gems; }));
        } else {
            Restart(); // nobody gets another attempt by that
            EXPECT_EQ(Services().Get<IUserHealthFacade>().CurrentHealth(), 4);
            Play(8);
            EXPECT_EQ(type(), LevelType::None);
            Services().Get<IProofKitchenLevelModelProvider>().SetLevelStatus(8, LevelResultStatus::None);
            Restart();
        }
    }
}
