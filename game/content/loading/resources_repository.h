// Holds the assets that were loaded, until somebody lets go of them.
#pragma once
#include "game/content/loading/resource_key.h"

#include <map>

class RuntimeResourcesRepository final {
public:
    /// The first load of a key stays; later ones are ignored.
    void AddData(const ResourceKey& key, const AssetLoad& value) { _loads.emplace(key, value); }
    /// None when there is no entry.
    Asset GetResult(const ResourceKey& key) {
        auto found = _loads.find(key);
        return found == _loads.end() ? Asset() : found->second.Result();
    }
    /// Gives what was held; an empty load when there was nothing.
    AssetLoad DeleteEntry(const ResourceKey& key) {
        auto entry = _loads.extract(key);
        return entry ? entry.mapped() : AssetLoad();
    }

private:
    std::map<ResourceKey, AssetLoad> _loads;
};
