/*
 * Stretches or shrinks both bars together in one sequence.
 */
#include "game/frame/views/cinematic_view.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

COMPONENT(CinematicView)

Tween CinematicView::Scale(float height) {
    // Whatever still moves the bars is stopped first, so that a Hide during a Show doesn't pull
    // against it.
    _moveTween.Kill();
    KillTweensOf(_topPanel.Get());
    KillTweensOf(_bottomPanel.Get());
    _moveTween =
        Sequence(this).Append(ScaleYTo(_topPanel, height, _scaleTime)).Join(ScaleYTo(_bottomPanel, height, _scaleTime));
    return _moveTween;
}
