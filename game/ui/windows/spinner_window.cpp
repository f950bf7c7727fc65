#include "game/ui/windows/spinner_window.h"

#include "engine/scene/component_class.h"
#include "game/frame/settings/main_config.h"
#include "game/ui/windows/ui_manager_proxy.h"
#include "game/ui/windows/window_builder.h"

COMPONENT(SpinnerWindowView)

namespace {
constexpr int Order = 9999;
}

void SpinnerWindow::ShowSpinner() {
    _spinnerHideByTimeOut = false;
    _waitSeq.Cancel();
    _waitSeq = After(this, _mainConfig.SpinnerWindowTimeOut, [this] { GiveUp(); });
    if (!_createdSpinner) {
        _createdSpinner = _windowViewFactory.CreateSpinnerWindowView(WindowType::Spinner);
        if (!_createdSpinner) return;
        Canvas& canvas = _windowCanvasBuilder.Create(Order, _createdSpinner->CanvasConfig());
        _createdSpinner->Object().SetParent(&canvas.Object(), KeepPlace::Nothing);
    }
    SetShown(true);
}

void SpinnerWindow::SetShown(bool isShown) {
    if (_createdSpinner) _createdSpinner->Object().SetActive(isShown);
}

void SpinnerWindow::HideSpinner() {
    _waitSeq.Cancel();
    _spinnerHideByTimeOut = false;
    SetShown(false);
}

void SpinnerWindow::GiveUp() {
    SetShown(false);
    _spinnerHideByTimeOut = true;
    for (ISpinnerListener* listener : _listeners) listener->OnSpinnerTimeOut();
    _uiManagerProxy.ExecuteSpinnerWindowAction();
}
