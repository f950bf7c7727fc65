// Tells analytics how the download of a restaurant goes.
#pragma once
#include "game/analytics/analytics_event_type.h"
#include "game/level/kitchen_name_type.h"
#include "game/ui/windows/window_type.h"

class IDownloadBundlesAnalyticsEventObserver {
public:
    virtual ~IDownloadBundlesAnalyticsEventObserver() = default;
    /// `prevWindow` is where the player wanted it.
    virtual void RaiseEvent(AnalyticsEventType eventType, KitchenNameType kitchen, WindowType prevWindow) = 0;
};
