/*
 * Steps particle effects by hand and judges them by their bounds, without drawing. MakeEffect
 * builds an effect from template text and gives it an empty picture, Frame of the base fixture
 * moves time on, and Height turns the bounds into the distance flown. At one unit a second a
 * height is also an age. The frame that emits a particle shows it at age 0, so height grows from
 * the frame after it.
 */
#include "engine/scene/particles.h"

#include "engine/scene/component_class.h"
#include "tests/engine/scene/played_scene.h"

namespace {

// They are known by the room that they take: a jet goes straight up, 108 pixels, which are one unit, in a second.
constexpr const char* Jet = R"({
    "Particles": { "Pictures": [], "Duration": 0.5, "Bursts": [ { "At": 0, "Count": 1 } ], "Speed": [108, 108] },
    "Children": [ { "Name": "Drops", "Particles": { "Pictures": [], "PlayAtOnce": false, "Loop": true, "PerSecond": 10,
                                                    "Speed": [108, 108], "Life": [0.25, 0.25] } } ] })";

struct Effects : PlayedScene {
    static SceneObject& MakeEffect(std::string_view text) {
        SceneObject& made = Make(text);
        std::vector<Particles*> all;
        made.FindAllBelow<Particles>(all, true);
        for (Particles* one : all) { // any picture will do
            // The list is reached by the name of its described field, so the cast is unchecked: it
            // must name the exact type of "Pictures", or the push corrupts memory.
            const ComponentClass& type = one->Class();
            auto* pictures = type.Fields().Find("Pictures")->In(ComponentClass::RecordOf(*one));
            static_cast<std::vector<PictureRef>*>(pictures)->push_back(std::make_shared<Picture>());
        }
        return made;
    }
    static float Height(const Particles& effect) { return effect.LocalBounds().Max.Y; }
};

} // namespace

TEST_F(Effects, FlyUntilTheLastOneHasFaded) {
    Particles& jet = *MakeEffect(Jet).Find<Particles>();
    // Half a second of emitting, plus the one second that the last particle lives.
    EXPECT_FLOAT_EQ(jet.Length(), 1.5f);
    EXPECT_TRUE(jet.IsPlaying()); // at once, when its object becomes active
    Frame(0.25f);
    Frame(0.25f);
    EXPECT_FLOAT_EQ(Height(jet), 0.25f);
    jet.Play(); // the pass is over: it begins anew, and what flies flies on
    Frame(0.25f);
    EXPECT_FLOAT_EQ(Height(jet), 0.5f);
    // The first particle passes age 1 and is gone, so the second, born in the frame after Play, is
    // now the highest at 0.75.
    for (int i = 0; i < 3; i++) Frame(0.25f);
    EXPECT_FLOAT_EQ(Height(jet), 0.75f);
    for (int i = 0; i < 2; i++) Frame(0.25f);
    EXPECT_EQ(Height(jet), 0);
    EXPECT_FALSE(jet.IsPlaying());
}

TEST_F(Effects, ArePausedStoppedAndRestartedWithTheirChildren) {
    SceneObject& object = MakeEffect(Jet);
    Particles& jet = *object.Find<Particles>();
    Particles& drops = *object.FindObject("Drops")->Find<Particles>();
    Frame(0.1f);
    EXPECT_FALSE(drops.IsPlaying());
    // The pass of the jet still runs, so this does not begin it anew; it starts the child, which
    // does not play by itself.
    jet.Play();
    EXPECT_TRUE(drops.IsPlaying());
    Frame(0.1f);
    Frame(0.1f);
    EXPECT_NEAR(Height(jet), 0.2f, 1e-4f);
    EXPECT_NEAR(Height(drops), 0.1f, 1e-4f);

    jet.Pause();
    Frame(0.1f);
    EXPECT_FALSE(drops.IsPlaying());
    EXPECT_NEAR(Height(drops), 0.1f, 1e-4f);
    // Without its children: the jet goes on from 0.2 to 0.3 while the drops stay frozen.
    jet.Play(false);
    Frame(0.1f);
    EXPECT_NEAR(Height(jet), 0.3f, 1e-4f);
    EXPECT_NEAR(Height(drops), 0.1f, 1e-4f);

    jet.Restart();
    EXPECT_EQ(Height(jet), 0);
    EXPECT_EQ(Height(drops), 0);
    Frame(0.1f);
    Frame(0.1f);
    jet.Stop();
    EXPECT_FALSE(drops.IsPlaying());
    Frame(0.1f);
    EXPECT_NEAR(Height(drops), 0.2f, 1e-4f); // what flies lives to its end
    // Even the younger of the two drops is now 0.3 old, beyond its life of 0.25.
    Frame(0.2f);
    EXPECT_EQ(Height(drops), 0);
}

TEST_F(Effects, RepeatWithTheirSeed) {
    auto play = [](uint64_t seed) {
        // Seeded before the effect is made, so that whatever it draws comes from this seed.
        // Earlier rain stays in the scene and must not disturb the later runs.
        Random::Shared().SetSeed(seed);
        SceneObject& rain = MakeEffect(R"({ "Particles": { "Pictures": [], "PerSecond": 50, "Speed": [5, 90],
                                            "Direction": [0, 360] } })");
        for (int i = 0; i < 20; i++) Frame(0.03f);
        return rain.Find<Particles>()->LocalBounds();
    };
    Rect first = play(1);
    EXPECT_EQ(first, play(1));
    EXPECT_NE(first, play(2));
}

TEST_F(Effects, LeaveATrail) {
    for (bool isTrail : {false, true}) {
        SceneObject& object = MakeEffect(fmt::format(
            R"({{ "Particles": {{ "Pictures": [], "Bursts": [ {{ "Count": 1 }} ], "Trail": {} }} }})", isTrail));
        Frame(0.1f);
        object.SetLocalPosition(Vector2{5, 0});
        object.SetLocalScale(2);
        Frame(0.1f);
        Rect room = object.Find<Particles>()->Bounds();
        // A trail stays where it was born, at 0; other particles move along with their object to
        // 5.
        EXPECT_NEAR(room.Min.X, isTrail ? 0 : 5, 1e-4f);
    }
}
