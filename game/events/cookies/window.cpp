#include "game/events/cookies/window.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/events/cookies/analytics.h"
#include "game/events/event_strategy.h"
#include "game/events/event_window.h"
#include "game/frame/time/keyed_timer_views.h"
#include "game/ui/level_screens/level_scenario.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(CookiesEventBonusView)
COMPONENT(CookiesEventWindowView)
WINDOW_CONTROLLER(CookieJarEventWindow, CookiesEventWindowController)

// ---- One fill

void CookiesEventBonusView::OnCreated() {
    if (auto* button = Object().Find<Button>())
        button->Clicked.Subscribe(this,
                                  [this] { OnClick(_bubbleDescription, Object().Position().XY(), _bubbleScale); });
}

void CookiesEventBonusView::SetActive(bool isActive) {
    _inactive->SetActive(!isActive);
    _active->SetActive(isActive);
    _mark->SetActive(false);
}

void CookiesEventBonusView::SetCompleted() {
    SetActive(false);
    _mark->SetActive(true);
}

// ---- All of it

void CookiesEventWindowView::OnInitialized(const CustomObject&) {
    _timerView->SetFormatProvider(ViewProviders().FormattedTimeProvider());
    _bubbleCloseButton->Object().SetActive(false);
    _bubble->SetLocalScale(0);
    const BaseGameEventExecutionStrategy* jar = Services().Events.GetGameEventStrategy(Key());
    if (!jar) return;
    int completed = jar->EventProgress().GetCompletedStagesCount();
    _description->SetText(
        Localize(completed > 0 ? "wnd.winStreakWindow.description2" : "wnd.winStreakWindow.description1"));
    for (int i = 0; i < static_cast<int>(_bonusViews.size()); i++) {
        CookiesEventBonusView& bonus = *_bonusViews[i];
        if (i < completed - 1)
            bonus.SetCompleted();
        else
            bonus.SetActive(completed == i + 1);
        bonus.OnClick.Subscribe(this, &CookiesEventWindowView::OnBonusClick);
    }
    _bubbleCloseButton->Clicked.Subscribe(this, &CookiesEventWindowView::CloseBubble);
    Services().TimerViews.AddView(this);
}

void CookiesEventWindowView::SetTimeLeft(float seconds) { _timerView->SetSecondsLeft(seconds); }

/// Turned over, it still can be read.
void CookiesEventWindowView::OnBonusClick(const std::string& description, Vector2 position, float scale) {
    _bubbleMotion.Kill();
    _bubbleCloseButton->Object().SetActive(true);
    _bubbleText->SetText(Localize(description));
    _bubbleText->Object().SetLocalScale({scale, 1});
    _bubble->SetActive(true);
    _bubble->SetPosition(position);
    _bubble->SetLocalScale(0);
    _bubbleMotion = ScaleTo(_bubble, Vector2{scale, 1}, 0.3f);
}

void CookiesEventWindowView::CloseBubble() {
    _bubbleCloseButton->Object().SetActive(false);
    _bubbleMotion.Kill();
    _bubbleMotion = ScaleTo(_bubble, 0, 0.2f);
}

// ---- What it does

void CookiesEventWindowController::OnInitialized(const CustomObject& payload) {
    payload.TryGetValue(_autoOpened);
    CloseWithEvent(*this, GameEventType::CookieJar, Services().States);
}

void CookiesEventWindowController::Show() {
    WindowControllerOf::Show();
    Infrastructure().CommonViewProviders.InputBlocker().Unblock();
    if (!Services().Events.GetGameEventStrategy(GameEventType::CookieJar)) // it is over
        OnActionDone(CreateArgs(WindowActionType::CloseWindow));
}

void CookiesEventWindowController::OnActionDone(const WindowActionArgs& args) {
    bool plays = args.ActionType == WindowActionType::OnAddMetagameWindowOpenSelectLevelWindow;
    if (plays || args.ActionType == WindowActionType::CloseWindow)
        Services().Analytics.SendMainWindowAction(_autoOpened, plays);
    WindowControllerOf::OnActionDone(args);
}

void CookieJarWindowActions::InitActions(WindowScenario& town) {
    town.AddGreeting(WindowType::CookieJarEventWindow);
    town.AddReplacing(WindowType::CookieJarEventWindow, WindowActionType::OnAddMetagameWindowOpenSelectLevelWindow,
                      WindowType::SelectLevelWindow);
}
void CookieJarWindowActions::InitLevelActions(KitchenGameplayControlWindowScenario& level) {
    level.AddClosing(WindowType::GetCookieJarRewardWindow);
}
