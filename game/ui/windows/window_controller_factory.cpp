#include "game/ui/windows/window_controller_factory.h"

#include "engine/scene/component_class.h"
#include "game/frame/log/logger.h"

// ---- Which class belongs to which window

static std::map<WindowType, WindowControllerClass::Maker*>& Makers() {
    static std::map<WindowType, WindowControllerClass::Maker*> makers;
    return makers;
}

WindowControllerClass::WindowControllerClass(WindowType type, Maker* make) { Makers()[type] = make; }

WindowControllerClass::Maker* WindowControllerClass::Find(WindowType type) {
    auto found = Makers().find(type);
    return found == Makers().end() ? nullptr : found->second;
}

// ---- Those that are open

void WindowControllerProvider::RegisterController(IWindowController& controller) {
    WindowType type = controller.Type();
    if (type == WindowType::Undefined)
        Logger::LogWarning(Format("Attempt to register WindowController. Type = <{0}>", type));
    if (GetController(type))
        Logger::LogError(Format("WindowController with type <{0}> is already registered!", type));
    else
        _windowControllers[type] = &controller;
}

IWindowController* WindowControllerProvider::GetController(WindowType type) const {
    auto found = _windowControllers.find(type);
    return found == _windowControllers.end() ? nullptr : found->second.Get();
}

// ---- Making one

/// Lets a controller end with its window.
class WindowControllerOwner final : public Component {
public:
    void Own(std::unique_ptr<WindowController> controller) { _controller = std::move(controller); }
    void OnDestroyed() override {
        if (_controller) EndLifeOf(*_controller);
    }
    void Describe(auto&) {}

private:
    std::unique_ptr<WindowController> _controller;
};
COMPONENT(WindowControllerOwner)

IWindowController& WindowControllerFactory::CreateWindowController(WindowType type, IWindowView& view,
                                                                   const CustomObject& customObject,
                                                                   SceneObject& parent) {
    WindowControllerClass::Maker* make = WindowControllerClass::Find(type);
    if (_own)
        if (auto own = _own->Makers.find(type); own != _own->Makers.end()) make = own->second;
    if (!make) throw std::invalid_argument(Format("Invalid window type : {0}", type));
    std::unique_ptr<WindowController> made = make();
    WindowController& controller = *made;
    parent.Add<WindowControllerOwner>().Own(std::move(made));
    controller.InitController(view, customObject, _infrastructure, parent);
    _windowControllerProvider.RegisterController(controller);
    return controller;
}
