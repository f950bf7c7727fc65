#include "game/storage/config_provider.h"

#include "engine/base/describe.h"
#include "engine/base/type_names.h"
#include "game/storage/json_converter.h"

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
    const void* local = _localConfigProvider.GetConfig(configType, wanted);
    std::shared_ptr<const void> chosen = ReadStored(configType, wanted.Document);
    const IVersionable* localVersion = local ? wanted.Versionable(local) : nullptr;
    const IVersionable* storedVersion = chosen ? wanted.Versionable(chosen.get()) : nullptr;
    bool isLocalNewer = localVersion && storedVersion && localVersion->VersionMoreThan(*storedVersion);
    if (!chosen || isLocalNewer) chosen = {std::shared_ptr<void>(), local}; // the game owns it
    if (chosen) _configs[configType] = {wanted.Document.Type, chosen};
    return chosen.get();
}

/// Null when there is none, or none that can be read.
std::shared_ptr<void> ConfigProvider::ReadStored(ConfigType configType, const DocumentClass& wanted) {
    std::unique_ptr<ConfigDatabaseModel> row = _configDataTableProvider.GetConfig(configType);
    if (!row || row->Json == _unreadable[configType]) return nullptr;
    try {
        std::shared_ptr<void> config = wanted.Make();
        return _jsonConverter.Deserialize(row->Json, wanted.Describe(), config.get()) ? config : nullptr;
    } catch (const std::exception& error) {
        Logger::LogError(Format("Convertation to {0} config error: {1}", TypeName(*wanted.Type), error.what()));
        _unreadable[configType] = row->Json;
        return nullptr;
    }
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
