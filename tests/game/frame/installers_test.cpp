#include "game/assembly/installers.h"

#include "game/level/main_update_manager_decorator.h"
#include "tests/game/played_game.h"

namespace {

struct Installers : PlayedGame {};

} // namespace

TEST_F(Installers, PutEveryServiceTogether) {
    Begin();
    EXPECT_EQ(Services().MakeAll(), std::vector<std::string>());
    for (SceneType scene : ValuesOf<SceneType>()) {
        SceneLoad load = Scenes::Load(static_cast<int>(scene));
        ASSERT_TRUE(PassUntil([&] { return load.IsDone(); }));
        ASSERT_FALSE(load.HasFailed()) << NameOf(scene);
        EXPECT_EQ(Scenes::Services()->MakeAll(), std::vector<std::string>()) << NameOf(scene);
        bool isLevel = scene == SceneType::Core;
        auto* clock = Scenes::Services()->Find<IMainUpdateManager>();
        EXPECT_EQ(dynamic_cast<MainUpdateManagerDecorator*>(clock) != nullptr, isLevel) << NameOf(scene);
    }
}
