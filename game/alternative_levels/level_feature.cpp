#include "game/alternative_levels/level_feature.h"

#include "engine/scene/component_class.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/ui/windows/prefab_factory.h"

COMPONENT(AlternativeLevelsMascotCloudView)

void AlternativeLevelsMascotCloudView::InitView(IAlternativeLevelProgressInformer& informer) {
    _to->SetText(std::to_string(informer.StageInfo().StartStageNumber));
    _from->SetText(std::to_string(informer.CurrentIndex() + 1));
}

SceneObject* AlternativeLevelFeature::WarnOfLoss(SceneObject& clouds) {
    const KitchenLevelModel* level = _levels.CurrentLevelModel();
    if (!level || level->LevelType != LevelType::Alternative) return nullptr;
    if (_progress.StageInfo().CurrentIndexInsideStage < 2) return nullptr;
    if (!_cloud) {
        _cloud =
            _pieces.Create<AlternativeLevelsMascotCloudView>(PrefabType::AlternativeLevelsMascotCloudView, &clouds);
        if (!_cloud) return nullptr;
        _cloud->InitView(_progress);
    }
    _cloud->Object().SetActive(true);
    return &_cloud->Object();
}
