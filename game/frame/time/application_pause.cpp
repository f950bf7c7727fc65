#include "game/frame/time/application_pause.h"

#include "engine/application/scenes.h"
#include "engine/scene/component_class.h"
#include "game/frame/log/logger.h"
#include "game/frame/time/minimize_analytics.h"

#include <algorithm>

COMPONENT(ApplicationFocusHandler)

namespace {

void AddOnce(std::vector<Ref<IAppPauseListener>>& listeners, IAppPauseListener& listener) {
    std::erase_if(listeners, [](const auto& one) { return !one; });
    if (!std::count(listeners.begin(), listeners.end(), &listener)) listeners.emplace_back(&listener);
}

} // namespace

void ApplicationFocusHandler::AddListener(IAppPauseListener& listener) { AddOnce(_listeners, listener); }
void ApplicationFocusHandler::AddSceneListener(IAppPauseListener& listener) { AddOnce(_sceneListeners, listener); }

void ApplicationFocusHandler::OnCreated() {
    Scenes::Loaded().Subscribe(this, [this](int) { _sceneListeners.clear(); });
}

void ApplicationFocusHandler::OnPaused(bool isPaused, float seconds) {
    std::vector<Ref<IAppPauseListener>> listeners = _listeners;
    listeners.insert(listeners.end(), _sceneListeners.begin(), _sceneListeners.end());
    for (const auto& listener : listeners)
        if (listener) listener->OnApplicationPause(isPaused, seconds);
}

AppPauseListener::AppPauseListener(IApplicationFocusHandler& applicationFocusHandler,
                                   IApplicationMinimizeStatisticProvider& minimizeStatisticProvider,
                                   IApplicationMinimizeEventObserver& minimizeEventObserver)
    : _minimizeStatisticProvider(minimizeStatisticProvider), _minimizeEventObserver(minimizeEventObserver) {
    applicationFocusHandler.AddListener(*this);
}

void AppPauseListener::OnApplicationPause(bool isPaused, float) {
    if (!isPaused) return;
    _minimizeStatisticProvider.OnMinimize();
    _minimizeEventObserver.OnEvent(AnalyticsEventType::Minimize);
    try {
        _onAppPaused();
    } catch (const std::exception& error) {
        Logger::LogError(Format("AppPauseListener error on minimize: {0}", error.what()));
    }
}
