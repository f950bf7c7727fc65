#include "game/ui/shared_windows/input_name_window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "game/analytics/town_analytics.h"
#include "game/frame/log/logger.h"
#include "game/storage/user_data.h"
#include "game/storage/user_name_validator.h"
#include "game/texts/localization_provider.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(InputNameWindowView)
WINDOW_CONTROLLER(InputName, InputNameWindowController)

static const std::string& StoredName(const IUserDataProvider& user, CharacterNameType type) {
    return type == CharacterNameType::Puppy ? user.PuppyName() : user.UserName();
}

// ---- What is seen

void InputNameWindowView::OnInitialized(const CustomObject& payload) {
    if (CharacterNameType type; payload.TryGetValue(type)) _type = type;
    if (!_type) return Log::Error("InputNameWindowView is missing vital parameters (CharacterNameType)!");
    _title->SetKey(*_type == CharacterNameType::Puppy ? "wnd.settings.inputPuppy" : "wnd.settings.inputMy");
    _input->Changed.Subscribe(this, &InputNameWindowView::OnTyped);
    _input->SetTextSilently(NameInGame(Services().UserDataProvider, *_type));
    OnTyped(_input->Text());
    _okButton->Clicked.Subscribe(this, [this] { Report(WindowActionType::InputNameWindowComplete); });
    _closeButton->Clicked.Subscribe(this, &InputNameWindowView::Cancel);
    Actions[WindowActionType::InputNameWindowDisableCancel] = [this](const CustomObject&) {
        _canCancel = false;
        _closeButton->Object().SetActive(false);
        _proposal = _input->Text();
    };
}

void InputNameWindowView::Show() {
    WindowViewOf::Show();
    _input->Activate();
}

/// What is not allowed disappears as it is typed. That may bring together what is not allowed either: then the new text
/// is looked at in its turn.
void InputNameWindowView::OnTyped(const std::string& text) {
    const IUserNameValidator& validator = Services().UserNameValidator;
    if (std::string proposal = std::exchange(_proposal, {}); !proposal.empty() && text.starts_with(proposal))
        return _input->SetText(text.substr(proposal.size()));
    if (std::string cleaned = validator.Replace(text); cleaned != text) return _input->SetText(cleaned);
    _okButton->SetInteractable(validator.LengthIsCorrect(TypedName().Name));
}

InputNameWindowModel InputNameWindowView::TypedName() const {
    const std::string& text = _input->Text();
    return {*_type, text.substr(0, text.find_last_not_of(' ') + 1)};
}

void InputNameWindowView::Cancel() {
    if (_type && _canCancel) Report(WindowActionType::CloseWindow);
}

void InputNameWindowView::OnPaused(bool isPaused, float) {
    if (isPaused && _type) Report(WindowActionType::OnApplicationPause);
}

// ---- What is done

void InputNameWindowController::OnInitialized(const CustomObject&) {
    Services().InputNameWindowControllerProxy.SetController(*this);
    if (!MyView().HasType()) InstantClose();
}

/// The story has blocked the fingers while it led here.
void InputNameWindowController::Show() {
    WindowControllerOf::Show();
    Infrastructure().CommonViewProviders.InputBlocker().Unblock();
}

void InputNameWindowController::OnActionDone(const WindowActionArgs& args) {
    WindowControllerOf::OnActionDone(args);
    InputNameWindowModel model;
    if (!args.CustomObject.TryGetValue(model)) {
        if (args.ActionType != WindowActionType::CloseWindow) Log::Error("InputNameWindowModel is empty!");
        return;
    }
    IUserDataProvider& user = Services().UserDataProvider;
    bool hasChanged = StoredName(user, model.CharacterNameType) != model.Name;
    bool isDone = args.ActionType == WindowActionType::InputNameWindowComplete;
    if (isDone) user.SetName(model.Name, model.CharacterNameType);
    Services().InputNameWindowAnalyticsEventObserver.OnEvent(model.CharacterNameType, hasChanged, isDone,
                                                             args.ActionType == WindowActionType::OnApplicationPause);
    if (!isDone) return;
    Logger::Log(Format("New name was set: {0} for {1}", model.Name, model.CharacterNameType));
    Services().InputNameWindowControllerProxy.OnNameChanged(*this);
    WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::CloseWindow));
}
