#include "game/content/loading/restaurant_music.h"

#include "engine/device/music.h"
#include "game/content/loading/local_resources.h"
#include "game/frame/log/logger.h"
#include "game/frame/sound/sound_binding_config.h"

std::string RestaurantMusicProvider::PlaylistOf(KitchenNameType kitchen) const {
    const PlayListBinding* binding = FindResource(_config.PlayLists, kitchen);
    return NameOf(binding ? binding->PlayListKind : PlayListKind::Main);
}

void RestaurantMusicProvider::StartPlaylist(KitchenNameType kitchen) {
    bool isPlaying = Music::Current() && !Music::Current()->Entries().empty();
    if (isPlaying && kitchen == _currentKitchen) return;
    _currentKitchen = kitchen;
    Playlist& playlist = Music::Create(PlaylistOf(kitchen));
    for (const KitchenResource& one : _music.Assets) {
        if (one.Kitchen != kitchen) continue;
        if (auto clip = _resources.GetItemSync(one.AssetReference.Key()).As<AudioClip>())
            playlist.Add(clip);
        else
            Logger::LogError(Format("Can't load clip {0} for {1}.", one.AssetReference.Key(), kitchen));
    }
    Music::Start(playlist.Name());
}
