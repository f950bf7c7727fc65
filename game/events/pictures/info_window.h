// What happens in the painter's studio, in pictures that pop up one after the other.
#pragma once
#include "engine/motion/tween.h"
#include "engine/ui/ui_rect.h"
#include "game/ui/windows/window_controller.h"

class PaintPictureInfoWindowView final : public WindowView {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Block(WindowType) override {}
    void Unblock() override {}
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Close", _closeButton, Required);
        field("Objects", _objects, Required);
        field("Text", _bottomText, Required);
        field("TextStart", _textStart, Required);
        field("TextEnd", _textEnd, Required);
        field("PopDelay", _popDelay);
        field("PopTime", _popTime);
        field("TextTime", _textTime);
    }

private:
    void Open();
    void HideAndClose();

    Ref<Button> _closeButton;
    std::vector<Ref<SceneObject>> _objects;
    Ref<UiRect> _bottomText, _textStart, _textEnd;
    float _popDelay = 0.01f, _popTime = 0.5f, _textTime = 0.5f;
    Tween _motion;
};
