// In the place of the player's saved data: everything is as on the first day, and forgotten at the end.
#pragma once
#include "engine/device/application_info.h"
#include "game/frame/null_forms/null_form.h"
#include "game/frame/sound/sound_settings.h"
#include "game/storage/database_path.h"
#include "game/storage/user_analytics.h"
#include "game/storage/user_data.h"
#include "game/storage/user_game_data.h"

#include <map>

class NullDatabasePathProvider final : public IDatabasePathProvider, public INullForm {
public:
    std::string GetPath() const override { return ApplicationInfo::PlayerFolder() + "/gamedata.db"; }
};

class NullUserGameDataProvider final : public IUserGameDataProvider, public INullForm {
public:
    void SaveUserData(UserDataType) override {}

protected:
    void* GetUserData(UserDataType userDataType, const UserDataClass& wanted) override {
        auto& data = _data[userDataType];
        if (!data) data = wanted.Make();
        return data.get();
    }

private:
    std::map<UserDataType, std::shared_ptr<void>> _data;
};

class NullUserDataProvider final : public IUserDataProvider, public INullForm {
public:
    std::string UserName() const override { return {}; }
    std::string PuppyName() const override { return {}; }
};

class NullUserSettingsProvider final : public IUserSoundSettingsProvider, public INullForm {
public:
    Event<>& SettingsChanged() override { return _settingsChanged; }
    bool Music() const override { return _music; }
    void SetMusic(bool isOn) override { _music = isOn; }
    bool Sound() const override { return _sound; }
    void SetSound(bool isOn) override { _sound = isOn; }

private:
    bool _music = true;
    bool _sound = true;
    Event<> _settingsChanged;
};

class NullUserDeviceAnalytics final : public IUserDeviceAnalytics, public INullForm {
public:
    void SendDeviceInfo() override {}
};

class NullUserAnalyticsEventObserver final : public IUserAnalyticsEventObserver, public INullForm {
public:
    void OnEvent() override {}
};
