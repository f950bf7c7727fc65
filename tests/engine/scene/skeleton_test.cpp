/*
 * Plays a small figure of two bones and reads names and bone places after each step. Shown.Step
 * advances the figure alone by an exact time, while Frame drives the whole scene where destruction
 * matters. The animations are linear or constant, so an expected place is plain arithmetic in
 * pixels. The tests cover how entries on one track follow each other, how tracks and mixing
 * combine poses, what listeners may do in the middle of a step, and which names a file may not
 * use.
 */
#include "engine/scene/skeleton.h"

#include "engine/base/log.h"
#include "engine/data/json_document.h"
#include "tests/engine/scene/played_scene.h"

namespace {

// Walk moves the body 40 pixels in a second, Nod turns the head by 90 degrees in half a second,
// and Lean holds the body 8 pixels up. Without mix time, a new animation takes over at once.
constexpr const char* FigureData = R"({
    "MixTime": 0,
    "Bones": [ { "Name": "Body" }, { "Name": "Head", "Parent": "Body", "Position": [0, 50] } ],
    "Slots": [],
    "Skins": { "small": { "Positions": { "Head": [0, 30] } } },
    "Animations": {
        "Walk": { "Length": 1, "Bones": {
            "Body": { "Move": [ { "At": 0, "To": [0, 0] }, { "At": 1, "To": [40, 0], "Ease": "Linear" } ] } } },
        "Nod": { "Length": 0.5, "Bones": {
            "Head": { "Turn": [ { "At": 0, "To": 0 }, { "At": 0.5, "To": 90, "Ease": "Linear" } ] } } },
        "Lean": { "Length": 1, "Bones": { "Body": { "Move": [ { "At": 0, "To": [0, 8] } ] } } },
        "Blank": { "Length": 0 } } })";

struct Figures : PlayedScene {
    // Made in the scene that the base has already set, and before the constructor below gives it
    // its data.
    Skeleton& Shown = Played().Make("Figure").Add<Skeleton>();
    std::string Told;

    Figures() { Show(FigureData); }
    void Show(std::string_view data) { Shown.SetData(Skeletons::Read(data, "figure")); }
    /// In pixels.
    Vector2 Place(std::string_view bone) const {
        Affine place = Shown.BonePlace(bone);
        return Vector2{place.X, place.Y} * 108;
    }
    // In degrees, from the direction of the x axis of the bone.
    static float Turn(const Affine& place) { return std::atan2(place.B, place.A) * 57.29578f; }
};

} // namespace

TEST_F(Figures, EntriesTakeTheirTurns) {
    struct Case {
        const char* What;
        std::function<void(Skeleton&)> Begin;
        const char* Expected; // for each quarter of a second: completions, then who plays
    };
    // A completion mark takes the place of the space: "+" if an entry follows, "!" if not. For
    // Walk with Nod behind it, three quarters give "Walk Walk Walk", the fourth ends Walk and
    // shows "+Nod", and two more end Nod with "!Nod". An entry that is over stays the one that
    // plays until another takes its turn.
    for (const Case& one : {
             Case{"once", [](Skeleton& s) { s.Play(0, "Walk"); }, "Walk Walk Walk!Walk Walk Walk Walk"},
             Case{"looping", [](Skeleton& s) { s.Play(0, "Nod", true); }, "Nod!Nod Nod!Nod Nod!Nod Nod!Nod Nod"},
             Case{"queued behind the end",
                  [](Skeleton& s) {
                      s.Play(0, "Walk");
                      s.Queue(0, "Nod");
                  },
                  "Walk Walk Walk+Nod Nod!Nod Nod Nod Nod"},
             Case{"queued half a second after the beginning",
                  [](Skeleton& s) {
                      s.Play(0, "Walk");
                      // The delay counts from the beginning of Walk, which is cut off at 0.5 and
                      // so does not complete. Without a delay, the next entry waits for the end,
                      // or for the end of the current pass if the one before it loops.
                      s.Queue(0, "Nod", false, 0.5f);
                  },
                  "Walk Nod Nod!Nod Nod Nod Nod"},
             Case{"queued behind one that loops",
                  [](Skeleton& s) {
                      s.Play(0, "Nod", true);
                      s.Queue(0, "Walk");
                  },
                  "Nod+Walk Walk Walk Walk!Walk Walk Walk"},
             Case{"queued later than the end",
                  [](Skeleton& s) {
                      s.Play(0, "Nod");
                      // Nod completes at 0.5 with a "+" since Walk is waiting, but goes on being
                      // shown until second 1.
                      s.Queue(0, "Walk", false, 1);
                  },
                  "Nod+Nod Nod Walk Walk Walk Walk"},
             Case{"twice as fast", [](Skeleton& s) { s.Play(0, "Walk")->Speed = 2; }, "Walk!Walk Walk Walk Walk Walk"},
             Case{"standing", [](Skeleton& s) { s.Play(0, "Nod")->Speed = 0; }, "Nod Nod Nod Nod Nod Nod"},
             Case{"waiting", [](Skeleton& s) { s.Play(0, "Nod")->Wait = 0.5f; }, "Nod Nod Nod!Nod Nod Nod"},
             Case{"without length", [](Skeleton& s) { s.Play(0, "Blank"); }, "!Blank Blank Blank Blank Blank Blank"},
             Case{"missing",
                  [](Skeleton& s) {
                      s.Play(0, "Walk");
                      // An unknown name empties the track instead of leaving Walk on it.
                      s.Play(0, "Fly");
                  },
                  "- - - - - -"},
         }) {
        SCOPED_TRACE(one.What);
        // The cases share one figure, so what the last one left on the track must go.
        Shown.Restart();
        one.Begin(Shown);
        std::string told;
        struct Ear : Living {
            std::string* Told;
            void OnCompleted(SkeletonEntry& entry) { *Told += entry.HasNext() ? "+" : "!"; }
        } ear;
        ear.Told = &told;
        Shown.Completed.Subscribe(&ear, &Ear::OnCompleted);
        // The expected text sets the number of steps; a story that runs past it fails the
        // comparison.
        while (told.size() < std::string_view(one.Expected).size()) {
            size_t before = told.size();
            Shown.Step(0.25f);
            if (told.size() == before && before > 0) told += " ";
            Ref<SkeletonEntry> playing = Shown.Playing(0);
            told += playing ? playing->Name() : "-";
        }
        EXPECT_EQ(told, one.Expected);
    }
}

TEST_F(Figures, OneLongStepPassesThroughEverything) {
    Shown.Play(0, "Nod", true);
    Shown.Queue(0, "Walk");
    // Half a second ends the pass of Nod and the remaining quarter goes to Walk: 40 * 0.25 = 10.
    Shown.Step(0.75f);
    EXPECT_EQ(Shown.Playing(0)->Name(), "Walk");
    ExpectNear(Place("Body"), {10, 0});
}

TEST_F(Figures, ListenersMayChangeEverything) {
    struct Listener : Living {
        Skeleton* Figure;
        int Heard = 0;
        void PlayAgain(SkeletonEntry& entry) {
            Heard++;
            Figure->Play(0, entry.Name())->Completed.Subscribe(this, &Listener::PlayAgain);
            // A step inside a step: the figure must bear being advanced while it is still
            // reporting.
            Figure->Step(0);
            EXPECT_FALSE(entry.Name().empty()); // it is still there for those who hear of it later
        }
        void Destroy(SkeletonEntry&) {
            Heard++;
            Figure->Object().Destroy();
        }
    } listener;
    listener.Figure = &Shown;
    for (const char* animation : {"Nod", "Blank"}) {
        listener.Heard = 0;
        Shown.Play(0, animation)->Completed.Subscribe(&listener, &Listener::PlayAgain);
        Shown.Step(1.1f);
        // In 1.1 seconds Nod ends at 0.5 and at 1.0. Blank ends as soon as it is stepped, so the
        // one begun by the listener must wait for a later step, or this one would not come to an
        // end.
        EXPECT_EQ(listener.Heard, animation == std::string("Nod") ? 2 : 1);
    }

    listener.Heard = 0;
    Shown.Play(0, "Nod");
    Shown.Play(1, "Nod");
    Shown.Completed.Subscribe(&listener, &Listener::Destroy);
    // Both tracks end in this frame. The first report destroys the figure, so the second must not
    // arrive.
    Frame(1);
    EXPECT_EQ(listener.Heard, 1);
}

TEST_F(Figures, HigherTracksWinByTheirWeight) {
    Shown.Play(0, "Walk");
    Shown.Play(1, "Nod");
    Shown.Play(2, "Lean");
    Shown.SetTrackWeight(2, 0.25f);
    Shown.Step(0.5f);
    // Walk alone is at (20, 0) and Lean at (0, 8). A quarter of Lean gives 20 * 0.75 = 15 and 8 *
    // 0.25 = 2. The head keeps its full turn, since Lean does not move it.
    ExpectNear(Place("Body"), {15, 2});
    EXPECT_NEAR(Turn(Shown.BonePlace("Head")), 90, 1e-3);
}

TEST_F(Figures, AnimationsFlowIntoEachOther) {
    std::string mixing = FigureData;
    // 12 is the length of the replaced text, quotes included.
    Show(mixing.replace(mixing.find("\"MixTime\": 0"), 12, "\"MixTime\": 1"));
    Shown.Play(0, "Walk");
    Shown.Step(0); // the first pose is there at once
    Shown.Step(1);
    ExpectNear(Place("Body"), {40, 0});
    Shown.Play(0, "Lean");
    Shown.Step(0);
    ExpectNear(Place("Body"), {40, 0});
    Shown.Step(0.5f);
    // Half of the mix time is over, so this is the middle between the end of Walk, (40, 0), and
    // Lean, (0, 8).
    ExpectNear(Place("Body"), {20, 4});
    Shown.Step(0.5f);
    ExpectNear(Place("Body"), {0, 8});
}

TEST_F(Figures, StandStillWhileTheNextOneWaits) {
    Shown.Play(0, "Walk");
    Shown.Step(1);
    // Walk is over, but its last pose holds until the wait ends.
    Shown.Play(0, "Lean")->Wait = 0.5f;
    Shown.Step(0.25f);
    ExpectNear(Place("Body"), {40, 0});
    Shown.Step(0.5f);
    ExpectNear(Place("Body"), {0, 8});
}

TEST_F(Figures, SkinsPlaceTheirBones) {
    ExpectNear(Place("Head"), {0, 50});
    EXPECT_TRUE(Shown.SetSkin("small"));
    EXPECT_FALSE(Shown.SetSkin("huge"));
    EXPECT_EQ(Shown.Skin(), "small");
    // The place from the skin replaces that of the bone rather than adding to it. An unknown skin
    // changes nothing, and a restart keeps the chosen one.
    ExpectNear(Place("Head"), {0, 30});
    Shown.Restart();
    ExpectNear(Place("Head"), {0, 30});
    EXPECT_EQ(Shown.LengthOf("Nod"), 0.5f);
    EXPECT_EQ(Shown.LengthOf("Fly"), 0);
}

TEST_F(Figures, OrderIsAddedToTheAuthoredOne) {
    Shown.SetOrder(10);
    Shown.SetOrderAbove(3);
    Shown.SetOrderAbove(1);
    // The second call replaces the first: 10 + 1, not 10 + 3 + 1.
    EXPECT_EQ(Shown.Rank().Order, 11);
}

TEST(SkeletonFiles, NameWhatLeadsNowhere) {
    struct Case {
        const char *Text, *Expected;
    };
    for (
        auto [text, expected] : {
            // A parent must stand before its children in the list, so a Body that comes later
            // counts as missing.
            Case{R"("Bones": [ { "Name": "Head", "Parent": "Body" }, { "Name": "Body" } ], "Slots": [])", "Body"},
            Case{R"("Bones": [], "Slots": [])", "bones"},
            Case{R"("Bones": [ { "Name": "Body" } ], "Slots": [ { "Name": "Face", "Bone": "Head" } ])", "Head"},
            Case{
                R"("Bones": [ { "Name": "Body" } ], "Slots": [], "Skins": { "anna": { "Positions": { "Hand": [1, 2] } } })",
                "Hand"},
            Case{
                R"("Bones": [ { "Name": "Body" } ], "Slots": [], "Animations": { "Nod": { "Length": 1, "Bones": { "Neck": {} } } })",
                "Neck"},
            Case{
                R"("Bones": [ { "Name": "Body" } ], "Slots": [], "Animations": { "Nod": { "Length": 1, "Slots": { "Lid": {} } } })",
                "Lid"},
        })
        try {
            // The cases leave out the outer braces, which are added here. The message must name
            // both the file and the culprit.
            Skeletons::Read(fmt::format("{{ {} }}", text), "birds/gull");
            ADD_FAILURE() << text;
        } catch (const JsonError& error) {
            std::string message = error.what();
            EXPECT_TRUE(message.find("birds/gull") != message.npos && message.find(expected) != message.npos)
                << message;
        }
}
