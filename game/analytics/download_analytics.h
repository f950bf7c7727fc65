// Tells analytics how the download of a restaurant goes.
#pragma once
#include "game/names/analytics_event_type.h"
#include "game/names/kitchen_name_type.h"
#include "game/names/window_type.h"

class IDownloadBundlesAnalyticsEventObserver {
public:
    virtual ~IDownloadBundlesAnalyticsEventObserver() = default;
    /// `prevWindow` is where the player wanted it.
    virtual void RaiseEvent(AnalyticsEventType eventType, KitchenNameType kitchen, WindowType prevWindow) = 0;
};
