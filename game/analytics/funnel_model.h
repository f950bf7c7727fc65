// On which way a player has come to the gems shop.
#pragma once
#include "game/names/analytics_event_type.h"

struct FunnelModel {
    ::AnalyticsEventType AnalyticsEventType = ::AnalyticsEventType::None; // what he wanted; None is not reported
    ::AnalyticsEventType OpenFrom = ::AnalyticsEventType::None;
    int GemsCount = 0; // that he needs for it, when that is known

    bool operator==(const FunnelModel&) const = default;
};
