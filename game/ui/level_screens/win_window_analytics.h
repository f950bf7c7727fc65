// What analytics is told about the window of a won level: how a player's first wins go.
#pragma once
#include "game/names/analytics_event_type.h"
#include "game/ui/level_screens/win_window_controller.h"

class WinWindowControllerAnalyticsDecorator final : public WinWindowController {
protected:
    void OnInitialized(const CustomObject& payload) override;

private:
    void OnPause();
    void OnContinueClick();
    void SendEvent(const OrderedMap<AnalyticsEventType, bool>& flags, int offset);

    bool _minimized = false;
};
