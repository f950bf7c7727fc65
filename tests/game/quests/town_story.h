// The story in the real town, for a player who has the stars.
#pragma once
#include "engine/data/database.h"
#include "game/economy/user_currency.h"
#include "game/frame/scenes/load_scene.h"
#include "game/quests/dialogue_command.h"
#include "game/quests/quest_chain.h"
#include "game/quests/quest_progress.h"
#include "game/quests/story_in_town.h"
#include "game/storage/tile_group_progress.h"
#include "game/storage/user_game_data.h"
#include "tests/game/played_game.h"

struct TownStory : PlayedGame {
    void EnterTown() {
        Begin();
        PressPlay();
        Services().Get<ILoadScreenPresenter>().LoadScene(SceneType::Meta, KitchenNameType::None);
        ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta && !Seen("LoadScreen"); }));
    }
    void ReturnToTown() {
        Application::End();
        Open();
        EnterTown();
    }
    template <class T>
    static T& Get() {
        return Scenes::Services()->Get<T>();
    }
    static int Stars() { return Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Stars).Amount; }
    static void GiveStars(int count) { Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Stars, count); }
    static std::vector<QuestRef> OpenQuests() {
        auto& chapters = Get<IChapterMetaQuestProvider>();
        return chapters.GetChapterQuests(chapters.GetCurrentChapter());
    }
    static bool IsCompleted(const std::string& quest) {
        const QuestProgressModel* progress = Get<IQuestProgressProvider>().GetProgress(quest, false);
        return progress && progress->Completed;
    }
    /// As it is saved: the state of each building that is no ruin.
    static std::map<std::string, int> SavedTown() {
        DatabaseReader rows =
            Services().Get<Database>().Select("SELECT Json FROM UserGameDataModel WHERE UserDataType = 300");
        std::map<std::string, int> town;
        if (!rows.Next()) return town;
        auto groups = FromJson<std::vector<TileGroupProgressModel>>(rows.Value(0).AsText(), "the town");
        for (const TileGroupProgressModel& group : *groups) town[group.GroupName] = group.State;
        return town;
    }

    /// Taps through what is said, and agrees to names.
    void Watch() {
        auto& quests = Get<IQuestStartupService>();
        ASSERT_TRUE(PassUntil([&] {
            if (Get<IDialogueViewProxy>().IsInitialized()) Touch({640, 360});
            if (Seen("InputName/Ok")) Touch("InputName/Ok"); // the name that is proposed
            return !quests.IsQuestRunning();
        }));
    }
    /// As the button does it.
    void Skip() {
        bool isOver = false;
        Get<IDialogueViewProxy>().CompleteDialog([&isOver] {
            Get<IMetaQuestExecutionStrategyComposite>().CompleteQuestImmediately();
            isOver = true;
        });
        ASSERT_TRUE(PassUntil([&] { return isOver; }));
    }
};
