// What analytics is told about gems that players spend.
#pragma once
#include "game/names/analytics_event_type.h"

struct TradeContractModel;

class IGemsSpentAnalyticsEventObserver {
public:
    virtual ~IGemsSpentAnalyticsEventObserver() = default;
    /// After an exchange that was paid with gems.
    virtual void OnEvent(AnalyticsEventType eventType, const TradeContractModel& contract) = 0;
};
