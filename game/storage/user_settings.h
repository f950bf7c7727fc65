// The player's settings, and what the game notes of remote configuration.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/fields.h"
#include "game/frame/sound/sound_settings.h"
#include "game/storage/data_table.h"

ENUM(LanguageType, None = 0, Eng = 1, Ru = 2)

struct UserSettingsModel : DatabaseModel {
    Tracked<bool> Sound{this};
    Tracked<bool> Music{this};
    Tracked<bool> Hints{this};
    Tracked<bool> Tutorial{this};
    Tracked<bool> Notifications{this};
    Tracked<LanguageType> Language{this};
    Tracked<int> DevConfigsVersion{this};
    Tracked<int> ReleaseConfigsVersion{this};
    Tracked<std::string> ConfigVersion{this};
    Tracked<bool> IsPaying{this};
    Tracked<bool> FromDeepLink{this};
    Tracked<std::string> RemoteConfigPath{this};
    Tracked<std::string> LastRemoteConfigsType{this};
    Tracked<DateTime> QuestNotificationIconShownDateTime{this};

    FIELDS_AFTER(DatabaseModel, Sound, Music, Hints, Tutorial, Notifications, Language, DevConfigsVersion,
                 ReleaseConfigsVersion, ConfigVersion, IsPaying, FromDeepLink, RemoteConfigPath, LastRemoteConfigsType,
                 QuestNotificationIconShownDateTime)
};

class UserSettingsDataTableProvider final : public ProgressDataTableProvider<UserSettingsModel> {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    /// Null when nothing was ever set.
    std::unique_ptr<UserSettingsModel> GetUserSettings() { return Table().First(); }
    /// Adds two columns that the tables of some old releases lack.
    void ValidateColumns();
};

class UserSettingsFactory final : public IModelFactory<UserSettingsModel> {
public:
    std::unique_ptr<UserSettingsModel> CreateDefault() override;
};

/// Music and sound are saved at once; all other changes when Save is called.
class IUserSettingsProvider : public virtual IUserSoundSettingsProvider {
public:
    virtual bool Notifications() const = 0;
    virtual void SetNotifications(bool areOn) = 0;
    virtual const std::string& ConfigVersion() const = 0;
    virtual void SetConfigVersion(const std::string& version) = 0;
    virtual bool IsPaying() const = 0;
    virtual void SetIsPaying(bool isPaying) = 0;
    virtual bool FromDeepLink() const = 0;
    virtual void SetFromDeepLink(bool fromDeepLink) = 0;
    virtual const std::string& RemoteConfigPath() const = 0;
    virtual void SetRemoteConfigPath(const std::string& path) = 0;
    virtual const std::string& LastRemoteConfigsType() const = 0;
    virtual void SetLastRemoteConfigsType(const std::string& type) = 0;
    virtual DateTime QuestNotificationIconShownDateTime() const = 0;
    virtual void SetQuestNotificationIconShownDateTime(const DateTime& date) = 0;

    /// Whether the remote configuration that the player has is of this version.
    virtual bool CheckVersion(const std::string& version) const = 0;
    virtual void Save() = 0;
};

class UserSettingsProvider final : public IUserSettingsProvider {
public:
    UserSettingsProvider(UserSettingsDataTableProvider& tableProvider, IModelFactory<UserSettingsModel>& factory);
    Event<>& SettingsChanged() override { return _settingsChanged; }
    bool Music() const override { return _settings->Music; }
    void SetMusic(bool isOn) override { SetAudible(_settings->Music, isOn); }
    bool Sound() const override { return _settings->Sound; }
    void SetSound(bool isOn) override { SetAudible(_settings->Sound, isOn); }

    bool Notifications() const override { return _settings->Notifications; }
    void SetNotifications(bool areOn) override { _settings->Notifications = areOn; }
    const std::string& ConfigVersion() const override { return _settings->ConfigVersion; }
    void SetConfigVersion(const std::string& version) override { _settings->ConfigVersion = version; }
    bool IsPaying() const override { return _settings->IsPaying; }
    void SetIsPaying(bool isPaying) override { _settings->IsPaying = isPaying; }
    bool FromDeepLink() const override { return _settings->FromDeepLink; }
    void SetFromDeepLink(bool fromDeepLink) override { _settings->FromDeepLink = fromDeepLink; }
    const std::string& RemoteConfigPath() const override { return _settings->RemoteConfigPath; }
    void SetRemoteConfigPath(const std::string& path) override { _settings->RemoteConfigPath = path; }
    const std::string& LastRemoteConfigsType() const override { return _settings->LastRemoteConfigsType; }
    void SetLastRemoteConfigsType(const std::string& type) override { _settings->LastRemoteConfigsType = type; }
    DateTime QuestNotificationIconShownDateTime() const override {
        return _settings->QuestNotificationIconShownDateTime;
    }
    void SetQuestNotificationIconShownDateTime(const DateTime& date) override {
        _settings->QuestNotificationIconShownDateTime = date;
    }

    bool CheckVersion(const std::string& version) const override { return _settings->ConfigVersion == version; }
    void Save() override;

private:
    void SetAudible(Tracked<bool>& column, bool isOn);

    UserSettingsDataTableProvider& _tableProvider;
    std::unique_ptr<UserSettingsModel> _settings;
    Event<> _settingsChanged;
};
