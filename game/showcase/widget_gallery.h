// Leads the shared widgets of the gallery (assets/templates/gallery/widgets.json), as windows do in the game: each
// shows its states, and answers taps. It needs the services of a running scene: in a robot's script, "open
// gallery/widgets".
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_touch.h"

class AnimatedCounterView;
class ButtonBoosterView;
class FlashingLightsAnimationStrategy;
class FlyingObjectEmitter;
class GoalProgressSnowAnimation;
class InfoBubbleView;
class PageView;
class SliderProgressBar;

class WidgetGallery final : public Component {
public:
    void OnStart() override;
    void Describe(auto& field) {
        field("Boosters", _boosters, Required);
        field("Counter", _counter, Required);
        field("Emitter", _emitter, Required);
        field("Progress", _progress, Required);
        field("Snow", _snow, Required);
        field("Pages", _pages, Required);
        field("Lights", _lights, Required);
        field("Hint", _hint, Required);
        field("Help", _help, Required);
    }

private:
    void ShowBoosters();
    void ShowCounter();
    void ShowBars();
    void ShowPages();
    void ShowLights();
    void ShowHint();

    std::vector<Ref<ButtonBoosterView>> _boosters; // locked, chosen, there, used up, endless
    Ref<AnimatedCounterView> _counter;
    Ref<FlyingObjectEmitter> _emitter;
    Ref<SliderProgressBar> _progress;
    Ref<GoalProgressSnowAnimation> _snow;
    Ref<PageView> _pages;
    Ref<FlashingLightsAnimationStrategy> _lights;
    Ref<InfoBubbleView> _hint;
    Ref<Button> _help;

    int _coins = 1200, _served = 1;
    bool _isSnowing = false;
};

/// The way on which a reward falls to its place: from wherever this piece is dropped to the middle of what it lies on.
/// The space key shows it, too.
class BezierTest final : public Component, public TouchReceiver, public DragReceiver {
public:
    void OnStart() override;
    void OnTouchUp(const Finger&) override { Fall(); }
    void OnDrag(const Finger& finger) override;
    void Describe(auto& field) {
        field("Duration", _duration);
        field("Ease", _ease);
    }

private:
    void Fall();

    float _duration = 0.7f;
    Ease _ease = Ease::InSine;
    Tween _fall;
};
