// Old versions of the game can be retired: the asset server tells the lowest one that may still be played. Whatever
// goes wrong with the question, the game starts.
#pragma once
#include "engine/base/tasks.h"

#include <optional>
#include <string>

class HttpClient;
class IForceUpdateAnalyticsEventObserver;
class ILocalSettingsProvider;
struct MainConfig;
struct ServersConfig;

class IForceUpdateInformer {
public:
    virtual ~IForceUpdateInformer() = default;
    virtual int GetCurrentVersion() const = 0;
    /// The lowest one that may be played; 0 until it is known.
    virtual int GetVersionForUpdate() const = 0;
    virtual void SetVersionForUpdate(int version) = 0;
};

class ForceUpdateInformer final : public IForceUpdateInformer {
public:
    explicit ForceUpdateInformer(MainConfig& mainConfig) : _mainConfig(mainConfig) {}
    int GetCurrentVersion() const override;
    int GetVersionForUpdate() const override { return _versionForUpdate; }
    void SetVersionForUpdate(int version) override { _versionForUpdate = version; }

private:
    MainConfig& _mainConfig;
    int _versionForUpdate = 0;
};

class IForceUpdateInspector {
public:
    virtual ~IForceUpdateInspector() = default;
    /// Whether this version must be updated.
    virtual Task<bool> InspectServerVersion() = 0;
};

class ForceUpdateInspector final : public IForceUpdateInspector {
public:
    ForceUpdateInspector(MainConfig& mainConfig, IForceUpdateInformer& informer,
                         IForceUpdateAnalyticsEventObserver& analytics, ILocalSettingsProvider& localSettings,
                         const ServersConfig& servers, HttpClient& web)
        : _mainConfig(mainConfig),
          _forceUpdateInformer(informer),
          _forceUpdateAnalyticsEventObserver(analytics),
          _localSettingsProvider(localSettings),
          _servers(servers),
          _web(web) {}
    Task<bool> InspectServerVersion() override;

private:
    /// Nothing when it could not be read.
    Task<std::optional<std::string>> DownloadConfig(std::string address);

    MainConfig& _mainConfig;
    IForceUpdateInformer& _forceUpdateInformer;
    IForceUpdateAnalyticsEventObserver& _forceUpdateAnalyticsEventObserver;
    ILocalSettingsProvider& _localSettingsProvider;
    const ServersConfig& _servers;
    HttpClient& _web;
};
