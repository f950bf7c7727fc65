#include "tools/playing/hands.h"

#include "engine/application/application.h"
#include "engine/device/device_events.h"
#include "engine/device/picture.h"
#include "engine/device/touch.h"

/// A text in which something was to be put, and was not.
static void LookForGaps() {
    for (const SeenObject& seen : ScreenReader::All())
        if (seen.Text.find('{') != std::string::npos)
            throw std::runtime_error(fmt::format("{} shows \"{}\"", seen.Path, seen.Text));
}

void Hands::Frame() {
    Pictures::Finish(); // what is read in the background would come at another frame each time
    _clock.Advance(FrameTime);
    Application::Step(FrameTime);
    if (OnFrame) OnFrame();
    constexpr int BetweenLooks = 20;
    if (++_frames % BetweenLooks == 0) LookForGaps();
}

void Hands::Frames(double seconds) {
    for (auto left = std::lround(seconds / FrameTime); left > 0; left--) Frame();
}

void Hands::PutAway(double seconds) {
    LeaveTheGameWhile([&] { _clock.Advance(seconds); });
}

void Hands::SetDate(const DateTime& date) {
    LeaveTheGameWhile([&] { _clock.SetDate(date); });
}

void Hands::LeaveTheGameWhile(const std::function<void()>& step) {
    DeviceEvents::SetPaused(true);
    step();
    DeviceEvents::Waiting()();
    DeviceEvents::SetPaused(false);
    Frame();
}

void Hands::WaitUntilGone(const std::string& what, double seconds) {
    WaitFor(seconds, [&] {
        if (ScreenReader::Find(what)) throw std::runtime_error("\"" + what + "\" is still to be seen");
        return true;
    });
}

SeenObject Hands::Find(const std::string& what) {
    auto seen = ScreenReader::Find(what);
    if (!seen) throw std::runtime_error("\"" + what + "\" is not to be seen");
    return *seen;
}

Vector2 Hands::Reach(const std::string& what) {
    SeenObject seen = Find(what);
    if (!seen.IsReachable)
        throw std::runtime_error(
            "\"" + what + "\" cannot be touched: " +
            (seen.CoveredBy.empty() ? "nothing there takes touches" : "\"" + seen.CoveredBy + "\" covers it"));
    return seen.Area.Centre();
}

void Hands::Press(Vector2 place, double seconds) {
    TouchDevice::Mouse().PutDown(place);
    Frames(seconds);
    TouchDevice::Mouse().PutUp();
    Frame();
}
