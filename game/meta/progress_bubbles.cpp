#include "game/meta/progress_bubbles.h"

#include "engine/base/tasks.h"
#include "engine/scene/component_class.h"

COMPONENT(ProgressInfoWindowBubbleControlBehaviour)

/// In the next frame the bubbles are filled.
void ProgressInfoWindowBubbleControlBehaviour::OnStart() {
    After(this, 0, [this] {
        Push(*_bubble1Rect, *_tongue1Rect, -1);
        Push(*_bubble2Rect, *_tongue2Rect, 1);
    });
}

void ProgressInfoWindowBubbleControlBehaviour::Push(UiRect& bubble, UiRect& tongue, float direction) const {
    float way = bubble.Size().X / 2 - _maxOffset;
    if (way <= 0) return;
    Vector2 push{way * direction, 0};
    bubble.SetAnchoredPosition(bubble.AnchoredPosition() + push);
    tongue.SetAnchoredPosition(tongue.AnchoredPosition() - push);
}
