// The window of the cookie jar: its fills, and what each gives for the next level. A tap on one tells more.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "game/events/game_event_facade.h"
#include "game/frame/time/timer_view.h"
#include "game/ui/windows/window_controller.h"
#include "game/ui/windows/window_scenario.h"

class AutoFormatTimerView;
class Button;
class CookieJarAnalyticsEventObserver;
class Label;
template <class T>
class ProxyTimerViewStorage;

struct CookiesJarWindowInfrastructure {
    IRunningEventsStrategyProvider& Events;
    ProxyTimerViewStorage<GameEventType>& TimerViews;
    GameEventStateObserver& States;
    CookieJarAnalyticsEventObserver& Analytics;
};

class CookiesEventBonusView final : public Component {
public:
    /// Which key is told, where, and to which side the bubble opens: 1 or -1.
    Event<const std::string&, Vector2, float> OnClick;

    /// What the player has just reached.
    void SetActive(bool isActive);
    /// It lies behind him.
    void SetCompleted();
    void OnCreated() override;
    void Describe(auto& field) {
        field("Inactive", _inactive, Required);
        field("Reached", _active, Required);
        field("Mark", _mark, Required);
        field("Text", _bubbleDescription, Required);
        field("BubbleScale", _bubbleScale);
    }

private:
    Ref<SceneObject> _inactive, _active, _mark;
    std::string _bubbleDescription;
    float _bubbleScale = 1;
};

class CookiesEventWindowView final : public WindowViewOf<CookiesJarWindowInfrastructure>,
                                     public IKeyedTimerView<GameEventType> {
public:
    void OnInitialized(const CustomObject& payload) override;
    GameEventType Key() const override { return GameEventType::CookieJar; }
    void SetTimeLeft(float seconds) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Description", _description, Required);
        field("Time", _timerView, Required);
        field("Bonuses", _bonusViews, Required);
        field("Bubble", _bubble, Required);
        field("BubbleText", _bubbleText, Required);
        field("BubbleClose", _bubbleCloseButton, Required);
    }

private:
    void OnBonusClick(const std::string& description, Vector2 position, float scale);
    void CloseBubble();

    Ref<Label> _description;
    Ref<AutoFormatTimerView> _timerView;
    std::vector<Ref<CookiesEventBonusView>> _bonusViews;
    Ref<SceneObject> _bubble;
    Ref<Label> _bubbleText;
    Ref<Button> _bubbleCloseButton; // lies over everything
    Tween _bubbleMotion;
};

class CookiesEventWindowController final
    : public WindowControllerOf<CookiesJarWindowInfrastructure, CookiesEventWindowView> {
public:
    void Show() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    bool _autoOpened = false;
};

/// What follows its windows.
class CookieJarWindowActions final : public IAdditionalWindowActionHandler {
public:
    void InitActions(WindowScenario& town) override;
    void InitLevelActions(KitchenGameplayControlWindowScenario& level) override;
};
