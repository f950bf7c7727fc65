#include "game/events/cascading/level_feature.h"

#include "game/content/config/what_is_played.h"
#include "game/events/cascading/icons.h"
#include "game/events/cascading/strategy.h"
#include "game/level/level_parameters.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/windows/prefab_factory.h"

CascadingEventExecutionStrategy* CascadingEventLevelFeature::Hunt() const {
    if (_services.Levels.LevelParametersProvider().LevelType() == LevelType::Alternative) return nullptr;
    auto* hunt = FindRunning<CascadingEventExecutionStrategy>(_services.Events);
    return hunt && hunt->State() == GameEventState::Working ? hunt : nullptr;
}

void CascadingEventLevelFeature::OnBegin(SceneObject&) {
    if (Hunt()) _services.Tutorials.OnTutorialEvent(TutorialStartEventType::CascadingGameEventStart, {});
}

SceneObject* CascadingEventLevelFeature::WarnOfLoss(SceneObject& clouds) {
    CascadingEventExecutionStrategy* hunt = Hunt();
    if (!hunt || hunt->UnconfirmedCookies() == 0) return nullptr;
    if (!_cloud) _cloud = _services.Pieces.CreateSceneObject(PrefabType::CascadingMascotCloudView, &clouds);
    if (!_cloud) return nullptr;
    _cloud->SetActive(true);
    if (auto* view = _cloud->Find<CascadingEventCloudView>())
        view->Show(hunt->EventProgress(), hunt->UnconfirmedCookies(), _services.Localization);
    return _cloud.Get();
}

/// Whoever has paid to go on has closed nothing.
void CascadingEventLevelFeature::OnDecided(WindowType window, bool goesOn, int gems) {
    const CascadingEventExecutionStrategy* hunt = Hunt();
    if (!hunt) return;
    if (window == WindowType::Exit) _services.Analytics.SendFailWindowAction(*hunt, window, goesOn);
    if (window == WindowType::Restriction && gems == 0)
        _services.Analytics.SendFailWindowAction(*hunt, window, !goesOn);
}
