#include "game/analytics/observers/booster_and_lives_observers.h"

#include "engine/base/log.h"
#include "game/analytics/observers/analytics_build_helper.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/log/logger.h"
#include "game/level/level_parameters.h"
#include "game/level/stage_progress.h"

// ---- Boosters

void UseBoosterAnalyticsEventObserver::OnEvent(AnalyticsEventType eventType,
                                               const std::vector<KitchenBoosterType>& boosters) {
    Tell([&] {
        static const HandledEvents handled{{AnalyticsEventType::UseBoosterInLevel, "inPause"},
                                           {AnalyticsEventType::UseBoosterOnRetryLevel, "onRetry"},
                                           {AnalyticsEventType::UseBoosterInGame, "InGame"}};
        const std::string* key = handled.Find(eventType);
        if (!key || boosters.empty()) return;
        ValueMap used{{*key, AnalyticsBuildHelper::GetBoosterNames(boosters)}};
        Analytics().SendEvent(AnalyticsEventType::UseBooster, LevelNames().GetLevelName(),
                              {{"useBoosters", used}, {"levelType", CurrentLevelType()}});
    });
}

void UseStartBoosterAnalyticsEventObserver::OnEvent(AnalyticsEventType eventType, KitchenBoosterType boosterType) {
    Tell([&] {
        if (!CanHandleEvent({{AnalyticsEventType::UseBoosterOnRetryLevel, "afterLevel"}}, eventType)) return;
        std::string level = LevelNames().GetLevelName();
        ValueMap booster{{"level", level}, {"afterLevel", AnalyticsBuildHelper::GetBoosterName(boosterType)}};
        Analytics().SendEvent(AnalyticsEventType::UseBooster, level, {{"useBoosters", booster}});
    });
}

void BuyBoosterAnalyticsEventObserver::BuyBooster(AnalyticsEventType eventType, KitchenBoosterType boosterType) {
    Tell([&] {
        static const HandledEvents handled{{AnalyticsEventType::BuyBoosterOnStart, "startLevel"},
                                           {AnalyticsEventType::BuyBoosterInLevel, "inLevel"},
                                           {AnalyticsEventType::BuyBoosterOnRetryLevel, "afterLevel"}};
        if (!CanHandleEvent(handled, eventType)) return;
        ValueMap booster{{handled.At(eventType), AnalyticsBuildHelper::GetBoosterName(boosterType)}};
        Analytics().SendEvent(AnalyticsEventType::BuyBooster, LevelNames().GetLevelName(), {{"buyBoosters", booster}});
    });
}

// ---- Lives

void LivesAnalyticsEventObserver::OnEvent(AnalyticsEventType eventType) {
    Tell([&] {
        static const HandledEvents handled{{AnalyticsEventType::NoLives, "no_lifes"},
                                           {AnalyticsEventType::Added1Life, "add_1_life"},
                                           {AnalyticsEventType::LivesBought, "buy_lifes"}};
        if (CanHandleEvent(handled, eventType))
            Analytics().SendEvent(eventType, ValueMap{{handled.At(eventType), LevelNames().GetLevelName()}});
    });
}

void LivesAnalyticsEventObserver::OnGetInfinityLives(int minutes) {
    Tell([&] {
        Analytics().SendEvent(AnalyticsEventType::infinity_lifes, "getting",
                              {{"lvl", LevelNames().GetLastPlayedLevelName()}, {"duration", minutes}});
    });
}

// ---- Videos

void VideoAdsAnalyticsEventObserver::OnEvent(AnalyticsEventType eventType) {
    Tell([&] {
        static const HandledEvents handled{{AnalyticsEventType::BonusCoinsAds, "bonusCoinsADS"},
                                           {AnalyticsEventType::LifeRestoreAds, "lifeRestoreADS"},
                                           {AnalyticsEventType::DailyGiftAds, "dailyGiftADS"}};
        const std::string* key = handled.Find(eventType);
        if (!key) return;
        bool hasWon = _stageProgress.LastWonLevelStatistics();
        if (!hasWon) Logger::LogError("Incorrect last level info.");
        std::string level = hasWon || eventType == AnalyticsEventType::DailyGiftAds
                                ? LevelNames().GetLastPlayedLevelName()
                                : LevelNames().GetLevelName();
        Analytics().SendEvent(AnalyticsEventType::VideoADS, CurrentKitchenName(), {{*key, level}});
    });
}

// ---- Leaving for a while

LevelStatisticsProgressModel* ApplicationMinimizeEventObserver::CurrentLevel() const {
    const KitchenLevelModel* level = CoreModelsInformer().CurrentLevelModel();
    if (!level) return nullptr;
    return &_stageProgress.GetProgress(level->District, CoreModelsInformer().LevelParametersProvider().LevelNumberId());
}

void ApplicationMinimizeEventObserver::OnMinimize() {
    Tell([&] {
        LevelStatisticsProgressModel* level = CurrentLevel();
        if (!level) return;
        level->MinimizeCount = level->MinimizeCount + 1;
        _stageProgress.Save(*level);
    });
}

void ApplicationMinimizeEventObserver::OnEvent(AnalyticsEventType eventType) {
    Tell([&] {
        const LevelStatisticsProgressModel* level = CurrentLevel();
        if (level && level->MinimizeCount > 0)
            Analytics().SendEvent(eventType, LevelNames().GetLevelName(), {{"minimize", level->MinimizeCount.Get()}});
    });
}
