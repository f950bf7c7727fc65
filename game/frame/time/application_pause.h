// Tells the services when the application goes into the background and when it comes back.
//
// Listeners of a scene are forgotten when the next scene has been loaded. Listeners derive from Living.
#pragma once
#include "engine/base/events.h"
#include "engine/scene/component.h"

#include <vector>

class IApplicationMinimizeEventObserver;
class IApplicationMinimizeStatisticProvider;

class IAppPauseListener {
public:
    virtual ~IAppPauseListener() = default;
    /// (true, 0) when it goes; (false, seconds away) when it comes back. After a sleep, of which nobody tells
    /// beforehand, both come at once, and the first has the seconds, too.
    virtual void OnApplicationPause(bool isPaused, float pauseDuration) = 0;
};

class IApplicationFocusHandler {
public:
    virtual ~IApplicationFocusHandler() = default;
    virtual void AddListener(IAppPauseListener& listener) = 0;
    virtual void AddSceneListener(IAppPauseListener& listener) = 0;
};

/// Stands on an object that outlives all scenes.
class ApplicationFocusHandler final : public Component, public IApplicationFocusHandler {
public:
    void AddListener(IAppPauseListener& listener) override;
    void AddSceneListener(IAppPauseListener& listener) override;

    void OnCreated() override;
    void OnPaused(bool isPaused, float seconds) override;
    void Describe(auto&) {}

private:
    std::vector<Ref<IAppPauseListener>> _listeners, _sceneListeners;
};

class IAppPauseEventProvider {
public:
    virtual ~IAppPauseEventProvider() = default;
    virtual Event<>& OnAppPaused() = 0;
};

/// Counts how often a player leaves in the middle of a level, and tells others that he has gone.
class AppPauseListener final : public IAppPauseListener, public IAppPauseEventProvider, public Living {
public:
    AppPauseListener(IApplicationFocusHandler& applicationFocusHandler,
                     IApplicationMinimizeStatisticProvider& minimizeStatisticProvider,
                     IApplicationMinimizeEventObserver& minimizeEventObserver);
    Event<>& OnAppPaused() override { return _onAppPaused; }
    void OnApplicationPause(bool isPaused, float pauseDuration) override;

private:
    IApplicationMinimizeStatisticProvider& _minimizeStatisticProvider;
    IApplicationMinimizeEventObserver& _minimizeEventObserver;
    Event<> _onAppPaused;
};

/// Whether the player may pause the level now.
class IPauseAvailableProvider {
public:
    virtual ~IPauseAvailableProvider() = default;
    virtual bool PauseAvailable() const = 0;
    virtual void SetPauseAvailable(bool isAvailable) = 0;
};

class PauseAvailableProvider final : public IPauseAvailableProvider {
public:
    bool PauseAvailable() const override { return _pauseAvailable; }
    void SetPauseAvailable(bool isAvailable) override { _pauseAvailable = isAvailable; }

private:
    bool _pauseAvailable = false;
};
