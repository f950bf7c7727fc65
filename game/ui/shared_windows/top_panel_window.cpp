#include "game/ui/shared_windows/top_panel_window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "game/economy/animated_counter.h"
#include "game/economy/reward_targets.h"
#include "game/level/lives/health_point_view.h"
#include "game/ui/shared_windows/moving_top_panel_element.h"
#include "game/ui/windows/window_controller_factory.h"

#include <algorithm>
#include <array>

COMPONENT(TopPanelViewsHolder)
COMPONENT(TopPanelView)
WINDOW_CONTROLLER(CoreTopPanel, TopPanelController)
WINDOW_CONTROLLER(MetaTopPanel, TopPanelController)

void TopPanelViewsHolder::OnFieldsRead() {
    Object().FillWhenEmpty(MovingElements);
    Object().FillWhenEmpty(RewardAnimationsViews);
    Object().FillWhenEmpty(CurrencyRewardAnimationMediators);
    Object().FillWhenEmpty(AnimatedCounterViews);
}

// ---- What is seen

void TopPanelView::OnInitialized(const CustomObject&) {
    const TopPanelInfrastructure& services = Services();
    TopPanelViewsHolder& views = *_viewsHolder;
    views.HealthPointView->Init(services.UserHealthFacade, ViewProviders().FormattedTimeProvider());
    for (const auto& targets : views.RewardAnimationsViews)
        services.RewardAnimationsViewComposite.SetAnimationMediatorsProvider(*targets);
    services.RewardAnimationsViewComposite.OnFinishSingleAnimationEvent().Subscribe(
        views.HealthPointView.Get(), &HealthPointView::Refresh);
    services.Targets.CloseButton = views.CloseButton;
    RegisterCounters(services);
    for (const auto& element : views.MovingElements) {
        element->SetUsualWindows(views.UsualWindows);
        element->HideInstant();
    }
}

void TopPanelView::RegisterCounters(const TopPanelInfrastructure& services) {
    services.AnimatedCounterViewProvider.Clear();
    for (const auto& counter : _viewsHolder->AnimatedCounterViews)
        services.AnimatedCounterViewProvider.AddView(*counter);
    services.AnimatedCounterViewComposite.Clear();
    services.AnimatedCounterViewComposite.UpdateCountersImminently();
    for (const auto& target : _viewsHolder->CurrencyRewardAnimationMediators)
        target->SetAnimatedCounterViewComposite(services.AnimatedCounterViewComposite);
}

void TopPanelView::SetVisibleState(bool isVisible) {
    _visibleState = isVisible;
    UpdateElements();
}

void TopPanelView::SetWindow(WindowType windowType) {
    _currentWindowType = windowType;
    constexpr std::array Gifts = {WindowType::DailyGiftWindow, WindowType::RewardScreen, WindowType::EndlessLifeWindow,
                                  WindowType::LeaderboardQualificationRewardWindow};
    _viewsHolder->HealthPointView->SetAboveBox(std::ranges::find(Gifts, windowType) != Gifts.end());
    UpdateElements();
}

void TopPanelView::UpdateElements() {
    _sequence.Kill();
    _sequence = Sequence(this);
    WindowType target = _visibleState ? _currentWindowType : WindowType::Undefined;
    for (const auto& element : _viewsHolder->MovingElements) {
        element->Kill();
        element->SetInteractable(_currentWindowType);
        Tween change = Sequence(this).Append(element->Hide(target));
        if (_visibleState) change.Append(element->Show(_currentWindowType));
        _sequence.Insert(0, change);
    }
}

// ---- What is done

void TopPanelController::SetWindow(WindowType windowType) {
    if (windowType != WindowType::TutorialWindow) MyView().SetWindow(windowType);
}

UiRect& TopPanelController::HpButtonTransform() { return UiRect::Of(MyView().ViewsHolder().HealthPointView->Object()); }

void TopPanelController::OnActionDone(const WindowActionArgs& args) {
    WindowControllerOf::OnActionDone(args);
    _onButtonClick(args.ActionType);
}

void TopPanelController::UnsubscribeActions() {
    WindowControllerOf::UnsubscribeActions();
    const TopPanelInfrastructure& services = Services();
    services.TopPanelControllerProxy.RemoveController(*this);
    for (const auto& targets : MyView().ViewsHolder().RewardAnimationsViews)
        services.RewardAnimationsViewComposite.RemoveAnimationMediatorsProvider(*targets);
}
