// A short message, with Roger's face beside it:
//
//     _uiManager.AddWindow(WindowType::MessageWindow, CustomObject(MessageWindowModel::NoInternet()));
#pragma once
#include "game/ui/mascot/mascot.h"
#include "game/ui/windows/window_controller.h"

class Label;
class MascotContainer;

struct MessageWindowModel {
    std::string Title, Message; // keys of texts
    ::MascotState MascotState = ::MascotState::None;
    bool IsMissClickAvailable = true;

    static MessageWindowModel NoVideo() { return {"wnd.noVideo.title", "wnd.noVideo.message", ::MascotState::Pensive}; }
    static MessageWindowModel NoInternet() {
        return {"wnd.noInternet.title", "wnd.noInternet.message", ::MascotState::Pensive};
    }
    /// There is a connection, but the store does not answer yet, or not today.
    static MessageWindowModel ShopIsClosed() {
        return {"wnd.GemsShop.closedTitle", "wnd.GemsShop.closedMessage", ::MascotState::Pensive};
    }
    /// All levels are done.
    static MessageWindowModel FinalMessage() {
        return {"wnd.FinalMessage.title", "wnd.FinalMessage.message", ::MascotState::Happy, false};
    }
    bool operator==(const MessageWindowModel&) const = default;
};

struct MessageWindowInfrastructure {
    IMascotFactory& MascotFactory;
};

class MessageWindowView final : public WindowView {
public:
    void OnInitialized(const CustomObject& payload) override;
    /// Whether it was told what to say.
    bool HasMessage() const { return _model.has_value(); }
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Title", _titleText, Required);
        field("Message", _messageText, Required);
        field("Mascot", _mascotContainer, Required);
    }

protected:
    bool MissClickAvailable() const override { return _model && _model->IsMissClickAvailable; }

private:
    Ref<Label> _titleText, _messageText;
    Ref<MascotContainer> _mascotContainer;
    std::optional<MessageWindowModel> _model;
};

class MessageWindowController final : public WindowControllerOf<MessageWindowInfrastructure, MessageWindowView> {
public:
    void Unblock() override;

protected:
    void OnInitialized(const CustomObject& payload) override;

private:
    /// He is in the message already.
    void SendMascotAway() const;
};
