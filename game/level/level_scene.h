// Prepares the scene of a level, and looks back at the attempt when it ends.
#pragma once
#include "engine/inject/hooks.h"
#include "game/frame/signals/signals.h"

class ICheckUserLoseAttemptObserver;
class IKitchenCoreModelsInformer;
class ILevelResultProvider;
class ISoundProvider;
class ITopPanelController;
class IUserAnalyticsEventObserver;

class CoreGamePrepareCommand final : public ISceneResourceLoadListener, public IDisposable {
public:
    struct Services {
        ICheckUserLoseAttemptObserver& LoseAttempts;
        IKitchenCoreModelsInformer& Informer;
        ISoundProvider& SoundProvider;
        ILevelResultProvider& LevelResult;
        IUserAnalyticsEventObserver& UserAnalytics;
    };
    explicit CoreGamePrepareCommand(Services services) : _services(services) {}
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const SceneResourceLoadSignal& signal) override;
    void Dispose() override;

private:
    Services _services;
};

/// The player's money and lives are seen as soon as the level is.
class CoreSceneReadyListener final : public ISceneReadyListener {
public:
    explicit CoreSceneReadyListener(ITopPanelController& topPanel) : _topPanel(topPanel) {}
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const SceneReadySignal& signal) override;

private:
    ITopPanelController& _topPanel;
};
