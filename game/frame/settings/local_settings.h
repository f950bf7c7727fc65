// Switches for developers and testers, without another build: the file "localSettings.json" in the player's folder.
//
//     {"IsCheatEnabled": true, "IgnoreForceUpdate": true}
//
// When there is such a file, it decides all of them: one that it leaves out is off. Without it the main configuration
// decides. It is read once, at the start.
#pragma once
#include "engine/base/fields.h"
#include "game/frame/settings/main_config.h"

#include <optional>
#include <string>

struct LocalSettingsData {
    bool IsCheatEnabled = false;
    bool IsAnalyticsEnabled = false;
    bool TestAnalyticsPurchase = false;
    bool UseReleaseRemoteConfigEnvironment = false;
    bool IgnoreRemoteConfig = false;
    std::optional<std::string> CustomGroupVersion;
    bool IgnoreServerTime = false;
    bool IgnoreForceUpdate = false;
    bool UseTestServer = false;
    bool UseDevelopForceUpdate = false;

    FIELDS(IsCheatEnabled, IsAnalyticsEnabled, TestAnalyticsPurchase, UseReleaseRemoteConfigEnvironment,
           IgnoreRemoteConfig, CustomGroupVersion, IgnoreServerTime, IgnoreForceUpdate, UseTestServer,
           UseDevelopForceUpdate)
};

class ILocalSettingsDataLoader {
public:
    virtual ~ILocalSettingsDataLoader() = default;
    virtual std::optional<LocalSettingsData> Load() = 0;
};

class LocalSettingsDataLoader final : public ILocalSettingsDataLoader {
public:
    std::optional<LocalSettingsData> Load() override;
};

class ILocalSettingsProvider {
public:
    virtual ~ILocalSettingsProvider() = default;
    virtual bool IsCheatEnabled() const = 0;
    virtual bool IsAnalyticsEnabled() const = 0;
    virtual bool TestAnalyticsPurchase() const = 0;
    virtual ::RemoteConfigEnvironment RemoteConfigEnvironment() const = 0;
    virtual bool IgnoreRemoteConfig() const = 0;
    virtual std::string CustomGroupVersion() const = 0;
    virtual bool IgnoreServerTime() const = 0;
    virtual bool IgnoreForceUpdate() const = 0;
    virtual bool UseTestServer() const = 0;
    virtual bool UseDevelopForceUpdate() const = 0;
    /// The file is there, and the main configuration decides nothing but what follows.
    virtual bool AreFromFile() const { return false; }
    /// The group is the one thing that the file may leave to the main configuration.
    virtual bool IsGroupFromFile() const { return false; }
};

class LocalSettingsProvider final : public ILocalSettingsProvider {
public:
    LocalSettingsProvider(ILocalSettingsDataLoader& loader, MainConfig& mainConfig)
        : _data(loader.Load()), _mainConfig(mainConfig) {}
    bool IsCheatEnabled() const override { return _data ? _data->IsCheatEnabled : _mainConfig.CheatsAreEnabled; }
    bool IsAnalyticsEnabled() const override {
        return _data ? _data->IsAnalyticsEnabled : _mainConfig.IsAnalyticsEnabled;
    }
    bool TestAnalyticsPurchase() const override {
        return _data ? _data->TestAnalyticsPurchase : _mainConfig.IsAnalyticsEnabled;
    }
    ::RemoteConfigEnvironment RemoteConfigEnvironment() const override;
    bool IgnoreRemoteConfig() const override {
        return _data ? _data->IgnoreRemoteConfig : _mainConfig.IgnoreRemoteConfig;
    }
    std::string CustomGroupVersion() const override;
    bool IgnoreServerTime() const override { return _data ? _data->IgnoreServerTime : _mainConfig.IgnoreServerTime; }
    bool IgnoreForceUpdate() const override { return _data ? _data->IgnoreForceUpdate : _mainConfig.IgnoreForceUpdate; }
    bool UseTestServer() const override;
    bool UseDevelopForceUpdate() const override {
        return _data ? _data->UseDevelopForceUpdate : _mainConfig.UseDevelopForceUpdate;
    }
    bool AreFromFile() const override { return _data.has_value(); }
    bool IsGroupFromFile() const override { return _data && _data->CustomGroupVersion; }

private:
    std::optional<LocalSettingsData> _data;
    MainConfig& _mainConfig;
};
