#include "game/scenes/main_meta_scene_startup.h"

#include "game/analytics/user_analytics.h"
#include "game/city/camera/camera_movement.h"
#include "game/city/map/city_map_builder.h"
#include "game/city/people/character_runner.h"
#include "game/frame/sound/sound_provider.h"
#include "game/level/level_progress.h"
#include "game/notifications/notification_builder.h"

/// A new restaurant is not open yet: the camera flies there when it opens.
static KitchenNameType WhereThePlayerWorks(const IProgressProvider& progress) {
    KitchenNameType next = progress.MaxAvailableKitchen();
    return progress.IsKitchenOpen(next) ? next : KitchenAfter(next, -1);
}

void MainMetaSceneStartup::BuildScene() {
    Start();
    _cityMapBuilder.Run();
    _camera.MoveToRestaurant(WhereThePlayerWorks(_progress), {}, 0);
    _characterRunnerVisitor.CreateCharacters();
    _soundProvider.PlayMusic(KitchenNameType::None);
    _userAnalyticsEventObserver.OnEvent();
    _notificationBuilder.Build();
}
