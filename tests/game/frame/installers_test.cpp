#include "game/assembly/installers.h"

#include "engine/base/at_end.h"
#include "game/running_level/main_update_manager_decorator.h"
#include "tests/game/played_game.h"

namespace {

struct Installers : PlayedGame {
    void MakeEverythingIn(SceneType scene) {
        SceneLoad load = Scenes::Load(static_cast<int>(scene));
        ASSERT_TRUE(PassUntil([&] { return load.IsDone(); }));
        ASSERT_FALSE(load.HasFailed()) << NameOf(scene);
        EXPECT_EQ(Scenes::Services()->MakeAll(), std::vector<std::string>()) << NameOf(scene);
    }
};
struct WithoutFeature : Installers, testing::WithParamInterface<int> {};

} // namespace

TEST_F(Installers, PutEveryServiceTogether) {
    Begin();
    EXPECT_EQ(Services().MakeAll(), std::vector<std::string>());
    for (SceneType scene : ValuesOf<SceneType>()) {
        MakeEverythingIn(scene);
        bool isLevel = scene == SceneType::Core;
        auto* clock = Scenes::Services()->Find<IMainUpdateManager>();
        EXPECT_EQ(dynamic_cast<MainUpdateManagerDecorator*>(clock) != nullptr, isLevel) << NameOf(scene);
    }
}

/// The last one is without any. The scenes of features have nobody who leads there.
TEST_P(WithoutFeature, NobodyMissesIt) {
    auto& features = FeaturesInstaller::All();
    auto all = features;
    AtEnd putBack([&] { features = all; });
    if (GetParam() < std::ssize(all))
        features.erase(features.begin() + GetParam());
    else
        features.clear();
    Begin();
    EXPECT_EQ(Services().MakeAll(), std::vector<std::string>());
    for (SceneType scene : {SceneType::Start, SceneType::Meta, SceneType::Core, SceneType::GlobalMap})
        MakeEverythingIn(scene);
}
INSTANTIATE_TEST_SUITE_P(Each, WithoutFeature,
                         testing::Range(0, static_cast<int>(FeaturesInstaller::All().size()) + 1));
