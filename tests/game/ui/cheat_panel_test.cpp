#include "game/cheats/debug_gui.h"
#include "game/city/map/meta_game_map.h"
#include "game/frame/time/time_provider.h"
#include "game/level/kitchen_core_models.h"
#include "game/level/level_progress.h"
#include "game/level/stage_progress.h"
#include "game/quests/quest_chain.h"
#include "game/story/story_jump.h"
#include "tests/game/developers_game.h"
#include "tests/game/full_disk.h"

namespace {

/// An error, but none that tells a developer what he has typed.
bool IsUnexpected(const std::string& line) {
    if (!line.starts_with("Error") && !line.starts_with("Exception")) return false;
    return std::ranges::none_of(std::array{"Введите", "EndTime <= StartTime", "time not correct"},
                                [&](const char* told) { return line.find(told) != std::string::npos; });
}

struct AnyScene : DevelopersGame, testing::WithParamInterface<SceneType> {};

TEST_P(AnyScene, HoldsWhateverIsPressed) {
    BeginToPlay();
    Enter(GetParam());
    std::vector<std::string> tabs = Panel()->Tabs().Choices();
    EXPECT_TRUE(std::ranges::is_sorted(tabs));
    for (const std::string& tab : tabs)
        for (const char* typed : {"3", "-2147483648", "2147483647", "no number", "24.12.2026 18:00"})
            for (size_t i = 0;; i++) {
                if (CurrentScene() != GetParam() || !Panel()) Enter(GetParam());
                CheatForm& form = Open(tab);
                std::vector<Button*> buttons = All<Button>(form);
                if (i >= buttons.size()) break;
                for (TextInput* input : All<TextInput>(form)) input->SetText(typed);
                for (Dropdown* choice : All<Dropdown>(form)) choice->SetValue(3);
                for (Toggle* toggle : All<Toggle>(form)) toggle->SetOn(!toggle->IsOn());
                buttons = All<Button>(form);
                if (i >= buttons.size() || !buttons[i]->IsInteractable()) continue;
                std::string caption = buttons[i]->Object().FindBelow<Label>()->Text();
                Lines.Taken();
                buttons[i]->Clicked();
                Pass(0.2f);
                ASSERT_TRUE(PassUntil([] { return !Seen("LoadScreen"); })) << tab << " " << caption;
                for (const std::string& line : Lines.Taken())
                    EXPECT_FALSE(IsUnexpected(line)) << tab << ", " << caption << " with " << typed << ": " << line;
            }
    Restart(); // the save is still sound
    PressPlay();
    EnterLevel(OfAllFeatures);
    EnterTown();
    for (const std::string& line : Lines.Taken()) EXPECT_FALSE(IsUnexpected(line)) << line;
}
INSTANTIATE_TEST_SUITE_P(Scenes, AnyScene,
                         testing::Values(SceneType::Core, SceneType::Meta, SceneType::EventPicture,
                                         SceneType::AlternativeLevels),
                         [](const auto& scene) { return NameOf(scene.param); });

struct PlayersGame : PlayedGame {};
TEST_F(PlayersGame, HasNothingForDevelopers) {
    HeardLog log;
    BeginToPlay();
    Log::Error("something");
    for (SceneType scene : {SceneType::Core, SceneType::Meta, SceneType::EventPicture, SceneType::AlternativeLevels}) {
        if (scene != SceneType::Core) Get<ILoadScreenPresenter>().LoadScene(scene, KitchenNameType::None);
        ASSERT_TRUE(PassUntil([&] {
            EXPECT_FALSE(Seen("LoadScreen/Console"));
            return CurrentScene() == scene && !Seen("LoadScreen");
        }));
        EXPECT_FALSE(Stage::Running()->Find<CheatPanel>(true)) << NameOf(scene);
        EXPECT_FALSE(Stage::Lasting().Find<DebugGUI>(true)) << NameOf(scene);
    }
    for (const auto& file : std::filesystem::recursive_directory_iterator(Player / ""))
        EXPECT_NE(file.path().extension(), ".txt") << file.path();
}

/// What of the story is saved, and where people can walk.
std::vector<std::string> Town() {
    std::vector<std::string> town;
    for (const char* rows : {"SELECT Guid FROM QuestProgressModel WHERE Completed ORDER BY Guid",
                             "SELECT CurrentChapter FROM DistrictQuestProgressModel",
                             "SELECT json_extract(value, '$.GroupName') || json_extract(value, '$.State') AS Building "
                             "FROM UserGameDataModel, json_each(UserGameDataModel.Json) WHERE UserDataType = 300 "
                             "AND json_extract(value, '$.State') > 0 ORDER BY Building"})
        for (DatabaseReader row = Application::Services().Get<Database>().Select(rows); row.Next();)
            town.push_back(row.Value(0).AsText());
    auto& map = Scenes::Services()->Get<MetaGameMap>();
    std::string cells;
    for (int x = 0; x < map.Size().X; x++)
        for (int z = 0; z < map.Size().Z; z++)
            cells += map[IsometricCellCoordinate{x, z} - map.Offset()].IsWalkable ? '.' : '#';
    town.push_back(cells);
    return town;
}

TEST_F(DevelopersGame, StoryGoesForthAndBack) {
    BeginToPlay();
    EnterTown();
    StoryJump story(FillRecord<StoryJumpServices>(*Scenes::Services()));
    std::vector<std::string> atFirst = Town();
    ASSERT_TRUE(story.ToChapter(2));
    std::vector<std::string> atThird = Town();
    EXPECT_NE(atThird.back(), atFirst.back());
    ASSERT_TRUE(story.ToChapter(9));
    QuestRef last = story.QuestsOf(*story.Chapters()[9]).back();
    ASSERT_TRUE(story.Pass(*last));
    EXPECT_TRUE(story.IsDone(*last));
    ASSERT_TRUE(story.Undo(*last));
    EXPECT_FALSE(story.IsDone(*last));
    EXPECT_EQ(story.CurrentChapter(), 9);
    ASSERT_TRUE(story.ToChapter(2));
    EXPECT_EQ(Town(), atThird);
    EXPECT_FALSE(Services().Get<Database>().Select("SELECT 1 FROM QuestProgressModel WHERE NOT Completed").Next());
    Restart();
    PressPlay();
    EnterTown();
    EXPECT_EQ(Town(), atThird); // as it is built anew
}

TEST_F(DevelopersGame, StoryIsTheOldOrTheNewOneAfterAKill) {
    BeginToPlay();
    EnterTown();
    StoryJump story(FillRecord<StoryJumpServices>(*Scenes::Services()));
    ASSERT_TRUE(story.ToChapter(2));
    const std::string Saved = "SELECT (SELECT COUNT(*) FROM QuestProgressModel), (SELECT CurrentChapter FROM "
                              "DistrictQuestProgressModel), (SELECT Json FROM UserGameDataModel WHERE UserDataType = "
                              "300)";
    EXPECT_EQ(LeftNow(Saved, [&] { story.ToChapter(9); }).size(), 2u);
}

TEST_F(DevelopersGame, StoryMovesWhileTheDiskIsFull) {
    BeginToPlay();
    EnterTown();
    StoryJump story(FillRecord<StoryJumpServices>(*Scenes::Services()));
    ASSERT_TRUE(story.ToChapter(2));
    std::vector<std::string> atThird = Town();
    ASSERT_TRUE(story.ToChapter(9));
    {
        FullDisk disk(0);
        story.ToChapter(2);
    }
    Restart();
    PressPlay();
    EnterTown();
    EXPECT_EQ(Town(), atThird);
}

TEST_F(DevelopersGame, AnyLevelComesNext) {
    BeginToPlay();
    EnterTown();
    CheatForm& form = Open("LevelChain");
    for (const auto& [typed, next] : {std::pair("40", 40), {"1000", 40}, {"x", 40}, {"150", 150}, {"1", 1}}) {
        form.Object().FindBelow<TextInput>()->SetText(typed);
        ButtonCalled(form, "Set")->Clicked();
        EXPECT_EQ(Get<IProgressProvider>().MaxAvailableLevel(), next) << typed;
        EXPECT_FALSE(Get<IProgressProvider>().LevelIsComplete(next));
        EXPECT_EQ(Get<IKitchenCoreModelsInformer>().CurrentLevelModel()->LevelNumber, std::to_string(next));
    }
}

TEST_F(DevelopersGame, ChallengeGivesWayToTheOrdinaryLevel) {
    BeginToPlay();
    EnterLevel(8); // it has one
    EnterTown();
    CheatForm& form = Open("LevelChain");
    std::vector<Button*> buttons = All<Button>(form);
    auto level = std::ranges::find(buttons, ButtonCalled(form, "8"));
    for (const auto& [place, type] : {std::pair(1, LevelType::None), {2, LevelType::Proof}}) {
        level[place]->Clicked();
        EXPECT_EQ(Get<IKitchenCoreModelsInformer>().CurrentLevelModel()->LevelType, type);
    }
}

TEST_F(DevelopersGame, PreviousLevelIsStillToBeWon) {
    BeginToPlay();
    EnterLevel(5);
    auto& progress = Get<IProgressProvider>();
    progress.StageProgressProvider().SetLastWonLevel(progress.CurrentDistrict(), 4);
    Press(Open("CoreGame"), "Previous level");
    EXPECT_EQ(progress.MaxAvailableLevel(), 4);
    EXPECT_TRUE(progress.HasLevelToWin());
}

TEST_F(DevelopersGame, ErrorsOpenTheConsole) {
    BeginToPlay();
    Log::Error("first");
    Pass(0.1f);
    EXPECT_FALSE(Seen("LogWindow"));
    Panel()->ShowPanel();
    std::vector<Toggle*> toggles;
    Seen("CheatPanel/Head")->FindAllBelow(toggles);
    toggles.at(1)->SetOn(true);
    Log::Error("second");
    Pass(0.1f);
    EXPECT_TRUE(Seen("LogWindow"));
}

TEST_F(DevelopersGame, ConsoleCoversNoButtonOfThePanel) {
    BeginToPlay();
    Touch("Cheats");
    Touch("Console");
    EXPECT_TRUE(Seen("LogWindow"));
    Panel()->ShowPanel();
    Pass(0.1f);
    EXPECT_TRUE(ScreenReader::Find("CheatPanel/Close")->IsReachable);
    Touch("Console");
    EXPECT_FALSE(Seen("DebugGUI"));
}

TEST_F(DevelopersGame, LogIsMailedWhileTheGameGoesOn) {
    BeginToPlay();
    Panel()->ShowPanel();
    Button* send = ButtonCalled(*Seen("CheatPanel/Head")->Find<CheatForm>(), "Send log");
    for (int times = 1; times <= 2; times++) {
        Log::Warning("the milk is sour");
        send->Clicked();
        EXPECT_FALSE(send->IsInteractable());
        ASSERT_TRUE(PassUntil([&] {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            return send->IsInteractable();
        }));
        EXPECT_FALSE(std::filesystem::is_empty(Player / "outbox"));
    }
    EXPECT_EQ(Lines.Count("No log file found!"), 0);
}

TEST_F(DevelopersGame, ClockStaysShifted) {
    BeginToPlay();
    EnterTown();
    CheatForm& form = Open("Other");
    form.Object().FindBelow<TextInput>()->SetText("-90");
    ButtonCalled(form, "Set")->Clicked();
    EXPECT_EQ(form.Object().FindBelow<Label>()->Text(), "Shift time -01:30");
    EnterLevel(12);
    EXPECT_NEAR((TimeProvider::Now() - DeviceClock::Now()).TotalMinutes(), -90, 0.1);
}

TEST_F(DevelopersGame, TakesWhatIsOfItsKind) {
    BeginToPlay();
    CheatForm& form = Open("CoreGame");
    CheatInput& number = form.AddInput("Points", CheatInputKind::Number);
    struct Heard : Living {
        int Times = 0;
    } heard;
    number.Entered.Subscribe(&heard, [&heard] { heard.Times++; });
    number.SetNumber(12);
    for (const auto& [typed, shown, times] : {std::tuple("abc", "12", 0), {"", "12", 0}, {"-7", "-7", 1}}) {
        number.Field().Activate();
        number.Field().SetText(typed);
        number.SetButton().Clicked();
        EXPECT_EQ(number.Text(), shown);
        EXPECT_EQ(heard.Times, times);
        number.Field().Leave();
    }
    EXPECT_EQ(DateForDevelopers(*ReadDateForDevelopers("03.12.2026 18:05")), "03.12.2026 18:05");
    EXPECT_EQ(DateForDevelopers(*ReadDateForDevelopers("03.12.2026")), "03.12.2026 00:00");
    for (const char* text : {"", "31.02.2026", "12/03/2026", "03.12.2026 18:05 x", "03.12.2026 25:00"})
        EXPECT_FALSE(ReadDateForDevelopers(text)) << text;
}

} // namespace
