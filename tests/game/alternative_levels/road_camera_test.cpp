// The landscape of the long road under the player's fingers.
#include "game/city/camera/city_camera.h"
#include "tests/game/alternative_levels/walked_road.h"

namespace {

struct RoadCamera : WalkedRoad {
    TouchDevice Screen{"fingers"};

    void SetUp() override {
        BeginToPlay();
        EnterLevel(FirstLevel);
        EnterRoad(0);
        Pass(1);
    }
    static float Place() { return Stage::Running()->Find<CityCamera>()->CameraPosition().X; }
    /// So many pixels for each of so many frames.
    void Move(Vector2& finger, float pixels, int frames) {
        for (int i = 0; i < frames; i++) {
            finger.X += pixels;
            Screen.PutMove(finger, 1);
            Pass(0.05f);
        }
    }
};

} // namespace

TEST_F(RoadCamera, GoesAlongWithAFingerAndCoastsOn) {
    Vector2 finger{900, 300};
    float start = Place();
    Screen.PutDown(finger, 1);
    Pass(0.05f);
    Move(finger, -40, 5);
    float moved = Place();
    EXPECT_GT(moved, start + 0.5f);

    // With a second finger it stands still, and does not jump when that one goes.
    Screen.PutDown({300, 300}, 2);
    Pass(0.05f);
    Move(finger, -40, 2);
    EXPECT_EQ(Place(), moved);
    Screen.PutUp(2);
    Pass(0.05f);
    EXPECT_EQ(Place(), moved);
    Move(finger, -40, 2);
    EXPECT_LT(Place(), moved + 1.5f);
    moved = Place();
    Screen.PutUp(1);
    Pass(1);
    EXPECT_GT(Place(), moved) << "it coasts on";
}

TEST_F(RoadCamera, StandsStillBelowAWindow) {
    Touch("NextLevel");
    Pass(1);
    ASSERT_TRUE(Seen("SelectLevelWindow"));
    float start = Place();
    Vector2 finger{100, 300};
    Screen.PutDown(finger, 1);
    Pass(0.05f);
    Move(finger, 40, 5);
    Screen.PutUp(1);
    Pass(1);
    EXPECT_EQ(Place(), start);
}
