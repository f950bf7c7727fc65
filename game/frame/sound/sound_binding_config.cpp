#include "game/frame/sound/sound_binding_config.h"

#include "engine/base/describe.h"

DESCRIBED(SoundBinding)
DESCRIBED(PlayListBinding)
DESCRIBED(SoundBindingConfig)
DESCRIBED(CommonMusicResourcesConfig)

static const AssetKind<SoundBindingConfig> soundFiles("config/sounds");
static const AssetKind<CommonMusicResourcesConfig> musicFiles("config/music");
