#include "game/scenes/start/wipe_gift_window.h"

#include "engine/scene/component_class.h"

COMPONENT(WipeGiftWindow)

void WipeGiftWindow::OnStart() { _confirmButton->Clicked.Subscribe(this, &WipeGiftWindow::OnConfirm); }

void WipeGiftWindow::Show() {
    Object().SetActive(true);
    _animationStraegy->Reset();
    _animationStraegy->Show();
}

void WipeGiftWindow::OnConfirm() {
    _confirmButton->SetInteractable(false); // a second tap must not close it again
    _animationStraegy->Hide();
    StartTask(this, Close(*this));
}

Task<> WipeGiftWindow::Close(WipeGiftWindow& window) {
    co_await Delay(window._closeAnimationDuration);
    window.OnWindowClosed();
}
