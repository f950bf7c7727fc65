/*
 * Checks the life of scene objects: when components hear their handlers, how copies and references
 * behave, and what destruction, a new parent or another scene changes. Teller writes each handler
 * call into one shared string, and Told hands that string over and empties it, so an expectation
 * covers what happened since the last reading. Step plays a whole frame by hand, while some tests
 * call single parts of it to look in between.
 */
#include "engine/base/frame_clock.h"
#include "engine/base/tasks.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"

#include <gtest/gtest.h>

namespace {

std::string story;

// Initialize is no handler: a test calls it by hand to show that a component can be used before it
// is created. Friend and Others are described so that a copy can redirect them.
class Teller : public Component {
public:
    void OnCreated() override { story += "created "; }
    void OnEnabled() override { story += "enabled "; }
    void OnDisabled() override { story += "disabled "; }
    void OnStart() override { story += "start "; }
    void OnFrame() override {
        story += "frame ";
        if (DestroyInFrame) {
            Object().Destroy();
            // Runs after the object is destroyed but before it is freed, so this component may
            // still finish its handler.
            story += "goes on ";
        }
    }
    void OnDestroyed() override { story += "destroyed "; }
    void Initialize() { story += "initialise "; }

    Ref<SceneObject> Friend;
    std::vector<Ref<Teller>> Others;
    bool DestroyInFrame = false;
    void Describe(auto& field) {
        field("Friend", Friend);
        field("Others", Others);
    }
};

struct Objects : testing::Test {
    Scene Played{"Test"};
    // The string outlives each fixture, and a scene that is torn down may still add to it.
    void SetUp() override { story.clear(); }
    void Step(float seconds = 0.1f) {
        FrameClock::Advance(seconds);
        Played.Frame();
        TaskClock::Step();
        Played.FreeDestroyed();
    }
    // Many tests call this without looking at the result, to drop the words of the setup.
    std::string Told() { return std::exchange(story, ""); }
};

void ExpectNear(Vector2 a, Vector2 b) {
    EXPECT_NEAR(a.X, b.X, 1e-4);
    EXPECT_NEAR(a.Y, b.Y, 1e-4);
}

class Leaver : public Component {
public:
    void OnCreated() override { Object().Destroy(); }
    void Describe(auto&) {}
};

} // namespace

COMPONENT(Teller)
COMPONENT(Leaver)

TEST_F(Objects, InactiveTemplateLivesOnlyOnceItIsSwitchedOn) {
    auto original = SceneObject::MakeLoose("Original");
    original->Add<Teller>();
    // Switched off before it is copied, so the copy enters the scene asleep and a frame leaves it
    // untouched.
    original->SetActive(false);

    SceneObject& copy = original->CopyTo(Played);
    copy.Find<Teller>()->Initialize();
    Step();
    EXPECT_EQ(Told(), "initialise ");
    copy.SetActive(true);
    EXPECT_EQ(Told(), "created enabled ");
    Step();
    Step();
    // The start waits for the first frame after switching on, and comes once.
    EXPECT_EQ(Told(), "start frame frame ");
}

TEST_F(Objects, HearOfTheirParentsActiveState) {
    SceneObject& parent = Played.Make("Parent");
    Played.Make("Child", &parent).Add<Teller>();
    Step();
    Told();
    parent.SetActive(false);
    // Repeated on purpose: a state that does not change is not told again. Coming back brings
    // neither a second creation nor a second start.
    parent.SetActive(false);
    Step();
    parent.SetActive(true);
    EXPECT_EQ(Told(), "disabled enabled ");
}

TEST_F(Objects, MayDestroyThemselvesInTheirOwnHandler) {
    SceneObject& object = Played.Make("Object");
    Teller& teller = object.Add<Teller>();
    Ref<Teller> handle = &teller;
    teller.DestroyInFrame = true;
    // The task belongs to the object and must die with it, though it is due at once.
    After(&object, 0, [] { story += "never "; });
    // Not Step: the tasks and the freeing are left out, to look at the moment when the object is
    // destroyed but its memory is still there. The handle is empty by then.
    FrameClock::Advance(0.1f);
    Played.Frame();
    EXPECT_EQ(Told(), "created enabled start frame disabled destroyed goes on ");
    EXPECT_FALSE(handle);
    EXPECT_EQ(Played.FindObject("Object"), nullptr);
    object.Destroy(); // harmless: the memory stays to the end of the frame
    Step();
    EXPECT_EQ(Told(), "");
}

TEST_F(Objects, DelayedEndCountsFrameTime) {
    Ref<SceneObject> object = &Played.Make("Object");
    object->Destroy(0.2f);
    Step();
    EXPECT_TRUE(object);
    // The second 0.1 completes the delay of 0.2, and the same step frees the object.
    Step();
    EXPECT_FALSE(object);
}

TEST_F(Objects, CopiesReferToCopies) {
    SceneObject& outside = Played.Make("Outside");
    SceneObject& window = Played.Make("Window");
    SceneObject& button = Played.Make("Button", &window);
    Teller& teller = window.Add<Teller>();
    teller.Friend = &outside;
    // One reference to a child and one to itself, both inside the copied tree. They must lead into
    // the copy, while Friend, which lies outside, stays as it is.
    teller.Others = {&button.Add<Teller>(), &teller};

    SceneObject& copy = window.Copy();
    Teller& copied = *copy.Find<Teller>();
    EXPECT_EQ(copied.Friend, &outside);
    EXPECT_EQ(&copied.Others[0]->Object(), copy.Children()[0]);
    EXPECT_EQ(copied.Others[1], &copied);
}

TEST_F(Objects, ChangeTheirParentInThreeWays) {
    struct Case {
        KeepPlace Keep;
        Vector2 Local, World;
    };
    SceneObject& parent = Played.Make("Parent");
    parent.SetLocalPosition(Vector3(10, 20, 1));
    parent.SetLocalRotation(90);
    parent.SetLocalScale({-2, 4});
    // A local point is scaled, turned and then moved. For World, (-1, -2) becomes (2, -8), turned
    // by 90 degrees (8, 2), and moved by (10, 20) it is (18, 22). For Local, (18, 22) becomes
    // (-36, 88), then (-88, -36), then (-78, -16).
    for (auto [keep, local, world] :
         {Case{KeepPlace::World, {-1, -2}, {18, 22}}, Case{KeepPlace::Local, {18, 22}, {-78, -16}},
          Case{KeepPlace::Nothing, {0, 0}, {10, 20}}}) {
        SceneObject& child = Played.Make("Child");
        child.SetPosition(Vector3(18, 22, 5));
        child.SetLocalRotation(30);
        Affine before = child.ToWorld();
        child.SetParent(&parent, keep);
        ExpectNear(child.LocalPosition().XY(), local);
        ExpectNear(child.Position().XY(), world);
        if (keep == KeepPlace::World) {
            // Just the x axis is compared: under a parent with uneven scale, a turned child would
            // need a shear to keep its y axis too, which position, rotation and scale cannot
            // express.
            ExpectNear(child.ToWorld({1, 0}), before * Vector2{1, 0});
            EXPECT_EQ(child.Position().Z, 5);
        }
    }
    // A parent below its own child would close a ring.
    EXPECT_THROW(parent.SetParent(parent.Children()[0]), std::logic_error);
}

TEST_F(Objects, AreFoundByNamePathAndComponent) {
    SceneObject& window = Played.Make("Window");
    SceneObject& row = Played.Make("Row", &window);
    SceneObject& title = Played.Make("Title", &row);
    title.Add<Teller>();
    EXPECT_EQ(Played.FindObject("Title"), &title);
    EXPECT_EQ(Played.FindObject("Row/Title"), &title);
    // A path may leave out levels, here Row, but it must run from the outside inwards.
    EXPECT_EQ(Played.FindObject("Window/Title"), &title);
    EXPECT_EQ(Played.FindObject("Title/Row"), nullptr);
    EXPECT_EQ(window.FindBelow<Teller>(), title.Find<Teller>());
    row.SetActive(false);
    EXPECT_EQ(window.FindBelow<Teller>(), nullptr);
    EXPECT_EQ(window.FindBelow<Teller>(true), title.Find<Teller>());
    EXPECT_EQ(title.Path(), "Window/Row/Title");
}

TEST_F(Objects, LiveOnInAnotherScene) {
    Scene lasting("Lasting");
    SceneObject& screen = Played.Make("Screen");
    Played.Make("Bar", &screen).Add<Teller>();
    Step();
    Told();
    // The whole tree moves without being switched off and on: the teller goes straight on with its
    // frames, and clearing the old scene no longer reaches it.
    lasting.Adopt(screen);
    Played.Clear();
    FrameClock::Advance(0.1f);
    lasting.Frame();
    EXPECT_EQ(Told(), "frame ");
    EXPECT_EQ(lasting.FindObject("Screen/Bar")->Scene(), &lasting);
}

TEST_F(Objects, HearNothingMoreWhenTheyAreDestroyedWhileTheyComeToLife) {
    auto original = SceneObject::MakeLoose("Original");
    // Added first, so it destroys the object before the teller beside it or the one in the child
    // is created. What was not created is not told of its end either.
    original->Add<Leaver>();
    original->Add<Teller>();
    original->Take(SceneObject::MakeLoose("Child")).Add<Teller>();
    original->CopyTo(Played);
    Step();
    Step();
    EXPECT_EQ(Told(), "");
}

TEST_F(Objects, BringNothingToLifeOnceTheyAreDestroyed) {
    SceneObject& object = Played.Make("Object");
    SceneObject& other = Played.Make("Other");
    // No frame passes before the calls below, so the reference still points to valid memory. None
    // of them may bring the object back into the list of the scene.
    object.Destroy();
    object.Add<Teller>();
    Played.Make("Late", &object).Add<Teller>();
    object.SetAsLastSibling();
    EXPECT_EQ(Played.TopObjects(), std::vector{&other});
    Step();
    Step();
    EXPECT_EQ(Told(), "");
}

TEST_F(Objects, FollowTheirNewParentIntoItsScene) {
    Scene lasting("Lasting");
    SceneObject& child = Played.Make("Child");
    child.Add<Teller>();
    child.SetLocalPosition(Vector2{3, 4});
    SceneObject& parent = lasting.Make("Parent");
    parent.SetLocalPosition(Vector2{1, 1});
    Step();
    Told();
    child.SetParent(&parent, KeepPlace::Local);
    EXPECT_EQ(child.Scene(), &lasting);
    ExpectNear(child.LocalPosition().XY(), {3, 4});
    Played.Clear();
    // Steps the old scene, which must no longer drive the child; its frame comes from the new one.
    Step();
    EXPECT_EQ(Told(), "");
    lasting.Frame();
    EXPECT_EQ(Told(), "frame ");
}
