#include "game/ui/windows/window_builder.h"

#include "engine/base/at_end.h"
#include "engine/base/log.h"
#include "engine/scene/scene.h"
#include "game/frame/log/logger.h"
#include "game/ui/windows/animated_window_elements.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/spinner_window.h"
#include "game/ui/windows/window_controller_factory.h"
#include "game/ui/windows/window_prefabs.h"

// ---- Views

SceneObject* WindowViewFactory::Create(WindowType type) {
    const SceneObject* prefab = _windowPrefabProvider.GetPrefab(type);
    if (!prefab) return nullptr;
    SceneObject& made = prefab->CopyTo(*Stage::Running());
    made.SetName(NameOf(type));
    return &made;
}

IWindowView* WindowViewFactory::CreateWindowView(WindowType type) {
    SceneObject* made = Create(type);
    if (!made) return nullptr;
    if (auto* view = made->Find<IWindowView>()) return view;
    Log::Error(Format("Component IWindowView is missing on window with {0}", type));
    made->Destroy();
    return nullptr;
}

SpinnerWindowView* WindowViewFactory::CreateSpinnerWindowView(WindowType type) {
    SceneObject* made = Create(type);
    return made ? made->Find<SpinnerWindowView>() : nullptr;
}

// ---- Canvases

void WindowCanvasConfigurator::UpdateCanvasSettings(Canvas& canvas, const WindowCanvasConfig& config) {
    canvas.SetReference(config.ReferenceResolution, config.AlignmentType);
}

Canvas& WindowCanvasBuilder::Create(int order, const WindowCanvasConfig& config) {
    auto* canvas = _prefabFactory.Create<Canvas>(PrefabType::Canvas);
    if (!canvas) throw std::runtime_error("there is no canvas for windows");
    canvas->SetSortingOrder(order + 1);
    _windowCanvasConfigurator.UpdateCanvasSettings(*canvas, config);
    return *canvas;
}

// ---- Whole windows

IWindowController* WindowBuilder::Create(WindowType type, int order, const CustomObject& customObject) {
    IWindowView* view = _windowViewFactory.CreateWindowView(type);
    if (!view) return nullptr;
    Ref<SceneObject> window = &view->Transform(), parent;
    bool isBuilt = false;
    AtEnd clear([&] {
        if (!isBuilt && window) window->Destroy();
        if (!isBuilt && parent) parent->Destroy();
    });
    Canvas& canvas = _windowCanvasBuilder.Create(order, view->Model().CanvasConfig);
    parent = &canvas.Object();
    parent->SetName(Format("{0} Canvas", type));
    IWindowController& controller = _windowControllerFactory.CreateWindowController(type, *view, customObject, *parent);
    isBuilt = true;
    return &controller;
}

void WindowBuilder::Destroy(IWindowController& controller) {
    SceneObject* window = controller.WindowObject();
    if (!window) return Logger::LogError(Format("Smth wrong. GO of {0} is NULL", controller.Type()));
    IAnimatedWindowElementsHandler* anims = controller.Anims();
    window->Topmost().Destroy(anims ? anims->HideDuration() : 0);
}
