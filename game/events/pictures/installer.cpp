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

void InstallPictures(Container& game) {
    auto pictures = Assets::Shipped().LoadNow("config/pictures").Result().As<PicturesGameEventConfig>();
    game.BindInstance(std::make_unique<const PicturesGameEventConfig>(pictures ? *pictures : PicturesGameEventConfig()))
        .ToItself();
    game.Bind<PicturesEvent>().ToAll();
    game.Bind<PicturesFirstScene>().ToAll();
    game.Bind<PicturesLevelFeature>().ToAll();
    game.Bind<PicturesIconProvider>().ToAll().ToItself();
    game.Bind<PicturesWindowActions>().ToAll();
    game.Bind<PicturesAnalyticsEventObserver>().ToAll().ToItself();
}

void InstallPictureRoom(Container& container, Scene& scene) {
    container.BindInstance(*scene.Find<PictureRoomView>()).ToItself();
    container.Bind<PictureRoomController>().ToItself();
    container.Bind<ReadyPictureViewer>().ToItself();
    container.Bind<EventPictureSceneStartup>().ToAll();
}
