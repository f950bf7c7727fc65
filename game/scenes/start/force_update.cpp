#include "game/scenes/start/force_update.h"

#include "engine/base/numbers.h"
#include "engine/device/web.h"
#include "game/analytics/force_update_analytics.h"
#include "game/frame/log/logger.h"
#include "game/frame/settings/local_settings.h"
#include "game/frame/settings/servers_config.h"

namespace {

constexpr const char* ReleaseFilePathOnRemoteConfigServer = "/brasswick/Android/ForceUpdate/ForceUpdateVersion.json";
constexpr const char* DevelopFilePathOnRemoteConfigServer =
    "/brasswick/Android/ForceUpdate/DevelopForceUpdateVersion.json";

/// One whole number, with blanks around it at most.
std::optional<int> ReadVersion(std::string_view text) {
    constexpr std::string_view Blanks = " \t\r\n\v\f";
    text.remove_prefix(std::min(text.find_first_not_of(Blanks), text.size()));
    text = text.substr(0, text.find_last_not_of(Blanks) + 1);
    if (text.starts_with('+')) text.remove_prefix(1);
    return ReadWhole(text);
}

} // namespace

int ForceUpdateInformer::GetCurrentVersion() const { return _mainConfig.AppVersion; }

Task<bool> ForceUpdateInspector::InspectServerVersion() {
    _forceUpdateAnalyticsEventObserver.SendLoadStartEvent();
    const char* path = _localSettingsProvider.UseDevelopForceUpdate() ? DevelopFilePathOnRemoteConfigServer
                                                                      : ReleaseFilePathOnRemoteConfigServer;
    Task<std::optional<std::string>> download = DownloadConfig(_servers.AssetServer + path);
    std::optional<std::string> text = co_await std::move(download);
    _forceUpdateAnalyticsEventObserver.SendLoadEndEvent();
    if (!text) {
        _forceUpdateAnalyticsEventObserver.SendLoadErrorEvent();
        co_return false;
    }
    std::optional<int> version = ReadVersion(*text);
    if (!version) {
        std::string reason = Format("\"{0}\" is no whole number", text->substr(0, 100));
        Logger::LogError(Format("Cannot parse version from server {0}", reason));
        co_return false;
    }
    _forceUpdateInformer.SetVersionForUpdate(*version);
    co_return _mainConfig.AppVersion < *version;
}

Task<std::optional<std::string>> ForceUpdateInspector::DownloadConfig(std::string address) {
    WebRequest request{.Address = std::move(address),
                       .TimeOut = static_cast<float>(_mainConfig.ForceUpdateConfigLoadPingTime)};
    WebExchange exchange = _web.Send(std::move(request));
    WebAnswer answer = co_await exchange;
    if (!answer.IsSuccess()) {
        Logger::LogError(Format("Download force update version error {0}", answer.Result));
        co_return std::nullopt;
    }
    co_return answer.Body;
}
