// Builds a window, and takes it down again: its view from the template, a canvas of its own for it, and its controller.
#pragma once
#include "game/ui/windows/window_messages.h"

class Canvas;
class IPrefabFactory;
class IWindowController;
class IWindowControllerFactory;
class IWindowPrefabProvider;
class IWindowView;
class SceneObject;
class SpinnerWindowView;
struct WindowCanvasConfig;

class IWindowViewFactory {
public:
    virtual ~IWindowViewFactory() = default;
    // Null, and a line in the log, when there is none.
    virtual IWindowView* CreateWindowView(WindowType type) = 0;
    virtual SpinnerWindowView* CreateSpinnerWindowView(WindowType type) = 0;
};

class WindowViewFactory final : public IWindowViewFactory {
public:
    explicit WindowViewFactory(IWindowPrefabProvider& windowPrefabProvider)
        : _windowPrefabProvider(windowPrefabProvider) {}
    IWindowView* CreateWindowView(WindowType type) override;
    SpinnerWindowView* CreateSpinnerWindowView(WindowType type) override;

private:
    SceneObject* Create(WindowType type);

    IWindowPrefabProvider& _windowPrefabProvider;
};

class IWindowCanvasConfigurator {
public:
    virtual ~IWindowCanvasConfigurator() = default;
    virtual void UpdateCanvasSettings(Canvas& canvas, const WindowCanvasConfig& config) = 0;
};

class WindowCanvasConfigurator final : public IWindowCanvasConfigurator {
public:
    void UpdateCanvasSettings(Canvas& canvas, const WindowCanvasConfig& config) override;
};

class IWindowCanvasBuilder {
public:
    virtual ~IWindowCanvasBuilder() = default;
    /// Whatever stands at this order lies right above what dims the windows below (fade_panel.h).
    virtual Canvas& Create(int order, const WindowCanvasConfig& config) = 0;
};

class WindowCanvasBuilder final : public IWindowCanvasBuilder {
public:
    WindowCanvasBuilder(IWindowCanvasConfigurator& windowCanvasConfigurator, IPrefabFactory& prefabFactory)
        : _windowCanvasConfigurator(windowCanvasConfigurator), _prefabFactory(prefabFactory) {}
    Canvas& Create(int order, const WindowCanvasConfig& config) override;

private:
    IWindowCanvasConfigurator& _windowCanvasConfigurator;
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
    WindowBuilder(IWindowControllerFactory& windowControllerFactory, IWindowCanvasBuilder& windowCanvasBuilder,
                  IWindowViewFactory& windowViewFactory)
        : _windowControllerFactory(windowControllerFactory),
          _windowCanvasBuilder(windowCanvasBuilder),
          _windowViewFactory(windowViewFactory) {}
    IWindowController* Create(WindowType type, int order, const CustomObject& customObject) override;
    void Destroy(IWindowController& controller) override;

private:
    IWindowControllerFactory& _windowControllerFactory;
    IWindowCanvasBuilder& _windowCanvasBuilder;
    IWindowViewFactory& _windowViewFactory;
};
