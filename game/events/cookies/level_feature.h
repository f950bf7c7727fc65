// What the cookie jar has saved up helps in the level. Before it begins, a gift brings it.
#pragma once
#include "engine/scene/scene_object.h"
#include "game/level/level_feature.h"

class CookieJarAnalyticsEventObserver;
class CookieJarExecutionStrategy;
class IKitchenCoreModelsInformer;
class IPrefabFactory;
class IRunningEventsStrategyProvider;
class IUIManagerProxy;

class CookieJarLevelFeature final : public ILevelFeature {
public:
    struct Services {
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

    Services _services;
    Ref<SceneObject> _cloud;
};
