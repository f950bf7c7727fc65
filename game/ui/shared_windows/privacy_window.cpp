#include "game/ui/shared_windows/privacy_window.h"

#include "engine/device/application_info.h"
#include "engine/device/device_events.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/frame/log/logger.h"
#include "game/storage/progress_wipe.h"
#include "game/storage/user_data.h"
#include "game/texts/localization_provider.h"
#include "game/ui/mascot/mascot.h"
#include "game/ui/shared_windows/settings_window.h"
#include "game/ui/windows/fadeble_panel_view.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(PrivacyPolicyWindowView)
COMPONENT(DropProgressConfirmWindowView)
WINDOW_CONTROLLER(PrivacyPolicy, WindowController)
WINDOW_CONTROLLER(DropProgress, DropProgressWindowController)

// ---- Privacy

void PrivacyPolicyWindowView::OnInitialized(const CustomObject&) {
    _copiedPanel->Init(Infrastructure().TweenAnimationsWrapper);
    _playerIdText->SetText(Services().UserDataProvider.AnalyticsID());
    _playerIdButton->Clicked.Subscribe(this, [this] {
        ApplicationInfo::SetClipboard(Services().UserDataProvider.AnalyticsID());
        _copiedPanel->Show();
    });
    _policyButton->Clicked.Subscribe(this, [this] {
        ApplicationInfo::OpenPage("pages/privacy." + LocalizationProvider().CurrentLanguage() + ".html");
    });
    OnLocalizationChange();
}

void PrivacyPolicyWindowView::OnLocalizationChange() {
    _versionText->SetText(Format("{0}\n{1}", ApplicationInfo::ProductName, BuildVersionText(LocalizationProvider())));
}

// ---- Beginning anew

void DropProgressConfirmWindowView::OnInitialized(const CustomObject&) {
    _yesButton->Clicked.Subscribe(this, [this] { OnDropProgressClickEvent(); });
}

void DropProgressConfirmWindowView::ShowFailure() { _messageText->SetKey("wnd.DropProgress.failedMessage"); }

void DropProgressWindowController::OnInitialized(const CustomObject&) {
    SendMascotAway();
    MyView().OnDropProgressClickEvent.Subscribe(this, &DropProgressWindowController::OnDropProgress);
}

void DropProgressWindowController::Unblock() {
    WindowControllerOf::Unblock();
    SendMascotAway();
}

void DropProgressWindowController::SendMascotAway() const {
    Services().MascotFactory.GetMascotStateController().SetState(MascotState::None);
}

void DropProgressWindowController::OnDropProgress() {
    try {
        Services().UserProgressDatabaseCleaner.DropDatabase();
    } catch (const std::exception&) {
        Logger::LogException(std::current_exception(), "The progress could not be deleted");
        return MyView().ShowFailure();
    }
    DeviceEvents::Quit();
}
