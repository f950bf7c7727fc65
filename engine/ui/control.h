// Base of what the player operates: buttons, sliders, toggles, inputs. Not interactable, or in a CanvasGroup that is
// not, it still keeps touches from what lies below, but does nothing.
#pragma once
#include <string>

#include "engine/ui/ui_piece.h"
#include "engine/ui/ui_touch.h"

class Control : public UiPiece, public TouchReceiver {
public:
    Control() { SetTakesHits(true); }

    bool IsInteractable() const { return _isInteractable; }
    virtual void SetInteractable(bool isInteractable) { _isInteractable = isInteractable; }
    /// The same with all groups above counted in.
    bool CanBeUsed() const;

    /// Whether controls sound at all: the player may not want it.
    static void SetSoundsOn(bool areOn);

    void Describe(auto& field) {
        UiPiece::Describe(field);
        field("Interactable", _isInteractable);
    }

protected:
    /// A group of sounds/bindings.json, or none.
    static void PlaySound(const std::string& group);

private:
    bool _isInteractable = true;
};
