/*
 * Checks that an animator moves between states by triggers, by the ends of animations and by
 * direct orders. The bird comes from a template whose children carry behaviours, and these write
 * into a shared story when their state is entered, stepped or left. The fixture clears the story
 * after setting up and Told empties it, so a test sees what has happened since its last look.
 */
#include "engine/scene/animator.h"

#include "engine/scene/component_class.h"
#include "tests/engine/scene/played_scene.h"

namespace {

std::string story;

/// Tells what its state goes through, and may lead on by itself.
class TellingState : public StateBehaviour {
public:
    void OnStateEntered(Animator& animator) override {
        story += Object().Name() + " ";
        // Set while the state is still being entered, so the trigger waits for the next step.
        if (!_trigger.empty()) animator.SetTrigger(_trigger);
    }
    void OnStateFrame(Animator&) override { story += ". "; }
    void OnStateLeft(Animator&) override { story += "/" + Object().Name() + " "; }
    void Describe(auto& field) { field("Trigger", _trigger); }

private:
    std::string _trigger;
};

// Go leads from Sit to Fly and on to Land, which plays once and returns to Sit by itself. Hurry
// leads to itself, and its behaviour pulls that trigger on entering.
constexpr const char* Bird = R"({
    "Animator": { "Skeleton": ".", "Layers": [
        { "Start": "Sit", "States": [
            { "Name": "Sit", "Animation": "sit", "Next": { "Go": "Fly" }, "Behaviours": ["sits"] },
            { "Name": "Fly", "Animation": "fly", "Speed": 2, "Next": { "Go": "Land" } },
            { "Name": "Land", "Animation": "land", "Loop": false, "After": "Sit", "Behaviours": ["lands"] },
            { "Name": "Hurry", "Next": { "Go": "Hurry" }, "Behaviours": ["hurries"] } ] },
        { "Weight": 0, "States": [ { "Name": "Look", "Animation": "land" } ] } ] },
    "Skeleton": { "Data": "" },
    "Children": [ { "Name": "sits", "TellingState": {} }, { "Name": "lands", "TellingState": {} },
                  { "Name": "hurries", "TellingState": { "Trigger": "Go" } } ] })";

struct Birds : PlayedScene {
    Animator* Mind;
    Skeleton* Body;

    Birds() {
        SceneObject& bird = Make(Bird);
        Mind = bird.Find<Animator>();
        Body = bird.Find<Skeleton>();
        Body->SetData(Skeletons::Read(R"({ "Bones": [ { "Name": "Body" } ], "Slots": [], "Animations": {
            "sit": { "Length": 1 }, "fly": { "Length": 1 }, "land": { "Length": 0.25 } } })",
                                      "bird"));
        story.clear();
    }
    static std::string Told() { return std::exchange(story, ""); }
};

} // namespace

COMPONENT(TellingState)

TEST_F(Birds, FollowTriggersAndTheEndsOfAnimations) {
    EXPECT_EQ(Mind->State(), "None");
    Frame(0.1f);
    Frame(0.1f);
    // The frame of entering is not told as a step, hence one dot after two frames.
    EXPECT_EQ(Told(), "sits . ");
    EXPECT_EQ(Body->Playing(0)->Name(), "sit");

    Mind->SetTrigger("Sing"); // nobody knows it
    Mind->SetTrigger("Go");
    EXPECT_EQ(Mind->State(), "Sit"); // until its next step
    Frame(0.1f);
    EXPECT_EQ(Mind->State(), "Fly");
    EXPECT_EQ(Body->Playing(0)->Speed, 2);
    EXPECT_EQ(Told(), "/sits ");

    Mind->SetTrigger("Go");
    for (int i = 0; i < 5; i++) Frame(0.1f);
    // Land is entered in the first frame, stands for two more and is over in the next, as its 0.25
    // s lie between 0.2 and 0.3.
    EXPECT_EQ(Told(), "lands . . /lands sits . ");
}

TEST_F(Birds, GoWhereTheyAreTold) {
    Frame(0.1f);
    Told();
    EXPECT_TRUE(Mind->Play("None"));
    Frame(0.1f);
    EXPECT_EQ(Told(), "/sits ");
    EXPECT_EQ(Mind->State(), "None");
    EXPECT_FALSE(Body->Playing(0));

    // Play looks through the layers for the state, so Look goes to the second and leaves the first
    // at None.
    EXPECT_TRUE(Mind->Play("Look"));
    EXPECT_FALSE(Mind->Play("Swim"));
    Frame(0.1f);
    EXPECT_EQ(Mind->State(), "None");
    EXPECT_EQ(Mind->State(1), "Look");
    EXPECT_EQ(Mind->LayerWeight(1), 0);

    Mind->Play("Hurry"); // a state that leads to itself takes a frame each time
    Frame(0.1f);
    Frame(0.1f);
    EXPECT_EQ(Told(), "hurries /hurries hurries ");
}

TEST(Animators, NameMissingStates) {
    // A start that names no state fails on reading, not on playing.
    EXPECT_THROW(Templates::Read(R"({ "Animator": { "Layers": [ { "States": [], "Start": "Fly" } ] } })", "bird"),
                 std::exception);
}
