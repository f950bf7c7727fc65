// The bar above the windows: the player's money and lives, and the buttons that the window in front wants there.
//
// It lives as long as its scene. A window that comes to the front tells its type, and the pieces of the panel slide to
// the places that its template has for windows of this type. A type without a place shows nothing. Taps on the panel
// are meant for the window in front, which listens as long as it is there:
//
//     TopPanelController().OnButtonClick().SubscribeKeyed(this, &QuestBookController::OnPanelButton);
//
// Whoever asks for ITopPanelController gets somebody who stands for the panel of whatever scene runs, also before it is
// there.
#pragma once
#include "engine/base/events.h"
#include "game/names/window_action_type.h"
#include "game/names/window_type.h"

class UiRect;

class ITopPanelController {
public:
    virtual ~ITopPanelController() = default;
    virtual void SetVisibleState(bool isVisible) = 0;
    /// Tells which window is in front.
    virtual void SetWindow(WindowType windowType) = 0;

    // Where lessons point, and rewards fly from or to.

    virtual UiRect& HpButtonTransform() = 0;
    virtual UiRect& QuestStarTransform() = 0;
    virtual UiRect& GemTransform() = 0;

    virtual Event<WindowActionType>& OnButtonClick() = 0;
};

/// Stands for the panel of whatever scene runs.
class ITopPanelControllerProxy : public virtual ITopPanelController {
public:
    /// Does nothing when another one is held.
    virtual void RemoveController(ITopPanelController& controller) = 0;
    /// Null: there is none any more.
    virtual void SetController(ITopPanelController* controller) = 0;
};
