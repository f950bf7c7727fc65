// A scenario, and a manager that opens and closes windows as the real one does. What happens is told as a text:
//
//     EXPECT_EQ(After(Window::Exit, Action::CloseWindow), "-Exit ... +Pause");
//
// "+Exit" a window opens, "-Pause" it closes, "!Pause" at once; what comes later stands behind the dots.
#pragma once
#include "engine/base/frame_clock.h"
#include "engine/base/tasks.h"
#include "game/ui/windows/window_controller_factory.h"
#include "game/ui/windows/window_scenario.h"

#include <gtest/gtest.h>

struct ToldStory {
    std::string Text;
    void Add(const std::string& word) { Text += (Text.empty() ? "" : " ") + word; }
};

class ToldWindow final : public IWindowController, public Living {
public:
    ToldWindow(WindowType type, ToldStory& story, std::function<void()> onClosed)
        : _type(type), _story(story), _onClosed(std::move(onClosed)) {}
    Event<const WindowActionArgs&>& ActionDone() override { return _actionDone; }
    Event<IWindowController&>& Closed() override { return _closed; }
    bool IsClosed() const override { return _isClosed; }
    WindowType Type() const override { return _type; }
    WindowFadeLevel FadeLevel() const override { return WindowFadeLevel::Normal; }
    IAnimatedWindowElementsHandler* Anims() const override { return nullptr; }
    bool IsVisible() const override { return true; }
    SceneObject* WindowObject() const override { return nullptr; }
    int Order() const override { return 0; }
    void SetOrder(int) override {}
    std::vector<Ref<IWindowController>>& HiddenWindows() override { return _hidden; }
    void SendActionView(WindowActionType, const CustomObject&) override {}
    void CallAction(const WindowActionArgs& args) override {
        if (args.ActionType == WindowActionType::ItemUpgradeSuccessful) _story.Add("refresh" + NameOf(_type));
    }
    void Show() override {}
    void Hide() override {}
    void Block(WindowType) override {}
    void Unblock() override {}
    void Close() override { End("-"); }
    void InstantClose() override { End("!"); }
    void OnClose() override {}

private:
    void End(const char* how) {
        if (_type == WindowType::MetagameMainWindow || std::exchange(_isClosed, true)) return;
        _story.Add(how + NameOf(_type));
        _onClosed();
    }

    WindowType _type;
    ToldStory& _story;
    std::function<void()> _onClosed;
    Event<const WindowActionArgs&> _actionDone;
    Event<IWindowController&> _closed;
    bool _isClosed = false;
    std::vector<Ref<IWindowController>> _hidden;
};

struct ScenarioStage : testing::Test, Living {
    ToldStory Told;
    WindowControllerProvider Registry;
    std::vector<std::unique_ptr<ToldWindow>> Windows;
    std::unique_ptr<IWindowScenario> Scenario;
    CustomObject LastPayload;

    void Begin(std::unique_ptr<WindowScenario> scenario) {
        Windows.clear();
        scenario->Prepare();
        Scenario = std::move(scenario);
        Scenario->AddWindow().Subscribe(this, &ScenarioStage::Open);
        Scenario->Execute({});
    }
    void Open(WindowType type, const CustomObject& payload) {
        Told.Add("+" + NameOf(type));
        LastPayload = payload;
        auto& window = Windows.emplace_back(std::make_unique<ToldWindow>(type, Told, [this, type] { Closed(type); }));
        Registry.RegisterController(*window);
        Scenario->OnWindowStateChanged({WindowState::Opened, type});
    }
    void Closed(WindowType type) {
        Registry.UnRegisterController(type);
        for (auto window = Windows.rbegin(); window != Windows.rend(); ++window)
            if (!(*window)->IsClosed())
                return Scenario->OnWindowStateChanged({WindowState::Unblocked, (*window)->Type()});
    }
    /// What happens while time passes.
    std::string Later(float seconds) {
        Told.Text.clear();
        FrameClock::Advance(seconds);
        TaskClock::Step();
        return Told.Text;
    }
    /// What follows when the window reports this, at once and later.
    std::string After(WindowType type, WindowActionType action, const CustomObject& payload = {}) {
        Told.Text.clear();
        Registry.GetController(type)->ActionDone()({type, action, payload});
        std::string atOnce = std::exchange(Told.Text, "");
        FrameClock::Advance(0.25f);
        TaskClock::Step();
        EXPECT_EQ(Told.Text, "") << "a window that has no animation goes in 0.3 s";
        FrameClock::Advance(0.1f);
        TaskClock::Step();
        return atOnce + (Told.Text.empty() ? "" : " ... " + Told.Text);
    }
};
