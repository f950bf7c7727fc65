/*
 * Reads templates from text and checks what they become: one test copies a good template into a
 * scene and follows its values and references, the other expects broken templates to fail with a
 * message that helps to find the mistake. Knob serves both, with one field for each kind of value
 * and one that is required.
 */
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"

#include <gtest/gtest.h>

ENUM(TestMood, Calm = 0, Angry = 3)

namespace {

struct Knob : Component {
    int Turns = 1;
    TestMood Mood = TestMood::Calm;
    ::Color Color;
    std::vector<Ref<Knob>> Others;
    Ref<SceneObject> Needed;
    void Describe(auto& field) {
        field("Turns", Turns);
        field("Mood", Mood);
        field("Color", Color);
        field("Others", Others);
        // Required makes reading fail when a template leaves this out, so the templates below name
        // it even where it does not matter.
        field("Needed", Needed, Required);
    }
};

} // namespace

COMPONENT(Knob)

TEST(Templates, FillObjectsComponentsAndReferences) {
    auto read = Templates::Read(R"({
        "Position": [1, 2, 3], "Scale": 2,
        "Knob": { "Turns": 5, "Mood": "Angry", "Color": "#ff000080", "Others": ["Second", "Row"], "Needed": "." },
        "Children": [
            { "Name": "Row", "Active": false, "Knob": { "Needed": "Icon" }, "Children": [ { "Name": "Icon" } ] },
            { "Name": "Second", "Knob": { "Needed": "Row/Icon" }, "Children": [ { "Name": "Icon" } ] } ]
    })",
                                "windows/shop");
    Scene scene("Test");
    SceneObject& shop = read->CopyTo(scene);
    // Without a "Name" the root is called after the last part of its path.
    EXPECT_EQ(shop.Name(), "shop");
    EXPECT_EQ(shop.LocalPosition(), Vector3(1, 2, 3));
    Knob& knob = *shop.Find<Knob>();
    EXPECT_EQ(knob.Turns, 5);
    EXPECT_EQ(knob.Mood, TestMood::Angry);
    // The last two digits are the alpha: 0x80 of 255 is about 0.5.
    EXPECT_NEAR(knob.Color.A, 0.5f, 0.01f);
    EXPECT_EQ(knob.Needed, &shop);
    ASSERT_EQ(knob.Others.size(), 2u);
    // The root names Second although it comes later in the text, so references are resolved once
    // the objects exist.
    EXPECT_EQ(knob.Others[0]->Object().Name(), "Second");
    SceneObject* row = shop.FindObject("Row");
    EXPECT_FALSE(row->IsActive());
    EXPECT_EQ(knob.Others[1]->Needed, row->Children()[0]);
    // Second has an Icon of its own, but "Row/Icon" is not below it, so the search goes on outside
    // and finds the one in Row.
    EXPECT_EQ(knob.Others[0]->Needed, row->Children()[0]);
}

TEST(Templates, ErrorsNameFileLineAndReason) {
    struct Case {
        const char *Text, *Expected;
    };
    for (auto [text, expected] : {
             Case{R"({ "Knob": { "Turnz": 5, "Needed": "." } })", "Turnz"},
             Case{R"({ "Knob": { "Turns": "five", "Needed": "." } })", "Turns"},
             Case{R"({ "Knob": { "Mood": "Sad", "Needed": "." } })", "Sad"},
             Case{R"({ "Knob": { "Needed": "Nowhere" } })", "Nowhere"},
             Case{R"({ "Knob": { "Needed": ".", "Others": [".#Hat"] } })", "has no Hat"},
             Case{R"({ "Knob": {} })", "needs its field \"Needed\""},
             Case{R"({ "Konb": {} })", "Konb"},
             Case{R"({ "Use": "parts/missing" })", "parts/missing"},
             Case{"{ \"Active\": true,\n \"Children\": 5 }", "line 2"},
             Case{"{ \"Active\": ", "windows/shop"},
             Case{"", "empty"},
         })
        try {
            Templates::Read(text, "windows/shop");
            ADD_FAILURE() << text;
        } catch (const std::exception& error) {
            std::string message = error.what();
            EXPECT_NE(message.find("windows/shop"), message.npos) << message;
            EXPECT_NE(message.find(expected), message.npos) << message;
        }
}
