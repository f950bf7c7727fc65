#include "engine/base/value.h"

#include <gtest/gtest.h>
#include <stdexcept>
#include <vector>

ENUM(TestWindow, None = 0, GemsShop = 150)
ENUM(TestAction, None = 0, Show = 150)

namespace {

struct IGroup {
    virtual ~IGroup() = default;
    virtual std::string Name() const = 0;
};
struct ITarget {
    virtual ~ITarget() = default;
    int Distance = 7;
};
struct Building : Living, virtual ITarget, IGroup {
    std::string Name() const override { return "bakery"; }
    using Living::EndLife;
};
struct Funnel {
    virtual ~Funnel() = default;
    int Step = 0;
};
struct ShopFunnel : Funnel {};

struct Reward {
    std::vector<int> Counts;
    bool operator==(const Reward&) const = default;
};
struct Opaque {
    std::string Text;
};
struct SmallOpaque {
    int Number;
};

} // namespace

TEST(CustomObject, AnswersOnlyForItsOwnType) {
    CustomObject window(TestWindow::GemsShop);
    EXPECT_TRUE(window.HasValue<TestWindow>());
    EXPECT_EQ(window.GetValue<TestWindow>(), TestWindow::GemsShop);
    int number = 5;
    EXPECT_FALSE(window.TryGetValue(number));
    EXPECT_EQ(number, 0);
    EXPECT_FALSE(window.HasValue<TestAction>());
    EXPECT_FALSE(CustomObject(150).HasValue<TestWindow>());
    EXPECT_FALSE(CustomObject(150).HasValue<float>());
    EXPECT_FALSE(CustomObject::Empty.HasValue<bool>());

    EXPECT_EQ(CustomObject("Аня").GetValue<std::string>(), "Аня");
    EXPECT_EQ(CustomObject(Reward{{1, 2}}).GetValue<Reward>().Counts.size(), 2u);
}

TEST(CustomObject, AnswersForTheInterfacesOfASceneObject) {
    Building building;
    IGroup* group = &building;
    CustomObject payload(group);
    EXPECT_EQ(payload.GetValue<IGroup*>()->Name(), "bakery");
    EXPECT_EQ(payload.GetValue<Building*>(), &building);
    EXPECT_EQ(payload.GetValue<const ITarget*>()->Distance, 7);
    EXPECT_EQ(payload.GetValue<Funnel*>(), nullptr);
    EXPECT_EQ(payload, CustomObject(Ref<Building>(&building)));

    building.EndLife();
    EXPECT_FALSE(payload.HasValue<IGroup*>());
    EXPECT_EQ(payload, CustomObject::Empty);
    Funnel funnel;
    EXPECT_THROW(CustomObject{&funnel}, std::logic_error);
}

TEST(CustomObject, SharesWhatOthersKeep) {
    auto funnel = std::make_shared<ShopFunnel>();
    CustomObject payload(funnel);
    payload.GetValue<std::shared_ptr<Funnel>>()->Step = 3;
    EXPECT_EQ(funnel->Step, 3);
    EXPECT_EQ(payload.GetValue<ShopFunnel>().Step, 3);

    CustomObject readOnly{std::shared_ptr<const Funnel>(funnel)};
    EXPECT_FALSE(readOnly.HasValue<Funnel*>());
    EXPECT_TRUE(readOnly.HasValue<std::shared_ptr<const ShopFunnel>>());
    EXPECT_EQ(CustomObject(std::shared_ptr<Funnel>()), CustomObject::Empty);
}

TEST(CustomObject, IsEqualByValue) {
    EXPECT_EQ(CustomObject(5), CustomObject(5));
    EXPECT_NE(CustomObject(5), CustomObject(6));
    EXPECT_NE(CustomObject(TestWindow::GemsShop), CustomObject(TestAction::Show));
    EXPECT_NE(CustomObject(0), CustomObject::Empty);
    EXPECT_EQ(CustomObject(Reward{{1}}), CustomObject(Reward{{1}}));
    CustomObject opaque(Opaque{"a"});
    EXPECT_EQ(opaque, CustomObject(opaque));
    EXPECT_NE(opaque, CustomObject(Opaque{"a"}));
    CustomObject smallOpaque(SmallOpaque{1});
    EXPECT_EQ(smallOpaque, CustomObject(smallOpaque));
    EXPECT_NE(smallOpaque, CustomObject(SmallOpaque{1}));
}

TEST(CustomObject, TellsWhatItHolds) {
    EXPECT_EQ(CustomObject(TestWindow::GemsShop).ToString(), "Type:TestWindow, value:GemsShop");
    EXPECT_EQ(CustomObject(Reward{}).ToString(), "Type:Reward, value:Reward");
    EXPECT_EQ(CustomObject().ToString(), "Empty");
}
