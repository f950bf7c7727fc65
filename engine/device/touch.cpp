#include "engine/device/touch.h"

#include "engine/base/boundary.h"
#include "engine/base/frame_clock.h"
#include "engine/device/screen.h"

#include <algorithm>

namespace {

constexpr float ReferenceHeight = 1080;
constexpr double TapSeconds = 0.5, SwipeSeconds = 0.5, NextTapSeconds = 0.3;
constexpr double Tolerance = 1e-5; // three steps of 0.1 are 0.3 seconds
constexpr float TapPixels = 30, SwipePixels = 100;

// The two fingers that a turn of the wheel stands for, and what one notch of it does to their distance.
constexpr int64_t WheelLeft = -1, WheelRight = -2;
constexpr float WheelDistance = 60, PixelsOfNotch = 40;

// What a device has reported and no frame has shown yet.
struct Report {
    const TouchDevice* Device;
    int64_t Finger;
    FingerPhase Phase; // Down, Moved or Up
    Vector2 Position;

    bool IsOfSameFinger(const Report& other) const { return Device == other.Device && Finger == other.Finger; }
};

// What only this file needs to know about a finger.
struct Hold {
    const TouchDevice* Device;
    int64_t Finger;         // its number on that device
    double Since;           // when it went down
    bool IsPointer = false; // the user interface hears of it
    bool IsLost = false;    // it goes up in the next frame, cancelled
};

// The latest tap, for those that follow quickly.
struct LastTap {
    double Ended = 0;
    int Count = 0;
};

std::vector<Finger> fingers;
std::vector<Hold> holds; // one for each finger, in the same order
std::vector<Report> reports;
std::vector<LastTap> lastTaps; // by the finger's id
std::vector<TouchDevice*> devices;
PointerReceiver* pointerReceiver = nullptr;

float ReferenceScale() {
    float height = Screen::Size().Y;
    return height > 0 ? ReferenceHeight / height : 1;
}

int LowestFreeId() {
    int id = 0;
    while (std::any_of(fingers.begin(), fingers.end(), [id](const Finger& one) { return one.Id == id; })) id++;
    return id;
}

// Takes out the fingers that went up in the last frame; those whose device is gone or switched off go up now.
void BeginFrame() {
    size_t kept = 0;
    for (size_t i = 0; i < fingers.size(); i++) {
        if (fingers[i].Phase == FingerPhase::Up) continue;
        Finger& finger = fingers[kept] = fingers[i];
        holds[kept] = holds[i];
        finger.Phase = holds[kept].IsLost ? FingerPhase::Up : FingerPhase::Resting;
        finger.IsCancelled = holds[kept].IsLost;
        finger.Movement = finger.ScaledMovement = {};
        kept++;
    }
    fingers.resize(kept);
    holds.resize(kept);
}

void PutFingerDown(const Report& report) {
    Finger finger;
    finger.Id = LowestFreeId();
    finger.Position = finger.Start = report.Position;
    finger.IsUsed = report.Finger == WheelLeft || report.Finger == WheelRight;
    fingers.push_back(finger);
    holds.push_back({report.Device, report.Finger, FrameClock::Unhurried()});
}

void MoveFinger(Finger& finger, Vector2 position) {
    if (position == finger.Position) return;
    finger.Phase = FingerPhase::Moved;
    finger.Movement += position - finger.Position;
    finger.ScaledMovement = finger.Movement * ReferenceScale();
    finger.Position = position;
}

// Shows what a device has reported, if the finger's phase in this frame allows it. Otherwise the report must wait.
bool Show(const Report& report) {
    auto hold = std::find_if(holds.begin(), holds.end(), [&](const Hold& one) {
        return one.Device == report.Device && one.Finger == report.Finger;
    });
    if (hold == holds.end()) {
        if (report.Phase == FingerPhase::Down) PutFingerDown(report);
        return true; // what moves or goes up without having gone down is nobody's finger
    }
    Finger& finger = fingers[hold - holds.begin()];
    bool isFree = finger.Phase == FingerPhase::Resting;
    switch (report.Phase) {
    case FingerPhase::Moved:
        if (!isFree && finger.Phase != FingerPhase::Moved) return false;
        MoveFinger(finger, report.Position);
        return true;
    case FingerPhase::Up:
        if (isFree) finger.Phase = FingerPhase::Up;
        return isFree;
    default: // a second down: the device has lost the up between
        if (isFree) finger.Phase = FingerPhase::Up;
        return false;
    }
}

void ShowReports() {
    size_t waiting = 0;
    for (const Report& report : reports) {
        bool mustWait = std::any_of(reports.begin(), reports.begin() + waiting,
                                    [&](const Report& earlier) { return earlier.IsOfSameFinger(report); });
        if (mustWait || !Show(report)) reports[waiting++] = report;
    }
    reports.resize(waiting);
}

void CountTap(Finger& finger, const Hold& hold) {
    if (lastTaps.size() <= static_cast<size_t>(finger.Id)) lastTaps.resize(finger.Id + 1);
    LastTap& last = lastTaps[finger.Id];
    bool follows = last.Count > 0 && hold.Since - last.Ended <= NextTapSeconds + Tolerance;
    finger.TapCount = follows ? last.Count + 1 : 1;
    last = {FrameClock::Unhurried(), finger.TapCount};
}

template <class Argument>
void Tell(std::string_view what, const Event<Argument&>& event, Argument& argument) {
    Guarded(what, [&] { event(argument); });
}

void TellUp(Finger& finger, const Hold& hold) {
    double seconds = FrameClock::Unhurried() - hold.Since - Tolerance;
    float distance = Distance(finger.Start, finger.Position) * ReferenceScale();
    bool counts = !finger.IsCancelled && hold.Finger != WheelLeft && hold.Finger != WheelRight;
    bool isTap = counts && seconds <= TapSeconds && distance <= TapPixels;
    bool isSwipe = counts && seconds <= SwipeSeconds && distance > SwipePixels;
    if (isTap) CountTap(finger, hold);

    Tell("finger up", Touch::Up(), finger);
    if (isTap) Tell("tap", Touch::Tap(), finger);
    if (isSwipe) Tell("swipe", Touch::Swipe(), finger);
}

} // namespace

const std::vector<Finger>& Touch::Fingers() { return fingers; }

bool Touch::IsUiInUse() {
    return std::any_of(fingers.begin(), fingers.end(), [](const Finger& one) { return one.BeganOverUi; });
}

Event<Finger&>& Touch::Down() {
    static Event<Finger&> event;
    return event;
}
Event<Finger&>& Touch::Up() {
    static Event<Finger&> event;
    return event;
}
Event<Finger&>& Touch::Tap() {
    static Event<Finger&> event;
    return event;
}
Event<Finger&>& Touch::Swipe() {
    static Event<Finger&> event;
    return event;
}
Event<const std::vector<Finger>&>& Touch::Gesture() {
    static Event<const std::vector<Finger>&> event;
    return event;
}

Event<>& Touch::InVain() {
    static Event<> event;
    return event;
}

void Touch::SetPointerReceiver(PointerReceiver* receiver) { pointerReceiver = receiver; }

void Touch::Step() {
    BeginFrame();
    for (TouchDevice* device : devices) device->TurnWheel();
    ShowReports();
    if (fingers.empty()) return;

    for (Finger& finger : fingers) {
        finger.IsOverUi = pointerReceiver && pointerReceiver->IsOver(finger.Position);
        if (finger.WentDown()) finger.BeganOverUi = finger.IsOverUi;
    }
    for (size_t i = 0; i < fingers.size(); i++) {
        if (fingers[i].WentDown()) {
            Tell("finger down", Down(), fingers[i]);
            holds[i].IsPointer = !fingers[i].IsUsed;
        }
        if (fingers[i].Phase == FingerPhase::Up) TellUp(fingers[i], holds[i]);
    }
    Guarded("gesture", [] { Gesture()(fingers); });
    for (size_t i = 0; i < fingers.size(); i++)
        if (holds[i].IsPointer && pointerReceiver) Guarded("pointer", [&] { pointerReceiver->OnPointer(fingers[i]); });
}

// ---- Devices

TouchDevice& TouchDevice::Mouse() {
    static TouchDevice device("mouse");
    return device;
}
TouchDevice& TouchDevice::TouchScreen() {
    static TouchDevice device("touch screen");
    return device;
}

std::vector<Ref<TouchDevice>> TouchDevice::All() {
    Mouse();
    TouchScreen();
    return {devices.begin(), devices.end()};
}

TouchDevice::TouchDevice(std::string name) : _name(std::move(name)) { devices.push_back(this); }

TouchDevice::~TouchDevice() {
    Release();
    std::erase(devices, this);
}

void TouchDevice::SetEnabled(bool isEnabled) {
    if (!isEnabled) Release();
    _isEnabled = isEnabled;
}

void TouchDevice::PutDown(Vector2 position, int64_t finger) {
    if (!_isEnabled) return Touch::InVain()();
    reports.push_back({this, finger, FingerPhase::Down, position});
}
void TouchDevice::PutMove(Vector2 position, int64_t finger) {
    if (_isEnabled) reports.push_back({this, finger, FingerPhase::Moved, position});
}
void TouchDevice::PutUp(int64_t finger) {
    if (_isEnabled) reports.push_back({this, finger, FingerPhase::Up, {}});
}

void TouchDevice::PutWheel(Vector2 position, float notches) {
    if (!_isEnabled) return;
    _wheelPosition = position;
    _wheelNotches += notches;
}

void TouchDevice::TurnWheel() {
    auto isWheel = [this](const auto& one) { return one.Device == this && one.Finger == WheelLeft; };
    if (_wheelNotches == 0 || std::any_of(holds.begin(), holds.end(), isWheel) ||
        std::any_of(reports.begin(), reports.end(), isWheel))
        return;
    float change = std::exchange(_wheelNotches, 0.0f) * PixelsOfNotch;
    float before = WheelDistance + std::max(-change, 0.0f);
    Vector2 aside{0.5f / ReferenceScale(), 0};
    PutDown(_wheelPosition - aside * before, WheelLeft);
    PutDown(_wheelPosition + aside * before, WheelRight);
    PutMove(_wheelPosition - aside * (before + change), WheelLeft);
    PutMove(_wheelPosition + aside * (before + change), WheelRight);
    PutUp(WheelLeft);
    PutUp(WheelRight);
}

void TouchDevice::Release() {
    _wheelNotches = 0;
    std::erase_if(reports, [this](const Report& one) { return one.Device == this; });
    for (Hold& hold : holds) hold.IsLost |= hold.Device == this;
}
