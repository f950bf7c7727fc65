#include "game/ui/town_windows/help_window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_motion.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(BasicCycleHelpWindowView)
WINDOW_CONTROLLER(BasicCycleHelpWindow, WindowController)
WINDOW_CONTROLLER(BasicCycleHelpStarsWindow, WindowController)

void BasicCycleHelpWindowView::OnInitialized(const CustomObject& payload) {
    _payload = payload;
    _closeButton->Clicked.Subscribe(this, [this] { CloseWindow({}); });
    OpenAnimation();
}

void BasicCycleHelpWindowView::OpenAnimation() {
    Tween opening = Sequence(this);
    float time = 0;
    for (const auto& piece : _animationObjects) {
        piece->SetLocalScale(0);
        opening.Insert(time, ScaleTo(piece, 1, _scaleDuration).Easing(Ease::OutBack));
        if (_pieceSound != SoundGroup::None) opening.Insert(time, [this] { PlaySound(_pieceSound); });
        time += _betweenDelay;
    }
    opening.Insert(time, MoveAnchoredYTo(_bottomText, _bottomTextEnd, _textMoveTime));
    opening.Insert(time + _textMoveTime, [this] {
        _isComplete = true;
        Shine();
    });
}

void BasicCycleHelpWindowView::Shine() {
    if (!_imageShine) return;
    constexpr float Duration = 0.2f, Small = 0.9f, Faint = 0.1f;
    _shining = Sequence(this)
                   .Append(ScaleTo(_imageShine, 1, Duration))
                   .Join(FadeTo(_imageShine, 1, Duration))
                   .Append(ScaleTo(_imageShine, Small, Duration))
                   .Join(FadeTo(_imageShine, Faint, Duration))
                   .BackAndForth();
}

void BasicCycleHelpWindowView::CloseWindow(const CustomObject&) {
    if (!std::exchange(_isComplete, false)) return;
    PlaySound(SoundGroup::CloseBtn);
    _shining.Kill();
    Tween closing = Sequence(this).Append(ScaleTo(_bottomText, 0, _scaleDuration));
    for (const auto& piece : _animationObjects) closing.Join(ScaleTo(piece, 0, _scaleDuration));
    closing.Then([this] { WindowView::CloseWindow(_payload); });
}
