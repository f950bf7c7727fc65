#include "engine/base/dates.h"
#include "game/events/game_event_facade.h"
#include "game/frame/log/enable_log_checkers.h"
#include "game/frame/settings/servers_config.h"
#include "game/leaderboards/greeting_rules.h"
#include "game/leaderboards/leaderboard_model.h"
#include "game/level/level_events.h"
#include "game/level/level_progress.h"
#include "game/level/lives/first_endless_life.h"
#include "game/level/lives/user_health.h"
#include "game/level/shared_scene_parameters.h"
#include "game/quests/dialogue_command.h"
#include "game/quests/story_in_town.h"
#include "game/tournament_boats/greeting_rules.h"
#include "game/tournament_boats/tournament_boat_informers.h"
#include "game/ui/greetings/last_notification_window.h"
#include "game/ui/greetings/queue_builder.h"
#include "game/ui/greetings/special_windows.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/session_windows.h"
#include "tests/game/heard_log.h"
#include "tools/playing/silent_results.h"

#include <gtest/gtest.h>

namespace {

struct SilentLives final : IUserHealthFacade {
    UserHealthState State = UserHealthState::Full;
    Event<int> Changed;
    int MaxHealth() const override { return 5; }
    int CurrentHealth() const override { return State == UserHealthState::Empty ? 0 : 5; }
    UserHealthState GetState() const override { return State; }
    void ChangeHealth(int, ChangeHeathReason) override {}
    void SetEndlessHealth(bool) override {}
    Event<int>& OnLivesChange() override { return Changed; }
    float HealthRestoreTimeLeft() const override { return 0; }
    float EndlessHealthTimeLeft() const override { return 0; }
    void AddEndlessHealthDuration(float) override {}
    float TotalSecondsRestoreHealth() const override { return -1; }
    bool HandleLeaveLevel(const DateTime&) override { return false; }
};

/// The player has reached the last level.
struct LastLevel final : IProgressProvider {
    bool IsWon = false;
    DistrictType CurrentDistrict() const override { return DistrictType::CookingCity; }
    int MaxAvailableLevel() const override { return 150; }
    KitchenNameType MaxAvailableKitchen() const override { return {}; }
    int MaxLevelInDistrict() const override { return 150; }
    IStageProgressProvider& StageProgressProvider() const override { throw std::logic_error("nobody asks"); }
    bool UnlockNextLevel() override { return false; }
    void Save() override {}
    bool LevelIsComplete(int) const override { return IsWon; }
    bool IsKitchenOpen(KitchenNameType) const override { return true; }
    bool TryOpenNewKitchen(KitchenNameType) override { return false; }
};

/// How things stand in the game, each settable.
struct World final : ILevelEventAvailabilityProvider,
                     ITutorialFacade,
                     IRuntimeGameEventProvider,
                     ICanGiveEndlessLifeChecker,
                     ITournamentBoatInformer,
                     ITournamentBoatPlayerInformer,
                     ITournamentBoatLeagueInformer,
                     ILeaderboardModel,
                     ILeaderboardConfigProvider,
                     IInputBlocker,
                     IDialogueCommandExecutionStrategy,
                     ILastNotificationWindowProvider,
                     IGameEventScenarioFacade,
                     IQuestBookInfoProvider {
    std::string Told;

    bool GoodLevel = false, EndlessLife = false;
    TutorialStartEventType Lesson = TutorialStartEventType::None;
    bool IsEventAvailable(LevelEventType) override { return GoodLevel; }
    void AddEventAtCurrentLevel(LevelEventType) override {}
    void DontCallAnymore(LevelEventType) override {}
    int GetEventFiredAmount(LevelEventType) override { return 0; }
    bool CanGiveEndlessLife() override { return EndlessLife; }
    bool CheckTutorial(TutorialStartEventType type) override { return type == Lesson; }
    TutorialNameType OnTutorialEvent(TutorialStartEventType type, const CustomObject&) override {
        Told += "lesson ";
        return type == Lesson ? static_cast<TutorialNameType>(1) : TutorialNameType::None;
    }
    void SaveAllTutorialByStartEvent(TutorialStartEventType type) override { Told += "skip " + NameOf(type) + " "; }
    Event<TutorialNameType>& OnTutorialComplete() override { throw std::logic_error("nobody asks"); }
    bool IsTutorialActive() const override { return false; }
    int GetTutorialLevelByName(TutorialNameType) override { return 1000; }

    TournamentBoatStatus Race = TournamentBoatStatus::Unable;
    UserTournamentBoatState Racer = UserTournamentBoatState::NonActive;
    int Place = 1;
    bool RaceDone = false;
    TournamentBoatStatus LocalStatus() override { return Race; }
    UserTournamentBoatState UserState() override { return Racer; }
    int GetCurrentUserPlace() override { return Place; }
    bool IsLeagueFinished() override { return RaceDone; }

    bool BoardOff = false, Introduced = false;
    LeaderboardStage BoardStage = LeaderboardStage::None;
    LeaderboardRewardStatus BoardReward = LeaderboardRewardStatus::None;
    int Points = 0;
    DateTime End{2026, 5, 2}, TableShown{2026, 4, 1};
    bool IsActive() const override { return true; }
    LeaderboardStage Stage() const override { return BoardStage; }
    LeaderboardRewardStatus RewardStatus() const override { return BoardReward; }
    bool QualificationWindowWasShow() const override { return Introduced; }
    void SetQualificationWindowWasShow(bool shown) override { Introduced = shown; }
    DateTime EndDate() const override { return End; }
    DateTime LeaderboardTableWindowShownTime() const override { return TableShown; }
    void Save() override { Told += "saved "; }
    int LastLevelPoints() const override { return Points; }
    bool DeactivateLeaderboards() override { return BoardOff; }
    int DowntimeMinuteAfterTournament() override { return 60; }

    SilentResults Results;
    LastLevel Levels;
    WindowType Notified = WindowType::Undefined;
    void Block() override {}
    void Unblock() override { Told += "free "; }
    ::MetaQuestCommandType MetaQuestCommandType() const override { return {}; }
    void HandleCommand(QuestCommandRef, Done) override { Told += "talk "; }
    bool IsAboutToOpen() const override { return false; }
    WindowType CheckLastNotification() override { return Notified; }

    GameEventState EventState = GameEventState::None;
    GameEventResultType Outcome = GameEventResultType::SuccessFull;
    GameEventScenario Greetings;
    std::vector<IGameEventScenarioFacade*> AllEvents() override { return {this}; }
    GameEventState State() const override { return EventState; }
    GameEventType EventName() const override { return GameEventType::IceCream; }
    const GameEventScenario& Scenario() const override { return Greetings; }
    GameEventResultType EventResult() const override { return Outcome; }
    void StartEvent() override {
        Told += "begins ";
        if (!IsTooLate) EventState = GameEventState::Working;
    }
    void FinishEvent() override { Told += "ends "; }
    bool IsTooLate = false;

    bool HasChapterReward = false;
    bool IsActiveNotificationIcon() override { return false; }
    bool ChapterFinished() override { return HasChapterReward; }
    Event<>& QuestProgressChanged() override { throw std::logic_error("nobody asks"); }
};

/// Windows that are always due.
struct Willing final : ICanShowWindowElementChecker {
    std::vector<WindowType> AvailableElementToCheck() const override {
        return {WindowType::InputName, WindowType::MessageWindow, WindowType::DropProgress, WindowType::GetStars,
                WindowType::PrivacyPolicy};
    }
    bool CanShow(WindowType) override { return true; }
};

struct Greetings : testing::Test {
    ClockByHand Clock{DateTime(2026, 5, 1, 12)};
    HeardLog Lines;
    World Now;
    SilentLives Lives;
    SessionWindowsProvider Session;
    DefaultEnableChecker Log;
    CanShowTournamentBoatElementChecker Boats{Now, Now, Now, Now.Levels, Log};
    CanShowWindowElementCheckerLeaderboard Boards{Now, Now, Now.Results, Now.Levels};
    Willing Others;
    SharedSceneParametersModel Shared;
    GameUrlsConfigModel Urls;
    CanShowQueueElementChecker Rules{{Now, Session, Now, &Now, Now, Shared, Urls}, {&Boats, &Boards, &Others}};
    QueueElementAdapterBuilderFacade Builder{Now, Now, &Now, Now, Rules};
    WindowQueueGroupConfig Config;
    MetaGameCheckSpecialWindowCheat Queue{Lives, Now.Results, Builder, Now, Config};

    bool CanShow(WindowType type) { return Rules.CanShow(QueueElement{.WindowType = type}); }
    static WindowQueueGroupModel Group(const std::vector<WindowType>& windows) {
        WindowQueueGroupModel group;
        for (WindowType type : windows) group.WindowQueue.push_back({.WindowType = type});
        return group;
    }
    std::string TakeAll() {
        std::string all;
        for (int i = 0; i < 20; i++) {
            WindowType next = Queue.TryGetSpecialWindowForRun().WindowType;
            if (next == WindowType::Undefined) break;
            all += NameOf(next) + " ";
        }
        return all;
    }
};

} // namespace

TEST_F(Greetings, KnowWhenTheyAreDue) {
    struct Case {
        WindowType Window;
        void (*Make)(World&);
        bool Expected;
    };
    using W = WindowType;
    using S = TournamentBoatStatus;
    using U = UserTournamentBoatState;
    auto table = [](World& now) {
        now.BoardStage = LeaderboardStage::Tournament, now.Points = 3,
        now.Results.Model.Status = LevelResultStatus::Won;
    };
    auto qualified = [](World& now) {
        now.BoardStage = LeaderboardStage::Qualification, now.BoardReward = LeaderboardRewardStatus::Given;
    };
    int number = 0;
    for (const Case& one : std::initializer_list<Case>{
             {W::AlternativeLevelStartWindow, [](World&) {}, false}, // nobody has a rule: that feature is switched off
             {W::EndlessLifeWindow, [](World&) {}, false},
             {W::EndlessLifeWindow, [](World& now) { now.EndlessLife = true; }, true},
             {W::TournamentBoatStartWindow, [](World& now) { now.Race = S::CanStart; }, true},
             {W::TournamentBoatStartWindow, [](World& now) { now.Race = S::Running, now.Racer = U::StartNewTrack; },
              true},
             {W::TournamentBoatStartWindow, [](World& now) { now.Race = S::Running; }, false},
             {W::TournamentBoatQualificationWindow,
              [](World& now) { now.Race = S::Running, now.Racer = U::FinishTrack, now.Place = 4; }, true},
             {W::TournamentBoatQualificationWindow,
              [](World& now) { now.Race = S::Running, now.Racer = U::FinishTrack, now.Place = 3; }, false},
             {W::TournamentBoatEndTournamentWindow, [](World& now) { now.Race = S::NeedClose; }, true},
             {W::TournamentBoatEndTournamentWindow, [](World& now) { now.Race = S::NeedClose, now.RaceDone = true; },
              false},
             {W::TournamentBoatLeadersWindow, [](World& now) { now.Race = S::NeedClose, now.RaceDone = true; }, true},
             {W::TournamentBoatLeadersWindow, [](World& now) { now.RaceDone = true; }, false},
             {W::LeaderboardQualificationWindow, [](World& now) { now.BoardStage = LeaderboardStage::Qualification; },
              true},
             {W::LeaderboardQualificationWindow, // he could win nothing for it
              [](World& now) { now.BoardStage = LeaderboardStage::Qualification, now.Levels.IsWon = true; }, false},
             {W::LeaderboardAuthorizationWindow, qualified, true},
             {W::LeaderboardTableWindow, table, true},
             {W::LeaderboardTableWindow,
              [](World& now) { now.BoardStage = LeaderboardStage::Tournament, now.Points = 3; }, false}, // lost
         }) {
        Now = {};
        one.Make(Now);
        EXPECT_EQ(CanShow(one.Window), one.Expected) << NameOf(one.Window) << " in case " << number;
        number++;
    }
    qualified(Now);
    Now.BoardOff = true;
    EXPECT_FALSE(CanShow(WindowType::LeaderboardAuthorizationWindow));
    Now.BoardOff = false;
    table(Now);
    Now.TableShown = DateTime(2026, 5, 1, 8); // once a day
    EXPECT_FALSE(CanShow(WindowType::LeaderboardTableWindow));
    Now.TableShown = {};
    Now.End = DateTime(2026, 5, 1, 10, 59); // an hour after the end nobody cares
    EXPECT_FALSE(CanShow(WindowType::LeaderboardTableWindow));
    EXPECT_EQ(Rules.PayloadOf(WindowType::LeaderboardTableWindow).GetValue<LeaderboardTableBehaviour>(),
              LeaderboardTableBehaviour::AfterCoreWin);
}

TEST_F(Greetings, ComeOnceForEachReason) {
    Now.GoodLevel = true;
    Now.BoardStage = LeaderboardStage::Qualification;
    auto count = [this](WindowType type) {
        int yes = 0;
        for (int i = 0; i < 3; i++) yes += CanShow(type);
        return yes;
    };
    EXPECT_EQ(count(WindowType::RateUs), 0); // nobody could read a rating yet
    Urls.Domain = "plumvale.example";
    EXPECT_EQ(count(WindowType::RateUs), 1);
    EXPECT_EQ(count(WindowType::LeaderboardQualificationWindow), 1);
    EXPECT_EQ(Now.Told, "saved ");
    Now.BoardReward = LeaderboardRewardStatus::Ready;
    EXPECT_EQ(count(WindowType::LeaderboardQualificationWindow), 3); // until he has taken it
}

TEST_F(Greetings, WaitInTheOrderOfTheDesigners) {
    using W = WindowType;
    Config.MaxActiveElementsInQueue = 3;
    Config.WindowQueueGroupModels = {Group({W::SelectLevelWindow}), Group({W::InputName, W::EndlessLifeWindow}),
                                     Group({W::MessageWindow, W::DropProgress, W::GetStars})};
    Config.WindowQueueGroupModels.push_back(Group({W::PrivacyPolicy}));
    Config.WindowQueueGroupModels.back().IgnoreMaxActiveElementsInQueue = true;
    Queue.AddWindowToQueue(std::make_shared<WindowQueueElement>(W::InputName)); // waits already
    Queue.AddWindowToQueue(std::make_shared<WindowQueueElement>(W::GemsShop));
    Now.Results.Model.Status = LevelResultStatus::Lost;
    Lives.State = UserHealthState::Empty;
    Queue.SetSpecialWindowForRun();
    EXPECT_EQ(TakeAll(), "InputName MessageWindow DropProgress PrivacyPolicy GemsShop HealthPointWindow ");
    EXPECT_EQ(TakeAll(), ""); // made once in a scene

    Queue.AddWindowToQueue(std::make_shared<WindowQueueElement>(W::RateUs));
    Queue.AddWindowToQueue(std::make_shared<WindowQueueElement>(W::RateUs));
    Queue.SetFirstWindowToQueue(std::make_shared<WindowQueueElement>(W::Settings));
    Queue.AddWindowToCheatQueue({W::Pause, {}, {}});
    EXPECT_EQ(TakeAll(), "Pause Settings RateUs ");
}

TEST_F(Greetings, OfferTheNextLevelOnceAfterAWin) {
    Config.MaxActiveElementsInQueue = 3;
    Config.WindowQueueGroupModels = {Group({WindowType::SelectLevelWindow})};
    Shared.NeedOpenStartLevelWindowAtStartMetaScene = true;
    EXPECT_EQ(TakeAll(), "SelectLevelWindow ");
    MetaGameCheckSpecialWindow next(Lives, Now.Results, Builder, Now, Config); // of the next scene
    EXPECT_EQ(next.TryGetSpecialWindowForRun().WindowType, WindowType::Undefined);

    Shared.NeedOpenStartLevelWindowAtStartMetaScene = true;
    MetaGameCheckSpecialWindow late(Lives, Now.Results, Builder, Now, Config);
    late.Forget(WindowType::SelectLevelWindow); // he has opened the card himself
    EXPECT_EQ(late.TryGetSpecialWindowForRun().WindowType, WindowType::Undefined);
}

TEST_F(Greetings, LetTimedEventsBeginAndEnd) {
    using W = WindowType;
    const QueueElement moment{.Type = SelectTypeEnum::GameEvent};
    Now.Greetings.InitialStages = {
        {.WindowType = W::InputName},
        moment,
        {.WindowType = W::IceCreamEventWindow},
        {.Type = SelectTypeEnum::Tutorial, .TutorialStartEventType = TutorialStartEventType::CascadingGameEventStart},
        {.Type = SelectTypeEnum::Dialogue}};
    Now.Greetings.SuccessfulStages = {{.WindowType = W::RewardScreen}, moment};
    Now.Greetings.FailScenarioStages = {moment, {.Type = SelectTypeEnum::Dialogue}};
    Config.MaxActiveElementsInQueue = 9;
    Config.WindowQueueGroupModels.resize(1);
    Config.WindowQueueGroupModels[0].WindowQueue = {
        {.Type = SelectTypeEnum::GameEvent, .EventState = GameEventState::WaitComplete},
        {.Type = SelectTypeEnum::GameEvent, .EventState = GameEventState::WaitInit}};
    auto visit = [this] { return MetaGameCheckSpecialWindow(Lives, Now.Results, Builder, Now, Config); };

    Now.EventState = GameEventState::WaitInit;
    EXPECT_EQ(Queue.TryGetSpecialWindowForRun().WindowType, W::InputName);
    EXPECT_EQ(Now.Told, "");
    WindowActionArgs opened = Queue.TryGetSpecialWindowForRun();
    EXPECT_EQ(opened.WindowType, W::IceCreamEventWindow);
    EXPECT_TRUE(opened.CustomObject.GetValue<bool>());
    EXPECT_EQ(Now.Told, "skip CascadingGameEventStart begins free ");
    EXPECT_EQ(Queue.TryGetSpecialWindowForRun().WindowType, W::Undefined); // people talk
    EXPECT_EQ(Now.Told, "skip CascadingGameEventStart begins free talk ");

    Now.EventState = GameEventState::WaitInit;
    Now.IsTooLate = true;
    auto late = visit();
    late.TryGetSpecialWindowForRun();
    EXPECT_EQ(late.TryGetSpecialWindowForRun().WindowType, W::NextQueueWindow); // no window of an event that is over

    Now.IsTooLate = false;
    auto hasty = visit();
    hasty.TryGetSpecialWindowForRun();
    Now.EventState = GameEventState::Working; // he has tapped Play, and met it on his way
    EXPECT_EQ(hasty.TryGetSpecialWindowForRun().WindowType, W::NextQueueWindow);

    Now.Told.clear();
    Now.EventState = GameEventState::WaitComplete;
    auto won = visit();
    EXPECT_EQ(won.TryGetSpecialWindowForRun().WindowType, W::RewardScreen);
    EXPECT_EQ(won.TryGetSpecialWindowForRun().WindowType, W::NextQueueWindow); // nothing is shown at the end itself
    EXPECT_EQ(Now.Told, "ends free ");

    // Nobody speaks before the reward of a chapter, but the event ends; told twice, it ends once, and others follow.
    Now.Told.clear();
    Now.Outcome = GameEventResultType::Failed;
    Now.HasChapterReward = true;
    Config.WindowQueueGroupModels[0].WindowQueue.push_back({.WindowType = W::MessageWindow});
    auto missed = visit();
    missed.AddGameEventWindowToQueue(Now.Greetings.FailScenarioStages, Now);
    EXPECT_EQ(missed.TryGetSpecialWindowForRun().WindowType, W::NextQueueWindow);
    EXPECT_EQ(missed.TryGetSpecialWindowForRun().WindowType, W::MessageWindow);
    EXPECT_EQ(Now.Told, "ends free ");
}
