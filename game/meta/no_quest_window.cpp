#include "game/meta/no_quest_window.h"

#include "engine/scene/component_class.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(NoQuestWindowView)
WINDOW_CONTROLLER(MetagameNoQuests, NoQuestWindowController)

void NoQuestWindowView::OnInitialized(const CustomObject&) {
    for (const auto& button : {_closeButton, _okButton})
        button->Clicked.Subscribe(this, &NoQuestWindowView::OnCloseButtonClick);
}
