// What the cookie jar has saved up helps in the level. Before it begins, a gift brings it.
#pragma once
#include "engine/base/events.h"
#include "engine/scene/scene_object.h"
#include "game/level/level_feature.h"

class CookieJarAnalyticsEventObserver;
class CookieJarExecutionStrategy;
class IKitchenCoreModelsInformer;
class IPrefabFactory;
class IRunningEventsStrategyProvider;
class IUIManagerProxy;

struct CoreSceneReadyForReward {
    /// Raised by the window that shows what the cookie jar gives for this level.
    Event<> OnShowRewardComplete;
};

class CookieJarLevelFeature final : public ILevelFeature, public Living {
public:
    struct Services {
        CoreSceneReadyForReward& ReadyForReward;
        IUIManagerProxy& Windows;
        IKitchenCoreModelsInformer& Levels;
        IRunningEventsStrategyProvider& Events;
        IPrefabFactory& Pieces;
        CookieJarAnalyticsEventObserver& Analytics;
    };
    explicit CookieJarLevelFeature(const Services& services) : _services(services) {}
    Step BeforeLevel() override;
    SceneObject* WarnOfLoss(SceneObject& clouds) override;
    void OnDecided(WindowType window, bool goesOn, int gems) override;

private:
    /// Null when it does not run, or has nothing to do with this level.
    CookieJarExecutionStrategy* Jar() const;
    void OnRewardShown();

    Services _services;
    std::function<void()> _next;
    Ref<SceneObject> _cloud;
};
