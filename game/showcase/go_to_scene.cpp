#include "game/showcase/go_to_scene.h"

#include "engine/application/application.h"
#include "engine/application/scenes.h"
#include "engine/inject/container.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "game/frame/scenes/load_scene.h"
#include "game/ui/windows/ui_manager.h"

COMPONENT(GoToScene)
COMPONENT(OpenWindow)

void GoToScene::OnStart() {
    if (auto* button = Object().Find<Button>()) button->Clicked.Subscribe(this, &GoToScene::OnClicked);
}

void GoToScene::OnClicked() {
    Application::Services().Get<ILoadScreenPresenter>().LoadScene(_scene, KitchenNameType::None);
}

void OpenWindow::OnStart() {
    if (auto* button = Object().Find<Button>()) button->Clicked.Subscribe(this, &OpenWindow::OnClicked);
}

void OpenWindow::OnClicked() { Scenes::Services()->Get<IUIManager>().AddWindow(_window, CustomObject::Empty); }
