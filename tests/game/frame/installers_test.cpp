#include "game/assembly/installers.h"

#include "engine/base/at_end.h"
#include "game/level/main_update_manager_decorator.h"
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
struct WithoutFeature : Installers, testing::WithParamInterface<size_t> {};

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

/// The scenes of features have nobody who leads there.
TEST_P(WithoutFeature, NobodyMissesIt) {
    auto& features = FeaturesInstaller::All();
    auto all = features;
    AtEnd putBack([&] { features = all; });
    features.erase(features.begin() + static_cast<std::ptrdiff_t>(GetParam()));
    Begin();
    EXPECT_EQ(Services().MakeAll(), std::vector<std::string>());
    for (SceneType scene : {SceneType::Start, SceneType::Meta, SceneType::Core, SceneType::GlobalMap})
        MakeEverythingIn(scene);
}
INSTANTIATE_TEST_SUITE_P(Each, WithoutFeature, testing::Range(size_t(0), FeaturesInstaller::All().size()));
