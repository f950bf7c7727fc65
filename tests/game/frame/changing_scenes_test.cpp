// Whoever lives on when a scene is left neither calls nor keeps anything of it. Under the sanitizers, a listener that
// has gone shows at once.
#include "engine/base/translations.h"
#include "engine/device/device_events.h"
#include "game/economy/user_currency.h"
#include "tests/game/developers_game.h"

namespace {

struct ChangingScenes : DevelopersGame {
    void Visit(SceneType scene) {
        Get<ILoadScreenPresenter>().LoadScene(scene, KitchenNameType::None);
        Pass(0.1f);
        ASSERT_TRUE(PassUntil([=] { return CurrentScene() == scene && !Seen("LoadScreen"); })) << NameOf(scene);
        Pass(2);
    }
    /// What services of all scenes listen to.
    void ChangeWhatAllHearOf() {
        DeviceEvents::SetPaused(true);
        DeviceEvents::SetPaused(false);
        Services().Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, 1);
        for (const std::string& language : Translations::Languages()) Translations::SetCurrentLanguage(language);
        Pass(0.1f);
    }
};

} // namespace

TEST_F(ChangingScenes, LeavesNothingBehind) {
    BeginToPlay();
    EnterLevel(OfAllFeatures);
    OpenRoad();
    std::map<SceneType, int> tasks;
    for (bool isFirst : {true, false})
        for (SceneType scene : {SceneType::Meta, SceneType::Core, SceneType::EventPicture, SceneType::GlobalMap,
                                SceneType::AlternativeLevels}) {
            Visit(scene);
            ChangeWhatAllHearOf();
            if (isFirst)
                tasks[scene] = TaskClock::FramesInMemory();
            else
                EXPECT_EQ(TaskClock::FramesInMemory(), tasks[scene]) << NameOf(scene);
        }
    EXPECT_EQ(Lines.Count("Error"), 0);
}
