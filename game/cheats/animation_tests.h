// Components that developers put into a scene to try something out.
#pragma once
#include "engine/device/keyboard.h"
#include "engine/motion/tween.h"
#include "engine/scene/component.h"
#include "engine/ui/ui_rect.h"
#include "engine/ui/ui_touch.h"
#include "game/frame/time/permanent_timer.h"

/// Flies like a reward to the middle of the screen, whenever it is let go or the space key is pressed. It can be
/// dragged.
class BezierTest final : public Component, public TouchReceiver, public DragReceiver {
public:
    void OnCreated() override;
    void OnTouchUp(const Finger&) override { Fly(); }
    void OnDrag(const Finger& finger) override;
    /// Writes the points of its curve to the log, one in each frame.
    void WriteCurve(float seconds);
    void Describe(auto& field) {
        field("Duration", _duration);
        field("Ease", _ease);
        field("BezierCurve", _bezierCurve);
    }

private:
    void OnKey(KeyboardKey key);
    void Fly();

    float _duration = 1; // seconds
    Ease _ease = Ease::Linear;
    std::vector<Vector2> _bezierCurve = std::vector<Vector2>(4);
    Tween _flight;
};

/// Ticks permanent timers by frame time and counts what they do.
class TestSuperTimer final : public Component, public ITimerHandler {
public:
    void AddTimer(BasePermanentTimer& timer);
    void RemoveTimer(const BasePermanentTimer& timer);
    void DoTimerAction(int count) override;
    Event<TestSuperTimer&> OnEndTimer;

    void OnFrame() override;
    void Describe(auto& field) {
        field("Duration", _duration);
        field("CanTick", _canTick);
    }

private:
    std::vector<Ref<BasePermanentTimer>> _timers;
    float _duration = 20;
    bool _canTick = true;
    float _timeCounter = 0; // since the latest end
    int _elapsedCounter = 0;
};
