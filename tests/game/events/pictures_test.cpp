// The painter's event and his studio, in the running game.
#include "game/events/game_event_launcher.h"
#include "game/events/pictures/config.h"
#include "game/events/pictures/strategy.h"
#include "game/events/running_events.h"
#include "game/level/level_progress.h"
#include "game/level/level_result.h"
#include "tests/game/played_game.h"

namespace {

struct PaintedPictures : PlayedGame {
    PaintedPictures() { Clock.SetDate(DateTime(2026, 12, 18, 12)); } // a Friday on which the painter is in town

    void BeginToPaint() {
        Begin();
        PressPlay();
        auto& levels = Services().Get<IDistrictLevelProgressProvider>();
        levels.GetUserProgress(DistrictType::CookingCity).MaxAvailableLevel = 21;
        levels.Save();
        GoTo(SceneType::Meta);
        Event().StartEvent(); // other things greet first
        ASSERT_EQ(Event().State(), GameEventState::Working);
    }
    void GoTo(SceneType scene) {
        Get<ILoadScreenPresenter>().LoadScene(scene, KitchenNameType::None);
        Pass(0.5f);
        ASSERT_TRUE(PassUntil([scene] { return CurrentScene() == scene && !Seen("LoadScreen"); }));
    }
    static GameEventFacadeObject& Event() {
        return *Services().Get<GameEventLauncher>().GetGameEvent(GameEventType::PaintPictures);
    }
    static PictureGameEventProgressModel& Record() { return Event().Progress().As<PictureGameEventProgressModel>(); }
    static void Win(int times = 1) {
        for (; times > 0; times--) Services().Get<RunningEventsStrategyProvider>().OnWinLevel(LevelResultModel());
    }
    static void Lose(LevelResultStatus status = LevelResultStatus::Lost) {
        LevelResultModel level;
        level.Status = status;
        Services().Get<RunningEventsStrategyProvider>().OnLoseAttempt(level);
    }
    /// Which state of which picture stands on the easel.
    static std::string OnEasel() {
        return Services().Get<const PicturesGameEventConfig>().GetCurrentState(Event().Progress()).Sprite.Key();
    }
};

} // namespace

TEST_F(PaintedPictures, GrowWithWinsAndAreWashedOffByALoss) {
    BeginToPaint();
    EXPECT_EQ(OnEasel(), "");
    Win();
    EXPECT_EQ(Record().UpdateType, PictureUpdateType::ChangePictureProgress);
    EXPECT_EQ(OnEasel(), "events/pictures/picture-1-sketch");
    Lose(LevelResultStatus::SafeExit);
    EXPECT_EQ(OnEasel(), "events/pictures/picture-1-sketch");
    Lose();
    EXPECT_EQ(Record().UpdateType, PictureUpdateType::ResetPictureProgress);
    EXPECT_EQ(Record().StagePreviousProgress, 1);
    EXPECT_EQ(OnEasel(), "events/pictures/picture-1-sketch"); // as it was, under the spoilt paint
    EXPECT_EQ(Event().Progress().GetStageProgressAmountTarget(0), 0);

    int goal = Event().Progress().GetStageTargetCount(0, GameEventTarget::Levels);
    Win(goal);
    EXPECT_EQ(Record().UpdateType, PictureUpdateType::ChangePicture);
    EXPECT_EQ(Event().Progress().CurrentStageIndex(), 1);
    EXPECT_TRUE(OnEasel().starts_with("events/pictures/picture-1-"));
    Lose(); // the next one has not begun
    EXPECT_EQ(Record().UpdateType, PictureUpdateType::ChangePicture);

    while (Event().State() == GameEventState::Working) Win();
    EXPECT_EQ(Record().UpdateType, PictureUpdateType::EventDone);
    Lose(); // what is finished stays so
    EXPECT_EQ(Record().UpdateType, PictureUpdateType::EventDone);
    EXPECT_EQ(Event().EventResult(), GameEventResultType::SuccessFull);

    EXPECT_TRUE(Record().NeedLoadSceneFirst);
    Event().DropProgress();
    EXPECT_FALSE(Record().NeedLoadSceneFirst); // nothing is left to be seen in the studio
}

TEST_F(PaintedPictures, HaveAStateForEachWinAndAFrame) {
    BeginToPaint();
    const auto& pictures = Services().Get<const PicturesGameEventConfig>();
    for (int picture = 0; picture < Event().Progress().StageCount(); picture++) {
        EXPECT_TRUE(pictures.GetPreviewPicture(picture)) << picture;
        for (int win = 0; win < Event().Progress().GetStageTargetCount(picture, GameEventTarget::Levels); win++)
            EXPECT_TRUE(PictureOf(pictures.GetState(picture, win).Sprite)) << picture << " " << win;
    }
}

TEST_F(PaintedPictures, AreHungInTheStudioWithAGift) {
    BeginToPaint();
    Win(Event().Progress().GetStageTargetCount(0, GameEventTarget::Levels));
    GoTo(SceneType::EventPicture);
    ASSERT_TRUE(PassUntil([] { return Seen("TapHint"); }));
    EXPECT_TRUE(Record().NeedLoadSceneFirst); // whoever ends the game now sees it again
    EXPECT_TRUE(Record().FinishedPicturesId.empty());
    Touch({640, 360});
    ASSERT_TRUE(PassUntil([] { return Seen("RewardScreen"); }));
    EXPECT_EQ(Record().FinishedPicturesId, std::vector<std::string>{"harbour"});
    EXPECT_FALSE(Seen("Gift1"));
}

TEST_F(PaintedPictures, EndWithTheLastOne) {
    BeginToPaint();
    GoTo(SceneType::EventPicture); // in the town he would say goodbye at once
    while (Event().State() == GameEventState::Working) Win();
    GoTo(SceneType::EventPicture);
    ASSERT_TRUE(PassUntil([this] {
        Touch({640, 360});
        return CurrentScene() == SceneType::Meta; // by itself
    }));
    EXPECT_EQ(Record().FinishedPicturesId, (std::vector<std::string>{"harbour", "sunflowers", "cat-chef"}));
    EXPECT_EQ(Event().EventResult(), GameEventResultType::SuccessFull); // the town says goodbye
}
