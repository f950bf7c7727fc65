#include "game/alternative_levels/info_window.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/ui/button.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(AlternativeLevelsInfoWindowView)
WINDOW_CONTROLLER(AlternativeLevelInfoWindow, AlternativeLevelsInfoWindowController)

void AlternativeLevelsInfoWindowView::OnInitialized(const CustomObject&) { OpenWindowAnimation(); }

void AlternativeLevelsInfoWindowView::OpenWindowAnimation() {
    Tween opening = Sequence(this);
    float time = 0;
    for (const auto& element : _animationObjects) {
        element->SetLocalScale(0);
        opening.Insert(time, ScaleTo(element, 1, _scaleDuration));
        time += _betweenDelay;
    }
    _bottomText->SetPosition(Vector2{_bottomText->Position().X, _bottomTextStartPos->Position().Y});
    opening.Insert(time, MoveYTo(_bottomText, _bottomTextEndPos->Position().Y, _textMoveTime));
    opening.Then(
        [this] { _closeButton->Clicked.SubscribeKeyed(this, &AlternativeLevelsInfoWindowView::OnCloseWindow); });
}

void AlternativeLevelsInfoWindowView::OnCloseWindow() {
    _closeButton->Clicked.Unsubscribe(this, &AlternativeLevelsInfoWindowView::OnCloseWindow);
    Tween closing = Sequence(this);
    for (const auto& element : _animationObjects) closing.Join(ScaleTo(element, 0, _scaleDuration));
    closing.Join(ScaleTo(_bottomText, 0, _scaleDuration)).Then([this] { CloseWindow(); });
}

void AlternativeLevelsInfoWindowController::OnActionDone(const WindowActionArgs& args) {
    if (args.ActionType != WindowActionType::CloseWindow) return;
    WindowController::OnActionDone(args);
    Close();
}
