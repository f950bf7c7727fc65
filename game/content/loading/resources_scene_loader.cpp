#include "game/content/loading/resources_scene_loader.h"

#include "engine/base/at_end.h"
#include "engine/base/dates.h"
#include "game/content/loading/local_resources.h"
#include "game/frame/log/logger.h"
#include "game/frame/views/progress_view.h"

#include <algorithm>

namespace {

bool Holds(const std::vector<AssetReference>& references, const std::string& id) {
    return std::any_of(references.begin(), references.end(), [&](const auto& reference) { return reference.Id == id; });
}

} // namespace

Task<> ResourcesSceneLoader::LoadResources(AssetGroups resources, bool silentMode) {
    if (!silentMode) _progressView.SetProgress(0);
    std::vector<AssetReference> references = TakeNew(resources);
    size_t done = 0;
    AtEnd forget([&] { // what nobody has asked for when the caller ends too early
        for (; done < references.size(); done++) RemoveFromCache(references[done]);
    });
    while (done < references.size()) {
        Asset asset = co_await _localResourcesProvider.GetItemAsync(references[done].Key());
        if (!asset) RemoveFromCache(references[done]);
        done++;
        if (!silentMode) _progressView.SetProgress(static_cast<float>(done) / static_cast<float>(references.size()));
    }
}

std::vector<AssetReference> ResourcesSceneLoader::TakeNew(const AssetGroups& resources) {
    std::vector<AssetReference> references;
    for (const auto& [type, wanted] : resources) {
        std::vector<AssetReference>& loaded = _loaded[type];
        for (const AssetReference& reference : wanted) {
            if (!reference || Holds(loaded, reference.Id)) continue;
            loaded.push_back(reference);
            references.push_back(reference);
        }
    }
    return references;
}

void ResourcesSceneLoader::RemoveFromCache(const AssetReference& reference) {
    for (auto&& [type, loaded] : _loaded) std::erase(loaded, reference);
}

void ResourcesSceneLoader::ReleaseResources(const std::vector<ResourcesProviderType>& resourcesProviderTypes) {
    for (ResourcesProviderType type : resourcesProviderTypes)
        if (std::vector<AssetReference>* loaded = _loaded.Find(type)) {
            for (const AssetReference& reference : *loaded) _localResourcesProvider.ReleaseResource(reference.Key());
            loaded->clear();
        }
}

bool ResourcesSceneLoader::ContainResource(const std::string& assetGUID) const {
    return std::any_of(_loaded.begin(), _loaded.end(),
                       [&](const auto& group) { return Holds(group.second, assetGUID); });
}

Task<> ResourcesSceneLoaderDecorator::LoadResources(AssetGroups resources, bool silentMode) {
    double start = DeviceClock::Seconds();
    Task<> load = _loader.LoadResources(std::move(resources), silentMode);
    co_await std::move(load);
    Logger::LogInfo("Resources loaded. Elapsed time " +
                    TimeSpan::FromSeconds(DeviceClock::Seconds() - start).ToString());
}
