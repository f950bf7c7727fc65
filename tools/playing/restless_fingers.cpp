#include "tools/playing/restless_fingers.h"

#include "engine/base/random.h"
#include "engine/device/screen.h"
#include "engine/device/touch.h"
#include "engine/scene/scene_object.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_touch.h"
#include "tools/playing/hands.h"

namespace {

class RestlessFingers {
public:
    RestlessFingers(Hands& hands, unsigned seed) : _hands(hands), _random(seed) {}

    void Play(double seconds) {
        for (double end = _hands.Seconds() + seconds; _hands.Seconds() < end;) {
            Act();
            _hands.Frames(_random.Below(3) ? _random.Between(0, 0.3f) : _random.Between(0, 3));
            WaitUntilTouchesCount();
        }
    }

private:
    void Act() {
        if (auto keep = ScreenReader::Find("DropProgress/No")) return _hands.TapAt(keep->Area.Centre());
        switch (_random.Below(20)) {
        case 0: return Drag(SomePlace(), SomePlace());
        case 1: return TouchDevice::Mouse().PutWheel(SomePlace(), _random.Between(-4, 4));
        case 2:
        case 3: return _hands.Press(SomePlace(), _random.Between(0.02f, 3));
        case 4: return _random.Below(4) ? _hands.TapAt(SomePlace()) : _hands.PutAway(_random.Between(1, 100));
        default: return TapSomeButton();
        }
    }

    void TapSomeButton() {
        std::vector<Vector2> buttons;
        for (const SeenObject& seen : ScreenReader::All())
            if (seen.IsReachable && seen.Object->FindAbove<Button>()) buttons.push_back(seen.Area.Centre());
        if (buttons.empty()) return;
        Vector2 place = _random.Pick(buttons);
        switch (_random.Below(4)) {
        case 0: _hands.Press(place, 0.03); [[fallthrough]];
        case 1: return _hands.Press(place, 0.03);
        case 2: return TapBoth(place, _random.Pick(buttons));
        default: return _hands.TapAt(place);
        }
    }

    void TapBoth(Vector2 one, Vector2 other) {
        TouchDevice& screen = TouchDevice::TouchScreen();
        screen.PutDown(one, 1);
        screen.PutDown(other, 2);
        _hands.Frames(0.05);
        screen.PutUp(1);
        screen.PutUp(2);
        _hands.Frame();
    }

    void Drag(Vector2 from, Vector2 to) {
        TouchDevice::Mouse().PutDown(from);
        int frames = 2 + _random.Below(20);
        for (int i = 1; i <= frames; i++) {
            _hands.Frame();
            TouchDevice::Mouse().PutMove(Lerp(from, to, static_cast<float>(i) / static_cast<float>(frames)));
        }
        TouchDevice::Mouse().PutUp();
        _hands.Frame();
    }

    void WaitUntilTouchesCount() {
        constexpr double Longest = 12;
        _hands.WaitFor(Longest, [] {
            if (!UiTouch::IsEnabled() || !TouchDevice::Mouse().IsEnabled())
                throw std::runtime_error("the game takes no touches any more");
            return true;
        });
    }

    Vector2 SomePlace() { return {_random.Between(0, Screen::Size().X), _random.Between(0, Screen::Size().Y)}; }

    Hands& _hands;
    Random _random;
};

} // namespace

void Fiddle(Hands& hands, double seconds, unsigned seed) { RestlessFingers(hands, seed).Play(seconds); }
