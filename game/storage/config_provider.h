// Configuration by type. Each kind of document can ship with the game, and a newer one can have been downloaded into
// the database; this decides which of them holds.
//
//     const auto* offers = _configProvider.GetConfig<CompositeOfferConfigModel>(ConfigType::Offers);
//
// What was handed out once stays until the game ends, also when a newer document arrives meanwhile. One that cannot be
// read does not count. Where documents have a version, the shipped one holds then, and also while it is newer.
#pragma once
#include "game/frame/basics/versioned_config.h"
#include "game/storage/data_table.h"
#include "game/storage/document_class.h"

#include <functional>
#include <map>

class IDatabasePathProvider;
class IJsonConverter;
class IUserSettingsProvider;

/// What must be known of a type of configuration.
struct ConfigClass {
    const DocumentClass& Document;
    /// Null when documents of this type have no version.
    const IVersionable* (*Versionable)(const void* config);
    /// Null when it is of another type.
    const void* (*Find)(const IVersionable& versionable);
};
template <class T>
inline const ConfigClass ConfigClassOf{
    DocumentClassOf<T>,
    [](const void* config) -> const IVersionable* {
        if constexpr (std::is_base_of_v<IVersionable, T>)
            return static_cast<const T*>(config);
        else
            return nullptr;
    },
    [](const IVersionable& versionable) -> const void* { return dynamic_cast<const T*>(&versionable); }};

class IConfigProvider {
public:
    virtual ~IConfigProvider() = default;
    /// Null when there is neither a shipped nor a downloaded one.
    template <class T>
    const T* GetConfig(ConfigType configType) {
        return static_cast<const T*>(GetConfig(configType, ConfigClassOf<T>));
    }
    virtual const void* GetConfig(ConfigType configType, const ConfigClass& wanted) = 0;
};

/// Only what ships with the game beside its database.
class ILocalConfigProvider : public IConfigProvider {};

/// Each feature binds its own as an IExportedConfigAsset.
class LocalConfigProvider final : public ILocalConfigProvider {
public:
    explicit LocalConfigProvider(std::vector<IExportedConfigAsset*> assets);
    const void* GetConfig(ConfigType configType, const ConfigClass& wanted) override;

private:
    std::map<ConfigType, const IVersionable*> _configs;
};

/// Releases copy this table column by column, so the order of the columns stays as it is.
struct ConfigDatabaseModel : DatabaseModel {
    ::ConfigType ConfigType = ::ConfigType::None;
    std::string Json;

    void Describe(auto& field) {
        field("ConfigType", ConfigType, Unique);
        field("Json", Json);
        DatabaseModel::Describe(field);
    }
};

class IConfigDataTableProvider : public virtual IDatabaseTableProvider<ConfigDatabaseModel> {
public:
    /// Null when there is none.
    virtual std::unique_ptr<ConfigDatabaseModel> GetConfig(ConfigType configType) = 0;
};

class ConfigDataTableProvider final : public BaseDataTableProvider<ConfigDatabaseModel>,
                                      public IConfigDataTableProvider {
public:
    using BaseDataTableProvider::BaseDataTableProvider;
    std::unique_ptr<ConfigDatabaseModel> GetConfig(ConfigType configType) override {
        return Where(Column("ConfigType") == configType).First();
    }
};

class ConfigProvider final : public IConfigProvider {
public:
    ConfigProvider(IConfigDataTableProvider& configDataTableProvider, IJsonConverter& jsonConverter,
                   ILocalConfigProvider& localConfigProvider, IUserSettingsProvider& settings,
                   IDatabasePathProvider& files)
        : _configDataTableProvider(configDataTableProvider),
          _jsonConverter(jsonConverter),
          _localConfigProvider(localConfigProvider),
          _settings(settings),
          _files(files) {}
    using IConfigProvider::GetConfig;
    const void* GetConfig(ConfigType configType, const ConfigClass& wanted) override;

    /// For developers: this player gets a changed document, as if it had been downloaded. Whoever asks from now on is
    /// given that one; whoever has the former one keeps it.
    template <class T>
    const T& ChangeConfig(ConfigType configType, const std::function<void(T&)>& change) {
        const T* former = GetConfig<T>(configType);
        auto changed = std::make_shared<T>(former ? *former : T());
        if (former) changed->Version++;
        change(*changed);
        Replace(configType, DocumentClassOf<T>, changed);
        return *changed;
    }

private:
    struct Config {
        const std::type_info* Type;
        std::shared_ptr<const void> Object;
    };
    std::shared_ptr<const void> Read(ConfigType configType, const std::string& json, const DocumentClass& wanted);
    std::shared_ptr<const void> ReadShipped(ConfigType configType, const std::string& stored,
                                            const DocumentClass& wanted);
    void Replace(ConfigType configType, const DocumentClass& document, std::shared_ptr<const void> config);

    IConfigDataTableProvider& _configDataTableProvider;
    IJsonConverter& _jsonConverter;
    ILocalConfigProvider& _localConfigProvider;
    IUserSettingsProvider& _settings;
    IDatabasePathProvider& _files;
    std::map<ConfigType, Config> _configs;
    std::map<ConfigType, std::string> _shipped;
    bool _hasReadShipped = false;
    std::map<ConfigType, std::string> _unreadable; // texts of which the log knows already
    std::vector<Config> _former;
};
