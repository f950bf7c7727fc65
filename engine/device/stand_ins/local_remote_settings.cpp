#include "engine/device/stand_ins/local_remote_settings.h"

#include "engine/base/describe.h"
#include "engine/base/log.h"
#include "engine/base/tasks.h"
#include "engine/data/files.h"
#include "engine/data/json.h"

#include <filesystem>

void LocalRemoteSettings::ChooseEnvironment(std::string_view id) { Calls.Add(fmt::format("ChooseEnvironment {}", id)); }

void LocalRemoteSettings::Fetch(const ValueMap& attributes) {
    Calls.Add("Fetch", attributes);
    After(this, 0, [this] { _fetched(ReadTexts()); });
}

RemoteSettingsOrigin LocalRemoteSettings::ReadTexts() {
    if (_standIns.NoInternet) return _texts.IsEmpty() ? RemoteSettingsOrigin::Default : RemoteSettingsOrigin::Cached;
    _texts.Clear();
    if (!std::filesystem::exists(_file)) return RemoteSettingsOrigin::Default;
    try {
        auto texts = FromJson<OrderedMap<std::string, std::string>>(ReadFile(_file), _file);
        if (texts) _texts = std::move(*texts);
        return RemoteSettingsOrigin::Remote;
    } catch (const std::exception& error) {
        Log::Warning(error.what());
        return RemoteSettingsOrigin::Default;
    }
}

std::string LocalRemoteSettings::Text(std::string_view key, std::string_view otherwise) {
    const std::string* text = _texts.Find(std::string(key));
    return text ? *text : std::string(otherwise);
}
