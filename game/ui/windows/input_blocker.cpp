#include "game/ui/windows/input_blocker.h"

#include "engine/application/scenes.h"
#include "engine/device/touch.h"
#include "engine/ui/ui_touch.h"

InputBlocker::InputBlocker() {
    Scenes::Loaded().Subscribe(this, [this](int) { Unblock(); });
}

void InputBlocker::Block() {
    if (_isBlock) return;
    _isBlock = true;
    _touchComponents = TouchDevice::All();
    for (const auto& device : _touchComponents) device->SetEnabled(false);
    UiTouch::SetEnabled(false);
}

void InputBlocker::Unblock() {
    UiTouch::SetEnabled(true);
    for (const auto& device : _touchComponents)
        if (device) device->SetEnabled(true);
    _touchComponents.clear();
    _isBlock = false;
}

void InputBlockUIHelper::Block(const std::function<void()>& callback) {
    _inputBlocker.Block();
    if (callback) callback();
}

void InputBlockUIHelper::Unblock(const std::function<void()>& callback) {
    _inputBlocker.Unblock();
    if (callback) callback();
}

void InputBlockUIHelper::WaitWhenUserClick(std::function<void()> callback) {
    _inputBlocker.Unblock();
    _callback = std::move(callback);
    Touch::Tap().SubscribeOnce(this, &InputBlockUIHelper::OnTap);
}

void InputBlockUIHelper::OnTap(Finger&) {
    if (auto callback = std::exchange(_callback, nullptr)) callback();
}
