#include "game/showcase/open_window.h"

#include "engine/scene/component_class.h"
#include "engine/scene/templates.h"
#include "engine/ui/button.h"

COMPONENT(OpenWindow)

void OpenWindow::OnStart() {
    if (auto* button = Object().Find<Button>()) button->Clicked.Subscribe(this, &OpenWindow::OnClicked);
}

void OpenWindow::OnClicked() {
    if (!_open) _open = Templates::Make(_window, Scene());
}
