// A gift, once for each player: for some time his lives do not run out.
#pragma once
#include "engine/motion/tween.h"
#include "engine/ui/ui_rect.h"
#include "game/ui/windows/window_controller.h"

class Button;
class Database;
class ILivesAnalyticsEventObserver;
class IRewardAnimationsViewComposite;
class IUserDataProvider;
class IUserHealthFacade;
class Label;
struct EndlessLifeConfig;

struct EndlessLifeWindowInfrastructure {
    IUserDataProvider& UserData;
    IUserHealthFacade& UserHealth;
    const EndlessLifeConfig& Config;
    ILivesAnalyticsEventObserver& Analytics;
    IRewardAnimationsViewComposite& RewardAnimations;
    Database& Save;
};

class EndlessWindowView final : public WindowViewOf<EndlessLifeWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Heart", _heart, Required);
        field("HeartRoot", _heartRoot, Required);
        field("Hidden", _hidden, Required);
        field("ShowTime", _showTime);
        field("Counter", _counter, Required);
        field("CloseButtons", _closeButtons, Required);
    }

protected:
    void CloseWindow(const CustomObject&) override { SendHeart(); }
    void OnLocalizationChange() override;

private:
    void SendHeart();

    Ref<UiRect> _heart;
    Ref<SceneObject> _heartRoot;
    Ref<SceneObject> _hidden; // while the heart leaves
    float _showTime = 0.5f;
    Ref<Label> _counter;
    std::vector<Ref<Button>> _closeButtons;
    Tween _leaving;
};

class EndlessLifeOneGiftWindowController final
    : public WindowControllerOf<EndlessLifeWindowInfrastructure, EndlessWindowView> {
public:
    void Show() override;
};
