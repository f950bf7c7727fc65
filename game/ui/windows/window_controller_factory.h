// Makes the controller that belongs to a window, and knows which windows are open.
//
//     WINDOW_CONTROLLER(MessageWindow, MessageWindowController)       // in the controller's source file
#pragma once
#include "game/ui/windows/window_controller.h"

#include <map>
#include <memory>

/// The windows that are open, one of each type.
class IWindowControllerProvider {
public:
    virtual ~IWindowControllerProvider() = default;
    virtual void RegisterController(IWindowController& controller) = 0;
    virtual void UnRegisterController(WindowType type) = 0;
    /// Null when there is none.
    virtual IWindowController* GetController(WindowType type) const = 0;
};

class WindowControllerProvider final : public IWindowControllerProvider {
public:
    void RegisterController(IWindowController& controller) override;
    void UnRegisterController(WindowType type) override { _windowControllers.erase(type); }
    IWindowController* GetController(WindowType type) const override;

private:
    std::map<WindowType, Ref<IWindowController>> _windowControllers;
};

/// Of a scene in which some windows are others than elsewhere.
struct OwnWindowControllers {
    std::map<WindowType, std::unique_ptr<WindowController> (*)()> Makers;
};

class WindowControllerFactory final {
public:
    WindowControllerFactory(IWindowControllerProvider& windowControllerProvider, WindowInfrastructure infrastructure,
                            const OwnWindowControllers* own)
        : _windowControllerProvider(windowControllerProvider), _infrastructure(infrastructure), _own(own) {}
    /// New, initialised and registered. It belongs to `parent`, the canvas of the window.
    IWindowController& CreateWindowController(WindowType type, IWindowView& view, const CustomObject& customObject,
                                              SceneObject& parent);

private:
    IWindowControllerProvider& _windowControllerProvider;
    WindowInfrastructure _infrastructure;
    const OwnWindowControllers* _own; // null in most scenes
};

/// Which class of controllers belongs to a type of windows.
class WindowControllerClass {
public:
    using Maker = std::unique_ptr<WindowController>();
    WindowControllerClass(WindowType type, Maker* make);
    /// Null for a type that has none.
    static Maker* Find(WindowType type);
};
#define WINDOW_CONTROLLER(Type, Controller)                                                                            \
    static const WindowControllerClass windowControllerOf##Type(                                                       \
        WindowType::Type, []() -> std::unique_ptr<WindowController> { return std::make_unique<Controller>(); });
