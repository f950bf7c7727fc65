// Builds a window, and takes it down again: its view from the template, a canvas of its own for it, and its controller.
#pragma once
#include "game/ui/windows/window_messages.h"

class Canvas;
class IPrefabFactory;
class IWindowController;
class IWindowPrefabProvider;
class IWindowView;
class SceneObject;
class SpinnerWindowView;
class WindowControllerFactory;
struct WindowCanvasConfig;

class WindowViewFactory final {
public:
    explicit WindowViewFactory(IWindowPrefabProvider& windowPrefabProvider)
        : _windowPrefabProvider(windowPrefabProvider) {}
    // Null, and a line in the log, when there is none.
    IWindowView* CreateWindowView(WindowType type);
    SpinnerWindowView* CreateSpinnerWindowView(WindowType type);

private:
    SceneObject* Create(WindowType type);

    IWindowPrefabProvider& _windowPrefabProvider;
};

class WindowCanvasConfigurator final {
public:
    void UpdateCanvasSettings(Canvas& canvas, const WindowCanvasConfig& config);
};

class WindowCanvasBuilder final {
public:
    WindowCanvasBuilder(WindowCanvasConfigurator& windowCanvasConfigurator, IPrefabFactory& prefabFactory)
        : _windowCanvasConfigurator(windowCanvasConfigurator), _prefabFactory(prefabFactory) {}
    /// Whatever stands at this order lies right above what dims the windows below (fade_panel.h).
    Canvas& Create(int order, const WindowCanvasConfig& config);

private:
    WindowCanvasConfigurator& _windowCanvasConfigurator;
    IPrefabFactory& _prefabFactory;
};

class IWindowBuilder {
public:
    virtual ~IWindowBuilder() = default;
    /// Null when there is no view for the type. Whatever goes wrong, nothing of the window is left.
    virtual IWindowController* Create(WindowType type, int order, const CustomObject& customObject) = 0;
    /// Its objects stay until it has been seen to go.
    virtual void Destroy(IWindowController& controller) = 0;
};

class WindowBuilder final : public IWindowBuilder {
public:
    WindowBuilder(WindowControllerFactory& windowControllerFactory, WindowCanvasBuilder& windowCanvasBuilder,
                  WindowViewFactory& windowViewFactory)
        : _windowControllerFactory(windowControllerFactory),
          _windowCanvasBuilder(windowCanvasBuilder),
          _windowViewFactory(windowViewFactory) {}
    IWindowController* Create(WindowType type, int order, const CustomObject& customObject) override;
    void Destroy(IWindowController& controller) override;

private:
    WindowControllerFactory& _windowControllerFactory;
    WindowCanvasBuilder& _windowCanvasBuilder;
    WindowViewFactory& _windowViewFactory;
};
