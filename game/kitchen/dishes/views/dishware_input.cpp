/*
 * Turns the fingers of a frame into clicks and double clicks on one touch area. OnFrame hands them
 * to OnFinger, which decides whether one went down or was lifted here, and RaiseTap raises the
 * events. The time and object of the tap go into data shared between handlers, for comparison with
 * the next tap.
 */
#include "game/kitchen/dishes/views/dishware_input.h"

#include "engine/base/frame_clock.h"
#include "engine/device/assets.h"
#include "engine/device/touch.h"
#include "engine/scene/camera.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"

DESCRIBED(DoubleClickConfig)
COMPONENT(DishwareInputHandler)

static const AssetKind<DoubleClickConfig> doubleClick("config/double-click");

void DishwareInputHandler::OnFieldsRead() {
    if (!_area) _area = Object().FindBelow<TouchArea>(true);
}

void DishwareInputHandler::ResetClick() {
    if (_commonDishwareData) _commonDishwareData->SetLastClickTime(0);
}

void DishwareInputHandler::OnFrame() {
    const std::vector<Finger>& fingers = Touch::Fingers();
    if (fingers.empty() || !_area) {
        _finger.reset();
        return;
    }
    // A click may switch this component off, so that is checked again before each finger.
    for (size_t i = 0; i < fingers.size() && IsActive(); i++) OnFinger(fingers[i]);
}

bool DishwareInputHandler::IsHitBy(const Finger& finger) const {
    Camera* camera = Scene().MainCamera();
    return camera && !finger.IsOverUi && !finger.IsUsed && !finger.IsCancelled &&
           _area == TouchArea::Find(Scene(), camera->ToWorld(finger.Position));
}

void DishwareInputHandler::OnFinger(const Finger& finger) {
    if (finger.WentDown()) {
        if (!_finger && IsHitBy(finger)) RaiseTap(finger, true);
        if (!_handleTouchUp) _finger.reset();
    } else if (finger.Phase == FingerPhase::Up && _handleTouchUp) {
        if (_finger) {
            // This finger already tapped when it went down; lifting it only makes room for the
            // next.
            if (_finger == finger.Id) _finger.reset();
        } else if (IsHitBy(finger)) {
            RaiseTap(finger, false);
            _finger.reset();
        }
    }
}

void DishwareInputHandler::RaiseTap(const Finger& finger, bool isTouchDown) {
    _finger = finger.Id;
    if (!_commonDishwareData) return OnClick();
    CommonDishwareData& common = *_commonDishwareData;
    double now = FrameClock::Now();
    // Read before it is overwritten. Taps on one object at 10.0 and 10.2 with a delay of 0.3 make
    // a double tap. The new time is stored before OnClick, so a ResetClick made there still counts
    // for the next tap.
    double last = common.LastClickTime();
    if (isTouchDown) common.SetLastClickTime(now);
    OnClick();
    if (isTouchDown && now - last < common.DoubleClickDelay() && common.LastTouchedId() == Object().Number())
        OnDoubleClick();
    common.SetLastTouchedId(Object().Number());
}
