#include "game/showcase/open_window.h"

#include "engine/application/scenes.h"
#include "engine/inject/container.h"
#include "engine/scene/component_class.h"
#include "engine/scene/templates.h"
#include "engine/ui/button.h"
#include "game/frame/scenes/scene_type.h"
#include "game/frame/time/application_pause.h"

COMPONENT(OpenWindow)

void OpenWindow::OnStart() {
    if (auto* button = Object().Find<Button>()) button->Clicked.Subscribe(this, &OpenWindow::OnClicked);
}

void OpenWindow::OnClicked() {
    bool isCooking = Scenes::Current() == static_cast<int>(SceneType::Core);
    if (isCooking && !Scenes::Services()->Get<IPauseAvailableProvider>().PauseAvailable()) return;
    if (!_open) _open = Templates::Make(_window, Scene());
}
