// How the road works, on one page. Its pieces pop up one after the other, then the last line slides in; the player can
// close it when all of that is there.
#pragma once
#include "engine/scene/object_reference.h"
#include "game/ui/windows/window_controller.h"

class Button;

class AlternativeLevelsInfoWindowView final : public WindowView {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Close", _closeButton, Required);
        field("Elements", _animationObjects, Required);
        field("BetweenDelay", _betweenDelay);
        field("ScaleDuration", _scaleDuration);
        field("Bottom", _bottomText, Required);
        field("BottomStart", _bottomTextStartPos, Required);
        field("BottomEnd", _bottomTextEndPos, Required);
        field("TextMoveTime", _textMoveTime);
    }

private:
    void OpenWindowAnimation();
    void OnCloseWindow();

    Ref<Button> _closeButton;
    std::vector<Ref<SceneObject>> _animationObjects;
    float _betweenDelay = 0.01f, _scaleDuration = 0.5f, _textMoveTime = 0.5f;
    Ref<SceneObject> _bottomText, _bottomTextStartPos, _bottomTextEndPos;
};

class AlternativeLevelsInfoWindowController final : public WindowController {
protected:
    void OnActionDone(const WindowActionArgs& args) override;
};
