// Here the player names himself or his puppy. It opens with a CharacterNameType: whose name it is.
#pragma once
#include "engine/ui/text_input.h"
#include "game/names/characters.h"
#include "game/ui/windows/window_controller.h"

class Button;
class IInputNameWindowAnalyticsEventObserver;
class IUserDataProvider;
class IUserNameValidator;

/// For the story, which waits for the name. It need not know whether the window is open yet.
class IInputNameWindowController {
public:
    virtual ~IInputNameWindowController() = default;
    /// To the window: InputNameWindowDisableCancel keeps it open until there is a name.
    virtual void SendActionView(WindowActionType actionType, const CustomObject& data) = 0;
    virtual Event<>& OnChangeNameCompleteSuccessful() = 0;
};

/// Stands for the window that has opened last.
class InputNameWindowControllerProxy final : public IInputNameWindowController {
public:
    void SetController(IWindowController& controller) { _controller = &controller; }
    void SendActionView(WindowActionType actionType, const CustomObject& data) override {
        if (_controller) _controller->SendActionView(actionType, data);
    }
    Event<>& OnChangeNameCompleteSuccessful() override { return _onChangeNameCompleteSuccessful; }
    /// Heard only from the window that it stands for.
    void OnNameChanged(const IWindowController& controller) {
        if (_controller.Get() == &controller) _onChangeNameCompleteSuccessful();
    }

private:
    Ref<IWindowController> _controller;
    Event<> _onChangeNameCompleteSuccessful;
};

struct InputNameWindowInfrastructure {
    IUserDataProvider& UserDataProvider;
    IUserNameValidator& UserNameValidator;
    IInputNameWindowAnalyticsEventObserver& InputNameWindowAnalyticsEventObserver;
    InputNameWindowControllerProxy& InputNameWindowControllerProxy;
};

struct InputNameWindowModel {
    ::CharacterNameType CharacterNameType = ::CharacterNameType::Player;
    std::string Name; // without blanks around it

    bool operator==(const InputNameWindowModel&) const = default;
};

class InputNameWindowView final : public WindowViewOf<InputNameWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Show() override;
    void OnPaused(bool isPaused, float seconds) override;
    /// Whether it was told whose name it asks for.
    bool HasType() const { return _type.has_value(); }
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Title", _title, Required);
        field("Input", _input, Required);
        field("Ok", _okButton, Required);
        field("Close", _closeButton, Required);
    }

protected:
    void MissClickCloseWindow() override { Cancel(); }

private:
    void OnTyped(const std::string& text);
    void Report(WindowActionType action) { OnActionDone(action, CustomObject(TypedName())); }
    /// The stored one; one in his language as long as the player has chosen none.
    InputNameWindowModel TypedName() const;
    void Cancel();

    Ref<Label> _title;
    Ref<TextInput> _input;
    Ref<Button> _okButton, _closeButton;
    std::optional<CharacterNameType> _type;
    bool _canCancel = true;
    std::string _proposal; // of the story; it gives way to the first letter that is typed
};

class InputNameWindowController final : public WindowControllerOf<InputNameWindowInfrastructure, InputNameWindowView> {
public:
    void Show() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;
};
