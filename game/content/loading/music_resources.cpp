#include "game/content/loading/music_resources.h"

#include "game/content/config/what_is_played.h"
#include "game/frame/sound/sound_binding_config.h"

namespace {

/// Only the first one that the restaurant has.
std::vector<AssetReference> MusicOf(KitchenNameType kitchen, const CommonMusicResourcesConfig& config) {
    const KitchenResource* music = FindResource(config.Assets, kitchen);
    if (!music || !music->AssetReference) return {};
    return {music->AssetReference};
}

} // namespace

Task<std::vector<AssetReference>> CommonMusicResourcesProvider::GetResources() {
    co_return MusicOf(KitchenNameType::None, _config);
}
Task<std::vector<AssetReference>> CoreMusicResourcesProvider::GetResources() {
    co_return MusicOf(_informer.CurrentKitchenType(), _config);
}
