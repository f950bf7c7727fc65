#include "game/story/quest_startup.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/heard_log.h"
#include "tests/game/quests/town_story.h"

#include <filesystem>

namespace {

constexpr int AllStars = 150; // one for each level

struct WholeStory : TownStory {
    struct Told {
        std::vector<std::string> Quests;
        std::map<std::string, int> Town;
        int StarsLeft = 0;
    };

    /// Each at another moment: while the camera flies, while somebody speaks, while a house changes.
    void PlayQuest(const QuestRef& quest, bool isSkipping, int number) {
        Get<IQuestStartupService>().StartQuest(quest);
        if (!isSkipping || !CanBeSkipped(*quest)) return Watch();
        constexpr int Moments = 13;
        constexpr float BetweenMoments = 0.3f;
        Pass(static_cast<float>(number % Moments) * BetweenMoments);
        if (Get<IQuestStartupService>().IsQuestRunning()) Skip();
    }
    /// The quest book opens by itself.
    void TakeChest() {
        auto top = [] { return Get<IUIManager>().GetTopWindow(); };
        ASSERT_TRUE(PassUntil([&] { return top() == WindowType::RewardScreen; }));
        ASSERT_TRUE(PassUntil([&] { return !Tap("RewardScreen/Tap") && top() == WindowType::MetagameMainWindow; }));
    }
    Told PlayAll(bool isSkipping) {
        EnterTown();
        GiveStars(AllStars);
        Told told;
        while (Get<IChapterMetaQuestProvider>().GetCurrentChapter()) {
            std::vector<QuestRef> open = OpenQuests();
            if (open.empty()) {
                TakeChest();
                continue;
            }
            PlayQuest(open.front(), isSkipping, static_cast<int>(told.Quests.size()));
            if (!IsCompleted(open.front()->Guid)) {
                ADD_FAILURE() << open.front()->Guid;
                break;
            }
            told.Quests.push_back(open.front()->Guid);
        }
        told.Town = SavedTown();
        told.StarsLeft = Stars();
        return told;
    }
};

} // namespace

TEST_F(WholeStory, LeavesTheSameTownWhetherItIsWatchedOrSkipped) {
    HeardLog log;
    Told watched = PlayAll(false);
    EXPECT_EQ(watched.Quests.size(), 76);
    EXPECT_EQ(watched.StarsLeft, 2);
    EXPECT_EQ(watched.Town.size(), 21 + 41); // buildings, fences and rubbish
    EXPECT_EQ(watched.Town["Observatory"], 2);

    Application::End();
    for (const auto& file : std::filesystem::directory_iterator(Player / "")) std::filesystem::remove_all(file);
    Open();
    Told skipped = PlayAll(true);
    EXPECT_EQ(skipped.Quests, watched.Quests);
    EXPECT_EQ(skipped.StarsLeft, watched.StarsLeft);
    EXPECT_EQ(skipped.Town, watched.Town);
    for (const std::string& line : log.Lines()) EXPECT_FALSE(line.starts_with("Error")) << line;
}
