#include "game/scenes/start/cannot_start_screen.h"

#include "engine/device/device_events.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"

COMPONENT(CannotStartScreen)

void CannotStartScreen::Show(const std::string& reason) {
    auto* screen = Templates::Make<CannotStartScreen>("start/cannot-start", Stage::Lasting());
    if (!screen) return DeviceEvents::Quit(); // not even this can be shown
    screen->_reason->SetText(reason);
}

void CannotStartScreen::OnCreated() {
    _closeButton->Clicked.Subscribe(this, [] { DeviceEvents::Quit(); });
}
