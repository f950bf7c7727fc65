#include "game/meta/metagame_availability.h"

#include "engine/device/assets.h"
#include "game/level/level_progress.h"

#include <algorithm>

DESCRIBED(MetagameLockedConfig)

static const AssetKind<MetagameLockedConfig> lockedTown("config/locked-town");

bool MetagameAvailabilityProvider::IsMetagameAvailable() const {
    return std::none_of(_config.LockedOnLevels.begin(), _config.LockedOnLevels.end(),
                        [this](const BaseLevelInfoModel& locked) {
                            return _progress.IsHighestOpen(locked.DistrictType, locked.Level);
                        });
}
