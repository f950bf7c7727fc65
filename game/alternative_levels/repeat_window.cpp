#include "game/alternative_levels/repeat_window.h"

#include "engine/scene/component_class.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/level/boosters/views/booster_rows.h"
#include "game/ui/widgets/info_bubble.h"
#include "game/ui/widgets/level_difficulty_views.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(AlternativeLevelRepeatWindowView)
WINDOW_CONTROLLER(AlternativeLevelRepeatWindow, AlternativeLevelRepeatWindowController)

void AlternativeLevelRepeatWindowController::TakeServices(Collaborators& scene) {
    RepeatWindowController::TakeServices(scene);
    _road.emplace(FillRecord<RoadRepeatWindowInfrastructure>(scene));
}

/// The lesson about a first loss points at the upgrade shop, which is not here.
void AlternativeLevelRepeatWindowController::OnInitialized(const CustomObject&) {
    RepeatWindowController::OnInitialized({});
    dynamic_cast<AlternativeLevelRepeatWindowView&>(View()).AlternativeLevelProgress().InitProgressView(
        _road->Progress.StageInfo(), Infrastructure().CommonViewProviders.LocalizationProvider());
}
