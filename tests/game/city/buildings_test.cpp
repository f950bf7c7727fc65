#include "engine/data/database.h"
#include "engine/scene/camera.h"
#include "game/city/buildings/bonus_bubbles.h"
#include "game/city/buildings/building_styles.h"
#include "game/city/buildings/customize_group.h"
#include "game/city/buildings/restaurant_position.h"
#include "game/city/buildings/state_tile_visitor.h"
#include "game/city/buildings/user_state_group_progress.h"
#include "game/city/map/meta_game_map.h"
#include "game/economy/user_currency.h"
#include "game/quests/quest_progress.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

/// A new player's town.
struct Buildings : PlayedGame, Living {
    HeardLog Lines;
    std::vector<std::string> Completed;

    void SetUp() override {
        Begin();
        PressPlay();
        EnterTown();
    }
    void EnterTown() {
        PlayedGame::EnterTown();
        Get<IStateTileVisitor>().OnChangeStateComplete().Subscribe(
            this, [this](const std::string& name) { Completed.push_back(name); });
        Lines.Taken();
    }
    /// As he finds it when he comes back another time.
    void Return() {
        Restart();
        PressPlay();
        EnterTown();
    }
    static CustomizeStateGroupFacade& Building(const std::string& name) {
        return *Get<CustomizeGroupProvider>().Find(name);
    }
    void Change(const std::string& name, int state) {
        Completed.clear();
        Get<IStateTileVisitor>().ChangeState(name, state);
        Get<IUserStateGroupProgressFacade>().Save();
        ASSERT_TRUE(PassUntil([&] { return std::ranges::find(Completed, name) != Completed.end(); }));
    }
    static std::string SavedBuildings() {
        DatabaseReader rows =
            Services().Get<Database>().Select("SELECT Json FROM UserGameDataModel WHERE UserDataType = 300");
        return rows.Next() ? rows.Value(0).AsText() : "";
    }
    static int Coins() {
        return Services().Get<IUserCurrencyProvider>().GetCurrencyCount(CurrencyType::CoinsDistrict1);
    }
};

/// Its picture, or "" when there is none.
std::string PictureOf(CustomizeStateGroupFacade& building) {
    auto* sprite = building.Tiles().at(0).Transform->Find<Sprite>();
    return sprite && sprite->Picture() ? sprite->Picture()->Name : "";
}

} // namespace

TEST_F(Buildings, StandAsTheStoryHasLeftThem) {
    struct Case {
        std::string Name;
        int State, Shown; // asked for, and seen
        std::string Picture;
        bool CanCustomize;
    };
    const std::vector<Case> cases = {{"Bakery", 0, 0, "city/buildings/Bakery-0", false}, // nobody has touched it
                                     {"School", 1, 1, "city/buildings/School-1", false},
                                     {"TownHall", 2, 2, "city/buildings/TownHall-2", false}, // one look only
                                     {"Cinema", 1, 1, "city/buildings/Cinema-1", false},
                                     {"Carousel", 2, 2, "city/buildings/Carousel-2-Default", true},
                                     {"BakeryFence", 1, 1, "", false}};
    for (const Case& one : cases)
        if (one.State > 0) Change(one.Name, one.State);
    for (bool isNextVisit : {false, true}) {
        if (isNextVisit) Return();
        for (const Case& one : cases) {
            SCOPED_TRACE(one.Name + (isNextVisit ? ", later" : ""));
            CustomizeStateGroupFacade& building = Building(one.Name);
            EXPECT_EQ(building.CurrentState(), one.Shown);
            EXPECT_EQ(PictureOf(building), one.Picture);
            EXPECT_EQ(building.CanCustomize, one.CanCustomize);
            EXPECT_EQ(building.Tiles().size(), 1u);
            EXPECT_EQ(building.Tiles()[0].Transform->LocalScale(), Vector2(1, 1));
        }
    }
    EXPECT_EQ(Lines.Count("Error"), 0);
}

TEST_F(Buildings, AnswerEachWishToChangeThem) {
    auto& visitor = Get<IStateTileVisitor>();
    for (const char* nothingToDo : {"Palace", "Bakery"}) {
        visitor.ChangeState(nothingToDo, 0);
        EXPECT_EQ(Completed, std::vector<std::string>{nothingToDo}); // within the call
        Completed.clear();
    }
    visitor.ChangeState("", 1);
    EXPECT_TRUE(Completed.empty());
    EXPECT_EQ(Lines.Count("Error"), 3);
    EXPECT_EQ(SavedBuildings().find("Palace"), std::string::npos);

    // The story goes on before the house stands: the latest wish counts, and all are answered by one word.
    visitor.ChangeState("Bakery", 1);
    Pass(0.3f);
    visitor.ChangeState("Bakery", 2);
    visitor.ChangeState("Bakery", 2);
    EXPECT_TRUE(Completed.empty());
    Pass(6);
    EXPECT_EQ(Completed, std::vector<std::string>{"Bakery"});
    EXPECT_EQ(Building("Bakery").CurrentState(), 2);
    visitor.ChangeState("Bakery", 99); // it has no such state
    Pass(6);
    EXPECT_EQ(Get<IUserStateGroupProgressFacade>().GetProgress("Bakery").State, 2);
}

TEST_F(Buildings, OpenTheWaysThatTheyBlocked) {
    const IsometricCellCoordinate rubbish{23, 50};
    auto isWalkable = [&] { return Get<MetaGameMap>()[rubbish].IsWalkable; };
    EXPECT_FALSE(isWalkable());
    Change("PancakesRubbish", 1);
    EXPECT_TRUE(isWalkable());
    Return();
    EXPECT_TRUE(isWalkable());
}

TEST_F(Buildings, KeepOnlyTheStyleThatIsApplied) {
    Change("Cinema", 2);
    auto& visitor = Get<CustomizeGroupVIewChangeVisitor>();
    std::string before = SavedBuildings();
    struct Case {
        std::string Does;
        std::function<void()> Step;
        std::string Picture;
        bool IsSaved;
    };
    for (const Case& one : std::vector<Case>{
             {"tries on", [&] { visitor.SelectStyle({"Cinema", CustomizeStyle::Gold}, false); }, "Cinema-2-Gold",
              false},
             {"another one", [&] { visitor.SelectStyle({"Cinema", CustomizeStyle::Blue}, false); }, "Cinema-2-Blue",
              false},
             {"goes back", [&] { visitor.SelectStyle({"Cinema", CustomizeStyle::Default}, true); }, "Cinema-2-Default",
              false},
             {"keeps", [&] { visitor.ApplyStyle({"Cinema", CustomizeStyle::Gold}); }, "Cinema-2-Gold", true}}) {
        SCOPED_TRACE(one.Does);
        one.Step();
        EXPECT_EQ(PictureOf(Building("Cinema")), "city/buildings/" + one.Picture);
        EXPECT_EQ(SavedBuildings() != before, one.IsSaved);
    }
    EXPECT_THROW(visitor.ApplyStyle({"Palace", CustomizeStyle::Gold}), std::invalid_argument);
    Return();
    EXPECT_EQ(PictureOf(Building("Cinema")), "city/buildings/Cinema-2-Gold");
    Change("Cinema", 1); // whatever changes begins in its usual look
    EXPECT_EQ(Building("Cinema").CustomizeStyle(), CustomizeStyle::Default);
}

TEST_F(Buildings, PayTheirBubblesOnceAtEachVisit) {
    Change("Cinema", 2);
    Get<CustomizeGroupVIewChangeVisitor>().ApplyStyle({"Cinema", CustomizeStyle::Gold});
    auto& progress = Get<IUserStateGroupProgressFacade>();
    EXPECT_FALSE(progress.IsGetBonusFirstTime("Cinema", CustomizeStyle::Gold));
    int coins = Coins();
    auto& bubbles = Get<GetBonusBubblesController>();
    bubbles.AddBubbleToScene(Building("Cinema")); // it has one already
    EXPECT_TRUE(bubbles.GiveBonusOnGroupTap(Building("Cinema")));
    EXPECT_FALSE(bubbles.GiveBonusOnGroupTap(Building("Cinema")));
    EXPECT_EQ(Coins(), coins + 3);
    EXPECT_TRUE(progress.IsGetBonusFirstTime("Cinema", CustomizeStyle::Gold));
    EXPECT_NE(SavedBuildings().find(R"("AlreadyGetFirstBonus":[0,1])"), std::string::npos);
    Clock.SetDate(DateTime(2026, 5, 1, 23, 59));
    Return();
    Pass(1);
    EXPECT_TRUE(Get<GetBonusBubblesController>().CheckBubbleClick(Building("Cinema").BubblePosition + Vector2{0, 1}));
    EXPECT_EQ(Coins(), coins + 6);
    Pass(60); // it is past midnight
    EXPECT_TRUE(Get<GetBonusBubblesController>().GiveBonusOnGroupTap(Building("Cinema")));
}

TEST(RestaurantPositions, FollowTheStory) {
    struct Quests final : IQuestProgressProvider {
        QuestProgressModel Done, Begun;
        Quests() { Done.Completed = true; }
        const QuestProgressModel* GetProgress(const std::string& quest, bool) override {
            return quest == "done" ? &Done : quest == "begun" ? &Begun : nullptr;
        }
        Progress GetProgressByChapter(const std::string&, bool) override { return {}; }
        Progress GetUncheckedQuests(const std::string&) override { return {}; }
        Progress GetUncompletedQuests() override { return {}; }
    } quests;
    using Type = QuestConditionType;
    struct Case {
        std::vector<QuestCondition> Conditions;
        bool IsFulfilled;
    };
    for (const Case& one : std::vector<Case>{{{}, true},
                                             {{{"done", Type::ShouldFinished}}, true},
                                             {{{"begun", Type::ShouldFinished}}, false},
                                             {{{"new", Type::ShouldFinished}}, false},
                                             {{{"done", Type::NotStart}}, false},
                                             {{{"begun", Type::NotStart}}, true},
                                             {{{"new", Type::NotStart}}, true},
                                             {{{"done", Type::ShouldFinished}, {"done", Type::NotStart}}, false}}) {
        RestaurantPositionsConfigComposite config;
        config.Default = {1, 1};
        config.AllConfigs = {{KitchenNameType::Hawaii, {2, 2}, one.Conditions}, {KitchenNameType::Hawaii, {3, 3}, {}}};
        RestaurantPositionProvider provider(config, quests);
        EXPECT_EQ(provider.GetPosition(KitchenNameType::Hawaii), one.IsFulfilled ? Vector2(2, 2) : Vector2(3, 3));
        HeardLog lines;
        EXPECT_EQ(provider.GetPosition(KitchenNameType::Burgers), Vector2(1, 1));
        EXPECT_EQ(lines.Count("Camera position for kitchen Burgers not found!"), 1);
    }
}
