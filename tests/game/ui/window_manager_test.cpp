#include "game/ui/windows/ui_manager.h"

#include "engine/base/frame_clock.h"
#include "engine/base/tasks.h"
#include "game/frame/time/application_pause.h"
#include "game/frame/time/update_manager.h"
#include "game/running_level/level_end.h"
#include "game/ui/windows/fade_panel.h"
#include "game/ui/windows/top_panel_proxy.h"
#include "game/ui/windows/ui_manager_actions.h"
#include "game/ui/windows/ui_manager_proxy.h"
#include "game/ui/windows/window_builder.h"
#include "game/ui/windows/window_controller_factory.h"
#include "game/ui/windows/window_scenario.h"
#include "tests/game/heard_log.h"

#include <gtest/gtest.h>

namespace {

/// What has happened, told in words.
struct Story {
    std::string Text;
    void Add(const std::string& word) { Text += (Text.empty() ? "" : " ") + word; }
    std::string Taken() { return std::exchange(Text, ""); }
};

class FakeWindow final : public IWindowController, public Living {
public:
    FakeWindow(WindowType type, Story& story) : _type(type), _story(story) {}
    std::function<void()> OnShow, OnEnd;

    Event<const WindowActionArgs&>& ActionDone() override { return _actionDone; }
    Event<IWindowController&>& Closed() override { return _closed; }
    bool IsClosed() const override { return _isClosed; }
    WindowType Type() const override { return _type; }
    WindowFadeLevel FadeLevel() const override { return WindowFadeLevel::Normal; }
    IAnimatedWindowElementsHandler* Anims() const override { return nullptr; }
    bool IsVisible() const override { return _isVisible; }
    SceneObject* WindowObject() const override { return nullptr; }
    int Order() const override { return _order; }
    void SetOrder(int order) override { _order = order; }
    std::vector<Ref<IWindowController>>& HiddenWindows() override { return _hidden; }
    void SendActionView(WindowActionType, const CustomObject&) override {}
    void CallAction(const WindowActionArgs& args) override { _actionDone(args); }
    void Show() override {
        _isVisible = true;
        Tell("+");
        if (OnShow) OnShow();
    }
    void Hide() override {
        _isVisible = false;
        Tell("-");
    }
    void Block(WindowType) override { Tell("block "); }
    void Unblock() override { Tell("free "); }
    void Close() override {
        if (!std::exchange(_isClosed, true)) _closed(*this);
    }
    void InstantClose() override { Close(); }
    void OnClose() override {
        Tell("end ");
        if (OnEnd) OnEnd();
    }

private:
    void Tell(const char* what) { _story.Add(what + NameOf(_type)); }

    WindowType _type;
    Story& _story;
    Event<const WindowActionArgs&> _actionDone;
    Event<IWindowController&> _closed;
    bool _isClosed = false, _isVisible = false;
    int _order = 0;
    std::vector<Ref<IWindowController>> _hidden;
};

struct FakeBuilder final : IWindowBuilder {
    Story& Told;
    IWindowControllerProvider& Registry;
    std::vector<std::unique_ptr<FakeWindow>> Windows;
    std::map<WindowType, std::function<void(FakeWindow&)>> WhileMade;

    FakeBuilder(Story& told, IWindowControllerProvider& registry) : Told(told), Registry(registry) {}
    IWindowController* Create(WindowType type, int, const CustomObject&) override {
        if (type == WindowType::PiggyBankInfoWindow) return nullptr;
        if (type == WindowType::PurchaseFail) throw std::runtime_error("broken window");
        FakeWindow& window = *Windows.emplace_back(std::make_unique<FakeWindow>(type, Told));
        Registry.RegisterController(window);
        if (auto call = WhileMade.find(type); call != WhileMade.end()) call->second(window);
        return &window;
    }
    void Destroy(IWindowController& controller) override { Told.Add("destroy " + NameOf(controller.Type())); }
};

struct FakeFade final : IFadePanelProvider, IFadePanelView {
    int Order = 0;
    IFadePanelView* GetCurrentView() override { return this; }
    void SetOrder(int order, WindowFadeLevel) override { Order = order; }
};

class FakeScenario final : public WindowScenario {
public:
    FakeScenario(WindowScenarioType type, IWindowControllerProvider& windows, Story& story)
        : WindowScenario(type, windows), _story(story) {}
    void Execute(const CustomObject&) override {
        if (Type() == WindowScenarioType::ComboTutorial) throw std::runtime_error("broken scenario");
        if (Type() == WindowScenarioType::DailyProgress) OnCompleted(); // has nothing to do
        Enter("runs");
    }
    void Resume(const CustomObject& data) override {
        Enter(data.HasValue<int>() ? "resumes with a result" : "resumes");
    }
    void BlockBy(WindowScenarioType) override {}
    void UnblockBy(WindowScenarioType) override {}
    using WindowScenario::OnAddWindow;
    using WindowScenario::OnAddWindowWithDelay;
    using WindowScenario::OnCompleted;

protected:
    void InitializeActions() override {
        for (WindowType type : ValuesOf<WindowType>())
            AddAction(type, WindowActionType::CloseWindow, [this] { CloseCurrentWindow(); });
        for (WindowType shop : {WindowType::GemsShop, WindowType::RewardScreen})
            AddAction(shop, WindowActionType::Buy, [this] { _story.Add(NameOf(Type()) + " sells"); });
    }

private:
    void Enter(const char* how) {
        UpdateState(WindowScenarioState::InProgress);
        _story.Add(NameOf(Type()) + " " + how);
    }
    Story& _story;
};

struct FakeScenarios final : IWindowScenarioFactory {
    Story& Told;
    IWindowControllerProvider& Windows;
    std::vector<FakeScenario*> Made;

    FakeScenarios(Story& told, IWindowControllerProvider& windows) : Told(told), Windows(windows) {}
    std::unique_ptr<IWindowScenario> CreateWindowScenario(WindowScenarioType type) override {
        auto scenario = std::make_unique<FakeScenario>(type, Windows, Told);
        scenario->Prepare();
        Made.push_back(scenario.get());
        return scenario;
    }
};

struct Windows : testing::Test {
    Story Told;
    HeardLog Lines;
    WindowControllerProvider Registry;
    FakeBuilder Builder{Told, Registry};
    FakeScenarios Scenarios{Told, Registry};
    FakeFade Fade;
    UIManagerActionBuilder Actions;
    UIManagerProxy Proxy;
    TopPanelControllerProxy TopPanel;
    UIManager Manager{Actions, Builder, Scenarios, Fade, Proxy, TopPanel, Registry};

    void Open(WindowType type) { Manager.AddWindow(type, {}); }
    void Close(WindowType type) const {
        if (IWindowController* window = Registry.GetController(type)) window->Close();
    }
    std::string Run(std::string_view steps) {
        for (size_t at = 0; at < steps.size();) {
            size_t end = std::min(steps.find(' ', at), steps.size());
            WindowType type = *FromName<WindowType>(steps.substr(at + 1, end - at - 1));
            steps[at] == '+' ? Open(type) : Close(type);
            at = end + 1;
        }
        return Told.Taken();
    }
    std::string Stack() const {
        std::string stack;
        for (WindowType type : ValuesOf<WindowType>())
            if (IWindowController* window = Registry.GetController(type); window && Manager.WindowIsOpened(type))
                stack += Format("{0}:{1}{2} ", type, window->Order(), window->IsVisible() ? "" : " hidden");
        return stack + Format("dark:{0}", Fade.Order);
    }
};

} // namespace

TEST_F(Windows, LieOnEachOther) {
    struct Case {
        const char *Steps, *Stack;
    };
    for (const Case& one : {
             Case{"+Pause", "Pause:1 dark:1"},
             Case{"+Pause -Pause", "dark:0"},
             Case{"+Pause +Settings", "Pause:1 Settings:2 dark:2"}, // two pop-ups are seen at once
             Case{"+Pause +Settings +RateUs", "Pause:1 hidden Settings:2 hidden RateUs:3 dark:3"},
             Case{"+Pause +Settings +RateUs -RateUs", "Pause:1 Settings:2 dark:2"},
             Case{"+Pause +Settings +Pause", "Pause:1 Settings:2 dark:2"}, // it is open already
             Case{"+Pause +GemsShop", "Pause:1 hidden GemsShop:2 dark:2"},
             Case{"+Pause +Settings +GemsShop -GemsShop", "Pause:1 Settings:2 dark:2"},
             Case{"+Pause +TutorialWindow", "Pause:1 TutorialWindow:101 dark:101"},
             Case{"+Pause +Settings +Dialogue", "Pause:1 Settings:2 Dialogue:3 dark:3"},
             Case{"+Pause +Settings -Pause", "Settings:2 dark:2"}, // one below ends
             Case{"+Pause +GemsShop +RewardScreen -GemsShop", "Pause:1 hidden RewardScreen:3 dark:3"},
             Case{"+Pause +GemsShop +RewardScreen -GemsShop -RewardScreen", "Pause:1 dark:1"},
             Case{"+MetagameMainWindow -MetagameMainWindow", "MetagameMainWindow:1 dark:1"}, // the city never ends
             Case{"+MetagameSkipQuestWindow", "MetagameMainWindow:1 hidden MetagameSkipQuestWindow:0 dark:0"},
             Case{"+MetagameSkipQuestWindow +MetagameQuestBook", // what follows lies above the town again
                  "MetagameMainWindow:1 hidden MetagameQuestBook:2 MetagameSkipQuestWindow:0 dark:2"},
         }) {
        Run(one.Steps);
        EXPECT_EQ(Stack(), one.Stack) << one.Steps;
        for (const auto& window : Builder.Windows) {
            if (window->Type() != WindowType::MetagameMainWindow) window->Close();
        }
    }
}

TEST_F(Windows, HearWhatHappensInOrder) {
    EXPECT_EQ(Run("+Pause"), "+Pause");
    EXPECT_EQ(Run("+Settings"), "block Pause +Settings");
    EXPECT_EQ(Run("-Settings"), "end Settings free Pause destroy Settings");
    // Whatever fails, the window below can be used again.
    EXPECT_EQ(Run("+PurchaseFail"), "block Pause free Pause");
    EXPECT_EQ(Lines.Count("broken window"), 1);
    EXPECT_EQ(Run("+PiggyBankInfoWindow"), "block Pause free Pause");
    Builder.WhileMade[WindowType::RateUs] = [](FakeWindow& window) { window.Close(); };
    EXPECT_EQ(Run("+RateUs"), "block Pause end RateUs free Pause destroy RateUs"); // it had nothing to show
    EXPECT_EQ(Stack(), "Pause:1 dark:1");

    // One that nobody wants, and one that fails to end.
    struct Listener : Living {
    } me;
    Manager.WindowStateChanged().Subscribe(&me, [&](const WindowStateChangedArgs& args) {
        if (args.State == WindowState::Opened && args.Controller == WindowType::GetStars) Close(WindowType::GetStars);
    });
    Builder.WhileMade[WindowType::Exit] = [](FakeWindow& window) {
        window.OnEnd = [] { throw std::runtime_error("cannot end"); };
    };
    EXPECT_EQ(Run("+GetStars"), "block Pause end GetStars free Pause destroy GetStars");
    EXPECT_EQ(Run("+GemsShop +Exit -Exit -GemsShop"), "block Pause -Pause +GemsShop block GemsShop +Exit end Exit "
                                                      "free GemsShop destroy Exit end GemsShop free Pause +Pause "
                                                      "destroy GemsShop");
    EXPECT_EQ(Stack(), "Pause:1 dark:1");
}

TEST_F(Windows, WaitForEachOther) {
    Builder.WhileMade[WindowType::Pause] = [this](FakeWindow& window) {
        window.OnShow = [this] {
            Open(WindowType::Settings);
            Told.Add("(asked)");
            EXPECT_FALSE(Manager.WindowIsOpened(WindowType::Settings));
        };
    };
    EXPECT_EQ(Run("+Pause"), "+Pause (asked) block Pause +Settings");

    // The window that lets a quest be skipped opens others at once.
    Builder.WhileMade[WindowType::MetagameSkipQuestWindow] = [this](FakeWindow& window) {
        window.OnShow = [this] {
            Open(WindowType::RateUs);
            EXPECT_TRUE(Manager.WindowIsOpened(WindowType::RateUs));
        };
    };
    Run("+MetagameSkipQuestWindow");

    // One that is wanted again by whoever hears that it closes, and one while it is still being taken away.
    struct Listener : Living {
    } me;
    bool wanted = true;
    Manager.WindowStateChanged().Subscribe(&me, [&](const WindowStateChangedArgs& args) {
        if (args.State == WindowState::Closed && std::exchange(wanted, false)) Open(args.Controller);
    });
    Close(WindowType::RateUs);
    EXPECT_TRUE(Manager.WindowIsOpened(WindowType::RateUs));
    Builder.WhileMade[WindowType::PurchaseSuccess] = [this](FakeWindow& window) {
        window.OnShow = [this] {
            Close(WindowType::RateUs);
            Open(WindowType::RateUs);
        };
    };
    Run("+PurchaseSuccess");
    ASSERT_TRUE(Manager.WindowIsOpened(WindowType::RateUs));
    EXPECT_FALSE(Registry.GetController(WindowType::RateUs)->IsClosed());
}

TEST_F(Windows, FollowTheirScenario) {
    Manager.ExecuteDefaultScenario(WindowScenarioType::MetagameMainWindow);
    Manager.ExecuteDefaultScenario(WindowScenarioType::MetagameMainWindow); // runs already
    Run("+GemsShop");
    Manager.ExecuteModalScenario(WindowScenarioType::Reward, {});
    EXPECT_EQ(Told.Taken(), "Reward runs");
    // The shop still reports to the scenario that opened it.
    Manager.ExecuteWindowControllerAction(WindowType::GemsShop, WindowActionType::Buy, {});
    EXPECT_EQ(Told.Taken(), "MetagameMainWindow sells");
    FakeScenario& reward = *Scenarios.Made.back();
    reward.OnAddWindow(WindowType::RewardScreen);
    EXPECT_EQ(Manager.GetTopWindow(), WindowType::RewardScreen);
    Told.Taken();

    reward.OnCompleted(WindowScenarioType::MetagameMainWindow, CustomObject(5));
    reward.OnCompleted(WindowScenarioType::MetagameMainWindow, CustomObject(5)); // twice is once
    EXPECT_EQ(Told.Taken(), "MetagameMainWindow resumes with a result");
    EXPECT_EQ(Manager.GetCurrentWindowScenario(), WindowScenarioType::MetagameMainWindow);
    // Its window outlives it, and reports to the one below now.
    for (WindowType open : {WindowType::GemsShop, WindowType::RewardScreen}) {
        Manager.ExecuteWindowControllerAction(open, WindowActionType::Buy, {});
        EXPECT_EQ(Told.Taken(), "MetagameMainWindow sells");
    }
    Manager.ExecuteWindowControllerAction(WindowType::RewardScreen, WindowActionType::CloseWindow, {});
    EXPECT_EQ(Manager.GetTopWindow(), WindowType::GemsShop);
    Told.Taken();

    // Nothing comes between a lesson and the player. One that ends below it goes, and the lesson stays.
    Manager.ExecuteModalScenario(WindowScenarioType::InputName, {});
    FakeScenario& below = *Scenarios.Made.back();
    Manager.ExecuteModalScenario(WindowScenarioType::Tutorial, {});
    Manager.ExecuteModalScenario(WindowScenarioType::Reward, {});
    EXPECT_EQ(Manager.GetCurrentWindowScenario(), WindowScenarioType::Tutorial);
    below.OnCompleted();
    EXPECT_EQ(Manager.GetCurrentWindowScenario(), WindowScenarioType::Tutorial);
    Scenarios.Made.back()->OnCompleted();
    EXPECT_EQ(Manager.GetCurrentWindowScenario(), WindowScenarioType::MetagameMainWindow);

    // Those that end where they begin, or fail there, are not in the way.
    for (WindowScenarioType type : {WindowScenarioType::DailyProgress, WindowScenarioType::ComboTutorial}) {
        Manager.ExecuteModalScenario(type, {});
        EXPECT_EQ(Manager.GetCurrentWindowScenario(), WindowScenarioType::MetagameMainWindow);
    }

    // The last one names its follower.
    Scenarios.Made.front()->OnCompleted(WindowScenarioType::GlobalMap);
    EXPECT_EQ(Manager.GetCurrentWindowScenario(), WindowScenarioType::GlobalMap);
}

TEST_F(Windows, KeepItDarkBehindThemUntilTheNextOneOpens) {
    auto wait = [](float seconds) {
        FrameClock::Advance(seconds);
        TaskClock::Step();
    };
    Manager.ExecuteDefaultScenario(WindowScenarioType::MetagameMainWindow);
    Run("+KitchenGameplay +Pause");
    Scenarios.Made.back()->OnAddWindowWithDelay(WindowType::Exit);
    EXPECT_EQ(Stack(), "KitchenGameplay:1 dark:2");
    wait(0.2f);
    EXPECT_EQ(Fade.Order, 2);
    wait(0.2f);
    EXPECT_EQ(Stack(), "KitchenGameplay:1 Exit:2 dark:2");
    Run("-Exit");
    EXPECT_EQ(Fade.Order, 1);

    // It does not stay so for one that never comes.
    Run("+Pause");
    Scenarios.Made.back()->OnAddWindowWithDelay(WindowType::PurchaseFail);
    wait(0.4f);
    EXPECT_EQ(Stack(), "KitchenGameplay:1 dark:1");
}

TEST_F(Windows, AreReachedFromOutsideTheSceneUntilItEnds) {
    struct Listener : Living {
    } me;
    int heard = 0;
    Proxy.WindowStateChanged().Subscribe(&me, [&](const WindowStateChangedArgs&) { heard++; });
    Proxy.AddWindow(WindowType::Pause, {});
    EXPECT_EQ(Proxy.GetTopWindow(), WindowType::Pause);
    EXPECT_EQ(heard, 2);
    {
        WindowControllerProvider registry;
        FakeBuilder builder(Told, registry);
        UIManager next(Actions, builder, Scenarios, Fade, Proxy, TopPanel, registry);
        EXPECT_EQ(Proxy.GetTopWindow(), WindowType::Undefined);
        EXPECT_EQ(Manager.OpenedWindowsAmount(), 0);
        Proxy.AddWindow(WindowType::Settings, {});
        EXPECT_EQ(heard, 4);
    }
    Proxy.AddWindow(WindowType::RateUs, {}); // between two scenes
    EXPECT_EQ(Proxy.OpenedWindowsAmount(), 0);
}

TEST_F(Windows, OfTheEndOfALevelWaitForALesson) {
    MainUpdateManager level;
    PauseAvailableProvider pause;
    RestrictionItemVewProvider causes(Proxy, level, pause);
    Open(WindowType::TutorialWindow);
    causes.AddModel({{}, RestrictionType::Time});
    EXPECT_FALSE(causes.TryOpenRestrictionWindow());
    Close(WindowType::TutorialWindow);
    FrameClock::Advance(0.1f);
    TaskClock::Step();
    EXPECT_EQ(Manager.GetTopWindow(), WindowType::RestrictionItemVewWindow);
    EXPECT_TRUE(level.IsPaused());
}
