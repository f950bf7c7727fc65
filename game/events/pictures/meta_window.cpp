#include "game/events/pictures/meta_window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/events/game_event_launcher.h"
#include "game/events/pictures/analytics.h"
#include "game/events/pictures/config.h"
#include "game/frame/log/logger.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(PicturesMetaWindowView)
WINDOW_CONTROLLER(PicturesMetaWindow, PicturesMetaWindowController)

bool PicturesMetaWindowInfrastructure::IsStartWindow() const {
    const GameEventFacadeObject* event = Events.GetGameEvent(GameEventType::PaintPictures);
    return event && (event->State() == GameEventState::WaitInit || event->State() == GameEventState::Working);
}

/// The first time a lesson follows, which leads to the studio.
void PicturesMetaWindowView::OnInitialized(const CustomObject&) {
    if (!Services().Events.GetGameEvent(GameEventType::PaintPictures))
        Logger::LogWarning(Format("Event not running: {0}", GameEventType::PaintPictures));
    bool isStart = Services().IsStartWindow();
    bool plays = isStart && !Services().Tutorials.CheckTutorial(TutorialStartEventType::PictureGameEventWindowClosed);
    _closeButton->Clicked.Subscribe(this, [this] { CloseWindow(); });
    _mainButton->Clicked.Subscribe(this, [this, plays] {
        if (plays)
            OnActionDone(WindowActionType::OnAddMetagameWindowOpenSelectLevelWindow);
        else
            CloseWindow();
    });
    _title->SetText(Localize(isStart ? "wnd.PicturesStartWindow.title" : "wnd.PicturesEndWindow.title"));
    _mainText->SetText(Localize(isStart ? "wnd.startLevel.playButton" : "wnd.button.excellent"));
    _start->SetActive(isStart);
    _finish->SetActive(!isStart);
    for (int i = 0; i < static_cast<int>(_pictures.size()); i++)
        _pictures[i]->SetPicture(Services().Pictures.GetPreviewPicture(i));
}

void PicturesMetaWindowController::OnActionDone(const WindowActionArgs& args) {
    bool plays = args.ActionType == WindowActionType::OnAddMetagameWindowOpenSelectLevelWindow;
    if (Services().IsStartWindow() && (plays || args.ActionType == WindowActionType::CloseWindow))
        Services().Analytics.SendMainWindowAction(plays);
    WindowControllerOf::OnActionDone(args);
}

void PicturesWindowActions::InitActions(WindowScenario& town) {
    town.AddGreeting(WindowType::PicturesMetaWindow);
    town.AddReplacing(WindowType::PicturesMetaWindow, WindowActionType::OnAddMetagameWindowOpenSelectLevelWindow,
                      WindowType::SelectLevelWindow);
}
