#include "game/cheats/cheat_tab.h"
#include "game/frame/settings/local_settings.h"
#include "game/scenes/start/force_update.h"
#include "game/storage/user_data.h"
#include "game/storage/user_settings.h"

namespace {

struct RemoteConfigTabServices {
    IUserSettingsProvider& Settings;
    IUserDataProvider& User;
    IForceUpdateInformer& ForceUpdate;
    ILocalSettingsProvider& LocalSettings;
    ::MainConfig& MainConfig;
};

/// What the remote configuration goes by.
class RemoteConfigTab final : public CheatTabOf<RemoteConfigTabServices> {
    void Build(CheatForm& form) override {
        _appVersion = &form.AddInput("App version", CheatInputKind::Number);
        _appVersion->Entered.Subscribe(this, [this] { Services().MainConfig.AppVersion = _appVersion->Number(); });
        _group = &form.AddInput("Custom group");
        _group->Entered.Subscribe(this, [this] { Services().MainConfig.CustomGroupVersion = _group->Text(); });
        _configVersion = &form.AddInput("Config version");
        _configVersion->Entered.Subscribe(this, [this] { SetConfigVersion(_configVersion->Text()); });
        form.AddButton("Default config version").Clicked.Subscribe(this, [this] { SetConfigVersion("default"); });
        _types = &form.AddText();
        _path = &form.AddInput("Path", CheatInputKind::Text, "Copy");
        _days = &form.AddInput("Age in days", CheatInputKind::Number);
        _days->Entered.Subscribe(this, &RemoteConfigTab::SetLiveDays);
        _isPaying = &form.AddToggle("Has paid");
        _isPaying->Changed.Subscribe(this, [this](bool isPaying) {
            Services().Settings.SetIsPaying(isPaying);
            Services().Settings.Save();
        });
        _fromLink = &form.AddToggle("Came by a link");
        _fromLink->Changed.Subscribe(this, [this](bool fromLink) {
            Services().Settings.SetFromDeepLink(fromLink);
            Services().Settings.Save();
        });
        form.AddText("Environment");
        _environment = &form.AddChoiceOf<RemoteConfigEnvironment>();
        _environment->Changed.Subscribe(this, [this](int value) {
            Services().MainConfig.RemoteConfigEnvironment = static_cast<RemoteConfigEnvironment>(value);
        });
        _forceUpdate = &form.AddText();
    }
    void OnShown() override {
        const IUserSettingsProvider& settings = Services().Settings;
        const ILocalSettingsProvider& local = Services().LocalSettings;
        _appVersion->SetNumber(Services().MainConfig.AppVersion);
        _group->SetText(local.CustomGroupVersion());
        _group->SetInteractable(!local.IsGroupFromFile());
        _configVersion->SetText(settings.ConfigVersion());
        _types->SetText(Escape("Last types: " + settings.LastRemoteConfigsType()));
        _path->SetText(settings.RemoteConfigPath());
        _days->SetNumber((Today() - Services().User.CreateDate().Date()).Days());
        _isPaying->SetOnSilently(settings.IsPaying());
        _fromLink->SetOnSilently(settings.FromDeepLink());
        _forceUpdate->SetText(fmt::format("Needed version: {}", Services().ForceUpdate.GetVersionForUpdate()));
        _environment->SetValueSilently(static_cast<int>(local.RemoteConfigEnvironment()));
        SetUsable(*_environment, !local.AreFromFile());
    }

    static DateTime Today() { return DeviceClock::Now().Date(); }
    void SetConfigVersion(const std::string& version) {
        Services().Settings.SetConfigVersion(version);
        Services().Settings.Save();
        _configVersion->SetText(version);
    }
    void SetLiveDays() {
        if (_days->Number() >= 0) Services().User.SetCreateDate(Today() - TimeSpan::FromDays(_days->Number()));
    }

    Ref<CheatInput> _appVersion, _group, _configVersion, _path, _days;
    Ref<Label> _types, _forceUpdate;
    Ref<Toggle> _isPaying, _fromLink;
    Ref<Dropdown> _environment;
};
CHEAT_TAB(RemoteConfigs, RemoteConfigTab, SceneType::Meta, SceneType::EventPicture, SceneType::AlternativeLevels)

} // namespace
