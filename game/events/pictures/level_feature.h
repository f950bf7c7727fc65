// After a level that has changed the picture, the way leads to the painter's studio. There its gift waits, too. Whoever
// is about to lose a level sees what is at stake.
#pragma once
#include "engine/scene/scene_object.h"
#include "game/level/level_feature.h"
#include "game/ui/windows/win_window_feature.h"

class IKitchenCoreModelsInformer;
class IPrefabFactory;
class IRunningEventsStrategyProvider;
class PaintPictureExecutionStrategy;
class PicturesAnalyticsEventObserver;
struct PicturesGameEventConfig;

class PicturesLevelFeature final : public ILevelFeature, public IWinWindowFeature {
public:
    struct Services {
        IRunningEventsStrategyProvider& Events;
        IKitchenCoreModelsInformer& Levels;
        IPrefabFactory& Pieces;
        const PicturesGameEventConfig& Pictures;
        PicturesAnalyticsEventObserver& Analytics;
    };
    explicit PicturesLevelFeature(const Services& services) : _services(services) {}
    SceneObject* WarnOfLoss(SceneObject& clouds) override;
    void OnDecided(WindowType window, bool goesOn, int gems) override;
    std::optional<SceneType> SceneAfter(const LevelResultModel& level) override;
    std::vector<ShopProduct> HiddenGifts() override;

private:
    /// Null while he is not in town, or has nothing to do with this level.
    const PaintPictureExecutionStrategy* Painter() const;

    Services _services;
    Ref<SceneObject> _cloud;
};
