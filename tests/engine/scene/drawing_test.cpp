/*
 * Checks the order of drawing, the cutting of clip areas, the camera's way between world and
 * screen, and which touch area lies on top. Mark adds the name of its object to a shared string
 * when it is drawn; Seen empties that string, draws once and returns it, so "ab" means that b lies
 * over a. The scenes are templates written as text, which name the small components below. The
 * fixture adds the camera and two layers.
 */
#include "engine/scene/camera.h"
#include "engine/scene/component_class.h"
#include "engine/scene/touch_area.h"
#include "tests/engine/scene/played_scene.h"

namespace {

std::string drawn;

/// Tells when it is drawn.
class Mark : public Drawn {
public:
    void Draw(Painter&, const Affine&) override { drawn += Object().Name(); }
    Rect LocalBounds() const override { return Rect::Around({}, {1, 1}); }
};

class TestCanvas : public Component, public ScreenLayer {
public:
    int SortingOrder() const override { return _order; }
    void Describe(auto& field) { field("Order", _order); }

private:
    int _order = 0;
};

class TestClip : public ClipArea {
public:
    Rect Area() const override { return Rect::Around({}, {4, 4}); }
    void Describe(auto&) {}
};

struct Drawing : PlayedScene {
    Drawing() {
        DrawLayers::Set({"Back", "Front"});
        Played().Make("Camera").Add<Camera>();
    }
    static std::string Seen() {
        drawn.clear();
        Draw();
        return drawn;
    }
};

} // namespace

COMPONENT(Mark)
COMPONENT(TestCanvas)
COMPONENT(TestClip)

TEST_F(Drawing, FollowsLayerOrderDepthAndTree) {
    struct Case {
        const char *Objects, *Expected;
    };
    // The cases rank the rules: layer before order, order before depth, depth before place in the
    // tree. What is farther is drawn earlier, so with a at depth 1 and b at 5 the answer is "ba".
    // What is hidden, inactive or in a canvas group of alpha 0 is left out.
    for (
        auto [objects, expected] : {
            Case{R"({ "Name": "a", "Mark": {} }, { "Name": "b", "Mark": {} })", "ab"},
            Case{
                R"({ "Name": "a", "Mark": { "Rank": { "Layer": "Front" } } }, { "Name": "b", "Mark": { "Rank": { "Order": 9 } } })",
                "ba"},
            Case{
                R"({ "Name": "a", "Mark": { "Rank": { "Order": 1 } } }, { "Name": "b", "Position": [0, 0, 5], "Mark": {} })",
                "ba"},
            Case{
                R"({ "Name": "a", "Position": [0, 0, 1], "Mark": {} }, { "Name": "b", "Position": [0, 0, 5], "Mark": {} })",
                "ba"},
            Case{R"({ "Name": "a", "Mark": {}, "Children": [ { "Name": "c", "Position": [0, 0, -1], "Mark": {} } ] },
                     { "Name": "b", "Mark": { "Shown": false } }, { "Name": "d", "Active": false, "Mark": {} })",
                 "ac"},
            // A group is drawn as one, in its own order, at its own rank.
            Case{R"({ "Name": "a", "Mark": { "Rank": { "Order": 1 } } },
                     { "DrawGroup": { "Rank": { "Order": 2 } }, "Children": [
                         { "Name": "b", "Mark": { "Rank": { "Order": 7 } } }, { "Name": "c", "Mark": {} } ] },
                     { "Name": "d", "Mark": { "Rank": { "Order": 3 } } })",
                 "acbd"},
            // A canvas follows its tree alone, and lies above the world.
            Case{R"({ "TestCanvas": { "Order": 2 }, "Children": [ { "Name": "a", "Mark": {} } ] },
                     { "TestCanvas": { "Order": 1 }, "Children": [
                         { "Name": "b", "Mark": { "Rank": { "Order": 7 } } }, { "Name": "c", "Mark": {} } ] },
                     { "Name": "d", "Mark": {} })",
                 "dbca"},
            Case{
                R"({ "CanvasGroup": { "Alpha": 0 }, "Children": [ { "Name": "a", "Mark": {} } ] }, { "Name": "b", "Mark": {} })",
                "b"},
        }) {
        SCOPED_TRACE(objects);
        SceneObject& all = Make(fmt::format(R"({{ "Children": [ {} ] }})", objects));
        EXPECT_EQ(Seen(), expected);
        // The next case must find nothing but the camera in the scene.
        all.Destroy();
    }
}

TEST_F(Drawing, FollowsEveryChange) {
    SceneObject& all = Make(R"({ "Children": [ { "Name": "a", "Mark": {} }, { "Name": "b", "Mark": {} } ] })");
    Mark& a = *all.FindBelow<Mark>();
    EXPECT_EQ(Seen(), "ab");
    a.SetOrder(1);
    EXPECT_EQ(Seen(), "ba");
    a.SetOrder(0);
    a.Object().SetAsLastSibling();
    EXPECT_EQ(Seen(), "ba");
    // Depth 1 puts a behind b, although it now comes last in the tree.
    a.Object().SetLocalPosition(Vector3(0, 0, 1));
    EXPECT_EQ(Seen(), "ab");
    all.SetActive(false);
    EXPECT_EQ(Seen(), "");
}

TEST_F(Drawing, FollowsThoseWhoComeNearer) {
    Make(R"({ "Children": [
        { "Name": "a", "Position": [0, 0, 4], "Mark": {} }, { "Name": "b", "Position": [0, 0, 3], "Mark": {} },
        { "Name": "G", "Position": [0, 0, 2], "DrawGroup": {}, "Children": [
            { "Name": "c", "Mark": {} }, { "Name": "d", "Position": [0, 0, -1], "Mark": {} } ] },
        { "Name": "e", "Position": [0, 0, 1], "Mark": {} } ] })");
    EXPECT_EQ(Seen(), "abcde");
    struct Case {
        const char* Who;
        float Depth;
        const char* Expected;
    };
    // The moves add up from case to case. A group goes as one at its own depth and sorts its
    // children within: with G at 9, c and d both come before b at 3.
    for (auto [who, depth, expected] :
         {Case{"a", 0, "bcdea"}, Case{"G", 9, "cdbea"}, Case{"d", 1, "dcbea"}, Case{"e", 5, "dceba"},
          Case{"G", 4, "edcba"}, Case{"b", 4, "ebdca"}}) { // equal ones: in the order of the tree
        SceneObject& moved = *Played().FindObject(who);
        moved.SetLocalPosition(Vector3(0, 0, depth));
        EXPECT_EQ(Seen(), expected) << who << " " << depth;
    }
}

TEST_F(Drawing, CanvasesOfBothScenesShareOneOrder) {
    auto make = [](Scene& scene, const char* name, int order) {
        Templates::Read(
            fmt::format(R"({{ "Name": "{}", "Mark": {{}}, "TestCanvas": {{ "Order": {} }} }})", name, order), name)
            ->CopyTo(scene);
    };
    make(Stage::Lasting(), "a", 5);
    make(Stage::Lasting(), "b", 1);
    make(Played(), "c", 3);
    make(Played(), "d", 5);
    // At the equal order of 5 the played scene's canvas is drawn first, and the lasting one lies
    // above it.
    EXPECT_EQ(Seen(), "bcda");
}

TEST_F(Drawing, ClipsCutEachOther) {
    SceneObject& clips = Make(R"({ "TestClip": {}, "Children": [
        { "Position": [3, 0], "Scale": 0.5, "TestClip": {}, "Mark": {} } ] })");
    Seen();
    const DrawItem& item = Played().Drawing().World().back();
    ASSERT_EQ(item.What, clips.FindBelow<Mark>());
    // The outer area runs from -2 to 2. The inner one, halved and moved by 3, runs from 2 to 4
    // across and from -1 to 1 upward, so they share just the line at x = 2, without width.
    EXPECT_EQ(item.Clip->AreaInTree(), (Rect{{2, -1}, {2, 1}}));
}

// ---- Cameras and touch areas

TEST_F(Drawing, CamerasLeadBetweenWorldAndScreen) {
    Camera& camera = *Played().MainCamera();
    camera.Object().SetLocalPosition(Vector2{10, 20});
    // The view is 10 units high on 1080 pixels, so a unit takes 108 of them, and the camera's own
    // place falls on the middle of the screen.
    ExpectNear(camera.ToScreen(Vector2{10, 20}), {960, 540});
    ExpectNear(camera.ToScreen(Vector2{11, 21}), {1068, 648});
    // Screen y grows upward, so 0 is the lower edge, 5 units below the camera.
    ExpectNear(camera.ToWorld({960, 0}), {10, 15});
    ExpectNear(camera.ViewportToWorld({0.5f, 1}), {10, 25});
    // A way has no place, so the camera's position does not enter: -54 / 108 = -0.5.
    ExpectNear(camera.WayToWorld({-54, 108}), {-0.5f, 1});
    ExpectNear(camera.Visible().Size(), {17.7778f, 10});
    camera.SetSize(10);
    ExpectNear(camera.Visible().Size(), {35.5556f, 20});

    camera.Object().SetActive(false);
    EXPECT_EQ(Played().MainCamera(), nullptr);
}

TEST_F(Drawing, CamerasShowTheirLeastWidthOnEveryScreen) {
    Camera& camera = *Make(R"({ "Camera": { "LeastWidth": 16 } })").Find<Camera>();
    struct Case {
        int Width, Height;
        Vector2 Expected;
    };
    // At 1440 by 1080 a height of 10 would show just 13.3 units across, so the height grows to 16
    // * 3 / 4 = 12 and Size, its half, to 6. The wider screens keep 10.
    for (auto [width, height, expected] :
         {Case{1920, 1080, {17.7778f, 10}}, Case{2400, 1080, {22.2222f, 10}}, Case{1440, 1080, {16, 12}}}) {
        Screen::Resize(width, height);
        ExpectNear(camera.Visible().Size(), expected);
        EXPECT_FLOAT_EQ(camera.Size(), expected.Y / 2);
    }
}

TEST_F(Drawing, TheTopmostTouchAreaIsMeant) {
    // Near stands on its corner, which reaches 1.41 from its middle, and lies in front. Far spans
    // -1 to 3 across, since its centre is moved by 1.
    SceneObject& all = Make(R"({ "Children": [
        { "Name": "Near", "Position": [1, 0, -1], "Rotation": 45, "TouchArea": { "Size": [2, 2] } },
        { "Name": "Far", "Position": [0, 0], "TouchArea": { "Size": [4, 4], "Centre": [1, 0] } } ] })");
    auto touched = [](Vector2 point) {
        TouchArea* area = TouchArea::Find(Played(), point);
        return area ? area->Object().Name() : "";
    };
    EXPECT_EQ(touched({1, 1.3f}), "Near"); // its corner points up
    // Near would hold this point if it were not turned, but 0.9 + 0.9 is more than 1.41.
    EXPECT_EQ(touched({1.9f, 0.9f}), "Far");
    // Without its moved centre Far would begin at -2 and hold this point.
    EXPECT_EQ(touched({-1.5f, 0}), "");
    EXPECT_TRUE(all.FindObject("Far")->Find<TouchArea>()->Covers({1, 1.3f})); // without regard to what lies above
    // A hidden area lets the touch through to the one behind it.
    all.FindObject("Near")->Find<TouchArea>()->SetShown(false);
    EXPECT_EQ(touched({1, 1.3f}), "Far");
    all.FindObject("Far")->SetActive(false);
    EXPECT_EQ(touched({1, 1.3f}), "");
}
