#include "game/level/lives/lost_life.h"

#include "game/content/config/kitchen_config.h"
#include "game/content/config/what_is_played.h"
#include "game/level/level_parameters.h"
#include "game/level/lives/user_health.h"
#include "game/level/stage_progress.h"

void LostLife::Take(FailReason reason) const {
    UserHealthFacade.ChangeHealth(-UserHealthConfigModel.HpLoseAmount, ChangeHeathReason::LoseLevel);
    if (!UserHealthFacade.HealthIsOk()) LivesAnalyticsEventObserver.OnEvent(AnalyticsEventType::NoLives);
    if (const KitchenLevelModel* level = KitchenCoreModelsInformer.CurrentLevelModel()) {
        int number = KitchenCoreModelsInformer.LevelParametersProvider().LevelNumberId();
        LevelStatisticsProgressModel& progress = StageProgressProvider.GetProgress(level->District, number);
        progress.Outs = progress.Outs + 1;
        StageProgressProvider.Save(progress);
    }
    FailLevelAnalyticsEventObserver.OnFail(reason);
}
