#include "game/ui/shared_windows/settings_window.h"

#include "engine/device/application_info.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/frame/scenes/scene_loader.h"
#include "game/frame/settings/servers_config.h"
#include "game/frame/sound/sound_provider.h"
#include "game/meta/change_name.h"
#include "game/notifications/notification_event_observer.h"
#include "game/storage/user_settings.h"
#include "game/texts/localization_provider.h"
#include "game/ui/widgets/indicated_views.h"
#include "game/ui/widgets/panel_animation.h"
#include "game/ui/windows/window_controller_factory.h"
#include "game/ui/windows/window_scenario.h"

DESCRIBED(SettingsSwitch)
COMPONENT(SettingsWindowView)
WINDOW_CONTROLLER(Settings, SettingsWindowController)

// ---- What is seen

void SettingsWindowView::OnInitialized(const CustomObject&) {
    _sound.Button->Clicked.Subscribe(this, [this] {
        SoundProvider().SetSound(!SoundProvider().Sound());
        ShowState();
    });
    _music.Button->Clicked.Subscribe(this, [this] {
        SoundProvider().SetMusic(!SoundProvider().Music());
        ShowState();
    });
    _notifications.Button->Clicked.Subscribe(this, [this] {
        NoticeButtonClicked();
        ShowState();
    });
    _languageButton->Clicked.Subscribe(this, [this] { LocalizationProvider().SetNextLanguage(); });
    _communityButton->Object().SetActive(Services().GameUrlsConfigModel.HasPages());
    _communityButton->Clicked.Subscribe(
        this, [this] { ApplicationInfo::OpenAddress(Services().GameUrlsConfigModel.FacebookGroupUrl()); });
    _changeNameButton->Clicked.Subscribe(this, &SettingsWindowView::OnChangeName);
    _playerNameButton->Clicked.Subscribe(this, [this] { ChangeNameOf(CharacterNameType::Player); });
    _puppyNameButton->Clicked.Subscribe(this, [this] { ChangeNameOf(CharacterNameType::Puppy); });
    ShowState();
    ShowWhoseNameCanBeChanged();
}

void SettingsWindowView::Unblock() {
    WindowViewOf::Unblock();
    ShowWhoseNameCanBeChanged();
}

void SettingsWindowView::ShowState() {
    ShowSwitch(_sound, Localize("wnd.settings.sound") + ": ", SoundProvider().Sound());
    ShowSwitch(_music, Localize("wnd.settings.music") + " : ", SoundProvider().Music());
    ShowSwitch(_notifications, Localize("wnd.settings.notice") + " : ",
               Services().UserSettingsProvider.Notifications());
    _languageText->SetText(Localize("wnd.settings.language") + ": " + Localize("wnd.settings.language.value"));
    _versionText->SetText(BuildVersionText(LocalizationProvider()));
}

void SettingsWindowView::ShowSwitch(const SettingsSwitch& view, const std::string& label, bool isOn) {
    view.Text->SetText(label + Localize(isOn ? "wnd.settings.on" : "wnd.settings.off"));
    view.Indicator->SetIndicatorState(isOn);
}

std::string BuildVersionText(ILocalizationProvider& localizationProvider) {
    return Format("{0} {1}({2})", localizationProvider.GetTranslation("Common/common.version", true),
                  ApplicationInfo::Version, ApplicationInfo::BuildNumber);
}

// ---- Names

void SettingsWindowView::ShowWhoseNameCanBeChanged() {
    IChangeNameAvailabilityProvider& names = Services().ChangeNameAvailabilityProvider;
    bool isHere = Services().SceneLoader.CurrentSceneType() != SceneType::AlternativeLevels;
    _canChangePlayerName = isHere && names.IsChangeNameAvailable(CharacterNameType::Player);
    _canChangePuppyName = isHere && names.IsChangeNameAvailable(CharacterNameType::Puppy);
    _changeNameButton->SetInteractable(_canChangePlayerName || _canChangePuppyName);
}

void SettingsWindowView::OnChangeName() {
    if (!_canChangePlayerName || !_canChangePuppyName)
        return ChangeNameOf(_canChangePlayerName ? CharacterNameType::Player : CharacterNameType::Puppy);
    if (_changeNamePicker->Object().IsActive())
        _changeNamePicker->Hide();
    else
        _changeNamePicker->Show();
}

void SettingsWindowView::ChangeNameOf(CharacterNameType who) {
    _changeNamePicker->Hide();
    OnActionDone(WindowActionType::ChangeMyNameClick, CustomObject(who));
}

// ---- What is done

void SettingsWindowController::OnInitialized(const CustomObject&) {
    MyView().NoticeButtonClicked.Subscribe(this, &SettingsWindowController::OnNoticeButton);
}

void SettingsWindowController::OnNoticeButton() {
    IUserSettingsProvider& settings = Services().UserSettingsProvider;
    settings.SetNotifications(!settings.Notifications());
    Services().NotificationEventObserver.SettingChanged();
    settings.Save();
}

void AddSettingsActions(WindowScenario& scenario) {
    using enum WindowType;
    scenario.AddOpening(Settings, WindowActionType::Restart, PrivacyPolicy);
    scenario.AddOpening(Settings, WindowActionType::ChangeMyNameClick, InputName);
    scenario.AddOpening(PrivacyPolicy, WindowActionType::Restart, DropProgress);
    for (WindowType type : {Settings, PrivacyPolicy, DropProgress, InputName}) scenario.AddClosing(type);
}
