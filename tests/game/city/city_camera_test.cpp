/*
 * Drives the city camera with simulated fingers, a wheel and passing frames, and compares its
 * position, size and limits with worked numbers. The fixture builds the camera from JSON and sets
 * a movement and a zoom strategy on it; the touch observer feeds both, while some tests call the
 * strategies or the camera directly. The helpers run a frame after a touch, and Pass lets glides,
 * flights and zooms go on. A size is half the height of the view in units, so the pixels that make
 * up a unit change with the zoom.
 */
#include "game/city/camera/city_camera.h"

#include "game/city/buildings/restaurant_position.h"
#include "game/city/camera/camera_movement.h"
#include "game/city/camera/camera_touch.h"
#include "game/city/camera/camera_zoom.h"
#include "game/city/camera/follow_camera.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/engine/ui/user_interface.h"
#include "tests/game/heard_log.h"

namespace {

struct OpenWindows final : IUIManager {
    Event<const WindowStateChangedArgs&> Changed;
    // With one window open the town takes touches; with two the camera leaves them alone.
    int Count = 1;

    Event<const WindowStateChangedArgs&>& WindowStateChanged() override { return Changed; }
    void AddWindow(WindowType, const CustomObject&) override {}
    void CreateTopPanel(WindowType) override {}
    WindowType GetTopWindow() const override { return {}; }
    int OpenedWindowsAmount() const override { return Count; }
    bool WindowIsOpened(WindowType) const override { return false; }
    void ExecuteDefaultScenario(WindowScenarioType) override {}
    void ExecuteModalScenario(WindowScenarioType, const CustomObject&) override {}
    WindowScenarioType GetCurrentWindowScenario() const override { return {}; }
    void ExecuteWindowControllerAction(WindowType, WindowActionType, const CustomObject&) override {}
    void ExecuteSpinnerWindowAction() override {}
    void CheckWindowQueue() override {}
    void AddWindowToQueue(WindowType, const CustomObject&) override {}
};

struct Restaurants final : IRestaurantPositionProvider {
    Vector2 GetPosition(KitchenNameType) override { return {10, 30}; }
};

/// At the middle of its map, with a screen of 1920 x 1080 pixels: 45 of them are a unit.
struct TownCamera : UserInterface {
    // The same corners as in the JSON below, which names the top left and the bottom right. Middle
    // is their centre: (-76 + 52) / 2 = -12 and (-7 + 68) / 2 = 30.5.
    static constexpr Rect Painted{{-76, -7}, {52, 68}};
    static constexpr Vector2 Middle{-12, 30.5f};

    CityCamera& Camera = *Make(R"({ "Position": [-12, 30.5, -10], "CityCamera": {
        "Size": 12, "TopLeftPoint": [-76, 68], "BottomRightPoint": [52, -7] } })")
                              .Find<CityCamera>();
    OpenWindows Windows;
    Restaurants Places;
    // Members are built in the order of their declaration, so the strategies stand after the
    // camera and the places, and the observer after the strategies and the windows.
    CameraMovementStrategy Movement{Camera, Places};
    CameraZoomTweenStrategy Zoom{Camera};
    CameraTouchEventObserver Fingers{Movement, Zoom, Windows};
    TouchDevice& Hand = TouchDevice::Mouse();

    static void Pass(float seconds) {
        for (float passed = 0; passed < seconds; passed += 1 / 60.0f) Frame(1 / 60.0f);
    }
    /// Moves a finger that is down by so many pixels in each frame.
    void Drag(Vector2 from, Vector2 step, int frames) {
        for (int i = 1; i <= frames; i++) {
            // Steps are counted from the given place, so it has to be the one where the finger was
            // put down, or the first move would jump.
            Hand.PutMove(from + step * static_cast<float>(i));
            Frame(1 / 60.0f);
        }
    }
    void PutDown(Vector2 place, int64_t finger = 0) {
        Hand.PutDown(place, finger);
        Frame(1 / 60.0f);
    }
    void PutUp(int64_t finger = 0) {
        Hand.PutUp(finger);
        Frame(1 / 60.0f);
    }
    /// How far the camera has moved.
    Vector2 Way() const { return Camera.CameraPosition() - Middle; }
};

struct Walker final : IFollowAble {
    Vector2 Place;
    explicit Walker(Vector2 place) : Place(place) {}
    Vector2 TargetPosition() const override { return Place; }
    float CameraZoom() const override { return 5; }
};

} // namespace

// Limits hold the centre of the view. At 1600 x 800 and size 12 the view reaches 24 units to
// either side, so X runs from -76 + 24 = -52 to 52 - 24 = 28. The box lies 5 units farther inside
// and shrinks to the middle where no room is left for it.
TEST_F(TownCamera, HasLimitsWithOneDecimal) {
    struct Case {
        int Width, Height;
        float Size;
        Rect Limits, Box;
    };
    // In the second case -64.75 becomes -64.8 and 4.25 becomes 4.2. In the last one size 99 gives
    // way to 16, at which a screen of 3200 x 800 shows 128 units, just the width of the map.
    for (auto [width, height, size, limits, box] : {
             Case{1600, 800, 12, {{-52, 5}, {28, 56}}, {{-47, 10}, {23, 51}}},
             Case{1000, 1000, 11.25f, {{-64.8f, 4.2f}, {40.8f, 56.8f}}, {{-59.8f, 9.2f}, {35.8f, 51.8f}}}, // to even
             Case{1600, 800, 30, {{-16, 23}, {-8, 38}}, {{-12, 28}, {-12, 33}}}, // too narrow for a box
             Case{3200, 800, 99, {{-12, 9}, {-12, 52}}, {{-12, 14}, {-12, 47}}}, // the whole width of the map
         }) {
        Screen::Resize(width, height);
        Camera.SetOrthographicSize(size, Screen::Size() / 2);
        ExpectNear(Camera.Limits(), limits);
        ExpectNear(Camera.LuftBounds(), box);
    }
}

TEST_F(TownCamera, NeverSeesBeyondThePaintedMap) {
    // Limits are rounded to one decimal, which can put an edge 0.05 beyond the map; the remainder
    // is slack for float arithmetic.
    constexpr float Rounding = 0.051f;
    auto expectPainted = [&] {
        Rect seen = Camera.Visible();
        EXPECT_TRUE(seen.Min.X >= Painted.Min.X - Rounding && seen.Max.X <= Painted.Max.X + Rounding &&
                    seen.Min.Y >= Painted.Min.Y - Rounding && seen.Max.Y <= Painted.Max.Y + Rounding)
            << Screen::Size().X << " x " << Screen::Size().Y << ", size " << Camera.Size();
    };
    for (Vector2 shape : {Vector2{1024, 768}, {1280, 720}, {1680, 720}, {2560, 720}, {400, 800}})
        for (Vector2 corner : {Vector2{-999, -999}, {999, -999}, {-999, 999}, {999, 999}}) {
            Screen::Resize(1000, 1000);
            Camera.SetOrthographicSize(22, {});
            Camera.SetPosition(corner);
            // The camera already stands in a corner when the shape changes, so the resize alone
            // has to bring the new view back within the map.
            Screen::Resize(static_cast<int>(shape.X), static_cast<int>(shape.Y));
            expectPainted();
            for (float wish : {5.0f, 99.0f}) {
                Zoom.SetNewZoom(wish, Camera.ZoomingTime());
                for (int i = 0; i < 50; i++) {
                    // Pushes by a huge distance in each frame while the zoom is running, so that
                    // moving and zooming have to respect the edges together.
                    Movement.MoveTouch(-corner);
                    Frame();
                    expectPainted();
                }
            }
        }
}

TEST_F(TownCamera, FollowsAFingerGlidesAndSpringsBack) {
    PutDown({900, 500});
    Drag({900, 500}, {-45, 0}, 10); // a unit is 45 pixels
    ExpectNear(Way(), {10, 0});
    PutUp();
    Pass(1.4f);
    // The finger moves the camera by 10 units and the glide adds 22.5, which ends at X = 20.5.
    // That is still inside the box, so no edge shortens the glide.
    EXPECT_NEAR(Way().X, 10 + 45 * 0.5f, 0.5f); // half a unit for each pixel of its last frames

    Camera.SetPosition(Middle);
    PutDown({900, 500});
    // Takes the camera to 30.5 + 23 = 53.5, beyond the edge of the box at 51 but short of the
    // limit at 56. Once the finger lifts, it springs back to 51.
    Drag({900, 500}, {0, -45}, 23);
    ExpectNear(Way(), {0, 23});
    EXPECT_FALSE(Camera.IsInsideLuft());
    PutUp();
    Pass(0.6f);
    ExpectNear(Camera.CameraPosition(), {Middle.X, Camera.LuftBounds().Max.Y});
}

TEST_F(TownCamera, GlidesOnlyAfterAFlick) {
    struct Case {
        Vector2 Delta;
        bool Glides;
    };
    // Pins the threshold between 0.3 and 0.32.
    for (auto [delta, glides] : {Case{{0.3f, 0}, false}, Case{{0.32f, 0}, true}, Case{{}, false}}) {
        Movement.FinishTouch(delta);
        Pass(1.4f);
        EXPECT_EQ(Way() != Vector2(), glides) << delta.X;
        Camera.SetPosition(Middle);
    }
    PutDown({900, 500}); // who rests before he lets go
    Drag({900, 500}, {-45, 0}, 5);
    // The last movement is 0.4 seconds old when the finger lifts, so nothing glides and the camera
    // stays at its 5 units.
    Pass(0.4f);
    PutUp();
    Pass(1.4f);
    EXPECT_NEAR(Way().X, 5, 0.05f);
    Camera.SetPosition(Middle);
    PutDown({900, 500}); // a tap with an unsteady finger
    Drag({900, 500}, {-4, 0}, 5);
    PutUp();
    Pass(1.4f);
    EXPECT_NEAR(Way().X, 20 / 45.0f, 0.001f);
}

TEST_F(TownCamera, MeansNoHouseWithAFingerThatCatchesTheRunningTown) {
    auto catches = [this] {
        PutDown({900, 500});
        // Has to be read while the finger is down, since at(0) throws when no finger is listed.
        bool isUsed = Touch::Fingers().at(0).IsUsed;
        PutUp();
        return isUsed;
    };
    EXPECT_FALSE(catches());
    Camera.Glide({20, 0});
    Pass(0.3f);
    EXPECT_TRUE(catches());
    // The finger has come and gone by now, and the town must not resume its glide.
    Vector2 caught = Way();
    Pass(1);
    EXPECT_EQ(Way(), caught);
    Camera.Glide({-10, 0});
    Pass(1.2f); // it hardly moves any more
    EXPECT_FALSE(catches());
}

TEST_F(TownCamera, CallsBackOnceForEachFlight) {
    int calls = 0;
    auto count = [&calls] { calls++; };
    // A flight of no duration arrives and calls back within the call, before a frame has passed.
    Movement.MoveToRestaurant(KitchenNameType::Burgers, count, 0);
    EXPECT_EQ(calls, 1);
    ExpectNear(Camera.CameraPosition(), {10, 30});
    Movement.MoveTo(Middle, count, 1); // to a house: a finger ends it
    Pass(0.5f);
    PutDown({900, 500});
    EXPECT_EQ(calls, 2);
    // Asked for while the finger is still down, so neither its dragging nor its lifting ends this
    // flight, and the callback waits for the arrival.
    Movement.MoveTo({0, 30}, count, 1); // the finger that has asked for it does not
    Drag({900, 500}, {45, 0}, 5);
    PutUp();
    Pass(1);
    // Checks for three calls and sets the counter back to 2, so that the next flight's callback
    // brings it to 3 again.
    EXPECT_EQ(std::exchange(calls, 2), 3);
    ExpectNear(Camera.CameraPosition(), {0, 30});
    Movement.MoveToRestaurant(KitchenNameType::Burgers, count, 1); // to a restaurant: nobody does
    Pass(0.5f);
    PutDown({900, 500});
    Drag({900, 500}, {45, 0}, 5);
    PutUp();
    // Half a second and seven frames have passed, about 0.62 of the flight's one second.
    EXPECT_EQ(calls, 2);
    Pass(0.5f);
    EXPECT_EQ(calls, 3);
    ExpectNear(Camera.CameraPosition(), {10, 30});
    PutDown({900, 500}); // and then it is free again
    Drag({900, 500}, {45, 0}, 2);
    ExpectNear(Camera.CameraPosition(), {8, 30});
}

TEST_F(TownCamera, SettlesIntoItsZoomBounds) {
    struct Case {
        int Width, Height; // of 96 dots an inch
        float Wish, Reached, Settled;
    };
    // A wish may pass the bounds by three tenths before the size springs back: 20 * 1.3 = 26 and
    // 10 * 0.7 = 7 on the small screen, 22 * 1.3 = 28.6 on the large one. 23 lies within that
    // margin, so it is reached first and then settles at 20.
    for (auto [width, height, wish, reached, settled] :
         {Case{560, 315, 30, 26, 20}, Case{560, 315, 3, 7, 10}, Case{1920, 1080, 40, 28.6f, 22},
          Case{1920, 1080, 15, 15, 15}, Case{560, 315, 23, 23, 20}}) {
        Screen::Resize(width, height);
        Zoom.SetNewZoom(wish, Camera.ZoomingTime());
        Frame(0.02f);
        Frame(0.28f);
        EXPECT_NEAR(Camera.Size(), reached, 0.01f) << wish;
        Pass(0.4f);
        EXPECT_NEAR(Camera.Size(), settled, 0.01f) << wish;
    }
}

TEST_F(TownCamera, ZoomsAroundTwoFingers) {
    // The point midway between the two fingers. They move apart evenly, so the same place has to
    // stay beneath it.
    Vector2 house = Camera.ToWorld({500, 700});
    PutDown({400, 700}, 1);
    PutDown({600, 700}, 2);
    for (int i = 1; i <= 10; i++) { // 40 pixels farther apart: two units nearer
        Hand.PutMove({400.0f - 2 * static_cast<float>(i), 700}, 1);
        Hand.PutMove({600.0f + 2 * static_cast<float>(i), 700}, 2);
        Frame(1 / 60.0f);
    }
    Pass(0.4f);
    EXPECT_NEAR(Camera.Size(), 10, 0.01f);
    ExpectNear(Camera.ToWorld({500, 700}), house);

    // Lifting one leaves the other without effect, and nothing glides afterwards.
    Vector2 place = Camera.CameraPosition();
    PutUp(1);
    Hand.PutMove({900, 700}, 2);
    Frame();
    PutUp(2);
    Pass(1);
    EXPECT_EQ(Camera.CameraPosition(), place);
    PutDown({900, 500});
    // At size 10 a unit is 1080 / 20 = 54 pixels, so this drag moves the camera by one unit.
    Drag({900, 500}, {54, 0}, 1);
    ExpectNear(Camera.CameraPosition(), place - Vector2{1, 0});
}

TEST_F(TownCamera, ZoomsToThePointerWithTheWheel) {
    Vector2 house = Camera.ToWorld({1500, 300});
    Hand.PutWheel({1500, 300}, -1);
    Pass(0.1f);
    // Comes a tenth of a second after the first notch, and both still count in full: 12 + 2 + 2 =
    // 16.
    Hand.PutWheel({1500, 300}, -1);
    Pass(0.6f);
    EXPECT_NEAR(Camera.Size(), 16, 0.01f);
    ExpectNear(Camera.ToWorld({1500, 300}), house);
}

TEST_F(TownCamera, LeavesWindowsAlone) {
    Windows.Count = 2;
    PutDown({900, 500});
    Drag({900, 500}, {45, 0}, 3);
    Hand.PutWheel({900, 500}, 1);
    Pass(0.5f);
    EXPECT_EQ(Way(), Vector2());
    EXPECT_EQ(Camera.Size(), 12);
    Windows.Count = 1; // closed, while the finger is still down
    // This finger went down under two windows, so its lifting sets off no glide: the new finger's
    // single unit is the whole way below.
    PutUp();
    PutDown({900, 500});
    Drag({900, 500}, {45, 0}, 1);
    ExpectNear(Way(), {-1, 0});
}

TEST_F(TownCamera, FollowsWhoeverWalks) {
    HeardLog lines;
    FollowCameraFacade follow(Camera, Zoom);
    Walker roger({0, 30}), baker({5, 20}), puppy({-20, 40});
    std::string story;
    auto tell = [&story](const char* who) { return [&story, who] { story += who; }; };
    // Following goes on in Tick, which is called here after each frame. A pass of 0.02 seconds is
    // a single frame and a single tick.
    auto pass = [&](float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.02f) {
            Frame(0.02f);
            follow.Tick();
        }
    };
    // The callback waits until the camera has arrived.
    follow.StartFollow(roger, tell("roger "));
    EXPECT_EQ(story, "");
    pass(1.1f);
    EXPECT_EQ(story, "roger ");
    pass(0.3f);
    EXPECT_NEAR(Camera.Size(), 10, 0.01f); // as near as it may
    roger.Place = {3, 31};
    pass(0.02f);
    ExpectNear(Camera.CameraPosition(), {3, 31});

    // Roger has been reached and is being followed, so Baker is turned down: his callback comes at
    // once, a line is logged and the camera stays with Roger. Stopping Baker does not disturb that
    // either.
    follow.StartFollow(baker, tell("baker ")); // walks without the camera
    EXPECT_EQ(story, "roger baker ");
    EXPECT_EQ(lines.Count("Trying to set camera follower when follower Exist "), 1);
    follow.StopFollow(baker);
    roger.Place = {4, 31};
    pass(0.02f);
    ExpectNear(Camera.CameraPosition(), {4, 31});
    follow.StopFollow(roger);

    story.clear();
    follow.StartFollow(roger, tell("roger ")); // broken off on the way
    pass(0.3f);
    // Stopping on the way drops the callback for good.
    follow.StopFollow(roger);
    pass(1);
    EXPECT_EQ(story, "");
    follow.StartFollow(baker, tell("baker "));
    pass(0.3f);
    // Unlike a camera that has arrived, one still on its way accepts a new target. Baker's
    // callback comes although he was not reached, so his story is not left waiting.
    follow.StartFollow(puppy, tell("puppy ")); // the last one wins
    pass(1.1f);
    EXPECT_EQ(story, "baker puppy ");
    ExpectNear(Camera.CameraPosition(), puppy.Place);
}
