#include "game/leaderboards/level_feature.h"

#include "engine/scene/component_class.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/leaderboards/leaderboard_model.h"

COMPONENT(LeaderboardCloudView)

void LeaderboardCloudView::Show(int points) {
    Object().SetActive(true);
    _points->SetText(std::to_string(points));
}

SceneObject* LeaderboardLevelFeature::WarnOfLoss(SceneObject& clouds) {
    const KitchenLevelModel* level = _levels.CurrentLevelModel();
    if (level && level->LevelType == LevelType::Alternative) return nullptr;
    if (!_season.IsTournamentActive() && !_season.IsQualificationActive()) return nullptr;
    auto* cloud = _season.LastLevelPoints() == 0 ? nullptr : clouds.FindBelow<LeaderboardCloudView>(true);
    if (!cloud) return nullptr;
    cloud->Show(_season.LastLevelPoints());
    return &cloud->Object();
}
