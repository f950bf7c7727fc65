// The heart that stands for the player's lives bounces when their number has changed.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/component.h"

class HeathIconBounceAnimation final : public Component {
public:
    void DoAnimation();
    /// While it grows.
    bool IsAnimating() const { return _isAnimating; }
    void Describe(auto&) {}

private:
    bool _isAnimating = false;
    Tween _sequence;
};
