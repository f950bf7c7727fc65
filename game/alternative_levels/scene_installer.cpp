#include "game/alternative_levels/scene_installer.h"

#include "engine/inject/container.h"
#include "engine/scene/scene.h"
#include "game/alternative_levels/alternative_levels_scene_startup.h"
#include "game/alternative_levels/analytics.h"
#include "game/alternative_levels/card_window.h"
#include "game/alternative_levels/path.h"
#include "game/alternative_levels/path_camera.h"
#include "game/alternative_levels/reward_window.h"
#include "game/city/camera/city_camera.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/booster_view_models.h"
#include "game/ui/widgets/map_icons.h"
#include "game/ui/windows/window_controller_factory.h"

namespace {

template <class Controller>
std::unique_ptr<WindowController> Make() {
    return std::make_unique<Controller>();
}

/// These two are others elsewhere.
void BindWindows(Container& scene) {
    auto windows = std::make_unique<const OwnWindowControllers>(
        OwnWindowControllers{{{WindowType::SelectLevelWindow, &Make<AlternativeLevelBriefingWindowController>},
                              {WindowType::RewardScreen, &Make<AlternativeLevelsRewardWindowController>}}});
    scene.BindInstance(std::move(windows)).ToItself();
    scene.Bind<KitchenBoosterController>().To<IKitchenBoosterController>();
    scene.Bind<BoosterViewDataModelFactory>().ToAll();
    scene.Bind<SceneIconsComposite>().To<ISceneIconsComposite>();
}

} // namespace

void AlternativeLevelsSceneServices::Install(Container& scene, SceneType type) {
    if (type == SceneType::Core) scene.Bind<AlternativeLevelAnalyticsLevelStateListener>().ToAll();
    if (type != SceneType::AlternativeLevels) return;
    BindWindows(scene);
    scene.BindInstance(*Stage::Running()->Find<CityCamera>()).ToItself();
    for (AltLevelScenePawnHolder* way : Stage::Running()->FindAll<AltLevelScenePawnHolder>(true))
        scene.BindInstance(*way).ToItself();
    scene.Bind<AltLevelSceneController>().ToItself();
    scene.Bind<AlternativeLevelsCameraScroller>().ToItself().Eager();
    scene.Bind<AlternativeLevelScrollCameraAnimation>().ToItself();
    scene.Bind<AlternativeLevelsSceneStartup>().ToAll();
}
