// Fingers on the screen.
//
//     Touch::Tap().Subscribe(this, &Tiles::OnTap);          // events: Down, Up, Tap, Swipe, and once a frame Gesture
//     for (const Finger& finger : Touch::Fingers())         // or the fingers of this frame
//
// A finger shows one phase a frame: down and up between two frames come as two frames. Within a frame everybody hears
// the global events first, then the user interface gets its pointers: so a tap handler that a click adds does not get
// that tap. The distances of taps and swipes are those of a screen 1080 pixels high.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/events.h"
#include "engine/base/geometry.h"

#include <cstdint>
#include <string>
#include <vector>

class TouchDevice;

ENUM_OF(FingerPhase, uint8_t, Down, Moved, Resting, Up)

struct Finger {
    int Id = 0; // the lowest number that was free when it went down: a single finger, or the mouse, is 0
    FingerPhase Phase = FingerPhase::Down;
    Vector2 Position;         // in pixels of the screen
    Vector2 Start;            // where it went down
    Vector2 Movement;         // since the last frame
    Vector2 ScaledMovement;   // the same on a screen 1080 pixels high
    bool BeganOverUi = false; // whether the user interface lay under it when it went down
    bool IsOverUi = false;    // ... and lies under it now
    bool IsUsed = false; // somebody has answered this touch and says so here: who hears of it later leaves it alone
    bool IsCancelled = false; // it goes up because its device was switched off: no tap, no click
    int TapCount = 0;         // when it has just tapped: 1, or more for taps in quick succession

    bool WentDown() const { return Phase == FingerPhase::Down; }
};

/// What takes touches before the world does: the user interface.
class PointerReceiver {
public:
    virtual ~PointerReceiver() = default;
    /// Whether anything that takes touches lies at this point of the screen.
    virtual bool IsOver(Vector2 point) = 0;
    /// Once a frame for each finger, after all global events. Its phase tells whether it went down, moves or goes up; a
    /// finger that is cancelled makes no click. One that was used when it went down never comes here.
    virtual void OnPointer(const Finger& finger) = 0;
};

class Touch {
public:
    /// The fingers of this frame, those that have just gone up included.
    static const std::vector<Finger>& Fingers();
    /// Whether any finger went down on the user interface. A drag that only passes over a button goes on.
    static bool IsUiInUse();

    static Event<Finger&>& Down();
    /// Comes once for each Down, whatever happens.
    static Event<Finger&>& Up();
    /// After Up: within 0.5 seconds and 30 pixels. `TapCount` grows when the next one begins within 0.3 seconds.
    static Event<Finger&>& Tap();
    /// After Up: more than 100 pixels within 0.5 seconds, from `Start` to `Position`.
    static Event<Finger&>& Swipe();
    /// Once in each frame that has fingers, after the events above.
    static Event<const std::vector<Finger>&>& Gesture();
    /// A finger goes down where nothing can answer: the input is switched off, or the piece that lies there rests.
    static Event<>& InVain();

    /// Null takes the receiver out.
    static void SetPointerReceiver(PointerReceiver* receiver);
    /// The application's part: takes from the devices what each finger does in this frame, and tells everybody.
    static void Step();
};

/// Something that fingers come from. Tests and the robot put their fingers in here, as the device does:
///
///     TouchDevice::Mouse().PutDown(button.Centre());
///     TouchDevice::Mouse().PutUp();
class TouchDevice : public Living {
public:
    static TouchDevice& Mouse();
    static TouchDevice& TouchScreen();
    /// All that exist now. Who blocks the input switches them off one by one.
    static std::vector<Ref<TouchDevice>> All();

    explicit TouchDevice(std::string name);
    ~TouchDevice();
    TouchDevice(const TouchDevice&) = delete;
    TouchDevice& operator=(const TouchDevice&) = delete;

    const std::string& Name() const { return _name; }
    bool IsEnabled() const { return _isEnabled; }
    /// When a device is switched off its fingers go up, cancelled. What is on the screen when it is switched on again
    /// is noticed with its next touch.
    void SetEnabled(bool isEnabled);

    // Positions are pixels of the screen, counted from its lower left corner. `finger` tells the device's fingers
    // apart.
    void PutDown(Vector2 position, int64_t finger = 0);
    void PutMove(Vector2 position, int64_t finger = 0);
    void PutUp(int64_t finger = 0);
    /// A turn of the wheel is a pinch: two fingers around the pointer move apart (forward) or together. They are used
    /// from the beginning, so that only those who watch gestures care.
    void PutWheel(Vector2 position, float notches);
    /// Lifts all its fingers, cancelled.
    void Release();

private:
    friend class Touch;
    void TurnWheel();

    std::string _name;
    bool _isEnabled = true;
    Vector2 _wheelPosition;
    float _wheelNotches = 0; // not yet turned into a pinch
};
