#include "game/ui/shared_windows/video_ads.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"
#include "game/level/level_progress.h"

DESCRIBED(AdConfigModel)

static const AssetKind<AdConfigModel> videoAds("config/video-ads");

bool VideoAdAvailabilityProvider::IsAdAvailable(VideoAdPlacements placement) {
    return _videos.IsAvailable() && _videos.CanShow(placement) && _progress.LevelIsComplete(_config.VideoAdUnlockLevel);
}
