#include "engine/base/describe.h"

#include <gtest/gtest.h>

ENUM(TestPart, None = 0, Flour = 1, Milk = 5, Sugar = -1)

namespace {

struct Step {
    virtual ~Step() = default;
    int Kind = 0;
    void Describe(auto& field) { field("Kind", Kind); }
};
struct Stir : Step {
    float Seconds = 0;
    void Describe(auto& field) {
        Step::Describe(field);
        field("Seconds", Seconds);
    }
};
std::shared_ptr<Step> MakeStep(int64_t kind) {
    if (kind == 2) return std::make_shared<Stir>();
    return nullptr;
}
struct Recipe {
    uint8_t Portions = 1;
    std::vector<TestPart> Parts;
    OrderedMap<TestPart, int> Grams;
    std::optional<std::string> Note;
    std::vector<std::shared_ptr<Step>> Steps;
    void Describe(auto& field) {
        field("Portions", Portions);
        field("Parts", Parts, Required);
        field("Grams", Grams, NumberKeys);
        field("Note", Note);
        field("Steps", Steps, "Kind", &MakeStep);
    }
};

} // namespace

DESCRIBED(Step)
DESCRIBED(Stir)
DESCRIBED(Recipe)

TEST(Enumerations, KnowTheirNames) {
    EXPECT_EQ(NameOf(TestPart::Milk), "Milk");
    EXPECT_EQ(NameOf(TestPart(77)), "77");
    EXPECT_EQ(FromName<TestPart>("Sugar"), TestPart::Sugar);
    EXPECT_FALSE(FromName<TestPart>("Salt"));
    EXPECT_EQ(ValuesOf<TestPart>(), (std::vector{TestPart::Sugar, TestPart::None, TestPart::Flour, TestPart::Milk}));
    EXPECT_EQ(ValuesForDevelopers<TestPart>().back(), TestPart::Sugar);
}

TEST(Records, CanBeFilledThroughTheirFields) {
    Recipe recipe;
    auto at = [&](const char* name) { return FieldsOf<Recipe>().Find(name); };
    auto in = [&](const char* name) { return at(name)->In(&recipe); };

    EXPECT_TRUE(WriteNumber(*at("Portions")->Type, in("Portions"), 200));
    EXPECT_FALSE(WriteNumber(*at("Portions")->Type, in("Portions"), 300));
    EXPECT_EQ(recipe.Portions, 200);

    const ValueType& parts = *at("Parts")->Type;
    WriteNumber(parts.Element(), parts.Add(in("Parts"), nullptr), 5);
    EXPECT_EQ(recipe.Parts, std::vector{TestPart::Milk});

    const ValueType& grams = *at("Grams")->Type;
    TestPart key = TestPart::Flour;
    WriteNumber(grams.Element(), grams.Add(in("Grams"), &key), 250);
    EXPECT_EQ(recipe.Grams.At(TestPart::Flour), 250);

    const ValueType& note = *at("Note")->Type;
    EXPECT_EQ(note.Inside(in("Note")), nullptr);
    *static_cast<std::string*>(note.Make(in("Note"))) = "warm";
    EXPECT_EQ(recipe.Note, "warm");
}

TEST(Records, NumbersChooseTheClassOfAnElement) {
    Recipe recipe;
    const Field& field = *FieldsOf<Recipe>().Find("Steps");
    void* element = field.Type->Add(field.In(&recipe), nullptr);
    const ValueType& type = field.Type->Element();
    EXPECT_FALSE(type.MakeOfKind(element, 9));
    ASSERT_TRUE(type.MakeOfKind(element, 2));
    const RecordFields* fields = FindFields(*type.ClassInside(element));
    ASSERT_TRUE(fields);
    EXPECT_EQ(fields->Count(), 2u);
    *static_cast<float*>(fields->Find("Seconds")->In(type.Inside(element))) = 1.5f;
    EXPECT_EQ(static_cast<Stir&>(*recipe.Steps[0]).Seconds, 1.5f);
}
