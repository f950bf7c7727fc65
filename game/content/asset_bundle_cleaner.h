// Removes downloaded files that no catalogue names any more.
#pragma once
#include "engine/base/tasks.h"

class IAssetBundleCleaner {
public:
    virtual ~IAssetBundleCleaner() = default;
    virtual Task<> CleanCachedBundlesAsync() = 0;
};
