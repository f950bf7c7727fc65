// The panel at the top of a scene (top_panel.h). The level and the town have a template each, which names the pieces
// and their places: windows/core-top-panel and windows/meta-top-panel.
#pragma once
#include "engine/motion/tween.h"
#include "engine/ui/ui_rect.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller.h"

class AnimatedCounterView;
class Button;
class CurrencyRewardAnimationMediator;
class HealthPointView;
class IAnimatedCounterViewComposite;
class IAnimatedCounterViewProvider;
class IRewardAnimationsMediatorProvider;
class IRewardAnimationsViewComposite;
class IUserHealthFacade;
class MovingTopPanelElement;

/// Lessons point at it.
struct TopPanelTargets {
    Ref<Button> CloseButton;
};

struct TopPanelInfrastructure {
    ITopPanelControllerProxy& TopPanelControllerProxy;
    IUserHealthFacade& UserHealthFacade;
    IRewardAnimationsViewComposite& RewardAnimationsViewComposite;
    IAnimatedCounterViewComposite& AnimatedCounterViewComposite;
    IAnimatedCounterViewProvider& AnimatedCounterViewProvider;
    TopPanelTargets& Targets;
};

/// All that the panel consists of.
class TopPanelViewsHolder final : public Component {
public:
    Ref<::HealthPointView> HealthPointView;
    Ref<Button> CloseButton;
    Ref<UiRect> QuestStarRectTransform, GemTransform;
    std::vector<WindowType> UsualWindows; // above which most pieces are seen
    // Those that are left empty are all that there are.
    std::vector<Ref<MovingTopPanelElement>> MovingElements;
    std::vector<Ref<IRewardAnimationsMediatorProvider>> RewardAnimationsViews;
    std::vector<Ref<CurrencyRewardAnimationMediator>> CurrencyRewardAnimationMediators;
    std::vector<Ref<AnimatedCounterView>> AnimatedCounterViews;

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Lives", HealthPointView, Required);
        field("Close", CloseButton, Required);
        field("QuestStar", QuestStarRectTransform, Required);
        field("GemPlace", GemTransform, Required);
        field("UsualWindows", UsualWindows);
        field("MovingElements", MovingElements);
        field("RewardTargets", RewardAnimationsViews);
        field("CurrencyTargets", CurrencyRewardAnimationMediators);
        field("Counters", AnimatedCounterViews);
    }
};

class TopPanelView final : public WindowViewOf<TopPanelInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    /// It never covers, and is never covered.
    void Block(WindowType) override {}
    void Unblock() override {}

    void SetVisibleState(bool isVisible);
    void SetWindow(WindowType windowType);
    TopPanelViewsHolder& ViewsHolder() const { return *_viewsHolder; }

    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Views", _viewsHolder, Required);
    }

private:
    void RegisterCounters(const TopPanelInfrastructure& services);
    void UpdateElements();

    Ref<TopPanelViewsHolder> _viewsHolder;
    Tween _sequence;
    bool _visibleState = false;
    WindowType _currentWindowType = WindowType::Undefined;
};

class TopPanelController final : public WindowControllerOf<TopPanelInfrastructure, TopPanelView>,
                                 public ITopPanelController {
public:
    void SetVisibleState(bool isVisible) override { MyView().SetVisibleState(isVisible); }
    void SetWindow(WindowType windowType) override;
    UiRect& HpButtonTransform() override;
    UiRect& QuestStarTransform() override { return *MyView().ViewsHolder().QuestStarRectTransform; }
    UiRect& GemTransform() override { return *MyView().ViewsHolder().GemTransform; }
    Event<WindowActionType>& OnButtonClick() override { return _onButtonClick; }

protected:
    void OnActionDone(const WindowActionArgs& args) override;
    void UnsubscribeActions() override;

private:
    Event<WindowActionType> _onButtonClick;
};
