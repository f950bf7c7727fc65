#include "game/alternative_levels/level_feature.h"

#include "engine/scene/component_class.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/analytics.h"
#include "game/alternative_levels/status.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/ui/windows/prefab_factory.h"

COMPONENT(AlternativeLevelsMascotCloudView)

void AlternativeLevelsMascotCloudView::InitView(const AlternativeLevelProgressApplicator& informer) {
    _to->SetText(std::to_string(informer.StageInfo().StartStageNumber()));
    _from->SetText(std::to_string(informer.CurrentIndex() + 1));
}

/// Whoever stands at the beginning of a stage has nothing to lose.
bool AlternativeLevelFeature::WouldFall() const {
    const KitchenLevelModel* level = _levels.CurrentLevelModel();
    return level && level->LevelType == LevelType::Alternative && _progress.StageInfo().CurrentIndexInsideStage > 1;
}

/// Nobody buys a place on a road that closes behind him.
WindowType AlternativeLevelFeature::AfterLoss() {
    if (!WouldFall()) return WindowType::Undefined;
    return _timer.IsFinished() ? WindowType::AlternativeLevelDropProgressWindow
                               : WindowType::AlternativeLevelSaveProgressWindow;
}

/// Also after a level of the story, while he walks the road.
void AlternativeLevelFeature::OnDecided(WindowType window, bool goesOn, int gems) {
    if (window == WindowType::Restriction) _analytics.SendCloseFailWindow(goesOn, gems);
}

SceneObject* AlternativeLevelFeature::WarnOfLoss(SceneObject& clouds) {
    if (!WouldFall()) return nullptr;
    if (!_cloud) {
        _cloud =
            _pieces.Create<AlternativeLevelsMascotCloudView>(PrefabType::AlternativeLevelsMascotCloudView, &clouds);
        if (!_cloud) return nullptr;
        _cloud->InitView(_progress);
    }
    _cloud->Object().SetActive(true);
    return &_cloud->Object();
}
