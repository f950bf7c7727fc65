#include "game/assembly/installers.h"
#include "game/city/buildings/restaurant_position.h"
#include "game/city/global_map/global_map_informer.h"
#include "game/content/config/kitchen_config.h"
#include "game/content/config/restaurant_icons.h"
#include "game/content/download/remote_bundles_config.h"
#include "game/content/loading/restaurant_resources.h"
#include "game/economy/reward_animation_builder.h"
#include "game/economy/shop_model.h"
#include "game/frame/basics/autoload_config.h"
#include "game/frame/log/enable_log_checkers.h"
#include "game/frame/scenes/scenes_config.h"
#include "game/frame/settings/common_resource_config.h"
#include "game/frame/settings/main_config.h"
#include "game/frame/settings/servers_config.h"
#include "game/frame/settings/shipped_config.h"
#include "game/frame/time/server_time.h"
#include "game/kitchen/dishes/views/dishware_input.h"
#include "game/kitchen/dishes/views/upgrade_animations.h"
#include "game/kitchen/visitors/visitor_movement.h"
#include "game/lessons/lesson_choice.h"
#include "game/level/boosters/booster_config.h"
#include "game/level/earnings/combo_controller.h"
#include "game/level/level_events.h"
#include "game/level/lives/close_app_penalty.h"
#include "game/level/lives/first_endless_life.h"
#include "game/level/upgrades/new_dishware.h"
#include "game/meta/metagame_availability.h"
#include "game/ui/greetings/queue_config.h"
#include "game/ui/shared_windows/video_ads.h"

void ConfigInstaller::InstallBindings(Container& container) {
    BindShippedConfig<KitchenConfigAsset>(container, "config/kitchen");
    auto kitchen = ShippedConfig<KitchenConfigAsset>("config/kitchen");
    container.BindInstance(std::make_unique<KitchenGlobalModel>(kitchen->KitchenGlobalModel)).ToItself();
    container.BindInstance(std::make_unique<const UserHealthConfigModel>(kitchen->UserHealthConfigModel)).ToItself();
    BindShippedConfig<BoosterConfigAsset>(container, "config/boosters");
    BindShippedConfig<AutoloadConfigAsset>(container, "config/autoload");
    BindShippedConfig<LevelEventsConfigModel>(container, "config/level-events");
    BindShippedConfig<HealthPointsLockedConfig>(container, "config/free-levels");
    BindShippedConfig<MetagameLockedConfig>(container, "config/locked-town");
    BindShippedConfig<GlobalMapConfig>(container, "config/global-map");
    BindShippedConfig<EndlessLifeConfig>(container, "config/endless-life");
    BindShippedConfig<AdConfigModel>(container, "config/video-ads");
    container.BindInstance(std::make_unique<MainConfig>(*ShippedConfig<MainConfig>("config/main"))).ToItself();
    BindShippedConfig<GameUrlsConfigModel>(container, "config/urls");
    BindShippedConfig<KitchenLogEnableSettings>(container, "config/log");
    BindShippedConfig<ScenesConfig>(container, "config/scenes");
    BindShippedConfig<ServersConfig>(container, "config/servers");
    BindShippedConfig<CommonResourceConfig>(container, "config/common-resources");

    auto icons = ShippedConfig<RestaurantsIconConfigContainer>("config/restaurant-icons");
    container.BindInstance(std::make_unique<const RestaurantsIconConfig>(icons->RestaurantsIconConfig)).ToItself();
    container.BindInstance(std::make_unique<const NextRestaurantIconConfig>(icons->NextRestaurantsIconConfig))
        .ToItself();
    BindShippedConfig<ResourceConfigContainer>(container, "config/restaurants");
    BindShippedConfig<RestaurantPositionsConfigComposite>(container, "config/restaurant-positions");
    BindShippedConfig<DoubleClickConfig>(container, "config/double-click");
    BindShippedConfig<UpgradeAnimationConfig>(container, "config/upgrade-animation");
    BindShippedConfig<ComboConfigAsset>(container, "config/combo");
    container.Bind<ComboMultiplierProvider>().ToAll();
    BindShippedConfig<VisitorMovementConfigModel>(container, "config/visitor-movement");
    BindShippedConfig<TutorialConfigModel>(container, "config/tutorials/Common");
    BindShippedConfig<NewDishwareTutorialInfoConfig>(container, "config/new-dishware");
    BindShippedConfig<RewardTypeConfigContainer>(container, "config/reward-types");
    BindShippedConfig<RemoteBundlesConfig>(container, "config/remote-bundles");

    container
        .BindInstance(std::make_unique<const LevelsRewardVersionModel>(LevelsRewardVersionModel::OfShippedAssets()))
        .ToItself();
    container.Bind<ShopConfigAsset>().To<IExportedConfigAsset>();

    BindShippedConfig<WindowQueueGroupConfig>(container, "config/greetings");

    container.Bind<ServerTimeProvider>().ToAll();
}
