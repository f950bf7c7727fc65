// The cookie hunt in a level: its lesson, and the mascot who warns of what is lost with the level.
#pragma once
#include "engine/scene/scene_object.h"
#include "game/level/level_feature.h"

class CascadingEventAnalyticsEventObserver;
class CascadingEventExecutionStrategy;
class IKitchenCoreModelsInformer;
class ILocalizationProvider;
class IPrefabFactory;
class IRunningEventsStrategyProvider;
class ITutorialFacade;

class CascadingEventLevelFeature final : public ILevelFeature {
public:
    struct Services {
        IKitchenCoreModelsInformer& Levels;
        IRunningEventsStrategyProvider& Events;
        IPrefabFactory& Pieces;
        ILocalizationProvider& Localization;
        ITutorialFacade& Tutorials;
        CascadingEventAnalyticsEventObserver& Analytics;
    };
    explicit CascadingEventLevelFeature(const Services& services) : _services(services) {}
    void OnBegin(SceneObject& hud) override;
    SceneObject* WarnOfLoss(SceneObject& clouds) override;
    void OnDecided(WindowType window, bool goesOn, int gems) override;

private:
    /// Null when it does not run, or has nothing to do with this level.
    CascadingEventExecutionStrategy* Hunt() const;

    Services _services;
    Ref<SceneObject> _cloud;
};
