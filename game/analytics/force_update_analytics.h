// Tells how the check for a forced update went, and what the player did in its window.
#pragma once

class IForceUpdateAnalyticsEventObserver {
public:
    virtual ~IForceUpdateAnalyticsEventObserver() = default;
    virtual void SendOpenWindowEvent() = 0;
    virtual void SendClickUpdateButtonEvent() = 0;
    virtual void SendLoadStartEvent() = 0;
    virtual void SendLoadEndEvent() = 0;
    virtual void SendLoadErrorEvent() = 0;
};
