// Brings newer content than the one that the game has shipped with. Runs once, before the first scene that is not a
// level: a service names the version that this player should have, and where its document lies. When it is another one
// than the player's, the document is downloaded and written into the save.
//
// Whatever goes wrong, the game goes on with what it has, and the next start tries again.
#pragma once
#include "engine/base/tasks.h"
#include "engine/device/remote_settings.h"
#include "engine/device/web.h"
#include "game/frame/signals/signals.h"

#include <functional>
#include <string>

class Database;
class IAppPauseEventProvider;
class IJsonConverter;
class ILocalSettingsProvider;
class IRemoteConfigFacadeAnalyticsObserver;
class IStartScreenController;
class IUserDataProvider;
class IUserSettingsProvider;
class Reachability;
struct MainConfig;
struct ServersConfig;

class IRemoteConfigFacade {
public:
    virtual ~IRemoteConfigFacade() = default;
    /// At its end calls `onDone`, if there is one, and then lets the start screen go on.
    virtual void Initialize(std::function<void()> onDone) = 0;
    /// Whether it has run, or is running.
    virtual bool ConfigChecked() const = 0;
};

class RemoteConfigFacade final : public IRemoteConfigFacade, public Living {
public:
    struct Services {
        IUserSettingsProvider& UserSettingsProvider;
        IUserDataProvider& UserDataProvider;
        IStartScreenController& StartScreenController;
        ::MainConfig& MainConfig;
        IRemoteConfigFacadeAnalyticsObserver& Analytics;
        IAppPauseEventProvider& AppPauseEventProvider;
        IJsonConverter& JsonConverter;
        ILocalSettingsProvider& LocalSettingsProvider;
        ISignalBusFire<RemoteConfigLoadSignal>& SignalBusFire;
        ::RemoteSettings& RemoteSettings;
        ::Reachability& Reachability;
        HttpClient& Web;
        ::Database& Database;
        const ServersConfig& Addresses;
    };
    explicit RemoteConfigFacade(Services services) : _services(services) {}
    void Initialize(std::function<void()> onDone) override;
    bool ConfigChecked() const override { return _configChecked; }

private:
    void OnPaused() { _minimizeCount++; }
    void OnFetched(RemoteSettingsOrigin origin);

    Task<> Run();
    Task<> LoadNewVersion();
    Task<bool> AskForSettings();
    void LogPlayer() const;
    void ChooseEnvironment();
    bool NeedsDownload();
    Task<> Download();
    Task<std::string> GetDocument();
    void Import(const std::string& text);
    void SaveSettings();
    void ShowWholeProgress();
    void End();

    Services _services;
    std::function<void()> _onDone;
    bool _configChecked = false;
    int _minimizeCount = 0; // times that the player has left the game meanwhile
    bool _wasErrorInConfig = false;
    std::string _configVersion, _configPath, _remoteConfigTypes;
    Moment _answered;
    std::optional<RemoteSettingsOrigin> _origin; // none: no answer came
};
