// Looks at the notification by which the player has come back. None of them leads to a window of its own so far.
#pragma once
#include "engine/base/life.h"
#include "game/frame/signals/signals.h"
#include "game/frame/time/application_pause.h"
#include "game/names/window_type.h"

class ILastNotificationInfoProvider;

class ILastNotificationWindowProvider {
public:
    virtual ~ILastNotificationWindowProvider() = default;
    virtual WindowType CheckLastNotification() = 0;
};

class LastNotificationWindowProvider final : public ILastNotificationWindowProvider,
                                             public ISceneResourceLoadListener,
                                             public IAppPauseListener,
                                             public Living {
public:
    LastNotificationWindowProvider(ILastNotificationInfoProvider& infoProvider, IApplicationFocusHandler& focusHandler)
        : _infoProvider(infoProvider), _focusHandler(focusHandler) {}
    WindowType CheckLastNotification() override;
    bool IsSingleSignalTracked() const override { return true; }
    void NotifySignal(const SceneResourceLoadSignal&) override { _focusHandler.AddSceneListener(*this); }
    void OnApplicationPause(bool isPaused, float pauseDuration) override;

private:
    ILastNotificationInfoProvider& _infoProvider;
    IApplicationFocusHandler& _focusHandler;
};
