#include "game/frame/settings/local_settings.h"

#include "engine/base/describe.h"
#include "engine/data/files.h"
#include "engine/data/json.h"
#include "engine/device/application_info.h"
#include "game/frame/log/logger.h"

#include <algorithm>
#include <filesystem>

DESCRIBED(LocalSettingsData)

std::optional<LocalSettingsData> LocalSettingsDataLoader::Load() {
    std::string path = ApplicationInfo::PlayerFolder() + "/localSettings.json";
    if (!std::filesystem::exists(path)) return {};
    try {
        std::string text = ReadFile(path);
        // Plain letters only: each byte of any other one reads as a question mark.
        std::replace_if(
            text.begin(), text.end(), [](char letter) { return static_cast<signed char>(letter) < 0; }, '?');
        auto data = FromJson<LocalSettingsData>(text, path);
        return data ? std::optional(*data) : std::nullopt;
    } catch (const std::exception& error) {
        std::replace(path.begin(), path.end(), '/', '\\');
        Log::Error("Failed To Load Data from: " + path);
        Log::Error(std::string("Error: ") + error.what());
        return {};
    }
}

::RemoteConfigEnvironment LocalSettingsProvider::RemoteConfigEnvironment() const {
    if (!_data) return _mainConfig.RemoteConfigEnvironment;
    return _data->UseReleaseRemoteConfigEnvironment ? ::RemoteConfigEnvironment::Release
                                                    : ::RemoteConfigEnvironment::Development;
}

std::string LocalSettingsProvider::CustomGroupVersion() const {
    return _data && _data->CustomGroupVersion ? *_data->CustomGroupVersion : _mainConfig.CustomGroupVersion;
}

bool LocalSettingsProvider::UseTestServer() const {
    bool fromFile = _data && _data->UseTestServer;
    bool answer = _data ? fromFile : _mainConfig.UseTestServer;
    Logger::LogLeaderboard(
        Format("USE_TEST_SERVER : {0} => From Json {1} From Main {2}", answer, fromFile, _mainConfig.UseTestServer));
    return answer;
}
