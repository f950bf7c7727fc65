// What players do with boosters and lives, and how often they leave the game for a while.
#pragma once
#include "game/analytics/level_analytics.h"
#include "game/analytics/level_window_analytics.h"
#include "game/analytics/observers/base_analytics_event_observer.h"
#include "game/frame/time/minimize_analytics.h"

class IStageProgressProvider;
struct LevelStatisticsProgressModel;

class UseBoosterAnalyticsEventObserver final : public IUseBoosterAnalyticsEventObserver,
                                               public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void OnEvent(AnalyticsEventType eventType, const std::vector<KitchenBoosterType>& boosters) override;
};

class UseStartBoosterAnalyticsEventObserver final : public IUseStartBoosterAnalyticsEventObserver,
                                                    public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void OnEvent(AnalyticsEventType eventType, KitchenBoosterType boosterType) override;
};

class BuyBoosterAnalyticsEventObserver final : public IBuyBoosterAnalyticsEventObserver,
                                               public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void BuyBooster(AnalyticsEventType eventType, KitchenBoosterType boosterType) override;
};

class LivesAnalyticsEventObserver final : public ILivesAnalyticsEventObserver, public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void OnEvent(AnalyticsEventType eventType) override;
    void OnGetInfinityLives(int minutes) override;
};

class VideoAdsAnalyticsEventObserver final : public IVideoAdsAnalyticsEventObserver, public BaseAnalyticsEventObserver {
public:
    VideoAdsAnalyticsEventObserver(AnalyticsEventObserverInfrastructure infrastructure,
                                   IStageProgressProvider& stageProgress)
        : BaseAnalyticsEventObserver(infrastructure), _stageProgress(stageProgress) {}
    void OnEvent(AnalyticsEventType eventType) override;

private:
    IStageProgressProvider& _stageProgress;
};

/// Counts for each level how often the game went into the background while it was the current one, over all attempts.
class ApplicationMinimizeEventObserver final : public IApplicationMinimizeStatisticProvider,
                                               public IApplicationMinimizeEventObserver,
                                               public BaseAnalyticsEventObserver {
public:
    ApplicationMinimizeEventObserver(AnalyticsEventObserverInfrastructure infrastructure,
                                     IStageProgressProvider& stageProgress)
        : BaseAnalyticsEventObserver(infrastructure), _stageProgress(stageProgress) {}
    void OnMinimize() override;
    void OnEvent(AnalyticsEventType eventType) override;

private:
    /// Null while there is no level.
    LevelStatisticsProgressModel* CurrentLevel() const;

    IStageProgressProvider& _stageProgress;
};
