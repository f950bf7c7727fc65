// The eyes, the finger and the watch of the robot. All clocks move by hand, frame by frame.
//
//     Vector2 place = hands.WaitFor(5, [] { return Hands::Reach("Play"); });
//     hands.TapAt(place);
#pragma once
#include "engine/base/dates.h"
#include "engine/base/geometry.h"
#include "engine/ui/screen_reader.h"

#include <cmath>
#include <string>

class Hands {
public:
    static constexpr double UsualPatience = 5; // seconds

    explicit Hands(const DateTime& date, float frameTime = 1.0f / 60) : FrameTime(frameTime), _clock(date) {}
    const float FrameTime; // in seconds
    std::function<void()> OnFrame;

    void Frame();
    void Frames(double seconds);
    /// Of the game, since it has begun.
    double Seconds() const { return static_cast<double>(_frames) * FrameTime; }
    /// The game lies in the background for so long.
    void PutAway(double seconds);
    /// Meanwhile the player sets another date in the settings of the device.
    void SetDate(const DateTime& date);
    /// Frames until the call gives something; throws the last reason when time is up.
    template <class Look>
    auto WaitFor(double seconds, Look look) {
        for (auto left = std::lround(seconds / FrameTime);; left--) {
            try {
                return look();
            } catch (const std::exception&) {
                if (left <= 0) throw;
            }
            Frame();
        }
    }
    void WaitUntilGone(const std::string& what, double seconds);

    // A text on the screen, or the name or path of a piece. Both throw when that is not possible.

    static SeenObject Find(const std::string& what);
    /// Where it can be touched.
    static Vector2 Reach(const std::string& what);

    void TapAt(Vector2 place) { Press(place, 0.08f); }
    void Press(Vector2 place, double seconds);

private:
    void LeaveTheGameWhile(const std::function<void()>& step);

    ClockByHand _clock;
    long _frames = 0;
};
