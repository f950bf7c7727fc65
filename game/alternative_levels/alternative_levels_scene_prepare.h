// The assets of the scene of the alternative levels. It takes the common windows for itself, so every other scene loads
// them anew.
#pragma once
#include "game/content/loading/resource_configs.h"
#include "game/content/loading/scene_preparers.h"

class AlternativeLevelsScenePrepare final : public BaseResourceScenePreparer {
public:
    AlternativeLevelsScenePrepare(const UIResourcesConfig& config, Modules modules)
        : BaseResourceScenePreparer(std::move(modules)) {
        _resources[ResourcesProviderType::CommonUI] = {config.CommonUiPrefsAssetReference,
                                                       config.CommonWindowAssetReference};
    }
    ::SceneType SceneType() const override { return SceneType::AlternativeLevels; }
    std::vector<ResourcesProviderType> GetResourcesProviderType() const override {
        return {ResourcesProviderType::CommonUI};
    }

protected:
    Task<std::vector<AssetGroups>> PrepareResourcesToCombine() override { co_return std::vector{_resources}; }

private:
    AssetGroups _resources;
};
