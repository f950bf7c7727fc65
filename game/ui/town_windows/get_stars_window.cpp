#include "game/ui/town_windows/get_stars_window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/label.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/scenes/load_scene.h"
#include "game/level/level_progress.h"
#include "game/level/lives/user_health.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(GetStarsWindowView)
WINDOW_CONTROLLER(GetStars, GetStarsWindowController)

void GetStarsWindowView::OnInitialized(const CustomObject& payload) {
    bool areMissing = false;
    payload.TryGetValue(areMissing);
    _title->SetKey(areMissing ? "wnd.getStars.title" : "wnd.getStars.titleGetStars");
}

void GetStarsWindowController::OnActionDone(const WindowActionArgs& args) {
    if (args.ActionType == WindowActionType::StartLevel) return StartLevel(args);
    WindowControllerOf::OnActionDone(args);
}

/// Most levels show their card first: that opens in the place of this window.
void GetStarsWindowController::StartLevel(const WindowActionArgs& args) {
    const GetStarsWindowInfrastructure& services = Services();
    const KitchenLevelModel* level = services.KitchenCoreModelsInformer.CurrentLevelModel();
    if (!level || !level->HideStartScreenWindow) return WindowControllerOf::OnActionDone(args);
    if (!services.UserHealthFacade.HealthIsOk())
        return WindowControllerOf::OnActionDone(
            CreateArgs(WindowActionType::MetagameWindowOpenSelectLevelWindowHealthIsOk));
    services.ProgressProvider.Save();
    services.LoadScreenPresenter.LoadScene(SceneType::Core, level->Kitchen);
}
