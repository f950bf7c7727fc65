#include "game/ui/level_screens/proof_level_lose_window.h"

#include "engine/base/text.h"
#include "engine/scene/component_class.h"
#include "engine/ui/label.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(ProofLevelLoseWindow)
WINDOW_CONTROLLER(ProofLevelLoseWindow, ProofLevelLoseWindowController)

void ProofLevelLoseWindow::OnInitialized(const CustomObject&) {
    const KitchenLevelModel* level = Services().KitchenCoreModelsInformer.CurrentLevelModel();
    _title->SetText(Format("{0} {1}\n<size=30>{2}</size>", Localize("Common/common.level"),
                           level ? level->LevelNumber : "", Localize("wnd.ProofLevel1.title")));
}

void ProofLevelLoseWindowController::OnInitialized(const CustomObject&) {
    IMascotStateController& mascot = Services().MascotFactory.GetMascotStateController();
    mascot.SetLevelDifficulty(LevelDifficulty::Challenge);
    mascot.SetState(MascotState::Sad);
}

void ProofLevelLoseWindowController::OnActionDone(const WindowActionArgs& args) {
    if (args.ActionType == WindowActionType::CloseWindow) {
        IMascotStateController& mascot = Services().MascotFactory.GetMascotStateController();
        Sequence().Append(mascot.SetState(MascotState::None)).Then([&mascot] {
            mascot.SetLevelDifficulty(LevelDifficulty::Normal);
        });
    }
    WindowControllerOf::OnActionDone(args);
}
