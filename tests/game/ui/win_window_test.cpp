// The window of a won level, in the running game.
#include "engine/scene/component_class.h"
#include "engine/scene/templates.h"
#include "engine/ui/label.h"
#include "game/analytics/level_window_analytics.h"
#include "game/assembly/null_forms/features.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/user_currency.h"
#include "game/events/game_event_facade.h"
#include "game/events/win_features.h"
#include "game/level/level_money.h"
#include "game/level/level_win.h"
#include "game/level/win_conditions.h"
#include "game/ui/shops/video_card.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/ui_manager.h"
#include "game/ui/windows/window_controller_factory.h"
#include "tests/game/played_game.h"

static std::string told; // what the window has shown, one after the other
static void Tell(const std::string& what, const std::function<void()>& callback) {
    told += what + " ";
    callback();
}

static int gemsInTheIce = 1;
class ToldIceCream final : public IceCreamWinView {
public:
    void Init(IRunningEventsStrategyProvider&, ISoundProvider&) override {}
    bool IsRunning() const override { return true; }
    std::vector<ShopProduct> Rewards() const override {
        if (gemsInTheIce) return {{ShopProductType::Gem, gemsInTheIce}};
        return _asked++ ? std::vector<ShopProduct>() : std::vector{ShopProduct{ShopProductType::Gem, 1}};
    }
    UiRect& GiftTransform() const override { return UiRect::Of(Object()); }
    void ShowAnimated(std::function<void()> callback) override { Tell("ice", callback); }
    void Describe(auto&) {}
    void ShowCheckMark(std::function<void()> callback) override { Tell("mark", callback); }

private:
    mutable int _asked = 0; // without gems, they are gone when they shall be shown
};
COMPONENT(ToldIceCream)

namespace {

struct FakeEvent final : IGameEventExecutionStrategy, ICascadingEventProgressAdapter {
    GameEventState Now = GameEventState::Working;
    std::vector<ShopProduct> Saved;
    bool IsLastStageDone = false, IsStageBeforeDone = false, IsPaid = false;

    GameEventState State() const override { return Now; }
    GameEventType EventName() const override { return GameEventType::None; }
    const IGameEventProgress& EventProgress() const override { return *this; }
    bool TryPayStage() override { return !std::exchange(IsPaid, true); }
    int GetCurrentStageProgress(GameEventTarget) const override { return 0; }
    std::vector<ShopProduct> GetCurrentSavedRewards() const override { return Saved; }
    int CurrentStageIndex() const override { return 2; }
    bool IsCurrentStageCompleted() const override { return IsLastStageDone; }
    bool CompleteStageAtLastGame() const override { return IsStageBeforeDone; }
    /// 1 gem for the first stage, 10 for the second one, 100 for the third one.
    std::vector<ShopProduct> GetStageRewards(int stage) const override {
        return {{ShopProductType::Gem, stage == 0 ? 1 : stage == 1 ? 10 : 100}};
    }
};

struct FakeEvents final : IRunningEventsStrategyProvider, ICascadingEventAnalyticsEventObserver {
    std::map<GameEventType, FakeEvent> Running;

    std::vector<IGameEventExecutionStrategy*> GetRunningStrategies() override { return {}; }
    IGameEventExecutionStrategy* GetGameEventStrategy(GameEventType type) override {
        auto found = Running.find(type);
        return found == Running.end() ? nullptr : &found->second;
    }
    void SendGiftReceived(const std::vector<ShopProduct>&) override {}
    /// As they do it themselves.
    void Install(Container& game) {
        game.BindInstance(*this).ToAll();
        game.Bind<IceCreamWinFeature>().ToAll();
        game.Bind<CascadingWinFeature>().ToAll();
    }
};

struct FakePiggyBank final : IPiggyBankModel,
                             IPiggyBankLoader,
                             IPiggyBankInspector,
                             IPiggyBankInformer,
                             IPiggyBankApplier,
                             INullForm {
    int Gems = 0;
    bool IsSilent = false;

    void CollectGems(LevelDifficulty difficulty) override {
        Gems = std::min(Gems + GetCollectGemsCount(difficulty), GetMaxCountGems());
    }
    bool DontShowCollectEffect() const override { return IsSilent; }
    void SetDontShowCollectEffect(bool dontShow) override { IsSilent = dontShow; }
    int CurrentGemsCount() const override { return Gems; }
    bool IsActive() const override { return true; }
    DateTime EndDate() const override { return {}; }
    int PiggyBankBuyCount() const override { return 0; }
    int CurrentGems() override { return Gems; }
    int GetCollectGemsCount(LevelDifficulty) override { return 5; }
    bool PromoWasShow() const override { return true; }
    void SetPromoWasShow(bool) override {}
    bool MainWindowWasShowMin() const override { return true; }
    void SetMainWindowWasShowMin(bool) override {}
    bool MainWindowWasShowMax() const override { return true; }
    void SetMainWindowWasShowMax(bool) override {}
    void Save(IPiggyBankModel&) override {}
    bool IsPiggyBankUnlock() override { return true; }
    bool IsPiggyBankActive() override { return true; }
    int GetMinCountGems() override { return 5; }
    int GetMaxCountGems() override { return 10; }
};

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

/// There is a view for the ice cream, too.
struct PiecesWithIceCream final : IPrefabFactory {
    explicit PiecesWithIceCream(IPrefabTypeResourcesProvider& resources) : Others(resources) {}
    SceneObject* CreateSceneObject(PrefabType type, SceneObject* parent) override {
        if (type != PrefabType::IceCreamWinWindowIcon) return Others.CreateSceneObject(type, parent);
        SceneObject& made = parent->Scene()->Make("IceCream", parent);
        made.Add<ToldIceCream>();
        return &made;
    }
    PrefabFactory Others;
};

struct FailingFeature final : IWinWindowFeature {
    void Show(IWinWindow&) override { throw std::runtime_error("show"); }
    void GiveRewards() override { throw std::runtime_error("rewards"); }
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

TEST_F(WinWindow, GivesTheRewardsOfEachStageOfAnEventOnce) {
    struct Case {
        GameEventType Type;
        GameEventState State;
        bool HasReward, IsLastStageDone;
        int Gems;
    };
    using enum GameEventState;
    constexpr auto IceCream = GameEventType::IceCream, Cascading = GameEventType::CascadingEvent;
    FakeEvents events;
    events.Install(Services());
    Begin();
    Play(5);
    for (const Case& one : std::initializer_list<Case>{{IceCream, Working, true, false, 7},
                                                       {IceCream, WaitComplete, true, false, 7},
                                                       {IceCream, Completed, true, false, 0},
                                                       {IceCream, WaitInit, true, false, 0},
                                                       {IceCream, Working, false, false, 0},
                                                       {Cascading, Working, true, false, 10},
                                                       {Cascading, WaitComplete, false, true, 100},
                                                       {Cascading, Working, false, false, 0},
                                                       {Cascading, Completed, true, true, 0},
                                                       {Cascading, None, true, true, 0}}) {
        SCOPED_TRACE(NameOf(one.Type) + " " + NameOf(one.State));
        events.Running.clear();
        FakeEvent& event = events.Running[one.Type];
        event.Now = one.State;
        event.IsStageBeforeDone = one.HasReward;
        event.IsLastStageDone = one.IsLastStageDone;
        if (one.HasReward) event.Saved = {{ShopProductType::Gem, 7}};
        int gems = Amount(CurrencyType::Gems);
        for (int win = 0; win < 2; win++) {
            Get<IUIManager>().AddWindow(WindowType::WinWindow, {});
            EXPECT_EQ(Amount(CurrencyType::Gems), gems + one.Gems);
            Get<IWindowControllerProvider>().GetController(WindowType::WinWindow)->InstantClose();
            Pass(0.5f);
        }
    }
}

TEST_F(WinWindow, ShowsOneThingAfterTheOtherWhateverCannotBeOpened) {
    FakePiggyBank bank;
    FakeEvents events;
    events.Running[GameEventType::IceCream];
    Services().Replace<NullPiggyBank>(bank);
    events.Install(Services());
    Services().Replace<PrefabFactory, PiecesWithIceCream>();
    Begin();
    PressPlay();
    for (int gems : {5, 10, 10}) {
        SCOPED_TRACE(gems);
        bool isShown = !bank.IsSilent;
        gemsInTheIce = gems == 5 ? 7 : 0; // once in a box; later there is nothing for the box
        bool boxWasSeen = false;
        EnterLevel(5);
        auto& window = const_cast<SceneObject&>(*Templates::Get("windows/win"));
        auto bind = [](std::string_view, std::vector<GameEventWinWindowBinding>& views) {
            views = {{GameEventType::IceCream, PrefabType::IceCreamWinWindowIcon}};
        };
        window.FindBelow<GameEventWinWindowComposite>(true)->Describe(bind);
        told.clear();
        Win();
        EXPECT_EQ(bank.Gems, gems);
        Touch("TapPanel/Tap");
        EXPECT_EQ(PassUntil([&] {
                      boxWasSeen = Tap("RewardScreen/Tap") || boxWasSeen;
                      return Seen("PiggyBank/Pig") || CurrentScene() == SceneType::Meta;
                  }) &&
                      CurrentScene() == SceneType::Core,
                  isShown);
        EXPECT_EQ(boxWasSeen, gemsInTheIce > 0);
        EXPECT_EQ(told, "ice mark ");
        ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta; }));
        EXPECT_EQ(bank.IsSilent, gems == bank.GetMaxCountGems());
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
