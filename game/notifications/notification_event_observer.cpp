#include "game/notifications/notification_event_observer.h"

#include "game/frame/log/logger.h"
#include "game/texts/localization_provider.h"

NotificationEventObserver::NotificationEventObserver(ILocalizationProvider& localizationProvider) {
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
