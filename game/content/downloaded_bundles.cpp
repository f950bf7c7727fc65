#include "game/content/downloaded_bundles.h"

#include "engine/base/describe.h"

DESCRIBED(DownloadedBundlesCollection)
