// Shows that an answer is awaited, above everything else. After a while it gives up by itself.
//
//     _spinnerWindow.ShowSpinner();  ...  _spinnerWindow.HideSpinner();
#pragma once
#include "engine/base/tasks.h"
#include "engine/scene/object_reference.h"
#include "game/ui/windows/window_model.h"

class IUIManagerProxy;
class WindowCanvasBuilder;
class WindowViewFactory;
struct MainConfig;

class SpinnerWindowView final : public Component {
public:
    const WindowCanvasConfig& CanvasConfig() const { return _canvasConfig; }
    void Describe(auto& field) { field("Canvas", _canvasConfig); }

private:
    WindowCanvasConfig _canvasConfig;
};

/// Whoever waits for an answer behind it.
class ISpinnerListener {
public:
    virtual ~ISpinnerListener() = default;
    virtual void OnSpinnerTimeOut() = 0;
};

class ISpinnerWindow {
public:
    virtual ~ISpinnerWindow() = default;
    virtual void ShowSpinner() = 0;
    virtual void HideSpinner() = 0;
    /// Whether the last one has given up.
    virtual bool SpinnerHideByTimeOut() const = 0;
};

class SpinnerWindow final : public ISpinnerWindow, public Living {
public:
    SpinnerWindow(WindowViewFactory& windowViewFactory, WindowCanvasBuilder& windowCanvasBuilder,
                  const MainConfig& mainConfig, IUIManagerProxy& uiManagerProxy,
                  std::vector<ISpinnerListener*> listeners)
        : _windowViewFactory(windowViewFactory),
          _windowCanvasBuilder(windowCanvasBuilder),
          _mainConfig(mainConfig),
          _uiManagerProxy(uiManagerProxy),
          _listeners(std::move(listeners)) {}
    void ShowSpinner() override;
    void HideSpinner() override;
    bool SpinnerHideByTimeOut() const override { return _spinnerHideByTimeOut; }

private:
    void SetShown(bool isShown);
    void GiveUp();

    WindowViewFactory& _windowViewFactory;
    WindowCanvasBuilder& _windowCanvasBuilder;
    const MainConfig& _mainConfig;
    IUIManagerProxy& _uiManagerProxy;
    std::vector<ISpinnerListener*> _listeners;
    Ref<SpinnerWindowView> _createdSpinner;
    DelayedCall _waitSeq;
    bool _spinnerHideByTimeOut = false;
};
