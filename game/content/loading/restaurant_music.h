// Music: one playlist for each restaurant, and the main one everywhere else.
#pragma once
#include "game/names/kitchen_name_type.h"

#include <string>

class ILocalResourcesProvider;
struct CommonMusicResourcesConfig;
struct SoundBindingConfig;

class IRestaurantMusicProvider {
public:
    virtual ~IRestaurantMusicProvider() = default;
    /// None stands for everything that is no restaurant. What is heard already goes on.
    virtual void StartPlaylist(KitchenNameType kitchen) = 0;
};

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
