// Holds the assets that were loaded, until somebody lets go of them.
#pragma once
#include "game/content/loading/resource_key.h"

#include <map>

class IResourcesRepository {
public:
    virtual ~IResourcesRepository() = default;
    /// The first load of a key stays; later ones are ignored.
    virtual void AddData(const ResourceKey& key, const AssetLoad& value) = 0;
    /// None when there is no entry.
    virtual Asset GetResult(const ResourceKey& key) = 0;
    /// Gives what was held; an empty load when there was nothing.
    virtual AssetLoad DeleteEntry(const ResourceKey& key) = 0;
};

class RuntimeResourcesRepository final : public IResourcesRepository {
public:
    void AddData(const ResourceKey& key, const AssetLoad& value) override { _loads.emplace(key, value); }
    Asset GetResult(const ResourceKey& key) override {
        auto found = _loads.find(key);
        return found == _loads.end() ? Asset() : found->second.Result();
    }
    AssetLoad DeleteEntry(const ResourceKey& key) override {
        auto entry = _loads.extract(key);
        return entry ? entry.mapped() : AssetLoad();
    }

private:
    std::map<ResourceKey, AssetLoad> _loads;
};
