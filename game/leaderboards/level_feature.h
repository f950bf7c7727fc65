// Whoever gives up a level hears which points it would have brought in the leaderboard.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"
#include "game/level/level_feature.h"

class IKitchenCoreModelsInformer;
class ILeaderboardModel;

/// Beside the mascot.
class LeaderboardCloudView final : public Component {
public:
    void Show(int points);
    void Describe(auto& field) { field("Points", _points, Required); }

private:
    Ref<Label> _points;
};

class LeaderboardLevelFeature final : public ILevelFeature {
public:
    LeaderboardLevelFeature(const ILeaderboardModel& season, IKitchenCoreModelsInformer& levels)
        : _season(season), _levels(levels) {}
    SceneObject* WarnOfLoss(SceneObject& clouds) override;

private:
    const ILeaderboardModel& _season;
    IKitchenCoreModelsInformer& _levels;
};
