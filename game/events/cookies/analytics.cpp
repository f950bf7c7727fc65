#include "game/events/cookies/analytics.h"

#include "game/events/cookies/strategy.h"

void CookieJarAnalyticsEventObserver::Send(const std::string& key, ValueMap data) {
    Analytics().SendEvent(AnalyticsEventType::cookies, ValueMap{{key, std::move(data)}});
}

void CookieJarAnalyticsEventObserver::SendMainWindowAction(bool autoOpen, bool playClick) {
    Tell([&] {
        Send(autoOpen ? "mainw_open" : "btn_open",
             {{"lvl", LevelNames().GetLastPlayedLevelName()}, {"button", playClick ? "play" : "close"}});
    });
}

void CookieJarAnalyticsEventObserver::SendFailWindowAction(WindowType windowType, bool closeBtnClick) {
    auto* jar = FindRunning<CookieJarExecutionStrategy>(_events);
    if (!jar || jar->Progress().WinStreak == 0) return;
    std::string key = NameOf(windowType), button = "other";
    if (windowType == WindowType::Restriction) key = "wnd_booster", button = closeBtnClick ? "close" : "use";
    if (windowType == WindowType::Exit) key = "wnd_exit", button = closeBtnClick ? "exit" : "reply";
    Tell([&] {
        Send(key,
             {{"lvl", LevelNames().GetLastPlayedLevelName()}, {"button", button}, {"wins", jar->Progress().WinStreak}});
    });
}
