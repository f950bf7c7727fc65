/*
 * Tells whether a control may act, by its own flag and the nearest CanvasGroup above it, and keeps
 * one sound switch for all controls.
 */
#include "engine/ui/control.h"

#include "engine/device/sound.h"

namespace {
bool soundsAreOn = true;
}

void Control::SetSoundsOn(bool areOn) { soundsAreOn = areOn; }

void Control::PlaySound(const std::string& group) {
    if (soundsAreOn && !group.empty()) Sound::Play(group);
}

bool Control::CanBeUsed() const {
    if (!_isInteractable) return false;
    const CanvasGroup* group = Object().FindAbove<CanvasGroup>();
    return !group || group->IsInteractableInTree();
}
