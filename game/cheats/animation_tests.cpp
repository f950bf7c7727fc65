#include "game/cheats/animation_tests.h"

#include "engine/base/frame_clock.h"
#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "game/frame/views/bezier_trajectory.h"

#include <algorithm>

COMPONENT(BezierTest)
COMPONENT(TestSuperTimer)

// ---- A flight

void BezierTest::OnCreated() { Keyboard::Pressed().Subscribe(this, &BezierTest::OnKey); }

void BezierTest::OnKey(KeyboardKey key) {
    if (key == KeyboardKey::Space) Fly();
}

void BezierTest::OnDrag(const Finger& finger) { Object().SetPosition(finger.Position); }

void BezierTest::Fly() {
    UiRect& place = UiRect::Of(Object());
    auto way = BezierTrajectory::CreateDownTrajectory(place.AnchoredPosition(), {}, 1);
    _flight.Kill();
    _flight = TweenNumber(this, 0, 1, _duration, [this, way](float t) {
                  UiRect::Of(Object()).SetAnchoredPosition(way.GetPoint(t));
              }).Easing(_ease);
}

void BezierTest::WriteCurve(float seconds) {
    BezierTrajectory curve(_bezierCurve.at(0), _bezierCurve.at(1), _bezierCurve.at(2), _bezierCurve.at(3));
    auto write = [curve](float t) {
        Vector2 point = curve.GetPoint(t);
        Log::Line(Format("{0}", t));
        Log::Line(Format("Pos {0} at t = {1}", fmt::format("({:.2f}, {:.2f})", point.X, point.Y), t));
    };
    TweenNumber(this, 0, 1, seconds, write).Easing(Ease::Linear).Then([] { Log::Error("Move To Center"); });
}

// ---- Timers

void TestSuperTimer::AddTimer(BasePermanentTimer& timer) {
    if (!std::count(_timers.begin(), _timers.end(), &timer)) _timers.emplace_back(&timer);
    _timeCounter = 0;
    _elapsedCounter = 0;
}

void TestSuperTimer::RemoveTimer(const BasePermanentTimer& timer) { std::erase(_timers, &timer); }

void TestSuperTimer::OnFrame() {
    _timeCounter += FrameClock::Step();
    std::vector<Ref<BasePermanentTimer>> timers = _timers;
    for (const auto& timer : timers)
        if (timer) timer->Tick(FrameClock::Step());
}

void TestSuperTimer::DoTimerAction(int count) {
    Log::Error("Timer закончил работу " + std::to_string(count));
    _timeCounter = 0;
    _elapsedCounter += count;
    OnEndTimer(*this);
}
