// In the place of the loader of assets: holds what the test has put into it.
#pragma once
#include "game/content/loading/local_resources.h"

#include <map>

class LoadedResources : public ILocalResourcesProvider {
public:
    std::map<std::string, Asset> Loaded;

    template <class T>
    void Put(const std::string& key, T object) {
        Loaded[key] = Asset(std::make_shared<const T>(std::move(object)));
    }

    using ILocalResourcesProvider::GetItemAsync;
    using ILocalResourcesProvider::GetItemSync;
    Asset GetItemSync(const ResourceKey& key) override { return Loaded[key.Text()]; }
    void ReleaseResource(const ResourceKey& key) override { Loaded.erase(key.Text()); }
    Task<std::vector<Asset>> GetItemsAsync(std::vector<ResourceKey> keys, const std::type_info*,
                                           std::function<void(float)>) override {
        std::vector<Asset> items;
        items.reserve(keys.size());
        for (const ResourceKey& key : keys) items.push_back(GetItemSync(key));
        co_return items;
    }
    Task<Asset> GetItemAsync(ResourceKey key) override { co_return GetItemSync(key); }
    Task<Asset> LoadItemAsync(ResourceKey key, bool) override { return GetItemAsync(std::move(key)); }

protected:
    Task<Asset> LoadPlain(ResourceKey key) override { return GetItemAsync(std::move(key)); }
};
