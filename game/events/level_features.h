// What the running timed events do with levels: the cookie jar opens its gifts before one, and the painter waits after
// it.
#pragma once
#include "engine/base/events.h"
#include "game/level/level_feature.h"

class IKitchenCoreModelsInformer;
class IRunningEventsStrategyProvider;
class IUIManagerProxy;

/// Raised by the window that shows what the cookie jar gives for this level.
class ICoreSceneReadyForReward {
public:
    virtual ~ICoreSceneReadyForReward() = default;
    virtual Event<>& OnShowRewardComplete() = 0;
    virtual void ShowRewardOnCoreComplete() = 0;
};

class CoreSceneReadyForReward final : public ICoreSceneReadyForReward {
public:
    Event<>& OnShowRewardComplete() override { return _onShowRewardComplete; }
    void ShowRewardOnCoreComplete() override { _onShowRewardComplete(); }

private:
    Event<> _onShowRewardComplete;
};

/// What the cookie jar has saved up helps in the level.
class CookieJarLevelFeature final : public ILevelFeature, public Living {
public:
    CookieJarLevelFeature(ICoreSceneReadyForReward& readyForReward, IUIManagerProxy& windows,
                          IKitchenCoreModelsInformer& levels, IRunningEventsStrategyProvider& events)
        : _readyForReward(readyForReward), _windows(windows), _levels(levels), _events(events) {}
    Step BeforeLevel() override;

private:
    void OnRewardShown();

    ICoreSceneReadyForReward& _readyForReward;
    IUIManagerProxy& _windows;
    IKitchenCoreModelsInformer& _levels;
    IRunningEventsStrategyProvider& _events;
    std::function<void()> _next;
};

/// The painter's studio comes after a level that changes his picture.
class PicturesLevelFeature final : public ILevelFeature {
public:
    explicit PicturesLevelFeature(IRunningEventsStrategyProvider& events) : _events(events) {}
    std::optional<SceneType> SceneAfter(const LevelResultModel& level) override;

private:
    IRunningEventsStrategyProvider& _events;
};
