#include "game/alternative_levels/installer.h"

#include "engine/inject/container.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/alternative_levels_scene_prepare.h"
#include "game/alternative_levels/analytics.h"
#include "game/alternative_levels/bundles.h"
#include "game/alternative_levels/lessons.h"
#include "game/alternative_levels/level_feature.h"
#include "game/alternative_levels/levels.h"
#include "game/alternative_levels/notifications.h"
#include "game/alternative_levels/progress_saver.h"
#include "game/alternative_levels/scene_installer.h"
#include "game/alternative_levels/status.h"
#include "game/alternative_levels/town.h"
#include "game/frame/settings/shipped_config.h"
#include "game/storage/saved_tables.h"

void InstallAlternativeLevels(Container& game) {
    BindTables<AlternativeKitchenLevelDatabaseModel, AlternativeLevelProgressDataBaseModel>(game);
    game.Bind<AlternativeLevelProgressRequester>().ToAll().ToItself();
    game.Bind<AlternativeLevelDataTableRequester>().ToItself();

    game.Bind<AlternativeLevelsConfigsInformer>().ToItself();
    game.Bind<AlternativeLevelChainLevelChecker>().ToItself();
    game.Bind<AlternativeLevelCalendar>().ToItself();
    game.Bind<AlternativeLevelsConfigLoader>().ToAll();

    game.Bind<AlternativeLevelProgressApplicator>().ToItself();
    game.Bind<AlternativeLevelUserDishwareProvider>().ToItself();
    game.Bind<AlternativeLevelsKitchenCoreModelsInformer>().ToItself();
    game.Bind<AlternativeLevelProgressSaver>().ToAll().ToItself();

    game.Bind<AlternativeLevelTimer>().ToItself();
    game.Bind<AlternativeLevelsModuleInitialisation>().ToAll().ToItself();
    game.Bind<AlternativeLevelsSceneDefiner>().ToAll();
    game.Bind<AlternativeLevelBundleDownloader>().ToItself();
    game.Bind<AlternativeLevelsSeparatedModuleResourcePreparer>().ToAll();
    game.Bind<AlternativeLevelsScenePrepare>().ToAll();

    game.Bind<AlternativeLevelFeature>().ToAll();
    BindShippedConfig<AlternativeLevelTutorialConfig>(game, "config/long-road-lessons");
    game.Bind<AlternativeLevelTutorialLauncher>().ToAll();
    game.Bind<AlternativeLevelsSceneServices>().ToAll();

    game.Bind<AlternativeLevelAnalyticsEventSender>().ToItself();
    game.Bind<AlternativeLevelsNotificationStrategy>().ToAll();

    game.Bind<AlternativeLevelsMapIconProviderFacade>().ToAll();
    game.Bind<CanShowAlternativeLevelsElementChecker>().ToAll();
    game.Bind<AlternativeLevelsAdditionalWindowActionHandler>().ToAll();
}
