#include "game/storage/config_provider.h"

#include "engine/base/boundary.h"
#include "engine/base/describe.h"
#include "engine/base/type_names.h"
#include "game/storage/database_files.h"
#include "game/storage/json_converter.h"
#include "game/storage/user_settings.h"

#include <filesystem>
#include <utility>

DESCRIBED(ConfigDatabaseModel)

// The container hands out lists by value.
// NOLINTNEXTLINE(performance-unnecessary-value-param)
LocalConfigProvider::LocalConfigProvider(std::vector<IExportedConfigAsset*> assets) {
    for (IExportedConfigAsset* asset : assets) _configs[asset->Type()] = &asset->GetVersionable();
}

const void* LocalConfigProvider::GetConfig(ConfigType configType, const ConfigClass& wanted) {
    auto found = _configs.find(configType);
    return found == _configs.end() ? nullptr : wanted.Find(*found->second);
}

const void* ConfigProvider::GetConfig(ConfigType configType, const ConfigClass& wanted) {
    if (auto held = _configs.find(configType); held != _configs.end()) {
        if (*held->second.Type != *wanted.Document.Type)
            throw std::logic_error(Format("The configuration {0} is a {1}, not a {2}", configType,
                                          TypeName(*held->second.Type), TypeName(*wanted.Document.Type)));
        return held->second.Object.get();
    }
    std::unique_ptr<ConfigDatabaseModel> row = _configDataTableProvider.GetConfig(configType);
    std::string stored = row ? row->Json : "";
    std::shared_ptr<const void> chosen = Read(configType, stored, wanted.Document);
    const IVersionable* storedVersion = chosen ? wanted.Versionable(chosen.get()) : nullptr;
    std::shared_ptr<const void> local{std::shared_ptr<void>(), _localConfigProvider.GetConfig(configType, wanted)};
    bool isShipped = chosen && _settings.ConfigVersion().empty(); // nothing was downloaded
    if (!local && !isShipped && wanted.Versionable(wanted.Document.Make().get()))
        local = ReadShipped(configType, stored, wanted.Document);
    const IVersionable* localVersion = local ? wanted.Versionable(local.get()) : nullptr;
    bool isLocalNewer = localVersion && storedVersion && localVersion->VersionMoreThan(*storedVersion);
    if (!chosen || isLocalNewer) chosen = local;
    if (chosen) _configs[configType] = {wanted.Document.Type, chosen};
    return chosen.get();
}

/// Null when there is none, or none that can be read.
std::shared_ptr<const void> ConfigProvider::Read(ConfigType configType, const std::string& json,
                                                 const DocumentClass& wanted) {
    if (json.empty() || json == _unreadable[configType]) return nullptr;
    try {
        std::shared_ptr<void> config = wanted.Make();
        return _jsonConverter.Deserialize(json, wanted.Describe(), config.get()) ? config : nullptr;
    } catch (const std::exception& error) {
        Logger::LogError(Format("Convertation to {0} config error: {1}", TypeName(*wanted.Type), error.what()));
        _unreadable[configType] = json;
        return nullptr;
    }
}

/// The one of the pristine copy, which is opened once. Null when it is the stored one.
std::shared_ptr<const void> ConfigProvider::ReadShipped(ConfigType configType, const std::string& stored,
                                                        const DocumentClass& wanted) {
    if (!std::exchange(_hasReadShipped, true))
        Guarded("shipped configuration", [this] {
            if (!std::filesystem::exists(_files.GetBackupPath())) return;
            Database pristine(_files.GetBackupPath());
            DatabaseReader row = pristine.Select("SELECT ConfigType, Json FROM ConfigDatabaseModel");
            while (row.Next()) _shipped[static_cast<ConfigType>(row.Value(0).AsWhole())] = row.Value(1).AsText();
        });
    const std::string& shipped = _shipped[configType];
    return shipped == stored ? nullptr : Read(configType, shipped, wanted);
}

void ConfigProvider::Replace(ConfigType configType, const DocumentClass& document, std::shared_ptr<const void> config) {
    std::unique_ptr<ConfigDatabaseModel> row = _configDataTableProvider.GetConfig(configType);
    if (!row) row = std::make_unique<ConfigDatabaseModel>();
    row->ConfigType = configType;
    row->Json = _jsonConverter.SerializeObject(document.Describe(), config.get());
    row->IsModified = true;
    SaveRow(_configDataTableProvider, *row);
    _former.push_back(std::exchange(_configs[configType], {document.Type, std::move(config)}));
}
