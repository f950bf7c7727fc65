// The window of a won level, in the running game.
#include "engine/data/json.h"
#include "engine/ui/label.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/reward_window_model.h"
#include "game/economy/user_currency.h"
#include "game/level/earnings/level_money.h"
#include "game/level/win_conditions.h"
#include "game/offers/piggy_bank/piggy_bank.h"
#include "game/offers/piggy_bank/piggy_bank_config.h"
#include "game/running_level/level_win.h"
#include "game/ui/shared_windows/video_card.h"
#include "game/ui/windows/ui_manager.h"
#include "game/ui/windows/win_window_feature.h"
#include "game/ui/windows/window_controller_factory.h"
#include "tests/game/played_game.h"

namespace {

/// Two levels fill it.
PiggyBank& OpenSmallPiggyBank() {
    PiggyBankConfigModel config{.WorkingTime = 1000,
                                .GemsForNormalLevel = 5,
                                .GemsForHardLevel = 5,
                                .GemsForSuperHardLevel = 5,
                                .MinCountGems = 5,
                                .MaxCountGems = 10,
                                .PurchaseId = "piggy_bank"};
    Container& game = Application::Services();
    game.Get<Database>().Execute("UPDATE ConfigDatabaseModel SET Json = ? WHERE ConfigType = ?",
                                 {ToJson(config), ConfigType::PiggyBank});
    auto& bank = game.Get<PiggyBank>();
    bank.ActivatePiggyBank(0);
    return bank;
}

/// Whoever watches a video decides himself how it ends.
struct FakeVideos final : IVideoAdProvider {
    std::function<void()> Watched, Failed, Closed;

    bool IsAvailable() override { return true; }
    bool CanShow(VideoAdPlacements) override { return true; }
    void Show(std::function<void()> onReward, std::function<void()> onFailed, std::function<void()> onClosed,
              VideoAdPlacements) override {
        Watched = std::move(onReward), Failed = std::move(onFailed), Closed = std::move(onClosed);
    }
};

/// Has something to tell, then gems in a box, then more to tell.
struct ToldFeature final : IWinWindowFeature {
    std::string Told; // one after the other
    int Gems = 0;

    Step Tell(const char* what) {
        return [this, what](auto next) {
            Told += what;
            next();
        };
    }
    Steps StepsToLeave(IWinWindow& window) override {
        auto box = [this, &window](auto next) {
            RewardWindowModel model;
            model.Reward = RewardType::SimpleReward;
            model.IsFakeRewards = true;
            if (Gems) model.Rewards = {{ShopProductType::Gem, Gems}};
            window.ShowRewardWindow(model, std::move(next));
        };
        return {Tell("ice "), box, Tell("mark ")};
    }
};

struct FailingFeature final : IWinWindowFeature {
    void Show(IWinWindow&) override { throw std::runtime_error("show"); }
    Steps StepsToLeave(IWinWindow&) override { throw std::runtime_error("steps"); }
};

struct WinWindow : PlayedGame {
    static int Amount(CurrencyType currency) {
        return Services().Get<IUserCurrencyProvider>().GetCurrencyWallet(currency).Amount;
    }
    static std::string Counter(const std::string& name) {
        SceneObject* count = Seen("CoreTopPanel/" + name + "/Count");
        return count ? count->Find<Label>()->Text() : "";
    }
    static bool CanBeTapped(std::string_view button) {
        auto seen = ScreenReader::Find(button);
        return seen && seen->IsReachable && Seen(button)->Find<Button>()->IsInteractable();
    }
    void Win() {
        Get<IKitchenWinConditionStrategy>().Win();
        ASSERT_TRUE(PassUntil([] { return CanBeTapped("TapPanel/Tap"); }));
        Pass(3);
    }
    void GoOn() {
        Touch("TapPanel/Tap");
        ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta; }));
    }
};

} // namespace

TEST_F(WinWindow, ShowsHowEverythingComesGivesItOnceAndLeadsToTheTown) {
    Begin();
    PressPlay();
    for (int level : {5, 8}) {
        SCOPED_TRACE(level);
        EnterLevel(level);
        Services().Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, 50); // bought in the level
        int stars = Amount(CurrencyType::Stars), coins = Amount(CurrencyType::CoinsDistrict1);
        int gems = Amount(CurrencyType::Gems), prize = 0;
        for (const ShopProduct& product :
             Get<IKitchenCoreModelsInformer>().CurrentLevelModel()->MetaData.ShopProductReward)
            prize += product.Type == ShopProductType::Gem ? product.Count : 0;
        EXPECT_EQ(prize > 0, level == 8); // a challenge
        Get<IMoneyControllerProvider>().Get()->DishGiveToOrder(40);
        int earned = Get<IMoneyCountProvider>().TotalMoney();
        Win();
        EXPECT_EQ(Counter("Stars"), std::to_string(stars));
        EXPECT_EQ(Counter("Coins"), std::to_string(coins));
        EXPECT_EQ(Counter("Gems"), std::to_string(gems));
        Touch("TapPanel/Tap");
        EXPECT_TRUE(PassUntil([=] { return Counter("Coins") == std::to_string(coins + earned); }));
        EXPECT_EQ(Counter("Stars"), std::to_string(stars + 1));
        ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta; }));
        EXPECT_EQ(Amount(CurrencyType::Stars), stars + 1);
        EXPECT_EQ(Amount(CurrencyType::CoinsDistrict1), coins + earned);
        EXPECT_EQ(Amount(CurrencyType::Gems), gems + prize);
    }
}

TEST_F(WinWindow, PaysForOneVideoAndCanBeUsedAfterOneThatFailed) {
    FakeVideos videos;
    Services().Replace<EditorVideoAdProvider>(videos);
    Begin();
    Play(5);
    Get<IMoneyControllerProvider>().Get()->DishGiveToOrder(40);
    IMoneyCountProvider& money = Get<IMoneyCountProvider>();
    int bonus = money.TotalMoney() - money.MoneyForCombo();
    Win();
    int coins = Amount(CurrencyType::CoinsDistrict1);

    Touch("Bottom/Video");
    EXPECT_FALSE(CanBeTapped("TapPanel/Tap"));
    videos.Failed();
    videos.Closed();
    Pass(1);
    Touch("MessageWindow/Ok");
    Pass(1);
    EXPECT_TRUE(CanBeTapped("TapPanel/Tap"));
    EXPECT_EQ(Amount(CurrencyType::CoinsDistrict1), coins);

    Touch("Bottom/Video");
    for (int i = 0; i < 2; i++) videos.Watched(); // as some services do
    videos.Closed();
    Pass(2);
    EXPECT_EQ(Amount(CurrencyType::CoinsDistrict1), coins + bonus);
    EXPECT_EQ(Seen("Others/Coins/Count")->Find<Label>()->Text(), std::to_string(2 * bonus));
    EXPECT_FALSE(Seen("Bottom/Video"));
    GoOn();
    EXPECT_EQ(Amount(CurrencyType::CoinsDistrict1), coins + bonus);
}

TEST_F(WinWindow, ShowsOneThingAfterTheOtherWhateverCannotBeOpened) {
    ToldFeature feature;
    Services().BindInstance(feature).ToAll();
    Begin();
    PiggyBank& bank = OpenSmallPiggyBank();
    PressPlay();
    for (int gems : {5, 10, 10}) {
        SCOPED_TRACE(gems);
        bool isShown = !bank.DontShowCollectEffect();
        feature.Gems = gems == 5 ? 7 : 0; // later there is nothing for the box
        bool boxWasSeen = false;
        EnterLevel(5);
        feature.Told.clear();
        Win();
        EXPECT_EQ(bank.CurrentGemsCount(), gems);
        Touch("TapPanel/Tap");
        EXPECT_EQ(PassUntil([&] {
                      boxWasSeen = Tap("RewardScreen/Tap") || boxWasSeen;
                      return Seen("PiggyBank/Pig") || CurrentScene() == SceneType::Meta;
                  }) &&
                      CurrentScene() == SceneType::Core,
                  isShown);
        EXPECT_EQ(boxWasSeen, feature.Gems > 0);
        EXPECT_EQ(feature.Told, "ice mark ");
        ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta; }));
        EXPECT_EQ(bank.DontShowCollectEffect(), gems == bank.GetMaxCountGems());
    }
}

TEST_F(WinWindow, KeepsThePlayerFromNothingWhenAFeatureFails) {
    Services().Bind<FailingFeature>().ToAll();
    Begin();
    Play(8); // a challenge
    int gems = Amount(CurrencyType::Gems);
    Win();
    EXPECT_TRUE(Seen("Rewards/ProofLevel/Row")); // the next one is asked all the same
    EXPECT_GT(Amount(CurrencyType::Gems), gems);
    GoOn();
}
