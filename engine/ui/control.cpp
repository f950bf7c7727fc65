#include "engine/ui/control.h"

bool Control::CanBeUsed() const {
    if (!_isInteractable) return false;
    const CanvasGroup* group = Object().FindAbove<CanvasGroup>();
    return !group || group->IsInteractableInTree();
}
