#include "game/scenes/start/remote_config.h"

#include "engine/base/boundary.h"
#include "engine/base/dates.h"
#include "engine/base/describe.h"
#include "engine/device/reachability.h"
#include "game/analytics/remote_config_analytics.h"
#include "game/content/config/config_importers.h"
#include "game/frame/log/logger.h"
#include "game/frame/settings/local_settings.h"
#include "game/frame/settings/servers_config.h"
#include "game/frame/time/application_pause.h"
#include "game/scenes/start/start_screen_controller.h"
#include "game/storage/json_converter.h"
#include "game/storage/user_data.h"
#include "game/storage/user_settings.h"

namespace {

constexpr const char* BuiltIn = "default"; // the version of whoever has never downloaded anything
constexpr const char* FailedDocument = "error";
constexpr float WholeProgress = 95;
constexpr float Beat = 0.1f; // seconds between two looks at how far the download is
constexpr size_t MostBytes = 32 * 1024 * 1024;

bool IsBlank(const std::string& text) { return text.find_first_not_of(" \t\r\n") == std::string::npos; }

std::string VersionOf(const IUserSettingsProvider& settings) {
    return settings.ConfigVersion().empty() ? BuiltIn : settings.ConfigVersion();
}

int LiveDaysOf(const IUserDataProvider& user) {
    DateTime created = user.CreateDate();
    return created == DateTime() ? 0 : static_cast<int>((DeviceClock::Now() - created).TotalDays());
}

} // namespace

void RemoteConfigFacade::Initialize(std::function<void()> onDone) {
    _configChecked = true;
    _onDone = std::move(onDone);
    _services.AppPauseEventProvider.OnAppPaused().Subscribe(this, &RemoteConfigFacade::OnPaused);
    _services.RemoteSettings.Fetched().Subscribe(this, &RemoteConfigFacade::OnFetched);
    StartTask(this, Run());
}

Task<> RemoteConfigFacade::Run() {
    try {
        co_await LoadNewVersion();
    } catch (...) { // the game must go on all the same
        Logger::LogException(std::current_exception(), "Remote configuration");
    }
    End();
}

Task<> RemoteConfigFacade::LoadNewVersion() {
    LogPlayer();
    std::string savedVersion = VersionOf(_services.UserSettingsProvider);
    if (_services.Reachability.State() == ReachabilityState::None) {
        _services.Analytics.SendLoadLevelEvent(AnalyticsEventType::FirstSession_NoInternet, true, savedVersion);
        co_return;
    }
    ChooseEnvironment();
    bool hasAnswered = co_await AskForSettings();
    if (!hasAnswered) {
        _services.Analytics.SendLoadLevelEvent(AnalyticsEventType::FirstSession_Ping_Server_Engine, false);
        Logger::LogRemoteConfig("unknown scenario");
        co_return;
    }
    if (_origin != RemoteSettingsOrigin::Remote) {
        Logger::LogRemoteConfig("no config loaded this session; using default values.");
        co_return ShowWholeProgress();
    }
    Logger::LogRemoteConfig("check global version");
    if (_services.LocalSettingsProvider.IgnoreRemoteConfig()) {
        Logger::LogRemoteConfig("WARNING DEBUG MainConfig IgnoreRemoteConfigs");
        co_return ShowWholeProgress();
    }
    _services.Analytics.SendLoadLevelEvent(AnalyticsEventType::FirstSession_Ping_Server_Engine, true, _configVersion);
    bool needsDownload = NeedsDownload();
    Logger::LogRemoteConfig(needsDownload ? "Check complete, need to download new version : " + _configVersion
                                          : "Check complete, no need to download");
    _services.Analytics.SendLoadLevelEvent(AnalyticsEventType::FirstSession_Configs_check, needsDownload,
                                           _configVersion);
    if (!needsDownload) co_return ShowWholeProgress();
    _services.Analytics.SendABTestEvent(_configVersion);
    co_await Download();
}

void RemoteConfigFacade::LogPlayer() const {
    const IUserSettingsProvider& settings = _services.UserSettingsProvider;
    Logger::LogRemoteConfig("current app and user settings: \n " +
                            Format(" Version: {0} \n IsPaying: {1} \n", VersionOf(settings), settings.IsPaying()) +
                            Format(" LiveDaysTimeSpan: {0} \n ", LiveDaysOf(_services.UserDataProvider)) +
                            " CustomGroupVersion: " + _services.LocalSettingsProvider.CustomGroupVersion() + " \n" +
                            Format(" FromDeepLink: {0}", settings.FromDeepLink()));
}

void RemoteConfigFacade::ChooseEnvironment() {
    if (_services.LocalSettingsProvider.RemoteConfigEnvironment() == RemoteConfigEnvironment::Release) {
        Logger::LogRemoteConfig("MainConfig UseReleaseEnvironmentRemoteConfig");
    } else {
        Logger::LogRemoteConfig("MainConfig UseDevelopEnvironmentRemoteConfig");
        _services.RemoteSettings.ChooseEnvironment(_services.Addresses.DevelopmentEnvironment);
    }
}

Task<bool> RemoteConfigFacade::AskForSettings() {
    const IUserSettingsProvider& settings = _services.UserSettingsProvider;
    _services.RemoteSettings.Fetch({{"CustomGroupVersion", _services.LocalSettingsProvider.CustomGroupVersion()},
                                    {"IsPaying", settings.IsPaying()},
                                    {"LiveDays", LiveDaysOf(_services.UserDataProvider)},
                                    {"FromDeepLink", settings.FromDeepLink()},
                                    {"Version", VersionOf(settings)}});
    After(this, static_cast<float>(_services.MainConfig.RemoteConfigLoadPingTime), [this] { _answered.Happen(); });
    co_await _answered;
    co_return _origin.has_value();
}

void RemoteConfigFacade::OnFetched(RemoteSettingsOrigin origin) {
    Logger::LogRemoteConfig("callback");
    if (!_answered.HasHappened()) _origin = origin; // else it comes too late
    _answered.Happen();
}

bool RemoteConfigFacade::NeedsDownload() {
    _configVersion = _services.RemoteSettings.Text("VersionName");
    if (IsBlank(_configVersion)) {
        Logger::LogError("ConfigVersion from remote is IsNullOrWhitespace!");
        return false;
    }
    if (_configVersion == BuiltIn) { // what was downloaded before stays in force
        _services.UserSettingsProvider.SetConfigVersion(BuiltIn);
        _services.UserSettingsProvider.Save();
        return false;
    }
    return !_services.UserSettingsProvider.CheckVersion(_configVersion);
}

Task<> RemoteConfigFacade::Download() {
    _configPath = _services.RemoteSettings.Text("ConfigsPath");
    Logger::LogRemoteConfig("Load : " + _configVersion + " from [" + _configPath + "]");
    if (IsBlank(_configPath)) {
        Logger::LogError("Path in config is IsNullOrWhitespace!");
        co_return ShowWholeProgress();
    }
    std::string text = co_await GetDocument();
    if (text == FailedDocument) {
        _services.Analytics.SendLoadLevelEvent(AnalyticsEventType::FirstSession_FinishDownload, false);
        co_return;
    }
    _services.Analytics.SendLoadLevelEvent(AnalyticsEventType::FirstSession_FinishDownload, true, _configVersion);
    Logger::LogRemoteConfig("Download AllConfigsData complete, next step update BD");
    Import(text);
    _services.Analytics.SendLoadLevelEvent(AnalyticsEventType::Minimize, _minimizeCount > 0);
    SaveSettings();
}

Task<std::string> RemoteConfigFacade::GetDocument() {
    IRemoteConfigFacadeAnalyticsObserver& analytics = _services.Analytics;
    analytics.SendLoadLevelEvent(AnalyticsEventType::FirstSession_StartDownload, true, _configVersion);
    WebExchange exchange =
        _services.Web.Send({.Address = _configPath,
                            .TimeOut = static_cast<float>(_services.MainConfig.RemoteConfigLoadPingTime),
                            .MostBytes = MostBytes});
    while (!exchange.IsDone()) {
        co_await Delay(Beat);
        _services.StartScreenController.ShowProgress(exchange.Progress());
        if (_services.Reachability.State() != ReachabilityState::None) continue;
        exchange.Abort();
        Logger::LogError("RemoteConfig webRequest Error! No internet connection!");
        co_return FailedDocument;
    }
    const WebAnswer& answer = exchange.Answer();
    if (answer.Result != WebResult::ProtocolError)
        analytics.SendLoadLevelEvent(AnalyticsEventType::FirstSession_Ping_Server_Conf, true);
    if (answer.IsSuccess()) co_return answer.Body;
    analytics.SendLoadLevelEvent(AnalyticsEventType::FirstSession_Ping_Server_Conf, false);
    analytics.SendLoadLevelEvent(AnalyticsEventType::FirstSession_StartDownload, false);
    Logger::LogError(_configPath);
    Logger::LogError("RemoteConfig webRequest Error! : " + answer.Error);
    co_return FailedDocument;
}

void RemoteConfigFacade::Import(const std::string& text) {
    std::unique_ptr<std::vector<ExportConfigsModel>> entries;
    try {
        entries = _services.JsonConverter.Deserialize<std::vector<ExportConfigsModel>>(text);
    } catch (const std::exception& error) {
        Logger::LogError(error.what());
    }
    if (!entries) {
        Logger::LogError("REMOTE CONFIG: Cant Deserialize ExportConfigsModel");
        _wasErrorInConfig = true;
        return;
    }
    BDConfigsImporterComposite(_services.JsonConverter, _services.Database).Export(*entries);
    for (const ExportConfigsModel& entry : *entries) _remoteConfigTypes += NameOf(entry.Type) + ", ";
}

void RemoteConfigFacade::SaveSettings() {
    IUserSettingsProvider& settings = _services.UserSettingsProvider;
    if (_wasErrorInConfig) {
        Logger::LogRemoteConfig("Was error on download Global version: " + _configVersion +
                                " current _userSettingsProvider.ConfigVersion : " + settings.ConfigVersion() +
                                " dont update on this session");
        return;
    }
    Logger::LogRemoteConfig("save new version, all steps complete");
    settings.SetConfigVersion(_configVersion);
    settings.SetRemoteConfigPath(_configPath);
    settings.SetLastRemoteConfigsType(_remoteConfigTypes);
    settings.Save();
}

void RemoteConfigFacade::ShowWholeProgress() { _services.StartScreenController.ShowProgress(WholeProgress); }

void RemoteConfigFacade::End() {
    Guarded("the end of remote configuration", [this] {
        if (_onDone) _onDone();
    });
    Guarded("hearing of remote configuration", [this] { _services.SignalBusFire.Fire({}); });
    _services.AppPauseEventProvider.OnAppPaused().Unsubscribe(this, &RemoteConfigFacade::OnPaused);
    _services.RemoteSettings.Fetched().Unsubscribe(this, &RemoteConfigFacade::OnFetched);
    _services.StartScreenController.LoadNextScene();
}
