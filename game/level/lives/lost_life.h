// A player gives up a level that has begun, whatever window he does it in: that costs a life, and is counted.
#pragma once
#include "game/analytics/level_analytics.h"

class IKitchenCoreModelsInformer;
class IStageProgressProvider;
class IUserHealthFacade;
struct UserHealthConfigModel;

struct LostLife {
    IUserHealthFacade& UserHealthFacade;
    const ::UserHealthConfigModel& UserHealthConfigModel;
    ILivesAnalyticsEventObserver& LivesAnalyticsEventObserver;
    IStageProgressProvider& StageProgressProvider;
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
    IFailLevelAnalyticsEventObserver& FailLevelAnalyticsEventObserver;

    void Take(FailReason reason) const;
};
