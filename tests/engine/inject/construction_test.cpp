/*
 * Checks how a Container calls constructors: it works out each parameter from its type and fills
 * it from bindings, from values given with the binding, or member by member for plain structs. The
 * classes above the tests are consumers and services shaped to cover the awkward cases, such as
 * virtual bases, incomplete types and very large bundles. Each test binds into a fresh container,
 * asks for one consumer and looks at what it received. The string "made" is shared between tests
 * and has to be cleared before use.
 */
#include "engine/inject/container.h"

#include <gtest/gtest.h>

// Stays incomplete throughout, so the container has to cope with a pointer to a type whose size
// and bases it cannot know.
class OnlyDeclared;

namespace {

class ISpoon {
public:
    virtual ~ISpoon() = default;
    virtual int Size() const = 0;
};
template <int size>
class Spoon : public ISpoon {
public:
    int Size() const override { return size; }
};

// Interfaces extend each other virtually: the class has one ITool, which lies somewhere else in each class.
class ITool {
public:
    virtual ~ITool() = default;
    virtual std::string Name() const = 0;
};
class IKnife : public virtual ITool {};
class ISaw : public virtual ITool {};
// Both interfaces share one ITool through virtual inheritance. Its offset depends on the complete
// class, so a pointer to it has to come from a real conversion and not from a fixed shift.
class PocketKnife : public Living, public IKnife, public ISaw {
public:
    std::string Name() const override { return "pocket knife"; }
};

struct Settings {
    int Heat = 0;
};
struct Tools {
    IKnife& Knife;
    ISaw* Saw;
};
// A bundle without a constructor, filled member by member, including the nested Tools bundle and
// the list.
struct Drawer {
    ITool& Tool;
    std::vector<ISpoon*> Spoons;
    ::Tools Tools;
    OnlyDeclared* Nothing;
};

class Cook {
public:
    // Mixes the forms a parameter can take: reference, pointer, list, const reference, bundle by
    // value, and plain values that come with the binding.
    Cook(ITool& tool, ISaw* saw, OnlyDeclared* nothing, std::vector<ISpoon*> spoons, const Settings& settings,
         Drawer drawer, const std::string& first, std::string second, float height)
        : Tool(tool),
          Saw(saw),
          Nothing(nothing),
          Spoons(std::move(spoons)),
          Heat(settings.Heat),
          Contents(std::move(drawer)),
          First(first),
          Second(std::move(second)),
          Height(height) {}

    ITool& Tool;
    ISaw* Saw;
    OnlyDeclared* Nothing;
    std::vector<ISpoon*> Spoons;
    int Heat;
    Drawer Contents;
    std::string First, Second;
    float Height;
};

// As large as the largest bundle of services that the windows of a scene share.
#define TEN_SPOONS(Row) ISpoon &Row##0, &Row##1, &Row##2, &Row##3, &Row##4, &Row##5, &Row##6, &Row##7, &Row##8, &Row##9;
// Sixteen rows of ten references plus Last, 161 members in all. Last has a different type, so a
// miscount at the end would show.
struct ManyThings {
    TEN_SPOONS(A)
    TEN_SPOONS(B)
    TEN_SPOONS(C)
    TEN_SPOONS(D)
    TEN_SPOONS(E)
    TEN_SPOONS(F)
    TEN_SPOONS(G)
    TEN_SPOONS(H)
    TEN_SPOONS(I)
    TEN_SPOONS(J)
    TEN_SPOONS(K)
    TEN_SPOONS(L)
    TEN_SPOONS(M)
    TEN_SPOONS(N)
    TEN_SPOONS(O)
    TEN_SPOONS(P)
    ITool& Last;
};
class Bundle {
public:
    explicit Bundle(const ManyThings& things) : Things(things) {}
    ManyThings Things;
};

std::string made;
template <char name>
class Noted {
public:
    Noted() { made += name; }
};
class TakesThree {
public:
    TakesThree(Noted<'a'>&, Noted<'b'>&, Noted<'c'>&) { made += '!'; }
};

class Scenario : public ISecondStep {
public:
    // Runs once the object is complete, so the virtual call reaches the derived class. Called from
    // Scenario's constructor, FirstAction would give "open" even for a TutorialScenario.
    void FinishConstruction() override { Actions = FirstAction(); }
    virtual std::string FirstAction() const { return "open"; }
    std::string Actions;
};
class TutorialScenario : public Scenario {
public:
    std::string FirstAction() const override { return "teach"; }
};

class Changes {
public:
    // Asks for a Settings it may change, which a const instance must not satisfy.
    explicit Changes(Settings& settings) { settings.Heat++; }
};

} // namespace

TEST(Construction, GivesEachArgumentWhatItAsksFor) {
    Container container;
    const Settings settings{7};
    container.Bind<PocketKnife>().ToAll();
    container.BindInstance(settings).ToItself();
    // Values go to parameters by type and, within one type, in the order given: "Anna" to first,
    // "Berg" to second. The float between them does not disturb this.
    container.Bind<Cook>().ToItself().WithValue<std::string>("Anna").WithValue(1.7f).WithValue<std::string>("Berg");
    container.Bind<Spoon<1>>().ToAll();
    container.Bind<Spoon<2>>().ToAll();

    Cook& cook = container.Get<Cook>();
    EXPECT_EQ(cook.Tool.Name(), "pocket knife");
    // Casts across from ISaw to IKnife, which works because both belong to the same PocketKnife.
    EXPECT_EQ(dynamic_cast<IKnife*>(cook.Saw), &cook.Contents.Tools.Knife);
    EXPECT_EQ(cook.Saw, cook.Contents.Tools.Saw);
    EXPECT_EQ(&cook.Contents.Tool, &cook.Tool);
    // Nothing is bound to OnlyDeclared. A pointer parameter then becomes null, whereas a missing
    // reference is an error.
    EXPECT_EQ(cook.Nothing, nullptr);
    ASSERT_EQ(cook.Spoons.size(), 2u);
    // The list follows the order of binding.
    EXPECT_EQ(cook.Spoons[0]->Size(), 1);
    EXPECT_EQ(cook.Spoons[1]->Size(), 2);
    EXPECT_EQ(cook.Contents.Spoons, cook.Spoons);
    EXPECT_EQ(cook.Heat, 7);
    EXPECT_EQ(cook.First + " " + cook.Second, "Anna Berg");
    EXPECT_EQ(cook.Height, 1.7f);
}

TEST(Construction, FillsTheLargestBundles) {
    Container container;
    container.Bind<Spoon<3>>().ToAll();
    container.Bind<PocketKnife>().ToAll();
    container.Bind<Bundle>().ToItself();
    const ManyThings& things = container.Get<Bundle>().Things;
    EXPECT_EQ(things.P9.Size(), 3);
    EXPECT_EQ(things.Last.Name(), "pocket knife");
}

TEST(Construction, MakesArgumentsFromTheFirstToTheLast) {
    made.clear();
    Container container;
    // Bound in the reverse order of the parameters, so "abc!" can come from the parameter order
    // alone. C++ leaves the order of ordinary function arguments open, so the container has to
    // ensure it.
    container.Bind<TakesThree>().ToItself();
    container.Bind<Noted<'c'>>().ToItself();
    container.Bind<Noted<'b'>>().ToItself();
    container.Bind<Noted<'a'>>().ToItself();
    container.Get<TakesThree>();
    EXPECT_EQ(made, "abc!");
}

TEST(Construction, HasASecondStepThatReachesOverriddenFunctions) {
    Container container;
    container.Bind<TutorialScenario>().To<Scenario>();
    EXPECT_EQ(container.Get<Scenario>().Actions, "teach");
}

TEST(Construction, KeepsConstObjectsFromThoseWhoWouldChangeThem) {
    Container container;
    const Settings settings;
    container.BindInstance(settings).ToItself();
    container.Bind<Changes>().ToItself();
    // Asking for the const type gives the bound object itself, not a copy.
    EXPECT_EQ(&container.Get<const Settings>(), &settings);
    EXPECT_THROW(container.Get<Changes>(), std::runtime_error);
}
