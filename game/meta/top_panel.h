// The bar above the windows: the player's money and lives, and the buttons that the window in front wants there.
#pragma once
#include "engine/base/events.h"
#include "game/ui/windows/window_action_type.h"
#include "game/ui/windows/window_type.h"

class ITopPanelController {
public:
    virtual ~ITopPanelController() = default;
    /// Tells which window is in front.
    virtual void SetWindow(WindowType windowType) = 0;
    virtual void SetVisibleState(bool isVisible) = 0;
    virtual Event<WindowActionType>& OnButtonClick() = 0;
};

/// Stands for the panel of whatever scene runs.
class ITopPanelControllerProxy : public virtual ITopPanelController {
public:
    virtual void SetController(ITopPanelController& controller) = 0;
};
