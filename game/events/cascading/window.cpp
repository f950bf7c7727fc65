#include "game/events/cascading/window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "game/events/cascading/strategy.h"
#include "game/events/event_window.h"
#include "game/frame/time/keyed_timer_views.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(CascadingEventWindowView)
WINDOW_CONTROLLER(CascadingEventWindow, CascadingEventWindowController)

void CascadingEventWindowView::OnInitialized(const CustomObject&) {
    _timerView->SetFormatProvider(ViewProviders().FormattedTimeProvider());
    const BaseGameEventExecutionStrategy* hunt = Services().Events.GetGameEventStrategy(Key());
    _finalMessage->SetActive(!hunt || !hunt->EventProgress().HasNextStage());
    if (!hunt) {
        _timerView->SetSecondsLeft(0);
        _rewardIcons->Show(nullptr);
        return _progressBar->UpdateProgressBar(0, 0);
    }
    const GameEventProgress& progress = hunt->EventProgress();
    int stage = progress.CurrentStageIndex();
    _progressBar->SetValue(0, progress.GetCurrentStageProgress(GameEventTarget::Dishes),
                           progress.GetStageTargetCount(stage, GameEventTarget::Dishes));
    CascadingEventRewardView* gift = _rewardIcons->ViewOf(progress, stage);
    if (gift) gift->SetValue(progress.GetStageRewards(stage)[0], LocalizationProvider());
    _rewardIcons->Show(gift);
    _rewardBubble->Object().SetActive(true);
    _rewardBubble->Init(progress.GetStageRewards(progress.StageCount() - 1), LocalizationProvider());
    _showRewardBtn->Clicked.Subscribe(this, &CascadingEventWindowView::ShowFinalGift);
    Services().TimerViews.AddView(this);
}

void CascadingEventWindowView::ShowFinalGift() {
    PlaySound(SoundGroup::Cascade_Event_Box_Click);
    _rewardBubble->Show();
}

void CascadingEventWindowController::OnInitialized(const CustomObject& payload) {
    payload.TryGetValue(_autoOpened);
    CloseWithEvent(*this, GameEventType::CascadingEvent, Services().States);
}

/// Also after "play", which has been told before.
void CascadingEventWindowController::Close() {
    if (!IsClosed()) Tell(false);
    WindowControllerOf::Close();
}

void CascadingEventWindowController::OnActionDone(const WindowActionArgs& args) {
    if (args.ActionType == WindowActionType::SelectLevelWindowShowWindow) Tell(true);
    WindowControllerOf::OnActionDone(args);
}

void CascadingEventWindowController::Tell(bool plays) {
    const BaseGameEventExecutionStrategy* hunt = Services().Events.GetGameEventStrategy(GameEventType::CascadingEvent);
    Services().Analytics.SendMainWindowAction(hunt, _autoOpened, plays);
}

void CascadingEventWindowActions::InitActions(WindowScenario& town) {
    town.AddGreeting(WindowType::CascadingEventWindow);
    town.AddReplacing(WindowType::CascadingEventWindow, WindowActionType::SelectLevelWindowShowWindow,
                      WindowType::SelectLevelWindow);
}
