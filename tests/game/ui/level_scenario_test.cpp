#include "game/ui/level_screens/level_scenario.h"

#include "game/alternative_levels/town.h"
#include "game/analytics/funnel_model.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/shop_availability.h"
#include "game/events/cookies/window.h"
#include "game/frame/time/application_pause.h"
#include "game/level/leave_level.h"
#include "game/level/level_feature.h"
#include "game/level/level_parameters.h"
#include "game/level/lose_conditions.h"
#include "game/ui/shared_windows/message_window.h"
#include "game/ui/shops/shop_window_models.h"
#include "tests/game/ui/scenario_stage.h"

using Window = WindowType;
using Action = WindowActionType;

namespace {

struct Level final : IKitchenCoreModelsInformer,
                     IWindowTypeCoreProvider,
                     IPauseAvailableProvider,
                     IKitchenLoseConditionStrategy,
                     IShopInitializationStateProvider,
                     ILeaveLevelController,
                     ILevelFeature {
    explicit Level(ToldStory& told) : Told(told) {}
    ToldStory& Told;
    bool CanPause = true, HasShop = true, IsOnline = false;
    Window FollowsLoss = Window::Undefined;
    Event<> ShopReady;
    Event<LoseCondition, Vector2> Lost;
    Event<LoseCondition> Restored;
    std::vector<LoseCondition> Conditions;

    KitchenLevelModel Model;

    const KitchenLevelModel* CurrentLevelModel() const override { return &Model; }
    const KitchenCookingModel* CurrentKitchenModel() const override { return nullptr; }
    KitchenNameType CurrentKitchenType() const override { return KitchenNameType::Pancakes; }
    IUserDishwareProvider* UserDishwareProvider() const override { return nullptr; }
    const IWindowTypeCoreProvider& WindowTypeCoreProvider() const override { return *this; }
    Window WinWindowType() const override { return Window::WinWindow; }
    Window RepeatWindowType() const override { return Window::RepeatWindow; }
    const ILevelParametersProvider& LevelParametersProvider() const override { throw std::logic_error("not asked"); }
    bool PauseAvailable() const override { return CanPause; }
    void SetPauseAvailable(bool) override {}
    Event<LoseCondition, Vector2>& OnLoseCondition() override { return Lost; }
    Event<LoseCondition>& OnRestore() override { return Restored; }
    LoseCondition CurrentLoseCondition() const override { return LoseCondition::SpoiledDish; }
    const std::vector<LoseCondition>& LoseConditions() override { return Conditions; }
    bool ConditionFulfilled() const override { return true; }
    void TryInvokeLoseCondition(LoseCondition, Vector2) override {}
    void Restore() override { Told.Add("restore"); }
    void RemoveRestriction() override { Told.Add("forgive"); }
    bool IsInitialized() const override { return HasShop; }
    bool HasConnection() const override { return IsOnline; }
    Event<>& OnInitialized() override { return ShopReady; }
    void OnWinLevel() override {}
    bool OnLoseLevel() override { return true; }
    void LoseAndLoadScene(SceneType scene) override { Told.Add("to" + NameOf(scene)); }
    Window AfterLoss() override { return FollowsLoss; }
};

struct LevelScenario : ScenarioStage {
    Level Game{Told};
    CookieJarWindowActions JarRows;
    AlternativeLevelsAdditionalWindowActionHandler RoadRows;

    LevelScenario() { Begin(); }
    void Begin() {
        ScenarioStage::Begin(std::make_unique<KitchenGameplayControlWindowScenario>(
            LevelScenarioServices{Game, Game, Game, Registry, Game, Game, {&Game}, {&JarRows, &RoadRows}}));
    }
};

} // namespace

TEST_F(LevelScenario, LeadsFromEachWindowToTheNext) {
    const CustomObject something(7), upgrade(SelectUpgradeModel{KitchenNameType::Pancakes});
    const CustomObject goesOn(false), wasLost(true);
    struct Row {
        std::vector<Window> Open; // over the kitchen; the last one reports
        Action Reports;
        CustomObject Payload;
        std::string Follows;
    };
    const std::vector<Row> rows = {
        {{}, Action::Pause, {}, "+Pause"},
        {{}, Action::BuyBooster, something, "+BuyBoosterWindow"},
        {{Window::Pause}, Action::ShowGemsShop, {}, "+GemsShop"},
        {{Window::Pause}, Action::CloseWindow, {}, "-Pause"},
        {{Window::Pause}, Action::OnAddWindowExitOnPause, {}, "-Pause ... +Exit"},
        {{Window::Pause}, Action::OnAddScenarioBuyBooster, something, "-Pause ... +BuyBoosterWindow"},
        {{Window::Exit}, Action::CloseWindow, {}, "-Exit ... +Pause"},
        {{Window::Exit}, Action::Restart, {}, "-Exit +RepeatWindow"},
        {{Window::Restriction}, Action::ShowGemsShop, {}, "+GemsShop"},
        {{Window::Restriction}, Action::CloseWindow, {}, "-Restriction +RepeatWindow"},
        {{Window::Restriction}, Action::CloseWindow, goesOn, "-Restriction"},
        {{Window::Restriction}, Action::CloseWindow, wasLost, "-Restriction restore forgive"},
        {{Window::RestrictionItemVewWindow},
         Action::OnAddedWindowRestriction,
         something,
         "-RestrictionItemVewWindow +Restriction"},
        {{Window::WinWindow}, Action::VideoAdNoVideo, something, "+MessageWindow"},
        {{Window::WinWindow}, Action::GetReward, something, "+RewardScreen"},
        {{Window::RepeatWindow}, Action::CloseWindow, {}, "-RepeatWindow"},
        {{Window::RepeatWindow}, Action::ShowUpgradeShop, something, "-RepeatWindow ... +UpgradeShopWindow"},
        {{Window::RepeatWindow}, Action::RestartOnBuyBooster, something, "-RepeatWindow ... +BuyBoosterWindow"},
        {{Window::AlternativeLevelRepeatWindow}, Action::CloseWindow, {}, "-AlternativeLevelRepeatWindow"},
        {{Window::AlternativeLevelRepeatWindow},
         Action::RestartOnBuyBooster,
         something,
         "-AlternativeLevelRepeatWindow ... +BuyBoosterWindow"},
        {{Window::BuyBoosterWindow}, Action::ShowGemsShop, {}, "+GemsShop"},
        {{Window::BuyBoosterWindow}, Action::CloseWindow, {}, "-BuyBoosterWindow"},
        {{Window::BuyBoosterWindow}, Action::BoosterWasBought, {}, "-BuyBoosterWindow"},
        {{Window::Restriction, Window::PurchaseSuccess},
         Action::CloseWindow,
         something,
         "-PurchaseSuccess +ShopRewardScreen"},
        {{Window::Pause, Window::PurchaseSuccess},
         Action::CloseWindow,
         something,
         "-PurchaseSuccess +ShopRewardScreen"},
        {{Window::ItemUpgradeWindow, Window::PurchaseSuccess},
         Action::CloseWindow,
         something,
         "-PurchaseSuccess +ShopRewardScreen"},
        {{Window::PurchaseSuccess}, Action::CloseWindow, something, "-PurchaseSuccess +ShopRewardScreen"},
        {{Window::ShopRewardScreen}, Action::CloseWindow, {}, "-ShopRewardScreen"},
        {{Window::PurchaseFail}, Action::CloseWindow, {}, "-PurchaseFail"},
        {{Window::GemsShop}, Action::CloseWindow, {}, "-GemsShop"},
        {{Window::GemsShop}, Action::ShowPurchaseSuccess, something, "-GemsShop +PurchaseSuccess"},
        {{Window::MessageWindow}, Action::CloseWindow, {}, "-MessageWindow"},
        {{Window::UpgradeShopWindow}, Action::ShowItemUpgradeWindow, upgrade, "+ItemUpgradeWindow"},
        {{Window::UpgradeShopWindow}, Action::ShowItemUpgradeWindow, {}, ""},
        {{Window::UpgradeShopWindow}, Action::OnBlockUpgradeClick, upgrade, "+UpgradeMessageWindow"},
        {{Window::UpgradeShopWindow, Window::ItemUpgradeWindow}, Action::CloseWindow, {}, "-ItemUpgradeWindow"},
        {{Window::UpgradeShopWindow, Window::ItemUpgradeWindow},
         Action::ItemUpgradeSuccessful,
         {},
         "-ItemUpgradeWindow refreshUpgradeShopWindow"},
        {{Window::ItemUpgradeWindow}, Action::ShowGemsShop, {}, "+GemsShop"},
        {{Window::UpgradeMessageWindow}, Action::CloseWindow, {}, "-UpgradeMessageWindow"},
        {{Window::UpgradeShopWindow}, Action::CloseWindow, {}, "-UpgradeShopWindow ... +RepeatWindow"},
        {{Window::UpgradeShopWindow}, Action::StartLevel, {}, "-UpgradeShopWindow ... +RepeatWindow"},
        {{Window::GetCookieJarRewardWindow}, Action::CloseWindow, {}, "-GetCookieJarRewardWindow"},
        {{Window::RewardScreen}, Action::CloseWindow, {}, "-RewardScreen"},
        {{Window::ChooseCustomizeWindow}, Action::CloseWindow, {}, "-ChooseCustomizeWindow"},
        {{Window::ChooseCustomizeWindow}, Action::ApplyCustomize, {}, ""},
        {{Window::ProofLevelLoseWindow}, Action::CloseWindow, {}, "-ProofLevelLoseWindow +RepeatWindow"},
        {{Window::AlternativeLevelSaveProgressWindow},
         Action::CloseWindow,
         {},
         "-AlternativeLevelSaveProgressWindow +AlternativeLevelDropProgressWindow"},
        {{Window::AlternativeLevelSaveProgressWindow},
         Action::RefillAndClose,
         {},
         "-AlternativeLevelSaveProgressWindow +RepeatWindow"},
        {{Window::AlternativeLevelSaveProgressWindow}, Action::ShowGemsShop, {}, "+GemsShop"},
        {{Window::AlternativeLevelDropProgressWindow},
         Action::CloseWindow,
         {},
         "-AlternativeLevelDropProgressWindow toAlternativeLevels"},
    };
    for (const Row& row : rows) {
        Begin();
        for (Window window : row.Open) Open(window, {});
        Window last = row.Open.empty() ? Window::KitchenGameplay : row.Open.back();
        EXPECT_EQ(After(last, row.Reports, row.Payload), row.Follows) << NameOf(last) << " " << NameOf(row.Reports);
    }
}

TEST_F(LevelScenario, DoesNotPauseWhatMayNotBePaused) {
    Game.CanPause = false;
    EXPECT_EQ(After(Window::KitchenGameplay, Action::Pause), "");
}

TEST_F(LevelScenario, ReturnsFromTheBoosterShopToWhereItWasEntered) {
    Open(Window::Pause, {});
    After(Window::Pause, Action::OnAddScenarioBuyBooster);
    EXPECT_EQ(After(Window::BuyBoosterWindow, Action::CloseWindow), "-BuyBoosterWindow ... +Pause");
    After(Window::Pause, Action::OnAddScenarioBuyBooster);
    EXPECT_EQ(After(Window::BuyBoosterWindow, Action::BoosterWasBought), "!BuyBoosterWindow +Pause") << "at once";
}

TEST_F(LevelScenario, AsksWhatALostLevelWasAbout) {
    auto leave = [this](LevelType type, Window followsLoss) {
        Game.Model.LevelType = type;
        Game.FollowsLoss = followsLoss;
        Open(Window::Restriction, {});
        return After(Window::Restriction, Action::CloseWindow);
    };
    EXPECT_EQ(leave(LevelType::Proof, Window::Undefined), "-Restriction +ProofLevelLoseWindow");
    EXPECT_EQ(leave(LevelType::Alternative, Window::AlternativeLevelSaveProgressWindow),
              "-Restriction +AlternativeLevelSaveProgressWindow")
        << "a feature has a word to say first";
    EXPECT_EQ(leave(LevelType::Alternative, Window::Undefined), "-Restriction +RepeatWindow");
    EXPECT_EQ(LastPayload, CustomObject(Window::Restriction)) << "the first loss has a lesson";
}

TEST_F(LevelScenario, WaitsWithTheGemsShopForAConnection) {
    auto opened = [this] { return LastPayload.GetValue<FunnelModel>().OpenFrom; };
    Game.HasShop = false;
    Open(Window::Pause, {});
    EXPECT_EQ(After(Window::Pause, Action::ShowGemsShop), "+MessageWindow");
    EXPECT_EQ(LastPayload, CustomObject(MessageWindowModel::NoInternet()));
    Told.Text.clear();
    Game.ShopReady();
    EXPECT_EQ(Told.Text, "-MessageWindow +GemsShop");
    EXPECT_EQ(opened(), AnalyticsEventType::OpenGemsShopFromTopBarCore);

    After(Window::GemsShop, Action::CloseWindow);
    Game.IsOnline = true;
    After(Window::Pause, Action::ShowGemsShop);
    EXPECT_EQ(LastPayload, CustomObject(MessageWindowModel::ShopIsClosed()));
    After(Window::MessageWindow, Action::CloseWindow);
    Told.Text.clear();
    Game.ShopReady();
    EXPECT_EQ(Told.Text, "") << "the player does not wait any more";

    Game.HasShop = true;
    Open(Window::AlternativeLevelSaveProgressWindow, {});
    After(Window::AlternativeLevelSaveProgressWindow, Action::ShowGemsShop);
    EXPECT_EQ(opened(), AnalyticsEventType::OpenGemsShopFromAlternativeSaveProgressWindow);
}
