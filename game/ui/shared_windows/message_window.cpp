#include "game/ui/shared_windows/message_window.h"

#include "engine/base/log.h"
#include "engine/scene/component_class.h"
#include "engine/ui/label.h"
#include "game/ui/mascot/mascot_views.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(MessageWindowView)
WINDOW_CONTROLLER(MessageWindow, MessageWindowController)

void MessageWindowView::OnInitialized(const CustomObject& payload) {
    if (MessageWindowModel model; payload.TryGetValue(model)) _model = std::move(model);
    if (!_model) return Log::Error("MessageWindow is missing vital parameters (MessageWindowModel)!");
    _titleText->SetKey(_model->Title);
    _messageText->SetKey(_model->Message);
    _mascotContainer->SetMascotImage(_model->MascotState);
}

void MessageWindowController::OnInitialized(const CustomObject&) {
    SendMascotAway();
    if (!MyView().HasMessage()) InstantClose();
}

void MessageWindowController::Unblock() {
    WindowControllerOf::Unblock();
    SendMascotAway();
}

void MessageWindowController::SendMascotAway() const {
    Services().MascotFactory.GetMascotStateController().SetState(MascotState::None);
}
