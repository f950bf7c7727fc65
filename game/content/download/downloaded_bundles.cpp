#include "game/content/download/downloaded_bundles.h"

#include "engine/base/describe.h"

DESCRIBED(DownloadedBundlesCollection)
