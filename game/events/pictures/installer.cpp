#include "game/events/pictures/installer.h"

#include "engine/inject/container.h"
#include "engine/scene/scene.h"
#include "game/events/pictures/analytics.h"
#include "game/events/pictures/config.h"
#include "game/events/pictures/icon.h"
#include "game/events/pictures/level_feature.h"
#include "game/events/pictures/meta_window.h"
#include "game/events/pictures/room.h"
#include "game/events/pictures/scene_startup.h"
#include "game/events/pictures/strategy.h"
#include "game/frame/scenes/scene_feature.h"
#include "game/frame/settings/shipped_config.h"

namespace {

/// His studio is a scene of its own.
class PictureStudio final : public ISceneFeature {
public:
    void Install(Container& scene, SceneType type) override {
        if (type != SceneType::EventPicture) return;
        scene.BindInstance(*Stage::Running()->Find<PictureRoomView>()).ToItself();
        scene.Bind<PictureRoomController>().ToItself();
        scene.Bind<ReadyPictureViewer>().ToItself();
        scene.Bind<EventPictureSceneStartup>().ToAll();
    }
};

} // namespace

void InstallPictures(Container& game) {
    BindShippedConfig<PicturesGameEventConfig>(game, "config/pictures");
    game.Bind<PicturesEvent>().ToAll();
    game.Bind<PictureStudio>().ToAll();
    game.Bind<PicturesFirstScene>().ToAll();
    game.Bind<PaintPictureScenePrepare>().ToAll();
    game.Bind<PicturesLevelFeature>().ToAll();
    game.Bind<PicturesIconProvider>().ToAll().ToItself();
    game.Bind<PicturesWindowActions>().ToAll();
    game.Bind<PicturesAnalyticsEventObserver>().ToItself();
}
