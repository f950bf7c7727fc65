#include "game/events/pictures/info_window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_motion.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(PaintPictureInfoWindowView)
WINDOW_CONTROLLER(PicturesInfoWindow, WindowController)

void PaintPictureInfoWindowView::OnInitialized(const CustomObject&) {
    for (const auto& object : _objects) object->SetLocalScale(0);
    _bottomText->SetAnchoredPosition(_textStart->AnchoredPosition());
    Open();
}

void PaintPictureInfoWindowView::Open() {
    _motion = Sequence(this);
    float begins = 0;
    for (const auto& object : _objects) {
        _motion.Insert(begins, ScaleTo(object, 1, _popTime).Easing(Ease::OutBack));
        begins += _popDelay;
    }
    _motion.Insert(begins, MoveAnchoredYTo(_bottomText, _textEnd->AnchoredPosition().Y, _textTime));
    _motion.Then([this] { _closeButton->Clicked.SubscribeKeyed(this, &PaintPictureInfoWindowView::HideAndClose); });
}

void PaintPictureInfoWindowView::HideAndClose() {
    _closeButton->Clicked.Unsubscribe(this, &PaintPictureInfoWindowView::HideAndClose);
    _motion = Sequence(this).Append(ScaleTo(_bottomText, 0, _popTime));
    for (const auto& object : _objects) _motion.Join(ScaleTo(object, 0, _popTime));
    _motion.Then([this] { CloseWindow(); });
}
