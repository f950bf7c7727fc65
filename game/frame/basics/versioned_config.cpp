#include "game/frame/basics/versioned_config.h"

#include "engine/base/describe.h"

DESCRIBED(VersionedConfig)
