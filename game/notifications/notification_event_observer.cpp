#include "game/notifications/notification_event_observer.h"

#include "engine/base/text.h"
#include "game/frame/log/logger.h"
#include "game/frame/texts/localization_provider.h"

NotificationEventObserver::NotificationEventObserver(IApplicationFocusHandler& focusHandler,
                                                     ILocalizationProvider& localizationProvider) {
    focusHandler.AddListener(*this);
    localizationProvider.OnLocalizationChange().Subscribe(this, [this] { Rebuild("Language changed"); });
}

void NotificationEventObserver::Rebuild(const std::string& reason) {
    Logger::LogNotification("Rebuilding notifications: " + reason);
    _onRebuild();
}

void NotificationEventObserver::OnLevelWin() {
    _infoModel.LevelWinTime = DeviceClock::Now();
    _infoModel.LevelCounter++;
}

void NotificationEventObserver::OnApplicationPause(bool isPaused, float pauseDuration) {
    constexpr float LongPause = 60;
    if (!isPaused && pauseDuration >= LongPause) Rebuild(Format("ApplicationPause = {0}", pauseDuration));
}
