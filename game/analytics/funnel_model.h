// On which way a player has come to the gems shop.
#pragma once
#include "game/names/analytics_event_type.h"

struct FunnelModel {
    ::AnalyticsEventType AnalyticsEventType = ::AnalyticsEventType::None;
    ::AnalyticsEventType OpenFrom = ::AnalyticsEventType::None;

    bool operator==(const FunnelModel&) const = default;
};
