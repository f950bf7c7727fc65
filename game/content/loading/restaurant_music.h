// Music: one playlist for each restaurant, and the main one everywhere else.
#pragma once
#include "game/frame/sound/sound_provider.h"

#include <string>

class ILocalResourcesProvider;
struct CommonMusicResourcesConfig;
struct SoundBindingConfig;

class RestaurantMusicProvider final : public IRestaurantMusicProvider {
public:
    RestaurantMusicProvider(ILocalResourcesProvider& resources, const SoundBindingConfig& config,
                            const CommonMusicResourcesConfig& music)
        : _resources(resources), _config(config), _music(music) {}
    void StartPlaylist(KitchenNameType kitchen) override;

private:
    std::string PlaylistOf(KitchenNameType kitchen) const;

    ILocalResourcesProvider& _resources;
    const SoundBindingConfig& _config;
    const CommonMusicResourcesConfig& _music;
    KitchenNameType _currentKitchen = KitchenNameType::None;
};
