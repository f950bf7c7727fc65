#include "game/events/icecream/window.h"

#include "engine/scene/component_class.h"
#include "game/events/event_window.h"
#include "game/events/icecream/strategy.h"
#include "game/frame/time/keyed_timer_views.h"
#include "game/level/level_progress.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(IceCreamWindow)
WINDOW_CONTROLLER(IceCreamEventWindow, IceCreamWindowController)

void IceCreamWindow::OnInitialized(const CustomObject&) {
    _timerView->SetFormatProvider(ViewProviders().FormattedTimeProvider());
    const BaseGameEventExecutionStrategy* event = Services().Events.GetGameEventStrategy(Key());
    if (!event) return;
    const GameEventProgress& progress = event->EventProgress();
    std::vector<std::string> levels;
    for (int stage = 0; stage < progress.StageCount(); stage++)
        levels.push_back(CalculateNextLvlForReward(progress, stage));
    _tower->Init(progress.GetTotalProgress(GameEventTarget::Levels), progress.GetCompletedStagesCount(),
                 &SoundProvider());
    _tower->ShowGifts(progress, levels, LocalizationProvider());
    Services().TimerViews.AddView(this);
}

std::string IceCreamWindow::CalculateNextLvlForReward(const GameEventProgress& progress, int stage) {
    int wins = -progress.GetTotalProgress(GameEventTarget::Levels);
    for (int i = 0; i <= stage; i++) wins += progress.GetStageTargetCount(i, GameEventTarget::Levels);
    int level = Services().Levels.MaxAvailableLevel() + std::max(wins, 1) - 1;
    return level > Services().Levels.MaxLevelInDistrict() ? "" : Localize("wnd.IceCreamEvent.nextReward", level);
}

void IceCreamWindowController::OnInitialized(const CustomObject& payload) {
    payload.TryGetValue(_openAutomatically);
    CloseWithEvent(*this, GameEventType::IceCream, Services().States);
}

void IceCreamWindowController::Show() {
    WindowControllerOf::Show();
    Infrastructure().CommonViewProviders.InputBlocker().Unblock();
    const BaseGameEventExecutionStrategy* event = Services().Events.GetGameEventStrategy(GameEventType::IceCream);
    if (!event || event->State() != GameEventState::Working) // it is over
        OnActionDone(CreateArgs(WindowActionType::CloseWindow));
}

void IceCreamWindowController::OnActionDone(const WindowActionArgs& args) {
    bool plays = args.ActionType == WindowActionType::OnAddMetagameWindowOpenSelectLevelWindow;
    if (plays || args.ActionType == WindowActionType::CloseWindow)
        Services().Analytics.SendMainWindowAction(_openAutomatically, plays);
    WindowControllerOf::OnActionDone(args);
}

void IceCreamWindowActions::InitActions(WindowScenario& town) {
    town.AddGreeting(WindowType::IceCreamEventWindow);
    town.AddReplacing(WindowType::IceCreamEventWindow, WindowActionType::OnAddMetagameWindowOpenSelectLevelWindow,
                      WindowType::SelectLevelWindow);
}
