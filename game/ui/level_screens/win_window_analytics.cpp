#include "game/ui/level_screens/win_window_analytics.h"

#include "game/analytics/first_session_analytics.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/time/application_pause.h"
#include "game/level/level_parameters.h"
#include "game/level/level_progress.h"
#include "game/ui/windows/window_controller_factory.h"

WINDOW_CONTROLLER(WinWindow, WinWindowControllerAnalyticsDecorator)

void WinWindowControllerAnalyticsDecorator::OnInitialized(const CustomObject& payload) {
    WinWindowController::OnInitialized(payload);
    Services().AppPauseEventProvider.OnAppPaused().Subscribe(this, &WinWindowControllerAnalyticsDecorator::OnPause);
    MyView().ClickPlayVideoBtnEvent.SubscribeOnce(this, &WinWindowControllerAnalyticsDecorator::OnContinueClick);
    SendEvent({{AnalyticsEventType::FirstSession_Show, true}}, 0);
}

void WinWindowControllerAnalyticsDecorator::OnPause() {
    _minimized = true;
    SendEvent({{AnalyticsEventType::Minimize, true}}, 0);
}

void WinWindowControllerAnalyticsDecorator::OnContinueClick() {
    Services().AppPauseEventProvider.OnAppPaused().Unsubscribe(this, &WinWindowControllerAnalyticsDecorator::OnPause);
    OrderedMap<AnalyticsEventType, bool> flags;
    if (!_minimized) flags[AnalyticsEventType::Minimize] = false;
    flags[AnalyticsEventType::FirstSession_Tap] = true;
    SendEvent(flags, 1);
}

/// The next level is open already, so the window after the first level counts as the second one.
void WinWindowControllerAnalyticsDecorator::SendEvent(const OrderedMap<AnalyticsEventType, bool>& flags, int offset) {
    if (Services().KitchenCoreModelsInformer.LevelParametersProvider().LevelType() == LevelType::Alternative) return;
    int window = Services().ProgressProvider.MaxAvailableLevel() - offset;
    if (window == 1)
        Services().FirstSessionAnalyticsEventObserver.OnEvent(AnalyticsEventType::FirstSession_WinScreen1, flags);
    if (window == 2)
        Services().FirstSessionAnalyticsEventObserver.OnEvent(AnalyticsEventType::FirstSession_WinScreen2, flags);
}
