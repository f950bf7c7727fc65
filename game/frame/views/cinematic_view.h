// Dark bars above and below, while the story tells itself.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"

// Show and Hide differ only in the vertical scale they aim for, 1 or 0, and each cuts short the
// other's motion.
class CinematicView final : public Component {
public:
    Tween Show() { return Scale(1); }
    Tween Hide() { return Scale(0); }

    void Describe(auto& field) {
        field("Top", _topPanel, Required);
        field("Bottom", _bottomPanel, Required);
        field("Duration", _scaleTime);
    }

private:
    Tween Scale(float height);

    Ref<SceneObject> _topPanel, _bottomPanel;
    float _scaleTime = 0.4f;
    // The latest sequence, kept so that the next call of Scale can kill it.
    Tween _moveTween;
};
