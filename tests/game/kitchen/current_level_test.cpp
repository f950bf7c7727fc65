// What is played next, and what the player finds there.
#include "game/content/config/kitchen_cooking_model.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/scenes/load_scene.h"
#include "game/kitchen/dishes/dishware_composite.h"
#include "game/level/level_progress.h"
#include "game/level/upgrades/new_dishware.h"
#include "game/level/upgrades/user_dishware.h"
#include "tests/game/played_game.h"

namespace {

struct CurrentLevel : PlayedGame {
    void Play(int level) {
        auto& progress = Services().Get<IDistrictLevelProgressProvider>();
        DistrictLevelProgressModel& city = progress.GetUserProgress(DistrictType::CookingCity);
        city.MaxAvailableLevel = level;
        progress.SaveProgress(city);
        Services().Get<ILoadScreenPresenter>().LoadScene(SceneType::Core, KitchenNameType::None);
        PassUntilThereIsAScene();
    }
    static IKitchenCoreModelsInformer& Informer() { return Services().Get<IKitchenCoreModelsInformer>(); }
    /// Its grades before and now, "1-1"; empty when it does not stand there.
    static std::string Grades(KitchenDishware dishware, DishwareCommandType type) {
        const KitchenDishwareModel* appliance = Informer().CurrentKitchenModel()->Dishware.Find(dishware);
        const DishwareCommandModel* command = appliance ? appliance->FindCommand(type) : nullptr;
        if (!command) return "";
        return fmt::format("{}-{}", command->CurrentQualityGrade->PrevGrade, command->CurrentQualityGrade->Grade);
    }
};

} // namespace

TEST_F(CurrentLevel, BringsItsAppliances) {
    constexpr auto Pan = KitchenDishware::PanPancakes, Berries = KitchenDishware::BowlBerriesPancakes;
    constexpr auto Cooking = DishwareCommandType::Cooking, Source = DishwareCommandType::Source;
    BeginToPlay();
    EXPECT_EQ(Informer().CurrentLevelModel()->LevelNumber, "1");
    EXPECT_EQ(Grades(Pan, Cooking), "1-1");
    EXPECT_EQ(Grades(Berries, Source), "");

    const KitchenCookingModel* former = Informer().CurrentKitchenModel();
    Play(5);
    EXPECT_EQ(Informer().CurrentLevelModel()->LevelNumber, "5");
    EXPECT_NE(Informer().CurrentKitchenModel(), former);
    EXPECT_EQ(Grades(Pan, Cooking), "1-1");
    EXPECT_EQ(Grades(Berries, Source), "0-1"); // is to be shown first
    auto& owned = Services().Get<IMainUserDishwareProvider>();
    const NewDishwareTutorialInfo* told = owned.NewDishwareTutorialInfo();
    ASSERT_TRUE(told);
    // Whoever looks into the upgrade shop before the level is told all the same.
    Services().Get<IUpgradeShopNewDishwareInformer>().Clear();
    owned.Update(Informer().CurrentLevelModel());
    EXPECT_EQ(owned.NewDishwareTutorialInfo(), told);

    PassUntilThePlayerCooks();

    // What was bought stays.
    UserNewDishwareDataModel& row = owned.GetDishwareCommandData(Pan, Cooking);
    row.NewGrade = 3;
    owned.SaveDishwareCommand(row);
    Restart();
    ASSERT_TRUE(PassUntil([] { return Seen("Buttons/Play"); }));
    EXPECT_EQ(Grades(Pan, Cooking), "1-3");
    EXPECT_EQ(Grades(Berries, Source), "1-1"); // it has been shown
}

TEST_F(CurrentLevel, LeadsToTheTownWhenItsRestaurantMakesNoSense) {
    BeginToPlay();
    Services().Get<Database>().Execute(
        "UPDATE KitchenCookingDatabaseModel SET JSON = replace(JSON, '\"OutRules\"', '\"\"')");
    Play(5);
    EXPECT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta && Seen("MetagameMainWindow/Play"); }));
}

TEST_F(CurrentLevel, StaysWhenTheNextSceneCannotBeRead) {
    BeginToPlay();
    Scenes::Define(static_cast<int>(SceneType::Meta), {"scenes/nowhere", {}});
    const KitchenCookingModel* kitchen = Informer().CurrentKitchenModel();
    auto& juice = Scenes::Services()->Get<IDishwareControllersProvider>().CompositeControllers().back();
    KitchenDishware name = juice->Dishware();
    for (int i = 0; i < 2; i++) {
        Services().Get<ILoadScreenPresenter>().LoadScene(SceneType::Meta, KitchenNameType::None);
        PassUntilThereIsAScene();
    }
    EXPECT_EQ(CurrentScene(), SceneType::Core);
    EXPECT_NE(Informer().CurrentKitchenModel(), kitchen);
    EXPECT_EQ(juice->DishwareControllers().front()->CurrentDishwareModel().Dishware, name);
}
