#include "game/scenes/main_meta_scene_startup.h"

#include "game/analytics/user_analytics.h"
#include "game/city/camera/camera_movement.h"
#include "game/city/map/city_map_builder.h"
#include "game/city/people/character_runner.h"
#include "game/frame/sound/sound_provider.h"
#include "game/level/level_progress.h"
#include "game/notifications/notification_builder.h"

void MainMetaSceneStartup::BuildScene() {
    Start();
    _cityMapBuilder.Run();
    _camera.MoveToRestaurant(_progress.MaxAvailableKitchen(), {}, 0);
    _characterRunnerVisitor.CreateCharacters();
    _soundProvider.PlayMusic(KitchenNameType::None);
    _userAnalyticsEventObserver.OnEvent();
    _notificationBuilder.Build();
}
