// What is heard for each sound of the game, and where: the assets "config/sounds" and "config/music".
#pragma once
#include "engine/base/fields.h"
#include "game/frame/basics/kitchen_resource.h"
#include "game/names/kitchen_name_type.h"
#include "game/names/sound_group.h"

#include <string>
#include <vector>

/// The names are those of the playlists.
ENUM(PlayListKind, Main = 0, Pancake = 1, Burger = 2, China = 3, IceCream = 4, TropicBar = 5, Seafood = 6, Havaii = 7)

struct SoundBinding {
    ::SoundGroup SoundGroup = ::SoundGroup::None;
    std::string GroupName; // in sounds/bindings.json

    FIELDS(SoundGroup, GroupName)
};

struct PlayListBinding {
    ::PlayListKind PlayListKind = ::PlayListKind::Main;
    KitchenNameType Kitchen = KitchenNameType::None; // none: outside of the restaurants

    FIELDS(PlayListKind, Kitchen)
};

struct SoundBindingConfig {
    float PlaylistMasterVolume = 1;
    float MusicMuffleRate = 0.3f; // while a fanfare is heard
    std::vector<SoundBinding> UI, Kitchen;
    std::vector<PlayListBinding> PlayLists;

    FIELDS(PlaylistMasterVolume, MusicMuffleRate, UI, Kitchen, PlayLists)
};

struct CommonMusicResourcesConfig {
    std::vector<KitchenResource> Assets;

    void Describe(auto& field) { field("Assets", Assets); }
};
