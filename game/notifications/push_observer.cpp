#include "game/notifications/push_observer.h"

#include "engine/device/remote_pushes.h"
#include "game/frame/log/logger.h"

void PushObserver::Initialize() {
    _pushes.TokenReceived().Subscribe(this, [] { Logger::Log("The token for pushes has arrived"); });
    _pushes.TokenFailed().Subscribe(
        this, [](const std::string& error) { Logger::Log("No token for pushes has arrived: " + error); });
    _pushes.Received().Subscribe(this, [](const OrderedMap<std::string, std::string>& data) {
        std::string text = "A push has arrived";
        for (const auto& [key, value] : data) text += Format("\nKey: {0}, Value: {1}", key, value);
        Logger::Log(text);
    });
    _pushes.Opened().Subscribe(this, [](const std::string& kind, const std::string& action) {
        Logger::Log("A push was opened: " + kind + " " + action);
    });
    _pushes.SwitchOn();
}
