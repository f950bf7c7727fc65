#include "game/content/loading/resources_providers.h"

#include "game/content/config/what_is_played.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/content/loading/game_event_resources.h"
#include "game/content/loading/resource_configs.h"
#include "game/frame/log/logger.h"

#include <algorithm>

Task<std::vector<AssetReference>> CommonUIResourcesProvider::GetResources() {
    co_return std::vector{_config.CommonUiPrefsAssetReference, _config.CommonWindowAssetReference};
}
Task<std::vector<AssetReference>> CoreUIResourcesProvider::GetResources() {
    co_return std::vector{_config.CoreUiPrefsAssetReference, _config.CoreWindowAssetReference};
}
Task<std::vector<AssetReference>> MetagameUIResourcesProvider::GetResources() {
    co_return std::vector{_config.MetaUiPrefsAssetReference, _config.MetaWindowAssetReference};
}

Task<std::vector<AssetReference>> KitchenCookingResourcesProvider::GetResources() {
    const KitchenResourcesCollection* kitchen = FindResource(_config.Assets, _informer.CurrentKitchenType());
    co_return kitchen ? kitchen->AssetReferences : std::vector<AssetReference>();
}

Task<std::vector<AssetReference>> KitchenEnvironmentResourcesProvider::GetResources() {
    KitchenNameType kitchen = _informer.CurrentKitchenType();
    std::vector<AssetReference> references;
    for (const auto* assets : {&_environment.Assets, &_garbage.Assets})
        if (const KitchenResource* resource = FindResource(*assets, kitchen))
            references.push_back(resource->AssetReference);
    co_return references;
}

Task<std::vector<AssetReference>> VisitorsResourcesProvider::GetResources() { co_return _config.Assets; }

std::vector<AssetReference> TileMapAssetReferencesProvider::GetAssetReferences() {
    std::vector<AssetReference> references;
    for (const KitchenResource& resource : _config.ContainersAssetReferences) {
        if (!resource.AssetReference)
            Log::Error("an asset reference is missing in the tile maps of config/resources");
        else if (resource.Kitchen == KitchenNameType::None ||
                 _kitchenResourcesStateProvider.IsResourcesLoaded(resource.Kitchen))
            references.push_back(resource.AssetReference);
    }
    return references;
}

Task<std::vector<AssetReference>> TilesResourcesProvider::GetResources() {
    std::vector<AssetReference> references = _tileMapAssetReferencesProvider.GetAssetReferences();
    for (const StateTileAnimationHolderModel& holder : _animations.CommonStateTileAnimations.Animations)
        references.push_back(holder.AssetReference);
    co_return references;
}

BaseResourcesProviderComposite::BaseResourcesProviderComposite(const std::vector<IResourcesProvider*>& providers) {
    for (IResourcesProvider* provider : providers) {
        auto isSame = [&](const IResourcesProvider* other) {
            return other->ProviderType() == provider->ProviderType();
        };
        if (std::none_of(_providers.begin(), _providers.end(), isSame)) _providers.push_back(provider);
    }
}

std::vector<ResourcesProviderType> BaseResourcesProviderComposite::Providers() const {
    std::vector<ResourcesProviderType> types;
    types.reserve(_providers.size());
    for (const IResourcesProvider* provider : _providers) types.push_back(provider->ProviderType());
    return types;
}

Task<AssetGroups> BaseResourcesProviderComposite::GetAssetReferences() {
    AssetGroups groups;
    for (IResourcesProvider* provider : _providers) {
        std::vector<AssetReference>& group = groups[provider->ProviderType()];
        try {
            group = co_await provider->GetResources();
        } catch (...) { // the scene must begin all the same
            Logger::LogException(std::current_exception(), "Assets of " + NameOf(provider->ProviderType()));
        }
    }
    co_return groups;
}

GameEventsResourcesProviderComposite::GameEventsResourcesProviderComposite(IGameEventResourcesProvider& gameEvents)
    : BaseResourcesProviderComposite({&gameEvents}) {}
