#include "engine/device/music.h"
#include "game/assembly/installers.h"
#include "game/content/loading/restaurant_music.h"
#include "game/frame/settings/shipped_config.h"
#include "game/frame/sound/sound_binding_config.h"
#include "game/frame/sound/sound_provider.h"

void SoundInstaller::InstallBindings(Container& container) {
    // The main theme is always there. All other music comes with its restaurant.
    if (auto theme = Assets::Shipped().LoadNow("sounds/music/Main").Result().As<AudioClip>())
        Music::Create(NameOf(PlayListKind::Main)).Add(theme);

    BindShippedConfig<SoundBindingConfig>(container, "config/sounds");
    container.Bind<SoundProvider>().To<ISoundProvider>();
    container.Bind<RestaurantMusicProvider>().To<IRestaurantMusicProvider>();
}
