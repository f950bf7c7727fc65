// Sound, music, reminders and language; and the ways to what else the player may decide about himself: his names, and
// his data (privacy_window.h).
#pragma once
#include "game/ui/windows/window_controller.h"

class Button;
class IChangeNameAvailabilityProvider;
class IndicatedView;
class INotificationEventObserver;
class ISceneLoader;
class IUserSettingsProvider;
class Label;
class UIPanelAnimation;
class WindowScenario;
enum class CharacterNameType : int;
struct GameUrlsConfigModel;

struct SettingsWindowInfrastructure {
    const ::GameUrlsConfigModel& GameUrlsConfigModel;
    IUserSettingsProvider& UserSettingsProvider;
    INotificationEventObserver& NotificationEventObserver;
    IChangeNameAvailabilityProvider& ChangeNameAvailabilityProvider;
    ISceneLoader& SceneLoader;
};

/// A line that says whether something is on. A tap on it changes that.
struct SettingsSwitch {
    Ref<::Button> Button;
    Ref<Label> Text;
    Ref<IndicatedView> Indicator;

    void Describe(auto& field) {
        field("Button", Button, Required);
        field("Text", Text, Required);
        field("Indicator", Indicator, Required);
    }
};

class SettingsWindowView final : public WindowViewOf<SettingsWindowInfrastructure> {
public:
    Event<> NoticeButtonClicked;

    void OnInitialized(const CustomObject& payload) override;
    void Unblock() override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Sound", _sound, Required);
        field("Music", _music, Required);
        field("Notifications", _notifications, Required);
        field("Language", _languageButton, Required);
        field("LanguageText", _languageText, Required);
        field("Community", _communityButton, Required);
        field("ChangeName", _changeNameButton, Required);
        field("Names", _changeNamePicker, Required);
        field("PlayerName", _playerNameButton, Required);
        field("PuppyName", _puppyNameButton, Required);
        field("Version", _versionText, Required);
    }

protected:
    void OnLocalizationChange() override { ShowState(); }

private:
    void ShowState();
    void ShowSwitch(const SettingsSwitch& view, const std::string& label, bool isOn);
    void ShowWhoseNameCanBeChanged();
    void OnChangeName();
    void ChangeNameOf(CharacterNameType who);

    SettingsSwitch _sound, _music, _notifications;
    Ref<Button> _languageButton, _communityButton;
    Ref<Button> _changeNameButton, _playerNameButton, _puppyNameButton;
    Ref<UIPanelAnimation> _changeNamePicker; // asks whose name
    Ref<Label> _languageText, _versionText;
    bool _canChangePlayerName = false, _canChangePuppyName = false;
};

class SettingsWindowController final : public WindowControllerOf<SettingsWindowInfrastructure, SettingsWindowView> {
protected:
    void OnInitialized(const CustomObject& payload) override;

private:
    void OnNoticeButton();
};

/// From the settings to the windows behind them, for every scenario that opens them.
void AddSettingsActions(WindowScenario& scenario);

/// "Version 1.2.3(4567)"
std::string BuildVersionText(ILocalizationProvider& localizationProvider);
