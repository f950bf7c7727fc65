#include "game/events/cookies/analytics.h"

#include "game/events/cookies/strategy.h"

void CookieJarAnalyticsEventObserver::SendMainWindowAction(bool autoOpen, bool playClick) {
    Tell([&] {
        SendWithLevel(AnalyticsEventType::cookies, autoOpen ? "mainw_open" : "btn_open",
                      {{"button", playClick ? "play" : "close"}});
    });
}

void CookieJarAnalyticsEventObserver::SendFailWindowAction(WindowType windowType, bool closeBtnClick) {
    auto* jar = FindRunning<CookieJarExecutionStrategy>(_events);
    if (!jar || jar->Progress().WinStreak == 0) return;
    std::string key = NameOf(windowType), button = "other";
    if (windowType == WindowType::Restriction) key = "wnd_booster", button = closeBtnClick ? "close" : "use";
    if (windowType == WindowType::Exit) key = "wnd_exit", button = closeBtnClick ? "exit" : "reply";
    Tell([&] {
        SendWithLevel(AnalyticsEventType::cookies, key, {{"button", button}, {"wins", jar->Progress().WinStreak}});
    });
}
