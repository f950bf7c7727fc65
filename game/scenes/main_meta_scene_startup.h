// Builds the town and lets its people live.
#pragma once
#include "game/scenes/scene_startup.h"

class ICharacterRunnerVisitor;
class ICityMapBuilder;
class IMetaSceneCameraMovementStrategy;
class INotificationBuilder;
class IProgressProvider;
class ISoundProvider;
class IUserAnalyticsEventObserver;

class MainMetaSceneStartup final : public BaseSceneStartup {
public:
    MainMetaSceneStartup(const Loading& loading, ICityMapBuilder& cityMapBuilder,
                         IMetaSceneCameraMovementStrategy& camera, IProgressProvider& progress,
                         ICharacterRunnerVisitor& characterRunnerVisitor, ISoundProvider& soundProvider,
                         IUserAnalyticsEventObserver& userAnalyticsEventObserver,
                         INotificationBuilder& notificationBuilder)
        : BaseSceneStartup(SceneType::Meta, loading),
          _cityMapBuilder(cityMapBuilder),
          _camera(camera),
          _progress(progress),
          _characterRunnerVisitor(characterRunnerVisitor),
          _soundProvider(soundProvider),
          _userAnalyticsEventObserver(userAnalyticsEventObserver),
          _notificationBuilder(notificationBuilder) {}

protected:
    void BuildScene() override;

private:
    ICityMapBuilder& _cityMapBuilder;
    IMetaSceneCameraMovementStrategy& _camera;
    IProgressProvider& _progress;
    ICharacterRunnerVisitor& _characterRunnerVisitor;
    ISoundProvider& _soundProvider;
    IUserAnalyticsEventObserver& _userAnalyticsEventObserver;
    INotificationBuilder& _notificationBuilder;
};
