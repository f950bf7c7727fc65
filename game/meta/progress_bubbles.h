// The two bubbles over a progress bar that tell what the gifts hold. Wide ones are pushed inwards, so that they stay on
// the screen; their tongues still point at the gifts.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/ui_rect.h"

class ProgressInfoWindowBubbleControlBehaviour final : public Component {
public:
    void OnStart() override;
    void Describe(auto& field) {
        field("Bubble1", _bubble1Rect, Required);
        field("Tongue1", _tongue1Rect, Required);
        field("Bubble2", _bubble2Rect, Required);
        field("Tongue2", _tongue2Rect, Required);
        field("MaxOffset", _maxOffset, Required);
    }

private:
    void Push(UiRect& bubble, UiRect& tongue, float direction) const;

    Ref<UiRect> _bubble1Rect, _tongue1Rect, _bubble2Rect, _tongue2Rect;
    float _maxOffset = 0; // how far a bubble may reach to each side of its gift
};
