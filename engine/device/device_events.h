// What happens to the whole application: it is put away, comes back, and ends. Reads the device's events once a frame
// and hands them on to the screen, the fingers and the keyboard.
//
//     while (!DeviceEvents::IsQuitting()) {
//         DeviceEvents::Read();
//         if (DeviceEvents::IsPaused()) DeviceEvents::Wait();
//         else PlayFrame();                                     // begins with Touch::Step()
//     }
#pragma once
#include "engine/base/events.h"

class DeviceEvents {
public:
    /// The application is put into the background (true, 0) or comes back (false, real seconds away). On a desktop that
    /// is a minimised or hidden window; to lose the focus alone is no pause. No frames run in between. A computer tells
    /// only afterwards that it has slept: then both come at once, the first with the seconds that it is late.
    static Event<bool, float>& Paused();
    static bool IsPaused();
    /// Ends the program after this frame. The player does the same by closing the window.
    static void Quit();
    static bool IsQuitting();

    /// The application's part: reads what the device has reported since the last frame. Fingers are told by
    /// Touch::Step, when the size of the window and everything else is known.
    static void Read();
    /// Sleeps until the device reports something, while the application is paused.
    static void Wait();
    /// While the application is in the background, about once a second: for the little that must go on there.
    static Event<>& Waiting();
    /// No frame has run for so long.
    static void Slept(float seconds);
    /// Tests and the robot put the application away and bring it back as the device does.
    static void SetPaused(bool isPaused);
};
